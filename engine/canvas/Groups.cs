namespace Engine;

/// <summary>Alpha and input for a whole subtree.</summary>
public sealed class PanelGroup : Component
{
    public float Alpha { get; set; } = 1;
    public bool Interactable { get; set; } = true;
    public bool BlocksInput { get; set; } = true;
}

/// <summary>Shows what is below only where this node's graphic is.</summary>
public sealed class Mask : Component;

/// <summary>Shows what is below only within this node's rectangle.</summary>
public sealed class ClipArea : Component;

/// <summary>Below it the wheel makes a pinch and a right-button drag a twist.</summary>
public sealed class TouchGestures : Component;
