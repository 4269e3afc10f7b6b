using System.Globalization;

namespace TeeSurge.Builder;

/// <summary>
/// Packs pictures into pages and writes them with their list, which <see cref="Engine.SpriteSheetFile"/> reads.
/// Pages are QOI pictures; their mipmaps are made when they are loaded.
/// </summary>
sealed class SpriteSheet(string path)
{
    const int PageSize = 4096, Border = 2; // two borders keep pictures four pixels apart

    public sealed record Sprite(string[] Names, Picture Picture);
    sealed record Placed(Sprite Sprite, Bitmap Bitmap, int Page, int X, int Y);

    public void Write(IEnumerable<Sprite> sprites, BuildOutput output)
    {
        var drawn = sprites.AsParallel().AsOrdered().Select(s =>
        {
            var bitmap = s.Picture.Draw().WithBorder(Border);
            bitmap.SpreadColours();
            return (Sprite: s, Bitmap: bitmap);
        }).ToArray();
        var (placed, pages) = Pack(drawn.OrderByDescending(d => d.Bitmap.Height).ThenByDescending(d => d.Bitmap.Width));

        var name = Path.GetFileName(path);
        var lines = new List<string>();
        for (var i = 0; i < pages.Count; i++) lines.Add($"page {name}_{i}.qoi {pages[i].Width} {pages[i].Height}");
        foreach (var p in placed)
        {
            p.Bitmap.CopyTo(pages[p.Page], p.X, p.Y);
            foreach (var sprite in p.Sprite.Names) lines.Add(Line(sprite, p));
        }
        Parallel.For(0, pages.Count, i => output.Write($"{path}_{i}.qoi", Qoi.Encode(pages[i])));
        output.Write(path + ".sheet", string.Join('\n', lines) + '\n');
    }

    static string Line(string name, Placed p)
    {
        var picture = p.Sprite.Picture;
        var line = string.Create(CultureInfo.InvariantCulture,
            $"{name} {p.Page} {p.X + Border} {p.Y + Border} {p.Bitmap.Width - 2 * Border} {p.Bitmap.Height - 2 * Border} {picture.Width} {picture.Height}");
        float[] margins = [.. picture.Slice, .. picture.Bleed];
        return margins.Any(m => m != 0) ? line + " " + string.Join(' ', margins.Select(m => m.ToString(CultureInfo.InvariantCulture))) : line;
    }

    // Rows of falling height: pictures of a kind have equal heights, so little room is lost.
    static (List<Placed>, List<Bitmap>) Pack(IEnumerable<(Sprite, Bitmap)> sorted)
    {
        var placed = new List<Placed>();
        var pages = new List<Bitmap>();
        int x = 0, y = 0, row = 0, width = 0;
        void EndPage() => pages.Add(new(width, y + row));
        foreach (var (sprite, bitmap) in sorted)
        {
            if (x + bitmap.Width > PageSize) (x, y, row) = (0, y + row, 0);
            if (y + bitmap.Height > PageSize)
            {
                EndPage();
                (x, y, row, width) = (0, 0, 0, 0);
            }
            placed.Add(new(sprite, bitmap, pages.Count, x, y));
            x += bitmap.Width;
            row = Math.Max(row, bitmap.Height);
            width = Math.Max(width, x);
        }
        EndPage();
        return (placed, pages);
    }
}
