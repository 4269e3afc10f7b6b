namespace TeeSurge;

/// <summary>Pose of the golfer's camera, for the other golfer to follow.</summary>
public sealed class CamSyncData
{
    public Vector3 syncMoveRootPos { get; set; }
    public Quaternion syncMoveRootRot { get; set; } = Quaternion.Identity;
    public Quaternion syncPitchRootRot { get; set; } = Quaternion.Identity;
}
