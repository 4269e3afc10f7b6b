/*
 * Changes between the sky, shot and putting views and refreshes the labels, timer and applause.
 * StartChangeView keeps one change at a time: it stops the running routine and starts ChangeView,
 * which records aViewType and then waits for ShowSky, ShowShot or ShowPutting. The last two open
 * the drag pad through ShowPad, and ShowSky closes it with StopPad. UpdateTimer, UpdateClubInfo
 * and CheckBallDist run from EachFrame and PlaceLabels from AfterFrame, whether or not a change is
 * under way.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The way between the view over the hole and the one behind the ball, and what both show in every frame.</summary>
public partial class ViewGolfHole
{
    const double cOtherTimer = 2000;

    Wait Seconds(float pSeconds) => ReservedObjPool.GetInstance().GetWaitForSeconds(pSeconds);

    void StartChangeView(EViewType pView, bool pForce = false)
    {
        // Stopped before the new one starts, or two routines would move the camera and switch the
        // same panels by turns.
        Stop(mChangeViewRoutine);
        mChangeViewRoutine = null;
        var routine = Run(ChangeView(pView, aTeeShot, pForce));
        // A routine that has ended by the time Run returns is not kept: its own reset of the
        // field, if it got that far, has already happened, and storing it now would leave a dead
        // routine there.
        if (!routine.Ended) mChangeViewRoutine = routine;
    }

    /// <summary>Forced, it shows the view even when it is shown already: a change that was cut short has left it half done.</summary>
    public IEnumerator ChangeView(EViewType pView, bool pTeeShot, bool pForce = false)
    {
        if (pView == aViewType && !pForce && !aMode.aTeaches) yield break;
        vUIToggleViewButton.MoveButton(false);
        var lie = pTeeShot ? GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Tee) : GetCurrentGroundSpec(GetBallPosition());
        // Set before the steps run, so the new view counts as shown while the camera still
        // travels. That is why a change stopped halfway needs pForce to be repeated.
        aViewType = pView;
        var steps = pView switch
        {
            EViewType.ESky => ShowSky(pTeeShot),
            EViewType.EShot => ShowShot(pTeeShot, lie),
            _ => ShowPutting(pTeeShot, lie),
        };
        yield return steps;
        mChangeViewRoutine = null;
    }

    /// <summary>
    /// Works in three stages: the pad closes and the camera starts at once, the guide line and
    /// marker follow after 0.3 seconds, and the buttons and labels come a second later, 1.3 seconds
    /// from the start.
    /// </summary>
    IEnumerator ShowSky(bool pTeeShot)
    {
        Sounds.Play("BE_skyview_zoomout");
        Sounds.Play("FE_click");
        StopPad();
        vStageCamControl.SetCamSetPos(aIsControl);
        yield return Seconds(0.3f);
        if (mTargetInfo is { } target) SimulationGuide(target.aSimulationTargetPos, true);
        aViewGolfBall.lineRendControl.LineRendOnOff(true);
        vUIStageAimMarker.Node.Active = true;
        vUIStageAimMarker.AimMarkerOnOff(true);
        vUIStageAimMarker.AligneMarkerPos();
        ShowAvatars(true, false, 2);
        CloseSpin();
        yield return Seconds(1);
        vUIShotGuideButton.SetActiveShotGuideButton(true);
        if (pTeeShot) SetUIChangeClub(true);
        if (aIsControl) vUIToggleViewButton.MoveButton(true);
        vUIStageYardGuage.Node.Active = true;
        vUIStageClubInfo.Node.Active = true;
        ShowWeather();
        // Has to follow the lines that activate the label and the marker, since UpdateClubInfo
        // returns at once while either is inactive.
        UpdateClubInfo();
        uIStageInputReceiver.SetUIPopupRayCast(false);
        ShowTurnMessage();
    }

    IEnumerator ShowShot(bool pTeeShot, GolfGroundSpec? pLie)
    {
        Sounds.Play("BE_takeshot_zoomin");
        if (aIsControl)
        {
            Sounds.Play("BE_click_takeshot");
            PlayVox(76, 2, "takeshot", 1);
        }
        vUIStageAimMarker.AimMarkerOnOff(false);
        HideLabels();
        ShowAvatars(false, false);
        aViewGolfBall.lineRendControl.LineRendOnOff(false);
        aViewGolfBall.lineRendControl.StopGuide();
        vUIShotGuideButton.SetActiveShotGuideButton(false);
        if (pTeeShot) SetUIChangeClub(false);
        CloseSpin();
        ShowTurnMessage();
        yield return Seconds(0.1f);
        var ready = false;
        // The pad opens in the callback and not after a fixed time, because ShowPad takes the
        // camera's rotation at that moment and measures the ball's model against it.
        vStageCamControl.SetCamAim(() =>
        {
            ready = true;
            ShowPad(pLie, vStageCamControl.mainCam.Node.Rotation, mTargetInfo?.aSimulationTargetPos ?? aCupPosition);
            // The backed-up path is put back only if it starts within 0.1 of the ball; one that
            // starts elsewhere belongs to another lie. It comes from aGolfHole, so a match here
            // also means that aGolfHole is not null.
            if (aBackupSplineInfo is { aPoints.Count: > 0 } rested && Vector3.Distance(rested.aPoints[0], GetBallPosition()) < 0.1f) aGolfHole!.AddSplineInfo(rested);
        });
        yield return Seconds(AimDuration);
        // A slow machine may still be on its way, perhaps since a change of view that was cut short: then that one's end counts.
        if (!ready) yield return Wait.Until(() => ready || vUIDragBall.aInitialized || aGolfHole == null);
        // One that was about to appear as the view changed would cover the arrow.
        ShowAvatars(false, true);
        if (aIsControl) vUIToggleViewButton.MoveButton(true);
    }

    IEnumerator ShowPutting(bool pTeeShot, GolfGroundSpec? pLie)
    {
        // With the fallback AimDuration of 0.4 this is 0.7 seconds where the mode reads the green
        // and 1.4 elsewhere.
        if (!aMode.aStaysOpen) yield return Seconds(AimDuration + (aMode.aReadsGreen ? 0.3f : 1));
        // At few frames a second the camera needs longer, and the pad would measure the ball on a moving picture.
        if (!vStageCamControl.aPuttingCamInit) yield return Wait.Until(() => vStageCamControl.aPuttingCamInit);
        if (aGolfHole == null) yield break;
        ShowPad(pLie, vStageCamMoveRoot.Rotation, aCupPosition);
        ShowTurnMessage();
    }

    float AimDuration => vStageCamControl.controlSetup is { } setup ? setup.aimDuration : 0.4f;

    void ShowPad(GolfGroundSpec? pLie, Quaternion pCamera, Vector3 pDestination)
    {
        // Without a hole or a chosen club the pad stays shut and PadOpened is not raised.
        if (aGolfHole == null || mTargetInfo is not { aCurrentClub: { } club } target) return;
        // The model's turn as seen from the camera, subtracted angle by angle and not composed as
        // quaternions. Without a model the angles are zero.
        var model = aViewGolfBall.vBallModel is { } shown && shown ? Turn.ToAngles(shown.Rotation) - Turn.ToAngles(pCamera) : default;
        vUIDragBall.SetDrag(true);
        vUIDragBall.Init(club.aGolfClubSpec.aCurl, GetBallPosition(), Turn.FromAngles(model), pCamera, pDestination, club, target.aCurrentBall, pLie, aTeeShot, aIsControl);
        uIStageInputReceiver.SetUIPopupRayCast(true);
        aEvents.PadOpened?.Invoke();
    }

    /// <summary>
    /// Goes further than HidePad by clearing the initialized state. ShowShot's wait also ends on
    /// aInitialized, so a pad left initialized would end that wait before the camera has arrived.
    /// </summary>
    void StopPad()
    {
        HidePad();
        vUIDragBall.SetInitialized(false);
    }

    void HidePad()
    {
        vUIDragBall.SetDrag(false);
        vUIDragBall.SetActiveArrowUI(false);
        vUIDragBall.SetActiveBall(false);
    }

    void ShowTurnMessage() => vUITurnAlertMsg.ChangeView(aViewType, !aIsControl && !aMode.aIsReplay);
    void ShowWeather() => vUIWindArrowButton.SetWeatherInformation(aWeatherType, aCurrentClub?.aGolfClubSpec);

    void HideLabels()
    {
        vUIStageClubInfo.Node.Active = false;
        vUIStageYardGuage.Node.Active = false;
    }

    void UpdateTimer()
    {
        if (aGolfHole is not { } hole || aMode.aIsReplay || aMode.aTeaches)
        {
            vUIPanelUpper.CheckTimer(false);
            return;
        }
        vUIPanelUpper.CheckTimer(hole.IsTimeCountDown);
        // CheckTimer above has been told of the countdown even during a shot or a pause; only the
        // number shown stands still.
        if (!hole.IsTimeCountDown || aIsShot || aPending) return;
        // The countdown is in milliseconds. With 8000 left, the golfer at this device reads 8
        // seconds, while anyone watching another golfer reads 10.
        var seconds = (float)((hole.aCurrentTimeCountDown + (aIsControl ? 0 : cOtherTimer)) / 1000);
        vUIPanelUpper.UpdateTimer(seconds, seconds / Math.Max(1, GameConfig.get.aTurnTimeOverSec));
    }

    void PlaceLabels()
    {
        // Comes before the test, so the camera position is kept up to date while the labels are
        // hidden too.
        UpdateCamPosition();
        if (!vUIStageClubInfo.Node.ActiveInTree || !vUIStageAimMarker.Node.ActiveInTree) return;
        var marker = vUIStageAimMarker.moveRoot.Position;
        var (corner, ceiling) = (vUIWindArrowButton.aReach, vUITurnAlertMsg.aLowerEdge);
        // Limits are set first, then positions; StayClearOf comes last, when both labels have been
        // placed for this frame.
        vUIStageClubInfo.LeaveRoom(corner, ceiling);
        vUIStageYardGuage.LeaveRoom(corner, ceiling);
        vUIStageClubInfo.SetMarkerPos(marker);
        vUIStageYardGuage.SetMarkerPos(marker);
        vUIStageClubInfo.StayClearOf(vUIStageYardGuage);
    }

    public void UpdateClubInfo()
    {
        if (!vUIStageClubInfo.Node.ActiveInTree || !vUIStageAimMarker.Node.ActiveInTree) return;
        if (mTargetInfo is not { aCurrentClub: { } club } info || aGolfHole is not { } hole) return;
        Vector3 ball = GetBallPosition(), target = info.aSimulationTargetPos;
        vUIStageClubInfo.SetInfo(club);
        vUIStageYardGuage.SetYard((int)aViewGolfBall.GetYards(ball, target, 100));
        // Looks straight down from sDrop above the target. If nothing is hit, or the ground there
        // has no spec, the label keeps its last text.
        if (RayToMap(target + sDrop, -Vector3.UnitY, float.PositiveInfinity, StageLayers.Aim) is { } hit && GetCurrentGroundSpec(hit) is { } ground)
            vUIStageYardGuage.SetGroundTypeInfo(ViewGroundText.GetInstance().GetGroundTypeText(ground), hit.aOutOfBounds);
        ShowWeather();

        if (hole.aGolfer.aGolfCustomBall is { aGolfBallSpec.aPowerGrade: > 0 } held)
        {
            var aimed = (int)MathF.Round(Vector3.Distance(ball, target) * 10) / 10;
            var excess = aimed - club.aGolfClubSpec.aPower;
            if (excess > 0)
            {
                // Shows only the part of the ball's power that the aim uses: 15 metres beyond the
                // club with a ball power of 10 counts as 10, or 10.9 yards, cut to 10.
                vUIStageYardGuage.SetGolfBallSkill("power_icon", (int)aGolfLine.MeterToYard(Math.Min(excess, GetBallPower(club, held))));
                return;
            }
        }
        // Reached when the ball has no power grade or the club alone is enough; it clears what an
        // earlier aim left.
        vUIStageYardGuage.SetGolfBallSkill(null, 0);
    }

    /// <summary>Tells the trail how far the ball has rolled, and the crowd when to clap.</summary>
    void CheckBallDist()
    {
        if (!aViewGolfBall.aUpdatable || aSplineInfo is not { aPoints.Count: > 0 } path) return;
        Vector3 ball = GetBallPosition(), first = path.aPoints[0], last = path.aPoints[^1];
        if (!aViewGolfBall.aIsRoll)
        {
            // The roll begins once the ball is as far from the start as the last hit point, or as
            // the path's end if there was no hit. After a hit 150 away, the trail changes at 150.
            var landing = path.aHitPoints.Count > 0 ? path.aHitPoints[^1] : last;
            if (Vector3.Distance(first, ball) >= Vector3.Distance(first, landing)) aViewGolfBall.SetTrailAnimTrigger("isRoll");
            return;
        }
        var whole = Vector3.Distance(first, last);
        // Straight distance still to go as a share of the whole: 40 left of 200 gives 0.2, so
        // progress is 0.8. A path shorter than 0.001 counts as finished, which avoids dividing by
        // zero.
        var ratio = whole < 1e-3f ? 0 : Vector3.Distance(ball, last) / whole;
        var progress = Math.Clamp(1 - ratio, 0, 1);
        aViewGolfBall.SetTrailState(progress);
        if (aViewGolfBall.aClapState == ViewGolfBall.CLAP_SOUND_STATE.NONE && !path.aHoleIn.aHoleIn)
        {
            aViewGolfBall.aClapState = ViewGolfBall.CLAP_SOUND_STATE.WAIT;
            // Fixed once, when the roll is first seen. At progress 0.8 with a percentage of 50 it
            // is 0.8 + 0.2 * 0.5 = 0.9, so the clap waits for half of the remaining way. A path
            // that ends in the cup never gets to WAIT here.
            aViewGolfBall.aConvValue = Math.Clamp(progress + ratio * GameConfig.get.aClapSoundPercent / 100, 0, 1);
        }
        if (aViewGolfBall.aClapState != ViewGolfBall.CLAP_SOUND_STATE.WAIT || progress < aViewGolfBall.aConvValue) return;
        // Set before the ground is checked, so a ball that ends on other ground is judged once and
        // stays silent.
        aViewGolfBall.aClapState = ViewGolfBall.CLAP_SOUND_STATE.CLAP;
        if (!aPuttingShot && GetCurrentGroundSpec(last) is { aGroundType: (int)GolfGroundSpec.EGROUND_TYPE.FairWay or (int)GolfGroundSpec.EGROUND_TYPE.Green })
            Sounds.Play("BE_crowd_clap");
    }
}
