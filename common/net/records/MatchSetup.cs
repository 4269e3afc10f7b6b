/*
 * Holds the data of one match as it is exchanged, each keyed property standing for one named wire
 * value. MatchInfo keeps the game mode flat, as a clan battle or as two championship numbers,
 * while the wire nests it in one Mode object; WireMode translates through GetMode on writing and
 * SetMode on reading. Mode first completes the clan battle with the stage id, which travels only
 * beside it. PreMatchInfo is filled from a finished MatchInfo and takes just what is shown before
 * play.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>One player of a match with the equipment that the match uses.</summary>
    public partial class MatchUser
    {
        [Key("profile", Need.Must)] public UserProfile? aProfile { get; set; }
        [Key("golfbagid")] public int aGolfBagId { get; set; }
        [Key("golfballcode")] public int aGolfBallCode { get; set; }
        [Key("golfballs", Need.Must)] public GolfBallDic aGolfBallDic { get; set; } = new();
        [Key("golfbags", Need.Must)] public GolfBagDic aGolfBagDic { get; set; } = new();
        [Key("golfclubs", Need.Must)] public GolfClubDic aGolfClubDic { get; set; } = new();
        [Key("shotguide", Need.Quiet)] public GolfShotGuide aGolfShotGuide { get; set; } = new();
        [Key("gameeventlist", Need.Quiet)] public UserGameEventList? aUserGameEventList { get; set; } = new();
        [Key("clubbuff")] public int aClubBuff { get; set; }
    }

    /// <summary>The set-up of one match.</summary>
    public partial class MatchInfo
    {
        public class MatchClanBattle
        {
            [Key("season")] public int aSeason { get; set; }
            /// <summary>
            /// Has no key of its own: GetMode sends it as the mode's stage_id, and Mode's AfterRead
            /// puts it back.
            /// </summary>
            public int aStageID { get; set; }
            [Key("round")] public int aRound { get; set; }
            [Key("hole")] public int aHole { get; set; }
            [Key("highscore")] public GolfScore aHighScore { get; set; }

            public MatchClanBattle() { }
            /// <summary>
            /// The hole is the last two decimal digits of the stage id, so stage 1203 gives hole 3.
            /// Reading doesn't repeat this; there the hole comes from its own key.
            /// </summary>
            public MatchClanBattle(int pSeason, int pRound, int pStageID) => (aSeason, aRound, aStageID, aHole) = (pSeason, pRound, pStageID, pStageID % 100);
        }

        internal class Championship { [Key("id")] public int Id { get; set; } }

        internal class Mode : IWireHook
        {
            /// <summary>
            /// SetMode keeps details for these two modes only; with another number the match ends
            /// up with neither.
            /// </summary>
            public const int cChampionship = 2, cClanBattle = 3;

            [Key("gamemode")] public int GameMode { get; set; }
            [Key("stage_id", Need.Quiet)] public int StageId { get; set; }
            [Key("championship", Need.Quiet)] public Championship? Championship { get; set; }
            [Key("clanbattle", Need.Quiet)] public MatchClanBattle? ClanBattle { get; set; }

            void IWireHook.AfterRead(bool pHadObject)
            {
                // Creates the clan battle if none came, so that the stage id isn't lost. This must
                // happen before SetMode takes the reference, or a missing clan battle would stay
                // null in the match.
                if (GameMode == cClanBattle) (ClanBattle ??= new()).aStageID = StageId;
            }
        }

        [Key("id")] public string? aId { get; set; }
        [Key("region")] public string? aRegion { get; set; }
        [Key("channel")] public int aChannel { get; set; }
        [Key("course")] public int aCourse { get; set; }
        [Key("hole")] public int aHole { get; set; }
        [Key("weather_type")] public int aWeatherType { get; set; }
        [Key("winningshotid")] public int aWinningShotID { get; set; }
        [Key("url")] public string? aUrl { get; set; }
        [Key("randomseed")] public int aRandomSeed { get; set; }
        [Key("statistics", Need.Quiet)] public JsonObj? aStatistics { get; set; }
        [Key("gamemodeinfo", Need.MustOrNull)] internal Mode? WireMode { get => GetMode(); set => SetMode(value); }
        [Key("users", Need.Quiet)] public List<MatchUser> aMatchUsers { get; set; } = [];
        public int aChampID { get; set; }
        /// <summary>
        /// Zero means no championship: GetMode looks at this and not at aChampID, so an id without
        /// a stage isn't sent.
        /// </summary>
        public int aChampStageID { get; set; }
        public MatchClanBattle? aMatchClanBattle { get; set; }

        /// <summary>
        /// The clan battle is tested first and wins if both are set. With neither, the result is
        /// null and the match has no mode.
        /// </summary>
        Mode? GetMode() =>
            aMatchClanBattle != null ? new() { GameMode = Mode.cClanBattle, StageId = aMatchClanBattle.aStageID, ClanBattle = aMatchClanBattle }
            : aChampStageID != 0 ? new() { GameMode = Mode.cChampionship, StageId = aChampStageID, Championship = new() { Id = aChampID } }
            : null;

        void SetMode(Mode? pMode)
        {
            // Both assignments run for every value, null included, so reading a new mode also
            // clears what the other mode left behind.
            aMatchClanBattle = pMode?.GameMode == Mode.cClanBattle ? pMode.ClanBattle : null;
            (aChampStageID, aChampID) = pMode?.GameMode == Mode.cChampionship ? (pMode.StageId, pMode.Championship?.Id ?? 0) : (0, 0);
        }
    }

    /// <summary>What the matching screen shows once an opponent is found.</summary>
    public class PreMatchInfo
    {
        [Key("id")] public string? aId { get; set; }
        [Key("channel")] public int aChannel { get; set; }
        [Key("course")] public int aCourse { get; set; }
        [Key("hole")] public int aHole { get; set; }
        [Key("weather_type")] public int aWeatherType { get; set; }
        [Key("winningshotid")] public int aWinningShotID { get; set; }
        [Key("users", Need.Quiet)] public List<UserProfile> aUserProfiles { get; set; } = [];
        [Key("score_statistics", Need.Quiet)] public JsonObj? aStatistics { get; set; }

        public PreMatchInfo() { }

        public PreMatchInfo(MatchInfo pMatch)
        {
            (aId, aChannel, aCourse, aHole, aWeatherType, aWinningShotID) = (pMatch.aId, pMatch.aChannel, pMatch.aCourse, pMatch.aHole, pMatch.aWeatherType, pMatch.aWinningShotID);
            // A user without a profile gets an empty one, which keeps the number and order of
            // players. The list is new, but the profiles in it and the statistics below are the
            // match's own objects.
            aUserProfiles = [.. pMatch.aMatchUsers.Select(user => user.aProfile ?? new())];
            aStatistics = pMatch.aStatistics;
        }
    }
}
