/*
 * Draws the glyphs of three weights as distance fields into one page and lists their measures,
 * places and kerning in a text beside it. Jobs gathers the characters and hands them to Write,
 * which draws them for each weight from Inter or, failing that, from a Korean font. Glyphs shared
 * by the weights are drawn once. Packing and listing both rely on one order, the shared glyphs
 * first and then face after face.
 */
using System.Collections.Concurrent;
using System.Globalization;
using System.Text;
using Engine;
using HarfBuzzSharp;
using SkiaSharp;

namespace TeeSurge.Builder;

/// <summary>Draws all characters that the game may show as distance fields: <see cref="FontFile"/> tells the form of the result.</summary>
static class FontStep
{
    /// <summary>
    /// The page has 64 pixels for an em, and outlines are drawn 8 times larger. The reach of 0.2 em
    /// is 12.8 pixels of the page or 102.4 of the drawing, within the 255 that Measure allows.
    /// </summary>
    const int cEm = 64, cOver = 8, cPageSize = 8192;
    const float cReach = .2f;
    static readonly string[] sWeights = ["Bold", "SemiBold", "Medium"];

    // Letters of the names that players give themselves, and signs that code puts between texts.
    static readonly (int First, int Last)[] sAlways =
    [
        (0x20, 0x7e), (0xa0, 0x17f), (0x218, 0x21b), (0x1e9e, 0x1e9e), (0x1ea0, 0x1ef9), // Latin
        (0x386, 0x3ce), (0x400, 0x45f), (0x490, 0x491), // Greek, Cyrillic
        (0x3131, 0x3163), // single Korean letters, with which people laugh and cry
        (0x2010, 0x2015), (0x2018, 0x201e), (0x2020, 0x2022), (0x2026, 0x2026), (0x2039, 0x203a), (0x20a9, 0x20a9), (0x20ac, 0x20ac), (0x2122, 0x2122), (0x2190, 0x2193), (0x2212, 0x2212),
    ];

    /// <summary>Korean names are written with these. Drawn once for all weights, or they would need a page of their own.</summary>
    static readonly int[] sSyllables = UsualSyllables();
    const string cSyllableWeight = "SemiBold";

    /// <summary>
    /// Measure works in the buffers of its object, so threads must not share one. An initializer
    /// would run for just one thread; Draw therefore creates the object on first use.
    /// </summary>
    [ThreadStatic] static DistanceField? sField;

