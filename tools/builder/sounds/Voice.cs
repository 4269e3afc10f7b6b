/*
 * Turns the settings of layers into samples and adds them to a mix. Play works out start,
 * loudness, pitch and place of each scattered or repeated sound; Render makes its wave, filters it
 * and then shapes its loudness. The result lies in a shared buffer, which Play must add to the mix
 * before the next Render overwrites it. All draw from one random sequence, so another order of
 * layers or calls changes the sounds that follow.
 */
namespace TeeSurge.Builder;

/// <summary>Plays layers into a mix. The same seed gives the same sound.</summary>
sealed class Voice(int seed)
{
    const int cSlice = 16; // samples between two looks at slides and wobbles
    const int cSeam = Mix.Rate / 2;
    readonly Random random = new(seed);
    float[] buffer = [];

    /// <param name="pitch">What the pitches of the layers are multiplied with.</param>
    public void Play(IEnumerable<Layer> layers, Mix mix, float pitch, float loudness)
    {
        foreach (var layer in layers)
        {
            int scatter = (int)layer.Value("scatter"), repeat = (int)layer.Value("repeat");
            float over = layer.Value("scatter", 1), vary = layer.Value("vary");
            for (var i = 0; i < Math.Max(1, scatter); i++)
            {
                var start = layer.Value("at") + (scatter > 0 ? random.NextSingle() * over : 0);
                // Both numbers are drawn even if vary is 0. With .1 the loudness drops by up to a
                // tenth, while the pitch moves by up to a tenth either way.
                float gain = loudness * layer.Value("gain") * (1 - vary * random.NextSingle()), tone = pitch * (1 + vary * (random.NextSingle() * 2 - 1));
                var place = Math.Clamp(layer.Value("pan") + (scatter > 0 ? random.NextSingle() * 1.4f - .7f : 0), -1, 1);
                for (var r = 0; r < repeat; r++)
                {
                    var count = Render(layer, tone * MathF.Pow(layer.Value("repeat", 3), r), gain * MathF.Pow(layer.Value("repeat", 2), r), mix.Length);
                    mix.Add(buffer, count, start + r * layer.Value("repeat", 1), place);
                }
            }
        }
    }

    int Render(Layer layer, float pitch, float gain, int loop)
    {
        var steady = layer.Value("steady") > 0;
        // The limits leave at least 22 samples of rise against a click, and keep the division by
        // the decay below from a zero.
        float attack = Math.Max(layer.Value("attack"), .0005f), decay = Math.Max(layer.Value("decay"), .001f);
        int rise = (int)(attack * Mix.Rate), stay = rise + (int)(layer.Value("hold") * Mix.Rate), count = stay + (int)(decay * Mix.Rate);
        // A steady sound neither rises nor falls. It runs half a second past the loop, which the
        // seam below needs.
        if (steady) (rise, stay, count) = (0, loop + cSeam, loop + cSeam);
        if (buffer.Length < count) buffer = new float[count];
        var wave = buffer.AsSpan(0, count);

        if (layer.Wave == Layer.Source.Pluck) Pluck(layer, wave, pitch);
        else if (layer.Wave == Layer.Source.Noise)
            foreach (ref var sample in wave) sample = random.NextSingle() * 2 - 1;
        else Tone(layer, wave, pitch);
        Filter(layer, wave, "high");
        Filter(layer, wave, "band");
        Filter(layer, wave, "low");

        // e^-6.9 is about .001, so the decay ends at a thousandth of the gain.
        float fall = MathF.Exp(-6.9f / (decay * Mix.Rate)), level = gain, pulse = layer.Value("pulse"), depth = layer.Value("pulse", 1);
        for (var i = 0; i < count; i++)
        {
            if (i >= stay) level *= fall;
            var loudness = i < rise ? gain * i / rise : level;
            if (pulse > 0) loudness *= 1 - depth * (.5f - .5f * MathF.Cos(MathF.Tau * pulse * i / Mix.Rate));
            wave[i] *= loudness;
        }
        if (steady)
        {
            // What ran past the end fades out over the start, so sample 0 is just the one that
            // follows the last of the loop. The squares of both factors add up to 1, which keeps
            // the power even.
            for (var i = 0; i < cSeam; i++) wave[i] = wave[i] * MathF.Sqrt((float)i / cSeam) + wave[loop + i] * MathF.Sqrt(1 - (float)i / cSeam);
            return loop;
        }
        // The curve never reaches zero by itself; a cut would click.
        var fade = Math.Min(count, 200);
        for (var i = 0; i < fade; i++) wave[count - 1 - i] *= (float)i / fade;
        return count;
    }

