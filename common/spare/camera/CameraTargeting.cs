/*
 * Places a camera node around a target anew after each frame, from angles, an offset and a
 * distance. OrbitCamera does the placing and asks its subclass for the target; without one, it
 * circles vViewOffset as a world point. The subclasses differ in starting angles and distance, and
 * in how they find their camera. Since the pose is recomputed, change the view fields rather than
 * the node.
 */
namespace TeeSurge;

/// <summary>Looks at an object from fixed angles and a fixed distance.</summary>
public abstract class OrbitCamera : Component
{
    [Optional] public Camera? vCamera;
    public Vector3 vViewOffset, vViewAngles;
    public float vViewDistance;
    protected abstract Node? Target { get; }

    protected override void AfterFrame()
    {
        CameraUtil.Orbit(Node, vViewAngles, vViewOffset + (Target is { } target ? target.Position : default), vViewDistance);
        // Distance doesn't change the size of an orthographic picture, so vViewDistance serves as
        // the half height to make it act as zoom.
        if (vCamera && vCamera.Orthographic) vCamera.HalfHeight = vViewDistance;
    }
}

public sealed class CameraTargeting : OrbitCamera
{
    [Optional] public Node? vViewTarget;
    public Key vApplicationExitKey;

    public CameraTargeting() => (vViewAngles, vViewDistance) = (new(45, 45, 0), 50);
    protected override Node? Target => vViewTarget;

    protected override void WhenStarted()
    {
        // An assigned camera is kept; the node's own is only the fallback. TargetingCamera always
        // takes the node's own.
        if (!vCamera) vCamera = Node.Get<Camera>();
        if (!vCamera) Logger.LogError("vCamera is empty - " + Node.Name);
    }
}

public sealed class TargetingCamera : OrbitCamera
{
    [Optional] public Node? vViewObject;
    public Vector2 vDragRotationSpeed = new(-300, 300);

    public TargetingCamera() => (vViewAngles, vViewDistance) = (new(60, 0, 0), 10);
    protected override Node? Target => vViewObject;
    protected override void WhenCreated() => vCamera = Node.Get<Camera>();

    /// <param name="pDelta">A share of the screen.</param>
    public void DragRotate(Vector2 pDelta) => vViewAngles += new Vector3(pDelta * vDragRotationSpeed, 0);
}
