/*
 * Runs one golfer's turn as a state machine, normally from EWait through EIntro, EDrag and
 * EAnimated to EEnd. OnRecvMsg only queues messages; UpdateGame empties the queue each frame,
 * updates the states, sends what is kept and then counts the time. The constructor calls
 * BuildStates, since State needs a current state from then on. An end message is stored in
 * mTurnEnd before the transition, because EndTurn reads it on entry.
 */
namespace TeeSurge;

public sealed partial class GolfHole
{
    void BuildStates()
    {
        GolfHoleState wait = Add(GolfHoleEState.EWait), intro = Add(GolfHoleEState.EIntro), drag = Add(GolfHoleEState.EDrag);
        GolfHoleState animated = Add(GolfHoleEState.EAnimated), end = Add(GolfHoleEState.EEnd);
        // A reset or a replay begins a turn from anywhere.
        foreach (var state in new[] { wait, intro, drag, animated, end })
        {
            // EEnd gets no End transition of its own, so an end message that comes when the turn
            // is over has none to take.
            state.MakeTransition("Intro", intro);
            state.MakeTransition("Wait", wait);
            if (state != end) state.MakeTransition("End", end);
        }
        intro.MakeTransition("Drag", drag);
        drag.MakeTransition("Animated", animated);
        intro.EnterAction = BeginTurn;
        animated.EnterAction = () => aStruck = true;
        end.EnterAction = EndTurn;
        mStates.Init(wait);
    }

    GolfHoleState Add(GolfHoleEState pState)
    {
        var state = GolfHoleState.Create(pState);
        mStates.AddState(state);
        return state;
    }

    public void OnRecvMsg(IGolfMessage pMessage)
    {
        // An AliveMsg changes no state, so it is finished here instead of waiting for the next
        // frame.
        if (pMessage is not AliveMsg) mMessages.Enqueue(pMessage);
        else pMessage.DoneMessage();
    }

    /// <summary>
    /// Acts at once, past the queue; messages still waiting are handled by the next UpdateGame.
    /// </summary>
    public void ForceWaitState() => mStates.RecvTransition("Wait");

    /// <summary>Ends the turn for lack of time, once: the own clock and the server's may both ask for it.</summary>
    public void ForceTurnTimeOver()
    {
        if (mTimeOver) return;
        mTimeOver = true;
        var end = new TurnMsg();
        end.SetTurnType(TurnMsg.ETurnType.EEnd);
        end.SetTurnEndType(TurnMsg.ETurnEndType.ETimeOver);
        end.SetBallPosition(aBallPosition);
        end.SetBallQuaternion(aBallQuaternion);
        end.SetHoleSeq(aGolfTour.aView.aHoleSequence);
        // Given to the tour rather than to this hole's queue, so the time-out takes the tour's way
        // for turn messages.
        aGolfTour.OnRecvMsg(end);
    }

    /// <summary>One frame. Negative milliseconds leave the turn's timer alone.</summary>
    public void UpdateGame(double pMilliseconds)
    {
        while (mMessages.TryDequeue(out var message)) Handle(message);
        mStates.OnUpdate(Math.Abs(pMilliseconds));
        SendKept(Math.Abs(pMilliseconds));
        // Uses the absolute value, so time spent in EDrag adds up even when the countdown stands
        // still.
        if (State == GolfHoleEState.EDrag) aElasedTime += Math.Abs(pMilliseconds);
        // CanShot reads this: after an untimed frame a shot is allowed even with no time left.
        mTimed = pMilliseconds >= 0;
        // Online the countdown already runs in the intro, but only EDrag can time out. A turn that
        // enters EDrag with 0 left therefore ends in that frame if the golfer is controlled here.
        var counts = State == GolfHoleEState.EDrag || aGolfTour.aIsOnline && State == GolfHoleEState.EIntro;
        if (!mTimed || !counts) return;
        aCurrentTimeCountDown = Math.Max(0, aCurrentTimeCountDown - pMilliseconds);
        // The end of the other golfer's turn comes from the server.
        if (aCurrentTimeCountDown <= 0 && State == GolfHoleEState.EDrag && (!aGolfTour.aIsOnline || aControlType == Golfer.ECONTROL_TYPE.CONTROL))
            ForceTurnTimeOver();
    }

    void Handle(IGolfMessage pMessage)
    {
        switch (pMessage)
        {
            case TurnMsg { aTurnType: TurnMsg.ETurnType.EStart, aTurnState: TurnMsg.ETurnState.EIntro }:
                mStates.RecvTransition("Intro");
                break;
            case TurnMsg { aTurnType: TurnMsg.ETurnType.EStart, aTurnState: TurnMsg.ETurnState.EPlaying }:
                mStates.RecvTransition("Drag");
                break;
            case TurnMsg { aTurnType: TurnMsg.ETurnType.EEnd } end:
                // Must come before the transition, whose entry action EndTurn returns without
                // doing anything when this is null.
                mTurnEnd = end;
                mStates.RecvTransition("End");
                break;
            case BallDragMsg { aCanShot: true }:
                mStates.RecvTransition("Animated");
                break;
        }
        pMessage.DoneMessage();
    }

    void BeginTurn()
    {
        aSyncRandom.RandomizeStatic(mRandomSeed);
        aElasedTime = 0;
        mTimeOver = aStruck = false;
        // Set on each entry to EIntro, so a replay or reset also starts with the full time.
        aCurrentTimeCountDown = aGolfTour.GetTurnTime();
    }

    void EndTurn()
    {
        if (mTurnEnd is not { } end) return;
        // Cleared so that a later entry into EEnd can't apply the same end twice.
        mTurnEnd = null;
        aBallPosition = end.aBallPosition;
        aBallQuaternion = end.aBallQuaternion;
        aHoleIn = end.aHoleIn;
        // Measured here, because the end of a turn without a shot names no distance.
        aRemainDistance = aHoleIn ? 0 : aGolfTour.GetYardsToCup(aBallPosition);
        // Comes last, because the tour is handed this hole and should find the ball, cup and
        // distance of the finished turn.
        aGolfTour.OnTurnEnd(this, end);
    }
}
