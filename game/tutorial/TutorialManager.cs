namespace TeeSurge;

/// <summary>Knows which tutorial runs and which of its steps shows.</summary>
public class TutorialManager : Component
{
    public enum eTutorialType { None, Game, PVP, Lobby, QuestClub, ChangeClub, Wind, End }

    public enum eTutorialPhase
    {
        None, Aim01 = 3, Aim02, Aim03, Shot01, Shot02, Shot03, Shot04, ShotEnd, Putting01, Putting02, ShotPutting = 16, GameEnd,
        WindAim01 = 33, WindAim02, WindAim03, WindShot01, WindShot02, WindShot03, WindShot04, WindShotEnd, WindGameEnd,
    }

    public static TutorialManager? _instance;

    public eTutorialType _tutorialType;
    public ViewGolfHole? _viewGolfHole;
    public bool _lowPower;

    protected override void WhenCreated() => _instance = this;

    public bool IsTutorialOn(eTutorialType tutorialType, bool checkWindTutorial) =>
        _tutorialType == tutorialType || checkWindTutorial && tutorialType == eTutorialType.Game && _tutorialType == eTutorialType.Wind;

    /// <summary>Whether any tutorial runs.</summary>
    public bool IsTutorialOn() => _tutorialType is > eTutorialType.None and < eTutorialType.End;

    public void SetViewGolfHole(ViewGolfHole viewGolfHole) => _viewGolfHole = viewGolfHole;
    public void SetPuttingInfo(bool lowPower) => _lowPower = lowPower;
    /// <summary>The part with the putts is over.</summary>
    public bool _bPuttingEnd;
    /// <summary>The panel waits for a tap.</summary>
    public bool IsTab { get; protected set; }
    public bool IsTutorialPhase(eTutorialPhase phase) => false;
    public void TutorialPhase(eTutorialPhase phase, Action? action) { }
    public eTutorialPhase GetPuttingPhase() => eTutorialPhase.None;
    public void OnShot(Vector3 end) { }
    public void PuttingReady() { }
    public void SoundPuttingFail() { }
    public void EndPVP() { }
    public void OnBeginDrag() { }
    public void OnEndDrag() { }
    public bool NeedAimSnap() => false;
    public Vector3 GetAimSnapPos() => default;
    public void ShowAimSnapEffect() { }
    public void ClearTutorialTestEnv(bool pIsWindTutorial) { }
    public void OnStageCamEnd() { }
    /// <summary>Logs a new player in while the first hole shows.</summary>
    public void StartServerLogin() { }

    /// <summary>A new player's first game, before there is an account.</summary>
    public bool IsFirstTutorial() => false;
    public void OnRecvErrorCode(ERRCODE pErrCode) { }
    public void ClearTutorialRuntime() { }
    /// <summary>Begins the first game, if it is due.</summary>
    public bool StartGame() => false;
}