    /// <summary>
    /// Advance, Left and Top are in ems, Top upwards from the baseline; Width and Height are in
    /// pixels of the page. A blank glyph has size 0 and an empty field.
    /// </summary>
    sealed record Drawn(int Character, float Advance, float Left, float Top, int Width, int Height, byte[] Field);

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        // Sorted and without repeats, so the order in which files are read doesn't change the
        // result.
        var characters = new SortedSet<int>(sAlways.SelectMany(r => Enumerable.Range(r.First, r.Last - r.First + 1)));
        foreach (var file in folders.Sources("texts", "*.csv").Concat(folders.Sources("layouts", "*.xml")))
            foreach (var rune in File.ReadAllText(file).EnumerateRunes())
                if (rune.Value > 0x7e && !Rune.IsControl(rune)) characters.Add(rune.Value);
        // The notice stands in all languages, of which Korean is the only one offered that needs letters of its own.
        foreach (var file in folders.Sources("cdn", "*.txt")) characters.UnionWith(File.ReadAllText(file).Where(c => c is >= '가' and <= '힣').Select(c => (int)c));
        // The result depends on the characters, not on the files they come from.
        var text = string.Concat(characters.Select(char.ConvertFromUtf32)) + Typefaces.Hangul(sWeights[0]);
        // No input files are named; the text takes their place. The path of the Korean font is
        // part of it, so installing one changes the text.
        return [new("inter", [], to => Write([.. characters], to), text)];
    }

    /// <summary>The 2,350 of the old Korean character set, 25 rows of 94.</summary>
    static int[] UsualSyllables()
    {
        // Number 95 gives the bytes 0xb1 0xa2, and the last one, 2349, gives 0xc8 0xfe. The
        // provider is asked directly because .NET doesn't offer this code page by default.
        var set = CodePagesEncodingProvider.Instance.GetEncoding(51949)!;
        return [.. Enumerable.Range(0, 25 * 94).Select(i => (int)set.GetString([(byte)(0xb0 + i / 94), (byte)(0xa1 + i % 94)])[0])];
    }

    static void Write(int[] characters, BuildOutput output)
    {
        var missing = new ConcurrentDictionary<int, bool>();
        var faces = sWeights.Select(weight =>
        {
            var file = Typefaces.Inter(weight);
            using var inter = SKTypeface.FromStream(new MemoryStream(file));
            using var hangul = Typefaces.Open(Typefaces.Hangul(weight), weight);
            // Drawn in parallel but kept in order, so that the list doesn't depend on timing.
            // ToArray must stay inside this lambda: the query is lazy, and both typefaces are
            // closed at its end.
            var glyphs = characters.AsParallel().AsOrdered().Select(c =>
            {
                // The Korean font is asked just for what Inter lacks; a character that neither has
                // is noted, and OfType drops its null.
                var glyph = Draw(inter, c) ?? (hangul == null ? null : Draw(hangul, c));
                if (glyph == null) missing[c] = true;
                return glyph;
            }).OfType<Drawn>().ToArray();
            using var font = new SKFont(inter, 1000);
            return (Weight: weight, font.Metrics, Glyphs: glyphs, Kerning: Kerning(file), Stroke: Stroke(hangul));
        }).ToArray();
        // Syllables that the texts use are drawn for the weights already; here a face would list
        // them twice.
        var others = sSyllables.Except(characters).ToArray();
        using var usual = Typefaces.Open(Typefaces.Hangul(cSyllableWeight), cSyllableWeight);
        var stroke = Stroke(usual);
        Drawn[] shared = [DrawUnknown(), .. others.AsParallel().AsOrdered().Select(c => usual == null ? null : Draw(usual, c)).OfType<Drawn>()];
        var written = missing.Keys.Where(c => !sAlways.Any(r => c >= r.First && c <= r.Last)).ToArray();
        if (written.Length > 0)
            // In this form a build shows it however quiet it is.
            Console.WriteLine($"Builder : warning : {written.Length} characters of the texts can't be drawn, such as {char.ConvertFromUtf32(written[0])}. Korean letters come with the font Nanum (Debian's package fonts-nanum): install it and build again.");

        // This order is the index into Places. With 3 shared glyphs and 5 in the first face, the
        // second face begins at 8, which is where next has arrived by then.
        Drawn[] all = [.. shared, .. faces.SelectMany(f => f.Glyphs)];
        var shelves = new Shelves([.. all.Select(g => (g.Width, g.Height))], cPageSize);
        if (shelves.Pages.Count > 1) throw new InvalidOperationException("the glyphs don't fit into one page");
        var (width, height) = shelves.Pages[0];
        var page = new byte[width * height];
        var lines = new StringBuilder();
        lines.Append(CultureInfo.InvariantCulture, $"page fonts{TextureFile.Ending} {width} {height} {cEm} {cReach}\n");
        var next = shared.Length;
        foreach (var face in faces)
        {
            lines.Append(CultureInfo.InvariantCulture, $"face {face.Weight} {-face.Metrics.Ascent / 1000:0.####} {face.Metrics.Descent / 1000:0.####} {face.Metrics.CapHeight / 1000:0.####}\n");
            // Each face lists the shared glyphs at the same places. The heft is half the
            // difference in stroke, as a stroke grows on both sides: 0.10 against 0.08 em gives
            // 0.01.
            for (var i = 0; i < shared.Length; i++) Put(shared[i], shelves.Places[i], (face.Stroke - stroke) / 2);
            foreach (var g in face.Glyphs) Put(g, shelves.Places[next++], 0);
            foreach (var (a, b, space) in face.Kerning) lines.Append(CultureInfo.InvariantCulture, $"kern {a} {b} {space:0.####}\n");
        }
        output.Write("builtin/fonts" + TextureFile.Ending, new TextureFile(width, height, TextureFormat.Gray8, page).Write(true));
        output.Write("builtin/fonts.font", lines.ToString());

        void Put(Drawn g, Shelves.Place place, float heft)
        {
            for (var row = 0; row < g.Height; row++) g.Field.AsSpan(row * g.Width, g.Width).CopyTo(page.AsSpan((place.Y + row) * width + place.X));
            lines.Append(CultureInfo.InvariantCulture, $"glyph {g.Character} {g.Advance:0.####} {g.Left:0.####} {g.Top:0.####} {place.X} {place.Y} {g.Width} {g.Height}{(heft == 0 ? "" : $" {heft:0.####}")}\n");
        }
    }

    /// <summary>How thick a font's Korean strokes are, by the vowel that is one of them.</summary>
    static float Stroke(SKTypeface? face)
    {
        if (face == null) return 0;
        using var font = new SKFont(face, cEm * cOver) { Hinting = SKFontHinting.None };
        using var path = font.GetGlyphPath(font.GetGlyph('ㅡ'));
        return (path?.Bounds.Height ?? 0) / cOver / cEm;
    }

    /// <summary>An empty box for characters that no font has.</summary>
    static Drawn DrawUnknown()
    {
        const float side = cEm * cOver;
        using var box = SKPath.ParseSvgPathData(FormattableString.Invariant($"M{side * .08f} 0V{-side * .72f}H{side * .56f}V0ZM{side * .15f} {-side * .07f}H{side * .49f}V{-side * .65f}H{side * .15f}Z"));
        return Draw(box, FontFile.Unknown, .64f);
    }

    static Drawn? Draw(SKTypeface face, int character)
    {
        using var font = new SKFont(face, cEm * cOver) { Hinting = SKFontHinting.None };
        var glyph = font.GetGlyph(character);
        // Glyph 0 stands for a character that the font lacks; null lets Write try the Korean font
        // or note the character as missing.
        if (glyph == 0) return null;
        var advance = font.GetGlyphWidths([glyph])[0] / cOver / cEm;
        using var path = font.GetGlyphPath(glyph);
        return path == null || path.IsEmpty ? new(character, advance, 0, 0, 0, 0, []) : Draw(path, character, advance);
    }

    static Drawn Draw(SKPath path, int character, float advance)
    {
        var bounds = path.Bounds;
        // 12 + 2 = 14 pixels on each side, more than the reach of 12.8, so the field can run out
        // to 0 before the box ends.
        const int room = (int)(cEm * cReach) + 2;
        // Floor, because a cast would round negative bounds towards zero and cut the outline: -3.2
        // must become -4.
        int left = (int)MathF.Floor(bounds.Left / cOver) - room, top = (int)MathF.Floor(bounds.Top / cOver) - room;
        int width = (int)MathF.Ceiling(bounds.Right / cOver) + room - left, height = (int)MathF.Ceiling(bounds.Bottom / cOver) + room - top;
        using var drawing = new SKBitmap(new SKImageInfo(width * cOver, height * cOver, SKColorType.Alpha8, SKAlphaType.Premul));
        using var canvas = new SKCanvas(drawing);
        canvas.Clear();
        canvas.Translate(-left * cOver, -top * cOver);
        // Measure expects pure 0 and 255, so the edges must not be smoothed.
        using var paint = new SKPaint { IsAntialias = false };
        canvas.DrawPath(path, paint);
        var field = (sField ??= new()).Measure(drawing.GetPixelSpan(), width, height, cOver, cEm * cReach);
        return new(character, advance, (float)left / cEm, (float)-top / cEm, width, height, field);
    }

    // Between the characters of plain English; others are rare enough to stand as they are.
    static unsafe List<(int, int, float)> Kerning(byte[] file)
    {
        var pairs = new List<(int, int, float)>();
        // HarfBuzz reads through the pointer, so the array must stay in place until blob, face and
        // font are closed.
        fixed (byte* data = file)
        {
            using var blob = new Blob((nint)data, file.Length, MemoryMode.ReadOnly);
            using var face = new Face(blob, 0);
            using var font = new HarfBuzzSharp.Font(face);
            // Both lists switch off calt, so the two widths differ by kerning alone: 40 units less
            // in a font of 2000 per em gives -0.02.
            Feature[] kern = [new(Tag.Parse("kern")), new(Tag.Parse("calt"), 0)], none = [new(Tag.Parse("kern"), 0), new(Tag.Parse("calt"), 0)];
            using var buffer = new HarfBuzzSharp.Buffer();
            int Width(int a, int b, Feature[] features)
            {
                buffer.ClearContents();
                buffer.AddUtf16([(char)a, (char)b]);
                buffer.GuessSegmentProperties();
                font.Shape(buffer, features);
                return buffer.GlyphPositions.Sum(p => p.XAdvance);
            }
            for (var a = 0x21; a < 0x7f; a++)
                for (var b = 0x21; b < 0x7f; b++)
                    if (Width(a, b, kern) - Width(a, b, none) is var space and not 0) pairs.Add((a, b, (float)space / face.UnitsPerEm));
        }
        return pairs;
    }
}
