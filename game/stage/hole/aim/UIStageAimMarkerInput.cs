namespace TeeSurge;

/// <summary>Tells when a finger rests on the aim marker.</summary>
public sealed class UIStageAimMarkerInput : Component, IPointerDown, IPointerUp
{
    public WiredEvent pressDown = new(), pressUp = new();

    public void PointerDown(PointerEvent e) => pressDown.Raise();
    public void PointerUp(PointerEvent e) => pressUp.Raise();
}
