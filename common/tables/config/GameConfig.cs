/*
 * Loads the game's settings from a CSV table into typed properties and tells which seasonal events
 * are running. Rebuild makes a new instance, gives it the function that supplies the text and
 * calls Load. _LoadTable then parses the text, and _ReadRows goes through sKeys: for each entry
 * _GetRow puts the row into mCurrentCSVRow, and the entry's reader converts its cell and sets the
 * property. The event flags are worked out from the loaded dates at each read, so they change with
 * the clock and without a reload.
 */
using System.Globalization;
using System.Reflection;

namespace TeeSurge;

/// <summary>Names the row that fills a property, where it isn't the property's name without its first letter.</summary>
[AttributeUsage(AttributeTargets.Property)]
sealed class ConfigKey(string? pName = null) : Attribute
{
    /// <summary>
    /// Null keeps the key taken from the property's name, so the attribute can also be used for a
    /// flag alone.
    /// </summary>
    public string? Name { get; } = pName;
    /// <summary>
    /// MakeReader heeds this for int properties only, and LowerCase for string properties only.
    /// </summary>
    public bool Milli { get; init; }
    public bool LowerCase { get; init; }
}

/// <summary>The game's named settings. Every load makes a new instance, so read through <see cref="get"/> each time.</summary>
public sealed partial class GameConfig
{
    public sealed class DebugSetting;

    public static readonly string cCSVTablePath = "GameConfigTableCSV";
    public static readonly string vNameColumnName = "Name";
    public static readonly string[] vValueColumnNames = [.. Enumerable.Range(0, 10).Select(i => "Value" + i)];

    /// <summary>
    /// Built once for the class. CanWrite leaves out the computed flags and aDebugSetting, and the
    /// loader function is excluded by name because it has a setter but no row. Sorting by metadata
    /// token fixes the order, which reflection doesn't promise.
    /// </summary>
    static readonly (string Key, Action<GameConfig> Read)[] sKeys =
    [
        .. from property in typeof(GameConfig).GetProperties(BindingFlags.Public | BindingFlags.Instance | BindingFlags.DeclaredOnly)
           where property.CanWrite && property.Name is not nameof(aFuncLoadCSVText)
           orderby property.MetadataToken
           let rule = property.GetCustomAttribute<ConfigKey>()
           select (rule?.Name ?? property.Name[1..], MakeReader(property, rule)),
    ];

    static GameConfig? sInstance;

    CSVTable? mCSVTable;
    CSVRow? mCurrentCSVRow;

    /// <summary>
    /// Creates an instance but doesn't load it: before Rebuild, the settings read through it have
    /// their initial values.
    /// </summary>
    public static GameConfig get => sInstance ?? CreateSingleton();
    public static GameConfig CreateSingleton() => sInstance = new();

    public static void Rebuild(TableSource pSource, string pCSVTablePath)
    {
        // The new instance is visible through get before Load has filled it, and it needs the text
        // function first, since Load throws without a text.
        CreateSingleton().aFuncLoadCSVText = pSource.LoadText;
        get.Load();
    }

    public Func<string, string?>? aFuncLoadCSVText { get; set; }
    public DebugSetting aDebugSetting { get; } = new();

    public bool aIsActive_Christmas_Championship => IsCurrentTime(aChristmas_Event_Championship_Opendate, aChristmas_Event_Championship_Closedate);
    public bool aIsActive_Christmas_Long_Putting => IsCurrentTime(aChristmas_Event_Long_Putting_Opendate, aChristmas_Event_Long_Putting_Closedate);
    public bool aIsActive_Christmas_ClanBattle => IsCurrentTime(aChristmas_Event_Clan_Battle_Opendate, aChristmas_Event_Clan_Battle_Closedate);
    public bool aIsActive_Christmas_ShopEventBall => IsCurrentTime(aChristmas_Event_Shop_EventBall_Opendate, aChristmas_Event_Shop_EventBall_Closedate);
    public bool aIsActive_Christmas_LongDrive => IsCurrentTime(aChristmas_Event_LongDrive_Opendate, aChristmas_Event_LongDrive_Closedate);
    /// <summary>Bags for a place hold a winter ball. It lasts a week longer than the badges, since such a bag is opened after its season.</summary>
    public bool aIsActive_Christmas_Prize => IsCurrentTime(aChristmas_Event_Prize_Opendate, aChristmas_Event_Prize_Closedate);

    public void Load() => _LoadTable();

    /// <summary>Whether it is now between two times in UTC, both included.</summary>
    public static bool IsCurrentTime(string pOpenDate, string pCloseDate) => GetSpan(pOpenDate, pCloseDate) is var (open, close) && TimeUtil.UtcNow is var now && open <= now && now <= close;

