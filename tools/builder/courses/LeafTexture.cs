/*
 * Paints an atlas of plant pictures, four tiles wide and two high, into float arrays for grey and
 * alpha, then packs them into two bytes per pixel. Begin chooses the tile, the shape methods work
 * in coordinates from 0 to 255 within it, and Leaf and Flower end in Dot, which blends the pixel.
 * The tiles share one random stream with a fixed seed, so the result repeats, but reordering the
 * calls in Draw changes the shapes. The last two tiles of the lower row stay empty.
 */
using Engine;

namespace TeeSurge.Builder;

/// <summary>
/// Grey leaf clusters with alpha, in tiles of 256 pixels: broad leaves, needles, a palm frond and bark in the upper
/// row, blossoms and single flowers in the lower one. The colour comes from ramps.
/// </summary>
sealed class LeafTexture
{
    const int Tile = 256, Width = Tile * 4, Height = Tile * 2;

    readonly float[] mGrey = new float[Width * Height], mAlpha = new float[Width * Height];
    CourseRandom mRandom = new(9);
    /// <summary>
    /// Corner of the current tile in pixels. Begin must set it before anything is drawn.
    /// </summary>
    int mLeft, mTop;

    public static TextureFile Draw()
    {
        var texture = new LeafTexture();
        texture.Leaves();
        texture.Needles();
        texture.Frond();
        texture.Bark();
        texture.Blossoms();
        texture.Flowers();
        // Empty pixels are mid-grey, or leaves get dark seams.
        var pixels = new byte[Width * Height * 2];
        for (int i = 0; i < Width * Height; i++)
        {
            pixels[i * 2] = Byte(texture.mAlpha[i] > 0.02f ? texture.mGrey[i] : 0.72f);
            pixels[i * 2 + 1] = Byte(texture.mAlpha[i]);
        }
        return new(Width, Height, TextureFormat.GrayAlpha8, pixels);
    }

    /// <summary>
    /// Adding 0.5 rounds to the nearest step, and the clamp catches greys above 1, which bright
    /// ribs can reach.
    /// </summary>
    static byte Byte(float value) => (byte)Math.Clamp(value * 255 + 0.5f, 0, 255);

    void Begin(int column, int row) => (mLeft, mTop) = (column * Tile, row * Tile);

    /// <summary>Pointed leaves laid from the rim inwards, brighter towards the middle.</summary>
    void Leaves()
    {
        Begin(0, 0);
        for (int k = 0; k < 150; k++)
        {
            // As t grows the leaves move inwards, so the bright inner ones are painted over the
            // darker rim.
            float t = k / 150f, away = (1 - t * 0.95f) * 96 * MathF.Sqrt(mRandom.Next(0.55f, 1)), angle = mRandom.Next() * MathF.Tau;
            Leaf(128 + MathF.Cos(angle) * away, 128 + MathF.Sin(angle) * away, angle + mRandom.Next(-0.8f, 0.8f),
                40 * mRandom.Next(0.75f, 1.15f), 11.5f * mRandom.Next(0.8f, 1.1f), 0.60f + 0.38f * t * mRandom.Next(0.7f, 1) + mRandom.Next(-0.05f, 0.05f));
        }
    }

    void Needles()
    {
        Begin(1, 0);
        for (int k = 0; k < 420; k++)
        {
            // Needles grow from a twig along the middle row, up to 100 pixels long at its foot and
            // 12 at its tip.
            float t = mRandom.Next(), x = 14 + t * 226, wide = (1 - t) * 88 + 12;
            float angle = (mRandom.Next() < 0.5f ? -1 : 1) * mRandom.Next(0.6f, 1.15f), length = wide * mRandom.Next(0.5f, 1);
            // Leaf wants the middle, so half a length is added to put the root on the twig.
            Leaf(x + MathF.Cos(angle) * length / 2, 128 + MathF.Sin(angle) * length / 2, angle, length, 2.8f, mRandom.Next(0.55f, 1));
        }
    }

    void Frond()
    {
        Begin(2, 0);
        for (int k = 0; k < 92; k++)
        {
            // The leaflets are about 58 pixels long at the foot, 112 near the middle and 17 at the
            // tip.
            float t = k / 92f, x = 6 + t * 236, length = MathF.Sin(MathF.PI * MathF.Min(1, t * 0.82f + 0.16f)) * 104 + 8;
            for (int side = -1; side <= 1; side += 2)
            {
                float angle = side * (1.05f - 0.5f * t) + mRandom.Next(-0.05f, 0.05f);
                Leaf(x + MathF.Cos(angle) * length / 2, 128 + MathF.Sin(angle) * length / 2, angle, length, 3.9f, mRandom.Next(0.66f, 1));
            }
        }
        // The rib is drawn last to cover the roots of the leaflets.
        for (int x = 4; x < 246; x++)
            for (int y = -2; y <= 2; y++) Dot(x, 128 + y, 0.95f, 1);
    }

