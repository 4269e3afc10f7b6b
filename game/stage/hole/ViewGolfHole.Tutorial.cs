/*
 * Runs the hole as a lesson. StartTutorialPlay hides the match panels and prepares either the
 * putting view or the aim marker, then leaves it to TutorialFadeIn to send the playing turn and
 * set the flags that let the golfer shoot. TutorialShowFlag and TutorialSetAim both go through
 * StartTutorialChipIn, which strikes a ready-made chip while aTutorialChipInShot is set and
 * otherwise puts the ball on the tee to wait. Target, wind and shot flags are the members that
 * ordinary turns use too, so these calls leave them changed.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A new player's first hole: it opens without an intro, and the tutorial decides what shows when.</summary>
public partial class ViewGolfHole
{
    const float cRingSize = 9.5f, cSkipButton = 230;
    static readonly Vector3 sFirstAim = new(-17.1f, 0.1f, 276.4f);

    bool aIsWindLesson => aMode is LessonMode { aIsWind: true };
    /// <summary>
    /// True once StartTutorialChipIn has run with the chip turned off; TutorialShowFlag clears it
    /// again.
    /// </summary>
    public bool aEndTutorialChipInShot { get; private set; }
    public Node? vChipInTutorial { get; private set; }

    /// <summary>The button that skips the lesson has its place beside the words over the course.</summary>
    void MakeRoomForSkip()
    {
        // With a centred pivot, 230 less width and a shift of 115 to the left keep the left edge
        // in place and free the room on the right. Each call takes another 230, so call it once
        // for a scene.
        var words = aViewGolfBall.vInfoTextEffect.Node.Rect!;
        words.Size -= new Vector2(cSkipButton, 0);
        words.Position -= new Vector2(cSkipButton / 2, 0);
    }

    public void StartTutorialPlay()
    {
        var ads = GameAdMobMgr.instance;
        // Init gets 0 when there is no MaintenanceChecker to ask.
        if (!ads.IsInit) ads.Init(MaintenanceChecker.Instance is { } checker && checker ? checker.aAdmobFlag : 0);
        if (aIsControl) uIStageInputReceiver.SetUIPopupRayCast(false);
        HideLabels();
        vUIWindArrowButton.Node.Active = false;
        ShowAvatars(false, true);
        if (aPuttingShot)
        {
            vUIStageAimMarker.Node.Active = false;
            vUIToggleViewButton.Node.Active = false;
            // A missed putt lies where it was hit from: a cut hides the leap.
            vStageCamControl.StartCamPuttingPos(TutorialManager._instance is { } tutorial && tutorial.IsPuttingEnd());
            aViewGolfBall.ResetLines();
            // Needs no pForce: while aMode teaches, ChangeView goes through its steps even if
            // putting is the view shown already.
            StartChangeView(EViewType.EPutting);
        }
        else PrepareTutorialAim();
        vUIPanelUpper.PanelOnOff(false);
        vUIPanelUpper.Node.Active = false;
        vStartPos.Rotation = Quaternion.Identity;
        Run(TutorialFadeIn());
    }

    void PrepareTutorialAim()
    {
        vUIChangeBall.Node.Active = false;
        vUIToggleViewButton.Node.Active = true;
        if (aIsControl)
        {
            vUIToggleViewButton.Init();
            vUIToggleViewButton.MoveButton(true);
        }
        // Elsewhere the spin panel's reset opens the touch area; here nothing of it shows.
        uIStageInputReceiver.InputOnOff(true);
        vUIStageAimMarker.Node.Active = true;
        vUIStageAimMarker.TutorialInit(cRingSize, aIsWindLesson);
        vUIStageAimMarker.AimMarkerOnOff(true);
        vUIStageAimMarker.TutorialArrowOnOff(false, new(0.3f));
        // Showing queues the message that places the marker, and hiding only switches off what is
        // seen. The message stays in the queue, so the marker is still placed by the next
        // ProcessMsg.
        TutorialShowAimMarker();
        TutorialHideAimMarker();
    }

    public void TutorialShowAimMarker()
    {
        // Older messages are refused first, so no earlier aim is handled ahead of the one queued
        // below.
        FlushMsg();
        vUIStageAimMarker.Node.Active = true;
        TutorialShowLine(!aIsWindLesson);
        vUIStageAimMarker.AimMarkerOnOff(true);
        // Without a way point for the wind lesson the marker goes to sFirstAim, as in the other
        // lessons.
        var aim = aIsWindLesson && aWindTutorialWayPoint is { } way && way ? way.Position : sFirstAim;
        var message = new AimMarkerMsg();
        message.SetUpdateInfo(default, Settled(Below(aim), aim), false);
        OnRecvMsg(message);
    }

    /// <summary>From close by, as the lesson on wind looks at its marker, the line of the flight would fill the screen.</summary>
    public void TutorialShowLine(bool pShow) => aViewGolfBall.lineRendControl.Node.Active = pShow;

    public void TutorialHideAimMarker()
    {
        TutorialShowLine(false);
        vUIStageAimMarker.AimMarkerOnOff(false);
    }

    IEnumerator TutorialFadeIn()
    {
        SetFade(false);
        // One frame where the mode stays open, else vHideHudTime and a second more: 1.5 seconds
        // with the default of 0.5.
        if (aMode.aStaysOpen) yield return null;
        else yield return Seconds(vHideHudTime + 1);
        yield return AnimateLoadingToolTip();
        // The golfer may have gone during the waits; then no turn is sent and aEnableShot stays as
        // it was.
        if (aGolfHole is not { } hole) yield break;
        aEvents.TurnOpened?.Invoke(hole);
        SendTurn(hole, TurnMsg.ETurnState.EPlaying);
        SetUIChangeClub(false);
        vUIShotGuideButton.SetActiveObj(false);
        (aEnableShot, aTurnIntro, aIsShot) = (true, true, false);
        HideLoadingToolTip();
    }

    /// <summary>Plays a chip into the cup again and again, until <see cref="TutorialSetAim"/>.</summary>
    public void TutorialShowFlag()
    {
        if (!aMode.aTeaches) return;
        (aTutorialChipInShot, aEndTutorialChipInShot) = (true, false);
        // Comes after the flags, because it reads aTutorialChipInShot to choose between chip and
        // tee.
        StartTutorialChipIn();
    }

    public void TutorialSetAim()
    {
        if (!aMode.aTeaches) return;
        aViewGolfBall.StopTutorialChipIn();
        aTutorialChipInShot = false;
        StartTutorialChipIn();
        vStageCamControl.TutorialSetAim();
    }

    public virtual void StartTutorialChipIn()
    {
        if (aGolfHole is not { } hole) return;
        var chips = aTutorialChipInShot;
        if (chips)
        {
            vChipInTutorial = Place("Pos_Tutorial");
            if (!vChipInTutorial)
            {
                // Returning here leaves ball, wind and target untouched.
                Logger.LogError($"vChipInTutorial is empty - {Node.Name}");
                return;
            }
        }
        else aEndTutorialChipInShot = true;
        (aTeeShot, aPuttingShot, aWindDirection, aWindForce) = (!chips, false, default, 0);
        var place = aGolfLine.FloorVector(chips ? vChipInTutorial!.Position : GetTeeBall());
        hole.SetBallPosition(place);
        var ground = chips ? GetCurrentGroundSpec(place) : GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Tee);
        mTargetInfo = GetTargetInfo(chips ? GetSinkingPoint(place) : place, aGolfLine.FloorVector(aCupPosition), ground, false, aTeeShot, true);
        // Without a target no shot is prepared, though the ball has been moved and the wind set to
        // zero by now.
        if (mTargetInfo is not { } target) return;
        aAimHitPoint = target.aSimulationTargetPos;
        vStageFlag.FlagPickUp(chips);
        Run(HoleEffect(false));
        if (aViewGolfBall.trailAnim is { } trail && trail) trail.Set("Tuto", chips);
        aViewGolfBall.ReadyShot(target.aStartPos, aAimHitPoint, chips ? Quaternion.Identity : GetTeeRotation(aAimHitPoint - GetTeeBall()), HeldBall);
        // A made-up drag with a PERFECT aim replaces the golfer's pull. The calls below pass this
        // one message along, and its aSplineInfo is taken as non-null, so SetSimulateInfo has to
        // come before AddSplineInfo.
        var message = new BallDragMsg();
        message.SetForceInfo(aAimHitPoint, default, new(0, 0, 1000), 1000, true, CHECK_AIM_STATUS.PERFECT, 0, default);
        SetShotCommandInfo(false, message, mDragInfo);
        SetSimulateInfo(message);
        hole.AddSplineInfo(message.aSplineInfo!);
        SetCamPhaseData(false, message);
        aIsShot = chips;
        // On the tee the work ends with aIsShot false and the ball ready for the golfer; only the
        // chip goes on to be struck.
        if (!chips) return;
        vUIPanelUpper.SetTimerSound(false, 0);
        Shot(false);
    }
}
