namespace TeeSurge;

/// <summary>The screen that looks for an opponent.</summary>
public partial class GolfMatching : Component
{
    public static GolfMatching? sMain;
    static GolfMatching() => Loop.Resetting += () => sMain = null;
}
