using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine;

/// <summary>What waits for the graphics card: a picture and its smaller copies, without the first ones of them.</summary>
sealed record CardPixels(IMemoryOwner<byte> Memory, int LeftOut);

/// <summary>The pixels of a picture as the graphics card takes them, top row first. Colours are not multiplied by alpha.</summary>
/// <remarks>
/// The file: "TEX", the format as a byte, width and height as 32-bit numbers, low byte first, then all rows in one deflate stream. It reads many times faster than a PNG.
/// With the format's highest bit set, all smaller copies come first, in a stream of their own behind its length: a small window needs no more than these.
/// </remarks>
public sealed record TextureFile(int Width, int Height, TextureFormat Format, byte[] Pixels)
{
    public const string Ending = ".tex";
    public const int HeadSize = 12;
    const int cLargest = 16384, cHasCopies = 0x80, CopiesAt = HeadSize + 4;

    public static int PixelSize(TextureFormat format) => format switch
    {
        TextureFormat.Gray8 => 1,
        TextureFormat.GrayAlpha8 or TextureFormat.R16F => 2,
        TextureFormat.Rgb8 => 3,
        TextureFormat.Rgb16F => 6,
        TextureFormat.Rgba16F => 8,
        TextureFormat.Rgba32F => 16,
        _ => 4,
    };

    public static (int Width, int Height, TextureFormat Format) ReadHead(ReadOnlySpan<byte> head)
    {
        if (head.Length < HeadSize || !head.StartsWith("TEX"u8)) throw new InvalidDataException("not a texture file");
        var format = (TextureFormat)(head[3] & ~cHasCopies);
        int width = BinaryPrimitives.ReadInt32LittleEndian(head[4..]), height = BinaryPrimitives.ReadInt32LittleEndian(head[8..]);
        if (!Enum.IsDefined(format) || width is < 1 or > cLargest || height is < 1 or > cLargest) throw new InvalidDataException($"a texture of {width} x {height}, format {head[3]}");
        return (width, height, format);
    }

    public static TextureFile Read(byte[] file)
    {
        var (width, height, format) = ReadHead(file);
        var pixels = new byte[width * height * PixelSize(format)];
        using MemoryStream stream = new(file);
        Unpack(stream, PixelsAt(stream), pixels);
        return new(width, height, format, pixels);
    }

    /// <summary>
    /// The pixels, where the format allows it with all smaller copies behind them. The first ones of these may be left out:
    /// then no more is read of most files than what is wanted.
    /// </summary>
    internal static CardPixels ReadForCard(Stream file, int leftOut = 0)
    {
        Span<byte> head = stackalloc byte[HeadSize];
        file.Position = 0;
        file.ReadExactly(head);
        var (width, height, format) = ReadHead(head);
        var whole = width * height * PixelSize(format);
        var pixelsAt = PixelsAt(file);
        if (!Mipmaps.Can(format)) return Fill(whole, pixels => Unpack(file, pixelsAt, pixels), 0);
        var all = Mipmaps.Size(width, height, format);
        leftOut = Math.Min(leftOut, Mipmaps.Levels(width, height) - 1);
        var at = Mipmaps.Find(leftOut, width, height, format).At;
        var hasCopies = pixelsAt > HeadSize;
        if (hasCopies && leftOut > 0) return Fill(all - at, pixels => Unpack(file, CopiesAt, pixels, at - whole), leftOut);
        var chain = Fill(all, pixels =>
        {
            if (hasCopies) Unpack(file, CopiesAt, pixels[whole..]);
            Unpack(file, pixelsAt, pixels[..whole]);
            if (!hasCopies) Mipmaps.Fill(width, height, format, pixels);
        }, 0);
        if (leftOut == 0) return chain;
        using (chain.Memory) return Fill(all - at, pixels => chain.Memory.Memory.Span[at..].CopyTo(pixels), leftOut);
    }

    static CardPixels Fill(int size, Action<Span<byte>> fill, int leftOut)
    {
        OutsideMemory memory = new(size);
        try
        {
            fill(memory.GetSpan());
            return new(memory, leftOut);
        }
        catch
        {
            ((IDisposable)memory).Dispose();
            throw;
        }
    }

    /// <summary>Where the pixels' own stream begins.</summary>
    static int PixelsAt(Stream file)
    {
        file.Position = 3;
        if ((file.ReadByte() & cHasCopies) == 0) return HeadSize;
        Span<byte> length = stackalloc byte[4];
        file.Position = HeadSize;
        file.ReadExactly(length);
        var at = CopiesAt + (long)BinaryPrimitives.ReadUInt32LittleEndian(length);
        return at <= file.Length ? (int)at : throw new InvalidDataException("a texture file that is cut off");
    }

    static void Unpack(Stream file, int from, Span<byte> to, int skipped = 0)
    {
        file.Position = from;
        using DeflateStream data = new(file, CompressionMode.Decompress, true);
        Span<byte> some = stackalloc byte[4096];
        for (; skipped > 0; skipped -= Math.Min(skipped, some.Length)) data.ReadExactly(some[..Math.Min(skipped, some.Length)]);
        data.ReadExactly(to);
    }

    /// <param name="copies">For pictures that are mostly shown smaller than they are.</param>
    public byte[] Write(bool copies = false)
    {
        using var to = new MemoryStream();
        Span<byte> head = stackalloc byte[HeadSize];
        "TEX"u8.CopyTo(head);
        head[3] = (byte)((int)Format | (copies ? cHasCopies : 0));
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], Width);
        BinaryPrimitives.WriteInt32LittleEndian(head[8..], Height);
        to.Write(head);
        if (copies)
        {
            var smaller = Pack(Mipmaps.Chain(Width, Height, Format, Pixels).AsSpan(Pixels.Length));
            Span<byte> length = stackalloc byte[4];
            BinaryPrimitives.WriteInt32LittleEndian(length, smaller.Length);
            to.Write(length);
            to.Write(smaller);
        }
        to.Write(Pack(Pixels));
        return to.ToArray();
    }

    static byte[] Pack(ReadOnlySpan<byte> pixels)
    {
        using var to = new MemoryStream();
        using (var data = new DeflateStream(to, CompressionLevel.Optimal, true)) data.Write(pixels);
        return to.ToArray();
    }
}
