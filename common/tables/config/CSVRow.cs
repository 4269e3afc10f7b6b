/*
 * Converts the cells of one CSV line from text to strings, numbers, colors and coordinates. The
 * typed getters lead to Read, which fetches the text with Find, hands it to one of the static
 * parsers and logs what fails. Get methods fall back to a fixed value, TryGet methods to the
 * caller's default, and Try methods also report whether the cell was usable. CSVObject fills
 * aValueDictionary, where null means that the line ended before that column.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>One line by column names. A cell that can't be read is logged and replaced.</summary>
public sealed class CSVRow
{
    public delegate string OnParsingLogPrefixDelegate(string pRowInfo);
    delegate bool Parse<V>(string pText, out V oValue);

    // A spreadsheet writes an empty quoted cell as two quotes, of which the reader leaves one.
    const string cEmptyMark = "\"";

    /// <summary>
    /// Accepts a sign, a decimal point, an exponent and thousands commas. The places of the commas
    /// aren't checked, so with the invariant culture "1,5" reads as 15.
    /// </summary>
    const NumberStyles cDecimal = NumberStyles.Float | NumberStyles.AllowThousands;

    /// <summary>
    /// The second test tells a valid "false" from unreadable text, since v is false in both cases.
    /// </summary>
    static readonly Parse<bool> sBool = (string t, out bool v) => (v = t.ToLowerInvariant() == "true") || t.ToLowerInvariant() == "false";
    static readonly Parse<int> sInt = (string t, out int v) => int.TryParse(t, NumberStyles.Integer, CultureInfo.InvariantCulture, out v);
    static readonly Parse<float> sFloat = (string t, out float v) => float.TryParse(t, cDecimal, CultureInfo.InvariantCulture, out v);
    static readonly Parse<CoordXZ> sCoord = (string t, out CoordXZ v) => ParseCoord(t, null, out v);
    static readonly Parse<Color> sColor = ParseColor;
    static readonly Parse<int> sHundredths = (string t, out int v) => Scaled(t, 100, out v);
    static readonly Parse<int> sThousandths = (string t, out int v) => Scaled(t, 1000, out v);

    public Dictionary<string, string?> aValueDictionary { get; } = [];
    public OnParsingLogPrefixDelegate? aOnParsingLogPrefixDelegate { get; private set; }
    public string aRowInfo { get; private set; } = "";

    public void SetParsingLogPrefix(OnParsingLogPrefixDelegate? pOnParsingLogPrefixDelegate, string pRowInfo)
    {
        aOnParsingLogPrefixDelegate = pOnParsingLogPrefixDelegate;
        aRowInfo = pRowInfo;
    }

    public string GetStringValue(string pColumn) => TryGetStringValue(pColumn, "");
    /// <summary>
    /// A missing cell gives pDefault, but an empty quoted cell counts as present and gives an empty
    /// text.
    /// </summary>
    public string TryGetStringValue(string pColumn, string pDefault) => Find(pColumn) is not { } text ? pDefault : text == cEmptyMark ? "" : text;

    public bool TryStringValue(string pColumn, out string oValue, string pDefault)
    {
        var text = Find(pColumn);
        // Unlike in TryGetStringValue, an empty quoted cell counts as not found here and gives
        // pDefault.
        var found = text != null && text != cEmptyMark;
        oValue = found ? text! : pDefault;
        return found;
    }

    public bool GetBoolValue(string pColumn) => TryGetBoolValue(pColumn, false);
    public bool TryGetBoolValue(string pColumn, bool pDefault) => Read(pColumn, sBool, pDefault, pDefault, false, out var value) ? value : pDefault;
    /// <summary>
    /// A missing or empty quoted cell gives pDefault, while unreadable text such as "yes" gives
    /// false whatever the default is.
    /// </summary>
    public bool TryBoolValue(string pColumn, out bool oValue, bool pDefault) => Read(pColumn, sBool, pDefault, false, true, out oValue);

    public float GetFloatValue(string pColumn) => GetNumber(pColumn, sFloat);
    public float TryGetFloatValue(string pColumn, float pDefault) => TryGetNumber(pColumn, sFloat, pDefault);
    public bool TryFloatValue(string pColumn, out float oValue, float pDefault) => Read(pColumn, sFloat, pDefault, pDefault, true, out oValue);

    public int GetIntValue(string pColumn) => GetNumber(pColumn, sInt);
    /// <summary>
    /// The null test comes first so that a missing cell takes the default without the log entry
    /// that Find would write. The other TryGet methods do log it.
    /// </summary>
    public int TryGetIntValue(string pColumn, int pDefault) =>
        aValueDictionary.GetValueOrDefault(pColumn) == null ? pDefault : TryGetNumber(pColumn, sInt, pDefault);
    public bool TryIntValue(string pColumn, out int oValue, int pDefault) => Read(pColumn, sInt, pDefault, pDefault, true, out oValue);

    public int GetCentiIntValue(string pColumn) => GetNumber(pColumn, sHundredths);
    public int TryGetCentiIntValue(string pColumn, int pDefault) => TryGetNumber(pColumn, sHundredths, pDefault);
    public bool TryCentiIntValue(string pColumn, out int oValue, int pDefault) => Read(pColumn, sHundredths, pDefault, pDefault, true, out oValue);

    public int GetMilliIntValue(string pColumn) => GetNumber(pColumn, sThousandths);
    public int TryGetMilliIntValue(string pColumn, int pDefault) => TryGetNumber(pColumn, sThousandths, pDefault);
    public bool TryMilliIntValue(string pColumn, out int oValue, int pDefault) => Read(pColumn, sThousandths, pDefault, pDefault, true, out oValue);

    public int GetPercentIntValue(string pColumn) => GetCentiIntValue(pColumn);
    public int TryGetPercentIntValue(string pColumn, int pDefault) => TryGetCentiIntValue(pColumn, pDefault);
    public bool TryPercentIntValue(string pColumn, out int oValue, int pDefault) => TryCentiIntValue(pColumn, out oValue, pDefault);

    public CoordXZ GetCoordValue(string pColumn) => Read(pColumn, sCoord, default, default, false, out var value) ? value : default;
    /// <summary>
    /// With a scale the cell may hold decimals, and only X and Z of pScale are used. Without one,
    /// both numbers must be whole.
    /// </summary>
    public CoordXZ GetCoordValue(string pColumn, Vector3 pScale) => Read(pColumn, Scaled(pScale), default, default, false, out var value) ? value : default;
    public bool TryCoordValue(string pColumn, out CoordXZ oValue, CoordXZ pDefault) => Read(pColumn, sCoord, pDefault, default, true, out oValue);
    public bool TryCoordValue(string pColumn, Vector3 pScale, out CoordXZ oValue, CoordXZ pDefault) => Read(pColumn, Scaled(pScale), pDefault, default, true, out oValue);

    public Color GetColorValue(string pColumn) => Read(pColumn, sColor, Color.White, Color.White, false, out var value) ? value : Color.White;

    /// <summary>
    /// Null if the cell is missing. "1|2" gives two parts, and a cell that is there but empty gives
    /// one empty part.
    /// </summary>
    public string[]? GetStringSplitValue(string pColumn) => Find(pColumn)?.Split('|');

    /// <summary>A number without a default: a cell that the line doesn't reach counts as invalid, not as missing.</summary>
    V GetNumber<V>(string pColumn, Parse<V> pParse) where V : struct
    {
        // A known column with a null cell is caught here, because Read would report it as a column
        // that can't be found.
        if (aValueDictionary.TryGetValue(pColumn, out var text) && text == null)
        {
            LogInvalid(pColumn, "");
            return default;
        }
        return Read(pColumn, pParse, default, default, false, out var value) ? value : default;
    }

    V TryGetNumber<V>(string pColumn, Parse<V> pParse, V pDefault)
    {
        Read(pColumn, pParse, pDefault, pDefault, true, out var value);
        return value;
    }

    /// <summary>
    /// Returns true only if the parser accepted the text. A missing cell leaves pDefault in oValue,
    /// as does a lone quote if pKnowsEmptyMark is set; text that the parser rejects is logged and
    /// gives pInvalid.
    /// </summary>
    bool Read<V>(string pColumn, Parse<V> pParse, V pDefault, V pInvalid, bool pKnowsEmptyMark, out V oValue)
    {
        oValue = pDefault;
        if (Find(pColumn) is not { } text || (pKnowsEmptyMark && text == cEmptyMark)) return false;
        if (pParse(text, out oValue)) return true;
        // The parser has written to oValue even though it failed, so the fallback must be set
        // after it.
        oValue = pInvalid;
        LogInvalid(pColumn, typeof(V) == typeof(bool) ? text.ToLowerInvariant() : text);
        return false;
    }

    string? Find(string pColumn)
    {
        // An unknown column and a line that ends too early both come out as null and share one log
        // message.
        var text = aValueDictionary.GetValueOrDefault(pColumn);
        if (text == null) Logger.LogErrorFormat("{0} can't find column '{1}'", _GetParsingLogPrefix(), pColumn);
        return text;
    }

    void LogInvalid(string pColumn, string pText) => Logger.LogErrorFormat("{0} invalid {1}:'{2}'", _GetParsingLogPrefix(), pColumn, pText);

    /// <summary>
    /// The delegate's text comes first. Without it, a row info of "7" gives "CSVRow[7]".
    /// </summary>
    string _GetParsingLogPrefix() =>
        aOnParsingLogPrefixDelegate?.Invoke(aRowInfo) ?? (aRowInfo == "" ? "CSVRow parsing log:" : $"CSVRow[{aRowInfo}]");

    static Parse<CoordXZ> Scaled(Vector3 pScale) => (string t, out CoordXZ v) => ParseCoord(t, pScale, out v);

    /// <summary>Two numbers parted by a comma: whole ones as they stand, others times the scale and cut toward zero.</summary>
    static bool ParseCoord(string pText, Vector3? pScale, out CoordXZ oValue)
    {
        oValue = default;
        // Exactly two parts are needed: "3,4" passes, "3" and "3,4,5" don't. The CSV text must
        // quote such a cell, or the reader would split it at the comma.
        if (pText.Split(',') is not [var first, var second]) return false;
        if (pScale is { } scale)
        {
            if (!sFloat(first, out var x) || !sFloat(second, out var z)) return false;
            oValue = new(NumberUtil.ToInt(x * scale.X), NumberUtil.ToInt(z * scale.Z));
            return true;
        }
        if (!sInt(first, out var left) || !sInt(second, out var right)) return false;
        oValue = new(left, right);
        return true;
    }

    /// <summary>Red, green, blue and perhaps alpha, 0 to 255, parted by "^".</summary>
    static bool ParseColor(string pText, out Color oValue)
    {
        oValue = Color.White;
        var parts = pText.Split('^');
        // Alpha starts at 255, so "255^0^0" is an opaque red. Parts after the fourth are ignored,
        // and the levels aren't checked against a range.
        Span<int> levels = [0, 0, 0, 255];
        if (parts.Length < 3) return false;
        for (var i = 0; i < Math.Min(4, parts.Length); i++)
            if (!sInt(parts[i], out levels[i])) return false;
        oValue = new Color(levels[0], levels[1], levels[2], levels[3]) * (1 / 255f);
        return true;
    }

    /// <summary>
    /// Multiplies a decimal and rounds it to a whole number, with halves going to the even side: at
    /// a scale of 100, "0.125" becomes 12.5 and then 12, "0.375" becomes 37.5 and then 38.
    /// Unreadable text returns false, and Read then replaces oValue with its own fallback.
    /// </summary>
    static bool Scaled(string pText, float pScale, out int oValue)
    {
        var valid = float.TryParse(pText, cDecimal, CultureInfo.InvariantCulture, out var value);
        oValue = NumberUtil.ToInt(MathF.Round(value * pScale, MidpointRounding.ToEven));
        return valid;
    }
}
