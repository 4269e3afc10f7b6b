using static TeeSurge.GameNetworkProtocol;
using static TeeSurge.GameNetworkProtocol.eUSER_GAME_EVENT_TYPE;

namespace TeeSurge.Tests;

/// <summary>What the PLAY button tells of promotions and of what waits.</summary>
[Collection("Loop")]
public sealed class PlaySignTests : UiFixture
{
    readonly MenuPlay mPage = new Node("Play").Add<MenuPlay>();

    public PlaySignTests()
    {
        TestTables.Load();
        GameUserData.main.CreateDummyData();
        mPage.vPromotionEventIcon = new Node("Event") { Active = false };
    }

    bool Hear(eUSER_GAME_EVENT_TYPE type, bool isExpired = false)
    {
        mPage.OnRecvPlayPromotionEvent(new() { event_type = type, count = 1 }, isExpired);
        return mPage.vPromotionEventIcon!.Active;
    }

    [Fact]
    public void TheSignStaysAsLongAsOnePromotionIsForThisGolfer()
    {
        Assert.False(Hear(LONG_DRIVE)); // he hasn't come so far
        Assert.True(Hear(TOUR_FEE));
        Assert.True(Hear(TOUR_REWARD_GOLD));
        Assert.True(Hear(TOUR_FEE, true));
        Assert.False(Hear(TOUR_REWARD_GOLD, true));
    }

    [Theory, InlineData(0, 0, true), InlineData(0, 9, false), InlineData(1_000, 0, false)]
    public void PlayGlowsWhenNothingWaits(int trophies, int daysSinceFreeBag, bool isGlowing)
    {
        var user = GameUserData.main;
        user.aProfile!.UpdateUserInfo(new() { aGSN = 1, aQuestVersion = 1, aMaxTrophies = trophies });
        user.SetGolfBox(new() { aFreeStartBoxTime = TimeUtil.ServerUtcNow.AddDays(-daysSinceFreeBag) });
        Assert.Equal(isGlowing, MenuPlay.isPlayButtonEffect);
    }

    /// <summary>A guide may end anywhere, and then the lobby goes on with what the Play page has to ask.</summary>
    [Fact]
    public void APageThatIsNotShownAsksNothing()
    {
        mPage.Node.Active = false;
        mPage.StartMenuPlayFlow();
        Assert.Empty(Logged);
    }
}
