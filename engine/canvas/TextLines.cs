/*
 * Turns a tagged text into placed characters and breaks them into lines. Read takes out the tags
 * and keeps code, colour, size and glyph of what remains; Set walks over that list, writes where
 * each character stands and fills the lines; Even may follow and calls Set again with narrower
 * widths. The order is Read, Set, Even: after a new text the lines are still those of the old one
 * until Set has run. The width, the height and the accessors by index read what these calls left
 * behind.
 */
using System.Globalization;
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>Characters of a text with their tags taken out, and how they are set in lines.</summary>
sealed class TextLines
{
    const int cMostCharacters = 16000;
    static readonly (string Name, Color Color)[] sColors =
    [
        ("white", new(1, 1, 1)), ("black", new(0, 0, 0)), ("red", new(1, 0, 0)), ("green", new(0, 0.5f, 0)), ("blue", new(0, 0, 1)),
        ("yellow", new(1, 1, 0)), ("orange", new(1, 0.65f, 0)), ("grey", new(0.5f, 0.5f, 0.5f)),
    ];

    /// <param name="Place">In the text, tags included.</param>
    /// <param name="Size">From a tag, or 0.</param>
    /// <summary>Korean syllables of many strokes one above the other, which run together when they get heavier.</summary>
    internal static bool IsDense(int code)
    {
        // A syllable's distance from the first one is (initial * 21 + vowel) * 28 + final, which
        // the divisions take apart. For 를 it is 3452: 3452 / 28 = 123, 123 % 21 = 18 and 3452 % 28
        // = 8, so it is dense.
        const int first = '가', last = '힣', finals = 28, vowels = 21;
        if (code is < first or > last) return false;
        // The vowels that lie, above one of the finals with a rieul.
        return (code - first) / finals % vowels is 8 or 12 or 13 or 17 or 18 && (code - first) % finals is >= 8 and <= 15;
    }

    /// <summary>
    /// X is 0 until Set writes it. Joined letters keep the Place, Size and Color of the first.
    /// </summary>
    record struct Character(int Code, int Place, int Size, Color? Color, FontGlyph Glyph, float X);
    /// <summary>
    /// End is exclusive. A newline lies in no line; blanks at a break for width lie before End but
    /// don't count in Width.
    /// </summary>
    public record struct Line(int First, int End, float Width, float Size);

    readonly List<Character> mCharacters = [];
    readonly List<Line> mLines = [];
    Font mFont = null!;
    string mText = "";
    float mSize;
    bool mLiteral, mCapitals, mSplitsWord;

    public IReadOnlyList<Line> Lines => mLines;
    /// <summary>Some word was longer than a line.</summary>
    public bool SplitsWord => mSplitsWord;
    public int Count => mCharacters.Count;
    public int Code(int i) => mCharacters[i].Code;
    public int Place(int i) => mCharacters[i].Place;
    public Color? Tint(int i) => mCharacters[i].Color;
    public float X(int i) => mCharacters[i].X;
    public FontGlyph Glyph(int i) => mCharacters[i].Glyph;
    public float Size(int i) => mCharacters[i].Size > 0 ? mCharacters[i].Size : mSize;

    public float Width
    {
        get
        {
            var width = 0f;
            foreach (var line in mLines) width = MathF.Max(width, line.Width);
            return width;
        }
    }

    /// <summary>The height of all lines.</summary>
    public float Height(float spacing)
    {
        var height = 0f;
        foreach (var line in mLines) height += line.Size;
        return height * mFont.LineHeight * spacing;
    }

    public void Read(string text, Font font, bool literal, bool capitals)
    {
        // Compares references, not contents: the same string object costs nothing, an equal one in
        // another object is read again.
        if (ReferenceEquals(text, mText) && ReferenceEquals(font, mFont) && literal == mLiteral && capitals == mCapitals) return;
        (mText, mFont, mLiteral, mCapitals) = (text, font, literal, capitals);
        mCharacters.Clear();
        var size = 0;
        Color? color = null;
        for (var i = 0; i < text.Length && mCharacters.Count < cMostCharacters;)
        {
            if (!literal && text[i] == '<' && Tag(text.AsSpan(i), ref size, ref color) is var length and > 0)
            {
                i += length;
                continue;
            }
            var code = char.IsHighSurrogate(text[i]) && i + 1 < text.Length && char.IsLowSurrogate(text[i + 1]) ? char.ConvertToUtf32(text[i], text[i + 1]) : text[i];
            // Codes beyond 16 bits are passed over, as the cast would cut them.
            if (capitals && code <= char.MaxValue) code = char.ToUpperInvariant((char)code);
            // Joining replaces the last character in the list, so a tag between two letters
            // doesn't keep them apart.
            if (mCharacters.Count > 0 && Letters.Join(mCharacters[^1].Code, code) is var joined and not 0)
                mCharacters[^1] = mCharacters[^1] with { Code = joined, Glyph = font.Glyph(joined) };
            else if (code != '\r') mCharacters.Add(new(code, i, size, color, font.Glyph(code), 0));
            i += code > char.MaxValue ? 2 : 1;
        }
    }

