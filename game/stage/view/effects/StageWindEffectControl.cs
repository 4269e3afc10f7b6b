namespace TeeSurge;

/// <summary>Tells flags, trees and grass about the wind.</summary>
public partial class StageWindEffectControl : Component
{
    public void SetWindInfo(Vector3 pDirection, float pForce) { }
}
