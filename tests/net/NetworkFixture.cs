/*
 * Gives each test of a derived class a fresh loop, a golfer with account 7 and a network root that
 * points to its own StandInServer.
 */
namespace TeeSurge.Tests;

/// <summary>A network root with a stand-in for the server.</summary>
public abstract class NetworkFixture : IDisposable
{
    private protected readonly StandInServer Server = new();
    private protected readonly GameNetworkManager Network;

    protected NetworkFixture()
    {
        TestTables.Load();
        Loop.Reset();
        GameNetworkManager.ServerAddress = Server.Address;
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = 7, aNickname = "P", aCoins = new(), aGems = new() } };
        Network = new Node("Network").Add<GameNetworkManager>();
        Loop.Step(0.02f);
    }

    public void Dispose()
    {
        Loop.Reset();
        // The opener is static, so one that a test has set would otherwise reach the next test.
        StageDataBridge.aOpenRoom = null;
        Server.Dispose();
        GC.SuppressFinalize(this);
    }
}
