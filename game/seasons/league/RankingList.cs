namespace TeeSurge;

/// <summary>A table of golfers that begins at the player's own row: a league with the lines where golfers go up and down, or the best of all, with gaps.</summary>
public sealed class RankingList : Component
{
    const int cLargestGap = 2;

    enum EItemType { Normal, Promotion, Relegation, Gap }

    /// <summary>No struct: for a list of those the runtime compiles methods while the page opens.</summary>
    sealed record Item(EItemType Type, long Rank, RankerProfile? Profile = null);

    public ListState vState = null!;

    readonly List<Item> mItems = [];
    RankingListItem? mMine;
    string mUserNickName = "";

    /// <summary>0 when he isn't in it.</summary>
    public int aMyRank { get; private set; }
    public bool aIsEmpty => mItems.Count == 0;

    static GameUserData User => GameUserData.main;

    /// <param name="pRankers">The best first.</param>
    public void InitList(GolfLeagueSpec pLeagueSpec, List<RankerProfile> pRankers)
    {
        mItems.Clear();
        for (var i = 0; i < pRankers.Count; i++)
        {
            if (i == pLeagueSpec.aPromotion && i != 0) mItems.Add(new(EItemType.Promotion, pLeagueSpec.aPromotion));
            else if (i == pLeagueSpec.aKeep) mItems.Add(new(EItemType.Relegation, pRankers.Count - i));
            mItems.Add(new(EItemType.Normal, i + 1, pRankers[i]));
        }
        Show(pLeagueSpec, null);
    }

    /// <param name="pOnClick">A tap on another golfer.</param>
    public void InitGlobal(List<GlobalRankerProfile> pRankers, Action<long> pOnClick)
    {
        mItems.Clear();
        var before = 0L;
        foreach (var ranker in pRankers)
        {
            if (ranker.aRank - before > cLargestGap) mItems.Add(new(EItemType.Gap, ranker.aRank - before));
            mItems.Add(new(EItemType.Normal, before = ranker.aRank, ranker));
        }
        Show(null, pOnClick);
    }

    void Show(GolfLeagueSpec? pSpec, Action<long>? pOnClick)
    {
        (mMine, aMyRank, mUserNickName) = (null, 0, User.aNickname);
        // A portrait comes only into a row that is seen.
        vState.Show(true, false, false);
        vState.Fill(mItems, (row, item) =>
        {
            var golfer = row.Child("Golfer")!.Get<RankingListItem>()!;
            golfer.Show(item.Type == EItemType.Normal);
            Line(row.Child("Promotion")!, item.Type == EItemType.Promotion, "League_Line_Up", item.Rank);
            Line(row.Child("Relegation")!, item.Type == EItemType.Relegation, "League_Line_Down", item.Rank);
            Line(row.Child("Gap")!, item.Type == EItemType.Gap, "League_Line_Gap", item.Rank);
            row.Rect!.Size = row.Rect.Size with { Y = item.Type == EItemType.Normal ? 120 : 72 };
            if (item.Profile is not { } profile) return;
            if (profile.aGSN == User.aGSN)
            {
                (mMine, aMyRank) = (golfer, (int)item.Rank);
                profile.aNickname = User.aNickname;
            }
            golfer.Init(item.Rank, profile, pSpec == null ? RankingListItem.EScoreType.Trophy : RankingListItem.EScoreType.Coin, pSpec == null, pOnClick);
            if (pSpec != null) golfer.SetReward(RewardOf(pSpec, (int)item.Rank));
        });
        FocusMyRank();

        static void Line(Node pLine, bool pOn, string pKey, long pCount)
        {
            pLine.Active = pOn;
            if (pOn) pLine.GetBelow<Text>(true)!.Value = Words.Of(pKey, Words.Of(pCount));
        }
    }

    /// <summary>The bag for a place; 0 for none.</summary>
    public static int RewardOf(GolfLeagueSpec pSpec, int pRank) => pRank > 0 ? pSpec.aRewards.ElementAtOrDefault(pRank - 1) : 0;

    /// <summary>Scrolls to the own row, which takes over a name that has changed.</summary>
    public void FocusMyRank()
    {
        if (mMine is not { } mine || !mine) return;
        if (mUserNickName != User.aNickname) mine.vRow.vName.Value = mUserNickName = User.aNickname;
        vState.ScrollTo(mine.Node.Parent!);
    }
}
