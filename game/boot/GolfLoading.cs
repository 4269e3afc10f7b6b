/*
 * Runs the start of the game as a chain of states. WhenCreated builds the chain through InitState,
 * and it rests in EDefault until UIInteracting sends the first transition. The enter actions then
 * lead from one to the next: analytics, messages, maintenance, asset bundles, login. Steps that
 * have to wait send their transition from a callback or a coroutine. After the login the path
 * forks to the front scene or to the stage, and EStageLoadingScene can still turn back to the
 * front scene.
 */
using System.Collections;
using System.Globalization;
using static TeeSurge.StartLogManager;

namespace TeeSurge;

/// <summary>Carries the game from its start to the lobby, or back into an interrupted match.</summary>
public sealed partial class GolfLoading : Component, ISocketResponseListener
{
    /// <summary>
    /// A transition is found by these texts, so InitState and the callers of RecvTransition must
    /// use the same constant. Each names the state it leads to, not the one it leaves: cFrontScene
    /// leaves both ELogin and EStageLoadingScene.
    /// </summary>
    public const string cAnalytic = "Analytic", cFirebaseMsg = "FirebaseMsg", cMaintenance = "Maintenance", cAssetBundle = "AssetBundle", cLogin = "Login", cFrontScene = "FrontScene",
        cStageLoadingScene = "StageLoadingScene", cStageScene = "StageScene";
    const float cLeastLoading = 0.5f;
    /// <summary>Seconds that the start-up of the ads may take.</summary>
    const float cAdsPatience = 5;
    /// <summary>Seconds without a word from the server.</summary>
    const float cServerPatience = 20;

    /// <summary>
    /// These three may be missing: WhenCreated logs the gap and goes on, so code that uses them has
    /// to test them first.
    /// </summary>
    [Optional] public PanelGroup? vCanvasGroup;
    [Optional] public Node? vEventSystem;
    [Optional] public Text? vVersion;

    public StateManager aStateMgr { get; } = new();
    readonly Queue<SocketResponse> aResponseQueue = new();
    UIGolfDataLoader? vUIGolfDataLoader;
    string aGameRoomUrl = "";
    bool aIsStartProcessPacket, mIsEnabled, mRecoverMapLoading;
    RestartManager.Restarter? mServerWatchdog;

    static GameUserData User => GameUserData.main;
    static GameManager? Game => GameManager.main;
    static GameNetworkManager? Network => GameNetworkManager.sMain;
    static TutorialManager? Tutorial => TutorialManager._instance is { } tutorial && tutorial ? tutorial : null;
    static StartLogManager Times => StartLogManager.instance;

    public GolfLoadingEState aState => aStateMgr.aCurrentState is GolfLoadingState state ? state.aState : GolfLoadingEState.EDefault;

    protected override void WhenCreated()
    {
        // Makes numbers and dates read and print alike whatever the language of the device, so it
        // comes before the other steps.
        CultureInfo.CurrentCulture = CultureInfo.InvariantCulture;
        Times.SetStartTime(TimeType.Total);
        vUIGolfDataLoader = Node.GetBelow<UIGolfDataLoader>(true);
        foreach (var (part, name) in ((EngineObject?, string)[])[(vCanvasGroup, "vCanvasGroup"), (vEventSystem, "vEventSystem"), (vVersion, "vVersion"), (vUIGolfDataLoader, "vUIGolfDataLoader")])
            if (!part) Logger.LogError($"{name} is empty - {Name}");
        BackButtonStackManager.Init();
        Preferences.Set("cAchievementAuthenticationFail", 0);
        UIPrefabLoader.vLastScene = "Launch";
        Times.SetStartTime(TimeType.AppsFlyer);
        AppsFlyerManager.instance.Create();
        Times.SetEndTime(TimeType.AppsFlyer);
        InitState();
    }

