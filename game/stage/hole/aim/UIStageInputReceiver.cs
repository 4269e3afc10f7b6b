/*
 * Turns touches into aims and camera moves while the own golfer looks over the hole. DragBegin
 * decides whether the finger holds the marker and, with two fingers down, fixes a pivot on the
 * ground; Drag then moves the aim or the camera. Turning is done in EachStep and zooming in
 * EachFrame, both about that pivot, until DragEnd clears it. Aims and camera poses leave as
 * messages through the hole's OnRecvMsg.
 */
namespace TeeSurge;

/// <summary>Touches on the course: one finger moves the aim marker or the camera, two turn and zoom.</summary>
[CompletesItself]
public sealed class UIStageInputReceiver : Component, IPointerDown, IPointerUp, IDragBegin, IDrag, IDragEnd
{
    public enum UI_BE_POPUP { ALL, CHANGE_CLUB, CHANGE_BALL, EMOTICION }

    /// <summary>
    /// Compared with the name of the touched node, so the node in the scene must keep this name.
    /// </summary>
    const string cMarkerName = "InputAimMarker";
    const int cNoPointer = 999;
    const float cLeastPinch = 0.005f, cMostPinch = 0.5f;

    /// <summary>Follows the marker on the canvas and takes the finger that moves it.</summary>
    public Node aimMarker = null!, refRect = null!;
    public PanelGroup canvasGroup = null!;
    /// <summary>Layers that aim and camera rays hit.</summary>
    public int layerMask = StageLayers.Aim;
    [Optional] public UIEmoticonSub? vUIEmoticionSub;
    /// <summary>Texts and pictures that let touches through while the golfer aims.</summary>
    [Optional] public List<Graphic> vUITextRaycasts = [], vUIImageRaycasts = [];

    ViewGolfHole? mHole;
    /// <summary>
    /// mThreshold keeps the drag threshold found at creation, to be put back after a touch.
    /// mPointerId is the finger that holds the marker, or cNoPointer.
    /// </summary>
    int mThreshold, mPointerId = cNoPointer;
    bool mHoldsMarker, mIsOnDrag, mMovesCamera;
    /// <summary>
    /// The gap on the screen between the press and the marker; without it the marker would jump
    /// under the finger.
    /// </summary>
    Vector2 mMarkerOffset;
    /// <summary>
    /// A zero mPivot means that no gesture has a pivot; IsGesture and DragEnd rely on this.
    /// </summary>
    Vector3 mPivot, mPivotScreen, mPivotAngles;
    float mFirstAngle;

    ViewGolfHole? Hole
    {
        get
        {
            if (!mHole) mHole = Node.FindAny<ViewGolfHole>();
            return mHole;
        }
    }

    protected override void WhenCreated()
    {
        SceneReferences.Complete(this);
        mThreshold = Pointer.DragThreshold;
    }

    protected override void WhenDisabled() => Pointer.DragThreshold = mThreshold;

    public void InputOnOff(bool onOff) => canvasGroup.Interactable = canvasGroup.BlocksInput = onOff;

    public void SetUIPopupRayCast(bool pActive)
    {
        foreach (var graphic in vUITextRaycasts.Concat(vUIImageRaycasts)) graphic.HitTarget = pActive;
    }

    /// <summary>The own golfer looks over the hole and may move things.</summary>
    bool IsOpen(ViewGolfHole pHole) => !pHole.vStageCamControl.inputDisable && pHole.aGolfHole != null && pHole.aIsControl && IsFlying(pHole);

    static bool IsFlying(ViewGolfHole pHole) =>
        pHole.vStageCamControl.currentState == StageCamControl.CamState.FlyCam && !pHole.aPuttingShot && !pHole.aIsShot;

    static void Alert(ViewGolfHole pHole)
    {
        if (pHole.aGolfHole != null && !pHole.aIsControl && !pHole.aMode.aIsReplay) pHole.TurnAlert();
    }

    public void PointerDown(PointerEvent e)
    {
        if (Hole is not { aGolfHole: not null } hole) return;
        if (!IsFlying(hole) || !hole.aIsControl)
        {
            if (!hole.vUIDragBall.IsActiveBall()) Alert(hole);
            if (vUIEmoticionSub) vUIEmoticionSub.HideSub(false);
            return;
        }
        // With no threshold a drag begins at the first movement. The setting is shared by all
        // input, so PointerUp, DragEnd, WhenDisabled and a loss of focus each put it back.
        Pointer.DragThreshold = 0;
        if (!hole.vStageCamControl.inputDisable && Input.Touches.Count <= 1) ClosePopups(UI_BE_POPUP.ALL);
    }

