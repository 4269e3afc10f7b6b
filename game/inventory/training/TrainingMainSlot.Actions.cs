/*
 * Carries out what the player does with one training place: choose a club, start its training, and
 * end it with gems or when its time is over. A chosen club goes from the list through Choose to
 * the start popup, whose reply is put into User.aTraining. Both ways to end ask the server in a
 * coroutine, free the place after the reply and meet in Grow, which raises the club and plays the
 * show. The page's mState is checked along with the model, so a tap that doesn't fit the page does
 * nothing.
 */
using System.Collections;

namespace TeeSurge;

public sealed partial class TrainingMainSlot
{
    const string cNoSlot = "Error : Not found Training Slot {0}.";

    /// <summary>Another place trains it now.</summary>
    public void ClearSelectedClub(int pCode)
    {
        // Only a club that is merely selected is dropped; a place whose model isn't Empty keeps
        // its own.
        if (Model is not { vState: Training.TrainingState.Empty } || mState != UIState.Selected || vClubCode != pCode) return;
        vClubCode = 0;
        resetStatePage();
    }

    public void OnSelectClub() => openSelectClubPopup(0);

    void openSelectClubPopup(int pTabIndex)
    {
        // While a club trains, the list opens only to look at, without a callback. Other pairs of
        // model and page, such as a finished training, open nothing.
        if (Model is not { } slot) UIPopupComm.MessageBox(string.Format(cNoSlot, mSlot));
        else if (slot.vState == Training.TrainingState.Training && mState == UIState.Training) FrontPopupMgr.ShowTrainingClubSelectPopup(vClubCode, pTabIndex, true, null);
        else if (slot.vState == Training.TrainingState.Empty && mState is UIState.Empty or UIState.Selected) FrontPopupMgr.ShowTrainingClubSelectPopup(vClubCode, pTabIndex, false, Choose);
    }

    /// <summary>The list stays open until the club really trains.</summary>
    void Choose(TrainingClubSelectPopup pList, GolfCustomClub pClub)
    {
        // The code is set and the page reset first, because ShowStartTrainingPopup returns at once
        // unless the page is Selected and Club is there.
        vClubCode = pClub.aClubCode;
        resetStatePage();
        ShowStartTrainingPopup(isStarted =>
        {
            if (isStarted) pList.OnClickClose();
        });
    }

    public void OnStartTraining() => ShowStartTrainingPopup(null);

    void ShowStartTrainingPopup(Action<bool>? pCallback)
    {
        // Leaving here doesn't run pCallback, so a list that waits for it stays open.
        if (mState != UIState.Selected || Model is { IsEmpty: false } || Club is not { aIsMaxImpactLevel: false } club) return;
        FrontPopupMgr.ShowTrainingStartPopup(mSlot, club, reply =>
        {
            // No reply means that nothing was started; the selection is then dropped.
            if (reply != null)
            {
                // The model comes first, since the notification, the other places and this page
                // are renewed after it.
                User.aTraining.UpdateFromPacket(reply);
                LocalNotificationMgr.instance._SetTrainingNoti();
                if (mPopup) mPopup.ClearSelectedClubs(reply.vCode);
            }
            else vClubCode = 0;
            resetStatePage();
            pCallback?.Invoke(reply != null);
        });
    }

    /// <summary>The list begins with the club that the guide is about.</summary>
    public void OpenSelectClubPopupForTutorial(int pTabIndex) => FrontPopupMgr.ShowTrainingClubSelectPopup(TrainingTutorialManager.cStarterClub, pTabIndex, false, Choose);

    public void OnLevelUpByGem()
    {
        if (mState != UIState.Training || Model is not { vState: Training.TrainingState.Training } slot || Before() is not { } before) return;
        // This cost only serves the check whether the player can pay. The request carries just the
        // number of the place, and the new balance comes from the reply.
        var cost = slot.GetGemCost();
        if (!User.CanPay(cost, GameUserData.PAY_TYPE.GEM))
        {
            Pay.TellLow(GameUserData.PAY_TYPE.GEM, cost, () => mPopup!.OnClickClose());
            return;
        }
        Run(LevelUpByGem(before));
    }

    IEnumerator LevelUpByGem(GolfCustomClub pBefore)
    {
        // Disposed by hand as soon as the answer is there, so that it doesn't last through the
        // show; `using` covers an earlier exit. On the usual path Dispose thus runs twice.
        using var ask = this.Ask(server => server.RequestTrainingLevelUpWithGem(mSlot));
        yield return ask;
        ask.Dispose();
        if (ask.aReply is not { } reply) yield break;
        User.aTraining.UpdateFromPacket(reply);
        User.UpdateGems(reply.vGems);
        Grow(pBefore, reply.vCode, reply.vEndLevel);
    }

    public void OnLevelUpByTime()
    {
        if (mState == UIState.Complete && Model is { IsEmpty: false } && Before() is { } before) Run(LevelUpByTime(before));
    }

    IEnumerator LevelUpByTime(GolfCustomClub pBefore)
    {
        using var ask = this.Ask(server => server.RequestTrainingLevelUp(mSlot));
        yield return ask;
        ask.Dispose();
        // Without a reply nothing has changed here, and the place keeps its club.
        if (ask.aReply is not { } reply) yield break;
        User.aTraining.UpdateFromPacket(reply);
        Grow(pBefore, reply.vCode, reply.vEndLevel);
    }

    /// <summary>The club as it is, which the show compares it with.</summary>
    GolfCustomClub? Before() =>
        Club is { } club && GolfCustomClub.GetInstance(club.aClubCode, club.aLevel, club.aCardCount, club.aImpactLevel) is { aIsMaxImpactLevel: false } copy ? copy : null;

    void Grow(GolfCustomClub pBefore, int pCode, int pEndLevel)
    {
        if (User.aGolfInven.GetClub(pCode) is not { } club) return;
        // This changes the player's own club, so pBefore has to be a copy made earlier; otherwise
        // the show would compare the club with itself.
        club.SetImpactLevel(pEndLevel);
        LocalNotificationMgr.instance._SetTrainingNoti();
        // The place may be gone by the time the reply comes. The club has its level by then, and
        // only the show is left out.
        if (!this) return;
        mIsUpdateBlocked = true;
        FrontPopupMgr.Show_TrainingLevelUp(pBefore, club, () =>
        {
            // The show can outlast the place, so this is checked again before its fields and page
            // are touched.
            if (!this) return;
            (vClubCode, mIsUpdateBlocked) = (0, false);
            resetStatePage();
        });
    }
}
