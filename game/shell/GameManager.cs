/*
 * Creates the services that live as long as the game and carries what one scene must tell the
 * next: play type, mode, replay type and the championship flag. OnCreate sets up the input lock
 * and the scene states, and EachFrame then drives those states. Any code that wants another scene
 * calls ChangeScene, which takes the lock and sends a named transition to GameSceneManager, where
 * the loading happens. Pausing and quitting are passed on to the bundle logger, so that its record
 * of a download gets its ends.
 */
using System.Collections;

namespace TeeSurge;

public enum E_PLAY_TYPE { EPLAY, ERECORD_PLAY }
public enum E_PLAY_MODE { ENORMAL, ESHOOT_OUT, ESPECIAL_SHOT, EREMATCH, ELONG_DRIVER, EPUTT_CHALLENGE }
public enum E_REPLAY_TYPE { ESOCIALHUB, ECOMMUNITY, ECHAMPS }

/// <summary>The game's root: it survives all scenes, switches them, and knows what kind of play is on.</summary>
public sealed partial class GameManager : KeptSingleton<GameManager>
{
    /// <summary>
    /// Stands in for the version when the host's can't be read as a number.
    /// </summary>
    public const int cGameVersionValue = 2017041200;

    // Where the loading gauge stands after each step of the boot.
    public const float cGaugeBundleManifest = 0.1f, cGaugeBundle = 0.5f, cGaugeParseTable = 0.64f, cGaugeTransition = 0.645f,
        cGaugeFacebook = 0.65f, cGaugeHalcy = 0.75f, cGaugeLoginId = 0.85f, cGaugeLobbyLogin = 0.92f, cGaugeCenterConnect = 0.94f,
        cGaugeLoadSpecData = 0.96f, cGaugeLocalPrice = 1, cLobbyScene = 1;

    const string cChampsSingle = "Pref_IsChamsSingle";
    /// <summary>
    /// Seconds between the preparations for quitting and Host.Quit.
    /// </summary>
    const float cQuitDelay = 0.1f;

    /// <summary>
    /// Null until OnCreate has run, in spite of its type; the same goes for the three below.
    /// </summary>
    public GameSceneManager aSceneManager { get; private set; } = null!;
    public HalcyController aHalcyController { get; private set; } = null!;
    public GameLock aGameLock { get; private set; } = null!;
    public GameBundleLogger aGameBundleLogger { get; private set; } = null!;
    public GameFaceBook? aGameFaceBook { get; private set; }
    public GameApple? aGameApple { get; private set; }
    /// <summary>Sign-in by the player account.</summary>
    public GameGoogle? GameGoole { get; private set; }
    public GamePlayPromotionEvent? aGamePlayPromotionEvent { get; private set; }

    /// <summary>
    /// Entering the lobby sets this back to EPLAY, after keeping the old value in CommunityPlayMgr.
    /// </summary>
    public E_PLAY_TYPE aPlayType { get; private set; }
    public E_PLAY_MODE aPlayMode { get; private set; }
    public E_REPLAY_TYPE aReplayType { get; private set; }
    public bool aIsChamsSingle { get; private set; }
    public bool aIsApplicationPaused { get; private set; }
    public bool aIsInteruptedPlay { get; private set; }
    public float aLaunchTextAlpha { get; private set; }
    /// <summary>
    /// -1 until a stored level has been read; 0 stops early loading.
    /// </summary>
    public int aQualityLevel { get; private set; } = -1;

    /// <summary>The version without its dots, so each of its numbers has one digit.</summary>
    public static int aApplicationVersion
    {
        get
        {
            // "1.4.2" gives 142. Letters, an empty text or a number too large for an int make
            // TryParse fail.
            if (int.TryParse(Host.Version.Replace(".", ""), out var version)) return version;
            Logger.LogError($"The version {Host.Version} is no number");
            return cGameVersionValue;
        }
    }

