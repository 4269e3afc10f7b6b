/*
 * Looks up a key in a parsed dictionary and reads its value as the wanted type. The typed getters
 * first turn the value into text through Var and getVar, then parse that text, so a JSON number 7
 * and a string "7" read alike. A missing value and an unreadable one both leave a warning or an
 * error in the log instead of an exception, but may give different results. GetList skips the text
 * form and hands the raw elements to a parser or a record's constructor.
 */
using System.Collections;
using System.Globalization;

namespace TeeSurge;

/// <summary>Reads typed fields out of parsed JSON: dictionaries of texts, numbers, booleans, lists and dictionaries.</summary>
public static partial class ParseUtil
{
    static readonly NumberFormatInfo mProvider = GetNumberFormatProvider();
    /// <summary>
    /// Takes a sign, an exponent and group commas: "1,234.5" reads as 1234.5.
    /// </summary>
    const NumberStyles cNumber = NumberStyles.Float | NumberStyles.AllowThousands;
    /// <summary>
    /// T and Z are quoted, so they are plain letters to the formatter and the parser; the Z alone
    /// tells neither of them about UTC.
    /// </summary>
    const string cDateForm = "yyyy-MM-dd'T'HH:mm:ss.fff'Z'";

    public static NumberFormatInfo GetNumberFormatProvider() => new() { NumberDecimalSeparator = ".", NumberGroupSeparator = ",", NumberGroupSizes = [3] };

    /// <summary>The value's text form, the same on every machine.</summary>
    public static string? getVar(IDictionary<string, object?>? pData, string pKey) =>
        pData == null || !pData.TryGetValue(pKey, out var value) ? null : Text(value);

    /// <summary>
    /// A null dictionary, a missing key and a stored null all come back as null with the same
    /// warning; pGetter only names the caller in the log.
    /// </summary>
    static string? Var(IDictionary<string, object?>? pData, string pKey, string pGetter)
    {
        var text = getVar(pData, pKey);
        if (text == null) Log.Warning($"ParseUtil.{pGetter}, No Key or Var is null = {pKey}");
        return text;
    }

    /// <summary>
    /// Returns its last argument so that a getter can log and answer within one expression.
    /// </summary>
    static T NoParse<T>(string pKey, string pGetter, T pInstead)
    {
        Log.Warning($"ParseUtil.{pGetter}, Cannot Parse, Key = {pKey}");
        return pInstead;
    }

    /// <summary>
    /// Missing values pass without a warning, and an empty string counts as a value, so it doesn't
    /// give the default.
    /// </summary>
    public static string GetString(IDictionary<string, object?>? pData, string pKey, string pDefault) => getVar(pData, pKey) ?? pDefault;

