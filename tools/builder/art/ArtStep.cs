using System.Text.RegularExpressions;

namespace TeeSurge.Builder;

/// <summary>
/// Draws the art kit into sprite sheets. The folders of <c>art/</c> only sort the pictures: together they are the sheet "ui".
/// A folder in a pack is a sheet of that pack. A photograph is a sheet of its own, since one at a time is shown.
/// </summary>
static class ArtStep
{
    // Many pictures that few screens show, or that tables name as a sheet.
    static readonly string[] sOwnSheets = [
        "ballatlas/balls", "clans", "clubs", "cups", "emblems", "events", "flags", "help", "league", "lobby", "news", "offers", "pass", "rental",
        "result", "road", "score", "season", "shop", "shop_stall", "show_cards", "states",
    ];

    // The loading screen can't wait for the large sheet: what it shows as "first_NAME" stands once more in a small one.
    const string cFirstScreen = "scenes/Launch.xml", cFirst = "first_";

    const string cPhoto = ".jpg";

    sealed record FurtherName(string Sprite, string Picture, string Change);

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        string[] files = [.. folders.Sources("art", "*.svg"), .. folders.Sources("art", "*" + cPhoto)];
        if (files.Length == 0) return [];
        var list = Path.Combine(folders.Assets, "art/names.csv");
        var palette = Path.Combine(folders.Assets, "art/palette.txt");
        var names = ReadNames(list, files, new(palette));
        var first = First(folders, files);
        return files.GroupBy(f => Sheet(folders.Below("art", f))).Select(s => new BuildJob(s.Key, [.. s, list, palette], to =>
            new SpriteSheet(s.Key).Write(Sprites(s, names, new(palette)), to)))
            .Concat(first.Length == 0 ? [] : [new BuildJob(Packs.Place("first"), [.. first, palette], to => new SpriteSheet(Packs.Place("first")).Write(
                Sprites(first, [], new(palette)).Select(s => s with { Names = [cFirst + s.Names[0]] }), to))]);
    }

    static string[] First(BuildFolders folders, string[] files)
    {
        var screen = Path.Combine(folders.Assets, "layouts", cFirstScreen);
        if (!File.Exists(screen)) return [];
        var shown = Regex.Matches(File.ReadAllText(screen), $"\"{cFirst}(\\w+)\"").Select(m => m.Groups[1].Value).ToHashSet();
        return [.. files.Where(f => shown.Contains(Path.GetFileNameWithoutExtension(f)))];
    }

    static string Sheet(string picture)
    {
        if (picture.EndsWith(cPhoto)) return Packs.Place(picture[..^cPhoto.Length]);
        var folder = picture[..Math.Max(0, picture.LastIndexOf('/'))];
        return Packs.Place(folder.StartsWith("packs/") ? folder : sOwnSheets.Contains(folder) ? folder : "ui");
    }

    // The list gives pictures the further names by which code and tables know them.
    static List<FurtherName> ReadNames(string list, string[] files, Palette palette)
    {
        var taken = new HashSet<string>(StringComparer.OrdinalIgnoreCase);
        foreach (var file in files)
            if (!taken.Add(Path.GetFileNameWithoutExtension(file))) throw new SourceError(file, 1, "there is another picture of this name");
        var pictures = files.Select(Path.GetFileNameWithoutExtension).ToHashSet();
        var names = new List<FurtherName>();
        var line = 1;
        foreach (var cells in File.ReadLines(list).Skip(1).Select(l => l.Split(',')))
        {
            line++;
            if (cells.Length != 3) throw new SourceError(list, line, "three cells are needed: sprite, picture, change");
            if (!pictures.Contains(cells[1])) throw new SourceError(list, line, $"there is no picture \"{cells[1]}\"");
            if (!taken.Add(cells[0])) throw new SourceError(list, line, $"there is another sprite \"{cells[0]}\"");
            if (Picture.Wanted(cells[2]).FirstOrDefault(c => !palette.Has(c)) is { } unknown) throw new SourceError(list, line, $"there is no colour \"{unknown}\" in palette.txt");
            names.Add(new(cells[0], cells[1], cells[2]));
        }
        return names;
    }

    static IEnumerable<SpriteSheet.Sprite> Sprites(IEnumerable<string> files, List<FurtherName> names, Palette palette)
    {
        foreach (var file in files)
        {
            var name = Path.GetFileNameWithoutExtension(file);
            foreach (var change in names.Where(n => n.Picture == name).Prepend(new(name, name, "")).GroupBy(n => n.Change))
            {
                string[] all = [.. change.Select(n => n.Sprite)];
                if (file.EndsWith(cPhoto))
                {
                    var photo = Photo.Read(file);
                    yield return new(all, photo.Width, photo.Height, [], () => photo);
                    continue;
                }
                var picture = new Picture(file, change.Key, palette);
                yield return new(all, picture.Width, picture.Height, [.. picture.Slice, .. picture.Bleed], picture.Draw);
            }
        }
    }
}
