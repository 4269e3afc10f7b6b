/*
 * Keeps a player's season pass, whose tiers open by points and by days and hold goods in three
 * slots. Register loads the tiers into goods, where a tier's number has to equal its index.
 * Refresh creates the pass, starts the next season and releases waiting points, so the handlers go
 * through it before they touch me.Pass, directly or by way of Buy, State or Numbers. Purchases run
 * from Buy to Effectuate; State fills the answers, and Numbers and Reward add to it.
 */
using System.Globalization;

namespace TeeSurge.Server;

/// <summary>The season pass: each player's seasons follow one another without a gap.</summary>
public sealed class Passes : Area
{
    const int Titles = 4, FirstSeason = 6, FirstPersonal = 5, Days = 28, PointsPerTier = 5, OpenOnFirstDay = 4, New = (int)SeasonType.New, PassA = 3;
    const int BonusPoints = 10, MostBonus = 50, BonusGemsA = 20, BonusGemsB = 40, WinPoints = 2, DefeatPoints = 1;

    const string ProductA = "pass_a", ProductB = "pass_b", ProductBDouble = "pass_b_double", ProductSafe = "secret_safe";

    SurgePassGoods[] goods = [];

    public static int FasterBoxes => PassSpecTable.get.GetSpec(PassA)?.GetBuffValue((int)GolfPassMgr.ePASSBUFFTYPE.BAG_UNLOCK_SPEED) ?? 0;
    /// <summary>
    /// Either kind of purchase counts, and a player without a pass yet gets false.
    /// </summary>
    public static bool HasA(Player me) => me.Pass is { aBuyPass: > 0 } or { aBuyPassDouble: > 0 };
    static bool HasB(Player me) => me.Pass is { aBuyPassB: > 0 } or { aBuyPassBDouble: > 0 };

