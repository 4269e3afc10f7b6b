/*
 * Moves the player through the lobby, one round at a time. Play calls Lobby while that scene is
 * active, and a round waits, walks a fixed way, goes home or does something at random. The methods
 * are iterators that hand back one frame with each yield, so a pause or a tap spans many frames.
 * CompareNowAndThen runs beside them, called from Next in each frame, and shares mComparedAt and
 * mHeld with Lobby, which holds still for a while so that the first comparison of a visit can
 * happen.
 */
namespace TeeSurge.Tests;

partial class TirelessPlayer
{
    /// <summary>So many Escapes lead home from everywhere.</summary>
    const int cWayHome = 14;
    /// <summary>
    /// Rounds of looking around before he must go home; the 46th turns back.
    /// </summary>
    const int cActionsAway = 45;

    /// <summary>
    /// Names of nodes to tap in turn. Lines are drawn evenly, so the way into a tour, listed four
    /// times among nine, is taken in 4 of 9 walks.
    /// </summary>
    static readonly string[][] sWays =
    [
        ["Match", "Tours", "Play"], ["Match", "Tours", "Play"], ["Match", "Tours", "Play"], ["Match", "Tours", "Play"],
        ["Match", "Championship/Go", "Enter", "Enter", "Play", "Play"], ["Match", "Events/Go", "Play", "Start"],
        ["Bottom/Clan", "Member/Battle", "Round/Now", "Hole/Free"],
        ["Bottom/Clan", "Tabs/ToChat"], ["Bottom/Clan", "Head/Info"],
    ];

    int mSinceHome, mHomes, mHeld;
    /// <summary>
    /// A negative mComparedAt means not yet compared in this visit, and also makes the minute
    /// between comparisons count as over.
    /// </summary>
    double mIdleSince, mComparedAt = -99;

    IEnumerable<bool> Lobby()
    {
        var isBare = Watch.Popups().Count == 0 && !BoxRewardDirection.aIsOpen;
        if (isBare && !GolfFront.IsStarted() && Hands.Spots().Count == 0)
        {
            foreach (var s in Hands.Pause(0.5)) yield return s;
            // Zero means that no wait is running, so only the first round of a wait sets the
            // start.
            if (mElsewhere == 0) mElsewhere = Clock.RealNow;
            if (Clock.RealNow - mElsewhere <= 90) yield break;
            mReport.Fault("stuck", "the lobby doesn't open for 90 s");
            // Starts the count anew, so a lobby that stays shut is reported again only after
            // another 90 s.
            mElsewhere = Clock.RealNow;
            yield break;
        }
        mElsewhere = 0;
        // First the books are compared, which needs a quiet moment.
        if (mComparedAt < 0 && isBare && !MatchingFlow.aCurrent && mHeld++ < 12 || MatchingFlow.aCurrent && isBare && mRandom.Next(20) > 0)
        {
            // Before the first comparison at most 12 such pauses are spent, about 6 s a visit.
            // While a match is being sought, 19 of 20 rounds wait here and the last one goes on to
            // act.
            foreach (var s in Hands.Pause(0.5)) yield return s;
            yield break;
        }
        // With Must set there are no such walks, which leaves the rounds to the controls it asks
        // for.
        if (Watch.IsHome && mSettings.Must == null && mRandom.Next(5) == 0) foreach (var s in GoTo(sWays[mRandom.Next(sWays.Length)])) yield return s;
        else if (++mSinceHome > cActionsAway)
        {
            // Reset before GoHome, because GoHome may set it to a higher value when it has to put
            // the return off.
            mSinceHome = 0;
            foreach (var s in GoHome()) yield return s;
        }
        else foreach (var s in LookAround(isBare)) yield return s;
    }

    IEnumerable<bool> LookAround(bool isBare)
    {
        // Of 24 values 0 is an Escape, 1 and 2 are a drag and the rest taps; the swipe over the
        // tours is tried before them.
        var chance = mRandom.Next(24);
        if (isBare && mRandom.Next(3) == 0 && Sight.Find("tours/Strip").Count > 0)
        {
            // Not always the newest tour.
            mReport.Step("swipe");
            // Two of three swipes go from 850 to 1100 - 850 = 250, the third the other way.
            float from = mRandom.Next(3) > 0 ? 850 : 250;
            foreach (var s in mHands.Drag(new(from, 900), new(1100 - from, 900), 0.25)) yield return s;
            foreach (var s in Hands.Pause(0.6)) yield return s;
        }
        else if (chance == 0)
        {
            mReport.Step("Escape");
            foreach (var s in mHands.Strike(Key.Escape)) yield return s;
            foreach (var s in Hands.Pause(0.6)) yield return s;
        }
        else if (chance < 3)
        {
            Vector2 from = new(mRandom.Next(200, 880), mRandom.Next(500, 1400));
            // One drag in three goes sideways, the others up or down.
            Vector2 way = mRandom.Next(3) == 0 ? new(mRandom.Next(-500, 500), 0) : new(0, mRandom.Next(-700, 700));
            mReport.Step($"drag {from.X:0},{from.Y:0} by {way.X:0},{way.Y:0}");
            foreach (var s in mHands.Drag(from, from + way, 0.3)) yield return s;
            foreach (var s in Hands.Pause(0.7)) yield return s;
        }
        else if (Hands.Spots() is { Count: > 0 } spots) foreach (var s in Use(spots)) yield return s;
        else
        {
            foreach (var s in Hands.Pause(0.5)) yield return s;
            // Sixty pauses of half a second. The test is for equality, so one unbroken run is
            // reported once.
            if (++mUnmoved == 60) mReport.Fault("dead", "no button can be hit for 30 s");
        }
    }

