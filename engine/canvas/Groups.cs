namespace Engine;

/// <summary>Alpha, light and input for a whole subtree.</summary>
public sealed class PanelGroup : Component
{
    float mAlpha = 1, mLight = 1;

    public float Alpha
    {
        get => mAlpha;
        set
        {
            if (mAlpha == value) return;
            mAlpha = value;
            Canvas.MarkChanged(Node);
        }
    }

    /// <summary>How bright its graphics are; 1 leaves them as they are.</summary>
    public float Light
    {
        get => mLight;
        set
        {
            if (mLight == value) return;
            mLight = value;
            Canvas.MarkChanged(Node);
        }
    }

    public bool Interactable { get; set; } = true;
    public bool BlocksInput { get; set; } = true;
    internal override void LiveChanged() => Canvas.MarkChanged(Node);
}

/// <summary>Shows what is below only where this node's graphic is.</summary>
public sealed class Mask : Component
{
    internal override void LiveChanged() => Canvas.MarkChanged(Node);
}

/// <summary>Shows what is below only within this node's rectangle.</summary>
public sealed class ClipArea : Component
{
    internal override void LiveChanged() => Canvas.MarkChanged(Node);
}

/// <summary>Below it the wheel makes a pinch and a right-button drag a twist.</summary>
public sealed class TouchGestures : Component;
