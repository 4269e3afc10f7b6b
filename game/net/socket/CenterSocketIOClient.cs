/*
 * Keeps the player logged in on the lobby's line and watches whether the server still answers.
 * When the socket opens, OnSocketOpened chooses between a full login and a refresh by token, and
 * the answer to either starts SendAlive. That loop asks for signs of life and remakes a silent
 * line, which leads back to OnSocketOpened. Beside it RefreshLogin checks once a minute for a long
 * quiet line or a changed clock, and both lead to another refresh. The request methods only pack
 * their arguments and the player's data into messages.
 */
using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>The lobby's channel, up from login to the next return to the loading scene. Every connect logs in by itself.</summary>
public sealed partial class CenterSocketIOClient : SocketIOClient
{
    /// <summary>Seconds.</summary>
    const float cAliveEvery = 30, cMatchingEvery = 1, cRefreshCheck = 60;
    /// <summary>
    /// Silence is judged only when a wait of cAliveEvery or cMatchingEvery ends, so a dead line is
    /// noticed up to one such wait after its limit.
    /// </summary>
    const double cSilence = 90, cMatchingSilence = 3, cRefreshAfter = 30 * 60;
    /// <summary>
    /// Smaller differences between two readings of Start are taken for drift and ignored.
    /// </summary>
    static readonly TimeSpan sClockStep = TimeSpan.FromSeconds(5);

    /// <summary>As it was when the server told its time.</summary>
    DateTime mStart;

    public override EType eType => EType.Center;
    static GameUserData User => GameUserData.main;
    static HalcyController? Platform => GameManager.main is { } game ? game.aHalcyController : null;
    /// <summary>
    /// Without a game manager or a current scene this is EDefault, which holds up none of the loops
    /// below and never counts as matching.
    /// </summary>
    static SceneEState SceneState => GameManager.main is { } game ? game.aSceneManager.aCurrentState?.aState ?? SceneEState.EDefault : SceneEState.EDefault;

    /// <summary>
    /// Types bound without a handler change nothing in this class. The binding has to cover both
    /// answers to a login, since they alone start the sign of life.
    /// </summary>
    private protected override void BindSocketResponse()
    {
        Bind<SocketResponseOpen>(OnSocketOpened);
        Bind<SocketResponseLogin>(OnResponseLogin);
        Bind<SocketResponseRefreshLogin>(OnResponseRefreshLogin);
        Bind<SocketResponseEnterChannel>();
        Bind<SocketResponseQuitChannel>(OnResponseQuitChannel);
        Bind<SocketResponsePreMatchInfo>();
        Bind<SocketResponseGameSvrConnect>(OnResponseGameSvrConnect);
        Bind<SocketResponseMatchResult>(OnResponseMatchResult);
        Bind<SocketResponseTesterReward>(OnResponseTesterReward);
        Bind<SocketResponseKick>(OnResponseKick);
        Bind<SocketResponseQualifyGroup>(OnResponseQualifyGroup);
        Bind<SocketResponseAliveAck>(_ => ReceiveAlivePacket());
        Bind<SocketResponseInlineNotice>(OnResponseInlineNotice);
        Bind<SocketResponseGMKick>(_ => OnResponseGMKick());
        Bind<SocketResponseChatMessage>();
        Bind<SocketResponseClanChat>(OnResponseClanChat);
        Bind<SocketResponseClanChatState>(response => ClanChatNetwork.instance.OnResponseClanChatState(response));
        Bind<SocketResponseClanChange>(response => ClanChatNetwork.instance.OnResponseClanChange(response));
    }

    protected override void WhenStarted() => Run(RefreshLogin());

    void OnSocketOpened(SocketResponseOpen pResponse)
    {
        (User.aSessionId, mStart) = (pResponse.vSessionId ?? "", Start);
        // With aGSN at 0 there is no login to refresh, so the full one goes out. After a reconnect
        // the number is still set, and the token is enough.
        if (User.aGSN != 0) OnRequestRefreshLogin();
        else OnRequestLogin();
    }

    public void OnRequestLogin() => Request(new SocketRequestLogin
    {
        vId = User.aLoginId, vSecret = LoginSecret.Of(User.aLoginId), vRegion = User.aRegion, vTimeZone = GameUserData.aDeviceZone,
        vNation = Platform?.aRegNation ?? "", vOs = GameManager.main is { } game ? game.GetOSString() : "", vAdvertisingId = Platform?.GetAdvertisingID() ?? "",
    });

