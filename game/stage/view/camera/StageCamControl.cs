namespace TeeSurge;

/// <summary>The stage's camera. It never moves by itself: the ball view calls it after it has moved the ball.</summary>
public partial class StageCamControl : Component
{
    public enum CamState
    {
        FlyCam, FlyCamSync, Aim, ShotPhaseOne, ShopPhaseTwo, ShotPhaseThree, ShotPhaseFinal, ShotPhaseBreak, PuttingCam, ShotPuttingStart,
        ShotPuttingBasicGoal, ShotPuttingMiss, ChipIn, Tutorial, SpecialResult, InputBlock, TutorialWind, PuttingCh,
    }

    public enum CamLookDir { Ball, BallGround, BallToFlag, Flag, Hinge, BallGroundToFlag, BallRay, Phase3EndPos, HingeToBall, HingeToFlag, Obj }

    const float cBallScale = 0.07f;
    const float cLeastClear = 3.7f, cCloseBall = 6, cPastLeaves = 0.35f, cFlightClear = 20, cCrownClear = 10, cClearing = 50, cBeside = 3;
    /// <summary>Metres around the ball that show through crowns before it: at least, more for each metre of distance, and at most.</summary>
    const float cSightWidth = 0.5f, cSightGrows = 0.07f, cWidestSight = 3;
    const float cLeastCut = 3;
    float mClear = cLeastClear;

    public StageCamControlSetup controlSetup = null!;

    /// <summary>The course's camera, and the one that draws effects over it.</summary>
    public Camera mainCam = null!, beUICam = null!;
    /// <summary>Its place is the camera's; while it tracks a ball its rotation is the view direction, else yaw and pitch come below it.</summary>
    public Node camMoveRoot = null!;
    public Node camYawRoot = null!, camPitchRoot = null!;
    /// <summary>Lies on the ground under the ball and turns; it carries the place where the camera goes, and one to measure directions from.</summary>
    public Node camMoveRotHinge = null!;
    public Node camDistToHinge = null!, camHingeLookPos = null!;
    /// <summary>What a two-finger gesture turns around.</summary>
    public Node flyRotDummy = null!;
    public Node camPosAim = null!, camPosPutting = null!;
    public Animator shakeAnim = null!;
    /// <summary>Layers of the ground.</summary>
    public int layerMask = StageLayers.Aim;

    /// <summary>Found by name or tag in the scene.</summary>
    [Optional] public Node? camRefPosRUp, camRefPosLDown, camRefPosFlag, camAnchorL, camAnchorR;
    [Optional] public Camera? uiCam;
    [Optional] public ViewGolfHole? viewGolfHole;
    [Optional] public ViewGolfBall? viewGolfBall;

    // What tall screens take from the size of the ball in the shot and putting view.
    public float fScaleShotRatio21 = -3, fScalePuttingRatio21 = -1.3f, fScaleShotRatio20 = -2, fScalePuttingRatio20 = -1.5f;

    CamSyncData camSyncData = new();
    Quaternion rotZero, camPitchZero;

    public CamState currentState { get; set; }
    public bool inputDisable { get; set; }
    public bool isTransAim { get; private set; }
    public Node? aBallPos { get; set; }
    public Vector3 aFirstHitPos { get; set; }
    public float aBallScaleRatio { get; set; }
    public float aBallScalePuttingRatio { get; set; }
    public bool aPuttingCamInit { get; set; }
    public float aDeltaTime { get; set; }
    public Vector3 currentBallPos { get; set; }

    protected override void WhenStarted()
    {
        mainCam.Enabled = true;
        if (!viewGolfHole) viewGolfHole = Node.FindAny<ViewGolfHole>();
        if (viewGolfHole && !viewGolfBall && viewGolfHole.vBall) viewGolfBall = viewGolfHole.vBall.Get<ViewGolfBall>();
        (rotZero, camPitchZero) = (camMoveRoot.Rotation, camPitchRoot.Rotation);
        (mAimHeight, mPuttingHeight) = (camPosAim.LocalPosition.Y, camPosPutting.LocalPosition.Y);
        SetCamPosByAspect();
        flyRotDummy.SetParent(null);
        FindAnchors();
        FindStill();
    }

    void FindAnchors()
    {
        if (!camRefPosRUp) camRefPosRUp = Node.Find("CamRefPosRUp");
        if (!camRefPosLDown) camRefPosLDown = Node.Find("CamRefPosLDown");
        if (!camRefPosFlag) camRefPosFlag = Node.Find("CamRefPosFlag");
        if (!uiCam && Node.FindTagged("UICam") is [{ } first, ..]) uiCam = first.Get<Camera>();
    }

    public void SetTargetPos(Node pSource, Vector3 pTarget)
    {
        ClearAllCoroutine();
        (aBallPos, aFirstHitPos) = (pSource, pTarget);
    }

    public void ClearAllCoroutine()
    {
        StopAll();
        // A move that is cut off would keep gestures locked for good.
        inputDisable = isTransAim = false;
    }

