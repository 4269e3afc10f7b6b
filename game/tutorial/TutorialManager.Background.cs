/*
 * Prepares the lobby behind the first game and measures that game's steps. StartServerLogin signs
 * in a guest, LobbyLogin refreshes the changed tables and opens the socket, and the socket's login
 * event leads to the profile request that sets loginSuccess. Each answer compares the run number
 * it started with to _backgroundRun, which EndBackground raises to cut off whatever is still under
 * way. The step times go their own way: stamped, collected in _es, kept in the preferences and
 * sent later.
 */
using System.Collections;
using System.Text.Json.Nodes;

namespace TeeSurge;

/// <summary>What goes on while a new player plays: the way into the lobby, and how long each step took.</summary>
public partial class TutorialManager : ISocketResponseListener
{
    const string cLogKey = "TutorialEs";
    const int cGuest = 0;

    /// <summary>
    /// Start times by step, with step 1 at index 0.
    /// </summary>
    readonly DateTime[] _esStamps = new DateTime[3];
    readonly JsonArray _es = [];
    DateTime _esPuttingEndTime;
    /// <summary>Answers to an earlier run are dropped: the loading screen signs in by itself by then.</summary>
    int _backgroundRun;
    bool _loginStarted;

    public bool loginSuccess { get; private set; }
    public bool bundleComplete { get; private set; }
    public bool IsLoginSuccess() => loginSuccess;
    public bool IsBundleComplete() => bundleComplete;

    bool IsPrepared => IsStage && IsFirstTutorial();
    static GameNetworkManager? Network => GameNetworkManager.main is { } network ? network : null;

    void StartBundleDownload()
    {
        if (!IsPrepared || !AssetBundleMgr.valid) return;
        var run = _backgroundRun;
        // A late answer adds false, which neither sets the flag nor takes back an earlier true.
        AssetBundleMgr.get.RequestLoadInTutorial(() => bundleComplete |= run == _backgroundRun);
    }

    /// <summary>Logs a new player in while the first hole shows.</summary>
    public void StartServerLogin()
    {
        if (_loginStarted || !IsPrepared || Network == null || GameManager.main is not { } game || !game) return;
        if (Hole is { } hole && hole.vStageTester && hole.vStageTester.aIsTestEnv) return;
        // Set only after the checks, so a call that came too early can be repeated, while one that
        // got through isn't started twice.
        _loginStarted = true;
        var run = _backgroundRun;
        StartLogManager.instance.SetStartTime(StartLogManager.TimeType.QuorraLogin);
        game.aHalcyController.LoginByGuest((success, id) =>
        {
            StartLogManager.instance.SetEndTime(StartLogManager.TimeType.QuorraLogin);
            // The time is stopped above for failures and late answers too; only a good answer of
            // the current run goes on.
            if (!success || run != _backgroundRun || Network is not { } network) return;
            Report("af_CreateId");
            if (AppsFlyerManager.aExists) AppsFlyerManager.instance.SendLoginEvent();
            GameUserData.main.aGolfAccountPref.SetGuestMemberID(id);
            network.StartLogin(this, packet =>
            {
                if (run == _backgroundRun) Run(LobbyLogin(packet, run));
            });
        });
    }

    IEnumerator LobbyLogin(HttpPacketLobbyLogin pPacket, int pRun)
    {
        // Goes on only without an error, with login data, and with Sanctions at 0; otherwise
        // loginSuccess is left as it is.
        if (Network is not { } network || network.vHttpClient.mErrCodeLobbyLogin != ERRCODE.NONE || pPacket.vLoginServerData is not { aUserInfo.Sanctions: 0 }) yield break;
        network.vHttpClient.PostProcessLobbyLogin();
        if (pPacket.vCrcServerData?.aCrcDic is { Count: > 0 } crcs && TableBuilder.CompareCRCs(crcs) is { Count: > 0 } changed)
        {
            Logger.Log("___ RequestServerSpecData...");
            StartLogManager.instance.SetStartTime(StartLogManager.TimeType.SpecData);
            foreach (var (key, crc) in changed)
            {
                // One table after the other is requested, and each must end before the next
                // begins.
                var failed = false;
                var packet = network.vHttpClient.RequestServerSpecData(key, crc, null, _ => failed = true);
                while (!packet.aEnded) yield return null;
                // One failure gives up the whole login: no tables are built and the socket stays
                // closed.
                if (failed || pRun != _backgroundRun || !network) yield break;
            }
            Logger.Log("___ RequestServerSpecData recv");
            StartLogManager.instance.SetEndTime(StartLogManager.TimeType.SpecData);
        }
        // Runs even if no table changed, and before the socket opens, whose events lead to the
        // profile request.
        TableBuilder.BuildAllServerSpecTable();
        network.StartCenterSocketIO();
    }

