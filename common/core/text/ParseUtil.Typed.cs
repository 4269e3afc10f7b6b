/*
 * Turns loose values into text and back by a type known only at run time. Text writes the form
 * that the readers expect: invariant numbers, enums as digits, dates in cDateForm. Get hands each
 * type to its forgiving getter, which warns and falls back, while Strict raises an error for text
 * it can't read. Both compare types exactly, so a new field type needs its own line in each.
 */
using System.Globalization;

namespace TeeSurge;

public static partial class ParseUtil
{
    /// <summary>A value's text form, the same on every machine; a date that was never set counts as 1970-01-01.</summary>
    public static string? Text(object? pValue) => pValue switch
    {
        null => null,
        string text => text,
        DateTime date => (date < TimeUtil.InitDateTime ? TimeUtil.InitDateTime : date).ToString(cDateForm, CultureInfo.InvariantCulture),
        Vector2 v => GeoMetryConverter.Vector2ToString(v),
        Vector3 v => GeoMetryConverter.Vector3ToString(v),
        Quaternion q => GeoMetryConverter.QuaternionToString(q),
        Enum code => code.ToString("D"),
        IFormattable number => number.ToString(null, CultureInfo.InvariantCulture),
        _ => pValue.ToString(),
    };

    /// <summary>The getter for a type, with its defaults and warnings.</summary>
    public static object? Get(IDictionary<string, object?>? pData, string pKey, Type pType)
    {
        // Nullable types match no line here and end in the exception, even if the key is missing;
        // Strict unwraps them instead.
        if (pType == typeof(int)) return GetInt(pData, pKey, 0);
        if (pType == typeof(string)) return getVar(pData, pKey);
        if (pType == typeof(long)) return GetInt64(pData, pKey, 0);
        if (pType == typeof(DateTime)) return GetDateTime(pData, pKey, default);
        if (pType == typeof(bool)) return GetBool(pData, pKey, false);
        if (pType.IsEnum) return Enum.ToObject(pType, GetInt(pData, pKey, 0));
        // The cast keeps the low 16 bits and raises nothing: 70000 becomes 4464.
        if (pType == typeof(short)) return unchecked((short)GetInt(pData, pKey, 0));
        if (pType == typeof(float)) return GetSingle(pData, pKey, 0);
        if (pType == typeof(double)) return GetDouble(pData, pKey, 0);
        if (pType == typeof(Vector3)) return GetVector3(pData, pKey, default);
        if (pType == typeof(Vector2)) return GetVector2(pData, pKey, default);
        if (pType == typeof(Quaternion)) return GetQuaternion(pData, pKey, default);
        throw new ArgumentException($"There is no getter for {pType.Name}");
    }

    /// <summary>The same without defaults: what doesn't read is a <see cref="FormatException"/>.</summary>
    public static object? Strict(object? pValue, Type pType)
    {
        // Strings come first because null is a valid text here, while the later steps need a
        // value.
        if (pType == typeof(string)) return Text(pValue);
        if (Nullable.GetUnderlyingType(pType) is { } plain) return pValue == null ? null : Strict(pValue, plain);
        if (pType == typeof(int) || pType == typeof(short) || pType.IsEnum)
        {
            // Text must be a whole number, so "2.0" fails, but a double goes through Convert,
            // which rounds halves to the even neighbour: 2.5 gives 2 and 3.5 gives 4.
            var number = pValue is string digits ? int.Parse(digits, NumberStyles.Integer, CultureInfo.InvariantCulture) : Convert.ToInt32(pValue, CultureInfo.InvariantCulture);
            return pType.IsEnum ? Enum.ToObject(pType, number) : pType == typeof(short) ? unchecked((short)number) : number;
        }
        if (pType == typeof(long)) return pValue is string text64 ? long.Parse(text64, NumberStyles.Integer, CultureInfo.InvariantCulture) : Convert.ToInt64(pValue, CultureInfo.InvariantCulture);
        var text = Text(pValue) ?? throw new FormatException("no value");
        if (pType == typeof(bool)) return bool.Parse(text);
        // Only the exact form of cDateForm passes, with milliseconds and the Z.
        if (pType == typeof(DateTime)) return TryDate(text, out var date) ? date : throw new FormatException($"\"{text}\" is no date");
        if (pType == typeof(float)) return float.Parse(text, cNumber, mProvider);
        if (pType == typeof(double)) return double.Parse(text, cNumber, mProvider);
        try
        {
            if (pType == typeof(Vector3)) return GeoMetryConverter.Vector3FromString(text);
            // The reader gives a vector with a third part, which is dropped; "is var v" only names
            // the result inside the expression.
            if (pType == typeof(Vector2)) return GeoMetryConverter.Vector2FromString(text) is var v ? new Vector2(v.X, v.Y) : default;
            if (pType == typeof(Quaternion)) return GeoMetryConverter.QuaternionFromString(text);
        }
        catch (IndexOutOfRangeException)
        {
            // The vector readers index into the split text, so a short one shows as an index
            // error; callers then have just one kind of error to catch for bad text.
            throw new FormatException($"\"{text}\" has too few parts");
        }
        throw new ArgumentException($"There is no strict form of {pType.Name}");
    }
}
