namespace TeeSurge;

/// <summary>What play tells the tutorial, if one runs.</summary>
static class TutorialHooks
{
    public static bool IsGame(bool pWithWind = true) => GolfTour.IsTutorialGame(pWithWind);
    public static bool IsWind => TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Wind, false);
    public static bool IsAny => TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn();

    public static void Do(Action<TutorialManager> pAction)
    {
        if (TutorialManager._instance is { } tutorial && tutorial) pAction(tutorial);
    }

    public static void Phase(TutorialManager.eTutorialPhase pPhase, Action? pAction = null) => Do(t => t.TutorialPhase(pPhase, pAction));

    /// <summary>The phase of the first game, or its twin in the lesson on wind.</summary>
    public static void Phase(TutorialManager.eTutorialPhase pGame, TutorialManager.eTutorialPhase pWind)
    {
        if (IsGame()) Phase(IsWind ? pWind : pGame);
    }
}
