/*
 * Converts recorded matches between flat keys and a tree of objects. Assigning WireMatch runs
 * Read, which lets a new MatchInfo parse itself; that goes on to MatchUser, UserProfile and
 * UserInfo, while getting WireMatch runs Flat and descends the same way through ToMatchRecord. The
 * golfer's index is handed down because it ends keys such as gsn0 and gsn1. Parsing and writing
 * must agree on keys and on the order of pieces within a text. CommunityReplayEventData stands
 * apart and decodes the events of one turn.
 */
using System.Globalization;

namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>One recorded match. What belongs to a golfer stands under keys that end in the golfer's index.</summary>
    public class MatchRecord
    {
        [Key("idx")] public long aIdx { get; set; }
        [Key("play_date")] public DateTime aPlayDate { get; set; }
        public MatchInfo aMatchInfo { get; set; } = new();
        /// <summary>
        /// Getting builds a new object each time; setting replaces both aMatchInfo and aShotLogs.
        /// </summary>
        [Key("", how: As.Same)] internal JsonObj WireMatch { get => Flat(); set => Read(value); }
        [Key("replays", Need.Quiet)] public List<MatchReplay> aMatchReplays { get; set; } = [];
        [Key("winningshot", Need.Quiet)] public int aShootout { get; set; }
        [Key("endtype0")] public int aEndType0 { get; set; }
        [Key("endtype1")] public int aEndType1 { get; set; }
        [Key("score0")] public int aScore0 { get; set; }
        [Key("score1")] public int aScore1 { get; set; }
        [Key("winningshot0")] public int aWinningShot0 { get; set; }
        [Key("winningshot1")] public int aWinningShot1 { get; set; }
        [Key("winningshot_yard", Need.Quiet)] public int aShootOutYard { get; set; }
        [Key("version")] public int aVersion { get; set; }
        [Key("winner_gsn")] public long aWinnerGSN { get; set; }
        [Key("winner_playeridx")] public int aWinnerPlayerIdx { get; set; }
        [Key("winner_score")] public int aWinnerScore { get; set; }
        [Key("champs_id")] public int aChampsID { get; set; }
        [Key("champs_round")] public int aChampsRound { get; set; }
        [Key("champs_session")] public int aChampsSession { get; set; }
        [Key("champs_division")] public int aChampsDivision { get; set; }
        [Key("clanbattle_season")] public int aClanBattleSeason { get; set; }
        [Key("clanbattle_round")] public int aClanBattleRound { get; set; }
        [Key("clanbattle_stage_id")] public int aClanBattleStageId { get; set; }
        [Key("winningshot_course")] public int aWinningShotCourse { get; set; }
        [Key("winningshot_hole")] public int aWinningShotHole { get; set; }
        /// <summary>
        /// MatchInfo parses this key into a member of its own too, but its ToMatchRecord doesn't
        /// write it, so a changed value has to be put here as well.
        /// </summary>
        [Key("winningshotid")] public int aWinningShotID { get; set; }
        [Key("shotcount")] public int aShotCount { get; set; }
        [Key("ballcode")] public int aBallCode { get; set; }
        [Key("winningshot_shotidx")] public int aShootoutShotIdx { get; set; }
        [Key("shot1_windanglemilli")] public int aShot1WindAngle { get; set; }
        [Key("winningshot_windanglemilli")] public int aShootoutWindAngleMilli { get; set; }
        /// <summary>The first eight shots; none in old records.</summary>
        public List<ShotLog>? aShotLogs { get; set; }

        /// <summary>
        /// How many shots Read looks for; Flat goes by the length of aShotLogs instead.
        /// </summary>
        public const int cShotLogs = 8;

        JsonObj Flat()
        {
            JsonObj to = [];
            aMatchInfo.ToMatchRecord(to);
            // With null aShotLogs the comparison is false at once and no shot keys are written.
            // Keys count from 1, so element 0 goes to shot1_clubcode.
            for (var i = 0; i < aShotLogs?.Count; i++)
            {
                to[$"shot{i + 1}_clubcode"] = aShotLogs[i].aClubCode;
                to[$"shot{i + 1}_clublevel"] = aShotLogs[i].aClubLevel;
                to[$"shot{i + 1}_windforcemilli"] = aShotLogs[i].aWindForce;
            }
            return to;
        }

        void Read(JsonObj pRaw)
        {
            // Starts afresh so that nothing from an earlier read remains.
            aMatchInfo = new();
            aMatchInfo.ParseFromMatchRecord(pRaw);
            // A missing or null version marks a record without shot logs and gives null. Otherwise
            // the list has exactly eight entries: a shot without a club code gets a blank one, so
            // that shot 3 stays at index 2 even if shot 2 is missing.
            aShotLogs = pRaw.GetValueOrDefault("version") == null ? null : [.. Enumerable.Range(1, cShotLogs).Select(i => !pRaw.ContainsKey($"shot{i}_clubcode") ? new ShotLog() : new()
            {
                aClubCode = ParseUtil.GetInt(pRaw, $"shot{i}_clubcode", 0), aClubLevel = ParseUtil.GetInt(pRaw, $"shot{i}_clublevel", 0),
                aWindForce = ParseUtil.GetInt(pRaw, $"shot{i}_windforcemilli", 0),
            })];
        }
    }

    /// <summary>Club and wind of one recorded shot.</summary>
    public class ShotLog
    {
        /// <summary>
        /// These are fields, not properties as in the other records, so code that walks members by
        /// reflection must look at fields too.
        /// </summary>
        [Key("club")] public int aClubCode;
        [Key("level")] public int aClubLevel;
        /// <summary>Thousandths.</summary>
        [Key("wind")] public int aWindForce;
    }

    /// <summary>The starting state of one recorded turn.</summary>
    public class MatchReplay
    {
        [Key("idx")] public long aIdx { get; set; }
        [Key("order")] public int aOrder { get; set; }
        [Key("course")] public int aCourse { get; set; }
        [Key("hole")] public int aHole { get; set; }
        [Key("weather_type", Need.Quiet)] public int aWeatherType { get; set; }
        [Key("winningshotid", Need.Quiet)] public int aWinningShotID { get; set; }
        [Key("playeridx")] public int aPlayerIdx { get; set; }
        /// <summary>
        /// Two entries to match indices 0 to 1 of the key pattern; keep the default list and these
        /// bounds in step.
        /// </summary>
        [Key("shot{0}", first: 0, last: 1)] public List<int> aPlayerShots { get; set; } = [0, 0];
        [Key("ballpos")] public Vector3 aBallPos { get; set; }
        [Key("groundtype")] public int aGroundType { get; set; }
        [Key("wind_dir")] public Vector3 aWindDirection { get; set; }
        [Key("wind_force")] public int aWindForce { get; set; }
        [Key("shotguide", Need.Quiet)] public int aShotGuide { get; set; }
    }

    /// <summary>One recorded turn with everything that happened in it.</summary>
    public class CommunityReplayEventData : IWireHook
    {
        [Key("idx")] public long aIdx { get; set; }
        [Key("order")] public int aOrder { get; set; }
        [Key("course")] public int aCourse { get; set; }
        [Key("hole")] public int aHole { get; set; }
        [Key("playeridx")] public int aPlayerIdx { get; set; }
        /// <summary>As <see cref="Recording"/> reads and writes it.</summary>
        [Key("events", Need.Must)] public string? aEvents { get; set; }
        /// <summary>
        /// Decoded once from aEvents by the hook below; assigning aEvents later doesn't refresh it.
        /// </summary>
        internal List<TurnEvent> Turn { get; private set; } = [];

        void IWireHook.AfterRead(bool pHadObject) => Turn = Recording.Read(aEvents);
    }

    public partial class MatchInfo
    {
        /// <summary>
        /// The most golfers that are parsed, and the exact number that is written.
        /// </summary>
        const int cGolfers = 2;

        public void ParseFromMatchRecord(JsonObj pRawData)
        {
            (aChannel, aCourse, aHole) = (ParseUtil.GetInt(pRawData, "channel", 0), ParseUtil.GetInt(pRawData, "course", 0), ParseUtil.GetInt(pRawData, "hole", 0));
            (aWeatherType, aWinningShotID) = (ParseUtil.GetInt(pRawData, "weather_type", 0), ParseUtil.GetInt(pRawData, "winningshotid", 0));
            aRandomSeed = ParseUtil.GetInt(pRawData, "randomseed", 0);
            // A new list, since parsing twice into the old one would add the golfers again.
            aMatchUsers = [];
            // Golfer 0 is parsed even when gsn0 is 0, so the list has one or two entries and is
            // not empty.
            for (var i = 0; i < cGolfers; i++)
            {
                // A hole played alone has an empty second golfer.
                if (i > 0 && ParseUtil.GetInt64(pRawData, $"gsn{i}", 0) == 0) break;
                MatchUser user = new();
                user.ParseFromMatchRecord(pRawData, i);
                aMatchUsers.Add(user);
            }
            (aChampID, aChampStageID) = (ParseUtil.GetInt(pRawData, "champs_id", 0), ParseUtil.GetInt(pRawData, "champs_stage_id", 0));
            // Created for matches outside a clan battle too, then with season and stage 0, so test
            // the numbers and not for null.
            aMatchClanBattle = new() { aSeason = ParseUtil.GetInt(pRawData, "clanbattle_season", 0), aStageID = ParseUtil.GetInt(pRawData, "clanbattle_stage_id", 0) };
        }

        /// <summary>Writes what the record itself has no member for.</summary>
        internal void ToMatchRecord(JsonObj pTo)
        {
            (pTo["channel"], pTo["course"], pTo["hole"], pTo["weather_type"], pTo["randomseed"]) = (aChannel, aCourse, aHole, aWeatherType, aRandomSeed);
            pTo["champs_stage_id"] = aChampStageID;
            // A missing golfer is written from a blank MatchUser so that the keys ending in 1
            // exist as well; on reading, a gsn1 of 0 leaves that golfer out again.
            for (var i = 0; i < cGolfers; i++) (aMatchUsers.ElementAtOrDefault(i) ?? new()).ToMatchRecord(pTo, i);
        }
    }

    public partial class MatchUser
    {
        /// <summary>
        /// Slots of a bag, numbered from 1. Parsing demands at least this many clubs, and writing
        /// gives exactly this many.
        /// </summary>
        const int cClubTypes = 8;

        public void ParseFromMatchRecord(JsonObj pRawData, int pPlayerIdx)
        {
            aProfile = new();
            aProfile.ParseFromMatchRecord(pRawData, pPlayerIdx);
            aGolfBallCode = ParseUtil.GetInt(pRawData, $"golfball{pPlayerIdx}", 0);
            // A record names just the ball in use, so the dictionary gets that single entry under
            // its own code.
            aGolfBallDic = new() { aBallDic = { [aGolfBallCode] = new(aGolfBallCode) } };
            aClubBuff = ParseUtil.GetInt(pRawData, $"clubbuff{pPlayerIdx}", 0);
            // A record has no bag number, so one bag is made up as number 1. This id, the bag's
            // own and the key in aBagDic must agree, because ToMatchRecord looks the bag up by
            // aGolfBagId.
            aGolfBagId = 1;
            GolfBag bag = new() { aBagId = 1 };
            (aGolfBagDic, aGolfClubDic, aUserGameEventList) = (new() { aBagDic = { [1] = bag } }, new(), null);
            // Clubs are required: a missing text throws instead of giving a golfer without clubs.
            var clubs = (ParseUtil.getVar(pRawData, $"golfclubs{pPlayerIdx}") ?? throw new FormatException($"golfclubs{pPlayerIdx} is missing")).Split('|');
            if (clubs.Length < cClubTypes) throw new FormatException($"golfclubs{pPlayerIdx} has fewer than {cClubTypes} clubs");
            for (var i = 0; i < clubs.Length; i++)
            {
                var pieces = clubs[i].Split(',');
                var code = Number(pieces[0]);
                // The position decides the slot: the first club goes to slot 1. Clubs past the
                // eighth enter the club dictionary but not the bag.
                if (i < cClubTypes) bag.aClubs[i + 1] = code;
                // "101,3,2" is code 101, level 3 and impact level 2, and "101,3" leaves the impact
                // level 0. The indexer is needed because empty slots repeat code 0, on which Add
                // would throw; for a repeated code the last entry counts.
                aGolfClubDic.aClubDic[code] = new(code, Number(pieces[1]), pieces.Length == 3 ? Number(pieces[2]) : 0);
            }
        }

        /// <summary>Bag, clubs and levels are those of the bag in use, rented clubs before own ones.</summary>
        internal void ToMatchRecord(JsonObj pTo, int pPlayerIdx)
        {
            (aProfile ?? new()).ToMatchRecord(pTo, pPlayerIdx);
            pTo[$"golfball{pPlayerIdx}"] = aGolfBallCode;
            pTo[$"clubbuff{pPlayerIdx}"] = aClubBuff;
            // An unknown bag id gives null, and then each slot is written with code 0.
            var bag = aGolfBagDic.aBagDic.GetValueOrDefault(aGolfBagId);
            pTo[$"golfclubs{pPlayerIdx}"] = string.Join('|', Enumerable.Range(1, cClubTypes).Select(type =>
            {
                // A rented club counts if its code is above 0: with own club 101 in the slot,
                // rental 205 gives 205, while rental 0 or none gives 101. With neither the code is
                // 0.
                var code = bag?.aRentalClubs.GetValueOrDefault(type) is > 0 and var rented ? rented : bag?.aClubs.GetValueOrDefault(type) ?? 0;
                // Levels of rented clubs are looked up here as well; a code that isn't in the
                // dictionary is written with levels 0.
                var club = aGolfClubDic.aClubDic.GetValueOrDefault(code);
                return $"{code},{club?.aLevel ?? 0},{club?.aImpactLevel ?? 0}";
            }));
        }

        /// <summary>
        /// Strict on purpose of its callers: empty or non-numeric text throws FormatException, and
        /// a value beyond int throws OverflowException. UserInfo uses it too.
        /// </summary>
        internal static int Number(string pPiece) => int.Parse(pPiece, CultureInfo.InvariantCulture);
    }

    public partial class UserProfile
    {
        public void ParseFromMatchRecord(JsonObj pRawData, int pPlayerIdx)
        {
            (aUserInfo, aAccumRecord) = (new(), new());
            aUserInfo.ParseFromMatchRecord(pRawData, pPlayerIdx);
            // Trophies are the one accumulated value taken from a record; the rest of the new
            // object keeps its defaults.
            aAccumRecord.aTotalTrophies = ParseUtil.GetInt(pRawData, $"trophies{pPlayerIdx}", 0);
        }

        /// <summary>
        /// A missing user info or accumulated record is written as a blank one or as 0, so that the
        /// keys are there for parsing.
        /// </summary>
        internal void ToMatchRecord(JsonObj pTo, int pPlayerIdx)
        {
            (aUserInfo ?? new()).ToMatchRecord(pTo, pPlayerIdx);
            pTo[$"trophies{pPlayerIdx}"] = aAccumRecord?.aTotalTrophies ?? 0;
        }
    }

    public partial class UserInfo
    {
        /// <summary>
        /// Parsing a clan needs this many numbers, and writing pads or cuts the emblem to it.
        /// </summary>
        const int cEmblemPieces = 4;

        /// <summary>The profile is "name,picture,?,?,division,clan,clan name" and four pieces of the emblem.</summary>
        public void ParseFromMatchRecord(JsonObj pRawData, int pPlayerIdx)
        {
            // Has to come first, because whether the number is above 0 decides how the picture is
            // decoded below.
            aGSN = ParseUtil.GetInt64(pRawData, $"gsn{pPlayerIdx}", 0);
            var pieces = (ParseUtil.getVar(pRawData, $"profile{pPlayerIdx}") ?? throw new FormatException($"profile{pPlayerIdx} is missing")).Split(',');
            (aNickname, aProfileImageUrl) = (pieces[0], PictureUrl.Decode(pieces.ElementAtOrDefault(1), aGSN > 0));
            // The division becomes the middle of three numbers, so division 3 gives "0,3,0".
            // Profiles with fewer than five pieces leave the league untouched.
            if (pieces.Length >= 5) aCurrentLeague = $"0,{pieces[4]},0";
            (aClanId, aClanName, aClanEmblemList) = (pieces.Length >= 6 ? MatchUser.Number(pieces[5]) : 0, "", []);
            // Without a clan the remaining pieces aren't touched, so a short profile is fine; with
            // one, pieces 6 to 10 must exist or the indexing throws.
            if (aClanId == 0) return;
            aClanName = pieces[6];
            for (var i = 0; i < cEmblemPieces; i++) aClanEmblemList.Add(MatchUser.Number(pieces[7 + i]));
        }

        internal void ToMatchRecord(JsonObj pTo, int pPlayerIdx)
        {
            pTo[$"gsn{pPlayerIdx}"] = aGSN;
            // Appending four zeros and taking four gives a fixed length: [5, 6] becomes "5,6,0,0",
            // an empty list "0,0,0,0", and a longer one is cut.
            var emblem = string.Join(',', aClanEmblemList.Concat(new int[cEmblemPieces]).Take(cEmblemPieces));
            // The two zeros fill pieces 2 and 3, which parsing skips, and keep the division at
            // piece 4. With name Ann, picture pic, division 3, clan 12 called Owls and emblem [5,
            // 6], the text is "Ann,pic,0,0,3,12,Owls,5,6,0,0".
            pTo[$"profile{pPlayerIdx}"] = $"{aNickname},{PictureUrl.Encode(aProfileImageUrl, aGSN > 0)},0,0,{Division},{aClanId},{aClanName},{emblem}";
        }
    }
}
