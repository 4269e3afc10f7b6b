/*
 * Finds the first point where a ray meets the hole. Cast answers a vertical ray from Ground; any
 * other goes through the fine grid, the outer ground and the waters in turn. These share one
 * distance, nearest, which starts at the ray's length and which each of them may only shorten. The
 * fine grid is walked block by block and, where the ray dips below a block's highest point, cell
 * by cell. FindBlockTops must have filled those highest points first, and water is checked by its
 * tag, so the cells must be sorted too.
 */
using System.Numerics;

namespace TeeSurge;

public sealed partial class CourseData
{
    /// <summary>
    /// Where a ray meets the ground. A vertical ray always answers, with the one height of its column, also from
    /// below the ground: whoever asks so wants to know where the ground is.
    /// </summary>
    public bool Cast(Vector3 from, Vector3 direction, float length, out Vector3 point, out Vector3 normal, out CourseTag tag)
    {
        (point, normal, tag) = (from, Vector3.UnitY, CourseTag.OB);
        // A sideways part under a hundred-thousandth of the upright part counts as vertical. The
        // length plays no part in this case.
        if (direction.X * direction.X + direction.Z * direction.Z < 1e-10f * direction.Y * direction.Y)
        {
            if (!Ground(from.X, from.Z, out double height, out normal, out tag)) return false;
            point.Y = (float)height;
            return true;
        }
        direction = Vector3.Normalize(direction);
        // The cap gives even an endless ray a finite walk. A hit is always nearer than the start
        // value, so comparing with it tells whether anything was met.
        float nearest = Math.Min(length, 1e5f), before = nearest;
        CastFine(from, direction, ref nearest);
        CastOuter(from, direction, ref nearest);
        CastWater(from, direction, ref nearest);
        if (nearest >= before) return false;
        point = from + direction * nearest;
        // The point keeps the height found along the ray; Ground is asked only for the normal and
        // the surface.
        return Ground(point.X, point.Z, out _, out normal, out tag);
    }

    void CastFine(Vector3 from, Vector3 way, ref float nearest)
    {
        float enter = 0, leave = nearest;
        if (!Clip(from.X, way.X, Grid.Left, Grid.Right, ref enter, ref leave) || !Clip(from.Z, way.Z, Grid.Near, Grid.Far, ref enter, ref leave)) return;
        for (float at = enter; at < leave;)
        {
            // The middle of the next piece tells which block it lies in, even on a border.
            var ahead = from + way * Beyond(at, 1e-3f);
            // Truncating to whole metres before dividing is enough: 70.3 metres from the left edge
            // gives 70 / 32 = block 2.
            int bi = Math.Clamp((int)(ahead.X - Grid.Left) / Block, 0, mBlockColumns - 1);
            int bj = Math.Clamp((int)(ahead.Z - Grid.Near) / Block, 0, mBlockTops.Length / mBlockColumns - 1);
            float left = Grid.Left + bi * Block, near = Grid.Near + bj * Block, a = at, b = leave;
            Clip(from.X, way.X, left, left + Block, ref a, ref b);
            Clip(from.Z, way.Z, near, near + Block, ref a, ref b);
            // Rounding can leave the block's end at or before the start of the piece. The walk
            // must still move on, or it would stay here for ever.
            b = Math.Max(b, Beyond(at, 1e-3f));
            // A ray is straight, so its lowest height on this piece is at one of the two ends. If
            // that is above the block's top, none of its cells need a look. Blocks come in order
            // along the ray, so the first hit is the nearest and ends the walk.
            if (Math.Min(from.Y + way.Y * at, from.Y + way.Y * b) <= mBlockTops[bj * mBlockColumns + bi] && CastCells(from, way, at, b, ref nearest)) return;
            at = b;
        }
    }

    /// <summary>A little farther along a ray. Far out a fixed step would be lost in rounding, and the walk would never end.</summary>
    static float Beyond(float at, float step) => at + Math.Max(step, at * 1e-6f);

    /// <summary>
    /// Walks the cells between two distances in the order the ray crosses them, so that here too
    /// the first hit is the nearest.
    /// </summary>
    bool CastCells(Vector3 from, Vector3 way, float at, float end, ref float nearest)
    {
        while (at < end)
        {
            var ahead = from + way * Beyond(at, 1e-4f);
            int i = Math.Clamp((int)(ahead.X - Grid.Left), 0, Grid.Columns - 2), j = Math.Clamp((int)(ahead.Z - Grid.Near), 0, Grid.Rows - 2);
            float x = Grid.Left + i, z = Grid.Near + j, a = at, b = end;
            Clip(from.X, way.X, x, x + 1, ref a, ref b);
            Clip(from.Z, way.Z, z, z + 1, ref a, ref b);
            int k = j * Grid.Columns + i;
            if (HitCell(from, way, x, z, 1, 1, mHeight[k], mHeight[k + 1], mHeight[k + Grid.Columns], mHeight[k + Grid.Columns + 1], ref nearest)) return true;
            at = Math.Max(b, Beyond(at, 1e-4f));
        }
        return false;
    }

