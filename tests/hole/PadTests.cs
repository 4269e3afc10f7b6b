/*
 * Drives the ball pad of a running hole with a simulated finger and checks what a pull does to
 * force, arrow, flag, view and shot. Most tests begin with Touch, which waits for the turn, shows
 * the pad and puts the finger on the ball, then move that finger with Pull and let go by setting
 * Left to false. Nothing happens between assignments to the device: the stage has to be stepped
 * before a new finger position or release can be seen. The tests near the green ask the camera
 * where the ball is, as it need not lie at the usual place there.
 */
namespace TeeSurge.Tests;

/// <summary>A finger pulls the ball back and lets it go.</summary>
[Collection("Loop")]
public class PadTests
{
    const float FrameTime = 1 / 60f;

    /// <summary>The stage behind the ball on the tee, with a finger on it.</summary>
    static (HoleStage Stage, TestDevice Device) Touch(Action? before = null)
    {
        // The caller owns the stage that comes back and has to dispose of it, which is why the
        // tests follow the call with a using of their own.
        var stage = new HoleStage(112, before: before);
        var device = stage.Touchable();
        stage.Until(() => stage.Hole.aEnableShot, "the turn");
        stage.ShowPad();
        stage.Step(0.2f);
        (device.At, device.Left) = (new(540, 730), true);
        stage.Step(0.1f);
        return (stage, device);
    }

    static void Pull(HoleStage stage, TestDevice device, float aside, float down)
    {
        // Screen heights grow upwards, so a pull down is subtracted: 460 units end at 730 - 460 =
        // 270. The way starts where the finger is now, not at the ball, so a second Pull goes on
        // from the first, while aside and down still count from the ball.
        var (from, to) = (device.At, new Vector2(540 + aside, 730 - down));
        // Eight frames share the way, so the pad sees a moving finger and not a jump. The last one
        // has i / 8 = 1 and lands exactly on the target.
        for (var i = 1; i <= 8; i++)
        {
            device.At = Vector2.Lerp(from, to, i / 8f);
            stage.Step(FrameTime);
        }
    }

    /// <summary>460 units are full force, 100 more the most.</summary>
    [Theory, InlineData(100, 0), InlineData(140, 300), InlineData(460, 1000), InlineData(510, 1050), InlineData(560, 1100), InlineData(700, 1100)]
    public void TheLengthOfAPullIsTheForce(float down, float force)
    {
        // The rows fix both ends of the scale: 100 units are still no stroke, 140 give 300, 460
        // give 1000, and beyond that each unit adds one up to 1100 at 560. A pull of 700 ends at
        // height 30, still on the screen, and adds nothing more.
        var (stage, device) = Touch();
        using var _ = stage;
        var hole = stage.Hole;
        Pull(stage, device, 0, down);
        stage.Step(0.1f);
        // The message is popped only from an active arrow. A pull too short to show the arrow
        // counts as force 0, which is what the first row expects.
        var shown = hole.vUIDirectionArrow.mIsActiveUI ? ((ForceVectorMsg)hole.vUIDirectionArrow.PopMsg()!).aMilliForce.X : 0;
        // The ball's place on the screen is whole to a few units.
        Assert.True(MathF.Abs(shown - force) <= 20, $"{down} units give {shown}");
        device.Left = false;
        stage.Step(0.5f);
        // A release without force must leave the ball ready to be dragged again, and one with
        // force must strike it. Both are asked of each row, so neither can pass unnoticed.
        Assert.Equal(force > 0, hole.aIsShot);
        Assert.Equal(force == 0, hole.vUIDragBall.aDragable);
        Assert.Empty(stage.Errors);
    }

    /// <summary>A pull that is too short to count has no line yet, whatever the last one reached.</summary>
    [Fact]
    public void TheFlagStaysInTheCupUntilThePuttReachesIt()
    {
        using var stage = new HoleStage(111);
        var (device, hole) = (stage.Touchable(), stage.Hole);
        stage.Until(() => hole.aEnableShot, "the turn");
        var turn = hole.aHoleSequence;
        stage.EndTurn(ShotPictureTests.Find(hole.aCupPosition, 3, CourseTag.Greens));
        stage.Until(() => hole.aEnableShot && hole.aHoleSequence > turn, "the putt");
        stage.ShowPad();
        stage.Step(0.2f);
        // The view of a putt is not that of the tee, so the ball's place on the screen is worked
        // out from the camera instead of being taken as 540, 730.
        var ball = hole.vStageCamControl.mainCam.ToScreen(hole.GetBallPosition());
        (device.At, device.Left) = (new(ball.X, ball.Y), true);
        stage.Step(0.1f);
        // The order matters, as each question moves the finger. First 80 units leave the flag in,
        // then lengths from 200 to 780 in steps of 20 are tried until one takes it out, and going
        // back to 80 must put it in again.
        Assert.False(IsOut(80));
        Assert.Contains(Enumerable.Range(10, 30), i => IsOut(i * 20));
        Assert.False(IsOut(80));

        // Asking has an effect: the finger is moved and the stage stepped before the animation's
        // flag is read.
        bool IsOut(float down)
        {
            device.At = new(ball.X, ball.Y - down);
            stage.Step(0.1f);
            return hole.vStageFlag.vStageFlagAnim.GetBool("IsPickUp");
        }
    }

