using System.Globalization;
using System.Text;

namespace TeeSurge;

/// <summary>What can be read in a name: the same for golfers, clans and what clans say of themselves.</summary>
public static class NameLetters
{
    /// <summary>Letters that leave their place empty: fillers of Hangul and Braille.</summary>
    static readonly HashSet<int> sFillers = [0x115f, 0x1160, 0x3164, 0xffa0, 0x2800];
    /// <summary>They turn the text that follows around, also beyond the name.</summary>
    static readonly HashSet<int> sDirections = [0x061c, 0x200e, 0x200f, 0x202a, 0x202b, 0x202c, 0x202d, 0x202e, 0x2066, 0x2067, 0x2068, 0x2069];

    /// <summary>Something can be seen, and nothing in it breaks or turns a line. Joiners inside letters and pictures are all right.</summary>
    public static bool AreReadable(string pText)
    {
        var seen = false;
        foreach (var letter in pText.EnumerateRunes())
        {
            // Half of a letter comes as a replacement.
            if (letter == Rune.ReplacementChar || sDirections.Contains(letter.Value)) return false;
            var kind = Rune.GetUnicodeCategory(letter);
            if (kind is UnicodeCategory.Control or UnicodeCategory.LineSeparator or UnicodeCategory.ParagraphSeparator) return false;
            seen |= !sFillers.Contains(letter.Value) && kind is not (UnicodeCategory.Format or UnicodeCategory.SpaceSeparator or UnicodeCategory.NonSpacingMark
                or UnicodeCategory.EnclosingMark or UnicodeCategory.PrivateUse or UnicodeCategory.OtherNotAssigned);
        }
        return seen;
    }
}
