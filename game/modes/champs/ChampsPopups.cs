namespace TeeSurge;

/// <summary>How a stage ended for the player.</summary>
public partial class ChampionShipResultPopup : BasePopup
{
    public void Init() => ActivePopup();
}

/// <summary>Which rounds there are, and where the player stands among them.</summary>
public partial class ChampionShipRoundPopup : BasePopup
{
    public void Init() => ActivePopup();
}

/// <summary>The player's row climbs the table.</summary>
public partial class ChampionShipRankChangePopup : BasePopup
{
    public void Init(Action pClosed)
    {
        SetAction(pClosed);
        ActivePopup();
    }
}

/// <summary>The trophy of a championship that is over.</summary>
public partial class ChampionShipTrophyEffect : Component
{
    public void Init(HttpPacketGetChampsReward pReward, Action pEnd) => pEnd();
}
