/*
 * Paints clouds and hills into one buffer of float pixels and turns it into textures. The
 * constructor does the whole painting, clouds first and hills over them, so the two public methods
 * just read a finished picture. Painting is spread over threads by row or by column and blends
 * through Lay. Cloud places and noise start from the theme's seed, so the order of the random
 * draws is part of the result.
 */
using System.Numerics;
using Engine;

namespace TeeSurge.Builder;

/// <summary>
/// Clouds and far hills all around, from 2 degrees below the horizon to 52 above. The colour of the sky itself is
/// left to the shader; colours here are multiplied by alpha. Its seam lies behind the tee.
/// </summary>
sealed class SkyTexture
{
    const int Width = 2048, Height = 640, CloudsAtCoverOne = 34, Discs = 26;
    const float Top = 52, Span = 54;

    readonly CourseTheme mTheme;
    readonly int mSeed;
    readonly Vector4[] mPixels = new Vector4[Width * Height];

    public SkyTexture(CourseTheme theme)
    {
        (mTheme, mSeed) = (theme, theme.SkySeed);
        Clouds();
        if (theme.Hills.Length > 0) Hills();
    }

    public TextureFile Panorama()
    {
        var pixels = new byte[Width * Height * 4];
        for (int i = 0; i < mPixels.Length; i++)
            for (int k = 0; k < 4; k++) pixels[i * 4 + k] = (byte)Math.Clamp(mPixels[i][k] * 255 + 0.5f, 0, 255);
        return new(Width, Height, TextureFormat.Rgba8, pixels);
    }

    /// <summary>All directions in a small picture, ground below: what a shiny ball shows.</summary>
    public TextureFile Reflection()
    {
        const int Wide = 256, High = 128;
        Vector3 top = CourseTheme.Rgb(mTheme.Sky[0]), low = CourseTheme.Rgb(mTheme.Sky[1]);
        var ground = (CourseTheme.Rgb(mTheme.Rough[0]) + CourseTheme.Rgb(mTheme.Fairway[0])) / 2;
        var pixels = new byte[Wide * High * 4];
        for (int y = 0; y < High; y++)
            for (int x = 0; x < Wide; x++)
            {
                float degrees = 90 - 180 * (y + 0.5f) / High;
                // At the horizon the sine is 0 and the colour is low; overhead the factor is 1 -
                // e^-3.4 = 0.967, nearly top. Below the horizon it stays at low until the ground
                // is mixed in.
                var color = Vector3.Lerp(low, top, 1 - MathF.Exp(-3.4f * MathF.Sin(float.DegreesToRadians(MathF.Max(degrees, 0)))));
                // The limits keep the row between 0 and 639. The pixel is already multiplied by
                // its alpha, so it is added as it stands; the pattern with var just gives it a
                // name.
                if (degrees is > -2 and < Top && mPixels[(int)((Top - degrees) / Span * (Height - 1)) * Width + x * Width / Wide] is var far)
                    color = color * (1 - far.W) + new Vector3(far.X, far.Y, far.Z);
                color = Vector3.Lerp(color, ground * 0.8f, Smooth(0, -4, degrees));
                for (int k = 0; k < 4; k++) pixels[(y * Wide + x) * 4 + k] = k == 3 ? (byte)255 : (byte)Math.Clamp(color[k] * 255 + 0.5f, 0, 255);
            }
        return new(Wide, High, TextureFormat.Rgba8, pixels);
    }

    static float Degrees(int row) => Top - Span * row / (Height - 1);

    void Lay(int x, int y, Vector3 color, float cover)
    {
        // Half cover of white on an empty pixel leaves 0.5 in all four parts, a second one 0.75,
        // so colours stay multiplied by alpha. Callers keep x and y inside the picture, and no two
        // threads may work on the same pixel.
        ref var pixel = ref mPixels[y * Width + x];
        pixel = pixel * (1 - cover) + new Vector4(color, 1) * cover;
    }

