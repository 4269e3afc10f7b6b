/*
 * Writes the line of words that goes with a play. GetTitle chooses between the nick, a
 * championship's round and hole, and a comment; RecommendTitle deals the keys of most comments
 * from a shuffled deck. Fill then puts the play's own words into the translated sentence. A map,
 * club or championship that isn't found gives empty text.
 */
namespace TeeSurge;

public static partial class CommunityLogic
{
    /// <summary>Deals comments to recommended plays, so that the same one doesn't come again soon.</summary>
    public sealed class RecommendTitle
    {
        /// <summary>
        /// Both depend on the order of cTitleId: the first 15 keys are dealt, and index 14 is the
        /// one about the club. The two hole keys after it are left to GetTitle, so a new key put in
        /// before them shifts these numbers.
        /// </summary>
        const int cRandomTitleCount = 15, cClubTitle = 14;

        static readonly string[] cTitleId =
        [
            .. Enumerable.Range(1, 14).Select(i => $"Community_List_Com_Txt_{i:00}"), "Community_List_Club_Txt_01", "Community_List_Hole_Txt_01", "Community_List_Hole_Txt_02",
        ];
        static readonly string[] cShootOutTitleId = ["Community_List_Com_Txt_04", "Community_List_Com_Txt_07", "Community_List_Com_Txt_09", "Community_List_Com_Txt_13"];

        int[] vRecommendTitleIndex = [];
        int mCurIndex;

        public void InitRandomTitleIndex(int pPlays)
        {
            // Twice as many cards as plays, and at least 30, leaves spare ones for club comments
            // that are passed over. For 20 plays there are 40 cards: titles 0 to 9 three times, 10
            // to 14 twice.
            vRecommendTitleIndex = [.. Enumerable.Range(0, 2 * Math.Max(pPlays, cRandomTitleCount)).Select(i => i % cRandomTitleCount)];
            Random.Shared.Shuffle(vRecommendTitleIndex);
            mCurIndex = 0;
        }

        /// <summary>Only who is shown for his drive speaks of his club.</summary>
        public string GetNextTitleId(CommunityPlay pPlay)
        {
            // Shoot-outs choose freely from their own few and draw no card.
            if (pPlay.vShootout == 1) return cShootOutTitleId[Random.Shared.Next(cShootOutTitleId.Length)];
            if (vRecommendTitleIndex.Length == 0) InitRandomTitleIndex(0);
            int title;
            // Passes over club cards for other plays. This ends, since the deck holds each of the
            // 15 titles at least twice.
            do title = Next();
            while (title == cClubTitle && pPlay.vRecommendReason != cDriveReason);
            return cTitleId[title];
        }

        int Next()
        {
            var title = vRecommendTitleIndex[mCurIndex];
            // After the last card the deck starts over in the same order.
            mCurIndex = (mCurIndex + 1) % vRecommendTitleIndex.Length;
            return title;
        }
    }

    const int cDriveReason = 5, cHoleReason = 7;
    const string cMark = "&&";

    public static string GetTitle(CommunityPlay pPlay, bool pIsSearch, RecommendTitle? pTitles)
    {
        // The search comes first, so a championship play found there also shows the nick.
        if (pIsSearch) return pPlay.vNick;
        if (pPlay.vIsChamps)
            return ChampionShipAssetSpecTable.get.GetSpec(pPlay.vChampsId) is { } champs
                ? $"{$"{Words.Of(champs.aChampsName)} {GetChampsRoundText(pPlay)}".TrimEnd()}, {GetHoleText(pPlay)}: {Words.Of("Community_BestPlay")}" : "";
        // Gives 1 or 2, since the upper bound is left out. Plays listed for their hole draw no
        // card; others without a dealer get no comment.
        var key = pPlay.vRecommendReason == cHoleReason ? $"Community_List_Hole_Txt_0{Random.Shared.Next(1, 3)}" : pTitles?.GetNextTitleId(pPlay);
        return key == null ? "" : GetTitleOf(pPlay, key);
    }

    internal static string GetTitleOf(CommunityPlay pPlay, string pKey) => Fill(Words.Of(pKey), pPlay);

    /// <summary>A result stands in the middle of a sentence.</summary>
    static string Fill(string pText, CommunityPlay pPlay) => FillMarks(pText, word => word switch
    {
        "tour" or "course" => GetTourText(pPlay), "hole" => GetHoleText(pPlay), "stroke" => GetResultText(pPlay).TrimEnd('!').ToLowerInvariant(), "driver" => GetClubText(pPlay), _ => "",
    });

    /// <summary>Puts words where a sentence names them between marks.</summary>
    internal static string FillMarks(string pText, Func<string, string> pWord)
    {
        for (var at = 0; at < pText.Length;)
        {
            var start = pText.IndexOf(cMark, at, StringComparison.Ordinal);
            var end = start < 0 ? -1 : pText.IndexOf(cMark, start + cMark.Length, StringComparison.Ordinal);
            // A mark without a partner ends the search, and the rest of the text stays as it is.
            if (end < 0) break;
            var word = pWord(pText[(start + cMark.Length)..end]);
            pText = pText[..start] + word + pText[(end + cMark.Length)..];
            // Goes on behind the inserted word, so marks inside it aren't read. In "Par on
            // &&hole&& now" the word "Hole 7" goes in at 7, and the search continues at 13.
            at = start + word.Length;
        }
        return pText;
    }

    public static string GetTourText(CommunityPlay pPlay) => GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(pPlay.vCourse, pPlay.vHole)) is { } map ? Words.Of(map.aMapNameKey) : "";
    public static string GetHoleText(CommunityPlay pPlay) => $"{Words.Of("Common_Hole")} {pPlay.vHole}";
    public static string GetResultText(CommunityPlay pPlay) => GetGolfScoreText((GolfScore)pPlay.vScore);
    /// <summary>
    /// Takes the first club of the play; a missing or empty list gives no name.
    /// </summary>
    public static string GetClubText(CommunityPlay pPlay) => pPlay.vClubIdList is [var first, ..] ? GolfCustomClub.GetInstance(first.vCode, first.vLevel, 0, 0)?.aClubName ?? "" : "";

    public static string GetChampsRoundText(CommunityPlay pPlay)
    {
        // The session matters only in round 1, where session 2 gives the key ending in Q2. Other
        // values give no text, and GetTitle trims the space that this leaves.
        var key = (pPlay.vChampsRound, pPlay.vChampsSession) switch
        {
            (3, _) => "Championship_Progress_Final", (2, _) => "Championship_Progress_Opening", (1, >= 1 and <= 3 and var session) => $"Championship_Progress_Q{session}", _ => "",
        };
        return key == "" ? "" : Words.Of(key);
    }
}
