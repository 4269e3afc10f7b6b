/*
 * Keeps one start and one end time per phase in two arrays indexed by TimeType, and turns them
 * into milliseconds when SendStartLog runs. That report goes out once, and after it, or after the
 * end of Total, no more times are taken. Maps are measured apart from this: SetPrevMapLog
 * remembers a map and the time, and SendMapLog reports the time since then and forgets the map.
 */
namespace TeeSurge;

/// <summary>Measures the phases of the start and the loading of maps, and reports them to the game server.</summary>
public sealed partial class StartLogManager : MonoSingleton<StartLogManager>
{
    public enum TimeType
    {
        /// <summary>
        /// The order matters: each value is an index into the time arrays and the report.
        /// SendStartLog sums what stands before Total, and Max, as the last, gives the arrays their
        /// length.
        /// </summary>
        AppsFlyer, ScenePrepare, Maintenance, AdMob, AssetBundle, DataLoading, FacebookLogin, QuorraLogin, LocalPrice, LobbyLogin, ServerSpecData, CenterLogin,
        PlatformInfo, SpecData, TransitionScene, LobbyScene, TutorialScene, Total, Max,
    }

    public enum Maptype { Invalid = -1, Tour, Champs }

    const string cStartType = "cWriteStartLog_StartType";

    readonly double?[] mStartTimes = new double?[(int)TimeType.Max], mEndTimes = new double?[(int)TimeType.Max];
    bool mAlreadySent;
    Maptype mPrevMapType = Maptype.Invalid;
    int mPrevMapId, mHttpType;
    double mPrevStartTime;

    static CenterSocketIOClient? Lobby => GameNetworkManager.sMain is { } network ? network.vCenterIOClient : null;

    public void SetStartTime(TimeType pType) => Set(mStartTimes, pType);
    public void SetEndTime(TimeType pType) => Set(mEndTimes, pType);

    /// <summary>The first call counts, and none after the start was over.</summary>
    void Set(double?[] pTimes, TimeType pType)
    {
        if (!mAlreadySent && mEndTimes[(int)TimeType.Total] == null) pTimes[(int)pType] ??= Clock.RealNow;
    }

    /// <summary>Milliseconds; -1 for a phase that wasn't measured.</summary>
    public int getElapsedTime(TimeType pType) =>
        mStartTimes[(int)pType] is { } start && mEndTimes[(int)pType] is { } end ? Math.Max(0, (int)((end - start) * 1000)) : -1;

    public void SendStartLog()
    {
        if (mAlreadySent) return;
        mAlreadySent = true;
        int[] times = [.. Enumerable.Range(0, (int)TimeType.Max).Select(t => getElapsedTime((TimeType)t))];
        Logger.Log("!!!!!!!!!!!!!!!!!!!!! Total elapsed = " + times[(int)TimeType.Total]);
        Logger.Log("Milliseconds: " + string.Join(", ", times.Select((time, i) => $"{(TimeType)i} {time}")));
        // The sum leaves out Total itself and the -1 of unmeasured phases: 1200, -1 and 300 give
        // 1500.
        if (Lobby is { } lobby) lobby.OnRequestWriteStartLog(times, times[..(int)TimeType.Total].Where(t => t > 0).Sum());
        Preferences.Set(cStartType, 1);
    }

    public void SetPrevMapLog(Maptype mapType, int mapId, int httpType) => (mPrevMapType, mPrevMapId, mHttpType, mPrevStartTime) = (mapType, mapId, httpType, Clock.RealNow);
    public void ClearPrevMapLog() => mPrevMapType = Maptype.Invalid;

    /// <param name="httpType">-1 when the map was not in the cache.</param>
    public void SendMapLog(int httpType, bool finished, float addTime)
    {
        // Only the size of httpType must match, so a map remembered with 1 is still reported when
        // it ends with -1.
        if (mPrevMapType != Maptype.Invalid && Math.Abs(httpType) == Math.Abs(mHttpType))
        {
            var elapsed = Math.Max(0, (int)((Clock.RealNow - mPrevStartTime + addTime) * 1000));
            if (finished) Logger.Log($"SendMapLog: elapsed = {elapsed}, httpType = {httpType}");
            if (Lobby is { } lobby) lobby.OnRequestWriteMapLog((int)mPrevMapType, mPrevMapId, elapsed, finished, httpType);
        }
        // Forgotten even when nothing was reported, so one SetPrevMapLog leads to one report at
        // most.
        ClearPrevMapLog();
    }
}
