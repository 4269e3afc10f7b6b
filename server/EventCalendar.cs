using System.Globalization;
using System.Text.RegularExpressions;

namespace TeeSurge.Server;

/// <summary>
/// Cycles of some days, counted from a Monday as the weeks of the leagues are. A day can be made shorter, and every
/// cycle with it, so that a season passes while one looks on.
/// </summary>
public sealed partial class EventCalendar(double waitFactor = 1)
{
    const int Numbers = 1000;
    /// <summary>How many cycles a table holds.</summary>
    public const int Repeats = 3;

    static readonly DateTime first = new(2024, 1, 1, 0, 0, 0, DateTimeKind.Utc);

    /// <summary>{4d+1.5} is a time in the running cycle of four days, {4d#100} the cycle's number from 100 on, {4d#1%3} counts 1, 2, 3, 1, {1d} is a day in seconds.</summary>
    [GeneratedRegex(@"\{(\d+)d(?:([+#])(\d+(?:\.\d+)?)(?:%(\d+))?)?\}")] private static partial Regex Cycles();
    /// <summary>{day+1}T06:00 is six o'clock tomorrow.</summary>
    [GeneratedRegex(@"\{day([+-]\d+)\}T(\d\d:\d\d)")] private static partial Regex Days();

    /// <summary>Whole seconds, because tables hold no parts of them.</summary>
    public TimeSpan Day { get; } = TimeSpan.FromSeconds(Math.Max(1, Math.Round(waitFactor * 86_400)));

    /// <summary>The number that a cycle's event has in its table.</summary>
    public static int Number(int cycle, int first) => first + cycle % Numbers;
    public int Cycle(int days, DateTime at) => (int)Math.Floor((at - first) / (days * Day));
    public DateTime Start(int days, int cycle) => first + (long)cycle * days * Day;

    /// <summary>
    /// Puts dates and numbers into a table. A row with a number of its cycle is there for the next two cycles as well,
    /// because a game that stays open reads its tables only once.
    /// </summary>
    /// <param name="until">When the table is out of date, if that comes earlier.</param>
    public string LayOut(string table, DateTime now, ref DateTime until)
    {
        var end = until;
        table = Days().Replace(table, m =>
        {
            Until(now.Date.AddDays(1));
            return Text(now.Date.AddDays(int.Parse(m.Groups[1].ValueSpan, CultureInfo.InvariantCulture)).Add(TimeSpan.Parse(m.Groups[2].Value, CultureInfo.InvariantCulture)));
        });
        if (Cycles().IsMatch(table)) table = string.Concat(table.Split('\n', StringSplitOptions.RemoveEmptyEntries).SelectMany(Rows));
        until = end;
        return table;

        void Until(DateTime time) => end = time < end ? time : end;

        IEnumerable<string> Rows(string row)
        {
            var repeats = Cycles().Matches(row).Any(m => m.Groups[2].Value == "#") ? Repeats : 1;
            for (var i = 0; i < repeats; i++) yield return Cycles().Replace(row, m => Value(m, i)) + "\n";
        }

        string Value(Match m, int later)
        {
            var days = int.Parse(m.Groups[1].ValueSpan, CultureInfo.InvariantCulture);
            if (!m.Groups[2].Success) return ((long)(days * Day).TotalSeconds).ToString(CultureInfo.InvariantCulture);
            var cycle = Cycle(days, now);
            Until(Start(days, cycle + 1));
            var number = double.Parse(m.Groups[3].ValueSpan, CultureInfo.InvariantCulture);
            if (m.Groups[2].Value == "+") return Text(Start(days, cycle + later) + number * Day);
            var numbers = m.Groups[4].Success ? int.Parse(m.Groups[4].ValueSpan, CultureInfo.InvariantCulture) : Numbers;
            return ((int)number + (cycle + later) % numbers).ToString(CultureInfo.InvariantCulture);
        }
    }

    /// <summary>The rounds of a clan battle are in minutes. Shortened, each begins at a whole one still, and together they last as long as the battle.</summary>
    public string LayOutRounds(string table)
    {
        const int round = 1, battle = 2, counting = 3;
        var (lines, from) = (table.Split('\n'), 0);
        int Minute(int of) => (int)(of * Day.TotalDays);
        for (var i = 1; i < lines.Length; i++)
        {
            var cells = lines[i].Split(',', counting + 2);
            if (cells.Length <= counting) continue;
            int Cell(int at) => int.Parse(cells[at], CultureInfo.InvariantCulture);
            if (Cell(round) == 1) from = 0;
            var (begins, ends) = (Minute(from), Minute(from + Cell(battle) + Cell(counting)));
            var pause = Math.Clamp(ends - Minute(from + Cell(battle)), Math.Min(1, ends - begins - 1), Math.Max(0, ends - begins - 1));
            from += Cell(battle) + Cell(counting);
            (cells[battle], cells[counting]) = ($"{ends - begins - pause}", $"{pause}");
            lines[i] = string.Join(',', cells);
        }
        return string.Join('\n', lines);
    }

    static string Text(DateTime time) => new DateTime((time.Ticks + TimeSpan.TicksPerSecond / 2) / TimeSpan.TicksPerSecond * TimeSpan.TicksPerSecond).ToString("yyyy-MM-dd'T'HH:mm:ss.fff'Z'", CultureInfo.InvariantCulture);
}
