using System.Globalization;

namespace TeeSurge.Server;

/// <summary>A season of 28 days for each player: its points, its days, and what it leaves behind. Days change at midnight by the player's own clock.</summary>
public sealed partial class Passes
{
    const int FirstSeason = 6, FirstPersonal = 5, Days = 28, PointsPerTier = 10, TiersPerDay = 2, New = (int)SeasonType.New;
    const int MostBonus = 30, BonusGems = 10, BonusGemsDouble = 20, WinPoints = 2, DefeatPoints = 1, HeadStartTier = 3, HeadStartPoints = 1, PointsWithEverything = 12;
    const int Slots = 3, GreatTier = 10, Great = 2, FirstFee = 100;

    /// <summary>The face of each season in turn.</summary>
    static readonly int[] heroClubs = [1401, 1202, 1703, 1504];

    sealed record Tier(int Number, int Day, int Price, RewardData[] Gifts);

    Tier[] tiers = [];

    void ReadGoods() => tiers = [.. World.Tables.Rows("passgoods").Select(row => Array.ConvertAll(row, cell => int.Parse(cell, CultureInfo.InvariantCulture)))
        .Select(n => new Tier(n[0], n[1], n[2], [.. n.Skip(3).Chunk(3).Select(gift => new RewardData((REWARD_TYPE)gift[0], gift[1], gift[2]))]))];

    static DateTime Local(Player me) => TimeUtil.UtcNow.AddMinutes(me.Info.aTimeZoneOffset);

    /// <summary>When the player's season is over.</summary>
    public static DateTime? SeasonEnd(Player me) => me.Pass?.aEndDate.AddMinutes(-me.Info.aTimeZoneOffset);

    public static bool HasA(Player me) => HadA(me.Pass) && Local(me) < me.Pass!.aEndDate;
    public static bool HasB(Player me) => HadB(me.Pass) && Local(me) < me.Pass!.aEndDate;
    static bool HadA(SurgePassAchieve? pass) => pass is { aBuyPass: > 0 } or { aBuyPassDouble: > 0 };
    static bool HadB(SurgePassAchieve? pass) => pass is { aBuyPassB: > 0 } or { aBuyPassBDouble: > 0 };

    /// <summary>How many percent the golfer's pass takes off the wait.</summary>
    public static int FasterBoxes(Player me) => HasA(me) ? Buff(PassA, ePASSBUFFTYPE.BAG_UNLOCK_SPEED) : 0;
    /// <inheritdoc cref="FasterBoxes"/>
    public static int FasterTraining(Player me) => HasB(me) ? Buff(PassB, ePASSBUFFTYPE.TRAINING_SPEED) : 0;
    static int Buff(int pass, ePASSBUFFTYPE type) => PassSpecTable.get.GetSpec(pass)?.GetBuffValue((int)type) ?? 0;

    static int BonusA(Player me) => me.Pass is { aBuyPassDouble: > 0 } ? BonusGemsDouble : BonusGems;
    static int BonusB(Player me) => me.Pass is { aBuyPassBDouble: > 0 } ? BonusGemsDouble : BonusGems;
    static int Key(int tier, int slot) => tier * 10 + slot;

    /// <summary>The season's tiers at a time by the player's clock.</summary>
    PassTrack Track(SurgePassAchieve pass, DateTime at) =>
        new(PointsPerTier, tiers.Length - 1, Array.FindIndex(tiers, tier => at < pass.aStartDate.AddDays(tier.Day - 1)), HadA(pass) || HadB(pass) ? MostBonus : 0);

    PassStanding Standing(SurgePassAchieve pass, DateTime at) => new(Track(pass, at), pass.aTierPoint, pass.aBonusPoint, pass.aHiddenPoint);
    PassStanding Standing(Player me) => Standing(me.Pass!, Local(me));

