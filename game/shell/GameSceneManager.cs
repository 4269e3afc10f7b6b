/*
 * Keeps a machine of four states, a nameless start plus loading, lobby and stage, and ties the
 * loading of scenes to entering and leaving them. InitState builds it and sends the transition
 * that fits the open scene; from then on GameManager.ChangeScene sends the names. Lobby and stage
 * are loaded in the background, held back, and opened by ReleaseLoad. aAsyncOperation is shared
 * between that and RecvPreSceneState, so a scene loaded early is simply picked up when its state
 * is entered.
 */
namespace TeeSurge;

/// <summary>Runs the scene states: loading screen, lobby and stage.</summary>
public sealed class GameSceneManager
{
    /// <summary>
    /// Keys in MemPlayerPrefs under which RememberScene keeps the names of the last two scenes.
    /// </summary>
    public const string cCurrentScene = "CURRENT_SCENE", cPrevScene = "PREV_SCENE";

    public StateManager aStateMgr { get; } = new();

    /// <summary>A scene that is being loaded, or that was loaded early.</summary>
    public SceneLoad? aAsyncOperation { get; private set; }
    public float aMaxGauge { get; }
    /// <summary>
    /// Null before InitState has set a state.
    /// </summary>
    public SceneState? aCurrentState => aStateMgr.aCurrentState as SceneState;

    public bool IsInitState() => aStateMgr.aCurrentState != null;
    public void RecvTransition(string pName, bool pFlag) => aStateMgr.RecvTransition(pName);

    /// <summary>
    /// To be called once for each manager, with Release as its counterpart.
    /// </summary>
    public void InitState()
    {
        SceneState nothing = SceneState.Create(SceneEState.EDefault), loading = SceneState.Create(SceneEState.ELoading),
            front = SceneState.Create(SceneEState.EFront), stage = SceneState.Create(SceneEState.EStage);
        // A name works only from the states listed with it. The lobby has no "Front", so asking
        // for the lobby while in it is dropped, whereas loading and stage may follow themselves.
        // No state leads back to the nameless one.
        foreach (var (from, name, to) in ((SceneState, string, SceneState)[])
            [
                (nothing, "InitLoading", loading), (nothing, "InitFront", front), (nothing, "InitStage", stage),
                (loading, "Front", front), (loading, "Stage", stage), (loading, "Loading", loading),
                (front, "Loading", loading), (front, "Stage", stage),
                (stage, "Loading", loading), (stage, "Front", front), (stage, "Stage", stage),
            ]) from.MakeTransition(name, to);

        nothing.EnterAction = () => LogState("Default");
        loading.EnterAction = EnterLoading;
        loading.ExitAction = ExitLoading;
        front.EnterAction = EnterFront;
        front.ExitAction = ExitFront;
        stage.EnterAction = EnterStage;
        stage.ExitAction = ExitStage;

        // Without this a change to the scene that is open already would leave all input locked.
        aStateMgr.aOnDropped = _ => GameLock.GetInstance().ReleaseLock();
        Scenes.Loaded += OnSceneLoaded;
        // States, actions and transitions must be complete before Init, as the switch below
        // already sends the first transition.
        foreach (var state in (SceneState[])[nothing, loading, front, stage]) aStateMgr.AddState(state);
        aStateMgr.Init(nothing);

        Logger.Log("GameSceneManager: InitState() = active scene: " + Scenes.Active);
        // These transitions start from EDefault. EnterLoading and EnterStage recognise that and
        // don't load the scene that is open already.
        switch (Scenes.Active)
        {
            case "Launch": RecvTransition("InitLoading", true); break;
            case "Lobby": RecvTransition("InitFront", true); break;
            case "Stage": RecvTransition("InitStage", true); break;
            case "Preview" or "Screens": break; // a look at single screens, from which no state leads on
            default: Logger.LogError("GameSceneManager: InitState() = not found start scene: " + Scenes.Active); break;
        }
    }

    /// <summary>
    /// Scenes.Loaded outlives this object; a handler left behind would log each load twice once
    /// another manager is set up.
    /// </summary>
    internal void Release() => Scenes.Loaded -= OnSceneLoaded;

    static void OnSceneLoaded(string pScene) => GameManager.LogTimeStamp("Scene Loaded: " + pScene);
    static void LogState(string pState) => Logger.Log($"{pState} State: {nameof(GameSceneManager)}");

    void EnterLoading()
    {
        LogState("Loading");
        Host.KeepScreenOn();
        // At the start of the game the Launch scene is already open, so its loading screen can
        // take over at once.
        if (aCurrentState?.aPrevState is SceneState { aState: SceneEState.EDefault })
        {
            HandToLoading("");
            return;
        }
        // Going back to the start drops the connection, the user's data and any scene loaded
        // early, so that the boot begins anew.
        if (GameNetworkManager.sMain) EngineObject.Destroy(GameNetworkManager.sMain.Node);
        GameUserData.Clear();
        DropAsyncOperation();
        RememberScene("Launch");
        Scenes.Load("Launch");
        // HandToLoading needs the objects of the new scene, so it waits for the event; ExitLoading
        // takes it off again.
        Scenes.Loaded += HandToLoading;
    }

