namespace TeeSurge;

/// <summary>Fingers on the sky view, and the other golfer's camera.</summary>
public partial class StageCamControl
{
    const int cPivotSteps = 1000;
    /// <summary>In the camera's own heights a second.</summary>
    const float cFastestPan = 4;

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
        // Near the horizon a finger moves over hundreds of metres.
        var most = Math.Max(currentAltitude, controlSetup.flyCamMinAltitude) * cFastestPan * Clock.Delta;
        pOffset = pOffset with { Y = 0 };
        if (pOffset.Length() > most) pOffset *= most / pOffset.Length();
        var seen = GetSeenAhead();
        place.X = Within(place.X, pOffset.X, low.X, high.X, seen.X);
        place.Z = Within(place.Z, pOffset.Z, low.Z, high.Z, seen.Z);
        camMoveRoot.Position = place;
        RiseOverHills();
        SetGuidLineWidthByDist();
        CheckAltitude();

        // Both the camera and what it looks at stay within. A turn may have carried them out: they aren't thrown back, but go no farther.
        static float Within(float value, float offset, float a, float b, float ahead) =>
            Math.Clamp(value + offset, Math.Min(value, Math.Min(a, b) - Math.Min(ahead, 0)), Math.Max(value, Math.Max(a, b) - Math.Max(ahead, 0)));
    }

    /// <summary>From below the camera to the ground in the middle of the picture.</summary>
    Vector3 GetSeenAhead()
    {
        var way = mainCam.Node.Forward;
        return way with { Y = 0 } * (currentAltitude / Math.Max(-way.Y, 0.3f));
    }

    /// <summary>The height stays, but not within a hill.</summary>
    void RiseOverHills()
    {
        var place = camMoveRoot.Position;
        camMoveRoot.Position = place with { Y = Math.Max(place.Y, GetFloor(place, controlSetup.flyCamMinAltitude)) };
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
        var height = place.Y + setup.flyCamMoveYSpeed * setup.gestureZommInOutSpeed * (setup.gestureZommInOutCurve.At(t) + 1) * pDirection;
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
        RiseOverHills();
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
