namespace TeeSurge;

/// <summary>A ribbon that always faces the camera: behind the ball, or through given points.</summary>
public partial class AdvanceTrailRenderer : Component
{
    public void UpdateTrail() { }
    public void DrawLineRender(List<Vector3> posList) { }
    public void RestLineRend() { }
    public void SetGradient(Gradient? pColors) { }
}
