using System.Collections;

namespace TeeSurge;

/// <summary>The next step of a new player when he enters the lobby.</summary>
public sealed class TutorialPrompts : Component
{
    const float cDelay = 0.5f;
    const int cFirstTour = 1;

    public MenuPlay vPlay = null!;
    bool mIsEntered;

    /// <summary>Each time the page is shown. A newcomer's next step comes once in a visit.</summary>
    public void Enter()
    {
        if (mIsEntered) vPlay.StartMenuPlayFlow();
        else Run(Begin());
        mIsEntered = true;
    }

    IEnumerator Begin()
    {
        var newcomer = TutorialManager._instance is { } tutorial && tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.PVP, true) ? tutorial : null;
        yield return Wait.Seconds(cDelay);
        while (GameLock.GetInstance().aIsLock) yield return null;
        if (newcomer)
        {
            FirstMatch(newcomer);
            yield break;
        }
        TutorialHooks.Do(t => t.StartLobby());
        vPlay.StartMenuPlayFlow();
    }

    /// <summary>Who has just learned to play meets an opponent at once. If none comes, the player is free.</summary>
    void FirstMatch(TutorialManager pTutorial)
    {
        pTutorial.OnStartPvP();
        pTutorial.TutorialPhase(TutorialManager.eTutorialPhase.PVPMatching, null);
        if (!vPlay.StartMatch(cFirstTour, Skip)) Skip();

        void Skip()
        {
            if (pTutorial) pTutorial.SkipAllTutorials(true);
        }
    }
}
