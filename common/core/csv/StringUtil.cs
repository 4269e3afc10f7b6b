/*
 * Turns the raw bytes of table cells into strings, booleans and floating-point numbers. ParseFloat
 * and ParseDouble both hand the cell to FindNumber, which answers either a finished value (0, NaN
 * or an infinity) or the slice of digits for the framework parser, with the sign kept apart. Text
 * after the number is cut off there, because the framework parser would throw on it. Nothing is
 * kept between calls.
 */
using System.Globalization;
using System.Text;

namespace TeeSurge;

/// <summary>Reads texts and numbers from the bytes of a table's value.</summary>
public static class StringUtil
{
    public static string? MakeString(ArraySegment<byte> pValue) => pValue.Array == null ? null : Encoding.UTF8.GetString(pValue);

    /// <summary>
    /// A cell whose first byte is zero counts as empty too, whatever follows it.
    /// </summary>
    public static bool IsEmpty(ArraySegment<byte> pValue) => pValue.Count < 1 || pValue[0] == 0;

    public static bool ParseBool(ArraySegment<byte> pValue)
    {
        if (pValue.Count < 1) throw new ArgumentOutOfRangeException(null, "ParseBool: segment length is zero");
        // Only the first byte decides, so "yes", "Y" and "true" give the same answer; a digit such
        // as "1" throws.
        return (char)pValue[0] switch
        {
            'T' or 't' or 'Y' or 'y' => true,
            'F' or 'f' or 'N' or 'n' => false,
            _ => throw new ArgumentException("ParseBool: !(y/n/t/f)"),
        };
    }

    /// <summary>The length of the character that begins at the offset; -1 when none can begin there.</summary>
    public static int GetUtf8CharLength(byte[] buffer, int offset, int count) => count == 0 ? -1 : buffer[offset] switch
    {
        < 0x80 => 1,
        >= 0xC0 and < 0xE0 => 2,
        >= 0xE0 and < 0xF0 => 3,
        >= 0xF0 and < 0xF8 => 4,
        _ => -1,
    };

    public static float ParseFloat(ReadOnlySpan<byte> pValue) =>
        FindNumber(pValue, out var number, out var sign) is { } special ? (float)special : sign * float.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture);

    public static double ParseDouble(ReadOnlySpan<byte> pValue) =>
        FindNumber(pValue, out var number, out var sign) is { } special ? special : sign * double.Parse(number, NumberStyles.Float, CultureInfo.InvariantCulture);

    /// <summary>Finds the digits at the start of a value, or answers the value when there are none to convert.</summary>
    static double? FindNumber(ReadOnlySpan<byte> pValue, out ReadOnlySpan<byte> oNumber, out int oSign)
    {
        oNumber = default;
        oSign = 1;
        if (pValue.IsEmpty) return 0;
        // A leading blank gives NaN, unlike an empty cell, which gives 0. Blanks after a sign are
        // skipped, so "- 5" is read as -5.
        if (IsBlank(pValue[0])) return double.NaN;
        if (pValue[0] is (byte)'+' or (byte)'-')
        {
            oSign = pValue[0] == '-' ? -1 : 1;
            pValue = pValue[1..];
            while (!pValue.IsEmpty && IsBlank(pValue[0])) pValue = pValue[1..];
        }
        if (pValue.StartsWith("Infinity"u8)) return oSign * double.PositiveInfinity;
        var end = SkipDigits(pValue, 0);
        var digits = end;
        if (end < pValue.Length && pValue[end] == '.')
        {
            var fraction = SkipDigits(pValue, end + 1);
            digits += fraction - end - 1;
            end = fraction;
        }
        // Digits before and after the point count together: ".5" and "5." are numbers, while "."
        // or a lone sign gives NaN.
        if (digits == 0) return double.NaN;
        if (end < pValue.Length && pValue[end] is (byte)'e' or (byte)'E')
        {
            // The exponent is kept only if digits follow it: "2e3x" leaves "2e3", but "2e+" leaves
            // "2".
            var power = end + 1;
            if (power < pValue.Length && pValue[power] is (byte)'+' or (byte)'-') power++;
            var powerEnd = SkipDigits(pValue, power);
            if (powerEnd > power) end = powerEnd;
        }
        oNumber = pValue[..end];
        return null;
    }

    static int SkipDigits(ReadOnlySpan<byte> pValue, int pFrom)
    {
        while (pFrom < pValue.Length && pValue[pFrom] is >= (byte)'0' and <= (byte)'9') pFrom++;
        return pFrom;
    }

    static bool IsBlank(byte pByte) => pByte is 32 or (>= 9 and <= 13);
}
