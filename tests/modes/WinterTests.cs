/*
 * Sets mNow to dates around the turn of the year and checks what the game shows and gives on them.
 * Badge flags, guaranteed items and the lobby's reward are asked for afterwards, so the date comes
 * first in each test. Both seasons begin on 15 December, but the badges end with 6 January and the
 * bags a week later.
 */
namespace TeeSurge.Tests;

/// <summary>Around the turn of the year badges promise a ball, and bags for a place hold it.</summary>
[Collection("Loop")]
public sealed class WinterTests : LocalWorld
{
    /// <summary>
    /// The bag test takes codes from cSnowflake upwards as seasonal, so the snowflake has to stay
    /// the lower of the two.
    /// </summary>
    const int cSnowflake = 7001, cLantern = 7002;

    /// <summary>Sample screens leave holidays of their own behind.</summary>
    public WinterTests() => GameConfig.Rebuild(TableSource.Packs, GameConfig.cCSVTablePath);

    [Theory]
    [InlineData("2030-12-14T23:59:59", false, false)]
    [InlineData("2030-12-15T00:00:00", true, true)]
    [InlineData("2030-12-31T23:59:59", true, true)]
    [InlineData("2031-01-01T00:00:00", true, true)]
    [InlineData("2031-01-06T23:59:59", true, true)]
    [InlineData("2031-01-07T00:00:01", false, true)] // a bag is opened after its season
    [InlineData("2031-01-13T23:59:59", false, true)]
    [InlineData("2031-01-14T00:00:01", false, false)]
    [InlineData("2031-01-20T12:00:00", false, false)]
    public void BagsKeepWhatTheBadgesPromise(string time, bool isPromised, bool isHeld)
    {
        // The text names no zone. Both flags together read it as UTC and keep it so; otherwise the
        // seconds around midnight would shift with the zone of the machine.
        mNow = DateTime.Parse(time, System.Globalization.CultureInfo.InvariantCulture, System.Globalization.DateTimeStyles.AssumeUniversal | System.Globalization.DateTimeStyles.AdjustToUniversal);
        var config = GameConfig.get;
        Assert.Equal(Enumerable.Repeat(isPromised, 4), [config.aIsActive_Christmas_Championship, config.aIsActive_Christmas_ClanBattle, config.aIsActive_Christmas_LongDrive, config.aIsActive_Christmas_Long_Putting]);
        int[] Held(int bag) => [.. GolfBoxSpecTable.get.GetSpec(bag)!.aGuaranteedItems.Where(item => item.aCode >= cSnowflake).Select(item => item.aCode)];
        foreach (var bag in (int[])[12100301, 12200301, 12300301]) Assert.Equal(isHeld ? [cSnowflake] : [], Held(bag));
        Assert.Equal(isHeld ? [cLantern] : [], Held(12400301));
        Assert.Equal([], Held(11400301)); // won by a match
    }

    [Theory]
    [InlineData(12, 20, 1)]
    [InlineData(1, 20, 0)]
    public void ThePlaceInTheLongDriveBringsOne(int month, int day, int balls)
    {
        // The same place in the same season is rewarded in both months; only the ball depends on
        // the date.
        mNow = new(2030, month, day, 12, 0, 0, DateTimeKind.Utc);
        Begin();
        Do(() => Me.LastDrives = new() { Season = 1, Best = 400_000, Games = 1 });
        HttpPacketLobbyInfo Lobby() => Ask(new HttpPacketLobbyInfo { vWantLobbyLogin = 1 })!;
        var told = Lobby();
        Assert.Equal((true, balls), (told.vRewadBoxId > 0, told.vRewardList!.aRewardList.Where(reward => reward.aCode == cSnowflake).Sum(reward => reward.aCount)));
        Lobby(); // told again, and not given again
        Assert.Equal(balls, Me.Balls.aBallDic.GetValueOrDefault(cSnowflake)?.aCount ?? 0);
    }

    [Fact]
    public void ADateThatCantBeReadLeavesItsBadgeAway()
    {
        mNow = new(2030, 12, 20, 0, 0, 0, DateTimeKind.Utc);
        var badge = new Node("Badge") { Active = false }.Add<BaseChristmasEvent>();
        // 31 is no month, so the end can't be read, while the start alone would let 20 December
        // in.
        badge.Init("12-15", "31-02");
        Loop.Step(1);
        Assert.False(badge.Node.Active);
        // The end lies before the start in the calendar, so 20 December is inside only if the
        // season runs over the new year.
        badge.Init("12-15", "01-06");
        Loop.Step(1);
        Assert.True(badge.Node.Active);
    }
}
