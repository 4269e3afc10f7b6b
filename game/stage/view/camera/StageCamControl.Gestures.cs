namespace TeeSurge;

/// <summary>Fingers on the sky view, and the other golfer's camera.</summary>
public partial class StageCamControl
{
    const int cPivotSteps = 1000;

    /// <summary>Hangs the camera on a point of the course, so that turning that turns the view around it.</summary>
    public void SetFlyRotDummy(Vector3 pPosition, bool pOn)
    {
        if (pOn) flyRotDummy.Position = pPosition;
        camMoveRoot.SetParent(pOn ? flyRotDummy : Node);
    }

    public void CamMoveControl(Vector3 pOffset)
    {
        if (inputDisable || currentState != CamState.FlyCam || !camAnchorL || !camAnchorR) return;
        Vector3 place = camMoveRoot.Position, low = camAnchorL.Position, high = camAnchorR.Position;
        place.X = Within(place.X + pOffset.X, low.X, high.X);
        place.Z = Within(place.Z + pOffset.Z, low.Z, high.Z);
        camMoveRoot.Position = place;
        SetGuidLineWidthByDist();
        CheckAltitude();

        static float Within(float value, float a, float b) => Math.Clamp(value, Math.Min(a, b), Math.Max(a, b));
    }

    /// <summary>Up for a positive direction. The ground under the fingers stays there.</summary>
    public void CamDragZoomInOut(Vector3 pPivot, float pDirection, Vector3 pScreenPosition)
    {
        var setup = controlSetup;
        if (inputDisable || !(MathF.Abs(pDirection) >= setup.gestureInputClampZoomIn)) return;
        var place = camMoveRoot.Position;
        float ground = GetGroundPos(place).Y, altitude = place.Y - ground;
        if (pDirection < 0 && altitude <= setup.flyCamMinAltitude || pDirection > 0 && altitude >= setup.flyCamMaxAltitude) return;
        var t = Part(altitude / setup.flyCamMaxAltitude);
        var height = place.Y + setup.gestureZommInOutSpeed * (setup.gestureZommInOutCurve.At(t) + 1) * pDirection;
        camMoveRoot.Position = place with { Y = Math.Clamp(height, ground + setup.flyCamMinAltitude, ground + setup.flyCamMaxAltitude) };
        CamFitchControlByDrag(pDirection, t);

        var off = 100f;
        for (var i = 0; i < cPivotSteps && off >= 0.1f; i++)
        {
            var seen = mainCam.ToScreen(pPivot);
            float right = seen.X > pScreenPosition.X ? 0.01f : -0.01f, ahead = seen.Y > pScreenPosition.Y ? 0.01f : -0.01f;
            camMoveRoot.Position += camYawRoot.Right * right + camYawRoot.Forward * ahead + new Vector3(0, ahead, 0);
            CheckAltitude();
            off = MathF.Abs(pScreenPosition.X - seen.X + (pScreenPosition.Y - seen.Y));
            if (currentAltitude <= setup.flyCamMinAltitude) break;
        }
        SetGuidLineWidthByDist();
    }

    /// <summary>From higher up one looks down more steeply.</summary>
    void CamFitchControlByDrag(float direction, float height)
    {
        var angles = camPitchRoot.LocalAngles;
        angles.X = Math.Clamp(angles.X + Math.Clamp(height + 0.05f, 0, 0.5f) * 12 * direction, controlSetup.flyCamMinPitch, controlSetup.flyCamMaxPitch);
        camPitchRoot.LocalAngles = angles;
    }

    public void CamRotateControler(Vector3 pAngles)
    {
        if (currentState != CamState.FlyCam) return;
        flyRotDummy.Angles = pAngles;
        SetGuidLineWidthByDist();
    }

    /// <summary>Turns on from where it is.</summary>
    public void CamRotateControl(Vector3 pPivot, float pAngle)
    {
        if (inputDisable || currentState != CamState.FlyCam || !(MathF.Abs(pAngle) >= controlSetup.gestureInputClamp)) return;
        flyRotDummy.LocalRotation *= Turn.FromAngles(new(0, controlSetup.gestureRotSpeed * pAngle, 0));
        SetGuidLineWidthByDist();
    }

    /// <summary>Swings the aim view around the ball while the golfer pulls sideways.</summary>
    public void CullRotation(float pAngle)
    {
        CamDragModeOnOff(pAngle == 0);
        Node.Angles = aimRot with { Y = aimRot.Y + controlSetup.cullRotationSpeed * pAngle };
    }

    public CamSyncData GetCamSyncData() => new() { syncMoveRootPos = camMoveRoot.Position, syncMoveRootRot = camMoveRoot.Rotation, syncPitchRootRot = camPitchRoot.LocalRotation };

    public void SyncCamTarget(Vector3 pPosition, Quaternion pRotation, Quaternion pPitchRotation)
    {
        camSyncData = new() { syncMoveRootPos = pPosition, syncMoveRootRot = pRotation, syncPitchRootRot = pPitchRotation };
        CheckAltitude();
    }
}
