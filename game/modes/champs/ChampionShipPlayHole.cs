namespace TeeSurge;

/// <summary>Shows a hole of the championship before it is played.</summary>
public partial class ChampionShipPlayHole : BasePopup
{
    /// <summary>Without its way out: something else covers the screen.</summary>
    public void ForceClose() => Node.Active = false;
}
