using System.Numerics;

namespace Engine;

/// <summary>Places its children in a row or a column.</summary>
public sealed class Stack : Component
{
    public bool Across { get; set; }
    public float Spacing { get; set; }
    /// <summary>Left, top, right, bottom.</summary>
    public Vector4 Padding { get; set; }
    public Align Align { get; set; } = Align.Center;
}

/// <summary>Takes the width or height that its content wants.</summary>
public sealed class FitContent : Component
{
    public bool Width { get; set; }
    public bool Height { get; set; }
}
