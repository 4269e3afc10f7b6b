namespace TeeSurge;

/// <summary>A balloon that goes with the next touch.</summary>
public sealed class SurgePassTooltip : Component
{
    protected override void EachFrame()
    {
        if (Input.Touches.Count > 0) Node.Active = false;
    }
}
