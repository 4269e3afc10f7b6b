namespace TeeSurge;

/// <summary>The events of one turn as a text: "type:who:when:how" for each, joined by "|" and packed.</summary>
public static class Recording
{
    const int cFirstCamera = (int)CAM_EVENT_TYPE.MOVE;

    public static List<GolfBehaviour> Read(string? pPacked)
    {
        List<GolfBehaviour> behaviours = [];
        foreach (var text in Packed.Unpack(pPacked ?? throw new FormatException("no recording"), Packed.cRecording).Split('|'))
        {
            if (text.Split(':') is not [var type, ..] pieces || pieces.Length < 4) continue;
            if ((int)ParseUtil.Strict(type, typeof(int))! < cFirstCamera)
            {
                if (PlayEventData.GetInstance(pieces) is { } play && StageDataBridge.GetPlayEventMessage(play) is { } message)
                    behaviours.Add(GolfBehaviour.GetInstance(message, play.aFrame));
            }
            else if (CamEventData.GetInstance(pieces) is { } camera && StageDataBridge.GetCamEventMessage(camera) is { } view)
                behaviours.Add(GolfBehaviour.GetInstance(view, camera.aFrame));
        }
        return behaviours;
    }

    public static string Write(IEnumerable<TurnEvent> pEvents) => Packed.Pack(string.Join('|', pEvents.Select(e => e.ToText())));
}
