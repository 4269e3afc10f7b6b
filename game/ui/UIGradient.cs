namespace TeeSurge;

/// <summary>The direction that all gradients of the interface share.</summary>
public static class UIGradient
{
    /// <summary>How far a point of the unit square lies along a gradient, 0 to 1. At 0 degrees that is upwards, at 90 to the right.</summary>
    public static float Along(Vector2 point, float degrees)
    {
        var (right, up) = MathF.SinCos(degrees * MathF.PI / 180);
        return Math.Clamp(0.5f + right * (point.X - 0.5f) + up * (point.Y - 0.5f), 0, 1);
    }
}
