using System.Collections;

namespace TeeSurge;

/// <summary>Ready for other kinds of play: tracks that are chosen by hand, views that are there at once, and a flight to the flag.</summary>
public partial class StageCamControl
{
    /// <summary>Follows the ball without a film, however good the shot was.</summary>
    public void StartBasicShotTrack(bool pIsScore, bool pIsCrossHole)
    {
        isSpecial = false;
        Run(TrackingBall(CamState.ShotPhaseOne, pIsScore, pIsCrossHole));
    }

    /// <summary>Plays the film that was found last; the camera follows it while <see cref="isSpecial"/> is on.</summary>
    public void StartSpecialTrack()
    {
        if (Path is { } path) Run(TrackngPhase(path));
    }

    public void SetAimCamDirect(bool pIsPutting)
    {
        KeepReturnPose();
        StartMove(MoveCamAim(pIsPutting ? CamState.PuttingCam : CamState.FlyCam, true, null));
    }

    public void SetFlyCamDirect(bool pIsControl) => StartMove(MoveCamSetPos(pIsControl, true));

    /// <summary>Stands behind the ball of a putt, as the way there would end.</summary>
    public void SetPuttingCam()
    {
        currentState = CamState.PuttingCam;
        PutRigOnBall();
        SetAnchor(camPosPutting, mPuttingHeight, Node.Rotation);
        camPitchRoot.LocalRotation = camMoveRoot.LocalRotation = Quaternion.Identity;
        camMoveRoot.Position = camPosPutting.Position;
        camYawRoot.LocalRotation = camPosPutting.LocalRotation;
    }

    /// <summary>Turns slowly to the flag after a holed putt.</summary>
    public void SetPuttingScoreBasic()
    {
        camMoveRotHinge.Position = CupPosition;
        PhaseLerp = 0;
        currentState = CamState.ShotPuttingBasicGoal;
    }

    const float cPitchSpeed = 30;

    /// <summary>Tilts as steeply as the height asks for: at the height of the turn's beginning as then, and steeper above it.</summary>
    public void CamPitchControlByInput(float pDirection)
    {
        CheckAltitude();
        if (pDirection == 0) return;
        var (setup, first) = (controlSetup, Turn.ToAngles(camInitFitchOrigin).X);
        var target = currentAltitude <= initAltitude ? float.Lerp(setup.flyCamMinPitch, first, Part(currentAltitude / initAltitude))
            : float.Lerp(first, setup.flyCamMaxPitch, Part((currentAltitude - initAltitude) / Math.Max(1, fixedMaxAltitude - initAltitude)));
        target = Math.Clamp(target, setup.flyCamMinPitch, setup.flyCamMaxPitch);
        camPitchRoot.LocalAngles = new(float.Lerp(camPitchRoot.LocalAngles.X, target, Part(cPitchSpeed * Clock.Delta)), 0, 0);
    }

    /// <summary>From a long drive's tee to its flag.</summary>
    public void SetLongDriverAimEvent() => StartMove(LongDriverCamMoveAimEvent());

    IEnumerator LongDriverCamMoveAimEvent()
    {
        var (setup, from) = (controlSetup, PoseOf(camMoveRoot));
        Vector3 to = FlagPosition + setup.specialFlagTransPosOffset, look = FlagPosition + setup.specialFlaglookOffset;
        for (var elapsed = Clock.Delta; ; elapsed += Clock.Delta)
        {
            var a = setup.specialAimEventCurv.At(Part(elapsed / setup.specialAimEventDuration));
            camMoveRoot.Rotation = Blend(from.Rotation, LookingAlong(look - camMoveRoot.Position), a);
            camMoveRoot.Position = Vector3.Lerp(from.Place, to, Part(a));
            if (elapsed >= setup.specialAimEventDuration) yield break;
            yield return null;
        }
    }

    /// <summary>Of each kind only the source nearest to the camera sounds.</summary>
    public void SetSounds()
    {
        if (!aSoundInit) return;
        var ear = mainCam.Node.Position;
        foreach (var kind in mSoundDicts.Values)
        {
            kind.RemoveAll(s => !s);
            if (kind.MinBy(s => Vector3.DistanceSquared(s.Node.Position, ear)) is not { } nearest) continue;
            foreach (var sound in kind) sound.SetPlaySound(!IsHiding(sound) && ReferenceEquals(sound, nearest));
        }
    }

    public void RestartSetCamPosAspect() => SetCamPosByAspect();
}
