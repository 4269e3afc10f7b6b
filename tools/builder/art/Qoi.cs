/*
 * Turns a bitmap into a QOI file held in one byte array. A single pass compares each pixel with
 * the one before it and with a table of 64 colours met earlier, and writes the first kind of chunk
 * that fits. A decoder rebuilds the same state from the chunks, so its updates must follow the
 * format exactly.
 */
namespace TeeSurge.Builder;

/// <summary>Writes pictures in the "Quite OK Image" format: a little larger than PNG and many times faster to read.</summary>
static class Qoi
{
    public static byte[] Encode(Bitmap picture)
    {
        var pixels = picture.Pixels;
        // The worst case is five bytes for a pixel, between a header of 14 bytes and an end mark
        // of 8.
        var to = new byte[14 + pixels.Length * 5 + 8];
        "qoif"u8.CopyTo(to);
        System.Buffers.Binary.BinaryPrimitives.WriteInt32BigEndian(to.AsSpan(4), picture.Width);
        System.Buffers.Binary.BinaryPrimitives.WriteInt32BigEndian(to.AsSpan(8), picture.Height);
        to[12] = 4;
        var at = 14;
        Span<uint> seen = stackalloc uint[64];
        var last = 0xff000000u;
        var run = 0;
        for (var i = 0; i < pixels.Length; i++)
        {
            var p = pixels[i];
            if (p == last)
            {
                // A run stops at 62, written as 0xfd, because 63 and 64 would give 0xfe and 0xff,
                // which mark whole colours.
                if (++run < 62 && i + 1 < pixels.Length) continue;
                to[at++] = (byte)(0xc0 | run - 1);
                run = 0;
                continue;
            }
            if (run > 0) to[at++] = (byte)(0xc0 | run - 1);
            run = 0;
            byte r = (byte)p, g = (byte)(p >> 8), b = (byte)(p >> 16), a = (byte)(p >> 24);
            var slot = (r * 3 + g * 5 + b * 7 + a * 11) % 64;
            if (seen[slot] == p) to[at++] = (byte)slot;
            else
            {
                seen[slot] = p;
                if (a != last >> 24)
                {
                    to[at++] = 0xff;
                    (to[at], to[at + 1], to[at + 2], to[at + 3]) = (r, g, b, a);
                    at += 4;
                }
                else
                {
                    // Differences wrap at a byte: 0 after 255 counts as 1, since decoders add
                    // modulo 256.
                    int dr = (sbyte)(r - (byte)last), dg = (sbyte)(g - (byte)(last >> 8)), db = (sbyte)(b - (byte)(last >> 16));
                    int rg = (sbyte)(dr - dg), bg = (sbyte)(db - dg);
                    // Differences of 1, 0 and -1 become 3, 2 and 1, together 0x79.
                    if (dr is >= -2 and < 2 && dg is >= -2 and < 2 && db is >= -2 and < 2) to[at++] = (byte)(0x40 | dr + 2 << 4 | dg + 2 << 2 | db + 2);
                    else if (dg is >= -32 and < 32 && rg is >= -8 and < 8 && bg is >= -8 and < 8)
                    {
                        to[at++] = (byte)(0x80 | dg + 32);
                        to[at++] = (byte)(rg + 8 << 4 | bg + 8);
                    }
                    else
                    {
                        to[at++] = 0xfe;
                        (to[at], to[at + 1], to[at + 2]) = (r, g, b);
                        at += 3;
                    }
                }
            }
            last = p;
        }
        to[at + 7] = 1; // seven zeros and a one end the file
        return to[..(at + 8)];
    }
}
