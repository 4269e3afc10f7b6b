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
        else vTextGold.Value = StringBuilderUtil.get.GetCoinKM(info.aGolfTourSpec?.aEntryFee ?? 0);
    }

    /// <summary>The score that is written for a hole that is given up.</summary>
    static string GetScoreText(GolfHole pHole) => pHole.GetHoleInType() < GolfRule.EHOLEIN_TYPE.TripleBogey
        ? PanelMotion.Localize("HoleInType_DoubleBogey") : $"+{pHole.aTurnCount}";

    public void OnClickSetupForfeit()
    {
        if (GameLock.GetInstance().GetLock("this") && vUIPanelUpper.aGolfTour is { } tour && tour) tour.OnRecvMsg(new ForfeitMsg());
    }

    public void OnClickBack()
    {
        if (!GameLock.GetInstance().aIsLock) OnClickClose();
    }
}
