namespace TeeSurge;

/// <summary>How far a finger may move before it drags, as a length on the screen.</summary>
public sealed class EventSystemControl : Component
{
    const float cHardCm = 0.5f;

    public float dragThresholdCM = 0.1f, inchToCm = 2.54f;

    protected override void WhenCreated() => SetDragThreshold();

    public void SetDragThreshold() => Pointer.DragThreshold = (int)(dragThresholdCM * Host.Dpi / inchToCm);
    public void SetDragThresholdHard() => Pointer.DragThreshold = (int)(Host.Dpi * cHardCm / inchToCm);
    public void SetDragZero() => Pointer.DragThreshold = 0;
}
