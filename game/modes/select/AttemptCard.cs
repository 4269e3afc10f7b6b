using System.Collections;

namespace TeeSurge;

/// <summary>The card of an event with one hole, which leads straight to its tee.</summary>
public abstract class AttemptCard : EventCard
{
    protected abstract EventUser? aUser { get; }
    protected abstract HttpPacket Enter(HttpClient pServer);
    protected abstract AttemptMode NewMode();

    protected override int aFreeShot => aUser?.aFreeShot ?? 0;
    protected sealed override int aPayShot => aUser?.aPayShot ?? 0;
    protected sealed override void Play() => EventHole.Fetch(this, aChannel, mMap.Course, mMap.Hole, () => Run(Go()));

    /// <summary>The server puts the golfer into this season's group.</summary>
    IEnumerator Go()
    {
        using var ask = this.Ask(Enter);
        yield return ask;
        if (ask.aReply == null)
        {
            var isOver = ask.aCode is ERRCODE.LONGDRIVE_SEASON_OVER or ERRCODE.PUTT_SEASON_OVER;
            if (ask.aCode is not (ERRCODE.NO_SERVER or ERRCODE.NOT_SENT or ERRCODE.LONGDRIVE_REFUSED or ERRCODE.PUTT_REFUSED)) UIPopupComm.MessageBox("", isOver ? "Common_Event_End_Msg" : "LongDriver_No_Available");
            yield break;
        }
        ask.Dispose(); // the way to the stage has one of its own
        GolfFront.ToStage(new(NewMode(), aGolfers: 1));
    }
}
