/*
 * Lets other code ask about or drive the tutorial without checking for it: with no living manager
 * the questions answer false and the actions do nothing.
 */
namespace TeeSurge;

/// <summary>What the lobby tells the tutorial, if one runs.</summary>
static class TutorialHooks
{
    public static bool IsWind => TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Wind, false);
    public static bool IsAny => TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn();

    public static bool IsLesson => TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Game, true);
    /// <summary>While the first bag opens the player is free.</summary>
    public static bool TakesKeys => IsAny && !TutorialManager._instance!.IsTutorialPhase(TutorialManager.eTutorialPhase.Lobby03);

    public static void Do(Action<TutorialManager> pAction)
    {
        if (TutorialManager._instance is { } tutorial && tutorial) pAction(tutorial);
    }

    /// <summary>
    /// Without a tutorial pAction is dropped and not called, so a caller must not wait for it
    /// unconditionally.
    /// </summary>
    public static void Phase(TutorialManager.eTutorialPhase pPhase, Action? pAction = null) => Do(t => t.TutorialPhase(pPhase, pAction));
}