    protected override void OnCreate()
    {
        aGameLock = GameLock.GetInstance();
        // Taken before InitState, which already sends the first transition.
        aGameLock.GetLock(Node.Name);
        aSceneManager = new();
        aSceneManager.InitState();
        aHalcyController = new();
        aHalcyController.Init();
        // These four are looked up below this node and may be missing, so their users must check
        // for null.
        aGameFaceBook = Node.GetBelow<GameFaceBook>(true);
        aGameApple = Node.GetBelow<GameApple>(true);
        GameGoole = Node.GetBelow<GameGoogle>(true);
        aGamePlayPromotionEvent = Node.GetBelow<GamePlayPromotionEvent>(true);
        aGameBundleLogger = GameBundleLogger.GetInstance();
        ImageDownloader.instance.Create();
        AchievementManager.instance.Create();
    }

    protected override void OnRemove() => aSceneManager.Release();

    protected override void EachFrame()
    {
        // Until InitState has set a first state there is nothing to update.
        if (aSceneManager.IsInitState()) aSceneManager.aStateMgr.OnUpdate(0);
    }

    /// <summary>The only way to another scene. Input stays locked until the new scene's state is entered.</summary>
    public void ChangeScene(SceneEState pTarget)
    {
        // The message that says so would go with the scene.
        if (GameNetworkManager.sMain is { aIsReplaced: true }) return;
        // A change of scene wins over whoever holds the lock: the holder is logged, its lock is
        // released, and this node takes it.
        if (!aGameLock.GetLock(Node.Name))
        {
            Log.Error("GameManager ChangeScene() = GetLock Failed: current lock: " + aGameLock.aHost);
            aGameLock.ReleaseLock();
            aGameLock.GetLock(Node.Name);
        }
        LogTimeStamp($"ChangeSceneTimeStamp= from: {aSceneManager.aCurrentState?.aState} To: {pTarget}");
        // These names must match those that GameSceneManager.InitState gives its transitions. A
        // target without a name is logged and still sent as "", which matches none of them.
        var transition = pTarget switch
        {
            SceneEState.ELoading => "Loading",
            SceneEState.EFront => "Front",
            SceneEState.EStage => "Stage",
            _ => "",
        };
        if (transition == "") Logger.LogError("GameManager: ChangeScene()= not found scene:" + pTarget);
        aSceneManager.RecvTransition(transition, true);
        // Listeners that belong to the old scene must not be called in the new one.
        if (aGamePlayPromotionEvent) aGamePlayPromotionEvent.ClearAllListener();
    }

    /// <summary>
    /// Looks through an ETransition state to the one before it: after ELoading, ETransition and
    /// EFront the answer is ELoading. Where no earlier state is known, the answer is EStage.
    /// </summary>
    public SceneEState GetPrevState()
    {
        if (aSceneManager.aCurrentState?.aPrevState is not SceneState previous) return SceneEState.EStage;
        Logger.Log("GameManager: GetPrevState() = PrevSceneState: " + previous.aState);
        if (previous.aState != SceneEState.ETransition) return previous.aState;
        return previous.aPrevState is SceneState before ? before.aState : SceneEState.EStage;
    }

    public void SetPlayType(E_PLAY_TYPE pType) => aPlayType = pType;
    public void SetPlayMode(E_PLAY_MODE pMode) => aPlayMode = pMode;
    public void SetReplayType(E_REPLAY_TYPE pType) => aReplayType = pType;
    public void SetInteruptedPlay(bool pInterupted) => aIsInteruptedPlay = pInterupted;
    public void SetLaunchTextAlpha(float pAlpha) => aLaunchTextAlpha = pAlpha;

    public static bool IsCommunityReplay() => IsReplay(E_REPLAY_TYPE.ECOMMUNITY);
    public static bool IsChampsReplay() => IsReplay(E_REPLAY_TYPE.ECHAMPS);
    /// <summary>
    /// The replay type isn't cleared when a replay ends, so it counts only while a recorded play in
    /// normal mode is on. False without a manager.
    /// </summary>
    static bool IsReplay(E_REPLAY_TYPE pType) =>
        main is { aPlayType: E_PLAY_TYPE.ERECORD_PLAY, aPlayMode: E_PLAY_MODE.ENORMAL } game && game.aReplayType == pType;

