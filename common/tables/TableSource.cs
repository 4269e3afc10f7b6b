using System.Text;

namespace TeeSurge;

/// <summary>Where the text of a table comes from, by the table's name.</summary>
public sealed class TableSource(Func<string, string?> pLoadText)
{
    /// <summary>The content pack that holds them.</summary>
    public const string cPackName = "csv/csv";

    /// <summary>For developers: the folder of the authored assets, which is read in place of the content packs.</summary>
    public static string? aAssetFolder { get; set; }

    /// <summary>Tables and texts of the content packs.</summary>
    internal static Func<string, string?>? aPackTable { get; set; }
    internal static Func<string, string?>? aPackText { get; set; }
    /// <summary>Whether the server's tables have line ends of two characters.</summary>
    internal static Func<bool>? aHasFullLineEnds { get; set; }

    public static readonly TableSource Packs = new(pName => ReadAuthored("tables", pName) ?? aPackTable?.Invoke(pName));
    /// <summary>Tables beside the game's own pictures, for a try without content packs.</summary>
    public static readonly TableSource Test = new(pName => Assets.Load<TextAsset>("TestCSV/" + pName) is { } table ? table.Value : null);
    public static readonly TableSource Texts = new(pName => ReadAuthored("texts", pName) ?? aPackText?.Invoke(pName));

    public string? LoadText(string pName) => pLoadText(pName);
    public byte[]? LoadBytes(string pName) => pLoadText(pName) is { } text ? Encoding.UTF8.GetBytes(text) : null;

    static string? ReadAuthored(string pFolder, string pName)
    {
        if (aAssetFolder == null) return null;
        var path = Path.Combine(aAssetFolder, pFolder, pName + ".csv");
        if (!File.Exists(path)) return null;
        var errors = new List<TableText.Error>();
        var text = TableText.Normalize(File.ReadAllText(path), TableBuilder.GetRowType(pName), errors);
        foreach (var error in errors) Logger.LogError($"{path}({error.Line}): {error.Text}");
        return text;
    }
}
