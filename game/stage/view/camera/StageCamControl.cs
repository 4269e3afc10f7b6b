namespace TeeSurge;

/// <summary>The stage's camera. It never moves by itself: the ball view calls it after it has moved the ball.</summary>
public partial class StageCamControl : Component
{
    public enum CamState
    {
        FlyCam, FlyCamSync, Aim, ShotPhaseOne, ShopPhaseTwo, ShotPhaseThree, ShotPhaseFinal, ShotPhaseBreak, PuttingCam, ShotPuttingStart,
        ShotPuttingBasicGoal, ShotPuttingMiss, ChipIn, Tutorial, SpecialResult, InputBlock, TutorialWind, PuttingCh,
    }

    public Camera mainCam = null!;
    public Node camMoveRoot = null!;
    public Node camYawRoot = null!;
    public Node camPitchRoot = null!;
    public Node flyRotDummy = null!;
    [Optional] public StageCamControlSetup? controlSetup;

    public CamState currentState { get; set; }
    public bool inputDisable { get; set; }
    public bool isCaptured { get; protected set; }
    public bool aPuttingCamInit { get; set; } = true;
    public float aBallScaleRatio { get; set; }
    public float aBallScalePuttingRatio { get; set; }
    public Vector3 currentBallPos { get; set; }

    public void SetTargetPos(Node pSource, Vector3 pTarget) { }
    public void ClearAllCoroutine() => StopAll();
    public void InitCamPos(CamState pState) => currentState = pState;
    public void UpdateCamPos(float pDeltaTime) { }

    public void SetCamAim(Action? pAction)
    {
        currentState = CamState.Aim;
        pAction?.Invoke();
    }

    public void SetCamSetPos(bool pIsControl) => currentState = pIsControl ? CamState.FlyCam : CamState.FlyCamSync;
    public void StartCamPuttingPos() { }

    public void SetCamPhaseDefine(bool pHoleIn, bool pIsCrossHole, bool pIsPerfect, bool pIsOB, GolfGroundSpec.EGROUND_TYPE pAimHitGroundType,
                                  GolfGroundSpec.EGROUND_TYPE pGolfGroundType, bool pIsOverPower, float pCurDirection) { }
    public void StartShotTrack(bool pIsScore, bool pIsCrossHole) { }
    public void StartPuttingTrack(bool pIsScore) { }
    public void GameEndCamAction() { }

    public void ShakeCam(float pPower) { }
    public void CullRotation(float pAngle) { }
    public void SwarpCamDrag(bool pOn) { }
    public void RestoreCamCapture() { }
    public void ResetCamCaptureOff() { }
    public void CamptureCamData() { }
    public void InitSounds() { }

    public void SetFlyRotDummy(Vector3 pPosition, bool pOn) { }
    public void CamMoveControl(Vector3 pOffset) { }
    public void CamDragZoomInOut(Vector3 pPivot, float pDirection, Vector3 pScreenPosition) { }
    public void CamRotateControler(Vector3 pAngles) { }
    public CamSyncData GetCamSyncData() => new();
    public void SyncCamTarget(Vector3 pPosition, Quaternion pRotation, Quaternion pPitchRotation) { }
}
