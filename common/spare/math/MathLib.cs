/*
 * Turns rotations and vectors into headings and back, and blends areas. The overloads differ only
 * in how they bring their input to a vector on the ground plane; MathUtil and Turn do the angle
 * work.
 */
namespace TeeSurge;

/// <summary>Headings in degrees about the vertical axis, 0 along +z and growing towards +x.</summary>
public static class MathLib
{
    public const float cPI = MathUtil.cPI, cTwoPI = MathUtil.cTwoPI;

    public static float GetDirectionY(Quaternion pRotation) => Turn.ToAngles(pRotation).Y;
    public static float GetDirectionY(CoordXZ pV) => GetDirectionY(new Vector2(pV.x, pV.z));
    /// <summary>
    /// The Y of a two-part vector stands for Z on the ground, here and in GetRotation.
    /// </summary>
    public static float GetDirectionY(Vector2 pV) => MathUtil.GetDirectionY(new(pV.X, 0, pV.Y));
    public static float GetDirectionY(Vector3 pV) => MathUtil.GetDirectionY(pV);

    public static Quaternion GetRotation(float pHeading) => Turn.FromAngles(new(0, pHeading, 0));
    public static Quaternion GetRotation(CoordXZ pV) => Turn.Towards(CoordXZ.ToWorld(pV), Vector3.UnitY);
    public static Quaternion GetRotation(Vector2 pV) => Turn.Towards(new(pV.X, 0, pV.Y), Vector3.UnitY);
    /// <summary>
    /// Height is removed first, so a vector that points up or down turns about the vertical without
    /// tilting.
    /// </summary>
    public static Quaternion GetRotation(Vector3 pV) => Turn.Towards(pV with { Y = 0 }, Vector3.UnitY);

    /// <summary>Blends the corners.</summary>
    public static Area Lerp(Area pFrom, Area pTo, float pFactor)
    {
        // Factors outside 0 to 1 give the nearer end, not an area beyond it.
        var f = Math.Clamp(pFactor, 0, 1);
        float x = float.Lerp(pFrom.X, pTo.X, f), y = float.Lerp(pFrom.Y, pTo.Y, f);
        // Sizes come from the blended corners: halfway from X 0, Right 10 to X 10, Right 30, the
        // left is 5 and the right 20, so the width is 15.
        return new(x, y, float.Lerp(pFrom.Right, pTo.Right, f) - x, float.Lerp(pFrom.Top, pTo.Top, f) - y);
    }
}
