/*
 * Checks the calculations behind the server's timetable and its house golfers without starting a
 * server. EventCalendar gets a moment or a factor that shortens its days, and the tests compare
 * the tables, cycles and rounds it lays out. The others read rows from comma-separated text and
 * count many drawn hole results.
 */
using System.Globalization;
using TeeSurge.Server;

namespace TeeSurge.Tests;

public class CalendarTests
{
    /// <summary>
    /// Reads the text as UTC, so the tests give the same result in every time zone.
    /// </summary>
    static DateTime Time(string text) => DateTime.Parse(text, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <summary>
    /// On 11 January the running cycle of four days began on the 9th, so {4d+1.5} is noon on the
    /// 10th and the text holds until the 13th. A "#" numbers the cycles and turns one line into
    /// three, for the running cycle and the two after it; "%4" makes 1 follow 4. {1d} is a length
    /// in seconds and sets no end.
    /// </summary>
    [Theory]
    [InlineData("{4d+1.5}", "2024-01-10T12:00:00.000Z", "2024-01-13")]
    [InlineData("{7d+6.95833333}", "2024-01-14T23:00:00.000Z", "2024-01-15")]
    [InlineData("{1d}", "86400", null)]
    [InlineData("{day+1}T06:00", "2024-01-12T06:00:00.000Z", "2024-01-12")]
    [InlineData("{4d#41000}", "41002|41003|41004", "2024-01-13")]
    [InlineData("{4d#1%4} {4d+0}", "3 2024-01-09T00:00:00.000Z|4 2024-01-13T00:00:00.000Z|1 2024-01-17T00:00:00.000Z", "2024-01-13")]
    [InlineData("{4d+0} {3d+0}", "2024-01-09T00:00:00.000Z 2024-01-10T00:00:00.000Z", "2024-01-13")]
    public void ATableIsLaidOutForTheRunningCycles(string written, string means, string? until)
    {
        // LayOut lowers this limit to the moment when the text goes out of date, and leaves it
        // alone if nothing in the text depends on the time.
        var end = DateTime.MaxValue;
        var text = new EventCalendar().LayOut($"{written}\n", Time("2024-01-11T09:30"), ref end);
        Assert.Equal((means, until == null ? DateTime.MaxValue : Time(until)), (text.TrimEnd().Replace('\n', '|'), end));
    }

    [Fact]
    public void ShortDaysShortenTheirCycles()
    {
        EventCalendar quick = new(0.002);
        var start = quick.Start(4, quick.Cycle(4, Time("2026-05-05T10:00")));
        // Four days at a factor of 0.002 are 691.2 seconds; the cycle takes 692, a whole number.
        Assert.Equal(TimeSpan.FromSeconds(692), quick.Start(4, quick.Cycle(4, start) + 1) - start);
        Assert.InRange(Time("2026-05-05T10:00") - start, TimeSpan.Zero, TimeSpan.FromSeconds(692));
    }

    /// <summary>Ten rounds, from Monday on; the last ends on Sunday an hour before midnight.</summary>
    [Theory]
    [InlineData(1, "0 1440 2880 4320 5760 6480 7200 7920 8640 9360", 10020)]
    [InlineData(0.005, "0 7 14 21 28 32 36 39 43 46", 50)]
    public void RoundsOfAClanBattleBeginAtWholeMinutes(double factor, string starts, int sum)
    {
        EventCalendar calendar = new(factor);
        // The expected beginnings are the full ones scaled and cut to whole minutes, so errors
        // don't add up: 4320 * 0.005 = 21.6 begins at 21, and 10020 * 0.005 = 50.1 ends at 50.
        var rounds = calendar.LayOutRounds(File.ReadAllText(Path.Combine(TestTables.Assets, "tables/server/clanbattleasset.csv"))).Split('\n', StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(row => row.Split(',')).ToList();
        var (at, began) = (0, new List<int>());
        foreach (var round in rounds)
        {
            began.Add(at);
            var (battle, counting) = (int.Parse(round[2], CultureInfo.InvariantCulture), int.Parse(round[3], CultureInfo.InvariantCulture));
            Assert.True(battle > 0 && counting > 0);
            at += battle + counting;
        }
        Assert.Equal((starts, sum), (string.Join(' ', began), at));
    }

    /// <summary>
    /// The first row is taken as the heading and isn't returned. A doubled quote stands for one,
    /// and the comma at the end of a row makes an empty last cell.
    /// </summary>
    [Fact]
    public void CellsInQuotesMayHoldCommas() =>
        Assert.Equal(["1", "2,3", "say \"so\"", ""], Assert.Single(ServerTables.ReadRows("a,b,c,d\r\n1,\"2,3\",\"say \"\"so\"\"\",\r\n")));

    [Theory]
    [InlineData(0, 0, 40)]
    [InlineData(50, 25, 20)]
    [InlineData(100, 50, 0)]
    public void StrongGolfersMakeMoreBirdies(double strength, int birdies, int bogeys)
    {
        // The fixed seed repeats the same draws in each run. The results are strokes against par,
        // -1 for a birdie and 1 for a bogey, and the shares may differ by 0.6 percentage points.
        Random draw = new(5);
        const int holes = 100_000;
        var results = Enumerable.Range(0, holes).Select(_ => HouseGolfers.Result(strength, draw)).CountBy(score => score).ToDictionary();
        Assert.Equal(birdies, results.GetValueOrDefault(-1) * 100.0 / holes, 0.6);
        Assert.Equal(bogeys, results.GetValueOrDefault(1) * 100.0 / holes, 0.6);
    }
}