    /// <summary>One frame, after the ball has moved; its time may be slower than the game's.</summary>
    public void UpdateCamPos(float pDeltaTime)
    {
        aDeltaTime = pDeltaTime;
        ClearLeaves();
        if (currentState == CamState.FlyCamSync)
        {
            SyncCamMove();
            return;
        }
        if (isMoveing) currentMoveTime += pDeltaTime;
        if (isSpecial)
        {
            if (isMoveing) CamTrackMovement();
            return;
        }
        switch (currentState)
        {
            case CamState.ShotPhaseOne: ShootingCamPhaseOneAction(); break;
            case CamState.ShopPhaseTwo: ShootingCamPhaseTwoAction(); break;
            case CamState.ShotPhaseThree: ShootingPhaseTreeAction(); break;
            case CamState.ShotPhaseFinal: ShootingCamPhaseFinalAction(); break;
            case CamState.ShotPhaseBreak: ShootingCamPhaseBreakAction(); break;
            case CamState.ShotPuttingStart: PuttingTrackAction(); break;
            case CamState.ShotPuttingBasicGoal: ShotCamPuttingScoreBasicAction(); break;
        }
    }

    /// <summary>A ball close by may lie in a bush: leaves dissolve up to it, else only before the camera, which a flight can lead into a crown.</summary>
    void ClearLeaves()
    {
        var away = Vector3.Distance(BallPosition, mainCam.Node.Position);
        // The crown that stops a ball shall be seen. Boughs beside the camera hang into the picture, though none stands where one looks.
        var flies = aIsFlying || isMoveing && !(mIsCaught && currentState == CamState.ShotPhaseOne);
        var clear = !flies ? cLeastClear : FacesTree() ? cFlightClear : IsNearTree(mainCam.Node.Position, cBeside) ? cCrownClear : cLeastClear;
        mClear += Math.Clamp(clear - mClear, -cClearing * Clock.Delta, cClearing * Clock.Delta);
        // From afar the hole in a crown is small, or whole trees would go.
        Material.Global.Set("_Sight", new Vector4(BallPosition, Math.Min(cSightWidth + away * cSightGrows, cWidestSight)));
        Material.Global.Set("_ClearTo", float.Lerp(away + cPastLeaves, mClear, Part((away - cCloseBall) / cLeastClear)));
    }

    /// <summary>In the middle of the picture or around it. Looked at from beyond, since the camera may stand within the crown.</summary>
    bool FacesTree()
    {
        var eye = mainCam.Node;
        foreach (var aside in sAside)
        {
            var way = Vector3.Transform(new(aside, 1), eye.Rotation);
            if (Rays.Cast(new(eye.Position + way * cFlightClear, -way), cFlightClear + 0.5f, StageLayers.OnProps, out _)) return true;
        }
        return false;
    }

    static readonly Vector2[] sAside = [default, new(0.2f, 0), new(-0.2f, 0), new(0, 0.35f), new(0, -0.35f)];

    public void ChangeState(CamState state)
    {
        currentState = state;
        PhaseLerp = phase3Time = 0;
        shotPhaseBridgePos = camMoveRoot.Position;
        switch (state)
        {
            // A cut by a step or two would be a jerk: from there the camera turns by itself.
            case CamState.ShopPhaseTwo or CamState.ShotPhaseBreak when FindCut() is { } place && Vector3.Distance(place, camMoveRoot.Position) > cLeastCut:
                camMoveRoot.Position = place;
                SetFieldOfView(GetLandingField());
                mFlagPart = mShowsFlag ? 1 : 0;
                camMoveRoot.Rotation = WithFlag(LookingAlong(LowerLook(GetBallHeightLerp(BallPosition)) - camMoveRoot.Position));
                break;
            case CamState.ShotPhaseThree or CamState.ShotPhaseFinal:
                isTrancedPhase3 = state == CamState.ShotPhaseThree;
                ResetTurn();
                break;
            case CamState.ShotPuttingStart:
                // The turn around the ball begins where the camera is, not where the last one ended.
                camMoveRotHinge.Position = GetGroundPos(BallPosition);
                lookHingeToBall = camMoveRotHinge.Rotation = LookingAlong(camMoveRoot.Forward with { Y = 0 });
                camDistToHinge.LocalPosition = new(0, mRestPlace.X, -mRestPlace.Y);
                break;
        }
    }

    void SyncCamMove()
    {
        var t = Clock.Delta * 8;
        camMoveRoot.Position = Vector3.Lerp(camMoveRoot.Position, camSyncData.syncMoveRootPos, Math.Clamp(t, 0, 1));
        camMoveRoot.Rotation = Blend(camMoveRoot.Rotation, camSyncData.syncMoveRootRot, t);
        camPitchRoot.LocalRotation = Blend(camPitchRoot.LocalRotation, camSyncData.syncPitchRootRot, t);
        if (viewGolfHole) viewGolfHole.UpdateCamPosition();
        CheckAltitude();
    }

    /// <summary>On tall screens the aim view stands farther back; each call moves it again.</summary>
    public void SetCamPosByAspect()
    {
        var ratio = Host.Screen.Y / Host.Screen.X;
        var (back, shot, putting) = ratio >= 2.1f ? (0.25f, fScaleShotRatio21, fScalePuttingRatio21) : ratio >= 2 ? (0.15f, fScaleShotRatio20, fScalePuttingRatio20) : default;
        camPosAim.LocalPosition -= new Vector3(0, 0, back);
        (aBallScaleRatio, aBallScalePuttingRatio) = (shot * cBallScale, putting * cBallScale);
    }

    void SetFieldOfView(float degrees) => mainCam.FieldOfView = beUICam.FieldOfView = degrees;

    static Quaternion Blend(Quaternion from, Quaternion to, float t) => Quaternion.Lerp(from, to, Math.Clamp(t, 0, 1));
    static Quaternion LookingAlong(Vector3 direction) => Turn.Towards(direction, Vector3.UnitY);
    static float Part(float value) => Math.Clamp(value, 0, 1);
}
