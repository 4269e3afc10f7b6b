/*
 * Keeps the modules' settings as a map of texts that is loaded from an asset at first use. The
 * asset holds the map as two lists, so NullableInstance rebuilds the entries right after loading.
 * Get and Set work on that shared map through Data, and Set tells the listeners of OnChange about
 * a new value.
 */
namespace TeeSurge;

/// <summary>A map that is stored as two lists side by side.</summary>
public class BrumeSerializedDictionary<K, V> : Dictionary<K, V> where K : notnull
{
    public List<K> keyData = [];
    public List<V> valueData = [];

    public void OnBeforeSerialize() => (keyData, valueData) = ([.. Keys], [.. Values]);

    public void OnAfterDeserialize()
    {
        Clear();
        // Pairs go by position and the longer list's rest is ignored: 3 keys and 2 values give 2
        // entries. Of equal keys the last wins.
        foreach (var (key, value) in keyData.Zip(valueData)) this[key] = value;
    }
}

public sealed class BrumeStringSerializedDictionary : BrumeSerializedDictionary<string, string>;

/// <summary>The texts that the library's modules are set up with.</summary>
public sealed class BrumeSettings
{
    const string cAsset = "BrumeSettings";

    public BrumeStringSerializedDictionary? data;

    static BrumeSettings? sInstance;

    static BrumeSettings() => Loop.Resetting += () => sInstance = null;

    public static event Action? OnChange;

    public static BrumeSettings? NullableInstance
    {
        get
        {
            if (sInstance != null) return sInstance;
            sInstance = Assets.Load<BrumeSettings>(cAsset);
            sInstance?.data?.OnAfterDeserialize();
            return sInstance;
        }
    }

    public static BrumeSettings Instance => NullableInstance ?? (sInstance = new());
    public static BrumeStringSerializedDictionary Data => Instance.data ??= [];

    public static string? Get(string key) => Data.GetValueOrDefault(key);
    public static bool ContainsKey(string key) => Data.ContainsKey(key);

    public static void Set(string key, string? value)
    {
        // Null can't remove an entry, and setting the same text again raises no event.
        if (value == null || value == Get(key)) return;
        Data[key] = value;
        OnChange?.Invoke();
    }

    public static void RegisterChangeEventCallback(Action handler) => OnChange += handler;
    public static void UnregisterChangeEventCallback(Action handler) => OnChange -= handler;
}
