/*
 * Gathers the sections of a player's state at login into one object, each under its own key.
 * Sections that start with new() or an empty list can be used without a null check on a fresh
 * object, while the nullable ones start as null to show that nothing came. Once the data is read,
 * the AfterRead hook ties the putting sections together: they survive only beside an interrupted
 * putt.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>Everything that the server tells about a player at login.</summary>
    public class LoginServerData : IWireHook
    {
        [Key("userinfo", Need.Must)] public UserInfo aUserInfo { get; set; } = new();
        [Key("tours", Need.Must)] public UserTourDic aUserTourDic { get; set; } = new();
        [Key("accumrecord", Need.Must)] public AccumulatedRecord aAccumRecord { get; set; } = new();
        [Key("golfballs", Need.Must)] public GolfBallDic aGolfBallDic { get; set; } = new();
        [Key("golfclubs", Need.Must)] public GolfClubDic aGolfClubDic { get; set; } = new();
        [Key("golfclubs_rent", Need.Quiet)] public GolfClubRentDic aGolfClubRentalDic { get; set; } = new();
        [Key("golfbags", Need.Must)] public GolfBagDic aGolfBagDic { get; set; } = new();
        [Key("golfbox", Need.Must)] public GolfBox aGolfBox { get; set; } = new();
        [Key("golfshotguide", Need.Quiet)] public GolfShotGuide aGoldShotGuide { get; set; } = new();
        [Key("inbox", Need.Quiet)] public List<Mail> aMailList { get; set; } = [];
        /// <summary>
        /// A fresh standing has no reward, so its pass-through members give 0 or null.
        /// </summary>
        [Key("league", Need.Must)] public UserLeague aLeague { get; set; } = new();
        [Key("champshistory", Need.Quiet)] public List<ChampsHistory> aChampsHistory { get; set; } = [];
        [Key("trophyquest", Need.Quiet)] public List<TrophyQuest> aTrophyQuests { get; set; } = [];
        /// <summary>
        /// Null and an object full of zeros are different here, so test for null before using the
        /// counts.
        /// </summary>
        [Key("userspecialshot", Need.Quiet)] public UserSpecialShot? aUserSpecialShot { get; set; }
        [Key("abusereports", Need.Quiet)] public List<long> aAbuseReports { get; set; } = [];
        [Key("specialshotenter", Need.Quiet)] public SpecialShotRecover? aSpecialShotRecover { get; set; }
        [Key("longdriverenter", Need.Quiet)] public LongDriverRecover? aLongDriverRecover { get; set; }
        /// <summary>
        /// Decides whether putt and puttUser below are kept; see AfterRead.
        /// </summary>
        [Key("puttenter", Need.Quiet)] public PuttRecover? aPuttRecover { get; set; }
        [Key("putt", Need.Quiet)] public Putt? putt { get; set; }
        [Key("putt_user", Need.Quiet)] public PuttUser? puttUser { get; set; }
        [Key("tourrewardstatus", Need.Quiet)] public UserTourTrophyDic aUserTourTrophyDic { get; set; } = new();
        [Key("trainingclubs", Need.Quiet)] public TrainingClubs aTrainingClubs { get; set; } = new();
        [Key("item_select", Need.Quiet)] public ItemSelectData aItemSelect { get; set; } = new();
        [Key("adInfo", Need.Quiet)] public AdWatchList? aAdWatchData { get; set; }
        [Key("season", Need.Quiet)] public int vSeason { get; set; }
        [Key("no", Need.Quiet)] public int vNo { get; set; }
        [Key("rankers", Need.Quiet)] public List<LDRankerProfile>? vRankers { get; set; }
        /// <summary>
        /// Inherits the hook of EventUser, which grants one free shot when it is told that no
        /// object was there.
        /// </summary>
        [Key("ld_user", Need.Quiet)] public LDUser? vLDUser { get; set; }
        [Key("ld_max_ranker_count", Need.Quiet)] public int vLDMaxRankerCount { get; set; }

        [Key("social_achv", Need.Quiet)] public List<SocialAchievement> aSocialAchievements { get; set; } = [];

        /// <summary>
        /// Works on the finished object, so the order in which the keys arrive doesn't matter;
        /// pHadObject plays no part.
        /// </summary>
        void IWireHook.AfterRead(bool pHadObject)
        {
            // With "putt" present but "puttenter" absent, both members end up null even if a play
            // count of 3 was read, so code that uses them must allow for null.
            if (aPuttRecover == null) (putt, puttUser) = (null, null);
        }
    }
}
