/*
 * Plans one way on each side of the line, takes the cheaper and draws it as distances into a
 * picture of half metre cells. Plan pushes each point outward until IsFree accepts it and smooths
 * the result; Cost compares the two ways, and Stroke draws the pieces whose ends are both free, so
 * the path may have gaps.
 */
using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>The cart path: beside the line, clear of the fairway and farther from water.</summary>
sealed class HolePath(HoleGrower grower)
{
    const float HalfWidth = 1.25f, Step = 4, Nearest = 13, Farthest = 46;

    /// <summary>Metres inside the path, for each texel of the fine pictures.</summary>
    public float[] Draw()
    {
        var inside = new float[grower.Grid.DetailCount];
        // Stroke only raises values, so -4 remains wherever the path is farther off.
        Array.Fill(inside, -4);
        var (right, left) = (Plan(1), Plan(-1));
        bool preferRight = grower.Hole.Seed % 2 == 0;
        float cost = Cost(right) - Cost(left);
        // Below a difference of 60 the seed decides, even for right. Costs of 500 and 540 leave it
        // to the seed; 500 against 600 takes the cheaper.
        var way = (MathF.Abs(cost) < 60 ? preferRight : cost < 0) ? right : left;
        for (int i = 1; i < way.Length; i++)
            if (IsFree(way[i - 1], 3, 3) && IsFree(way[i], 3, 3)) Stroke(inside, way[i - 1], way[i]);
        return inside;
    }

    Vector2[] Plan(int side)
    {
        var line = grower.Line;
        var least = new List<float>();
        for (float s = -30; s < line.Length - 6; s += Step)
        {
            // Tries 13 m, 14.5 m and so on. If nothing is free it stays at 46, and the later
            // checks leave that piece out.
            float offset = Nearest;
            while (offset < Farthest && !IsFree(line.Place(s, offset * side), 8.5f, 14)) offset += 1.5f;
            least.Add(offset);
        }
        // Smoothed, but never closer than free ground begins.
        var offsets = least.Select((offset, i) => offset + 4 * Noise(i * Step / 45, 1, grower.Hole.Seed)).ToArray();
        // The lower bound is the found offset less 1 m: 25 between two 13s averages 17 but is held
        // at 24. First and last offsets stay as they are.
        for (int round = 0; round < 30; round++)
            for (int i = 1; i < offsets.Length - 1; i++)
                offsets[i] = Math.Max((offsets[i - 1] + offsets[i] + offsets[i + 1]) / 3, least[i] - 1);
        // The -30 and Step must match the loop above, or offsets land at the wrong places along
        // the line.
        return offsets.Select((offset, i) => line.Place(-30 + i * Step, offset * side)).ToArray();
    }

    bool IsFree(Vector2 p, float fairway, float water) =>
        grower.Fairway(p) < -fairway && grower.Bunker(p) < -fairway / 2 && grower.Water(p) < -water && grower.Green(p) < -fairway;

    /// <summary>
    /// Length in metres, plus 20 for each blocked point.
    /// </summary>
    float Cost(Vector2[] way) => way.Sum(p => IsFree(p, 3, 3) ? 0 : 20) + way.Zip(way.Skip(1), Vector2.Distance).Sum();

    void Stroke(float[] inside, Vector2 from, Vector2 to)
    {
        var grid = grower.Grid;
        var step = to - from;
        // 6 m is enough margin: beyond it the value would be below 1.25 - 6, less than the -4
        // already there.
        Vector2 low = Vector2.Min(from, to) - new Vector2(6), high = Vector2.Max(from, to) + new Vector2(6);
        int left = Math.Max(0, (int)((low.X - grid.Left) * 2)), right = Math.Min(grid.DetailColumns, (int)((high.X - grid.Left) * 2));
        int near = Math.Max(0, (int)((low.Y - grid.Near) * 2)), far = Math.Min(grid.DetailRows, (int)((high.Y - grid.Near) * 2));
        for (int j = near; j < far; j++)
            for (int i = left; i < right; i++)
            {
                var offset = grower.DetailPoint(i, j) - from;
                // The nearest place on the piece, as a share of its length; the two ends must
                // differ.
                float t = Saturate(Vector2.Dot(offset, step) / step.LengthSquared());
                ref float value = ref inside[j * grid.DetailColumns + i];
                value = Math.Max(value, HalfWidth - (offset - step * t).Length());
            }
    }
}
