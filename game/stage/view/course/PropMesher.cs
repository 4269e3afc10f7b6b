/*
 * Turns each prop into tubes, balls and cards, which it adds to the shared PropBuilder; whoever
 * owns that finishes the mesh. Add seeds the random numbers from the prop and picks a method by
 * kind, so a prop comes out the same whatever was added before it. Each number drawn shifts those
 * after it: a new draw in the middle changes all that follows in that prop. Two flags, fixed for
 * the whole mesher, cut the detail, and where both have a say on a count, simple goes first. Leafy
 * kinds all end in Crown, which spreads the cards and bakes their light.
 */
using System.Numerics;
using static TeeSurge.CourseMath;

namespace TeeSurge;

/// <summary>Builds trees, bushes, flowers and rocks: in full near the camera, as few large cards far off.</summary>
sealed class PropMesher(PropBuilder to, bool far, bool simple)
{
    /// <summary>
    /// The height of a stake is in metres and ignores the prop's scale.
    /// </summary>
    const float HueFree = 0.5f, StakeHeight = 0.7f;

    CourseRandom mRandom;

    public void Add(in CourseProp prop)
    {
        // Must come before any shape is built, since all the methods below draw from it.
        mRandom = new(prop.Seed);
        var shape = PropShape.Of(prop.Kind);
        switch (prop.Kind)
        {
            case PropKind.Broad:
                // The spread is drawn first, before near and far part ways, so a tree keeps its
                // width when the detail changes.
                LeafTree(prop, shape, mRandom.Next(0.92f, 1.1f), PropMaterial.Broad, PropMaterial.Bark, LeafTile.Leaves, new(92, 0.92f, 20, 2.1f), 0.5f);
                break;
            case PropKind.Slender:
                LeafTree(prop, shape, 1, PropMaterial.Slender, PropMaterial.PaleBark, LeafTile.Leaves, new(88, 0.82f, 16, 1.7f), 0.7f);
                break;
            case PropKind.Blossom:
                LeafTree(prop, shape, 1, PropMaterial.Blossom, PropMaterial.Bark, LeafTile.Blossoms, new(96, 0.80f, 18, 1.7f), 0.5f);
                break;
            case PropKind.Conifer: Conifer(prop, shape); break;
            case PropKind.Palm: Palm(prop, shape); break;
            case PropKind.Bush: Bush(prop, shape); break;
            case PropKind.Flowers: Flowers(prop); break;
            case PropKind.Rock:
                // Simple is asked first and wins over far.
                var (sides, rings) = simple ? (5, 3) : far ? (6, 4) : (13, 9);
                var light = to.Between(0.12f, 0.98f);
                // Weathered in patches, and dark at the foot.
                to.Ball(prop.Place + Vector3.UnitY * shape.CrownHeight * prop.Scale, shape.Crown * prop.Scale, sides, rings, PropMaterial.Rock,
                    (place, normal) => light(place, normal) * (0.62f + 0.22f * Saturate(normal.Y + 0.3f) + 0.34f * (Noise(place.X * 2.3f + place.Y, place.Z * 2.3f - place.Y, 5) - 0.3f)), rough: 0.55f, seed: prop.Seed % 97);
                break;
            case PropKind.Stake:
                // Taller, or without its cap, it looks like the trunk of a birch.
                to.Tube(prop.Place - Vector3.UnitY * 0.2f, prop.Place + Vector3.UnitY * StakeHeight, 0.05f, 0.05f, far ? 3 : 6, PropMaterial.White, -0.15f);
                // The band runs from 0.49 to 0.72 and is wider than the post, 0.065 against 0.05,
                // or the post would hide it.
                to.Tube(prop.Place + Vector3.UnitY * StakeHeight * 0.7f, prop.Place + Vector3.UnitY * (StakeHeight + 0.02f), 0.065f, 0.065f, far ? 3 : 6, PropMaterial.Signal, 0.1f);
                break;
            case PropKind.HillTree: HillTree(prop, shape); break;
            case PropKind.HillConifer: HillConifer(prop, shape); break;
        }
    }

    /// <summary>Number and size of the leaf cards, near and far.</summary>
    readonly record struct Cards(int Near, float NearSize, int Far, float FarSize);

