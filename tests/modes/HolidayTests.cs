/*
 * Checks the badge, tooltip and info panel of the Christmas event against a clock that is set by
 * hand. TimeUtil reads mNow as the device's time; At moves it and lets 0.6 seconds of frames pass,
 * so that the parts can look at their dates again. Make puts a part on a bare node without a
 * layout, so a test has to fill the fields it needs, such as vTooltip_1 or vEventInfo.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class HolidayTests : IDisposable
{
    /// <summary>
    /// The two dates are written differently, but both have to be read as UTC, since At sets a UTC
    /// clock and the badge opens at its midnight.
    /// </summary>
    const string cOpen = "2030-12-20 00:00", cClose = "2030-12-27T00:00:00Z";

    DateTime mNow;

    public HolidayTests()
    {
        TestTables.Load();
        Loop.Reset();
        TimeUtil.aDeviceUtcNow = () => mNow;
    }

    public void Dispose() => Loop.Reset();

    /// <summary>
    /// Frames don't move mNow, so the time stays exactly as set. A tick is 100 nanoseconds, enough
    /// to stand just past a date.
    /// </summary>
    void At(int day, int hour = 0, int ticks = 0)
    {
        mNow = new DateTime(2030, 12, day, hour, 0, 0, DateTimeKind.Utc).AddTicks(ticks);
        Seconds(0.6f);
    }

    static void Seconds(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f) Loop.Step(0.1f);
    }

    static T Make<T>(string name) where T : Component, new()
    {
        var part = new Node(name).Add<T>();
        Loop.Step(0.1f);
        return part;
    }

    [Fact]
    public void ABadgeComesAndGoesWithItsDates()
    {
        var badge = Make<BaseChristmasEvent>("Badge");
        At(19, 23);
        badge.Init(cOpen, cClose);
        Assert.False(badge.Node.Active);
        At(20);
        Assert.True(badge.Node.Active);
        // The closing moment itself still belongs to the event; one tick later the badge is gone.
        At(27);
        Assert.True(badge.Node.Active);
        At(27, ticks: 1);
        Assert.False(badge.Node.Active);
        At(21);
        badge.Init("soon", cClose);
        At(28);
        Assert.True(badge.Node.Active); // without a date nobody looks any more
        badge.SetInactiveUI();
        Assert.False(badge.Node.Active);
    }

    [Fact]
    public void ATooltipOpensWithItsBadgeAndClosesByItself()
    {
        var badge = Make<BtnTooltipChristmasEvent>("Badge");
        badge.vTooltip_1 = Make<NoTouchTooltip>("Tooltip");
        var tooltip = badge.vTooltip_1.Node;
        At(19);
        badge.Init(cOpen, cClose, "Snow!", 1);
        Assert.False(tooltip.Active);
        At(20);
        Assert.True(tooltip.Active);
        Seconds(3.2f);
        Assert.False(tooltip.Active);
        badge.OnClickChristmasButton();
        Assert.True(tooltip.Active);
        badge.OnClickChristmasButton();
        Assert.False(tooltip.Active);
        // Only the last argument differs from the first Init. With 2 in place of 1 the click no
        // longer opens vTooltip_1.
        badge.Init(cOpen, cClose, "Snow!", 2);
        badge.OnClickChristmasButton();
        Assert.False(tooltip.Active);
    }

    [Theory]
    [InlineData(25, 0, 2, 0)]
    [InlineData(25, 23, 1, 1)]
    public void APanelTellsTheTimeLeft(int day, int hour, int days, int hours)
    {
        var badge = Make<TourEventInfoChristmasEvent>("Badge");
        var (info, desc, time) = (Make<TourEventInfo>("Info"), Make<Text>("Desc"), Make<Text>("Time"));
        (info.vTextDesc, info.vTextTime, badge.vEventInfo) = (desc, time, info);
        At(day, hour);
        badge.Init(cOpen, cClose, "Snow!");
        // From 23:00 on the 25th to midnight of the 27th are 25 hours, so 1 day and 1 hour. The
        // expected text comes from GetTimeLeft too: the span is checked here, not its wording.
        Assert.Equal(("Snow!", StringBuilderUtil.get.GetTimeLeft(new(days, hours, 0, 0))), (desc.Value, time.Value));
    }
}
