/*
 * Computes two pictures in half metre cells: how strongly plants shade the ground, and how open
 * each place is to the sky. The constructor does all the work: it casts each prop into both
 * pictures, then lowers or raises the openness by the shape of the ground. The properties turn the
 * results into bytes, anew at each read.
 */
using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>The shadows of all plants, and how much sky each place sees.</summary>
sealed class HoleLight
{
    readonly CourseGrid mGrid;
    readonly float[] mShadow, mHollow;
    readonly Vector2 mAway;

    public HoleLight(HoleGrower grower, IEnumerable<CourseProp> props)
    {
        mGrid = grower.Grid;
        mShadow = new float[mGrid.DetailCount];
        mHollow = new float[mGrid.DetailCount];
        // Starts fully open, since everything later multiplies into it.
        Array.Fill(mHollow, 1);
        var sun = grower.Theme.SunDirection;
        var cast = -new Vector2(sun.X, sun.Z);
        // Metres of shadow for each metre of height: 1 with the sun at 45 degrees. The sun must
        // stand above the horizon and not straight overhead, where there is no direction to
        // normalize.
        float cot = cast.Length() / sun.Y;
        mAway = Vector2.Normalize(cast);
        // One prop after another, because shadows of neighbours write to the same cells. The loop
        // below can run in parallel, as each cell is written once.
        foreach (var prop in props)
            if (!prop.OnHills && prop.Kind != PropKind.Stake) Cast(prop, cot);
        Parallel.For(0, mGrid.DetailRows, j =>
        {
            for (int i = 0; i < mGrid.DetailColumns; i++)
            {
                var p = grower.DetailPoint(i, j);
                float around = 0;
                for (int k = 0; k < 8; k++) around += grower.Height(p + new Vector2(MathF.Cos(k * MathF.PI / 4), MathF.Sin(k * MathF.PI / 4)) * 2.6f);
                // Compares the ground with the mean of eight points 2.6 m away. Lying 0.2 m below
                // them gives a factor of 1 - 0.17 = 0.83; a knoll gains 0.10 at most, and Byte
                // cuts off what exceeds 1.
                mHollow[j * mGrid.DetailColumns + i] *= 1 - Math.Clamp((around / 8 - grower.Height(p)) * 0.85f, -0.10f, 0.42f);
            }
        });
    }

    public byte[] Shadow => Array.ConvertAll(mShadow, Byte);
    public byte[] Hollow => Array.ConvertAll(mHollow, Byte);

    /// <summary>In 64 steps: nobody sees more, and the file is a third smaller.</summary>
    static byte Byte(float value) => (byte)((int)Math.Clamp(value * 63 + 0.5f, 0, 63) * 255 / 63);

    void Cast(in CourseProp prop, float cot)
    {
        var shape = PropShape.Of(prop.Kind);
        var foot = new Vector2(prop.Place.X, prop.Place.Z);
        var lean = PropShape.Lean(prop);
        float height = shape.CrownHeight * prop.Scale, radius = shape.Crown.X * prop.Scale, tall = shape.Crown.Y * prop.Scale;
        bool palm = prop.Kind == PropKind.Palm;
        // The crown's shadow falls its height times cot away from the foot, moved on by the lean:
        // 6 m up with cot 1.5 gives 9 m.
        var reach = mAway * height * cot + new Vector2(lean.X, lean.Z);
        // A low sun stretches the shadow by the crown's own height: radius 2, upright radius 3 and
        // cot 1 give √13, about 3.6 m.
        Ellipse(foot + reach, radius, MathF.Sqrt(radius * radius + tall * tall * cot * cot), palm ? 0.62f : 1);
        // The trunk is a row of ten small ellipses from the foot towards the crown's shadow.
        if (shape.Trunk > 0)
            for (float t = 0; t < 1; t += 0.1f) Ellipse(foot + reach * t, 0.35f * prop.Scale, 0.8f, 0.8f);
        Darken(foot, radius * 1.25f, palm ? 0.2f : 0.45f);
    }

    /// <summary>A soft ellipse, stretched away from the sun.</summary>
    void Ellipse(Vector2 middle, float radius, float length, float strength)
    {
        foreach (var (k, offset) in Around(middle, radius + length))
        {
            float along = Vector2.Dot(offset, mAway) / length, across = Vector2.Dot(offset, CourseLine.Right(mAway)) / radius;
            // The stronger shadow wins, so overlapping crowns do not add up. Darken multiplies
            // instead, and plants close together do deepen each other's hollow.
            mShadow[k] = MathF.Max(mShadow[k], Smooth(1.25f, 0.70f, MathF.Sqrt(along * along + across * across)) * strength);
        }
    }

    void Darken(Vector2 middle, float radius, float strength)
    {
        foreach (var (k, offset) in Around(middle, radius)) mHollow[k] *= 1 - strength * Smooth(1, 0.1f, offset.Length() / radius);
    }

    IEnumerable<(int, Vector2)> Around(Vector2 middle, float reach)
    {
        // Two cells to the metre. The 1.3 leaves room for the soft edge, which ends at 1.25 radii;
        // the loops cut the box to the picture.
        int columns = mGrid.DetailColumns, near = (int)((middle.Y - reach * 1.3f - mGrid.Near) * 2), far = (int)((middle.Y + reach * 1.3f - mGrid.Near) * 2) + 1;
        int left = (int)((middle.X - reach * 1.3f - mGrid.Left) * 2), right = (int)((middle.X + reach * 1.3f - mGrid.Left) * 2) + 1;
        for (int j = Math.Max(0, near); j < Math.Min(mGrid.DetailRows, far); j++)
            for (int i = Math.Max(0, left); i < Math.Min(columns, right); i++)
                yield return (j * columns + i, new Vector2(mGrid.Left + (i + 0.5f) * 0.5f, mGrid.Near + (j + 0.5f) * 0.5f) - middle);
    }
}
