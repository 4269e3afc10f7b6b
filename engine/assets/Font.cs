using System.Globalization;
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>One weight of a font. Its glyphs are distance fields, so one texture serves all sizes.</summary>
public sealed class Font : EngineObject
{
    /// <summary>What a character takes that no font has.</summary>
    const float cUnknownAdvance = 0.6f;
    const int cQuick = 0x250;

    static readonly Lock sLock = new();
    static List<Font> sAll = [];
    static int sVersion = -1;

    readonly FontFace mFace;
    readonly FontGlyph[] mQuick = new FontGlyph[cQuick];
    readonly FontGlyph mUnknown;
    readonly Func<Texture?> mFindPage;
    Texture? mPage;

    Font(FontFace face, FontFile file, Func<Texture?> page)
    {
        Name = face.Name;
        mFace = face;
        mFindPage = page;
        PageSize = new(Math.Max(1, file.PageWidth), Math.Max(1, file.PageHeight));
        Em = file.Em > 0 ? file.Em : 64;
        Reach = file.Reach;
        mUnknown = face.Glyphs.TryGetValue(FontFile.Unknown, out var box) ? box : new(cUnknownAdvance, 0, 0, 0, 0, 0, 0);
        for (var c = 0; c < cQuick; c++) mQuick[c] = face.Glyphs.TryGetValue(c, out var glyph) ? glyph : c < ' ' ? default : mUnknown;
    }

    internal Vector2 PageSize { get; }
    /// <summary>Pixels of the page for the text size.</summary>
    internal float Em { get; }
    /// <summary>How far the fields reach, in parts of the text size.</summary>
    internal float Reach { get; }
    /// <summary>Pixels around a glyph's outline in the page.</summary>
    internal int Room => (int)(Em * Reach) + 2;
    internal float LineHeight => mFace.Ascent + mFace.Descent;
    internal float CapHeight => mFace.CapHeight;
    /// <summary>Reach and text size in pixels of the page, and its size, for the shader.</summary>
    internal static Vector4 Field => new(Usual.Em * Usual.Reach, Usual.Em, Usual.PageSize.X, Usual.PageSize.Y);
    internal Texture? Page => mPage ? mPage : mPage = mFindPage();

    internal FontGlyph Glyph(int character) => character < cQuick ? mQuick[character] : mFace.Glyphs.TryGetValue(character, out var glyph) ? glyph : IsPart(character) ? default : mUnknown;

    /// <summary>Accents and joiners belong to the character before them, which a box of their own would only push away.</summary>
    static bool IsPart(int character) =>
        CharUnicodeInfo.GetUnicodeCategory(character) is UnicodeCategory.NonSpacingMark or UnicodeCategory.EnclosingMark or UnicodeCategory.Format;

    internal float Kerning(int a, int b) => mFace.Kerning.TryGetValue((a, b), out var space) ? space : 0;

    /// <summary>The weight of that name, or null.</summary>
    internal static Font? Find(string path)
    {
        var name = path[(path.LastIndexOf('/') + 1)..];
        foreach (var font in All())
            if (font.Name.Equals(name, StringComparison.OrdinalIgnoreCase)) return font;
        return null;
    }

    /// <summary>The font of texts that name none.</summary>
    internal static Font Usual => All()[0];

    static List<Font> All()
    {
        if (sVersion == Assets.Version) return sAll;
        lock (sLock)
        {
            List<Font> all = [];
            foreach (var name in Assets.List("").Where(f => f.EndsWith(".font", StringComparison.OrdinalIgnoreCase)))
            {
                try { all.AddRange(Read(name)); }
                catch (Exception e) when (e is FormatException or ArgumentOutOfRangeException or OverflowException) { Log.Error($"{name} can't be read: {e.Message}"); }
            }
            if (all.Count == 0) all.Add(new(new("None", 0.97f, 0.24f, 0.73f), new(), () => null));
            // Texts keep their font when a pack is added.
            sAll = sAll.Count == all.Count && sAll.Zip(all).All(p => p.First.Name == p.Second.Name && p.First.PageSize == p.Second.PageSize) ? sAll : all;
            sVersion = Assets.Version;
            return sAll;
        }
    }

    static IEnumerable<Font> Read(string name)
    {
        var file = FontFile.Read(Encoding.UTF8.GetString(Assets.Bytes(name) ?? []));
        var page = new Lazy<Texture?>(() => Assets.Load<Texture>(name[..(name.LastIndexOf('/') + 1)] + Path.GetFileNameWithoutExtension(file.Page)));
        return file.Faces.Select(f => new Font(f, file, () => page.Value));
    }
}