    public override void Register()
    {
        // The day formula opens tiers 0 to 3 on day 1, tier 4 on day 2 and tier 10 on day 8. Tiers
        // 9, 19 and so on get grade 2.
        goods = [.. World.Tables.Rows("passgoods").Select(row => Array.ConvertAll(row, cell => int.Parse(cell, CultureInfo.InvariantCulture))).Select(n => new SurgePassGoods
        {
            aTier = n[0], aTierDay = Math.Max(1, n[0] - OpenOnFirstDay + 2), aTierPrice = n[16], aGrade = n[0] % 10 == 9 ? 2 : 1,
            aItemType1 = n[1], aItemCode1 = n[2], aItemAmount1 = n[3], PlainType2 = n[4], PlainCode2 = n[5], PlainAmount2 = n[6],
            aItemType2Double = n[7], aItemCode2Double = n[8], aItemAmount2Double = n[9], PlainType3 = n[10], PlainCode3 = n[11], PlainAmount3 = n[12],
            aItemType3Double = n[13], aItemCode3Double = n[14], aItemAmount3Double = n[15],
        })];
        On<HttpPacketSurgePass>((me, packet) =>
        {
            Numbers(me, packet);
            packet.vSurgePassSeasonTitleKey = Title(me);
            (packet.vSurgepassSeasonPersonal, packet.vSurgepassSeasonDays, packet.vSurgepassTierPerDay) = (FirstPersonal, Days, 1);
        });
        On<HttpPacketBuySurgePass>((me, packet) =>
        {
            // Buy says false when the season sent is not the present one; the client learns it
            // from vMonthChanged, and Numbers sends the present pass either way.
            if (!Buy(me, packet.vSeason, packet.vPurchase, ProductA)) packet.vMonthChanged = 1;
            Numbers(me, packet);
            packet.vGolfBox = me.Box;
        });
        On<HttpPacketBuySurgePassB>((me, packet) =>
        {
            if (!Buy(me, packet.vSeason, packet.vPurchase, packet.vBuyPassDouble > 0 ? ProductBDouble : ProductB)) packet.vMonthChanged = 1;
            Numbers(me, packet);
            (packet.vBuyTrainingSlot, packet.trainingClubs) = (me.TrainingSlots, me.Training);
        });
        On<HttpPacketBuySurgePass2>((me, packet) =>
        {
            var bought = Buy(me, packet.vSeason, packet.vPurchase, ProductSafe);
            packet.vMonthChanged = bought ? 0 : 1;
            // The safe's goods need both the purchase and a package row with its store id.
            // Otherwise Give runs without a reward, so that Reward still has a result to report.
            Reward(me, packet, bought && CashPackageSpecTable.get.aSpecs.Values.FirstOrDefault(row => row.GetStoreID() == ProductSafe) is { } safe
                ? Grants.Give(me, new RewardData((REWARD_TYPE)safe.aItemType1, safe.aItemCode1, safe.aItemCount1)) : Grants.Give(me));
        });
        On<HttpPacketGainSurgePassGoods>((me, packet) =>
        {
            Refresh(me);
            var (pass, slot) = (me.Pass!, packet.vPass);
            // Slot 0 is free, 1 needs pass A and 2 needs pass B. The range check has to come
            // first, as IsLocked indexes goods by the tier.
            if (packet.vTier < 0 || packet.vTier >= goods.Length || slot is < 0 or > 2) throw new GameError(ERRCODE.ERROR_NEWPASS_INVALID_SPEC);
            // A tier needs both its day and its points: tier 7 asks for 35.
            if (IsLocked(pass, packet.vTier) || pass.aTierPoint < packet.vTier * PointsPerTier || slot == 1 && !HasA(me) || slot == 2 && !HasB(me)) throw new GameError(ERRCODE.ERROR_NEWPASS_GOODS_GAIN);
            // Tier 12, slot 2 gives 122. Slots stay below 10, so keys can't collide; State builds
            // the same key to mark what was taken.
            var key = packet.vTier * 10 + slot;
            if (me.PassTaken.Contains(key)) throw new GameError(ERRCODE.ERROR_NEWPASS_ALREADY_GAIN);
            me.PassTaken.Add(key);
            var tier = goods[packet.vTier];
            // A doubled purchase takes the Double columns, any other the Plain ones.
            var (type, code, count) = slot switch
            {
                0 => (tier.aItemType1, tier.aItemCode1, tier.aItemAmount1),
                1 => pass.aBuyPassDouble > 0 ? (tier.aItemType2Double, tier.aItemCode2Double, tier.aItemAmount2Double) : (tier.PlainType2, tier.PlainCode2, tier.PlainAmount2),
                _ => pass.aBuyPassBDouble > 0 ? (tier.aItemType3Double, tier.aItemCode3Double, tier.aItemAmount3Double) : (tier.PlainType3, tier.PlainCode3, tier.PlainAmount3),
            };
            Reward(me, packet, Grants.Give(me, new RewardData((REWARD_TYPE)type, code, count)));
        });
        On<HttpPacketGainSurgePassBonus>((me, packet) =>
        {
            Refresh(me);
            var pass = me.Pass!;
            // A bonus costs 10 points and can be had 50 times a season. It brings 20 gems with
            // pass A, 40 with B and 60 with both.
            if (pass.aBonusPoint < BonusPoints || pass.aBonusCount >= MostBonus) throw new GameError(ERRCODE.ERROR_NEWPASS_GOODS_GAIN);
            pass.aBonusPoint -= BonusPoints;
            pass.aBonusCount++;
            Reward(me, packet, Grants.Give(me, new RewardData(REWARD_TYPE.GEM, 0, (HasA(me) ? BonusGemsA : 0) + (HasB(me) ? BonusGemsB : 0))));
        });
        On<HttpPacketSurgePassBuyTierPoint>((me, packet) =>
        {
            Refresh(me);
            // With 12 points the next tier is 3, and buying it sets the points to 15, so progress
            // inside a tier lowers what is gained but not the price.
            var next = me.Pass!.aTierPoint / PointsPerTier + 1;
            if (packet.vSeason != me.Pass.aSeason) throw new GameError(ERRCODE.ERROR_NEWPASS_INVALID_SEASON);
            // The client has to name the tier it wants, so a request repeated after the purchase
            // no longer fits and isn't charged again.
            if (packet.vTier != next || next >= goods.Length || IsLocked(me.Pass, next)) throw new GameError(ERRCODE.ERROR_NEWPASS_GOODS_GAIN);
            me.PayGems(goods[next].aTierPrice);
            me.Pass.aTierPoint = next * PointsPerTier;
            State(me, packet);
            packet.vGems = me.Info.aGems;
        });
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        // A scratch packet lets Numbers do the work, as the lobby packet has the same fields but
        // is another type. It also makes sure that Title finds a pass.
        HttpPacketSurgePass now = new();
        Numbers(me, now);
        (to.vPassOpType, to.vPassOpDateList, to.vSurgePassAchieve, to.vSurgePassGoods) = (now.vPassOpType, now.vPassOpDateList, now.vSurgePassAchieve, now.vSurgePassGoods);
        (to.vMaxSurgePassPointPerTier, to.vMaxSurgePassBounsBoxCount, to.vSurgePassBonusGemAmount) = (PointsPerTier, MostBonus, BonusGemsA);
        (to.vSurgePassBonusGemAmountA, to.vSurgePassBonusGemAmountB, to.vSurgePassSeasonTitleKey) = (BonusGemsA, BonusGemsB, Title(me));
        (to.vSurgepassSeasonPersonal, to.vSurgepassSeasonDays, to.vSurgepassTierPerDay) = (FirstPersonal, Days, 1);
    }

