/*
 * Keeps values in memory under text keys, with a separate dictionary for each type. All callers
 * share the one instance, which is made on first use and dropped when the loop resets, so nothing
 * passes from one run to the next. Setting a key again replaces its value of that type and leaves
 * the other types alone.
 */
namespace TeeSurge;

/// <summary>Values that last for one run; screens hand them over scene changes.</summary>
public sealed class MemPlayerPrefs
{
    static MemPlayerPrefs? _instance;
    readonly Dictionary<string, float> _floats = [];
    readonly Dictionary<string, int> _ints = [];
    readonly Dictionary<string, long> _int64s = [];
    readonly Dictionary<string, string> _strings = [];
    readonly Dictionary<string, object?> _objects = [];

    /// <summary>
    /// Drops the instance instead of emptying it: code that kept a reference would go on with the
    /// old values, so fetch it anew through the property.
    /// </summary>
    static MemPlayerPrefs() => Loop.Resetting += () => _instance = null;

    public static MemPlayerPrefs instance => _instance ??= new();

    public void SetFloat(string pKey, float pValue) => _floats[pKey] = pValue;
    public void SetInt(string pKey, int pValue) => _ints[pKey] = pValue;
    public void SetInt64(string pKey, long pValue) => _int64s[pKey] = pValue;
    public void SetString(string pKey, string pValue) => _strings[pKey] = pValue;
    /// <summary>
    /// A null stored here still counts for HasKey, though GetObject then returns the same as for a
    /// missing key.
    /// </summary>
    public void SetObject(string pKey, object? pValue) => _objects[pKey] = pValue;

    /// <summary>
    /// Looks among the floats alone: a key stored by SetInt gives the default here. The other
    /// getters keep to their own type in the same way.
    /// </summary>
    public float GetFloat(string pKey, float pDefault = 0) => _floats.GetValueOrDefault(pKey, pDefault);
    public int GetInt(string pKey, int pDefault = 0) => _ints.GetValueOrDefault(pKey, pDefault);
    public long GetInt64(string pKey, long pDefault = 0) => _int64s.GetValueOrDefault(pKey, pDefault);
    public string GetString(string pKey, string pDefault = "") => _strings.GetValueOrDefault(pKey, pDefault);
    public object? GetObject(string pKey) => _objects.GetValueOrDefault(pKey);
    /// <summary>
    /// An object of another type gives null, not an exception.
    /// </summary>
    public T? GetObject<T>(string pKey) where T : class => GetObject(pKey) as T;

    public bool HasKey(string pKey) =>
        _ints.ContainsKey(pKey) || _int64s.ContainsKey(pKey) || _floats.ContainsKey(pKey) || _strings.ContainsKey(pKey) || _objects.ContainsKey(pKey);

    /// <summary>A key lives under one type; of one that was stored under several, the others stay.</summary>
    public void DeleteKey(string pKey)
    {
        _ints.Remove(pKey);
        // The chain stops at the first dictionary that had the key. A key stored as int, long and
        // string loses the int and the long in one call and keeps the string.
        _ = _int64s.Remove(pKey) || _floats.Remove(pKey) || _strings.Remove(pKey) || _objects.Remove(pKey);
    }

    public void DeleteAll()
    {
        _floats.Clear();
        _ints.Clear();
        _int64s.Clear();
        _strings.Clear();
        _objects.Clear();
    }
}
