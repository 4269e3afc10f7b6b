/*
 * Answers how high the ground is at a point, which way it faces and what surface it has. A point
 * on the grid goes to its cell, where Blend gives height and slope, and mCells or else Decide
 * gives the surface; a point off the grid goes to the outer ground and its waters. Measure fills
 * mPoints from the heights, and SortCells reads the slopes and line distances found there, so both
 * must run in that order before the first question. SingleTag and Decide hold the same rules, one
 * for a whole cell and one for a point, and must change together.
 */
using System.Numerics;

namespace TeeSurge;

public sealed partial class CourseData
{
    /// <summary>
    /// Stands in mCells for a cell that more than one surface may share, so no CourseTag may take
    /// this value.
    /// </summary>
    const byte Mixed = 255;
    const int Block = 32;

    // The square of the steepest slope that is not rock.
    const float RockSlope = 1 / (RockNormal * RockNormal) - 1;

    /// <summary>
    /// Row by row along x: point (i, j) is at j * Grid.Columns + i, as in mPoints and the layers.
    /// </summary>
    readonly float[] mHeight;
    // Slope along x and z, height, and metres from the line: side by side, since a ray needs them together.
    readonly Vector4[] mPoints;
    readonly byte[] mCells; // the tag of cells that lie wholly on one surface
    /// <summary>
    /// The highest point of each block, for the rays. Empty until FindBlockTops has run, so no
    /// slanting ray can be cast before.
    /// </summary>
    float[] mBlockTops = [];
    int mBlockColumns;

    /// <summary>The ground straight below or above a point; false beyond the last hills.</summary>
    public bool Ground(double x, double z, out double height, out Vector3 normal, out CourseTag tag)
    {
        tag = CourseTag.OB;
        if (!Grid.Contains(x, z)) return OuterGround(x, z, out height, out normal, ref tag);

        int cell = Grid.Cell(x, z, out float fx, out float fz);
        // The height gets its fractions from x and z in double precision, not from the floats fx
        // and fz. This holds because grid points lie on whole metres.
        var blend = Blend(cell, fx, fz, out height, x - Math.Floor(x), z - Math.Floor(z));
        tag = mCells[cell] == Mixed ? Decide(cell, x, z, height, fx, fz, blend) : (CourseTag)mCells[cell];
        normal = Vector3.UnitY;
        // Water lies level, so its normal stays straight up. Math.Max keeps the ground where it
        // rises above the water, or where no water is found.
        if (tag == CourseTag.Hazards) height = Math.Max(height, WaterLevel(x, z));
        else normal = Vector3.Normalize(new(-blend.X, 1, -blend.Y));
        return true;
    }

    /// <summary>The height of the drawn triangles, the bed where there is water.</summary>
    public double Height(double x, double z)
    {
        if (!Grid.Contains(x, z)) return Layers.Outer.Ground(x, z, out double height, out _) ? height : 0;
        int cell = Grid.Cell(x, z, out float fx, out float fz);
        Blend(cell, fx, fz, out double fine, x - Math.Floor(x), z - Math.Floor(z));
        return fine;
    }

    /// <summary>The slopes of the smoothed ground at a grid point, which also shade the picture.</summary>
    public Vector2 Slope(int point) => new(mPoints[point].X, mPoints[point].Y);

    public CourseTag Tag(double x, double z) => Ground(x, z, out _, out _, out var tag) ? tag : CourseTag.OB;

    /// <summary>The height on the drawn triangle, exact; the rest smoothly between the four points.</summary>
    Vector4 Blend(int cell, float fx, float fz, out double height, double exactX, double exactZ)
    {
        // On the grid's far border the cell is the last one and the point lies on its edge.
        if (fx >= 1) exactX = 1;
        if (fz >= 1) exactZ = 1;
        // Corner a has the least x and z, b is next along x, c next along z, e opposite. The
        // diagonal runs from b to c. With heights 0, 1, 2 and 5, the point (0.25, 0.25) is on the
        // first triangle at 0.75, and (0.75, 0.75) on the second at 3.25. HitCell must cut cells
        // the same way, or rays would meet another ground than this one.
        Vector4 a = mPoints[cell], b = mPoints[cell + 1], c = mPoints[cell + Grid.Columns], e = mPoints[cell + Grid.Columns + 1];
        height = exactX + exactZ < 1
            ? a.Z + (b.Z - a.Z) * exactX + (c.Z - a.Z) * exactZ
            : e.Z + (c.Z - e.Z) * (1 - exactX) + (b.Z - e.Z) * (1 - exactZ);
        // The Z that comes out is a smooth height, 0.875 at (0.25, 0.25) in the example and not
        // the triangle's 0.75. Callers take the height from the out value and only slopes and line
        // distance from here.
        var low = a + (b - a) * fx;
        return low + (c + (e - c) * fx - low) * fz;
    }