    /// <summary>Each full box of the bonus can be emptied once for either pass.</summary>
    static void Book(SurgePassAchieve pass, PassStanding to)
    {
        var boxes = to.BonusPoint / PointsPerTier - pass.aBonusPoint / PointsPerTier;
        (pass.aBonusCount, pass.aBonusCountB) = (pass.aBonusCount + boxes, pass.aBonusCountB + boxes);
        (pass.aTierPoint, pass.aBonusPoint, pass.aHiddenPoint) = (to.TierPoint, to.BonusPoint, to.HiddenPoint);
    }

    public override void MatchEnded(Player me, MatchReport report)
    {
        if (report.IsSolo) return;
        Refresh(me);
        var points = report.Won ? WinPoints : DefeatPoints;
        if (Standing(me).Reached < me.Pass!.aTierBuff) points += HeadStartPoints;
        var promotions = World.Area<Promotions>();
        var promotion = promotions.Find(me, eUSER_GAME_EVENT_TYPE.PASS_POINT);
        if (promotion != null) promotions.Use(me, promotion);
        report.Pass.aAddEventPoint += promotion?.value ?? 0;
        AddPoints(me, points + (promotion?.value ?? 0), report.Pass);
    }

    /// <summary>The only way in. Points beyond the last open tier wait for its day, those beyond the last tier of all fill the bonus.</summary>
    public void AddPoints(Player me, int points, PassGain gain)
    {
        Refresh(me);
        var from = Standing(me);
        var to = from.Add(points);
        Book(me.Pass!, to);
        gain.aSurgePassAchieve = me.Pass;
        gain.aAddTierPoint += to.TierPoint - from.TierPoint;
        gain.aAddBonusPoint += to.BonusPoint - from.BonusPoint;
        gain.aAddHiddenPoint += to.HiddenPoint - from.HiddenPoint;
    }

    /// <summary>Opens what has waited for today. When the season is over, the next one begins today.</summary>
    void Refresh(Player me)
    {
        var today = Local(me).Date;
        if (me.Pass is { } old && old.aEndDate > today)
        {
            // Only a clock that ran ahead begins one later than tomorrow.
            if (old.aStartDate > today.AddDays(1))
            {
                // Two days are between time zones, which anybody can change to and fro.
                if (old.aStartDate > today.AddDays(2) && !HadA(old) && !HadB(old) && me.PassBefore is { } before && before.aStartDate <= today && before.aEndDate > today)
                {
                    LeaveBehind(me);
                    (me.Pass, me.PassTaken, me.PassBefore) = (old = before, me.PassTakenBefore, null);
                }
                // What was bought and reached in it stays.
                else Begin(old, today);
            }
            Book(old, Standing(old, today).Open(Track(old, today)));
            return;
        }
        if (me.Pass != null)
        {
            me.PassBefore = Shop.Copy(me.Pass);
            (me.PassBefore.aBonusCount, me.PassBefore.aBonusCountB) = (0, 0);
            LeaveBehind(me);
        }
        (me.PassTakenBefore, me.PassTaken) = (me.PassTaken, []);
        me.Pass = new()
        {
            aSeason = (me.Pass?.aSeason ?? FirstSeason - 1) + 1,
            aPassType = 1, aVersion = 1, aTierBuff = HeadStartTier, aPrevBuyPass = World.Settings.Everything || HadA(me.Pass) || HadB(me.Pass) ? 1 : 0,
        };
        Begin(me.Pass, today);
    }

    static void Begin(SurgePassAchieve pass, DateTime day) =>
        (pass.aYear, pass.aMonth, pass.aStartDate, pass.aEndDate) = (day.Year, day.Month - 1, day, day.AddDays(Days));

