namespace TeeSurge;

public sealed partial class GameUserData
{
    public GolfBox? aGolfBox { get; private set; }
    /// <summary>One bit for each slot that was filled since the boxes were last shown.</summary>
    public int aTempGetBoxSlot { get; private set; }

    public void SetGolfBox(GolfBox? pBox) => aGolfBox = pBox;

    /// <param name="pPinCount">-1 leaves the pins as they are.</param>
    public void SetGolfBox(int[]? pBoxIds, DateTime[]? pStartTimes, DateTime[]? pEndTimes, int pPinCount)
    {
        if (aGolfBox == null) return;
        if (pBoxIds != null && pStartTimes != null) aGolfBox.UpdateGolfBox(pBoxIds, pStartTimes, pEndTimes ?? []);
        if (pPinCount != -1) aGolfBox.UpdatePinCount(pPinCount);
    }

    public void AddTempGetBoxSlot(int pMask) => aTempGetBoxSlot |= pMask;
    public void ResetTempGetBoxSlot() => aTempGetBoxSlot = 0;

    /// <summary>Free boxes that wait.</summary>
    /// <param name="pMargin">Seconds around the first one's time that count as reached.</param>
    public int GetFreeBoxCount(double pMargin = 0)
    {
        if (aGolfBox == null) return 0;
        double interval = BoxSettingSpecTable.get.GetValue("FreeBoxTime"), passed = (TimeUtil.ServerUtcNow - aGolfBox.aFreeStartBoxTime).TotalSeconds;
        var count = (int)Math.Clamp(passed / interval, 0, BagRules.MostFree);
        return count == 0 && pMargin > 0 && Math.Abs(interval - passed) <= pMargin ? 1 : count;
    }

    public TimeSpan GetFreeBoxRemainTime() => aGolfBox == null
        ? TimeSpan.Zero : aGolfBox.aFreeStartBoxTime.AddSeconds(BoxSettingSpecTable.get.GetValue("FreeBoxTime")) - TimeUtil.ServerUtcNow;

    public bool IsRewardPinBox() =>
        aGolfBox?.aPinCount >= BagRules.Pins && (TimeUtil.ServerUtcNow - aGolfBox.aPinStartBoxTime_1).TotalSeconds >= BoxSettingSpecTable.get.GetValue("PinBoxTime");

    /// <summary>The first box that is ready but not opened.</summary>
    public GolfBoxSpec? GetForgetBag()
    {
        if (aGolfBox == null) return null;
        for (var i = 0; i < aGolfBox.aArrBoxId.Length; i++)
            if (aGolfBox.aArrBoxId[i] != 0 && aGolfBox.aArrStartBoxTime[i] != TimeUtil.InitDateTime && aGolfBox.aArrEndBoxTime[i] <= TimeUtil.ServerUtcNow)
                return GolfBoxSpecTable.get.GetSpec(aGolfBox.aArrBoxId[i]);
        return null;
    }
}
