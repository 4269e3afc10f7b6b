/*
 * Checks whether a span between two date texts runs at a given moment, and when it closes. Each
 * case resets Loop and then replaces the device clock. That clock is static, so the class is in
 * the Loop collection, whose tests xUnit doesn't run side by side.
 */
using System.Globalization;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class DateSpanTests : IDisposable
{
    public void Dispose() => Loop.Reset();

    /// <summary>
    /// A text without a zone is read as UTC, so the machine's time zone has no say.
    /// </summary>
    static DateTime At(string time) => DateTime.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal);

    /// <param name="ends">Of the span that runs, or the next one; empty for texts that are no dates.</param>
    [Theory]
    [InlineData("12-01", "01-10", "2030-11-30T23:59:59", false, "2031-01-11")]
    [InlineData("12-01", "01-10", "2030-12-01T00:00:00", true, "2031-01-11")]
    [InlineData("12-01", "01-10", "2030-12-31T23:59:59", true, "2031-01-11")]
    [InlineData("12-01", "01-10", "2031-01-01T00:00:00", true, "2031-01-11")]
    [InlineData("12-01", "01-10", "2031-01-10T23:00:00", true, "2031-01-11")]
    [InlineData("12-01", "01-10", "2031-01-11T00:00:01", false, "2032-01-11")]
    [InlineData("02-01", "02-29", "2031-02-28T12:00:00", true, "2031-03-01")]
    [InlineData("02-01", "02-29", "2032-02-29T12:00:00", true, "2032-03-01")]
    [InlineData("2030-05-01", "2030-05-03T12:00:00Z", "2030-05-03T12:00:00", true, "2030-05-03T12:00:00")]
    [InlineData("2030-05-01", "2030-05-03T12:00:00Z", "2030-05-03T12:00:01", false, "2030-05-03T12:00:00")]
    [InlineData("", "", "2030-05-03", false, "")]
    [InlineData("12-01", "", "2030-12-03", false, "")]
    [InlineData("2030-05-01", "soon", "2030-05-03", false, "")]
    public void DaysWithoutAYearComeBackEachYear(string open, string close, string now, bool runs, string ends)
    {
        Loop.Reset();
        TimeUtil.aDeviceUtcNow = () => At(now);
        Assert.Equal(runs, GameConfig.IsCurrentTime(open, close));
        // A closing day counts to its end, so Close is the midnight after it: 01-10 gives 01-11,
        // and 02-29 gives 03-01 in 2031 as in 2032. A closing text with a time is kept as it
        // stands.
        Assert.Equal(ends == "" ? null : At(ends), GameConfig.GetSpan(open, close)?.Close);
    }
}