    /// <summary>
    /// Two times in UTC; none if one of them doesn't read. Two days without a year, such as "12-01" and "01-10", come
    /// back every year: it is the span that runs, or the next one, and its last day belongs to it.
    /// </summary>
    public static (DateTime Open, DateTime Close)? GetSpan(string pOpenDate, string pCloseDate)
    {
        const DateTimeStyles style = DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal;
        if (DayOfYear(pOpenDate) is { } first && DayOfYear(pCloseDate) is { } last)
        {
            var now = TimeUtil.UtcNow;
            // Starts with last year because a span over New Year may still be running: early in
            // January, "12-01" to "01-10" is found only as the span that opened in the previous
            // year.
            for (var year = now.Year - 1; ; year++)
            {
                // An end before the start in the calendar falls in the next year. The extra day
                // moves the close to the midnight after the last day, so that day counts in full.
                // A start or end on "02-29" becomes the 28th in a year without that day.
                DateTime open = first.AddYears(year - cAnyYear), close = last.AddYears(year - cAnyYear + (last < first ? 1 : 0)).AddDays(1);
                if (now <= close) return (open, close);
            }
        }
        // Full dates are taken as they are, with no day added: an end without a time means the
        // start of that day. Times without an offset count as UTC, and others are converted to it.
        if (!DateTime.TryParse(pOpenDate, CultureInfo.InvariantCulture, style, out var start)) return null;
        return DateTime.TryParse(pCloseDate, CultureInfo.InvariantCulture, style, out var end) ? (start, end) : null;
    }

    /// <summary>A leap year, which has all days.</summary>
    const int cAnyYear = 2000;

    /// <summary>
    /// Month and day need two digits each, so "1-5" isn't taken as a yearly date.
    /// </summary>
    static DateTime? DayOfYear(string pDate) =>
        DateTime.TryParseExact($"{cAnyYear}-{pDate}", "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out var day) ? day : null;

    void _LoadTable()
    {
        var text = aFuncLoadCSVText?.Invoke(cCSVTablePath);
        if (string.IsNullOrEmpty(text)) throw new InvalidDataException("the table is missing or empty");
        mCSVTable = new();
        mCSVTable.Load(text, vNameColumnName);
        _ReadRows();
        // The properties now hold the values, so the parsed table and its last row can be
        // released.
        mCSVTable = null;
        mCurrentCSVRow = null;
    }

    void _ReadRows()
    {
        foreach (var (key, read) in sKeys)
        {
            // Must come before the reader, which takes its cell from mCurrentCSVRow. A missing row
            // sets that to null, so the reader yields a fallback and not the previous row's value.
            _GetRow(key);
            read(this);
        }
    }

    static Action<GameConfig> MakeReader(PropertyInfo pProperty, ConfigKey? pRule)
    {
        Action<GameConfig> Reader<V>(Func<GameConfig, V> pRead)
        {
            // Binding the setter once to a typed delegate spares each load a call through
            // reflection.
            var set = pProperty.SetMethod!.CreateDelegate<Action<GameConfig, V>>();
            return config => set(config, pRead(config));
        }
        var type = pProperty.PropertyType;
        if (type == typeof(int)) return pRule is { Milli: true } ? Reader(c => c._GetMilliIntValue(0)) : Reader(c => c._GetIntValue(0));
        if (type == typeof(float)) return Reader(c => c._GetFloatValue(0));
        if (type == typeof(string)) return pRule is { LowerCase: true } ? Reader(c => c._GetStringValue(0).ToLowerInvariant()) : Reader(c => c._GetStringValue(0));
        // Any type not handled above is treated as the map. A property of another type would fail
        // when its setter is bound, so a new type needs its own branch before this line.
        return type == typeof(List<int>) ? Reader(c => c._GetSplitList(0)) : Reader(c => c.ReadMap());
    }

    OrderedDictionary<int, int> ReadMap()
    {
        var map = new OrderedDictionary<int, int>();
        if (_GetSplitList(0) is not { } keys) return map;
        var values = _GetSplitList(1) ?? [];
        // Value1 needs at least as many numbers as Value0, and no key may occur twice, or this
        // throws and the load ends.
        for (var i = 0; i < keys.Count; i++) map.Add(keys[i], values[i]);
        return map;
    }

    void _GetRow(string pRowName)
    {
        mCurrentCSVRow = mCSVTable?.GetRow(pRowName);
        if (mCurrentCSVRow == null) Logger.LogError($"can't find row: {pRowName} - {nameof(GameConfig)}");
    }

    string _GetStringValue(int pValueIndex) => mCurrentCSVRow?.GetStringValue(vValueColumnNames[pValueIndex]) ?? "";
    int _GetIntValue(int pValueIndex) => mCurrentCSVRow?.GetIntValue(vValueColumnNames[pValueIndex]) ?? 0;
    int _GetMilliIntValue(int pValueIndex) => mCurrentCSVRow?.GetMilliIntValue(vValueColumnNames[pValueIndex]) ?? 0;
    float _GetFloatValue(int pValueIndex) => mCurrentCSVRow?.GetFloatValue(vValueColumnNames[pValueIndex]) ?? 0;

    List<int>? _GetSplitList(int pValueIndex)
    {
        if (mCurrentCSVRow?.GetStringSplitValue(vValueColumnNames[pValueIndex]) is not { } parts) return null;
        var list = new List<int>();
        foreach (var part in parts)
        {
            if (part == "") continue;
            if (!int.TryParse(part, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number))
            {
                // The numbers read so far are kept and the rest is dropped: "1|x|3" gives a list
                // with only 1.
                Logger.LogError("INT PARSE ERROR!");
                break;
            }
            list.Add(number);
        }
        return list;
    }
}
