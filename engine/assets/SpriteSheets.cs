/*
 * Keeps one dictionary of sprites, built at the first Find and rebuilt once Assets.Version differs
 * from the noted one. Find holds the lock throughout, and both Read methods rely on that. Textures
 * are loaded only when a sprite's texture is first asked for.
 */
using System.Numerics;
using System.Text;

namespace Engine;

/// <summary>Finds sprites by name in all sheets of the present sources; a name knows no folders.</summary>
static class SpriteSheets
{
    static readonly Lock sLock = new();
    static Dictionary<string, Sprite>? sSprites;
    static int sVersion = -1;

    public static Sprite? Find(string path)
    {
        lock (sLock)
        {
            if (sSprites == null || sVersion != Assets.Version) Read();
            // Only the part after the last slash counts: "ui/coin" finds "coin", in any case.
            return sSprites!.GetValueOrDefault(path[(path.LastIndexOf('/') + 1)..]);
        }
    }

    static void Read()
    {
        // Noted before the listing, so a change during the reading leads to another one at the
        // next Find.
        sVersion = Assets.Version;
        var before = sSprites;
        sSprites = new(StringComparer.OrdinalIgnoreCase);
        foreach (var file in Assets.List("").Where(f => f.EndsWith(".sheet", StringComparison.OrdinalIgnoreCase)))
        {
            // A sheet is parsed whole before its sprites are added, so a malformed one adds none
            // and the others still load.
            try { Read(file, SpriteSheetFile.Read(Encoding.UTF8.GetString(Assets.Bytes(file) ?? [])), before); }
            catch (Exception e) when (e is FormatException or IndexOutOfRangeException or OverflowException) { Log.Error($"{file} can't be read: {e.Message}"); }
        }
    }

    static void Read(string file, SpriteSheetFile sheet, Dictionary<string, Sprite>? before)
    {
        var folder = file[..(file.LastIndexOf('/') + 1)];
        // Sprites of one page share its Lazy, so the page is requested once.
        var pages = sheet.Pages.Select(p => new Lazy<Texture?>(() => Assets.Load<Texture>(folder + Path.GetFileNameWithoutExtension(p.File)))).ToArray();
        foreach (var s in sheet.Sprites)
        {
            if (s.Page < 0 || s.Page >= pages.Length) continue;
            // Whoever holds a sprite keeps it, also when another pack is added.
            if (before?.GetValueOrDefault(s.Name) is { } known && known.Sheet == file)
            {
                sSprites![s.Name] = known;
                continue;
            }
            // At least 1, to avoid dividing by zero. On a 4096 x 2048 page, 128 x 128 pixels
            // become 0.03125 x 0.0625.
            float width = Math.Max(1, sheet.Pages[s.Page].Width), height = Math.Max(1, sheet.Pages[s.Page].Height);
            var page = pages[s.Page];
            sSprites![s.Name] = new(() => page.Value)
            {
                Name = s.Name,
                Sheet = file,
                Uv = new(s.X / width, s.Y / height, s.PixelWidth / width, s.PixelHeight / height),
                Size = s.Size,
                Margins = s.Slice,
                Bleed = s.Bleed,
            };
        }
    }
}
