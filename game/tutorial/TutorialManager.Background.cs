using System.Text.Json.Nodes;

namespace TeeSurge;

/// <summary>What goes on while a new player plays: the way into the lobby, and how long each step took.</summary>
public partial class TutorialManager
{
    const string cLogKey = "TutorialEs";

    readonly DateTime[] _esStamps = new DateTime[3];
    readonly JsonArray _es = [];
    DateTime _esPuttingEndTime;

    public bool loginSuccess { get; private set; }
    public bool bundleComplete { get; private set; }
    public bool IsLoginSuccess() => loginSuccess;
    public bool IsBundleComplete() => bundleComplete;

    /// <summary>Logs a new player in while the first hole shows.</summary>
    public void StartServerLogin() { }

    /// <summary>Nothing is shown over the first game: the loading screen meets the same fault and reports it.</summary>
    public void OnRecvErrorCode(ERRCODE pErrCode) => loginSuccess = false;

    void EndBackground() { }

    bool IsLogged => IsFirstTutorial() && _tutorialType is eTutorialType.Game or eTutorialType.PVP or eTutorialType.Lobby;

    /// <summary>Step 1 is aiming, 2 the tee shot, 3 the putt.</summary>
    void esStamp(int type)
    {
        if (IsLogged) _esStamps[type - 1] = TimeUtil.ServerUtcNow;
    }

    void writeEsStamp(int type, int success)
    {
        if (!IsLogged) return;
        var end = type == 3 ? _esPuttingEndTime : TimeUtil.ServerUtcNow;
        _es.Add(new JsonObject { ["tutorial_type"] = type, ["tutorial_issuccess"] = success, ["tutorial_timems"] = (int)(end - _esStamps[type - 1]).TotalMilliseconds });
    }

    void esStampPuttingEnd()
    {
        if (IsLogged) _esPuttingEndTime = TimeUtil.ServerUtcNow;
    }

    /// <summary>The putting view is there.</summary>
    public void PuttingReady() => esStamp(3);

    void saveTutorialEs(string pLog) => Preferences.Set(cLogKey, IsFirstTutorial() ? pLog : "");

    /// <summary>Sends the times of the first game, once.</summary>
    public void SendTutorialEsLog()
    {
        if (Preferences.GetString(cLogKey) is not { Length: > 0 } log || GameNetworkManager.main is not { } network || !network) return;
        network.vHttpClient.RequestTutorialEsLog(log, null);
        Preferences.Set(cLogKey, "");
    }
}
