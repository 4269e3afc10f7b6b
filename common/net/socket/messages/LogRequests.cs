/*
 * Holds two log messages for the server, one on the phases of the start and one on the download of
 * a map. Key attributes give the members their names on the wire. The times of the phases are kept
 * as an array and pass through WireTimes, which turns them into named members and back.
 */
namespace TeeSurge;

/// <summary>How long the phases of the start took, in milliseconds.</summary>
[Event("writestartlog")]
public class SocketRequestStartLog : SocketRequest
{
    /// <summary>
    /// The position here is the index into vTimes, from 0 for "appsflyer" to 17 for "total", so a
    /// change of order moves the times to other names.
    /// </summary>
    static readonly string[] cPhases =
    [
        "appsflyer", "scenePrepare", "maintenance", "admob", "assetBundle", "dataLoading", "facebookLogin", "quorraLogin", "localPrice", "lobbyLogin",
        "serverSpecData", "centerLogin", "platforminfo", "specData", "transitionscene", "lobbyScene", "tutorialScene", "total",
    ];

    [Key("appver")] public string vAppVer { get; set; } = "";
    [Key("platform")] public string vPlatform { get; set; } = "android";
    [Key("district")] public string vDistrict { get; set; } = "";
    [Key("start_type")] public int vStartType { get; set; }
    /// <summary>By phase in their order.</summary>
    public int[] vTimes { get; set; } = new int[cPhases.Length];
    [Key("", how: As.Same)] internal JsonObj WireTimes
    {
        get => new(cPhases.Select((phase, i) => KeyValuePair.Create(phase, (object?)vTimes[i])));
        // Builds a new array of full length, with 0 for a phase that is missing.
        set => vTimes = [.. cPhases.Select(phase => ParseUtil.GetInt(value, phase, 0))];
    }
    [Key("sum")] public int vSum { get; set; }
}

[Event("writemaplog")]
public class SocketRequestMapLog : SocketRequest
{
    [Key("platform")] public string vPlatform { get; set; } = "android";
    [Key("district")] public string vDistrict { get; set; } = "";
    /// <summary>1.12.3 is 11203.</summary>
    [Key("version")] public int vVersion { get; set; }
    [Key("map_type")] public int vMapType { get; set; }
    [Key("map_id")] public int vMapId { get; set; }
    [Key("download_time")] public int vDownloadTime { get; set; }
    [Key("is_finished")] public bool vIsFinished { get; set; }
    [Key("http_type")] public int vHttpType { get; set; }
}
