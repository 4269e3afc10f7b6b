/*
 * Keeps sets of cameras aligned, captures cameras into a texture and ties one element's scrolling
 * to another's. CameraGroup holds the shared work: Sync hangs cameras under a main node with a
 * neutral local pose, and Project copies the projection values. MultiCamera uses both and adds
 * properties that pass a value on to its component cameras. Changes to the main projection aren't
 * followed by themselves; SyncSubCameraProjections has to be called again.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Cameras that move and project like a first one.</summary>
public sealed class CameraGroup : Component
{
    public Camera mainCamera = null!;
    public Camera[] subCameras = [];

    public void SyncSubCameraTransforms() => Sync(mainCamera.Node, subCameras);
    public void SyncSubCameraProjections() => Project(mainCamera, subCameras);

    internal static void Sync(Node pMain, Camera[] pCameras)
    {
        foreach (var camera in pCameras)
        {
            // Skips empty entries and a camera that sits on the main node itself, since a node
            // can't become its own child.
            if (!camera || camera.Node == pMain) continue;
            // Once parented with a zero offset, the cameras follow the main node without further
            // calls.
            camera.Node.SetParent(pMain, false);
            (camera.Node.LocalPosition, camera.Node.LocalRotation, camera.Node.LocalScale) = (default, Quaternion.Identity, Vector3.One);
        }
    }

    internal static void Project(Camera pMain, Camera[] pCameras)
    {
        foreach (var camera in pCameras)
            if (camera) (camera.Orthographic, camera.HalfHeight, camera.FieldOfView) = (pMain.Orthographic, pMain.HalfHeight, pMain.FieldOfView);
    }
}

/// <summary>Several cameras that are set as one.</summary>
public sealed class MultiCamera : Component
{
    [Optional] public Camera? vMainCamera;
    public Camera[] vComponentCameras = [];

    public Node aTransform => Node;
    /// <summary>
    /// Reading asks vMainCamera alone, which must be set, while writing goes to the usable entries
    /// of vComponentCameras. The four properties below work the same way.
    /// </summary>
    public float nearClipPlane { get => vMainCamera!.Near; set => Each(c => c.Near = value); }
    public float farClipPlane { get => vMainCamera!.Far; set => Each(c => c.Far = value); }
    public bool orthographic { get => vMainCamera!.Orthographic; set => Each(c => c.Orthographic = value); }
    public float orthographicSize { get => vMainCamera!.HalfHeight; set => Each(c => c.HalfHeight = value); }
    public float fieldOfView { get => vMainCamera!.FieldOfView; set => Each(c => c.FieldOfView = value); }
    public string tag { get => vMainCamera!.Node.Tag; set => vMainCamera!.Node.Tag = value; }

    void Each(Action<Camera> pSet)
    {
        foreach (var camera in vComponentCameras)
            if (camera) pSet(camera);
    }

    protected override void WhenCreated()
    {
        if (!vMainCamera) Logger.LogError("vMainCamera is empty - " + Node.Name);
        Each(c => vMainCamera = c);
        SyncSubCameraTransforms();
    }

    public void SyncSubCameraTransforms() => CameraGroup.Sync(Node, vComponentCameras);
    public void SyncSubCameraProjections() => CameraGroup.Project(vMainCamera!, vComponentCameras);
    public void CopyFrom(Camera pCamera) { }
}

/// <summary>Draws cameras into a texture for one frame, then swaps objects.</summary>
public sealed class CameraCapture : Component
{
    public Camera[] targetCameras = [];
    [Optional] public Texture? captureImage;
    public Node[] inactivatingObjects = [], activatingObjects = [];

    /// <summary>
    /// Has to be run as a coroutine: a plain call does nothing until the enumerator is stepped.
    /// </summary>
    public IEnumerator Capture()
    {
        if (targetCameras.Length == 0) Logger.LogError("targetCameras is empty. - " + Node.Name);
        if (!captureImage) Logger.LogError("captureImage is empty. - " + Node.Name);
        foreach (var camera in targetCameras) camera.Target = captureImage;
        // The cameras need this frame to draw into the texture. Only afterwards are they given
        // back to the screen and the objects swapped, so the capture still shows the scene as it
        // was before the swap.
        yield return null;
        foreach (var camera in targetCameras) camera.Target = null;
        foreach (var o in inactivatingObjects) o.Active = false;
        foreach (var o in activatingObjects) o.Active = true;
    }
}

/// <summary>Follows another element's vertical scroll, within limits.</summary>
public sealed class VerticalScrollFollow : Component
{
    public Rect vRef = null!;
    [State] public Vector2 vRefAnchoredPosition, vObjAnchoredPosition;
    public float vRestrictMin, vRestrictMax;

    protected override void WhenCreated()
    {
        // Without a reference the component switches itself off, because EachFrame reads vRef
        // without a test.
        if (!vRef)
        {
            Log.Error("vRef is empty - " + Node.Name);
            Enabled = false;
            return;
        }
        vRefAnchoredPosition = vRef.Position;
        vObjAnchoredPosition = Node.Rect!.Position;
    }

    protected override void EachFrame()
    {
        var (x, y) = (vObjAnchoredPosition.X, vObjAnchoredPosition.Y);
        // Adds the reference's movement since creation to the own starting height. From y = 100
        // with limits 20 and 50, a movement of 80 gives 150 and one of -30 gives 80. The two
        // limits must not add up to less than 0, or Math.Clamp throws.
        Node.Rect!.Position = new(x, Math.Clamp(y + vRef.Position.Y - vRefAnchoredPosition.Y, y - vRestrictMin, y + vRestrictMax));
    }
}
