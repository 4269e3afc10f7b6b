using System.Numerics;

namespace Engine;

/// <summary>
/// Two fingers for those who have a mouse: below <see cref="TouchGestures"/> the wheel spreads or closes them,
/// and a drag with the right button turns them.
/// </summary>
static class MouseGestures
{
    const int cFirst = 1001, cSecond = 1002;
    const float cApart = 120, cClosest = 20, cWidest = 900;
    // What a frame must move at least for the camera to follow it, and what a notch of the wheel is worth.
    const float cStride = 24, cNotch = 72, cMost = 5 * cNotch;
    const float cDegreesPerUnit = 0.3f;
    const int cPatience = 8;

    enum Gesture { None, Pinch, Twist }

    static Gesture sGesture;
    static Vector2 sCenter;
    static float sDistance, sLeft, sTurnedFrom;
    static int sIdle;

    public static void Clear() => (sGesture, sLeft) = (Gesture.None, 0);

    /// <summary>Adds the touches of a gesture; gives the part of the wheel that is left for scrolling.</summary>
    public static float Take(Vector2 mouse, float wheel, bool rightButton)
    {
        if (sGesture == Gesture.None)
        {
            if (wheel == 0 && sLeft == 0 && !rightButton) return 0;
            if (Input.Touches.Count > 0 || !IsTouchArea(mouse))
            {
                sLeft = 0;
                return wheel;
            }
            sGesture = rightButton ? Gesture.Twist : Gesture.Pinch;
            sLeft += wheel * cNotch;
            (sCenter, sDistance, sTurnedFrom, sIdle) = (mouse, cApart, mouse.X, 0);
            Add(0);
            return 0;
        }
        if (sGesture == Gesture.Twist)
        {
            if (!rightButton) Clear();
            else Add((mouse.X - sTurnedFrom) * cDegreesPerUnit);
            return 0;
        }
        sLeft = Math.Clamp(sLeft + wheel * cNotch, -cMost, cMost);
        var stride = MathF.Abs(sLeft) < cStride ? 0 : MathF.CopySign(cStride, sLeft);
        sIdle = stride == 0 ? sIdle + 1 : 0;
        if (sIdle > cPatience)
        {
            Clear();
            return 0;
        }
        if (sDistance + stride is < cClosest or > cWidest)
        {
            // Fingers that can't go further are lifted and put down anew.
            sGesture = Gesture.None;
            return 0;
        }
        sDistance += stride;
        sLeft -= stride;
        Add(0);
        return 0;
    }

    static void Add(float degrees)
    {
        var (sin, cos) = MathF.SinCos(degrees * MathF.PI / 180);
        var half = new Vector2(cos, sin) * (sDistance / 2);
        Input.AddTouch(cFirst, sCenter - half);
        Input.AddTouch(cSecond, sCenter + half);
    }

    static bool IsTouchArea(Vector2 point)
    {
        for (var node = HitTest.At(point); node; node = node.Parent)
            if (node.Get<TouchGestures>() is { IsLive: true }) return true;
        return false;
    }
}
