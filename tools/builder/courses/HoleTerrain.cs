using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>The height of the ground, shaped in turn by hills, tees, green, bunkers and water.</summary>
sealed class HoleTerrain
{
    public const float SeaLevel = -9;

    readonly record struct Platform(Vector2 Middle, float HalfLength, float Height);

    readonly HoleDescription mHole;
    readonly HoleShapes mShapes;
    readonly CourseLine mLine;
    readonly Vector2[] mKnots;
    readonly float[] mKnotHeights;
    readonly Platform[] mPlatforms;
    readonly float mGreenHeight;

    public HoleTerrain(HoleDescription hole, HoleShapes shapes)
    {
        (mHole, mShapes, mLine) = (hole, shapes, shapes.Line);
        int count = (int)(mLine.Length / 12) + 1;
        mKnots = Enumerable.Range(0, count).Select(i => mLine.At(i * 12)).ToArray();
        mKnotHeights = Enumerable.Range(0, count).Select(i => Curve(hole.Rise, i * 12 / mLine.Length)).ToArray();
        mGreenHeight = Curve(hole.Rise, 1) + 1;

        float tee = Curve(hole.Rise, 0) + 0.5f;
        // The regular tee comes last and wins where platforms meet.
        mPlatforms =
        [
            new(Tee(TeeKind.Champion) - mLine.TeeDirection * 2, 4.5f, tee + 1.1f),
            new(Tee(TeeKind.Lady) - mLine.TeeDirection * 2, 4.5f, Curve(hole.Rise, 23 / mLine.Length) + 0.4f),
            new(Tee(TeeKind.Regular) - mLine.TeeDirection * 3.6f, 6.5f, tee),
        ];
        LakeLevels = Enumerable.Range(0, hole.Lakes.Length).Select(FindLevel).ToArray();
        LevelNeighbours();
    }

    /// <summary>How far from its middle a lake's water is drawn, to each side.</summary>
    public float LakeReach(int index) => MathF.Max(mHole.Lakes[index][2], mHole.Lakes[index][3]) * 1.3f;

    /// <summary>Water is drawn in squares. Where two meet, both lakes take the lower level, or one would flood the other's shore.</summary>
    void LevelNeighbours()
    {
        for (int round = 0; round < LakeLevels.Length; round++)
            for (int i = 0; i < LakeLevels.Length; i++)
                for (int j = 0; j < i; j++)
                {
                    float reach = LakeReach(i) + LakeReach(j);
                    if (MathF.Abs(mHole.Lakes[i][0] - mHole.Lakes[j][0]) < reach && MathF.Abs(mHole.Lakes[i][1] - mHole.Lakes[j][1]) < reach)
                        LakeLevels[i] = LakeLevels[j] = MathF.Min(LakeLevels[i], LakeLevels[j]);
                }
    }

    public enum TeeKind { Lady, Regular, Champion }

    public float[] LakeLevels { get; }

    public Vector2 Tee(TeeKind kind)
    {
        var (along, beside) = kind switch { TeeKind.Champion => (-21, 3f), TeeKind.Lady => (23, -9.5f), _ => (0, 0f) };
        return mLine.Start + mLine.TeeDirection * along + CourseLine.Right(mLine.TeeDirection) * beside;
    }

    /// <summary>Ground height at a point whose inside distances are known; the tees add their mown grass to the fairway.</summary>
    public float Height(Vector2 point, float green, float bunker, ref float fairway, out float water)
    {
        float distance = mLine.Distance(point, out float along, out _);
        float height = Base(point, distance);
        height += (1.5f * Noise(point.X / 15, point.Y / 15, mHole.Seed + 21) - 0.2f) * Smooth(1, 8, -fairway) * (1 - Smooth(12, 26, -fairway)) * (along > 30 ? 1 : 0);
        foreach (ref readonly var platform in mPlatforms.AsSpan()) height = Level(height, point, platform, ref fairway);
        height = float.Lerp(height, GreenHeight(point), Smooth(-12, -1.2f, green));
        if (bunker > -6) height = Dig(height, point, green, bunker);

        float dry = height, sea = mShapes.Sea(point);
        water = HoleShapes.Nowhere;
        if (sea > -70)
        {
            height = Cliff(height, sea, point);
            water = sea;
        }
        height = Banks(height, point, ref water);
        // Banks fade out before a green, or it would slope into the water.
        return water < -1 ? float.Lerp(height, dry, Smooth(-4.5f, -1, green)) : height;
    }

    public float HillHeight(Vector2 point)
    {
        float height = Base(point, mLine.Distance(point)), sea = mShapes.Sea(point);
        if (sea > -60) height = Cliff(height, sea, point);
        float water = 0;
        return Banks(height, point, ref water);
    }

    /// <summary>Heights along the line, some unevenness, and hills that grow with the distance and sink at the far edge.</summary>
    float Base(Vector2 point, float distance)
    {
        float weights = 0, sum = 0;
        for (int i = 0; i < mKnots.Length; i++)
        {
            float weight = 1 / ((point - mKnots[i]).LengthSquared() + 60);
            weight *= weight;
            weights += weight;
            sum += weight * mKnotHeights[i];
        }
        float height = sum / weights, x = point.X, z = point.Y;
        int seed = mHole.Seed;
        height += mHole.Relief * ((Fractal(x / 150, z / 150, seed, 3) - 0.5f) * 1.6f + (Fractal(x / 42, z / 42, seed + 3, 2) - 0.5f) * 0.7f)
            * (0.45f + 0.8f * Smooth(14, 70, distance));
        height += mHole.Hills * Smooth(38, 210, distance) * (0.25f + 1.15f * Fractal(x / 130, z / 130, seed + 11));
        return height + mHole.Hills * 1.7f * Smooth(220, 800, distance) * Fractal(x / 300, z / 300, seed + 12) - Smooth(700, 1700, distance) * 110;
    }

