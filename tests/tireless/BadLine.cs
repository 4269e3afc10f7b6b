namespace TeeSurge.Tests;

/// <summary>Requests that get lost, answers that get lost or come late, connections that break, a computer that sleeps.</summary>
sealed class BadLine(PlayerReport report, double chance, int seed)
{
    /// <summary>In the log's line about each lost answer.</summary>
    public const string Mark = "lost on purpose";

    readonly Random mRandom = new(seed);
    readonly Lock mGate = new();

    int Next(int most)
    {
        lock (mGate) return mRandom.Next(most);
    }

    public void Begin() => GameHttpNetwork.Line = Carry;

    async Task<GameHttpNetwork.Reply> Carry(string url, Func<Task<GameHttpNetwork.Reply>> send)
    {
        if (Next(4) == 0) for (var due = Clock.RealNow + 0.2 + Next(1300) / 1000.0; Clock.RealNow < due;) await Task.Delay(1);
        // The game can't begin without a server, which isn't tried here.
        if (Next(1000) >= chance * 1000 || Scenes.Active == "Launch" || Scenes.Active == "Lobby" && !GolfFront.IsStarted()) return await send();
        var isDone = Next(2) == 0;
        if (isDone) await send();
        report.Step($"LOST {(isDone ? "the answer to " : "")}{url}");
        return new(0, "", Mark);
    }

    /// <summary>What happens around the game.</summary>
    public void Disturb()
    {
        switch (Next(4))
        {
            case 0 when Scenes.Active == "Stage" && Node.FindAny<GolfTour>() is { aRoom: { } room }:
                report.Step("ROOM LOST");
                room.Stop(true);
                break;
            case 1 when GameNetworkManager.sMain is { } network && network:
                report.Step("LOBBY CHANNEL LOST");
                network.StopCenterSocketIO(true);
                break;
            case 2:
                report.Step("SLEPT");
                Loop.Tell(Hook.Paused, true);
                Loop.Tell(Hook.Paused, false);
                break;
        }
    }
}
