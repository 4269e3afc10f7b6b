namespace TeeSurge;

/// <summary>Goes where something else goes without being a part of it, the camera's rig for example.</summary>
public sealed class StageCamMover : Component
{
    public Node refTransform = null!;

    protected override void AfterFrame() => (Node.Position, Node.Rotation) = (refTransform.Position, refTransform.Rotation);
}
