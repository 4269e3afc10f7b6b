/*
 * Turns course data into plain vertex and index arrays, which MeshData.Upload later makes into
 * meshes. The grid is cut into chunks whose vertices all have the same layout, so one set of index
 * lists serves every chunk. MakeChunk gives a chunk its two fine steps, and Join gathers the two
 * coarse ones of a whole square from the same chunks. Hills and water are built apart from this,
 * each as a single part.
 */
using System.Numerics;

namespace TeeSurge;

/// <summary>Builds the drawn ground: chunks of the fine grid in four steps of detail, the hills around it, the water.</summary>
static class GroundMesher
{
    public const int Chunk = 32;

    /// <summary>Chunks along the side of a square.</summary>
    const int Across = 4;
    /// <summary>
    /// 33 points for 32 cells; neighbouring chunks both hold the points of their common edge.
    /// </summary>
    const int Side = Chunk + 1;

    /// <summary>From this step on, the chunks of a square are parts of one mesh.</summary>
    public const int FarStep = 2;

    // Hides the gap where neighbouring chunks have different steps.
    const float Skirt = 2.5f;

    // The same for every chunk: cells of 1, 2, 4 and 8 m.
    static readonly int[][] sSteps = [Triangles(1), Triangles(2), Triangles(4), Triangles(8)];

    /// <summary>
    /// Indices into the layout of MakeChunk: 33 * 33 grid points, then 33 skirt points for each of
    /// the four edges. The step must divide Chunk, or the last cell would reach past the edge.
    /// </summary>
    static int[] Triangles(int step)
    {
        List<int> corners = [];
        for (int j = 0; j < Chunk; j += step)
            for (int i = 0; i < Chunk; i += step)
            {
                // With step 8, the cell at i = 8, j = 0 has the corners 8, 16, 272 and 280.
                int a = j * Side + i, b = a + step, c = a + step * Side;
                corners.AddRange([a, c, b, b, c, c + step]);
            }
        for (int edge = 0; edge < 4; edge++)
            for (int i = 0; i < Chunk; i += step)
            {
                // Edges 0 and 1 are the first and last row, where the next point is one step on; 2
                // and 3 are the first and last column, where it is a whole row of points per metre
                // on.
                int a = edge switch { 0 => i, 1 => Chunk * Side + i, 2 => i * Side, _ => i * Side + Chunk }, b = a + (edge < 2 ? step : step * Side);
                int c = Side * Side + edge * Side + i, d = c + step;
                corners.AddRange([a, c, b, b, c, d]);
            }
        return [.. corners];
    }

    /// <summary>Where the chunks of each square begin in the grid.</summary>
    public static IEnumerable<(int Column, int Row)[]> Squares(CourseData course)
    {
        // Points are one more than cells: 161 columns make 5 chunks, so squares of 4 and 1. Points
        // past the last full chunk are left out.
        int columns = (course.Grid.Columns - 1) / Chunk, rows = (course.Grid.Rows - 1) / Chunk;
        for (int j = 0; j < rows; j += Across)
            for (int i = 0; i < columns; i += Across)
                yield return [.. from row in Enumerable.Range(j, Math.Min(Across, rows - j)) from column in Enumerable.Range(i, Math.Min(Across, columns - i)) select (column * Chunk, row * Chunk)];
    }

    /// <summary>The far steps of several chunks, one part each: all of one step, then all of the next.</summary>
    public static MeshData Join(MeshData[] chunks)
    {
        // Only vertices that a far step uses are taken over: 81 of the grid and 36 of the skirts,
        // instead of 1221 a chunk.
        List<MeshVertex> vertices = [];
        // GroundSquare.Draw relies on this order to draw neighbouring chunks as one run of parts.
        // With 16 chunks, chunk 5 has part 5 at 4 m and part 21 at 8 m.
        var parts = new int[(sSteps.Length - FarStep) * chunks.Length][];
        for (int i = 0; i < chunks.Length; i++)
        {
            // New for each chunk, as the same corner number means another point there, but kept
            // for both steps: the 8 m corners are all among the 4 m ones.
            Dictionary<int, int> places = [];
            for (int step = FarStep; step < sSteps.Length; step++) parts[(step - FarStep) * chunks.Length + i] = Array.ConvertAll(sSteps[step], corner => Place(chunks[i], places, corner));
        }
        return new([.. vertices], parts);

        int Place(MeshData chunk, Dictionary<int, int> places, int corner)
        {
            if (places.TryGetValue(corner, out int place)) return place;
            vertices.Add(chunk.Vertices[corner]);
            return places[corner] = vertices.Count - 1;
        }
    }

