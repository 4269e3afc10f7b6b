/*
 * Pages through the holes by mHole, mView and mWeather, which the keys, Show or TakePictures set.
 * Open builds the hole for these, sets its weather, light and sky, and ends in Look, which moves
 * only ball, peg, camera and fog. Look works on the hole that is open, so after a change of hole
 * or weather Open must run, not Look alone. Both give up quietly when the layout or its course
 * data can't be had.
 */
using System.Collections;
using System.Numerics;

namespace TeeSurge;

/// <summary>
/// Shows all holes from all sides, for whoever makes them. Left and right change the hole, up and down the view,
/// W the weather. With a folder in the environment variable COURSE_PICTURES it saves a picture of everything there and quits.
/// </summary>
public sealed class CourseViewer : Component
{
    const string Prefix = "map_";

    public Camera vCamera = null!;
    public Node vBall = null!, vPeg = null!, vPin = null!, vTee = null!;

    static readonly string[] sViews = ["tee", "sky", "landing", "green"];

    /// <summary>
    /// Layout names without folder "layouts/" and ending, ordered by file name; mHole is an index
    /// into them.
    /// </summary>
    readonly List<string> mHoles = [];
    int mHole, mView, mWeather;
    Node? mCourse;

    protected override void WhenCreated()
    {
        // The packs must be added before the list of layouts is asked for, or their holes would be
        // missing from it.
        if (AppContext.GetData("ContentRoot") is string content && Directory.Exists(Path.Combine(content, "packs")))
            foreach (var kind in new[] { "maps", "mapdepen" })
                if (Path.Combine(content, "packs", kind) is var packs && Directory.Exists(packs))
                    foreach (var pack in Directory.GetDirectories(packs)) Assets.AddSource(new PackFolder(pack));
        // Only the file name must begin with the prefix, so holes may lie in subfolders:
        // "layouts/a/map_311.xml" becomes "a/map_311".
        mHoles.AddRange(Assets.List("layouts/").Where(f => Path.GetFileName(f).StartsWith(Prefix)).Select(f => f["layouts/".Length..^".xml".Length]).OrderBy(f => Path.GetFileName(f)));
        if (mHoles.Count == 0) Logger.LogError("CourseViewer: there are no holes");
    }

    protected override void WhenStarted()
    {
        // When Show has already opened a hole before the start, that one stays and no pictures are
        // taken.
        if (mHoles.Count == 0 || mCourse) return;
        if (Environment.GetEnvironmentVariable("COURSE_PICTURES") is { Length: > 0 } folder) Run(TakePictures(folder));
        else Open();
    }

    /// <summary>The hole stands beside the viewer, not below it.</summary>
    protected override void WhenDestroyed() => Destroy(mCourse);

    protected override void EachFrame()
    {
        if (mHoles.Count == 0) return;
        int hole = (Input.Down(Key.Right) ? 1 : 0) - (Input.Down(Key.Left) ? 1 : 0), view = (Input.Down(Key.Down) ? 1 : 0) - (Input.Down(Key.Up) ? 1 : 0);
        if (Input.Down(Key.W)) mWeather = 1 - mWeather;
        else if (hole == 0 && view == 0) return;
        // Adding the count keeps the index from going below zero: with 5 holes, left from hole 0
        // gives (0 - 1 + 5) % 5 = 4.
        mHole = (mHole + hole + mHoles.Count) % mHoles.Count;
        mView = (mView + view + sViews.Length) % sViews.Length;
        if (view == 0) Open();
        else Look();
    }

    /// <summary>Shows a hole by its map number from one of the four sides.</summary>
    internal void Show(string map, int view)
    {
        // The prefix is part of the comparison, so "11" doesn't find map_311.
        int hole = mHoles.FindIndex(h => h.EndsWith(Prefix + map));
        if (hole < 0) throw new ArgumentException($"there is no hole {map}");
        (mHole, mView) = (hole, view);
        if (mCourse is { } open && open.Name == Prefix + map) Look();
        else Open();
    }

