/*
 * Takes a released drag to a flying ball. ActionBallDrag cancels the shot, hands another golfer's
 * to RPCArrowDegree or calls StartShot. There SetShotCommandInfo writes the drag into mDragInfo,
 * SetSimulateInfo simulates it and puts path and results on the message, and Launch gives the path
 * to the hole and runs _StartShotAction, which leads through Shot to Fly. The steps build on each
 * other through mDragInfo and the message's aSplineInfo, so their order must stay.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The road from a released drag to a ball in flight.</summary>
public partial class ViewGolfHole
{
    /// <summary>
    /// In thousandths, so a shot counts as overpowered from 1.01 times its plain force.
    /// </summary>
    const float cOverPower = 1010;

    /// <summary>Changes a shot that was pulled before the ball is struck.</summary>
    internal static Action<ViewGolfHole, BallDragMsg>? Struck;

    public virtual void ActionBallDrag(BallDragMsg? pMessage)
    {
        // In the sky view, or without a hole, a drag is ignored and not recorded.
        if (pMessage == null || aViewType == EViewType.ESky || aGolfHole is not { } hole) return;
        CloseSpin();
        // Three ways lead on: a cancelled drag, the shot of another golfer, and the own shot. If
        // the own shot is refused, the method ends before AddBehaviour, so the replay does not get
        // a shot that was not played.
        if (!pMessage.aCanShot) CancelShot(pMessage);
        else if (!aIsControl) Run(RPCArrowDegree(pMessage));
        else if (!StartShot(pMessage, hole)) return;
        AddBehaviour(pMessage, hole.aElasedTime);
    }

    void CancelShot(BallDragMsg pMessage)
    {
        if (aPuttingShot) PutFlagBack();
        aViewGolfBall.lineRendControl.StopGuide();
        if (aIsControl && !aPuttingShot) vUIToggleViewButton.MoveButton(true);
        vStageUIAimPad.ActionTweenScalePad(false);
        vUIDragBall.OnRecvMsg(pMessage);
    }

    void PutFlagBack()
    {
        vStageFlag.FlagPickUp(false);
        Run(HoleEffect(false));
    }

    bool StartShot(BallDragMsg pMessage, GolfHole pHole)
    {
        if (!aMode.aTeaches)
        {
            // A putt with an angle of 0 and no arrow showing was let go without an arrow, which
            // the aim text must know.
            var noArrow = aPuttingShot && pMessage.aArrowDegree == 0 && !vUIDirectionArrow.mIsActiveUI;
            vUIDragBall.vUIStageCheckAim.SetMarkerPos(vUIDirectionArrow.GetAimTarget());
            vUIDragBall.vUIStageCheckAim.SetAimCheckText(pMessage.aArrowDistRate, aPuttingShot, noArrow);
            // Read after SetAimCheckText, so that the status belongs to this shot and not to the
            // one before.
            pMessage.SetAimStatus(vUIDragBall.vUIStageCheckAim.mAimStatus);
        }
        CloseAllPopup();
        vUIToggleViewButton.MoveButton(false);
        // The hole has the last word. By now the popups are closed and the button moved, so only
        // flag and guide line are left to put back.
        if (!pHole.CanShot)
        {
            if (aPuttingShot) PutFlagBack();
            aViewGolfBall.lineRendControl.StopGuide();
            return false;
        }
        // Called before the numbers are worked out, so that a change to the message reaches the
        // simulation.
        Struck?.Invoke(this, pMessage);
        SetShotCommandInfo(aPuttingShot, pMessage, mDragInfo);
        SetSimulateInfo(pMessage);
        Launch(pMessage, pHole);
        return true;
    }

    /// <summary>Plays the swing and sends the ball along the message's path.</summary>
    void Launch(BallDragMsg pMessage, GolfHole pHole)
    {
        // The message must carry a path by now, either simulated in SetSimulateInfo or received.
        pHole.AddSplineInfo(pMessage.aSplineInfo!);
        SetCamPhaseData(aPuttingShot, pMessage);
        Run(_StartShotAction(pMessage, false));
    }

    public virtual void SetShotCommandInfo(bool pPutting, BallDragMsg pMessage, DragInfo pDragInfo)
    {
        var ball = GetBallPosition();
        if (pPutting)
        {
            // The line to the target, or to the cup if there is none, is turned about the ball by
            // the arrow's angle.
            var aim = aGolfLine.GetDirectionRotateVector(ball, mTargetInfo?.aSimulationTargetPos ?? aCupPosition, pMessage.aArrowDegree);
            // The force is cut to a whole number and then weighted: 800.7 with a weight of 1200
            // gives 1.2 * 800 = 960.
            pDragInfo.Init(aim, aim, pMessage.aForceMilliDirection, pMessage.aArrowMilliDirection,
                           GameConfig.get.aPuttRelativeWeightMilli / 1000f * MathF.Floor(pMessage.aRelativeMilliForce)); // as it travels
            ForceLog($"SetShotCommandInfo()= putting: dest: {aim}, force: {pDragInfo.vRelativeMilliForce}");
            return;
        }
        var shot = GetTestShot(pMessage);
        var force = shot.aRelativeMilliForce;
        if (vStageTester && vStageTester.aUseManualPower) force = Math.Clamp(vStageTester.aManualPower, 900, 1200);
        var most = GameConfig.get.aHookMaximumRateMilli / 1000f;
        // The arrow's error is held within the largest hook: with a rate of 800 an error of 0.95
        // counts as 0.8.
        var deviation = Math.Clamp(shot.aArrowDistRate, -most, most);
        var destination = shot.aDestination;
        var away = aGolfLine.Distance(aGolfLine.ProjectionVector(pMessage.aDestination), aGolfLine.ProjectionVector(ball));
        // The error becomes a sideways distance, a share of the aim radius at this range, and that
        // becomes an angle. An error of 0.5 with a radius of 10 means 5 to the side.
        var angle = aGolfLine.GetAtanDegree(away, deviation * GetAimRadius(away));
        var turned = aGolfLine.GetDirectionRotateVector(ball, destination, angle);
        // The turned line is stretched by the force, and the length passed along is the plain
        // distance times the force: 200 at a force of 1100 gives 220.
        var offset = Shortened((turned - ball) * (force / 1000), aGolfLine.Distance(destination, ball) * force / 1000);
        pDragInfo.Init(destination, GetSinkingPoint(ball + offset), shot.aForceMilliDirection, default, force);
        ForceLog($"SetShotCommandInfo()= degree: {angle}, deviation: {deviation}, force: {force}");
        ForceLog($"SetShotCommandInfo()= origin: {ball}, {aGolfHole?.aGolfer.aUserStatus.vName}: {pDragInfo.vLogMessage}, {mTargetInfo?.vLogMessage}");
        if (force >= cOverPower && shot.aAimStatus == CHECK_AIM_STATUS.PERFECT && aGolfHole is { } hole)
            PlayMatchFeedBack(FeedBackEventMsg.EEventCode.EGameEvent, aIsControl ? 5001 : 5002, hole.aGolfTour);
    }

    static float GetAimRadius(double pDistance) => (float)GolfSim.AimRadius(pDistance, ShotData.Config);

    /// <summary>The shot itself, or a straight and perfect one where a lesson or a developer asks for it.</summary>
    BallDragMsg GetTestShot(BallDragMsg pMessage)
    {
        var tester = vStageTester;
        bool perfect = aMode.aTeaches || tester && tester.aPerfectShot, curl = tester && tester.aCurlTestShot, arrow = tester && tester.aArrowTestShot;
        // With nothing to change, the message itself is returned. Otherwise a new one is filled,
        // so the real message keeps its values for replay and sending.
        if (!perfect && !curl && !arrow) return pMessage;
        var shot = new BallDragMsg();
        // The arrow test goes before the others and keeps the arrow's error; the other case sets
        // the error to 0, and only the curl test keeps the force vector.
        if (arrow)
            shot.SetForceInfo(pMessage.aDestination, default, pMessage.aArrowMilliDirection, 1000, pMessage.aCanShot, pMessage.aAimStatus, pMessage.aArrowDistRate, default);
        else
            shot.SetForceInfo(pMessage.aDestination, curl ? pMessage.aForceMilliDirection : default, new Vector3(0, 0, 1000), 1000, pMessage.aCanShot,
                              CHECK_AIM_STATUS.PERFECT, 0, default);
        return shot;
    }

    SplineInfo ShotSplineInfo()
    {
        // Needs mTargetInfo with a club in hand, and mDragInfo filled for this shot.
        var target = mTargetInfo!;
        var path = aPuttingShot
            ? SimulatePutting(mDragInfo, target.aCurrentClub!, false, true, true)
            : Simulate(mDragInfo, target.aCurrentClub!, target.aCurrentBall, target.aMinDistanceMilli, target.aMinVelocityMilli, true,
                       vStageTester && vStageTester.aSimulated, true, true);
        aGolfLine.CutAtCup(path, aCupPosition);
        return path;
    }

    public virtual BallDragMsg SetSimulateInfo(BallDragMsg pMessage)
    {
        var path = ShotSplineInfo();
        Vector3 ball = GetBallPosition(), cup = aCupPosition;
        // The end of the way into the hole comes first, then the end of the path, and the ball's
        // own place if both are empty.
        var last = path.aHoleIn.aPoints.Count > 0 ? path.aHoleIn.aPoints[^1] : path.aPoints.Count > 0 ? path.aPoints[^1] : ball;
        var measured = aMode.GetMeasured(ball, last);
        var (rest, ground) = (last, path.aGroundType);
        // A ball that is lost goes back to where it was hit.
        if (path.aOutOfBounds || aPuttingShot && aMode.aTeaches && !path.aHoleIn.aHoleIn)
        {
            rest = path.aPoints.Count > 0 ? path.aPoints[0] : ball;
            // Packs two grounds into one number, where the ball was lost and where it lies again:
            // 7 and 2 give 702.
            ground = ground * 100 + (GetCurrentGroundSpec(rest)?.aGroundType ?? 0);
        }
        // Cut to tenths, so 152.78 becomes 152.7; the remaining way below is cut to hundredths.
        var distance = MathF.Floor(aViewGolfBall.GetYards(ball, measured, 10) * 10) / 10;
        // Nothing remains once the ball is in. Out of bounds the way is counted from where the
        // ball was hit, as it goes back there.
        var remain = path.aHoleIn.aHoleIn ? 0 : MathF.Floor(aViewGolfBall.GetYards(cup, path.aOutOfBounds ? ball : measured, 100) * 100) / 100;
        pMessage.SetSimulateInfo(rest, ground, path.aHoleIn.aHoleIn, aTeeShot, aPuttingShot, path.aOutOfBounds, distance, remain, mBallSpinInfo.aBallSpin);

        pMessage.SetLogInfo(aCurrentClub?.aClubCode ?? 0, ShotData.WindAngle(aWindDirection), (int)MathF.Floor(aWindForce * 1000), (int)(aGolfHole?.aElasedTime ?? 0));
        pMessage.SetAim(mDragInfo.vUpdatedDestination);
        pMessage.SetSplineInfo(path);
        pMessage.SetShotGuideInfo(vUIShotGuideButton.aIsUseTIcket);
        return pMessage;
    }

    void SetCamPhaseData(bool pPutting, BallDragMsg pMessage)
    {
        if (pPutting || pMessage.aSplineInfo is not { } path) return;
        // The first hit counts as the landing, then the end of the path, then the ball's place, so
        // the camera gets a ground even for an empty path.
        var landing = path.aHitPoints.Count > 0 ? path.aHitPoints[0] : path.aPoints.Count > 0 ? path.aPoints[^1] : GetBallPosition();
        vStageCamControl.SetCamPhaseDefine(path.aHoleIn.aHoleIn, path.aIsCrossHole, pMessage.aAimStatus == CHECK_AIM_STATUS.PERFECT, path.aOutOfBounds,
                                           (GolfGroundSpec.EGROUND_TYPE)(GetHitGroundSpec(path, landing)?.aGroundType ?? 0), (GolfGroundSpec.EGROUND_TYPE)path.aGroundType,
                                           pMessage.aRelativeMilliForce >= cOverPower, pMessage.aForceMilliDirection.X * 0.01f);
    }

    IEnumerator _StartShotAction(BallDragMsg pMessage, bool pSimulate)
    {
        vUIDirectionArrow.InActiveUI(false);
        if (aPuttingShot && !vStageCamControl.aPuttingCamInit) yield return Wait.Until(() => vStageCamControl.aPuttingCamInit);
        // Set before the swing is waited for: EndGame reads it to tell a struck ball from a mere
        // guide line.
        aIsShot = true;
        Run(HoleEffect(false));
        vUIPanelUpper.SetTimerSound(false, 0);
        yield return vUIDragBall.ShotAction();
        aViewGolfBall.SetDistance(pMessage.aDistance, pMessage.aRemainDistance);
        Shot(pSimulate);
        // Asked again after the swing, as the turn may have been closed meanwhile.
        if (aGolfHole is { } hole) hole.OnRecvMsg(pMessage);
    }

    void Shot(bool pSimulate)
    {
        if (aSplineInfo is not { } path) return;
        aViewGolfBall.lineRendControl.StopGuide();
        if (aPuttingShot)
        {
            SetTrailColor(UIUtil.E_GRADIENT.E_TRAIL_BLUE);
            vStageFlag.FlagPickUp(path.aHoleIn.aPickFlag);
        }
        else SetTrailColor(aCurrentClub?.aTrailGradient ?? UIUtil.E_GRADIENT.E_TRAIL_BLUE);
        Run(Fly(path));
        aEvents.BallStruck?.Invoke(path);
        // The voice belongs to simulated shots; Launch passes false, so it is not heard there.
        if (!aPuttingShot && pSimulate) PlayVox(76, 2, "takeshot", 1);
    }

    IEnumerator Fly(SplineInfo pPath)
    {
        vUIStageAimMarker.AimMarkerOnOff(false);
        uIStageInputReceiver.InputOnOff(false);
        vUITurnAlertMsg.ForceClear();
        ShowPanels(false);
        ShowAvatars(false, true);
        if (aViewGolfBall.trailAnim is { } trail && trail) trail.Set("Cheat", vStageTester && vStageTester.aTrailCheat);
        aViewGolfBall.Init(pPath, aCupPosition, aTeeShot, aPuttingShot, aTutorialChipInShot, aHoleSequence);
        if (pPath.aHoleIn.aPickFlag) PickFlag(true);
        vUIDirectionArrow.ShotAction();
        if (aPuttingShot)
        {
            // In the tutorial's chip-in the camera does not follow the ball, here or for a full
            // shot below.
            if (!aTutorialChipInShot) vStageCamControl.StartPuttingTrack(pPath.aHoleIn.aHoleIn);
            aViewGolfBall.SetTrailAnimTrigger("isRoll");
        }
        else
        {
            if (!aTutorialChipInShot) vStageCamControl.StartShotTrack(pPath.aHoleIn.aHoleIn, pPath.aIsCrossHole);
            aViewGolfBall.SetTrailAnimTrigger("isShot");
        }
        yield break;
    }

    void SetTrailColor(UIUtil.E_GRADIENT pGradient)
    {
        // The tester's choice replaces the club's colour and the blue of a putt.
        if (vStageTester && vStageTester.aTrailCheat) pGradient = UIUtil.E_GRADIENT.E_RED;
        if (aViewGolfBall.lineRendControl.advanceTrailTend is { } trail && trail) trail.SetGradient(UIUtil.sGetGradient(pGradient));
    }

    /// <summary>Keeps what the own golfer did for the replay, and sends it.</summary>
    public void AddBehaviour(IGolfMessage pMessage, double pElapsed)
    {
        // Skipped in a replay, so that what is played back is not recorded again. For the own
        // golfer a hole must be in play.
        if (!aMode.aIsReplay && aIsControl) aGolfHole!.AddBehaviour(GolfBehaviour.GetInstance(pMessage, pElapsed));
    }
}
