namespace TeeSurge;

/// <summary>Builds the lobby's large screens when they are asked for.</summary>
public partial class UIPrefabLoader : Component
{
    static string sLastScene = "";
    static UIPrefabLoader() => Loop.Resetting += () => (instance, sLastScene) = (null, "");

    public static UIPrefabLoader? instance { get; private set; }

    /// <summary>Where the player came from; the lobby empties it.</summary>
    public static string vLastScene
    {
        get => sLastScene;
        set
        {
            sLastScene = value;
            Logger.Log("vLastScene = " + value);
        }
    }

    protected override void WhenCreated() => instance = this;

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(instance, this)) instance = null;
    }

    /// <summary>The kept screen, or a new one from its template below a holder.</summary>
    protected static T? GetScreen<T>(ref T? rScreen, string pName, string pPath, Node? pHolder, bool pIsHidden = false) where T : Component
    {
        if (rScreen) return rScreen;
        Logger.LogWithRealTime($"!!! {pName} starts loading...");
        if (!pHolder || Layouts.Template(pPath) is not { } template) return null;
        var node = Clone(template, pHolder);
        rScreen = node.GetBelow<T>(true);
        if (pIsHidden) node.Active = false;
        Logger.LogWithRealTime($"!!! {pName} loaded");
        return rScreen;
    }
}
