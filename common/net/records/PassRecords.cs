/*
 * Keeps the season pass and the quest pass as plain records: the player's standing, the rewards
 * per tier or point, the running dates and the daily counters. Most values are stored just as they
 * are read. Three records add something in AfterRead, once their keyed values are there:
 * SurgePassAchieve derives the user type from the tier buff, and the two quest lists group their
 * entries into dictionaries. These derived values are snapshots, so code that changes the source
 * values later must renew them itself.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>The player's standing in the season pass.</summary>
    public class SurgePassAchieve : IWireHook
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("year")] public int aYear { get; set; }
        [Key("month")] public int aMonth { get; set; }
        [Key("buypass")] public int aBuyPass { get; set; }
        [Key("buypass_double")] public int aBuyPassDouble { get; set; }
        [Key("buypass2")] public int aBuyPass2 { get; set; }
        [Key("prev_buypass")] public int aPrevBuyPass { get; set; }
        [Key("tier_point")] public int aTierPoint { get; set; }
        [Key("bonus_point")] public int aBonusPoint { get; set; }
        [Key("bonus_count")] public int aBonusCount { get; set; }
        [Key("hidden_point")] public int aHiddenPoint { get; set; }
        [Key("tier_buff")] public int aTierBuff { get; set; }
        [Key("start_date")] public DateTime aStartDate { get; set; }
        [Key("end_date")] public DateTime aEndDate { get; set; }
        [Key("version")] public int aVersion { get; set; }
        [Key("pass_type")] public int aPassType { get; set; }
        [Key("buypass_b")] public int aBuyPassB { get; set; }
        [Key("buypass_b_double")] public int aBuyPassBDouble { get; set; }
        [Key("bonus_count_b")] public int aBonusCountB { get; set; }
        /// <summary>
        /// Not on the wire but derived in AfterRead. The copying constructor has to carry it over,
        /// because a copy isn't read and the hook doesn't run for it.
        /// </summary>
        public int aUserType { get; set; }

        /// <summary>
        /// Has to be written out, since the copying constructor below removes the one that the
        /// language would supply. A record made this way has user type 0 until it is read or set,
        /// even though its tier buff is 0 as well.
        /// </summary>
        public SurgePassAchieve() { }

        /// <summary>A copy without dates and version.</summary>
        public SurgePassAchieve(SurgePassAchieve pSrc)
        {
            (aSeason, aYear, aMonth, aPassType, aUserType) = (pSrc.aSeason, pSrc.aYear, pSrc.aMonth, pSrc.aPassType, pSrc.aUserType);
            (aBuyPass, aBuyPassDouble, aBuyPass2, aPrevBuyPass) = (pSrc.aBuyPass, pSrc.aBuyPassDouble, pSrc.aBuyPass2, pSrc.aPrevBuyPass);
            (aBuyPassB, aBuyPassBDouble, aBonusCountB) = (pSrc.aBuyPassB, pSrc.aBuyPassBDouble, pSrc.aBonusCountB);
            (aTierPoint, aBonusPoint, aBonusCount, aHiddenPoint, aTierBuff) = (pSrc.aTierPoint, pSrc.aBonusPoint, pSrc.aBonusCount, pSrc.aHiddenPoint, pSrc.aTierBuff);
        }

        /// <summary>
        /// A tier buff of 0 gives user type 1, and any other value, negative ones included, gives
        /// 0. Changing aTierBuff afterwards doesn't change the type.
        /// </summary>
        void IWireHook.AfterRead(bool pHadObject) => aUserType = aTierBuff == 0 ? 1 : 0;

        /// <summary>
        /// The stored month counts one lower than the result: 0 gives 1 and 11 gives 12. Use aMonth
        /// for the wire value and this for the calendar number, and don't add one twice.
        /// </summary>
        public int GetMonth() => aMonth + 1;
        /// <summary>
        /// This and the two setters below replace the value and don't add to it, so a caller that
        /// grants points must pass the new total. Nothing is checked or limited.
        /// </summary>
        public void SetTierPoint(int pTierPoint) => aTierPoint = pTierPoint;
        public void SetBonusPoint(int pBonusPoint) => aBonusPoint = pBonusPoint;
        public void SetHiddenPoint(int pHiddenPoint) => aHiddenPoint = pHiddenPoint;
    }

    /// <summary>One tier of the season pass. Slots 2 and 3 show their second form once the doubled pass is held; a purchase changes at once what a record shows.</summary>
    public class SurgePassGoods
    {
        [Key("season")] public int aSeason { get; set; }
        [Key("tier")] public int aTier { get; set; }
        [Key("tier_lock")] public int aTierLock { get; set; }
        [Key("tier_day")] public int aTierDay { get; set; }
        [Key("item1_type")] public int aItemType1 { get; set; }
        [Key("item1_code")] public int aItemCode1 { get; set; }
        [Key("item1_amount")] public int aItemAmount1 { get; set; }
        [Key("item1_get")] public int aItemGet1 { get; set; }
        /// <summary>
        /// From here on the item number on the wire and the slot number in the code part ways. Wire
        /// item 2 is the plain form of slot 2, and it is internal so that other assemblies can't
        /// take it for the form to show.
        /// </summary>
        [Key("item2_type")] internal int PlainType2 { get; set; }
        [Key("item2_code")] internal int PlainCode2 { get; set; }
        [Key("item2_amount")] internal int PlainAmount2 { get; set; }
        [Key("item2_get")] internal int PlainGet2 { get; set; }
        /// <summary>
        /// Wire item 3 is the second form of slot 2, not slot 3. The key must stay item3 although
        /// the property says 2.
        /// </summary>
        [Key("item3_type")] public int aItemType2Double { get; set; }
        [Key("item3_code")] public int aItemCode2Double { get; set; }
        [Key("item3_amount")] public int aItemAmount2Double { get; set; }
        [Key("item3_get")] public int aItemGet2Double { get; set; }
        /// <summary>
        /// Slot 3 follows the same pattern two numbers further on: wire item 4 is its plain form
        /// and item 5 its doubled one. Each form has its own "get" value, so one can't stand for
        /// the other.
        /// </summary>
        [Key("item4_type")] internal int PlainType3 { get; set; }
        [Key("item4_code")] internal int PlainCode3 { get; set; }
        [Key("item4_amount")] internal int PlainAmount3 { get; set; }
        [Key("item4_get")] internal int PlainGet3 { get; set; }
        [Key("item5_type")] public int aItemType3Double { get; set; }
        [Key("item5_code")] public int aItemCode3Double { get; set; }
        [Key("item5_amount")] public int aItemAmount3Double { get; set; }
        [Key("item5_get")] public int aItemGet3Double { get; set; }
        [Key("tier_grade")] public int aGrade { get; set; }
        [Key("tier_price")] public int aTierPrice { get; set; }
    }

    public class SurgePassGoodsList { [Key("")] public List<SurgePassGoods> aSurgePassGoodsList { get; set; } = []; }

    /// <summary>When a type of pass runs.</summary>
    public class PassOpDate
    {
        [Key("pass_op_type")] public int aPassOpType { get; set; }
        [Key("start_date")] public DateTime aStartTime { get; set; }
        [Key("end_date")] public DateTime aEndTime { get; set; }
    }

    public class PassOpDateList { [Key("")] public List<PassOpDate> aPassOpDateList { get; set; } = []; }

    /// <summary>The player's standing in the quest pass.</summary>
    public class QuestAchieve
    {
        [Key("point")] public int aPoint { get; set; }
        [Key("pass1")] public int aPass1 { get; set; }
        [Key("pass2")] public int aPass2 { get; set; }
        [Key("championship")] public int aChampionship { get; set; }

        public QuestAchieve() { }
        public QuestAchieve(int pPoint, int pPass1, int pPass2, int pChampionship) => (aPoint, aPass1, aPass2, aChampionship) = (pPoint, pPass1, pPass2, pChampionship);

        /// <summary>
        /// Clears both passes but leaves the points and the championship value as they are.
        /// </summary>
        public void TestResetPurchasePass() => aPass1 = aPass2 = 0;

        /// <summary>
        /// Passes add up: calling it with 1 and then with 2 leaves both set. To hold only one, call
        /// TestResetPurchasePass first. A number other than 1 or 2 changes nothing.
        /// </summary>
        public void TestSetPurchasePass(int pPass)
        {
            if (pPass == 1) aPass1 = 1;
            if (pPass == 2) aPass2 = 1;
        }
    }

    /// <summary>The day's quest counters.</summary>
    public class QuestDaily
    {
        [Key("quest_date")] public DateTime aQuestDate { get; set; }
        [Key("daily_point")] public int aDailyPoint { get; set; }
        [Key("daily_bag_point")] public int aDailyBagPoint { get; set; }
        [Key("daily_bag_count")] public int aDailyBagCount { get; set; }
        [Key("daily_bag_count_acc")] public int aDailyBagCountACC { get; set; }

        public QuestDaily() { }
        /// <summary>
        /// Takes five values of which the last four are all int, so a swapped pair compiles without
        /// a warning. The order is that of the properties above.
        /// </summary>
        public QuestDaily(DateTime pQuestDate, int pDailyPoint, int pDailyBagPoint, int pDailyBagCount, int pDailyBagCountACC) =>
            (aQuestDate, aDailyPoint, aDailyBagPoint, aDailyBagCount, aDailyBagCountACC) = (pQuestDate, pDailyPoint, pDailyBagPoint, pDailyBagCount, pDailyBagCountACC);
    }

    /// <summary>One reward of the quest pass.</summary>
    public class QuestGoods
    {
        [Key("pass_type")] public int aPassType { get; set; }
        [Key("origin_point")] public int aOriginPoint { get; set; }
        [Key("point")] public int aPoint { get; set; }
        [Key("item_type")] public int aItemType { get; set; }
        [Key("item_code")] public int aItemCode { get; set; }
        [Key("item_amount")] public int aItemAmount { get; set; }
        [Key("item_get")] public int aItemGet { get; set; }
        [Key("item_effect")] public int aItemEffect { get; set; }

        public QuestGoods() { }
        /// <summary>
        /// Seven of these eight parameters could be mixed up with their neighbours unnoticed, as
        /// all are int; pOriginPoint comes before pPoint, as in the properties.
        /// </summary>
        public QuestGoods(int pPassType, int pOriginPoint, int pPoint, int pItemType, int pItemCode, int pItemAmount, int pItemGet, int pItemEffect)
        {
            (aPassType, aOriginPoint, aPoint) = (pPassType, pOriginPoint, pPoint);
            (aItemType, aItemCode, aItemAmount, aItemGet, aItemEffect) = (pItemType, pItemCode, pItemAmount, pItemGet, pItemEffect);
        }
    }

    public class QuestGoodsList : IWireHook
    {
        /// <summary>
        /// Treat this as the source and the dictionary below as its index. Adding to or removing
        /// from this list after reading leaves the index as it was.
        /// </summary>
        [Key("")] public List<QuestGoods> aQuestGoodsList { get; set; } = [];
        /// <summary>The same by pass type.</summary>
        public Dictionary<int, List<QuestGoods>> aDictQuestList { get; private set; } = [];

        /// <summary>
        /// Goods keep their list order within a group: pass types 1, 2, 1 give key 1 with the first
        /// and third goods and key 2 with the second. A type without goods has no key, so look it
        /// up with TryGetValue. Both collections hold the same objects, so a changed aItemGet shows
        /// in both.
        /// </summary>
        void IWireHook.AfterRead(bool pHadObject) => aDictQuestList = aQuestGoodsList.GroupBy(goods => goods.aPassType).ToDictionary(group => group.Key, group => group.ToList());
    }

    /// <summary>Quest points held back for a mission.</summary>
    public class QuestReservedPoint
    {
        [Key("idx")] public int aIdx { get; set; }
        [Key("mission_type")] public int aMissionType { get; set; }
        [Key("mission_condition")] public int aMissionCondition { get; set; }
        [Key("point")] public int aPoint { get; set; }

        public QuestReservedPoint() { }
        public QuestReservedPoint(int pIdx, int pMissionType, int pMissionCondition, int pPoint) =>
            (aIdx, aMissionType, aMissionCondition, aPoint) = (pIdx, pMissionType, pMissionCondition, pPoint);
    }

    public class QuestReservedPointList : IWireHook
    {
        /// <summary>
        /// May hold several entries with the same aIdx, which is why the index below maps to lists
        /// and not to single entries.
        /// </summary>
        [Key("")] public List<QuestReservedPoint> aQuestReservedList { get; set; } = [];
        /// <summary>The same by mission index.</summary>
        public Dictionary<int, List<QuestReservedPoint>> aDictReservedList { get; private set; } = [];

        /// <summary>
        /// Built anew at each reading, so a dictionary fetched earlier keeps the old groups. An
        /// empty list gives an empty dictionary, and an index without points is absent rather than
        /// mapped to an empty list.
        /// </summary>
        void IWireHook.AfterRead(bool pHadObject) => aDictReservedList = aQuestReservedList.GroupBy(point => point.aIdx).ToDictionary(group => group.Key, group => group.ToList());
    }
}
