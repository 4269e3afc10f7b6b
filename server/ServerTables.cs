using System.Security.Cryptography;
using System.Text;

namespace TeeSurge.Server;

/// <summary>The game's tables, read from the same packs as the client's, and those that only the server sends.</summary>
public sealed class ServerTables
{
    readonly Dictionary<string, (string Crc, string Data)> sent = [];
    readonly Dictionary<string, Dictionary<string, string>> texts = [];
    readonly string folder;

    public EventCalendar Calendar { get; }
    /// <summary>Those that are sent, without dates. Read once: while a server runs a newer game may be built.</summary>
    readonly List<(GolfServerSpecPref.SpecType Type, string Key, string Text)> undated;
    /// <summary>Between these two moments the events keep the dates that they have now.</summary>
    DateTime from, until;

    public ServerTables(ServerSettings settings)
    {
        Calendar = new(settings.WaitFactor);
        folder = settings.ContentFolder;
        TableBuilder.aSource = new(name => Read("packs/csv/csv", name));
        foreach (var table in Enum.GetValues<LOAD_TABLE>())
            if (table != LOAD_TABLE.TABLE_LOCALIZING) TableBuilder.BuildGolfTable(table);
        undated = [.. GolfServerSpecPref.cSpecTypes.Select(table => (table.Key, table.Value, Read("server", table.Value)!)).Where(table => table.Item3 != null)];
        Follow(TimeUtil.UtcNow);
    }

    /// <summary>Dates the events, so that some are always running. A cycle ends, the machine wakes after weeks, or somebody sets its clock: whoever asks next finds those of his day.</summary>
    public void Follow(DateTime now)
    {
        if (from <= now && now < until) return;
        (from, until) = (now, DateTime.MaxValue);
        foreach (var (type, key, plain) in undated)
        {
            var text = Calendar.LayOut(plain, now, ref until);
            if (text == plain && sent.ContainsKey(key)) continue; // it has no dates
            if (key == "clanbattleasset") text = Calendar.LayOutRounds(text);
            TableBuilder.LoadServerTable(type, text);
            sent[key] = (Convert.ToHexString(SHA256.HashData(Encoding.UTF8.GetBytes(text)))[..16], Packed.Pack(text));
        }
        EventSpecTable.get.UpdateClanBattleSeasonSchedule();
    }

    public CrcServerData Checksums => new() { aCrcDic = sent.ToDictionary(table => table.Key, table => (string?)table.Value.Crc) };
    public string? Data(string key) => sent.TryGetValue(key, out var table) ? table.Data : null;

    /// <summary>The rows of a table that stays on the server, without its header. A cell in quotes may hold commas.</summary>
    public IEnumerable<string[]> Rows(string name) => ReadRows(Read("server", name) ?? "");

    /// <summary>What <paramref name="read"/> makes of each row and its number from 0 on. A mistake in one ends the start, with its place.</summary>
    public List<T> Rows<T>(string name, Func<string[], int, T> read) => [.. Rows(name).Select((row, i) =>
    {
        try
        {
            return read(row, i);
        }
        catch (Exception e) when (e is ArgumentException or FormatException or OverflowException or IndexOutOfRangeException)
        {
            throw new InvalidDataException($"tables/server/{name}.csv, row {i + 1}, \"{string.Join(',', row)}\": {e.Message}");
        }
    })];

    internal static IEnumerable<string[]> ReadRows(string text)
    {
        List<string[]> rows = [];
        List<string> row = [];
        CsvSerializer.Parser parser = new()
        {
            OnValueEnd = (value, _, _) => row.Add(Encoding.UTF8.GetString(value).Replace("\"\"", "\"").Trim()),
            OnEntryEnd = _ =>
            {
                if (row.Exists(cell => cell != "")) rows.Add([.. row]);
                row.Clear();
            },
        };
        var bytes = Encoding.UTF8.GetBytes(text);
        parser.Parse(bytes, 0, bytes.Length);
        return rows.Skip(1);
    }

    /// <summary>A text of the game, for what is written here and read there; its key if there is none.</summary>
    public string Text(LocalizingLanguage language, string key)
    {
        var name = (language == LocalizingLanguage.Korean ? language : LocalizingLanguage.English).ToString().ToLowerInvariant();
        if (!texts.TryGetValue(name, out var known))
            texts[name] = known = ((string[])["table", "shop"]).SelectMany(part => ReadRows(Read($"packs/localizing/{name}", $"localizing{part}_{name}") ?? ""))
                .Where(row => row.Length > 1).DistinctBy(row => row[0]).ToDictionary(row => row[0], row => row[1]);
        return known.GetValueOrDefault(key) ?? key;
    }

    string? Read(string part, string name)
    {
        var path = Path.Combine(folder, part, name + ".csv");
        return File.Exists(path) ? File.ReadAllText(path) : null;
    }
}