    /// <summary>
    /// The tag comes in as OB and changes only where water covers the point.
    /// </summary>
    bool OuterGround(double x, double z, out double height, out Vector3 normal, ref CourseTag tag)
    {
        if (!Layers.Outer.Ground(x, z, out height, out normal)) return false;
        foreach (ref readonly var water in Layers.Waters.AsSpan())
        {
            // The height rises with each water taken, so where several cover a point the highest
            // counts, whatever their order.
            if (water.Level <= height || !water.Contains(x, z)) continue;
            height = water.Level;
            normal = Vector3.UnitY;
            tag = CourseTag.Hazards;
        }
        return true;
    }

    /// <summary>
    /// The first water in the list that covers the point counts. Without one the answer is so low
    /// that no ground lies beneath it, so callers need no second test.
    /// </summary>
    float WaterLevel(double x, double z)
    {
        foreach (ref readonly var water in Layers.Waters.AsSpan())
            if (water.Contains(x, z)) return water.Level;
        return float.MinValue;
    }

    /// <summary>The first rule that holds names the surface.</summary>
    CourseTag Decide(int cell, double x, double z, double height, float fx, float fz, Vector4 blend)
    {
        // The square of the rise per metre. RockSlope is 1 / 0.73² - 1, about 0.877, so rock
        // starts at a rise of about 0.94 per metre, or 43 degrees.
        float slope = blend.X * blend.X + blend.Y * blend.Y;
        // Metres from the water's edge, above 0 inside. At -3, ground lower than the water is
        // still flooded; at -1, higher ground that is not too steep becomes sand; at -8 the water
        // no longer matters.
        float water = Grid.Blend(Layers.Water, cell, fx, fz);
        if (water > 0 || water > -Flood && height < WaterLevel(x, z)) return CourseTag.Hazards;
        if (Grid.Blend(Layers.Bunker, cell, fx, fz) > 0 || water > -Shore && slope < RockSlope) return CourseTag.Bunker;
        float green = Grid.Blend(Layers.Green, cell, fx, fz);
        if (green > 0) return CourseTag.Greens;
        if (green > -FringeWidth) return CourseTag.Fringe;
        if (slope > RockSlope || Grid.SampleDetailMetres(Layers.Path, x, z) > 0) return CourseTag.Rock;
        if (Grid.Blend(Layers.Fairway, cell, fx, fz) > 0) return CourseTag.Fairway;
        if (Grid.SampleDetailMetres(Layers.TallGrass, x, z) > 0) return CourseTag.HeavyRough;
        return blend.W > Layers.Bounds ? CourseTag.OB : CourseTag.Rough;
    }

    void Measure()
    {
        var fromLine = MeasureLine();
        Parallel.For(0, Grid.Rows, j =>
        {
            int columns = Grid.Columns, up = Math.Min(j + 1, Grid.Rows - 1) * columns, down = Math.Max(j - 1, 0) * columns, row = j * columns;
            for (int i = 0; i < columns; i++)
            {
                // On a border the point itself takes the place of the missing neighbour, so no
                // index leaves the array.
                int left = Math.Max(i - 1, 0), right = Math.Min(i + 1, columns - 1);
                float a = mHeight[down + left], b = mHeight[down + i], c = mHeight[down + right];
                float d = mHeight[row + left], f = mHeight[row + right];
                float g = mHeight[up + left], h = mHeight[up + i], k = mHeight[up + right];
                // Three differences across two metres, the middle one counted twice, hence the 8.
                // Ground that rises 0.5 per metre along x gives 1 + 2 + 1 = 4, and 4 / 8 = 0.5.
                mPoints[row + i] = new((c + 2 * f + k - a - 2 * d - g) / 8, (g + 2 * h + k - a - 2 * b - c) / 8, mHeight[row + i], fromLine(i, j));
            }
        });
    }

    /// <summary>Metres from the line. They change so evenly that every fourth point is enough, at a sixteenth of the cost.</summary>
    Func<int, int, float> MeasureLine()
    {
        const int Step = 4;
        // Two more than the division gives, since the blend also reads the next coarse point. With
        // 401 columns there are 102 coarse ones, and column 400 reads 100 and 101.
        int columns = Grid.Columns / Step + 2, rows = Grid.Rows / Step + 2;
        var coarse = new float[columns * rows];
        Parallel.For(0, rows, j =>
        {
            for (int i = 0; i < columns; i++) coarse[j * columns + i] = Line.Distance(new(Grid.Left + i * Step, Grid.Near + j * Step));
        });
        return (i, j) =>
        {
            int k = j / Step * columns + i / Step;
            float u = i % Step / (float)Step, v = j % Step / (float)Step;
            return float.Lerp(float.Lerp(coarse[k], coarse[k + 1], u), float.Lerp(coarse[k + columns], coarse[k + columns + 1], u), v);
        };
    }

