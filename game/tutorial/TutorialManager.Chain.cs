namespace TeeSurge;

/// <summary>The way of a new player from one tutorial to the next.</summary>
public partial class TutorialManager
{
    const int cClubBox = 11100201, cSecondDriver = 1101;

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

    GolfFront? _golfFront;
    GolfFront? Front => _golfFront is { } front && front ? front : null;

    public void SetGolfFront(GolfFront golfFront) => _golfFront = golfFront;

    /// <summary>The lobby is about to look for the first opponent.</summary>
    public void OnStartPvP()
    {
        if (_tutorialType == eTutorialType.PVP && Preferences.GetInt(cPolicyKey) != 1) NoticePolicy();
        _skipTutorial = false;
    }

    public void OnEnterPvPStage()
    {
        if (_tutorialType == eTutorialType.PVP) Report("af_Tutorial_2");
    }

    /// <summary>The result of the first match is there.</summary>
    public void EndPVP()
    {
        if (_tutorialType == eTutorialType.PVP) Advance(eTutorialType.Lobby);
    }

    /// <summary>The lobby shows and can lead on.</summary>
    public void StartLobby()
    {
        if (_tutorialType != eTutorialType.Lobby) return;
        Report("af_Tutorial_3");
        // Who played on while the first bag opened comes into a new lobby, which has shown nothing yet.
        _tutorialPhase = eTutorialPhase.None;
        if (!canLobbyTutorial()) EndTutorial();
        else TutorialPhase(GameUserData.main.aGolfBox!.aArrStartBoxTime[0] == TimeUtil.InitDateTime ? eTutorialPhase.Lobby01 : eTutorialPhase.Lobby03, null);
    }

    /// <summary>A guest whose first bag isn't open yet, in a lobby that can point at it.</summary>
    bool canLobbyTutorial() =>
        Front is { vTutorialMask: { } mask } && mask && mask.HasSlot
        && GameUserData.main is { aProfile.aUserInfo.aMembershipType: < 1, aGolfBox: { } box } && box.aArrBoxId[0] == Waits.cFirstBox;

    /// <summary>The show of an opened bag closes.</summary>
    public void OnEndBoxReward()
    {
        switch (_tutorialType)
        {
            case eTutorialType.Lobby:
                EndLobby();
                StartQuestTutorial();
                break;
            case eTutorialType.QuestClub:
                EndQuestTutorial();
                StartChangeClubTutorial();
                break;
        }
    }

    public void EndLobby()
    {
        _tutorialType = eTutorialType.QuestClub;
        saveTutorialType();
        EndTutorial();
    }

    public void StartQuestTutorial() => StartGuide(eTutorialType.QuestClub, eTutorialPhase.QuestClub01);

    public void EndQuestTutorial()
    {
        _tutorialType = eTutorialType.ChangeClub;
        saveTutorialType();
    }

    public void StartChangeClubTutorial() => StartGuide(eTutorialType.ChangeClub, eTutorialPhase.ChangeClub01);

    void StartGuide(eTutorialType pType, eTutorialPhase pFirst)
    {
        if (_tutorialType == pType) TutorialPhase(pFirst, null);
        else if (_tutorialType != eTutorialType.Done) EndTutorial();
    }

    /// <summary>The second driver is there, the starter's is still played, and the lobby can point at them.</summary>
    bool HasBetterDriver => Front is { vTutorialMask: { } mask } && mask && GameUserData.main is { aGolfInven: { } own } user
        && own.GetClub(GolfClubSpec.ECLUB_TYPE.DRIVER, cSecondDriver) != null && user.GetCurrentGolfBag()?.GetClub(GolfClubSpec.ECLUB_TYPE.DRIVER) is { aIsDefaultClub: true };

    /// <summary>A bag with a good club was opened: shows once how to use it.</summary>
    public void ForceStartChangeClubTutorial(int box_code)
    {
        if (box_code is not (Waits.cFirstBox or cClubBox) || _tutorialType != eTutorialType.Done || Preferences.GetInt(cClubKey) == 1 || !HasBetterDriver) return;
        saveTutorialChangeClub();
        _tutorialType = eTutorialType.ChangeClub;
        StartChangeClubTutorial();
    }

    public void EndChangeClubTutorial() => EndTutorial();

    /// <summary>The player is free, and the lobby goes on with what it has to offer.</summary>
    public void EndTutorial()
    {
        SetDone();
        if (Front is not { } front) return;
        if (front.vTutorialMask) front.vTutorialMask.HideMask();
        if (front.vMenuPlay) front.vMenuPlay.StartMenuPlayFlow();
    }

    public void saveTutorialChangeClub() => Preferences.Set(cClubKey, 1);

    static void Report(string pEvent)
    {
        if (AppsFlyerManager.aExists) AppsFlyerManager.instance.SendEvent(pEvent);
    }

    /// <summary>Ends all tutorials and goes on through the loading screen.</summary>
    public void SkipAllTutorials(bool force)
    {
        if (!force && GameNetworkManager.main is { vConnectionServer: GameNetworkProtocol.ConnectionServer.Live or GameNetworkProtocol.ConnectionServer.Review }) return;
        SetDone();
        _tutorialPhase = eTutorialPhase.None;
        StageEntry.Leave();
        if (GameManager.main is { } game) game.ChangeScene(SceneEState.ELoading);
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
        Preferences.Set(cHoledKey, 0);
    }
}
