/*
 * Judges the stage camera during one stroke and sums it up in a StrokeView. Begin clears the last
 * stroke's findings, Frame is then called for each frame, and End draws the conclusions. Frame
 * follows the camera's movement on each call but judges the picture only on each third uncovered
 * one, and casts its grid of rays on each twelfth. Faults gather as seconds in mFaults; mFlight
 * keeps one sample per judged flight frame, from which End tells what the landing showed.
 */
namespace TeeSurge.Bench;

/// <summary>What was bad about the pictures of one stroke: seconds of each fault, and what the landing showed.</summary>
sealed record StrokeView(int Map, int Number, string Lie, string Kind, Dictionary<string, float> Faults, bool AgainstSky, bool Lands, bool NearCup, bool ShowsFlag);

/// <summary>Looks through the stage's camera, frame by frame.</summary>
sealed class CameraMeter(ViewGolfHole hole)
{
    public const float FrameTime = 1 / 60f;
    /// <summary>
    /// cCoarse has to be a multiple of cEvery, because its test is reached only on frames that pass
    /// the first one. The grid has 9 by 16, or 144, rays.
    /// </summary>
    const int cEvery = 3, cCoarse = 12, cWide = 9, cTall = 16;
    const float cLook = cEvery * FrameTime;
    /// <summary>Metres: 60 yards.</summary>
    const float cNearCup = 55;
    /// <summary>Metres above the cup at which the cloth hangs.</summary>
    const float cCloth = 2;

    /// <summary>
    /// The course is taken when the meter is made, so one must be loaded by then, and another hole
    /// needs a new meter.
    /// </summary>
    readonly CourseData mCourse = CourseView.Current!.Course!;
    readonly Woods mWoods = new(CourseView.Current!.Course!);
    readonly List<(float Time, bool Bare, bool Flag, bool Falls)> mFlight = [];
    readonly Dictionary<string, float> mFaults = [];
    Vector3 mEye;
    Quaternion mRotation;
    Vector4 mSight;
    /// <summary>
    /// mTurn is the fastest turn since the last judged frame. mSky and mLeaves stay as they are
    /// between two grid measurements and are judged again each time.
    /// </summary>
    float mTurn, mSky, mLeaves, mTime;
    int mFrame;
    /// <summary>
    /// Set while the ball has yet to reach its landing place; null means it has landed or that no
    /// landing was given.
    /// </summary>
    Vector3? mLanding;

    bool IsCovered => hole.vFadeScreen is { } fade && fade && fade.Node.Get<Image>() is { } image && image.Color.A > 0.5f;

    public void Begin(Vector3? landing)
    {
        mLanding = landing;
        // Where the last stroke's camera was is no cut.
        var camera = hole.vStageCamControl.mainCam.Node;
        (mEye, mRotation) = (camera.Position, camera.Rotation);
        mFaults.Clear();
        mFlight.Clear();
        mTime = 0;
    }

    public StrokeView End(Stroke stroke, Vector3? landing, bool lost)
    {
        // The last sample before the ball came down, or -1 if there was none, in which case Lands
        // and NearCup are false.
        var touched = mFlight.FindLastIndex(l => l.Falls);
        var time = touched < 0 ? 0 : mFlight[touched].Time;
        // With a sample every 0.05 s this is about 16 samples, of which more than half must be
        // bare for AgainstSky. The list below also takes in the half second after the landing.
        var before = mFlight.FindAll(l => l.Falls && l.Time > time - 0.8f);
        var around = mFlight.FindAll(l => MathF.Abs(l.Time - time) < 0.5f);
        var near = landing is { } place && Vector3.Distance(place, hole.aCupPosition) < cNearCup && !lost && touched >= 0;
        return new(stroke.Map, stroke.Number, stroke.Lie, stroke.Kind, new(mFaults), before.Count > 0 && before.Count(l => l.Bare) * 2 > before.Count, touched >= 0, near,
            near && around.Count(l => l.Flag) * 2 > around.Count);
    }

