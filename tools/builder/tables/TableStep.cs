using System.Text;

namespace TeeSurge.Builder;

/// <summary>Writes all tables and texts in the one form that every reader understands alike.</summary>
static class TableStep
{
    // These are read before any content pack is there.
    static readonly string[] sBuiltIn = ["ConfigCSV", "StoreCSV"];

    public static IEnumerable<BuildJob> Jobs(BuildFolders folders)
    {
        // The columns that a table must have are the game's.
        var code = folders.Code("common/tables/rows");
        foreach (var file in folders.Sources("tables", "*.csv"))
            yield return new(folders.Below("tables", file), [file, .. MapRows.Inputs(folders, file), .. code], to => WriteTable(folders, file, to));
        // Texts name figures of the rules.
        var rules = folders.Code("common/net/rules");
        foreach (var file in folders.Sources("texts", "*.csv"))
            yield return new("texts/" + folders.Below("texts", file), [file, .. rules], to => to.Write(TextPlace(file), ReadTexts(file)));
    }

    /// <summary>Branches that each add lines at the end of a file merge without a word, so the same key may come in twice.</summary>
    static string ReadTexts(string pFile)
    {
        var known = new HashSet<string>();
        var line = 0;
        foreach (var row in File.ReadLines(pFile))
        {
            line++;
            if (row.Split(',')[0] is { Length: > 0 } key && !key.Contains('"') && !known.Add(key)) throw new SourceError(pFile, line, $"there is another text \"{key}\"");
        }
        return Read(pFile, null);
    }

    /// <summary>Does no work, but refuses a game that would stop while it loads.</summary>
    public static IEnumerable<BuildJob> Complete(BuildFolders folders)
    {
        var there = folders.Sources("tables", "*.csv").Select(Path.GetFileNameWithoutExtension).ToHashSet(StringComparer.OrdinalIgnoreCase);
        string[] missing = [.. TableBuilder.GetTableFiles().Where(name => !there.Contains(name))];
        return missing.Length == 0 ? [] : throw new SourceError(Path.Combine(folders.Assets, "tables"), 1, "missing tables: " + string.Join(", ", missing));
    }

    static void WriteTable(BuildFolders pFolders, string pFile, BuildOutput pTo)
    {
        var path = pFolders.Below("tables", pFile);
        var name = Path.GetFileNameWithoutExtension(pFile);
        var text = Read(pFile, TableBuilder.GetRowType(name));
        if (name == GolfMapSpecTable.cCSVTablePath) text = MapRows.Fill(pFolders, text);
        var isServers = path.Contains('/');
        pTo.Write(isServers ? path : Packs.Place(sBuiltIn.Contains(name) ? path : $"packs/{TableSource.cPackName}/{path}"), text);
    }

    /// <summary>The end of a text file's name is its language, and so its pack.</summary>
    static string TextPlace(string pFile)
    {
        var name = Path.GetFileNameWithoutExtension(pFile).ToLowerInvariant();
        var language = name[(name.LastIndexOf('_') + 1)..];
        return Packs.Place(language == name ? name + ".csv" : $"packs/localizing/{language}/{name}.csv");
    }

    static string Read(string pFile, Type? pRowType)
    {
        var errors = new List<TableText.Error>();
        var text = TableText.Normalize(File.ReadAllText(pFile, Encoding.UTF8), pRowType, errors);
        if (errors.Count > 0) throw new AggregateException(errors.Select(e => new SourceError(pFile, e.Line, e.Text)));
        return text;
    }
}