    public static MeshData MakeChunk(CourseData course, int column, int row)
    {
        // Column and row must come from Squares, so that the last point still lies in the grid.
        var vertices = new MeshVertex[Side * Side + 4 * Side];
        for (int j = 0; j < Side; j++)
            for (int i = 0; i < Side; i++) vertices[j * Side + i] = Point(i, j);
        // Copies finished edge points and lowers them, so the grid has to be filled first.
        for (int edge = 0; edge < 4; edge++)
            for (int i = 0; i < Side; i++)
            {
                var (x, z) = edge switch { 0 => (i, 0), 1 => (i, Chunk), 2 => (0, i), _ => (Chunk, i) };
                ref var low = ref vertices[Side * Side + edge * Side + i];
                low = vertices[z * Side + x];
                low.Position.Y -= Skirt;
            }
        // The index arrays are shared by all chunks and must not be written to.
        return new(vertices, sSteps[..FarStep]);

        MeshVertex Point(int i, int j)
        {
            var grid = course.Grid;
            int x = grid.Left + column + i, z = grid.Near + row + j;
            return new(new(x, course.Layers.Height[(row + j) * grid.Columns + column + i], z), Vector3.UnitY, course.Line.Follow(new(x, z)), default);
        }
    }

    /// <summary>Whether the shader finds neither sand nor shore on a chunk, however far off it is seen.</summary>
    public static bool IsGrass(CourseData course, int column, int row)
    {
        // Metres from sand and water.
        const float Sand = 2, Shore = 7;
        var (grid, layers) = (course.Grid, course.Layers);
        // Looks one point past the chunk on each side, as far as the grid goes. A single point
        // nearer than the limits decides.
        for (int j = Math.Max(0, row - 1); j <= Math.Min(row + Chunk + 1, grid.Rows - 1); j++)
            for (int i = Math.Max(0, column - 1); i <= Math.Min(column + Chunk + 1, grid.Columns - 1); i++)
                if (layers.Bunker[j * grid.Columns + i] > -Sand || layers.Water[j * grid.Columns + i] > -Shore) return false;
        return true;
    }

    public static MeshData Hills(CourseData course)
    {
        var outer = course.Layers.Outer;
        int columns = outer.X.Length, rows = outer.Z.Length;
        float At(int i, int j) => outer.Heights[j * columns + i];
        var vertices = new MeshVertex[columns * rows];
        List<int> corners = [];
        for (int j = 0; j < rows; j++)
            for (int i = 0; i < columns; i++)
            {
                // At the border the point itself stands in for the missing neighbour, which gives
                // a one-sided slope. There must be two columns and two rows at least, or this
                // divides zero by zero.
                int left = Math.Max(0, i - 1), right = Math.Min(columns - 1, i + 1), near = Math.Max(0, j - 1), far = Math.Min(rows - 1, j + 1);
                float slopeX = (At(right, j) - At(left, j)) / (outer.X[right] - outer.X[left]), slopeZ = (At(i, far) - At(i, near)) / (outer.Z[far] - outer.Z[near]);
                vertices[j * columns + i] = new(new(outer.X[i], At(i, j), outer.Z[j]), Vector3.Normalize(new(-slopeX, 1, -slopeZ)), default, default);
                // Holes and the last row and column start no cell, but their vertex is already
                // written, so that the index formula holds everywhere.
                if (i == columns - 1 || j == rows - 1 || outer.IsHole(i, j)) continue;
                int a = j * columns + i, b = a + 1, c = a + columns;
                corners.AddRange([a, c, b, b, c, c + 1]);
            }
        return new(vertices, [.. corners]);
    }

    public static MeshData Water(CourseData course)
    {
        const int Parts = 12;
        List<MeshVertex> vertices = [];
        List<int> corners = [];
        foreach (var water in course.Layers.Waters)
        {
            // Each sheet of water has 13 * 13 points, so the second one starts at 169. Without any
            // water the arrays stay empty, and Upload gives null.
            int first = vertices.Count;
            for (int j = 0; j <= Parts; j++)
                for (int i = 0; i <= Parts; i++)
                {
                    vertices.Add(new(new(float.Lerp(water.Left, water.Right, i / (float)Parts), water.Level, float.Lerp(water.Near, water.Far, j / (float)Parts)), Vector3.UnitY, default, default));
                    if (i == Parts || j == Parts) continue;
                    int a = first + j * (Parts + 1) + i, b = a + 1, c = a + Parts + 1;
                    corners.AddRange([a, c, b, b, c, c + 1]);
                }
        }
        return new([.. vertices], [.. corners]);
    }
}
