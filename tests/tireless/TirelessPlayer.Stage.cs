/*
 * Plays the holes. Stage draws a mood when a hole begins, then lets Shoot act on his turn and
 * Await pass the time otherwise. Shoot only aims and pulls the ball roughly with the pointer; when
 * the game makes a stroke of that pull, it calls Strike through ViewGolfHole.Struck, and Strike
 * replaces force and aim by values found in the game's own simulation. So the input takes the real
 * path while the quality of the shot follows mMood.
 */
namespace TeeSurge.Tests;

partial class TirelessPlayer
{
    /// <summary>
    /// Bad leaves the rough pull as it is, Near looks for an aim that ends close to the cup but
    /// rejects full shots that drop, and Holed wants them to drop.
    /// </summary>
    enum Mood { Bad, Near, Holed }

    static readonly Vector2 sMiddle = new(540, 960);

    Mood mMood;
    /// <summary>
    /// Next clears it as soon as the scene isn't the stage, and that makes the next visit a new
    /// hole.
    /// </summary>
    bool mIsPlaying;
    /// <summary>
    /// mPulls counts the pulls since Strike was last called.
    /// </summary>
    int mShots, mHoles, mPulls;
    /// <summary>
    /// mTurnSince is the last moment at which waiting was in order; mAsked and mLeaves belong to
    /// the latest request for a rematch.
    /// </summary>
    double mTurnSince, mAsked, mLeaves;

    IEnumerable<bool> Stage()
    {
        if (!mIsPlaying)
        {
            (mIsPlaying, mTurnSince) = (true, Clock.RealNow);
            mHoles++;
            // With BadLuck at 0.5 half of the holes are Bad, a fifth of the rest (10 %) are Holed
            // and 40 % are Near.
            mMood = mRandom.NextDouble() < mSettings.BadLuck ? Mood.Bad : mRandom.Next(5) == 0 ? Mood.Holed : Mood.Near;
            mReport.Step($"hole {mMood}");
        }
        // One turn in four goes to Await, so other controls get used while he could strike.
        foreach (var s in IsMyTurn(out var toggle) && mRandom.Next(4) > 0 ? Shoot(toggle) : Await()) yield return s;
    }

    static bool IsMyTurn(out Node? toggle)
    {
        toggle = Sight.Find("UIToggleViewButton").Find(Sight.IsShown);
        // A putt is recognised by the state of the view, because it counts as his turn even
        // without the toggle; toggle may then be null.
        var isPutt = Node.FindAny<ViewGolfHole>() is { aIsControl: true, aEnableShot: true, aIsShot: false, aViewType: EViewType.EPutting };
        return (isPutt || toggle is not null && Sight.Reach(toggle) != null) && !GameLock.GetInstance().aIsLock;
    }

    static ViewGolfHole? FromAbove => Node.FindAny<ViewGolfHole>() is { aViewType: EViewType.ESky } hole ? hole : null;

    IEnumerable<bool> Shoot(Node? toggle)
    {
        mTurnSince = Clock.RealNow;
        mShots++;
        mReport.Step("shot");
        // Now and then the view from above is dragged first. Unless the mood is Bad, Aim then sets
        // the marker anew.
        if (FromAbove && mRandom.Next(3) == 0)
            foreach (var s in mHands.Drag(sMiddle, sMiddle + new Vector2(mRandom.Next(-150, 150), mRandom.Next(-150, 250)), 0.4)) yield return s;
        if (mMood != Mood.Bad && FromAbove is { aPuttingShot: false } sky)
        {
            Aim(sky);
            foreach (var s in Hands.Pause(0.8)) yield return s;
        }
        if (FromAbove)
        {
            // The toggle leads from the view above to the ball. The second test asks whether the
            // node still lives, as frames have passed since it was found.
            if (toggle is not null && toggle && Sight.Reach(toggle) is { } point) foreach (var s in mHands.Tap(point)) yield return s;
            foreach (var s in Hands.Pause(1.5)) yield return s;
        }
        if (Watch.Popups().Count > 0) foreach (var s in mHands.Strike(Key.Escape)) yield return s;
        if (Node.FindAny<ViewGolfHole>() is { } hole && hole.vUIDragBall.vRayCastTarget is { Rect: { } rect } place)
        {
            var ball = Canvas.ToScreen(place, rect.Local.Center);
            // The pull works only if the ball itself takes the touch at its middle; otherwise
            // something lies over it and must go first.
            if (!ReferenceEquals(Hands.Taker(HitTest.At(ball)), place))
            {
                // He has opened something over it.
                foreach (var s in mHands.Strike(Key.Escape)) yield return s;
                foreach (var s in Hands.Pause(0.4)) yield return s;
                // In a newcomer's first match no key does that, but its cross does.
                if (TutorialHooks.IsAny && Sight.Find("Close").Select(cross => Sight.IsShown(cross) ? Sight.Reach(cross) : null).FirstOrDefault(at => at != null) is { } point)
                {
                    foreach (var s in mHands.Tap(point)) yield return s;
                    foreach (var s in Hands.Pause(0.4)) yield return s;
                }
            }
            // Strike sets the count to zero, so reaching 4 means that four pulls in a row made no
            // stroke. It is told again at 12 and then no more in that row.
            if (++mPulls is 4 or 12)
                mReport.Fault("pull", $"{mPulls} pulls without a stroke", $"at the ball is {(HitTest.At(ball) is { } hit ? Hands.NameOf(hit) : "nothing")}, "
                    + $"dragable {hole.vUIDragBall.aDragable}, enabled {hole.aEnableShot}, pending {hole.aPending}, view {hole.aViewType}, control {hole.aIsControl}");
            // Between 401 and 490 units long, with up to 20 to either side. This strength counts
            // only where Strike leaves the shot alone.
            foreach (var s in mHands.Drag(ball, ball + new Vector2(mRandom.Next(-20, 20), -460 + mRandom.Next(-30, 60)), 0.6)) yield return s;
        }
        foreach (var s in Hands.Pause(3)) yield return s;
    }

