/*
 * Checks how the championship trophy deals with taps and the back key: after five seconds either
 * one ends it, while after one second the key must not get through to a button underneath. Both
 * tests prepare the tables and the back button stack before they make the trophy.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class TrophyTests : UiFixture
{
    /// <summary>Nothing else leads on from there.</summary>
    [Theory]
    [InlineData(false), InlineData(true)]
    public void ATapOrTheBackKeyLeadsFromTheTrophyToItsBag(bool byKey)
    {
        LoadTables();
        GameStart.LoadServerTables(TestTables.Assets);
        BackButtonStackManager.Init();
        var trophy = Make<ChampionShipTrophyEffect>("Prefab/N_Championship_Trophy_Main");
        var ended = 0;
        trophy.Init(new() { vHistory = new(41000, 1, 1, 1, 3) }, () => ended++);
        Seconds(5);
        if (byKey) Strike(Key.Escape);
        else Tap(trophy.Node);
        Seconds(1);
        // A count, and not a flag, also shows that the end isn't reported twice.
        Assert.Equal(1, ended);
    }

    /// <summary>The arrow of the page below would end what opens the bag.</summary>
    [Fact]
    public void UntilATapCountsTheBackKeyReachesNothingBelow()
    {
        LoadTables();
        GameStart.LoadServerTables(TestTables.Assets);
        BackButtonStackManager.Init();
        var arrow = new Node("Arrow", PopupLayer);
        var pressed = 0;
        arrow.Add<BaseButton>().onClickEvent.Add(() => pressed++);
        // Registered before the trophy exists, so that the trophy comes to lie above it.
        arrow.Add<BackButtonManager>();
        Make<ChampionShipTrophyEffect>("Prefab/N_Championship_Trophy_Main").Init(new() { vHistory = new(41000, 1, 1, 1, 3) }, () => { });
        Seconds(1);
        Strike(Key.Escape);
        Assert.Equal(0, pressed);
    }
}