    public void PointerUp(PointerEvent e)
    {
        // Comes before the returns, so the threshold is restored even if the turn has ended
        // meanwhile.
        Pointer.DragThreshold = mThreshold;
        if (Hole is not { } hole || !IsOpen(hole)) return;
        // A press on the marker that never became a drag ends here, by letting the arrow shrink
        // again.
        if (!mHoldsMarker) hole.vUIStageAimMarker.SetAimArrowScale(false);
        else if (e.Id == mPointerId) LetGo(e.Position);
    }

    static bool IsMarker(Node? pNode) => pNode && pNode.Name == cMarkerName;

    public void DragBegin(PointerEvent e)
    {
        if (Hole is not { } hole) return;
        Alert(hole);
        if (!IsOpen(hole)) return;
        if (!hole.aMode.aMayAim) return;
        if (!mHoldsMarker && Input.Touches.Count <= 1 && (IsMarker(e.Pressed) || IsMarker(e.LastPressed)))
        {
            mHoldsMarker = true;
            mPointerId = e.Id;
            var marker = hole.vStageCamControl.mainCam.ToScreen(hole.vUIStageAimMarker.moveRoot.Position);
            // Measured from where the press began, as the finger may have moved since. A press at
            // (510, 790) on a marker at (500, 800) gives (10, -10), which MovePosAimMarker takes
            // off again.
            mMarkerOffset = e.PressPosition - new Vector2(marker.X, marker.Y);
            hole.vUIStageAimMarker.SetAimArrowScale(true);
            hole.aEvents.AimBegun?.Invoke();
        }
        if (Input.Touches.Count >= 2) FindPivot(hole);
        mIsOnDrag = true;
    }

    void FindPivot(ViewGolfHole pHole)
    {
        // Cleared first, so that a ray that hits no ground leaves no pivot and starts no gesture.
        mPivot = default;
        Vector2 first = Input.Touches[0].Position, second = Input.Touches[1].Position;
        mFirstAngle = Angle(first, second);
        var camera = pHole.vStageCamControl;
        if (!Rays.Cast(camera.mainCam.ScreenRay((first + second) / 2), float.PositiveInfinity, layerMask, out var hit)) return;
        mPivot = hit.Point;
        camera.SetFlyRotDummy(mPivot, true);
        // Read after SetFlyRotDummy has set up the dummy: EachStep adds the fingers' turn to this
        // yaw.
        mPivotAngles = Turn.ToAngles(camera.flyRotDummy.Rotation);
        mPivotScreen = camera.mainCam.ToScreen(mPivot);
    }

    /// <summary>
    /// Shifted by 180 to run from 0 to 360: level fingers with the first on the right give 180.
    /// </summary>
    static float Angle(Vector2 pFrom, Vector2 pTo) => MathF.Atan2(pFrom.Y - pTo.Y, pFrom.X - pTo.X) * 180 / MathF.PI + 180;

    public void Drag(PointerEvent e)
    {
        if (Hole is not { } hole) return;
        if (!IsOpen(hole) || !mIsOnDrag) return;
        ClosePopups(UI_BE_POPUP.ALL);
        if (mHoldsMarker)
        {
            if (e.Id == mPointerId) MovePosAimMarker(e.Position, false);
            return;
        }
        if (hole.aMode.aTeaches) return;
        var camera = hole.vStageCamControl;
        // Moving by the gap between the two ground points keeps the course under the finger. If
        // either ray misses, the camera stays.
        if (Input.Touches.Count <= 1 && Ground(camera, e.Position - e.Delta) is { } before && Ground(camera, e.Position) is { } now) camera.CamMoveControl(before - now);
        mMovesCamera = true;
    }

    Vector3? Ground(StageCamControl pCamera, Vector2 pScreen) =>
        Rays.Cast(pCamera.mainCam.ScreenRay(pScreen), float.PositiveInfinity, layerMask, out var hit) ? hit.Point : null;

