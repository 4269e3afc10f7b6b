/*
 * Plays simulated shots and putts on shipped holes and checks, frame by frame, what the camera
 * shows. PlayShots and PlayPutts carry the broad checks: they aim, simulate and play through a
 * CameraStage, gather each failure as a line of text, and fail at the end with the whole list. The
 * other tests search for or build one special situation, such as a ball caught in a tree, or move
 * the sky view as fingers would. Picture limits are pixels of a 1080 by 1920 screen.
 */
namespace TeeSurge.Tests;

/// <summary>The golfer must see the ball, from above the ground, whatever he does.</summary>
[Collection("Loop")]
public class StageCameraTests
{
    /// <summary>
    /// How far each club is taken to carry, for clubs 1 to 7. The index is the club less one, so
    /// club 7 reaches 40.
    /// </summary>
    static readonly float[] sReach = [230, 200, 180, 150, 120, 90, 40];

    [Theory, InlineData("111"), InlineData("112"), InlineData("211"), InlineData("311")]
    public void ShotsStayInThePicture(string map) => PlayShots(map, 24, 5);

    /// <summary>
    /// Turns each shipped file into the bare name that CameraStage expects: map_111 becomes "111".
    /// </summary>
    public static TheoryData<string> Holes => [.. ShippedHolesTests.Files().Select(f => Path.GetFileNameWithoutExtension(f)["map_".Length..])];

    /// <summary>
    /// The trait lets a test run leave this one out, as it plays 42 shots and 16 putts on each
    /// hole.
    /// </summary>
    [Theory, MemberData(nameof(Holes)), Trait("Category", "Slow")]
    public void EveryClubStaysInThePictureOnEveryHole(string map)
    {
        PlayShots(map, 42, 11);
        PlayPutts(map);
    }

