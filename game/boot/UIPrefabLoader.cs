namespace TeeSurge;

/// <summary>Builds the lobby's large screens when they are asked for, and knows the parts of the lobby that they share.</summary>
public sealed partial class UIPrefabLoader : Component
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

    [Optional] public GolfFront? vGolfFront;
    [Optional] public FETopInfo? vTopInfo;
    [Optional] public Animator? vBGAnimator;
    [Optional] public Node? vButtons_Under, vtop, v_Tutorial_Root;

    protected override void WhenCreated()
    {
        instance = this;
        if (GameManager.main is { } game && game.aSceneManager.aCurrentState is { aState: SceneEState.EFront } && !vSceneGolfBagUIRoot) Logger.LogError("vSceneGolfBagUIRoot is empty - " + this);
    }

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(instance, this)) instance = null;
    }
}
