/*
 * Turns text into typed values, boxed as objects, with null for text that doesn't fit. Parse looks
 * the type up in a table of readers, then tries enums, nullables and at last lists and arrays,
 * whose items go through Parse again. The number readers use the invariant culture, so that a
 * file's meaning doesn't hang on the machine's language.
 */
using System.Collections;
using System.Globalization;
using System.Numerics;

namespace Engine;

/// <summary>Text of layout files as values.</summary>
static class Values
{
    delegate object? Reader(string text);

    /// <summary>
    /// A type entered here is one that Knows accepts, which also lets it be a list item and keeps
    /// TypeRegistry from taking it for a record.
    /// </summary>
    static readonly Dictionary<Type, Reader> sReaders = new()
    {
        [typeof(string)] = t => t,
        [typeof(bool)] = t => t switch { "true" => true, "false" => false, _ => null },
        [typeof(int)] = t => int.TryParse(t, NumberStyles.AllowLeadingSign, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(uint)] = t => uint.TryParse(t, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(long)] = t => long.TryParse(t, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(short)] = t => short.TryParse(t, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(byte)] = t => byte.TryParse(t, CultureInfo.InvariantCulture, out var v) ? v : null,
        [typeof(char)] = t => t.Length == 1 ? t[0] : null,
        [typeof(float)] = t => Number(t, out var v) ? v : null,
        [typeof(double)] = t => double.TryParse(t, NumberStyles.Float, CultureInfo.InvariantCulture, out var v) && double.IsFinite(v) ? v : null,
        [typeof(Vector2)] = t => Numbers(t, 2) is { } n ? new Vector2(n[0], n[1]) : null,
        [typeof(Vector3)] = t => Numbers(t, 3) is { } n ? new Vector3(n[0], n[1], n[2]) : null,
        [typeof(Vector4)] = t => Numbers(t, 4) is { } n ? new Vector4(n[0], n[1], n[2], n[3]) : null,
        [typeof(Quaternion)] = t => Numbers(t, 3) is { } n ? Turn.FromAngles(new(n[0], n[1], n[2])) : null,
        [typeof(Area)] = t => Numbers(t, 4) is { } n ? new Area(n[0], n[1], n[2], n[3]) : null,
        [typeof(Color)] = t => Color.TryParse(t, out var c) ? c : null,
        [typeof(ByteColor)] = t => Color.TryParse(t, out var c) ? (ByteColor)c : null,
        [typeof(Spread)] = t => Spread.Parse(t),
        [typeof(Curve)] = t => Curve.Parse(t),
        [typeof(Gradient)] = t => Gradient.Parse(t),
    };

    /// <summary>Whether values of this type are written as plain text.</summary>
    public static bool Knows(Type type) => sReaders.ContainsKey(type) || type.IsEnum;

    /// <summary>Null if the text is no such value.</summary>
    public static object? Parse(Type type, string text)
    {
        if (sReaders.TryGetValue(type, out var reader)) return reader(text);
        // Enum.TryParse also takes numbers such as "7", even if no member has that value; the test
        // for a letter keeps them out. Upper and lower case count.
        if (type.IsEnum) return text.Length > 0 && char.IsLetter(text[0]) && Enum.TryParse(type, text, out var value) ? value : null;
        // A boxed nullable is just its boxed inner value, so the inner result will do.
        if (Nullable.GetUnderlyingType(type) is { } inner) return Parse(inner, text);
        return ItemType(type) is { } item ? List(type, item, text) : null;
    }

    /// <summary>The type of the items, if it is a list or an array.</summary>
    public static Type? ItemType(Type type) =>
        type.IsArray ? type.GetElementType() : type.IsGenericType && type.GetGenericTypeDefinition() == typeof(List<>) ? type.GetGenericArguments()[0] : null;

    public static IList MakeList(Type type, Type item, int count)
    {
        if (type.IsArray) return Array.CreateInstance(item, count);
        var list = (IList)Activator.CreateInstance(type)!;
        // Filled with defaults, so that List can set items by index as in an array; an empty list
        // would throw there.
        for (var i = 0; i < count; i++) list.Add(item.IsValueType ? Activator.CreateInstance(item) : null);
        return list;
    }

    /// <summary>
    /// Without the test, empty text would give one empty part. "a;" still gives two, the last one
    /// empty.
    /// </summary>
    public static string[] Split(string text) => text.Length == 0 ? [] : text.Split(';', StringSplitOptions.TrimEntries);

    /// <summary>
    /// Text like "1e99" overflows to infinity and "NaN" parses as well; the second test refuses
    /// both.
    /// </summary>
    public static bool Number(ReadOnlySpan<char> text, out float value) =>
        float.TryParse(text, NumberStyles.Float, CultureInfo.InvariantCulture, out value) && float.IsFinite(value);

    /// <summary>So many numbers with commas between, or null.</summary>
    public static float[]? Numbers(ReadOnlySpan<char> text, int count)
    {
        var numbers = new float[count];
        var i = 0;
        // The index is tested before it is used: for a count of 2, "1,2,3" ends with null at the
        // third part.
        foreach (var part in text.Split(','))
            if (i >= count || !Number(text[part], out numbers[i++])) return null;
        // Too few numbers also fail: "1" for a count of 2 leaves i at 1.
        return i == count ? numbers : null;
    }

    static IList? List(Type type, Type item, string text)
    {
        // Knows is false for lists and nullables, so neither can be the item type.
        if (!Knows(item)) return null;
        // Colors may be parted by spaces or semicolons, and empty parts are dropped. Other types
        // keep empty parts, so "1;;2" fails as a list of numbers.
        var parts = item == typeof(Color) ? text.Split([' ', ';'], StringSplitOptions.RemoveEmptyEntries) : Split(text);
        var list = MakeList(type, item, parts.Length);
        for (var i = 0; i < parts.Length; i++)
        {
            if (Parse(item, parts[i]) is not { } value) return null;
            list[i] = value;
        }
        return list;
    }
}