    /// <summary>
    /// Near, a trunk and eight lobes; far, no trunk, but one ball with a few large cards on it.
    /// </summary>
    void LeafTree(in CourseProp prop, in PropShape shape, float spread, PropMaterial leaves, PropMaterial bark, LeafTile tile, Cards cards, float sway)
    {
        float scale = prop.Scale;
        Vector3 foot = prop.Place, middle = foot + Vector3.UnitY * shape.CrownHeight * scale, radii = shape.Crown * scale * spread;
        if (far)
        {
            // Crown adds no core of its own for a single lobe, so this ball fills the inside.
            to.Ball(middle, radii * 0.72f, simple ? 5 : 6, simple ? 3 : 4, leaves, to.Between(0.10f, 0.52f));
            Crown(middle, radii, cards.Far, cards.FarSize * scale, 1, tile, leaves, sway * 0.8f);
            return;
        }
        // Moves only the upper end of the trunk; the crown stays above the foot.
        var bend = new Vector3(mRandom.Next(-0.3f, 0.3f), 0, mRandom.Next(-0.3f, 0.3f)) * scale;
        to.Tube(foot - Vector3.UnitY * 0.4f, foot + Vector3.UnitY * shape.TrunkHeight * scale + bend, shape.Trunk * 1.12f * scale, shape.Trunk * 0.66f * scale, 6, bark);
        Crown(middle, radii, cards.Near, cards.NearSize * scale, 8, tile, leaves, sway);
    }

    /// <summary>
    /// Side lobes and a top lobe, each a dark core behind leaf cards. The light follows the whole crown more than
    /// the single card, or a tree falls apart into confetti.
    /// </summary>
    void Crown(Vector3 middle, Vector3 radii, int cards, float size, int lobes, LeafTile tile, PropMaterial material, float sway)
    {
        if (simple)
        {
            // Half the cards, rounded up, each with about 1.56 times the area: 20 cards of size
            // 2.1 become 10 of about 2.6, which keep some 78 percent of the surface.
            cards = (cards + 1) / 2;
            size *= 1.25f;
        }
        // X, Y and Z are the middle of a lobe, W its radius as a share of the whole crown's.
        Span<Vector4> balls = stackalloc Vector4[lobes];
        for (int i = 0; i < lobes; i++)
        {
            // With one lobe the angle below would divide zero by zero. This way also draws no
            // random numbers.
            if (lobes == 1)
            {
                balls[0] = new(middle, 1);
                break;
            }
            bool top = i == lobes - 1;
            // The last lobe sits on top, near the axis. The others share the circle, seven of them
            // in a tree, and alternate between low and high.
            float angle = i * MathF.Tau / (lobes - 1) + mRandom.Next(0, 0.5f), away = top ? 0.06f : 0.47f;
            float height = (top ? 0.44f : i % 2 == 0 ? -0.26f : 0.06f) + mRandom.Next(-0.08f, 0.08f);
            balls[i] = new(middle + new Vector3(MathF.Cos(angle) * away, height, MathF.Sin(angle) * away) * radii, top ? 0.60f : mRandom.Next(0.46f, 0.60f));
        }
        // One hue for the whole crown, so that its cards belong together.
        float hue = mRandom.Next();
        // Only the eight lobes of a near tree get cores here. Bushes and flowers pass four lobes
        // at most and add one ball themselves before the call.
        if (lobes > 4)
            foreach (var ball in balls) to.Ball(Middle(ball), radii * ball.W * 0.80f, 7, 5, material, (place, normal) => Light(place, normal) * 0.80f, hue, sway);
        for (int k = 0; k < cards; k++)
        {
            // Deals the cards out in turn: of 92 cards, four lobes get 12 and four get 11.
            var ball = balls[k % lobes];
            var outward = Direction();
            // Cards that would hang under a lobe go to its upper side, -0.8 to 0.4. That changes
            // the length, so the direction is normalized again.
            if (outward.Y < -0.62f) outward.Y *= -0.5f;
            outward = Vector3.Normalize(outward);
            var place = Middle(ball) + outward * radii * ball.W * mRandom.Next(0.90f, 1.04f);
            to.Leaf(place, size * mRandom.Next(0.75f, 1.15f), mRandom.Next() * MathF.Tau, tile, Saturate(Light(place, outward) + mRandom.Next(-0.03f, 0.03f)), hue, material, sway);
        }

        static Vector3 Middle(Vector4 ball) => new(ball.X, ball.Y, ball.Z);

        // Blends the direction from the crown's middle with that of the lobe. As the weights
        // differ, opposite directions still leave a length of 0.07 to normalize.
        float Light(Vector3 place, Vector3 outwards)
        {
            var inCrown = (place - middle) / radii;
            // The very middle has no direction, so it counts as facing up.
            var around = inCrown.LengthSquared() > 1e-4f ? Vector3.Normalize(inCrown) : Vector3.UnitY;
            float lit = 0.5f + 0.5f * Vector3.Dot(Vector3.Normalize(around * 0.62f + outwards * 0.55f), to.ToSun);
            // The square deepens the shaded side, and the last term brightens the top. Halfway lit
            // at mid height gives 0.06 + 0.165 + 0.08 = 0.305; the brightest spot would reach
            // 1.04, hence the clamp.
            return Saturate(0.06f + 0.66f * lit * lit + 0.32f * lit * (0.5f + 0.5f * Math.Clamp(inCrown.Y, -1, 1)));
        }
    }