    /// <summary>Call once for each frame of the game, while the ball moves, and until the next turn.</summary>
    public void Frame(bool flies)
    {
        mTime += FrameTime;
        var camera = hole.vStageCamControl.mainCam;
        var (eye, rotation) = (camera.Node.Position, camera.Node.Rotation);
        // The angle between two rotations. A quaternion and its negative are the same rotation,
        // hence Abs; Min keeps rounding above 1 from giving NaN. A dot product of 0.9999 is about
        // 1.6 degrees, or 97 degrees a second, below the limit of 120.
        var turned = 2 * float.RadiansToDegrees(MathF.Acos(Math.Min(1, MathF.Abs(Quaternion.Dot(mRotation, rotation)))));
        // A move of 3 m or more within one frame is taken as a cut, and the turn that comes with
        // it is no whirl.
        if (Vector3.Distance(eye, mEye) < 3) mTurn = Math.Max(mTurn, turned / FrameTime);
        // Set to 1 and not added up, so this entry marks that it happened and is not a number of
        // seconds.
        if (Vector3.Distance(eye, mEye) > 3 && flies && mWoods.Depth(eye) > 0) mFaults["a cut into a crown"] = 1;
        (mEye, mRotation) = (eye, rotation);
        // Covered frames return before mFrame is raised, so they don't move the rhythm of the
        // samples. The pose above is stored regardless, or the first frame after a cover would be
        // compared with an old one.
        if (IsCovered || ++mFrame % cEvery != 0) return;

        var ball = hole.GetBallPosition();
        // From here on the samples have Falls false, which is how End finds the moment of landing.
        if (mLanding is { } landing && Vector3.Distance(landing, ball) < 1.5f) mLanding = null;
        var clear = Math.Max(Material.Global.GetFloat("_ClearTo"), 0.1f);
        mSight = Material.Global.GetVector("_Sight");
        if (mFrame % cCoarse == 0) Measure(camera, eye, clear);

        var at = camera.ToScreen(ball);
        var hidden = Hides(ball, eye, clear);
        // A ball outside the picture is not also reported as hidden, and one within 1 m of the
        // camera isn't reported as hidden at all.
        if (flies && !IsInPicture(at)) Note("ball outside the picture");
        else if (hidden != "" && Vector3.Distance(eye, ball) > 1) Note("ball behind " + hidden);
        if (mLeaves > 0.4f) Note("leaves over the picture");
        if (mSky > 0.6f) Note("over 60 % sky");
        if (mWoods.Depth(eye) > 0) Note("camera within a crown");
        if (eye.Y - mCourse.Height(eye.X, eye.Z) < 0.45f) Note("camera on the ground");
        if (mTurn > 120) Note("whirls");
        mTurn = 0;

        if (!flies) return;
        var beyond = Vector3.Normalize(ball - eye);
        // Follows the line of sight on past the ball: bare means no ground behind it and few
        // leaves within 1500 m. The start is raised by 0.15 so that the ground under the ball
        // doesn't count.
        var bare = !Ground(ball + new Vector3(0, 0.15f, 0), beyond, 1e5f, out _) && mWoods.Leaves(mWoods.Near(ball, ball + beyond * 1500, 0), ball, beyond, 0, 1500) < 0.3f;
        var cloth = hole.aCupPosition + new Vector3(0, cCloth, 0);
        mFlight.Add((mTime, bare, IsInPicture(camera.ToScreen(cloth)) && Hides(cloth, eye, clear) == "", mLanding != null));
    }

    /// <summary>
    /// Each judged frame stands for the three it covers, 0.05 s, so 20 of them make one second.
    /// </summary>
    void Note(string fault) => mFaults[fault] = mFaults.GetValueOrDefault(fault) + cLook;

    static bool IsInPicture(Vector3 at) => at.Z > 0 && at.X >= 0 && at.X <= Host.Screen.X && at.Y >= 0 && at.Y <= Host.Screen.Y;

