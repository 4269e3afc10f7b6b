/*
 * Serves settings from a table in the application's resources, with one value per key in a single
 * column. The first use of get creates the instance and loads the table, so callers need no setup,
 * and CreateSingleton replaces it with a fresh one.
 */
namespace TeeSurge;

/// <summary>The settings that come with the application, readable before any content pack is there.</summary>
public sealed class Config
{
    public static readonly string cCSVTablePath = "ConfigCSV";
    public static readonly string cKeyColumnName = "Key";
    public static readonly string cValueColumnName = "Value";

    static Config? sInstance;

    CSVTable mCSVTable = new();

    public static Config get => sInstance ?? CreateSingleton();

    public static Config CreateSingleton()
    {
        // Stored before Load runs, so that code reached from Load finds this instance through get
        // instead of creating another.
        sInstance = new();
        sInstance.Load();
        return sInstance;
    }

    public void Load()
    {
        mCSVTable = new();
        mCSVTable.Load(ResourceUtil.LoadString(cCSVTablePath), cKeyColumnName);
    }

    public string GetStringValue(string pKey) => mCSVTable.GetStringValue(pKey, cValueColumnName);
    public float GetFloatValue(string pKey) => mCSVTable.GetFloatValue(pKey, cValueColumnName);
    public int GetIntValue(string pKey) => mCSVTable.GetIntValue(pKey, cValueColumnName);
    public int GetMilliIntValue(string pKey) => mCSVTable.GetMilliIntValue(pKey, cValueColumnName);
}
