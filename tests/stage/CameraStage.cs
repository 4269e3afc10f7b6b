/*
 * Builds a hole from the shipped content and moves ball and camera by hand, so that tests can
 * judge single frames. The constructor registers the asset sources before it creates any layout,
 * then ties ball, pin, lines and camera together. Aim comes before Simulate and Play, since a
 * simulated shot starts from the ball's present place. Wait and Play both go through Step, which
 * advances camera, trail and loop together. Loop, Assets and Layouts are static, so one stage must
 * be disposed before the next is built.
 */
namespace TeeSurge.Tests;

/// <summary>The stage's camera on a shipped hole, and a ball that flies along simulated paths as the game moves it.</summary>
sealed class CameraStage : IDisposable
{
    const float FrameTime = 1 / 60f;
    const string Prefix = "map_";

    readonly List<IAssetSource> mSources = [];
    readonly CourseGround mGround;

    public StageCamControl Rig { get; }
    public CourseData Course { get; }
    public Vector3 Tee { get; }
    public Vector3 Cup { get; }
    public ViewGolfHole Hole { get; }
    public ViewGolfBall Ball { get; }
    public Node BallNode { get; }
    public StageLineRendControl Lines { get; }
    public Vector3 BallPosition => BallNode.Position;
    public Vector3 Eye => Rig.mainCam.Node.Position;

    public CameraStage(string map)
    {
        Loop.Reset();
        Loop.ThrowErrors = true;
        TestTables.Load();
        GameStart.AddTypes(TypeRegistry.Current);
        var content = Path.Combine(Repository.Top, "out/content");
        Use(new FolderSource(Path.Combine(content, "builtin")));
        foreach (var pack in Directory.GetDirectories(Path.Combine(content, "packs/maps"))) Use(new PackFolder(pack));
        Use(new FolderSource(TestTables.Assets));
        Layouts.Create("Prefab/Canvases");
        // The layout is found by its ending: "112" picks the first asset that ends in map_112.xml,
        // and Create gets its name without "layouts/" and ".xml". First throws if there is no such
        // map.
        var course = Layouts.Create(Assets.List("layouts/").First(f => f.EndsWith($"{Prefix}{map}.xml"))["layouts/".Length..^".xml".Length])!;
        course.Position = CourseData.Placement;
        Course = course.GetBelow<CourseView>()!.Course!;
        mGround = new(Course);
        (Tee, Cup) = (course.Child("Regular_Tee")!.Position, course.Child("Pos_Hole")!.Position);

        var pin = Layouts.Create("stage/view/pin")!;
        pin.Position = Cup;
        var tee = Layouts.Create("course/tee")!;
        (tee.Position, tee.Rotation) = (Tee, course.Child("Regular_Tee")!.Rotation);
        var ball = BallNode = new Node("Ball");
        ball.Add<GroundShadow>().IsBall = true;
        Lines = Layouts.Create("stage/view/lines", ball)!.Get<StageLineRendControl>()!;
        // It sleeps: this stage moves the ball itself.
        Ball = new Node("Ball view") { Active = false }.Add<ViewGolfBall>();
        Hole = new Node("Hole").Add<StillHole>();
        Hole.aGolfHole = new(new Node("Tour") { Active = false }.Add<GolfTour>(), new Golfer { aControlType = Golfer.ECONTROL_TYPE.CONTROL }, 1);
        (Hole.vBall, Hole.vGoalPos, Hole.vStageFlag) = (ball, pin, pin.Get<StageFlag>()!);
        Ball.lineRendControl = Lines;
        Layouts.Create("Balls/2001", ball);
        Rig = Layouts.Create("stage/view/camera")!.Get<StageCamControl>()!;
        (Rig.viewGolfHole, Rig.viewGolfBall) = (Hole, Ball);
        Loop.Step(FrameTime);
    }

    void Use(IAssetSource source)
    {
        mSources.Add(source);
        Assets.AddSource(source);
    }

    public Vector3 On(float x, float z) => new(x, (float)Course.Height(x, z), z);

    /// <summary>Whether the ball stands within the picture.</summary>
    public bool SeesBall => Sees(BallPosition);

