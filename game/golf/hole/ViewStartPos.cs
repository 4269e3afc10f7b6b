/*
 * Switches the tee between its normal and special look; references are completed on creation, and
 * Show skips an empty one.
 */
namespace TeeSurge;

/// <summary>The tee with its two looks.</summary>
[CompletesItself]
public sealed class ViewStartPos : Component
{
    public Node vTeeNormal = null!, vTeeSpecial = null!, vBallPos = null!;

    protected override void WhenCreated() => SceneReferences.Complete(this);

    public void Show(bool pSpecial)
    {
        if (vTeeNormal) vTeeNormal.Active = !pSpecial;
        if (vTeeSpecial) vTeeSpecial.Active = pSpecial;
    }
}