    /// <summary>COURSE_FILTER may name the holes and views, such as "311 tee".</summary>
    IEnumerator TakePictures(string folder)
    {
        Directory.CreateDirectory(folder);
        var wanted = (Environment.GetEnvironmentVariable("COURSE_FILTER") ?? "").Split(' ', StringSplitOptions.RemoveEmptyEntries);
        // A filter binds only for the kind of word it contains. "311 tee" takes one view of one
        // hole; "tee" alone has no number, so it takes that view of all holes; "bad" is neither
        // and only turns the weather.
        bool Wants(string name, Func<string, bool> kind) => !wanted.Any(kind) || wanted.Contains(name);
        mWeather = wanted.Contains("bad") ? 1 : 0;
        for (mHole = 0; mHole < mHoles.Count; mHole++)
        {
            var name = Path.GetFileName(mHoles[mHole])[Prefix.Length..];
            if (!Wants(name, w => int.TryParse(w, out _))) continue;
            mView = 0;
            // Opened once for all views of a hole. The wait below lasts until the meshes have been
            // taken over from the building thread, or the pictures would lack them.
            Open();
            while (CourseView.IsBuilding) yield return null;
            for (mView = 0; mView < sViews.Length; mView++)
            {
                if (!Wants(sViews[mView], sViews.Contains)) continue;
                Look();
                // The grass grows a little later than the ball comes to rest.
                for (int frame = 0; frame < 12; frame++) yield return Wait.FrameEnd;
                Host.SavePicture(Path.Combine(folder, $"{name}-{sViews[mView]}{(mWeather > 0 ? "-bad" : "")}.png"));
            }
        }
        Host.Quit();
    }

    void Open()
    {
        // Gone at once, before the next is created, so that two courses never stand there
        // together.
        if (mCourse is { } old) DestroyNow(old);
        mCourse = Layouts.Create(mHoles[mHole]);
        if (mCourse is not { } course || Data is not { } data) return;
        course.Position = CourseData.Placement;
        var theme = data.Layers.Theme;
        var look = mWeather > 0 ? theme.InBadWeather() : theme;
        // Replaces the weather that the view took from the map's spec when it was created. Bad
        // weather is snow or rain, as the theme has it.
        CourseView.Current!.ShowWeather(mWeather > 0 ? theme.HasSnow ? 2 : 1 : 0);
        if (course.GetBelow<Light>() is { } sun) sun.Color = Rgb(look.SunColor);
        Surroundings.Ambient = Rgb(look.Ambient);
        Surroundings.Fog = Rgb(look.Sky[1]);
        string sky = $"sky_{theme.Name}{(mWeather > 0 ? "_w" : "")}", map = Path.GetFileName(mHoles[mHole]);
        // The first character after the prefix picks the folder: map_311 looks in maps/tm3. If
        // there is no sky there, the one without a folder is used.
        var shipped = Assets.Load<Material>($"maps/tm{map[Prefix.Length]}/{sky}");
        Surroundings.Sky = shipped ? shipped : Assets.Load<Material>(sky);
        vPin.Position = course.Child("Pos_Hole")!.Position;
        vTee.Position = course.Child("Regular_Tee")!.Position;
        vTee.Rotation = course.Child("Regular_Tee")!.Rotation;
        Look();
    }

    /// <summary>
    /// Null without a view, and also when the view's course file could not be read.
    /// </summary>
    internal static CourseData? Data => CourseView.Current is { } view ? view.Course : null;

    /// <summary>
    /// Theme colours come without the #; text that can't be read as a colour gives white.
    /// </summary>
    static Color Rgb(string text) => Color.TryParse("#" + text, out var color) ? color : Color.White;

