/*
 * Buys one deal after another from a running server and checks that the session's stock changes
 * with each. The constructor starts the server and hangs the network manager into the loop; the
 * test logs in, waits until the socket has accepted the login, and gets gems to spend. At the end
 * a second login reads the stock afresh from the server, and it must equal what the purchases had
 * left in the session.
 */
using static TeeSurge.Tests.Beside;

namespace TeeSurge.Tests;

/// <summary>The game's own shop against the game's own server: what a purchase leaves in the session is what the server keeps.</summary>
[Collection("Loop")]
public sealed class PurchaseStockTests : IDisposable, ISocketResponseListener
{
    /// <summary>Every third day the last special is a legend club.</summary>
    static readonly DateTime sLegendNoon = Enumerable.Range(0, 3).Select(days => ServerFixture.Monday.AddDays(days + 0.5)).First(day => DateOnly.FromDateTime(day).DayNumber % 3 == 0);

    /// <summary>
    /// Start adds a ClockShift of its own when the settings have none, so the one given here
    /// decides the day.
    /// </summary>
    readonly ServerFixture mServer = new()
    {
        Settings = $$"""{"PairAfter":600,"ClockShift":{{ServerFixture.HoursTo(sLegendNoon)}}}""",
    };
    readonly GameNetworkManager mNetwork;
    bool mIsKnown;

    public PurchaseStockTests()
    {
        TestTables.Load();
        Loop.Reset();
        // On the pool, so that nothing in the start has to come back to the thread that is blocked
        // here.
        Task.Run(() => mServer.Start()).Wait();
        GameNetworkManager.ServerAddress = mServer.Address.ToString();
        mNetwork = new Node("Network").Add<GameNetworkManager>();
        Loop.Step(0.02f);
    }

    public void Dispose()
    {
        Loop.Reset();
        Task.Run(mServer.DisposeAsync).Wait();
    }

    void ISocketResponseListener.OnRecvSocketResponse(SocketResponse pResponse) => mIsKnown |= pResponse is SocketResponseRefreshLogin;

    void Login()
    {
        HttpPacketLobbyLogin? login = null;
        mNetwork.StartLogin(this, packet => login = packet);
        Until(() => login != null);
        mNetwork.vHttpClient.PostProcessLobbyLogin();
    }

    static GameUserData User => GameUserData.main;

    /// <summary>
    /// Sorted text, so that two stocks compare equal whatever order the dictionaries give. Clubs
    /// are looked up by their level 1 code, and those not owned are left out.
    /// </summary>
    static string Stock()
    {
        var clubs = GolfClubSpecTable.get.aSpecs.Values.Where(club => club.aLevel == 1).Select(club => User.aGolfInven.GetClub(club.aCode)).Where(club => club != null);
        return $"{User.aTotalCoins} coins, {User.aTotalGems} gems, {User.aGolfShotGuide?.aCount} guides, clubs {string.Join(' ', clubs.Select(club => $"{club!.aClubCode}:{club.aLevel}:{club.aCardCount}").Order())}, "
            + $"balls {string.Join(' ', User.aGolfInven.mBalls.Values.Select(ball => $"{ball.aBallCode}:{ball.aBallCount}").Order())}";
    }

    [Fact]
    public void EachPurchaseIsBookedOnce()
    {
        Login();
        mNetwork.StartCenterSocketIO();
        Until(() => mIsKnown);
        mNetwork.vCenterIOClient.OnRequestTesterReward(REWARD_TYPE.GEM);
        Until(() => User.aTotalGems > 5000);
        HttpPacketLobbyInfo? lobby = null;
        mNetwork.vHttpClient.RequestLobbyInfo(1, 0, LocalizingLanguage.English, 0, (_, packet) => lobby = packet);
        Until(() => lobby != null);
        var specials = User.aShopData.aShopSPData!.aSPs.Where(slot => slot.LockedUntil(User.aMaxTour) == 0).Select(slot => slot.aDeal!).ToList();
        // The same ball comes twice: a second purchase of one deal must be booked as well.
        Deal[] deals = [.. specials, Deal.All(DealKind.Coins).First(), Deal.All(DealKind.Bag).First(deal => deal.Gems > 0), Deal.All(DealKind.Ball).First(), Deal.All(DealKind.Ball).First(), Deal.All(DealKind.ShotGuide).First()];
        Assert.Contains(deals, deal => deal.Kind == DealKind.DailyClub);
        foreach (var deal in deals)
        {
            var (before, answer) = (Stock(), (PayResult?)null);
            Seconds(1.1f);
            ShopTill.Buy(deal, result => answer = result);
            Until(() => answer != null);
            Seconds(0.5f);
            // The deal stands on both sides so that a failure names it.
            Assert.Equal((deal, PayResult.Done), (deal, answer));
            Assert.NotEqual(before, Stock());
        }
        // Taken before the login, which replaces the figures in the session.
        var bought = Stock();
        Login();
        Assert.Equal(Stock(), bought);
    }

    static void Seconds(float time)
    {
        for (var end = Clock.RealNow + time; Clock.RealNow < end;)
        {
            Loop.Step(0.02f);
            Thread.Sleep(5);
        }
    }
}
