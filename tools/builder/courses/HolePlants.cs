/*
 * Scatters the props of one hole and returns them with kind, position, scale and seed. Plant runs
 * five passes in a fixed order on one shared random stream, so an extra draw in an early pass
 * changes the random places after it. Trees, undergrowth and stakes are tested against the
 * grower's inside distances, where negative means outside, then IsFree looks for room and Put
 * records the prop in both mTaken and mProps. The tee dressing goes in first without the IsFree
 * test, and the far hills are added to mProps directly.
 */
using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>Sets trees, bushes, rocks, flower beds and the white stakes of the bounds.</summary>
sealed class HolePlants
{
    /// <summary>
    /// The first two limits are compared with the whole of mProps, so the tee dressing uses up part
    /// of MostTrees, and the trees part of MostProps. HillTrees counts only the hill trees
    /// themselves.
    /// </summary>
    const int MostTrees = 620, MostProps = 1000, HillTrees = 2600;
    /// <summary>
    /// A bucket must be at least as wide as the rooms of two props together, because IsFree looks
    /// just one bucket around. The widest tree has a room of 3 * 1.22 = 3.66, so 12 leaves a
    /// margin.
    /// </summary>
    const float Bucket = 12, FreeAround = 3, StakeStep = 15;

    readonly HoleGrower mGrower;
    readonly HoleDescription mHole;
    readonly float[] mPath;
    readonly CourseOuterGround mOuter;
    readonly IReadOnlyList<Vector2> mFree;
    readonly List<CourseProp> mProps = [];
    /// <summary>
    /// X and Y hold the place of a prop, Z the radius it keeps to itself.
    /// </summary>
    readonly Dictionary<(int, int), List<Vector3>> mTaken = [];
    readonly Vector2 mTee, mAhead, mRight;
    CourseRandom mRandom;

    public HolePlants(HoleGrower grower, float[] path, CourseOuterGround outer, IReadOnlyList<Vector2> free)
    {
        (mGrower, mHole, mPath, mOuter, mFree) = (grower, grower.Hole, path, outer, free);
        mRandom = new(mHole.Seed * 77 + 5);
        (mTee, mAhead) = (grower.Line.Start, grower.Line.TeeDirection);
        mRight = CourseLine.Right(mAhead);
    }

    /// <summary>
    /// The tee comes first so that its props claim their places. The hills come last because their
    /// thousands of trees would exceed the count limits of the passes before.
    /// </summary>
    public List<CourseProp> Plant()
    {
        DressTee();
        PlantTrees();
        PlantUndergrowth();
        SetStakes();
        PlantHills();
        return mProps;
    }

    /// <summary>Flower beds close the front corners; trees towards the sun throw a dappled shadow on one side.</summary>
    void DressTee()
    {
        (float Along, float Beside, float Scale)[] beds = [(5.4f, -2.5f, 0.62f), (5.3f, 2.55f, 0.6f), (6.7f, -2, 0.5f), (6.6f, 2.15f, 0.55f)];
        for (int i = 0; i < beds.Length; i++)
        {
            // Put appends exactly one prop, and the colour step below relies on finding it at the
            // end of the list.
            Put(PropKind.Flowers, mTee + mAhead * beds[i].Along + mRight * beds[i].Beside, beds[i].Scale, beds[i].Scale);
            // Neighbours get different colours.
            mProps[^1] = mProps[^1] with { Seed = mProps[^1].Seed / CourseProp.FlowerColors * CourseProp.FlowerColors + (i + mHole.Seed) % CourseProp.FlowerColors };
        }
        var kind = mGrower.Theme.Trees[0].Kind is PropKind.Bush or PropKind.Rock ? PropKind.Broad : mGrower.Theme.Trees[0].Kind;
        var shape = PropShape.Of(kind);
        var sun = mGrower.Theme.SunDirection;
        // A narrow crown stands nearer, a thin one has company.
        (float Along, float Beside, float Scale)[] trees = kind switch
        {
            PropKind.Palm => [(-1.2f, 2.4f, 1), (-5.5f, 3.2f, 1.1f), (2.4f, 4.2f, 1)],
            PropKind.Conifer => [(-1.4f, 4.2f, 1.15f), (-7, 3.6f, 1.2f)],
            _ => [(-2.2f, 4.6f, 1), (-11, 9.6f, 1.1f)],
        };
        foreach (var (along, beside, scale) in trees)
        {
            // Shifts the tree towards the sun by the length of its crown's shadow, so that the
            // shadow falls on the chosen spot. With a sun of (0.6, 0.8, 0) and a crown 6 m up,
            // that is 0.6 / 0.8 * 6 = 4.5 m. The sun must stand above the horizon.
            var toSun = new Vector2(sun.X, sun.Z) / sun.Y * shape.CrownHeight * scale;
            float side = Vector2.Dot(toSun, mRight) > 0 ? 1 : -1;
            var place = mTee + mAhead * along + mRight * side * beside + toSun;
            if (mGrower.Water(place) < -4) Put(kind, place, scale, 1);
        }
    }