    float Level(float height, Vector2 point, in Platform platform, ref float fairway)
    {
        var offset = point - platform.Middle;
        float ahead = MathF.Abs(Vector2.Dot(offset, mLine.TeeDirection)) - platform.HalfLength;
        float aside = MathF.Abs(Vector2.Dot(offset, CourseLine.Right(mLine.TeeDirection)));
        float corner = new Vector2(MathF.Max(ahead, 0), MathF.Max(aside - 2.6f, 0)).Length();
        fairway = MathF.Max(fairway, MathF.Min(1.1f - corner - MathF.Min(0, MathF.Max(ahead, aside - 2.6f)), 3));
        return float.Lerp(height, platform.Height, 1 - Smooth(0.5f, 7, MathF.Max(ahead - 2, aside - 4.6f)));
    }

    /// <summary>A plane that rises to the back, so that the green shows itself, with soft bumps away from the cup.</summary>
    float GreenHeight(Vector2 point)
    {
        var offset = point - mLine.End;
        float calm = 0.35f + 0.65f * Smooth(1.5f, 8, (offset - HoleDescription.Point(mHole.Pin)).Length());
        return mGreenHeight + Vector2.Dot(offset, mLine.EndDirection) * 0.014f + (Noise(point.X / 15, point.Y / 15, mHole.Seed + 31) - 0.5f) * 0.34f * calm;
    }

    /// <summary>A hollow with a soft lip, its far side raised so that the sand faces the tee.</summary>
    float Dig(float height, Vector2 point, float green, float bunker)
    {
        float rim = bunker + 1.3f;
        height += 0.42f * MathF.Exp(-rim * rim / 1.6f) * (bunker < 0 ? 1 : 0.7f) * (1 - Smooth(-3, -1, green));
        height -= Smooth(-0.2f, 2.8f, bunker) * 1.0f;
        foreach (var b in mHole.Bunkers)
        {
            var middle = new Vector2(b[0], b[1]);
            var offset = point - middle;
            if (offset.LengthSquared() > b[2] * b[2] * 5) continue;
            float behind = Vector2.Dot(offset, Vector2.Normalize(middle - mLine.Start)) / b[2];
            height += 0.75f * Smooth(0, 1.15f, behind) * Smooth(-5.5f, 0.5f, bunker) * (1 - Smooth(1.3f, 2.1f, offset.Length() / b[2])) * (1 - Smooth(-5.5f, -1.5f, green));
        }
        return height;
    }

    /// <summary>From the meadow down to the sea bed within 13 m.</summary>
    static float Cliff(float height, float sea, Vector2 point)
    {
        float drop = Smooth(-11, 2, sea + (Noise(point.X / 5, point.Y / 5, 77) - 0.5f) * 4);
        float top = height - 0.6f * Smooth(-16, -8, sea);
        return float.Lerp(top, SeaLevel - 3.5f - MathF.Min(10, MathF.Max(0, sea) * 0.2f), Smooth(0, 1, drop));
    }

    /// <summary>The lake in which a point lies comes last: no other one's shore may rise in it.</summary>
    float Banks(float height, Vector2 point, ref float water)
    {
        int inside = -1;
        for (int i = 0; i < LakeLevels.Length; i++)
        {
            float lake = mShapes.Lake(i, point);
            water = MathF.Max(water, lake);
            if (lake > 0) inside = i;
            else if (lake > -70) height = Bank(i, height, lake);
        }
        return inside < 0 ? height : Bank(inside, height, mShapes.Lake(inside, point));
    }

    /// <summary>A flat shore around a lake; only farther away may the ground sink below its level.</summary>
    float Bank(int index, float height, float lake)
    {
        float level = LakeLevels[index];
        if (lake < -0.8f)
        {
            float free = MathF.Max(mHole.Lakes[index][2], mHole.Lakes[index][3]) * 0.4f;
            height = SmoothMax(height, level + 0.5f - MathF.Max(0, -lake - free) * 0.11f, 0.8f);
        }
        if (lake < -16) return height;
        // The shore meets the water exactly where the distance is 0.
        if (lake > 0) return level - Smooth(-1.2f, 9, lake) * 3.2f + Smooth(-1.2f, 9, 0) * 3.2f * MathF.Max(0, 1 - lake);
        return float.Lerp(height, level + 0.28f * Math.Min(1, lake / -1.2f), Smooth(-16, -0.5f, lake));
    }

    float FindLevel(int index)
    {
        var lake = mHole.Lakes[index];
        float lowest = float.MaxValue;
        for (int k = 0; k < 24; k++)
        {
            float angle = k * MathF.Tau / 24;
            var point = new Vector2(lake[0] + MathF.Cos(angle) * lake[2] * 1.1f, lake[1] + MathF.Sin(angle) * lake[3] * 1.1f);
            lowest = MathF.Min(lowest, Base(point, mLine.Distance(point)));
        }
        return lowest - 0.35f;
    }
}
