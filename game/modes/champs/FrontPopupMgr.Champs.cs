namespace TeeSurge;

public partial class FrontPopupMgr
{
    [Living]
    public static ChampionShipResultPopup? ShowChampsResultPopup()
    {
        var popup = Show<ChampionShipResultPopup>("Prefab/NewPopup/N_Popup_championship_result");
        if (popup) popup.Init();
        return popup;
    }

    [Living]
    public static ChampionShipRoundPopup? ShowChampsRoundPopup()
    {
        var popup = Show<ChampionShipRoundPopup>("Prefab/NewPopup/N_Popup_championship_round");
        if (popup) popup.Init();
        return popup;
    }

    [Living]
    public static ChampionShipRankChangePopup? ShowChampsRankChangePopup() => Show<ChampionShipRankChangePopup>("Prefab/NewPopup/N_Popup_championship_rankchange");

    /// <summary>None while it wasn't shown yet.</summary>
    [Living]
    public static ChampionShipPlayHole? PeekChampsPlayPopup() => Kept<ChampionShipPlayHole>("ShowChampsPlayPopup");
}
