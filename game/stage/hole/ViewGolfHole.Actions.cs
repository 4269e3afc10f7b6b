/*
 * Applies the messages of a turn to the stage: pull, spin, camera, clubs, ball and view. Pull,
 * spin, camera and view messages are recorded through AddBehaviour at the hole's elapsed time; for
 * clubs and balls only the side in control records. aIsControl also decides whose panels are told
 * and whose choice is stored. The handlers share mTargetInfo and aSplineInfo: a new club or ball
 * goes into the target first, and marker or guide are then brought up to date from it. The last
 * methods make room for panels and put the buttons back.
 */
namespace TeeSurge;

/// <summary>Handlers of the in-play messages; one that isn't of its class arrives as none.</summary>
public partial class ViewGolfHole
{
    public virtual void ActionForceVector(ForceVectorMsg? pMessage)
    {
        if (pMessage == null || aViewType == EViewType.ESky || aGolfHole is not { } hole || mTargetInfo is not { aCurrentClub: { } club } target) return;
        // A putt needs both the putting camera and the drag ball ready; until then the pull is
        // dropped unrecorded and the guide is hidden.
        if (aPuttingShot && !(vStageCamControl.aPuttingCamInit && vUIDragBall.aInitialized))
        {
            aViewGolfBall.lineRendControl.StopGuide();
            Logger.Log("Wait Cam Init:::");
            return;
        }
        CloseSpin();
        AddBehaviour(pMessage, hole.aElasedTime);
        if (aPuttingShot) ActionPuttingForceVector(pMessage);
        pMessage.SetPowerRate(aGolfLine.GetDragBallPowerRate(club, target.aCurrentBall, (int)pMessage.aMilliForce.X, target.aStartPos, target.aSimulationTargetPos, aPuttingShot));
        vUIToggleViewButton.MoveButton(false);
        // In control, the message that ends the drag isn't passed on to the drag ball; the
        // watching side passes on all of them.
        if (!aIsControl || !pMessage.aEndDrag) vUIDragBall.OnRecvMsg(pMessage);
    }

    void ActionPuttingForceVector(ForceVectorMsg pMessage)
    {
        // The pull's angle is widened by 1.6 and floored to tenths: 3.3 becomes 5.2, and -3.3
        // becomes -5.3.
        var angle = MathF.Floor(pMessage.aDegree * 1.6f * 10) / 10;
        var ball = GetBallPosition();
        var towards = aGolfLine.GetDirectionRotateVector(ball, aCupPosition, angle);
        // The ground under the ball: where the previewed putt ends says nothing about the lie.
        mTargetInfo = GetTargetInfo(ball, towards, GetCurrentGroundSpec(ball), aPuttingShot, aTeeShot, false);
        var aim = mTargetInfo!.aSimulationTargetPos;
        // The configured weight scales the pull: 1200 and a force of 500 give 600.
        mDragInfo.Init(aim, aim, default, default, GameConfig.get.aPuttRelativeWeightMilli / 1000f * pMessage.aMilliForce.X);
        var lines = aViewGolfBall.lineRendControl;
        var strikes = vUIDragBall.CanShotDrag(pMessage.aDragRate);
        if (strikes)
        {
            // Comes before the colour is chosen, since it renews the path whose aOverPower is read
            // next.
            SimulationPuttingGuide(false);
            var red = aSplineInfo is { aHoleIn.aOverPower: true } && !aMode.aReadsGreen;
            lines.SetGuideColor(red ? UIUtil.E_GRADIENT.E_RED : UIUtil.E_GRADIENT.E_PUT_GREEN);
            DrawPuttingGuide();
        }
        else lines.StopGuide();

        // Without a path that knows of the cup, the flag, the hole effect, the event and the
        // message's putting data are all left alone.
        if (aSplineInfo is not { aHoleIn: { } cup }) return;
        // Until a pull is long enough there is no line, and the path is still that of an earlier look.
        vStageFlag.FlagPickUp(aMode.aReadsGreen || strikes && cup.aPickFlag);
        // The && binds first: a mode that reads the green shows the effect for any pull, other
        // modes only for one that strikes and drops.
        Run(HoleEffect(aMode.aReadsGreen || strikes && cup.aHoleIn));
        if (!aIsShot) aEvents.PullMoved?.Invoke(strikes);
        pMessage.SetPuttingInfo(cup.aOverPower, cup.aCross);
    }