    /// <summary>
    /// A unit vector. Slices of a sphere of equal height have equal area, so picking the height
    /// evenly avoids crowding at the poles.
    /// </summary>
    Vector3 Direction()
    {
        float y = mRandom.Next(-1, 1), angle = mRandom.Next() * MathF.Tau, r = MathF.Sqrt(1 - y * y);
        return new(r * MathF.Cos(angle), y, r * MathF.Sin(angle));
    }

    /// <summary>Rings of drooping needle cards.</summary>
    void Conifer(in CourseProp prop, in PropShape shape)
    {
        // The hue is drawn before anything depends on far, so it stays the same at each level of
        // detail.
        float scale = prop.Scale, height = shape.Height * scale, hue = mRandom.Next();
        var foot = prop.Place;
        if (!far) to.Tube(foot - Vector3.UnitY * 0.4f, foot + Vector3.UnitY * shape.TrunkHeight * scale, shape.Trunk * 1.1f * scale, 0.05f * scale, 6, PropMaterial.Bark, 0.1f);
        // That makes 81 cards near, 25 far and 16 when simple.
        int rings = simple ? 4 : far ? 5 : 9, cards = simple ? 4 : far ? 5 : 9;
        for (int k = 0; k < rings; k++)
        {
            // Never reaches 1, so the top ring keeps some reach: of nine rings the lowest has 3.55
            // and the highest about 0.79, times the scale.
            float t = k / (float)rings, reach = ((1 - t) * 3.1f + 0.45f) * scale;
            var stem = foot + Vector3.UnitY * (height * (0.16f + 0.80f * t) + 0.2f * scale);
            for (int i = 0; i < cards; i++)
            {
                // The share of k turns each ring against the one below, so that the gaps do not
                // line up.
                float angle = (i + mRandom.Next(0, 0.6f) + k * 0.37f) * MathF.Tau / cards;
                var down = Vector3.Normalize(new(MathF.Cos(angle), -0.42f, MathF.Sin(angle)));
                var side = new Vector3(-MathF.Sin(angle), 0, MathF.Cos(angle));
                // Lit as if tilted up, although the card itself droops.
                float lit = 0.5f + 0.5f * Vector3.Dot(Vector3.Normalize(down with { Y = 0.55f }), to.ToSun);
                // The card runs from -0.07 to 1.17 of the reach, so it starts just behind the stem
                // and leaves no gap there. Its first edge is the inner, darker one. Far cards are
                // wider, as there are fewer.
                to.Card(stem + down * reach * 0.55f, down * reach * 0.62f, side * reach * (far ? 0.75f : 0.52f), LeafTile.Needles,
                    Saturate(0.06f + 0.25f * lit + 0.10f * t), Saturate(0.22f + 0.72f * lit * lit + 0.16f * t), hue, PropMaterial.Conifer, 0.25f + t * 0.3f);
            }
        }
    }

