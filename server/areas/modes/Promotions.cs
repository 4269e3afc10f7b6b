using System.Globalization;

namespace TeeSurge.Server;

/// <summary>How often a player has used one promotion.</summary>
public sealed class PromotionUse
{
    [Key("uid")] public int Uid { get; set; }
    [Key("count")] public int Count { get; set; }
}

/// <summary>What is cheaper or pays more for some hours of each week. Uses are counted for each player and week.</summary>
public sealed class Promotions : Area
{
    const int DaysOfWeek = 7, LargestTable = 100;

    sealed record Row(int Index, double Day, double Hours, eUSER_GAME_EVENT_TYPE Type, List<int> Tours, int Percent, int Uses);

    List<Row> rows = [];

    public override void Register() => rows = World.Tables.Rows("promotion", (row, i) => new Row(i, ((int)Enum.Parse<DayOfWeek>(row[0]) + 6) % DaysOfWeek,
        double.Parse(row[1], CultureInfo.InvariantCulture), Enum.Parse<eUSER_GAME_EVENT_TYPE>(row[2]), NumberList.Read(row[3]), int.Parse(row[4], CultureInfo.InvariantCulture), int.Parse(row[5], CultureInfo.InvariantCulture)));

    public override void Lobby(Player me, HttpPacketLobbyInfo to) => to.vUserGameEventList = List(me);

    /// <summary>The player's promotions that run or come before the week ends, with the uses he has left.</summary>
    public UserGameEventList List(Player me)
    {
        var calendar = World.Tables.Calendar;
        var week = calendar.Cycle(DaysOfWeek, Now);
        UserGameEventList list = new();
        // The last week's can reach into this one.
        for (var at = week - 1; at <= week; at++)
        {
            var monday = calendar.Start(DaysOfWeek, at);
            foreach (var row in rows)
            {
                var always = World.Settings.Everything && row.Type == eUSER_GAME_EVENT_TYPE.TOUR_FEE;
                var start = always ? monday : monday + row.Day * calendar.Day;
                var end = always ? monday + DaysOfWeek * calendar.Day : start + row.Hours / 24 * calendar.Day;
                if (end <= Now) continue;
                var uid = at * LargestTable + row.Index + 1;
                list.aUserEventList.Add(new()
                {
                    event_uid = uid, event_type = row.Type, channel_list = [.. row.Tours], value = row.Percent, start_date = start, end_date = end,
                    max_count = row.Uses, count = Math.Max(0, row.Uses - (me.PromotionUses.Find(use => use.Uid == uid)?.Count ?? 0)),
                });
            }
        }
        return list;
    }

    /// <summary>The promotion that counts for the player now, if he has a use of it left.</summary>
    /// <param name="tour">0 for what isn't about tours.</param>
    public UserGameEvent? Find(Player me, eUSER_GAME_EVENT_TYPE type, int tour = 0) => List(me).aUserEventList.Find(promotion => promotion.event_type == type && promotion.start_date <= Now
        && (promotion.max_count <= 0 || promotion.count > 0) && (promotion.channel_list is [< 1, ..] || promotion.channel_list.Contains(tour)));

    /// <summary>Takes one use, or gives it back for what was cancelled. Those without a count last as long as they run.</summary>
    public void Use(Player me, UserGameEvent promotion, int uses = 1)
    {
        if (promotion.max_count <= 0) return;
        var oldest = (World.Tables.Calendar.Cycle(DaysOfWeek, Now) - 1) * LargestTable;
        me.PromotionUses.RemoveAll(use => use.Uid < oldest);
        if (me.PromotionUses.Find(use => use.Uid == promotion.event_uid) is not { } mine) me.PromotionUses.Add(mine = new() { Uid = promotion.event_uid });
        mine.Count = Math.Max(0, mine.Count + uses);
    }
}
