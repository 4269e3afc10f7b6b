/*
 * Keeps championship standings and a player's place in a championship. A ChampsScore holds its
 * hole scores twice, as JSON text in aScores and parsed in aScoreDic; ReadScores derives the
 * second from the first, and both AfterRead and the sample constructor call it. Assigning aScores
 * by itself therefore leaves aScoreDic as it was. ToResults condenses a list of standings into a
 * lookup of results, while ChampsInfo is filled once, in its constructor, from comma-separated
 * text.
 */
using System.Globalization;

namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>One golfer's standing in a championship group.</summary>
    public class ChampsScore : IWireHook
    {
        [Key("gsn")] public int aGsn { get; set; }
        public bool aIsBot { get; set; }
        /// <summary>
        /// Carries the flag as a number: 1 or 0 when written, and any value but 0 counts as a bot
        /// when read.
        /// </summary>
        [Key("bot_simultime", Need.Quiet)] internal int WireBot { get => aIsBot ? 1 : 0; set => aIsBot = value != 0; }
        [Key("nickname")] public string? aNickname { get; set; }
        public string? aProfileImgUrl { get; set; }
        /// <summary>
        /// Both directions pass the negated bot flag to PictureUrl, and the setter uses the flag as
        /// it stands at that moment, so the bot number has to be set before the picture.
        /// </summary>
        [Key("profile_image_url")] internal string? WirePicture { get => PictureUrl.Encode(aProfileImgUrl, !aIsBot); set => aProfileImgUrl = PictureUrl.Decode(value, !aIsBot); }
        [Key("clan_id", Need.Quiet)] public int aClanId { get; set; }
        [Key("clan_name")] public string? aClanName { get; set; }
        [Key("clan_emblem_list", Need.Quiet, As.Text)] public List<int> aClanEmblemList { get; set; } = [];
        [Key("Played")] public int aPlayed { get; set; }
        /// <summary>A JSON list with one list of hole scores for each session.</summary>
        [Key("Scores")] public string? aScores { get; set; }
        [Key("bot_following", Need.Quiet)] public long aBotFollowing { get; set; }
        [Key("Round")] public int aRound { get; set; }
        [Key("Session")] public int aSession { get; set; }
        [Key("TotalScore")] public int aTotalScore { get; set; }
        [Key("calculate_result")] public int aCalculateResult { get; set; }
        /// <summary>Hole scores by session, the first being 1.</summary>
        public Dictionary<int, List<int>> aScoreDic { get; private set; } = [];

        /// <summary>
        /// Needed because the constructor below removes the implicit one without parameters.
        /// </summary>
        public ChampsScore() { }

        /// <summary>A made-up standing for tests of the screens.</summary>
        public ChampsScore(int pGsn, bool pRand, bool pIsBot, string pNickname = "")
        {
            (aGsn, aIsBot, aNickname, aRound, aSession) = (pGsn, pIsBot, pIsBot ? $"Test_{pGsn}" : pNickname, 1, 1);
            // Upper bounds are exclusive: 0 to 8 holes, with scores from -3 to 1.
            int[] scores = pRand ? [.. Enumerable.Range(0, Random.Shared.Next(9)).Select(_ => Random.Shared.Next(-3, 2))] : [];
            aPlayed = pRand ? scores.Length : 1;
            aTotalScore = scores.Sum();
            // Wraps the holes as one session, so -1, 0, 1 become "[[-1,0,1]]"; "[]" gives no
            // session at all rather than an empty one.
            aScores = scores.Length == 0 ? "[]" : $"[[{string.Join(',', scores)}]]";
            ReadScores();
        }

        /// <summary>The results by round and session, whose numbers follow each other without a separator.</summary>
        public static Dictionary<string, CHAMPS_RESULT>? ToResults(List<ChampsScore>? pScores)
        {
            // A null list stays null, while an empty list gives an empty dictionary.
            if (pScores == null) return null;
            Dictionary<string, CHAMPS_RESULT> results = [];
            foreach (var score in pScores)
            {
                // Round 1, session 2 gives "12"; lookups must build the key the same way.
                var key = $"{score.aRound}{score.aSession}";
                // A repeated key is logged but not refused: the indexer below lets the later
                // standing win.
                if (results.ContainsKey(key)) Logger.LogError("!!! CRITICAL DUPLICATION !!! aChampsMyScores already has key: " + key);
                results[key] = (CHAMPS_RESULT)score.aCalculateResult;
            }
            return results;
        }

        void IWireHook.AfterRead(bool pHadObject)
        {
            // Clan 0 stands for no clan, so name and emblem are emptied whatever came with them.
            if (aClanId == 0) (aClanName, aClanEmblemList) = ("", []);
            ReadScores();
        }

        void ReadScores()
        {
            // Replaced before the text is checked, so null, empty or non-list text leaves no old
            // scores behind.
            aScoreDic = [];
            if (string.IsNullOrEmpty(aScores) || Json.Parse(aScores) is not List<object?> sessions) return;
            // "[[-1,0],[1]]" becomes 1: [-1, 0] and 2: [1]. A session that isn't a list gets an
            // empty one, which keeps the later numbers in place; a hole that isn't a whole number
            // throws.
            for (var i = 0; i < sessions.Count; i++)
                aScoreDic[i + 1] = sessions[i] is List<object?> holes ? holes.ConvertAll(score => int.Parse(ParseUtil.Text(score) ?? "", CultureInfo.InvariantCulture)) : [];
        }
    }

    /// <summary>The golfers of a championship group by account number.</summary>
    public class ChampsScoreDic
    {
        [Key("")] public Dictionary<int, ChampsScore> aChampScoreDic { get; set; } = [];

        /// <summary>
        /// Keys run from 0 down to -19 and equal the aGsn of their golfer.
        /// </summary>
        public static ChampsScoreDic Samples() => new() { aChampScoreDic = Enumerable.Range(0, 20).ToDictionary(i => -i, i => new ChampsScore(-i, true, true)) };
    }

    /// <summary>Which championship, group and round a player is in, from a text of seven or eight numbers; only the longer form begins with the event.</summary>
    public class ChampsInfo
    {
        public int aEventUid { get; }
        public int aSeason { get; }
        public int aChampsId { get; }
        public int aGroup { get; }
        public int aDivision { get; }
        public int aRound { get; }
        public int aSession { get; }
        public int aCalculateResult { get; }

        public ChampsInfo(string? pStr)
        {
            var pieces = pStr?.Split(',') ?? [];
            // Null text or another count of pieces leaves all members 0.
            if (pieces.Length is not (7 or 8)) return;
            int[] n = [.. pieces.Select(piece => int.Parse(piece, CultureInfo.InvariantCulture))];
            // Counting from the end below lets both forms share one assignment: "9,3,2,1,4,5,6,7"
            // gives event 9 and season 3, and without the 9 the season is still 3 and the event 0.
            if (n.Length == 8) aEventUid = n[0];
            (aSeason, aChampsId, aGroup, aDivision, aRound, aSession, aCalculateResult) = (n[^7], n[^6], n[^5], n[^4], n[^3], n[^2], n[^1]);
        }
    }
}