    IEnumerable<bool> Await()
    {
        foreach (var s in Hands.Pause(0.8)) yield return s;
        // The stage may have closed during the pause.
        if (Scenes.Active != "Stage") yield break;
        // The latest tap on a control with Rematch in its name, as noted by Use; -99 if there was
        // none, which is never within the 30 s below.
        var asked = mPressed.Where(p => p.Key.Contains("Rematch")).Select(p => p.Value).DefaultIfEmpty(-99).Max();
        if (Clock.RealNow - asked < 30)
        {
            foreach (var s in AwaitRematch(asked)) yield return s;
            yield break;
        }
        // An open sheet or box is a good reason for having no turn, so the 150 s start over.
        if (PlatformSheet.IsOpen || BoxRewardDirection.aIsOpen) mTurnSince = Clock.RealNow;
        // Panels of an event's start have much to look at; after a while he goes on.
        if (FrontPopupMgr.aIsOpen && Clock.RealNow - mTurnSince > 60) foreach (var s in mHands.Strike(Key.Escape)) yield return s;
        if (Clock.RealNow - mTurnSince > 150)
        {
            mTurnSince = Clock.RealNow;
            mReport.Fault("stuck", "no turn on the stage for 150 s", Names(Hands.Spots()));
        }
        // In the middle of a flight most taps do nothing; pages after the hole want them.
        if (mRandom.Next(3) == 0)
        {
            var spots = Hands.Spots();
            // The toggle is Shoot's business. Controls to forfeit stay in the list only one time
            // in six, except those ending in /Back, which are kept.
            spots.RemoveAll(s => s.Name.Contains("UIToggleViewButton") || s.Name.Contains("orfeit") && !s.Name.EndsWith("/Back") && mRandom.Next(6) > 0);
            // Taps without effect are normal here and mustn't add up to a dead screen.
            mUnmoved = 0;
            foreach (var s in Use(spots)) yield return s;
        }
        else if (mRandom.Next(30) == 0)
        {
            mReport.Step("Escape");
            foreach (var s in mHands.Strike(Key.Escape)) yield return s;
        }
    }

    /// <summary>The other golfer answers in his own time. Some change their mind meanwhile.</summary>
    IEnumerable<bool> AwaitRematch(double asked)
    {
        // Drawn once for each request. Two of three leave 5 to 21 s after it; 40 lies beyond the
        // 30 s in which Await comes here, so the third waits to the end.
        if (asked != mAsked) (mAsked, mLeaves) = (asked, asked + (mRandom.Next(3) > 0 ? mRandom.Next(5, 22) : 40));
        if (Clock.RealNow <= mLeaves || Sight.Find("Buttons/ButtonToLobby/In/Button").Find(Sight.IsShown) is not { } leave || Sight.Reach(leave) is not { } point) yield break;
        // Past the same 30 s, so he taps to leave only once.
        mLeaves = asked + 40;
        mReport.Step($"changes his mind after {Clock.RealNow - asked:0.0} s");
        foreach (var s in mHands.Tap(point)) yield return s;
    }

