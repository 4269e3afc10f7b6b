/*
 * Decides what the lock on a training place says and what a tap on it buys. InitText writes the
 * words, and OnClickPurchaseSlot leads to the quest pass for the second place in the first season,
 * or to a package from the second season on. A finished package purchase runs the opening clip,
 * during which mIsUpdateBlocked keeps EachFrame from changing the page.
 */
using System.Collections;

namespace TeeSurge;

public sealed partial class TrainingMainSlot
{
    const float cOpenTime = 0.9f;
    const int cQuestPass = 2;

    /// <summary>The lock bursts, before the place shows itself.</summary>
    public ClipPlayer vOpening = null!;

    public LocalizingText vLockButton = null!;

    /// <summary>The second place came with a pass.</summary>
    bool IsOfPass => mSlot == 1 && Pass.GetSeasonId() < cFirstPassSeason;

    void InitText()
    {
        var isPremium = mSlot == cPremium;
        vLockButton.aKey = IsOfPass ? "Training_SlotPopup_Btn_02" : "Training_slot2_btn";
        vLockTitle.Value = Words.Of(isPremium ? "Premium_Slot_Title" : "Training_slot2_title");
        vLockText.Value = isPremium ? Words.Of("Premium_Slot_Msg01", Buff(cPremiumBuff)) : Words.Of(IsOfPass ? "Training_SlotPopup_PassDesc_02" : "Training_slot2_desc_01");
    }

    /// <summary>The second quest pass, while its season lasts.</summary>
    public void OnBuyPass() => GolfPassMgr.main.CheckSeasonOver(true, isOver =>
    {
        // The season check answers through a callback, and by then this place or its popup may
        // have been destroyed.
        if (!this || mPopup is not { } popup || !popup) return;
        if (isOver)
        {
            GolfPass.RefreshGolfPass();
            popup.OnClickClose();
        }
        else if (FrontPopupMgr.ShowPassPurchasePopup(false) is { } offer) offer.Init(cQuestPass, () =>
        {
            // Init reads texts and state anew, so a place that the pass has opened stops showing
            // its lock.
            if (this) Init(mSlot, popup);
        });
        else if (!UIPopupComm.aOpenBox) UIPopupComm.MessageBox("", "Training_slot2_WarningPopup_01");
    });

    public void OnClickPurchaseSlot()
    {
        if (IsOfPass && !GameLock.GetInstance().aIsLock)
        {
            OnBuyPass();
            return;
        }
        // A place that is still bought can't be bought again, and before season 2 no package is
        // offered, so a tap on the premium place does nothing then.
        if (GameLock.GetInstance().aIsLock || TrainingPurchaseManager.instance.HasBoughtTrainingSlot(mSlot) || Pass.GetSeasonId() < cFirstPassSeason) return;
        void Bought() => Run(animateTrainingPackage());
        if (mSlot == cPremium) FrontPopupMgr.ShowTrainingPremiumPackagePopup(Bought);
        else FrontPopupMgr.ShowTrainingPurchasePopup(Bought);
    }

    IEnumerator animateTrainingPackage()
    {
        using var hold = GameLock.Hold("__animateTrainingPackage", this);
        // Set before the first yield: once the purchase is recorded, IsOpen turns true, and the
        // next EachFrame would leave the Locked page before the clip has played.
        mIsUpdateBlocked = true;
        Sounds.Play("FE_club_training_slot02_open");
        vOpening.Play();
        yield return Wait.Seconds(cOpenTime);
        mIsUpdateBlocked = false;
    }
}
