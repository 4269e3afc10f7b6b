namespace TeeSurge;

/// <summary>Where a championship stands for a player at a moment. Screens and server ask it, so they never differ.</summary>
/// <param name="aEnd">Of the present stage; before the first one its start.</param>
public readonly record struct ChampsClock(CHAMPS_STATUS aStatus, int aRound, int aSession, DateTime aEnd)
{
    public const int cQualifying = 1, cOpening = 2, cFinal = 3;
    const double cLongestCounting = 60, cPartOfStage = 20;

    /// <param name="pEntry">One for another championship counts as none.</param>
    /// <param name="pOpen">The server has counted the last stage.</param>
    public static ChampsClock Get(GMEventChampionShip? pEvent, ChampsInfo? pEntry, bool pOpen, DateTime pNow)
    {
        if (pEvent == null) return new(CHAMPS_STATUS.NONE, 0, 0, default);
        var stage = FindStage(pEvent, pNow);
        if (pEntry?.aEventUid != pEvent.aEventUid) pEntry = null;
        return stage with { aStatus = pOpen ? GetStatus(pEvent, stage, pEntry) : CHAMPS_STATUS.CALCULATING };
    }

    /// <summary>How long results are counted before and after each stage's end.</summary>
    public static double GetCountingSeconds(GMEventChampionShip pEvent)
    {
        var shortest = Math.Min(pEvent.aQualifyingTime, pEvent.aFinalTime);
        if (pEvent.aOpeningActivate) shortest = Math.Min(shortest, pEvent.aOpeningTime);
        return Math.Min(cLongestCounting, shortest / cPartOfStage);
    }

    /// <summary>Results are being counted, so nobody can enter or play.</summary>
    public static bool IsCounting(GMEventChampionShip pEvent, DateTime pNow)
    {
        var seconds = GetCountingSeconds(pEvent);
        var stage = FindStage(pEvent, pNow);
        return stage.aRound != 0 && (pNow.AddSeconds(seconds) > stage.aEnd || FindStage(pEvent, pNow.AddSeconds(-seconds)) is { aRound: > 0 } before && before.aEnd != stage.aEnd);
    }

    static ChampsClock FindStage(GMEventChampionShip pEvent, DateTime pNow)
    {
        var end = pEvent.aStartDate;
        if (pNow < end) return new(CHAMPS_STATUS.NOT_OPEN, 0, 0, end);
        for (var i = 1; i <= pEvent.aQualifyingCount; i++)
            if (pNow <= (end = end.AddSeconds(pEvent.aQualifyingTime))) return new(CHAMPS_STATUS.QUALIFYING, cQualifying, i, end);
        if (pEvent.aOpeningActivate && pNow <= (end = end.AddSeconds(pEvent.aOpeningTime))) return new(CHAMPS_STATUS.OPENING, cOpening, 1, end);
        return pNow <= (end = end.AddSeconds(pEvent.aFinalTime)) ? new(CHAMPS_STATUS.FINAL, cFinal, 1, end) : new(CHAMPS_STATUS.CHAMPS_END, 0, 0, end);
    }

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
