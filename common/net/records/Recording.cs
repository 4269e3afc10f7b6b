/*
 * Converts the events of a turn to packed text and back: Read unpacks, splits and picks the event
 * class by its type number, while Write joins each event's ToText and packs the result.
 */
namespace TeeSurge;

/// <summary>The events of one turn as a text: "type:who:when:how" for each, joined by "|" and packed.</summary>
public static class Recording
{
    const int cFirstCamera = (int)CAM_EVENT_TYPE.MOVE;

    public static List<TurnEvent> Read(string? pPacked)
    {
        List<TurnEvent> events = [];
        foreach (var text in Packed.Unpack(pPacked ?? throw new FormatException("no recording"), Packed.cRecording).Split('|'))
        {
            // A piece with fewer than four parts is skipped, so an empty recording yields an empty
            // list.
            if (text.Split(':') is not [var type, ..] pieces || pieces.Length < 4) continue;
            TurnEvent? read = (int)ParseUtil.Strict(type, typeof(int))! < cFirstCamera ? PlayEventData.GetInstance(pieces) : CamEventData.GetInstance(pieces);
            if (read != null) events.Add(read);
        }
        return events;
    }

    public static string Write(IEnumerable<TurnEvent> pEvents) => Packed.Pack(string.Join('|', pEvents.Select(e => e.ToText())));
}
