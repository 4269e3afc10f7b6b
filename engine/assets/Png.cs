/*
 * Writes RGBA pixels as a PNG of three chunks: header, compressed rows and end mark. Write packs
 * the rows in memory first, because a chunk's length precedes its data. Chunk frames each part and
 * uses Crc, with its table, for the checksum.
 */
using System.Buffers.Binary;
using System.IO.Compression;

namespace Engine;

/// <summary>Reads and writes pictures.</summary>
public static partial class Png
{
    static readonly byte[] sSignature = [0x89, (byte)'P', (byte)'N', (byte)'G', 13, 10, 26, 10];

    /// <param name="pixels">RGBA, top row first; alpha is written as it is.</param>
    public static void Write(string file, int width, int height, ReadOnlySpan<byte> pixels)
    {
        using var data = new MemoryStream();
        // Closing the zlib stream writes out its last bytes, so this must happen before the data
        // is taken; true leaves the memory stream open.
        using (var zip = new ZLibStream(data, CompressionLevel.Fastest, true))
        {
            for (var y = 0; y < height; y++)
            {
                // Filter 0: the row is stored without prediction.
                zip.WriteByte(0);
                zip.Write(pixels.Slice(y * width * 4, width * 4));
            }
        }
        using var to = File.Create(file);
        to.Write(sSignature);
        Span<byte> head = stackalloc byte[13];
        BinaryPrimitives.WriteInt32BigEndian(head, width);
        BinaryPrimitives.WriteInt32BigEndian(head[4..], height);
        head[8] = 8;
        head[9] = 6;
        Chunk(to, "IHDR"u8, head);
        Chunk(to, "IDAT"u8, data.ToArray());
        Chunk(to, "IEND"u8, []);
    }

    static void Chunk(Stream to, ReadOnlySpan<byte> name, ReadOnlySpan<byte> data)
    {
        Span<byte> number = stackalloc byte[4];
        BinaryPrimitives.WriteInt32BigEndian(number, data.Length);
        to.Write(number);
        to.Write(name);
        to.Write(data);
        // The length counts the data alone, but the checksum covers name and data, so the first
        // result feeds the second call. Only the end is inverted.
        BinaryPrimitives.WriteUInt32BigEndian(number, ~Crc(Crc(uint.MaxValue, name), data));
        to.Write(number);
    }

    /// <summary>
    /// Each entry holds the effect of eight single-bit steps, so Crc handles a byte with one
    /// lookup.
    /// </summary>
    static readonly uint[] sTable = [.. Enumerable.Range(0, 256).Select(n =>
    {
        var c = (uint)n;
        for (var k = 0; k < 8; k++) c = (c & 1) != 0 ? 0xEDB88320 ^ c >> 1 : c >> 1;
        return c;
    })];

    static uint Crc(uint crc, ReadOnlySpan<byte> data)
    {
        foreach (var b in data) crc = sTable[(crc ^ b) & 255] ^ crc >> 8;
        return crc;
    }
}
