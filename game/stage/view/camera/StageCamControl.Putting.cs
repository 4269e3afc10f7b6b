namespace TeeSurge;

/// <summary>Follows a putt to a place beside its line, and turns to the flag at the end.</summary>
public partial class StageCamControl
{
    /// <summary>From the ball: near enough to see it drop, and then far enough for the flag above the cup.</summary>
    static readonly Vector3 sPuttClose = new(0, 1.5f, -2.6f), sPuttWide = new(0, 1.3f, -5);

    Quaternion lookHingeToBall;

    public void StartPuttingTrack(bool pIsScore)
    {
        isSpecial = false;
        Run(TrackingBall(CamState.ShotPuttingStart, pIsScore, false));
    }

    void PuttingTrackAction()
    {
        var setup = controlSetup;
        phase3Time += Clock.SmoothDelta / Slowness;
        float whole = moveData.fullDuration, moving = whole - setup.puttingMoveDuration;
        var move = moving > 0 ? Part(phase3Time / moving) : moving == 0 ? 1 : 0;
        // After a miss the flag shall be ahead before the turn ends.
        var turn = isHoleIn ? Part((phase3Time - (whole - setup.puttingRotDuration)) / setup.puttingRotDuration)
            : Part((phase3Time - (whole - setup.HoleInExtendDuration)) / setup.puttingMissRotDuration);
        Vector3 ball = BallPosition, ground = GetBallHeightLerp(ball);
        var beside = Vector3.Lerp(GetGroundPos(ball), moveData.puttingDestination, Part(2 * move));
        var way = Part(setup.puttingMoveCurve.At(move));
        camMoveRotHinge.Position = Vector3.Lerp(shotPhaseBridgePos, beside, way);
        if (turn <= 0) lookHingeToBall = LookingAlong(GetBallLookDir(CamLookDir.HingeToBall));

        var turned = setup.puttingCamRotationCurve.At(turn);
        camDistToHinge.LocalPosition = Vector3.Lerp(sPuttClose, sPuttWide, Part(turned));
        var look = Vector3.Lerp(camMoveRoot.Position + camMoveRoot.Forward, ground, Part(move * setup.puttingCamBlendSpeed));
        look = isHoleIn ? Vector3.Lerp(look, FlagLook, turn) : Vector3.Lerp(look, ground + Raised, Part(turned));
        camMoveRotHinge.Rotation = Blend(lookHingeToBall, LookingAlong(GetBallLookDir(isHoleIn ? CamLookDir.HingeToFlag : CamLookDir.BallToFlag)), turned);
        camMoveRoot.Position = Vector3.Lerp(shotPhaseBridgePos, Vector3.Lerp(beside, camDistToHinge.Position, move), way);
        camMoveRoot.LookAt(look);
        StayAboveGround();
    }
}
