/*
 * Lays out all rectangles in the constructor; afterwards Places has one entry per size, in the
 * order of the input, and Pages the used extent of each page.
 */
namespace TeeSurge.Builder;

/// <summary>Packs rectangles into pages, in rows of falling height: pictures of a kind have equal heights, so little room is lost.</summary>
sealed class Shelves
{
    public readonly record struct Place(int Page, int X, int Y);

    public Place[] Places { get; }
    public List<(int Width, int Height)> Pages { get; } = [];

    public Shelves(IReadOnlyList<(int Width, int Height)> sizes, int pageSize)
    {
        Places = new Place[sizes.Count];
        int x = 0, y = 0, row = 0, width = 0;
        foreach (var i in Enumerable.Range(0, sizes.Count).OrderByDescending(i => sizes[i].Height).ThenByDescending(i => sizes[i].Width))
        {
            var size = sizes[i];
            // With pages of 100, sizes 60x50, 60x40 and 30x20 land at 0,0, then 0,50, then 60,50,
            // and the page measures 90x90.
            if (x + size.Width > pageSize) (x, y, row) = (0, y + row, 0);
            if (y + size.Height > pageSize)
            {
                Pages.Add((width, y + row));
                (x, y, row, width) = (0, 0, 0, 0);
            }
            // The open page isn't in the list yet, so the count is its index.
            Places[i] = new(Pages.Count, x, y);
            x += size.Width;
            row = Math.Max(row, size.Height);
            width = Math.Max(width, x);
        }
        Pages.Add((width, y + row));
    }
}