    /// <summary>
    /// The picture is 1080 by 1920, edges included. The depth must be positive as well, since a
    /// place behind the camera can fall within the same ranges.
    /// </summary>
    public bool Sees(Vector3 place) => Rig.mainCam.ToScreen(place) is { Z: > 0, X: >= 0 and <= 1080, Y: >= 0 and <= 1920 };

    /// <summary>How far the camera stands above the ground under it. Within a cliff it sees nothing nearer than the ball.</summary>
    public float Clearance => Rig.mainCam.Near > 1 ? 1 : Eye.Y - (float)Course.Height(Eye.X, Eye.Z);

    /// <summary>Places ball and camera for a turn and goes into the view from which the ball is struck.</summary>
    public void Aim(Vector3 ball, Vector3 aim, bool putting)
    {
        // The ball is raised 0.043 above the given place. It looks at the aim from its own height,
        // so that it turns about the upright axis and doesn't tilt.
        BallNode.Position = ball + new Vector3(0, 0.043f, 0);
        BallNode.LookAt(aim with { Y = BallNode.Position.Y });
        Rig.SetTargetPos(BallNode, aim);
        Rig.InitCamPos(putting ? StageCamControl.CamState.PuttingCam : StageCamControl.CamState.FlyCam);
        if (putting) Rig.StartCamPuttingPos();
        else Rig.SetCamAim(null);
        Wait(putting ? 1.6f : 0.6f);
    }

    public void Wait(float seconds)
    {
        // A remainder costs a whole frame: 0.02 s takes two steps, and zero takes none.
        for (var time = 0f; time < seconds; time += FrameTime) Step();
    }

    void Step()
    {
        Rig.UpdateCamPos(FrameTime);
        Lines.advanceTrailTend.UpdateTrail();
        Loop.Step(FrameTime);
    }

    public SplineInfo Simulate(int club, Vector3 aim, float force = 1, Vector3 wind = default, float curl = 0)
    {
        var shot = new ShotInput
        {
            Ball = BallPosition, Aim = aim, Cup = Cup, Club = TestShots.Club(club), Shot = true, SideSpin = 30, Wind = wind, Curl = curl, Force = force, Config = TestShots.Config,
        };
        return club == (int)GolfClubSpec.ECLUB_TYPE.PUTTER ? GolfSim.Putt(shot, mGround) : GolfSim.Fly(shot, mGround);
    }

    /// <summary>Plays a path to its end and some seconds beyond, and shows every frame.</summary>
    public void Play(SplineInfo path, bool putting, Action<float> frame, float after = 4)
    {
        Hole.aGolfHole!.AddSplineInfo(path);
        Ball.currentPos = 0;
        Lines.animValueTarget!.Get<Animator>()!.Trigger("isShot");
        if (putting) Rig.StartPuttingTrack(path.aHoleIn.aHoleIn);
        else Rig.StartShotTrack(path.aHoleIn.aHoleIn, path.aIsCrossHole);
        // The points of the hole-in carry the path on, so both are played as one list. Its points
        // span one gap fewer than their count: at 50 points a second, 101 of them would last 2 s.
        List<Vector3> points = [.. path.aPoints, .. path.aHoleIn.aPoints];
        var end = (points.Count - 1) / CamMoveData.cRate;
        for (var time = 0f; time < end + after; time += FrameTime)
        {
            // The place is a fraction of an index: 7.25 lies a quarter of the way from point 7 to
            // point 8. Both indices stop at the last point, so the ball rests there while the time
            // after the end runs. The list needs at least one point.
            var place = Math.Min(time * CamMoveData.cRate, points.Count - 1);
            var next = Math.Min((int)place + 1, points.Count - 1);
            BallNode.Position = Rig.currentBallPos = Vector3.Lerp(points[(int)place], points[next], place - (int)place);
            Ball.currentPos = next;
            Step();
            frame(time);
        }
    }

    /// <summary>
    /// Undoes the static state that the constructor set up. Without it the next test would still
    /// find this stage's sources and the loop's switch for errors.
    /// </summary>
    public void Dispose()
    {
        Loop.Reset();
        Loop.ThrowErrors = false;
        foreach (var source in mSources) Assets.RemoveSource(source);
        Layouts.Forget();
    }
}
