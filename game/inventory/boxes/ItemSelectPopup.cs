/*
 * Shows one club of a choice in detail and hands back a single yes or no. Init fills the card and
 * the attributes and keeps the caller's action; the select and close buttons both end in Answer,
 * which closes the popup and then calls that action.
 */
namespace TeeSurge;

/// <summary>A club that the player could choose, in full.</summary>
public sealed class ItemSelectPopup : BasePopup
{
    public Text vTitle = null!, vCount = null!;
    public GolfBagSinglePopup.GolfBagClubPopupInfo vInfo = new();

    BoxRewardDirection? mCanvas;
    Action<bool>? mAnswer;

    public void Init(GolfCustomClub pClub, int pCount, BoxRewardDirection? pCanvas, Action<bool>? pAction)
    {
        (mCanvas, mAnswer) = (pCanvas, pAction);
        vTitle.Value = Words.Of("GolfBags_Single_Popup_Title", pClub.aCategoryName);
        vCount.Value = Words.Of("Quest_Reward_Club", pCount);
        var owned = GameUserData.main.aGolfInven.GetClub(pClub.aClubCode);
        // The card shows the player's own copy if he has one, and is marked as not found
        // otherwise. The details below are still those of pClub.
        vInfo.vClub.InitClub(owned ?? pClub, false, true, owned != null, null, GOLFBAG_CLUB_TYPE.TOUR_CLUB, pIsNotFound: owned == null);
        vInfo.SetClubInfo(pClub, true, false, false);
        // Here it is compared with others, not with what its cards could make of it.
        var asItIs = GolfCustomClub.GetInstance(pClub.aClubCode, pClub.aLevel, 0, pClub.aImpactLevel) ?? pClub;
        // asItIs has the same level and impact level but a card count of 0; if it cannot be made,
        // pClub itself is used.
        vInfo.SetAttributeText(asItIs, true, false, false, false);
        vInfo.SetSlide(asItIs, false, false, true);
        ActivePopup();
    }

    /// <summary>Above the show, like the popup itself.</summary>
    public void OnClickHelp(int pStat)
    {
        using var hold = GameLock.Hold("help", this);
        if (hold != null && mCanvas) FrontPopupMgr.ShowGolfBagClubStatCanvasPopup((GolfBagClubStatPopup.E_STAT)pStat, mCanvas.Node);
    }

    public void OnClickSelect() => Answer(true);
    /// <summary>
    /// Closing counts as a no, so the caller hears of it too.
    /// </summary>
    public override void OnClickClose() => Answer(false);

    void Answer(bool pIsChosen)
    {
        // Taken and cleared first, so a second click cannot answer twice. It is called after the
        // popup has closed, which lets it open something else.
        var answer = mAnswer;
        mAnswer = null;
        base.OnClickClose();
        answer?.Invoke(pIsChosen);
    }
}
