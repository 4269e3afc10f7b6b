namespace TeeSurge;

public static class NumberUtil
{
    /// <summary>Cuts toward zero; what doesn't fit gives the smallest integer, on every machine and for both signs.</summary>
    public static int ToInt(double pValue) => pValue is > -2147483649.0 and < 2147483648.0 ? (int)pValue : int.MinValue;

    /// <summary>Thousandths, rounded down.</summary>
    public static int Milli(float pValue) => ToInt(MathF.Floor(pValue * 1000));
}
