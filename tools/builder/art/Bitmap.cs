/*
 * Holds the pixels that the art steps draw, pad, join into pages and write out. Each pixel is one
 * uint with red in the lowest byte and alpha in the highest, which on a little-endian machine
 * gives the byte order RGBA that Skia and the texture format are handed.
 */
using System.Runtime.InteropServices;
using Engine;
using SkiaSharp;

namespace TeeSurge.Builder;

/// <summary>Pixels of four bytes: red, green, blue, alpha. Colours are not multiplied by alpha.</summary>
sealed class Bitmap(int width, int height)
{
    /// <summary>
    /// Rounds of spreading, and so the distance in pixels that a colour can travel.
    /// </summary>
    const int Reach = 6;
    public int Width => width;
    public int Height => height;
    public uint[] Pixels { get; } = new uint[width * height];

    /// <summary>A copy with a border that repeats the outermost pixels, so that a neighbour never shines in.</summary>
    public Bitmap WithBorder(int border)
    {
        var to = new Bitmap(width + 2 * border, height + 2 * border);
        for (var y = 0; y < to.Height; y++)
        {
            // With a border of 2, rows 0, 1 and 2 of the copy all read row 0 of the source.
            var row = Math.Clamp(y - border, 0, height - 1) * width;
            for (var x = 0; x < to.Width; x++) to.Pixels[y * to.Width + x] = Pixels[row + Math.Clamp(x - border, 0, width - 1)];
        }
        return to;
    }

    /// <summary>Gives transparent pixels the colour of their neighbourhood: smoothing and mipmaps would else draw a dark seam.</summary>
    public void SpreadColours()
    {
        // 0 is a pixel without a colour, 1 one with its own, and n + 1 one that was filled in
        // round n.
        var known = new byte[Pixels.Length];
        for (var i = 0; i < known.Length; i++) known[i] = Pixels[i] >> 24 >= 8 ? (byte)1 : (byte)0; // fainter ones have no exact colour
        for (byte round = 1; round <= Reach; round++)
            for (var y = 0; y < height; y++)
                for (var x = 0; x < width; x++)
                    if (known[y * width + x] == 0) Fill(x, y, round, known);
        // What no round reached becomes black; its alpha stays.
        for (var i = 0; i < known.Length; i++) if (known[i] == 0) Pixels[i] &= 0xff000000;
    }

    void Fill(int x, int y, byte round, byte[] known)
    {
        uint r = 0, g = 0, b = 0, n = 0;
        for (var j = Math.Max(y - 1, 0); j <= Math.Min(y + 1, height - 1); j++)
            for (var i = Math.Max(x - 1, 0); i <= Math.Min(x + 1, width - 1); i++)
            {
                var at = j * width + i;
                // A mark above the round belongs to a pixel filled in this same round. Using it
                // would let colours run along the scan direction instead of growing evenly by one
                // pixel.
                if (known[at] == 0 || known[at] > round) continue;
                var p = Pixels[at];
                r += p & 255;
                g += p >> 8 & 255;
                b += p >> 16 & 255;
                n++;
            }
        if (n == 0) return;
        // Only the colour is the neighbours' mean; the pixel keeps its faint alpha, so the picture
        // looks the same.
        Pixels[y * width + x] = Pixels[y * width + x] & 0xff000000 | b / n << 16 | g / n << 8 | r / n;
        known[y * width + x] = (byte)(round + 1);
    }

    public byte[] ToPng()
    {
        using var bitmap = new SKBitmap(new SKImageInfo(width, height, SKColorType.Rgba8888, SKAlphaType.Unpremul));
        MemoryMarshal.AsBytes(Pixels.AsSpan()).CopyTo(bitmap.GetPixelSpan());
        using var data = bitmap.Encode(SKEncodedImageFormat.Png, 100);
        return data.ToArray();
    }

    public TextureFile ToTexture() => new(width, height, TextureFormat.Rgba8, MemoryMarshal.AsBytes(Pixels.AsSpan()).ToArray());

    public void CopyTo(Bitmap page, int x, int y)
    {
        // The bitmap must fit at x, y: a row that is too wide would run on into the page's next
        // row.
        for (var row = 0; row < height; row++) Pixels.AsSpan(row * width, width).CopyTo(page.Pixels.AsSpan((y + row) * page.Width + x));
    }
}
