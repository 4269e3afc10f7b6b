namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class VideoTileTests : UiFixture
{
    /// <summary>Midnight ends the pause between two rounds of videos, and the tile counts down to what comes first.</summary>
    [Theory, InlineData(10, 4), InlineData(22, 2)]
    public void TheTileCountsDownToItsOwnOpening(int hour, int left)
    {
        LoadTables();
        Samples.Player();
        DateTime now = new(2026, 5, 4, hour, 0, 0);
        TimeUtil.aDeviceUtcNow = () => now;
        GameUserData.main.aProfile!.aUserInfo!.aTimeZoneOffset = 0;
        GameUserData.main.UpdateRewardedVideoCooltime(now, GameConfig.get.aFreeGemWatchCount);
        var tile = Layouts.Create("lobby/play", PopupLayer)!.GetBelow<RewardedVideoBtn>(true)!;
        tile.BannerEnable();
        Assert.Equal(TimeSpan.FromHours(left), tile.vCoolTime.aLeft);
        now += tile.vCoolTime.aLeft;
        tile.BannerEnable();
        Assert.True(tile.vOpenRoot.Active);
    }
}
