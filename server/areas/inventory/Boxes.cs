namespace TeeSurge.Server;

/// <summary>The four bags that open after a time, the free one and the pinned one.</summary>
public sealed class Boxes : Area
{
    const int LastTimedRating = 4;

    /// <summary>Enough for the first upgrade, and two clubs that are new.</summary>
    static RewardData[] FirstContents => [new(REWARD_TYPE.COIN, 0, 80), new(REWARD_TYPE.GOLFCLUB, 1101, 2), new(REWARD_TYPE.GOLFCLUB, 1301, 3), new(REWARD_TYPE.GOLFCLUB, 1201, 1)];

    public override void Register()
    {
        On<HttpPacketStartBox>((me, packet) =>
        {
            Unqueue(me);
            Start(me, Slot(me, packet.vBoxId));
            Queue(me);
            packet.vGolfBox = me.Box;
        });
        On<HttpPacketReceiveBox>((me, packet) =>
        {
            var slot = Slot(me, packet.vBoxId);
            if (!Started(me, slot) || Now < me.Box.aArrEndBoxTime[slot]) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
            Open(me, packet, Take(me, slot), true);
        });
        On<HttpPacketImmediatelyBox>((me, packet) =>
        {
            var slot = Slot(me, packet.vBoxId);
            var left = Started(me, slot) && me.Box.aArrStartBoxTime[slot] <= Now ? (int)(me.Box.aArrEndBoxTime[slot] - Now).TotalSeconds : Seconds(me, me.Box.aArrBoxId[slot]);
            me.PayGems(Costs.SkipBox(Math.Max(0, left)));
            Open(me, packet, Take(me, slot), true);
            packet.vFinalAfterReward!.aGems = me.Info.aGems;
        });
        On<HttpPacketFreeBox>((me, packet) =>
        {
            var wait = Wait(BoxSettingSpecTable.get.GetValue("FreeBoxTime"));
            var since = me.Box.aFreeStartBoxTime < Now - wait * BagRules.MostFree ? Now - wait * BagRules.MostFree : me.Box.aFreeStartBoxTime;
            if (since + wait > Now) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
            me.Box.aFreeStartBoxTime = since + wait;
            Open(me, packet, BoxOf(BagRules.FreeGrade, me.HighestTour));
        });
        On<HttpPacketPinBox>((me, packet) =>
        {
            if (me.Box.aPinCount < BagRules.Pins || Now < me.Box.aPinStartBoxTime_1 + Wait(BoxSettingSpecTable.get.GetValue("PinBoxTime"))) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
            (me.Box.aPinCount, me.Box.aPinStartBoxTime_1) = (0, Now);
            Open(me, packet, BoxOf(BagRules.PinGrade, me.HighestTour));
        });
        On<HttpPacketTestBox>((me, packet) =>
        {
            Test();
            Put(me, BoxOf(Random.Shared.Next(1, LastTimedRating + 1), me.HighestTour));
            packet.vGolfBox = me.Box;
        });
        On<HttpPacketCreateOrderTestBox>((me, packet) =>
        {
            Test();
            for (var rating = 1; rating <= LastTimedRating; rating++) Put(me, BoxOf(rating, packet.vTargetTour));
            packet.vGolfBox = me.Box;
        });
        On<HttpPacketProbTestBox>((_, _) => Test());
    }

    public override void NewPlayer(Player me)
    {
        me.Box.aReceiveEvents = "";
        me.Box.aFreeStartBoxTime = Now - Wait(BoxSettingSpecTable.get.GetValue("FreeBoxTime"));
    }

    public override void Login(Player me, LoginServerData to)
    {
        if (IsAhead(me.Box.aFreeStartBoxTime)) me.Box.aFreeStartBoxTime = Now;
        if (IsAhead(me.Box.aPinStartBoxTime_1)) me.Box.aPinStartBoxTime_1 = Now;
        Queue(me);
        // A bag whose choice was left open.
        if (World.Settings.Everything && me.Choice == null && GolfBoxSpecTable.get.aSpecs.Values.FirstOrDefault(box => box.aItemSelectID != 0) is { } bag) Grants.Open(me, bag.aID);
        to.aItemSelect = me.Choice!;
    }

    /// <summary>The winner's box goes into the first empty slot; the first match always brings one.</summary>
    public override void MatchEnded(Player me, MatchReport report)
    {
        if (report.IsSolo) return;
        me.Box.aPinCount = Math.Min(BagRules.Pins, me.Box.aPinCount + 1);
        // The first match always brings a bag; only a victory names it.
        var first = me.Matches == 1;
        if (!first && !report.Won || Put(me, first ? Waits.cFirstBox : BoxOf(BagOrder.Rating(me.Gsn, me.BagsWon), report.Channel)) is not (>= 0 and var slot)) return;
        me.BagsWon++;
        Queue(me);
        if (report.Won) report.Box = me.Box.aArrBoxId[slot];
    }

    /// <summary>Puts a box into the first empty slot and says which; -1 when there is none.</summary>
    internal static int Put(Player me, int box)
    {
        var slot = Array.IndexOf(me.Box.aArrBoxId, 0);
        if (slot >= 0) me.Box.aArrBoxId[slot] = box;
        return slot;
    }

