/*
 * Plays out the end of a turn in coroutines and reports it to mGolfTour. StopBall starts
 * SetAnimate, unless CheckCup has already done so, and then SendTurnMsg, which waits for
 * mFinishAnimated before it sends the TurnMsg. SetAnimate goes through Celebrate, ShowYards and
 * HandOver in that order. A turn whose time is up goes another way: StartTurnOver calls
 * StopCoroutine and runs SendTurnOverMsg, which ends in ContinueTurnTimeOver. MatchResult and
 * ClearText take away what is still on the screen.
 */
using System.Collections;
using EHOLEIN_TYPE = TeeSurge.GolfRule.EHOLEIN_TYPE;

namespace TeeSurge;

/// <summary>What is shown once the ball has come to rest, and the end of the turn.</summary>
public sealed partial class ViewGolfBall
{
    /// <summary>
    /// Factor for waits in a recording: a phase of 2 seconds lasts 0.8.
    /// </summary>
    const float cReplayPace = 0.4f;
    /// <summary>Seconds for the server to end a turn whose time is up here.</summary>
    const float cSilence = 5;

    GolfHole? CurrentHole => mGolfTour.aCurrentGolfHole;
    /// <summary>A developer wants to look at a holed ball for longer.</summary>
    bool StaysInCup => mHoleIn && vStageTester && vStageTester.aStopHoleIn;
    static Wait Seconds(float pSeconds) => ReservedObjPool.GetInstance().GetWaitForSeconds(pSeconds);

    /// <summary>Who watches a recording waits for the next shot; only a holed ball is celebrated as long as ever.</summary>
    Wait Phase(float pSeconds, bool pIsCelebrated) => Seconds(mGolfTour.aMode.aIsReplay && !pIsCelebrated ? pSeconds * cReplayPace : pSeconds);

    IEnumerator StopBall()
    {
        if (mGolfTour.aMode.aIsReplay) mHole.ShowReplayButtons(false);
        // A path that misses the rim still ends the turn.
        if (!isStartHoleInAction)
        {
            isStartHoleInAction = true;
            mAnimate = Run(SetAnimate());
        }
        aUpdatable = false;
        isEndMove = true;
        SetTrailAnimTrigger("isStop");
        if (vStageTester && vStageTester.aLogger) Logger.Log($"lPoints!! StopBall - {Node.Position} - {this}");
        if (!mTutorialChipInShot && !mHoleIn) ShowFieldText();
        // With StaysInCup no end of turn is sent at all, and SetAnimate leaves out HandOver for
        // the same reason.
        if (!StaysInCup) mSendTurn = Run(SendTurnMsg());
        yield break;
    }

    IEnumerator SetAnimate()
    {
        if (mGolfTour.aRecvMatchResult)
        {
            Logger.Log($"SetAnimate() = recv match, cancle anim - {this}");
            // This exit leaves mFinishAnimated as it is, so it does not release a waiting
            // SendTurnMsg.
            yield break;
        }
        ShowRain(false);
        mHole.aEvents.BallRested?.Invoke(mHoleIn);
        // The next try comes at once.
        if (!mHoleIn && mPuttingShot && mGolfTour.aMode.aTeaches)
        {
            mFinishAnimated = true;
            yield break;
        }
        if (!mTutorialChipInShot)
        {
            yield return Celebrate();
            yield return ShowYards();
            // Must come before HandOver, which reads mHole.aStaysOpen to decide whether the
            // picture fades out.
            mHole.StayOpen(!mHoleIn && !mOutOfBounds);
            if (!mGolfTour.aMode.aIsAttempt && !StaysInCup) yield return HandOver();
        }
        ResetLines();
        ActiveHoleInEffect(false);
        // Set last, because it lets SendTurnMsg go on; lines and effects are cleared by then.
        mFinishAnimated = true;
    }

    IEnumerator Celebrate()
    {
        if (mHoleIn)
        {
            if (projectionControl) projectionControl.Node.Active = false;
            yield return null;
            SetHoleInAnimate();
            if (CurrentHole?.GetHoleInType() is EHOLEIN_TYPE.HoleInOne or EHOLEIN_TYPE.Albatross)
                PostImpressed(CurrentHole.GetHoleInType() == EHOLEIN_TYPE.HoleInOne ? 1001 : 2001);
        }
        else if (mSlowPoints) PostImpressed(3001);
        // Only a miss in a mode that stays open gets the first-phase time. Passing mHoleIn keeps
        // the full length for a holed ball in a recording.
        yield return Phase(!mHoleIn && mHole.aMode.aStaysOpen ? vFirstPhaseOne : vPhaseOne, mHoleIn);
        yield return null;
    }

