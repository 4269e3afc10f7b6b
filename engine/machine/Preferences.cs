using System.Diagnostics;
using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive the program: one JSON file in the data folder. The last good file is kept.</summary>
public static class Preferences
{
    static Dictionary<string, string> sValues = [];
    /// <summary>What this run has changed and not yet saved; none for a deleted value.</summary>
    static readonly Dictionary<string, string?> sChanges = [];
    static readonly Lock sWriting = new();
    const double cSaveAfter = 1;
    static string? sFile;
    /// <summary>When the oldest change came that no try to save has met; none: 0.</summary>
    static long sChanged;

    /// <summary>The start found no whole file where there was one, so that values are older or gone.</summary>
    public static bool Damaged { get; private set; }

    public static int GetInt(string key, int or = 0) =>
        sValues.TryGetValue(key, out var v) && int.TryParse(v, CultureInfo.InvariantCulture, out var i) ? i : or;

    public static float GetFloat(string key, float or = 0) =>
        sValues.TryGetValue(key, out var v) && float.TryParse(v, CultureInfo.InvariantCulture, out var f) ? f : or;

    public static string GetString(string key, string or = "") => sValues.GetValueOrDefault(key, or);

    public static void Set(string key, int value) => Set(key, value.ToString(CultureInfo.InvariantCulture));
    public static void Set(string key, float value) => Set(key, value.ToString("R", CultureInfo.InvariantCulture));

    public static void Set(string key, string value)
    {
        if (sValues.TryGetValue(key, out var old) && old == value) return;
        sValues[key] = value;
        Note(key, value);
    }

    static void Note(string key, string? value)
    {
        sChanges[key] = value;
        if (sChanged == 0) sChanged = Stopwatch.GetTimestamp();
    }

    public static bool Has(string key) => sValues.ContainsKey(key);

    public static void Delete(string key)
    {
        if (sValues.Remove(key)) Note(key, null);
    }

    public static void DeleteAll()
    {
        foreach (var key in sValues.Keys) Note(key, null);
        sValues.Clear();
    }

    public static void Save()
    {
        sChanged = 0;
        if (sFile != null && sChanges.Count > 0 && Write(sFile, sValues, sChanges)) sChanges.Clear();
    }

    /// <summary>For each frame: another thread saves what changed a second ago, so that a program that is killed loses little.</summary>
    internal static void SaveSoon()
    {
        if (sChanged == 0 || sFile is not { } file || Stopwatch.GetElapsedTime(sChanged).TotalSeconds < cSaveAfter) return;
        sChanged = 0;
        Dictionary<string, string> values = new(sValues);
        Dictionary<string, string?> changes = new(sChanges);
        Task.Run(() =>
        {
            if (Write(file, values, changes)) Loop.Post(() => Forget(changes));
        });
    }

    static void Forget(Dictionary<string, string?> saved)
    {
        foreach (var (key, value) in saved)
            if (sChanges.TryGetValue(key, out var now) && now == value) sChanges.Remove(key);
    }

    /// <summary>
    /// Writes a new file beside the old one, then puts it in its place, so that a crash leaves one of them whole.
    /// What another window has saved meanwhile stays, unless this one changed it too.
    /// </summary>
    static bool Write(string file, Dictionary<string, string> values, Dictionary<string, string?> changes)
    {
        lock (sWriting)
        {
            try
            {
                var stored = Read(file);
                var all = stored ?? new(values);
                foreach (var (key, value) in changes)
                {
                    if (value == null) all.Remove(key);
                    else all[key] = value;
                }
                var next = file + ".new";
                using (var stream = new FileStream(next, FileMode.Create))
                {
                    WriteAll(stream, all);
                    stream.Flush(true);
                }
                // A damaged file must not take the place of the last good one.
                OwnFolder.Replace(next, file, stored != null ? file + ".last" : null);
                return true;
            }
            catch (Exception e) when (e is IOException or UnauthorizedAccessException)
            {
                Log.Tell($"Preferences can't be saved to {file}: {e.Message}");
                return false;
            }
        }
    }

    internal static void Open(string file)
    {
        (sFile, sChanged) = (file, 0);
        sChanges.Clear();
        var stored = Read(file);
        Damaged = stored == null && (File.Exists(file) || File.Exists(file + ".last"));
        sValues = stored ?? Read(file + ".last") ?? [];
    }

    /// <summary>Begins without any value and saves none from now on.</summary>
    public static void KeepInMemory()
    {
        (sFile, sChanged, Damaged) = (null, 0, false);
        sValues = [];
        sChanges.Clear();
    }

    static Dictionary<string, string>? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            return ReadAll(File.ReadAllBytes(file));
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Tell($"Preferences in {file} can't be read: {e.Message}");
            if (e is JsonException) KeepDamaged(file);
            return null;
        }
    }

    // By hand: the serializer's own start would hold up the first picture.
    static Dictionary<string, string> ReadAll(ReadOnlySpan<byte> json)
    {
        Dictionary<string, string> values = [];
        Utf8JsonReader reader = new(json.StartsWith("\uFEFF"u8) ? json[3..] : json);
        if (!reader.Read() || reader.TokenType != JsonTokenType.StartObject) throw new JsonException("no object");
        while (reader.Read() && reader.TokenType != JsonTokenType.EndObject)
        {
            var key = reader.GetString()!;
            reader.Read();
            if (reader.TokenType is not (JsonTokenType.String or JsonTokenType.Null)) throw new JsonException($"{key} is no text");
            if (reader.GetString() is { } value) values[key] = value;
        }
        // What follows the end is damage, too.
        while (reader.Read()) { }
        return values;
    }

    static void WriteAll(Stream stream, Dictionary<string, string> values)
    {
        using Utf8JsonWriter writer = new(stream);
        writer.WriteStartObject();
        foreach (var (key, value) in values) writer.WriteString(key, value);
        writer.WriteEndObject();
    }

    static void KeepDamaged(string file)
    {
        try
        {
            File.Copy(file, file + ".damaged", true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Tell($"{file} can't be put aside: {e.Message}");
        }
    }
}
