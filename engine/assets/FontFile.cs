using System.Globalization;

namespace Engine;

/// <summary>
/// Where a glyph lies in the page, in pixels from its top left, and how it is set, in parts of the text size:
/// Left and Top lead from the pen on the baseline to the rectangle's top left corner, up being positive.
/// Heft moves the outline outwards, so that a glyph drawn once looks as heavy as the others of each weight.
/// </summary>
public readonly record struct FontGlyph(float Advance, float Left, float Top, int X, int Y, int Width, int Height, float Heft = 0);

/// <summary>One weight of a font. Measures are parts of the text size.</summary>
public sealed class FontFace(string name, float ascent, float descent, float capHeight)
{
    public string Name => name;
    /// <summary>Above the baseline; together with the descent it is the height of a line.</summary>
    public float Ascent => ascent;
    public float Descent => descent;
    public float CapHeight => capHeight;
    public Dictionary<int, FontGlyph> Glyphs { get; } = [];
    /// <summary>What is added to the advance between two characters.</summary>
    public Dictionary<(int, int), float> Kerning { get; } = [];
}

/// <summary>Glyphs as distance fields in one texture, for all weights.</summary>
/// <remarks>
/// A pixel is 0 to 255 for a distance of -Reach to +Reach, 127.5 on the outline and more inside; Reach is a part of the text size.
/// Lines of words with blanks between:
/// <code>
/// page fonts.tex 4096 2048 64 0.2           file, width, height, pixels for the text size, reach
/// face Bold 0.969 0.241 0.727               name, ascent, descent, height of capitals; its glyphs follow
/// glyph 65 0.76 -0.2 0.94 12 300 76 74      character, advance, left, top, x, y, width, height, and heft if it has any
/// kern 65 86 -0.05                          two characters and what is added between them
/// </code>
/// </remarks>
public sealed class FontFile
{
    /// <summary>The character whose glyph stands for all that have none.</summary>
    public const int Unknown = 0xFFFD;

    public string Page { get; private set; } = "";
    public int PageWidth { get; private set; }
    public int PageHeight { get; private set; }
    public float Em { get; private set; }
    public float Reach { get; private set; }
    public List<FontFace> Faces { get; } = [];

    public static FontFile Read(string text)
    {
        var file = new FontFile();
        Span<Range> words = stackalloc Range[10];
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            var count = line.Split(words, ' ');
            if (count < 4) continue;
            var kind = line[words[0]];
            if (kind is "glyph")
                file.Faces[^1].Glyphs[Whole(line[words[1]])] = new(Number(line[words[2]]), Number(line[words[3]]), Number(line[words[4]]),
                    Whole(line[words[5]]), Whole(line[words[6]]), Whole(line[words[7]]), Whole(line[words[8]]), count > 9 ? Number(line[words[9]]) : 0);
            else if (kind is "kern") file.Faces[^1].Kerning[(Whole(line[words[1]]), Whole(line[words[2]]))] = Number(line[words[3]]);
            else if (kind is "face") file.Faces.Add(new(line[words[1]].ToString(), Number(line[words[2]]), Number(line[words[3]]), Number(line[words[4]])));
            else if (kind is "page")
                (file.Page, file.PageWidth, file.PageHeight, file.Em, file.Reach) =
                    (line[words[1]].ToString(), Whole(line[words[2]]), Whole(line[words[3]]), Number(line[words[4]]), Number(line[words[5]]));
        }
        return file;
    }

    static int Whole(ReadOnlySpan<char> word) => int.Parse(word, CultureInfo.InvariantCulture);
    static float Number(ReadOnlySpan<char> word) => float.Parse(word, CultureInfo.InvariantCulture);
}