    void PostImpressed(int pCode)
    {
        var message = new FeedBackEventMsg();
        // The code goes up by one unless the current hole has the control type CONTROL: a hole in
        // one sends 1001 or 1002. Without a current hole the higher one is sent.
        message.SetEventCode(FeedBackEventMsg.EEventCode.EImpressedShot, pCode + (CurrentHole is { aControlType: Golfer.ECONTROL_TYPE.CONTROL } ? 0 : 1));
        mGolfTour.OnRecvMsg(message);
    }

    IEnumerator ShowYards()
    {
        // Picks one figure by the kind of shot. Where rests are compared, the meter shows the
        // remaining yards, 0 for a holed ball. A tee shot shows the yards driven, and after a miss
        // also the rest, without sound. Other misses show only the rest, and a long drive just
        // puts its own panels away.
        var shootOut = mGolfTour.aPlay.aComparesRest;
        if (!IsLongDrive)
        {
            if (shootOut)
            {
                vUIStageYardMeter.SetRemainYard(mHoleIn ? 0 : mRemainDistance);
                if (mHoleIn) vUIStageYardMeter.SetMarkerPos(Node.Position);
            }
            else if (mTeeShot)
            {
                // The cast cuts the fraction off, so 253.9 shows as 253.
                vUIStageYardMeter.SetYard((int)mDistance);
                if (!mHoleIn && !mGolfTour.aMode.aTeaches) ShowRemaining(false);
            }
            else if (!mHoleIn) ShowRemaining(true);
            if (shootOut || mTeeShot) Restart(vUIStageYardMeter.vUIAnimControl);
        }
        else HideLongDrive();
        // Whoever has holed out for the first time is spoken to while the sparks still fall.
        if (!mHole.aMode.aStaysOpen) yield return Phase(vPhaseTwo, mHoleIn);
        else if (!mHoleIn) yield return Seconds(vFirstPhaseTwo);
        HideYards();
        Hide(vInfoTextEffect);
        Hide(vResultTextEffect);
    }

    void ShowRemaining(bool pSound)
    {
        // From the water or from outside one plays again from where one stood, and that is how far the yards count.
        var last = mOutOfBounds ? mStart : aPoints.Count > 0 ? aPoints[^1] : Node.Position;
        // HideYards switches this node off, so it has to be on again before its animation
        // restarts.
        vUIStageYardDistance.Node.Active = true;
        vUIStageYardDistance.SetYard((int)mRemainDistance, GetHeightFeets(last, mGoal), mGoal.Y >= last.Y, pSound);
        Restart(vUIStageYardDistance.vUIAnimControl);
    }

    static void Restart(UIAnimControl? pAnim)
    {
        if (!pAnim) return;
        // Clearing first makes a panel that is still active play from its beginning.
        pAnim.SetClearAnimState(true);
        pAnim.ActivateAnim();
    }

    static void Hide(Component pPanel)
    {
        // A panel that is not active is left alone, so hiding twice does no harm. The pattern
        // rules out null, and the second test asks the object's own conversion to bool.
        if (pPanel.Node.Get<UIAnimControl>() is { aActivate: true } anim && anim) anim.DeactivateAnim();
    }

    void HideYards()
    {
        Hide(vUIStageYardMeter);
        Hide(vUIStageYardDistance);
        if (vUIStageYardMeter.yardText) vUIStageYardMeter.yardText.Value = "";
        if (vUIStageYardDistance.vTextToPinYard) vUIStageYardDistance.vTextToPinYard.Value = "";
        if (vUIStageYardDistance.vTextHeightFeet) vUIStageYardDistance.vTextHeightFeet.Value = "";
        vUIStageYardDistance.Node.Active = false;
    }

    IEnumerator HandOver()
    {
        if (mGolfTour.aPlay.GetLastWords() is { } words) yield return words;
        if (mHole.aStaysOpen) yield break;
        // Passes false even for a holed ball: the celebration is over by now, so a recording
        // shortens these waits.
        yield return Phase(vPhaseThree, false);
        mHole.SetFade(true);
        yield return Phase(vPhaseFour, false);
    }

