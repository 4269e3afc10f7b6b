/*
 * Keeps the latest text for each key in memory; a key that was never set reads as null.
 */
namespace TeeSurge;

/// <summary>Keys that a crash report carries.</summary>
public static class CrashReporter
{
    static readonly Dictionary<string, string> sKeys = [];
    public static void SetCustomKey(string pKey, string pText) => sKeys[pKey] = pText;
    public static string? GetCustomKey(string pKey) => sKeys.GetValueOrDefault(pKey);
}
