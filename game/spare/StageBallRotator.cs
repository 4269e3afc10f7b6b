/*
 * Each frame it looks for the ground with a downward ray and sets the shadow's radius from the
 * ball's height over it.
 */
namespace TeeSurge;

/// <summary>The shadow under the ball: the higher the ball, the smaller.</summary>
public sealed class StageBallRotator : Component
{
    const float cHighest = 20;

    public GroundShadow shadowCaster = null!;
    public float shadowCasterMaxSize = 0.17f, shadowCasterMinSize = 0.03f;
    public int layerMask = StageLayers.Aim;

    protected override void AfterFrame()
    {
        var place = Node.Position;
        // Starting 50 above finds ground that lies over the ball, too. A miss counts as 50 and so
        // gives the smallest radius; a height of 10 gives 0.10.
        var height = Rays.Cast(new(place with { Y = place.Y + 50 }, -Vector3.UnitY), float.PositiveInfinity, layerMask, out var hit) ? MathF.Abs(place.Y - hit.Point.Y) : 50;
        shadowCaster.Radius = float.Lerp(shadowCasterMaxSize, shadowCasterMinSize, Math.Min(height / cHighest, 1));
    }
}
