namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class TourCardsTests : IDisposable
{
    public TourCardsTests()
    {
        Loop.Reset();
        TestTables.Load();
        Preferences.KeepInMemory();
    }

    public void Dispose() => Loop.Reset();

    /// <summary>What the purse holds doesn't matter: the card itself leads to more coins.</summary>
    [Theory]
    [InlineData(0, 500, -1, 1)]
    [InlineData(400, 10_000, -1, 3)]
    [InlineData(400, 0, -1, 3)]
    [InlineData(400, 10_000, 1, 1)]
    [InlineData(400, 0, 3, 3)]
    public void TheCardsBeginAtTheLastOnePlayedOrElseTheBestOpenOne(int trophies, int coins, int last, int first)
    {
        var user = GameUserData.main;
        user.aProfile = new() { aUserInfo = new() { aGSN = 7, aCoins = new() { aCoins = coins }, aGems = new() }, aAccumRecord = new() { aTotalTrophies = trophies } };
        user.mLastSelectTour = last < 0 ? -1 : last - 1;
        Assert.Equal(first, ModeSelectTour.FirstPlace(ModeSelectTour.Tours) + 1);
    }

    /// <summary>On another device a golfer of many tours was told of the last one as if it had just opened.</summary>
    [Theory, InlineData(0, true), InlineData(3, false)]
    public void ATourThatWasPlayedIsNotNew(int games, bool isNew)
    {
        var user = GameUserData.main;
        user.aProfile = new() { aUserInfo = new() { aGSN = 7 }, aAccumRecord = new() };
        user.UpdateUserTour([], new() { [2] = games });
        Assert.Equal(isNew, ModeSelectTour.aHasNewTour);
    }
}
