/*
 * Gives a colour at a time from two separate key lists, one for the colour and one for the alpha.
 * The setters sort by time, and At and AlphaAt rely on that order when they walk to the first key
 * that is not yet passed. Parse fills both lists through the same setters, so its text may name
 * the keys in any order.
 */
namespace Engine;

public record struct ColorKey(Color Color, float Time);
public record struct AlphaKey(float Alpha, float Time);

/// <summary>Colour and alpha over time, each with its own keys; the ends hold outside.</summary>
public sealed class Gradient : ICopied
{
    ColorKey[] mColors = [];
    AlphaKey[] mAlphas = [];

    /// <summary>A copy of the keys, both ways.</summary>
    public ColorKey[] Colors { get => [.. mColors]; set => mColors = [.. value.OrderBy(k => k.Time)]; }
    /// <summary>
    /// The sort keeps the given order of equal times, so two keys at one time make a hard step: the
    /// first counts up to that time, the second after it.
    /// </summary>
    public AlphaKey[] Alphas { get => [.. mAlphas]; set => mAlphas = [.. value.OrderBy(k => k.Time)]; }

    public Color At(float time)
    {
        var color = Color.White;
        for (var i = 0; i < mColors.Length; i++)
        {
            ref var key = ref mColors[i];
            if (time > key.Time && i < mColors.Length - 1) continue;
            // Lerp is reached only when the time lies strictly between two keys, so the divisor is
            // above zero.
            color = i == 0 || time >= key.Time ? key.Color : Color.Lerp(mColors[i - 1].Color, key.Color, (time - mColors[i - 1].Time) / (key.Time - mColors[i - 1].Time));
            break;
        }
        return color.WithAlpha(AlphaAt(time));
    }

    float AlphaAt(float time)
    {
        for (var i = 0; i < mAlphas.Length; i++)
        {
            ref var key = ref mAlphas[i];
            if (time > key.Time && i < mAlphas.Length - 1) continue;
            if (i == 0 || time >= key.Time) return key.Alpha;
            ref var last = ref mAlphas[i - 1];
            // With alpha 1 at 0 and 0 at 1, time 0.25 gives 1 - 1 * 0.25 / 1 = 0.75.
            return last.Alpha + (key.Alpha - last.Alpha) * (time - last.Time) / (key.Time - last.Time);
        }
        // Without alpha keys the result is 1, as a gradient without colour keys is white.
        return 1;
    }

    object ICopied.Copy() => new Gradient { mColors = [.. mColors], mAlphas = [.. mAlphas] };

    /// <summary>Reads "0:#ffffff 1:#ff8800 | 0:1 1:0"; null if it is none.</summary>
    internal static Gradient? Parse(string text)
    {
        List<ColorKey> colors = [];
        List<AlphaKey> alphas = [];
        // Without a bar all words are colour keys; with nothing before the bar there are only
        // alpha keys.
        var bar = text.IndexOf('|');
        foreach (var word in (bar < 0 ? text : text[..bar]).Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var colon = word.IndexOf(':');
            if (colon < 0 || !Values.Number(word.AsSpan(0, colon), out var time) || !Color.TryParse(word.AsSpan(colon + 1), out var color)) return null;
            colors.Add(new(color, time));
        }
        foreach (var word in (bar < 0 ? "" : text[(bar + 1)..]).Split(' ', StringSplitOptions.RemoveEmptyEntries))
        {
            var colon = word.IndexOf(':');
            if (colon < 0 || !Values.Number(word.AsSpan(0, colon), out var time) || !Values.Number(word.AsSpan(colon + 1), out var alpha)) return null;
            alphas.Add(new(alpha, time));
        }
        return colors.Count + alphas.Count == 0 ? null : new() { Colors = [.. colors], Alphas = [.. alphas] };
    }
}