    public void DragEnd(PointerEvent e)
    {
        Pointer.DragThreshold = mThreshold;
        if (Hole is not { } hole) return;
        // Done before the returns below, so the dummy is released even when just the second finger
        // has left.
        if (mPivot != default) hole.vStageCamControl.SetFlyRotDummy(mPivot, false);
        mPivot = default;
        if (mHoldsMarker && e.Id != mPointerId && IsOpen(hole)) return; // a second finger has left, the marker still follows the first
        mIsOnDrag = false;
        if (!IsOpen(hole))
        {
            mHoldsMarker = false;
            return;
        }
        if (mHoldsMarker) LetGo(e.Position);
        else if (!hole.aMode.aTeaches) RecordData(hole, true);
        hole.vUIStageAimMarker.PreMarkerOnOff(false);
        hole.aEvents.AimEnded?.Invoke();
    }

    void LetGo(Vector2 pScreen)
    {
        // PointerUp and DragEnd both lead here, and whichever comes first clears the hold, so the
        // marker is let go once.
        mHoldsMarker = false;
        mPointerId = cNoPointer;
        if (Hole is not { } hole || hole.aMode.GetSnap() is not { } target)
        {
            MovePosAimMarker(pScreen, true);
            return;
        }
        // The snap target is already the marker's own place on the screen, so the finger's offset
        // must not be taken off it. This aim is sent as a move, not as the end of a drag.
        mMarkerOffset = default;
        MovePosAimMarker(target, false);
    }

    /// <summary>Aims at what lies under a point of the screen; where nothing does, the last aim holds.</summary>
    public void MovePosAimMarker(Vector2 pScreen, bool pEndDrag)
    {
        if (Hole is not { } hole) return;
        var there = Ground(hole.vStageCamControl, pScreen - mMarkerOffset);
        // During a drag a miss sends nothing. At the end a message must still go out, so it falls
        // back on the last point hit.
        if (there != null || pEndDrag) Aim(hole, there ?? hole.lastHitPoint, pEndDrag);
    }

    static void Aim(ViewGolfHole pHole, Vector3 pPoint, bool pEndDrag)
    {
        var message = new AimMarkerMsg();
        message.SetUpdateInfo(default, pPoint, pEndDrag);
        pHole.OnRecvMsg(message);
    }

    void RecordData(ViewGolfHole pHole, bool pEndDrag)
    {
        var pose = pHole.vStageCamControl.GetCamSyncData();
        var message = new CamSyncMsg();
        message.SetSyncInfo(pose.syncMoveRootPos, pose.syncMoveRootRot, pose.syncPitchRootRot, pEndDrag);
        pHole.OnRecvMsg(message);
    }

    bool IsGesture(ViewGolfHole pHole) => mIsOnDrag && !mHoldsMarker && mPivot != default && Input.Touches.Count >= 2 && IsOpen(pHole) && !pHole.aMode.aTeaches;

    protected override void EachStep()
    {
        if (Hole is not { } hole || !IsGesture(hole)) return;
        // Counted from the start of the gesture and not added up step by step, so no error builds
        // up. From a yaw of 350, fingers turned from 90 to 110 give 370, which becomes 10.
        var yaw = mPivotAngles.Y + Angle(Input.Touches[0].Position, Input.Touches[1].Position) - mFirstAngle;
        hole.vStageCamControl.CamRotateControler(new(0, yaw > 360 ? yaw - 360 : yaw, 0));
    }

    protected override void EachFrame()
    {
        if (Hole is not { } hole || !hole.vUIStageAimMarker) return;
        if (IsGesture(hole))
        {
            Touch first = Input.Touches[0], second = Input.Touches[1];
            // Taking off each finger's last movement gives their earlier distance; fingers that
            // close in give a positive difference.
            float before = Vector2.Distance(first.Position - first.Delta, second.Position - second.Delta), now = Vector2.Distance(first.Position, second.Position);
            Zoom(hole, before - now);
        }
        FollowMarker(hole);
    }

    /// <summary>Two fingers move in one frame, and the other golfer sees where both have brought the view.</summary>
    protected override void AfterFrame()
    {
        if (!mMovesCamera || Hole is not { } hole) return;
        // Cleared even if the drag has ended, so a leftover move isn't sent in a later frame.
        mMovesCamera = false;
        if (!mIsOnDrag) return;
        hole.UpdateCamPosition();
        RecordData(hole, false);
    }

