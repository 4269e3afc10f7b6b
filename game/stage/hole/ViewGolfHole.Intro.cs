/*
 * Opens a turn, closes it, and shows the result of the match. StartIntro sets marker and camera,
 * waits for the course and runs what aMode.Begin gives; AnimateIntro and AnimateReplayIntro show
 * what comes before play and end in StartPlay. EndGame clears the screen, sets aGolfHole to null
 * and passes the message to the hole, which is why StartIntro and AnimateIntro look again after
 * waiting. MatchResult stops what is running, settles the winner and runs AnimateResult, which
 * starts the result screen; the rematch calls reach that screen only while it is active.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>What is shown between the turns and at the end of a match.</summary>
public partial class ViewGolfHole
{
    const float cMarkerSlide = 0.6f;

    ViewIntroText mViewIntroText = new([], null);
    /// <summary>The result screen of this match.</summary>
    IUIMatchResultBase? aUIMatchResult;

    /// <summary>
    /// True once the result screen is initialised, no hole is in play, or the tour has its match
    /// result. The order matters: the second test binds hole, so that the third can read its tour.
    /// </summary>
    bool IsOver => aUIMatchResult is { aInit: true } || aGolfHole is not { } hole || hole.aGolfTour.aRecvMatchResult;

    IEnumerator StartIntro()
    {
        vUIStageAimMarker.InitMats();
        if (IsOver) yield break;
        var aim = DrawLine(true);
        if (aPuttingShot)
        {
            PlaceCamera();
        }
        else
        {
            vUIStageAimMarker.Node.Active = true;
            // On an open picture it must not be seen yet.
            if (!aStaysOpen) vUIStageAimMarker.AimMarkerOnOff(true);
            // The marker starts 3 units along Z from the aim. Whether it is out of bounds is
            // worked out once, for the aim and not for the moving point.
            var (outside, from) = (IsOutOfBounds(aim), aim + Vector3.UnitZ * 3);
            for (float elapsed = 0; elapsed <= cMarkerSlide; elapsed += Clock.Delta)
            {
                vUIStageAimMarker.MoveMarker(from + (aim - from) * Math.Min(elapsed, 1), !aIsControl, outside);
                yield return null;
            }
            vUIStageAimMarker.MoveMarker(aim, !aIsControl, outside);
            if (!aStaysOpen) vUIStageAimMarker.AimMarkerOnOff(false);
            // The target is taken at the height of vStartPos itself, so that this turns it
            // sideways without tilting it up or down.
            vStartPos.LookAt(mTargetInfo!.aSimulationTargetPos with { Y = vStartPos.Position.Y });
            PlaceCamera();
        }
        aViewGolfBall.lineRendControl.StopGuide();
        vUIToggleViewButton.Node.Active = false;
        HideLabels();
        vUIPanelUpper.Node.Active = false;
        vUIStageFieldAvatar.Node.Active = vUIStageFieldOtherAvatar.Node.Active = true;
        // On a slow machine the course is still being made: the turn's time must not run before there is something to see.
        while (CourseView.IsBuilding) yield return null;
        // Has to stand before the Run at the end, or it could stop the very routine that opens the
        // turn.
        StopRoutines();
        Logger.Log($"StartIntro() = {this}");
        if (!aStaysOpen)
        {
            if (aGolfHole is { } hole) vUISetBallSpin.ShowBalls(hole.aGolfer); // the cards take long to make
            Host.TidyMemory();
            if (vFadeScreen) vFadeScreen.Trigger("Start");
        }
        // Asked again, as the match can end while the marker slides or the course is built. Begin
        // is then not run, and no turn opens over the result.
        if (!IsOver) Run(aMode.Begin(GameManager.main is { aIsInteruptedPlay: true }));
    }

    /// <summary>Puts the camera where the turn begins; on an open picture it flies there from where it is.</summary>
    void PlaceCamera()
    {
        if (mStaysOpen) Host.TidyMemory(); // now nothing moves
        // The picture is kept before aMode.PlaceCamera moves the camera, because the flight
        // afterwards starts from it.
        if (aStaysOpen) vStageCamControl.KeepPicture();
        aMode.PlaceCamera(vStageCamControl);
        if (mStaysOpen) vStageCamControl.FlyFromPicture();
    }

    /// <summary>Tries the shot at the turn's target; of full shots the line is drawn later.</summary>
    /// <returns>Where the marker stands: before the target if a bank stops the ball. The camera learns the target.</returns>
    Vector3 DrawLine(bool pPuttingLine)
    {
        var aim = mTargetInfo!.aSimulationTargetPos;
        // The camera is given the target itself, while the marker may get the nearer aim point
        // returned below.
        vStageCamControl.SetTargetPos(vBall!, aim);
        if (aPuttingShot)
        {
            // Before the putting guide is simulated, mDragInfo becomes a neutral drag: aimed at
            // the target, without force or arrow vector, with a relative force of 1000
            // thousandths. What the last drag left there is overwritten.
            mDragInfo.Init(aim, aim, default, default, 1000);
            SimulationPuttingGuide(pPuttingLine);
        }
        else
        {
            SimulationGuide(aim, false);
            // Stays the target when the simulation has left no path in aSplineInfo.
            aim = aSplineInfo?.aAimPoint ?? aim;
        }
        return aim;
    }

    /// <summary>Says what the turn is about, then opens it.</summary>
    public IEnumerator AnimateIntro()
    {
        SetFade(false);
        if (!aStaysOpen) yield return Seconds(vHideHudTime);
        yield return AnimateLoadingToolTip();
        // The turn may have ended during the waits above. From here on the local keeps the hole,
        // so the texts below do not depend on aGolfHole staying set.
        if (aGolfHole is not { } hole) yield break;
        vUIIntro.Node.Active = true;
        vUIIntro.StandClearOfFlag(aPuttingShot);
        var weather = mViewIntroText.GetWeatherText(hole.aGolfer.aIndex, aMode, aWeatherType);
        // The weather is waited out because the same panel shows the turn's text next. Of several
        // weather texts the first is used.
        if (weather.Count > 0)
        {
            vUIIntro.Run(vUIIntro.InitWeather(weather[0], aWeatherType));
            yield return Wait.Until(() => vUIIntro.aEndAnimate);
        }
        // A tee shot takes the tee's spec from the table, whatever lies under the ball.
        var ground = aTeeShot ? GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Tee) : GetCurrentGroundSpec(GetBallPosition());
        var (yards, feet, up) = GetWayToPin();
        vUIIntro.Run(vUIIntro.Init(mViewIntroText.GetText(hole.aGolfer.aIndex, aMode, ground), yards, feet, up, ground));
        yield return Wait.Until(() => vUIIntro.aEndAnimate);
        vUIIntro.Node.Active = false;
        ShowWayToPin();
        Logger.Log($"AnimateIntro() = {this}");
        HideLoadingToolTip();
        StartPlay();
    }

    (int Yards, int Feet, bool Up) GetWayToPin()
    {
        // Yards are cut, not rounded: 152.9 becomes 152. Up also holds for a cup level with the
        // ball, since equal heights pass the test.
        Vector3 ball = GetBallPosition(), cup = aCupPosition;
        return ((int)aViewGolfBall.GetYards(ball, cup, 100), aViewGolfBall.GetHeightFeets(ball, cup), cup.Y >= ball.Y);
    }

    void ShowWayToPin()
    {
        var (yards, feet, up) = GetWayToPin();
        vUIPanelUpper.SetToPin(yards);
        vUIPanelUpper.SetPuttInfo(yards, feet, up);
    }

    /// <summary>
    /// Goes the way of AnimateIntro without weather or turn text. A missing hole leaves out the
    /// distance to the pin, and play starts all the same.
    /// </summary>
    public IEnumerator AnimateReplayIntro()
    {
        SetFade(false);
        yield return Seconds(vHideHudTime);
        yield return AnimateLoadingToolTip();
        if (aGolfHole != null) ShowWayToPin();
        HideLoadingToolTip();
        StartPlay();
    }

    public IEnumerator AnimateLoadingToolTip()
    {
        // With no tip on screen the routine ends at once, and the PendingStage call below is left
        // out as well.
        if (vLoadingToolTip is not { } tip || !tip || !tip.Node.ActiveInTree) yield break;
        tip.StartOut();
        // A tip that is destroyed or hidden meanwhile counts as finished; waiting for its
        // animation alone could then last forever.
        yield return Wait.Until(() => !tip || tip.aEndFreeAnim || !tip.Node.ActiveInTree);
        if (mUntold is var (control, force)) PendingStage(control, force);
    }

    public void HideLoadingToolTip()
    {
        if (vLoadingToolTip) vLoadingToolTip.Node.Active = false;
    }

    /// <summary>Covers or uncovers the picture. While play is suspended the notice that says so stays to be seen.</summary>
    public virtual void SetFade(bool pCovered)
    {
        // Two states overrule the caller's wish to cover: SetFade(true) while aPending is true
        // sets Active to false and so uncovers the picture. A wish to uncover is carried out in
        // any state.
        if (vFadeScreen) vFadeScreen.Set("Active", pCovered && !aStaysOpen && !aPending);
    }

    public virtual void EndGame(TurnMsg pTurnMsg)
    {
        // The sequence is compared for EEnd alone: with hole 3 open, an EEnd for hole 2 is logged
        // and dropped, while a message of another type passes whatever its number.
        if (pTurnMsg.aTurnType == TurnMsg.ETurnType.EEnd && pTurnMsg.aHoleSeq != aHoleSequence)
        {
            Logger.LogWarning($"ViewGolfHole() = EndGame: sequence: {pTurnMsg.aHoleSeq}: {aHoleSequence}");
            return;
        }
        aTurnIntro = aEnableShot = false;
        aViewGolfBall.lineRendControl.StopGuide();
        uIStageInputReceiver.SetUIPopupRayCast(true);
        StopRoutines();
        // Both endings can come in the middle of a drag or with panels open. Time over then leaves
        // the method: the ball view takes over, aGolfHole stays set, and the hole is not told
        // here.
        if (pTurnMsg.aTurnEndType is TurnMsg.ETurnEndType.EForfeit or TurnMsg.ETurnEndType.ETimeOver)
        {
            CutShort();
            if (pTurnMsg.aTurnEndType == TurnMsg.ETurnEndType.ETimeOver)
            {
                aViewGolfBall.StartTurnOver(pTurnMsg.aHoleSeq);
                return;
            }
        }
        // A ball struck out of bounds is put back where it was hit: on the first point of its
        // path, or on the hole's ball position if the path is empty. Before the strike aSplineInfo
        // may be a mere guide line, hence the question for aIsShot.
        if (aSplineInfo is { aOutOfBounds: true } path && aIsShot && aGolfHole is { } lost) pTurnMsg.SetBallPosition(path.aPoints.Count > 0 ? path.aPoints[0] : lost.aBallPosition);
        vUIEmoticonButton.OnRecvMsg(new RollBackMsg());
        vUIToggleViewButton.MoveButton(false);
        vUIPanelUpper.CloseAllPopup();
        vStageCamControl.ClearAllCoroutine();
        vUIChangeBall.Node.Active = false;
        if (vUISetBallSpin.aIsOpen) vUISetBallSpin.uIBallSpinSetupPanel.animControl!.SetClearAnimState(true);
        vUIChangeClub.Node.Active = false;
        vUIEmoticonButton.CloseAllPopup(true);
        aViewGolfBall.ClearText();
        ShowAvatars(false, true);
        vUIStageAimMarker.AimMarkerOnOff(false);
        SetFade(true);
        if (aGolfHole is { } hole)
        {
            // Cleared before the hole hears the message, so that whatever the hole sets off
            // already finds the turn closed.
            aGolfHole = null;
            if (Logs) Logger.Log($"EndGame() = {hole.aGolfer.aUserStatus.vName}: {pTurnMsg.vLogMessage}");
            hole.OnRecvMsg(pTurnMsg);
        }
        else Logger.Log($"EndGame() = null golf hole: {this}");
    }

    /// <summary>Clears away what a turn that ends in the middle leaves open.</summary>
    void CutShort()
    {
        vUIDragBall.CancelDrag(); // brings buttons back
        StopPad();
        // Has to follow CancelDrag, which could otherwise bring back what is hidden here.
        ShowPanels(false);
        vStageUIAimPad.ResetTweenScale();
        vStageCamControl.SwarpCamDrag(false);
        if (vOverPowerCross) vOverPowerCross.Active = false;
        vUIPanelUpper.CloseAllPopup();
        vUIPanelUpper.SetTimerSound(false, 0);
        ShowAvatars(false, true);
        if (vUISetBallSpin.aIsOpen) vUISetBallSpin.CloseSpinSetPanel(true, false);
        vUIEmoticonButton.CloseAllPopup(true);
        vUIEmoticonButton.ShowButton(false);
        vUIChangeClub.CloseAllPopup();
        vUIChangeClub.OnRecvMsg(new RollBackMsg());
        GameLock.GetInstance().ReleaseLock();
    }

    /// <summary>
    /// Needs at least one hole in pGolfHoles, as the last is read for the tee and the first may be
    /// taken as winner. The routines are stopped before the panels are filled, and AnimateResult is
    /// run last so that it is not stopped with them.
    /// </summary>
    public virtual void MatchResult(Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo, bool pIsDraw, string pWinnerID, List<GolfHole> pGolfHoles,
                                    bool pIsMatchCanceled, bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin,
                                    TourInfo pTourInfo, MatchResultMsg pMatchResultMsg)
    {
        aEvents.HoleEnded?.Invoke();
        mStaysOpen = false;
        aTourInfo = pTourInfo;
        HideLoadingToolTip();
        if (SoundManager.main is { } sound) sound.StopBgm();
        StopRoutines();
        ClearPanels();
        foreach (var hole in pGolfHoles)
        {
            // The hole is put into its wait state before the panels read it.
            hole.ForceWaitState();
            SetPanelUpper(hole, hole.aGolfer.aIndex, pTourInfo.aChampionShipAssetSpec, pTourInfo.aMatchClanBattle);
            SetPanelResult(hole);
        }
        SetTeeHolePos(pGolfHoles[^1].aGolfRule.aTeeType);
        GolfHole? winner = null;
        // Stays null for a draw and for a cancelled match; the flag handed to AnimateResult tells
        // the two apart.
        if (!pIsDraw && !pIsMatchCanceled) winner = GameConfig.get.aOnline < 1 ? OfflineWinner(pGolfHoles, pRewardInfo) : OnlineWinner(pGolfHoles, pWinnerID);
        Run(AnimateResult(winner, pRewardInfo, winner == null && pIsMatchCanceled, pInvalidShot, pAddTierPoint, pAddBonusPoint, pAddEventPoint, pAddEventCoin, pMatchResultMsg));
    }

    /// <summary>
    /// Offline the first hole in the list wins. A missing reward is no error: the lookup gives
    /// null, and the step that depends on it is skipped.
    /// </summary>
    GolfHole OfflineWinner(List<GolfHole> pHoles, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewards)
    {
        var winner = pHoles[0];
        CountLost(pHoles, winner);
        if (pRewards.GetValueOrDefault(winner.aGolfer.aIndex) is { vIsGiveup: true }) winner.SetTurnCount(MatchRules.ForfeitStrokes(winner.aGolfRule.aPar, winner.aTurnCount));
        if (pRewards.GetValueOrDefault(0) is { } reward && vStageTester is { aIsTestEnv: true } tester) SetTestReward(reward, tester);
        return winner;
    }

    /// <summary>What a developer wants to see on the result screen.</summary>
    void SetTestReward(MatchResultMsg.UserRewardInfo pReward, StageTester pTester)
    {
        var champions = aTourInfo is { aChampionShipTour: true };
        if (champions) (pReward.vChampionShipFullCourse, pReward.vChampionShipTotal) = (pTester.aChampionShipFullCourse, "30");
        // After a forfeit box and trophies stay as they came, though the championship values above
        // are already set.
        if (pReward.vIsGiveup) return;
        if (pTester.aBox) pReward.vBox = pTester.aBoxRating switch { 1 => 11100011, 2 => 11200010, 3 => 11300010, _ => 11400009 };
        // Stands after the rating because it replaces the box. Without it a rating of 2 leaves
        // 11200010, and any rating other than 1 to 3 leaves 11400009.
        if (champions && pTester.aChampionMaxSlot) pReward.vBox = -1;
        if (!champions && pTester.aMaxTrophy) pReward.vTrohpies = 0;
    }

    static GolfHole OnlineWinner(List<GolfHole> pHoles, string pWinnerID)
    {
        // An ID that matches nobody makes the last hole the winner, so the list must not be empty.
        var winner = pHoles.Find(h => h.aGolfer.aUserStatus.vID == pWinnerID) ?? pHoles[^1];
        CountLost(pHoles, winner);
        return winner;
    }

    /// <summary>A match ends after as many strokes of both, so whoever has lost still had one to play.</summary>
    static void CountLost(List<GolfHole> pHoles, GolfHole pWinner)
    {
        // Takes the last hole that is not the winner's: with 3 strokes each, the loser is set to
        // 4. If the winner's is the only hole, no count changes.
        if (pHoles.FindLast(h => h != pWinner) is { } loser) loser.SetTurnCount(loser.aTurnCount + 1);
    }

    IEnumerator AnimateResult(GolfHole? pWinner, Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo, bool pCanceled, bool pInvalidShot, int pAddTierPoint,
                              int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin, MatchResultMsg pMessage)
    {
        SetFade(false);
        if (vFadeScreen) vFadeScreen.Trigger("Start"); // the other one may give up before the first turn has opened
        vStartPos.LookAt(aCupPosition with { Y = vStartPos.Position.Y });
        vStageCamControl.GameEndCamAction();
        vUIStageAimMarker.Node.Active = false;
        vUIStageFieldAvatar.Node.Active = vUIStageFieldOtherAvatar.Node.Active = false;
        vUIPanelUpper.Node.Active = false;
        aViewGolfBall.MatchResult();
        // A cancelled match ends here: the result screen is neither activated nor initialised, and
        // its sound is not played.
        if (pCanceled)
        {
            vUIEmoticonButton.ShowButton(false);
            yield break;
        }
        yield return Wait.Step;
        if (aUIMatchResult is not { } result) yield break;
        // No winner means a draw at this point, as a cancelled match has left above.
        result.PlaySound(pWinner == null);
        yield return Seconds(vResultWaitTime);
        // The rematch calls below ask for this active state, so what arrives earlier has no effect
        // on the screen.
        result.SetActive(true);
        ((Component)result).Run(result.Init(aGolfMapSpec, aTourInfo?.aGolfTourSpec, aTourInfo?.aChampionShipAssetSpec, pWinner, pRewardInfo, pInvalidShot,
                                            pAddTierPoint, pAddBonusPoint, pAddEventPoint, pAddEventCoin, pMessage));
    }

    public virtual void RecvRematch(bool pAgreed)
    {
        Logger.Log($"RecvRematch() - {this}");
        if (aUIMatchResult is { } result && result.GetActiveSelf()) ((Component)result).Run(result.RecvRematch(pAgreed));
    }

    public virtual void RefuseRematch()
    {
        if (aUIMatchResult is { } result && result.GetActiveSelf()) result.RefuseRematch();
    }

    public virtual void LeavingOther()
    {
        if (aUIMatchResult is { } result && result.GetActiveSelf()) ((Component)result).Run(result.LeavingOther());
    }

    public virtual void ForceTurnTimeOver() => aGolfHole?.ForceTurnTimeOver();
    /// <summary>
    /// Works without aGolfHole, since the time over that EndGame starts is kept by the ball view.
    /// </summary>
    public void ContinueTurnTimeOver() => aViewGolfBall.ContinueTurnTimeOver();

    /// <summary>Ring of the own special shot; 5 is none.</summary>
    public int GetScoreCircle(List<GolfHole> pGolfHoles)
    {
        foreach (var hole in pGolfHoles) hole.ForceWaitState();
        // The result is also 5 when no hole in the list has a golfer under CONTROL.
        return pGolfHoles.Find(h => h.aControlType == Golfer.ECONTROL_TYPE.CONTROL)?.aSpecialShotScoreCircle ?? 5;
    }

    internal void ShowReplayButtons(bool pShow)
    {
        if (aReplayType == E_REPLAY_TYPE.ESOCIALHUB) SetActiveReplayExit(pShow);
        else if (vUIReplayCommunityButtonMgr) vUIReplayCommunityButtonMgr.SetActive(pShow);
    }

    public void SetActiveReplayExit(bool pActive)
    {
        // A button already in the wanted state is left alone, so its animation is not started a
        // second time.
        if (vUIReplayExitButton is not { } button || !button || button.Get<UIAnimControl>() is not { } anim || !anim || anim.aActivate == pActive) return;
        if (pActive) anim.ActivateAnim();
        else anim.DeactivateAnim();
    }

    public virtual void OnClickReplayExit()
    {
        SetFade(false);
        Run(OnClickReplayExit(0.1f));
    }

    IEnumerator OnClickReplayExit(float pSeconds)
    {
        // Hold gives null when the lock cannot be had; the routine then ends, so that leaving is
        // not begun twice.
        using var hold = GameLock.Hold("replay_exit", this);
        if (hold == null) yield break;
        if (aMode.aIsReplay) ShowReplayButtons(false);
        mDestroyAsset = true;
        yield return Seconds(pSeconds);
        if (vLoadingToolTip is { } tip && tip)
        {
            tip.Node.Active = true;
            tip.StartIn();
            yield return Wait.Until(() => !tip || tip.aEndFreeAnim);
        }
        // Let go before the scene changes. The using statement disposes it once more at the end,
        // so Dispose has to bear a second call.
        hold.Dispose();
        if (GameManager.main is { } game) game.ChangeScene(SceneEState.EFront);
    }

    public void OnClickPrevReplay() => OtherReplay(b => b.ReplayPrev());
    public void OnClickNextReplay() => OtherReplay(b => b.ReplayNext());
    public virtual void ReplayNext() => OnClickNextReplay();

    void OtherReplay(Action<CommunityReplayButtonMgr> pGo)
    {
        ShowAvatars(false, true);
        if (vUIReplayCommunityButtonMgr is not { } buttons || !buttons) return;
        // The buttons are hidden before pGo changes the replay. Without buttons there is nothing
        // to go to, but the avatars are already hidden by then.
        buttons.SetActive(false);
        pGo(buttons);
    }
}
