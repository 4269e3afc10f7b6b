/*
 * Shows up to five rings around the tee through global shader values, and labels on the canvas
 * that follow places on the course. InitLongShot comes first: it sets the radii, colours and
 * places that all the rest reads, and the other public methods do nothing before it. From then on
 * AfterFrame places the labels in each frame, while one routine at a time, kept in mLabels,
 * changes their alpha: either the fade or the tracking of the ball. The tracking also starts a
 * flash for each shown ring that the ball passes.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Rings at the distances of a long drive, with a label each.</summary>
public partial class AimMarkerMatControl
{
    const int cRings = 5;
    const float cFlash = 0.3f, cFaint = 0.05f;

    public List<Color> longShotCircleColor = [], longShotLineColor = [];
    public Color lineDisColor = new(1, 1, 1, 0.4f);
    /// <summary>Metres over which a ring's fill fades, and that of the last ring to reach.</summary>
    public float circleGradient = 0.05f, circleLastGradient = 13;
    /// <summary>Labels on the canvas, and the places on the course where they stand.</summary>
    [Optional] public List<Text> distText = [];
    public float scaleByUnit = 0.14f, transAlphaDuration = 1;
    /// <summary>Metres that they stand to the right of the line of play, or the marker's own label would cover them.</summary>
    public float labelAside;
    /// <summary>The marker's own labels, which have their room first.</summary>
    [Optional] public List<Rect> markerTags = [];
    [Optional] public ViewGolfBall? golfBall;

    static readonly string[] sRadius = [.. Enumerable.Range(0, cRings).Select(i => "_innerCircleR" + i)];
    /// <summary>
    /// Must stand below sRadius, since static fields are filled in the order of the text.
    /// </summary>
    static readonly string[] sAlpha = [.. sRadius.Select(r => r + "Alpha")];
    static readonly string[] sGradient = [.. Enumerable.Range(0, cRings).Select(i => "_gradMulty" + i)];
    static readonly string[] sFade = [.. Enumerable.Range(0, cRings).Select(i => "_gradDist" + i)];
    static readonly string[] sFill = [.. Enumerable.Range(0, cRings).Select(i => "_CircleColor" + i)];
    static readonly string[] sLine = [.. Enumerable.Range(0, cRings).Select(i => "_LineColor" + i)];

    static readonly string[] sFlash = [.. Enumerable.Range(0, cRings).Select(i => "_RingFlash" + i)];

    /// <summary>Of the labels that this frame has shown.</summary>
    static readonly List<Area> sTaken = [];

    /// <summary>
    /// Radii from the tee with the least radius included; mPlaces has the same indices, and AlphaAt
    /// expects them to ascend.
    /// </summary>
    readonly List<float> finalDist = [];
    readonly bool[] mShown = new bool[cRings];
    readonly List<Vector3> mPlaces = [];
    Vector3 mTee;
    /// <summary>
    /// The one routine that may write the labels' alpha; whoever starts another stops this one
    /// first, or both would write in the same frame.
    /// </summary>
    Routine? mLabels;
    float mLabelSize = 1;

    public bool isLongDriver { get; private set; }
    public float getSacle { get; private set; } = 1;

    /// <summary>Fewer than five distances leave the other rings hidden; a missing flag counts as a ring without its reward.</summary>
    public void InitLongShot(float pMinRadius, List<float> pDistances, List<bool> pActive, Vector3 pTee, Vector3 pFlag, List<string> pTexts, Vector3 pMarker)
    {
        isLongDriver = true;
        mTee = pTee with { Y = 0 };
        finalDist.Clear();
        mPlaces.Clear();
        SetFloatToShader("_CircleStartPosX", pTee.X);
        SetFloatToShader("_CircleStartPosZ", pTee.Z);
        // A distance without a flag is active; a flag without a distance is not.
        bool Active(int i) => i < pDistances.Count && (i >= pActive.Count || pActive[i]);
        // With no active ring, first becomes 5 and last 0, so that no index lies between them and
        // nothing is shown.
        int last = Math.Max(0, Enumerable.Range(0, cRings).LastOrDefault(Active)), first = Enumerable.Range(0, cRings).Where(Active).DefaultIfEmpty(cRings).First();
        for (var i = 0; i < cRings; i++)
        {
            var there = i < pDistances.Count;
            var radius = there ? pDistances[i] + pMinRadius : 0;
            if (there) finalDist.Add(radius);
            SetFloatToShader(sRadius[i], radius);
            // Inactive rings between two active ones are shown too. With the flags true, false,
            // true and three distances, ring 1 is visible, takes its fill from ring 0 and its line
            // from lineDisColor.
            mShown[i] = there && i <= last && i >= first;
            SetFloatToShader(sAlpha[i], mShown[i] ? 1 : 0);
            SetFloatToShader(sFlash[i], 0);
            SetFloatToShader(sGradient[i], i == last ? 1 : 0);
            SetFloatToShader(sFade[i], i == last ? circleLastGradient : circleGradient);
            var from = i;
            while (from > 0 && !Active(from)) from--;
            SetColorToShader(sFill[i], ColorOf(longShotCircleColor, from));
            SetColorToShader(sLine[i], Active(i) ? ColorOf(longShotLineColor, i) : lineDisColor);
        }
        // Rings that lie close together get smaller labels: 5 m between the first two gives 0.7.
        // AfterFrame cuts the value at 1, so a wide gap never enlarges them.
        getSacle = pDistances.Count > 2 ? (pDistances[1] - pDistances[0]) * scaleByUnit : 1;
        foreach (var radius in finalDist) mPlaces.Add(OnGround(Aside(Crossing(pFlag, pMarker, radius))));
        SetFloatToShader("_CircleMasterAlpha", 1);
        for (var i = 0; i < distText.Count; i++)
        {
            distText[i].Node.Active = i < finalDist.Count;
            if (i < pTexts.Count) distText[i].Value = pTexts[i];
        }
        // Undoes the smaller size that StartTrackLongDriver has set.
        mLabelSize = 1;
        // The marker may have been blocked until now, and isLongDriver lifts that.
        ShowMarker();
    }

    static Color ColorOf(List<Color> colors, int i) => i < colors.Count ? colors[i] : Color.White;

    /// <summary>Where the line from the flag through the marker meets a circle around the tee, on the far side.</summary>
    Vector3 Crossing(Vector3 flag, Vector3 marker, float radius)
    {
        // Solves |from + t * way| = radius for t, with b as half the usual middle term. With the
        // tee at 0, the flag at Z 200, the marker at Z 100 and a radius of 150, t is 3.5 or 0.5,
        // which gives Z -150 or 150, and 150 is taken.
        Vector2 from = new(flag.X - mTee.X, flag.Z - mTee.Z), way = new(marker.X - flag.X, marker.Z - flag.Z);
        float a = way.LengthSquared(), b = Vector2.Dot(from, way), c = from.LengthSquared() - radius * radius, root = b * b - a * c;
        // If flag and marker coincide, or the line misses the circle, the result is the origin of
        // the world.
        if (a < 1e-10f || root < 0) return default;
        Vector2 one = from + way * ((-b + MathF.Sqrt(root)) / a), other = from + way * ((-b - MathF.Sqrt(root)) / a);
        // Y holds the course's Z here, so the far side is the one with the greater Z.
        var far = one.Y > other.Y ? one : other;
        return new(far.X + mTee.X, 0, far.Y + mTee.Z);
    }

    /// <summary>
    /// Turns the place around the tee by arc length over radius, so the label stays on its ring: 5
    /// m aside at 250 m is 0.02 radians. Within 1 m of the tee the place is returned as it is,
    /// which also avoids dividing by zero.
    /// </summary>
    Vector3 Aside(Vector3 place)
    {
        var way = (place - mTee) with { Y = 0 };
        return way.LengthSquared() < 1 ? place : mTee + Vector3.Transform(way, Quaternion.CreateFromAxisAngle(Vector3.UnitY, labelAside / way.Length()));
    }

    /// <summary>
    /// The ray starts at height 50 whatever the height of p; where it hits nothing, the point at
    /// height 50 is returned.
    /// </summary>
    internal static Vector3 OnGround(Vector3 p) => Rays.Cast(new(p with { Y = 50 }, -Vector3.UnitY), float.PositiveInfinity, StageLayers.OnGround, out var hit) ? hit.Point : p with { Y = 50 };

    protected override void AfterFrame()
    {
        if (!isLongDriver || Camera.Main is not { } camera || !camera) return;
        BeginLabels();
        foreach (var tag in markerTags)
            if (tag && tag.Node.ActiveInTree) sTaken.Add(OnScreen(tag));
        // Earlier labels take their room first, so where two overlap the one with the lower index
        // stays.
        for (var i = 0; i < Math.Min(distText.Count, mPlaces.Count); i++) PlaceLabel(distText[i], mPlaces[i], camera, Math.Clamp(getSacle, 0, 1) * mLabelSize);
    }

    static Area OnScreen(Rect tag)
    {
        var area = tag.Local;
        Vector2 low = Canvas.ToScreen(tag.Node, new(area.X, area.Y)), high = Canvas.ToScreen(tag.Node, new(area.Right, area.Top));
        return new(low.X, low.Y, high.X - low.X, high.Y - low.Y);
    }

    internal static void BeginLabels() => sTaken.Clear();

    /// <summary>As large as on a board on the course, within what can be read. Whoever finds no room beside those before it isn't shown.</summary>
    internal static void PlaceLabel(Text label, Vector3 place, Camera camera, float size)
    {
        var seen = camera.ToScreen(place);
        label.Node.Rect!.Position = new Vector2(seen.X, seen.Y) - Host.Screen / 2;
        // Full size at 200 m; nearer than about 143 m it stays at 1.4, beyond about 333 m at 0.6.
        var scale = size * Math.Clamp(200 / Math.Max(seen.Z, 1), 0.6f, 1.4f);
        label.Node.LocalScale = new(scale);
        var (wide, high) = (label.PreferredWidth * scale, label.Size * scale);
        Area own = new(seen.X - wide / 2, seen.Y - high / 2, wide, high);
        label.Enabled = seen.Z > 0 && own.X >= 0 && own.Right <= Host.Screen.X && !IsTaken(own);
        // A label that is almost transparent takes no room, or it would push out one that can be
        // seen.
        if (label.Enabled && label.Color.A > cFaint) sTaken.Add(own);
    }

    static bool IsTaken(Area own)
    {
        foreach (var other in sTaken)
            if (own.Intersect(other) is { Width: > 0, Height: > 0 }) return true;
        return false;
    }

    public void SetStateLongDriverAim() => FadeLabels(false);
    public void SetStateLongDriverSky() => FadeLabels(true);

    /// <summary>Behind the ball only the first label stays.</summary>
    void FadeLabels(bool all)
    {
        if (!isLongDriver) return;
        Stop(mLabels);
        mLabels = Run(Fade());

        IEnumerator Fade()
        {
            // Starting from the present alpha lets a fade that replaces another go on without a
            // jump.
            List<float> from = [.. distText.Select(t => t.Color.A)];
            for (var passed = 0f; ; passed += Clock.Delta)
            {
                var t = Math.Clamp(passed / transAlphaDuration, 0, 1);
                for (var i = 0; i < distText.Count; i++) distText[i].Color = Color.White.WithAlpha(float.Lerp(from[i], all || i == 0 ? 1 : 0, t));
                if (t >= 1) yield break;
                yield return null;
            }
        }
    }

    /// <summary>Each label shows while the ball is near its ring.</summary>
    public void StartTrackLongDriver()
    {
        if (!isLongDriver) return;
        if (!golfBall) golfBall = Node.FindAny<ViewGolfBall>();
        Stop(mLabels);
        // Stays so until the next InitLongShot; stopping the tracking doesn't change it back.
        mLabelSize = 0.7f;
        mLabels = Run(TrackNSetTextAlpha());
    }

    public void StopTrackLongDriver()
    {
        if (isLongDriver) Stop(mLabels);
    }

    IEnumerator TrackNSetTextAlpha()
    {
        for (float before = 0, flown; golfBall; before = flown)
        {
            flown = ((golfBall.Node.Position - mTee) with { Y = 0 }).Length();
            // True only in the frame in which the distance reaches the radius, so a ball that
            // stays beyond doesn't flash again. A fast ball can pass several rings in one frame.
            for (var i = 0; i < finalDist.Count && i < cRings; i++)
                if (mShown[i] && before < finalDist[i] && flown >= finalDist[i]) Run(Flash(i));
            for (var i = 0; i < Math.Min(distText.Count, finalDist.Count); i++) distText[i].Color = Color.White.WithAlpha(AlphaAt(i, flown));
            yield return null;
        }
    }

    /// <summary>The ball passes a ring: it lights up, and each sounds higher.</summary>
    static IEnumerator Flash(int i)
    {
        Sounds.Play($"BE_LongDriver_ring_{i + 1}");
        for (var left = cFlash; left > 0; left -= Clock.Delta)
        {
            SetFloatToShader(sFlash[i], left / cFlash);
            yield return null;
        }
        // The loop ends before it writes 0, so the last step does.
        SetFloatToShader(sFlash[i], 0);
    }

    /// <summary>
    /// Neighbours fade into each other: with rings at 100, 110 and 120 and the ball at 105, the
    /// first two get 0.5 and the third 0. The first is full before the ball reaches it and the last
    /// after it; the least divisor covers two equal distances.
    /// </summary>
    float AlphaAt(int i, float flown)
    {
        float here = finalDist[i], last = finalDist.Count - 1;
        if (here > flown) return i == 0 ? 1 : 1 - Math.Clamp(MathF.Abs((here - flown) / Math.Max(here - finalDist[i - 1], 1e-3f)), 0, 1);
        return i == last ? 1 : 1 - Math.Clamp((flown - here) / Math.Max(finalDist[i + 1] - here, 1e-3f), 0, 1);
    }
}
