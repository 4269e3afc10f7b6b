namespace TeeSurge.Builder;

/// <summary>Two channels that voices are added to. A looping one goes on at its start when a voice runs over its end.</summary>
sealed class Mix(bool loop)
{
    public const int Rate = 44100;
    public float[] Left { get; private set; } = [];
    public float[] Right { get; private set; } = [];
    public int Length { get; private set; }

    public Mix(float seconds) : this(true) => Grow((int)(seconds * Rate));

    void Grow(int length)
    {
        if (length > Left.Length)
        {
            var room = Math.Max(length, Left.Length * 2);
            float[] left = new float[room], right = new float[room];
            Left.CopyTo(left, 0);
            Right.CopyTo(right, 0);
            (Left, Right) = (left, right);
        }
        Length = Math.Max(Length, length);
    }

    public void Add(float[] voice, int count, float seconds, float pan)
    {
        var start = (int)(seconds * Rate);
        if (!loop) Grow(start + count);
        // Equal power, so that a voice in the middle is as loud as one at the side.
        float left = MathF.Cos((pan + 1) * MathF.PI / 4) * 1.414f, right = MathF.Sin((pan + 1) * MathF.PI / 4) * 1.414f;
        for (var i = 0; i < count; i++)
        {
            var at = start + i;
            if (at >= Length) at %= Length;
            Left[at] += voice[i] * left;
            Right[at] += voice[i] * right;
        }
    }

    /// <summary>Adds the echo of a room: how loud, and how many seconds it can be heard.</summary>
    public void AddRoom(float loudness, float seconds)
    {
        if (loudness <= 0) return;
        if (!loop) Grow(Length + (int)(seconds * Rate));
        Echo(Left, 0);
        Echo(Right, 23); // other lengths for the other ear make the room wide

        void Echo(float[] channel, int shift)
        {
            int[] lengths = [1557 + shift, 1617 + shift, 1491 + shift, 1422 + shift, 1277 + shift, 1356 + shift];
            var lines = lengths.Select(l => new float[l]).ToArray();
            var damped = new float[lengths.Length];
            var keep = lengths.Select(l => MathF.Pow(.001f, l / (seconds * Rate))).ToArray();
            float[][] blurs = [new float[225 + shift], new float[556 + shift], new float[441 + shift]];
            var echo = new float[Length];
            // In a loop the echo of the end is there from the start: the first round only fills the lines.
            for (var round = loop ? 0 : 1; round < 2; round++)
                for (var i = 0; i < Length; i++)
                {
                    var sum = 0f;
                    for (var l = 0; l < lines.Length; l++)
                    {
                        ref var cell = ref lines[l][(i + round * Length) % lengths[l]];
                        sum += cell;
                        damped[l] += (cell - damped[l]) * .7f;
                        cell = channel[i] * .2f + damped[l] * keep[l];
                    }
                    foreach (var blur in blurs)
                    {
                        ref var cell = ref blur[(i + round * Length) % blur.Length];
                        var blurred = cell - sum * .5f;
                        cell = sum + blurred * .5f;
                        sum = blurred;
                    }
                    if (round == 1) echo[i] = sum;
                }
            for (var i = 0; i < Length; i++) channel[i] += echo[i] * loudness;
        }
    }

    /// <summary>The finished sound file, as loud as told. One channel if both are the same.</summary>
    public byte[] Write(float level)
    {
        var loudest = 1e-6f;
        for (var i = 0; i < Length; i++) loudest = Math.Max(loudest, Math.Max(Math.Abs(Left[i]), Math.Abs(Right[i])));
        var end = Length;
        // A tail that nobody hears only takes room.
        if (!loop) while (end > 1 && Math.Max(Math.Abs(Left[end - 1]), Math.Abs(Right[end - 1])) < loudest * .001f) end--;
        var gain = level * short.MaxValue / loudest;
        short[] Channel(float[] from) => [.. from.Take(end).Select(s => (short)(s * gain))];
        short[] left = Channel(Left), right = Channel(Right);
        return Qoa.Encode(left.AsSpan().SequenceEqual(right) ? [left] : [left, right], Rate);
    }
}
