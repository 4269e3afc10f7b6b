namespace TeeSurge;

public sealed partial class GameUserData
{
    /// <summary>The recorded turn that is being replayed.</summary>
    public class ReplayInfo
    {
        public GameNetworkProtocol.MatchRecord aMatchRecord { get; init; } = new();
        public GameNetworkProtocol.MatchReplay aMatchReplay { get; init; } = new();
        public List<GolfBehaviour> aReplayBehaviour { get; init; } = [];
        public GameNetworkProtocol.MatchInfo.MatchClanBattle? aMatchClanBattle { get; init; }
    }

    public GameNetworkProtocol.UserProfile? aProfile { get; set; }
    public long aGSN => aProfile?.aUserInfo?.aGSN ?? 0;
    public string aNickname => aProfile?.aUserInfo?.aNickname ?? "";
    public Dictionary<int, GolfBags> aGolfBagDict { get; } = [];
    public int aSelectGolfBagIdx { get; private set; } = 1;
    public GolfCustomBall? aMatchedBall { get; private set; }
    public int aArrowBalance { get; private set; }
    public int aMaxTour => 1;
    public long aTotalGems => aProfile?.aUserInfo?.aGems?.aTotal ?? 0;
    public GameNetworkProtocol.ShopData aShopData { get; } = GameNetworkProtocol.ShopData.Empty();
    public ReplayInfo? aReplayInfo { get; set; }
    public GolfOptionPref aGolfOptionPref { get; } = new();
    public GolfLongDriverTimerPref aGolfLongDriverTimerPref { get; } = new();
    public GolfPuttChallengeTimerPref aGolfPuttChallengeTimerPref { get; } = new();
    public int GetLongDriverScore(long pGSN) => 0;
    public int GetLongDriverRank(long pGSN) => 100;
    public GameNetworkProtocol.LDRankerProfile? GetTargetLDRanker(long pGSN) => null;

    public void AddClanBattleReward(GameNetworkProtocol.UserMatchResult.ResultClanBattle pReward) { }
}

public class GolfOptionPref
{
    const string cEmoticon = "emoticon_enable";
    static string Key => $"{GameUserData.main.aGSN}_{cEmoticon}";

    public int aPrefEmoticonEnabled => Preferences.GetInt(Key, 1);
    public void SetEnabled(int pEnabled) => Preferences.Set(Key, pEnabled);
}
