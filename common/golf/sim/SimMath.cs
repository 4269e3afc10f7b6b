namespace TeeSurge;

/// <summary>
/// Sine, logarithm and their kin from additions and multiplications alone. The platform's own differ in the last bit
/// from machine to machine, which would now and then floor a point to another millimetre.
/// </summary>
public static class SimMath
{
    const double cHalfPi = 1.5707963267948966, cHalfPiRest = 6.123233995736766E-17, cLn2 = 0.6931471805599453;
    public const double cDegree = Math.PI / 180;

    public static double Sin(double x)
    {
        var quarter = Math.Round(x / cHalfPi);
        x = x - quarter * cHalfPi - quarter * cHalfPiRest;
        return ((long)quarter & 3) switch { 0 => SinNear(x), 1 => CosNear(x), 2 => -SinNear(x), _ => -CosNear(x) };
    }

    public static double Cos(double x)
    {
        var quarter = Math.Round(x / cHalfPi);
        x = x - quarter * cHalfPi - quarter * cHalfPiRest;
        return ((long)quarter & 3) switch { 0 => CosNear(x), 1 => -SinNear(x), 2 => -CosNear(x), _ => SinNear(x) };
    }

    /// <summary>Natural logarithm of a positive normal number.</summary>
    public static double Log(double x)
    {
        var bits = BitConverter.DoubleToInt64Bits(x);
        var exponent = (int)(bits >> 52) - 1023;
        var m = BitConverter.Int64BitsToDouble((bits & 0xFFFFFFFFFFFFF) | 0x3FF0000000000000);
        if (m > 1.4142135623730951)
        {
            m /= 2;
            exponent++;
        }
        double s = (m - 1) / (m + 1), q = s * s, sum = 0;
        for (var k = 21; k > 0; k -= 2) sum = sum * q + 1.0 / k;
        return exponent * cLn2 + 2 * s * sum;
    }

    public static double Atan2(double y, double x)
    {
        if (x == 0 && y == 0) return 0;
        if (Math.Abs(y) > Math.Abs(x)) return (y > 0 ? cHalfPi : -cHalfPi) - AtanNear(x / y);
        return AtanNear(y / x) + (x > 0 ? 0 : y >= 0 ? Math.PI : -Math.PI);
    }

    static double SinNear(double x)
    {
        double q = x * x, sum = 1;
        for (var k = 18; k > 0; k -= 2) sum = 1 - sum * q / (k * (k + 1));
        return x * sum;
    }

    static double CosNear(double x)
    {
        double q = x * x, sum = 1;
        for (var k = 18; k > 0; k -= 2) sum = 1 - sum * q / (k * (k - 1));
        return sum;
    }

    /// <summary>For -1 to 1: halves the angle twice, then sums the series.</summary>
    static double AtanNear(double t)
    {
        t /= 1 + Math.Sqrt(1 + t * t);
        t /= 1 + Math.Sqrt(1 + t * t);
        double q = t * t, sum = 0;
        for (var k = 23; k > 0; k -= 2) sum = 1.0 / k - sum * q;
        return 4 * t * sum;
    }
}
