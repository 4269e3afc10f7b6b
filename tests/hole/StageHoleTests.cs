/*
 * Plays real holes through the same messages, buttons and touches that a golfer causes, and checks
 * that turns follow each other, views change and settings hold. PlayStroke is the short way to a
 * whole turn: it waits until a shot is allowed, aims, releases and waits for the end, with
 * FindPutt choosing angle and force on the green. Other tests use a simulated finger or post
 * single messages, often to disturb a turn in the middle. Waiting for the next turn goes by the
 * hole's sequence number or the golfer's turn count, because a shot being allowed may still belong
 * to the old turn.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public class StageHoleTests
{
    /// <summary>Posts what a finger would, from the sky view to the release.</summary>
    static void PlayStroke(HoleStage stage)
    {
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the golfer's turn");
        // The arrow for an uphill putt has to be on exactly when the cup is at least as high as
        // the ball.
        Assert.Equal(hole.aCupPosition.Y >= hole.GetBallPosition().Y, hole.vUIPanelUpper.vPuttArrowUp.Node.Active);
        // Away from the green the proposed target is trusted and hit straight with full force. A
        // putt needs a search, as slopes turn the ball away.
        var (degrees, force) = hole.aPuttingShot ? FindPutt(hole) : (0, 1000);
        stage.Release(hole.mTargetInfo!.aSimulationTargetPos, force, 0, degrees);
        // This returns as soon as a shot is no longer allowed. Callers who need the next turn have
        // to wait for it themselves.
        stage.Until(() => !hole.aEnableShot, "the end of the turn");
    }

    /// <summary>
    /// Tries 49 angles with 15 forces each in the hole's own putting simulation and keeps the best
    /// pair. Nothing is struck by this; the pair is handed back to be played.
    /// </summary>
    static (float Degrees, float Force) FindPutt(ViewGolfHole hole)
    {
        var drag = new ViewGolfHole.DragInfo();
        (float, float) best = (0, 1000);
        var nearest = float.MaxValue;
        for (var degrees = -6f; degrees <= 6; degrees += 0.25f)
            for (var force = 800f; force <= 1500; force += 50)
            {
                var aim = hole.aGolfLine.GetDirectionRotateVector(hole.GetBallPosition(), hole.mTargetInfo!.aSimulationTargetPos, degrees);
                drag.Init(aim, aim, default, default, force);
                var path = hole.SimulatePutting(drag, hole.aCurrentClub!, false, false, true);
                // A putt that drops scores only its angle, at most 6 / 100 = 0.06, so the
                // straightest one wins. A putt that stays out scores its distance from the cup,
                // which still gives a sensible stroke when none drops.
                var miss = path.aHoleIn.aHoleIn ? Math.Abs(degrees) / 100 : Vector3.Distance(path.aPoints[^1], hole.aCupPosition);
                // Only a better score replaces the pair, so among equal ones the first and thus
                // weakest putt stays.
                if (miss < nearest) (nearest, best) = (miss, (degrees, force));
            }
        return best;
    }

    [Theory, InlineData(111), InlineData(112)]
    public void AScriptedHoleIsPlayedIntoTheCup(int map)
    {
        using var stage = new HoleStage(map);
        // Eight strokes are the most that are allowed; whoever needs more fails at the check for
        // the cup below.
        for (var stroke = 1; stroke <= 8 && !stage.Tour.aRecvMatchResult; stroke++)
        {
            Assert.Equal(stroke, stage.Golfer!.aTurnCount);
            var from = stage.Golfer.aBallPosition;
            PlayStroke(stage);
            // Between two turns the hole may be without a golfer's hole, so that is asked before
            // the turn count. The last stroke ends in the match result instead of another turn.
            stage.Until(() => stage.Tour.aRecvMatchResult || stage.Hole.aGolfHole != null && stage.Golfer.aTurnCount > stroke, "the next turn");
        }
        Assert.True(stage.Golfer!.aHoleIn, $"not holed after {stage.Golfer.aTurnCount} strokes");
        Assert.Empty(stage.Errors);
    }

    /// <summary>Whoever trusts the game's own aim and plays it perfectly isn't punished, whichever driver he has.</summary>
    [Theory, MemberData(nameof(ShippedHolesTests.Holes), MemberType = typeof(ShippedHolesTests))]
    public void APerfectTeeShotAtTheUntouchedRingIsNotLost(string map)
    {
        using var stage = new HoleStage(int.Parse(map["map_".Length..]));
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the first turn");
        // Without wind only the club and the proposed aim decide where the ball ends.
        hole.SetWindForce(0);
        var (golfer, tee, drag) = (hole.aGolfHole!.aGolfer, GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Tee), new ViewGolfHole.DragInfo());
        for (var code = 1100; code <= 1109; code++)
            foreach (var level in new[] { 1, 3, 5, 8, 10 })
            {
                // A code and level that give no club are passed over.
                if (GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(code, level)) is not { } driver) continue;
                golfer.aGolfBags!.SetClub(driver);
                // The target is worked out anew for each driver after it is put into the bag,
                // since the proposal depends on the club.
                var target = hole.GetTargetInfo(hole.GetBallPosition(), hole.aCupPosition, tee, false, true, true)!;
                drag.Init(target.aSimulationTargetPos, target.aSimulationTargetPos, default, default, 1000);
                // The path is only simulated, so all the drivers can be tried from the same tee in
                // one turn.
                var path = hole.Simulate(drag, target.aCurrentClub!, golfer.aGolfCustomBall, GameConfig.get.aMaximumBoundDistanceMilli, 0, true, false, false, true);
                Assert.False(path.aOutOfBounds, $"driver {code}, level {level}: lands at {path.aHitPoints.FirstOrDefault()}, ends at {path.aPoints[^1]}");
            }
    }

    /// <summary>Alone, one sees the way from each ball to the next shot; a turn that ran out of time, and another golfer's, begin covered.</summary>
    [Fact]
    public void OnlyWhoPlaysAloneSeesThePictureStayOpen()
    {
        // The first stage is disposed of at the end of this block, before the one for two golfers
        // is built.
        using (var stage = new HoleStage(112))
        {
            var hole = stage.Hole;
            PlayStroke(stage);
            var (waited, covered) = (0f, false);
            // The condition also keeps watch: each time it is asked it adds a frame to the time
            // and remembers whether the picture was covered, even for a moment.
            stage.Until(() =>
            {
                waited += 1 / 60f;
                covered |= AttemptTests.IsCovered(stage);
                return hole.aEnableShot;
            }, "the second shot");
            Assert.True(!covered && waited < 4.3f, $"covered: {covered}, {waited} s");
            // The flight must end in the view to which the camera comes back.
            var (place, eye) = (hole.vStageCamControl.mainCam.Node.Position, hole.vStageCamControl.mainCam.Node.Rotation);
            stage.ShowPad();
            var view = new ToggleViewMsg();
            view.SetViewType(EViewType.ESky);
            stage.Tour.OnRecvMsg(view);
            // The type of the view changes before the camera arrives, so the flight and the block
            // on input have to be over too before its place is compared.
            stage.Until(() => hole.aViewType == EViewType.ESky && !hole.vStageCamControl.aIsFlying && !hole.vStageCamControl.inputDisable, "the sky view");
            // A rotation and its negative are the same turn, so the size of the product counts:
            // close to 1 means the same view.
            Assert.True(Vector3.Distance(place, hole.vStageCamControl.mainCam.Node.Position) < 0.1f && MathF.Abs(Quaternion.Dot(eye, hole.vStageCamControl.mainCam.Node.Rotation)) > 0.9999f);

            // The same lone golfer now lets the time run out, and this time the cover must come.
            hole.ForceTurnTimeOver();
            stage.Until(() => AttemptTests.IsCovered(stage), "the cover", 5);
            Assert.Empty(stage.Errors);
        }
        using var two = new HoleStage(112, 2);
        PlayStroke(two);
        two.Until(() => AttemptTests.IsCovered(two), "the cover between two golfers", 10);
    }

    [Fact]
    public void TheLocalPlayerChangesBagAndBallOnTheTee()
    {
        using var stage = new HoleStage(112);
        var session = GameUserData.main;
        stage.Until(() => stage.Hole.aEnableShot, "the golfer's turn");
        // Each club in the bag needs a specification with some power, otherwise no stroke could be
        // worked out from it.
        Assert.All(session.GetCurrentGolfBag()!.aAllClubs, club => Assert.True(club.aGolfClubSpec.aPower > 0));
        // Remembered before the bag changes, to show below that the club in hand is still the same
        // one.
        var driver = stage.Hole.aCurrentClub!;

        var bag = new GolfBagChangeMsg();
        bag.SetChangeInfo(GolfBagChangeMsg.EChangeType.EUpdate, 1);
        stage.Tour.OnRecvMsg(bag);
        var ball = new GolfBallChangeMsg();
        ball.SetBallCode(2007);
        stage.Tour.OnRecvMsg(ball);
        // The change goes by message through the tour and isn't there at once, so the test waits
        // for the golfer's ball code.
        stage.Until(() => stage.Hole.aGolfHole!.aGolfer.aCurrentBallCode == 2007, "the ball", 2);
        Assert.Equal((2007, driver), (session.aMatchedBall!.aBallCode, stage.Hole.aCurrentClub!));
        // A whole stroke shows that the turn can still be played with the new bag and ball.
        PlayStroke(stage);
        stage.Until(() => stage.Tour.aRecvMatchResult || stage.Golfer!.aTurnCount > 1, "the next turn");
        Assert.Empty(stage.Errors);
    }

    /// <summary>The match has copies of the balls, which nobody counts when it is over.</summary>
    [Fact]
    public void ABallChosenInTheMatchAndUsedUpIsNotTakenToTheNext()
    {
        using var stage = new HoleStage(112);
        stage.Until(() => stage.Hole.aEnableShot, "the golfer's turn");
        var (session, golfer) = (GameUserData.main, stage.Golfer!.aGolfer);
        // One ball of this kind is put into the inventory, and the next line gives the golfer his
        // own copies, as a match does.
        session.aGolfInven.UpdateBall(new(2007) { aCount = 1 });
        foreach (var ball in session.aGolfInven.mBalls.Values) golfer.aGolfCustomBalls[ball.aBallCode] = GolfCustomBall.GetInstance(ball.aBallCode, ball.aBallCount)!;
        var change = new GolfBallChangeMsg();
        change.SetBallCode(2007);
        stage.Tour.OnRecvMsg(change);
        stage.Until(() => golfer.aCurrentBallCode == 2007, "the ball", 2);
        // While the inventory still has the ball, it is the one wished for the next match.
        Assert.Equal(2007, MatchWish.BallFromSession());
        // Only the inventory is emptied, the golfer's copy stays. The wish must follow the
        // inventory and fall back to the default ball.
        session.aGolfInven.UpdateBall(new(2007) { aCount = 0 });
        Assert.Equal(GolfCustomBall.cDefaultBall, MatchWish.BallFromSession());
    }

    /// <summary>Two people at one device take turns, or one plays against the computer, up to the result.</summary>
    [Theory, InlineData(false), InlineData(true), Trait("Category", "Slow")]
    public void TwoGolfersPlayToAResult(bool computer)
    {
        using var stage = new HoleStage(111, 2, computer);
        List<int> order = [];
        // The limit of 16 turns keeps a match that never finishes from running on; the wait for
        // the result screen then fails.
        while (!stage.Tour.aRecvMatchResult && order.Count < 16)
        {
            stage.Until(() => stage.Hole.aEnableShot, "the next golfer's turn");
            var (golfer, sequence) = (stage.Golfer!, stage.Hole.aHoleSequence);
            order.Add(golfer.aGolfer.aIndex);
            // Only a golfer under local control is played for here. The computer makes its own
            // stroke, and the loop merely waits for it.
            if (golfer.aControlType == Golfer.ECONTROL_TYPE.CONTROL) PlayStroke(stage);
            // The sequence number read before the stroke has to be passed, or the match be
            // decided. The longer limit leaves room for a computer that takes its time.
            stage.Until(() => stage.Tour.aRecvMatchResult || stage.Hole.aHoleSequence > sequence, "the end of the turn", 60);
        }
        // The first four turns must alternate between the two golfers, whatever the strokes were
        // like.
        Assert.Equal([0, 1, 0, 1], order.Take(4));
        stage.Until(() => stage.Hole.vUIMatchResult.GetActiveSelf(), "the result screen");
        Assert.Empty(stage.Errors);
    }

    /// <summary>On a slow machine another golfer's shot can come while the view still changes for his pull.</summary>
    [Theory, InlineData(0.05f), InlineData(0.2f), InlineData(0.45f), InlineData(0.55f)]
    public void AShotIsSeenHoweverSoonItFollowsTheChangeOfView(float after)
    {
        using var stage = new HoleStage(112);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        stage.Step(1);
        var view = new ToggleViewMsg();
        view.SetViewType(EViewType.EShot);
        stage.Tour.OnRecvMsg(view);
        // The shot arrives this long after the view began to change, and the rows choose several
        // moments of that change.
        stage.Step(after);
        var shot = new BallDragMsg();
        // The message is filled as another golfer's device would fill it: target, force, grade,
        // arrow and the path of the ball, which is borrowed from the hole itself.
        shot.SetForceInfo(hole.mTargetInfo!.aSimulationTargetPos, default, new(0, 0, 1000), 1000, true, CHECK_AIM_STATUS.PERFECT, 0, new(0, -400));
        shot.SetArrowInfo(0, 1);
        shot.SetSplineInfo(hole.aSplineInfo!);
        // The routine for a remote shot is run directly, without the way through the tour.
        hole.Run(hole.RemoteSetShot(shot));
        stage.Until(() => hole.aIsShot, "the swing", 5);
    }

    /// <summary>
    /// The two points are 730 - 270 = 460 units apart, which is the pull for full force.
    /// </summary>
    static readonly Vector2 sBall = new(540, 730), sFullPull = new(540, 270);

    /// <summary>
    /// Touching and leaving the same point within 0.05 seconds makes a tap and not a drag.
    /// </summary>
    static void TapToggle(HoleStage stage, TestDevice device)
    {
        var button = Sight.Middle(stage.Hole.vUIToggleViewButton.Node);
        stage.Touch(device, button, button, 0.05f);
    }

    /// <summary>Also after a filmed shot.</summary>
    [Fact]
    public void EveryStrokeFlashes()
    {
        using var stage = new HoleStage(115);
        var hole = stage.Hole;
        var flash = hole.vUIDragBall.vStageShotEffect!.vShotHitEff!.Get<Particles>()!;
        for (var stroke = 1; stroke <= 2; stroke++)
        {
            // Asking for the exact sequence number makes sure that the second flash belongs to the
            // second stroke.
            stage.Until(() => hole.aEnableShot && hole.aHoleSequence == stroke, "the turn");
            stage.Release(hole.mTargetInfo!.aSimulationTargetPos, 1000);
            // The flash must appear soon after the release. Waiting for the next turn first would
            // let it burn out unseen.
            stage.Until(() => flash.Alive > 0, $"the flash of stroke {stroke}", 1);
        }
    }

    /// <summary>Time runs out in the middle of something; the next turn is played by hand.</summary>
    [Theory, InlineData("marker"), InlineData("reach"), InlineData("view"), InlineData("drag"), InlineData("golf bag"), InlineData("spin")]
    public void ATurnCutOffByTimeLeavesTheNextOnePlayable(string during)
    {
        using var stage = new HoleStage(111);
        var (hole, device) = (stage.Hole, stage.Touchable());
        stage.Until(() => hole.aEnableShot, "the first turn");
        stage.Step(1);
        // Kept from before the turn is cut off, so that the same line can be checked for its full
        // strength afterwards.
        var line = hole.aViewGolfBall.lineRendControl.advanceLineRend;
        // Each case brings the hole into the middle of something and, where it can, asserts that
        // it is really there. Without that the cut might come too early or too late and test
        // nothing.
        switch (during)
        {
            case "marker":
                var aim = new AimMarkerMsg();
                // The marker is sent to a place away from the present one, so that 0.05 seconds
                // later it is still on its way.
                aim.SetUpdateInfo(default, hole.aAimHitPoint + new Vector3(10, 0, -40), true);
                stage.Tour.OnRecvMsg(aim);
                stage.Step(0.05f);
                Assert.True(hole.aIsMovingMark);
                break;
            case "reach":
                // Held where the club doesn't reach, which fades the line.
                var target = hole.aAimHitPoint;
                // Starts halfway to the target and goes on past it by half a hundredth of the way
                // at a time, until the line has nearly faded. Twice the way is the limit, after
                // 300 steps, so that the loop ends even if it never fades.
                for (var far = 0.5f; line.alphaMulti > 0.1f; far += 0.005f)
                {
                    Assert.True(far < 2);
                    var held = new AimMarkerMsg();
                    held.SetUpdateInfo(default, Vector3.Lerp(hole.GetBallPosition(), target, far), false);
                    stage.Tour.OnRecvMsg(held);
                    stage.Step(0.01f);
                }
                break;
            case "view":
                TapToggle(stage, device);
                // The view has already switched but the pad isn't ready yet, which is the moment
                // this case is after.
                stage.Step(0.3f);
                Assert.Equal((EViewType.EShot, false), (hole.aViewType, hole.vUIDragBall.aInitialized));
                break;
            case "drag":
                TapToggle(stage, device);
                stage.Until(() => hole.vUIDragBall.aInitialized, "the pad");
                // The last argument keeps the finger down after the pull, so the time runs out
                // with the ball still held.
                stage.Touch(device, sBall, sFullPull, 0.4f, true);
                Assert.True(hole.vUIDirectionArrow.mIsActiveUI);
                break;
            case "golf bag": hole.vUIChangeClub.OnClickChangeClub(); break;
            case "spin": hole.vUISetBallSpin.OnClickOpenSpinSetPanel(); break;
        }
        stage.Step(0.05f);
        // Read before the time runs out, as the number may rise soon after.
        var turn = hole.aHoleSequence;
        hole.ForceTurnTimeOver();
        stage.Step(0.5f);
        Assert.False(hole.vUISetBallSpin.animControl.aActivate); // nothing can be opened over the notice
        stage.Until(() => hole.aHoleSequence > turn && hole.aEnableShot, "the next turn");
        // In the drag case the finger has stayed down through the change of turns. Lifting it now
        // must not strike the ball, which the turn count below would show.
        device.Left = false;
        stage.Step(1);

        // The golfer is in his second turn, no marker moves, input isn't locked, and the line is
        // at full strength again.
        Assert.Equal((2, false, false, 1), (stage.Golfer!.aTurnCount, hole.aIsMovingMark, GameLock.GetInstance().aIsLock, line.alphaMulti));
        // The whole way by hand: to the pad by the button, a full pull, and the release. Anything
        // left over from the cut would stop one of these steps.
        TapToggle(stage, device);
        stage.Until(() => hole.vUIDragBall.aInitialized, "the pad", 5);
        stage.Step(0.5f);
        stage.Touch(device, sBall, sFullPull, 0.4f);
        stage.Until(() => hole.aViewGolfBall.aUpdatable, "the flight", 5);
        Assert.Empty(stage.Errors);
    }

    /// <summary>Each frame of a gesture has one pose for whoever watches.</summary>
    [Fact]
    public void AHeldBallIsLetGoWhenTheConnectionIsLostAndCanBePulledAfterIt()
    {
        using var stage = new HoleStage(112);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        var device = stage.Touchable();
        stage.ShowPad();
        stage.Step(0.5f);
        stage.Touch(device, sBall, sFullPull, 0.4f, true);
        // The stage is suspended while the finger still holds the ball.
        hole.PendingStage(true, true);
        stage.Step(1);
        // The finger is lifted during the interruption, and that must not count as a stroke.
        device.Left = false;
        stage.Step(1);
        Assert.False(hole.aIsShot);
        hole.ResumeStage();
        stage.Step(1);
        // The button for the view has to be back after resuming, as a sign that the golfer can act
        // again.
        Assert.True(hole.vUIToggleViewButton.animControl.aActivate);
        // The same pull as before, now let go, without the pad being opened again.
        stage.Touch(device, sBall, sFullPull, 0.4f);
        stage.Until(() => hole.aIsShot, "the shot", 5);
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void TheOtherGolferSeesTheViewTurn()
    {
        using var stage = new HoleStage(112);
        stage.Until(() => stage.Hole.aEnableShot, "the turn");
        stage.Step(1);
        var device = stage.Touchable();
        (device.At, device.Right) = (new(540, 900), true);
        stage.Step(0.05f);
        // Thirty frames with 12 units each drag the view 360 units to the right with the right
        // button held.
        for (var i = 0; i < 30; i++)
        {
            device.At += new Vector2(12, 0);
            stage.Step(1 / 60f);
        }
        device.Right = false;
        stage.Step(0.1f);
        // The recorded behaviours are what another device would get; only the camera's poses are
        // picked from them.
        var poses = stage.Golfer!.aRecord.aBehaviours.Select(behaviour => behaviour.aGolfMessage).OfType<CamSyncMsg>().ToList();
        // Thirty moving frames should give about one pose each. Far fewer would make the view
        // jerk, and many more would mean several for one frame.
        Assert.InRange(poses.Count, 20, 33);
        Assert.True(MathF.Abs(Quaternion.Dot(poses[0].aSyncMoveRootRot, poses[^1].aSyncMoveRootRot)) < 0.99f);
        // The last pose sent must be where the camera really ended, or the two golfers would go on
        // with different views.
        Assert.Equal(1, MathF.Abs(Quaternion.Dot(stage.Hole.vStageCamControl.camMoveRoot.Rotation, poses[^1].aSyncMoveRootRot)), 0.00001f);
    }

    /// <summary>They lie over the ball, and a putt has no other button that would put them away.</summary>
    [Fact]
    public void WhatADeveloperSwitchesHoldsAfterAReload()
    {
        using var stage = new HoleStage(111);
        var before = stage.Hole.vStageTester!;
        var panel = Layouts.Create("stage/developer", before.Node.Child("Screen"))!;
        stage.Step(0.1f);
        // Off at the start, so that the switch seen on afterwards comes from the button.
        Assert.False(before.vNoWind);
        // The click is raised on the button that the panel made for this field, so the way from
        // button to setting is tested as well.
        panel.GetBelow<StageTesterPanel>()!.vSwitch.Parent!.Child("vNoWind")!.Get<BaseButton>()!.onClickEvent.Raise();
        Assert.True(before.vNoWind);
        before.ReloadMap();
        stage.Step(0.1f);
        // Reloading makes a new tester, so the setting must have been carried over and not just
        // left in the old object.
        Assert.True(stage.Hole.vStageTester is { vNoWind: true } after && after != before);
        Assert.Empty(stage.Errors);
    }

    /// <summary>A developer walks through the holes of the tour that the transition names.</summary>
    [Fact]
    public void TheViewModeStepsThroughItsTour()
    {
        using var stage = new HoleStage(111);
        // The node is inactive until the mode and the tour are set, so the transition can't start
        // with the values it had before.
        var node = new Node("Transition") { Active = false };
        var transition = node.Add<GolfTransition>();
        (transition.vViewMode, transition.vTourNo) = (true, 2);
        node.Active = true;
        // Gives 0 while no tour has its information yet, which happens during a change of holes.
        // No wait below is met by 0.
        int Map() => Node.FindAny<GolfTour>() is { aTourInfo: { } tour } ? tour.aMapNo : 0;
        // Dividing by 100 leaves the tour: 201 / 100 is 2, and so is any other map from 200 to
        // 299.
        stage.Until(() => Map() / 100 == 2, "the tour");
        var first = Map();
        stage.Hole.vUIPanelUpper.OnClickRightInfo();
        // The number has to differ from the first and stay within the same tour.
        stage.Until(() => Map() is > 200 and < 300 and var next && next != first, "the next hole");
        stage.Hole.vUIPanelUpper.OnClickLeftInfo();
        stage.Until(() => Map() == first, "the hole before");
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void ATapOnTheCourseClosesTheEmoticons()
    {
        using var stage = new HoleStage(111);
        var (hole, device) = (stage.Hole, stage.Touchable());
        stage.Until(() => hole.aEnableShot, "the first turn");
        stage.Step(1);
        TapToggle(stage, device);
        stage.Until(() => hole.vUIDragBall.aInitialized, "the pad");
        hole.vUIEmoticonButton.OnClickEmoticon();
        // The picker needs time to open. Tapping earlier would test a panel that isn't there yet.
        stage.Step(1.5f);
        var picker = hole.vUIEmoticonButton.vEmoticonSub.vEmoticionSub.Get<UIAnimControl>()!;
        Assert.True(picker.aActivate);
        // A point to the side, away from the ball at 540, 730, so that the tap can't begin a pull.
        stage.Touch(device, new(950, 1000), new(950, 1000), 0.05f);
        Assert.False(picker.aActivate);
    }

    /// <summary>Whatever a hand does, the turn can go on afterwards.</summary>
    [Theory, InlineData(1, false), InlineData(2, false), InlineData(3, false), InlineData(49, false), InlineData(4, true), InlineData(5, true)]
    public void NoInputLeavesATurnThatCantGoOn(int seed, bool cuts)
    {
        using var stage = new HoleStage(111);
        var device = stage.Touchable();
        // The seed makes each row the same run of 150 actions again, so a failing one can be
        // replayed.
        var random = new Random(seed);
        Key[] keys = [Key.Space, Key.Escape, Key.Enter, Key.LeftControl, Key.Left, Key.Tab];
        for (var action = 0; action < 150; action++)
        {
            // A third of the touches go to the low strip between 60 and 179, the others anywhere
            // on the screen.
            var to = new Vector2(random.Next(1080), random.Next(3) == 0 ? random.Next(60, 180) : random.Next(1920));
            // With cuts, about one action in eight suspends the stage, or resumes it if it is
            // suspended already.
            if (cuts && random.Next(8) == 0)
            {
                if (stage.Hole.aPending) stage.Hole.ResumeStage();
                else stage.Hole.PendingStage(true, true);
            }
            // Five of the twelve numbers change focus, window size, keys, wheel or right button.
            // Four touch a random point, and three press on the ball's usual place to make pulls
            // likely.
            switch (random.Next(12))
            {
                case 0: device.Focused = !device.Focused; break;
                case 1: (device.Width, device.Height) = (random.Next(200, 2000), random.Next(200, 2000)); break;
                case 2: device.Keys.Add(keys[random.Next(keys.Length)]); break;
                case 3: device.Notches = random.Next(-2, 3); break;
                case 4: device.Right = !device.Right; break;
                case <= 8: (device.At, device.Left) = (to, true); break;
                default: (device.At, device.Left) = (new(540, 730), true); break;
            }
            for (var frame = random.Next(1, 20); frame > 0; frame--)
            {
                // In about a quarter of the frames the finger moves half the remaining way to its
                // target, which gives uneven drags.
                if (random.Next(4) == 0) device.At = Vector2.Lerp(device.At, to, 0.5f);
                stage.Step(1 / 60f);
                var eye = Camera.Main!.Node;
                // A single component that is infinite or not a number makes the length so too, so
                // two lengths cover the whole pose.
                Assert.True(float.IsFinite(eye.Position.Length()) && float.IsFinite(eye.Forward.Length()), $"the camera is lost after {action} actions");
            }
            device.Keys.Clear();
            (device.Left, device.Notches) = (random.Next(3) == 0, 0);
        }
        (device.Left, device.Right, device.Focused, device.Width, device.Height) = (false, false, true, 1080, 1920);
        // The stage may have been left suspended by the last cut. It is resumed before waiting, or
        // the turn could never come.
        stage.Hole.ResumeStage();
        stage.Until(() => stage.Hole.aEnableShot && !stage.Hole.aIsShot && stage.Golfer!.CanChangeView || stage.Tour.aRecvMatchResult, "another turn", 80);
        // A match that has been decided has no further turn to test.
        if (stage.Tour.aRecvMatchResult) return;
        Assert.False(GameLock.GetInstance().aIsLock, $"input is locked by {GameLock.GetInstance().aHost}");
        // The real proof is a complete stroke after all this, not just a state that looks right.
        PlayStroke(stage);
    }

    /// <summary>A finger on the right side of the ball makes it bounce to the right.</summary>
    [Fact]
    public void SideSpinTurnsTheBallToItsSide()
    {
        using var stage = new HoleStage(112);
        stage.Until(() => stage.Hole.aEnableShot, "the golfer's turn");
        var (hole, ball) = (stage.Hole, GolfCustomBall.GetInstance(2007, 0)!);
        var (from, aim) = (hole.GetBallPosition(), hole.mTargetInfo!.aSimulationTargetPos);
        // The up direction crossed with the way to the target points to the golfer's right:
        // towards +Z that is +X.
        var right = Vector3.Normalize(Vector3.Cross(Vector3.UnitY, aim - from));
        ViewGolfHole.DragInfo drag = new();
        drag.Init(aim, aim, default, default, 1000);
        // Sets the spin by message, lets the stage take it in, and simulates the same full shot
        // each time. The result is how far to the right of the line the ball ends, negative for
        // the left.
        float Side(float spin)
        {
            var message = new BallSpinMsg();
            message.SetSpinInfo(BallSpinMsg.EAlarmType.EUpdate, new(spin, 0));
            stage.Tour.OnRecvMsg(message);
            stage.Step(0.1f);
            return Vector3.Dot(hole.Simulate(drag, hole.aCurrentClub!, ball, 0, 0, true, false, false, false).aPoints[^1] - from, right);
        }
        // The shot without spin is the measure, as the ground may push the ball aside by itself.
        // Each spin must end at least half a unit to its own side of that.
        var straight = Side(0);
        Assert.True(Side(1) > straight + 0.5f && Side(-1) < straight - 0.5f, $"{Side(-1)} {straight} {Side(1)}");
    }
}