    static int Tag(ReadOnlySpan<char> text, ref int size, ref Color? color)
    {
        // The closing bracket must come within 32 characters. Otherwise, or when the tag is
        // unknown, the result is 0 and Read keeps the bracket as a plain character.
        var end = text[..Math.Min(text.Length, 32)].IndexOf('>');
        if (end < 0) return 0;
        var tag = text[1..end];
        // Tags don't nest: a closing one returns to the default, not to the tag before it.
        if (tag is "/color") color = null;
        else if (tag is "/size") size = 0;
        else if (tag.StartsWith("color=") && ReadColor(tag[6..], out var wanted)) color = wanted;
        else if (tag.StartsWith("size=") && int.TryParse(tag[5..], NumberStyles.None, CultureInfo.InvariantCulture, out var number)) size = Math.Clamp(number, 1, 1000);
        else return 0;
        return end + 1;
    }

    static bool ReadColor(ReadOnlySpan<char> text, out Color color)
    {
        foreach (var (name, known) in sColors)
        {
            if (!text.SequenceEqual(name)) continue;
            color = known;
            return true;
        }
        return Color.TryParse(text, out color);
    }

    /// <summary>Breaks the same number of lines earlier, until they are about as long as each other: no last word stands alone below a full line.</summary>
    public void Even(float size)
    {
        const int steps = 6, mostLines = 5;
        var count = mLines.Count;
        if (count is < 2 or > mostLines || mSplitsWord) return;
        // The upper bound starts at the present width and moves only to widths that kept the
        // number of lines and split no word. With a widest line of 320 the range is 160 at first
        // and 2.5 after six steps.
        float low = Width / 2, high = Width;
        for (var i = 0; i < steps; i++)
        {
            var middle = (low + high) / 2;
            Set(size, middle);
            if (mLines.Count > count || mSplitsWord) low = middle;
            else high = middle;
        }
        // The last width tried may have failed, so the lines are set once more with the one that
        // holds.
        Set(size, high);
    }

    /// <param name="width">Where lines are broken; none for not at all.</param>
    public void Set(float size, float? width)
    {
        mSize = size;
        mSplitsWord = false;
        mLines.Clear();
        var all = CollectionsMarshal.AsSpan(mCharacters);
        int first = 0, afterBlank = -1;
        float x = 0, tallest = 0, widthAtBlank = 0;
        for (var i = 0; i < all.Length; i++)
        {
            ref var c = ref all[i];
            var own = c.Size > 0 ? c.Size : size;
            // No kerning at the start of a line or after a blank.
            if (i > first && all[i - 1].Code > ' ') x += mFont.Kerning(all[i - 1].Code, c.Code) * own;
            c.X = x;
            if (c.Code == '\n')
            {
                End(i, x, i + 1);
                continue;
            }
            if (c.Code == ' ')
            {
                if (afterBlank != i) widthAtBlank = x; // several blanks count as one end
                afterBlank = i + 1;
                x += c.Glyph.Advance * own;
                tallest = MathF.Max(tallest, own);
                continue;
            }
            // With advances of 10 and a width of 45, the last letter of "aa bb" would end at 50.
            // The line ends at 3 with width 20, and the loop goes back to place "bb" again from 0.
            // A line's first character is taken however wide it is, so the loop gets on.
            if (width is { } most && x + c.Glyph.Advance * own > most + 0.1f && i > first)
            {
                // Breaks after the last blank, or within a word that is too long by itself.
                var next = afterBlank > first ? afterBlank : i;
                mSplitsWord |= next == i && all[i - 1].Code != ' ';
                End(next, afterBlank > first ? widthAtBlank : x, next);
                i = next - 1;
                continue;
            }
            x += c.Glyph.Advance * own;
            tallest = MathF.Max(tallest, own);
        }
        // Also runs for an empty text, so Set leaves at least one line; a text that ends in a
        // newline gets an empty last one.
        End(all.Length, x, all.Length);

        void End(int end, float lineWidth, int next)
        {
            mLines.Add(new(first, end, lineWidth, tallest > 0 ? tallest : mSize));
            (first, afterBlank, x, tallest) = (next, -1, 0, 0);
        }
    }
}