    /// <summary>
    /// The time of the login phase ends here as well as in OnResponseLogin, because a refresh that
    /// succeeds never gets there.
    /// </summary>
    public void OnRequestRefreshLogin()
    {
        EndLoginTime();
        Request(new SocketRequestRefreshLogin { vGSN = User.aGSN, vToken = User.aLoginToken, vRegion = User.aRegion, vVersion = mNetworkManager.Version, vAdvertisingId = Platform?.GetAdvertisingID() ?? "" });
    }

    static void EndLoginTime() => StartLogManager.instance.SetEndTime(StartLogManager.TimeType.CenterLogin);

    /// <summary>
    /// Missing pings are sent as an empty list, and a missing region or address as empty text. The
    /// result is that of Request, as for the other methods here that return bool.
    /// </summary>
    public bool OnRequestEnterChannel(List<GameServerPingInfo>? pPings, GAMEMODE pGameMode, int pChannel, int pBagId, int pGolfBallCode) => Request(new SocketRequestEnterChannel
    {
        vPings = [.. (pPings ?? []).Select(server => new SocketRequestEnterChannel.Ping { vRegion = server.aRegion ?? "", vUrl = server.aUrl ?? "", vPingMs = server.aPingMs })],
        vGameMode = pGameMode, vChannel = pChannel, vBagId = pBagId, vGolfBallCode = pGolfBallCode,
    });

    /// <summary>
    /// An ordinary quit sends null for vRematch, not false.
    /// </summary>
    public bool OnRequestQuitChannel(bool pRematch = false) => Request(new SocketRequestQuitChannel { vRematch = pRematch ? true : null });
    public bool OnRequestGameSvrConnect() => Request(new SocketRequestGameSvrConnect());
    /// <summary>
    /// GameRoom counts a question as unanswered only if this returns true, and remakes the lobby's
    /// line after every fourth.
    /// </summary>
    public bool OnRequestMatchResultCache(string pMatchId) => Request(new SocketRequestMatchResultCache { vMatchId = pMatchId });
    public void OnRequestChatMessage(string pMsg) => Request(new SocketRequestChatMessage { vMessage = pMsg });
    public void OnRequestClanChat(long pClanID, string pMsg, int pIcon) => Request(new SocketRequestClanChat { vClanId = pClanID, vMessage = pMsg, vIcon = pIcon });
    public void OnRequestClanChatState(long pClanID, int pChatState) => Request(new SocketRequestClanChatState { vClanId = pClanID, vChatState = pChatState });
    public void OnRequestTesterReward(REWARD_TYPE pRewardType) => Request(new SocketRequestTesterReward { vRewardType = pRewardType });
    public void OnRequestDownloadLog(List<JsonObj> pLog) => Request(new SocketRequestDownloadLog { vLog = pLog });
    public void OnRequestWriteSocialAchv(List<JsonObj> pAchvList) => Request(new SocketRequestSocialAchv { vAchvList = pAchvList });

    /// <param name="pTimes">Milliseconds by phase in the order of <see cref="StartLogManager.TimeType"/>.</param>
    public void OnRequestWriteStartLog(int[] pTimes, int pSumTime) => Request(new SocketRequestStartLog
    {
        vAppVer = Host.Version, vDistrict = User.aRegion, vStartType = Preferences.GetInt("cWriteStartLog_StartType"), vTimes = pTimes, vSum = pSumTime,
    });

    public void OnRequestWriteMapLog(int pMapType, int pMapId, int pElapsed, bool pFinished, int pHttpType)
    {
        // The first three parts become one number: 1.2.3 gives 1 * 10000 + 2 * 100 + 3 = 10203.
        // The version needs at least three parts, all whole numbers, and the last two must stay
        // below 100 for the order of versions to hold.
        var version = Host.Version.Split('.').Take(3).Select(part => int.Parse(part, CultureInfo.InvariantCulture)).ToArray();
        Request(new SocketRequestMapLog
        {
            vDistrict = User.aRegion, vVersion = version[0] * 10000 + version[1] * 100 + version[2], vMapType = pMapType, vMapId = pMapId,
            vDownloadTime = pElapsed, vIsFinished = pFinished, vHttpType = pHttpType,
        });
    }

