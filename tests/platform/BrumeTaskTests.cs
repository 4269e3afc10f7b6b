/*
 * Covers the asynchronous helpers of the base library: starting modules in turn, time limits,
 * unwrapping of failures, the asynchronous lock and whole seconds since 1970. It needs no game
 * loop, so the tests simply await.
 */
namespace TeeSurge.Tests;

/// <summary>What the base library does beside the main loop.</summary>
public class BrumeTaskTests
{
    sealed class Module(List<string> pStarted, bool pFails) : IBrumeInit
    {
        public async Task InitAsync(string environment)
        {
            await Task.Yield();
            pStarted.Add(environment);
            if (pFails) throw new BrumeTimeoutException();
        }
    }

    [Fact]
    public async Task ModulesStartOneAfterTheOtherUntilOneFails()
    {
        List<string> started = [];
        // The second module fails, so the third must not start: two entries are expected. The list
        // is static, hence the clearing in finally.
        BrumeBase.Modules.AddRange([() => new Module(started, false), () => new Module(started, true), () => new Module(started, false)]);
        try
        {
            await Assert.ThrowsAsync<BrumeTimeoutException>(() => BrumeBase.InitBrumeModulesAsync("live"));
        }
        finally
        {
            BrumeBase.Modules.Clear();
        }
        Assert.Equal(["live", "live"], started);
    }

    [Fact]
    public async Task TasksEndInTimeAndShowTheirInnermostFailure()
    {
        await Assert.ThrowsAsync<BrumeTimeoutException>(() => new TaskCompletionSource().Task.WithTimeout(TimeSpan.FromMilliseconds(10)));
        // A finished task returns its result even with no time left.
        Assert.Equal(5, await Task.FromResult(5).WithTimeout(TimeSpan.Zero));
        var failure = new AggregateException(new AggregateException(new BrumeCancelException()));
        Assert.IsType<BrumeCancelException>(failure.InnerException());

        var gate = new BrumeAsyncLock();
        var first = await gate.LockAsync();
        var (second, third) = (gate.LockAsync(), gate.LockAsync());
        first.Dispose();
        // Disposing twice must pass the lock on once. Otherwise third would enter while second
        // still holds it.
        first.Dispose();
        await second;
        Assert.False(third.IsCompleted);
        // 1.9 seconds are cut to 1, not rounded.
        Assert.Equal(1, new DateTime(1970, 1, 1, 0, 0, 1, 900, DateTimeKind.Utc).ToUtcTotalSeconds());
    }
}
