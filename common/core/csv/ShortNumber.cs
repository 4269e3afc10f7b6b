namespace NewCSVTable.Serializers;

/// <summary>Most cells of the tables: a few digits, perhaps with a point, up to the next mark.</summary>
static class ShortNumber
{
    /// <summary>Up to these counts digits and powers of ten are exact, so that their quotient is the nearest number.</summary>
    public const int MostInteger = 9, MostFloat = 7, MostDouble = 9;

    public static readonly double[] Powers = [1, 1e1, 1e2, 1e3, 1e4, 1e5, 1e6, 1e7, 1e8, 1e9];

    /// <summary>Answers the place of the mark, or -1 for any other cell.</summary>
    public static int Read(byte[] pBytes, int pAt, int pEnd, int pMost, out int oDigits, out int oDecimals)
    {
        var digits = 0;
        int at = pAt, point = -1;
        for (; at < pEnd; at++)
        {
            var digit = pBytes[at] - '0';
            if ((uint)digit <= 9) digits = digits * 10 + digit;
            else if (digit == '.' - '0' && point < 0) point = at;
            else break;
        }
        oDigits = digits;
        oDecimals = point < 0 ? 0 : at - point - 1;
        var count = at - pAt - (point < 0 ? 0 : 1);
        return count > 0 && count <= pMost && at < pEnd && pBytes[at] is (byte)',' or (byte)'\r' or (byte)'\n' ? at : -1;
    }
}
