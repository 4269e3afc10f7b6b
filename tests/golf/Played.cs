/*
 * Builds the messages with which a scripted turn is played. ToShot makes a finished shot whose
 * ball already rests short of the cup, End makes the message that closes a turn, and Turn hands a
 * hole a new turn state. End and Turn carry a hole sequence that says which turn they belong to.
 */
namespace TeeSurge.Tests;

/// <summary>A shot as a test wants it to end; null lets the time run out.</summary>
sealed record Played(float Remain, bool Holed = false, bool Forfeit = false)
{
    public BallDragMsg ToShot(Vector3 cup)
    {
        // Remain is laid off along Z alone: a cup at Z 200 and a Remain of 5 put the ball at Z
        // 195.
        var rest = cup - new Vector3(0, 0, Remain);
        var shot = new BallDragMsg();
        shot.SetForceInfo(rest, default, default, 1000, true, CHECK_AIM_STATUS.GOOD, 0, default);
        shot.SetSimulateInfo(rest, 2, Holed, false, false, false, 100, Remain, default);
        shot.SetSplineInfo(new SplineInfo { aPoints = [rest], aHitPoints = [rest], aHitPointIndex = [0] });
        return shot;
    }

    public static TurnMsg End(Vector3 rest, bool holed, int sequence)
    {
        var end = new TurnMsg();
        end.SetTurnType(TurnMsg.ETurnType.EEnd);
        end.SetTurnEndType(TurnMsg.ETurnEndType.ECompleted);
        end.SetBallPosition(rest);
        end.SetHoleIn(holed);
        end.SetHoleSeq(sequence);
        return end;
    }
}

static class Turns
{
    public static void Turn(this GolfHole hole, int sequence, TurnMsg.ETurnState state)
    {
        var turn = new TurnMsg();
        turn.SetTurnState(state);
        turn.SetHoleSeq(sequence);
        hole.OnRecvMsg(turn);
    }
}
