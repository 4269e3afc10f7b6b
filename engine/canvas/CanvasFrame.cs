using System.Numerics;

namespace Engine;

/// <summary>A part of a canvas that fills a target of so many pixels.</summary>
readonly record struct CanvasFrame(Area Part, int Width, int Height)
{
    // Meshes may reach far out of the canvas in either direction.
    const float cDepth = 4000;

    public CanvasFrame(in GpuTarget target, Vector2 size) : this(new(-size.X / 2, -size.Y / 2, size.X, size.Y), target.Width, target.Height) { }

    /// <summary>Factor and summand that lead from canvas units to -1 to 1.</summary>
    public Vector4 View => new(2 / Part.Width, 2 / Part.Height, -1 - 2 * Part.X / Part.Width, -1 - 2 * Part.Y / Part.Height);

    public Matrix4x4 ToClip
    {
        get
        {
            var v = View;
            return new(v.X, 0, 0, 0, 0, v.Y, 0, 0, 0, 0, 1 / cDepth, 0, v.Z, v.W, 0, 1);
        }
    }

    /// <summary>The pixels that an area touches, counted from the lower left.</summary>
    public (int X, int Y, int Width, int Height) Pixels(in Area area)
    {
        float perX = Width / Part.Width, perY = Height / Part.Height;
        int x = Math.Clamp((int)MathF.Round((area.X - Part.X) * perX), 0, Width), y = Math.Clamp((int)MathF.Round((area.Y - Part.Y) * perY), 0, Height);
        int right = Math.Clamp((int)MathF.Round((area.Right - Part.X) * perX), 0, Width), top = Math.Clamp((int)MathF.Round((area.Top - Part.Y) * perY), 0, Height);
        return (x, y, right - x, top - y);
    }

    /// <summary>From this target's pixels to the places of a picture that shows another part.</summary>
    public Vector4 Onto(in Area other)
    {
        float perX = Part.Width / Width / other.Width, perY = Part.Height / Height / other.Height;
        return new(perX, perY, (Part.X - other.X) / other.Width, (Part.Y - other.Y) / other.Height);
    }
}
