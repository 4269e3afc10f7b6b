/*
 * Fills the popup that warns what giving up costs, and sends the forfeit once the player confirms
 * it. ActivePopup takes the tour from the upper panel and lets Fill choose between a score and a
 * coin fee before the base opens the popup. A confirmation passes through GameLock and ends as a
 * ForfeitMsg to the same tour, so nothing is forfeited here directly.
 */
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
        var clan = info.aMatchClanBattle != null;
        // A clan battle counts as a score match too, and it wins over a championship when the key
        // is chosen: a clan battle reads BE_ForfeitPopup_Clan_TopDesc, a plain match
        // BE_ForfeitPopup_TopDesc.
        var scores = clan || info.aChampionShipTour;
        var kind = clan ? "Clan_" : scores ? "Champs_" : "";
        vTopDesc.Value = Words.Of($"BE_ForfeitPopup_{kind}TopDesc");
        vBottomDesc.Value = Words.Of($"BE_ForfeitPopup_{kind}BottomDesc");
        vTextPar.Node.Active = scores;
        vIconGold.Node.Active = vTextGold.Node.Active = !scores;
        // A clan's card holds only holes that were played to their end.
        if (clan) vTextPar.Value = Words.Of("BE_ForfeitPopup_Clan_Score");
        else if (scores) vTextPar.Value = pTour.aCurrentGolfHole is { } hole ? GetScoreText(hole) : "";
        else vTextGold.Value = StringBuilderUtil.get.GetCoinKM(GetFee(info, pTour.GetControlGolfHole()));
    }

    /// <summary>The entry fee as it was paid.</summary>
    internal static int GetFee(TourInfo pInfo, GolfHole? pOwn) =>
        pInfo.aGolfTourSpec is { } tour ? TourPrice.Agreed(tour, pOwn?.aGolfer.aUserGameEventList.aUserEventList ?? []).Fee : 0;

    /// <summary>The score that is written for a hole that is given up.</summary>
    internal static string GetScoreText(GolfHole pHole)
    {
        var strokes = MatchRules.ForfeitStrokes(pHole.aGolfRule.aPar, pHole.aTurnCount);
        var type = pHole.aGolfRule.GetHoleInType(strokes);
        // Only a result without a name is written as a number over par: 10 strokes on a par 4 with
        // type None give "+6".
        return type == GolfRule.EHOLEIN_TYPE.None ? $"+{strokes - pHole.aGolfRule.aPar}" : Words.Of("HoleInType_" + type);
    }

    public void OnClickSetupForfeit()
    {
        // The lock is asked for last, so a click without a tour takes none, and a click that gets
        // no hold sends nothing.
        if (vUIPanelUpper.aGolfTour is { } tour && tour && GameLock.Hold(Node.Name, this) != null) tour.OnRecvMsg(new ForfeitMsg());
    }

    public void OnClickBack()
    {
        if (!GameLock.GetInstance().aIsLock) OnClickClose();
    }
}
