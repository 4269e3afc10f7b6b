namespace Engine;

public enum Align { UpperLeft, UpperCenter, UpperRight, MiddleLeft, MiddleCenter, MiddleRight, LowerLeft, LowerCenter, LowerRight }

static class AlignParts
{
    /// <summary>0 is the left, 1 the right.</summary>
    public static float Across(this Align align) => (int)align % 3 * 0.5f;
    /// <summary>0 is the bottom, 1 the top.</summary>
    public static float Upwards(this Align align) => 1 - (int)align / 3 * 0.5f;
}