    void OnResponseRefreshLogin(SocketResponseRefreshLogin pResponse)
    {
        // The server's time comes as text in milliseconds since InitDateTime. The offset is server
        // minus device: a server at 12:00:10 and a device at 12:00:00 give 10000.
        var server = TimeUtil.InitDateTime.AddMilliseconds(long.Parse(pResponse.vServerTime!, CultureInfo.InvariantCulture));
        TimeUtil.SetServerOffset((server - TimeUtil.aDeviceUtcNow()).TotalMilliseconds);
        User.SetServerDateTime(server, 0);
        // The next check is half a minute away, and a search for an opponent would drop the new connection until then.
        SetSpike(false);
        // An accepted refresh starts the sign of life, sends the server's time back as it came and
        // lets the clan chat catch up. If the server wants a new login instead, it is made quietly
        // only on the loading scene; elsewhere the session is reported as expired.
        if (!pResponse.vIsRestartLogin)
        {
            StartAliveCoroutine();
            Request(new SocketRequestServerPing { vServerTime = pResponse.vServerTime! });
            ClanChatNetwork.CatchUp();
        }
        else if (SceneState == SceneEState.ELoading) OnRequestLogin();
        else mNetworkManager.OnRecvErrorCode(ERRCODE.SESSION_EXPIRED);
    }

    /// <summary>For the matching screens, which watch the connection more closely.</summary>
    public void WatchConnection() => StartAliveCoroutine();

    /// <summary>
    /// Both the front scene and a visible matching node are needed, so a search that is hidden or
    /// left behind doesn't speed up the checks.
    /// </summary>
    static bool IsMatching => SceneState == SceneEState.EFront && MatchingFlow.aCurrent is { } matching && matching && matching.Node.ActiveInTree;

    /// <summary>
    /// Asks one question at a time and sends the next only after an answer. Nothing is asked while
    /// scenes load or change. The loop ends itself when it gives up the line, and the login after
    /// the reconnect starts it again.
    /// </summary>
    private protected override IEnumerator SendAlive()
    {
        Wait often = Wait.Seconds(cMatchingEvery), seldom = Wait.Seconds(cAliveEvery);
        mLastAliveDate = TimeUtil.ServerUtcNow;
        while (true)
        {
            while (SceneState is SceneEState.ELoading or SceneEState.ETransition) yield return null;
            // Cleared before the request goes out, so that an early answer isn't wiped away.
            mAliveReceived = false;
            Request(new SocketRequestAliveAck());
            while (!mAliveReceived)
            {
                // Kept over the wait so that limit and wait belong together. If a search began
                // during a wait of 30 seconds, the limit of 3 would otherwise drop a line that had
                // no earlier chance to be checked.
                var matching = IsMatching;
                yield return matching ? often : seldom;
                if (!mAliveReceived && SilentFor >= (matching ? cMatchingSilence : cSilence))
                {
                    Logger.LogError("Server no response " + Name);
                    // The spike shows at once, but the line is remade only after the stage is
                    // left, so a round in play isn't disturbed by a new login.
                    SetSpike(true);
                    while (SceneState == SceneEState.EStage) yield return null;
                    StopNetwork(true);
                    yield break;
                }
                SetSpike(false);
            }
        }
    }

    IEnumerator RefreshLogin()
    {
        var wait = Wait.RealSeconds(cRefreshCheck);
        while (true)
        {
            yield return wait;
            // Any packet received puts off the refresh, which is due after 30 minutes without one.
            // In the other minutes only the clock is checked.
            if (IsConnected && (DateTime.UtcNow - mSocketNetwork.LastRecvPacketDateTime).TotalSeconds >= cRefreshAfter) OnRequestRefreshLogin();
            else FollowClock();
        }
    }

    /// <summary>The program's start by what this machine's clock shows now, which is another one once the clock was set.</summary>
    static DateTime Start => TimeUtil.aDeviceUtcNow().AddSeconds(-Clock.SinceStart);

    /// <summary>Time servers set a clock soon after the machine's start, by hours where another system had it. Then the server is asked for its time again, unless its answer would lead on somebody who waits.</summary>
    void FollowClock()
    {
        // Start stays the same while the clock runs evenly. Set two hours ahead or back, it moves
        // by two hours, far over the 5 seconds. When the check is put off, mStart keeps its old
        // value, so a later call still finds the difference.
        if ((Start - mStart).Duration() < sClockStep || !IsConnected || IsMatching || SceneState is SceneEState.ELoading or SceneEState.ETransition) return;
        // Moved along before the request, so the next check doesn't ask again for the same change.
        mStart = Start;
        OnRequestRefreshLogin();
    }

    /// <summary>The computer slept, or its clock was set ahead.</summary>
    protected override void WhenPaused(bool paused)
    {
        if (!paused) FollowClock();
    }
}
