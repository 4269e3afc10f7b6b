using System.Text;

namespace TeeSurge;

/// <summary>Where a table's text comes from, by the table's name.</summary>
public sealed class TableSource(Func<string, string?> pLoadText)
{
    /// <summary>For developers: a folder of authored tables that is read in place of the content packs.</summary>
    public static string? aFolder { get; set; }

    public static readonly TableSource Packs = new(pName => aFolder != null ? ReadAuthored(aFolder, pName) : null);

    public string? LoadText(string pName) => pLoadText(pName);
    public byte[]? LoadBytes(string pName) => pLoadText(pName) is { } text ? Encoding.UTF8.GetBytes(text) : null;

    static string? ReadAuthored(string pFolder, string pName)
    {
        var path = Path.Combine(pFolder, pName + ".csv");
        if (!File.Exists(path)) return null;
        var errors = new List<string>();
        var text = TableText.Normalize(pName, File.ReadAllText(path), errors);
        foreach (var error in errors) Logger.LogError(error);
        return text;
    }
}
