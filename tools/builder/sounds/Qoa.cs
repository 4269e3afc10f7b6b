/*
 * Packs 16-bit samples into big-endian words of 8 bytes: a file header, then frames with a header,
 * the state of each predictor and the slices of the channels in turn. Slice guesses each sample
 * from the four before it and stores only a coarse code for the miss. Predictors learn from the
 * rebuilt samples, which a decoder has too, and go on from slice to slice, so the slices must be
 * encoded in order.
 */
using System.Buffers.Binary;

namespace TeeSurge.Builder;

/// <summary>Writes sounds in the "Quite OK Audio" format: a fifth of a WAV, and quick to read.</summary>
static class Qoa
{
    const int cSlice = 20, cFrame = 256 * cSlice;
    static readonly int[] sScales = [1, 7, 21, 45, 84, 138, 211, 304, 421, 562, 731, 928, 1157, 1419, 1715, 2048];
    /// <summary>
    /// 65536 / scale, rounded up, so that Divide can multiply and shift: 7 gives 9363.
    /// </summary>
    static readonly int[] sReciprocals = [.. sScales.Select(s => (65536 + s - 1) / s)];
    /// <summary>
    /// A code is an index into sSteps: a quotient of -3 gives code 3, which stands for -2.5 scales.
    /// </summary>
    static readonly int[] sCodes = [7, 7, 7, 5, 5, 3, 3, 1, 0, 0, 2, 2, 4, 4, 6, 6, 6]; // for -8 to 8
    static readonly float[] sSteps = [.75f, -.75f, 2.5f, -2.5f, 4.5f, -4.5f, 7, -7];
    static readonly int[][] sValues = [.. sScales.Select(s => sSteps.Select(f => (int)MathF.Round(f * s, MidpointRounding.AwayFromZero)).ToArray())];

    struct Predictor
    {
        public int H0, H1, H2, H3, W0, W1, W2, W3;

        public readonly int Next => W0 * H0 + W1 * H1 + W2 * H2 + W3 * H3 >> 13;

        /// <summary>
        /// Moves each weight by a sixteenth of the residual: up if its old sample has the same
        /// sign, else down.
        /// </summary>
        public void Learn(int sample, int residual)
        {
            var d = residual >> 4;
            W0 += H0 < 0 ? -d : d;
            W1 += H1 < 0 ? -d : d;
            W2 += H2 < 0 ? -d : d;
            W3 += H3 < 0 ? -d : d;
            (H0, H1, H2, H3) = (H1, H2, H3, sample);
        }
    }

    /// <param name="channels">One or two of equal length.</param>
    public static byte[] Encode(short[][] channels, int rate)
    {
        var count = channels[0].Length;
        using var file = new MemoryStream();
        Span<byte> word = stackalloc byte[8];
        void Put(Span<byte> to, ulong value)
        {
            BinaryPrimitives.WriteUInt64BigEndian(to, value);
            file.Write(to);
        }
        Put(word, (ulong)0x716f6166 << 32 | (uint)count); // "qoaf"
        var predictors = new Predictor[channels.Length];
        // In units of 8192 these weights are -1 and 2, which goes on in a straight line: after 100
        // and 110 the guess is 120.
        Array.Fill(predictors, new() { W2 = -(1 << 13), W3 = 1 << 14 });
        var scales = new int[channels.Length];
        for (var start = 0; start < count; start += cFrame)
        {
            int length = Math.Min(cFrame, count - start), slices = (length + cSlice - 1) / cSlice;
            var size = 8 + channels.Length * (16 + slices * 8);
            Put(word, (ulong)channels.Length << 56 | (ulong)rate << 32 | (ulong)length << 16 | (uint)size);
            foreach (ref var p in predictors.AsSpan())
            {
                Put(word, Four(p.H0, p.H1, p.H2, p.H3));
                Put(word, Four(p.W0, p.W1, p.W2, p.W3));
            }
            for (var at = start; at < start + length; at += cSlice)
                for (var c = 0; c < channels.Length; c++)
                    Put(word, Slice(channels[c].AsSpan(at, Math.Min(cSlice, start + length - at)), ref predictors[c], ref scales[c]));
        }
        return file.ToArray();
    }

    static ulong Four(int a, int b, int c, int d) => (ulong)(ushort)a << 48 | (ulong)(ushort)b << 32 | (ulong)(ushort)c << 16 | (ushort)d;

    // Tries all scales and takes the one with the smallest error.
    static ulong Slice(ReadOnlySpan<short> samples, ref Predictor predictor, ref int scale)
    {
        ulong best = 0, bestError = ulong.MaxValue;
        var bestPredictor = predictor;
        var first = scale; // most likely the same again, which ends the other tries early
        for (var n = 0; n < sScales.Length; n++)
        {
            var s = (n + first) % sScales.Length;
            var p = predictor;
            var bits = (ulong)s;
            var error = 0ul;
            foreach (var sample in samples)
            {
                var guess = p.Next;
                var code = sCodes[Math.Clamp(Divide(sample - guess, s), -8, 8) + 8];
                var value = sValues[s][code];
                var heard = Math.Clamp(guess + value, short.MinValue, short.MaxValue);
                long off = sample - heard;
                // Weights that grow too large would overflow the decoder's.
                var wild = Math.Max(0, (int)((long)p.W0 * p.W0 + (long)p.W1 * p.W1 + (long)p.W2 * p.W2 + (long)p.W3 * p.W3 >> 18) - 0x8ff);
                // The weights at the start give 1280, less than the limit of 2303, and cost
                // nothing.
                error += (ulong)(off * off) + (ulong)((long)wild * wild);
                if (error > bestError) break;
                p.Learn(heard, value);
                bits = bits << 3 | (uint)code;
            }
            // A try that was broken off ends here too, so its unfinished bits are never taken.
            if (error >= bestError) continue;
            (best, bestError, bestPredictor, scale) = (bits, error, p, s);
        }
        predictor = bestPredictor;
        // Four bits of scale and 20 codes of three bits fill the word. A last slice of 5 samples
        // moves up by 45 bits, so that its scale still stands on top.
        return best << (cSlice - samples.Length) * 3;
    }

    // Rounds away from zero, since the smallest step is not zero.
    static int Divide(int value, int scale)
    {
        // Rounds to the nearest; only a 0 for a value that isn't 0 then becomes 1 or -1. For 2 / 7
        // this is 51494 >> 16 = 0, and 1 is returned.
        var n = (int)((long)value * sReciprocals[scale] + (1 << 15) >> 16);
        return n + Math.Sign(value) - Math.Sign(n);
    }
}