    void ExitLoading()
    {
        RemoveNetworkLoad();
        // On the path from EDefault it was never added, and removing it then does nothing.
        Scenes.Loaded -= HandToLoading;
    }

    /// <summary>
    /// The name isn't used; it is there to fit the event.
    /// </summary>
    static void HandToLoading(string pScene)
    {
        if (Node.FindAny<GolfLoading>() is { } loading) loading.UIInteracting();
        else Logger.LogError("InitState() = not found golf loading: " + nameof(GameSceneManager));
    }

    void EnterFront()
    {
        LogState("Front");
        if (GameManager.main is { } game)
        {
            // Must come before SetPlayType, which overwrites the type of the play just ended.
            CommunityPlayMgr.instance.vLastPlayType = game.aPlayType;
            game.SetPlayType(E_PLAY_TYPE.EPLAY);
        }
        Logger.LogWithRealTime("!!! Lobby Scene starts loading...");
        StartLogManager.instance.SetStartTime(StartLogManager.TimeType.LobbyScene);
        RememberScene("Lobby");
        // Asked for before the scene opens, so the answer can be on its way while the lobby loads.
        if (GameNetworkManager.sMain)
            GameNetworkManager.sMain.vHttpClient.RequestAsyncLobbyInfo(1, GameUserData.main.aChampsData.CheckPrevData(), LocalizingTable.get.aLanguage);
        LoadAhead("Lobby");
        ReleaseLoad();
    }

    static void ExitFront()
    {
        if (SoundManager.main is { } sound)
        {
            sound.StopFEBgm(true, true);
            sound.StopFEBgm(false, true);
        }
        RemoveNetworkLoad();
    }

    void EnterStage()
    {
        LogState("Stage");
        // The stage is already open, so loading it would open it a second time.
        if (aCurrentState?.aPrevState is SceneState { aState: SceneEState.EDefault }) return;
        // The game socket is closed on entering as well as on leaving, so no room from before
        // reaches into the new stage.
        StopRoom();
        RememberScene("Stage");
        LoadAhead("Stage");
        ReleaseLoad();
    }

    static void ExitStage()
    {
        StopRoom();
        PurchaseManager.instance.ForceResetUnfinishedPurchase();
        if (SoundManager.main is { } sound) sound.StopBgm();
    }

    static void StopRoom()
    {
        if (GameNetworkManager.sMain) GameNetworkManager.sMain.StopGameSocketIO(false);
    }

    static void RemoveNetworkLoad()
    {
        if (GameNetworkManager.sMain) GameNetworkManager.sMain.vHttpClient.RemoveNetworkLoad();
    }

    static void RememberScene(string pScene)
    {
        var store = MemPlayerPrefs.instance;
        // The current name must move to cPrevScene before it is overwritten: from lobby to stage
        // this leaves "Lobby" and "Stage", and a restart of the stage leaves "Stage" twice.
        store.SetString(cPrevScene, store.GetString(cCurrentScene));
        store.SetString(cCurrentScene, pScene);
    }

    /// <summary>Begins to load the lobby or the stage before it is asked for.</summary>
    public void RecvPreSceneState(SceneEState pTarget)
    {
        // The first early load stays: while one is held, a further request is ignored, even for
        // another scene. The loading scene is never loaded early.
        if (pTarget is not (SceneEState.EFront or SceneEState.EStage) || aAsyncOperation != null) return;
        LoadAhead(SceneState.GetSceneName(pTarget));
    }

    void LoadAhead(string pScene)
    {
        // Unlike an early request, entering a state must get its own scene, so one loaded for
        // another is dropped: with the stage held and the lobby entered, the stage goes.
        if (aAsyncOperation is { } early && early.Scene != pScene)
        {
            early.Drop();
            aAsyncOperation = null;
        }
        // What is left is the right scene, loaded early, and its progress is kept.
        if (aAsyncOperation != null) return;
        aAsyncOperation = Scenes.LoadAhead(pScene);
        // Holds the scene back until ReleaseLoad or the popup lets it open.
        aAsyncOperation.Allow = false;
    }

    /// <summary>Lets the loaded scene open; an open tooltip popup does that by itself.</summary>
    void ReleaseLoad()
    {
        if (NewPopup_LoadingToolTip.sMain)
        {
            // aAsyncOperation stays set here, and GameManager.GetAsyncSceneOperation hands it out.
            // Until ResetAsyncOperation or a drop clears it, RecvPreSceneState does nothing.
            NewPopup_LoadingToolTip.sMain.SetStartTransition(true);
            return;
        }
        if (aAsyncOperation == null) return;
        aAsyncOperation.Allow = true;
        // Forgotten once released, so a later drop can't touch the scene that is opening and the
        // next early load can begin.
        aAsyncOperation = null;
    }

    /// <summary>
    /// Only forgets the load; DropAsyncOperation also gives up the scene.
    /// </summary>
    public void ResetAsyncOperation() => aAsyncOperation = null;

    /// <summary>What was loaded early isn't wanted any more.</summary>
    public void DropAsyncOperation()
    {
        if (aAsyncOperation is { } early) early.Drop();
        aAsyncOperation = null;
    }
}
