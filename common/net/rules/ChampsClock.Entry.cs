/*
 * Works out where one golfer stands in a championship. Get takes the stage from FindStage, ignores
 * an entry for a different event and replaces only the stage's status, which is CALCULATING until
 * the last stage is counted.
 */
namespace TeeSurge;

public readonly partial record struct ChampsClock
{
    /// <summary>The lowest one whose golfers may play.</summary>
    public const int cFirstDivision = 1002;

    /// <param name="pEntry">One for another championship counts as none.</param>
    /// <param name="pOpen">The server has counted the last stage.</param>
    public static ChampsClock Get(GMEventChampionShip? pEvent, ChampsInfo? pEntry, bool pOpen, DateTime pNow)
    {
        if (pEvent == null) return new(CHAMPS_STATUS.NONE, 0, 0, default);
        var stage = FindStage(pEvent, pNow);
        if (pEntry?.aEventUid != pEvent.aEventUid) pEntry = null;
        return stage with { aStatus = pOpen ? GetStatus(pEvent, stage, pEntry) : CHAMPS_STATUS.CALCULATING };
    }

    /// <summary>
    /// The null test must stay ahead of the arms that read pEntry. In the last two arms, an entry
    /// that isn't at cFinal gets OPENING_FAIL if aOpeningActivate is set, otherwise
    /// QUALIFYING_FAIL.
    /// </summary>
    static CHAMPS_STATUS GetStatus(GMEventChampionShip pEvent, ChampsClock pStage, ChampsInfo? pEntry) => pStage.aRound switch
    {
        0 => pStage.aStatus,
        _ when pEntry == null => CHAMPS_STATUS.NO_ENTER,
        cQualifying => pEntry.aCalculateResult == (int)CHAMPS_RESULT.PASS ? CHAMPS_STATUS.QUALIFYING_PASS : CHAMPS_STATUS.QUALIFYING,
        cOpening => pEntry.aRound < cOpening ? CHAMPS_STATUS.QUALIFYING_FAIL : CHAMPS_STATUS.OPENING,
        _ when pEntry.aRound == cFinal => CHAMPS_STATUS.FINAL,
        _ => pEvent.aOpeningActivate ? CHAMPS_STATUS.OPENING_FAIL : CHAMPS_STATUS.QUALIFYING_FAIL,
    };
}
