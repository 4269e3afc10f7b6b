/*
 * Binds a state of the scene flow to the name of its scene, worked out once on construction.
 * Entering writes a time stamp and frees the input lock before the base class takes over.
 */
namespace TeeSurge;

public enum SceneEState { EDefault, ELoading, EFront, EStage, EMatching, ETransition }

/// <summary>A state of the scene switcher. Entering any of them frees the global input lock.</summary>
public sealed class SceneState(SceneEState pState) : FlowState<SceneEState>(pState)
{
    public string aSceneName { get; } = GetSceneName(pState);

    public static SceneState Create(SceneEState pState) => new(pState);

    /// <summary>
    /// The names differ from the states: ELoading is "Launch" and EFront is "Lobby". EMatching has
    /// no entry and gets an empty name.
    /// </summary>
    public static string GetSceneName(SceneEState pState) => pState switch
    {
        SceneEState.EDefault => "Default",
        SceneEState.ELoading => "Launch",
        SceneEState.EFront => "Lobby",
        SceneEState.EStage => "Stage",
        SceneEState.ETransition => "Transition",
        _ => "",
    };

    public override void OnEnter(ObjectState? pPrevState)
    {
        GameManager.LogTimeStamp("Scene OnEnter(Call Scene Load): " + aState);
        GameLock.GetInstance().ReleaseLock();
        base.OnEnter(pPrevState);
    }
}
