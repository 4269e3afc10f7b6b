/*
 * Builds sample data for two kinds of season and hands it to the shared NewGolfPassMgr, which then
 * answers the pages from it. Fill makes the tiered season from one record and a row from Tier for
 * each tier, while FillQuests makes the older kind from rows of quests. Both take their gifts from
 * Gift, which goes round one small table.
 */
namespace TeeSurge;

/// <summary>A made-up season, as its page shows it without a server.</summary>
static class PassScreens
{
    const int cTiers = 31, cQuestRows = 20, cPointsPerTier = 10, cDays = 28;

    static readonly (int Type, int Code, int Amount)[] sGifts = [(3, 0, 300), (2, 2004, 9), (4, 0, 10), (6, 2, 1), (4, 0, 60), (1, 1401, 6), (3, 0, 600), (6, 4, 1)];

    /// <param name="pPoints">All that were gained.</param>
    public static void Fill(int pPoints, bool pHasPass, int pFrozen = 15)
    {
        var start = TimeUtil.TimeZoneNow.Date.AddDays(-9);
        SurgePassAchieve record = new()
        {
            aSeason = 6, aYear = start.Year, aMonth = start.Month - 1, aPassType = 1, aTierPoint = pPoints, aStartDate = start, aEndDate = start.AddDays(cDays), aBuyPass = pHasPass ? 1 : 0,
        };
        // Index of the last tier that is taken: 124 points give 124 / 10 - 1 = 11, so tiers 0 to
        // 11 are taken. Below 10 points it is -1 and none is.
        var taken = pPoints / cPointsPerTier - 1;
        NewGolfPassMgr.instance.UpdateData(2, null, record, new() { aSurgePassGoodsList = [.. Enumerable.Range(0, cTiers).Select(tier => Tier(tier, pFrozen, taken))] }, cPointsPerTier, 50, 20, "SurgePass_Season_2", 1, 2, 20, 40, true);
    }

    /// <summary>A season of the kind before the tiers.</summary>
    public static void FillQuests()
    {
        var pass = NewGolfPassMgr.instance;
        var now = TimeUtil.UtcNow;
        pass.UpdatePassAchieve(new() { aYear = now.Year, aMonth = now.Month - 1 }, true);
        pass.setSeasonType(SeasonType.Old);
        pass.UpdateQuestAchieve(new(64, 1, 0, 0));
        pass.UpdateQuestDaily(new(TimeUtil.UtcNow.Date, 0, 0, 1, 2));
        List<QuestGoods> goods = [.. Enumerable.Range(0, 3 * cQuestRows).Select(i => (Line: i / cQuestRows, Row: i % cQuestRows))
            .Select(at => (at.Line, at.Row, Gift: Gift(at.Row * 2 + at.Line * 3))).Select(at => new QuestGoods(at.Line, (at.Row + 1) * 10, (at.Row + 1) * 10, at.Gift.Item1, at.Gift.Item2, at.Gift.Item3, at.Row < 4 && at.Line < 2 ? 1 : 0, 0))];
        // The list is made by hand, so its read hook is called by hand too, before the manager
        // gets it.
        QuestGoodsList list = new() { aQuestGoodsList = goods };
        ((IWireHook)list).AfterRead(true);
        pass.UpdateQuestReward(list);
    }

    /// <summary>
    /// Tiers from pFrozen on are locked, and whole-number division spreads their days: with 15,
    /// tiers 15 and 16 get day 11, tier 17 day 12 and tier 30 day 21.
    /// </summary>
    static SurgePassGoods Tier(int pTier, int pFrozen, int pTaken)
    {
        (int Type, int Code, int Amount) free = Gift(pTier), a = Gift(pTier + 3), b = Gift(pTier * 3 + 2);
        var isTaken = pTier <= pTaken ? 1 : 0;
        return new()
        {
            aTier = pTier, aTierDay = pTier < pFrozen ? 1 : 11 + (pTier - pFrozen) * 2 / 3, aTierLock = pTier >= pFrozen ? 1 : 0, aTierPrice = 80 + 2 * pTier,
            aItemType1 = free.Type, aItemCode1 = free.Code, aItemAmount1 = free.Amount, aItemGet1 = isTaken,
            PlainType2 = a.Type, PlainCode2 = a.Code, PlainAmount2 = a.Amount, PlainGet2 = isTaken, PlainType3 = b.Type, PlainCode3 = b.Code, PlainAmount3 = b.Amount,
            aItemType2Double = a.Type, aItemCode2Double = a.Code, aItemAmount2Double = a.Amount * 2, aItemGet2Double = isTaken,
            aItemType3Double = b.Type, aItemCode3Double = b.Code, aItemAmount3Double = b.Amount * 2,
        };
    }

    /// <summary>
    /// Wraps round the eight entries, so 8 gives the first again; the number must not be negative.
    /// </summary>
    static (int, int, int) Gift(int pNumber) => sGifts[pNumber % sGifts.Length];
}
