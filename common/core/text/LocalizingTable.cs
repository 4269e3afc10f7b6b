/*
 * Holds the texts of one language by key and finds out which language that is. Asset languages are
 * registered first, then the table is made, gets its loader in aFuncLoadCSVText, and Reload fills
 * it from three CSV files. To switch, call SetLanguage and then Reload, because LoadTable takes
 * the language from the preferences. Lookups go through GetLocalizingText, which falls back to the
 * key.
 */
using TeeSurge.Csv;

namespace TeeSurge;

/// <summary>
/// The names are stored in the preferences and become part of the file names, so renaming one loses
/// saved choices and its tables.
/// </summary>
public enum LocalizingLanguage
{
    English, Korean, Japanese, French, German, Italian, Spanish, Portuguese, ChineseSimplified, ChineseTraditional,
    Russian, Indonesian, Vietnamese, Turkish, Thai, Hindi,
}

public sealed record LocalizingData(string mKey, string mTexts);

/// <summary>Every text that a player reads, by key, in the chosen language.</summary>
public sealed class LocalizingTable
{
    public const string cCSVTablePath = "LocalizingTable";
    public const string cCSVQuestTablePath = "LocalizingQuest";
    public const string cCSVShopTablePath = "LocalizingShop";
    public const string cLocalizingLanguagePrefKey = "LocalizingLanguage";
    /// <summary>
    /// A file holds a single language, with its text right after the key.
    /// </summary>
    public const int cKeyColIndex = 0, cLanguageColIndex = 1;

    public static readonly IReadOnlyDictionary<LocalizingLanguage, string> cLanguageColNames = new Dictionary<LocalizingLanguage, string>
    {
        [LocalizingLanguage.English] = "ENG", [LocalizingLanguage.Korean] = "KOR", [LocalizingLanguage.Japanese] = "JP",
        [LocalizingLanguage.French] = "FR", [LocalizingLanguage.German] = "DE (German)", [LocalizingLanguage.Italian] = "IT",
        [LocalizingLanguage.Spanish] = "ES (Latin America)", [LocalizingLanguage.Portuguese] = "PT (BR)",
        [LocalizingLanguage.ChineseSimplified] = "간체", [LocalizingLanguage.ChineseTraditional] = "번체",
        [LocalizingLanguage.Russian] = "RU", [LocalizingLanguage.Indonesian] = "IND", [LocalizingLanguage.Vietnamese] = "VIETNAM",
        [LocalizingLanguage.Turkish] = "TURKEY", [LocalizingLanguage.Thai] = "THAI", [LocalizingLanguage.Hindi] = "HINDI",
    };

    /// <summary>Languages by the words that asset names hold, in the order in which they are tried.</summary>
    static readonly LocalizingLanguage[] sAssetOrder =
    [
        LocalizingLanguage.ChineseSimplified, LocalizingLanguage.ChineseTraditional, LocalizingLanguage.English, LocalizingLanguage.French,
        LocalizingLanguage.German, LocalizingLanguage.Hindi, LocalizingLanguage.Indonesian, LocalizingLanguage.Italian, LocalizingLanguage.Japanese,
        LocalizingLanguage.Korean, LocalizingLanguage.Portuguese, LocalizingLanguage.Russian, LocalizingLanguage.Spanish, LocalizingLanguage.Thai,
        LocalizingLanguage.Turkish, LocalizingLanguage.Vietnamese,
    ];

    static LocalizingTable? sInstance;
    readonly Dictionary<string, LocalizingData> mLocalizingDictionary = [];
    /// <summary>
    /// Keys already reported, so that a text asked for again and again logs one error.
    /// </summary>
    readonly HashSet<string> mMissing = [];

    static LocalizingTable() => Loop.Resetting += () =>
    {
        // Languages must be registered again before the next use of get, since the constructor
        // reads them.
        sInstance = null;
        aSystemLocalizeLanguage.Clear();
    };

    LocalizingTable() => aLanguage = ParseLocalizingLanguage(GetLocalizingLanguage());

    /// <summary>The languages that there are texts for, by asset name. They must be known before the table is made.</summary>
    public static Dictionary<string, LocalizingLanguage> aSystemLocalizeLanguage { get; } = [];

    /// <summary>
    /// A table made here is empty until it has a loader and is loaded.
    /// </summary>
    public static LocalizingTable get => sInstance ??= new();
    /// <summary>
    /// Replaces a table that exists, along with its texts and its loader.
    /// </summary>
    public static LocalizingTable CreateSingleton() => sInstance = new();

    public LocalizingLanguage aLanguage { get; private set; }
    public Func<string, string>? aFuncLoadCSVText { get; set; }

    /// <summary>Raised when the language changed and its texts are there.</summary>
    public static event Action? aOnTextsChanged;