    static int BoxOf(int rating, int tour) =>
        (GolfBoxSpecTable.get.GetSpec(rating, tour) ?? GolfBoxSpecTable.get.GetSpecByRating(rating) ?? throw new InvalidDataException($"There is no box of rating {rating}")).aID;

    void Test()
    {
        if (!World.Settings.Developer) throw new GameError(ERRCODE.DBERROR);
    }

    /// <param name="isWon">Not one that comes by itself.</param>
    void Open(Player me, HttpPacketOpenedBox packet, int box, bool isWon = false)
    {
        World.Area<Quests>().BagOpened(me);
        var isFirst = isWon && box == Waits.cFirstBox && !me.HasFirstBag;
        if (isFirst) me.HasFirstBag = true;
        Fill(packet, me, isFirst ? Grants.Open(me, box, FirstContents) : Grants.Open(me, box));
        packet.vGolfBox = me.Box;
    }

    static int Slot(Player me, int number) =>
        number is >= 1 and <= 4 && me.Box.aArrBoxId[number - 1] != 0 ? number - 1 : throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);

    static bool Started(Player me, int slot) => me.Box.aArrStartBoxTime[slot] > TimeUtil.InitDateTime;

    /// <summary>One box opens at a time. With the pass the others wait in line.</summary>
    void Start(Player me, int slot)
    {
        if (Started(me, slot)) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
        DateTime now = Now, start = now;
        for (var i = 0; i < 4; i++)
            if (me.Box.aArrBoxId[i] != 0 && Started(me, i) && me.Box.aArrEndBoxTime[i] > start) start = me.Box.aArrEndBoxTime[i];
        if (start > now && !Passes.HasA(me)) throw new GameError(ERRCODE.INVALID_BOX_COOLTIME);
        (me.Box.aArrStartBoxTime[slot], me.Box.aArrEndBoxTime[slot]) = (start, start + Time(me, me.Box.aArrBoxId[slot]));
    }

    /// <summary>With the pass, what waits starts by itself after the bag that opens.</summary>
    internal void Queue(Player me)
    {
        Unqueue(me);
        if (!Passes.HasA(me) || !Enumerable.Range(0, 4).Any(i => me.Box.aArrBoxId[i] != 0 && me.Box.aArrEndBoxTime[i] > Now)) return;
        for (var i = 0; i < 4; i++)
            if (me.Box.aArrBoxId[i] != 0 && !Started(me, i)) Start(me, i);
    }

    /// <summary>The pass is over: the others start by hand again.</summary>
    void Unqueue(Player me)
    {
        CloseUp(me);
        if (Passes.HasA(me)) return;
        for (var i = 0; i < 4; i++)
            if (me.Box.aArrStartBoxTime[i] > Now) (me.Box.aArrStartBoxTime[i], me.Box.aArrEndBoxTime[i]) = (TimeUtil.InitDateTime, TimeUtil.InitDateTime);
    }

    /// <summary>Each bag starts at once or when another opens. One that was started by a clock that ran ahead would wait until then.</summary>
    void CloseUp(Player me)
    {
        var (times, free) = (me.Box, Now);
        foreach (var i in Enumerable.Range(0, 4).Where(i => times.aArrBoxId[i] != 0 && Started(me, i)).OrderBy(i => times.aArrStartBoxTime[i]).ToArray())
        {
            if (times.aArrStartBoxTime[i] > free) (times.aArrStartBoxTime[i], times.aArrEndBoxTime[i]) = (free, free + (times.aArrEndBoxTime[i] - times.aArrStartBoxTime[i]));
            if (times.aArrEndBoxTime[i] > free) free = times.aArrEndBoxTime[i];
        }
    }

    /// <summary>Empties the slot. The boxes behind it in the line move up.</summary>
    int Take(Player me, int slot)
    {
        var (box, times) = (me.Box.aArrBoxId[slot], me.Box);
        var (start, end) = (times.aArrStartBoxTime[slot], times.aArrEndBoxTime[slot]);
        (times.aArrBoxId[slot], times.aArrStartBoxTime[slot], times.aArrEndBoxTime[slot]) = (0, TimeUtil.InitDateTime, TimeUtil.InitDateTime);
        if (start <= TimeUtil.InitDateTime || end <= Now) return box;
        var saved = end - (start > Now ? start : Now);
        for (var i = 0; i < 4; i++)
        {
            if (times.aArrBoxId[i] == 0 || times.aArrStartBoxTime[i] < end) continue;
            times.aArrStartBoxTime[i] -= saved;
            times.aArrEndBoxTime[i] -= saved;
        }
        return box;
    }

    static int Seconds(Player me, int box) => GolfBoxSpecTable.get.GetSpec(box) is { } spec ? Waits.Box(spec, me.Matches, Passes.FasterBoxes(me)) : 0;

    /// <summary>The first bag's seconds are short enough for any test.</summary>
    TimeSpan Time(Player me, int box) => box == Waits.cFirstBox && me.Matches < 2 ? TimeSpan.FromSeconds(Seconds(me, box)) : Wait(Seconds(me, box));

    TimeSpan Wait(int seconds) => TimeSpan.FromSeconds(seconds * World.Settings.WaitFactor);
}
