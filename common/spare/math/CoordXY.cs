/*
 * Gives whole-number coordinates on an x and y plane by wrapping a CoordXZ whose z holds the y.
 * Arithmetic, comparison and the rough functions unwrap their operands, let CoordXZ do the work
 * and wrap the result again, so a change there shows here as well. Only the conversions to vectors
 * and to and from world space are written out in this type.
 */
namespace TeeSurge;

/// <summary>As <see cref="CoordXZ"/>, on the screen's or a map's plane.</summary>
public readonly struct CoordXY(int pX, int pY) : IEquatable<CoordXY>
{
    readonly CoordXZ mFlat = new(pX, pY);

    /// <summary>
    /// Lets results of CoordXZ be wrapped again; its z becomes y.
    /// </summary>
    CoordXY(CoordXZ pFlat) : this(pFlat.x, pFlat.z) { }

    public const int cToCoord = CoordXZ.cToCoord;
    public const float cToWorld = CoordXZ.cToWorld;
    /// <summary>
    /// Has no initial value on purpose of the language's default, which is 0 for both parts.
    /// </summary>
    public static readonly CoordXY yero;
    public static readonly CoordXY MinValue = new(CoordXZ.MinValue), MaxValue = new(CoordXZ.MaxValue);

    public int x => mFlat.x;
    public int y => mFlat.z;

    public static CoordXY operator -(CoordXY a) => new(-a.mFlat);
    public static CoordXY operator +(CoordXY a, CoordXY b) => new(a.mFlat + b.mFlat);
    public static CoordXY operator -(CoordXY a, CoordXY b) => new(a.mFlat - b.mFlat);
    public static CoordXY operator *(CoordXY a, int n) => new(a.mFlat * n);
    public static CoordXY operator *(int n, CoordXY a) => new(a.mFlat * n);
    /// <summary>
    /// Whatever CoordXZ does for a divisor of 0 holds here too.
    /// </summary>
    public static CoordXY operator /(CoordXY a, int n) => new(a.mFlat / n);
    public static bool operator ==(CoordXY a, CoordXY b) => a.Equals(b);
    public static bool operator !=(CoordXY a, CoordXY b) => !a.Equals(b);
    public bool Equals(CoordXY other) => mFlat == other.mFlat;
    /// <summary>
    /// False for null and for other types, a CoordXZ with the same numbers among them.
    /// </summary>
    public override bool Equals(object? other) => other is CoordXY o && Equals(o);
    /// <summary>
    /// Taken from the same field that Equals compares, so equal coordinates have equal hashes, as
    /// sets and dictionaries need.
    /// </summary>
    public override int GetHashCode() => mFlat.GetHashCode();

    public static CoordXY Max(CoordXY a, CoordXY b) => new(CoordXZ.Max(a.mFlat, b.mFlat));
    public static CoordXY Min(CoordXY a, CoordXY b) => new(CoordXZ.Min(a.mFlat, b.mFlat));
    public static CoordXY FromVector2(Vector2 v) => new(CoordXZ.FromVector2(v));
    public static CoordXY FromVectorXY(Vector3 v) => new(CoordXZ.FromVectorXY(v));
    /// <summary>
    /// Passes the whole numbers on unscaled, as does ToVectorXY; ToWorld is the one that multiplies
    /// by cToWorld.
    /// </summary>
    public static Vector2 ToVector2(CoordXY c) => new(c.x, c.y);
    public static Vector3 ToVectorXY(CoordXY c) => new(c.x, c.y, 0);
    /// <summary>
    /// Reads X and Y and drops Z, so it pairs with the ToWorld that takes no height.
    /// </summary>
    public static CoordXY ToCoord(Vector3 pWorld) => new(NumberUtil.ToInt(pWorld.X * cToCoord), NumberUtil.ToInt(pWorld.Y * cToCoord));
    public static Vector3 ToWorld(CoordXY c) => new(c.x * cToWorld, c.y * cToWorld, 0);
    /// <summary>
    /// Lays the plane flat: (3,7) with height 2 becomes X 3 * cToWorld, Y 2 and Z 7 * cToWorld. The
    /// ToWorld without a height leaves it upright with Z 0.
    /// </summary>
    public static Vector3 ToWorld(CoordXY c, float pWorldY) => new(c.x * cToWorld, pWorldY, c.y * cToWorld);
    public int SqrMagnitude() => mFlat.SqrMagnitude();
    public int RoughMagnitude() => mFlat.RoughMagnitude();
    public int RoughDirectionY() => mFlat.RoughDirectionY();
    public static CoordXY RoughNormaliye(CoordXY v, int pSiye) => new(CoordXZ.RoughNormalize(v.mFlat, pSiye));
    public static CoordXY RoughRotationVector(CoordXY v, int pRotationAngle) => new(CoordXZ.RoughRotationVector(v.mFlat, pRotationAngle));
    public static CoordXY RoughDirectionVector(int pDirectionY, int pSize) => new(CoordXZ.RoughDirectionVector(pDirectionY, pSize));
    public static CoordXY RoughLerp(CoordXY a, CoordXY b, int pFactor, int pBase) => new(CoordXZ.RoughLerp(a.mFlat, b.mFlat, pFactor, pBase));
    public static CoordXY Lerp(CoordXY a, CoordXY b, float pT) => new(CoordXZ.Lerp(a.mFlat, b.mFlat, pT));
    public static CoordXY NewParse(string pText) => new(CoordXZ.NewParse(pText));
    public override string ToString() => mFlat.ToString();
    public string ToString(string pFormat) => "";
}
