using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>
/// Where a picture lies in a sheet. The rectangle is in pixels from the page's top left corner; all other measures are in canvas units.
/// Slice and bleed are left, top, right, bottom; without margins the slice is zero.
/// </summary>
public readonly record struct SpriteEntry(string Name, int Page, int X, int Y, int PixelWidth, int PixelHeight, Vector2 Size, Vector4 Slice, Vector4 Bleed);

/// <summary>The list of a sprite sheet: its pages, which are <see cref="TextureFile"/>s beside it, and its sprites.</summary>
/// <remarks>
/// Lines of words with blanks between, in this order:
/// <code>
/// page ui_0.tex 4096 2048
/// coin 0 8 12 128 128 128 128
/// button_sun 0 140 12 224 200 224 200 48 50 52 66 12 10 16 22
/// </code>
/// A sprite is its name, page, x, y, width and height in pixels, width and height in units, then perhaps slice and bleed.
/// </remarks>
public sealed class SpriteSheetFile
{
    public List<(string File, int Width, int Height)> Pages { get; } = [];
    public List<SpriteEntry> Sprites { get; } = [];

    public static SpriteSheetFile Read(string text)
    {
        var sheet = new SpriteSheetFile();
        Span<Range> words = stackalloc Range[17];
        foreach (var line in text.AsSpan().EnumerateLines())
        {
            var count = line.Split(words, ' ');
            if (count < 4) continue;
            if (line[words[0]] is "page")
            {
                sheet.Pages.Add((line[words[1]].ToString(), Whole(line[words[2]]), Whole(line[words[3]])));
                continue;
            }
            sheet.Sprites.Add(new(line[words[0]].ToString(), Whole(line[words[1]]), Whole(line[words[2]]), Whole(line[words[3]]), Whole(line[words[4]]), Whole(line[words[5]]),
                new(Number(line[words[6]]), Number(line[words[7]])),
                count < 16 ? default : Four(line, words[8..]), count < 16 ? default : Four(line, words[12..])));
        }
        return sheet;
    }

    static int Whole(ReadOnlySpan<char> word) => int.Parse(word, CultureInfo.InvariantCulture);
    static float Number(ReadOnlySpan<char> word) => float.Parse(word, CultureInfo.InvariantCulture);
    static Vector4 Four(ReadOnlySpan<char> line, Span<Range> words) =>
        new(Number(line[words[0]]), Number(line[words[1]]), Number(line[words[2]]), Number(line[words[3]]));
}