    IEnumerator SendTurnMsg()
    {
        // The turn may not end while its result is still being shown. If SetAnimate has finished
        // early, as after a missed putt while teaching, there is no wait.
        if (!mFinishAnimated) yield return global::Engine.Wait.Until(() => mFinishAnimated);
        EndChipIn();
        var end = NewTurnEnd(Node.Position, vBallModel is { } model && model ? model.Rotation : Quaternion.Identity);
        end.SetHoleIn(mHoleIn);
        end.SetTeeShot(mTeeShot);
        end.SetPuttingShot(mPuttingShot);
        end.SetOB(mOutOfBounds);
        end.SetDistance(mDistance);
        end.SetRemainDistance(mHoleIn ? 0 : mRemainDistance);
        if (vStageTester && vStageTester.aLogger) Logger.Log($"::::{end.vLogMessage}");
        if (!mHole.isTutorialEnd) mGolfTour.OnRecvMsg(end);
    }

    /// <summary>
    /// Holds what both ways of ending a turn share. It reads mHoleSeq, which SendTurnOverMsg
    /// therefore sets before anything else can lead here.
    /// </summary>
    TurnMsg NewTurnEnd(Vector3 pBall, Quaternion pRotation)
    {
        var end = new TurnMsg();
        end.SetTurnType(TurnMsg.ETurnType.EEnd);
        end.SetTurnEndType(TurnMsg.ETurnEndType.ECompleted);
        end.SetBallPosition(pBall);
        end.SetBallQuaternion(pRotation);
        end.SetHoleSeq(mHoleSeq);
        return end;
    }

    /// <summary>
    /// Needed on both ways out, since a turn can run out of time in the middle of a slowdown that
    /// UpdateChipInScale would otherwise have ended.
    /// </summary>
    void EndChipIn()
    {
        if (trailAnim) trailAnim.Set("Slow", false);
        if (!vChipInAnimator) return;
        // Its picture must not stay on the screen.
        vChipInAnimator.Rebind();
        vChipInAnimator.Enabled = false;
    }

    public void StartTurnOver(int pHoleSequence)
    {
        // Comes before the new coroutine, or a SendTurnMsg still waiting could report a second end
        // for the same turn.
        StopCoroutine();
        mSendTurn = Run(SendTurnOverMsg(pHoleSequence));
    }

    /// <summary>The time is up: says so, and ends the turn with the ball where it was.</summary>
    IEnumerator SendTurnOverMsg(int pHoleSequence)
    {
        EndChipIn();
        mHoleSeq = pHoleSequence;
        if (!aUpdatable)
        {
            ResetLines();
            lineRendControl.TrailOnOff(false);
        }
        ShowAnimText(Words.Of("Stage_TimeOver_Msg"), true, true);
        Sounds.Play("VOX_fail_reaction");
        if (SoundManager.main is { } sound) sound.PlayVox(55, 1, "timeover", 0, 0);
        yield return Seconds(1.5f);
        Hide(vResultTextEffect);
        // The notice of a lost line stays to be seen.
        vFadeScreen.Set("Active", !mHole.aPending);
        if (!mGolfTour.aMode.aIsAttempt) yield return Seconds(1);
        if (mGolfTour.aIsOnline && !mGolfTour.aMode.aIsAttempt)
        {
            // A room that is null counts as not connected.
            if (mGolfTour.aRoom is not { IsConnected: true })
            {
                mGolfTour.GetControlGolfHole()?.SetConnected(false);
                mGolfTour.ChangeNetState("Pending");
            }
            // Outside an attempt, an online player thus waits 1.5 + 1 + 5 = 7.5 seconds at most
            // before PendingStage is called. The wait after that has no limit and ends only with
            // aRecvTurnTimeOver.
            var until = Clock.Now + cSilence;
            yield return global::Engine.Wait.Until(() => mGolfTour.aRecvTurnTimeOver || Clock.Now > until);
            if (!mGolfTour.aRecvTurnTimeOver)
            {
                // Nobody looks at a dark screen without a word, for example while the disk is full.
                mHole.PendingStage(true, false);
                yield return global::Engine.Wait.Until(() => mGolfTour.aRecvTurnTimeOver);
                mHole.ResumeStage();
            }
        }
        if (!mHole.isTutorialEnd) ContinueTurnTimeOver();
    }

    /// <summary>
    /// Reports mStart instead of the ball's present place and sets no shot results such as distance
    /// or tee shot.
    /// </summary>
    public void ContinueTurnTimeOver() => mGolfTour.OnRecvMsg(NewTurnEnd(mStart, ballRocalRoot.LocalRotation));

