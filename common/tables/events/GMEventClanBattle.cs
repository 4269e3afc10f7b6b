/*
 * Holds the rounds of a clan battle season and finds the one for the present moment.
 * EventSpecTable.UpdateClanBattleSeasonSchedule calls ClearSchedule, then AddSchedule for each
 * round in order. Until then the list is null, and the current round is 0.
 */
namespace TeeSurge;

/// <summary>A season of clan battles. Its rounds are laid out when the battles' own table arrives.</summary>
public sealed class GMEventClanBattle(EventServerData pRow) : GMEventSpec(pRow)
{
    /// <summary>A round: the battle, then a pause for its results.</summary>
    public sealed class Schedule(int pRound, DateTime pBattleStart, DateTime pBattleEnd, DateTime pArrangeEnd)
    {
        public int aRound => pRound;
        public DateTime aBattleStartTime => pBattleStart;
        public DateTime aBattleEndTime => pBattleEnd;
        public DateTime aArrangeStartTime => pBattleEnd;
        public DateTime aArrangeEndTime => pArrangeEnd;

        public bool IsArrangeTime() => Contains(aArrangeStartTime, aArrangeEndTime);
        public TimeSpan GetRemainBattleTIme() => TimeUntil(aBattleEndTime);
    }

    List<Schedule>? mScheduleList;

    public int aAssetId { get; } = new EventContent(pRow.aContent).GetInt("asset_id");
    public IReadOnlyList<Schedule>? aScheduleList => mScheduleList;

    public void ClearSchedule() => mScheduleList = [];
    public void AddSchedule(Schedule pSchedule) => (mScheduleList ??= []).Add(pSchedule);

    public int CurrentRound => GetCurrentSchedule()?.aRound ?? 0;
    /// <summary>
    /// Asset 7 in round 3 gives 703, and 700 when no round is running. Rounds have to stay below
    /// 100, or they would run into the next asset's channels.
    /// </summary>
    public int CurrentChannel => aAssetId * 100 + CurrentRound;
    public bool AllRoundFinished => TimeUtil.UtcNow >= aEndDate;

    /// <summary>
    /// A round stays current through its pause. The next one starts just as the pause ends, and
    /// Contains leaves the end out, so neighbours don't overlap.
    /// </summary>
    public Schedule? GetCurrentSchedule() => mScheduleList?.Find(s => Contains(s.aBattleStartTime, s.aArrangeEndTime));

    public Schedule? GetScheduleByIdx(int pIdx)
    {
        if (mScheduleList == null) return null;
        if (pIdx >= 0 && pIdx < mScheduleList.Count) return mScheduleList[pIdx];
        Logger.LogErrorFormat("pIdx : {0}, count : {1}", pIdx, mScheduleList.Count);
        return null;
    }
}
