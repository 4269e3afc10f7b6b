/*
 * Keeps task counts per period in a ring of cHistoryLength entries, the newest still open.
 * UpdateHistroy opens a period and the Increment methods raise the counts in it. Period id and
 * ring index start and step together, so a period lies at its id modulo cHistoryLength, which
 * LogHistory relies on.
 */
namespace TeeSurge;

/// <summary>How much was updated in each of the last periods; the owner opens a new one.</summary>
public sealed class FrameUpdaterStatistics
{
    public const int cHistoryLength = 100;

    public struct UpdateInfo
    {
        public int mUpdateId, mItemUpdateCount, mRepeatTaskUpdateCount, mReservationTaskUpdateCount;

        public void Reset(int pUpdateId) => this = new() { mUpdateId = pUpdateId };
        public override readonly string ToString() =>
            $"UpdateInfo[{mUpdateId}](ItemUpdateCount:{mItemUpdateCount} RepeatTaskUpdateCount:{mRepeatTaskUpdateCount}, ReservationTaskUpdateCount:{mReservationTaskUpdateCount})";
    }

    int mLastUdpateId;

    public UpdateInfo[] aUpdateInfoHistory { get; } = new UpdateInfo[cHistoryLength];
    public int aHistoryIdx { get; private set; }

    public void Reset()
    {
        // One before the first, so that UpdateHistroy opens period 0 at index 0.
        mLastUdpateId = aHistoryIdx = -1;
        UpdateHistroy();
    }

    public void UpdateHistroy()
    {
        mLastUdpateId++;
        aHistoryIdx = (aHistoryIdx + 1) % cHistoryLength;
        aUpdateInfoHistory[aHistoryIdx].Reset(mLastUdpateId);
    }

    public void IncrementItemUpdateCount() => aUpdateInfoHistory[aHistoryIdx].mItemUpdateCount++;
    public void IncrementRepeatTaskUpdateCount() => aUpdateInfoHistory[aHistoryIdx].mRepeatTaskUpdateCount++;
    public void IncrementReservationTaskUpdateCount() => aUpdateInfoHistory[aHistoryIdx].mReservationTaskUpdateCount++;

    public void LogHistory()
    {
        List<UpdateInfo> past = [];
        // Leaves out the open period: at id 250 it takes 151 to 249, from slot 51 round to 49. One
        // more would reach slot 50, which the open period has taken over.
        for (var id = Math.Max(0, mLastUdpateId - 99); id < mLastUdpateId; id++) past.Add(aUpdateInfoHistory[id % cHistoryLength]);
        foreach (var info in past) Logger.Log(info);
        if (past.Count == 0) Logger.Log("no UpdateInfo");
        else Logger.Log($"average ItemUpdateCount:{Range(i => i.mItemUpdateCount)} RepeatTaskUpdateCount:{Range(i => i.mRepeatTaskUpdateCount)} ReservationTaskUpdateCount:{Range(i => i.mReservationTaskUpdateCount)}");

        string Range(Func<UpdateInfo, int> pCount) => $"{past.Average(pCount):F1}[{past.Min(pCount)}-{past.Max(pCount)}]";
    }

    /// <summary>
    /// Adding 99 modulo 100 is one step back: index 5 gives 4, index 0 gives 99.
    /// </summary>
    public void LogLastHistory() => Logger.Log(aUpdateInfoHistory[(aHistoryIdx + 99) % cHistoryLength]);
}
