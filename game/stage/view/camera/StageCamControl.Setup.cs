namespace TeeSurge;

/// <summary>Places the camera for a turn, so that ball, aim and flag stand on the marks of the screen, and keeps its heights.</summary>
public partial class StageCamControl
{
    const int cFitSteps = 401, cBankSamples = 8;
    const float cHighest = 50, cAbove = 100, cPuttGuide = 0.09f, cFlagInSight = 0.35f, cBeforeBall = 1, cOutOfCliff = 2;
    /// <summary>The part of the way to the target before which a path counts as stopped.</summary>
    const float cStopped = 0.5f;

    Vector3 camInitPosOrigin;
    Quaternion camInitRotOrigin, camInitFitchOrigin, camInitYawOrigin;
    Vector2 flyCamFogSetting, aimCamFogSetting, mFogBefore;

    public float currentAltitude { get; private set; }
    public float fixedMaxAltitude { get; private set; }
    public float initAltitude { get; private set; }

    Vector3 StartPosition => aBallPos ? aBallPos.Position : BallPosition;
    /// <summary>Where the aim marker stands; before there is one, the turn's target.</summary>
    Vector3 MarkerPosition => viewGolfHole && viewGolfHole.vUIStageAimMarker && viewGolfHole.vUIStageAimMarker.moveRoot is { } marker && marker ? marker.Position : aFirstHitPos;

    /// <summary>What the sky view shows together with the ball. A path that ends at a bank close by has its marker there, and one would see nothing but that bank.</summary>
    Vector3 ShownAim => Away(MarkerPosition) < cStopped * Away(aFirstHitPos) ? aFirstHitPos : MarkerPosition;

    float Away(Vector3 place) => ((place - StartPosition) with { Y = 0 }).Length();

    public void InitCamPos(CamState pState)
    {
        SetFlagMark(true);
        isMoveing = aPuttingCamInit = false;
        currentMoveTime = 0;
        FindLimits();
        TakeFog();
        SetFieldOfView(pState == CamState.PuttingCam ? controlSetup.fovPuttingSky : controlSetup.fovSky);

        camMoveRoot.SetParent(Node);
        PutRigOnBall();
        (camMoveRoot.LocalRotation, camMoveRoot.LocalPosition) = (Quaternion.Identity, default);
        camYawRoot.LocalAngles = new(0, -16, 0);

        if (pState == CamState.Tutorial) InitTutorialCam();
        else if (pState == CamState.TutorialWind) InitTutorialWindCam();
        else SetTurnView(pState);

        DropStill();
        SetBallOverDraw(false);
        ShowLive();
    }

    void SetTurnView(CamState pState)
    {
        CalcCamInitPos(pState);
        var putting = pState == CamState.PuttingCam;
        if (putting) SetPuttingCamInitPos();
        else SetCamInitPos();
        CheckAltitude();
        if (Lines is { } lines && lines)
        {
            if (putting) lines.SetGuideSize(cPuttGuide);
            else SetGuidLineWidthByDist();
            lines.SetGuidMaterial(putting);
        }
        initAltitude = currentAltitude;
        if (pState == CamState.FlyCamSync) SetFlyCamSyncMode();
        currentState = pState;
    }

    void TakeFog()
    {
        if (viewGolfHole && viewGolfHole.aGolfMapSpec is { } map)
        {
            flyCamFogSetting = new(map.aFogSkyCamStart, map.aFogSkyCamEnd);
            aimCamFogSetting = new(map.aFogShotCamStart, map.aFogShotCamEnd);
            (Surroundings.FogStart, Surroundings.FogEnd) = (flyCamFogSetting.X, flyCamFogSetting.Y);
        }
        mainCam.Node.LocalRotation = beUICam.Node.LocalRotation = Quaternion.Identity;
    }

    StageLineRendControl? Lines => viewGolfBall ? viewGolfBall.lineRendControl : null;

    void SetBallOverDraw(bool on)
    {
        if (viewGolfBall && viewGolfBall.ballRendControl) viewGolfBall.ballRendControl.OverDrawOnOFf(on);
    }

    void PutRigOnBall()
    {
        Node.Position = StartPosition;
        Node.Angles = new(0, aBallPos ? aBallPos.Angles.Y : 0, 0);
    }

    void FindLimits()
    {
        if (!camAnchorL) camAnchorL = Node.Find("CamLimitUpL");
        if (!camAnchorR) camAnchorR = Node.Find("CamLimitUpR");
    }

    /// <summary>High behind the ball, the higher the farther it will go.</summary>
    void CalcCamInitPos(CamState pState)
    {
        var putting = pState == CamState.PuttingCam;
        var far = Math.Clamp(Away(putting ? FlagPosition : ShownAim), 2.5f, 999);
        camYawRoot.LocalAngles = new(0, putting ? -16 : -10, 0);
        camPitchRoot.LocalAngles = new(putting ? 36 : 34, 0, 0);
        camMoveRoot.LocalPosition = (putting ? new Vector3(0.465f, 1.2f, -0.91f) : new(0.3f, 1, -0.8f)) * far;
    }

