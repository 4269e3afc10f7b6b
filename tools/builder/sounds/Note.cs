namespace TeeSurge.Builder;

/// <summary>Notes as half tones, counted so that the concert pitch A4 is 69.</summary>
static class Note
{
    const string cLetters = "C D EF G A B";

    public static float Frequency(float note) => 440 * MathF.Pow(2, (note - 69) / 12);

    /// <summary>"C4", "F#5", "Eb3".</summary>
    public static bool TryParse(string text, out int note)
    {
        note = 0;
        if (!TryKey(text, out var key, out var rest) || rest.Length != 1 || !char.IsAsciiDigit(rest[0])) return false;
        note = key + 12 * (rest[0] - '0' + 1);
        return true;
    }

    /// <summary>The letter with its sign, 0 to 11 for C to B, and what follows.</summary>
    public static bool TryKey(string text, out int key, out string rest)
    {
        rest = "";
        key = text.Length == 0 || text[0] == ' ' ? -1 : cLetters.IndexOf(text[0]);
        if (key < 0) return false;
        var sign = text.Length < 2 ? 0 : text[1] == '#' ? 1 : text[1] == 'b' ? -1 : 0;
        key += sign;
        rest = text[(sign == 0 ? 1 : 2)..];
        return true;
    }

    // Half tones above the root.
    static readonly Dictionary<string, int[]> sChords = new()
    {
        [""] = [0, 4, 7, 12],
        ["m"] = [0, 3, 7, 12],
        ["6"] = [0, 4, 7, 9],
        ["m6"] = [0, 3, 7, 9],
        ["7"] = [0, 4, 7, 10],
        ["m7"] = [0, 3, 7, 10],
        ["maj7"] = [0, 4, 7, 11],
        ["9"] = [0, 4, 10, 14],
        ["m9"] = [0, 3, 10, 14],
        ["maj9"] = [0, 4, 11, 14],
        ["sus"] = [0, 5, 7, 10],
        ["dim"] = [0, 3, 6, 9],
    };

    /// <summary>"Am7" gives the root in the bass octave and the notes that a guitar would play.</summary>
    public static bool TryChord(string text, out int root, out int[] notes)
    {
        (root, notes) = (0, []);
        if (!TryKey(text, out var key, out var kind) || !sChords.TryGetValue(kind, out var steps)) return false;
        const int lowestBass = 33, lowest = 54;
        root = lowestBass + (key - lowestBass % 12 + 24) % 12;
        // Each note in the octave above the lowest string: neighbouring chords then share most of their notes.
        notes = [.. steps.Select(s => lowest + (key + s - lowest % 12 + 36) % 12).Distinct().Order()];
        return true;
    }
}
