/*
 * Keeps one numbered slot per download in the stored preferences: start, pauses and end are
 * written as small JSON texts, and the end moves on to the next slot. LoadLog later walks through
 * the slots, makes a flat record of each and sends it, then clears them all. A slot with a start
 * but no end is a download that was cut short. SetStartLog must come before SetEndLog, since a
 * slot without a start isn't sent.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>Records how content downloads went, also those that the end of the program cut short, until the lobby sends them.</summary>
public sealed partial class GameBundleLogger
{
    const string cTime = "yyyy-MM-dd HH:mm:ss";

    static GameBundleLogger? sInstance;
    static GameBundleLogger() => Loop.Resetting += () => sInstance = null;

    readonly GolfBundleLogPref aGolfBundleLogPref = new();

    public static GameBundleLogger GetInstance() => sInstance ??= new();

    /// <summary>
    /// Read from the preferences at each use, so a new run goes on with the slot that the last one
    /// left open.
    /// </summary>
    int Index => aGolfBundleLogPref.GetLogIndex();

    public bool IsDownLoading() => aGolfBundleLogPref.GetStartLog(Index) != "" && aGolfBundleLogPref.GetEndLog(Index) == "";
    public bool IsStartPauseLog() => aGolfBundleLogPref.GetPauseStartLog(Index) != "";

    public void SetStartLog(string pName, DateTime pTime) => Save(() => aGolfBundleLogPref.SetStartLog(Index, Json.Text(new JsonObj { ["name"] = pName, ["logTime"] = Text(pTime), ["millisec"] = pTime.Millisecond })));
    public void SetPauseStartLog(DateTime pTime) => Save(() => aGolfBundleLogPref.SetPauseStartLog(Index, Moment(pTime)));
    public void SetPauseEndLog(DateTime pTime) => Save(() => aGolfBundleLogPref.SetPauseEndLog(Index, Moment(pTime)));

    /// <param name="pIsCompleted">2 for a good download, 1 for a failed one, 0 when the program ended.</param>
    /// <param name="pHeader">What the content server told about its cache.</param>
    public void SetEndLog(DateTime pTime, long pBytes, int pIsCompleted, string pHeader) => Save(() =>
    {
        Logger.Log("GameBundleLogger.SetEndLog: reaponseHeader = " + pHeader);
        aGolfBundleLogPref.SetEndLog(Index, Json.Text(new JsonObj
        {
            ["downloadbytes"] = pBytes.ToString(CultureInfo.InvariantCulture), ["logTime"] = Text(pTime), ["completed"] = pIsCompleted, ["millisec"] = pTime.Millisecond, ["responseheader"] = pHeader,
        }));
        // Must follow the writing of the end, which goes into the present slot. Once slot 0 is
        // closed the index is 1, and IsDownLoading looks at that one.
        aGolfBundleLogPref.SetLogIndex(Index + 1);
    });

    static void Save(Action pChange)
    {
        pChange();
        // Saved after each change, so that the record outlives a sudden end of the program.
        Preferences.Save();
    }

    static string Moment(DateTime pTime) => Json.Text(new JsonObj { ["logTime"] = Text(pTime), ["millisec"] = pTime.Millisecond });
    static string Text(DateTime pTime) => pTime.ToString(cTime, CultureInfo.InvariantCulture);

    /// <summary>Sends the stored records to the maker's log and forgets them.</summary>
    public void LoadLog(string pAppVersion, string pRegion, string pIPv4, string pIPv6, long pGSN, string pLoginId, string pPlatform, int pNetwork) =>
        LoadLog(pAppVersion, pLoginId, pPlatform, pNetwork, GameManager.main!.aHalcyController.SendELK);

    internal void LoadLog(string pAppVersion, string pLoginId, string pPlatform, int pNetwork, Action<JsonObj> pSend)
    {
        // The present slot is included: it is the one that holds a download without an end.
        for (var i = 0; i <= Index; i++)
        {
            if (aGolfBundleLogPref.GetStartLog(i) is not { Length: > 0 } start) continue;
            try
            {
                if (Record(i, (JsonObj)Json.Parse(start)!, pAppVersion, pLoginId, pPlatform, pNetwork) is { } record) pSend(record);
            }
            catch (Exception e) when (e is FormatException or System.Text.Json.JsonException or InvalidCastException)
            {
                // One unreadable record is logged and passed over, so it doesn't keep the others
                // from being sent.
                Logger.LogError("A download's record can't be read: " + e.Message);
            }
        }
        // Everything is cleared, also the slots that Record left out by returning null.
        aGolfBundleLogPref.ClearLog();
    }

    JsonObj? Record(int pIndex, JsonObj pStart, string pAppVersion, string pLoginId, string pPlatform, int pNetwork)
    {
        var name = Text(pStart, "name");
        JsonObj record = new() { ["app_version"] = pAppVersion, ["os"] = pPlatform, ["member_id"] = pLoginId, ["file_name"] = name, ["file"] = name };
        // Without an end there is nothing to measure, so the record goes out with zeros and status
        // 0, apart from a file count of 1.
        if (aGolfBundleLogPref.GetEndLog(pIndex) is not { Length: > 0 } text)
        {
            foreach (var (key, value) in ((string, object)[])[("file_count", 1), ("file_size", 0), ("speed", 0), ("edge_host", ""), ("cache_hit_count", 0), ("cache_miss_count", 0), ("time", 0), ("status", 0), ("failed_file", ""), ("failed_count", 0), ("network", pNetwork)])
                record[key] = value;
            return record;
        }
        var end = (JsonObj)Json.Parse(text)!;
        var bytes = long.Parse(Text(end, "downloadbytes"), CultureInfo.InvariantCulture);
        // A paused download gives no record, as the time from start to end would include the pause
        // and falsify the speed.
        if (bytes <= 0 || aGolfBundleLogPref.GetPauseStartLog(pIndex) != "" || aGolfBundleLogPref.GetPauseEndLog(pIndex) != "") return null;
        // A clock that was set back in between would give a negative time; it counts as 0.
        var elapsed = (float)Math.Truncate(Math.Max(0, (When(end) - When(pStart)).TotalMilliseconds));
        // Rounded to tenths of a second: 2340 ms becomes 2.3. With 2500 ms and 5,000,000 bytes the
        // speed below is 2,000,000. A time as short as 40 ms rounds to 0, and the speed is then
        // int.MinValue instead of a division by zero.
        var seconds = MathF.Round(elapsed / 1000 * 10, MidpointRounding.ToEven) / 10;
        // Both 1 and 0 count as failed, and so does a record without the value, which reads as 0.
        var (header, failed) = (Text(end, "responseheader"), ParseUtil.GetInt(end, "completed", 0) < 2);
        // Refreshed files count as misses too, so TCP_REFRESH_HIT is a miss although it contains
        // "hit".
        var missed = GetParseHeader(header, 1).ToLowerInvariant() is var word && (word.Contains("miss") || word.Contains("refresh"));
        foreach (var (key, value) in ((string, object)[])
            [
                ("file_count", failed ? 0 : 1), ("file_size", (float)bytes), ("speed", seconds == 0 ? int.MinValue : (int)MathF.Floor(bytes / seconds)), ("elapsed_time", elapsed),
                ("edge_host", GetParseHeader(header, 0)), ("cache_hit_count", missed ? 0 : 1), ("cache_miss_count", missed ? 1 : 0), ("time", seconds), ("status", failed ? 2 : 3),
                ("failed_file", failed ? name : ""), ("failed_count", failed ? 1 : 0), ("network", pNetwork),
            ]) record[key] = value;
        return record;
    }

    static string Text(JsonObj pRecord, string pKey) => ParseUtil.Text(pRecord.GetValueOrDefault(pKey)) ?? "";
    /// <summary>
    /// The time text stops at whole seconds, so the milliseconds are stored apart and added again
    /// here.
    /// </summary>
    static DateTime When(JsonObj pRecord) => DateTime.ParseExact(Text(pRecord, "logTime"), cTime, CultureInfo.InvariantCulture).AddMilliseconds(ParseUtil.GetInt(pRecord, "millisec", 0));

    /// <summary>0 gives the host at the edge, anything else the word for hit or miss.</summary>
    public static string GetParseHeader(string pHeader, int pPart)
    {
        // "TCP_MISS from edge7" gives edge7 for part 0 and TCP_MISS for part 1. A header with
        // another start, or with fewer than three words, has no host.
        var words = pHeader.Split(' ');
        if (pPart > 0) return words[0];
        return pHeader.StartsWith("TCP") && words.Length >= 3 ? words[2] : "";
    }
}
