/*
 * Holds the numbers and curves that the stage camera reads through controlSetup, and has no logic
 * of its own. The tutorial flights show how a pair works: the time run so far is divided by the
 * duration, held between 0 and 1 and given to the curve, whose value is the share of the way
 * covered. A duration is thus a divisor and has to stay above 0. Curves written with the points
 * (0, 0) and (1, 1) lead from the start of a move to its full length.
 */
namespace TeeSurge;

/// <summary>Tuning of the stage camera: seconds, metres and degrees; curves run over a move's progress from 0 to 1.</summary>
public sealed partial class StageCamControlSetup : EngineObject
{
    public float camMinimumHeight = 0.5f;
    public float aimDuration = 0.4f;
    public Curve aimCamVelocity = new(), aimCamZPos = new();
    public float changeFlyDuration = 1;
    public Curve changeFlyVelocity = new();

    public float phaseOneBreakPercent = 0.8f, phaseOneTrackSpeed = 0.2f, phaseOneCamTrackDelay = 0.5f, pahseOneCamTrackBreak = 1;
    public float phaseOneCamFov = 70, phaseOneCamFovDelay = 0.2f, phaseOneCamFovBreak = 1;
    public float phaseOneCamLookatDelay = 0.2f, phaseOneCamLookatBreak = 1;
    public Curve phaseOneCamFovCurv = new(), phaseOneCamLookVelocity = new();

    public float phaseTwoOffsetMulty = 1, phaseTwoOffsetMin = 5, phaseTwoHeight = 10, phaseTwoHeightMulty = 1, phaseTwoStartPosLerp = 1;

    public Curve phaseThreeMoveSpeed = new(), phaseThreeChipInMoveSpeed = new(), phaseThreeRotCurv = new();
    public float phaseThreeRotDuration = 4, phaseFinalSpeed = 1, phaseThreeBallOffset = 0.37f;

    /// <summary>
    /// SetFieldOfView gives such an angle to the course's camera and the effects camera together,
    /// so that both pictures keep fitting over each other. The tutorial takes fovSky only after its
    /// sky flight has ended.
    /// </summary>
    public float fovAim = 50, fovSky = 60, fovShotTrack = 60, fovLanding = 42, fovPuttingSky = 35;

    /// <summary>A ball that comes to rest nearer to its landing is watched from one place.</summary>
    public float phaseBreakDistance = 10;
    public float puttingCamBlendSpeed = 2, puttingPhaseOffsetsDist = 3;
    public float puttingMoveDuration = 5, puttingRotDuration = 6, puttingMissRotDuration = 2.4f, puttingExtendDuration = 4, HoleInExtendDuration = 4.5f;
    public Curve puttingMoveCurve = new(), puttingCamRotationCurve = new();

    public float flyCamMinAltitude = 1, flyCamMaxAltitude = 100, flyCamMinPitch, flyCamMaxPitch = 90;
    /// <summary>How fast zooming lifts and lowers it.</summary>
    public float flyCamMoveYSpeed = 1;
    public float cullRotationSpeed = 0.5f;

    public float guideDivLenght = 180, guideMinWidth = 0.12f, guideMaxWidth = 0.9f;
    public Curve guideWidthCurve = new();

    public Curve gestureZommInOutCurve = new();
    public float gestureZommInOutSpeed = 1, gestureRotSpeed = 1, gestureInputClamp = 0.2f, gestureInputClampZoomIn = 0.2f;

    public float GameEndCamBlurDuration = 2, GameEndCamBlurAmount = 6, GameEndCamBlurTintMin = 0.5f;

    public float GameEndCamDuration = 4, GameEndCamTransLookFlag = 1;
    public Curve GameEndCamVelocityCurve = new((0, 0), (1, 1)), GameEndCamHeightCurve = new((0, 1)), GameEndCamRotTransCurve = new();

    /// <summary>
    /// The last of these times four flights: the one to the sky, both zooms in and the zoom out.
    /// Changing it for one changes the others too.
    /// </summary>
    public float tutorialCamInitDuration = 1, tutorialCamMoveToFlagDuration = 2, tutorialCamMoveToAimDuration = 2, tutorialCamMoveToSkyDuration = 2;
    /// <summary>
    /// tutorialMoveSkyCurv also drives the second zoom in and the zoom out. tutorialMoveSkyYCurv
    /// replaces it for the height alone, and only in the flight to the sky.
    /// </summary>
    public Curve tutorialInitCurv = new(), tutorialMoveToFlagCurv = new(), tutorialMoveAimCurv = new(), tutorialMoveSkyCurv = new(), tutorialMoveSkyYCurv = new(), tutorialZoomInCurv = new();
    /// <summary>
    /// Both the goal of the turn during the sky flight and the angles set when it ends, so the two
    /// agree at the handover.
    /// </summary>
    public float tutorialYaw = -10, tutorialPitch = 34;

    public float PuttingChZoomInTime = 1, PuttingChCountinueTime = 1;
    public Curve PuttingChZoomInVelocity = new((0, 0), (1, 1)), PuttingChCountinueTimeVelocity = new((0, 0), (1, 1));

    public Vector3 specialFlagPosOffset, specialFlagTransPosOffset, specialFlaglookOffset;
    /// <summary>The sky view of a long drive, from the tee, and how far it looks down.</summary>
    public Vector3 specialSkyOffset;
    public float specialSkyPitch;
    /// <summary>How much closer the ball is looked at after a putt.</summary>
    public float specialPuttResult = 1;
    public float specialAimEventDuration = 2, specialAimToSKyDuration = 2, specialResultPosOffset = 5, specialResultPosOffsetY = 1.6f, specialResultDuration = 1.5f;
    public Curve specialAimEventCurv = new(), specialAimToSkyMove = new(), specialAimToSkyMoveY = new(), specialAimToSKyRotCurv = new(), specialAimToSKyYawCurv = new(), specialResultCurve = new();
}
