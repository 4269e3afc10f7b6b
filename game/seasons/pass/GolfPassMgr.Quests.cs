using PASS_MISSION_TYPE = TeeSurge.PassQuestPointSpecTable.PASS_MISSION_TYPE;

namespace TeeSurge;

/// <summary>The goods of the quest pass and the day's quests.</summary>
public partial class GolfPassMgr
{
    public sealed record LobbyRewardsInfo(List<QuestGoods?> vList, int vMinIdx)
    {
        public bool IsEmpty => vList.Count == 0;
    }

    /// <summary>
    /// cNothing stands for no row; it is so large that Math.Min prefers a real one.
    /// </summary>
    const int cNothing = 999, cLines = 3;

    public QuestAchieve? aPassData { get; private set; }
    /// <summary>All lines together.</summary>
    public List<QuestGoods>? aPassRewardList { get; private set; }
    /// <summary>By line: free, first pass, second pass.</summary>
    public Dictionary<int, List<QuestGoods>>? aPassRewardDict { get; private set; }
    public QuestDaily? aPassDailyQuest { get; private set; }

    /// <summary>None changes nothing, here and below.</summary>
    public void UpdateQuestAchieve(QuestAchieve? pQuestAchieve) => aPassData = pQuestAchieve ?? aPassData;
    public void UpdateQuestDaily(QuestDaily? pQuestDaily) => aPassDailyQuest = pQuestDaily ?? aPassDailyQuest;

    public void UpdateQuestReward(QuestGoodsList? pQuestGoodsList)
    {
        // Both views change together, so that the flat list and the lines describe the same gifts.
        if (pQuestGoodsList != null) (aPassRewardList, aPassRewardDict) = (pQuestGoodsList.aQuestGoodsList, pQuestGoodsList.aDictQuestList);
    }

    /// <summary>
    /// Empty when the gifts haven't come or the line is missing, so callers needn't check for null.
    /// </summary>
    List<QuestGoods> Line(int pType) => aPassRewardDict?.GetValueOrDefault(pType) ?? [];

    public virtual int GetMyPoint() => aPassData?.aPoint ?? 0;

    public virtual int GetMaxPoint()
    {
        // Takes the last gift's points as the highest, which holds only for a sorted line.
        if (Line(0) is [.., var last]) return last.aPoint;
        Logger.LogError("GetMaxPoint is Invalid");
        return 0;
    }

    /// <summary>
    /// A percentage of the highest points in all lines: 50 of 200 gives 25. It isn't capped at 100,
    /// and is 0 without gifts or when the highest is 0, which avoids a division by zero.
    /// </summary>
    public virtual float NowAchieveRate() => aPassRewardList is { Count: > 0 } goods && goods.Max(item => item.aPoint) is > 0 and var most ? GetMyPoint() * 100f / most : 0;

    public QuestGoods? GetRewardByIdx(int pType, int pIdx) => Line(pType).ElementAtOrDefault(pIdx);
    /// <summary>
    /// With gifts at 10, 20 and 30, 15 points find the one at 20; above 30 the result is null.
    /// </summary>
    public QuestGoods? GetRewardByPoint(int pType, int pPoint) => Line(pType).Find(goods => goods.aPoint >= pPoint);
    /// <summary>The rows, each with one gift of every line.</summary>
    public int GetRewardCount() => (aPassRewardList?.Count ?? 0) / cLines;
    public bool IsPassClear() => Line(0) is [.., var last] && GetMyPoint() >= last.aPoint;

    /// <summary>Where the list scrolls to: the first gift not taken, else the last one.</summary>
    public int GetIdxByItemGet(int pType)
    {
        // For a pass that isn't active the result is 999, not a row, so check for it before using
        // it as an index.
        if (pType == 1 && !IsActivePass1() || pType == 2 && !IsActivePass2()) return cNothing;
        var line = Line(pType);
        return line.FindIndex(goods => goods.aItemGet == 0) is >= 0 and var index ? index : Math.Max(0, line.Count - 1);
    }

    public int GetIdxByNowPoint()
    {
        var line = Line(0);
        // Points that equal a gift's give that gift's index; beyond the last gift the result is
        // the line's count, one past its end.
        return line.FindIndex(goods => goods.aPoint >= GetMyPoint()) is >= 0 and var index ? index : line.Count;
    }