    /// <summary>Near the green the camera may leave little room below the ball. The number is read there, too, and the ball doesn't lie on it.</summary>
    [Theory, InlineData(112, 60, CourseTag.HeavyRough), InlineData(113, 20, CourseTag.Rough), InlineData(113, 20, CourseTag.Bunker), InlineData(112, 35, CourseTag.Bunker)]
    public void TheForceIsReadNearTheGreen(int map, float far, CourseTag lie)
    {
        using var stage = new HoleStage(map);
        var (device, hole) = (stage.Touchable(), stage.Hole);
        stage.Until(() => hole.aEnableShot, "the turn");
        var turn = hole.aHoleSequence;
        // The ball is put down at a place with the wanted ground about this far from the cup. The
        // higher sequence number then shows that the turn is a new one and not the one just ended.
        stage.EndTurn(ShotPictureTests.Find(hole.aCupPosition, far, lie));
        stage.Until(() => hole.aEnableShot && hole.aHoleSequence > turn, "the turn from there");
        stage.ShowPad();
        stage.Step(0.2f);
        var (ball, number) = (hole.vStageCamControl.mainCam.ToScreen(hole.GetBallPosition()), hole.vUIDragBall.vUIStageAnimPad.vType2PowerText);
        // Empty until the first pull has been measured. From then on it holds the place of the
        // number that the later straight pull is compared with.
        Vector2? stands = null;
        (device.At, device.Left) = (new(ball.X, ball.Y), true);
        stage.Step(0.1f);
        foreach (var (aside, down) in new[] { (0f, 230f), (0, 460), (0, 560), (150, 560), (300, 560), (-150, 560), (-300, 560), (0, 560) })
        {
            device.At = new(ball.X + aside, ball.Y - down);
            stage.Step(0.2f);
            var at = Canvas.ToScreen(number.Node, default);
            // The first pass stores the place and compares it with itself. Only the straight pull
            // of 460 is really held against it; at 560 and aside the number may stand elsewhere.
            if (aside == 0 && down < 560 || stands == null) Assert.Equal(stands ??= at, at);
            Assert.InRange(at.Y, 35, 1920);
            var pulled = Canvas.ToScreen(hole.vUIDragBall.vBall, default);
            // Either distance is enough: more than 120 units to a side, or the ball more than 60
            // units above the number.
            Assert.True(MathF.Abs(pulled.X - at.X) > 120 || pulled.Y - at.Y > 60, $"The ball at {pulled} lies on the number at {at}");
        }
        // The last pull of the list is a straight 560 again, so the text read here is that of the
        // longest pull and not of one aside.
        Assert.Equal("120%", number.Value);
        Assert.Empty(stage.Errors);
    }

    /// <summary>Another window takes the finger away. That is no stroke.</summary>
    [Fact]
    public void WhoeverLooksAwayPullsAgain()
    {
        var (stage, device) = Touch();
        using var _ = stage;
        var (hole, arrow) = (stage.Hole, stage.Hole.vUIDirectionArrow);
        Pull(stage, device, 0, 440);
        // The arrow is near the middle when the focus goes, so a release taken for a stroke would
        // have been a good one. That the ball isn't struck is thus due to the focus alone.
        stage.Until(() => MathF.Abs(arrow.GetArrowDegree()) < 0.6f, "the arrow", 3);
        device.Focused = false;
        stage.Step(0.5f);
        Assert.Equal((false, true), (hole.aIsShot, hole.vUIDragBall.aDragable));

        (device.Focused, device.Left, device.At) = (true, false, new(540, 730));
        // A frame with the finger up has to pass before it comes down again, otherwise the pad
        // would see no new touch.
        stage.Step(0.1f);
        device.Left = true;
        stage.Step(0.1f);
        Pull(stage, device, 0, 440);
        stage.Until(() => MathF.Abs(arrow.GetArrowDegree()) < 0.6f, "the arrow", 3);
        device.Left = false;
        stage.Step(0.5f);
        Assert.True(hole.aIsShot);
    }

