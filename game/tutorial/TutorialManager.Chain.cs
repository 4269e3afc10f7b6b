namespace TeeSurge;

/// <summary>The way of a new player from one tutorial to the next.</summary>
public partial class TutorialManager
{
    /// <summary>Progress never goes backwards.</summary>
    void saveTutorialType()
    {
        if ((int)_tutorialType > Preferences.GetInt(cTypeKey)) Preferences.Set(cTypeKey, (int)_tutorialType);
    }

    void SetDone()
    {
        _tutorialType = eTutorialType.Done;
        saveTutorialType();
    }

    void Advance(eTutorialType pType)
    {
        _tutorialType = pType;
        saveTutorialType();
        _tutorialType = ReadType();
    }

    /// <summary>The first match is over. Nothing in the lobby leads a player on from here, so the tutorials end.</summary>
    public void EndPVP()
    {
        if (_tutorialType == eTutorialType.PVP) EndTutorial();
    }

    public void EndTutorial() => SetDone();

    public void saveTutorialChangeClub() => Preferences.Set(cClubKey, 1);

    /// <summary>Ends all tutorials and goes on through the loading screen.</summary>
    public void SkipAllTutorials(bool force)
    {
        if (!force && GameNetworkManager.main is { vConnectionServer: GameNetworkProtocol.ConnectionServer.Live or GameNetworkProtocol.ConnectionServer.Review }) return;
        SetDone();
        _tutorialPhase = eTutorialPhase.None;
        LeaveOffline();
        if (GameManager.main is { } game && game) game.ChangeScene(SceneEState.ELoading);
    }

    /// <summary>The account was reset: the player is new again.</summary>
    public void ClearTutorialRuntime()
    {
        ForgetProgress();
        _tutorialType = eTutorialType.Game;
    }

    /// <summary>For the stage's own test switches.</summary>
    public void ClearTutorialTestEnv(bool pIsWindTutorial)
    {
        ForgetProgress();
        (_tutorialType, _tutorialPhase) = (pIsWindTutorial ? eTutorialType.Wind : eTutorialType.Game, eTutorialPhase.None);
        ClearGame();
    }

    static void ForgetProgress()
    {
        Preferences.Set(cTypeKey, 0);
        Preferences.Set(cPolicyKey, 0);
    }
}
