namespace TeeSurge;

/// <summary>
/// Knows which tutorial runs and which of its steps shows, and applies the steps one after the other.
/// It runs before the match and its views: what letting go of the ball asks for is applied before the last pull of the
/// same frame can ask for something else.
/// </summary>
[Order(-60)]
public partial class TutorialManager : Component
{
    public enum eTutorialType { None, Game, PVP, Lobby, QuestClub, ChangeClub, Wind, Done }

    public enum eTutorialPhase
    {
        None, Intro01, Intro02, Aim01, Aim02, Aim03, Shot01, Shot02, Shot03, Shot04, ShotEnd,
        Putting01, Putting02, Putting03, Putting04, Putting05, ShotPutting, GameEnd, PVP, PVPMatching,
        Lobby01, Lobby02, Lobby03, QuestClub01, QuestClub02, ChangeClub01, ChangeClub02, ChangeClub03, ChangeClub04,
        WindIntro01, WindDesc01, WindDesc02, WindDesc03, WindAim01, WindAim02, WindAim03, WindShot01, WindShot02, WindShot03, WindShot04, WindShotEnd, WindGameEnd,
        TutorialEnd,
    }

    const string cTypeKey = "KvTutorialType", cPolicyKey = "PolicyNotified", cClubKey = "KvTutorialClubChange", cHoledKey = "FirstGameHoled";
    const float cPuttingPause = 0.1f;

    public static TutorialManager? _instance;

    eTutorialPhase _nextPahse;
    Action? _nextAction, _action;
    float _nextPhaseTime;
    bool _skipTutorial, _introStarted;

    /// <summary>The golfer is known, but nothing of what this device has noted about him.</summary>
    public bool aIsForgotten { get; private set; }
    public eTutorialType _tutorialType { get; private set; }
    public eTutorialPhase _tutorialPhase { get; private set; }
    public ViewGolfHole? _viewGolfHole { get; private set; }

    static TutorialManager() => Loop.Resetting += () => _instance = null;

    protected override void WhenCreated()
    {
        if (_instance is { } first && first && first != this)
        {
            first._skipTutorial = first._introStarted = false;
            Destroy(Node);
            return;
        }
        _instance = this;
        Node.Keep(Node);
        InitTutorialDesc();
        Init();
        // A scene that was opened past the loading screen has nobody who would begin a tutorial.
        if (!StageSettings.aDirect) return;
        if (StageEntry.aCurrent is { aMode: LessonMode lesson }) ClearTutorialTestEnv(lesson.aIsWind);
        else SetDone();
    }

    void Init()
    {
        _tutorialType = ReadType();
        // Who has signed in here before began the first game, which is noted at once: only the notes are lost.
        aIsForgotten = !Preferences.Has(cTypeKey) && PlatformState.Read().This.Member != "";
        if (aIsForgotten || _tutorialType is not (eTutorialType.Game or eTutorialType.Lobby or eTutorialType.Done))
        {
            SetDone();
            Preferences.Set(cPolicyKey, 1);
        }
        loginSuccess = bundleComplete = false;
    }

    /// <summary>Who closed the window over the last words of the first game has nothing left to learn there.</summary>
    static eTutorialType ReadType() => (eTutorialType)Math.Max((int)(Preferences.GetInt(cHoledKey) == 1 ? eTutorialType.PVP : eTutorialType.Game), Preferences.GetInt(cTypeKey, 1));

    protected override void EachFrame()
    {
        FollowStage();
        if (_nextPahse != eTutorialPhase.None && _nextPhaseTime <= 0)
        {
            var (phase, action) = (_nextPahse, _nextAction);
            (_nextPahse, _nextAction) = (eTutorialPhase.None, null);
            doNextTutorialPhase(phase, action);
        }
        _nextPhaseTime -= Clock.Delta;
    }

    public bool IsTutorialOn(eTutorialType tutorialType, bool checkWindTutorial) =>
        _tutorialType == tutorialType || checkWindTutorial && tutorialType == eTutorialType.Game && _tutorialType == eTutorialType.Wind;

    /// <summary>Whether any tutorial runs.</summary>
    public bool IsTutorialOn() => _tutorialType is > eTutorialType.None and < eTutorialType.Done;

    /// <summary>A new player's first game was never finished on this device.</summary>
    public bool IsFirstTutorial() => Preferences.GetInt(cTypeKey, 1) < (int)eTutorialType.PVP;

    public bool IsTutorialPhase(eTutorialPhase compPhase) => _tutorialPhase == compPhase;
    public bool IsIntroStarted() => _introStarted;
    public bool IsSkipTutorial() => _skipTutorial;
    public void SetSkipTutorial(bool skip) => _skipTutorial = skip;

    /// <summary>Asks for a step. It comes with the next frame, unless another is asked for before; <c>None</c> only calls off what waits.</summary>
    public void TutorialPhase(eTutorialPhase phase, Action? action) =>
        TutorialManulStartPhase(phase, (phase, _tutorialPhase) is (eTutorialPhase.Putting01, eTutorialPhase.Putting02) or (eTutorialPhase.Putting02, eTutorialPhase.Putting01) ? cPuttingPause : 0, action);

    public void TutorialManulStartPhase(eTutorialPhase phase, float pNextPhaseTime, Action? action) =>
        (_nextPahse, _nextPhaseTime, _nextAction) = (phase, pNextPhaseTime, action);

    /// <summary>Opens one of the chain by itself, for whoever works on it.</summary>
    internal void Begin(eTutorialType pType) => (_tutorialType, _tutorialPhase) = (pType, eTutorialPhase.None);

    void doNextTutorialPhase(eTutorialPhase phase, Action? action)
    {
        if (!IsTutorialOn()) return;
        if (phase == _tutorialPhase && phase is not (eTutorialPhase.Aim02 or eTutorialPhase.WindAim02)) return;
        var last = _tutorialType == eTutorialType.Wind ? eTutorialPhase.WindShotEnd : eTutorialPhase.ShotEnd;
        if (_bShotEnd && IsTutorialOn(eTutorialType.Game, true) && phase <= last) return;
        var before = _tutorialPhase;
        (_tutorialPhase, _action) = (phase, action);
        Logger.Log($"TutorialManager: {before} -> {phase}");
        if (IsTutorialOn(eTutorialType.Game, true)) ShowOnStage(phase, before);
        else if (phase is >= eTutorialPhase.Lobby01 and <= eTutorialPhase.ChangeClub04 && Front is { vTutorialMask: { } mask } && mask) mask.TutorialPhase(phase);
    }
}
