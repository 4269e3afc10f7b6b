/*
 * Turns the locale name that Windows, or elsewhere the environment, reports into the English name
 * of a language, with English for whatever is unknown or missing.
 */
using System.Runtime.InteropServices;

namespace Engine;

/// <summary>The language the machine is set to. The culture can't tell, since it is the same everywhere.</summary>
static partial class SystemLanguage
{
    static readonly Dictionary<string, string> sNames = new()
    {
        ["ko"] = "Korean", ["ja"] = "Japanese", ["fr"] = "French", ["de"] = "German", ["it"] = "Italian", ["es"] = "Spanish",
        ["pt"] = "Portuguese", ["ru"] = "Russian", ["id"] = "Indonesian", ["vi"] = "Vietnamese", ["tr"] = "Turkish", ["th"] = "Thai", ["hi"] = "Hindi",
    };

    public static string Find() => Name(OperatingSystem.IsWindows() ? WindowsLocale() : UnixLocale());

    /// <summary>From forms such as "ko_KR.UTF-8" or "zh-Hant-TW".</summary>
    internal static string Name(string locale)
    {
        var parts = locale.Split('_', '-', '.', '@');
        // Only Chinese needs more than the first part: "zh-Hant-TW" is traditional, while "zh_CN"
        // and a bare "zh" count as simplified.
        if (parts[0] == "zh") return parts.Any(p => p is "TW" or "HK" or "MO" or "Hant") ? "ChineseTraditional" : "ChineseSimplified";
        return sNames.GetValueOrDefault(parts[0], "English");
    }

    static string UnixLocale()
    {
        // The first variable that is set and not empty wins, so LC_ALL overrules LANG.
        foreach (var name in (string[])["LC_ALL", "LC_MESSAGES", "LANG"])
            if (Environment.GetEnvironmentVariable(name) is { Length: > 0 } locale) return locale;
        return "";
    }

    static unsafe string WindowsLocale()
    {
        const int room = 85;
        var name = stackalloc char[room];
        // The call gives 0 on failure; the empty name then ends as English in Name.
        return GetUserDefaultLocaleName(name, room) > 0 ? new(name) : "";
    }

    [LibraryImport("kernel32")]
    private static unsafe partial int GetUserDefaultLocaleName(char* name, int room);
}
