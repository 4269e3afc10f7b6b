/*
 * Holds the current and the previous championship, built from the strings the server sends, and
 * compares them with each other and with what the account's preferences remember. SetChampsInfo
 * and TakeLobbyInfo bring in new strings, and the small properties read the current one with a
 * fallback when there is none. CheckPrevData tells whether the finished championship still has to
 * be shown, and SavePrevChampsInfo records it as shown, so the save belongs after the showing.
 */
namespace TeeSurge;

/// <summary>The player's championship: where the player stands and what was last shown of it.</summary>
public sealed partial class GameChampsData
{
    const int cQualifying = 1, cFinal = 3;
    const int cFailed = 1, cPassed = 2;
    const string cEventKey = "champs_eventUid";

    /// <summary>
    /// One table drives the saving and both comparisons, so a field added here is covered by all
    /// three. Renaming a key makes the value saved under the old one read as 0.
    /// </summary>
    static readonly (string Key, Func<ChampsInfo, int> Get)[] sStored =
    [
        ("champs_season", i => i.aSeason), ("champs_round", i => i.aRound), ("champs_session", i => i.aSession), ("champs_result", i => i.aCalculateResult),
    ];

    /// <summary>Written by replies; both end with a round or session.</summary>
    public bool mServerOpen { get; set; }
    /// <inheritdoc cref="mServerOpen"/>
    public bool mEventActive { get; set; }

    /// <summary>The player's results by round and session, written one after the other.</summary>
    public Dictionary<string, CHAMPS_RESULT> mMyChampsResult { get; set; } = [];

    public ChampsInfo? aCurChampsInfo { get; private set; }
    public ChampsInfo? aPrevChampsInfo { get; private set; }

    public int aDivision => aCurChampsInfo?.aDivision ?? 0;
    public int aRound => aCurChampsInfo?.aRound ?? 0;
    public int aSession => aCurChampsInfo?.aSession ?? 0;
    /// <summary>
    /// -1 keeps a missing championship apart from a result of 0.
    /// </summary>
    public int aCalResult => aCurChampsInfo?.aCalculateResult ?? -1;

    public string aDivisionName => aDivision switch
    {
        1 => Text("Rookie"),
        2 => Text("Pro"),
        3 => Text("Expert"),
        4 => Text("Master"),
        _ => "",
    };

    static string Text(string pDivision) => Words.Of("Championship_Division_" + pDivision);

    /// <summary>
    /// Round 2, session 1 is looked up as "21"; a key that isn't there gives NONE.
    /// </summary>
    public CHAMPS_RESULT GetResult(int pRound, int pSession) => mMyChampsResult.GetValueOrDefault($"{pRound}{pSession}", CHAMPS_RESULT.NONE);

    /// <param name="pPrevious">None keeps the one before.</param>
    public void SetChampsInfo(string? pCurrent, string? pPrevious)
    {
        aCurChampsInfo = string.IsNullOrEmpty(pCurrent) ? null : new(pCurrent);
        if (!string.IsNullOrEmpty(pPrevious)) aPrevChampsInfo = new(pPrevious);
    }

    public void TakeLobbyInfo(HttpPacketLobbyInfo pNews)
    {
        SetServerData(pNews.aChampsScores);
        // A lobby reply without a championship must not reach SetChampsInfo, which would clear the
        // current one.
        if (!string.IsNullOrEmpty(pNews.aCurrentChamps)) SetChampsInfo(pNews.aCurrentChamps, null);
        if (pNews.aChampsMyScores is { } own) mMyChampsResult = own;
        mServerOpen = pNews.aOpen;
    }

    public void InitChamps()
    {
        (aCurChampsInfo, aPrevChampsInfo) = (null, null);
        SetServerData(null);
    }

    public CHAMPS_STATUS aChampsStatus => ChampsClock.Get(EventSpecTable.get.GetActiveChampionShipEvent(), aCurChampsInfo, mServerOpen || mEventActive, TimeUtil.UtcNow).aStatus;

    /// <summary>The last finished championship is not the one that this device showed last.</summary>
    public bool CheckPrevData()
    {
        if (aPrevChampsInfo is not { } last) return false;
        // A field that is 0 in the finished championship doesn't count as a difference: with round
        // 0 and a saved 3, the other fields decide.
        return last.aEventUid != Stored(cEventKey) || sStored.Any(field => field.Get(last) is not 0 and var value && value != Stored(field.Key));
    }

    public void SavePrevChampsInfo()
    {
        if (aPrevChampsInfo is not { } last || GolfPlayerPref.aAccount is not { } account) return;
        account.Set(cEventKey, last.aEventUid);
        foreach (var (key, get) in sStored) account.Set(key, get(last));
    }

    static int Stored(string pKey) => GolfPlayerPref.aAccount?.GetInt(pKey) ?? 0;

    /// <summary>The current championship needs to be looked at anew.</summary>
    public bool CheckChampsChange()
    {
        if (aCurChampsInfo is not { } current) return false;
        if (aPrevChampsInfo is not { } last || last.aEventUid != current.aEventUid) return true;
        if (sStored.Any(field => field.Get(last) is not 0 and var value && value != field.Get(current))) return true;
        // Reached only when the event and the non-zero fields agree. A pass asks for a new look in
        // whatever round, a failure only below round 3.
        return last.aCalculateResult == cPassed || last.aCalculateResult == cFailed && last.aRound < cFinal;
    }
}
