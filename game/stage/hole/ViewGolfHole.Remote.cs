/*
 * Replays another golfer's messages on this view. RemoteSetShot brings view, pad and arrow into
 * the state for a shot and passes the message on; ActionBallDrag then runs RPCArrowDegree, which
 * waits for the arrow and calls Launch with the path in the message, without simulating it again.
 * RemoteSetMsg does the same for marker and camera messages, which need the sky view. The turn can
 * end during the waits, so aGolfHole is asked for again after them.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Shows what another golfer did: the same view, the same drag, the same stop of the arrow, the received path.</summary>
public partial class ViewGolfHole
{
    /// <summary>
    /// Seconds to wait for the arrow before the shot is let go in any case, shorter in a replay.
    /// </summary>
    const float cLongestArrow = 3, cReplayArrow = 0.5f;

    public virtual IEnumerator RemoteSetShot(BallDragMsg pMessage)
    {
        mBallSpinInfo.UpdateSpin(pMessage.aBallSpin);
        if (!aPuttingShot)
        {
            // A change broken off halfway leaves the view in between, so it counts like the sky
            // view and the shot view is set anew.
            var changing = StopChangeView();
            if (changing || aViewType == EViewType.ESky)
            {
                if (pMessage.aSplineInfo is { } path) UpdateAimMarkerPos(default, path.aAimPoint, true);
                yield return ChangeView(EViewType.EShot, aTeeShot, true);
            }
        }
        if (!vUIDragBall.aInitialized) yield return Wait.Until(() => vUIDragBall.aInitialized || aGolfHole == null);
        if (aGolfHole == null)
        {
            // The turn ended while waiting; the message is marked done although no shot follows.
            pMessage.DoneMessage();
            yield break;
        }
        if (!aPuttingShot && !vUIDirectionArrow.mIsActiveUI) OnRecvMsg(FinalDrag(pMessage, pMessage.aArrowDegree));
        if (!vUIDragBall.aDragable) vUIDragBall.SetDrag(true);
        OnRecvMsg(pMessage);
    }

    ForceVectorMsg FinalDrag(BallDragMsg pMessage, float pDegree)
    {
        var drag = new ForceVectorMsg();
        drag.SetMilliForce(pMessage.aRelativeMilliForce, 0, 0);
        drag.SetAimData(pDegree);
        // The distance is worked out anew from the pad position in the message, with the limits of
        // the pad here.
        drag.SetDistance(vUIDragBall.GetDistance(vUIDragBall.vUIStageAnimPad.FitPull(pMessage.aAnchoredInputPosition)), vUIDragBall.aSourceDistance, vUIDragBall.aMinDistance, vUIDragBall.aMaxDistance);
        drag.SetInputPosition(pMessage.aAnchoredInputPosition);
        return drag;
    }

    bool StopChangeView()
    {
        if (mChangeViewRoutine is not { Ended: false } running) return false;
        Stop(running);
        mChangeViewRoutine = null;
        return true;
    }

    public virtual IEnumerator RemoteSetMsg(IGolfMessage pMessage)
    {
        // Other kinds of message are left untouched.
        if (pMessage is not (AimMarkerMsg or CamSyncMsg)) yield break;
        vUISetBallSpin.CloseSpinSetPanel(true, true);
        vUIChangeClub.CloseAllPopup();
        if (StopChangeView() || aViewType == EViewType.EShot) yield return ChangeView(EViewType.ESky, aTeeShot, true);
        OnRecvMsg(pMessage);
    }

    /// <summary>Waits until the arrow here stands where the other golfer stopped it, then sends the ball off.</summary>
    IEnumerator RPCArrowDegree(BallDragMsg pMessage)
    {
        if (aPuttingShot && !(vStageCamControl.aPuttingCamInit && vUIDragBall.aInitialized))
            yield return Wait.Until(() => vStageCamControl.aPuttingCamInit && vUIDragBall.aInitialized);
        ActionForceVector(FinalDrag(pMessage, vUIDragBall.GetDegreeRotate(pMessage.aAnchoredInputPosition)));
        yield return Seconds(0.2f);
        if (aGolfHole is not { } hole) yield break;
        hole.CheckArrowDegree(true);
        if (vTEST_DELAY_TIME != 0) yield return Seconds(vTEST_DELAY_TIME);

        float tolerance = aPuttingShot ? DegreeDiffPutting : DegreeDiffShot, target = pMessage.aArrowDegree, began = Clock.Now, largest = 0;
        float? previous = null;
        var (noArrow, longest) = (false, aMode.aIsReplay ? cReplayArrow : cLongestArrow);
        while (true)
        {
            var angle = vUIDirectionArrow.GetArrowDegree();
            var waited = Clock.Now - began;
            if (previous is { } before)
            {
                // Once the time is up, it is enough that the target lies between the last two
                // angles.
                if (waited >= longest && target >= Math.Min(before, angle) && target <= Math.Max(before, angle)) break;
                largest = Math.Max(largest, Math.Abs(before - angle));
            }
            // The arrow moves in steps and may jump over the target, so having just passed it
            // counts too. With target 10, direction 1 and a largest step of 4, angles from 10 to
            // 14 have arrived.
            var arrived = vUIDirectionArrow.aArrowDirecton == 1 ? angle <= target && target <= angle + largest : angle - largest <= target && target <= angle;
            if (arrived || Math.Abs(target - angle) <= tolerance) break;
            noArrow = aPuttingShot && !vUIDirectionArrow.mIsActiveUI;
            // An angle outside the swing here is never passed.
            if (noArrow || waited > longest + vUIDirectionArrow.aHalfSwing) break;
            previous = angle;
            yield return Wait.Step;
        }

        CloseAllPopup();
        vUIDragBall.vUIStageCheckAim.SetMarkerPos(vUIDirectionArrow.GetAimTarget());
        vUIDragBall.OnRecvMsg(pMessage);
        yield return null;
        if (aGolfHole == null) yield break;
        vUIDragBall.vUIStageCheckAim.SetAimCheckText(vUIDirectionArrow.GetArrowDistRate(), aPuttingShot, noArrow);
        // Fills mDragInfo for this shot; the path that Launch uses is the one received.
        SetShotCommandInfo(aPuttingShot, pMessage, mDragInfo);
        Launch(pMessage, hole);
    }
}