    /// <summary>
    /// The gift just before the first one not taken: if that is at index 2, the one at index 1.
    /// Null below index 2, and also when all are taken.
    /// </summary>
    public QuestGoods? GetLobbyCurrentReward() => Line(0) is var line && line.FindIndex(goods => goods.aItemGet == 0) is >= 2 and var next ? line[next - 1] : null;
    /// <summary>
    /// When all are taken the last gift stays; null only for an empty line.
    /// </summary>
    public QuestGoods? GetLobbyNextReward() => Line(0) is var line ? line.Find(goods => goods.aItemGet == 0) ?? line.LastOrDefault() : null;

    /// <summary>The first row that has a gift to take; an empty list when there is none.</summary>
    public LobbyRewardsInfo? GetLobbyRewards()
    {
        // Null means that the gifts haven't come, unlike the empty list for nothing to take.
        if (aPassRewardDict == null) return null;
        // The lowest row wins: with 4 in the free line, 2 in the first pass and the second not
        // active, it is row 2. The list then holds that row's gift of all three lines, whether or
        // not each can be taken.
        var first = Math.Min(Claimable(0), Math.Min(IsActivePass1() ? Claimable(1) : cNothing, IsActivePass2() ? Claimable(2) : cNothing));
        return first == cNothing ? new([], cNothing) : new([.. Enumerable.Range(0, cLines).Select(line => GetRewardByIdx(line, first))], first);

        int Claimable(int pLine) => Line(pLine).FindIndex(goods => goods.aItemGet == 0 && goods.aPoint <= (aPassData?.aPoint ?? 0)) is >= 0 and var index ? index : cNothing;
    }

    /// <summary>A quest of the day that is done and whose points wait.</summary>
    public virtual PassQuestPointSpec? GetUnCompletedDailyQuest(PASS_MISSION_TYPE mission_type)
    {
        if (aPassDailyQuest is not { } day) return null;
        var quests = PassQuestPointSpecTable.get.GetTypeSpecList((int)mission_type);
        // A bag quest waits while aDailyBagCountACC has reached its need and aDailyBagCount
        // hasn't: for a need of 3, counts of 3 and 0 find it, 3 and 3 don't.
        return mission_type switch
        {
            PASS_MISSION_TYPE.OPEN_GOLFBAG => quests?.Find(quest => quest.aCompleteNeedCount <= day.aDailyBagCountACC && quest.aCompleteNeedCount > day.aDailyBagCount),
            PASS_MISSION_TYPE.DAILY_LOGIN when day.aDailyPoint < 1 => quests?.FirstOrDefault(),
            _ => null,
        };
    }

    public bool IsDailyQuestComplete() => GetUnCompletedDailyQuest(PASS_MISSION_TYPE.DAILY_LOGIN) != null || GetUnCompletedDailyQuest(PASS_MISSION_TYPE.OPEN_GOLFBAG) != null;

    /// <summary>
    /// The lower of the two counts decides, so both must reach the last quest's need: 5 and 3
    /// against 5 is not clear.
    /// </summary>
    public bool IsOpenBagQuestClear() => aPassDailyQuest is { } day && PassQuestPointSpecTable.get.GetTypeSpecList((int)PASS_MISSION_TYPE.OPEN_GOLFBAG) is [.., var last]
        && Math.Min(day.aDailyBagCountACC, day.aDailyBagCount) >= last.aCompleteNeedCount;

    public DateTime GetDailyQuestEndTime()
    {
        if (aPassDailyQuest is { } day) return day.aQuestDate.AddDays(1);
        Logger.LogError("GetDailyQuestEndTime - aPassDailyQuest is null!");
        // Without the day's data the end is now, which leaves about no time remaining.
        return TimeUtil.UtcNow;
    }

    public string GetDailyQuestRemainTime() => StringBuilderUtil.get.GetRemainTimeStringHM(GetDailyQuestEndTime() - TimeUtil.UtcNow);

    /// <summary>The quest passes that aren't bought yet, for the shop's banner.</summary>
    public List<ShopBannerData2> GetBannerDatas()
    {
        List<ShopBannerData2> banners = [];
        if (GetPassEndTime() <= TimeUtil.UtcNow) return banners;
        // Before the pass data has come neither pattern matches, so no banner appears.
        if (aPassData is { aPass1: 0 }) banners.Add(ShopBannerData2.InitPass(1));
        if (aPassData is { aPass2: 0 }) banners.Add(ShopBannerData2.InitPass(2));
        return banners;
    }
}