    bool Ground(Vector3 from, Vector3 way, float far, out float away)
    {
        var hit = mCourse.Cast(from, way, far, out var point, out _, out _);
        away = hit ? Vector3.Distance(from, point) : far;
        // A hit in the last centimetre is ignored, so a surface at the very end of the ray doesn't
        // count as being in the way.
        return hit && away < far - 0.01f;
    }

    /// <summary>As the shader of the trees has it.</summary>
    bool IsCleared(Vector3 eye, Vector3 place)
    {
        Vector3 way = new Vector3(mSight.X, mSight.Y, mSight.Z) - eye, to = place - eye;
        // How far along the line from the eye to the sight point the place lies, from 0 to 1. The
        // cleared radius grows with it like a cone: with W = 2, a place halfway may be up to 1 m
        // off the line.
        var part = Vector3.Dot(to, way) / Math.Max(way.LengthSquared(), 1e-6f);
        return part is > 0 and < 1 && (to - way * part).Length() < mSight.W * part;
    }

    string Hides(Vector3 what, Vector3 eye, float clear)
    {
        // The parameter is a copy, so lifting it off the ground leaves the caller's point alone.
        what.Y += 0.12f;
        var far = Vector3.Distance(what, eye);
        if (far < 0.2f) return "";
        var way = (what - eye) / far;
        if (Ground(what, -way, far, out _)) return "ground";
        // Comes after the ground, which is never cleared, and before leaves and trunks, which are
        // both passed over if the point half a metre before the target is cleared.
        if (IsCleared(eye, eye + way * (far - 0.5f))) return "";
        if (mWoods.Leaves(mWoods.Near(eye, what, 0), eye, way, clear, far - 0.1f) > 0.8f) return "leaves";
        return mWoods.Trunk(eye, way, clear, far - 0.3f) ? "a trunk" : "";
    }

    /// <summary>Shares of sky and of near leaves in the picture.</summary>
    void Measure(Camera camera, Vector3 eye, float clear)
    {
        int sky = 0, leaves = 0;
        var ahead = camera.Node.Forward;
        // Sorts out the crowns once for all rays and drops those that lie wholly behind the eye.
        var near = mWoods.Near(eye, eye + ahead * 700, 420).Where(c => Vector3.Dot(c.Middle - eye, ahead) > -c.Reach).ToArray();
        for (var i = 0; i < cWide * cTall; i++)
        {
            // The middle of each grid cell, row by row: i = 10 is column 1, row 1, at 1.5/9 of the
            // width and 1.5/16 of the height.
            var at = new Vector2((i % cWide + 0.5f) / cWide, (i / cWide + 0.5f) / cTall) * Host.Screen;
            var way = Vector3.Normalize(camera.ScreenRay(at).Direction);
            var ground = Ground(eye, way, 1e5f, out var far);
            var first = float.MaxValue;
            foreach (var c in near)
            {
                var to = c.Middle - eye;
                var along = Vector3.Dot(to, way);
                // Cheap tests come before Woods.Cut: the crown lies behind the eye, lies beyond
                // the ground, or the ray passes its middle at more than Reach, by Pythagoras.
                if (along < -c.Reach || along > far + c.Reach || to.LengthSquared() - along * along > c.Reach * c.Reach || !Woods.Cut(c, eye, way, 0.9f, out var enter, out var leave)) continue;
                // Leaves nearer than the clear distance don't count, so a crown around the camera
                // begins only there, and more than half a metre of it must be left.
                enter = Math.Max(enter, clear);
                if (leave - enter > 0.5f && enter < far && !IsCleared(eye, eye + way * enter)) first = Math.Min(first, enter);
            }
            // Only crowns nearer than 14 m count as leaves over the picture. A farther one counts
            // as neither leaves nor sky.
            if (first < 14) leaves++;
            else if (!ground && first == float.MaxValue) sky++;
        }
        (mSky, mLeaves) = (sky / (float)(cWide * cTall), leaves / (float)(cWide * cTall));
    }
}
