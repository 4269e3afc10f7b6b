using System.Collections;

namespace TeeSurge;

/// <summary>When a request's lock is freed, or its caller's.</summary>
public enum Free
{
    /// <summary>As soon as the answer is there.</summary>
    First,
    /// <summary>After a success the caller does it.</summary>
    OnFailure,
    /// <summary>The caller does it in any case.</summary>
    Never,
}

/// <summary>The game server's requests, one operation for each route. Each returns its packet, whose end a flow can wait for.</summary>
public sealed partial class HttpClient : Component
{
    /// <summary>What happens around one request.</summary>
    /// <param name="Lock">The lock taken for it; none: it is sent in any case.</param>
    sealed record Rule<T>(string? Lock = null) where T : HttpPacket
    {
        public Free Free { get; init; } = Free.OnFailure;
        /// <summary>A lock that the purchase flow took under the same name before it paid is the request's own.</summary>
        public bool Paid { get; init; }
        /// <summary>Refused while the last purchase is only a moment ago.</summary>
        public bool CoolDown { get; init; }
        /// <summary>Codes that say nothing to the player.</summary>
        public ERRCODE[] Quiet { get; init; } = [];
        /// <summary>"Error : " with the name of any other code.</summary>
        public bool Popup { get; init; }
        /// <summary>The label of the error line.</summary>
        public string? Label { get; init; }
        /// <summary>A pass season that is over leads back to the loading scene, without the callback.</summary>
        public bool Season { get; init; }
        /// <summary>Codes with a message of their own, and where it leads.</summary>
        public Dictionary<ERRCODE, (string Text, Action? Then)>? Boxes { get; init; }
        /// <summary>Updates the session after a success.</summary>
        public Action<T>? Done { get; init; }
        public Action<T>? Success { get; init; }
        /// <summary>Runs for every code that the server answered.</summary>
        public Action<ERRCODE, T>? Always { get; init; }
        /// <summary>Runs whenever no callback does.</summary>
        public Action<ERRCODE>? Failed { get; init; }
    }

    const float cShopCoolDown = 3, cAskPatience = 5;

    float mShopRemainTime;
    GameHttpNetwork mHttpNetwork = null!;
    GameNetworkManager mNetworkManager = null!;

    /// <summary>None before the first login and while the game is quitting.</summary>
    [Living]
    public static HttpClient? main => GameNetworkManager.sMain is { } network ? network.vHttpClient : null;

    static GameUserData User => GameUserData.main;
    static GolfPassMgr Pass => GolfPassMgr.main;

    public void Init(GameNetworkManager pNetworkManager, string pServerUrl)
    {
        mNetworkManager = pNetworkManager;
        if (!mHttpNetwork) mHttpNetwork = Node.Get<GameHttpNetwork>() is { } own ? own : Node.Add<GameHttpNetwork>();
        mHttpNetwork.Init(pServerUrl, pNetworkManager.OnRecvErrorCode, Stops, pNetworkManager.vAllowLog);
    }

    /// <summary>Codes that end the session; the network root tells the player.</summary>
    static bool Stops(ERRCODE pCode) => pCode is ERRCODE.SESSION_EXPIRED or ERRCODE.INVALID_PACKETVERSION || pCode == ERRCODE.CLAN_INVALID && Scenes.Active == "Lobby";

    /// <summary>The server has answered, and said no. Of a lost connection and of a session that ended the player hears from the network root.</summary>
    public static bool IsRefusal(ERRCODE pCode) => pCode is not ERRCODE.NONE and < ERRCODE.NO_SERVER && !Stops(pCode);

    /// <summary>The server owes an answer.</summary>
    public bool aIsWaiting => mHttpNetwork && mHttpNetwork.aWaiting > 0;

    public void StartNetwork() => mHttpNetwork.StartNetwork();
    public void StopNetwork() => mHttpNetwork.StopNetwork();
    public void BindNetworkLoad(Node? pNetworkLoad = null) => mHttpNetwork.BindNetworkLoad(pNetworkLoad);
    public void RemoveNetworkLoad() => mHttpNetwork.RemoveNetworkLoad();

    protected override void EachFrame() => mShopRemainTime -= Clock.Delta;

    public static void ReturnToLoading()
    {
        TableBuilder.InitTable();
        ToLoading();
    }

    static void ToLoading()
    {
        if (GameManager.main is { } game) game.ChangeScene(SceneEState.ELoading);
    }