    public override void MatchEnded(Player me, MatchReport report)
    {
        // Solo games give nothing; a match that isn't won, a draw too, counts as a defeat.
        if (!report.IsSolo) AddPoints(me, report.Won ? WinPoints : DefeatPoints, report.Pass);
    }

    /// <summary>Points beyond the last open tier wait for its day, those beyond the last tier of all fill the bonus.</summary>
    public void AddPoints(Player me, int points, PassGain gain)
    {
        Refresh(me);
        var pass = me.Pass!;
        var last = (goods.Length - 1) * PointsPerTier;
        // On the first day Gainable is 20: a player with 18 points who earns 5 gets 2 at once, and
        // the other 3 wait. Max keeps a player already beyond the limit from losing points.
        var tier = Math.Min(points, Math.Max(0, Gainable(pass) - pass.aTierPoint));
        pass.aTierPoint += tier;
        var rest = points - tier;
        // Tested after the tier points were added, so one gain can fill the last tier and pass its
        // rest to the bonus.
        if (pass.aTierPoint >= last) pass.aBonusPoint += rest;
        else pass.aHiddenPoint += rest;
        gain.aSurgePassAchieve = pass;
        // Added rather than set, so several gains within one answer sum up.
        gain.aAddTierPoint += tier;
        if (pass.aTierPoint >= last) gain.aAddBonusPoint += rest;
        else gain.aAddHiddenPoint += rest;
    }

    /// <summary>Begins the next season when one is over, and opens what has waited for today.</summary>
    void Refresh(Player me)
    {
        if (me.Pass == null || me.Pass.aEndDate <= Now)
        {
            var old = me.Pass;
            // A season that ended 10 days ago is followed by one that began then, with 10 days of
            // tiers already open. After more than 28 days away the new one starts today instead.
            var start = old == null || old.aEndDate < Now.Date.AddDays(-Days) ? Now.Date : old.aEndDate;
            // The keys hold no season, so they have to go with the old pass.
            me.PassTaken = [];
            // The first season is 6, and later ones count up by one however long the player was
            // away. aMonth counts from 0, January being 0. Purchases and all points start afresh,
            // and aPrevBuyPass keeps whether pass A was held before.
            me.Pass = new()
            {
                aSeason = (old?.aSeason ?? FirstSeason - 1) + 1, aYear = start.Year, aMonth = start.Month - 1, aStartDate = start, aEndDate = start.AddDays(Days * World.Settings.WaitFactor),
                aPassType = New, aVersion = 1, aTierBuff = 1, aPrevBuyPass = old is { aBuyPass: > 0 } or { aBuyPassDouble: > 0 } ? 1 : 0,
            };
        }
        // With 20 points and 8 waiting, the day that raises Gainable to 25 releases 5 and leaves
        // 3.
        var opened = Math.Min(me.Pass.aHiddenPoint, Math.Max(0, Gainable(me.Pass) - me.Pass.aTierPoint));
        me.Pass.aTierPoint += opened;
        me.Pass.aHiddenPoint -= opened;
    }

    /// <summary>
    /// A tier of day 8 opens when 7 days have passed since the start; a WaitFactor of 0.5 makes
    /// that 3.5 days, and Refresh shortens the season by the same factor.
    /// </summary>
    bool IsLocked(SurgePassAchieve pass, int tier) => (Now - pass.aStartDate).TotalDays / World.Settings.WaitFactor < goods[tier].aTierDay - 1;