    void Look()
    {
        if (mCourse is not { } course || Data is not { } data) return;
        var line = data.Line;
        Vector3 tee = course.Child("Regular_Tee")!.Position, cup = course.Child("Pos_Hole")!.Position, aim = On(data, line.FirstAim);
        // The peg belongs to the first two views, where the ball lies on the tee.
        vPeg.Active = mView < 2;
        (Surroundings.FogStart, Surroundings.FogEnd) = mView == 1 ? (300, 1800) : (100, 1200);
        switch (sViews[mView])
        {
            case "tee": Behind(tee + Vector3.UnitY * 0.12f, aim, 1.3f); break;
            // The ball lies where the first shot aims. On lines under 250 the camera looks at the
            // cup from there, on longer ones at the line's end.
            case "landing": Behind(aim + Vector3.UnitY * 0.043f, line.Length < 250 ? cup : On(data, line.End), 1.3f); break;
            // The ball lies 7.5 m short of the cup, along the direction in which the line ends.
            case "green": Behind(On(data, new Vector2(cup.X, cup.Z) - line.EndDirection * 7.5f) + Vector3.UnitY * 0.043f, cup, 1.45f); break;
            default: Above(tee, aim); break;
        }
    }

    /// <summary>
    /// The Y of a flat point is the world's Z; the height comes from the ground.
    /// </summary>
    internal static Vector3 On(CourseData course, Vector2 p) => new(p.X, (float)course.Height(p.X, p.Y), p.Y);

    /// <summary>As the player aims: 4 m behind the ball.</summary>
    void Behind(Vector3 ball, Vector3 aim, float height)
    {
        vBall.Position = vPeg.Position = ball;
        // Only the level direction counts. Ball and aim must not lie right above each other, or
        // there is none to normalize; the same holds for way in Above.
        var ahead = Vector3.Normalize((aim - ball) with { Y = 0 });
        vCamera.FieldOfView = 50;
        vCamera.Node.Position = ball - ahead * 4 + Vector3.UnitY * height;
        // The first term would point the lens straight at the ball; 6.4 degrees less puts the ball
        // below the middle. At height 1.3 that is 18.0 - 6.4 = 11.6 degrees down.
        vCamera.Node.Angles = new(float.RadiansToDegrees(MathF.Atan2(height, 4)) - 6.4f, float.RadiansToDegrees(MathF.Atan2(ahead.X, ahead.Z)), 0);
    }

    /// <summary>High behind the tee, moved until ball and aim stand where the player expects them.</summary>
    void Above(Vector3 tee, Vector3 aim)
    {
        vBall.Position = vPeg.Position = tee + Vector3.UnitY * 0.12f;
        var way = (aim - tee) with { Y = 0 };
        float far = way.Length();
        way /= far;
        var node = vCamera.Node;
        vCamera.FieldOfView = 60;
        node.Angles = new(34, float.RadiansToDegrees(MathF.Atan2(way.X, way.Z)) - 10, 0);
        // A first guess that grows with the distance: for 200 m it is 200 m up, 160 m back and 60
        // m to the side.
        node.Position = tee + new Vector3(way.Z, 0, -way.X) * 0.3f * far + Vector3.UnitY * far - way * 0.8f * far;
        float wanted = 0.4f * Host.Screen.Y;
        // The tee should appear at 35% of the width and 30% of the height, the aim 40% of the
        // height above it. The angles stay fixed; only the position moves. It ends when the three
        // errors add up to less than 4 pixels, or after 400 steps, at most 120 m along each axis.
        for (int i = 0; i < 400; i++)
        {
            Vector3 ball = vCamera.ToScreen(tee), mark = vCamera.ToScreen(aim);
            float x = ball.X - 0.35f * Host.Screen.X, y = ball.Y - 0.30f * Host.Screen.Y, apart = mark.Y - ball.Y - wanted;
            if (MathF.Abs(x) + MathF.Abs(y) + MathF.Abs(apart) < 4) break;
            // Each step works against its error: a ball too far right moves the camera right, one
            // too high moves it up, and marks too far apart move it back.
            node.Position += node.Right * (x > 0 ? 0.3f : -0.3f) + node.Up * (y > 0 ? 0.3f : -0.3f) + node.Forward * (apart > 0 ? -0.3f : 0.3f);
        }
    }
}
