/*
 * Turns the node towards the main camera after each frame, and scales it by distance when no axis
 * is set.
 */
namespace TeeSurge;

public enum AlignAxis { None, X, Y, Z }

/// <summary>Turns towards the main camera, about one axis or freely; then its size follows from the distance.</summary>
public sealed class LookMainCam : Component
{
    public AlignAxis axis;
    public Vector2 scaleMinMax = Vector2.One, distanceMinMax = new(0, 1);

    public float currentDistance { get; private set; }
    public float lerp { get; private set; }

    protected override void AfterFrame()
    {
        if (Camera.Main is not { } camera) return;
        Vector3 own = Node.Position, target = camera.Node.Position;
        if (axis == AlignAxis.None)
        {
            currentDistance = Vector3.Distance(own, target);
            // The share of the largest distance: 5 of 10 gives 0.5, halfway between the two
            // scales. It can exceed 1 here, and the largest distance must not be zero.
            lerp = currentDistance / distanceMinMax.Y;
            Node.LocalScale = new(float.Lerp(scaleMinMax.X, scaleMinMax.Y, UIGradientUtils.Share(lerp)));
        }
        // For a single axis the target takes the node's own coordinate there: from height 2, a
        // camera at (3, 9, 4) is looked at as (3, 2, 4), so the node doesn't tilt up.
        Node.LookAt(axis switch
        {
            AlignAxis.None => target,
            AlignAxis.X => target with { X = own.X },
            AlignAxis.Y => target with { Y = own.Y },
            AlignAxis.Z => target with { Z = own.Z },
            _ => default,
        });
    }
}
