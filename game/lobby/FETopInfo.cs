namespace TeeSurge;

/// <summary>The lobby's bar with the player's name and purse.</summary>
public partial class FETopInfo : Component
{
    public static FETopInfo? sMain;
    static FETopInfo() => Loop.Resetting += () => sMain = null;

    public void UpdateUserInfo() { }
}