    void Palm(in CourseProp prop, in PropShape shape)
    {
        float scale = prop.Scale, hue;
        var lean = PropShape.Lean(prop);
        // The trunk begins 0.4 below the ground.
        Vector3 before = prop.Place - Vector3.UnitY * 0.4f, top = prop.Place;
        int steps = far ? 2 : 6;
        for (int k = 1; k <= steps; k++)
        {
            float t = k / (float)steps;
            // The lean grows with the square, so the trunk leaves the ground upright: halfway up
            // it has a quarter of it.
            top = prop.Place + Vector3.UnitY * shape.Height * scale * t + lean * t * t;
            to.Tube(before, top, float.Lerp(0.30f, 0.17f, (k - 1f) / steps) * scale, float.Lerp(0.30f, 0.17f, t) * scale, far ? 4 : 7, PropMaterial.PalmBark);
            // The next piece starts where this one ends and with the same radius, so the trunk has
            // no steps.
            before = top;
        }
        hue = mRandom.Next();
        int fronds = simple ? 7 : far ? 8 : 15;
        // Each frond turns about 137.5 degrees from the last, which never stacks them in rows. The
        // first half, 7 of 15, rises more; the rest droops at once.
        for (int i = 0; i < fronds; i++) Frond(top, i * 2.39996f + mRandom.Next(0, 0.4f), i < fronds / 2 ? 0.55f : 0.05f, (3.6f + 0.8f * mRandom.Next()) * scale, scale, hue);
    }

    /// <summary>A strip that rises by a little and bends down.</summary>
    void Frond(Vector3 top, float angle, float rise, float length, float scale, float hue)
    {
        int parts = far ? 2 : 4, first = to.Count;
        var ahead = new Vector3(MathF.Cos(angle), 0, MathF.Sin(angle));
        var side = new Vector3(-ahead.Z, 0, ahead.X);
        float lit = 0.5f + 0.5f * Vector3.Dot(Vector3.Normalize(ahead + Vector3.UnitY), to.ToSun);
        for (int k = 0; k <= parts; k++)
        {
            // Narrow at the stem, about 0.47, widest near the middle and about 0.12 at the tip,
            // times the scale.
            float t = k / (float)parts, wide = 0.98f * scale * MathF.Sin(MathF.PI * (0.16f + 0.80f * t));
            // With a rise of 0.55 the rib climbs to 0.09 of its length about a third of the way
            // out and ends 0.30 below its start; with 0.05 it ends 0.53 below.
            var rib = top + ahead * length * t * 0.93f + Vector3.UnitY * length * (rise * t - t * t * (0.55f + rise * 0.55f));
            float light = Saturate(0.16f + 0.7f * lit * (0.45f + 0.55f * t));
            // The texture range is the Frond tile with the margins of PropBuilder.Uv, written out
            // here, so the two must change together. Sway is 0 at the stem, where the frond has to
            // stay on the rigid trunk, and 1 at the tip.
            for (int edge = -1; edge <= 1; edge += 2)
                to.Corner(rib + side * wide * edge - Vector3.UnitY * wide * 0.30f, new(0.506f + 0.238f * t, edge < 0 ? 0.01f : 0.49f), light + 0.06f * edge, hue, PropMaterial.Palm, t);
        }
        for (int k = 0; k < parts; k++) to.Quad(first + k * 2, first + k * 2 + 1, first + k * 2 + 3, first + k * 2 + 2);
    }

    void Bush(in CourseProp prop, in PropShape shape)
    {
        var middle = prop.Place + Vector3.UnitY * shape.CrownHeight * prop.Scale;
        var radii = shape.Crown * prop.Scale;
        // The dark inside, which Crown leaves out for four lobes or fewer.
        to.Ball(middle, radii * 0.7f, simple ? 5 : 7, simple ? 3 : 4, PropMaterial.Bush, to.Between(0.06f, 0.42f));
        Crown(middle, radii, far ? 9 : 30, (far ? 1 : 0.62f) * prop.Scale, far ? 1 : 4, LeafTile.Leaves, PropMaterial.Bush, 0.2f);
    }

