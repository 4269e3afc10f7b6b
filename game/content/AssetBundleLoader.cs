/*
 * Holds the catalogue of packs and the dictionary of loaded ones, and fetches the text lists and
 * manifests behind them. A launch passes through BeginLaunch: it unloads the old packs, fetches
 * the list, which Apply hands to ReadList, and marks the player's language; then LaunchPacks picks
 * the names to load. Listed packs start with a zero hash, which SetHash fills once a pack's
 * manifest has been read. mAssetBundleList stays null until a list has arrived, so the lookups
 * allow for that. The catalogue is keyed by lower-case names.
 */
using System.Collections;
using System.Globalization;
using System.Text.RegularExpressions;

namespace TeeSurge;

/// <summary>The catalogue: which packs there are, what they are known by, and which are loaded.</summary>
public sealed partial class AssetBundleLoader : Component
{
    public enum DOWNLOAD_STATE { DOWNLOAD_TRY, DOWNLOAD_FAIL, DOWNLOAD_COMPLETE }

    public const string cAssetBundleTextFileName = "AssetBundleList.txt", cFileSizeTextFileName = "FileSizeList.txt", cManifest = "AssetBundleManifest";
    const string cLanguagePack = "localizing/";
    /// <summary>Milliseconds.</summary>
    const int cListTimeout = 10000;

    /// <summary>
    /// An unmarked entry holds its pack back from LaunchPacks, while a pack with no entry here is
    /// fetched. Init clears the marks.
    /// </summary>
    public AssetBundleManifestInfo[] vAssetBundleManifestInfos = [];

    OrderedDictionary<string, AssetBundleInfo>? mAssetBundleList;
    Dictionary<string, long> mFileSizeList = [];
    string mFileServerUrl = "";

    public Dictionary<string, Pack> aDictAllAssetBundles { get; private set; } = [];
    public bool aAssetReloadResult { get; private set; }
    public bool aIsResourceMode { get; private set; }
    /// <summary>A list, a manifest or a pack is being fetched one by one.</summary>
    public bool mIsDownloading { get; private set; }

    static AssetBundleMgr Mgr => AssetBundleMgr.get;
    /// <summary>
    /// Null when there is no live tutorial manager or it isn't in the first tutorial, so callers
    /// test for a first game and get the manager in one step.
    /// </summary>
    static TutorialManager? FirstGame => TutorialManager._instance is { } tutorial && tutorial && tutorial.IsFirstTutorial() ? tutorial : null;

    public void SetUp(bool pIsResourceMode) => (aIsResourceMode, mIsDownloading) = (pIsResourceMode, false);

    public OrderedDictionary<string, AssetBundleInfo>? GetAssetBundleList() => mAssetBundleList;
    /// <summary>
    /// Gives the name in lower case when the list has it, and null when it hasn't or no list has
    /// been read; callers use the answer as the key.
    /// </summary>
    public string? CheckDownloadFileName(string pName) => mAssetBundleList?.ContainsKey(pName.ToLowerInvariant()) == true ? pName.ToLowerInvariant() : null;
    public bool Check(string pPack, string pName) => aDictAllAssetBundles.TryGetValue(pPack, out var pack) && pack.Has(pName);
    public T? Load<T>(string pPack, string pName) where T : class => aDictAllAssetBundles.TryGetValue(pPack, out var pack) ? pack.Load<T>(pName) : null;

    /// <summary>Every launch begins with the list, so that changed content counts from then on.</summary>
    public IEnumerator CurlLaunchLoad(string pFileServerUrl)
    {
        yield return BeginLaunch(pFileServerUrl);
        if (mAssetBundleList == null) yield break;
        List<string> names = [.. LaunchPacks().Where(n => !n.Contains("assetfont") || Mgr.aIsDownloadedFont)];
        yield return NewAssetBundleMgr.instance.DownloadLogin(names, null, true);
    }

    IEnumerator BeginLaunch(string pFileServerUrl)
    {
        // Init has to come before the marking below, because it clears every mark, and a language
        // marked earlier would be held back again.
        Init();
        aDictAllAssetBundles = [];
        mFileServerUrl = pFileServerUrl;
        yield return _RequestAssetBundleManifestload(pFileServerUrl, cAssetBundleTextFileName);
        if (mAssetBundleList == null) Logger.LogError("mAssetBundleList is NULL!");
        else AddMustDownloadLanguage(LocalizingTable.GetLocalizingLanguage());
    }

    /// <summary>
    /// For example, localizing/english with an unmarked entry is left out, balls/balls without an
    /// entry is kept, and mapdepen/comm is left out because it contains "map".
    /// </summary>
    IEnumerable<string> LaunchPacks() => mAssetBundleList?.Keys.Where(n => CheckMustDownloadList(n) && CheckMustMapDownload(n)) ?? [];

