using System.Globalization;
using System.Security.Cryptography;
using System.Text;
using System.Text.RegularExpressions;

namespace TeeSurge.Server;

/// <summary>The game's tables, read from the same packs as the client's, and those that only the server sends.</summary>
public sealed partial class ServerTables
{
    /// <summary>Events are laid out from the present day on, so that some are always running.</summary>
    [GeneratedRegex(@"\{day([+-]\d+)\}T(\d\d:\d\d)")] private static partial Regex Day();

    readonly Dictionary<string, (string Crc, string Data)> sent = [];
    readonly string folder;

    public ServerTables(ServerSettings settings)
    {
        folder = settings.ContentFolder;
        TableBuilder.aSource = new(name => Read("packs/csv/csv", name));
        foreach (var table in Enum.GetValues<LOAD_TABLE>())
            if (table != LOAD_TABLE.TABLE_LOCALIZING) TableBuilder.BuildGolfTable(table);
        LayOut();
    }

    /// <summary>Dates the events from today on.</summary>
    public void LayOut()
    {
        var today = TimeUtil.UtcNow.Date;
        foreach (var (type, key) in GolfServerSpecPref.cSpecTypes)
        {
            if (Read("server", key) is not { } text) continue;
            text = Day().Replace(text, m => today.AddDays(int.Parse(m.Groups[1].ValueSpan, CultureInfo.InvariantCulture)).ToString("yyyy-MM-dd", CultureInfo.InvariantCulture) + $"T{m.Groups[2].Value}:00.000Z");
            TableBuilder.LoadServerTable(type, text);
            sent[key] = (Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16], Packed.Pack(text));
        }
    }

    public CrcServerData Checksums => new() { aCrcDic = sent.ToDictionary(table => table.Key, table => (string?)table.Value.Crc) };
    public string? Data(string key) => sent.TryGetValue(key, out var table) ? table.Data : null;

    /// <summary>The rows of a table that stays on the server, without its header.</summary>
    public IEnumerable<string[]> Rows(string name) =>
        (Read("server", name) ?? "").Split('\n', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries).Skip(1).Select(line => line.Split(','));

    string? Read(string part, string name)
    {
        var path = Path.Combine(folder, part, name + ".csv");
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }
}