    void Zoom(ViewGolfHole pHole, float pCloser)
    {
        // On a screen 1080 wide, 8 pixels give 0.1. Changes up to 0.4 pixels are dropped as
        // jitter, and from 40 pixels on the step stays at 0.5.
        var zoom = pCloser * (Host.Screen.X / 1080) / 80;
        if (Math.Abs(zoom) > cLeastPinch) pHole.vStageCamControl.CamDragZoomInOut(mPivot, Math.Clamp(zoom, -cMostPinch, cMostPinch), mPivotScreen);
    }

    void FollowMarker(ViewGolfHole pHole)
    {
        var marker = pHole.vUIStageAimMarker;
        aimMarker.Active = marker.Node.ActiveInTree && pHole.aIsControl && IsFlying(pHole);
        // The ray falls from 100 above the marker to find the ground's own height there. If it
        // hits nothing, the touch area stays where it was.
        if (!aimMarker.Active || !Rays.Cast(new(marker.moveRoot.Position + new Vector3(0, 100, 0), -Vector3.UnitY), float.PositiveInfinity, layerMask, out var hit)) return;
        var screen = pHole.vStageCamControl.mainCam.ToScreen(hit.Point);
        if (screen.Z > 0 && Canvas.ToLocal(refRect, new(screen.X, screen.Y)) is { } place) aimMarker.Rect!.Position = place;
    }

    /// <summary>An aim that was cut off by a pause holds where it was.</summary>
    protected override void WhenPaused(bool paused)
    {
        // Runs on resuming, not on pausing, and whether or not a drag was under way.
        if (!paused && Hole is { } hole && IsOpen(hole)) Aim(hole, hole.lastHitPoint, true);
    }

    protected override void WhenFocused(bool focused)
    {
        if (!focused) Pointer.DragThreshold = mThreshold;
    }

    public void ClosePopups(UI_BE_POPUP pExceptPopup)
    {
        // pExceptPopup names the popup that stays open. While another golfer plays, EMOTICION
        // closes nothing; other values still close the club and ball panels.
        if (Hole is not { aGolfHole: not null } hole || !hole.aIsControl && pExceptPopup == UI_BE_POPUP.EMOTICION) return;
        if (hole.aIsControl && pExceptPopup != UI_BE_POPUP.EMOTICION && vUIEmoticionSub) vUIEmoticionSub.HideSub(false);
        if (pExceptPopup != UI_BE_POPUP.CHANGE_CLUB) hole.vUIChangeClub.CloseChangeClub();
        if (pExceptPopup != UI_BE_POPUP.CHANGE_BALL && hole.vUISetBallSpin.aIsOpen) hole.vUISetBallSpin.CloseSpinSetPanel(false, true);
    }

    public void SetAimArrowScale(bool isPres)
    {
        // During a drag the arrow's scale belongs to DragBegin and LetGo, so presses are ignored.
        if (!mIsOnDrag && Hole is { } hole) hole.vUIStageAimMarker.SetAimArrowScale(isPres);
    }

    // For the developer's panel.
    public void EditMovePosAimMarker(Vector2 pScreen)
    {
        if (Hole is not { } hole || Ground(hole.vStageCamControl, pScreen) is not { } point) return;
        // Sent as a move and then as an end, as a finger's drag would do.
        Aim(hole, point, false);
        Aim(hole, point, true);
    }

    public void EditCamAltitude(float pDelta, Vector3 pPivot)
    {
        if (Hole is not { } hole) return;
        (mPivot, mPivotScreen) = (pPivot, hole.vStageCamControl.mainCam.ToScreen(pPivot));
        Zoom(hole, pDelta);
        // Zoom needed the pivot just for this call; left set, it could be taken for that of a
        // two-finger gesture.
        mPivot = default;
    }

    public void EditCalcCamRotation(float pAngle, Vector3 pPivot)
    {
        if (Hole is not { } hole) return;
        var camera = hole.vStageCamControl;
        // The dummy must be set up before its yaw is read and released after the turn.
        camera.SetFlyRotDummy(pPivot, true);
        var yaw = Turn.ToAngles(camera.flyRotDummy.Rotation).Y + pAngle;
        camera.CamRotateControler(new(0, yaw > 360 ? yaw - 360 : yaw, 0));
        camera.SetFlyRotDummy(pPivot, false);
    }
}