    /// <summary>Gifts that were reached and not taken come by mail, each kind of goods in one.</summary>
    void LeaveBehind(Player me)
    {
        var pass = me.Pass!;
        var last = pass.aEndDate.AddDays(-1);
        Book(pass, Standing(pass, last).Open(Track(pass, last)));
        List<RewardData> left = [new(REWARD_TYPE.GEM, 0, (HadA(pass) ? pass.aBonusCount * BonusA(me) : 0) + (HadB(pass) ? pass.aBonusCountB * BonusB(me) : 0))];
        for (var tier = 0; tier < tiers.Length && tier * PointsPerTier <= pass.aTierPoint; tier++)
            for (var slot = 0; slot < Slots; slot++)
            {
                if (!IsHeld(pass, slot) || me.PassTaken.Contains(Key(tier, slot))) continue;
                left.Add(Gift(me, tier, slot));
                me.PassTaken.Add(Key(tier, slot));
            }
        foreach (var goods in left.Where(gift => gift.aCount > 0).GroupBy(gift => (gift.aRewardType, gift.aCode)))
            me.Send(new() { aTitle = MailTitle.Of(MailTitle.cLeftBehind), aRewardData = new(goods.Key.aRewardType, goods.Key.aCode, goods.Sum(gift => gift.aCount)) }, Now);
    }

    static bool IsHeld(SurgePassAchieve pass, int slot) => slot switch { 0 => true, 1 => HadA(pass), _ => HadB(pass) };
    bool IsOpen(Player me, int tier, int slot) => Standing(me) is var now && tier <= now.Reached && (now.Track.FirstFrozen < 0 || tier < now.Track.FirstFrozen) && IsHeld(me.Pass!, slot);

    /// <summary>Empties the boxes of the passes held.</summary>
    static int TakeBonus(Player me)
    {
        var (pass, gems) = (me.Pass!, 0);
        if (HasA(me)) (gems, pass.aBonusCount) = (pass.aBonusCount * BonusA(me), 0);
        if (HasB(me)) (gems, pass.aBonusCountB) = (gems + pass.aBonusCountB * BonusB(me), 0);
        return gems;
    }

    static RewardData Gift(Player me, Tier tier, int slot, bool isDouble)
    {
        var gift = tier.Gifts[slot];
        var code = gift is { aRewardType: REWARD_TYPE.GOLFCLUB, aCode: 0 } ? heroClubs[me.Pass!.aSeason % heroClubs.Length] : gift.aCode;
        // Coins are written for the first tour.
        var count = gift.aRewardType == REWARD_TYPE.COIN && GolfTourSpecTable.get.GetSpec(me.HighestTour) is { } tour ? gift.aCount * tour.aEntryFee / FirstFee : gift.aCount;
        return new(gift.aRewardType, code, isDouble ? count * 2 : count);
    }

    /// <summary>What the player gets for a tier, with a doubled pass twice.</summary>
    RewardData Gift(Player me, int tier, int slot) => Gift(me, tiers[tier], slot, slot switch { 1 => me.Pass is { aBuyPassDouble: > 0 }, 2 => me.Pass is { aBuyPassBDouble: > 0 }, _ => false });

    SurgePassGoods Goods(Player me, Tier tier)
    {
        int Taken(int slot) => me.PassTaken.Contains(Key(tier.Number, slot)) ? 1 : 0;
        var (free, a, b) = (Gift(me, tier, 0, false), Gift(me, tier, 1, false), Gift(me, tier, 2, false));
        return new()
        {
            aSeason = me.Pass!.aSeason, aTier = tier.Number, aTierDay = tier.Day, aTierPrice = tier.Price, aGrade = tier.Number > 0 && tier.Number % GreatTier == 0 ? Great : 1,
            aTierLock = Standing(me).Track.FirstFrozen is >= 0 and var frozen && tier.Number >= frozen ? 1 : 0,
            aItemType1 = (int)free.aRewardType, aItemCode1 = free.aCode, aItemAmount1 = free.aCount, aItemGet1 = Taken(0),
            PlainType2 = (int)a.aRewardType, PlainCode2 = a.aCode, PlainAmount2 = a.aCount, PlainGet2 = Taken(1),
            aItemType2Double = (int)a.aRewardType, aItemCode2Double = a.aCode, aItemAmount2Double = a.aCount * 2, aItemGet2Double = Taken(1),
            PlainType3 = (int)b.aRewardType, PlainCode3 = b.aCode, PlainAmount3 = b.aCount, PlainGet3 = Taken(2),
            aItemType3Double = (int)b.aRewardType, aItemCode3Double = b.aCode, aItemAmount3Double = b.aCount * 2, aItemGet3Double = Taken(2),
        };
    }
}
