/*
 * Turns the recorded events of a turn into the behaviours a replay runs, the same way for both
 * kinds of reply: StageDataBridge makes a message of each event, and the behaviour keeps the
 * event's frame.
 */
namespace TeeSurge;

/// <summary>Recorded turns as the stage plays them.</summary>
public static class RecordedTurns
{
    extension(CommunityReplayEventData pTurn)
    {
        public List<GolfBehaviour> aGolfBehaviourList => Behaviours(pTurn.Turn);
    }

    extension(HttpPacketReplayEventData pReply)
    {
        public List<GolfBehaviour> vReplayBehaviours => Behaviours(pReply.Turn);
    }

    static List<GolfBehaviour> Behaviours(List<TurnEvent> pEvents)
    {
        List<GolfBehaviour> behaviours = [];
        foreach (var told in pEvents)
        {
            // Whatever isn't a camera event must be a PlayEventData, or the cast throws.
            var message = told is CamEventData view ? StageDataBridge.GetCamEventMessage(view) : StageDataBridge.GetPlayEventMessage((PlayEventData)told);
            // Events without a message, such as a shot that fails IsPlayable, are left out; the
            // others keep their frames.
            if (message != null) behaviours.Add(GolfBehaviour.GetInstance(message, told.aFrame));
        }
        return behaviours;
    }
}
