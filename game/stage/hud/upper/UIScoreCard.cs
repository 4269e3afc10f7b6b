using System.Collections;

namespace TeeSurge;

/// <summary>Marks the row of nine holes that is being played.</summary>
public sealed class ScoreHighlight
{
    public Node vObj = null!;
    [Optional] public List<Node> vHighlight = [];
}

/// <summary>Scores against par, hole by hole, with their sum. The sum only grows, so a card is filled once.</summary>
public sealed class UIScoreCard : Component
{
    const int cRow = 9;

    public List<ChampionShipScoreCardItem> vScoreCardItems = [];
    public List<ScoreHighlight> vScoreHighlight = [];
    [Optional] public List<Node> vQuestion = [];
    [Optional] public Text? vTextTotal;

    public int aTotal { get; set; }
    public ScoreHighlight? aScoreHighlight { get; set; }

    protected override void WhenCreated() => Clear();

    /// <summary>For another round.</summary>
    public void Clear()
    {
        (aTotal, aScoreHighlight) = (0, null);
        foreach (var item in vScoreCardItems) item.SetScore(0, true, false);
    }

    /// <summary>Cells beyond those of the round are gone.</summary>
    public void SetHoles(int pHoles)
    {
        for (var i = 0; i < vScoreCardItems.Count; i++) vScoreCardItems[i].Node.Parent!.Parent!.Active = pHoles < 1 || i < pHoles;
    }

    bool Fits(int pHoles, int pMost, string pOperation)
    {
        if (pHoles <= pMost) return true;
        Logger.LogError($"{pOperation} out of bounds - {Node.Name}");
        return false;
    }

    /// <summary>Scores of the holes played; the next one must have a cell too.</summary>
    public void SetScoreCard(IReadOnlyList<int> pScore)
    {
        if (!Fits(pScore.Count, vScoreCardItems.Count - 1, nameof(SetScoreCard))) return;
        for (var i = 0; i < pScore.Count; i++)
        {
            vScoreCardItems[i].SetScore(pScore[i], false, false);
            aTotal += pScore[i];
        }
        SetCurrent(pScore.Count);
        ShowTotal();
    }

    /// <summary>All that a golfer has played; no hole needs to follow. The last one is marked.</summary>
    public void SetScores(IReadOnlyList<int> pScore)
    {
        if (!Fits(pScore.Count, vScoreCardItems.Count, nameof(SetScores))) return;
        for (var i = 0; i < pScore.Count; i++) vScoreCardItems[i].SetScore(pScore[i], false, i == pScore.Count - 1);
        aTotal = pScore.Sum();
        ShowTotal();
    }

    /// <summary>Texts that are no numbers are holes without a score.</summary>
    public void SetScoreCard(IReadOnlyList<string> pScore, bool pSetCurrent)
    {
        if (!Fits(pScore.Count, vScoreCardItems.Count, nameof(SetScoreCard))) return;
        for (var i = 0; i < pScore.Count; i++) vScoreCardItems[i].SetScore(int.TryParse(pScore[i], out var score) ? score : 0, !int.TryParse(pScore[i], out _), false);
    }

    public void SetCurrent(int pIndex)
    {
        if (pIndex / cRow < vScoreHighlight.Count) aScoreHighlight = vScoreHighlight[pIndex / cRow];
        vScoreCardItems[pIndex].SetCurrent(true);
    }

    public void SetScoreQuestion(int pIndex)
    {
        if (pIndex >= vQuestion.Count) return;
        vQuestion[pIndex].Active = true;
        vScoreCardItems[pIndex].Node.Active = false;
    }

    void ShowTotal()
    {
        if (vTextTotal) vTextTotal.Value = ChampionShipScoreCardItem.ToPar(aTotal);
    }

    /// <summary>Enters one score: the highlight moves there, then the score appears, then the sum.</summary>
    public IEnumerator SetEffectScoreCard(int pIndex, int pScore, float pEffTime, float pScoreTime, float pTotalTime, bool pNewScore)
    {
        if (!Fits(pIndex + 1, vScoreCardItems.Count, nameof(SetEffectScoreCard))) yield break;
        aTotal += pScore;
        yield return Wait.Seconds(pEffTime);
        if (aScoreHighlight is { } row)
        {
            row.vObj.SetParent(vScoreCardItems[pIndex].Node, false);
            row.vObj.LocalPosition = row.vObj.LocalPosition with { X = 0 };
            row.vObj.Active = true;
            foreach (var more in row.vHighlight) more.Active = true;
        }
        yield return Wait.Seconds(pScoreTime);
        if (pNewScore) vScoreCardItems[pIndex].SetScore(pScore, false, true);
        yield return Wait.Seconds(pTotalTime);
        ShowTotal();
    }
}
