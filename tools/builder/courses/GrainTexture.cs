/*
 * Builds the tile in two stages: Paint lays thousands of strokes into one plane of floats, dab by
 * dab, then Draw combines that plane with periodic noise into four channels. Strokes wrap around
 * the edges and noise repeats at the tile's size, which is what lets the seams meet. The seeds are
 * fixed numbers, so each build draws the same tile.
 */
using Engine;

namespace TeeSurge.Builder;

/// <summary>
/// One tile that gives all ground its texture: brush strokes of grass in red, clumps in green, soft clouds in blue
/// and sand ripples in alpha. Every seam meets.
/// </summary>
static class GrainTexture
{
    const int Size = 512, Strokes = 15_000;

    public static TextureFile Draw()
    {
        var strokes = Paint();
        // Taking the average away centres red on one half, however bright the strokes turn out.
        float middle = strokes.Average();
        var pixels = new byte[Size * Size * 4];
        Parallel.For(0, Size, y =>
        {
            for (int x = 0; x < Size; x++)
            {
                float u = x / (float)Size, v = y / (float)Size;
                // The last argument, the noise's period, equals the factor on u and v, and 22 is a
                // whole number of waves. Changing one alone would open a seam.
                float ripple = 0.5f + 0.5f * MathF.Sin((v * 22 + Fractal(u * 6, v * 6, 14, 2, 6) * 2.6f) * MathF.Tau);
                int at = (y * Size + x) * 4;
                pixels[at] = Byte(0.5f + (strokes[y * Size + x] - middle) * 1.15f);
                pixels[at + 1] = Byte(0.5f + (Fractal(u * 12, v * 12, 11, 4, 12) - 0.5f) * 1.9f);
                pixels[at + 2] = Byte(0.5f + (Fractal(u * 4, v * 4, 12, 3, 4) - 0.5f) * 2);
                pixels[at + 3] = Byte(0.5f + (ripple - 0.5f) * 0.5f + (Random(x, y, 15) - 0.5f) * 0.32f);
            }
        });
        return new(Size, Size, TextureFormat.Rgba8, pixels);
    }

    /// <summary>Tapering strokes, mostly upwards and bent by a slow noise, each brighter towards its tip.</summary>
    static float[] Paint()
    {
        var picture = new float[Size * Size];
        Array.Fill(picture, 0.42f);
        var random = new CourseRandom(5);
        // Later strokes blend over earlier ones and all draw from one random sequence, so the loop
        // must stay sequential.
        for (int k = 0; k < Strokes; k++)
        {
            float x = random.Next() * Size, y = random.Next() * Size;
            // 512 / 64 gives 8 cells of noise, the same as its period.
            float angle = MathF.PI / 2 + random.Next(-0.9f, 0.9f) + (Noise(x / 64, y / 64, 3, 8) - 0.5f) * 2.4f;
            float length = random.Next(11, 26), width = random.Next(1, 2.1f);
            float bright = 0.28f + 0.62f * MathF.Pow(random.Next(), 1.2f), bend = random.Next(-0.05f, 0.05f);
            // Steps of 0.7 pixels overlap the dabs into a line, whose width shrinks towards a
            // fifth.
            for (float at = 0; at < length; at += 0.7f)
            {
                Dab(picture, x, y, width * (1 - at / length * 0.8f), bright * (0.72f + 0.45f * at / length));
                x += MathF.Cos(angle) * 0.7f;
                y += MathF.Sin(angle) * 0.7f;
                angle += bend;
            }
        }
        return picture;
    }

    static void Dab(float[] picture, float x, float y, float width, float bright)
    {
        int left = (int)MathF.Floor(x - width - 1), top = (int)MathF.Floor(y - width - 1);
        for (int j = top; j <= top + 2 * width + 3; j++)
            for (int i = left; i <= left + 2 * width + 3; i++)
            {
                float dx = i + 0.5f - x, dy = j + 0.5f - y, cover = Saturate(width - MathF.Sqrt(dx * dx + dy * dy) + 0.5f) * 0.55f;
                // The mask wraps -1 to 511 and 512 to 0, which works only while Size is a power of
                // two.
                ref float pixel = ref picture[(j & (Size - 1)) * Size + (i & (Size - 1))];
                pixel += (bright - pixel) * cover;
            }
    }

    static byte Byte(float value) => (byte)Math.Clamp(value * 255 + 0.5f, 0, 255);
}
