/*
 * Holds a row and a column as whole hundredths of a world unit, with arithmetic, comparison and
 * conversions. In world space the column runs along X and the row along Z, which ToRowCol, ToWorld
 * and the heading of a cell all keep to. Values can't change once made, so each operation gives a
 * new one. Headings and rotations are left to MathLib, MathUtil and Turn.
 */
namespace TeeSurge;

/// <summary>A cell of a grid of centimetres.</summary>
public readonly struct RowCol(int pRow, int pCol) : IEquatable<RowCol>
{
    public const int cToRowCol = 100;
    public const float cToWorld = 0.01f;
    public static readonly RowCol zero;

    public readonly int row = pRow, col = pCol;

    public static RowCol operator -(RowCol a) => new(-a.row, -a.col);
    public static RowCol operator +(RowCol a, RowCol b) => new(a.row + b.row, a.col + b.col);
    public static RowCol operator -(RowCol a, RowCol b) => new(a.row - b.row, a.col - b.col);
    public static RowCol operator *(RowCol a, int n) => new(a.row * n, a.col * n);
    public static RowCol operator *(int n, RowCol a) => a * n;
    /// <summary>
    /// A divisor of 0 gives zero instead of an exception. Otherwise fractions are cut towards 0:
    /// (-7,5) / 2 is (-3,2).
    /// </summary>
    public static RowCol operator /(RowCol a, int n) => n == 0 ? zero : new(a.row / n, a.col / n);
    public static bool operator ==(RowCol a, RowCol b) => a.Equals(b);
    public static bool operator !=(RowCol a, RowCol b) => !a.Equals(b);

    public bool Equals(RowCol other) => row == other.row && col == other.col;
    public override bool Equals(object? other) => other is RowCol o && Equals(o);

    public override int GetHashCode()
    {
        // For (2,3) q is 2 + 4 / 2 = 4 and the hash 3 + 16 = 19. Different cells may share a hash;
        // Equals tells them apart.
        var q = row + (col + 1) / 2;
        return unchecked(col + q * q);
    }

    /// <summary>
    /// Works on each part alone, so the result may be neither input: Max of (1,9) and (4,2) is
    /// (4,9).
    /// </summary>
    public static RowCol Max(RowCol a, RowCol b) => new(Math.Max(a.row, b.row), Math.Max(a.col, b.col));
    public static RowCol Min(RowCol a, RowCol b) => new(Math.Min(a.row, b.row), Math.Min(a.col, b.col));
    /// <summary>
    /// The sum fits an int while both parts lie within 32767 of 0; far beyond that it wraps around
    /// without an exception.
    /// </summary>
    public int SqrMagnitude() => unchecked(row * row + col * col);
    /// <summary>
    /// Cuts the fraction off: (3,3) gives the root of 18, about 4.24, and so 4.
    /// </summary>
    public int Magnitude() => (int)MathF.Sqrt(SqrMagnitude());
    public override string ToString() => $"({row},{col})";
    public string ToString(string pFormat) => "";

    /// <summary>
    /// The vector's X becomes the column and its Y the row, so the order is swapped; FromVectorXZ
    /// takes the row from Z.
    /// </summary>
    public static RowCol FromVector2(Vector2 v) => new(NumberUtil.ToInt(v.Y), NumberUtil.ToInt(v.X));
    public static RowCol FromVectorXY(Vector3 v) => new(NumberUtil.ToInt(v.Y), NumberUtil.ToInt(v.X));
    public static RowCol FromVectorXZ(Vector3 v) => new(NumberUtil.ToInt(v.Z), NumberUtil.ToInt(v.X));
    public Vector2 ToVector2() => new(row, col);
    public Vector3 ToVectorXY() => new(row, col, 0);
    public Vector3 ToVectorXZ() => new(row, 0, col);
    /// <summary>
    /// World X 1.25 and Z 3.5 become row 350, column 125. The height is lost, which is why ToWorld
    /// asks for it.
    /// </summary>
    public static RowCol ToRowCol(Vector3 pWorld) => new(NumberUtil.ToInt(pWorld.Z * cToRowCol), NumberUtil.ToInt(pWorld.X * cToRowCol));
    public static Vector3 ToWorld(RowCol rc, float pY = 0) => new(rc.col * cToWorld, pY, rc.row * cToWorld);

    public static float GetDirectionY(Quaternion pRotation) => MathLib.GetDirectionY(pRotation);
    public static float GetDirectionY(RowCol rc) => MathUtil.GetDirectionY(new(rc.col, 0, rc.row));
    public static float GetDirectionY(Vector2 v) => MathLib.GetDirectionY(v);
    public static float GetDirectionY(Vector3 v) => MathLib.GetDirectionY(v);
    public static Quaternion GetRotation(float pAngle) => MathLib.GetRotation(pAngle);
    /// <summary>
    /// ToWorld leaves the height at 0, so the rotation stays level.
    /// </summary>
    public static Quaternion GetRotation(RowCol rc) => Turn.Towards(ToWorld(rc), Vector3.UnitY);
    public static Quaternion GetRotation(Vector2 v) => MathLib.GetRotation(-v);
    public static Quaternion GetRotation(Vector3 v) => MathLib.GetRotation(-v);
    public static RowCol GetDirectionVector(float pAngle, float pSize)
    {
        var (sin, cos) = MathF.SinCos(pAngle * MathUtil.cPI / 180);
        return new(NumberUtil.ToInt(sin * pSize), NumberUtil.ToInt(cos * pSize));
    }
}