    void Clouds()
    {
        var random = new CourseRandom(mSeed);
        var clouds = new List<Vector3>(); // middle and size
        // A fraction rounds up: a cover of 0.1 gives 3.4 and so 4 clouds, 0 gives none.
        for (int k = 0; k < CloudsAtCoverOne * mTheme.CloudCover; k++)
        {
            // The power crowds the clouds towards the horizon: a draw of 0.5 gives 0.33 * 30 + 3.5
            // = 13.4 degrees instead of 18.5.
            float height = MathF.Pow(random.Next(), 1.6f) * 30 + 3.5f, x = random.Next() * Width;
            clouds.Add(new(x, (Top - height) / Span * Height, (18 + height * 4) * random.Next(0.7f, 1.5f)));
        }
        foreach (var cloud in clouds.OrderByDescending(c => c.Y)) Cloud(cloud.X, cloud.Y, cloud.Z, ref random);
    }

    /// <summary>A heap of discs, lit like balls and frayed by noise, flat below.</summary>
    void Cloud(float x, float y, float size, ref CourseRandom random)
    {
        var discs = new Vector3[Discs];
        for (int k = 0; k < Discs; k++)
        {
            float t = random.Next(-1, 1), heap = (1 - t * t) * (0.55f + 0.45f * random.Next());
            discs[k] = new(x + t * size * 1.7f, y - random.Next() * heap * size * 0.75f, size * (0.16f + 0.30f * heap * random.Next(0.6f, 1)));
        }
        var sun = mTheme.SunDirection;
        // The shorter way round to the sun in columns, negative to the left: a sun at 2000 and a
        // cloud at 100 give 1900 + 1024 = 2924, wrapped 876, less 1024 = -148, across the seam.
        float toSun = Wrap((MathF.Atan2(sun.X, sun.Z) / MathF.Tau + 0.5f) * Width - x + Width / 2f, Width) - Width / 2f;
        var light = Vector3.Normalize(new(Math.Clamp(toSun / 400, -0.8f, 0.8f), -0.85f, 0.45f));
        var colors = Array.ConvertAll(mTheme.Clouds, CourseTheme.Rgb);
        Parallel.For(Math.Max(0, (int)(y - size * 1.5f)), Math.Min(Height, (int)(y + size * 0.5f)), j =>
        {
            // i may leave the picture on either side. Noise and discs take it unwrapped and Lay
            // gets the wrapped column, so a cloud runs on across the seam.
            for (int i = (int)(x - size * 2.4f); i < x + size * 2.4f; i++)
            {
                float u = i / (size * 0.28f), v = j / (size * 0.28f);
                float frayedX = i + (Fractal(u, v, mSeed + 5) - 0.5f) * size * 0.34f, frayedY = j + (Fractal(u + 40, v, mSeed + 6) - 0.5f) * size * 0.34f;
                float cover = 0;
                var normal = Vector3.Zero;
                foreach (var disc in discs)
                {
                    float dx = frayedX - disc.X, dy = frayedY - disc.Y, square = disc.Z * disc.Z, rest = square - dx * dx - dy * dy;
                    // Full inside the disc, then falling to 0 at 1.16 radii, where the squared
                    // distance is 1.35 times the square.
                    float edge = Saturate(1 + rest / (square * 0.35f));
                    cover = MathF.Max(cover, edge * edge);
                    if (rest <= 0) continue;
                    float depth = MathF.Sqrt(rest);
                    // Inside the disc this vector divided by the radius has length 1; the cube of
                    // the depth lets the disc that bulges most decide the light.
                    normal += new Vector3(dx, dy, depth) / disc.Z * depth * depth * depth;
                }
                cover *= Smooth(0, 1, (y + size * 0.10f - j) / (size * 0.22f)) * Smooth(0.5f, 7, Degrees(j)) * Smooth(Top, Top - 7, Degrees(j)) * 0.97f;
                if (cover <= 0.004f) continue;
                // Pixels in the soft rim alone have gathered no normal, and normalizing zero would
                // give NaN.
                normal = normal == Vector3.Zero ? Vector3.UnitZ : Vector3.Normalize(normal);
                float bright = Saturate(Vector3.Dot(normal, light) * 0.62f + 0.46f) * 0.72f + Smooth(0, 1, (y - j) / (size * 0.8f) + 0.05f) * 0.36f;
                var color = bright > 0.5f ? Vector3.Lerp(colors[1], colors[0], Saturate(bright * 2 - 1)) : Vector3.Lerp(colors[2], colors[1], bright * 2);
                Lay((int)Wrap(i, Width), j, color, cover);
            }
        });
    }

