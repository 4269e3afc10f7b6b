using System.Collections;

namespace TeeSurge;

public sealed partial class TrainingMainSlot
{
    const float cOpenTime = 0.9f;

    /// <summary>The lock bursts, before the place shows itself.</summary>
    public ClipPlayer vOpening = null!;

    void InitText()
    {
        var isPremium = mSlot == cPremium;
        vLockTitle.Value = Words.Of(isPremium ? "Premium_Slot_Title" : "Training_slot2_title");
        vLockText.Value = isPremium ? Words.Of("Premium_Slot_Msg01", Buff(cPremiumBuff)) : Words.Of("Training_slot2_desc_01");
    }

    public void OnClickPurchaseSlot()
    {
        if (GameLock.GetInstance().aIsLock || TrainingPurchaseManager.instance.HasBoughtTrainingSlot(mSlot) || Pass.GetSeasonId() < cFirstPassSeason) return;
        void Bought() => Run(animateTrainingPackage());
        if (mSlot == cPremium) FrontPopupMgr.ShowTrainingPremiumPackagePopup(Bought);
        else FrontPopupMgr.ShowTrainingPurchasePopup(Bought);
    }

    IEnumerator animateTrainingPackage()
    {
        using var hold = GameLock.Hold("__animateTrainingPackage", this);
        mIsUpdateBlocked = true;
        Sounds.Play("FE_club_training_slot02_open");
        vOpening.Play();
        yield return Wait.Seconds(cOpenTime);
        mIsUpdateBlocked = false;
    }
}
