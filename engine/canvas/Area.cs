/*
 * Keeps a lower left corner and a size; the other edges are worked out from them on each call.
 */
using System.Numerics;

namespace Engine;

/// <summary>A rectangle; y grows upwards, as on every canvas.</summary>
public record struct Area(float X, float Y, float Width, float Height)
{
    public readonly float Right => X + Width;
    public readonly float Top => Y + Height;
    public readonly Vector2 Center => new(X + Width / 2, Y + Height / 2);
    public readonly Vector2 Size => new(Width, Height);
    public readonly bool Contains(Vector2 p) => p.X >= X && p.X < Right && p.Y >= Y && p.Y < Top;

    public readonly Area Intersect(Area other)
    {
        float x = Math.Max(X, other.X), y = Math.Max(Y, other.Y);
        // Areas that don't meet get size 0, never less: 0 to 2 and 5 to 6 give X 5, width 0.
        return new(x, y, Math.Max(0, Math.Min(Right, other.Right) - x), Math.Max(0, Math.Min(Top, other.Top) - y));
    }
}
