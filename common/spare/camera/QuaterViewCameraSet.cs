/*
 * Turns a ground point, a set of view angles and a zoom percentage into the pose and lens of a
 * group of cameras. WhenStarted gathers the cameras; from then on AfterFrame runs in a fixed
 * order. UpdateZoom goes before the steps that read the view area, offset, distance and lens
 * values it writes; then the ground point drifts toward the linked node and is held inside the
 * area, and PlaceCameras orbits the node round it. Objects handed to AddVisibleObject are woken,
 * put to sleep or destroyed by their distance from the same point.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Cameras that look down on a ground at a fixed angle: they pan by drag, zoom about the touched point, follow, shake.</summary>
public sealed partial class QuaterViewCameraSet : Component
{
    public enum PROJECTION { Orthographic, Perspective }

    public const float cMaxZoomOutPercent = 100, cInstantZoomDelay = 0.1f;

    public Camera[] vSharingCameras = [];
    public Area vRect = new(0, 0, 1, 1);
    public bool vIsFixedAspectRatio;
    public Vector2 vFixedAspectRatio = new(16, 9);
    public Vector3 vViewPlaneCenter;
    public bool vIsLinkTransformXZ = true, vIsLinkTransformY;
    public float vLinkApproachFactor = 0.5f;
    [Optional] public Node? vLinkTransform;
    public Vector3 vViewOffset, vViewAngles = new(45, 0, 0);
    public PROJECTION vProjection = PROJECTION.Perspective;
    public float vZoomOutPercent = 100;
    public OrthographicZoomInfo vOrthographicZoomInfo = new();
    public PerspectiveZoomInfo vPerspectiveZoomInfo = new();
    public float vZoomInShadowDistance = 50, vZoomOutShadowDistance = 100;
    public bool vIsInstantZoom, vIsCenteringZoom, vIsFarViewCentering = true;
    public float vDragMoveScale = 1;
    public bool vIsUpdateVisibleObjects = true, vIsDestroyInvisibleObjects = true;
    public float vVisibleObjectActivateDistance = 150, vVisibleObjectUpdateDistance = 50;
    public float vShakeMaxSize = 0.5f, vShakeDelay = 1;

    readonly List<Camera> mCameras = [];
    readonly List<Node> mVisibleObjectList = [];
    /// <summary>
    /// What ApplyProjection last handed to the cameras. AfterFrame compares against it, so a direct
    /// write to vRect or vProjection also reaches them.
    /// </summary>
    Area mLastUpdateViewport, mCurrentViewArea;
    PROJECTION mLastUpdateProjection;
    Vector3 mVisibleObjectUpdatePosition;
    /// <summary>
    /// Starting at -1, outside the clamped range of 0 to 100, makes the first UpdateZoom count as a
    /// change and raise the zoom delegate.
    /// </summary>
    float mLastZoomOutPercent = -1, mViewPitchOffset, mShakeTimer;

    public static QuaterViewCameraSet? main { get; private set; }
    static QuaterViewCameraSet() => Loop.Resetting += () => main = null;

    public Node aTransform => Node;
    public Camera? aMainCamera => mCameras.FirstOrDefault();
    public Area aRect { get => vRect; set => vRect = value; }
    public Vector3 aViewCenter { get => vViewPlaneCenter; set => vViewPlaneCenter = value; }
    public float aViewDirection => vViewAngles.Y;
    public Node? aLinkTransform => vLinkTransform;
    public Vector3 aCameraCenter { get; private set; }
    public bool aIsZoomed { get; private set; }

    /// <summary>The distance up to which shadows are worth drawing at this zoom.</summary>
    public float aShadowDistance { get; private set; }
    public Action? aOnZoomChangedDelegate { get; set; }

    public PROJECTION aProjection
    {
        get => vProjection;
        set
        {
            if (vProjection == value) return;
            vProjection = value;
            ApplyProjection();
        }
    }

    ZoomInfo Info => vProjection == PROJECTION.Perspective ? vPerspectiveZoomInfo : vOrthographicZoomInfo;

    protected override void WhenCreated()
    {
        if (!main) main = this;
    }

    protected override void WhenDestroyed()
    {
        if (ReferenceEquals(main, this)) main = null;
    }

    protected override void WhenStarted()
    {
        mCameras.AddRange(Node.AllBelow<Camera>(true));
        mCameras.AddRange(vSharingCameras.Where(c => c));
        ApplyProjection();
        if (mCameras.Count == 0) Enabled = false;
        UpdateZoom();
        // Needs the UpdateZoom above, which fills mCurrentViewArea. The area is flat: its Y is the
        // world's Z.
        mCurrentZoomPosition = new(mCurrentViewArea.Center.X, 0, mCurrentViewArea.Center.Y);
        mVisibleObjectUpdatePosition = Node.Position;
    }

    void ApplyProjection()
    {
        foreach (var camera in mCameras)
        {
            camera.View = vRect;
            camera.Orthographic = vProjection == PROJECTION.Orthographic;
        }
        (mLastUpdateViewport, mLastUpdateProjection) = (vRect, vProjection);
    }

    void UpdateZoom()
    {
        vZoomOutPercent = Math.Clamp(vZoomOutPercent, 0, cMaxZoomOutPercent);
        var t = vZoomOutPercent / cMaxZoomOutPercent;
        vViewOffset = Vector3.Lerp(Info.vCloseViewOffset, Info.vFarViewOffset, t);
        mCurrentViewArea = MathLib.Lerp(Info.vCloseViewArea, Info.vFarViewArea, t);
        if (Info is PerspectiveZoomInfo p)
        {
            // Squaring t keeps the distance small for longer: halfway between 10 and 100 the
            // result is 32.5, not 55. Field of view and pitch follow t evenly.
            p.vViewDistance = float.Lerp(p.vCloseViewDistance, p.vFarViewDistance, t * t);
            p.vFieldOfView = float.Lerp(p.vCloseFieldOfView, p.vFarFieldOfView, t);
            mViewPitchOffset = float.Lerp(p.vCloseViewPitchOffset, p.vFarViewPitchOffset, t);
        }
        else
        {
            vOrthographicZoomInfo.vViewSize = float.Lerp(vOrthographicZoomInfo.vCloseViewSize, vOrthographicZoomInfo.vFarViewSize, t * t);
        }
        aShadowDistance = float.Lerp(vZoomInShadowDistance, vZoomOutShadowDistance, t);
        if (vZoomOutPercent == mLastZoomOutPercent) return;
        mLastZoomOutPercent = vZoomOutPercent;
        aOnZoomChangedDelegate?.Invoke();
    }

    protected override void AfterFrame()
    {
        if (vIsFixedAspectRatio) vRect = CameraUtil.GetFixedAspectRatioViewport(vFixedAspectRatio.X, vFixedAspectRatio.Y);
        if (vRect != mLastUpdateViewport || vProjection != mLastUpdateProjection) ApplyProjection();
        UpdateZoom();
        // The share of the remaining gap closed this frame: a factor of 0.5 at 0.02 seconds gives
        // 0.01. Clamping to 1 keeps a long frame from overshooting the target.
        var approach = Math.Clamp(vLinkApproachFactor * Clock.Delta, 0, 1);
        if (vIsLinkTransformXZ && vLinkTransform)
            vViewPlaneCenter = Vector3.Lerp(vViewPlaneCenter, vLinkTransform.Position with { Y = vViewPlaneCenter.Y }, approach);
        vViewPlaneCenter = new Vector3(Clip(vViewPlaneCenter.X, mCurrentViewArea.X, mCurrentViewArea.Right), vViewPlaneCenter.Y,
            Clip(vViewPlaneCenter.Z, mCurrentViewArea.Y, mCurrentViewArea.Top)) + vViewOffset with { Y = 0 };
        mShakeTimer = Math.Max(0, mShakeTimer - Clock.Delta);
        PlaceCameras(approach);
        if (vIsUpdateVisibleObjects) UpdateVisibleObjects();
        // Math.Clamp throws when min exceeds max, so an empty or reversed range yields its middle
        // instead: 4 and 2 give 3.
        static float Clip(float v, float min, float max) => min >= max ? (min + max) / 2 : Math.Clamp(v, min, max);
    }

    /// <summary>
    /// Works on copies of the angles and the centre, so pitch offset, far centring and height do
    /// not flow back into vViewAngles or vViewPlaneCenter.
    /// </summary>
    void PlaceCameras(float pApproach)
    {
        var angles = vViewAngles;
        var center = vViewPlaneCenter;
        var distance = vOrthographicZoomInfo.vCameraDistance;
        if (Info is PerspectiveZoomInfo p)
        {
            angles.X += mViewPitchOffset;
            distance = p.vViewDistance;
            // Past the threshold the centre slides toward the middle of the far area plus its
            // offset: with a threshold of 80, zoom 90 is halfway. As zoom is at most 100, passing
            // the test also means the divisor is above zero.
            if (vIsFarViewCentering && vZoomOutPercent > p.vFarViewSlideZoomOutPercent)
            {
                var far = new Vector3(p.vFarViewArea.Center.X, center.Y, p.vFarViewArea.Center.Y) + p.vFarViewCneteringOffset;
                center = Vector3.Lerp(center, far, Math.Clamp((vZoomOutPercent - p.vFarViewSlideZoomOutPercent) / (cMaxZoomOutPercent - p.vFarViewSlideZoomOutPercent), 0, 1));
            }
            if (vIsLinkTransformY && vLinkTransform) center.Y = float.Lerp(center.Y, vLinkTransform.Position.Y, pApproach);
            center.Y += vViewOffset.Y;
        }
        aCameraCenter = center;
        CameraUtil.Orbit(Node, angles, center, distance);
        // Comes after Orbit and before the shared cameras copy the pose, so they shake along.
        if (mShakeTimer > 0 && !TimeUtil.get.aIsTimePaused) Node.Position += ShakeVector();
        foreach (var camera in mCameras)
        {
            (camera.Near, camera.Far) = (Info.vNearClipPlane, Info.vFarClipPlane);
            if (Info is PerspectiveZoomInfo view) camera.FieldOfView = FieldOfView(view);
            else camera.HalfHeight = vOrthographicZoomInfo.vViewSize;
        }
        foreach (var shared in vSharingCameras)
            if (shared) (shared.Node.Position, shared.Node.Rotation) = (Node.Position, Node.Rotation);
    }

    /// <summary>
    /// A width fit scales the angle by the viewport's pixel height over its width: 30 on a full
    /// 1600 by 900 screen becomes 16.875. The width must not be zero.
    /// </summary>
    float FieldOfView(PerspectiveZoomInfo pInfo) => pInfo.vFieldOfViewFit == PerspectiveZoomInfo.FIELD_OF_VIEW_FIT.Height
        ? pInfo.vFieldOfView
        : pInfo.vFieldOfView * (vRect.Height * Host.Screen.Y) / (vRect.Width * Host.Screen.X);

    /// <summary>
    /// Turning Up about Forward by a random angle keeps the push across the line of sight. Its size
    /// is full while at least vShakeDelay remains, then falls in a straight line to zero.
    /// </summary>
    Vector3 ShakeVector()
    {
        var turn = Quaternion.CreateFromAxisAngle(Node.Forward, Random.Shared.NextSingle() * MathUtil.cTwoPI);
        return Vector3.Transform(Node.Up, turn) * (vShakeMaxSize * Math.Min(mShakeTimer, vShakeDelay) / vShakeDelay);
    }

    /// <summary>
    /// Replaces a running shake and does not add to it. With the default delay a scale of 2 shakes
    /// one second at full size and fades over the next; 0.5 starts at half size.
    /// </summary>
    public void Shake(float pScale) => mShakeTimer = vShakeDelay * pScale;
    /// <summary>
    /// Hands the object over: with vIsDestroyInvisibleObjects set, a sweep that finds it too far
    /// away destroys it.
    /// </summary>
    public void AddVisibleObject(Node pObject) => mVisibleObjectList.Add(pObject);

    void UpdateVisibleObjects()
    {
        // Sweeps wait until the centre has moved more than vVisibleObjectUpdateDistance. With 50
        // and 150, a sleeping object may come within about 100 before it wakes, so keep the first
        // distance well below the second.
        if (Flat(vViewPlaneCenter, mVisibleObjectUpdatePosition) <= vVisibleObjectUpdateDistance) return;
        mVisibleObjectUpdatePosition = vViewPlaneCenter;
        for (var i = mVisibleObjectList.Count - 1; i >= 0; i--)
        {
            var o = mVisibleObjectList[i];
            var near = o && Flat(o.Position, vViewPlaneCenter) <= vVisibleObjectActivateDistance;
            if (near || !vIsDestroyInvisibleObjects && o)
            {
                o.Active = near;
                continue;
            }
            Destroy(o);
            mVisibleObjectList.RemoveAt(i);
        }
        static float Flat(Vector3 a, Vector3 b) => new Vector2(a.X - b.X, a.Z - b.Z).Length();
    }

    /// <summary>Draws all cameras into a texture for one frame.</summary>
    public IEnumerator Capture(Texture pTexture)
    {
        // Targets are restored by index, so mCameras must keep its order and length until the
        // frame has ended.
        var before = mCameras.ConvertAll(c => c.Target);
        foreach (var camera in mCameras) camera.Target = pTexture;
        yield return Wait.FrameEnd;
        for (var i = 0; i < before.Count; i++) mCameras[i].Target = before[i];
    }
}
