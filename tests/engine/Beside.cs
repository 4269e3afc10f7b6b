using System.Diagnostics;

namespace TeeSurge.Tests;

/// <summary>For what works in real time beside the loop, such as a server.</summary>
static class Beside
{
    /// <summary>On a busy machine much takes long that never fails.</summary>
    static readonly TimeSpan sPatience = TimeSpan.FromMinutes(3);

    /// <summary>Steps the loop until something holds.</summary>
    public static void Until(Func<bool> holds, float step = 0.02f)
    {
        for (var began = Stopwatch.GetTimestamp(); !holds(); Thread.Sleep(1))
        {
            Assert.True(Stopwatch.GetElapsedTime(began) < sPatience, "It never came");
            // Many of these steps fit into a moment of the server's: it would use up all of the game's patience.
            if (!IsOwed) Loop.Step(step);
        }
    }

    static bool IsOwed => HttpClient.main is { } http && http && http.Node.Get<GameHttpNetwork>() is { aIsOwed: true };
}
