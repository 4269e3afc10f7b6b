using System.Globalization;

namespace TeeSurge.Builder;

/// <summary>A frequency, or one that moves evenly from one to another while the sound lasts. Written "800" or "2000&gt;400"; notes are written "C#5".</summary>
readonly record struct Slide(float From, float To)
{
    public float At(float part) => From == To ? From : From * MathF.Pow(To / From, Math.Clamp(part, 0, 1));

    public static bool TryParse(string text, out Slide slide)
    {
        var ends = text.Split('>');
        slide = default;
        if (ends.Length > 2 || !TryOne(ends[0], out var from) || !TryOne(ends[^1], out var to)) return false;
        slide = new(from, to);
        return true;
    }

    static bool TryOne(string text, out float value)
    {
        if (float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value)) return true;
        if (Note.TryParse(text, out var note)) value = Note.Frequency(note);
        return value > 0;
    }
}
