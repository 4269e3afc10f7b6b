using System.Numerics;

namespace Engine;

/// <summary>Takes the width or height that its content wants: its graphic, or the children of its stack.</summary>
public sealed class FitContent : Arranged
{
    bool mWidth, mHeight;

    public bool Width { get => mWidth; set => Change(ref mWidth, value); }
    public bool Height { get => mHeight; set => Change(ref mHeight, value); }

    internal override void Arrange()
    {
        if (Node.mRect is not { } rect) return;
        if (mWidth) rect.Size += new Vector2(Wanted(float.MaxValue).X - rect.Whole.X, 0);
        if (mHeight) rect.Size += new Vector2(0, Wanted(rect.Whole.X).Y - rect.Whole.Y);
    }

    Vector2 Wanted(float width)
    {
        if (Node.Get<Stack>() is { } stack) return stack.Content;
        return Node.Get<Graphic>() is { } graphic ? graphic.Preferred(width) : Vector2.Zero;
    }
}