    public void OnRecvSocketResponse(SocketResponse pResponse)
    {
        if (pResponse.vEventName is not ("login" or "refreshlogin") || Network is not { } network || GameManager.main is not { } game || !game) return;
        var run = _backgroundRun;
        network.vHttpClient.RequestPlatformProfileInfo(GameUserData.main.aGSN, game.aHalcyController.aMemberShipId, cGuest, "", 0, (code, _) =>
        {
            if (run != _backgroundRun) return;
            loginSuccess = code == ERRCODE.NONE;
            // The first answer of this run settles it, good or bad, so later socket events are no
            // longer listened to.
            if (Network is { } left) left.RemoveISocketResponseListener(this);
        });
    }

    /// <summary>Nothing is shown over the first game: the loading screen meets the same fault and reports it.</summary>
    public void OnRecvErrorCode(ERRCODE pErrCode) => loginSuccess = false;

    void EndBackground()
    {
        // Answers under way hold the old number and drop out; without the listener no socket event
        // can begin a new request.
        _backgroundRun++;
        if (Network is { } network) network.RemoveISocketResponseListener(this);
    }

    /// <summary>Hands over what the player agreed to, once.</summary>
    static void NoticePolicy()
    {
        var platform = QJPlugController.Instance;
        var notices = LocalNotificationMgr.instance;
        // The consent boxes' choices count only for a Korean system language; otherwise fixed
        // values are handed over.
        if (LocalizingTable.IsSystemLanguageKorean()) platform.SetAdvertisePolicy(notices.aIsPushAllow, notices.aIsNightPush);
        else platform.SetAdvertisePolicy(true, true, false);
        platform.SetPublisherPolicy(true);
        Preferences.Set(cPolicyKey, 1);
    }

    /// <summary>
    /// The or belongs to the pattern, so the first tutorial is required for all three types.
    /// </summary>
    bool IsLogged => IsFirstTutorial() && _tutorialType is eTutorialType.Game or eTutorialType.PVP or eTutorialType.Lobby;

    /// <summary>Step 1 is aiming, 2 the tee shot, 3 the putt.</summary>
    void esStamp(int type)
    {
        if (IsLogged) _esStamps[type - 1] = TimeUtil.ServerUtcNow;
    }

    void writeEsStamp(int type, int success)
    {
        if (!IsLogged) return;
        // The putt ends at the moment esStampPuttingEnd noted, which must come before this call;
        // the other steps end now.
        var end = type == 3 ? _esPuttingEndTime : TimeUtil.ServerUtcNow;
        // A step begun 2.5 seconds before its end is written as 2500.
        _es.Add(new JsonObject { ["tutorial_type"] = type, ["tutorial_issuccess"] = success, ["tutorial_timems"] = (int)(end - _esStamps[type - 1]).TotalMilliseconds });
    }

    void esStampPuttingEnd()
    {
        if (IsLogged) _esPuttingEndTime = TimeUtil.ServerUtcNow;
    }

    /// <summary>The putting view is there.</summary>
    public void PuttingReady() => esStamp(3);

    /// <summary>
    /// Outside the first tutorial pLog isn't kept, and what the key held is overwritten.
    /// </summary>
    void saveTutorialEs(string pLog) => Preferences.Set(cLogKey, IsFirstTutorial() ? pLog : "");

    /// <summary>Sends the times of the first game, once.</summary>
    public void SendTutorialEsLog()
    {
        // Without a network the log stays stored, so a later call can send it.
        if (Preferences.GetString(cLogKey) is not { Length: > 0 } log || GameNetworkManager.main is not { } network || !network) return;
        network.vHttpClient.RequestTutorialEsLog(log, null);
        Preferences.Set(cLogKey, "");
    }
}
