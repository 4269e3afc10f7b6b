namespace TeeSurge;

/// <summary>The standings of the player's group, which begin at his own row. In all rounds but the last a line shows who goes on.</summary>
public sealed class ChampionShipRankList : Component
{
    const float cRow = 104, cLine = 64;

    public ListState vState = null!;
    /// <summary>Why two golfers with one score stand as they do.</summary>
    public Node vCompare = null!;
    public Text vCompareReason = null!, vTopUser = null!, vBottomUser = null!;

    int mCount;
    Node? mMine;

    static GameChampsData Champs => GameUserData.main.aChampsData;

    public void InitList(int pCount)
    {
        (mCount, mMine) = (pCount, null);
        vCompare.Active = false;
        // A portrait comes only into a row that is seen.
        vState.Show(true, false, false);
        vState.Fill([.. Enumerable.Range(0, pCount)], (row, index) =>
        {
            var item = row.Get<ChampionShipRankListItem>()!;
            var data = Champs.GetSortedChampsInfo(index);
            if (data?.aChampsInfo == null) item.UpdatePromotion(index);
            else item.UpdateInfo(this, data, Champs.GetSortedChampsInfo(index - 1));
            row.Rect!.Size = row.Rect.Size with { Y = data?.aChampsInfo == null ? cLine : cRow };
            if (item.aIsMine) mMine = row;
        });
        if (mMine is { } mine) vState.ScrollTo(mine);
    }

    public void UpdateList() => InitList(mCount);

    /// <summary>Two with the same total: what has decided between them, if anything.</summary>
    public void ShowCompare(CustomChampsData pUpper, CustomChampsData pLower)
    {
        var at = pLower.FirstDifference(pUpper);
        vCompare.Active = true;
        vCompareReason.Value = at < 0 ? Words.Of("Championship_CompareEqual") : Words.Of("Championship_CompareReason", pLower.GetReasonText());
        vTopUser.Value = Line(pUpper);
        vBottomUser.Value = Line(pLower);

        string Line(CustomChampsData data) => at < 0 ? ChampionShipRankListItem.NameOf(data) : $"{ChampionShipRankListItem.NameOf(data)} : {Value(data)}";

        // Totals are kept the other way round, so that more is always better.
        string Value(CustomChampsData data) => IsTotal(pLower.vCompareReason) ? ChampionShipScoreCardItem.ToPar(-data.aAllScores[at]) : data.aAllScores[at].ToString();
    }

    static bool IsTotal(CHAMPS_COMPARE_REASON pReason) => pReason is CHAMPS_COMPARE_REASON.FINAL_TOTAL_SCORE or CHAMPS_COMPARE_REASON.FINAL_OPENING_TOTAL_SCORE or CHAMPS_COMPARE_REASON.FINAL_QUALIFY_TOTAL_SCORE
        or CHAMPS_COMPARE_REASON.OPENING_TOTAL_SCORE or CHAMPS_COMPARE_REASON.OPENING_QUALIFY_TOTAL_SCORE or CHAMPS_COMPARE_REASON.QUALIFY_TOTAL_SCORE;

    public void OnClickCloseCompare() => vCompare.Active = false;
}