    static void Tone(Layer layer, Span<float> wave, float pitch)
    {
        var slide = layer.Range("pitch");
        float bend = layer.Value("fm"), strength = layer.Value("fm", 1), wobble = layer.Value("wobble"), depth = layer.Value("wobble", 1);
        float phase = 0, other = 0, step = 0;
        for (var i = 0; i < wave.Length; i++)
        {
            if (i % cSlice == 0)
            {
                var f = slide.At((float)i / wave.Length) * pitch;
                if (wobble > 0) f *= 1 + depth * MathF.Sin(MathF.Tau * wobble * i / Mix.Rate);
                // The part of a wave that passes in one sample. As it stays below 1, a single
                // subtraction is enough to wrap the phase.
                step = Math.Min(f / Mix.Rate, .45f);
            }
            phase += step;
            if (phase >= 1) phase--;
            var x = phase;
            if (bend > 0)
            {
                other = (other + step * bend) % 1;
                // The bend weakens evenly to nothing at the end of the wave. It can push x out of
                // 0 to 1, hence the wrap after it.
                x += strength * (1 - (float)i / wave.Length) * MathF.Sin(MathF.Tau * other) / MathF.Tau;
                x -= MathF.Floor(x);
            }
            wave[i] = layer.Wave switch
            {
                Layer.Source.Triangle => 4 * MathF.Abs(x - .5f) - 1,
                Layer.Source.Saw => 2 * x - 1 - Corner(x, step),
                Layer.Source.Square => (x < .5f ? 1 : -1) + Corner(x, step) - Corner((x + .5f) % 1, step),
                _ => MathF.Sin(MathF.Tau * x),
            };
        }
    }

    // Rounds the jump of a wave over two samples, which would else sound harsh.
    static float Corner(float x, float step)
    {
        // Goes from -1 to 0 just after the jump, and below from 0 to 1 just before it. A saw,
        // which takes this away, so meets at 0 from both sides instead of leaping from 1 to -1.
        if (x < step)
        {
            x /= step;
            return x + x - x * x - 1;
        }
        if (x > 1 - step)
        {
            x = (x - 1) / step;
            return x * x + x + x + 1;
        }
        return 0;
    }

    // A string: noise that runs round in a line and loses its high part with each round.
    void Pluck(Layer layer, Span<float> wave, float pitch)
    {
        // At 441 Hz this is 100 - .5 = 99.5: whole is 99, part .5, and the line has 101 cells. Of
        // a slide only the start counts.
        var period = Mix.Rate / (layer.Range("pitch").From * pitch) - .5f; // the averaging below takes half a sample
        var whole = (int)period;
        var part = period - whole;
        var line = new float[whole + 2];
        var soft = 0f;
        for (var i = 0; i < line.Length; i++) line[i] = soft += (random.NextSingle() * 2 - 1 - soft) * .5f;
        // Struck near the end of the string, which takes some overtones away.
        for (int i = line.Length - 1, gap = line.Length / 5; i >= gap && gap > 0; i--) line[i] -= line[i - gap];
        // The loss for one round, so that the string falls to a thousandth in one and a half times
        // the decay. The curve in Render comes on top.
        var keep = MathF.Pow(.001f, period / (layer.Value("decay") * 1.5f * Mix.Rate));
        float last = 0;
        for (int i = 0, at = 0; i < wave.Length; i++)
        {
            int one = (at + 1) % line.Length, two = (at + 2) % line.Length;
            // The oldest sample lies just ahead; the part between two gives the exact pitch.
            var old = line[one] * part + line[two] * (1 - part);
            wave[i] = old;
            line[at] = (old + last) * .5f * keep;
            last = old;
            at = one;
        }
    }

    static void Filter(Layer layer, Span<float> wave, string kind)
    {
        var slide = layer.Range(kind);
        if (slide.From <= 0) return;
        float damp = 1 / layer.Value("peak"), a1 = 0, a2 = 0, a3 = 0, s1 = 0, s2 = 0;
        for (var i = 0; i < wave.Length; i++)
        {
            if (i % cSlice == 0)
            {
                // The tangent grows without bound towards half the rate, so the frequency stops at
                // .45 of it, 19845 Hz.
                var g = MathF.Tan(MathF.PI * Math.Min(slide.At((float)i / wave.Length) / Mix.Rate, .45f));
                a1 = 1 / (1 + g * (g + damp));
                a2 = g * a1;
                a3 = g * a2;
            }
            var x = wave[i] - s2;
            float band = a1 * s1 + a2 * x, low = s2 + a2 * s1 + a3 * x;
            // These two carry the filter from sample to sample. They stay when a slide changes the
            // factors, so the filter never starts anew within a wave.
            s1 = 2 * band - s1;
            s2 = 2 * low - s2;
            // Times damp, the band passes its middle at full strength whatever the peak is. The
            // high part is what the other two leave of the input.
            wave[i] = kind == "low" ? low : kind == "band" ? band * damp : wave[i] - damp * band - low;
        }
    }
}
