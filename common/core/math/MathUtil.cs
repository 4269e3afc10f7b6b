/*
 * Provides integer trigonometry, roots, powers and blending, along with sector, bit, weight and
 * hash helpers. Sines, cosines and tangents are read from tables by whole degree, after AbsDegree
 * has brought the angle into 0 to 359. RoughAtan2 works in 15-bit fractions through q15_mul, and
 * divisions whose divisor may be 0 go through Divide. Overflow wraps in many of these methods, so
 * their inputs must stay small enough for the products.
 */
using System.Security.Cryptography;
using System.Text;

namespace TeeSurge;

/// <summary>Whole-number maths that is the same on every processor: degrees, sines in thousandths, rough roots and angles.</summary>
public static partial class MathUtil
{
    public const float cPI = 3.1415927f, cTwoPI = 6.2831855f;
    public const int cMilliSin45 = 707, cMilliCos45 = 707, cMilliTan45 = 1000, cMilliSin135 = 707, cMilliCos135 = -707, cMilliTan135 = -1;
    public const float cMilliToSec = 0.001f, cMilliToMeter = 0.001f, cCentiToMeter = 0.01f;
    public const int cSecToMilli = 1000, cMeterToMilli = 1000, cMeterToCenti = 100;

    /// <summary>
    /// One and a half as 15-bit fractions. RoughAtan2 also uses them as angles, where cOne is 180
    /// degrees and cHalf is 90.
    /// </summary>
    const int cHalf = 16384, cOne = 32768;

    /// <summary>
    /// Division by 0 answers 0, so RoughLerp with base 0 stays at its start. -1 is handled apart
    /// because int.MinValue / -1 throws.
    /// </summary>
    static int Divide(int pA, int pB) => pB == 0 ? 0 : pB == -1 ? unchecked(-pA) : pA / pB;

    /// <summary>
    /// From 100 to 200 with 3 of 4 is 100 + 300 / 4 = 175. The factor isn't limited to the base.
    /// </summary>
    public static int RoughLerp(int pFrom, int pTo, int pFactor, int pBase) => unchecked(pFrom + Divide(pFactor * (pTo - pFrom), pBase));

    /// <summary>The largest whole number whose square doesn't exceed the value.</summary>
    public static int RoughSqrt(int pValue)
    {
        if (pValue <= 0) return 0;
        var root = 0;
        // Tries the bits from high to low and keeps those whose square still fits; 10 takes 2,
        // then 1, and gives 3. The product is a long because early trials can exceed an int.
        for (var bit = 1 << 15; bit > 0; bit >>= 1)
            if ((long)(root | bit) * (root | bit) <= pValue) root |= bit;
        return root;
    }

    public static int FastPow(int pX, int pY)
    {
        var result = 1;
        // Squares the base for every binary digit of the exponent: 3 to the 5th is 3 * 81 = 243.
        // An exponent of 0 or less gives 1.
        for (; pY > 0; pY >>= 1, pX = unchecked(pX * pX))
            if ((pY & 1) != 0) result = unchecked(result * pX);
        return result;
    }

    /// <summary>A product of 15-bit fractions; an exact half rounds down.</summary>
    public static int q15_mul(int pJ, int pK)
    {
        var p = unchecked(pJ * pK);
        // The shift rounds down, so 1.5 becomes 1 and -0.5 becomes -1; other values get a half
        // added first and go to the nearest.
        return (p & cOne - 1) == cHalf ? p >> 15 : unchecked(p + cHalf) >> 15;
    }

    /// <summary>
    /// 1 / 2 gives 16384. pN must stay within 65535 either way, or the shift loses its top bits.
    /// </summary>
    public static int q15_div(int pN, int pD) => Divide(pN << 15, pD);

    /// <summary>Whole degrees from -45 to 315.</summary>
    public static int RoughAtan2(int pY, int pX)
    {
        if (pY == pX) return pX > 0 ? 45 : pX < 0 ? 225 : 0;
        unchecked
        {
            // Dividing by the larger part keeps the quotient within one. The long avoids the
            // exception that Math.Abs throws for int.MinValue.
            if (Math.Abs((long)pX) > Math.Abs((long)pY))
            {
                var q = Divide(pY * cOne, pX);
                // At a quotient of one this is 11039 - 2847 = 8192, a quarter of cOne and so 45
                // degrees. For pY = -1 and pX = 2 it comes to -26, which is returned as such and
                // not as 334.
                var a = q15_mul(q, 11039 - q15_mul(Math.Abs(q), 2847)) * 180;
                return (pX > 0 ? a : a + 180 * cOne) / cOne;
            }
            else
            {
                var q = Divide(pX * cOne, pY);
                var a = q15_mul(q, 11039 - q15_mul(Math.Abs(q), 2847));
                // Here the quotient is turned over, so its angle is taken from 90 degrees, or from
                // 270 (49152) when pY is negative: pY = 2 and pX = 1 give 63.
                return ((pY > 0 ? cHalf : 49152) - a) * 180 / cOne;
            }
        }
    }

