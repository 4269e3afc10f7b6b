namespace TeeSurge.Tests;

[Collection("Loop")]
public class StageHoleTests
{
    /// <summary>Posts what a finger would, from the sky view to the release.</summary>
    static void PlayStroke(HoleStage stage)
    {
        var (hole, tour) = (stage.Hole, stage.Tour);
        stage.Until(() => hole.aEnableShot, "the golfer's turn");
        if (!hole.aPuttingShot)
        {
            var view = new ToggleViewMsg();
            view.SetViewType(ToggleViewMsg.EViewType.EShot);
            tour.OnRecvMsg(view);
        }
        stage.Until(() => hole.aViewType != ToggleViewMsg.EViewType.ESky && hole.vUIDragBall.aInitialized, "the pad");
        var (degrees, force) = hole.aPuttingShot ? FindPutt(hole) : (0, 1000);
        var shot = new BallDragMsg();
        shot.SetForceInfo(hole.mTargetInfo!.aSimulationTargetPos, default, new(0, 0, 1000), force, true, UIStageCheckAim.CHECK_AIM_STATUS.PERFECT, 0, new(0, -400));
        shot.SetArrowInfo(degrees, 1);
        tour.OnRecvMsg(shot);
        stage.Until(() => hole.aIsShot, "the swing", 3);
        stage.Until(() => !hole.aEnableShot, "the end of the turn");
    }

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
                var miss = path.aHoleIn.aHoleIn ? Math.Abs(degrees) / 100 : Vector3.Distance(path.aPoints[^1], hole.aCupPosition);
                if (miss < nearest) (nearest, best) = (miss, (degrees, force));
            }
        return best;
    }

    [Theory, InlineData(111), InlineData(112)]
    public void AScriptedHoleIsPlayedIntoTheCup(int map)
    {
        using var stage = new HoleStage(map);
        for (var stroke = 1; stroke <= 8 && !stage.Tour.aRecvMatchResult; stroke++)
        {
            Assert.Equal(stroke, stage.Golfer!.aTurnCount);
            var from = stage.Golfer.aBallPosition;
            PlayStroke(stage);
            stage.Until(() => stage.Tour.aRecvMatchResult || stage.Hole.aGolfHole != null && stage.Golfer.aTurnCount > stroke, "the next turn");
        }
        Assert.True(stage.Golfer!.aHoleIn, $"not holed after {stage.Golfer.aTurnCount} strokes");
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void TheLocalPlayerChangesBagAndBallOnTheTee()
    {
        using var stage = new HoleStage(112);
        var session = GameUserData.main;
        stage.Until(() => stage.Hole.aEnableShot, "the golfer's turn");
        Assert.All(session.GetCurrentGolfBag()!.aAllClubs, club => Assert.True(club.aGolfClubSpec.aPower > 0));
        var driver = stage.Hole.aCurrentClub!;

        var bag = new GolfBagChangeMsg();
        bag.SetChangeInfo(GolfBagChangeMsg.EChangeType.EUpdate, 1);
        stage.Tour.OnRecvMsg(bag);
        var ball = new GolfBallChangeMsg();
        ball.SetBallCode(2007);
        stage.Tour.OnRecvMsg(ball);
        stage.Until(() => stage.Hole.aGolfHole!.aGolfer.aCurrentBallCode == 2007, "the ball", 2);
        Assert.Equal((2007, driver), (session.aMatchedBall!.aBallCode, stage.Hole.aCurrentClub!));
        PlayStroke(stage);
        stage.Until(() => stage.Tour.aRecvMatchResult || stage.Golfer!.aTurnCount > 1, "the next turn");
        Assert.Empty(stage.Errors);
    }
}
