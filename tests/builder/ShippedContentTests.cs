/*
 * Reads the finished content and checks that its parts agree with each other: tables with sprite
 * sheets, ball codes with layouts, texts with the font's glyphs, and sounds with limits of
 * loudness. The tests only read, and take the folder from ShippedHolesTests.Content. The names of
 * all sprites are gathered once, when the first table asks for them.
 */
using System.Text;
using Engine.Backend;
using TeeSurge.Builder;

namespace TeeSurge.Tests;

/// <summary>What the build made of the authored files fits together.</summary>
public class ShippedContentTests
{
    static readonly string sContent = ShippedHolesTests.Content();
    /// <summary>
    /// Lazy, as only the picture cases need it and they share one set. Case is ignored, so a table
    /// may write a sprite's name in other letters.
    /// </summary>
    static readonly Lazy<HashSet<string>> sSprites = new(() => Directory.GetFiles(sContent, "*.sheet", SearchOption.AllDirectories)
        .SelectMany(f => SpriteSheetFile.Read(File.ReadAllText(f)).Sprites.Select(s => s.Name)).ToHashSet(StringComparer.OrdinalIgnoreCase));

    /// <summary>
    /// Each row names a table below packs, without its ending, and the columns whose cells are
    /// names of sprites.
    /// </summary>
    public static TheoryData<string, string[]> Pictures => new()
    {
        { "csv/csv/EmoticonTableCSV", ["EmoticonID"] },
        { "csv/csv/ClanCountryCSV", ["icon"] },
        { "csv/csv/ClanLeagueCSV", ["Division_Icon"] },
        { "csv/csv/LeagueSettingCSV", ["Division_Icon"] },
        { "csv/csv/CashTableCSV", ["CashImage"] },
        { "csv/csv/GoldTableCSV", ["GoldImage"] },
        { "csv/csv/PassTableCSV", ["PassImage"] },
        { "csv/csv/PassBuffCSV", ["BuffImage"] },
        { "csv/csv/ShopSpecialCSV", ["ItemImage"] },
        { "csv/csv/SpecialGoldCSV", ["LogoImage", "BGImage", "ItemImage"] },
        { "csv/csv/ItemBoxDetailTableCSV", ["ImageName"] },
        { "csv/csv/GolfTourCSV", ["TitleImage"] },
        { "csv/csv/GolfBallCSV", ["Code"] },
        { "csv/csv/GolfClubCSV", ["ImageCode"] },
    };

    [Theory]
    [MemberData(nameof(Pictures))]
    public void Pictures_that_tables_name_exist(string table, string[] columns)
    {
        var lines = File.ReadAllLines(Path.Combine(sContent, "packs", table + ".csv")).Select(l => l.Split(',')).ToArray();
        foreach (var column in columns)
        {
            // A missing column gives -1, which is reported by name here before it is used as an
            // index.
            var at = Array.IndexOf(lines[0], column);
            Assert.True(at >= 0, $"no column {column}");
            // An empty cell means no picture. The rest are gathered before the check, so one
            // failure lists all missing names of the column.
            Assert.Empty(lines.Skip(1).Select(l => l[at]).Where(n => n != "" && !sSprites.Value.Contains(n)).Distinct());
        }
    }

    [Fact]
    public void Every_ball_has_a_model_and_its_paint_in_front()
    {
        var codes = File.ReadLines(Path.Combine(sContent, "packs/csv/csv/GolfBallCSV.csv")).Skip(1).Select(l => l.Split(',')[0]).Where(c => c != "").ToArray();
        // Assert.All passes on an empty list, so a table without codes has to fail here.
        Assert.NotEmpty(codes);
        Assert.All(codes, c => Assert.True(File.Exists(Path.Combine(sContent, $"builtin/layouts/Balls/{c}.xml")), c));

        // The blue ball with a golden star, which the texture shows at its middle and at both ends.
        var star = TextureFile.Read(File.ReadAllBytes(Path.Combine(sContent, "builtin/balls/2006.tex")));
        // Takes the pixel at u of the middle row, four bytes each, and looks at the first three:
        // golden is much red, little blue and any green. With a width of 256, u = .5 reads column
        // 127.
        bool Golden(float u) => star.Pixels.AsSpan((star.Height / 2 * star.Width + (int)(u * (star.Width - 1))) * 4, 3) is [> 200, _, < 120];
        Assert.Equal([true, false, true, false, true], new[] { 0, .25f, .5f, .75f, 1 }.Select(Golden));
    }

    [Fact]
    public void Every_character_of_the_texts_can_be_drawn()
    {
        var font = FontFile.Read(File.ReadAllText(Path.Combine(sContent, "builtin/fonts.font")));
        // Runes and not chars, so that a character made of two surrogates is looked up as one.
        // Line ends and other control characters need no glyph.
        var needed = Directory.GetFiles(Path.Combine(sContent, "packs/localizing"), "*.csv", SearchOption.AllDirectories)
            .SelectMany(f => File.ReadAllText(f).EnumerateRunes()).Where(r => !Rune.IsControl(r))
            .Concat("ㅋㅎㅠ".EnumerateRunes()).Distinct(); // what Koreans write to each other most
        Assert.Equal(["Bold", "SemiBold", "Medium"], font.Faces.Select(f => f.Name));
        // The range from 0x1100 to 0xd7ff holds the Korean letters and syllables, but kana and
        // Chinese characters too, which then go unchecked as well.
        if (Typefaces.Hangul("Bold") == null) needed = needed.Where(r => r.Value is < 0x1100 or > 0xd7ff); // only a warning of the build
        foreach (var face in font.Faces) Assert.Empty(needed.Where(r => !face.Glyphs.ContainsKey(r.Value)).Select(r => r.ToString()));
        if (Typefaces.Hangul("Bold") == null) return;
        // A syllable that is drawn once for all weights would stand out among its neighbours.
        var (semibold, medium) = (font.Faces[1].Glyphs, font.Faces[2].Glyphs);
        // Two weights whose glyphs lie at the same place of the picture share one drawing.
        var shared = medium.Where(g => g.Key is >= '가' and <= '힣' && (g.Value.X, g.Value.Y) == (semibold[g.Key].X, semibold[g.Key].Y)).ToArray();
        Assert.NotEmpty(shared);
        // Such a glyph must be made a little thinner in the lighter face; a Heft of zero, no
        // correction at all, fails.
        Assert.All(shared, g => Assert.InRange(g.Value.Heft, -.05, -.001));
    }

    [Fact]
    public void Every_sound_stands_once_can_be_heard_and_does_not_clip()
    {
        var files = Directory.GetFiles(Path.Combine(sContent, "builtin/sound"), "*", SearchOption.AllDirectories);
        Assert.Contains(files, f => f.EndsWith(".ogg"));
        // Neither folder, ending nor case tells two sounds apart: a/hit.ogg and b/Hit.qoa would be
        // the same name.
        Assert.Empty(files.GroupBy(Path.GetFileNameWithoutExtension, StringComparer.OrdinalIgnoreCase).Where(g => g.Count() > 1).Select(g => g.Key));
        // The peak is the largest sample of all channels without its sign. Decoding runs in
        // parallel, as each file stands for itself.
        var peaks = files.AsParallel().Select(f => (Name: Path.GetFileName(f), Peak: RaylibSounds.Decode(Path.GetExtension(f), File.ReadAllBytes(f)).Max(c => c.Max(Math.Abs)))).ToArray();
        Assert.All(peaks, p => Assert.True(p.Peak is > .02f and < .99f, $"{p}"));
    }
}
