/*
 * Stores preferences under keys that begin with a group's name, or under plain keys through the
 * static methods. Instances hold nothing but that name, so several with the same name see the same
 * values.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>A named group of stored preferences. The static operations use plain keys, for the whole device.</summary>
public class GolfPlayerPref(string pAuthKey)
{
    public static GolfPlayerPref GetInstance(string pAuthKey) => new(pAuthKey);
    /// <summary>
    /// Group "a" and key "b" give "a_b". Changing this form would leave values already stored out
    /// of reach.
    /// </summary>
    public string MakeKey(string pValKey) => $"{pAuthKey}_{pValKey}";

    public int GetInt(string pValKey, int pDefault = 0) => Preferences.GetInt(MakeKey(pValKey), pDefault);
    public string GetText(string pValKey) => Preferences.GetString(MakeKey(pValKey));
    public void Set(string pValKey, int pValue) => Preferences.Set(MakeKey(pValKey), pValue);
    public void Set(string pValKey, string pValue) => Preferences.Set(MakeKey(pValKey), pValue);

    public static int GetGlobalPrefIntVal(string pKey, int pDefault) => Preferences.GetInt(pKey, pDefault);
    public static void SetGlobalPrefIntVal(string pKey, int pValue) => Preferences.Set(pKey, pValue);
    public static string GetGlobalPrefStrfVal(string pKey, string pDefault) => Preferences.GetString(pKey, pDefault);
    public static void SetGlobalPrefStrVal(string pKey, string pValue) => Preferences.Set(pKey, pValue);

    /// <summary>
    /// Long values are kept as text. A missing or unreadable one gives the default, and reading and
    /// writing use the same culture so that they agree.
    /// </summary>
    public static long GetGlobalPrefLongVal(string pKey, long pDefault) =>
        long.TryParse(Preferences.GetString(pKey), CultureInfo.InvariantCulture, out var value) ? value : pDefault;

    public static void SetGlobalPrefLongVal(string pKey, long pValue) => Preferences.Set(pKey, pValue.ToString(CultureInfo.InvariantCulture));
    /// <summary>
    /// The setters here do not call this themselves.
    /// </summary>
    public static void Save() => Preferences.Save();
}