    void PlantTrees()
    {
        for (int tries = 0; tries < 26_000 && mProps.Count <= MostTrees; tries++)
        {
            var p = RandomPlace();
            // A larger value is nearer or inside, so fairway > -6.5 drops what is closer than
            // about 6.5 m to the fairway.
            if (mGrower.Fairway(p) > -6.5f || mGrower.Water(p) > -3.5f || mGrower.Bunker(p) > -5 || mGrower.Green(p) > -13 || Path(p) > -2.2f || mGrower.Upward(p) < 0.80f) continue;
            float open = Math.Min(-mGrower.Fairway(p), mGrower.Line.Distance(p) - 9);
            // Inside the fan's stretch, openness counts from the edge of the fan instead. At 100 m
            // the limit is 27, so a place 30 m aside gets 30 - 27 + 6 = 9, and one 27.4 m aside
            // gets 6.4 and fails the test below.
            if (InView(p, out float beside, out float limit))
            {
                if (beside < limit) continue;
                open = Math.Max(0, beside - limit + 6);
            }
            if (open < 6.5f) continue;

            float group = Fractal(p.X / 38, p.Y / 38, mHole.Seed + 71, 2);
            // Woods thicken away from the play, and noise breaks them into groups. Far out the
            // last term adds 0.22, so a group value of 0.34 does there what takes 0.56 near the
            // fairway.
            float chance = mHole.Trees * (Smooth(6, 34, open) * 0.85f + 0.18f) * Smooth(0.40f, 0.56f, group + Smooth(30, 80, open) * 0.22f);
            if (mRandom.Next() > chance) continue;
            var kind = PickTree();
            // Blossoms are an accent near the play, not a colour of the woods.
            if (kind == PropKind.Blossom && open > 26) kind = mGrower.Theme.Trees[0].Kind;
            float scale = mRandom.Next(0.78f, 1.22f) * (open < 12 ? 0.85f : 1);
            float room = kind switch { PropKind.Slender => 2, PropKind.Conifer or PropKind.Palm => 2.3f, _ => 3 } * scale;
            // The test uses 92% of the room but Put stores all of it, so crowns may overlap a
            // little: two trees of room 3 need 5.76 m between them, not 6.
            if (IsFree(p, room * 0.92f)) Put(kind, p, scale, room);
        }
    }

    /// <summary>A fan before the tee stays open, well into the fairway.</summary>
    bool InView(Vector2 p, out float beside, out float limit)
    {
        float along = Vector2.Dot(p - mTee, mAhead);
        beside = MathF.Abs(Vector2.Dot(p - mTee, mRight));
        // Behind the tee the fan is 9 m to each side; ahead it starts at 11 and widens, to 35 m at
        // a distance of 150.
        limit = along < 0 ? 9 : 11 + along * 0.16f;
        return along > -26 && along < mHole.Fairway + 25;
    }

    PropKind PickTree()
    {
        // Adds up the shares until they pass the draw: with 0.5, 0.3 and 0.2, a draw of 0.6 gives
        // the second tree. The last one catches shares that sum to less than the draw.
        float pick = mRandom.Next(), sum = 0;
        foreach (var tree in mGrower.Theme.Trees)
            if (pick < (sum += tree.Share)) return tree.Kind;
        return mGrower.Theme.Trees[^1].Kind;
    }

    void PlantUndergrowth()
    {
        for (int tries = 0; tries < 4200 && mProps.Count <= MostProps; tries++)
        {
            var p = RandomPlace();
            float water = mGrower.Water(p), fairway = mGrower.Fairway(p);
            if (mGrower.Bunker(p) > -2.5f || mGrower.Green(p) > -9 || fairway > -4.5f || mGrower.Line.Distance(p) < 9 || Path(p) > -1.6f) continue;
            if (InView(p, out float beside, out float limit) && beside < limit) continue;
            // In the water and on its very edge only 15% of the places survive, and none more than
            // 0.8 m in. They become rocks below, whatever the rock draw says.
            if (water > -0.6f && !(water < 0.8f && mRandom.Next() < 0.15f)) continue;
            bool shore = water is > -4.5f and < -0.6f;
            // The noise and the fairway limit apply away from the shore only, while the 42% draw
            // thins out both cases, since && binds before ||.
            if (!shore && (fairway < -60 || Fractal(p.X / 20, p.Y / 20, mHole.Seed + 72, 2) < 0.54f) || mRandom.Next() > 0.42f) continue;
            bool rock = mRandom.Next() < (shore ? 0.45f : 0.10f);
            float scale = rock ? mRandom.Next(0.35f, 1.25f) : mRandom.Next(0.6f, 1.25f);
            if (IsFree(p, scale)) Put(rock || water > -0.6f ? PropKind.Rock : PropKind.Bush, p, scale, scale);
        }
    }

