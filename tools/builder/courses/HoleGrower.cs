/*
 * Works out a hole on a one metre grid and hands it over as course layers. The constructor sets up
 * line, shapes, terrain and grid, and Shape then fills the height plane and four planes that tell
 * how far each point lies inside fairway, green, bunker or water, negative outside. Grow adds the
 * outer ground, cart path, tall grass, plants and light. Path and light take the grower itself and
 * read the planes through its sampling methods, so they need a finished constructor.
 */
using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>Grows the ground, the plants and the light of a hole from its description.</summary>
sealed class HoleGrower
{
    /// <summary>
    /// Metres of ground kept around the box of the line's points: to both sides in x, before its
    /// lowest y and past its highest.
    /// </summary>
    const int Aside = 130, Behind = 64, Beyond = 110, Block = 32;

    readonly HoleDescription mHole;
    readonly CourseTheme mTheme;
    readonly HoleShapes mShapes;
    readonly HoleTerrain mTerrain;
    readonly float[] mHeight, mFairway, mGreen, mBunker, mWater;

    public HoleGrower(HoleDescription hole, CourseTheme theme)
    {
        (mHole, mTheme) = (hole, theme);
        Line = CourseLine.Through(hole.Line.Select(HoleDescription.Point).ToArray());
        mShapes = new(hole, Line);
        mTerrain = new(hole, mShapes);
        float left = Line.Points.Min(p => p.X) - Aside, near = Line.Points.Min(p => p.Y) - Behind;
        Grid = new((int)MathF.Floor(left), (int)MathF.Floor(near),
            WholeBlocks(Line.Points.Max(p => p.X) + Aside - left), WholeBlocks(Line.Points.Max(p => p.Y) + Beyond - near));
        (mHeight, mFairway, mGreen, mBunker, mWater) = (new float[Grid.Count], new float[Grid.Count], new float[Grid.Count], new float[Grid.Count], new float[Grid.Count]);
        Shape();
    }

    public CourseLine Line { get; }
    public CourseGrid Grid { get; }
    public HoleDescription Hole => mHole;
    public CourseTheme Theme => mTheme;
    public HoleTerrain Terrain => mTerrain;

    /// <summary>
    /// Counts grid points, not metres: whole blocks of 32 steps plus the closing point. 300 m gives
    /// 9 + 1 blocks and 321 points; exactly 320 m already takes an eleventh block and gives 353.
    /// </summary>
    static int WholeBlocks(float metres) => ((int)metres / Block + 1) * Block + 1;

    void Shape()
    {
        Parallel.For(0, Grid.Rows, j =>
        {
            for (int i = 0; i < Grid.Columns; i++)
            {
                int k = j * Grid.Columns + i;
                var point = new Vector2(Grid.Left + i, Grid.Near + j);
                float green = mShapes.Green(point), bunker = mShapes.Bunker(point), fairway = mShapes.Fairway(point);
                // Height takes the fairway by reference and may change it, so the planes are
                // filled only after this call.
                mHeight[k] = mTerrain.Height(point, green, bunker, ref fairway, out float water);
                (mFairway[k], mGreen[k], mBunker[k], mWater[k]) = (fairway, green, bunker, water);
            }
        });
        // Waits for all rows, since the slope at a point needs its neighbours in the rows before
        // and after.
        foreach (var plane in new[] { mFairway, mGreen, mBunker, mWater }) ToMetres(plane);
    }

    /// <summary>Everything that stands on the ground; plants keep clear of the given points.</summary>
    public CourseLayers Grow(IReadOnlyList<Vector2> free)
    {
        var outer = new CourseOuterGround(Grid);
        Parallel.For(0, outer.Z.Length, j =>
        {
            // Inside the grid the outer ground copies the fine heights, so that both agree where
            // they meet; only beyond it do the bare hills count.
            for (int i = 0; i < outer.X.Length; i++)
                outer.Heights[j * outer.X.Length + i] = Grid.Contains(outer.X[i], outer.Z[j])
                    ? Grid.Sample(mHeight, outer.X[i], outer.Z[j]) : mTerrain.HillHeight(new(outer.X[i], outer.Z[j]));
        });

        // The order matters: grass and plants need the path, and the light needs the plants that
        // cast shadows.
        var path = new HolePath(this).Draw();
        var tall = GrowTallGrass(path);
        var props = new HolePlants(this, path, outer, free).Plant();
        var light = new HoleLight(this, props);
        return new()
        {
            Grid = Grid,
            Line = Line,
            Outer = outer,
            Theme = mTheme,
            Bounds = mHole.Ob,
            Height = mHeight,
            Fairway = mFairway,
            Green = mGreen,
            Bunker = mBunker,
            Water = mWater,
            Shadow = light.Shadow,
            Hollow = light.Hollow,
            Path = Bytes(path),
            TallGrass = Bytes(tall),
            Waters = [.. Lakes(), .. mShapes.HasCoast ? [new CourseWater(-5000, -5000, 5000, 5000, HoleTerrain.SeaLevel)] : Array.Empty<CourseWater>()],
            Props = [.. props],
        };
    }