    /// <summary>
    /// The remainder keeps the sign of the value, hence the second round: -5 around 2048 becomes
    /// 2043.
    /// </summary>
    static float Wrap(float value, float around) => (value % around + around) % around;

    /// <summary>Four layers, far ones higher and paler.</summary>
    void Hills()
    {
        Vector3 far = CourseTheme.Rgb(mTheme.Hills[0]), near = CourseTheme.Rgb(mTheme.Hills[1]), haze = CourseTheme.Rgb(mTheme.Hills[2]);
        (int Waves, float Height, float Base)[] layers = [(7, 15, 0.8f), (10, 10.5f, 0.6f), (15, 7, 0.5f), (22, 4.6f, 0.3f)];
        // From far to near, since later layers cover earlier ones; Parallel.For returns when a
        // layer is finished, which keeps that order.
        for (int layer = 0; layer < layers.Length; layer++)
        {
            var color = Vector3.Lerp(far, near, layer / 3f);
            var (waves, height, foot) = layers[layer];
            int number = layer;
            Parallel.For(0, Width, x =>
            {
                float top = foot + height * Outline(x / (float)Width, waves, number);
                for (int y = 0; y < Height; y++)
                {
                    // One row is 0.084 degrees, so the row at the ridge is covered in part and
                    // those below it fully.
                    float degrees = Degrees(y), cover = Saturate((top - degrees) / (Span / Height));
                    if (cover <= 0) continue;
                    var c = Slope(color, x, y, degrees, top - degrees, number);
                    Lay(x, y, Vector3.Lerp(c, haze, Smooth(top, -0.5f, degrees) * 0.62f), cover);
                }
            });
        }
    }

    float Outline(float u, int waves, int layer)
    {
        float wide = Fractal(u * waves, 0.5f + layer * 3, mSeed + 40 + layer, 2, waves);
        // Noise of 0.5 gives 1, noise of 0 or 1 gives 0, which folds it into sharp crests.
        float ridge = 1 - MathF.Abs(2 * Fractal(u * waves * 3, 1.5f + layer * 5, mSeed + 50 + layer, 4, waves * 3) - 1);
        // The nearest layer of Mesas and the two nearest of Peaks fall through to the rounded
        // hills.
        return mTheme.HillShape switch
        {
            HillShape.Mesas when layer < 3 => 0.16f * wide + (0.55f * Smooth(0.50f, 0.55f, wide + 0.05f * ridge) + 0.22f * Smooth(0.62f, 0.66f, wide + 0.04f * ridge)) * (0.95f + 0.10f * ridge),
            HillShape.Peaks when layer < 2 => 1.15f * (0.10f + wide) * (0.22f + 0.62f * ridge * ridge * ridge),
            _ => wide * wide * (0.62f + 0.5f * ridge),
        };
    }

    Vector3 Slope(Vector3 color, int x, int y, float degrees, float below, int layer)
    {
        // Mesas get flat bands: their noise moves one unit in 40 columns but in about 7 rows.
        float folds = mTheme.HillShape == HillShape.Mesas
            ? (Fractal(x / 40f, degrees * 1.7f, mSeed + 60 + layer, 3) - 0.5f) * 1.5f
            : Fractal((x + y * 0.8f) / 34, (y - x * 0.2f) / 50, mSeed + 60 + layer, 3) - 0.5f;
        color *= 1 + folds * 0.20f + MathF.Exp(-below * 1.4f) * 0.06f;
        if (mTheme.HillShape != HillShape.Peaks || layer > 1) return color;
        float snow = Smooth(3.6f, 5, degrees + (Fractal(x / 12f, y / 22f, mSeed + 70, 3) - 0.5f) * 5.5f);
        float side = Smooth(0.46f, 0.54f, Fractal((x + y * 0.7f) / 17, (y - x * 0.25f) / 70, mSeed + 71) + 0.10f * (Noise(x / 60f, 3, mSeed + 72) - 0.5f));
        return Vector3.Lerp(color, Vector3.Lerp(new(0.66f, 0.76f, 0.90f), new(0.97f, 0.98f, 1), side), snow);
    }
}
