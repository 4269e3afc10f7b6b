namespace TeeSurge.Tests;

/// <summary>The purse in the top bar.</summary>
[Collection("Loop")]
public sealed class TopBarTests : UiFixture
{
    static GameUserData User => GameUserData.main;

    /// <summary>Coins that were won count up; whoever pays meanwhile sees what is left, not what would have been.</summary>
    [Theory]
    [InlineData(0, "1,300"), InlineData(-700, "600"), InlineData(-1300, "0")]
    public void APaymentEndsTheCount(int paid, string shown)
    {
        User.CreateDummyData();
        User.UpdateCoins(new() { aCoins = 1300 });
        var bar = Make<FETopInfo>("lobby/top_bar");
        Frames(2);
        bar.StartCoinAnim(300, 0.5f);
        Assert.Equal("1,000", bar.vCoin.Value);
        Seconds(0.8f);
        if (paid != 0) User.UpdateCoins(new() { aCoins = 1300 + paid });
        Frames(2);
        if (paid != 0) Assert.Equal(shown, bar.vCoin.Value);
        Seconds(2);
        Assert.Equal(shown, bar.vCoin.Value);
    }
}
