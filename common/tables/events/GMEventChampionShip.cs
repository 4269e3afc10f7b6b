/*
 * Reads a championship's settings from its row's JSON content and works out where it stands.
 * CalculateRoundSession lays the qualifying sessions, the optional opening and the final end to
 * end from the start date, then stores the round, session and stage end that ChampsClock finds.
 * The queries for round, hole and remaining time answer from that stored state, so it has to be
 * recalculated to follow the clock; GetPrevRound does so itself, GetRoundRemainTimeStr on request.
 * IsChampsEnd and IsCloseEndTime compare the clock with the laid-out times instead.
 */
namespace TeeSurge;

/// <summary>A championship: some qualifying sessions, perhaps an opening round, and the final.</summary>
public sealed class GMEventChampionShip : GMEventSpec
{
    /// <summary>
    /// These have to equal the constants in ChampsClock, because aRound is filled from there and
    /// compared with them here.
    /// </summary>
    const int cNoRound = 0, cQualifying = 1, cOpening = 2, cFinal = 3;

    /// <summary>
    /// -1 means that nothing is recorded yet; FindStage gives 0 or more, so no real round can be
    /// taken for it.
    /// </summary>
    int mRound = -1, mSession = -1;
    DateTime mRoundEnd;

    /// <summary>What a session knows of the championship is out of date.</summary>
    internal static Action? aRoundChanged { get; set; }

    public int aId { get; }
    public int aQualifyingCount { get; }
    public int aQualifyingTime { get; }
    public bool aOpeningActivate { get; }
    public int aOpeningTime { get; }
    public int aOpeningUser { get; }
    public int aFinalTime { get; }
    public int aFinalUser { get; }
    public int aQualifyingHole { get; }
    public int aOpeningHole { get; }
    public int aFinalHole { get; }

    /// <summary>The entry fee of each division in coins.</summary>
    public List<int> aAdmissions { get; }

    /// <summary>The start, then the end of each session.</summary>
    public List<DateTime> aQualEndTimes { get; private set; } = [];

    public DateTime aOpeningStartTime { get; private set; }
    public DateTime aOpeningEndTime { get; private set; }
    public DateTime aFinalStartTime { get; private set; }
    public DateTime aFinalEndTime { get; private set; }
    public int aRound { get; private set; }
    public int aSession { get; private set; }

    public GMEventChampionShip(EventServerData pRow) : base(pRow)
    {
        var content = new EventContent(pRow.aContent);
        aId = content.GetInt("id");
        aQualifyingCount = content.GetInt("QualifyingCount");
        aQualifyingTime = content.GetInt("QualifyingTime");
        aOpeningActivate = content.GetInt("OpeningActivate") != 0;
        aOpeningTime = content.GetInt("OpeningTime");
        aOpeningUser = content.GetInt("OpeningUser");
        aFinalTime = content.GetInt("FinalTime");
        aFinalUser = content.GetInt("FinalUser");
        aQualifyingHole = content.GetInt("QualifyingHole");
        aOpeningHole = content.GetInt("OpeningHole");
        aFinalHole = content.GetInt("FinalHole");
        // The other members fall back to 0 when missing, but a championship without fees is
        // refused. Content that couldn't be parsed ends here too, since its dictionary is empty.
        aAdmissions = NumberList.Read(content.GetText("Admission") ?? throw new FormatException($"championship {aEventUid} has no \"Admission\""));
        CalculateRoundSession();
    }

    /// <summary>Finds the round and session of this moment. When either changes, the session's view of the championship is out of date.</summary>
    public void CalculateRoundSession()
    {
        // With 3 sessions of 3600 seconds this holds the start and the times 1, 2 and 3 hours
        // later. With 0 sessions the start alone remains, so the last entry is still the end of
        // qualifying. The cast keeps the product from overflowing int.
        aQualEndTimes = [.. Enumerable.Range(0, aQualifyingCount + 1).Select(i => aStartDate.AddSeconds((double)i * aQualifyingTime))];
        var start = aQualEndTimes[^1];
        if (aOpeningActivate)
        {
            aOpeningStartTime = start;
            aOpeningEndTime = start = start.AddSeconds(aOpeningTime);
        }
        // Without an opening round, start is still the end of qualifying, so the final follows
        // directly and the opening times keep their default value.
        aFinalStartTime = start;
        aFinalEndTime = start.AddSeconds(aFinalTime);

        (_, aRound, aSession, mRoundEnd) = ChampsClock.FindStage(this, TimeUtil.UtcNow);
        if (aRound == cQualifying) return;

        if (mRound == aRound && mSession == aSession) return;
        var first = mRound == -1 && mSession == -1;
        (mRound, mSession) = (aRound, aSession);
        if (first) return;
        aRoundChanged?.Invoke();
    }

    public int GetPrevRound()
    {
        CalculateRoundSession();
        // With an opening round, 3 gives 2, 2 gives 1, and both 1 and 0 give 1. Without one, 3
        // gives 1 and the rest 0.
        return aOpeningActivate ? Math.Max(1, aRound - 1) : aRound == cFinal ? cQualifying : cNoRound;
    }

    /// <summary>Whether the round ends in less than these seconds.</summary>
    public bool IsOverChampsTime(double pSeconds) => aRound != cNoRound && GetRoundRemainTime() < pSeconds;

    /// <summary>Negative once the round is over; -1 without a round.</summary>
    public double GetRoundRemainTime() => aRound == cNoRound ? -1 : (mRoundEnd - TimeUtil.UtcNow).TotalSeconds;

    public string GetRoundRemainTimeStr(bool pRefresh)
    {
        if (pRefresh) CalculateRoundSession();
        if (aRound == cNoRound) return "";
        var left = mRoundEnd - TimeUtil.UtcNow;
        return left <= TimeSpan.Zero ? Words.Of("Championship_RoundEnd") : StringBuilderUtil.get.GetTimeLeft(left);
    }

    public string GetRoundName(int pRound, int pSession)
    {
        // 0 asks for the stored round or session. If no round is stored either, the name falls
        // through to qualifying, session 1.
        if (pRound == 0) pRound = aRound;
        if (pSession == 0) pSession = aSession;
        if (pRound > cFinal) return "";
        if (pRound > cQualifying) return Words.Of("Championship_PopupRule_Round" + pRound);
        // The two joined texts serve as the format, so a {0} in either takes the session number.
        var format = $"{Words.Of("Championship_PopupRule_Round1")} {Words.Of("Championship_Qual_Rounds")}";
        return string.Format(format, Math.Max(1, pSession));
    }

    public bool IsChampsEnd() => TimeUtil.UtcNow >= aFinalEndTime;

    /// <summary>Whether a round or session is about to end, so that results are counted.</summary>
    public bool IsCloseEndTime()
    {
        var (now, seconds) = (TimeUtil.UtcNow, ChampsClock.GetCountingSeconds(this));
        bool Close(DateTime pEnd) => pEnd.AddSeconds(-seconds) <= now && now <= pEnd;
        // The first entry is the start and no session's end, so it is skipped. The opening's end
        // counts only when there is one: otherwise it is the smallest DateTime, and subtracting
        // seconds from it would throw.
        return Close(aFinalEndTime) || (aOpeningActivate && Close(aOpeningEndTime)) || aQualEndTimes.Skip(1).Any(Close);
    }

    public int GetCurrentHole() => aRound switch
    {
        cQualifying => aQualifyingHole,
        cOpening => aOpeningHole,
        cFinal => aFinalHole,
        _ => 0,
    };
}
