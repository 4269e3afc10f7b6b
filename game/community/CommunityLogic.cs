using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The plays of other golfers that the player can watch: recommended ones, the best of championships, and those he searched for.</summary>
public static partial class CommunityLogic
{
    public enum PlayType { Recommend, Champs, Search }

    /// <summary>A list with as many plays asks for no further page.</summary>
    public const int cMaxPlayCount = 500;

    /// <summary>Which lists must be fetched again before they are shown.</summary>
    public sealed class CommunityFlag
    {
        readonly Dictionary<PlayType, bool> vFlags = new() { [PlayType.Recommend] = true, [PlayType.Champs] = true, [PlayType.Search] = false };

        public void SetFlags(bool pUpdate) => vFlags[PlayType.Recommend] = vFlags[PlayType.Champs] = pUpdate;
        public void SetFlag(PlayType pType, bool pUpdate) => vFlags[pType] = pUpdate;
        public void SetFlag(int pTab, bool pUpdate) => SetFlag(GetPlayType(pTab), pUpdate);
        public bool NeedUpdate(PlayType pType) => vFlags[pType];
        public bool NeedUpdate(int pTab) => NeedUpdate(GetPlayType(pTab));
    }

    static readonly string[] sScoreKeys =
    [
        "HoleInType_HoleInOne", "HoleInType_Albatross", "HoleInType_Eagle", "HoleInType_Birdie", "HoleInType_Par", "HoleInType_Bogey", "HoleInType_DoubleBogey", "HoleInType_TripleBogey",
    ];

    public static RecommendTitle vRecommendTitle { get; private set; } = new();
    public static CommunityFlag vCommunityFlag { get; private set; } = new();
    /// <summary>Of the hint that the player followed last, and where it stood.</summary>
    public static int vRecommendReason { get; set; }
    public static CommunityMessage.MessageType vMessageType { get; set; }
    /// <summary>Shown in the lobby, and when a new tour opens.</summary>
    public static CommunityMsg vLobbyMsg { get; private set; } = new();
    public static CommunityMsg vTourOpenMsg { get; private set; } = new();
    public static IReadOnlyDictionary<PlayType, List<CommunityPlay>> vCommunityPlay { get; private set; } = Lists();
    public static int vRecommendPage { get; set; }
    /// <summary>His own: a new golfer's first lobby comes from a hole, too.</summary>
    public static CommunitySearch.SearchCondition vLastSearchCond
    {
        get => sLastSearch.Golfer == GameUserData.main.aGSN ? sLastSearch.Condition : new();
        set => sLastSearch = (GameUserData.main.aGSN, value);
    }

    static (long Golfer, CommunitySearch.SearchCondition Condition) sLastSearch = (0, new());

    static CommunityLogic() => Loop.Resetting += () =>
    {
        (vRecommendTitle, vCommunityFlag, vLobbyMsg, vTourOpenMsg, vCommunityPlay) = (new(), new(), new(), new(), Lists());
        vRecommendPage = 0;
        ClearRecommendReason();
        ClearLastSearchCond();
    };

    static Dictionary<PlayType, List<CommunityPlay>> Lists() => Enum.GetValues<PlayType>().ToDictionary(type => type, _ => new List<CommunityPlay>());

    public static PlayType GetPlayType(int pTab) => pTab switch { 2 => PlayType.Search, 1 => PlayType.Champs, _ => PlayType.Recommend };

    /// <summary>A hint on the result screen leads to the community as soon as the lobby is back.</summary>
    public static bool NeedToJumpToCommunity() => vRecommendReason != 0 && vMessageType == CommunityMessage.MessageType.MatchResult;

    public static void ClearRecommendReason() => (vRecommendReason, vMessageType) = (0, CommunityMessage.MessageType.None);
    public static void ClearLastSearchCond() => vLastSearchCond = new();

    public static string GetGolfScoreText(GolfScore pScore) => sScoreKeys.ElementAtOrDefault((int)pScore - 1) is { } key ? Words.Of(key) : "";
}
