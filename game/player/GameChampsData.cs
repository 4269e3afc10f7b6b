namespace TeeSurge;

/// <summary>The player's championship standing.</summary>
public partial class GameChampsData
{
    public bool CheckPrevData() => false;
}
