/*
 * Holds ground positions as pairs of whole thousandths and does the arithmetic, rotation and
 * conversion on them. ToCoord and ToWorld change the scale between world units and thousandths,
 * while the other vector conversions keep the numbers as they are. The methods named Rough work
 * through MathUtil's integer sines, roots and angles, whereas Lerp uses floats. BitMask is
 * separate and works on single bits of a uint.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>A point on the ground in thousandths, so that grid arithmetic is exact.</summary>
public readonly struct CoordXZ(int pX, int pZ) : IEquatable<CoordXZ>
{
    public const int cToCoord = 1000;
    public const float cToWorld = 0.001f;
    public static readonly CoordXZ zero;
    public static readonly CoordXZ MinValue = new(int.MinValue, int.MinValue), MaxValue = new(int.MaxValue, int.MaxValue);

    public readonly int x = pX, z = pZ;

    public static CoordXZ operator -(CoordXZ a) => new(-a.x, -a.z);
    public static CoordXZ operator +(CoordXZ a, CoordXZ b) => new(a.x + b.x, a.z + b.z);
    public static CoordXZ operator -(CoordXZ a, CoordXZ b) => new(a.x - b.x, a.z - b.z);
    public static CoordXZ operator *(CoordXZ a, int n) => new(a.x * n, a.z * n);
    public static CoordXZ operator *(int n, CoordXZ a) => a * n;
    /// <summary>
    /// Division cuts towards zero, so -999 / 1000 and 999 / 1000 are both 0: cells found this way
    /// are twice as wide around the origin.
    /// </summary>
    public static CoordXZ operator /(CoordXZ a, int n) => new(a.x / n, a.z / n);
    public static bool operator ==(CoordXZ a, CoordXZ b) => a.Equals(b);
    public static bool operator !=(CoordXZ a, CoordXZ b) => !a.Equals(b);

    public bool Equals(CoordXZ other) => x == other.x && z == other.z;
    public override bool Equals(object? other) => other is CoordXZ o && Equals(o);

    public override int GetHashCode()
    {
        // Built from x and z alone, as Equals is, so equal points share a hash; (3,4) gives q = 6
        // and 3 + 36 = 39. The square may wrap, which does no harm to a hash.
        var q = z + (x + 1) / 2;
        return unchecked(x + q * q);
    }

    public static CoordXZ Max(CoordXZ a, CoordXZ b) => new(Math.Max(a.x, b.x), Math.Max(a.z, b.z));
    public static CoordXZ Min(CoordXZ a, CoordXZ b) => new(Math.Min(a.x, b.x), Math.Min(a.z, b.z));

    public static CoordXZ FromVector2(Vector2 v) => new(NumberUtil.ToInt(v.X), NumberUtil.ToInt(v.Y));
    public static CoordXZ FromVectorXY(Vector3 v) => new(NumberUtil.ToInt(v.X), NumberUtil.ToInt(v.Y));
    public static CoordXZ FromVectorXZ(Vector3 v) => new(NumberUtil.ToInt(v.X), NumberUtil.ToInt(v.Z));
    public static Vector2 ToVector2(CoordXZ c) => new(c.x, c.z);
    public static Vector3 ToVectorXY(CoordXZ c) => new(c.x, c.z, 0);
    public static Vector3 ToVectorXZ(CoordXZ c) => new(c.x, 0, c.z);
    /// <summary>
    /// World (1.5, 0, -2) becomes (1500,-2000); the height is dropped, and ToWorld takes it as an
    /// argument.
    /// </summary>
    public static CoordXZ ToCoord(Vector3 pWorld) => new(NumberUtil.ToInt(pWorld.X * cToCoord), NumberUtil.ToInt(pWorld.Z * cToCoord));
    public static Vector3 ToWorld(CoordXZ c, float pWorldY = 0) => new(c.x * cToWorld, pWorldY, c.z * cToWorld);

    /// <summary>
    /// Fits an int only up to a length of 46340, about 46 world units; beyond that it wraps, and
    /// RoughMagnitude, which builds on it, is no longer usable.
    /// </summary>
    public int SqrMagnitude() => unchecked(x * x + z * z);
    public int RoughMagnitude() => MathUtil.RoughSqrt(SqrMagnitude());
    public int RoughDirectionY() => MathUtil.RoughAtan2(x, z);
    /// <summary>
    /// Goes through a whole-degree heading, so the direction is rounded to a degree. A zero vector
    /// has heading 0 and comes out with the full size along +z.
    /// </summary>
    public static CoordXZ RoughNormalize(CoordXZ v, int pSize) => RoughDirectionVector(v.RoughDirectionY(), pSize);
    /// <summary>
    /// The product is formed before the division, so pSize must stay within about 2.1 million.
    /// Heading 90 with size 2000 gives (2000,0).
    /// </summary>
    public static CoordXZ RoughDirectionVector(int pDirectionY, int pSize) => new(pSize * MathUtil.MilliSin(pDirectionY) / 1000, pSize * MathUtil.MilliCos(pDirectionY) / 1000);

    public static CoordXZ RoughRotationVector(CoordXZ v, int pRotationAngle)
    {
        int s = MathUtil.MilliSin(pRotationAngle), c = MathUtil.MilliCos(pRotationAngle);
        // A positive angle turns +z towards +x, the way headings grow: (0,1000) turned by 90
        // becomes (1000,0).
        return new((v.z * s + v.x * c) / 1000, (v.z * c - v.x * s) / 1000);
    }

    public static CoordXZ RoughLerp(CoordXZ pFrom, CoordXZ pTo, int pFactor, int pBase) =>
        new(MathUtil.RoughLerp(pFrom.x, pTo.x, pFactor, pBase), MathUtil.RoughLerp(pFrom.z, pTo.z, pFactor, pBase));

    public static CoordXZ Lerp(CoordXZ pFrom, CoordXZ pTo, float pT)
    {
        // Limits the factor to the way between the points; RoughLerp has no such limit and goes
        // past the ends.
        var t = Math.Clamp(pT, 0, 1);
        return new(NumberUtil.ToInt(pFrom.x + (pTo.x - pFrom.x) * t), NumberUtil.ToInt(pFrom.z + (pTo.z - pFrom.z) * t));
    }

    /// <summary>Reads "(12,-5)"; what encloses the numbers doesn't matter.</summary>
    public static CoordXZ NewParse(string pText)
    {
        // Drops one character at either end without looking at it. A text with fewer than two
        // parts throws, and parts after the second are ignored.
        var parts = pText[1..^1].Split(',');
        return new(int.Parse(parts[0], CultureInfo.InvariantCulture), int.Parse(parts[1], CultureInfo.InvariantCulture));
    }

    public override string ToString() => $"({x},{z})";
    public string ToString(string pFormat) => "";
}

/// <summary>Bits of a mask; indices wrap at 32.</summary>
public static class BitMask
{
    /// <summary>
    /// The shift uses the low five bits of the index, so 33 means bit 1 and -1 means bit 31.
    /// </summary>
    public static void SetBit(ref uint pBitMask, int pBitIndex) => pBitMask |= 1u << pBitIndex;
    public static void ResetBit(ref uint pBitMask, int pBitIndex) => pBitMask &= ~(1u << pBitIndex);
    public static bool CheckBit(uint pBitMask, int pBitIndex) => (pBitMask & 1u << pBitIndex) != 0;
}