    /// <summary>The same packs beside a new player's first game.</summary>
    public void RequestLoadInTutorial(string pFileServerUrl, Action? pComplete) =>
        Routine.RunGlobal(NewAssetBundleMgr.instance.DownloadLogin([.. LaunchPacks()], pComplete, false));

    /// <summary>Fetches the list, the sizes or one manifest, and asks the player to try again until it arrives.</summary>
    public IEnumerator _RequestAssetBundleManifestload(string pDownloadUrl, string pFileName)
    {
        mIsDownloading = true;
        // The manifest of maps/t1_01 is asked for as maps_t1_01, whereas the pack itself is
        // fetched under its name with the slash.
        var url = pDownloadUrl + pFileName.Replace('/', '_');
        // Only a failed transfer is asked about again. A manifest that arrives but can't be read
        // still completes the loop: Apply logs it and the hash stays as it was, so RequestLoad
        // passes the pack over if that is zero.
        for (var state = DOWNLOAD_STATE.DOWNLOAD_TRY; state != DOWNLOAD_STATE.DOWNLOAD_COMPLETE;)
        {
            using var request = CurlWebRequest.Get(url);
            request.SetRequestHeader("Pragma", "x-cache-on");
            (request.timeout, request.retryCount) = (cListTimeout, 0); // the player is asked instead
            yield return request.SendWebRequest();
            if (request.isGood)
            {
                yield return Apply(pFileName, request);
                state = DOWNLOAD_STATE.DOWNLOAD_COMPLETE;
                continue;
            }
            Logger.LogError($"WWW download had an error:{request.error} url : {url} response Code : {request.status}");
            state = DOWNLOAD_STATE.DOWNLOAD_FAIL;
            LaunchBox.Ask(MessageOf(request, "RABM"), () => state = DOWNLOAD_STATE.DOWNLOAD_TRY);
            while (state == DOWNLOAD_STATE.DOWNLOAD_FAIL) yield return null;
        }
        mIsDownloading = false;
    }

    /// <summary>
    /// The arms are tried in order, so a network error is reported as such whatever the status
    /// says.
    /// </summary>
    static string MessageOf(CurlWebRequest pRequest, string pPlace) => pRequest switch
    {
        { isNetworkError: true } => NeedsInternet,
        { status: 400 or 403 or 404 } => IncorrectAddress(pPlace),
        _ => DownloadFailed,
    };

    internal static string NeedsInternet => LaunchBox.Text("Community_Needs_Internet", "Needs Internet Connect.");
    internal static string DownloadFailed => LaunchBox.Text("Community_Downloading_Error", "Downloading Error.");

    /// <param name="pPlace">Tells the support which step it was.</param>
    internal static string IncorrectAddress(string pPlace) =>
        $"{LaunchBox.Text("Community_Incorrect_Address", "Incorrect Address.")}\n{pPlace}:BundleVersion[{MaintenanceChecker.aVersionText}]";

    IEnumerator Apply(string pFileName, CurlWebRequest pRequest)
    {
        // Pack names from the list hold neither capitals nor a dot, so they can't be mistaken for
        // the two text files; any other name is taken for a manifest.
        if (pFileName == cAssetBundleTextFileName) ReadList(pRequest.Text);
        else if (pFileName == cFileSizeTextFileName) mFileSizeList = ReadSizes(pRequest.Text);
        else
        {
            var load = PackCache.Open(pFileName, pRequest.inData);
            while (!load.Done) yield return null;
            if (load.Pack == null) Logger.LogError("_RequestAssetBundleManifestload GetContent Fail!");
            else if (ReadManifest(load.Pack, pFileName) is { } hash) SetHash(pFileName, hash);
            else Logger.LogError("_RequestAssetBundleManifestload LoadAsset Fail!");
        }
    }

    public void SetHash(string pName, UInt128 pHash)
    {
        if (mAssetBundleList?.GetValueOrDefault(pName) is { } info) info.vHash = pHash;
        else Logger.LogError("Can't find key : " + pName);
    }

    /// <summary>The hash that a manifest gives for a pack; none when it can't be read.</summary>
    internal static UInt128? ReadManifest(Pack? pManifest, string pName)
    {
        if (pManifest?.Load<TextAsset>(cManifest) is not { } asset) return null;
        try
        {
            var hashes = System.Text.Json.JsonSerializer.Deserialize<Dictionary<string, string>>(asset.Bytes);
            // The JSON maps pack names to hexadecimal hashes without a 0x prefix: "1f" gives 31. A
            // missing name, bad digits or a value over 128 bits give null.
            return UInt128.TryParse(hashes?.GetValueOrDefault(pName), NumberStyles.AllowHexSpecifier, CultureInfo.InvariantCulture, out var hash) ? hash : null;
        }
        catch (System.Text.Json.JsonException)
        {
            return null;
        }
    }