    public void LoadTable(string pTable)
    {
        // "LocalizingShop" in Korean asks for "localizingshop_korean".
        var file = $"{pTable.ToLowerInvariant()}_{GetLocalizingLanguage().ToLowerInvariant()}";
        // No loader, null and an empty text all end here. Only this table is left out; Reload goes
        // on with the next.
        if (aFuncLoadCSVText?.Invoke(file) is not { Length: > 0 } text)
        {
            Logger.LogError("LoadTable is NULL! - " + GetType().Name);
            return;
        }
        var rows = Document.Load(text).Rows;
        // Row 0 holds the headings. Of 4 rows, 1 and 2 are read, so a file has to end with a line
        // break or its last text is lost.
        for (var i = 1; i < rows.Count - 1; i++) // the row after the last line break is empty
        {
            var cells = rows[i].Cells;
            var key = cells.Count > 0 ? cells[cKeyColIndex].Text : "";
            if (key == "") continue;
            // A row with only a key counts as a known, empty text, not as a missing one.
            var data = new LocalizingData(key, cells.Count > cLanguageColIndex ? cells[cLanguageColIndex].Text : "");
            // The first entry wins, across tables too: a quest or shop text can't replace one from
            // the main table.
            if (!mLocalizingDictionary.TryAdd(key, data)) Logger.LogError("duplicate localizing text key:" + key);
        }
    }

    public bool HasText(string pKey) => mLocalizingDictionary.ContainsKey(pKey);

    /// <summary>A missing key shows itself.</summary>
    public string GetLocalizingText(string? pKey)
    {
        if (string.IsNullOrEmpty(pKey)) return "";
        // The files write a line break as a backslash and an n; it becomes a real one on reading.
        if (mLocalizingDictionary.TryGetValue(pKey, out var data)) return data.mTexts.Contains("\\n") ? data.mTexts.Replace("\\n", "\n") : data.mTexts;
        if (mMissing.Add(pKey)) Logger.LogError("can't find localizing text key:" + pKey);
        return pKey;
    }

    public string GetLocalizingText(string? pKey, LocalizingLanguage pLanguage) => GetLocalizingText(pKey);

    /// <summary>
    /// Only notes the choice; the loaded texts stay in the old language until Reload. With no
    /// languages registered, the stored preference is left untouched.
    /// </summary>
    public void SetLanguage(LocalizingLanguage pLanguage)
    {
        aLanguage = pLanguage;
        if (aSystemLocalizeLanguage.Count > 0) Preferences.Set(cLocalizingLanguagePrefKey, pLanguage.ToString());
    }

    /// <summary>Loads all texts again in the present language and tells whoever shows some.</summary>
    public void Reload()
    {
        // Without this, TryAdd would keep the old language's texts and report every key as a
        // duplicate.
        mLocalizingDictionary.Clear();
        mMissing.Clear();
        foreach (var table in (string[])[cCSVTablePath, cCSVQuestTablePath, cCSVShopTablePath]) LoadTable(table);
        // Comes last, so listeners that fetch their texts again get the new ones.
        aOnTextsChanged?.Invoke();
    }

    public static string GetLocalizingLanguage()
    {
        var wanted = Preferences.GetString(cLocalizingLanguagePrefKey, GetDefaultLanguage().ToString()).ToLowerInvariant();
        // The stored name is looked up in lower case, so a language must be registered under its
        // lower-case name to be found. A saved "Korean" counts only if "korean" is registered;
        // otherwise the default applies.
        return aSystemLocalizeLanguage.GetValueOrDefault(wanted, GetDefaultLanguage()).ToString();
    }

    /// <summary>
    /// The device's language if it is registered, else English.
    /// </summary>
    public static LocalizingLanguage GetDefaultLanguage() => aSystemLocalizeLanguage.GetValueOrDefault(Host.Language.ToLowerInvariant(), LocalizingLanguage.English);

    public static LocalizingLanguage ParseLocalizingLanguage(string pName)
    {
        // TryParse also takes numbers: "3" gives French, while "99" parses but isn't defined and
        // ends in the default.
        if (Enum.TryParse<LocalizingLanguage>(pName, out var language) && Enum.IsDefined(language)) return language;
        Logger.LogErrorFormat("invalid Type '{0}'", pName);
        return GetDefaultLanguage();
    }

    /// <summary>
    /// Reads the saved choice without asking whether that language is registered, so it can differ
    /// from GetLocalizingLanguage.
    /// </summary>
    public static LocalizingLanguage GetPrefLocalizingLanguage()
    {
        var name = Preferences.GetString(cLocalizingLanguagePrefKey, Host.Language);
        if (Enum.TryParse<LocalizingLanguage>(name, out var language)) return language;
        Logger.LogError("GetPrefLocalizingLanguage error : " + name);
        return LocalizingLanguage.English;
    }

    public static void AddAssetLanguage(string pAssetName)
    {
        var name = pAssetName.ToLowerInvariant();
        // The first language in sAssetOrder whose name occurs in the asset name wins. The cast to
        // a nullable makes no match null, which the next line turns into English.
        var found = sAssetOrder.Where(l => name.Contains(l.ToString().ToLowerInvariant())).Cast<LocalizingLanguage?>().FirstOrDefault();
        // Registering a name twice keeps the first language.
        aSystemLocalizeLanguage.TryAdd(pAssetName, found ?? LocalizingLanguage.English);
    }

    /// <summary>
    /// Asks the device, not the language chosen in the game.
    /// </summary>
    public static bool IsSystemLanguageKorean() => Host.Language == "Korean";

    /// <summary>Languages whose letters come in a pack of their own.</summary>
    public bool IsFontDownloadable() => NeedsFont(aLanguage);
    /// <summary>
    /// Takes the language as an argument, so it can be asked before that language is set.
    /// </summary>
    public static bool NeedsFont(LocalizingLanguage pLanguage) => pLanguage is LocalizingLanguage.ChineseSimplified or LocalizingLanguage.ChineseTraditional or LocalizingLanguage.Japanese;
}
