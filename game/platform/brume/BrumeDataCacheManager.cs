/*
 * Keeps whole numbers and texts in a dictionary before Preferences, so that a known key is
 * answered from memory. Writing and deleting change both and save at once, which keeps the two in
 * step. A reset of the loop empties the memory alone.
 */
namespace TeeSurge;

/// <summary>Values in memory, before the preferences.</summary>
public static class BrumeDataCacheManager
{
    static readonly Dictionary<string, object> sValues = [];

    static BrumeDataCacheManager() => Loop.Resetting += sValues.Clear;

    public static bool HasKey(string key) => sValues.ContainsKey(key) || Preferences.Has(key);

    public static int GetInt(string key, int defValue)
    {
        if (sValues.GetValueOrDefault(key) is int known) return known;
        var value = Preferences.GetInt(key, defValue);
        // A value equal to the default isn't kept, since the key may just be absent: after
        // GetInt("k", 0) gave 0 for a missing key, GetInt("k", 5) must still give 5.
        if (value != defValue) sValues[key] = value;
        return value;
    }

    public static string? GetString(string key, string? defValue)
    {
        if (sValues.GetValueOrDefault(key) is string known) return known;
        var value = Preferences.Has(key) ? Preferences.GetString(key) : defValue;
        if (!string.IsNullOrEmpty(value) && value != defValue) sValues[key] = value;
        return value;
    }

    public static void PutInt(string key, int value)
    {
        sValues[key] = value;
        Preferences.Set(key, value);
        Preferences.Save();
    }

    public static void PutString(string key, string value)
    {
        sValues[key] = value;
        Preferences.Set(key, value);
        Preferences.Save();
    }

    public static void Delete(string key)
    {
        sValues.Remove(key);
        Preferences.Delete(key);
        Preferences.Save();
    }

    /// <summary>Deletes the preferences of the whole game, not only the library's.</summary>
    public static void Clear()
    {
        sValues.Clear();
        Preferences.DeleteAll();
        Preferences.Save();
    }
}