    public float Fairway(Vector2 p) => Grid.Sample(mFairway, p.X, p.Y);
    public float Green(Vector2 p) => Grid.Sample(mGreen, p.X, p.Y);
    public float Bunker(Vector2 p) => Grid.Sample(mBunker, p.X, p.Y);
    public float Water(Vector2 p) => Grid.Sample(mWater, p.X, p.Y);
    public float Height(Vector2 p) => Grid.Sample(mHeight, p.X, p.Y);

    /// <summary>The upward part of the ground's normal, over 2 m.</summary>
    public float Upward(Vector2 p)
    {
        // The differences span 2 m, hence the 2 as the normal's upward part before it is scaled to
        // length one. Level ground gives 1; a rise of 1 m per metre along x gives 2 / √8, about
        // 0.71.
        float x = Height(p + Vector2.UnitX) - Height(p - Vector2.UnitX), z = Height(p + Vector2.UnitY) - Height(p - Vector2.UnitY);
        return 2 / MathF.Sqrt(x * x + 4 + z * z);
    }

    /// <summary>
    /// The middle of a half metre cell, so cell 0 lies 0.25 m from the grid's edge.
    /// HoleLight.Around repeats this sum and must change with it.
    /// </summary>
    public Vector2 DetailPoint(int i, int j) => new(Grid.Left + (i + 0.5f) * 0.5f, Grid.Near + (j + 0.5f) * 0.5f);

    /// <summary>Divided by its own slope a shape's value becomes the distance to its edge.</summary>
    void ToMetres(float[] plane)
    {
        // Slopes come from an untouched copy; otherwise rows already divided would spoil their
        // neighbours. The outermost points lack a neighbour and keep their raw value.
        var raw = (float[])plane.Clone();
        int columns = Grid.Columns;
        Parallel.For(1, Grid.Rows - 1, j =>
        {
            for (int k = j * columns + 1; k < (j + 1) * columns - 1; k++)
            {
                float x = (raw[k + 1] - raw[k - 1]) / 2, z = (raw[k + columns] - raw[k - columns]) / 2;
                // A raw value of 3 on a slope of 0.5 becomes 6 m. The lower limit prevents
                // division by zero where the shape is flat, as in its middle.
                plane[k] = raw[k] / Math.Clamp(MathF.Sqrt(x * x + z * z), 0.45f, 2.2f);
            }
        });
    }

    float[] GrowTallGrass(float[] path)
    {
        var tall = new float[Grid.DetailCount];
        Parallel.For(0, Grid.DetailRows, j =>
        {
            for (int i = 0; i < Grid.DetailColumns; i++)
            {
                int k = j * Grid.DetailColumns + i;
                var p = DetailPoint(i, j);
                float fields = Fractal(p.X / 46, p.Y / 46, mHole.Seed + 61, 3) + 0.30f * (Noise(p.X / 9, p.Y / 9, mHole.Seed + 62) - 0.5f);
                // The smallest term wins, so grass grows only where every condition is positive: a
                // high field value, and more than 7 m from the fairway, 12 from the green, 6 from
                // water, 2 from sand and 1 from the path. The path plane never falls below -4, so
                // the result never exceeds 3.
                float inside = Math.Min((fields - 0.60f) * 24, -Fairway(p) - 7);
                inside = Math.Min(Math.Min(inside, -Green(p) - 12), -Water(p) - 6);
                tall[k] = Math.Min(Math.Min(inside, -Bunker(p) - 2), -path[k] - 1);
            }
        });
        return tall;
    }

    /// <summary>Eight metres in 128 steps, the edge between two of them.</summary>
    static byte[] Bytes(float[] metres) => Array.ConvertAll(metres, m => (byte)((int)Math.Clamp((m / 8 + 0.5f) * 128, 0, 127) * 255 / 127));

    IEnumerable<CourseWater> Lakes() => mHole.Lakes.Select((lake, i) =>
    {
        // The index follows the description's order of lakes, which reach and level must share.
        float reach = mTerrain.LakeReach(i);
        return new CourseWater(lake[0] - reach, lake[1] - reach, lake[0] + reach, lake[1] + reach, mTerrain.LakeLevels[i]);
    });
}