    public virtual void ActionBallSpin(BallSpinMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole) return;
        AddBehaviour(pMessage, hole.aElasedTime);
        // The side in control set the spin on its own panel, so only the watching side has to show
        // it.
        if (!aIsControl) vUISetBallSpin.RPCBallSpin(pMessage);
        var spin = pMessage.aSpinVector;
        // A NaN or infinite component leaves the present spin in force, though the message is
        // already recorded.
        if (!float.IsFinite(spin.X) || !float.IsFinite(spin.Y)) return;
        // Each axis is held within -1 and 1: (1.5, -0.2) becomes (1, -0.2).
        mBallSpinInfo.UpdateSpin(Vector2.Clamp(spin, -Vector2.One, Vector2.One));
        // Works on the spin just stored, so it has to follow UpdateSpin.
        if (vBall!.Forward.Z <= 0) mBallSpinInfo.ReverseSpin();
        // The guide is drawn again only in the sky view; elsewhere the new spin is merely kept.
        if (aPuttingShot || aViewType != EViewType.ESky || mTargetInfo is not { } target) return;
        aViewGolfBall.lineRendControl.StopGuide();
        SimulationGuide(target.aSimulationTargetPos, true);
    }

    public virtual void ActionCamSync(CamSyncMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole) return;
        AddBehaviour(pMessage, hole.aElasedTime);
        // The side in control only records, as its own camera is what the message describes.
        if (!aIsControl) vStageCamControl.SyncCamTarget(pMessage.aSyncMoveRootPos, pMessage.aSyncMoveRootRot, pMessage.aSyncPitchRootRot);
    }

    public virtual void ActionGolfBag(GolfBagChangeMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole) return;
        if (aIsControl)
        {
            AddBehaviour(pMessage, hole.aElasedTime);
            // Slot 0 is not stored as a choice, for either side.
            if (pMessage.aSlot != 0) GameUserData.main.SetSelecGolfBagIdx(pMessage.aSlot);
        }
        else
        {
            vUIChangeClub.OnRecvMsg(pMessage);
            if (pMessage.aSlot != 0) GameUserData.main.aOtherSelectGolfBagIdx = pMessage.aSlot;
        }
        // Other kinds of change end here; only an update exchanges the clubs and all that depends
        // on them.
        if (pMessage.aChangeType != GolfBagChangeMsg.EChangeType.EUpdate) return;
        hole.aGolfer.SetSlot(pMessage.aSlot);
        // On a tee shot the tee's spec stands in for the ground found under the ball.
        TakeClubs(hole, aTeeShot ? GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Tee) : GetCurrentGroundSpec(GetBallPosition()));
        RefreshAim();
        if (aCurrentClub is { } held) vUIStageClubInfo.Init(held);
        ShowWeather();
        UpdateClubInfo();
        vUISetBallSpin.RecalcSpinValue(false);
    }

    void TakeClubs(GolfHole pHole, GolfGroundSpec? pLie)
    {
        if (pLie == null || mTargetInfo is not { } target) return;
        // The lie's penalty is set even if no club fits; the target then keeps its present clubs.
        pHole.SetGroundPenalty(pLie.aPowerResistanceMilli);
        var clubs = pHole.GetAvailableClub(pLie.aClub, pLie.aLaunchAngleType, aPuttingShot);
        if (clubs.Count > 0) target.ChangeGolfClubList(clubs);
    }

    /// <summary>After a change of clubs: another club for the same spot, or a guide of another length.</summary>
    void RefreshAim()
    {
        if (mTargetInfo is not { } target) return;
        // If the marker needs an update, it is placed again at the same hit point and the guide
        // isn't redrawn here.
        if (CheckUpdateAimMarker())
        {
            UpdateAimMarkerPos(default, aAimHitPoint, true);
            return;
        }
        // Otherwise the present path is resampled for the club that now suits the spot, before the
        // guide is drawn.
        if (GetCurrentClub(target.aClubs, GetBallPosition(), aAimHitPoint, false) is { } club && aSplineInfo is { } path) path.ResamplePoints(club);
        SimulationGuide(target.aSimulationTargetPos, true);
        SetGuieAlphaColor(aSplineInfo);
    }

    public virtual void ActionGolfBall(GolfBallChangeMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole) return;
        var user = GameUserData.main;
        // Outside replays the other golfer's ball code is added before it is selected in the next
        // line.
        if (!aIsControl && !aMode.aIsReplay) hole.aGolfer.AddBallCode(pMessage.aBallCode);
        hole.aGolfer.SetBallCode(pMessage.aBallCode);
        // Read after SetBallCode, so it is the new ball. It may be null, which the calls below
        // have to bear.
        var ball = hole.aGolfer.aGolfCustomBall;
        if (aIsControl)
        {
            AddBehaviour(pMessage, hole.aElasedTime);
            // The match has balls of its own, which nobody counts after it.
            var held = user.aGolfInven.GetBall(pMessage.aBallCode) ?? ball;
            user.SetSelectBall(held);
            user.SetMatchBall(held);
        }
        else
        {
            user.SetOtherSelectBall(ball);
            user.SetOtherMatchBall(ball);
        }
        vUIChangeBall.Node.Active = false;
        ShowWind(ball);
        vUISetBallSpin.ChangeBall(ball);
        if (aForceBallChange)
        {
            // The flag holds for one change: it is cleared as the spin panel is set up again.
            aForceBallChange = false;
            vUISetBallSpin.InitUI(false);
        }
        // Asked before the target takes the new ball but acted on after it, so that the marker is
        // placed with that ball.
        var update = mTargetInfo != null && CheckUpdateAimMarker();
        mTargetInfo?.ChangeBall(ball);
        vUIDragBall.ChangeBall(ball);
        // The new model takes over the rotation of the present one, so that the ball doesn't
        // visibly turn.
        if (ball != null) aViewGolfBall.ChangeBallModel(ball, aViewGolfBall.vBallModel is { } model && model ? model.Rotation : Quaternion.Identity);
        if (update) UpdateAimMarkerPos(default, aAimHitPoint, true);
        else if (aSplineInfo is { } path) aViewGolfBall.lineRendControl.SetGuideAlphaPosition(path.aTotalDistance, false, false);
        UpdateClubInfo();
    }

    /// <summary>The wind as this ball feels it.</summary>
    void ShowWind(GolfCustomBall? pBall)
    {
        // No ball counts as a wind value of 0. The arrow and the effect both get the felt wind,
        // not the raw force.
        var felt = aGolfLine.aGolfBallSkill.GetWindResistance(aWindForce, pBall?.aGolfBallSpec.aWindValue ?? 0);
        vUIWindArrowButton.SetWindInformation(aWindDirection, felt, pBall);
        ShowWeather();
        stageWindEffectControl.SetWindInfo(aWindDirection, felt);
        vUIStageAimMarker.AlignMarkerWindDirection(aWindDirection);
    }

    public virtual void ActionToggleView(ToggleViewMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole) return;
        // A refused request isn't recorded, but the button has to be freed all the same.
        if (!hole.CanChangeView || aIsShot)
        {
            vUIToggleViewButton.Free();
            return;
        }
        AddBehaviour(pMessage, hole.aElasedTime);
        StartChangeView(pMessage.aViewType);
    }

    public virtual void ActionAlive(AliveMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole) return;
        // The finished mark is taken back before the hole handles the message.
        mDoneProcess = false;
        hole.OnRecvMsg(pMessage);
    }

    public virtual void ActionTutorialShotStart(TutorialShotStartMsg? pMessage)
    {
        if (pMessage != null) vUIDragBall.OnRecvMsg(pMessage);
    }

    void CloseSpin()
    {
        if (vUISetBallSpin.aIsOpen) vUISetBallSpin.CloseSpinSetPanel(false, true);
    }

    public void CloseAllPopup()
    {
        vUIPanelUpper.CloseAllPopup();
        CloseSpin();
        vUIEmoticonButton.CloseAllPopup(false);
    }

    // The golf bag and the spin panel tell when they open and close.
    public void PopupGolfBagState()
    {
        CloseSpin();
        vUITurnAlertMsg.MakeRoom(!aIsControl);
        vUIToggleViewButton.MoveButton(false);
        // The watching side loses its club button, the side in control its emoticons;
        // CloseGolfBagState brings both back.
        if (!aIsControl) vUIChangeClub.ShowButton(false, true);
        else vUIEmoticonButton.ShowButton(false);
    }

    public void CloseGolfBagState()
    {
        vUIChangeClub.ShowButton(true, false);
        ShowButtonsAgain();
    }

    public void PopupGolfBallState()
    {
        // The club panel is closed first, so the two panels aren't open together.
        vUIChangeClub.CloseAllPopup();
        vUITurnAlertMsg.MakeRoom(!aIsControl);
        if (!aIsControl) return;
        vUIToggleViewButton.MoveButton(false);
        vUIEmoticonButton.ShowButton(false);
    }

    public void CloseGolfBallState()
    {
        vUIChangeClub.ShowButton(true, false);
        vUIWindArrowButton.PanelOnOff(true);
        ShowButtonsAgain();
    }

    void ShowButtonsAgain()
    {
        vUITurnAlertMsg.MakeRoom(false);
        vUIEmoticonButton.ShowButton(true);
        // The view button returns only to the golfer in control, and neither after the shot nor on
        // a putt.
        if (aIsControl && !aIsShot && !aPuttingShot) vUIToggleViewButton.MoveButton(true);
    }
}
