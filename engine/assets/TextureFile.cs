using System.Buffers;
using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine;

/// <summary>What waits for the graphics card: a picture and its smaller copies, without the first ones of them.</summary>
sealed record CardPixels(IMemoryOwner<byte> Memory, int LeftOut);

/// <summary>The pixels of a picture as the graphics card takes them, top row first. Colours are not multiplied by alpha.</summary>
/// <remarks>The file: "TEX", the format as a byte, width and height as 32-bit numbers, low byte first, then all rows in one deflate stream. It reads many times faster than a PNG.</remarks>
public sealed record TextureFile(int Width, int Height, TextureFormat Format, byte[] Pixels)
{
    public const string Ending = ".tex";
    public const int HeadSize = 12;
    const int cLargest = 16384;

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
        var format = (TextureFormat)head[3];
        int width = BinaryPrimitives.ReadInt32LittleEndian(head[4..]), height = BinaryPrimitives.ReadInt32LittleEndian(head[8..]);
        if (!Enum.IsDefined(format) || width is < 1 or > cLargest || height is < 1 or > cLargest) throw new InvalidDataException($"a texture of {width} x {height}, format {head[3]}");
        return (width, height, format);
    }

    public static TextureFile Read(byte[] file)
    {
        var (width, height, format) = ReadHead(file);
        var pixels = new byte[width * height * PixelSize(format)];
        ReadPixels(file, pixels);
        return new(width, height, format, pixels);
    }

    /// <summary>The pixels, where the format allows it with all smaller copies behind them. The first ones of these may be left out.</summary>
    internal static CardPixels ReadForCard(byte[] file, int leftOut = 0)
    {
        var (width, height, format) = ReadHead(file);
        var all = ReadAll(file, width, height, format);
        if (leftOut == 0 || !Mipmaps.Can(format)) return new(all, 0);
        using (all)
        {
            var rest = all.Memory.Span[Mipmaps.Find(leftOut, width, height, format).At..];
            var memory = new OutsideMemory(rest.Length);
            rest.CopyTo(memory.GetSpan());
            return new(memory, leftOut);
        }
    }

    static IMemoryOwner<byte> ReadAll(byte[] file, int width, int height, TextureFormat format)
    {
        var whole = width * height * PixelSize(format);
        var memory = new OutsideMemory(Mipmaps.Can(format) ? Mipmaps.Size(width, height, format) : whole);
        try
        {
            var pixels = memory.GetSpan();
            ReadPixels(file, pixels[..whole]);
            if (pixels.Length > whole) Mipmaps.Fill(width, height, format, pixels);
            return memory;
        }
        catch
        {
            ((IDisposable)memory).Dispose();
            throw;
        }
    }

    static void ReadPixels(byte[] file, Span<byte> pixels)
    {
        using var data = new DeflateStream(new MemoryStream(file, HeadSize, file.Length - HeadSize), CompressionMode.Decompress);
        data.ReadExactly(pixels);
    }

    public byte[] Write()
    {
        using var to = new MemoryStream();
        Span<byte> head = stackalloc byte[HeadSize];
        "TEX"u8.CopyTo(head);
        head[3] = (byte)Format;
        BinaryPrimitives.WriteInt32LittleEndian(head[4..], Width);
        BinaryPrimitives.WriteInt32LittleEndian(head[8..], Height);
        to.Write(head);
        using (var data = new DeflateStream(to, CompressionLevel.Optimal, true)) data.Write(Pixels);
        return to.ToArray();
    }
}
