using System.Numerics;
using System.Runtime.InteropServices;
using Engine.Backend;

namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public class RecordedSoundTests
{
    const int cStep = 8, cRate = 44100 / cStep, cPiece = cRate / 10 / 16 * 16;

    /// <summary>What the audio library leaves of each side, so that a sound in the middle is as loud as one at the side.</summary>
    const double cMiddle = .6875;

    /// <param name="level">All volumes on the way, multiplied.</param>
    [Theory]
    [InlineData("bgm/BGM_01", .32, "wait Match 90\nwait 14")]
    [InlineData("be/BE_amb_wind", .64, "wait UIToggleViewButton 90\nwait 8", "--scene", "Stage", "--map", "111", "--developer")]
    public void What_is_played_sounds_like_its_file(string sound, double level, string script, params string[] options)
    {
        var run = WindowRun.Record("heard.wav", script, [.. options, "--data", WindowRun.NewPlayer()]).Good();
        var file = Directory.GetFiles(Path.Combine((string)AppContext.GetData("ContentRoot")!, "builtin/sound"), Path.GetFileName(sound) + ".*", SearchOption.AllDirectories).Single();
        float[] played = Thin(Path.Combine(run.Folder, "heard.wav")), original = Thin(file);
        // The last ones: at first a fanfare greets the golfer.
        var start = Array.FindLastIndex(played, s => Math.Abs(s) > 1e-3f) - 5 * cRate;
        Assert.True(start >= 0, $"five seconds can't be heard; files in {run.Folder}");

        var pieces = Enumerable.Range(0, 5 * cRate / cPiece).AsParallel().Select(i => Find(played.AsSpan(start + i * cPiece, cPiece), original)).ToArray();
        // A busy machine tears many of them, and birds sing over some; of noise not one would be like the file.
        var whole = pieces.OrderByDescending(p => p.Likeness).Take(pieces.Length / 3).ToArray();
        Assert.True(whole[^1].Likeness > .8, $"a third should be like its file: {string.Join(' ', pieces.Select(p => p.Likeness.ToString("0.00")))}");
        var loudness = whole.Select(p => p.Loudness).Order().ElementAt(whole.Length / 2);
        Assert.InRange(loudness / cMiddle, level * .8, level * 1.25);
    }

    /// <summary>Both channels as one, without the high part: enough to know a sound, and fast to search.</summary>
    static float[] Thin(string file)
    {
        var channels = RaylibSounds.Decode(Path.GetExtension(file), File.ReadAllBytes(file));
        return [.. Enumerable.Range(0, channels[0].Length / cStep).Select(i => channels.Sum(c => c.AsSpan(i * cStep, cStep).ToArray().Sum()) / cStep)];
    }

    /// <summary>The place of the file that a piece is most like: how much, from 0 to 1, and how loud it is against it.</summary>
    static (double Likeness, double Loudness) Find(ReadOnlySpan<float> piece, ReadOnlySpan<float> file)
    {
        var own = Dot(piece, piece);
        (double Likeness, double Loudness) best = default;
        for (var at = 0; at + piece.Length <= file.Length; at++)
        {
            var there = file.Slice(at, piece.Length);
            double both = Dot(piece, there), other = Dot(there, there);
            var likeness = both / Math.Sqrt(own * other + 1e-12);
            if (likeness > best.Likeness) best = (likeness, both / other);
        }
        return best;
    }

    static double Dot(ReadOnlySpan<float> a, ReadOnlySpan<float> b)
    {
        ReadOnlySpan<Vector<float>> wideA = MemoryMarshal.Cast<float, Vector<float>>(a), wideB = MemoryMarshal.Cast<float, Vector<float>>(b);
        var sum = Vector<float>.Zero;
        for (var i = 0; i < wideA.Length; i++) sum += wideA[i] * wideB[i];
        return Vector.Sum(sum);
    }
}