    /// <summary>The flat one lies still, and its shader moves.</summary>
    [Theory, InlineData(0, "ShotFlat", 0), InlineData(1, "Shot", 1)]
    public void TheSettingChoosesTheArrow(int mode, string shown, int turns)
    {
        // The arrow mode lives in the shared configuration, so it is set back to 1 even if an
        // assertion fails. Otherwise the tests after this one would run with the flat arrow.
        try
        {
            var (stage, device) = Touch(() => GameConfig.get.aStageArrowMode = mode);
            using var _ = stage;
            Pull(stage, device, 0, 440);
            var arrow = stage.Hole.vUIDirectionArrow;
            Assert.Equal([shown], arrow.Node.Children.Where(look => look.Active).Select(look => look.Name));
            // The arrow swings by itself. It is stopped before an angle is set by hand, so that
            // the angle read is the one set: 10 degrees for the turning look, 0 for the flat one.
            arrow.StopUpdate();
            arrow.SetArrowAngle(10);
            Assert.Equal(10 * turns, arrow.Node.Child(shown + "/Turn")!.LocalAngles.Y, 0.01f);
            if (mode == 0) Assert.Equal(0.082f, arrow.vShotUIs[0].vArrow.Own.GetFloat("_ArrowPos"), 0.001f);
            Assert.Equal(1, arrow.GetArrowDistRate(), 0.01f);
            Assert.Empty(stage.Errors);
        }
        finally
        {
            GameConfig.get.aStageArrowMode = 1;
        }
    }

    [Theory]
    [InlineData(0, CHECK_AIM_STATUS.PERFECT), InlineData(-15, CHECK_AIM_STATUS.HOOK), InlineData(15, CHECK_AIM_STATUS.SLICE)]
    public void WhereTheArrowStopsIsTheGrade(float degrees, CHECK_AIM_STATUS grade)
    {
        var (stage, device) = Touch();
        using var _ = stage;
        var arrow = stage.Hole.vUIDirectionArrow;
        Pull(stage, device, 0, 440);
        // The swing passes each angle, so the release waits until the arrow is within 0.6 degrees
        // of the wanted one. The middle is perfect, 15 degrees to the negative side a hook and to
        // the positive side a slice.
        stage.Until(() => MathF.Abs(arrow.GetArrowDegree() - degrees) < 0.6f, "the arrow", 3);
        device.Left = false;
        stage.Step(0.1f);
        Assert.Equal(grade, stage.Hole.vUIDragBall.vUIStageCheckAim.mAimStatus);
    }

    [Fact]
    public void TooMuchForceWidensTheSwing()
    {
        var (stage, device) = Touch();
        using var _ = stage;
        // Both pulls belong to one touch: the finger goes from 440 on to 600 without being lifted.
        // After each a second passes, then two seconds of frames are searched for the largest
        // angle.
        float[] widest = [.. new[] { 440f, 600 }.Select(down =>
        {
            Pull(stage, device, 0, down);
            stage.Step(1);
            // Starting at 0 measures the positive side of the swing only.
            var most = 0f;
            for (var time = 0f; time < 2; time += FrameTime)
            {
                stage.Step(FrameTime);
                most = Math.Max(most, stage.Hole.vUIDirectionArrow.GetArrowDegree());
            }
            return most;
        })];
        Assert.Equal(16, widest[0], 0.6f);
        Assert.Equal(22, widest[1], 0.8f);
    }

    [Fact]
    public void AClubLetsTheBallBePulledOnlySoFarAside()
    {
        var (stage, device) = Touch();
        using var _ = stage;
        var pad = stage.Hole.vUIDragBall;
        // The finger goes equally far to both sides at the same height, so the ball must stop at
        // mirrored places. It has to stop short of the finger's 500 units, at 490 or less.
        Pull(stage, device, 500, 300);
        var right = pad.vBall.Rect!.Position;
        Pull(stage, device, -500, 300);
        var left = pad.vBall.Rect!.Position;
        Assert.Equal(right.X, -left.X, 1f);
        Assert.InRange(right.X, 20, 490);
        Assert.Equal(right.Y, left.Y, 1f);
        // Even with the ball pulled to the left, exactly one active dot carries the centre
        // picture, and it stays on the middle line.
        var straight = Assert.Single(pad.vDotRoot!.Children, dot => dot.Active && dot.Get<Image>()!.Sprite == pad.vDotCenterSprite);
        Assert.Equal(0, straight.Rect!.Position.X);
    }

    [Fact]
    public void APullThatIsGivenUpLeavesTheViewAsItWas()
    {
        var (stage, device) = Touch();
        using var _ = stage;
        var (rig, setup) = (stage.Hole.vStageCamControl.Node, stage.Hole.vUIDragBall.dragBallSetup);
        var (before, limit) = (rig.Angles.Y, setup.cullRotationLimit);
        try
        {
            setup.cullRotationLimit = 0; // as with a club that curls far
            Pull(stage, device, 500, 500);
            Pull(stage, device, 300, 60);
            // Without this check the last one would prove nothing, as a view that never turned is
            // also as it was.
            Assert.True(MathF.Abs(rig.Angles.Y - before) > 0.1f, "The view has not turned");
            device.Left = false;
            stage.Step(0.3f);
            Assert.False(stage.Hole.aIsShot);
            Assert.Equal(before, rig.Angles.Y, 0.01f);
        }
        finally
        {
            setup.cullRotationLimit = limit;
        }
    }
}
