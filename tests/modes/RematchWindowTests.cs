namespace TeeSurge.Tests;

/// <summary>Somebody at a window against a golfer of the test.</summary>
[Trait("Category", "Window"), Trait("Category", "Slow")]
public sealed class RematchWindowTests
{
    /// <summary>Who lets all his time pass has lost. One tap, and both are on the next hole.</summary>
    [Fact]
    public async Task TwoWhoWantAnotherMatchMeetWithoutAMenu()
    {
        await using ServerFixture server = new() { Settings = """{"PairAfter":600,"TurnTime":60}""" };
        await server.InitializeAsync();
        const string script = $"""
            wait Match 60
            wait 0.5
            {Ways.Search}
            wait Rematch 300
            wait 1
            tap Rematch
            wait 30
            """;
        var window = (await WindowRun.Together(script, ["--data", WindowRun.NewPlayer(), "--server", server.Address.ToString()]))[0];
        using var client = await server.Login("again");
        ScriptedGolfer golfer = new(client, 2);
        await golfer.Match(1);
        await golfer.Enter();
        Assert.Equal(client.Gsn, (await golfer.Play()).vWinnerGSN);
        var first = golfer.MatchId;
        await golfer.Say(new SocketRequestRematch());
        await client.Lobby!.Next<SocketResponsePreMatchInfo>();
        await golfer.Enter();
        Assert.NotEqual(first, golfer.MatchId);
        await golfer.Turns(1); // both stand on the tee
        (await window).Good();
    }
}
