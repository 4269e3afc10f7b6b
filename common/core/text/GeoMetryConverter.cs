/*
 * Writes the components in the order X, Y, Z, W and reads them back by position. Writing uses the
 * invariant culture, reading the number format from ParseUtil.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>Vectors and rotations as texts: their components, joined by commas.</summary>
public static class GeoMetryConverter
{
    static readonly NumberFormatInfo mProvider = ParseUtil.GetNumberFormatProvider();

    /// <summary>
    /// The invariant culture keeps the decimal point a point; a decimal comma would look like a
    /// separator.
    /// </summary>
    public static string Vector2ToString(Vector2 pV) => string.Create(CultureInfo.InvariantCulture, $"{pV.X},{pV.Y}");
    public static string Vector3ToString(Vector3 pV) => string.Create(CultureInfo.InvariantCulture, $"{pV.X},{pV.Y},{pV.Z}");
    public static string QuaternionToString(Quaternion pQ) => string.Create(CultureInfo.InvariantCulture, $"{pQ.X},{pQ.Y},{pQ.Z},{pQ.W}");

    /// <summary>
    /// Gives a Vector3 with Z at 0: "1.5,2" becomes (1.5, 2, 0). Parts after the second are
    /// ignored, and fewer than two throw.
    /// </summary>
    public static Vector3 Vector2FromString(string pText)
    {
        var parts = pText.Split(',');
        return new(Read(parts[0]), Read(parts[1]), 0);
    }

    public static Vector3 Vector3FromString(string pText)
    {
        var parts = pText.Split(',');
        return Vector3FromString(parts[0], parts[1], parts[2]);
    }

    public static Vector3 Vector3FromString(string pX, string pY, string pZ) => new(Read(pX), Read(pY), Read(pZ));

    public static Quaternion QuaternionFromString(string pText)
    {
        var parts = pText.Split(',');
        return new(Read(parts[0]), Read(parts[1]), Read(parts[2]), Read(parts[3]));
    }

    /// <summary>
    /// Throws on text that is no number. Spaces around it are allowed, so "1, 2" can be split and
    /// read.
    /// </summary>
    static float Read(string pText) => float.Parse(pText, NumberStyles.Float | NumberStyles.AllowThousands, mProvider);
}