    /// <summary>As a golfer plays: from where a ball may lie, towards the hole, with any force, error and wind.</summary>
    static void PlayShots(string map, int shots, int seed)
    {
        using var stage = new CameraStage(map);
        // The seed makes a run repeatable. Every call of Any takes the next number, so a call that
        // is added, removed or moved changes all the shots after it.
        var random = new Random(seed);
        float Any(float low, float high) => low + random.NextSingle() * (high - low);
        List<string> lost = [];
        for (var n = 0; n < shots; n++)
        {
            var club = 1 + n % 7;
            var line = stage.Course.Line;
            // The first four shots start at the tee. Later ones start anywhere up to half the
            // club's reach before the line's end: with club 1 on a line of 400, from 0 to 285.
            var start = n < 4 ? 0 : Any(0, line.Length - sReach[club - 1] * 0.5f);
            var from = line.At(start) + new Vector2(Any(-12, 12), 0) * (n < 4 ? 0 : 1);
            // Aims at 30 to 100% of the club's reach, but not beyond the end of the line.
            var to = line.At(Math.Min(start + sReach[club - 1] * Any(0.3f, 1), line.Length));
            Vector3 ball = n < 4 ? stage.Tee : stage.On(from.X, from.Y), aim = stage.On(to.X, to.Y);
            // Nobody plays out of the water.
            if (stage.Course.Ground(ball.X, ball.Z, out _, out _, out var lie) && lie == CourseTag.Hazards) continue;
            stage.Aim(ball, aim, false);
            Look("aim");
            // Every other one is perfect, and filmed if it is long.
            stage.Rig.SetCamPhaseDefine(false, false, n % 2 == 0, false, default, default, n % 4 == 0, Any(-3, 3));
            var wind = new Vector3(Any(-10, 10), 0, Any(-10, 10));
            var (eye, view, cuts) = (stage.Eye, stage.Rig.mainCam.Node.Rotation, 0);
            stage.Play(stage.Simulate(club, aim, 1, wind, Any(-0.15f, 0.15f)), false, time =>
            {
                Look($"{time:0.00} s");
                // The angle between the views of two frames. A rotation and its negative are the
                // same turn, hence the absolute value, and the limit of 1 keeps a rounding error
                // from making Acos return NaN. A dot product of 0.999 gives about 5.1 degrees,
                // just within the limit.
                var turned = 2 * float.RadiansToDegrees(MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(view, stage.Rig.mainCam.Node.Rotation)))));
                // A move of more than 2 m in one frame counts as a cut, and a cut may turn the
                // view as far as it likes. Without a cut the view has to turn smoothly.
                if (Vector3.Distance(eye, stage.Eye) > 2) cuts++;
                else if (turned > 5.5f) lost.Add($"shot {n}, club {club}, {time:0.00} s, {stage.Rig.currentState}: whirls by {turned:0.0} degrees in a frame");
                (eye, view) = (stage.Eye, stage.Rig.mainCam.Node.Rotation);
            });
            // One change of place is allowed in each flight.
            if (cuts > 1) lost.Add($"shot {n}, club {club}: jumps {cuts} times");

            void Look(string moment)
            {
                // Stops at 40 entries, since a lost ball would otherwise add a line for every
                // frame.
                if (lost.Count < 40 && (!stage.SeesBall || stage.Clearance < 0.3f))
                    lost.Add($"shot {n}, club {club}, {moment}, {stage.Rig.currentState}: ball at {stage.Rig.mainCam.ToScreen(stage.BallPosition)}, {stage.Clearance:0.0} m above ground");
            }
        }
        Assert.True(lost.Count == 0, string.Join("\n", lost));
    }

    [Theory, InlineData("111"), InlineData("211")]
    public void PuttsStayInThePicture(string map) => PlayPutts(map);

    /// <summary>Short and long, too weak and too strong, from all sides of the cup.</summary>
    static void PlayPutts(string map)
    {
        using var stage = new CameraStage(map);
        List<string> lost = [];
        for (var n = 0; n < 16; n++)
        {
            // Steps of 2.4 radians, about 137.5 degrees, spread the 16 putts around the cup
            // without repeating a side.
            var (sin, cos) = MathF.SinCos(n * 2.4f);
            // From 1.5 m for the first putt to 10.5 m for the last.
            var far = 1.5f + n * 0.6f;
            var ball = stage.On(stage.Cup.X + sin * far, stage.Cup.Z + cos * far);
            stage.Aim(ball, stage.Cup, true);
            Assert.True(stage.Rig.aPuttingCamInit);
            AssertBallOnMark(stage);
            // The force goes through 0.6, 1, 1.4 and 1.8, so that some putts stop short and others
            // run past.
            var path = stage.Simulate((int)GolfClubSpec.ECLUB_TYPE.PUTTER, stage.Cup, 0.6f + n % 4 * 0.4f);
            // The path's own time and 2.8 s more. Play goes on for 4 s after the path, which
            // leaves about 1.2 s in which the cup must be in the picture if the putt missed.
            var covered = path.aPoints.Count / CamMoveData.cRate + 2.8f;
            stage.Play(path, true, time =>
            {
                if (time > covered && !path.aHoleIn.aHoleIn && stage.Rig.mainCam.ToScreen(stage.Cup) is not { Z: > 0, X: >= 0 and <= 1080, Y: >= 0 and <= 1920 })
                    lost.Add($"putt {n} of {far:0.0} m, {time:0.00} s: the next turn begins, and the cup wasn't shown");
                // Within 0.25 m of the cup the ball may be hidden, but the camera must still keep
                // its height above the ground.
                var inCup = Vector3.Distance(stage.BallPosition, stage.Cup) < 0.25f;
                if (lost.Count < 40 && (!stage.SeesBall && !inCup || stage.Clearance < 0.3f))
                    lost.Add($"putt {n} of {far:0.0} m, {time:0.00} s: ball at {stage.Rig.mainCam.ToScreen(stage.BallPosition)}, {stage.Clearance:0.0} m above ground");
            });
        }
        Assert.True(lost.Count == 0, string.Join("\n", lost));
    }

    // The pad lies on the canvas and takes the ball's place there.
    static void AssertBallOnMark(CameraStage stage)
    {
        var ball = stage.Rig.mainCam.ToScreen(stage.BallPosition);
        // The mark lies in the middle of the width, and the ball may be up to 25 pixels from it.
        Assert.True(Vector2.Distance(new(ball.X, ball.Y), new(540, 730)) < 25, $"the ball stands at {ball}");
    }

    /// <summary>A camera that followed the ball would show nothing but leaves.</summary>
    [Fact]
    public void ABallThatACrownStopsIsSeenFromOutsideOfIt()
    {
        using var stage = new CameraStage("111");
        var caught = 0;
        foreach (var tree in stage.Course.Layers.Props.Where(p => p.Kind == PropKind.Broad && stage.Course.Tag(p.Place.X, p.Place.Z) == CourseTag.Rough))
        {
            var ball = stage.On(tree.Place.X + 1.5f, tree.Place.Z - 9);
            // Skips places where leaves are already within 4 m of the ball, as the shot should
            // meet the crown of the tree ahead.
            if (Rays.Near(ball, 4, Trees).Count > 0) continue;
            stage.Aim(ball, stage.On(ball.X, ball.Z + 60), false);
            var path = stage.Simulate(6, stage.On(ball.X, ball.Z + 60));
            // A ball counts as caught if it ends within 14 m of its start and the top of its path
            // lies among leaves. Other trees prove nothing here and are passed over.
            if (Vector3.Distance(ball, path.aPoints[^1]) > 14 || Rays.Near(path.aPoints.MaxBy(p => p.Y), 0.5f, Trees).Count == 0) continue;
            stage.Rig.SetCamPhaseDefine(false, false, false, false, default, default, false, 0);
            stage.Play(path, false, _ => Assert.Empty(Rays.Near(stage.Eye, 0.5f, Trees)));
            // Three caught balls are enough. With fewer the test fails, so it can't pass merely
            // because no tree was hit.
            if (++caught == 3) return;
        }
        Assert.Fail($"Only {caught} trees caught a ball");
    }

    /// <summary>Else the boughs of a tree beside the golfer hang before the flight.</summary>
    [Fact]
    public void LeavesBesideTheCameraOpenForTheFlight()
    {
        using var stage = new CameraStage("111");
        foreach (var tree in stage.Course.Layers.Props.Where(p => p.Kind == PropKind.Broad))
        {
            var ball = stage.On(tree.Place.X + 4, tree.Place.Z + 4);
            // The space from 2 to 24 m ahead must be free of leaves, so that only the tree beside
            // the golfer can hang before the camera.
            if (Rays.Near(ball + new Vector3(0, 2, 13), 11, Trees).Count > 0) continue;
            stage.Aim(ball, stage.On(ball.X, ball.Z + 60), false);
            // The tree is of use only if its leaves come within 2.5 m of the camera once it stands
            // behind the ball.
            if (Rays.Near(stage.Eye, 2.5f, Trees).Count == 0) continue;
            stage.Rig.SetCamPhaseDefine(false, false, true, false, default, default, false, 0);
            var most = 0f;
            stage.Play(stage.Simulate(4, stage.On(ball.X, ball.Z + 60)), false, time =>
            {
                // Takes the greatest clearing distance of the first 0.6 s, from frames in which
                // the camera is still more than 7.8 m from the ball.
                if (time < 0.6f && Vector3.Distance(stage.Eye, stage.BallPosition) > 7.8f) most = Math.Max(most, Material.Global.GetFloat("_ClearTo"));
            });
            Assert.InRange(most, 8, 12);
            return;
        }
        Assert.Fail("No tree stands free");
    }

    /// <summary>
    /// A mask with bit 11 set, as Rays.Near expects, and not the number 11 itself.
    /// </summary>
    const int Trees = 1 << 11;

    [Theory, InlineData(40), InlineData(-40), InlineData(75)]
    public void AShortShotPastTheGreenLandsWithTheFlagInSight(float aside)
    {
        using var stage = new CameraStage("112");
        var back = Vector3.Normalize((stage.Tee - stage.Cup) with { Y = 0 });
        // The shot starts 45 m from the cup on the tee's side and goes 22 m, turned aside by the
        // given degrees. At 40 degrees, on flat ground, its aim lies about 31 m from the cup.
        Vector3 from = stage.Cup + back * 45, way = Vector3.Transform(-back * 22, Turn.FromAngles(new(0, aside, 0)));
        var aim = stage.On(from.X + way.X, from.Z + way.Z);
        stage.Aim(stage.On(from.X, from.Z), aim, false);
        stage.Rig.SetCamPhaseDefine(false, false, false, false, default, default, false, 0);
        var path = stage.Simulate(7, aim);
        // The index of the first bounce, divided by the points per second, gives its time on the
        // clock that Play hands to the callback.
        var landing = path.aHitPointIndex[0] / CamMoveData.cRate;
        List<bool> seen = [];
        stage.Play(path, false, time =>
        {
            if (MathF.Abs(time - landing) < 0.3f) seen.Add(stage.Sees(stage.Cup + new Vector3(0, 2, 0)));
        });
        // The flag has to be visible in more than half of the frames around the landing. With no
        // frames at all this fails too, as 0 isn't greater than 0.
        Assert.True(seen.Count(s => s) * 2 > seen.Count, $"{seen.Count(s => s)} of {seen.Count} frames");
    }

    [Fact]
    public void TheSkyViewFitsItsMarksAndComesBack()
    {
        using var stage = new CameraStage("112");
        var rig = stage.Rig;
        foreach (var far in new[] { 12f, 60, 150, 250 })
        {
            var to = stage.Course.Line.At(far);
            var aim = stage.On(to.X, to.Y);
            stage.BallNode.Position = stage.Tee;
            stage.BallNode.LookAt(aim with { Y = stage.Tee.Y });
            rig.SetTargetPos(stage.BallNode, aim);
            rig.InitCamPos(StageCamControl.CamState.FlyCam);
            // Measured before any frame has passed, so InitCamPos itself must have placed the
            // camera.
            Vector3 ball = rig.mainCam.ToScreen(stage.BallPosition), mark = rig.mainCam.ToScreen(aim), eye = stage.Eye;
            // At every distance the ball stands near (378, 560) and the aim 740 pixels from it in
            // Y, so the camera's height has to suit the length of the shot.
            Assert.True(MathF.Abs(ball.X - 378) < 15 && MathF.Abs(ball.Y - 560) < 15 && MathF.Abs(mark.Y - ball.Y - 740) < 15, $"{far} m: ball {ball}, aim {mark}");

            rig.SetCamAim(null);
            // Input is locked while the camera travels and must be free again once it is back in
            // the sky view.
            Assert.True(rig.inputDisable);
            stage.Wait(0.6f);
            AssertBallOnMark(stage);
            rig.SetCamSetPos(true);
            stage.Wait(1.2f);
            Assert.Equal(StageCamControl.CamState.FlyCam, rig.currentState);
            Assert.False(rig.inputDisable);
            Assert.True(Vector3.Distance(eye, stage.Eye) < 0.05f, $"{far} m: from {eye} back to {stage.Eye}");
        }
    }

    /// <summary>A shoot-out begins while the flight over the green still goes on where the other golfer's game was slower.</summary>
    [Fact]
    public void TheFlagsMarkIsBackWhenATurnCutsTheEndOff()
    {
        using var stage = new CameraStage("112");
        var rig = stage.Rig;
        rig.GameEndCamAction();
        stage.Wait(0.2f);
        Assert.False(rig.beUICam.Enabled);
        rig.SetTargetPos(stage.BallNode, stage.Cup);
        // The camera of the flag's mark must be on at once, without waiting for a frame.
        rig.InitCamPos(StageCamControl.CamState.FlyCam);
        Assert.True(rig.beUICam.Enabled);
    }

    [Fact]
    public void FingersMoveTheSkyViewWithinItsLimits()
    {
        using var stage = new CameraStage("112");
        var rig = stage.Rig;
        var to = stage.Course.Line.At(200);
        var aim = stage.On(to.X, to.Y);
        rig.SetTargetPos(stage.BallNode, aim);
        stage.BallNode.Position = stage.Tee;
        rig.InitCamPos(StageCamControl.CamState.FlyCam);

        var before = rig.mainCam.ToScreen(aim);
        var height = stage.Eye.Y;
        // Ten pinches bring the camera down by more than 15 m, while the aim stays within 60
        // pixels of where the fingers took hold.
        for (var i = 0; i < 10; i++) rig.CamDragZoomInOut(aim, -0.2f, before);
        var after = rig.mainCam.ToScreen(aim);
        Assert.True(stage.Eye.Y < height - 15 && Vector3.Distance(before with { Z = 0 }, after with { Z = 0 }) < 60, $"{height} to {stage.Eye.Y}, {before} to {after}");

        // The aim becomes the pivot before the turn and is released after it, so a quarter turn
        // leaves it at the same place on the screen.
        rig.SetFlyRotDummy(aim, true);
        rig.CamRotateControler(new(0, 90, 0));
        rig.SetFlyRotDummy(aim, false);
        Assert.True(Vector3.Distance(after with { Z = 0 }, rig.mainCam.ToScreen(aim) with { Z = 0 }) < 2);

        // A finger near the horizon would throw the camera off the course.
        var place = rig.camMoveRoot.Position;
        rig.CamMoveControl(new(5000, 0, 0));
        Assert.True(rig.camMoveRoot.Position.X - place.X is > 0.1f and < 10, $"{place} to {rig.camMoveRoot.Position}");
        // Drags far forward, first to one side and then to the other, to run into the limits that
        // the two anchors set.
        for (var i = 0; i < 500; i++) rig.CamMoveControl(new(i < 250 ? 50 : -50, 0, 50));
        var middle = rig.mainCam.ScreenRay(new(540, 960));
        Assert.True(Rays.Cast(middle, 2000, rig.layerMask, out var seen) && seen.Point.Z < rig.camAnchorR!.Position.Z + 20 && rig.camMoveRoot.Position.X > rig.camAnchorL!.Position.X - 0.01f, $"{seen.Point}");
        // Zooming in without end must stop above the ground.
        for (var i = 0; i < 300; i++) rig.CamDragZoomInOut(aim, -0.5f, before);
        Assert.True(stage.Clearance > 2.5f, $"{stage.Clearance} m above ground");
    }

    [Fact]
    public void OneFingerZoomsAsFastAsTheDeveloperSets()
    {
        using var stage = new CameraStage("112");
        var rig = stage.Rig;
        var to = stage.Course.Line.At(200);
        var aim = new Node("Aim") { Position = stage.On(to.X, to.Y) };
        rig.SetTargetPos(stage.BallNode, aim.Position);
        stage.BallNode.Position = stage.Tee;
        rig.InitCamPos(StageCamControl.CamState.FlyCam);
        var finger = aim.Add<InputTester>();
        (finger.stageCamControl, finger.raypos) = (rig, aim);
        var speed = new Node("Speed", Layouts.Create("Prefab/Canvases")!.Child("Canvas_03_00(PopupLayer)")!).Add<Text>();
        var tester = speed.Node.Add<StageCamSpeedTester>();
        (tester.currentCamSpeed, tester.controlSetup) = (speed, rig.controlSetup);
        var usual = rig.controlSetup.flyCamMoveYSpeed;
        try
        {
            // Tells how far one drag lowers the camera. It starts from wherever the last drag
            // ended, so it measures the height anew.
            float Sink(float drag)
            {
                var height = rig.camMoveRoot.Position.Y;
                finger.DragBegin(new());
                finger.Drag(new() { Delta = new(0, drag) });
                finger.DragEnd(new());
                return height - rig.camMoveRoot.Position.Y;
            }

            var sunk = Sink(-1000);
            Assert.InRange(sunk, 0.5f, 20);
            // More presses than needed, to show that the speed stops at 0 here and at 10 further
            // down.
            for (var i = 0; i < 100; i++) tester.SpeedDown();
            Assert.Equal("0", speed.Value);
            Assert.InRange(Sink(-1000), 0, 0.8f * sunk);
            for (var i = 0; i < 600; i++) tester.SpeedUp();
            Assert.Equal("10", speed.Value);
            Assert.True(Sink(-1000) > 1.5f * sunk);
        }
        finally
        {
            // Put back even if an assertion throws, so that the changed speed can't reach another
            // test through a shared setup.
            rig.controlSetup.flyCamMoveYSpeed = usual;
        }
    }
}
