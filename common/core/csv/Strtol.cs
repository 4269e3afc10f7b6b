/*
 * Converts the leading integer of a cell to a long. Number handles plain decimal cells in one
 * short loop and hands anything else, from its first byte, to strtol, which deals with blanks,
 * signs, bases and overflow. Both give the same result for a plain cell; the loop only saves the
 * checks.
 */
namespace TeeSurge;

/// <summary>Reads integers as the tables write them: what follows the digits is ignored, no digits give 0.</summary>
public static class Strtol
{
    public static long Number(ReadOnlySpan<byte> pValue)
    {
        // Nearly every cell is a short number without a sign, which can't overflow.
        if (pValue.Length is 0 or > 18) return strtol(pValue, 10);
        var value = 0L;
        foreach (var digit in pValue)
        {
            // A byte below '0' wraps to a huge unsigned value, so one comparison catches it as
            // well: '-' gives -3, which is far above 9.
            var next = (uint)(digit - '0');
            if (next > 9) return strtol(pValue, 10);
            value = value * 10 + next;
        }
        return value;
    }

    public static long strtol(byte[] nptr, int offset, int count, int bas) => strtol(nptr.AsSpan(offset, count), bas);

    static long strtol(ReadOnlySpan<byte> pValue, int bas)
    {
        var at = 0;
        while (at < pValue.Length && pValue[at] is 32 or 9 or 10) at++;
        var negative = at < pValue.Length && pValue[at] == '-';
        if (at < pValue.Length && pValue[at] is (byte)'+' or (byte)'-') at++;
        if (bas is 0 or 16 && at + 1 < pValue.Length && pValue[at] == '0' && pValue[at + 1] is (byte)'x' or (byte)'X')
        {
            at += 2;
            bas = 16;
        }
        // Base 0 lets the text choose: "0x1F" is 31, "010" is 8 and "10" is 10.
        if (bas == 0) bas = at < pValue.Length && pValue[at] == '0' ? 8 : 10;

        var value = 0L;
        for (; at < pValue.Length; at++)
        {
            var digit = Digit(pValue[at]);
            if (digit >= bas) break;
            if (negative)
            {
                // Negative numbers are built downwards, because the lowest long has no positive
                // counterpart. In base 10 the last digit after -922337203685477580 may be at most
                // 8; for positive numbers it is 7.
                if (value < long.MinValue / bas || (value == long.MinValue / bas && digit > -(long.MinValue % bas)))
                    throw new ArgumentOutOfRangeException(null, "Integer Underflow");
                value = value * bas - digit;
            }
            else
            {
                if (value > long.MaxValue / bas || (value == long.MaxValue / bas && digit > long.MaxValue % bas))
                    throw new ArgumentOutOfRangeException(null, "Integer Overflow");
                value = value * bas + digit;
            }
        }
        return value;
    }

    /// <summary>
    /// Letters count on from 10 in either case, and the value for other bytes is above any base, so
    /// it ends the number.
    /// </summary>
    static int Digit(byte pByte) => pByte switch
    {
        >= (byte)'0' and <= (byte)'9' => pByte - '0',
        >= (byte)'A' and <= (byte)'Z' => pByte - 'A' + 10,
        >= (byte)'a' and <= (byte)'z' => pByte - 'a' + 10,
        _ => int.MaxValue,
    };
}
