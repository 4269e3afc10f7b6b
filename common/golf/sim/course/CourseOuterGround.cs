/*
 * Builds a grid of uneven cells around and across the fine grid and answers height and slope on
 * it. The constructor derives both axes from the fine grid, and the heights must match them, row
 * by row along X. Ground finds the cell by binary search and reads one of its two flat triangles;
 * it does not consult IsHole.
 */
using System.Numerics;

namespace TeeSurge;

/// <summary>The hills around the fine grid: wide cells that grow with the distance and leave the fine grid free.</summary>
public sealed class CourseOuterGround
{
    const float FirstStep = 32, Growth = 1.11f, Reach = 1500;

    readonly CourseGrid mGrid;

    public float[] X { get; }
    public float[] Z { get; }
    public float[] Heights { get; }

    public CourseOuterGround(CourseGrid grid, float[]? heights = null)
    {
        mGrid = grid;
        X = Axis(grid.Left, grid.Right);
        Z = Axis(grid.Near, grid.Far);
        // Without heights the ground is flat at 0; a given array is kept, not copied.
        Heights = heights ?? new float[X.Length * Z.Length];
        if (Heights.Length != X.Length * Z.Length) throw new InvalidDataException("the outer ground has another size than its grid");
    }

    static float[] Axis(int from, int to)
    {
        List<float> low = [], high = [];
        float step = FirstStep;
        // Lines fall 32, 67.5, 106.9 m and so on outside the edge, until one reaches 1500.
        for (float far = 0; far < Reach; step *= Growth)
        {
            far += step;
            low.Add(from - far);
            high.Add(to + far);
        }
        // Find needs ascending values.
        low.Reverse();
        for (int x = from; x <= to; x += (int)FirstStep) low.Add(x);
        return [.. low, .. high];
    }

    /// <summary>Whether a cell lies under the fine grid, which takes its place.</summary>
    public bool IsHole(int i, int j) =>
        X[i] >= mGrid.Left && X[i + 1] <= mGrid.Right && Z[j] >= mGrid.Near && Z[j + 1] <= mGrid.Far;

    public bool Ground(double x, double z, out double height, out Vector3 normal)
    {
        height = 0;
        normal = Vector3.UnitY;
        // Written as a negation so that NaN is refused too.
        if (!(x >= X[0] && x <= X[^1] && z >= Z[0] && z <= Z[^1])) return false;
        int i = Find(X, x), j = Find(Z, z), k = j * X.Length + i;
        double wide = X[i + 1] - X[i], deep = Z[j + 1] - Z[j], fx = (x - X[i]) / wide, fz = (z - Z[j]) / deep;
        float a = Heights[k], b = Heights[k + 1], c = Heights[k + X.Length], e = Heights[k + X.Length + 1];
        // The cell is split from b to c; with heights 0, 1, 2, 5 and both fractions 0.75, the
        // second triangle gives 3.25.
        bool first = fx + fz < 1;
        height = first ? a + (b - a) * fx + (c - a) * fz : e + (c - e) * (1 - fx) + (b - e) * (1 - fz);
        normal = Vector3.Normalize(new((float)((first ? a - b : c - e) / wide), 1, (float)((first ? a - c : b - e) / deep)));
        return true;
    }

    /// <summary>
    /// The last value yields the last cell, so index + 1 stays valid.
    /// </summary>
    static int Find(float[] axis, double at)
    {
        int low = 0, high = axis.Length - 1;
        while (high - low > 1)
        {
            int middle = (low + high) / 2;
            if (axis[middle] <= at) low = middle; else high = middle;
        }
        return low;
    }
}