    /// <summary>Moves the sky view until the ball stands on the lower left mark and the aim as high as the upper right one.</summary>
    void SetCamInitPos()
    {
        if (uiCam && camRefPosRUp && camRefPosLDown)
        {
            Vector3 ball = StartPosition, aim = ShownAim, low = uiCam.ToScreen(camRefPosLDown.Position);
            var apart = MathF.Abs(uiCam.ToScreen(camRefPosRUp.Position).Y - low.Y);
            // Short shots are seen from close by, where a full step would jump over the marks.
            var step = Math.Min(0.3f, 0.003f * Vector3.Distance(ball, aim));
            for (var i = 0; i < cFitSteps; i++)
            {
                Vector3 b = mainCam.ToScreen(ball), m = mainCam.ToScreen(aim);
                var between = MathF.Abs(b.Y - m.Y);
                if (MathF.Abs(low.X - b.X) + MathF.Abs(low.Y - b.Y) + MathF.Abs(between - apart) < 1) break;
                MoveRoot(b.X > low.X ? step : -step, b.Y > low.Y ? step : -step, between > apart ? -step : step);
            }
        }
        (camInitPosOrigin, camInitRotOrigin) = (camMoveRoot.Position, camMoveRoot.Rotation);
        (camInitFitchOrigin, camInitYawOrigin) = (camPitchRoot.LocalRotation, camYawRoot.LocalRotation);
    }

    void SetPuttingCamInitPos()
    {
        if (!uiCam || !camRefPosFlag) return;
        var wanted = uiCam.ToScreen(camRefPosFlag.Position);
        var step = Math.Min(0.1f, 0.004f * Vector3.Distance(StartPosition, FlagPosition));
        for (var i = 0; i < cFitSteps; i++)
        {
            var flag = mainCam.ToScreen(FlagPosition);
            if (MathF.Abs(flag.X - wanted.X) + MathF.Abs(flag.Y - wanted.Y) < 1) break;
            MoveRoot(flag.X > wanted.X ? step : -step, 0, flag.Y > wanted.Y ? step : -step);
        }
        // From a little farther away the whole flag is in the picture.
        camMoveRoot.Position -= mainCam.Node.Forward * (cFlagInSight * Vector3.Distance(camMoveRoot.Position, FlagPosition));
    }

    void MoveRoot(float right, float up, float ahead) => camMoveRoot.Position += camMoveRoot.Right * right + camMoveRoot.Up * up + camMoveRoot.Forward * ahead;

    void CheckAltitude()
    {
        var root = camMoveRoot;
        if (Rays.Cast(new(root.Position, -root.Up), float.PositiveInfinity, layerMask, out var hit))
        {
            currentAltitude = root.Position.Y - hit.Point.Y;
            fixedMaxAltitude = hit.Point.Y + controlSetup.flyCamMaxAltitude;
        }
        SwitchClipPlane(currentAltitude);
        // Between cliffs even a high view may lie within one: then it begins at the ball.
        var eye = mainCam.Node.Position;
        if (Dropped(eye).Y > eye.Y) mainCam.Near = Math.Max(mainCam.Near, Vector3.Dot(StartPosition - eye, mainCam.Node.Forward) - cBeforeBall);
    }

    /// <summary>From high up nothing is near, and a far near plane keeps distant ground from flickering.</summary>
    void SwitchClipPlane(float altitude) => mainCam.Near = altitude <= cHighest ? 0.1f : Math.Clamp(altitude * 0.5f, 0, cHighest);

    /// <summary>The ground under a point, or over it, raised a little; the point itself off the course.</summary>
    public Vector3 GetGroundPos(Vector3 p) =>
        Rays.Cast(new(p with { Y = p.Y + 50 }, -Vector3.UnitY), float.PositiveInfinity, layerMask, out var hit) ? hit.Point + new Vector3(0, 0.1f, 0) : p;

    /// <summary>The least height at which the camera may stand here, or its present one if that is higher.</summary>
    float CheckMinimumCamAltitute()
    {
        var place = camMoveRoot.Position;
        var floor = Rays.Cast(new(place with { Y = place.Y + cAbove }, -Vector3.UnitY), float.PositiveInfinity, layerMask, out var hit) ? hit.Point.Y + controlSetup.camMinimumHeight : 0;
        return Math.Max(floor, place.Y);
    }

    void StayAboveGround()
    {
        var place = camMoveRoot.Position;
        var floor = Math.Max(CheckMinimumCamAltitute(), GetFloor(place, controlSetup.camMinimumHeight));
        if (mBeforeBall > 0)
        {
            // It follows the ball out of the cliff; up on that it would lose it.
            if (floor > place.Y && currentMoveTime < cOutOfCliff) return;
            mBeforeBall = 0;
            SwitchClipPlane(0);
        }
        camMoveRoot.Position = place with { Y = floor };
    }

    /// <summary>Rises before a bank, as steeply as 1 in 1, or the picture would jump there.</summary>
    float GetFloor(Vector3 place, float above)
    {
        var floor = Dropped(place).Y + above;
        for (var i = 0; i < cBankSamples; i++)
        {
            var (sin, cos) = MathF.SinCos(i * MathF.PI / 4);
            var away = i % 2 == 0 ? 1.5f : 4;
            floor = Math.Max(floor, Dropped(place + new Vector3(sin, 0, cos) * away).Y + above - away);
        }
        return floor;
    }

    /// <summary>The guide line is drawn wider from higher up.</summary>
    void SetGuidLineWidthByDist()
    {
        var setup = controlSetup;
        var t = Math.Min((camMoveRoot.Position.Y - GetGroundPos(camMoveRoot.Position).Y) / setup.guideDivLenght, 1);
        if (t > 0.001f && Lines is { } lines && lines) lines.SetGuideSize(float.Lerp(setup.guideMinWidth, setup.guideMaxWidth, Part(setup.guideWidthCurve.At(t))));
    }

    void SetFlyCamSyncMode()
    {
        camSyncData = GetCamSyncData();
        currentState = CamState.FlyCamSync;
        CheckAltitude();
    }
}