    /// <summary>
    /// Only stores the flag. IsChamsSingle answers as before until applyChampsSingleFlag has run.
    /// </summary>
    public void SetChampsSingleFlag(bool pFlag) => MemPlayerPrefs.instance.SetInt(cChampsSingle, pFlag ? 1 : 0);

    /// <summary>Takes the flag over and uses it up.</summary>
    public void applyChampsSingleFlag()
    {
        aIsChamsSingle = MemPlayerPrefs.instance.GetInt(cChampsSingle) != 0;
        // Cleared at once, so a second call without a new SetChampsSingleFlag turns aIsChamsSingle
        // off.
        MemPlayerPrefs.instance.SetInt(cChampsSingle, 0);
    }

    public bool IsChamsSingle() => aIsChamsSingle;

    /// <summary>Begins to load a scene early; not on the weakest machines.</summary>
    public void PreLoadScene(SceneEState pTarget)
    {
        Log.Warning($"PreLoadScene() = {pTarget} - {this}");
        // Read when first needed and then kept. While nothing is stored it stays at -1, and each
        // call looks again.
        if (aQualityLevel < 0 && Preferences.Has("KvQualityLevel")) aQualityLevel = Preferences.GetInt("KvQualityLevel");
        // Only 0 stops the early load; an unknown level lets it go ahead.
        if (aQualityLevel != 0) aSceneManager.RecvPreSceneState(pTarget);
    }

    public SceneLoad? GetAsyncSceneOperation() => aSceneManager.aAsyncOperation;
    public void ResetAsyncSceneOperation() => aSceneManager.ResetAsyncOperation();
    public float GetAsyncSceneMaxGauge() => aSceneManager.aMaxGauge;
    public void SetLocalizingLanguage(LocalizingLanguage pLanguage) => LocalizingTable.get.SetLanguage(pLanguage);
    public void SavePlay() => Preferences.Save();
    public int GetPushAgree() => 1;
    public string GetOSString() => Host.Platform is "iOS" or "Android" ? Host.Platform : "STAND";

    /// <summary>0 none, 1 local network, 2 carrier.</summary>
    public int NetworkStatus() => Host.Network switch { NetworkKind.None => 0, NetworkKind.Local => 1, _ => 2 };

    /// <summary>
    /// Quitting takes a moment, so code after this call still runs.
    /// </summary>
    public void QuitApp() => Run(Quit());

    IEnumerator Quit()
    {
        // The notifications learn of it first, and an unfinished download gets its end log, before
        // the wait and Host.Quit.
        LocalNotificationMgr.instance.SetQuitCalled(true);
        CloseDownloadLog();
        yield return Wait.Seconds(cQuitDelay);
        Host.Quit();
    }

    void CloseDownloadLog()
    {
        // Called by Quit and by WhenQuitting, so the log is also closed when the game ends without
        // QuitApp. With no download running it does nothing.
        if (aGameBundleLogger.IsDownLoading()) aGameBundleLogger.SetEndLog(TimeUtil.UtcNow, 0, 0, "");
    }

    protected override void WhenPaused(bool paused)
    {
        aIsApplicationPaused = paused;
        // A pause is logged only during a download. Its end depends on whether a start was logged
        // and not on the download, so the two stay a pair even if the download finishes in
        // between.
        if (paused && aGameBundleLogger.IsDownLoading()) aGameBundleLogger.SetPauseStartLog(TimeUtil.UtcNow);
        if (!paused && aGameBundleLogger.IsStartPauseLog()) aGameBundleLogger.SetPauseEndLog(TimeUtil.UtcNow);
    }

    protected override void WhenQuitting() => CloseDownloadLog();

    public static void LogTimeStamp(string pCaller) => Log.Info($"<color=#008635>{pCaller} - {TimeUtil.UtcNow}</color>");
}
