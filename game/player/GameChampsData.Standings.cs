/*
 * Turns the server's championship scores into a ranked list and finds the player in it.
 * SetServerData must come first: it replaces the scores, the player's own score and the sorted
 * list together, and everything else reads these. Sort gives out ranks and then inserts a cut
 * line, so a position in the list is not a rank. SaveMyRank stores the current rank for the
 * account, and IsRankUp compares later standings with it.
 */
namespace TeeSurge;

public sealed partial class GameChampsData
{
    const string cRankKey = "champs_rank";

    ChampsScoreDic? mScores;
    ChampsScore? mMyScore;
    List<CustomChampsData> mSorted = [];

    public bool isEmpty => mScores == null;
    /// <summary>Holes that the player has played in this round.</summary>
    public int aPlayed => mMyScore?.aPlayed ?? 0;
    /// <summary>With the cut line.</summary>
    public int aSortedListCount => mSorted.Count;
    /// <summary>
    /// 0 means that the player is not in the list, as real ranks begin at 1.
    /// </summary>
    public int aMyRank => MyIndex is >= 0 and var index ? mSorted[index].vRank : 0;
    /// <summary>The rank when the player last looked.</summary>
    public int aMyPrevRank => Stored(cRankKey);

    /// <summary>
    /// Bots are left out even if their number equals the player's. The index counts the cut line
    /// too.
    /// </summary>
    int MyIndex => mSorted.FindIndex(entry => entry.aChampsInfo is { aIsBot: false } score && score.aGsn == GameUserData.main.aGSN);

    public void SetServerData(ChampsScoreDic? pScores)
    {
        // Null is allowed: isEmpty becomes true, the own score null and the list empty.
        mScores = pScores;
        List<ChampsScore> scores = [.. pScores?.aChampScoreDic.Values ?? Enumerable.Empty<ChampsScore>()];
        var own = GameUserData.main.aGSN;
        mMyScore = scores.Find(score => !score.aIsBot && score.aGsn == own);
        mSorted = Sort(scores);
    }

    static List<CustomChampsData> Sort(List<ChampsScore> pScores)
    {
        // Max throws on an empty list, and the first entry is needed below.
        if (pScores.Count == 0) return [];
        var round = Math.Clamp(pScores.Max(score => score.aRound), cQualifying, cFinal);
        List<CustomChampsData> sorted = [.. pScores.Select(score => new CustomChampsData(score, round)).Order(Comparer<CustomChampsData>.Create((a, b) => a.CompareTo(b)))];
        sorted[0].vRank = 1;
        for (var i = 1; i < sorted.Count; i++)
        {
            var difference = sorted[i].FirstDifference(sorted[i - 1]);
            // A negative difference means a tie, which takes the rank of the entry before;
            // otherwise the rank is the position. A tie for second gives 1, 2, 2, 4.
            sorted[i].vRank = difference < 0 ? sorted[i - 1].vRank : i + 1;
            sorted[i].vCompareReason = CustomChampsData.GetReason(round, difference);
        }
        var through = GoThrough(round);
        // Inserted after ranking so that it takes no rank. With 8 going through, it lands at index
        // 8, below the eighth golfer; if all or none go through, there is no line.
        if (through > 0 && through < sorted.Count) sorted.Insert(through, CustomChampsData.CutLine());
        return sorted;
    }

    /// <summary>How many golfers reach the next round; 0 without one.</summary>
    static int GoThrough(int pRound)
    {
        if (pRound == cFinal || EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return 0;
        // Qualifying leads to the opening round only while that is active, and otherwise straight
        // to the final.
        return pRound == cQualifying && current.aOpeningActivate ? current.aOpeningUser : current.aFinalUser;
    }

    public CustomChampsData? GetSortedChampsInfo(int pIndex) => pIndex >= 0 && pIndex < mSorted.Count ? mSorted[pIndex] : null;
    public CustomChampsData? GetSortedMyChampsInfo() => GetSortedChampsInfo(GetSortedMyChampsInfoIdx());

    public int GetSortedMyChampsInfoIdx()
    {
        var index = MyIndex;
        if (index < 0) Logger.LogError("Can't find my SortedChampsInfo");
        return index;
    }

    public void SaveMyRank()
    {
        // A rank of 0 is not stored, so the last real rank remains for IsRankUp.
        if (aMyRank is > 0 and var rank) GolfPlayerPref.aAccount?.Set(cRankKey, rank);
    }

    /// <summary>A player who is not in the standings has not risen.</summary>
    public bool IsRankUp() => aMyRank is > 0 and var rank && rank < aMyPrevRank;

    /// <summary>Made-up standings for tests of the screens.</summary>
    public void CreateDummyData(int pRank)
    {
        var scores = ChampsScoreDic.Samples();
        var rank = 0;
        // Totals of 0, 1, 2 and so on leave no ties among the samples.
        foreach (var score in scores.aChampScoreDic.Values) score.aTotalScore = rank++;
        var session = GameUserData.main;
        var own = (int)session.aGSN;
        // For a pRank of 3, the sample with key -2 makes room and the player gets a total of 2,
        // the one given to the third sample.
        scores.aChampScoreDic.Remove(1 - pRank);
        scores.aChampScoreDic[own] = new(own, false, false, session.aNickname) { aTotalScore = pRank - 1 };
        SetServerData(scores);
    }
}