    void Bark()
    {
        Begin(3, 0);
        for (int y = 0; y < Tile; y++)
            for (int x = 0; x < Tile; x++)
            {
                // Written straight into the arrays, as Dot would leave an empty margin around the
                // bark.
                int at = (mTop + y) * Width + mLeft + x;
                // The noise is stretched more than three times as far in x as in y, so the grain
                // runs along x.
                mGrey[at] = 0.86f + 0.22f * (Fractal(x / 40f, y / 12f, 4, 3) - 0.5f);
                mAlpha[at] = 1;
            }
    }

    void Blossoms()
    {
        Begin(0, 1);
        for (int k = 0; k < 190; k++)
        {
            float t = k / 190f, away = (1 - t * 0.95f) * 100 * MathF.Sqrt(mRandom.Next(0.5f, 1)), angle = mRandom.Next() * MathF.Tau;
            Flower(128 + MathF.Cos(angle) * away, 128 + MathF.Sin(angle) * away, angle, 6, 15, 6.5f, 0.62f + 0.38f * t);
        }
    }

    /// <summary>Large ones with gaps between them.</summary>
    void Flowers()
    {
        Begin(1, 1);
        for (int k = 0; k < 15; k++)
        {
            // The square root gives every flower the same share of the disc, and 2.4 radians is
            // close to the golden angle, which avoids rows.
            float away = 96 * MathF.Sqrt((k + 0.5f) / 15), angle = k * 2.4f + mRandom.Next(-0.3f, 0.3f);
            float x = 128 + MathF.Cos(angle) * away, y = 128 + MathF.Sin(angle) * away, bright = mRandom.Next(0.84f, 1), size = mRandom.Next(15, 20);
            Flower(x, y, angle, size * 0.62f, size * 1.5f, size * 0.62f, bright);
            // A short leaf over the petals forms the darker heart.
            Leaf(x, y, 0, size * 0.9f, size * 0.36f, 0.60f);
        }
    }

    void Flower(float x, float y, float angle, float away, float length, float width, float bright)
    {
        for (int petal = 0; petal < 5; petal++)
        {
            // With the values passed in, a petal reaches slightly past the flower's middle, so the
            // five close up there.
            float turn = angle + petal * MathF.Tau / 5;
            Leaf(x + MathF.Cos(turn) * away, y + MathF.Sin(turn) * away, turn, length, width, bright * mRandom.Next(0.9f, 1.04f));
        }
    }

    /// <summary>A pointed leaf around a middle, with a light rib and one darker half.</summary>
    void Leaf(float x, float y, float angle, float length, float width, float bright)
    {
        float cos = MathF.Cos(angle), sin = MathF.Sin(angle);
        int reach = (int)length + 2;
        for (int j = -reach; j <= reach; j++)
            for (int i = -reach; i <= reach; i++)
            {
                // Pixel offset in the leaf's own axes: along runs from 0 at the root to 1 at the
                // tip, across is in pixels from the rib.
                float along = (i * cos + j * sin) / length + 0.5f, across = j * cos - i * sin;
                if (along is < 0 or > 1) continue;
                // Half the leaf's width here, so width itself is the greatest half width. The 0.8
                // moves the widest place towards the root, to about 0.42 of the length.
                float half = width * MathF.Pow(MathF.Sin(MathF.PI * MathF.Pow(along, 0.8f)), 0.75f);
                // Fades over one pixel at the edge, which gives a smooth outline.
                float cover = Saturate(half - MathF.Abs(across) + 0.5f);
                if (cover > 0) Dot(x + i, y + j, bright * (0.80f + 0.28f * along) * (across > 0 ? 1 : 0.9f) * (MathF.Abs(across) < 0.8f ? 1.07f : 1), cover);
            }
    }

    void Dot(float x, float y, float grey, float cover)
    {
        int i = (int)x, j = (int)y;
        // Keeps 2 pixels free at the tile's border, so that filtering does not pull in the
        // neighbour and nothing is written outside the tile.
        if (i < 2 || j < 2 || i >= Tile - 2 || j >= Tile - 2) return;
        int at = (mTop + j) * Width + mLeft + i;
        mGrey[at] += (grey - mGrey[at]) * cover;
        // Takes the larger cover, so a soft edge over a solid leaf does not make it transparent.
        mAlpha[at] = MathF.Max(mAlpha[at], cover);
    }
}
