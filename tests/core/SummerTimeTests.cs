/*
 * Checks that game time runs on evenly when local clocks go back for winter.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class SummerTimeTests : IDisposable
{
    readonly string? mZone = Environment.GetEnvironmentVariable("TZ");

    public SummerTimeTests()
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        SetZone("Europe/Berlin");
    }

    public void Dispose()
    {
        SetZone(mZone);
        Loop.ThrowErrors = false;
        Loop.Reset();
    }

    static void SetZone(string? zone)
    {
        Environment.SetEnvironmentVariable("TZ", zone);
        // .NET caches the local zone, so without this a changed TZ would have no effect.
        TimeZoneInfo.ClearCachedData();
    }

    [Fact]
    public void FramesGoOnWhileTheClockIsPutBack()
    {
        // One second before Berlin falls back from 03:00 to 02:00. Two seconds later the local
        // clock reads 02:00:01, yet 2 seconds must have passed.
        DateTime now = new(2026, 10, 25, 0, 59, 59, DateTimeKind.Utc);
        TimeUtil.aDeviceUtcNow = () => now;
        var time = TimeUtil.get;
        Loop.Step(1);
        now = now.AddSeconds(2);
        Loop.Step(1);
        Assert.Equal(TimeSpan.FromSeconds(2), time.aSyncTime - DateTime.MinValue);
    }
}