    T Send<T>(T pPacket, Rule<T> pRule) where T : HttpPacket
    {
        var locked = GameLock.GetInstance();
        // A screen that holds the lock sends its requests under it, and frees it itself.
        var isHeld = locked.aHold != null;
        // Nothing runs on an inactive node, so nobody would see the answer.
        if (!Node.ActiveInTree || pRule.CoolDown && mShopRemainTime > 0 || pRule.Lock != null && !isHeld && !(pRule.Paid && locked.aIsLock && locked.aHost == pRule.Lock) && !locked.GetLock(pRule.Lock))
        {
            pPacket.End(ERRCODE.NOT_SENT);
            pRule.Failed?.Invoke(ERRCODE.NOT_SENT);
            return pPacket;
        }
        if (pRule.CoolDown) mShopRemainTime = cShopCoolDown;
        (pPacket.vGSN, pPacket.vSessionId) = (User.aGSN, User.aSessionId);
        pPacket.vLockHost = pRule.Free != Free.Never && locked.aIsLock && !isHeld ? locked.aHost : null;
        pPacket.vResponseDelegate = _ => Answered(pPacket, pRule);
        mHttpNetwork.Request(pPacket);
        if (HttpPacket.Route(typeof(T)).Asks && pPacket.vLockHost is { } host) Run(FreeLate(pPacket, host));
        return pPacket;
    }

    /// <summary>For what nobody has tapped for: while somebody else has the lock it waits, and is not dropped. The next scene asks anew.</summary>
    public void WhenFree(Func<HttpPacket> pRequest) => Run(Insist(pRequest));

    static IEnumerator Insist(Func<HttpPacket> pRequest)
    {
        for (var scene = Scenes.Active; Scenes.Active == scene && pRequest() is { aEnded: true, aCode: ERRCODE.NOT_SENT };) yield return null;
    }

    static IEnumerator FreeLate(HttpPacket pPacket, string pHost)
    {
        for (var end = Clock.RealNow + cAskPatience; !pPacket.aEnded && Clock.RealNow < end;) yield return null;
        if (!pPacket.aEnded) GameLock.GetInstance().ReleaseLock(pHost);
    }

    void Answered<T>(T pPacket, Rule<T> pRule) where T : HttpPacket
    {
        var code = pPacket.aCode;
        if (pPacket.vLockHost is { } host && (code != ERRCODE.NONE || pRule.Free == Free.First)) GameLock.GetInstance().ReleaseLock(host);
        if (code == ERRCODE.NONE)
        {
            pRule.Done?.Invoke(pPacket);
            pRule.Success?.Invoke(pPacket);
            pRule.Always?.Invoke(code, pPacket);
            return;
        }
        if (pRule.Label != null && !pRule.Quiet.Contains(code)) Logger.LogError($"{pRule.Label} pErrCode = {code}");
        if (pRule.CoolDown && code != ERRCODE.ERROR_NEWPASS_INVALID_SEASON) mShopRemainTime = 0;
        // Those codes have a message of the network root.
        if (!Stops(code) && code != ERRCODE.NO_SERVER && Tell(code, pRule))
        {
            pRule.Failed?.Invoke(code);
            return;
        }
        if (pRule.Always != null) pRule.Always(code, pPacket);
        else pRule.Failed?.Invoke(code);
    }

    /// <summary>Says whether the message leads back to the loading scene.</summary>
    static bool Tell<T>(ERRCODE pCode, Rule<T> pRule) where T : HttpPacket
    {
        if (pRule.Season && pCode == ERRCODE.ERROR_NEWPASS_INVALID_SEASON)
        {
            Box("Server_ErrMsg_InvalidPassSeason", ReturnToLoading);
            return true;
        }
        if (pRule.Boxes?.TryGetValue(pCode, out var box) == true)
        {
            Box(box.Text, box.Then);
            return box.Then != null;
        }
        if (pRule.Popup && !pRule.Quiet.Contains(pCode)) ErrorBox(pCode);
        return false;
    }

    /// <summary>The game's own server can't store anything on a full disk, which tells the player more than the code.</summary>
    internal static string WhyRefused(ERRCODE pCode, string pOtherwise) => pCode == ERRCODE.DBERROR && PackCache.IsDiskFull() ? LaunchBox.Text("Loading_Disk_Full", "The disk is full.") : pOtherwise;

    static void ErrorBox(ERRCODE pCode)
    {
        // The player has just read that on the loading screen, and may have made room since.
        if (pCode == ERRCODE.DBERROR && PackCache.aIsTold && Scenes.Active == "Launch") ReturnToLoading();
        else UIPopupComm.MessageBox(WhyRefused(pCode, LaunchBox.Text("Server_Error_Code", "Error : ") + pCode));
    }

    /// <summary>Both buttons do the same. Of several answers that say it one asks: the next box would answer the first.</summary>
    static void Box(string pTextKey, Action? pAction)
    {
        if (UIPopupComm.aOpenBox is { vText: { } told } && told && told.Value == Words.Of(pTextKey)) return;
        onClickCallback? action = pAction == null ? null : _ => pAction();
        UIPopupComm.MessageBox("", pTextKey, pOKCallback: action, pCancelCallback: action);
    }
}
