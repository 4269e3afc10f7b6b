using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>Measures in a large black and white drawing how far each pixel of a small picture lies from the outline. Keeps its buffers for the next one.</summary>
sealed class DistanceField
{
    byte[] toOutside = [], toInside = [];
    float[] squares = [], rowOut = [], rowIn = [], from = [], half = [];
    int[] foot = [];

    /// <param name="drawing">0 outside and 255 inside, <paramref name="over"/> times as wide and high as the result.</param>
    /// <param name="reach">The distance, in pixels of the result, that 0 and 255 stand for; at most 255 pixels of the drawing.</param>
    public byte[] Measure(ReadOnlySpan<byte> drawing, int width, int height, int over, float reach)
    {
        int wide = width * over;
        Grow(drawing.Length, wide);
        Columns(drawing, 255, toOutside, wide);
        Columns(drawing, 0, toInside, wide);
        var field = new byte[width * height];
        for (var y = 0; y < height; y++)
        {
            // The centre of a small pixel is the corner between four large ones.
            var sums = new float[width];
            for (var j = over / 2 - 1; j <= over / 2; j++)
            {
                var start = (y * over + j) * wide;
                Row(toOutside.AsSpan(start, wide), rowOut);
                Row(toInside.AsSpan(start, wide), rowIn);
                for (var x = 0; x < width; x++)
                    for (var i = x * over + over / 2 - 1; i <= x * over + over / 2; i++)
                        sums[x] += rowOut[i] > 0 ? rowOut[i] - .5f : .5f - rowIn[i]; // the outline runs between the pixels
            }
            for (var x = 0; x < width; x++) field[y * width + x] = (byte)Math.Clamp(MathF.Round(127.5f + sums[x] / 4 / over / reach * 127.5f), 0, 255);
        }
        return field;
    }

    void Grow(int area, int wide)
    {
        if (toOutside.Length < area) (toOutside, toInside) = (new byte[area], new byte[area]);
        if (foot.Length >= wide) return;
        (squares, rowOut, rowIn, from, foot) = (new float[wide], new float[wide], new float[wide], new float[wide + 1], new int[wide]);
        half = [.. Enumerable.Range(0, wide).Select(n => .5f / n)];
    }

    // How far the next pixel of the other kind lies up or down, at most 255. A pixel of the kind has 1 or more, others 0.
    static void Columns(ReadOnlySpan<byte> drawing, byte kind, byte[] to, int wide)
    {
        var turn = new Vector<byte>((byte)~kind);
        to.AsSpan(0, drawing.Length).Fill(255);
        for (var down = 1; down >= 0; down--)
        {
            var step = down == 1 ? wide : -wide;
            for (var row = down == 1 ? 0 : drawing.Length - wide; row >= 0 && row < drawing.Length; row += step)
            {
                var before = row - step;
                var edge = before < 0 || before >= drawing.Length;
                for (var x = 0; x < wide; x += Vector<byte>.Count)
                {
                    var i = row + Math.Min(x, wide - Vector<byte>.Count);
                    var next = edge ? new Vector<byte>(255) : Vector.Min(new Vector<byte>(to, i - step), new Vector<byte>(254)) + Vector<byte>.One;
                    Vector.Min(new Vector<byte>(to, i), next & (new Vector<byte>(drawing[i..]) ^ turn)).CopyTo(to, i);
                }
            }
        }
    }

    // The lower envelope of the parabolas that stand on the columns.
    void Row(ReadOnlySpan<byte> columns, float[] result)
    {
        for (var x = 0; x < columns.Length; x++) squares[x] = columns[x] * columns[x];
        var last = 0;
        foot[0] = 0;
        from[0] = float.MinValue;
        for (var x = 1; x < columns.Length; x++)
        {
            float cut;
            while (true)
            {
                var f = foot[last];
                cut = (squares[x] + x * x - squares[f] - f * f) * half[x - f];
                if (cut > from[last]) break;
                last--;
            }
            foot[++last] = x;
            from[last] = cut;
        }
        from[last + 1] = float.MaxValue;
        for (int x = 0, k = 0; x < columns.Length; x++)
        {
            while (from[k + 1] < x) k++;
            result[x] = MathF.Sqrt((x - foot[k]) * (x - foot[k]) + squares[foot[k]]);
        }
    }
}
