/*
 * Draws sprites in parallel, has Shelves place the bordered bitmaps, copies them onto pages and
 * writes the pages as textures, followed by the text list. That list opens with the pages and
 * their sizes, then has a line for each name of each sprite. Sprites, bitmaps and places are
 * matched by position alone, so their order must hold throughout.
 */
using System.Globalization;
using Engine;

namespace TeeSurge.Builder;

/// <summary>Packs pictures into pages and writes them with their list, which <see cref="SpriteSheetFile"/> reads.</summary>
sealed class SpriteSheet(string path)
{
    const int PageSize = 4096, Border = 2; // two borders keep pictures four pixels apart

    /// <param name="Margins">Slice and bleed.</param>
    public sealed record Sprite(string[] Names, float Width, float Height, float[] Margins, Func<Bitmap> Draw);

    public void Write(IEnumerable<Sprite> sprites, BuildOutput output)
    {
        // AsOrdered keeps the results in the order of the sprites, whichever is drawn first.
        var drawn = sprites.AsParallel().AsOrdered().Select(s =>
        {
            var bitmap = s.Draw().WithBorder(Border);
            bitmap.SpreadColours();
            return (Sprite: s, Bitmap: bitmap);
        }).ToArray();
        var shelves = new Shelves([.. drawn.Select(d => (d.Bitmap.Width, d.Bitmap.Height))], PageSize);
        var pages = shelves.Pages.ConvertAll(p => new Bitmap(p.Width, p.Height));

        var name = Path.GetFileName(path);
        var lines = new List<string>();
        for (var i = 0; i < pages.Count; i++) lines.Add($"page {name}_{i}{TextureFile.Ending} {pages[i].Width} {pages[i].Height}");
        foreach (var ((sprite, bitmap), place) in drawn.Zip(shelves.Places))
        {
            bitmap.CopyTo(pages[place.Page], place.X, place.Y);
            foreach (var each in sprite.Names) lines.Add(Line(each, sprite, bitmap, place));
        }
        // Pages are written from several threads, after the last picture has been copied.
        Parallel.For(0, pages.Count, i => output.Write($"{path}_{i}{TextureFile.Ending}", pages[i].ToTexture().Write(true)));
        output.Write(path + ".sheet", string.Join('\n', lines) + '\n');
    }

    static string Line(string name, Sprite sprite, Bitmap bitmap, Shelves.Place place)
    {
        // The list leaves the border out: a bitmap 24 wide at X 0 is listed at 2 with width 20.
        var line = string.Create(CultureInfo.InvariantCulture,
            $"{name} {place.Page} {place.X + Border} {place.Y + Border} {bitmap.Width - 2 * Border} {bitmap.Height - 2 * Border} {sprite.Width} {sprite.Height}");
        // Margins that are all zero are left off, so a line may end after eight fields.
        return sprite.Margins.Any(m => m != 0) ? line + " " + string.Join(' ', sprite.Margins.Select(m => m.ToString(CultureInfo.InvariantCulture))) : line;
    }
}