    IEnumerable<bool> GoTo(string[] way)
    {
        mReport.Step("way " + string.Join(' ', way));
        foreach (var name in way)
        {
            Vector2? at = null;
            // Each name has 8 s to appear. After 2 s an open popup gets an Escape, and then
            // another every 2 s while one is left.
            var (end, escape) = (Clock.RealNow + 8, Clock.RealNow + 2);
            while (at == null && Clock.RealNow < end && Scenes.Active == "Lobby")
            {
                // Something has come up by itself.
                if (Clock.RealNow > escape && Watch.Popups().Count > 0)
                {
                    escape = Clock.RealNow + 2;
                    foreach (var s in mHands.Strike(Key.Escape)) yield return s;
                }
                // A node that is shown but can't be reached leaves the point null, and the search
                // goes on in the next frame.
                if (!GameLock.GetInstance().aIsLock && Sight.Find(name).FindAll(Sight.IsShown) is { Count: > 0 } nodes)
                    at = Sight.Reach(nodes[mRandom.Next(nodes.Count)]);
                yield return true;
            }
            // A way that isn't open at present just ends the walk, without a fault.
            if (at is not { } point) yield break;
            mActions++;
            foreach (var s in mHands.Tap(point)) yield return s;
            foreach (var s in Hands.Pause(0.8)) yield return s;
        }
    }

    /// <summary>Escape must lead back to the Play page, whatever is open.</summary>
    IEnumerable<bool> GoHome()
    {
        mReport.Step("home");
        var began = Watch.Where();
        for (var tries = 0; tries < cWayHome && Scenes.Active == "Lobby"; tries++)
        {
            foreach (var s in Settle()) yield return s;
            foreach (var s in Hands.Pause(1.2)) yield return s;
            // Asked before the key is struck, so he doesn't press Escape on a Play page that is
            // already free.
            if (Watch.IsHome && !GameLock.GetInstance().aIsLock) break;
            if (BoxRewardDirection.aIsOpen || !GolfFront.IsStarted())
            {
                // Escape isn't tried during a box opening or before the lobby has started. From 38
                // it takes seven more rounds, and the eighth tries again.
                mSinceHome = cActionsAway - 7;
                yield break;
            }
            // A guide wants what it points at.
            if (GuideMask.aIsOpen && Hands.Spots() is { Count: > 0 } wanted) foreach (var s in mHands.Tap(wanted[mRandom.Next(wanted.Count)].Point)) yield return s;
            else foreach (var s in mHands.Strike(Key.Escape)) yield return s;
        }
        if (Scenes.Active != "Lobby") yield break;
        if (!Watch.IsHome)
        {
            mReport.Fault("back", $"{cWayHome} Escapes don't lead from {began} to the Play page, but to {Watch.Where()}", Names(Hands.Spots()));
            // After the fault he takes the button in the bottom bar, so that one broken way back
            // doesn't end the run.
            if (Sight.Find("Bottom/Play") is [var play, ..] && Sight.Reach(play) is { } point) foreach (var s in mHands.Tap(point)) yield return s;
            yield break;
        }
        // An Escape too many asks whether to quit.
        foreach (var s in Hands.Pause(4)) yield return s;
        if (!Watch.IsHome) yield break;
        mHomes++;
        mUnmoved = 0;
        // At the returns 1, 4, 7 and so on.
        if (mHomes % 3 == 1) TellSize();
    }

    /// <summary>What should be the same at each return.</summary>
    void TellSize()
    {
        // Objects with finalizers are freed only by a collection after those have run;
        // GetTotalMemory(true) below does that one. Without it the numbers of two returns couldn't
        // be compared well.
        GC.Collect();
        GC.WaitForPendingFinalizers();
        var nodes = 0;
        foreach (var root in SceneTree.sRoots) Count(root);
        mReport.Line($"+++ {Clock.RealNow / 60:0.0} min, home {mHomes}: "
            + $"{GC.GetTotalMemory(true) / 1e6:0.0} MB in use, {nodes} nodes, {Canvas.Live.Count} canvases, {BackButtonStackManager.instance.countMgr()} back keys");

        void Count(Node node)
        {
            nodes++;
            foreach (var child in node.mChildren) Count(child);
        }
    }

    /// <summary>Once a visit, and then each minute.</summary>
    void CompareNowAndThen()
    {
        if (Scenes.Active != "Lobby") (mComparedAt, mHeld) = (-99, 0);
        // The lobby must have been idle for 2.5 s on end; one busy frame starts the count again.
        if (!Watch.IsIdle) mIdleSince = Clock.RealNow;
        else if (Clock.RealNow - mIdleSince > 2.5 && Clock.RealNow - mComparedAt > 60)
        {
            mComparedAt = Clock.RealNow;
            mBooks.Compare();
        }
    }
}