    void InitState()
    {
        // The array is indexed by the enum's number, which holds as long as GolfLoadingEState
        // counts up from 0 without gaps; a gap would hang transitions and actions on the wrong
        // state.
        var states = Enum.GetValues<GolfLoadingEState>().Select(GolfLoadingState.Create).ToArray();
        foreach (var (from, name, to) in ((GolfLoadingEState, string, GolfLoadingEState)[])
            [
                (GolfLoadingEState.EDefault, cAnalytic, GolfLoadingEState.EAnalytic), (GolfLoadingEState.EAnalytic, cFirebaseMsg, GolfLoadingEState.EFirebaseMessage),
                (GolfLoadingEState.EFirebaseMessage, cMaintenance, GolfLoadingEState.EMaintenance), (GolfLoadingEState.EMaintenance, cAssetBundle, GolfLoadingEState.EAssetBundle),
                (GolfLoadingEState.EAssetBundle, cLogin, GolfLoadingEState.ELogin), (GolfLoadingEState.ELogin, cFrontScene, GolfLoadingEState.EFrontScene),
                (GolfLoadingEState.ELogin, cStageLoadingScene, GolfLoadingEState.EStageLoadingScene),
                (GolfLoadingEState.EStageLoadingScene, cStageScene, GolfLoadingEState.EStageScene), (GolfLoadingEState.EStageLoadingScene, cFrontScene, GolfLoadingEState.EFrontScene),
            ]) states[(int)from].MakeTransition(name, states[(int)to]);

        foreach (var (state, action) in ((GolfLoadingEState, Action)[])
            [
                (GolfLoadingEState.EDefault, EnterDefault), (GolfLoadingEState.EAnalytic, EnterAnalytic), (GolfLoadingEState.EFirebaseMessage, EnterFirebaseMessage),
                (GolfLoadingEState.EMaintenance, EnterMaintenance), (GolfLoadingEState.EAssetBundle, () => Run(_AssetBundleEnterAction())), (GolfLoadingEState.ELogin, EnterLogin),
                (GolfLoadingEState.EFrontScene, () => Run(_FrontSceneEnterAction())), (GolfLoadingEState.EStageLoadingScene, EnterStageLoading), (GolfLoadingEState.EStageScene, EnterStage),
            ]) states[(int)state].EnterAction = action;
        foreach (var state in states) aStateMgr.AddState(state);
        aStateMgr.aOnDropped = name => Logger.LogWarning($"GolfLoading: {aState} doesn't know {name}");
        // Comes last, when the transitions and enter actions are in place; states[0] is the lowest
        // enum value.
        aStateMgr.Init(states[0]);
    }

    /// <summary>The scene is ready.</summary>
    public void UIInteracting()
    {
        if (vCanvasGroup) vCanvasGroup.Interactable = true;
        if (vEventSystem) vEventSystem.Active = true;
        // The flag is set after this test, so the first call can start the chain and later calls
        // leave the state alone.
        if (!mIsEnabled && aState == GolfLoadingEState.EDefault) aStateMgr.RecvTransition(cAnalytic);
        mIsEnabled = true;
    }

    protected override void EachFrame()
    {
        aStateMgr.OnUpdate(0);
        ProcessSocketResponse();
    }

    void EnterDefault()
    {
        lock (aResponseQueue) aResponseQueue.Clear();
        aIsStartProcessPacket = false;
        Times.SetStartTime(TimeType.ScenePrepare);
    }

    void EnterAnalytic()
    {
        Times.SetEndTime(TimeType.ScenePrepare);
        // The callback's argument is ignored, so the start goes on however the analytics fared,
        // but not before the callback comes.
        FirebaseAnalyticsManager.instance.Init(_ =>
        {
            AppsFlyerManager.instance.SendEvent("af_AppStart");
            aStateMgr.RecvTransition(cFirebaseMsg);
        });
    }

    void EnterFirebaseMessage()
    {
        // Set with = and not +=, so entering the state again replaces the handlers instead of
        // doubling them.
        FirebaseAnalyticsManager.instance.aOnToken = OnTokenReceived;
        FirebaseAnalyticsManager.instance.aOnMessage = OnMessageReceived;
        aStateMgr.RecvTransition(cMaintenance);
    }

    public void OnTokenReceived(object pSender, string pToken) => Logger.Log("Received Registration Token: " + pToken);
    public void OnMessageReceived(object pSender, string pFrom) => Logger.Log("Received a new message from: " + pFrom);

    void EnterMaintenance()
    {
        ShowVersion();
        Times.SetStartTime(TimeType.Maintenance);
        Say("Loading_Wait_Server", "Asking the server…");
        if (MaintenanceChecker.Instance is not { } checker || Network is not { } network)
        {
            Logger.LogError("GolfLoading: the scene has no maintenance checker or no network");
            return;
        }
        checker.StartMaintenance(network.aCDNUrl, () =>
        {
            aStateMgr.RecvTransition(cAssetBundle);
            Times.SetEndTime(TimeType.Maintenance);
        });
    }

    void Say(string pKey, string pDefault)
    {
        if (vUIGolfDataLoader) vUIGolfDataLoader.SetReason(LaunchBox.Text(pKey, pDefault));
    }

    IEnumerator _AssetBundleEnterAction()
    {
        if (vUIGolfDataLoader && Network is { } network) network.vHttpClient.BindNetworkLoad(vUIGolfDataLoader.vLoadingIcon);
        Times.SetStartTime(TimeType.AdMob);
        GameAdMobMgr.instance.Init(MaintenanceChecker.Instance is { } checker && checker ? checker.aAdmobFlag : 0);
        // Waits frame by frame in real time and gives up after cAdsPatience: at 0.1 seconds a
        // frame that is about 50 frames. The start then goes on without the ads.
        for (var waited = 0f; !GameAdMobMgr.instance.IsInit && waited < cAdsPatience; waited += Clock.RealDelta) yield return null;
        Times.SetEndTime(TimeType.AdMob);

        // EnterLogin asks the same question again and the two must agree: in the tutorial nobody
        // is signed in here and the stage is preloaded, while an online player's sign-in already
        // runs during the load of the bundles.
        if (Tutorial is { } tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Game, true))
        {
            if (Game is { } game) game.PreLoadScene(SceneEState.EStage);
        }
        else if (Network is { vOnlineMode: true })
        {
            GameUserData.Clear();
            SignIn();
        }
        yield return null;

