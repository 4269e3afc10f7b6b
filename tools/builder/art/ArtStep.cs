namespace TeeSurge.Builder;

/// <summary>
/// Draws the art kit into sprite sheets. The folders of <c>art/</c> only sort the pictures: together they are the sheet "ui".
/// A folder in a pack is a sheet of that pack.
/// </summary>
static class ArtStep
{
    // Many pictures that few screens show.
    static readonly string[] sOwnSheets = ["clubs"];

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        var names = Path.Combine(folders.Assets, "art/names.csv");
        var palette = Path.Combine(folders.Assets, "art/palette.txt");
        var sheets = folders.Sources("art", "*.svg").GroupBy(f => Sheet(folders.Below("art", f)));
        return sheets.Select(s => new BuildJob(s.Key, [.. s, names, palette], to =>
            new SpriteSheet(s.Key).Write(Sprites([.. s], names, new(palette)), to)));
    }

    static string Sheet(string picture)
    {
        var folder = picture[..Math.Max(0, picture.LastIndexOf('/'))];
        return Packs.Place(folder.StartsWith("packs/") ? folder : sOwnSheets.Contains(folder) ? folder : "ui");
    }

    // The list gives pictures the further names by which code and tables know them.
    static IEnumerable<SpriteSheet.Sprite> Sprites(string[] files, string list, Palette palette)
    {
        var pictures = new Dictionary<string, string>();
        var sprites = new Dictionary<(string Picture, string Change), List<string>>();
        var taken = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in files)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            if (!taken.Add(name)) throw new SourceError(file, 1, $"there is another picture \"{name}\"");
            pictures[name] = file;
            sprites[(name, "")] = [name];
        }
        var line = 1;
        foreach (var cells in File.ReadLines(list).Skip(1).Select(l => l.Split(',')))
        {
            line++;
            if (cells.Length != 3) throw new SourceError(list, line, "three cells are needed: sprite, picture, change");
            if (!pictures.ContainsKey(cells[1])) continue; // in another sheet
            if (!taken.Add(cells[0])) throw new SourceError(list, line, $"there is another sprite \"{cells[0]}\"");
            var key = (cells[1], cells[2]);
            if (!sprites.TryGetValue(key, out var same)) sprites[key] = same = [];
            same.Add(cells[0]);
        }
        return sprites.Select(s => new SpriteSheet.Sprite([.. s.Value], new(pictures[s.Key.Picture], s.Key.Change, palette)));
    }
}