    void CastOuter(Vector3 from, Vector3 way, ref float nearest)
    {
        var outer = Layers.Outer;
        int columns = outer.X.Length;
        for (int j = 0; j + 1 < outer.Z.Length; j++)
        {
            // Starting from nearest lets a hit in an earlier row shorten the search in later ones.
            // Rows and columns are not taken in the ray's order, so a hit does not end the loops.
            float enter = 0, leave = nearest;
            if (!Clip(from.Z, way.Z, outer.Z[j], outer.Z[j + 1], ref enter, ref leave)) continue;
            for (int i = 0; i + 1 < columns; i++)
            {
                float a = enter, b = leave;
                if (outer.IsHole(i, j) || !Clip(from.X, way.X, outer.X[i], outer.X[i + 1], ref a, ref b)) continue;
                int k = j * columns + i;
                HitCell(from, way, outer.X[i], outer.Z[j], outer.X[i + 1] - outer.X[i], outer.Z[j + 1] - outer.Z[j],
                    outer.Heights[k], outer.Heights[k + 1], outer.Heights[k + columns], outer.Heights[k + columns + 1], ref nearest);
            }
        }
    }

    void CastWater(Vector3 from, Vector3 way, ref float nearest)
    {
        // Only a ray that goes down can meet water; this also keeps the division below away from
        // zero.
        if (way.Y > -1e-6f) return;
        foreach (ref readonly var water in Layers.Waters.AsSpan())
        {
            float at = (water.Level - from.Y) / way.Y;
            if (at < 0 || at >= nearest) continue;
            var point = from + way * at;
            // A water's area can also hold dry ground, such as a hollow farther than Flood from
            // the edge, so the surface must be Hazards as well.
            if (water.Contains(point.X, point.Z) && Tag(point.X, point.Z) == CourseTag.Hazards) nearest = at;
        }
    }

    /// <summary>Both triangles of a cell are planes; a hit counts on its own side of the diagonal.</summary>
    static bool HitCell(Vector3 from, Vector3 way, float x, float z, float wide, float deep, float a, float b, float c, float e, ref float nearest)
    {
        bool hit = false;
        for (int half = 0; half < 2; half++)
        {
            float slopeX = (half == 0 ? b - a : e - c) / wide, slopeZ = (half == 0 ? c - a : e - b) / deep;
            // The plane's height at the cell's first corner. For the second triangle that corner
            // lies outside it: heights 0, 1, 2 and 5 on a cell of one metre give 5 - 3 - 4 = -2,
            // and at (0.75, 0.75) the plane is at -2 + 2.25 + 3 = 3.25, as in Blend.
            float start = half == 0 ? a : e - slopeX * wide - slopeZ * deep;
            // How far the ray starts above the plane, and how that changes per metre. 10 above and
            // -0.5 per metre meet after 20 metres.
            float above = from.Y - (start + slopeX * (from.X - x) + slopeZ * (from.Z - z)), sink = way.Y - slopeX * way.X - slopeZ * way.Z;
            if (sink >= 0) continue; // along the ground, or out of it from below
            float at = -above / sink;
            if (at < 0 || at >= nearest) continue;
            float u = (from.X + way.X * at - x) / wide, v = (from.Z + way.Z * at - z) / deep;
            // The small margin makes neighbouring triangles overlap, so that rounding cannot let a
            // ray slip through a shared edge.
            if (u < -1e-4f || v < -1e-4f || u > 1.0001f || v > 1.0001f || (half == 0 ? u + v > 1.0001f : u + v < 0.9999f)) continue;
            nearest = at;
            hit = true;
        }
        return hit;
    }

    /// <summary>Cuts a piece of a ray down to the part between two limits; false when nothing is left.</summary>
    static bool Clip(float from, float way, float low, float high, ref float enter, ref float leave)
    {
        // Along the limits the ray is inside for its whole length or not at all, and the piece
        // stays as it is.
        if (MathF.Abs(way) < 1e-9f) return from >= low && from <= high;
        // A ray going backwards meets the high limit first, hence Min and Max. From 10 with way
        // -0.5 and limits 0 and 8, a is 20 and b is 4, so the piece runs from 4 to 20.
        float a = (low - from) / way, b = (high - from) / way;
        enter = Math.Max(enter, Math.Min(a, b));
        leave = Math.Min(leave, Math.Max(a, b));
        return enter <= leave;
    }

    void FindBlockTops()
    {
        // Cells divided by the block size, rounded up: 401 columns are 400 cells and need 13
        // blocks.
        mBlockColumns = (Grid.Columns - 1 + Block - 1) / Block;
        mBlockTops = new float[mBlockColumns * ((Grid.Rows - 1 + Block - 1) / Block)];
        Array.Fill(mBlockTops, float.MinValue);
        for (int j = 0; j < Grid.Rows; j++)
            for (int i = 0; i < Grid.Columns; i++)
            {
                float height = mHeight[j * Grid.Columns + i];
                // A point on a border belongs to the blocks on both sides.
                for (int bj = Math.Max(0, (j - 1) / Block); bj <= j / Block; bj++)
                    for (int bi = Math.Max(0, (i - 1) / Block); bi <= i / Block; bi++)
                    {
                        // The last point can fall on a border with no block behind it. With 65
                        // columns there are 2 blocks, and point 64 asks for blocks 1 and 2.
                        if (bi >= mBlockColumns || bj * mBlockColumns >= mBlockTops.Length) continue;
                        ref float top = ref mBlockTops[bj * mBlockColumns + bi];
                        top = Math.Max(top, height);
                    }
            }
    }
}
