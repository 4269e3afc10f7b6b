/*
 * Describes a match as plain data: who plays with what (MatchUser), where and under which
 * conditions (MatchInfo), how a recorded turn began (MatchReplay) and how the match ended for a
 * player (UserMatchResult). A MatchRecord holds one MatchInfo, which lists its MatchUsers with
 * their own bags, clubs and balls. MatchReplay repeats course, hole, weather and winning shot, so
 * a turn can be read without the MatchInfo. Nothing here checks or computes a value, so whoever
 * fills these types keeps them consistent.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    public class RentGolfClub
    {
        public int aCode { get; set; }
        public int aLevel { get; set; }
    }

    public partial class UserInfo
    {
        public long aGSN { get; set; }
        public string aNickname { get; set; } = "";
    }

    public class UserProfile
    {
        public UserInfo? aUserInfo { get; set; }
    }

    /// <summary>
    /// It has no members, so a list of these tells only how many events there were.
    /// </summary>
    public class UserGameEvent;

    public class UserGameEventList
    {
        public List<UserGameEvent> aUserEventList { get; set; } = [];
    }

    public class GolfClub
    {
        public int aCode { get; set; }
        public int aLevel { get; set; }
        public int aCards { get; set; }
        public int aImpactLevel { get; set; }
    }

    public class GolfBall
    {
        public int aCode { get; set; }
        public int aCount { get; set; }
    }

    /// <summary>Codes by club type, 0 for none.</summary>
    public class GolfBag
    {
        /// <summary>
        /// A short, while MatchUser.aGolfBagId is an int: comparing the two works as is, but
        /// writing the int here needs a cast.
        /// </summary>
        public short aBagId { get; set; }
        public Dictionary<int, int> aClubs { get; set; } = [];
        public Dictionary<int, int> aRentalClubs { get; set; } = [];
    }

    public class GolfClubDic { public Dictionary<int, GolfClub> aClubDic { get; set; } = []; }
    public class GolfBallDic { public Dictionary<int, GolfBall> aBallDic { get; set; } = []; }
    public class GolfBagDic { public Dictionary<int, GolfBag> aBagDic { get; set; } = []; }

    /// <summary>One player of a match with the equipment that the match uses.</summary>
    public class MatchUser
    {
        public UserProfile? aProfile { get; set; }
        /// <summary>
        /// Bag and ball are chosen by number, apart from the dictionaries below. Nothing here makes
        /// sure that the chosen ones are in them, so look them up with TryGetValue.
        /// </summary>
        public int aGolfBagId { get; set; }
        public int aGolfBallCode { get; set; }
        public GolfBallDic aGolfBallDic { get; set; } = new();
        public GolfBagDic aGolfBagDic { get; set; } = new();
        public GolfClubDic aGolfClubDic { get; set; } = new();
        public UserGameEventList? aUserGameEventList { get; set; }
    }

    /// <summary>The set-up of one match.</summary>
    public class MatchInfo
    {
        public class MatchClanBattle
        {
            public int aSeason { get; set; }
            public int aStageID { get; set; }
            public int aRound { get; set; }
            /// <summary>
            /// Separate from MatchInfo.aHole: setting one leaves the other as it is.
            /// </summary>
            public int aHole { get; set; }
        }

        public string? aId { get; set; }
        public int aChannel { get; set; }
        public int aCourse { get; set; }
        public int aHole { get; set; }
        public int aWeatherType { get; set; }
        public int aWinningShotID { get; set; }
        public int aRandomSeed { get; set; }
        public int aChampStageID { get; set; }
        public List<MatchUser> aMatchUsers { get; set; } = [];
        /// <summary>
        /// Null until someone sets it, unlike the list above, and single values may be null too.
        /// </summary>
        public Dictionary<string, object?>? aStatistics { get; set; }
        public MatchClanBattle? aMatchClanBattle { get; set; }
    }

    /// <summary>The starting state of one recorded turn.</summary>
    public class MatchReplay
    {
        public int aOrder { get; set; }
        public int aCourse { get; set; }
        public int aHole { get; set; }
        public int aWeatherType { get; set; }
        public int aWinningShotID { get; set; }
        public int aPlayerIdx { get; set; }
        /// <summary>
        /// Starts with two entries of 0, so indexes 0 and 1 exist before anything is recorded. A
        /// list set in its place brings its own length.
        /// </summary>
        public List<int> aPlayerShots { get; set; } = [0, 0];
        public Vector3 aBallPos { get; set; }
        public int aGroundType { get; set; }
        public Vector3 aWindDirection { get; set; }
        public int aWindForce { get; set; }
        public int aShotGuide { get; set; }
    }

    /// <summary>One recorded match.</summary>
    public class MatchRecord
    {
        /// <summary>
        /// Starts as a blank MatchInfo, so its aMatchUsers can be filled without a null test.
        /// </summary>
        public MatchInfo aMatchInfo { get; set; } = new();
        public int aShootout { get; set; }
    }

    public class CommunityRecommend;

    public class LDRankerProfile
    {
        public int aRank { get; set; }
        public int aScore { get; set; }
    }

    /// <summary>One player's result of a match.</summary>
    public class UserMatchResult : SimpleUserMatchResult
    {
        /// <summary>The clan-battle part of a result.</summary>
        public class ResultClanBattle
        {
            public bool aTimeOut { get; set; }
            public int aRewardCode { get; set; }
            public int aRewardCount { get; set; }
        }

        public bool aIsWin { get; set; }
        public bool aIsGiveup { get; set; }
        public int aCoins { get; set; }
        public int aTrohpies { get; set; }
        public int aBox { get; set; }
        public int aScore { get; set; }
        public string? aChampionShipTotal { get; set; }
        public string? aChampionShipScore { get; set; }
        public int aChampionShipHoleCount { get; set; }
        public ResultClanBattle? aResultClanBattle { get; set; }
    }

    /// <summary>How far a golfer was from the cup, and after how many strokes.</summary>
    public class SimpleUserMatchResult
    {
        /// <summary>
        /// Tells whether aRemainDistance was filled in. Without it a 0 could be a real distance or
        /// just the default, so set both together.
        /// </summary>
        public bool aContainRemainDistance { get; set; }
        /// <summary>Yards.</summary>
        public float aRemainDistance { get; set; }
        /// <summary>
        /// The same pairing for aShotCount, where 0 is also the default.
        /// </summary>
        public bool aContainShotCount { get; set; }
        public int aShotCount { get; set; }
    }
}