    void SetHoleInAnimate()
    {
        Run(FlagDown());
        Sounds.Play("BE_hole_in");
        vStageFlag.FlagHide();
        // Effect index and sound number for the result: a birdie gives effect 1 and
        // BE_holein_result_01, par gives 0 and 02. Anything else, including no current hole, falls
        // to 0 and 03. In a rival's turn the effect is 0 whatever the result.
        var (effect, sound) = CurrentHole?.GetHoleInType() switch
        {
            EHOLEIN_TYPE.HoleInOne or EHOLEIN_TYPE.Albatross => (2, 1),
            EHOLEIN_TYPE.Eagle or EHOLEIN_TYPE.Birdie => (1, 1),
            EHOLEIN_TYPE.Par => (0, 2),
            _ => (0, 3),
        };
        ActiveHoleInEffect(true, mGolfTour.aIsRivalsTurn ? 0 : effect);
        Sounds.Play($"BE_holein_result_0{sound}");
        ShowFieldText();
    }

    IEnumerator FlagDown()
    {
        yield return Seconds(vFlagDownTime);
        // The page of an attempt stands over the cup until the next one begins, which puts it back.
        if (!mGolfTour.aMode.aIsAttempt) vStageFlag.FlagPickUp(false);
    }

    public void ActiveHoleInEffect(bool pActive, int pIndex = 0)
    {
        // An index past the list is logged and changes nothing, not even the flag. When switching
        // off, the index is ignored and the whole list goes dark.
        if (pActive && pIndex >= vHoleInEffect.Count)
        {
            Logger.LogError($"ActiveHoleInEffect invalid holein effect index. {this}");
            return;
        }
        if (pActive)
        {
            vHoleInEffect[pIndex].Position = mGoal;
            vHoleInEffect[pIndex].Active = true;
        }
        else foreach (var effect in vHoleInEffect) effect.Active = false;
        vStageFlag.FlagReset();
    }

    void ShowFieldText()
    {
        // StopBall calls this for a miss and SetHoleInAnimate for a holed ball, so the text comes
        // from one of them only.
        if (mGolfTour.aRecvMatchResult || CurrentHole is not { } hole) return;
        var text = ViewGroundText.GetInstance();
        ShowAnimText(text.GetText(mHoleIn, mPuttingShot, hole, mGroundSpec), false, mHoleIn);
        // A missed putt while teaching shows its text but stays silent.
        if (mHoleIn || !mPuttingShot || !mGolfTour.aMode.aTeaches) text.PlayTextSound(mHoleIn, mPuttingShot, hole, mGroundSpec);
    }

    void ShowAnimText(string pText, bool pTimeOver, bool pIsResult)
    {
        var (label, effect) = pIsResult ? (vResultText, vResultTextEffect) : (vInfoText, vInfoTextEffect);
        label.Value = pText;
        if (pTimeOver && vTimeOverObj) vTimeOverObj.Active = true;
        // An empty text still clears the label, but starts no animation.
        if (pText == "") return;
        // Results use 5 for time over, 2 in a mode that stays open, and otherwise the result's own
        // value, capped at 4. Plain notices go by the ground under the ball, and a missing ground
        // spec counts as type 0.
        effect.SetEffectData(pIsResult
            ? pTimeOver ? 5 : mHole.aMode.aStaysOpen ? 2 : Math.Min((int)(CurrentHole?.GetHoleInType() ?? EHOLEIN_TYPE.None), 4)
            : (GolfGroundSpec.EGROUND_TYPE)(mGroundSpec?.aGroundType ?? 0) switch
            {
                GolfGroundSpec.EGROUND_TYPE.Bunker => 1,
                GolfGroundSpec.EGROUND_TYPE.OB or GolfGroundSpec.EGROUND_TYPE.Hazards => 2,
                _ => 0,
            });
        Restart(effect.Node.Get<UIAnimControl>());
    }

    public void MatchResult()
    {
        lineRendControl.StopGuide();
        // Stopped before hiding, so that a running ShowYards does not bring the yards back.
        StopCoroutine();
        ActiveHoleInEffect(false);
        HideYards();
    }

    public void ClearText()
    {
        vInfoText.Value = vResultText.Value = "";
        if (vTimeOverObj) vTimeOverObj.Active = false;
        // Clears the state at once instead of playing the closing animation, as Hide does.
        foreach (var effect in (UITextEffectSwitch[])[vInfoTextEffect, vResultTextEffect])
            if (effect.Node.Get<UIAnimControl>() is { aActivate: true } anim && anim) anim.SetClearAnimState(true);
    }
}