    /// <summary>At the cup, short of it by as much as the ball will run.</summary>
    static void Aim(ViewGolfHole view)
    {
        if (view.mTargetInfo is not { } target) return;
        V3 cup = view.aCupPosition, way = cup - view.GetBallPosition();
        // The last club in the list whose power covers the distance. If none reaches that far, the
        // marker stays where it is.
        if (target.aClubs.FindLast(c => c.aGolfClubSpec.aPower >= way.Flat) is not { } club) return;
        ViewGolfHole.DragInfo drag = new();
        drag.Init((Vector3)cup, (Vector3)cup, default, default, 1000);
        var path = view.Simulate(drag, club, target.aCurrentBall, target.aMinDistanceMilli, 0, true, false, false, true);
        if (path.aHitPoints.Count == 0) return;
        // From the first touch of the ground to where the ball rests, at most half the way, so the
        // marker can't come back too near to the ball.
        var run = Math.Min(way.Flat / 2, ((V3)path.aPoints[^1] - path.aHitPoints[0]).Flat);
        AimMarkerMsg marker = new();
        // With the cup 100 away and a run of 8, the marker lies 92 along the line. The 0.01
        // prevents a division by zero when the ball is at the cup.
        marker.SetUpdateInfo(default, (Vector3)(cup - way * (run / Math.Max(0.01, way.Flat))), true);
        view.OnRecvMsg(marker);
    }

    /// <summary>In place of the rough pull a shot that house golfers would strike.</summary>
    void Strike(ViewGolfHole view, BallDragMsg shot)
    {
        // The pull has become a stroke, whatever the mood makes of it.
        mPulls = 0;
        if (mMood == Mood.Bad || view.mTargetInfo is not { aCurrentClub: { } club } target) return;
        if (view.aPuttingShot) Putt(view, club, target, shot);
        else shot.SetForceInfo(Search(view, club, target, (V3)shot.aDestination), default, new(0, 0, 1000), 1000, true, CHECK_AIM_STATUS.PERFECT, 0, shot.aAnchoredInputPosition);
    }

    static void Putt(ViewGolfHole view, GolfCustomClub club, ViewGolfHole.TargetInfo target, BallDragMsg shot)
    {
        Vector3 ball = view.GetBallPosition();
        // Tries pairs of angle and force in the game's putting simulation. The factor of 1000 on
        // the force must be the same here and in the message, or the ball would run differently
        // from the one simulated.
        var (degrees, force) = PuttSearch.Find(view.aCupPosition, (degrees, force) =>
        {
            var aim = GolfLine.GetInstance().GetDirectionRotateVector(ball, target.aSimulationTargetPos, (float)degrees);
            ViewGolfHole.DragInfo drag = new();
            drag.Init(aim, aim, default, default, (float)force * 1000);
            return view.SimulatePutting(drag, club, false, false, true);
        });
        shot.SetForceInfo(shot.aDestination, default, new(0, 0, 1000), 1000 * (float)force, true, CHECK_AIM_STATUS.PUTTING, 0, shot.aAnchoredInputPosition);
        shot.SetArrowInfo((float)degrees, 1);
    }

    /// <summary>Tries aims around the first one; who wants to hole the shot tries many more around the best.</summary>
    Vector3 Search(ViewGolfHole view, GolfCustomClub club, ViewGolfHole.TargetInfo target, V3 first)
    {
        // ahead has length 1 along the ground towards the first aim, and side stands at a right
        // angle to it.
        V3 cup = view.aCupPosition, way = first - view.GetBallPosition(), ahead = way * (1 / Math.Max(0.01, way.Flat)), side = new(ahead.Z, 0, -ahead.X);
        // Two percent of the distance within 0.4 and 3: at 100 it is 2, so the grid of 9 by 9 aims
        // reaches 8 to each side.
        var step = Math.Clamp(way.Flat * 0.02, 0.4, 3);
        // If all tries are rejected, the first aim is returned unchanged.
        var (best, nearest) = (first, double.MaxValue);
        for (var i = -4; i <= 4; i++)
            for (var j = -4; j <= 4; j++) Try(first + side * (i * step) + ahead * (j * step));
        // Only worth it when the grid came within 15 of the cup. Offsets reach 1.5 times wide;
        // each better aim narrows wide by 0.7 down to 0.15, and a negative nearest means holed and
        // ends the search.
        if (mMood == Mood.Holed && nearest < 15)
            for (var (tries, wide) = (0, step); tries < 3000 && nearest >= 0; tries++)
                if (Try(best + side * ((mRandom.NextDouble() - 0.5) * 3 * wide) + ahead * ((mRandom.NextDouble() - 0.5) * 3 * wide))) wide = Math.Max(0.15, wide * 0.7);
        return (Vector3)best;

        bool Try(V3 aim)
        {
            ViewGolfHole.DragInfo drag = new();
            drag.Init((Vector3)aim, view.GetSinkingPoint((Vector3)aim), new(), default, 1000);
            var path = view.Simulate(drag, club, target.aCurrentBall, target.aMinDistanceMilli, target.aMinVelocityMilli, true, false, true, true);
            if (path.aOutOfBounds || path.aHoleIn.aHoleIn && mMood != Mood.Holed) return false;
            // A holed ball counts as -1, nearer than any distance, so nothing can replace it.
            var rest = path.aHoleIn.aHoleIn ? -1 : ((V3)path.aPoints[^1] - cup).Flat;
            if (rest >= nearest) return false;
            (nearest, best) = (rest, aim);
            return true;
        }
    }
}
