namespace TeeSurge.Builder;

/// <summary>Notes as half tones, counted so that the concert pitch A4 is 69.</summary>
static class Note
{
    const string cLetters = "C D EF G A B";

    public static float Frequency(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    /// <summary>"C4", "F#5", "Eb3".</summary>
    public static bool TryParse(string text, out int note)
    {
        var key = text.Length == 0 || text[0] == ' ' ? -1 : cLetters.IndexOf(text[0]);
        var sign = text.Length < 2 ? 0 : text[1] == '#' ? 1 : text[1] == 'b' ? -1 : 0;
        var octave = text[Math.Min(text.Length, sign == 0 ? 1 : 2)..];
        note = 0;
        if (key < 0 || octave.Length != 1 || !char.IsAsciiDigit(octave[0])) return false;
        note = key + sign + 12 * (octave[0] - '0' + 1);
        return true;
    }
}