    /// <summary>White stakes where out of bounds begins, on both sides and around both ends.</summary>
    void SetStakes()
    {
        float bounds = mHole.Ob, last = -StakeStep;
        var line = mGrower.Line;
        foreach (int side in new[] { -1, 1 })
        {
            var before = line.Place(0, bounds * side);
            last = 0;
            for (float s = 0; s <= line.Length; s += 1)
            {
                var p = line.Place(s, bounds * side);
                // Measures along the stake line itself, which is longer than the centre line on
                // the outside of a bend, so the spacing stays even.
                last += Vector2.Distance(p, before);
                before = p;
                // In a bend the outer line of one leg can lie inside the bounds of the other.
                if (last < StakeStep || MathF.Abs(line.Distance(p) - bounds) > 0.5f) continue;
                // Reset before the ground is tested: an unsuitable spot leaves a gap in the row
                // instead of pushing the stake to the next metre.
                last = 0;
                if (mGrower.Grid.Contains(p.X, p.Y) && mGrower.Water(p) < -1 && mGrower.Upward(p) > CourseData.RockNormal && Path(p) < -0.5f && IsFree(p, 0.3f))
                    Put(PropKind.Stake, p, 1, 0.3f);
            }
        }
    }

    void PlantHills()
    {
        var grid = mGrower.Grid;
        var middle = new Vector2((grid.Left + grid.Right) / 2f, (grid.Near + grid.Far) / 2f);
        var kind = mGrower.Theme.Trees[0].Kind == PropKind.Conifer ? PropKind.HillConifer : PropKind.HillTree;
        for (int tries = 0, planted = 0; tries < 60_000 && planted < HillTrees; tries++)
        {
            // An exponent of 0.5 would spread the trees evenly over the disc; 0.6 draws them
            // somewhat inwards. A draw of 0.5 lands about 693 m out.
            float away = MathF.Pow(mRandom.Next(), 0.6f) * 1050, angle = mRandom.Next() * MathF.Tau;
            var p = middle + new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * away;
            // The grid has its own plants, so only its outermost 2 m may take hill trees.
            if (p.X > grid.Left + 2 && p.X < grid.Right - 2 && p.Y > grid.Near + 2 && p.Y < grid.Far - 2) continue;
            if (Fractal(p.X / 90, p.Y / 90, mHole.Seed + 73, 2) < 0.47f - 0.0001f * away) continue;
            if (!mOuter.Ground(p.X, p.Y, out double height, out var normal) || normal.Y < 0.75f) continue;
            if (mHole.Coast.Length > 0 && height < HoleTerrain.SeaLevel + 2.5f) continue;
            // Sunk by 0.4 m, and larger with distance, up to about 1.5 times at 1050 m. No room is
            // recorded, so hill trees may overlap.
            mProps.Add(new(kind, new(p.X, (float)height - 0.4f, p.Y), mRandom.Next(0.8f, 1.3f) * (1 + away * 0.0005f), mRandom.Below(1 << 22)));
            planted++;
        }
    }

    Vector2 RandomPlace()
    {
        var grid = mGrower.Grid;
        float x = mRandom.Next(grid.Left + 6, grid.Right - 5);
        return new(x, mRandom.Next(grid.Near + 6, grid.Far - 5));
    }

    float Path(Vector2 p)
    {
        var grid = mGrower.Grid;
        // The path values lie row by row, two to the metre: 10.7 m from the left edge is column
        // 21. Places beyond the edge take the nearest value.
        int i = Math.Clamp((int)((p.X - grid.Left) * 2), 0, grid.DetailColumns - 1), j = Math.Clamp((int)((p.Y - grid.Near) * 2), 0, grid.DetailRows - 1);
        return mPath[j * grid.DetailColumns + i];
    }

    bool IsFree(Vector2 p, float room)
    {
        foreach (var point in mFree)
            if (Vector2.DistanceSquared(point, p) < (FreeAround + room) * (FreeAround + room)) return false;
        var (column, row) = BucketOf(p);
        for (int j = row - 1; j <= row + 1; j++)
            for (int i = column - 1; i <= column + 1; i++)
            {
                if (!mTaken.TryGetValue((i, j), out var taken)) continue;
                foreach (var other in taken)
                    if (Vector2.DistanceSquared(new(other.X, other.Y), p) < (room + other.Z) * (room + other.Z)) return false;
            }
        return true;
    }

    /// <summary>
    /// Floor and not a plain cast, which would put -0.5 and 0.5 into the same bucket and make the
    /// one at zero twice as wide.
    /// </summary>
    static (int, int) BucketOf(Vector2 p) => ((int)MathF.Floor(p.X / Bucket), (int)MathF.Floor(p.Y / Bucket));

    void Put(PropKind kind, Vector2 p, float scale, float room)
    {
        if (!mTaken.TryGetValue(BucketOf(p), out var taken)) mTaken[BucketOf(p)] = taken = [];
        taken.Add(new(p, room));
        // The seed comes from the place, in eighths of a metre, and not from mRandom, so it takes
        // no draw from the stream.
        int seed = (int)(Hash((int)(p.X * 8), (int)(p.Y * 8), mHole.Seed) & 0xffffff);
        mProps.Add(new(kind, new(p.X, mGrower.Height(p), p.Y), scale, seed));
    }
}
