/*
 * Shows clan battle rankings and a season's round scores. ClanBattleRankingPopup takes the rankers
 * from the server or from a finished season and gives them to ClanBattleRankingList. GetRows there
 * puts gap and minimum-play rows between them, and ClanBattleRankingListItem draws a row, looking
 * at the one before it to explain a tie. The rankers must arrive in display order with those short
 * of plays last, because they are walked once and not sorted. ClanBattleSeasonResultScorePopup
 * works by itself on one clan's result.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The clans of a season by place, with the places that are left out and those that have none.</summary>
public sealed class ClanBattleRankingList : Component
{
    public ListState vList = null!;
    public ScrollView vScroll = null!;

    /// <summary>What a row shows.</summary>
    /// <param name="aRank">Of a gap its size.</param>
    public readonly record struct RankerItem(ClanBattleRankingListItem.EItemType aType, int aRank, int aMaxRank, ClanBattleRanker? aRanker);

    public static List<RankerItem> GetRows(int pMaxRanking, List<ClanBattleRanker> pRankers, int pMinimum)
    {
        List<RankerItem> rows = [];
        // With previous at 0, a list that begins at place 5 opens with a gap row of 5.
        var (below, ties, previous) = (false, 0, 0);
        foreach (var ranker in pRankers)
        {
            var season = ranker.aSeasonRankInfo!;
            // The first clan with too few plays brings the dividing row. The flag then stays set,
            // so that row comes once and no gaps follow it.
            if (!below && season.aPlayCount < pMinimum)
            {
                rows.Add(new(ClanBattleRankingListItem.EItemType.MinPlayCount, 0, 0, null));
                below = true;
            }
            // Clans that share a place are counted, because they use up the places after it. With
            // places 3, 3, 3, 11 ties is 2 and the gap becomes 11 - 3 - 2 = 6.
            if (season.aRanking == previous) ties++;
            else
            {
                // Small jumps get no row: from 3 to 5 the difference is 2, which isn't above 0 +
                // 2. From 3 to 11 it is 8, and the row carries 8, the distance between the two
                // places.
                if (!below && season.aRanking - previous > ties + 2) rows.Add(new(ClanBattleRankingListItem.EItemType.Gap, season.aRanking - previous - ties, 0, null));
                ties = 0;
            }
            previous = season.aRanking;
            rows.Add(new(ClanBattleRankingListItem.EItemType.Normal, season.aRanking, pMaxRanking, ranker));
        }
        return rows;
    }

    public void InitList(int pMaxRanking, List<ClanBattleRanker> pRankers)
    {
        var rows = GetRows(pMaxRanking, pRankers, ClanBattleRankingListItem.Minimum);
        // Without an own clan the sample's id is used, so that the sample season also has a row to
        // mark and scroll to.
        var mine = ClanNameNationEmblemItem.aMine?.aClanID ?? ClanBattleSamples.Mine.aClanID;
        // The index goes along with the row so that Set can be given the row before it, which may
        // be a gap without a ranker.
        vList.Fill(rows.Index().ToList(), (row, item) =>
        {
            row.Get<ClanBattleRankingListItem>()!.Set(item.Item, item.Index > 0 ? rows[item.Index - 1] : null, mine);
            ClanOffers.Enter(row, item.Index);
        });
        Run(FocusMyRank(rows.FindIndex(row => row.aRanker?.aSeasonRankInfo!.aClanId == mine), rows.Count));
    }

    IEnumerator FocusMyRank(int pRow, int pRows)
    {
        // Waits until the frame has ended, so that the position is set after the rows were filled.
        yield return Wait.FrameEnd;
        // 1 is the top and 0 the bottom: row 3 of 7 gives 1 - 3 / 6 = 0.5. A clan that isn't
        // listed goes to the top, and fewer than two rows would make the divisor 0.
        vScroll.Normalized = new(0, pRow < 0 || pRows < 2 ? 1 : 1 - (float)pRow / (pRows - 1));
    }
}

/// <summary>A clan of the ranking, or what parts two of them.</summary>
public sealed class ClanBattleRankingListItem : Component
{
    public enum EItemType { Normal, Gap, MinPlayCount }

    public ClanRow vInfo = null!;
    public Node vGapObj = null!, vCompareObj = null!, vRewardObj = null!;
    public Text vTextGap = null!;
    public Image vIconBox = null!;
    /// <summary>Behind the medals of the first places.</summary>
    public Node[] vEffectRank = [];
    const string cUnknown = "Unknown";
    /// <summary>
    /// Kept for OnClickDiffIcon; while it is empty the icon that opens it is hidden.
    /// </summary>
    string mWhy = "";

    public static int Minimum => ClanBattleMatchSpecTable.get.GetValue("RankingMinimumPlay");

    public void Set(ClanBattleRankingList.RankerItem pRow, ClanBattleRankingList.RankerItem? pPrevious, long pMine)
    {
        vInfo.Show(pRow.aType == EItemType.Normal);
        vGapObj.Active = pRow.aType != EItemType.Normal;
        Node.Rect!.Size = (pRow.aType == EItemType.Normal ? vInfo.Node : vGapObj).Rect!.Size;
        // Gaps and the dividing row have no ranker and end here with their text.
        if (pRow.aRanker is not { aSeasonRankInfo: { } season } ranker)
        {
            vTextGap.Value = pRow.aType == EItemType.Gap ? Words.Of("ClanMatchRankingPositions", pRow.aRank) : Words.Of("ClanMatchRankingMininumPlay", Minimum);
            return;
        }
        // A clan at place 0 or with too few plays is listed but not placed: it gets a dash, no
        // medal, no reason and no bag.
        var counts = pRow.aRank != 0 && season.aPlayCount >= Minimum;
        var total = season.aPlayCount != 0 && season.aTotalScore != ClanRules.cNoTotal ? ClanHoleSelectAccScore.Signed($"{season.aTotalScore}") : "-";
        // A ranker can come without clan info; a made-up record named Unknown then keeps the row
        // drawable.
        vInfo.Init(new(ranker.aClanInfo ?? new() { aName = cUnknown, aEmblem01 = 1, aEmblem02 = 1, aEmblem03 = 1, aEmblem04 = 1 }), counts ? pRow.aRank : 0, total, season.aClanId == pMine);
        if (!counts)
        {
            // Init was given 0 as the place, so the dash has to be written after it.
            vInfo.vPlace.Show(true);
            vInfo.vPlace.Value = "-";
        }
        for (var i = 0; i < vEffectRank.Length; i++) vEffectRank[i].Active = counts && pRow.aRank == i + 1;
        // Equal places need no reason, and after a gap or the dividing row there is no ranker to
        // compare with.
        mWhy = counts && pPrevious is { aRanker: { } before } previous && previous.aRank != pRow.aRank ? Compare(before, ranker) : "";
        vCompareObj.Active = mWhy != "";
        var bag = counts ? GetBag(pRow.aRank, pRow.aMaxRank) : 0;
        vRewardObj.Active = bag != 0;
        if (GolfBoxSpecTable.get.GetSpec(bag) is { } box && CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } picture) vIconBox.Sprite = picture;
    }

    /// <summary>
    /// A bag set for the exact place wins over one by rate. Place 12 of 24 gives the rate 12 * 100
    /// / 24 = 50, cut to a whole number. A pMaxRank of 0 allows no rate, and -1 passes pRank * -100
    /// instead.
    /// </summary>
    static int GetBag(int pRank, int pMaxRank)
    {
        var bag = ClanBattleRankRewardSpecTable.get.GetItemBoxID(pRank);
        return bag != 0 || pMaxRank == 0 ? bag : ClanBattleRankRewardSpecTable.get.GetItemBoxIDByRate(pMaxRank == -1 ? pRank * -100 : pRank * 100 / pMaxRank);
    }

    /// <summary>Why of two clans with the same total one stands before the other.</summary>
    public static string Compare(ClanBattleRanker pBefore, ClanBattleRanker pRanker)
    {
        ClanBattleSeason a = pBefore.aSeasonRankInfo!, b = pRanker.aSeasonRankInfo!;
        if (a.aTotalScore != b.aTotalScore) return "";
        // The order of the entries is the order of the tie-break; the first one in which the lower
        // clan has less is named. In the sample season two clans stand at -43 with 2 and 1 eagles,
        // so the text names the eagles.
        foreach (var (key, first, second) in new[]
        {
            ("HoleInType_HoleInOne", a.aHolesInOne, b.aHolesInOne), ("HoleInType_Albatross", a.aAlbatross, b.aAlbatross), ("HoleInType_Eagle", a.aEagles, b.aEagles), ("HoleInType_Birdie", a.aBirdies, b.aBirdies),
            ("HoleInType_Par", a.aPars, b.aPars), ("ScorePopup_Compare_Result4", a.aPlayCount, b.aPlayCount), ("ScorePopup_Compare_Players", a.aPlayers, b.aPlayers),
        })
            if (second < first) return $"{Words.Of("Championship_CompareReason", Words.Of(key).TrimEnd('!'))}\n{pBefore.aClanInfo?.aName ?? cUnknown} : {first}\n{pRanker.aClanInfo?.aName ?? cUnknown} : {second}";
        return "";
    }

    public void OnClickDiffIcon() => UIPopupComm.MessageBox(mWhy);
    public void OnClickClanProfile() => ClanHoleSelectPopup.ShowProfile(this, vInfo.aClan);
}

/// <summary>The running season's ranking. It is asked for again after a minute.</summary>
public sealed class ClanBattleRankingPopup : BasePopup
{
    static readonly TimeSpan fresh = TimeSpan.FromMinutes(1);

    public Text vTextSeason = null!;
    public ClanBattleRankingList vRankingList = null!;
    DateTime mLastPacketTime;
    (int Max, List<ClanBattleRanker> Rankers) mLast = (0, []);

    public void Init()
    {
        ActivePopup();
        // The time starts at its default, so the first opening loads. A failed request doesn't
        // move it, and the next opening asks again.
        if (TimeUtil.UtcNow - mLastPacketTime > fresh) Run(Load());
        else ShowLast();
    }

    /// <summary>A season that is over.</summary>
    public void Init(ClanBattleSeasonResult pResult)
    {
        vTextSeason.Value = Words.Of("ClanMatchSeasonNum", pResult.aSeason);
        ActivePopup();
        vRankingList.InitList(pResult.aMaxRanking, pResult.aRankers);
    }

    IEnumerator Load()
    {
        if (HttpClient.main is not { } server) yield break;
        vRankingList.vList.Load();
        var reply = server.RequestClanBattleRank();
        yield return reply;
        if (reply.aCode == ERRCODE.NONE)
        {
            (mLastPacketTime, mLast) = (TimeUtil.UtcNow, (reply.vMaxRanking, reply.vRankers));
            vTextSeason.Value = Words.Of("ClanMatchSeasonNum", reply.vSeason);
        }
        // After a failure the last rankers are shown if there are some.
        if (reply.aCode == ERRCODE.NONE || mLast.Rankers.Count > 0) ShowLast();
        else vRankingList.vList.Show(false, false, false); // no answer doesn't mean that there are none
    }

    void ShowLast() => vRankingList.InitList(mLast.Max, mLast.Rankers);

    public void Sample() => Init(ClanBattleSamples.End());
}

/// <summary>A season's end: the clan's total and each of its rounds.</summary>
public sealed class ClanBattleSeasonResultScorePopup : BasePopup
{
    const string cNone = "9999";
    const int cAcross = 5;
    static readonly Vector2 cCell = new(198.5f, 232);

    public Text vTextSeason = null!, vTextTotalScore = null!;
    public ClanNameNationEmblemItem vClan = null!;
    public Node vRound = null!;

    public void Init(ClanBattleSeasonResult pResult, ClanInfoData pClan)
    {
        vClan.Set(pClan);
        vTextSeason.Value = Words.Of("ClanMatchSeasonNum", pResult.aSeason);
        vTextTotalScore.Value = Read($"{pResult.aTotalScore}");
        Rows.Fill(vRound, (pResult.aRoundScores ?? "").Split(',').Index(), (cell, round) =>
        {
            cell.Rect!.Position = new(round.Index % cAcross * cCell.X, -(round.Index / cAcross) * cCell.Y);
            cell.Child("Round")!.Get<Text>()!.Value = $"R{round.Index + 1}";
            cell.Child("Score")!.Get<Text>()!.Value = Read(round.Item);
            ClanOffers.Enter(cell, round.Index);
        });
        ActivePopup();
    }

    /// <summary>
    /// Serves the total and the rounds alike: 9999 reads as a dash, 1 as +1 and -3 as it is.
    /// </summary>
    static string Read(string pScore) => pScore == cNone ? "-" : ClanHoleSelectAccScore.Signed(pScore);

    public void Sample() => Init(ClanBattleSamples.End(), ClanBattleSamples.Mine);
}
