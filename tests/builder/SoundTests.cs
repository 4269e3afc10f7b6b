/*
 * Makes sounds from recipes and from bare samples, decodes them again with RaylibSounds, and
 * measures pitch, length, loudness and noise. Play is the common path: it writes the recipe to a
 * temporary file, reads it, renders the last sound and decodes that. Mistakes in a recipe come out
 * of the same path as a SourceError.
 */
using Engine.Backend;
using TeeSurge.Builder;

namespace TeeSurge.Tests;

public sealed class SoundTests : IDisposable
{
    readonly string file = Path.GetTempFileName();
    public void Dispose() => File.Delete(file);

    static float[][] Decode(byte[] data) => RaylibSounds.Decode(".qoa", data);

    float[][] Play(string recipe)
    {
        File.WriteAllText(file, recipe);
        // Only the last sound of the recipe is rendered, so a test can put the ones it refers to
        // before it.
        return Decode(Recipe.Read(file)[^1].Render());
    }

    [Fact]
    public void What_is_written_can_be_heard()
    {
        // 12345 samples fill neither whole frames of 5120 nor whole slices of 20, so the length
        // survives only if the end is cut rightly.
        short[][] channels = [.. new[] { 440, 1730 }.Select(f => Enumerable.Range(0, 12345).Select(i => (short)(20000 * Math.Sin(i * f * Math.Tau / 44100))).ToArray())];
        var heard = Decode(Qoa.Encode(channels, 44100));
        for (var c = 0; c < 2; c++)
        {
            Assert.Equal(channels[c].Length, heard[c].Length);
            var noise = channels[c].Zip(heard[c], (a, b) => Math.Pow(a / 32768.0 - b, 2)).Average();
            Assert.True(noise < 1e-5, $"noise {noise}");
        }
    }

    [Theory]
    [InlineData("sine pitch 440", 440)]
    [InlineData("pluck pitch A3 decay 1", 220)]
    [InlineData("triangle pitch C5", 523.25)]
    public void Sources_keep_their_pitch(string layer, double pitch)
    {
        // The start is skipped, and the 14000 samples reached lie within the .4 seconds held,
        // which are 17640.
        var wave = Play($"x\n  {layer} hold .4\n")[0].AsSpan(2000, 12000);
        // One period later a wave looks most like itself.
        var samples = wave.ToArray();
        // Shifts up to one and a half periods are tried, so two periods can't win: for 440 these
        // are 40 to 149, and the best is about 100. The small term favours the shorter shift among
        // equals.
        var period = Enumerable.Range(40, (int)(66000 / pitch) - 40).MaxBy(s => Enumerable.Range(0, 10000).Sum(i => samples[i] * samples[i + s]) - s * 1e-3);
        Assert.InRange(44100.0 / period, pitch * .985, pitch * 1.015);
    }

    [Fact]
    public void A_loop_has_its_length_and_no_seam()
    {
        // The second layer starts .1 seconds before the end and is still sounding there, which
        // puts the seam to the test.
        var wave = Play("x\n  loop 2\n  level .5\n  sine pitch 200 steady 1\n  sine pitch 300 at 1.9 decay .5 gain .3\n")[0];
        Assert.Equal(2 * 44100, wave.Length);
        Assert.InRange(wave.Max(MathF.Abs), .48f, .52f);
        // The last step leads from the final sample back to the first, as it does when the loop
        // plays on.
        var steps = wave.Zip(wave.Skip(1).Append(wave[0]), (a, b) => Math.Abs(a - b)).ToArray();
        Assert.True(steps[^1] <= steps[..^1].Max() * 1.05f);
    }

    /// <summary>
    /// Lines count from 1, and the name of the sound is the first of them.
    /// </summary>
    [Theory]
    [InlineData("x\n  sine pich 440\n", 2, "pich")]
    [InlineData("x\n  flute\n", 2, "flute")]
    [InlineData("x\n  sine gain loud\n", 2, "gain")]
    [InlineData("x\n  sine\nx\n", 3, "another")]
    [InlineData("x\n  like y 1 1\n", 2, "y")]
    public void Mistakes_are_named_with_their_line(string recipe, int line, string part)
    {
        var error = Assert.Throws<SourceError>(() => Play(recipe));
        Assert.Equal(line, error.Line);
        Assert.Contains(part, error.Message);
    }

    /// <summary>
    /// The sound y stands last and is the one played. Its own level comes first, then that of x,
    /// and without either the peak is .8.
    /// </summary>
    [Theory]
    [InlineData("level .2", "", .2)]
    [InlineData("level .2", "level .6", .6)]
    [InlineData("", "", .8)]
    public void A_sound_like_another_is_as_loud_unless_told(string other, string own, double loudest) =>
        Assert.Equal(loudest, Play($"x\n  {other}\n  sine hold .2\ny\n  {own}\n  like x 1.5 1\n")[0].Max(), .02);
}
