namespace TeeSurge.Tests;

/// <summary>Whole shots as the golfer sees them. Each leaves pictures for a person to look through.</summary>
[Collection("Loop"), Trait("Category", "Window"), Trait("Category", "Slow")]
public class ShotPictureTests
{
    const float FrameTime = 1 / 60f, Between = 0.3f;

    /// <param name="Ground">Where the ball lies; none is the tee.</param>
    /// <param name="Far">About how many metres it lies from the cup.</param>
    /// <param name="Aim">What it is meant to hit, instead of what the game proposes.</param>
    /// <param name="Miss">How far the arrow stands aside: 1 is the marker's rim.</param>
    public sealed record Stroke(string Name, int Map, CourseTag? Ground = null, float Far = 0, CourseTag? Aim = null, float Force = 1000, float Miss = 0)
    {
        public override string ToString() => Name;
    }

    public static TheoryData<Stroke> Strokes =>
    [
        new Stroke("drive", 112, Force: 1100), new Stroke("iron", 112, CourseTag.Fairway, 130, Miss: 0.6f), new Stroke("bunker", 111, CourseTag.Bunker, 20),
        new Stroke("putt-long", 112, CourseTag.Greens, 9), new Stroke("putt-short", 112, CourseTag.Greens, 2), new Stroke("chip", 111, CourseTag.Fringe, 8),
        new Stroke("water", 111, Aim: CourseTag.Hazards), new Stroke("out", 112, Aim: CourseTag.OB),
    ];

    [Theory, MemberData(nameof(Strokes))]
    public void TheBallStaysInThePicture(Stroke stroke)
    {
        TestWindow.Open();
        using var stage = new HoleStage(stroke.Map);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the first turn");
        if (stroke.Ground is { } ground)
        {
            stage.EndTurn(Find(hole.aCupPosition, stroke.Far, ground));
            stage.Until(() => hole.aEnableShot && hole.aHoleSequence > 1, "the turn from there");
        }
        var aim = stroke.Aim is { } wanted ? Find(hole.GetBallPosition(), 120, wanted, hole.aCupPosition) : hole.mTargetInfo!.aSimulationTargetPos;
        while (CourseView.Current is not { IsReady: true })
        {
            Thread.Sleep(10);
            TestWindow.Frame();
        }
        stage.Release(aim, stroke.Force, stroke.Miss);
        List<string> lost = [];
        var step = 0;
        for (float time = 0, next = 0; hole.aEnableShot && time < 40; time += FrameTime)
        {
            var eye = hole.vStageCamControl.mainCam;
            if (hole.aViewGolfBall.aUpdatable && eye.ToScreen(hole.GetBallPosition()) is var at && !(at is { Z: > 0, X: >= 0 and <= 1080, Y: >= 0 and <= 1920 })) lost.Add($"{time:0.00} s: {at}");
            if (time < next)
            {
                stage.Step(FrameTime);
                continue;
            }
            next += Between;
            TestWindow.Frame(FrameTime);
            TestWindow.Save($"shot-{stroke.Name}-{step++:00}");
        }
        Assert.True(lost.Count == 0, string.Join('\n', lost.Take(20)));
        Assert.Empty(stage.Errors);
    }

    /// <summary>The place with this ground whose distance, and whose direction if one counts, fit best.</summary>
    internal static Vector3 Find(Vector3 from, float far, CourseTag ground, Vector3? towards = null)
    {
        var course = CourseView.Current!.Course!;
        var (best, off) = (from, float.MaxValue);
        for (var x = course.Grid.Left + 1f; x < course.Grid.Left + course.Grid.Columns - 2; x++)
            for (var z = course.Grid.Near + 1f; z < course.Grid.Near + course.Grid.Rows - 2; z++)
            {
                var way = new Vector2(x - from.X, z - from.Z);
                var miss = MathF.Abs(way.Length() - far);
                if (towards is { } there) miss += far * (1 - Vector2.Dot(Vector2.Normalize(way), Vector2.Normalize(new(there.X - from.X, there.Z - from.Z)))) * 20;
                if (miss < off && course.Ground(x, z, out var height, out _, out var tag) && tag == ground) (best, off) = (new(x, (float)height, z), miss);
            }
        return best;
    }
}
