namespace TeeSurge;

/// <summary>The player's session: filled at login, kept current by every reply. Without a profile nobody has signed in yet.</summary>
public sealed partial class GameUserData
{
    static GameUserData? sMain;
    static GameUserData() => Loop.Resetting += () =>
    {
        Clear();
        Changed.Clear();
    };

    /// <summary>Raised after purse, profile or clan were written; screens <see cref="Component.Follow"/> it.</summary>
    public static WiredEvent Changed { get; } = new();

    public static GameUserData main => sMain ??= new();
    public static void Clear() => sMain = null;

    public GolfAccountPref aGolfAccountPref { get; } = new();
    public GolfOptionPref aGolfOptionPref { get; } = new();
    public GolfTourPref aGolfTourPref { get; } = new();
    public GolfClanPointPref aGolfClanPointPref { get; } = new();
    public GolfLongDriverTimerPref aGolfLongDriverTimerPref { get; } = new();
    public GolfPuttChallengeTimerPref aGolfPuttChallengeTimerPref { get; } = new();
    public WindTutorialData aWindTutorialData { get; } = new();

    public UserProfile? aProfile
    {
        get;
        set
        {
            field = value;
            Changed.Raise();
        }
    }
    public long aGSN => aProfile?.aUserInfo?.aGSN ?? 0;

    public string aNickname
    {
        get => aProfile?.aUserInfo?.aNickname ?? "";
        set
        {
            if (aProfile?.aUserInfo is not { } user) return;
            user.aNickname = value;
            Changed.Raise();
        }
    }

    public string aLoginId { get; set; } = "";
    public string aRegion { get; private set; } = "";
    /// <summary>Given by the lobby's channel; every request names it.</summary>
    public string aSessionId { get; set; } = "";
    /// <summary>Given by each login; the lobby's channel asks for it after every connect.</summary>
    public string aLoginToken { get; set; } = "";
    public int aMemberShipType => aGolfAccountPref.aPrefMemberShipType;
    public bool aProfileImageToggle => aProfile?.aUserInfo?.aProfileImageToggle > 0;
    /// <summary>Minutes that this device's clock is ahead of UTC.</summary>
    public static int aDeviceZone => (int)TimeZoneInfo.Local.GetUtcOffset(TimeUtil.ServerUtcNow).TotalMinutes;
    /// <summary>The same as the server knows it.</summary>
    public int aTimeZoneOffset => aProfile?.aUserInfo?.aTimeZoneOffset ?? 0;

    public List<GameServerPingInfo>? aGameServerPingInfos { get; private set; }
    /// <summary>Limits that the server sets, by name; 0 when it names none.</summary>
    public Dictionary<string, int> aServerCommonSpecDict { get; } = [];
    public Dictionary<string, object?> aStatistics { get; set; } = [];

    /// <summary>Seconds that the device's clock runs ahead of the server's.</summary>
    public double aServerClientDiffValue { get; private set; }
    public float aServerClientPacketDelay { get; private set; }

    public void SetRegion(string pRegion) => aRegion = pRegion;
    public void SetGameServerPingInfo(List<GameServerPingInfo>? pInfos) => aGameServerPingInfos = pInfos;

    public void SetProfileImageToggle(bool pOn)
    {
        if (aProfile?.aUserInfo is { } user) user.aProfileImageToggle = pOn ? 1 : 0;
    }

    /// <summary>The first value of a name stays.</summary>
    public void AddServerCommonSpec(string pName, int pValue)
    {
        if (pValue != 0) aServerCommonSpecDict.TryAdd(pName, pValue);
    }

    public void SetServerDateTime(DateTime pServerUtc, double pDelay)
    {
        aServerClientPacketDelay = (float)pDelay;
        aServerClientDiffValue = 0;
        if (pServerUtc != TimeUtil.InitDateTime) aServerClientDiffValue = (TimeUtil.UtcNow.AddSeconds(pDelay) - pServerUtc).TotalSeconds;
        Log.Warning($"SetServerDateTime aServerClientDiffValue: {aServerClientDiffValue}, pDelay : {pDelay}, \npServerUTC : {pServerUtc}, TimeUtil.UtcNow : {TimeUtil.UtcNow}, OriginalDateUTC : {DateTime.UtcNow}");
    }

    /// <summary>Finds out who signs in. Without a callback nobody will ask a server, and a local player takes part.</summary>
    public void LoadLoginId(Action? pCallback)
    {
        if (pCallback == null) CreateDummyData();
        var member = GameManager.main is { } game ? game.aHalcyController.aMemberShipId : "";
        aLoginId = member != "" ? member : UserLoginInfo.MakeEditorLoginId();
        pCallback?.Invoke();
    }
}
