namespace TeeSurge;

/// <summary>The championship's main screen.</summary>
public partial class ChampionShipMain : Component
{
    /// <summary>Active while the screen is shown.</summary>
    public Node vContent = null!;
}
