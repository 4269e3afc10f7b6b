namespace TeeSurge;

/// <summary>Where a guide's window opens: over a control, or at a fixed place. With neither it waits for its control.</summary>
public sealed class GuideStep
{
    public Rect? vTarget;
    /// <summary>Moves the window, and makes it larger than its control.</summary>
    public Vector2 vPos, vSizeDelta;
    public Vector2 vMargin;
    /// <summary>Seconds before the window grows, while it does (0: at a fixed speed), and until hand and tooltip come.</summary>
    public float vDelay, vGrowTime, vPause;
    public Node? vToolTip, vHand;
}
