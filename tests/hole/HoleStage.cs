/*
 * Opens the "Stage" scene for a test and drives it frame by frame through Loop.Step, with no
 * window needed. The constructor resets the loop, loads tables, texts and asset sources, chooses
 * the entry and runs the first frame. Tests then send turns, views and strokes as messages to the
 * tour and wait with Until for their effect, since that comes in later frames. Much of what is set
 * here is shared by the whole process, so a stage must be disposed before the next one opens.
 */
namespace TeeSurge.Tests;

/// <summary>The stage as the game opens it, stepped without a window.</summary>
sealed class HoleStage : IDisposable
{
    const float FrameTime = 1 / 60f;

    readonly List<IAssetSource> mSources = [];
    readonly List<string> mErrors = [];
    /// <summary>
    /// The device from before this stage, which Dispose puts back in place of one made by
    /// Touchable.
    /// </summary>
    readonly IDevice? mWindow = Display.Device;

    /// <summary>
    /// Looked up at each use, so after a scene is loaded again this gives the new hole and not the
    /// one that was left.
    /// </summary>
    public ViewGolfHole Hole => Node.FindAny<ViewGolfHole>()!;
    public GolfTour Tour => Node.FindAny<GolfTour>()!;
    public GolfHole? Golfer => Tour.aCurrentGolfHole;
    public IReadOnlyList<string> Errors => mErrors;

    public HoleStage(int map, int golfers = 1, bool computer = false, PlayMode? mode = null, Action? before = null)
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        TestTables.Load();
        // The texts went with the last stage.
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        LocalizingTable.get.Reload();
        GameStart.AddTypes(TypeRegistry.Current);
        // Listening starts before the scene loads, so errors from its opening are kept too.
        Log.Written += Listen;
        Use(new FolderSource(Path.Combine(ShippedHolesTests.Content(), "builtin")));
        Use(new FolderSource(TestTables.Assets));
        Layouts.Forget();
        (StageSettings.aMap, StageSettings.aGolfers, StageSettings.aComputer, StageSettings.aSeed) = (map, golfers, computer, 1);
        StageEntry.aCurrent = PracticeEntry.Get();
        if (mode != null) StageEntry.aCurrent = StageEntry.aCurrent with { aMode = mode };
        // Runs after the entry is set and before the scene loads, so a test can replace the entry
        // or prepare the user and server here.
        before?.Invoke();
        Scenes.Load("Stage");
        try
        {
            Loop.Step(FrameTime);
        }
        catch (Exception e)
        {
            // The logged errors become the message, because the exception alone may not tell what
            // went wrong earlier.
            throw new InvalidOperationException(string.Join('\n', mErrors), e);
        }
    }

    void Listen(LogLevel level, string text)
    {
        // Missing sounds and localizing texts are let pass; other errors are kept for tests that
        // expect Errors to be empty.
        if (level == LogLevel.Error && !text.Contains("Can't Load Sound") && !text.Contains("localizing text")) mErrors.Add(text);
    }

    void Use(IAssetSource source)
    {
        mSources.Add(source);
        Assets.AddSource(source);
    }

    /// <summary>A device to operate it with.</summary>
    public TestDevice Touchable()
    {
        var device = new TestDevice();
        Display.Device = device;
        return device;
    }

    /// <summary>Presses, moves evenly, and lets go unless it is held.</summary>
    public void Touch(TestDevice device, Vector2 from, Vector2 to, float seconds, bool hold = false)
    {
        (device.At, device.Left) = (from, true);
        // One frame with the press at its starting point comes before the movement.
        Step(FrameTime);
        // Each frame covers FrameTime / seconds of the way: in 0.5 s that is a thirtieth. The loop
        // stops short of the end, which the last frame below sets exactly.
        for (var part = 0f; part < 1; part += FrameTime / seconds)
        {
            device.At = Vector2.Lerp(from, to, part);
            Step(FrameTime);
        }
        (device.At, device.Left) = (to, hold);
        Step(FrameTime);
    }

    public void Step(float seconds)
    {
        // Only whole frames are played, and a remainder costs a full one: 0.03 s makes two frames,
        // zero makes none.
        for (var left = seconds; left > 0; left -= FrameTime) Loop.Step(FrameTime);
    }

    /// <summary>Ends the turn as if the ball had come to rest there.</summary>
    public void EndTurn(Vector3 ball)
    {
        // The message carries the present sequence number. Callers note that number or know it,
        // and wait until it has grown before they go on.
        var end = new TurnMsg();
        end.SetTurnType(TurnMsg.ETurnType.EEnd);
        end.SetTurnEndType(TurnMsg.ETurnEndType.ECompleted);
        end.SetBallPosition(ball);
        end.SetHoleSeq(Hole.aHoleSequence);
        Tour.OnRecvMsg(end);
    }

    /// <summary>Goes behind the ball, from where it can be hit.</summary>
    public void ShowPad()
    {
        // A putt needs no change of view, so the message is left out.
        if (!Hole.aPuttingShot)
        {
            var view = new ToggleViewMsg();
            view.SetViewType(EViewType.EShot);
            Tour.OnRecvMsg(view);
        }
        Until(() => Hole.aViewType != EViewType.ESky && Hole.vUIDragBall.aInitialized, "the pad");
    }

    /// <summary>Lets the ball go as a finger would.</summary>
    public void Release(Vector3 aim, float force, float miss = 0, float degrees = 0)
    {
        // The stroke is sent only once the pad is ready. The method returns when the swing has
        // begun, so the ball's flight is still to come.
        ShowPad();
        var shot = new BallDragMsg();
        shot.SetForceInfo(aim, default, new(0, 0, 1000), force, true, CHECK_AIM_STATUS.PERFECT, miss, new(0, -400));
        shot.SetArrowInfo(degrees, 1);
        Tour.OnRecvMsg(shot);
        Until(() => Hole.aIsShot, "the swing", 3);
    }

    /// <summary>Goes on until something holds; fails after so many seconds of play.</summary>
    public void Until(Func<bool> condition, string what, float seconds = 40)
    {
        // The condition is asked before the first frame, so nothing is played if it already holds.
        // The limit counts frames and not the clock: 40 seconds are about 2400 frames.
        for (var left = seconds; !condition(); left -= FrameTime)
        {
            // The turn waits for the course, which other threads make, if an earlier test has left a window open.
            while (CourseView.IsBuilding && !condition())
            {
                // Frames played while the course is being built don't use up the limit.
                Thread.Sleep(1);
                Loop.Step(FrameTime);
            }
            Assert.True(left > 0, $"{what} never came; view {Hole.aViewType}, camera {Hole.vStageCamControl.currentState}, turn {Hole.aHoleSequence}, pad {Hole.vUIDragBall.aInitialized}\n{string.Join('\n', mErrors.TakeLast(5))}");
            Loop.Step(FrameTime);
        }
    }

    public void Dispose()
    {
        StageSettings.aSeed = null;
        (GameConfig.get.aGolferCount, StageDataBridge.aTwoPlayers) = (2, false);
        // The log's event would otherwise hold on to this stage and go on adding errors to it.
        Log.Written -= Listen;
        Display.Device = mWindow;
        foreach (var source in mSources) Assets.RemoveSource(source);
        Layouts.Forget();
        Loop.ThrowErrors = false;
        Loop.Reset();
    }
}
