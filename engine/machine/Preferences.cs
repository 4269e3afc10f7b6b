using System.Globalization;
using System.Text.Json;

namespace Engine;

/// <summary>Small values that outlive the program: one JSON file in the data folder. The last good file is kept.</summary>
public static class Preferences
{
    static Dictionary<string, string> sValues = [];
    /// <summary>What this run has changed and not yet saved; none for a deleted value.</summary>
    static readonly Dictionary<string, string?> sChanges = [];
    static string? sFile;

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
        sChanges[key] = sValues[key] = value;
    }

    public static bool Has(string key) => sValues.ContainsKey(key);

    public static void Delete(string key)
    {
        if (sValues.Remove(key)) sChanges[key] = null;
    }

    public static void DeleteAll()
    {
        foreach (var key in sValues.Keys) sChanges[key] = null;
        sValues.Clear();
    }

    /// <summary>
    /// Writes a new file beside the old one, then puts it in its place, so that a crash leaves one of them whole.
    /// What another window has saved meanwhile stays, unless this one changed it too.
    /// </summary>
    public static void Save()
    {
        if (sFile == null || sChanges.Count == 0) return;
        try
        {
            var stored = Read(sFile);
            var all = stored ?? new(sValues);
            foreach (var (key, value) in sChanges)
            {
                if (value == null) all.Remove(key);
                else all[key] = value;
            }
            var next = sFile + ".new";
            using (var stream = new FileStream(next, FileMode.Create))
            {
                JsonSerializer.Serialize(stream, all);
                stream.Flush(true);
            }
            // A damaged file must not take the place of the last good one.
            if (stored != null) File.Replace(next, sFile, sFile + ".last");
            else File.Move(next, sFile, true);
            sChanges.Clear();
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences can't be saved to {sFile}: {e.Message}");
        }
    }

    internal static void Open(string file)
    {
        sFile = file;
        sChanges.Clear();
        sValues = Read(file) ?? Read(file + ".last") ?? [];
    }

    /// <summary>Begins without any value and saves none from now on.</summary>
    public static void KeepInMemory()
    {
        sFile = null;
        sValues = [];
        sChanges.Clear();
    }

    static Dictionary<string, string>? Read(string file)
    {
        if (!File.Exists(file)) return null;
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(File.ReadAllBytes(file));
        }
        catch (Exception e) when (e is JsonException or IOException or UnauthorizedAccessException)
        {
            Log.Error($"Preferences in {file} can't be read: {e.Message}");
            if (e is JsonException) KeepDamaged(file);
            return null;
        }
    }

    static void KeepDamaged(string file)
    {
        try
        {
            File.Copy(file, file + ".damaged", true);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            Log.Error($"{file} can't be put aside: {e.Message}");
        }
    }
}