    /// <summary>The default stands in for a missing value only: text that is no number gives 0.</summary>
    public static int GetInt(IDictionary<string, object?>? pData, string pKey, int pDefault) =>
        Var(pData, pKey, "GetInt") is not { } text ? pDefault
        : int.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var v) ? v : NoParse(pKey, "GetInt", 0);

    /// <summary>
    /// "12.5" and numbers beyond the range of long count as unreadable: with a default of 5 they
    /// give 0, while a missing key gives 5.
    /// </summary>
    public static long GetInt64(IDictionary<string, object?>? pData, string pKey, long pDefault) =>
        Var(pData, pKey, "GetInt64") is not { } text ? pDefault
        : long.TryParse(text, NumberStyles.Integer, CultureInfo.InvariantCulture, out var v) ? v : NoParse(pKey, "GetInt64", 0L);

    /// <summary>
    /// Case doesn't matter, so the "True" that a JSON boolean turns into is read; "1" is not, and
    /// gives false.
    /// </summary>
    public static bool GetBool(IDictionary<string, object?>? pData, string pKey, bool pDefault) =>
        Var(pData, pKey, "GetBool") is not { } text ? pDefault
        : bool.TryParse(text, out var v) ? v : NoParse(pKey, "GetBool", false);

    /// <summary>
    /// Unlike the whole numbers, unreadable text gives the default here. A number too large for
    /// float reads as infinity and doesn't count as unreadable.
    /// </summary>
    public static float GetSingle(IDictionary<string, object?>? pData, string pKey, float pDefault) =>
        Var(pData, pKey, "GetSingle") is not { } text ? pDefault
        : float.TryParse(text, cNumber, mProvider, out var v) ? v : NoParse(pKey, "GetSingle", pDefault);

    public static double GetDouble(IDictionary<string, object?>? pData, string pKey, double pDefault) =>
        Var(pData, pKey, "GetDouble") is not { } text ? pDefault
        : double.TryParse(text, cNumber, mProvider, out var v) ? v : NoParse(pKey, "GetDouble", pDefault);

    /// <summary>1970-01-01 stands for "not set", whatever the default.</summary>
    public static DateTime GetDateTime(IDictionary<string, object?>? pData, string pKey, DateTime pDefault)
    {
        _ = pDefault;
        if (Var(pData, pKey, "GetDateTime") is not { } text) return TimeUtil.InitDateTime;
        if (TryDate(text, out var date)) return date;
        Logger.LogError("====================== GetDateTime Parse is Fail!");
        return TimeUtil.InitDateTime;
    }

    public static DateTime GetOldDateTime(IDictionary<string, object?>? pData, string pKey, DateTime pDefault) => GetDateTime(pData, pKey, pDefault);

    /// <summary>
    /// AssumeUniversal takes the digits as UTC, and AdjustToUniversal keeps the parser from moving
    /// them to the machine's zone. Without the pair, one text would give different clock times on
    /// different machines.
    /// </summary>
    static bool TryDate(string pText, out DateTime oDate) =>
        DateTime.TryParseExact(pText, cDateForm, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal | DateTimeStyles.AdjustToUniversal, out oDate);

    public static Vector2 GetVector2(IDictionary<string, object?>? pData, string pKey, Vector2 pDefault)
    {
        // Vector2FromString gives a Vector3, so the default is widened with a 0 to fit, and the
        // third part is dropped again below.
        var v = Get(pData, pKey, "GetVector2", new(pDefault, 0), GeoMetryConverter.Vector2FromString);
        return new(v.X, v.Y);
    }

    public static Vector3 GetVector3(IDictionary<string, object?>? pData, string pKey, Vector3 pDefault) =>
        Get(pData, pKey, "GetVector3", pDefault, GeoMetryConverter.Vector3FromString);

    public static Quaternion GetQuaternion(IDictionary<string, object?>? pData, string pKey, Quaternion pDefault) =>
        Get(pData, pKey, "GetVector3", pDefault, GeoMetryConverter.QuaternionFromString);

    /// <summary>
    /// pRead never gets null. Only a wrong format or too few parts lead to the default; other
    /// exceptions go on to the caller.
    /// </summary>
    static T Get<T>(IDictionary<string, object?>? pData, string pKey, string pGetter, T pDefault, Func<string, T> pRead)
    {
        if (Var(pData, pKey, pGetter) is not { } text) return pDefault;
        try
        {
            return pRead(text);
        }
        catch (Exception e) when (e is FormatException or IndexOutOfRangeException)
        {
            return NoParse(pKey, pGetter, pDefault);
        }
    }

    /// <summary>A list whose elements a function makes from their JSON values; none or an empty list if there is no list.</summary>
    public static List<T>? GetList<T>(IDictionary<string, object?> pData, string pKey, Func<object?, T> pParser, bool pIsDefualNull = false)
    {
        // Here pData must not be null. A missing key, a stored null and a value of another kind
        // all count as no list, without a warning.
        if (!pData.TryGetValue(pKey, out var value) || value is not IList items || value is string) return pIsDefualNull ? null : [];
        List<T> list = new(items.Count);
        // Order and count are kept, and null elements reach the parser too, so it has to cope with
        // them.
        foreach (var item in items) list.Add(pParser(item));
        return list;
    }

    /// <summary>A list of records, each made by its constructor that takes a parsed dictionary.</summary>
    public static List<T>? GetList<T>(IDictionary<string, object?> pData, string pKey, bool pIsDefualNull = false) =>
        GetList(pData, pKey, RecordMaker<T>.Make, pIsDefualNull);

    /// <summary>
    /// Being generic, this class holds one constructor for each T, so reflection searches once and
    /// not for each element. If the search fails, callers see a TypeInitializationException around
    /// the one raised here.
    /// </summary>
    static class RecordMaker<T>
    {
        static readonly System.Reflection.ConstructorInfo sConstructor =
            typeof(T).GetConstructor([typeof(Dictionary<string, object?>)])
            ?? typeof(T).GetConstructor([typeof(IDictionary<string, object?>)])
            ?? throw new MissingMethodException($"{typeof(T).Name} has no constructor that takes a parsed dictionary");

        /// <summary>
        /// DoNotWrapExceptions lets an error from the record's constructor come out as itself and
        /// not inside a TargetInvocationException. An element that is no Dictionary&lt;string,
        /// object?&gt; arrives there as null.
        /// </summary>
        public static T Make(object? pValue) => (T)sConstructor.Invoke(System.Reflection.BindingFlags.DoNotWrapExceptions, null, [pValue as Dictionary<string, object?>], null);
    }
}
