/*
 * Shows one profile popup first for the player's own number and then for a stranger's, and checks
 * that the coins are visible in the first case alone.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class GolferProfileTests : UiFixture
{
    /// <summary>What somebody else has is no one's business.</summary>
    [Fact]
    public void OnlyTheOwnProfileShowsCoins()
    {
        LoadTables();
        BackButtonStackManager.Init();
        GameUserData.main.CreateDummyData();
        GameUserData.main.UpdateCoins(new() { aCoins = 1_234_567 });
        var popup = Make<PlayerProfilePopup>("popup/profile");
        foreach (var (gsn, isShown) in new[] { (GameUserData.main.aGSN, true), (5L, false) })
        {
            popup.Init(new(new() { aGSN = gsn, aNickname = "Mia" }, new(), null, []));
            Assert.Equal(isShown, popup.vProfileInfo.vMyCoin!.ActiveInTree);
        }
        // Golfer 5 was shown last, so the row is hidden by now, but its text still holds the
        // player's own sum.
        Assert.Equal("1,234,567", popup.vProfileInfo.vCoins!.Value);
    }
}
