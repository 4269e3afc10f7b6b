/*
 * Marks how the player fares in each round of the active event. ChampionShipRoundHighlightLine
 * decides which marks this event needs and gives each its round and session. A mark then names
 * itself, gets its state from GetState and turns on the one node that belongs to it.
 */
namespace TeeSurge;

/// <summary>One round on the way to the final: still to come, on, lost or passed.</summary>
public sealed class ChampionShipRoundHighlight : Component
{
    /// <summary>
    /// The values are indexes into vStateObj, so their order must match the order of the nodes
    /// there.
    /// </summary>
    public enum CHAMPS_STATE { WAITING, PROGRESS, FAIL, PASS }

    public Text vText = null!;
    /// <summary>One for each state.</summary>
    public List<Node> vStateObj = [];

    public void Init(int pRound, int pSession)
    {
        vText.Value = Words.Of((pRound, pSession) switch
        {
            (ChampsClock.cQualifying, >= 1 and <= 3) => $"Championship_Progress_Q{pSession}",
            (ChampsClock.cOpening, _) => "Championship_Progress_Opening",
            (ChampsClock.cFinal, _) => "Championship_Progress_Final",
            _ => "Common_None",
        });
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        var state = (int)GetState(current, GameUserData.main.aChampsData.GetResult(pRound, pSession), pRound, pSession);
        for (var i = 0; i < vStateObj.Count; i++) vStateObj[i].Active = i == state;
    }

    public static CHAMPS_STATE GetState(GMEventChampionShip pEvent, CHAMPS_RESULT pResult, int pRound, int pSession)
    {
        // A result that is already known goes before any comparison with the event's present
        // round.
        if (pResult == CHAMPS_RESULT.PASS) return CHAMPS_STATE.PASS;
        if (pResult == CHAMPS_RESULT.FAIL || !pEvent.IsAvailable()) return CHAMPS_STATE.FAIL;
        // Sessions count only while they follow each other.
        var order = pRound.CompareTo(pEvent.aRound) is not 0 and var rounds ? rounds : pRound == ChampsClock.cQualifying ? pSession.CompareTo(pEvent.aSession) : 0;
        // While the event is in qualifying session 2, a session 1 without a result is lost,
        // session 2 is on and session 3 waits.
        return order switch { 0 => CHAMPS_STATE.PROGRESS, > 0 => CHAMPS_STATE.WAITING, _ => CHAMPS_STATE.FAIL };
    }
}

/// <summary>All rounds side by side.</summary>
public sealed class ChampionShipRoundHighlightLine : Component
{
    const int cSessions = 3;

    /// <summary>Three qualifying sessions, the opening round, the final.</summary>
    public List<ChampionShipRoundHighlight> vRoundHighlight = [];

    public void Init()
    {
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        for (var i = 0; i < vRoundHighlight.Count; i++)
        {
            var mark = vRoundHighlight[i];
            // The first three marks follow the number of qualifying sessions, the fourth needs an
            // opening round, and those after it are always shown.
            mark.Node.Active = i < cSessions ? i < current.aQualifyingCount : i > cSessions || current.aOpeningActivate;
            // Indexes 0 to 2 become sessions 1 to 3 of qualifying; index 3 becomes round 2 and
            // index 4 round 3, both with session 1.
            if (mark.Node.Active) mark.Init(i < cSessions ? ChampsClock.cQualifying : i - 1, i < cSessions ? i + 1 : 1);
        }
    }
}
