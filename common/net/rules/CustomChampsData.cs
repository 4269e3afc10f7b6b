namespace TeeSurge;

/// <summary>Where two golfers' scores first differ. The reasons of a round follow the order in which they are compared.</summary>
public enum CHAMPS_COMPARE_REASON
{
    CUTLINE = -2, COMPLETE_SCORE,
    FINAL_TOTAL_SCORE, FINAL_OPENING_TOTAL_SCORE, FINAL_QUALIFY_TOTAL_SCORE,
    OPENING_TOTAL_SCORE = 22, OPENING_QUALIFY_TOTAL_SCORE,
    QUALIFY_TOTAL_SCORE = 37,
}

/// <summary>One entry of a championship's standings, or the line below the last golfer who goes through.</summary>
public sealed class CustomChampsData
{
    const int cFinal = 3, cBest = -3, cWorst = 2, cHoleResults = cWorst - cBest + 1;

    /// <summary>None for the cut line.</summary>
    public ChampsScore? aChampsInfo { get; }

    /// <summary>Compared one after the other, higher first: total of each round from the last one back, holes played, then how often each round had an albatross, an eagle and so on.</summary>
    public List<int> aAllScores { get; } = [];
    /// <summary>Equal scores share a rank.</summary>
    public int vRank { get; internal set; }
    public CHAMPS_COMPARE_REASON vCompareReason { get; internal set; } = CHAMPS_COMPARE_REASON.COMPLETE_SCORE;

    public static CustomChampsData CutLine() => new() { vCompareReason = CHAMPS_COMPARE_REASON.CUTLINE };

    CustomChampsData() { }

    public CustomChampsData(ChampsScore pScore, int pRound)
    {
        aChampsInfo = pScore;
        for (var round = pRound; round > 0; round--) aAllScores.Add(-(round == pRound ? pScore.aTotalScore : Holes(round).Sum()));
        aAllScores.Add(pScore.aPlayed);
        for (var round = pRound; round > 0; round--)
            for (var result = cBest; result <= cWorst; result++)
                aAllScores.Add(Holes(round).Count(score => result == cBest ? score <= result : score == result));
    }

    List<int> Holes(int pRound) => aChampsInfo!.aScoreDic.GetValueOrDefault(pRound) ?? [];

    internal int CompareTo(CustomChampsData pOther)
    {
        var at = FirstDifference(pOther);
        return at < 0 ? 0 : pOther.aAllScores[at].CompareTo(aAllScores[at]);
    }

    internal int FirstDifference(CustomChampsData pOther)
    {
        for (var i = 0; i < aAllScores.Count; i++)
            if (aAllScores[i] != pOther.aAllScores[i]) return i;
        return -1;
    }

    internal static CHAMPS_COMPARE_REASON GetReason(int pRound, int pElement) =>
        pElement < 0 ? CHAMPS_COMPARE_REASON.COMPLETE_SCORE : (CHAMPS_COMPARE_REASON)((int)FirstReason(pRound) + pElement);

    static CHAMPS_COMPARE_REASON FirstReason(int pRound) => pRound switch
    {
        1 => CHAMPS_COMPARE_REASON.QUALIFY_TOTAL_SCORE,
        2 => CHAMPS_COMPARE_REASON.OPENING_TOTAL_SCORE,
        _ => CHAMPS_COMPARE_REASON.FINAL_TOTAL_SCORE,
    };

    /// <summary>All rounds use the texts of the final, where the rounds that are still to come stand first.</summary>
    public string GetReasonText()
    {
        if (vCompareReason < 0) return "";
        var round = vCompareReason >= CHAMPS_COMPARE_REASON.QUALIFY_TOTAL_SCORE ? 1 : vCompareReason >= CHAMPS_COMPARE_REASON.OPENING_TOTAL_SCORE ? 2 : cFinal;
        int element = vCompareReason - FirstReason(round), missing = cFinal - round;
        var text = element.CompareTo(round) switch
        {
            < 0 => missing + element,
            0 => cFinal,
            _ => missing * (cHoleResults + 1) + element,
        };
        return Words.Of($"ScorePopup_Compare_Result{text + 1}");
    }
}