        var (completed, elapsed) = (false, 0f);
        if (vUIGolfDataLoader) vUIGolfDataLoader.StartLoading(MaintenanceChecker.aVersionText, () =>
        {
            completed = true;
            ShowVersion();
        });
        // Both conditions must be met. A load that ends after 0.1 seconds still holds the screen
        // until 0.5, so that it doesn't just flash by; one that ends after 3 seconds goes on at
        // the next check.
        while (!completed || elapsed < cLeastLoading)
        {
            yield return null;
            elapsed += Clock.RealDelta;
        }
        aStateMgr.RecvTransition(cLogin);
    }

    /// <summary>
    /// Online and outside the tutorial this sends no transition, because the sign-in begun in
    /// _AssetBundleEnterAction is what the state waits for. Offline, dummy data takes the place of
    /// the server's, and must be there before the front scene is entered.
    /// </summary>
    void EnterLogin()
    {
        Say("Loading_Wait_Login", "Signing in…");
        if (Tutorial is { } tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Game, true))
        {
            // Nothing tells any more who played here.
            if (Preferences.Damaged) LaunchBox.Ask(LaunchBox.Text("Settings_Lost", "The settings on this device were damaged. A new game begins."), StartGame, StartGame);
            else StartGame();
        }
        else if (Network is not { vOnlineMode: true })
        {
            User.CreateDummyData();
            aStateMgr.RecvTransition(cFrontScene);
        }
    }

    void StartGame()
    {
        if (Tutorial is { } tutorial && tutorial.StartGame()) SetLoadingSlider(1, true);
    }

    IEnumerator _FrontSceneEnterAction()
    {
        if (Network is { } network)
        {
            // The listener goes first, so that this component is no longer told of responses while
            // the socket closes and the scene changes.
            network.RemoveISocketResponseListener(this);
            // All rooms have one address: left open, it would keep the next match from being entered.
            network.StopGameSocketIO(false);
            yield return null;
            // The network is tested again because it may have been destroyed during the frame that
            // was just yielded.
            if (network && network.vOnlineMode) network.vHttpClient.RequestAsyncLobbyInfo(1, User.aChampsData.CheckPrevData(), LocalizingTable.get.aLanguage);
            yield return null;
        }
        if (Game is { } game) game.ChangeScene(SceneEState.EFront);
    }

    /// <summary>
    /// An attempt needs no room and goes straight on to the stage. Otherwise the watch starts
    /// before the socket opens, so that a connection that never comes about is covered too, and the
    /// state waits without sending a transition.
    /// </summary>
    void EnterStageLoading()
    {
        if (StageEntry.aCurrent is { aMode.aIsAttempt: true }) aStateMgr.RecvTransition(cStageScene);
        else if (Network is { } network)
        {
            Say("Loading_Wait_Room", "Going back to your match…");
            WatchServer();
            network.StartGameSocketIO(aGameRoomUrl);
        }
    }

    void EnterStage()
    {
        if (Network is { } network) network.RemoveISocketResponseListener(this);
        if (Game is { } game) game.ChangeScene(SceneEState.EStage);
    }

    void ShowVersion()
    {
        if (vVersion) vVersion.Value = GetVersionText();
    }

    /// <summary>
    /// For a bundle version 12 this gives an empty text on Live, "12_r" on Review and "12_Local" on
    /// Local. Without a network the server counts as Local.
    /// </summary>
    public static string GetVersionText()
    {
        var version = AssetBundleMgr.get.GetAssetBundleVersion();
        var server = Network is { } network ? network.vConnectionServer : ConnectionServer.Local;
        return server switch { ConnectionServer.Live => "", ConnectionServer.Review => version + "_r", _ => $"{version}_{server}" };
    }

    void SetLoadingSlider(float pValue, bool pLast = false)
    {
        if (vUIGolfDataLoader && vUIGolfDataLoader.IsLive) vUIGolfDataLoader.SetLoadingSlider(pValue, pLast);
    }

    /// <summary>The next word of the server ends the watch. Without one the player would look at a full gauge for ever.</summary>
    void WatchServer()
    {
        // Ends a watch that still runs; otherwise its handle would be overwritten below and nobody
        // could clear it any more.
        StopWatch();
        mServerWatchdog = RestartManager.instance.AddRestarter(new("Loading_Error_08", "[08]The server doesn't answer", SceneEState.ELoading, cServerPatience));
    }

    void StopWatch()
    {
        mServerWatchdog?.Clear();
        mServerWatchdog = null;
    }

    /// <summary>
    /// The watch is registered with the RestartManager and could outlive this component, so it has
    /// to be cleared here.
    /// </summary>
    protected override void WhenDestroyed() => StopWatch();
}
