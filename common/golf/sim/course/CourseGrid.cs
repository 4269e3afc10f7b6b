namespace TeeSurge;

/// <summary>The finely modelled ground: points one metre apart from the left near corner on, in world metres.</summary>
public readonly record struct CourseGrid(int Left, int Near, int Columns, int Rows)
{
    public int Right => Left + Columns - 1;
    public int Far => Near + Rows - 1;
    public int Count => Columns * Rows;

    /// <summary>Finer pictures (light, paths, tall grass) have two by two texels in each cell.</summary>
    public int DetailColumns => (Columns - 1) * 2;
    public int DetailRows => (Rows - 1) * 2;
    public int DetailCount => DetailColumns * DetailRows;

    public bool Contains(double x, double z) => x >= Left && x <= Right && z >= Near && z <= Far;

    /// <summary>The cell under a point, held inside the grid, and the place in it (0 to 1).</summary>
    public int Cell(double x, double z, out float fx, out float fz)
    {
        double u = Math.Clamp(x - Left, 0, Columns - 1), v = Math.Clamp(z - Near, 0, Rows - 1);
        int i = Math.Min((int)u, Columns - 2), j = Math.Min((int)v, Rows - 2);
        fx = (float)(u - i);
        fz = (float)(v - j);
        return j * Columns + i;
    }

    public float Sample(float[] plane, double x, double z) => Blend(plane, Cell(x, z, out float fx, out float fz), fx, fz);

    public float Blend(float[] plane, int cell, float fx, float fz)
    {
        float low = plane[cell] + (plane[cell + 1] - plane[cell]) * fx;
        int next = cell + Columns;
        return low + (plane[next] + (plane[next + 1] - plane[next]) * fx - low) * fz;
    }

    /// <summary>Reads a fine picture as the graphics card does, between the middles of its texels; 0 to 1.</summary>
    public float SampleDetail(byte[] plane, double x, double z)
    {
        double u = Math.Clamp((x - Left) * 2 - 0.5, 0, DetailColumns - 1), v = Math.Clamp((z - Near) * 2 - 0.5, 0, DetailRows - 1);
        int i = Math.Min((int)u, DetailColumns - 2), j = Math.Min((int)v, DetailRows - 2), k = j * DetailColumns + i;
        float fx = (float)(u - i), fz = (float)(v - j);
        float low = plane[k] + (plane[k + 1] - plane[k]) * fx;
        k += DetailColumns;
        return (low + (plane[k] + (plane[k + 1] - plane[k]) * fx - low) * fz) / 255;
    }

    /// <summary>The same for pictures that hold metres to an edge, 4 m to both sides.</summary>
    public float SampleDetailMetres(byte[] plane, double x, double z) => (SampleDetail(plane, x, z) - 0.5f) * 8;
}