    // Most cells lie on one surface. Knowing that saves a ray eight more looks into the arrays.
    void SortCells() => Parallel.For(0, Grid.Rows - 1, j =>
    {
        for (int i = 0; i < Grid.Columns - 1; i++)
        {
            int cell = j * Grid.Columns + i;
            mCells[cell] = (byte?)SingleTag(cell, i, j) ?? Mixed;
        }
    });

    /// <summary>
    /// Null leaves the cell to Decide, which costs only time, so every doubt ends in null. The
    /// rules stand in Decide's order: a later one may answer only once the earlier ones are ruled
    /// out for the whole cell.
    /// </summary>
    CourseTag? SingleTag(int cell, int i, int j)
    {
        // Each answers: all corners above the limit (1), none (0), or some (null).
        int? water = Above(Layers.Water, cell, 0), flooded = Flooded(cell, i, j), bunker = Above(Layers.Bunker, cell, 0), green = Above(Layers.Green, cell, 0);
        if (water == 1 || flooded == 1) return CourseTag.Hazards;
        if (water == null || flooded == null) return null;
        // A slope blended from four corners is never steeper than the steepest of them, so below
        // the limit no point of the cell is rock by its slope.
        float steepest = Math.Max(Math.Max(Square(cell), Square(cell + 1)), Math.Max(Square(cell + Grid.Columns), Square(cell + Grid.Columns + 1)));
        if (steepest >= RockSlope || bunker == null || Above(Layers.Water, cell, -Shore) != 0) return null;
        if (bunker == 1) return CourseTag.Bunker;
        if (green == 1) return CourseTag.Greens;
        int? fringe = Above(Layers.Green, cell, -FringeWidth), path = AboveDetail(Layers.Path, i, j);
        if (green == 0 && fringe == 1) return CourseTag.Fringe;
        if (green == null || fringe == null || path == null) return null;
        if (path == 1) return CourseTag.Rock;
        int? fairway = Above(Layers.Fairway, cell, 0), tall = AboveDetail(Layers.TallGrass, i, j), outside = Outside(cell);
        if (fairway == 1) return CourseTag.Fairway;
        if (fairway == null || tall == null) return null;
        if (tall == 1) return CourseTag.HeavyRough;
        return outside switch { 1 => CourseTag.OB, 0 => CourseTag.Rough, _ => null };

        float Square(int k) => Slope(k).LengthSquared();
    }

    int? Flooded(int cell, int i, int j)
    {
        return Quorum(Below(cell, i, j), Below(cell + 1, i + 1, j), Below(cell + Grid.Columns, i, j + 1), Below(cell + Grid.Columns + 1, i + 1, j + 1));

        bool Below(int point, int column, int row) => Layers.Water[point] > -Flood && mHeight[point] < WaterLevel(Grid.Left + column, Grid.Near + row);
    }

    int? Outside(int cell) => Quorum(mPoints[cell].W > Layers.Bounds, mPoints[cell + 1].W > Layers.Bounds,
        mPoints[cell + Grid.Columns].W > Layers.Bounds, mPoints[cell + Grid.Columns + 1].W > Layers.Bounds);

    int? Above(float[] plane, int cell, float limit) =>
        Quorum(plane[cell] > limit, plane[cell + 1] > limit, plane[cell + Grid.Columns] > limit, plane[cell + Grid.Columns + 1] > limit);

    static int? Quorum(bool a, bool b, bool c, bool d) => a == b && b == c && c == d ? a ? 1 : 0 : null;

    int? AboveDetail(byte[] plane, int i, int j)
    {
        // Two samples lie along each metre. Cell 5 reads samples 9 to 12 along x: its own 10 and
        // 11 and one on each side. At the border fewer are left, so the full count is taken from
        // those really read.
        int above = 0, all = 0;
        for (int v = Math.Max(0, j * 2 - 1); v <= Math.Min(Grid.DetailRows - 1, j * 2 + 2); v++)
            for (int u = Math.Max(0, i * 2 - 1); u <= Math.Min(Grid.DetailColumns - 1, i * 2 + 2); u++, all++)
                if (plane[v * Grid.DetailColumns + u] > 127) above++;
        return above == 0 ? 0 : above == all ? 1 : null;
    }
}
