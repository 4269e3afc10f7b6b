namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class PassPageTests : UiFixture
{
    public PassPageTests()
    {
        LoadTables();
        Samples.Player();
    }

    SurgePassMain Open(int points, int seenAt, bool hasPass)
    {
        PassScreens.Fill(seenAt, hasPass);
        NewGolfPassMgr.instance.BackupDataToFile();
        PassScreens.Fill(points, hasPass);
        var page = Make<SurgePassMain>("seasons/pass");
        page.Init();
        return page;
    }

    /// <summary>Who lacks a pass sees first what it begins with, then the page glides to what can be taken.</summary>
    [Fact]
    public void ThePageBeginsAtTheTop()
    {
        var page = Open(124, 124, true);
        Seconds(0.4f);
        Assert.Equal(0, page.vRewardList.vContent.Position.Y);
        Assert.True(GameLock.GetInstance().aIsLock);
        Seconds(1.5f);
        Assert.True(page.vRewardList.vContent.Position.Y > 1000);
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    /// <summary>Whatever could open the gem rush is for sale there, until it is open. A season with two lines has one pass.</summary>
    [Theory]
    [InlineData(1, 0, 0, 290, "AB")]
    [InlineData(1, 1, 0, 290, "B")]
    [InlineData(1, 0, 1, 290, "A")]
    [InlineData(1, 1, 1, 290, "")]
    [InlineData(1, 0, 0, 300, "AB")]
    [InlineData(1, 0, 1, 300, "")]
    [InlineData(0, 0, 0, 300, "A")]
    public void TheGemRushSellsThePassesThatOpenIt(int type, int a, int b, int points, string sold)
    {
        var page = Open(points, points, a > 0);
        var record = NewGolfPassMgr.instance.aSurgePassAchieve;
        (record.aPassType, record.aBuyPassB) = (type, b);
        page.vRewardList.vBonus.Init(page);
        var offers = page.vRewardList.vBonus.vBuyPass.Parent!;
        Assert.Equal(sold, string.Concat(offers.Children.Where(offer => offer.Active).Select(offer => offer.Name)));
    }

    /// <summary>The bookmark stays below while the page moves by itself. Then it names the next great tier, and goes down before it names another.</summary>
    [Fact]
    public void TheBookmarkFollowsTheList()
    {
        var page = Open(124, 124, true);
        var (button, home) = (page.vNextBtnInfo, Make<SurgePassMain>("seasons/pass").vNextBtnInfo.Node.Rect!.Position.Y);
        float Height() => button.Node.Rect!.Position.Y;
        Seconds(0.5f);
        Assert.True(Height() < -150);
        Until(() => button.aTarget == 20 && Height() == home);
        page.vRewardList.FocusTier(21);
        Seconds(0.2f);
        Assert.Equal((20, true), (button.aTarget, Height() < home));
        Until(() => button.aTarget == 30 && Height() == home);
        page.vRewardList.FocusTier(30);
        Assert.True(Height() < -150);
    }

    /// <summary>A tier that was reached since the last visit is called out with its gifts. A tap ends the film, which doesn't come again.</summary>
    [Fact]
    public void ATapEndsTheFilm()
    {
        var page = Open(124, 119, true);
        Until(() => page.vReached.Active);
        Assert.Equal("12", page.vReachedTier.Value);
        Seconds(0.3f);
        page.OnClickInputBlock();
        Frames(2);
        Assert.False(page.vReached.Active);
        Seconds(3);
        Assert.Equal((false, false), (page.vInputMask.Active, GameLock.GetInstance().aIsLock));
        Assert.False(NewGolfPassMgr.instance.CheckDataBackup());
    }

    /// <summary>What a pass brings the clan is told once, and then the gift below it is seen again.</summary>
    [Fact]
    public void TheClansBubbleClosesByItself()
    {
        var page = Open(124, 124, false);
        var bubble = page.vClanBonusTooltip.vTooltip.Node;
        Seconds(1);
        Assert.True(bubble.ActiveInTree);
        Seconds(3);
        Assert.False(bubble.Active);
        page.UpdateInfo();
        Seconds(0.5f);
        Assert.False(bubble.Active);
    }
}