    /// <summary>
    /// The highest points that count today, which is what the first locked tier asks for: with tier
    /// 4 locked, 4 * 5 = 20. With none locked it is the last tier's points.
    /// </summary>
    int Gainable(SurgePassAchieve pass)
    {
        var locked = Array.FindIndex(goods, tier => IsLocked(pass, tier.aTier));
        return (locked < 0 ? goods.Length - 1 : locked) * PointsPerTier;
    }

    /// <summary>Says false, and takes nothing, for a season that is over.</summary>
    bool Buy(Player me, int season, PurchaseManager.PurchaseResultInfo receipt, string product)
    {
        Refresh(me);
        // Compared after Refresh and before the receipt is taken, so a purchase for the season
        // that just ended costs nothing.
        if (season != me.Pass!.aSeason) return false;
        World.Receipts.Take(me, receipt, product);
        return Effectuate(me, product);
    }

    /// <summary>Opens a pass of the present season; says false for what is no pass.</summary>
    public bool Effectuate(Player me, string product)
    {
        Refresh(me);
        var pass = me.Pass!;
        switch (product)
        {
            case ProductA: pass.aBuyPass = 1; break;
            case ProductB: pass.aBuyPassB = 1; break;
            // The doubled one holds the other pass as well.
            case ProductBDouble: (pass.aBuyPass, pass.aBuyPassBDouble) = (1, 1); break;
            case ProductSafe: pass.aBuyPass2 = 1; break;
            default: return false;
        }
        // Pass B brings the training slots until the season ends; a later end date already held is
        // kept.
        if (HasB(me) && me.TrainingSlots.endDate < pass.aEndDate) me.TrainingSlots.endDate = pass.aEndDate;
        return true;
    }

    /// <summary>
    /// Four titles take turns: season 6 uses 2, season 8 uses 0. Needs a pass, so Refresh has to
    /// run before.
    /// </summary>
    static string Title(Player me) => $"SurgePass_Season_{me.Pass!.aSeason % Titles}";

    void State(Player me, HttpPacketPassState to)
    {
        Refresh(me);
        var pass = me.Pass!;
        (to.vPassOpType, to.vSurgePassAchieve) = (New, pass);
        to.vPassOpDateList = new() { aPassOpDateList = [new() { aPassOpType = New, aStartTime = pass.aStartDate, aEndTime = pass.aEndDate }] };
        // Locks and taken marks depend on the player and the time, so they are written into the
        // goods anew on each call. Plain and Double share a slot and so get the same mark.
        foreach (var tier in goods)
        {
            int Taken(int slot) => me.PassTaken.Contains(tier.aTier * 10 + slot) ? 1 : 0;
            (tier.aSeason, tier.aTierLock) = (pass.aSeason, IsLocked(pass, tier.aTier) ? 1 : 0);
            (tier.aItemGet1, tier.PlainGet2, tier.PlainGet3) = (Taken(0), Taken(1), Taken(2));
            (tier.aItemGet2Double, tier.aItemGet3Double) = (tier.PlainGet2, tier.PlainGet3);
        }
        to.vSurgePassGoods = new() { aSurgePassGoodsList = [.. goods] };
    }

    void Numbers(Player me, HttpPacketPassNumbers to)
    {
        State(me, to);
        (to.vMaxSurgePassPointPerTier, to.vMaxSurgePassBounsBoxCount, to.vSurgePassBonusGemAmount) = (PointsPerTier, MostBonus, BonusGemsA);
        (to.vSurgePassBonusGemAmountA, to.vSurgePassBonusGemAmountB) = (BonusGemsA, BonusGemsB);
    }

    void Reward(Player me, HttpPacketPassReward to, Grants.Given given)
    {
        // The goods were given before this call, so State already shows pass points that came with
        // them.
        State(me, to);
        (to.vRewardList, to.vFinalAfterReward, to.vAddTierPoint) = (given.Rewards, given.Final, given.Pass.aAddTierPoint);
        (to.vAddBonusPoint, to.vAddHiddenPoint) = (given.Pass.aAddBonusPoint, given.Pass.aAddHiddenPoint);
    }
}
