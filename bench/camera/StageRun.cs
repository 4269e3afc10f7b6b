/*
 * Drives the real game stage frame by frame so that one stroke at a time can be played and
 * measured. The constructor loads the stage and waits for the first turn; Play then places the
 * ball if asked, shows the hitting view, sends the shot as a message and feeds the CameraMeter
 * until the next turn. Every wait goes through Until, which steps the game loop itself, so nothing
 * moves between calls.
 */
using TeeSurge.Tests;

namespace TeeSurge.Bench;

/// <summary>A hole on which single strokes are played from anywhere.</summary>
sealed class StageRun
{
    const float cFrame = CameraMeter.FrameTime;

    readonly GolfTour mTour;
    readonly CameraMeter mMeter;
    public readonly ViewGolfHole Hole;

    public bool IsOver => mTour.aRecvMatchResult;

    public StageRun(int map, int weather = 0)
    {
        Loop.Reset();
        TestTables.Load();
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        LocalizingTable.get.Reload();
        GameStart.AddTypes(TypeRegistry.Current);
        Layouts.Forget();
        (StageSettings.aMap, StageSettings.aWeather, StageSettings.aSeed) = (map, weather, 1);
        StageEntry.aCurrent = PracticeEntry.Get();
        Scenes.Load("Stage");
        Loop.Step(cFrame);
        (Hole, mTour) = (Node.FindAny<ViewGolfHole>()!, Node.FindAny<GolfTour>()!);
        mMeter = new(Hole);
        Until(() => Hole.aEnableShot, "the first turn");
    }

    /// <summary>
    /// The limit is counted in game frames, not by the clock. The condition is tested once before
    /// each counted step, so one with side effects, such as Seen, runs once for each of these
    /// frames.
    /// </summary>
    void Until(Func<bool> condition, string what, float seconds = 60)
    {
        for (var left = seconds; !condition(); left -= cFrame)
        {
            // Frames spent while the course is being built do not use up the time limit, and the
            // condition is not tested during them.
            while (CourseView.IsBuilding)
            {
                Thread.Sleep(1);
                Loop.Step(cFrame);
            }
            if (left < 0) throw new TimeoutException($"{what} never came");
            Loop.Step(cFrame);
        }
    }

    /// <summary>Ends the turn as if the ball had come to rest there.</summary>
    public void PutBall(Vector3 place)
    {
        // Noted before the message is sent: a shot may still be enabled from the old turn, and
        // only a higher number shows that the new one has come.
        var turn = Hole.aHoleSequence;
        var end = new TurnMsg();
        end.SetTurnType(TurnMsg.ETurnType.EEnd);
        end.SetTurnEndType(TurnMsg.ETurnEndType.ECompleted);
        end.SetBallPosition(place);
        end.SetHoleSeq(turn);
        mTour.OnRecvMsg(end);
        Until(() => Hole.aEnableShot && Hole.aHoleSequence > turn, "the turn from there");
    }

    /// <summary>Goes behind the ball, from where it can be hit.</summary>
    public void ShowPad()
    {
        if (!Hole.aPuttingShot)
        {
            var view = new ToggleViewMsg();
            view.SetViewType(EViewType.EShot);
            mTour.OnRecvMsg(view);
        }
        Until(() => Hole.aViewType != EViewType.ESky && Hole.vUIDragBall.aInitialized, "the pad");
    }

    /// <summary>One stroke, from the view of the turn to that of the next.</summary>
    public StrokeView Play(Stroke stroke, Action frame)
    {
        // Without a ball place the stroke is played from where the ball lies now.
        if (stroke.Ball is { } place) PutBall(place);
        ShowPad();
        frame();
        var shot = new BallDragMsg();
        shot.SetForceInfo(stroke.Aim ?? Hole.mTargetInfo!.aSimulationTargetPos, new(stroke.Curl, 0, 0), new(0, 0, 1000), stroke.Force, true, CHECK_AIM_STATUS.PERFECT, stroke.Miss, new(0, -400));
        shot.SetArrowInfo(0, 1);
        mTour.OnRecvMsg(shot);
        // Taken before the strike, so that the wait for the next turn compares with the number of
        // this one.
        var (ball, sequence) = (Hole.aViewGolfBall, Hole.aHoleSequence);
        Until(() => Hole.aIsShot && ball.aUpdatable, "the strike", 6);

        var path = Hole.aSplineInfo;
        // Takes the first hit point at index 15 or later on the path, or the first hit point if
        // there is none: hits at 3, 40 and 62 give 40, hits at 3 and 9 give 3. The index is held
        // to the last point, and a path without hits has no landing.
        Vector3? landing = path is { aHitPointIndex.Count: > 0 } ? path.aPoints[Math.Min(path.aHitPointIndex[Math.Max(path.aHitPointIndex.FindIndex(i => i >= 15), 0)], path.aPoints.Count - 1)] : null;
        mMeter.Begin(landing);
        // Seen stands first so that the frame is measured even while the rest of the condition is
        // false.
        Until(() => Seen(true) && ball.isEndMove && !ball.aUpdatable, "the end");
        // After the last stroke of a match no further turn need come, so the wait then ends on the
        // 301st frame counted with the match over.
        var rests = 0;
        Until(() => Seen(false) && (Hole.aEnableShot && Hole.aHoleSequence > sequence || IsOver && ++rests > 300), "the next turn");
        return mMeter.End(stroke, landing, path is { aOutOfBounds: true });

        bool Seen(bool flies)
        {
            mMeter.Frame(flies);
            frame();
            return true;
        }
    }
}
