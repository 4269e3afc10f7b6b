using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Smaller and smaller copies of a picture, each half as large. Made here, since software renderers take seconds for large ones.</summary>
static class Mipmaps
{
    public static bool Can(TextureFormat format) => format is TextureFormat.Gray8 or TextureFormat.GrayAlpha8 or TextureFormat.Rgb8 or TextureFormat.Rgba8;

    public static int Levels(int width, int height) => 32 - int.LeadingZeroCount(Math.Max(width, height));

    /// <summary>How many bytes a picture takes with all its copies.</summary>
    public static int Size(int width, int height, TextureFormat format)
    {
        var whole = 0;
        for (var level = Levels(width, height); level > 0; level--, width = Math.Max(1, width / 2), height = Math.Max(1, height / 2)) whole += width * height;
        return whole * TextureFile.PixelSize(format);
    }

    /// <summary>Where one of the copies begins behind the picture, and how large it is.</summary>
    public static (int At, int Width, int Height) Find(int level, int width, int height, TextureFormat format)
    {
        var at = 0;
        for (; level > 0; level--, width = Math.Max(1, width / 2), height = Math.Max(1, height / 2)) at += width * height * TextureFile.PixelSize(format);
        return (at, width, height);
    }

    /// <summary>The picture with all copies behind it.</summary>
    public static byte[] Chain(int width, int height, TextureFormat format, ReadOnlySpan<byte> pixels)
    {
        var chain = new byte[Size(width, height, format)];
        pixels[..(width * height * TextureFile.PixelSize(format))].CopyTo(chain);
        Fill(width, height, format, chain);
        return chain;
    }

    /// <summary>Writes all copies behind the picture, down to a single pixel.</summary>
    public static void Fill(int width, int height, TextureFormat format, Span<byte> chain)
    {
        var size = TextureFile.PixelSize(format);
        var from = 0;
        while (width > 1 || height > 1)
        {
            int w = Math.Max(1, width / 2), h = Math.Max(1, height / 2), to = from + width * height * size;
            for (var y = 0; y < h; y++)
            {
                var upper = chain.Slice(from + y * 2 * width * size, width * size);
                var lower = height > 1 ? chain.Slice(from + (y * 2 + 1) * width * size, width * size) : upper;
                Halve(upper, lower, chain.Slice(to + y * w * size, w * size), size, width > 1 ? size : 0);
            }
            (width, height, from) = (w, h, to);
        }
    }

    static void Halve(ReadOnlySpan<byte> upper, ReadOnlySpan<byte> lower, Span<byte> to, int size, int next)
    {
        if (size == 4 && next == 4)
        {
            // Two channels at a time in one number: their sums need ten bits each.
            const uint half = 0x00FF00FF, round = 0x00020002;
            var above = MemoryMarshal.Cast<byte, uint>(upper);
            var below = MemoryMarshal.Cast<byte, uint>(lower);
            var pixels = MemoryMarshal.Cast<byte, uint>(to);
            for (var x = 0; x < pixels.Length; x++)
            {
                uint p = above[x * 2], q = above[x * 2 + 1], r = below[x * 2], s = below[x * 2 + 1];
                var even = (p & half) + (q & half) + (r & half) + (s & half) + round;
                var odd = (p >> 8 & half) + (q >> 8 & half) + (r >> 8 & half) + (s >> 8 & half) + round;
                pixels[x] = even >> 2 & half | (odd >> 2 & half) << 8;
            }
            return;
        }
        for (int x = 0, at = 0; x < to.Length; x += size, at += size + next)
            for (var i = at; i < at + size; i++) to[x + i - at] = (byte)(upper[i] + upper[i + next] + lower[i] + lower[i + next] + 2 >> 2);
    }
}
