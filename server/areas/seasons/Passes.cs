/*
 * Answers requests to see, buy and claim the season pass, and delivers its products. Handlers
 * reach Refresh directly or through Numbers and Buy, so that me.Pass exists and belongs to the
 * present season before it is used. They make their changes first, and State then writes the pass
 * and its tiers into the answer. Buy hands on a receipt only for the present season, and Deliver
 * sets the flag on the pass.
 */
namespace TeeSurge.Server;

/// <summary>The season pass: what may be claimed and bought.</summary>
public sealed partial class Passes : Area
{
    const int PassA = 3, PassB = 7, Titles = 4;
    /// <summary>
    /// Deliver switches on these names, so a new product needs a case there or it is refused with
    /// false.
    /// </summary>
    const string ProductA = "pass_a", ProductADouble = "pass_a_double", ProductB = "pass_b", ProductBDouble = "pass_b_double", ProductSafe = "secret_safe";

    public override void Register()
    {
        // Until this runs there are no tiers, and every claim would fail as an invalid tier.
        ReadGoods();
        On<HttpPacketSurgePass>((me, packet) =>
        {
            // Comes before Title, which needs a pass; for a new player Refresh creates it on the
            // way.
            Numbers(me, packet);
            packet.vSurgePassSeasonTitleKey = Title(me);
            (packet.vSurgepassSeasonPersonal, packet.vSurgepassSeasonDays, packet.vSurgepassTierPerDay) = (FirstPersonal, Days, TiersPerDay);
        });
        On<HttpPacketBuySurgePass>((me, packet) =>
        {
            // Null also comes back when the player's season has moved on. The answer then flags
            // the change and still carries the new season's numbers.
            if (Buy(me, packet.vSeason, packet.vPurchase, packet.vBuyPassDouble > 0 ? ProductADouble : ProductA) == null) packet.vMonthChanged = 1;
            Numbers(me, packet);
            // The wait for boxes depends on pass A, so this follows the purchase and precedes the
            // copy into the answer.
            World.Area<Boxes>().Queue(me);
            packet.vGolfBox = me.Box;
        });
        On<HttpPacketBuySurgePassB>((me, packet) =>
        {
            if (Buy(me, packet.vSeason, packet.vPurchase, packet.vBuyPassDouble > 0 ? ProductBDouble : ProductB) == null) packet.vMonthChanged = 1;
            Numbers(me, packet);
            (packet.vBuyTrainingSlot, packet.trainingClubs) = (me.TrainingSlots, me.Training);
        });
        On<HttpPacketBuySurgePass2>((me, packet) =>
        {
            var bought = Buy(me, packet.vSeason, packet.vPurchase, ProductSafe);
            packet.vMonthChanged = bought == null ? 1 : 0;
            Reward(me, packet, bought ?? new());
        });
        On<HttpPacketGainSurgePassGoods>((me, packet) =>
        {
            Refresh(me);
            var (tier, slot) = (packet.vTier, packet.vPass);
            // Checked first because Gift uses the tier as an index. Slot 0 is free, slot 1 needs
            // pass A and slot 2 pass B.
            if (tier < 0 || tier >= tiers.Length || slot is < 0 or > 2) throw new GameError(ERRCODE.ERROR_NEWPASS_INVALID_SPEC);
            if (!IsOpen(me, tier, slot)) throw new GameError(ERRCODE.ERROR_NEWPASS_GOODS_GAIN);
            if (me.PassTaken.Contains(Key(tier, slot))) throw new GameError(ERRCODE.ERROR_NEWPASS_ALREADY_GAIN);
            // Tier 12 with slot 2 gives the key 122. LeaveBehind looks for the same keys, so a
            // claimed gift isn't mailed at the season's end.
            me.PassTaken.Add(Key(tier, slot));
            Reward(me, packet, Grants.Give(me, Gift(me, tier, slot)));
        });
        On<HttpPacketGainSurgePassBonus>((me, packet) =>
        {
            Refresh(me);
            // Three boxes with a plain pass A and a doubled pass B give 3 * 10 + 3 * 20 = 90 gems.
            // Without a pass or a full box the sum is 0, which is refused.
            var gems = TakeBonus(me);
            if (gems == 0) throw new GameError(ERRCODE.ERROR_NEWPASS_GOODS_GAIN);
            Reward(me, packet, Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, gems)));
        });
        On<HttpPacketSurgePassBuyTierPoint>((me, packet) =>
        {
            Refresh(me);
            var now = Standing(me);
            if (packet.vSeason != me.Pass!.aSeason) throw new GameError(ERRCODE.ERROR_NEWPASS_INVALID_SEASON);
            // Only the tier at GemLine can be bought, and not while it is the first frozen one.
            if (packet.vTier < 0 || packet.vTier != now.GemLine || packet.vTier == now.Track.FirstFrozen) throw new GameError(ERRCODE.ERROR_NEWPASS_TIER_UNLOCK);
            // Paid before booking, so an exception here leaves the points as they were.
            me.PayGems(tiers[packet.vTier].Price);
            Book(me.Pass, now.Add(PointsPerTier));
            State(me, packet);
            packet.vGems = me.Info.aGems;
        });
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        if (World.Settings.Everything) AddPoints(me, PointsWithEverything, new());
        // Filled only to be copied from, so the lobby shows the same values as the pass request.
        HttpPacketSurgePass now = new();
        Numbers(me, now);
        (to.vPassOpType, to.vPassOpDateList, to.vSurgePassAchieve, to.vSurgePassGoods) = (now.vPassOpType, now.vPassOpDateList, now.vSurgePassAchieve, now.vSurgePassGoods);
        (to.vMaxSurgePassPointPerTier, to.vMaxSurgePassBounsBoxCount, to.vSurgePassBonusGemAmount) = (now.vMaxSurgePassPointPerTier, now.vMaxSurgePassBounsBoxCount, now.vSurgePassBonusGemAmount);
        (to.vSurgePassBonusGemAmountA, to.vSurgePassBonusGemAmountB, to.vSurgePassSeasonTitleKey) = (now.vSurgePassBonusGemAmountA, now.vSurgePassBonusGemAmountB, Title(me));
        (to.vSurgepassSeasonPersonal, to.vSurgepassSeasonDays, to.vSurgepassTierPerDay, to.vPassTierBuffPoint) = (FirstPersonal, Days, TiersPerDay, HeadStartPoints);
    }

    /// <summary>Takes nothing for a season that is over: the receipt then opens the present one at the next visit to the lobby.</summary>
    Grants.Given? Buy(Player me, int season, PurchaseResultInfo receipt, string product)
    {
        // May begin a new season, so it has to come before the comparison.
        Refresh(me);
        return season == me.Pass!.aSeason ? World.Receipts.Deliver(me, receipt, product) : null;
    }

    /// <summary>Opens a pass of the present season. The safe holds gems as well.</summary>
    public override bool Deliver(Player me, string product, string payload, Grants.Given given)
    {
        Refresh(me);
        // The training percentage is read before a flag changes, because Shorten below needs both
        // the old and the new one.
        var (pass, training) = (me.Pass!, FasterTraining(me));
        if (product == ProductSafe) Grants.Give(me, given, Deal.OfProduct(product)?.Gives ?? []);
        switch (product)
        {
            case ProductA: pass.aBuyPass = 1; break;
            case ProductADouble: pass.aBuyPassDouble = 1; break;
            case ProductB: pass.aBuyPassB = 1; break;
            case ProductBDouble: pass.aBuyPassBDouble = 1; break;
            case ProductSafe: pass.aBuyPass2 = 1; break;
            default: return false;
        }
        // The end date is on the player's clock. With an offset of 120 minutes, midnight there
        // becomes 22:00 UTC the day before.
        var end = pass.aEndDate.AddMinutes(-me.Info.aTimeZoneOffset);
        // Only ever moves the date later, so a longer right to the slot is kept.
        if (HasB(me) && me.TrainingSlots.endDate < end) me.TrainingSlots.endDate = end;
        World.Area<Clubs>().Shorten(me, FasterTraining(me), training);
        return true;
    }

    /// <summary>
    /// Four titles take turns: season 6 gives 2, season 8 gives 0. Needs a pass, so Refresh must
    /// have run.
    /// </summary>
    static string Title(Player me) => $"SurgePass_Season_{me.Pass!.aSeason % Titles}";

    void State(Player me, HttpPacketPassState to)
    {
        Refresh(me);
        var pass = me.Pass!;
        (to.vPassOpType, to.vSurgePassAchieve) = (New, pass);
        to.vPassOpDateList = new() { aPassOpDateList = [new() { aPassOpType = New, aStartTime = pass.aStartDate, aEndTime = pass.aEndDate }] };
        // Reads what is taken at this moment, so callers mark a gift before they come here.
        to.vSurgePassGoods = new() { aSurgePassGoodsList = [.. tiers.Select(tier => Goods(me, tier))] };
    }

    void Numbers(Player me, HttpPacketPassNumbers to)
    {
        State(me, to);
        (to.vMaxSurgePassPointPerTier, to.vMaxSurgePassBounsBoxCount, to.vSurgePassBonusGemAmount) = (PointsPerTier, MostBonus, BonusA(me));
        (to.vSurgePassBonusGemAmountA, to.vSurgePassBonusGemAmountB) = (BonusA(me), BonusB(me));
    }

    /// <summary>
    /// Called after the goods are given, so that the state and the rewards in one answer agree.
    /// </summary>
    void Reward(Player me, HttpPacketPassReward to, Grants.Given given)
    {
        State(me, to);
        (to.vRewardList, to.vFinalAfterReward, to.vAddTierPoint) = (given.Rewards, given.Final, given.Pass.aAddTierPoint);
        (to.vAddBonusPoint, to.vAddEventPoint, to.vAddHiddenPoint) = (given.Pass.aAddBonusPoint, given.Pass.aAddEventPoint, given.Pass.aAddHiddenPoint);
    }
}
