/*
 * Tests the small helpers that screens are built from: the game lock, rows made from a pattern,
 * followers of an event and the countdown. Screen is a bare component that serves as holder of
 * locks and owner of routines, so the tests can stop or destroy it. The lock is one static state
 * for the whole game, which is why its tests ask GameLock.GetInstance() after each way of letting
 * go.
 */
using System.Collections;

namespace TeeSurge.Tests;

/// <summary>The words that every screen is written with.</summary>
[Collection("Loop")]
public sealed class WordTests : UiFixture
{
    sealed class Screen : Component
    {
        public IEnumerator Work(bool pFails)
        {
            // In an iterator this release is a finally block. It runs at the end or on an
            // exception, but after a stop only if whoever runs the routine disposes of the
            // iterator.
            using var hold = GameLock.Hold("Work", this);
            yield return Wait.Seconds(1);
            if (pFails) throw new InvalidOperationException("on purpose");
            yield return Wait.Seconds(1);
        }
    }

    /// <summary>
    /// The work takes 2 seconds, or fails after 1. "ends" looks at 2.7 and "fails" at 1.7 seconds,
    /// after the work is over; "stopped" and "destroyed" look at 0.7, before the first wait ends,
    /// so only the break itself can have freed the lock.
    /// </summary>
    [Theory, InlineData("ends", 2.5f), InlineData("fails", 1.5f), InlineData("stopped", 0.5f), InlineData("destroyed", 0.5f), InlineData("taken over", 3)]
    public void ALockIsFreeHoweverItsHolderEnds(string pWay, float pSeconds)
    {
        Loop.ThrowErrors = false;
        var screen = PopupLayer.Add<Screen>();
        screen.Run(screen.Work(pWay == "fails"));
        // Run goes up to the first wait at once, so the lock is taken before any frame. A second
        // Hold gets null, even for the same component.
        Assert.Null(GameLock.Hold("Other", screen));
        Seconds(0.2f);
        if (pWay == "stopped") screen.StopAll();
        if (pWay == "destroyed") EngineObject.Destroy(screen);
        if (pWay == "taken over")
        {
            // Somebody freed it by force, and another one has it now: the first must not free that.
            GameLock.GetInstance().ReleaseLock();
            Assert.NotNull(GameLock.Hold("Other", PopupLayer.Add<Screen>()));
        }
        Seconds(pSeconds);
        Assert.Equal(pWay == "taken over", GameLock.GetInstance().aIsLock);
    }

    [Fact]
    public void AGivenLockOutlivesItsFirstHolder()
    {
        Screen first = PopupLayer.Add<Screen>(), next = PopupLayer.Add<Screen>();
        var hold = GameLock.Hold("Bag", first)!;
        var given = hold.GiveTo(next);
        // After GiveTo the old hold no longer owns the lock: neither disposing it nor destroying
        // the first holder frees it. Only the new hold does.
        hold.Dispose();
        EngineObject.DestroyNow(first);
        Assert.True(GameLock.GetInstance().aIsLock);
        given.Dispose();
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    [Fact]
    public void RowsAreUsedAgainAndTheRestIsHidden()
    {
        var pattern = new Node("Row");
        pattern.SetParent(PopupLayer, false);
        pattern.Add<Text>();
        string Shown() => string.Concat(PopupLayer.Children.Where(n => n.Active && n.Name.StartsWith("Row")).Select(n => n.Get<Text>()!.Value));
        foreach (var word in (string[])["abc", "", "xy", "long"])
        {
            Rows.Fill(pattern, word, (row, letter) => row.Get<Text>()!.Value = letter.ToString());
            Assert.Equal(word, Shown());
        }
        // The longest word has four letters, and the pattern itself is the first row, so no more
        // than four exist; shorter words hide the surplus, and the empty one hides the pattern
        // too.
        Assert.Equal(4, PopupLayer.Children.Count(n => n.Name.StartsWith("Row")));
    }

    /// <summary>The first row is the pattern of the next ones, and its own list is full by then.</summary>
    [Fact]
    public void RowsMayHoldRows()
    {
        var pattern = new Node("Row");
        pattern.SetParent(PopupLayer, false);
        new Node("Cell").SetParent(pattern, false);
        foreach (var rows in (int[][])[[3, 1], [2, 4, 1]])
        {
            // In the second round the third row is new and copied from a first row that already
            // has cells, yet it must show just one.
            Rows.Fill(pattern, rows, (row, cells) => Rows.Fill(row.Children[0], Enumerable.Range(0, cells), (_, _) => { }));
            Assert.Equal(rows, PopupLayer.Children.Where(n => n.Name.StartsWith("Row")).Select(row => row.Children.Count(cell => cell.Active)));
        }
    }

    [Fact]
    public void FollowersHearEachChangeUntilTheyEnd()
    {
        var changed = new WiredEvent();
        var seen = 0;
        var screen = PopupLayer.Add<Screen>();
        screen.Follow(changed, () => seen++);
        changed.Raise();
        EngineObject.DestroyNow(screen);
        changed.Raise();
        // One call comes from Follow itself and one from the first Raise. The destroyed screen
        // misses the second Raise and is off the list.
        Assert.Equal((2, 0), (seen, changed.Count));
    }

    [Theory, InlineData(2, 1), InlineData(-5, 1)]
    public void ACountdownIsOverOnce(int pSeconds, int pTimes)
    {
        var over = 0;
        var countdown = PopupLayer.Add<Countdown>();
        countdown.Begin(TimeUtil.ServerUtcNow.AddSeconds(pSeconds), () => over++);
        // An end that is already past is reported within Begin, a future one not yet.
        Assert.Equal(pSeconds < 0 ? 1 : 0, over);
        // Beginning again replaces the countdown of 2 seconds, whose callback must not be counted.
        countdown.Begin(TimeUtil.ServerUtcNow.AddMilliseconds(200), () => over++);
        var end = DateTime.UtcNow.AddSeconds(60);
        while (over < pTimes + (pSeconds < 0 ? 1 : 0) && DateTime.UtcNow < end) Seconds(0.1f);
        Seconds(0.3f);
        // The extra 0.3 seconds above give a callback that repeats itself the chance to show up
        // here.
        Assert.Equal(pSeconds < 0 ? 2 : 1, over);
    }
}
