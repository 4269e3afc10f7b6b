namespace TeeSurge;

/// <summary>The ball's shadow on the ground.</summary>
public partial class StageProjectionControl : Component
{
    public void TrackProjectionMesh() { }
}
