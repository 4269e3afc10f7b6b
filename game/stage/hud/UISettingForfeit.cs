namespace TeeSurge;

/// <summary>Tells what giving up costs before it is done.</summary>
public sealed class UISettingForfeit : BasePopup
{
    public UIPanelUpper vUIPanelUpper = null!;
    public Text vTopDesc = null!, vTextPar = null!, vTextGold = null!, vBottomDesc = null!;
    public Image vIconGold = null!;

    public override void ActivePopup()
    {
        if (vUIPanelUpper.aGolfTour is { } tour && tour) Fill(tour);
        base.ActivePopup();
    }

    void Fill(GolfTour pTour)
    {
        var info = pTour.aTourInfo;
        var scores = info.aChampionShipTour || info.aMatchClanBattle != null;
        vTopDesc.Value = PanelMotion.Localize(scores ? "BE_ForfeitPopup_Champs_TopDesc" : "BE_ForfeitPopup_TopDesc");
        vBottomDesc.Value = PanelMotion.Localize(scores ? "BE_ForfeitPopup_Champs_BottomDesc" : "BE_ForfeitPopup_BottomDesc");
        vTextPar.Node.Active = scores;
        vIconGold.Node.Active = vTextGold.Node.Active = !scores;
        if (scores) vTextPar.Value = pTour.aCurrentGolfHole is { } hole ? GetScoreText(hole) : "";
        else vTextGold.Value = StringBuilderUtil.get.GetCoinKM(GetFee(info, pTour.GetControlGolfHole()));
    }

    /// <summary>The entry fee, less what an event took off.</summary>
    internal static int GetFee(TourInfo pInfo, GolfHole? pOwn)
    {
        var fee = pInfo.aGolfTourSpec?.aEntryFee ?? 0;
        var discount = pOwn?.aGolfer.aUserGameEventList.aUserEventList.Find(e => e.event_type == eUSER_GAME_EVENT_TYPE.TOUR_FEE);
        var applies = discount != null && (discount.channel_list is [< 1, ..] || discount.channel_list.Contains(pInfo.aTourNo));
        return applies ? fee - (int)MathF.Floor(discount!.value / 100f * fee) : fee;
    }

    /// <summary>The score that is written for a hole that is given up.</summary>
    internal static string GetScoreText(GolfHole pHole)
    {
        var strokes = MatchRules.ForfeitStrokes(pHole.aGolfRule.aPar, pHole.aTurnCount);
        var type = pHole.aGolfRule.GetHoleInType(strokes);
        return type == GolfRule.EHOLEIN_TYPE.None ? $"+{strokes - pHole.aGolfRule.aPar}" : PanelMotion.Localize("HoleInType_" + type);
    }

    public void OnClickSetupForfeit()
    {
        if (GameLock.GetInstance().GetLock("this") && vUIPanelUpper.aGolfTour is { } tour && tour) tour.OnRecvMsg(new ForfeitMsg());
    }

    public void OnClickBack()
    {
        if (!GameLock.GetInstance().aIsLock) OnClickClose();
    }
}
