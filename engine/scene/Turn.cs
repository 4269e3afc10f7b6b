/*
 * Converts rotations between angles in degrees and quaternions, and builds them from a direction
 * or a matrix. ToAngles answers with angles from 0 to 360 that give the same rotation, not always
 * those that FromAngles was given.
 */
using System.Numerics;

namespace Engine;

/// <summary>Rotations in the engine's left-handed space: x right, y up, z ahead; roll, then pitch, then yaw.</summary>
public static class Turn
{
    const float Degree = MathF.PI / 180;

    public static Quaternion FromAngles(Vector3 degrees) =>
        Quaternion.CreateFromYawPitchRoll(degrees.Y * Degree, degrees.X * Degree, degrees.Z * Degree);

    public static Vector3 ToAngles(Quaternion q)
    {
        var sine = 2 * (q.W * q.X - q.Y * q.Z);
        // Near straight up or down, yaw and roll turn about the same axis, so roll becomes 0 and
        // yaw takes the whole turn. This also keeps a sine just above 1 from Asin, which would
        // give NaN.
        if (MathF.Abs(sine) > 0.99999f)
            return new(Round(MathF.CopySign(90, sine)), Round(2 * MathF.CopySign(1, sine) * MathF.Atan2(q.Y, q.W) / Degree * MathF.CopySign(1, sine)), 0);
        return new(
            Round(MathF.Asin(sine) / Degree),
            Round(MathF.Atan2(2 * (q.W * q.Y + q.X * q.Z), 1 - 2 * (q.X * q.X + q.Y * q.Y)) / Degree),
            Round(MathF.Atan2(2 * (q.W * q.Z + q.X * q.Y), 1 - 2 * (q.X * q.X + q.Z * q.Z)) / Degree));
        // -30 becomes 330. A tiny negative rounds to 360 in the sum, which the remainder turns
        // into 0.
        static float Round(float degrees) => degrees < 0 ? (degrees + 360) % 360 : degrees;
    }

    /// <summary>The rotation that looks along a direction; the identity for none.</summary>
    public static Quaternion Towards(Vector3 forward, Vector3 up)
    {
        if (forward.LengthSquared() < 1e-12f) return Quaternion.Identity;
        var z = Vector3.Normalize(forward);
        var x = Vector3.Cross(up, z);
        // When up is zero or parallel to z, another axis stands in: looking straight up (-UnitZ)
        // or straight down (+UnitZ) both give x = (1, 0, 0).
        x = x.LengthSquared() < 1e-10f ? Vector3.Normalize(Vector3.Cross(MathF.Abs(z.Y) > 0.9f ? -MathF.Sign(z.Y) * Vector3.UnitZ : Vector3.UnitY, z)) : Vector3.Normalize(x);
        var y = Vector3.Cross(z, x);
        return Quaternion.Normalize(Quaternion.CreateFromRotationMatrix(new Matrix4x4(
            x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1)));
    }

    internal static Matrix4x4 WithoutScale(Matrix4x4 m)
    {
        // The rows are the axes. The translation is dropped as well, and no axis may have length
        // zero.
        var x = Vector3.Normalize(new(m.M11, m.M12, m.M13));
        var y = Vector3.Normalize(new(m.M21, m.M22, m.M23));
        var z = Vector3.Normalize(new(m.M31, m.M32, m.M33));
        return new(x.X, x.Y, x.Z, 0, y.X, y.Y, y.Z, 0, z.X, z.Y, z.Z, 0, 0, 0, 0, 1);
    }
}
