/*
 * Checks ServerTime, which runs what is given to Later and lets games move time on. Left alone, it
 * follows the real clock, shifted by the offset it was made with. Tell moves time for one named
 * game and Pass for all; both return a time in seconds, which the tests compare with an earlier
 * one. Each test has an mTime of its own, as xUnit makes a new instance of the class for every
 * test.
 */
using System.Diagnostics;
using TeeSurge.Server;

namespace TeeSurge.Tests;

public sealed class ServerTimeTests : IDisposable
{
    readonly ServerTime mTime = new(TimeSpan.FromHours(5));

    public void Dispose() => mTime.Dispose();

    static Task Settled() => Task.CompletedTask;

    [Fact]
    public async Task WithoutGamesItGoesByItself()
    {
        TaskCompletionSource done = new();
        mTime.Later(0.05, done.SetResult);
        await done.Task.WaitAsync(TimeSpan.FromSeconds(30));
        Assert.InRange((mTime.Now - DateTime.UtcNow).TotalHours, 4.99, 5.01);
    }

    /// <summary>Whoever closes his computer in his turn goes on with the rest of it, also where the system counts the night.</summary>
    [Fact]
    public async Task WhatWaitsSleepsWithTheMachine()
    {
        // The lambda reads this variable at each call, so adding to it makes the counter jump.
        // Seconds times Frequency gives the counter's own ticks.
        var slept = TimeSpan.Zero;
        using ServerTime time = new(default) { Counter = () => Stopwatch.GetTimestamp() + (long)(slept.TotalSeconds * Stopwatch.Frequency) };
        var rang = false;
        time.Later(600, () => rang = true);
        var evening = time.Passed;
        // A jump of ten hours may count for a minute at most, while the three seconds added below
        // must count in full.
        slept += TimeSpan.FromHours(10);
        Assert.InRange((time.Passed - evening).TotalSeconds, 0, 60);
        slept += TimeSpan.FromSeconds(3);
        Assert.InRange((time.Passed - evening).TotalSeconds, 3, 60);
        TaskCompletionSource done = new();
        // A timer due at once shows that timers are still being run after the jump; only then does
        // it mean something that the one of 600 seconds hasn't rung.
        time.Later(0, done.SetResult);
        await done.Task.WaitAsync(TimeSpan.FromSeconds(30));
        Assert.False(rang);
    }

    /// <summary>Also what only comes up on the way.</summary>
    [Fact]
    public async Task WhatIsDueIsDoneAtItsTime()
    {
        var begin = await mTime.Tell("game", 0, Settled);
        var midnight = mTime.Now;
        List<(string, double)> done = [];
        // Rounded to ten seconds, so that the little real time the test takes doesn't show: 203
        // becomes 200.
        void Note(string what) => done.Add((what, Math.Round((mTime.Now - midnight).TotalSeconds / 10) * 10));
        mTime.Later(900, () => Note("last"));
        mTime.Later(200, () =>
        {
            Note("first");
            // Set at 200 for 100 more, so it is due at 300, within the same step of 1000 and
            // before the one at 900.
            mTime.Later(100, () => Note("then"));
        });
        mTime.Later(2000, () => Note("never"));
        Assert.Equal(begin + 1000, await mTime.Tell("game", 1000, Settled), 3);
        Assert.Equal([("first", 200), ("then", 300), ("last", 900)], done);
    }

    [Fact]
    public async Task AGameWaitsForTheSlowerOneUntilThatOneHasGone()
    {
        var begin = await mTime.Tell("slow", 0, Settled);
        // Not awaited, since it can't finish yet: quick wants to be at 10 while slow is at 0 and
        // then at 4. Only when slow adds 6 does it reach 10 too.
        var ahead = mTime.Tell("quick", 10, Settled);
        Assert.Equal(begin + 4, await mTime.Tell("slow", 4, Settled), 3);
        Assert.False(ahead.IsCompleted);
        await mTime.Tell("slow", 6, Settled);
        Assert.Equal(begin + 10, await ahead, 3);
        // Slow stays at 10 and says nothing more, yet quick gets to 15.
        Assert.Equal(begin + 15, await mTime.Tell("quick", 5, Settled), 3);
    }

    /// <summary>Who may act after a while finds that it has passed.</summary>
    [Fact]
    public async Task NoWaitIsATickShort()
    {
        await mTime.Pass(0, Settled);
        for (var i = 0; i < 100; i++)
        {
            var before = mTime.Now;
            await mTime.Pass(0.1, Settled);
            // Compared without tolerance: a single tick lost in rounding would fail here.
            Assert.Equal(before.AddSeconds(0.1), mTime.Now);
        }
    }

    /// <summary>As when the computers sleep.</summary>
    [Fact]
    public async Task ANightPassesForAll()
    {
        var begin = await mTime.Tell("game", 0, Settled);
        Assert.Equal(begin + 30_000, await mTime.Pass(30_000, Settled), 3);
        Assert.Equal(begin + 30_001, await mTime.Tell("game", 1, Settled), 3);
    }

    /// <summary>Else the rest of the night would last as long as a real one.</summary>
    [Fact]
    public async Task ABusyServerDoesNotLoseTheNight()
    {
        var isBusy = true;
        async Task Settle()
        {
            // Only the first call is slow. The whole night must still pass within 60 real seconds,
            // timers on the way included.
            if (isBusy) await Task.Delay(6000);
            isBusy = false;
        }
        mTime.Later(1000, () => { });
        await mTime.Pass(0, Settled);
        mTime.Later(2000, () => { });
        var evening = mTime.Now;
        await mTime.Pass(30_000, Settle).WaitAsync(TimeSpan.FromSeconds(60));
        Assert.Equal(evening.AddSeconds(30_000), mTime.Now, TimeSpan.FromSeconds(10));
    }
}
