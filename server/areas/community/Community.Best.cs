namespace TeeSurge.Server;

/// <summary>Gems for the rarest plays of people: one each day, three each week. They are worked out when the golfer comes.</summary>
public sealed partial class Community
{
    const int WorstOfBest = 3, DailyGems = 10, DaysOfWeek = 7, LongestSitting = 30;
    static readonly int[] weeklyGems = [30, 20, 10];

    public override void Login(Player me, LoginServerData to)
    {
        var today = Now.Date;
        if (me.BestDay == default) me.BestDay = me.Info.aJoinDate.Date;
        if (IsAhead(me.BestDay))
        {
            me.BestDay = today;
            rarest.Clear(); // days that only seemed to be over
        }
        var first = me.BestDay;
        if (first >= today) return;
        me.BestDay = today;
        // Whoever comes later than that hasn't played since.
        for (var day = first; day < today && day < first.AddDays(LongestSitting); day = day.AddDays(1))
        {
            if (Rarest(day, 1) is [var winner] && winner == me.Gsn) Reward(MailTitle.Of(MailTitle.cDailyBest), DailyGems);
            if (day.DayOfWeek != DayOfWeek.Sunday) continue;
            var place = Rarest(day.AddDays(1 - DaysOfWeek), DaysOfWeek).Take(weeklyGems.Length).ToList().IndexOf(me.Gsn);
            if (place >= 0) Reward(MailTitle.Of(MailTitle.cWeeklyBest, place + 1), weeklyGems[place]);
        }

        void Reward(string title, int gems) => me.Send(new() { aTitle = title, aRewardData = new(REWARD_TYPE.GEM, 0, gems) }, Now);
    }

    readonly Dictionary<(DateTime, int), List<long>> rarest = [];

    /// <summary>Days that are over don't change any more.</summary>
    List<long> Rarest(DateTime from, int days)
    {
        if (rarest.Count > 2 * LongestSitting) rarest.Clear();
        return rarest.TryGetValue((from, days), out var known) ? known : rarest[(from, days)] = FindRarest(from, days);
    }

    /// <summary>The golfers with an eagle or better, each once, the rarest play first.</summary>
    List<long> FindRarest(DateTime from, int days)
    {
        var golfers = World.Store.Rows("""
            SELECT json_extract(doc, '$.winner_gsn') FROM played
            WHERE json_extract(doc, '$.feat') IS NOT NULL AND json_extract(doc, '$.winner_gsn') > 0 AND json_extract(doc, '$.winner_score') BETWEEN 1 AND @2 AND date >= @0 AND date < @1
            ORDER BY json_extract(doc, '$.winner_score'), idx
            """, ParseUtil.Text(from), ParseUtil.Text(from.AddDays(days)), WorstOfBest).Select(row => (long)row[0]).Distinct().ToList();
        return days == 1 ? [.. golfers.Take(1)] : golfers;
    }
}
