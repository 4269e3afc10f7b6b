/*
 * Opens and closes the spin panel and moves the ball model between its button and the pad.
 * OpenSpinSetPanel and CloseSpinSetPanel start a MoveBall flight, and DirectSetBallPos puts the
 * ball down without one. Both ways end in Land, which makes the ball a child of its place.
 * isBallMoving and mFlight are shared with the basket, whose PickBallFromBasket starts the same
 * flight. A ball choice holds the game lock from ChooseBall until ChangeBall.
 */
using System.Collections;
using static TeeSurge.BallSpinMsg;
using static TeeSurge.UIStageInputReceiver;

namespace TeeSurge;

/// <summary>How the panel opens and closes: the ball flies from its button into the pad and back.</summary>
public sealed partial class UISetBallSpin
{
    const float cButtonScale = 0.28f, cFlightSpeed = 3, cHeight = 1021;

    /// <summary>
    /// True from the start of MoveBall to its landing; the panel neither opens nor closes
    /// meanwhile.
    /// </summary>
    bool isBallMoving;
    Routine? mFlight;
    Hold? mChoosing;

    /// <summary>
    /// The ball list shows only to the golfer in control, on a tee shot, in the sky view and
    /// outside attempt mode.
    /// </summary>
    bool IsAtTee => IsControl && vViewGolfHole is { aTeeShot: true, aViewType: EViewType.ESky, aMode.aIsAttempt: false };

    public void OnClickOpenSpinSetPanel()
    {
        if (aEnabled) OpenSpinSetPanel();
        else Alert();
    }

    /// <summary>Tells whoever can't act whose turn it is.</summary>
    void Alert()
    {
        if (vViewGolfHole is { aMode.aIsReplay: false } view) view.TurnAlert();
    }

    /// <summary>A finger on the pad.</summary>
    public void Touch(Vector2 pPlace)
    {
        if (IsControl) SetSpin(pPlace, false);
        else Alert();
    }

    void OpenSpinSetPanel()
    {
        if (isBallMoving || aIsOpen || vViewGolfHole is not { } view || !view) return;
        if (view.uIStageInputReceiver) view.uIStageInputReceiver.ClosePopups(UI_BE_POPUP.CHANGE_BALL);
        ShowPanel(IsAtTee);
        if (!IsControl && view.vUIChangeClub) view.vUIChangeClub.ShowButton(false, false);
        view.PopupGolfBallState();
        view.vUIWindArrowButton.PanelOnOff(false);
        Send(EAlarmType.EOpen);
    }

    /// <summary>Without the balls below it the panel is lower by their height, so the pad keeps its place in it.</summary>
    internal void ShowPanel(bool pWithBalls)
    {
        vBottomChangeBallArea.Active = pWithBalls;
        // The mark is placed before the flight starts, as it is the ball's target. The height
        // shrinks by the same difference that the mark moves.
        posBallPanelPosMark.Position = new(cMarkX, pWithBalls ? cMarkAtTee : cMark);
        vPopupRoot.Position = new(0, pWithBalls ? cControlPosition : cRemotePosition);
        vPopupRoot.Size = vPopupRoot.Size with { Y = cHeight - (pWithBalls ? 0 : cMarkAtTee - cMark) };
        ReadLimits(false);
        if (CurrentClub is { } club) uIBallSpinSetupPanel.currentClubImage.Sprite = Assets.Load<Sprite>(club.aClubIconName);
        uIBallSpinSetupPanel.animControl.Restart();
        mFlight = Run(MoveBall(posBallPanelPosMark, 1));
    }

    public void CloseSpinSetPanel(bool pForce, bool pSendState)
    {
        // A ball in flight turns the call away, forced or not.
        if (isBallMoving || !Node.ActiveInTree || !aIsOpen) return;
        // Without pSendState the panel closes quietly: neither the hole view nor the message
        // receiver is told.
        if (pSendState && vViewGolfHole) vViewGolfHole.CloseGolfBallState();
        if (pForce)
        {
            DirectSetBallPos(false);
            uIBallSpinSetupPanel.animControl.SetClearAnimState(true);
        }
        else
        {
            mFlight = Run(MoveBall(posBallButton, cButtonScale));
            uIBallSpinSetupPanel.animControl.DeactivateAnim();
        }
        if (pSendState) Send(EAlarmType.EClose);
    }