    /// <summary>Small green domes, full of large blossoms.</summary>
    void Flowers(in CourseProp prop)
    {
        float scale = prop.Scale;
        // The seed picks the colour, so it is the same near and far.
        var material = (prop.Seed % CourseProp.FlowerColors) switch { 0 => PropMaterial.Blossom, 1 => PropMaterial.Yellow, _ => PropMaterial.White };
        for (int dome = 0; dome < 3; dome++)
        {
            var middle = prop.Place + new Vector3(mRandom.Next(-0.6f, 0.6f), 0.02f, mRandom.Next(-0.6f, 0.6f)) * scale;
            var radii = new Vector3(0.62f, 0.36f, 0.62f) * scale;
            to.Ball(middle, radii * 0.86f, simple ? 5 : 8, simple ? 3 : 5, PropMaterial.Bush, to.Between(0.12f, 0.55f));
            Crown(middle, radii, far ? 6 : 24, (far ? 0.4f : 0.17f) * scale, far ? 1 : 4, LeafTile.Leaves, PropMaterial.Bush, 0.10f);
            for (int k = 0; k < (far ? 5 : 22); k++)
            {
                var outward = Direction();
                // Keeps blossoms on the upper half: a height of -0.5 becomes 0.57 before
                // normalizing.
                outward = Vector3.Normalize(outward with { Y = MathF.Abs(outward.Y) * 0.9f + 0.12f });
                var facing = Vector3.Normalize(outward + Direction() * 0.25f);
                // The same change of axis as in a tube, for blossoms that face almost straight up.
                var x = Vector3.Normalize(Vector3.Cross(facing, MathF.Abs(facing.Y) > 0.95f ? Vector3.UnitX : Vector3.UnitY));
                float size = (far ? 0.45f : 0.24f) * scale, light = Saturate(0.52f + 0.50f * Vector3.Dot(outward, to.ToSun));
                // Slightly outside the dome, at 1.04 of its radii, so that the leaves do not
                // swallow the blossom. Both edges get the same light.
                to.Card(middle + outward * radii * 1.04f, x * size, Vector3.Cross(x, facing) * size, LeafTile.Flowers, light, light, HueFree, material, 0.10f);
            }
        }
    }

    /// <summary>
    /// Built like a far tree whatever far says; simple turns the 9 cards into 5 larger ones.
    /// </summary>
    void HillTree(in CourseProp prop, in PropShape shape)
    {
        var middle = prop.Place + Vector3.UnitY * shape.CrownHeight * prop.Scale;
        to.Ball(middle, shape.Crown * 0.75f * prop.Scale, simple ? 5 : 6, simple ? 3 : 4, PropMaterial.Broad, to.Between(0.08f, 0.5f));
        Crown(middle, shape.Crown * prop.Scale, 9, 3.4f * prop.Scale, 1, LeafTile.Leaves, PropMaterial.Broad, 0);
    }

    /// <summary>Three plain cones.</summary>
    void HillConifer(in CourseProp prop, in PropShape shape)
    {
        float scale = prop.Scale, height = shape.Height * scale;
        for (int k = 0; k < 3; k++)
        {
            // The cones overlap: they start at 0.12, 0.38 and 0.64 of the height and each is 0.44
            // high, so the first ends at 0.56, inside the second.
            float reach = (3.4f - k * 0.9f) * scale, foot = height * (0.12f + k * 0.26f);
            int first = to.Count;
            // Seven pairs of rim and tip for six sides, the last on the first. The tip is repeated
            // so that each side can have its own light there.
            for (int i = 0; i <= 6; i++)
            {
                float angle = i * MathF.Tau / 6 + k;
                var outward = new Vector3(MathF.Cos(angle), 0.5f, MathF.Sin(angle));
                float lit = 0.5f + 0.5f * Vector3.Dot(Vector3.Normalize(outward), to.ToSun);
                to.Corner(prop.Place + new Vector3(outward.X * reach, foot, outward.Z * reach), new(0.8f, 0.1f), 0.10f + 0.55f * lit * lit, 0.4f, PropMaterial.Conifer, 0);
                to.Corner(prop.Place + Vector3.UnitY * (foot + height * 0.44f), new(0.85f, 0.3f), 0.18f + 0.7f * lit * lit, 0.4f, PropMaterial.Conifer, 0);
            }
            for (int i = 0; i < 6; i++) to.Triangle(first + i * 2, first + i * 2 + 1, first + i * 2 + 2);
        }
    }
}