    /// <summary>
    /// The remainder of a negative number is negative, hence the added turn: -30 becomes 330. The
    /// table lookups depend on this range.
    /// </summary>
    public static int AbsDegree(int pDegree) => (pDegree % 360 + 360) % 360;
    public static int MilliSin(int pDegree) => cSinMilli[AbsDegree(pDegree)];
    public static int MilliCos(int pDegree) => cCosMilli[AbsDegree(pDegree)];
    public static int MilliTan(int pDegree) => cTanMilli[AbsDegree(pDegree)];
    public static bool CheckEqualDegree(int pL, int pR) => (pL - pR) % 360 == 0;

    /// <summary>The shorter way round, from -180 to 179.</summary>
    public static int DegreeVector(int pSrc, int pDst)
    {
        int src = AbsDegree(pSrc), dst = AbsDegree(pDst), diff = dst - src;
        // An exact half turn gives -180 both ways, so 0 to 180 and 180 to 0 turn in the same
        // direction.
        return src < dst ? diff > 179 ? diff - 360 : diff : -diff > 180 ? diff + 360 : diff;
    }

    public static int RoughLerpDegree(int pSrc, int pDst, int pFactor, int pBase)
    {
        int src = AbsDegree(pSrc), dst = AbsDegree(pDst), diff = dst - src;
        // The shorter way crosses 0: from 10 to 330 by a half is 10 - 20 = -10, returned as 350.
        // Only one turn is corrected, so the factor should lie between 0 and the base. A half turn
        // doesn't cross 0.
        if (diff > 180)
        {
            var d = src + Divide(pFactor * (diff - 360), pBase);
            return d < 0 ? d + 360 : d;
        }
        if (diff < -180)
        {
            var d = src + Divide(pFactor * (diff + 360), pBase);
            return d > 359 ? d - 360 : d;
        }
        return src + Divide(diff * pFactor, pBase);
    }

    public static int ApproachDegree(int pSrc, int pDst, int pStep)
    {
        var v = DegreeVector(pSrc, pDst);
        // Within one step the target is returned as given, without wrapping. From 350 to 10 by 5
        // the way is 20, so the result is 355.
        return -pStep <= v && v <= pStep ? pDst : AbsDegree(v > pStep ? pSrc + pStep : pSrc - pStep);
    }

    /// <summary>One of eight sectors, 0 next to +y and on towards +x.</summary>
    public static int GetDirectionYIndex8(int pX, int pY) => GetDirectionIndex8(pX, pY);

    /// <summary>
    /// A sector includes the edge where it starts: (0,1) is 0, (1,1) is 1, (1,0) is 2 and (-1,1) is
    /// 7. The zero vector falls into 2.
    /// </summary>
    public static int GetDirectionIndex8(float pX, float pY) => (pX, pY) switch
    {
        ( >= 0, > 0) => pY > pX ? 0 : 1,
        ( >= 0, 0) => 2,
        ( > 0, < 0) => pX > -pY ? 2 : 3,
        (0, < 0) => 4,
        ( < 0, < 0) => -pX > -pY ? 4 : 5,
        _ => -pX > pY ? 6 : 7,
    };

    public static int Max(int pA, int pB, int pC) => Math.Max(pA, Math.Max(pB, pC));
    public static float Max(float pA, float pB, float pC) => Math.Max(pA, Math.Max(pB, pC));
    public static int Min(int pA, int pB, int pC) => Math.Min(pA, Math.Min(pB, pC));
    public static float Min(float pA, float pB, float pC) => Math.Min(pA, Math.Min(pB, pC));

    /// <summary>The smaller of the values above a limit, or the limit.</summary>
    public static T GreaterThenMin<T>(T pA, T pB, T pMin) where T : System.Numerics.INumber<T> =>
        pA > pMin && pB > pMin ? T.Min(pA, pB) : pA > pMin ? pA : pB > pMin ? pB : pMin;
    /// <summary>
    /// Values of 0 or less are passed over: -3 and 5 give 5, and -3 and 0 give 0.
    /// </summary>
    public static T GreaterThenZeroMin<T>(T pA, T pB) where T : System.Numerics.INumber<T> => GreaterThenMin(pA, pB, T.Zero);

    /// <summary>
    /// Bit 10 is bit 2 of byte 1, counted from the lowest; an index outside the array throws.
    /// </summary>
    public static bool IsBit(int pN, byte[] pBytes) => (pBytes[pN / 8] & 1 << pN % 8) != 0;
    public static void SetBit(int pN, byte[] pBytes) => pBytes[pN / 8] |= (byte)(1 << pN % 8);

    /// <summary>A choice by weight, or -1; not the one that both golfers share.</summary>
    public static int RandomIndex(int[] pWeights)
    {
        var sum = pWeights.Sum();
        if (sum <= 0) return -1;
        // Takes the weights off a random number until it turns negative. With 1, 0, 3 a draw of 0
        // picks index 0 and draws of 1 to 3 pick index 2, so a weight of 0 is never picked.
        var r = Random.Shared.Next(sum);
        for (var i = 0; i < pWeights.Length; i++)
            if ((r -= pWeights[i]) < 0) return i;
        return -1;
    }

    /// <summary>
    /// Hashes the UTF-8 bytes and gives 32 lower-case hex digits.
    /// </summary>
    public static string Md5Sum(string pText) => Convert.ToHexStringLower(MD5.HashData(Encoding.UTF8.GetBytes(pText)));
}
