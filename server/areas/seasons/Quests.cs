/*
 * Hands out rewards for trophies, for finished tours and for the day's activity, and marks the two
 * passes as owned when their products are delivered. Handlers check the player's record, change it
 * and put it in the reply. What touches the daily counters calls Day first, so that values of an
 * earlier day are gone before they are read. MatchEnded makes a tour's reward ready and the tour
 * handler gives it out, while BagOpened counts towards the bag points.
 */
namespace TeeSurge.Server;

/// <summary>The trophy road, the tours' own rewards and the day's counters.</summary>
public sealed class Quests : Area
{
    /// <summary>
    /// Ready and Taken are the states in aUserTourTrophyDic; a tour without an entry reads as 0,
    /// which is neither.
    /// </summary>
    const int Ready = 1, Taken = 2, DailyPoints = 10, BagPoints = 5, BagsForPoints = 3;

    public override void Register()
    {
        On<HttpPacketQuest>((me, packet) =>
        {
            Day(me);
            (packet.vQuestGoods, packet.vQuestAchieve, packet.vQuestDaily, packet.vReservedPoints) = (new(), me.Quests, me.QuestDay, new());
        });
        On<HttpPacketAddQuestDailyPoint>((me, packet) =>
        {
            Day(me);
            if (me.QuestDay.aDailyPoint != 0) throw new GameError(ERRCODE.ERROR_QUEST_DAILY_POINT_ALREAY_GET);
            // The inner assignment marks the day's points as taken and its value goes on to the
            // total: 0 becomes 10, and a second request meets the check above.
            me.Quests.aPoint += me.QuestDay.aDailyPoint = DailyPoints;
            (packet.vQuestAchieve, packet.vQuestDaily) = (me.Quests, me.QuestDay);
        });
        On<HttpPacketAddQuestDailyBagPoint>((me, packet) =>
        {
            Day(me);
            if (me.QuestDay.aDailyBagPoint != 0) throw new GameError(ERRCODE.ERROR_QUEST_DAILY_BAG_POINT_ALREAY_GET);
            // Two bags today are refused, the third opens the reward.
            if (me.QuestDay.aDailyBagCount < BagsForPoints) throw new GameError(ERRCODE.ERROR_QUEST_DAILY_LESS_BAG_UNLOCK_COUNT);
            me.Quests.aPoint += me.QuestDay.aDailyBagPoint = BagPoints;
            (packet.vQuestAchieve, packet.vQuestDaily) = (me.Quests, me.QuestDay);
        });
        On<HttpPacketBuyQuestPass>((me, packet) =>
        {
            // The product comes from the pass table and not from the request; ids other than 1 and
            // 2 are refused before any receipt is looked at.
            var product = packet.vPass is 1 or 2 ? PassSpecTable.get.GetSpec(packet.vPass)!.GetStoreID() : throw new GameError(ERRCODE.ERROR_QUEST_INVALID_SPEC);
            World.Receipts.Deliver(me, packet.vPurchase, product);
            packet.vQuestAchieve = me.Quests;
        });
        // The quest pass has no rewards while the season pass runs.
        On<HttpPacketGainQuestGoods>((_, _) => throw new GameError(ERRCODE.ERROR_QUEST_GOODS_GAIN));
        On<HttpPacketGetTrophyQuestReward>((me, packet) =>
        {
            var quest = QuestSpecTable.get.GetSpec(me.Info.aQuestVersion, packet.vQuestId) ?? throw new GameError(ERRCODE.ERROR_QUEST_INVALID_SPEC);
            if (me.TrophyQuests.Exists(q => q.aQuestId == quest.aQuestId)) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_ALREADY_GAIN);
            // Having exactly the needed number of trophies is enough.
            if (quest.aTrophyCount > me.Info.aMaxTrophies) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_GAIN);
            me.TrophyQuests.Add(packet.vTrophyQuest = new() { aQuestId = quest.aQuestId, aRecvDate = Now });
            Fill(packet, me, Grants.Give(me, quest.aReward));
        });
        On<HttpPacketTourTrophyReward>((me, packet) =>
        {
            // A tour that isn't finished (0) and one already paid out (Taken) both fail here.
            if (me.TourRewards.aUserTourTrophyDic.GetValueOrDefault(packet.vTourNo) != Ready || GolfTourSpecTable.get.GetSpec(packet.vTourNo) is not { } tour) throw new GameError(ERRCODE.ERROR_QUEST_GOODS_GAIN);
            me.TourRewards.aUserTourTrophyDic[packet.vTourNo] = Taken;
            packet.vTourTrophyDic = me.TourRewards;
            Fill(packet, me, Grants.Open(me, tour.aTrophyReward));
        });
    }

    public override bool Deliver(Player me, string product, string payload, Grants.Given given)
    {
        // Only the pass flag is set and given stays untouched; false means that the product is
        // neither pass.
        if (product == PassSpecTable.get.GetSpec(1)?.GetStoreID()) me.Quests.aPass1 = 1;
        else if (product == PassSpecTable.get.GetSpec(2)?.GetStoreID()) me.Quests.aPass2 = 1;
        else return false;
        return true;
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        Day(me);
        (to.vQuestGoods, to.vQuestAchieve, to.vQuestDaily, to.vReservedPoints) = (new(), me.Quests, me.QuestDay, new());
    }

    public override void MatchEnded(Player me, MatchReport report)
    {
        // TryAdd leaves an existing entry alone, so a later match in the tour can't turn Taken
        // back into Ready.
        if (GolfTourSpecTable.get.GetSpec(report.Channel) is { } tour && !report.IsSolo && me.Tours.aUserTourDic.GetValueOrDefault(report.Channel) >= tour.aMaxTrophy)
            me.TourRewards.aUserTourTrophyDic.TryAdd(report.Channel, Ready);
    }

    public void BagOpened(Player me)
    {
        // Counting before the change of day would add the bag to the old record, which the next
        // call of Day replaces.
        Day(me);
        me.QuestDay.aDailyBagCount++;
        me.QuestDay.aDailyBagCountACC++;
    }

    void Day(Player me)
    {
        // The running total is the one value carried over: after 4 bags yesterday and 20 in all,
        // today starts with 0 and 20.
        if (!IsToday(me.QuestDay.aQuestDate)) me.QuestDay = new(Now.Date, 0, 0, 0, me.QuestDay.aDailyBagCountACC);
    }
}
