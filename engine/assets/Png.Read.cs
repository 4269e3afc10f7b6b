/*
 * Turns PNG bytes into a four-byte-a-pixel texture in three passes. Read walks the chunks, checks
 * the header and joins the compressed data, which it then unpacks into rows. Unfilter adds each
 * byte's prediction back, and Pixels widens the result to red, green, blue and alpha. Damaged or
 * unsupported input ends in an exception, so no partly read texture is returned.
 */
using System.Buffers.Binary;
using System.IO.Compression;
using System.Text;

namespace Engine;

public static partial class Png
{
    const int cLargestSide = 4096;

    /// <summary>Reads a picture with eight bits a channel, as four bytes a pixel. Raises an error for other files.</summary>
    public static Texture Read(ReadOnlySpan<byte> file)
    {
        if (!file.StartsWith(sSignature)) throw new InvalidDataException("no PNG file");
        int width = 0, height = 0, kind = 0;
        byte[] palette = [], alpha = [];
        using MemoryStream packed = new();
        // Length, name and checksum take four bytes each, so every chunk has 12 bytes besides its
        // data.
        for (var at = sSignature.Length; at + 12 <= file.Length;)
        {
            var length = BinaryPrimitives.ReadInt32BigEndian(file[at..]);
            // Subtracting keeps a huge length from overflowing, as adding it to the position
            // could.
            if (length < 0 || length > file.Length - at - 12) throw new InvalidDataException("a chunk beyond the end");
            var data = file.Slice(at + 8, length);
            switch (Encoding.ASCII.GetString(file.Slice(at + 4, 4)))
            {
                case "IHDR":
                    if (length < 13 || data[8] != 8 || data[12] != 0) throw new InvalidDataException("not eight bits a channel, or interlaced");
                    (width, height, kind) = (BinaryPrimitives.ReadInt32BigEndian(data), BinaryPrimitives.ReadInt32BigEndian(data[4..]), data[9]);
                    // The limit also keeps the sizes below within an int: 4096 * (4096 * 4 + 1) is
                    // about 67 million.
                    if (width is < 1 or > cLargestSide || height is < 1 or > cLargestSide) throw new InvalidDataException($"{width} x {height} pixels");
                    break;
                case "PLTE": palette = data.ToArray(); break;
                case "tRNS": alpha = data.ToArray(); break;
                // The chunks form one zlib stream that may be cut anywhere, so they are joined
                // before unpacking.
                case "IDAT": packed.Write(data); break;
            }
            at += length + 12;
        }
        var channels = kind switch { 0 or 3 => 1, 4 => 2, 2 => 3, 6 => 4, _ => throw new InvalidDataException($"colour type {kind}") };
        if (width == 0) throw new InvalidDataException("no header");
        packed.Position = 0;
        // A filter byte leads each row: two RGB pixels take 7 bytes.
        var rows = new byte[height * (width * channels + 1)];
        using (ZLibStream stream = new(packed, CompressionMode.Decompress)) stream.ReadExactly(rows);
        return new(width, height, TextureFormat.Rgba8, Pixels(Unfilter(rows, width * channels, height, channels), width * height, kind, palette, alpha));
    }

    /// <summary>Each row names how its bytes were predicted from those to the left and above.</summary>
    static byte[] Unfilter(byte[] rows, int stride, int height, int channels)
    {
        var plain = new byte[stride * height];
        for (var y = 0; y < height; y++)
        {
            var filter = rows[y * (stride + 1)];
            for (var x = 0; x < stride; x++)
            {
                var at = y * stride + x;
                // Neighbours come from bytes already restored, so rows must run downwards and
                // bytes rightwards. Left is the same channel one pixel earlier; whatever lies
                // outside the picture counts as 0.
                int left = x >= channels ? plain[at - channels] : 0, up = y > 0 ? plain[at - stride] : 0, corner = x >= channels && y > 0 ? plain[at - stride - channels] : 0;
                var guess = filter switch { 0 => 0, 1 => left, 2 => up, 3 => (left + up) / 2, 4 => Nearest(left, up, corner), _ => throw new InvalidDataException($"filter {filter}") };
                // The sum wraps at 256: 200 + 100 gives 44.
                plain[at] = (byte)(rows[y * (stride + 1) + 1 + x] + guess);
            }
        }
        return plain;
    }

    /// <summary>
    /// Picks the neighbour closest to left + up - corner; ties go to left, then up. With 10, 20 and
    /// 12 the guess is 18, the distances are 8, 2 and 6, and up wins.
    /// </summary>
    static int Nearest(int left, int up, int corner)
    {
        int guess = left + up - corner, byLeft = Math.Abs(guess - left), byUp = Math.Abs(guess - up), byCorner = Math.Abs(guess - corner);
        return byLeft <= byUp && byLeft <= byCorner ? left : byUp <= byCorner ? up : corner;
    }

    /// <summary>
    /// Kind 6 already has the wanted layout and returns the same array. A palette index needs three
    /// whole bytes: index 5 reads 15 to 17. Indices beyond the alpha list are opaque.
    /// </summary>
    static byte[] Pixels(byte[] plain, int count, int kind, byte[] palette, byte[] alpha)
    {
        if (kind == 6) return plain;
        var pixels = new byte[count * 4];
        for (var i = 0; i < count; i++)
        {
            var (r, g, b, a) = kind switch
            {
                0 => (plain[i], plain[i], plain[i], (byte)255),
                4 => (plain[i * 2], plain[i * 2], plain[i * 2], plain[i * 2 + 1]),
                2 => (plain[i * 3], plain[i * 3 + 1], plain[i * 3 + 2], (byte)255),
                _ when plain[i] * 3 + 2 >= palette.Length => throw new InvalidDataException("a colour that isn't in the palette"),
                _ => (palette[plain[i] * 3], palette[plain[i] * 3 + 1], palette[plain[i] * 3 + 2], plain[i] < alpha.Length ? alpha[plain[i]] : (byte)255),
            };
            (pixels[i * 4], pixels[i * 4 + 1], pixels[i * 4 + 2], pixels[i * 4 + 3]) = (r, g, b, a);
        }
        return pixels;
    }
}