    internal void ReadList(string pText)
    {
        mAssetBundleList = [];
        foreach (var line in pText.Split('\n'))
        {
            var name = line.TrimEnd('\r').ToLowerInvariant();
            if (name == "") continue;
            // Names become file names and addresses.
            if (!PackName().IsMatch(name))
            {
                Logger.LogError("The list of packs has a bad name: " + name);
                continue;
            }
            AssetBundleInfo info = new();
            info.SetAssetName(name);
            // A repeated name keeps its first entry and its place in the order.
            mAssetBundleList.TryAdd(name, info);
            if (name.Contains("localizing")) LocalizingTable.AddAssetLanguage(name[(name.IndexOf('/') + 1)..]);
        }
    }

    /// <summary>
    /// One slash is allowed and no dot, so no name holds a step to a parent folder. The first part
    /// has no underscore, which keeps the manifest names apart: a/b_c becomes a_b_c, and a_b/c,
    /// which would too, is refused.
    /// </summary>
    [GeneratedRegex("^[a-z0-9]+/[a-z0-9_]+$")]
    private static partial Regex PackName();

    /// <summary>
    /// The line Maps/T1_01,2048,x gives 2048 for maps/t1_01. Further columns are ignored, lines
    /// without a readable number are skipped, and a repeated name takes the last size, whereas the
    /// pack list keeps the first entry.
    /// </summary>
    internal static Dictionary<string, long> ReadSizes(string pText)
    {
        Dictionary<string, long> sizes = [];
        foreach (var line in pText.Split('\n'))
            if (line.TrimEnd('\r').ToLowerInvariant().Split(',') is [var name, var size, ..] && long.TryParse(size, CultureInfo.InvariantCulture, out var bytes)) sizes[name] = bytes;
        return sizes;
    }

    public void AddMustDownloadLanguage(string pLanguage)
    {
        var name = cLanguagePack + pLanguage.ToLowerInvariant();
        // Only the first matching entry is marked. The comparison minds case, so an entry is found
        // only if its name is in lower case. With no entry nothing needs marking.
        if (Array.Find(vAssetBundleManifestInfos, i => i.vBundleName.Contains(name)) is { } info) info.vMustDownload = true;
    }

    public void ResetAddDownloadList()
    {
        foreach (var info in vAssetBundleManifestInfos) info.vMustDownload = false;
    }

    /// <summary>Asks whether the entry's name contains the pack's, not the reverse.</summary>
    public bool CheckMustDownloadList(string pFileName) => !vAssetBundleManifestInfos.Any(i => !i.vMustDownload && i.vBundleName.Contains(pFileName));
    public static bool CheckMustMapDownload(string pFileName) => !pFileName.Contains("map");

    /// <summary>A new player's first game needs none of these.</summary>
    public static bool CheckMustDownloadInTutorial(string pFileName) =>
        FirstGame is null || !(pFileName.Contains("balls") || pFileName.Contains("champsimg") || pFileName.Contains("tourimage"));

    public void Init()
    {
        Unload("");
        ResetAddDownloadList();
    }

    protected override void WhenDestroyed() => Init();

    /// <summary>
    /// The match is on any part of the name, so mapdepen/comm goes with the maps themselves.
    /// </summary>
    public void MapUnload() => Unload("map", "MapUnload");
    public void CSVUnload() => Unload("csv", "CSVUnload");
    /// <summary>For developers: all packs go, and the next loads show what is missing.</summary>
    public void test() => Unload("");

    void Unload(string pPart, string? pNote = null)
    {
        foreach (var name in aDictAllAssetBundles.Keys.Where(n => n.Contains(pPart)).ToArray())
        {
            if (pNote != null) Logger.LogWarning($"{pNote} : {name}");
            aDictAllAssetBundles.Remove(name, out var pack);
            pack!.Unload(true);
        }
    }

    public long GetFileSize(string pName) => mFileSizeList.GetValueOrDefault(pName);

    /// <summary>Where the files lie that ship with the game.</summary>
    public static string GetStreamingAssetPath() => Path.Combine(AppContext.GetData("ContentRoot") as string ?? "", "builtin/");

    /// <summary>
    /// The largest unit that fits is used: 1536 gives "1.5 KB" and 1023 gives "1023 Bytes".
    /// Trailing zeros are dropped, so 1 &lt;&lt; 30 gives "1 GB". Zero and negative counts give "0
    /// Bytes".
    /// </summary>
    public static string GetFileSize(double pBytes)
    {
        foreach (var (unit, name) in ((double, string)[])[(1 << 30, " GB"), (1 << 20, " MB"), (1 << 10, " KB")])
            if (pBytes >= unit) return (pBytes / unit).ToString("##.##", CultureInfo.InvariantCulture) + name;
        return pBytes > 0 ? pBytes.ToString(CultureInfo.InvariantCulture) + " Bytes" : "0 Bytes";
    }
}