    public void OnClickClose()
    {
        if (!aEnabled)
        {
            Alert();
            return;
        }
        CloseSpinSetPanel(false, true);
    }

    /// <summary>Puts the ball on its button or into the pad at once.</summary>
    public void DirectSetBallPos(bool pAtPanel)
    {
        if (!Node.ActiveInTree || CurrentHole is not { } hole) return;
        Stop(mFlight);
        // A stopped flight never reaches its own reset, so the flag has to be cleared here or the
        // panel would stay blocked.
        isBallMoving = false;
        uIBallModel.ballModelRoot.UpdateUiBall(hole.aGolfer.aCurrentBallCode.ToString());
        Land(pAtPanel ? posBallPanelPosMark : posBallButton, pAtPanel ? 1 : cButtonScale);
        if (vViewGolfHole is { } view && view && view.uIStageInputReceiver) view.uIStageInputReceiver.InputOnOff(true);
    }

    void Land(Rect pPlace, float pScale)
    {
        var ball = uIBallModel.ballTransRoot;
        // As a child at zero offset the ball follows its place from now on, even when the panel
        // moves.
        ball.SetParent(pPlace.Node, false);
        ball.LocalPosition = default;
        ball.LocalScale = new(pScale);
    }

    /// <summary>
    /// A flight lasts a third of a second, as t grows by three times the frame time: at 60 frames a
    /// second that is 0.05 a frame and 20 frames.
    /// </summary>
    IEnumerator MoveBall(Rect pPlace, float pScale)
    {
        isBallMoving = true;
        var ball = uIBallModel.ballTransRoot;
        // Off the panels, which grow and shrink meanwhile.
        var (from, start) = (ball.Position, ball.LocalScale.X);
        ball.SetParent(Node, false);
        for (float t = 0; t < 1;)
        {
            // The cap lets the last step land exactly on the target, even after a long frame.
            t = Math.Min(1, t + Clock.Delta * cFlightSpeed);
            // The target is read anew in each frame because the panel may still be moving.
            ball.Position = Vector3.Lerp(from, pPlace.Node.Position, t);
            ball.LocalScale = new(start + (pScale - start) * t);
            yield return null;
        }
        Land(pPlace, pScale);
        isBallMoving = false;
        // The camera's data is captured only after a full flight in the aim state;
        // DirectSetBallPos skips this.
        if (vViewGolfHole is { vStageCamControl: { currentState: StageCamControl.CamState.Aim } camera } && camera) camera.CamptureCamData();
    }

    void ChooseBall(GolfCustomBall pBall)
    {
        // The lock is asked for last, so a ball that is used up or a missing tour leaves no hold.
        // While the lock can't be had, a second choice is ignored.
        if (!pBall.aIsDefaultBall && pBall.aBallCount <= 0 || !vGolfTour || GameLock.Hold(Node.Name, this) is not { } hold) return;
        mChoosing = hold;
        vGolfBagBallInventory.RefreshSelect(pBall.aBallCode);
        var message = new GolfBallChangeMsg();
        message.SetBallCode(pBall.aBallCode);
        vGolfTour.OnRecvMsg(message);
    }

    public void ChangeBall(GolfCustomBall? pBall)
    {
        // Ends the wait that ChooseBall began; a change that didn't start there has no hold to
        // give back.
        mChoosing?.Dispose();
        var open = aIsOpen;
        RecalcSpinValue(!open);
        // Puts the ball where the panel's state wants it and renews its look. The look comes from
        // the golfer's current ball code, not from pBall, so that code has to be set before this
        // call.
        DirectSetBallPos(open);
    }

    /// <summary>A touch on the balls while the other golfer plays.</summary>
    public void InvenPanelOnOff()
    {
        if (!IsControl && !aEnabled && vViewGolfHole is { aTeeShot: true }) Alert();
    }
}
