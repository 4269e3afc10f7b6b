namespace TeeSurge;

/// <summary>Looks at something, wherever that goes.</summary>
public sealed class ObjectFacingBillboard : Component
{
    public Node target = null!;

    protected override void EachFrame()
    {
        if (target) Node.LookAt(target.Position);
    }
}
