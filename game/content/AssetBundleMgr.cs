/*
 * Holds the one manager through which the game reaches its packs, and works out the address they
 * are downloaded from. A manager in a scene registers itself in WhenCreated; while there is none,
 * get makes a bare one and keeps it. SetAssetBundleVersion must run before LoadAssetBundles or
 * GetFileServerUrl, because the version is part of the address. The transfers themselves are left
 * to the loader component, and the font flags live in Preferences, so they outlast a run.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The only door to assets: what the content packs hold, else what ships with the game.</summary>
public sealed partial class AssetBundleMgr : Component
{
    const string cFontDownloaded = "IsDownloadedFont", cFontAsked = "IsFontPopupActive", cFontFile = "NotoSansCJKkr-Black";

    static AssetBundleMgr? sInstance, sBare;
    static AssetBundleMgr() => Loop.Resetting += () =>
    {
        // The bare manager sits on no node whose end would close its packs, so the reset closes
        // them before the reference is dropped.
        if (sBare) sBare.CloseResourcePacks();
        sInstance = sBare = null;
    };

    [Optional] public AssetBundleLoader? vAssetBundleLoader;
    public bool vIsCleanCache, vIsClearPlayerPrefs;
    /// <summary>Packs are opened where the build left them: no list, no download, no server.</summary>
    public bool vIsEditorResourceMode;

    readonly Dictionary<string, SpriteAtlas> mAtlasDict = [];
    string mBundleVersion = "";
    Font? mAssetFont;

    /// <summary>Without the loading scene there is one in resource mode, which belongs to no node.</summary>
    public static AssetBundleMgr get => sInstance ? sInstance : sBare ? sBare : sBare = new() { vIsEditorResourceMode = true };
    /// <summary>
    /// True for a manager from a scene alone: the bare one that get makes doesn't count.
    /// </summary>
    public static bool valid => sInstance;

    /// <summary>Switches with which a developer makes downloads fail or slow.</summary>
    public CurlBundleOptions vCurlBundleOptions { get; } = new();
    public int aDownloadingTourID { get; set; } = -1;
    public bool aAssetFontRedDot { get; set; }
    public bool aIsDownloading { get; private set; }

    public bool aIsDownloadedFont { get => Preferences.GetInt(cFontDownloaded) == 1; set => Preferences.Set(cFontDownloaded, value ? 1 : 0); }
    public bool aIsFontPopupActive { get => Preferences.GetInt(cFontAsked) == 1; set => Preferences.Set(cFontAsked, value ? 1 : 0); }

    protected override void WhenCreated()
    {
        if (sInstance)
        {
            // A second manager, say from a scene loaded again, removes its whole node and leaves
            // before it touches the cache or the preferences.
            Destroy(Node);
            return;
        }
        sInstance = this;
        // A node under a parent isn't kept here; its life is bound to that parent.
        if (Node.Parent == null) Node.Keep(Node);
        if (!vAssetBundleLoader) Logger.LogError("vAssetBundleLoader is empty. - " + Name);
        else vAssetBundleLoader.SetUp(vIsEditorResourceMode);
        PackCache.DropUnfinished();
        if (vIsCleanCache) PackCache.Clear();
        if (vIsClearPlayerPrefs) Preferences.DeleteAll();
    }

    protected override void WhenDestroyed()
    {
        Init();
        CloseResourcePacks();
        // A duplicate that is destroyed must not unregister the manager in use.
        if (ReferenceEquals(sInstance, this)) sInstance = null;
    }

    void CloseResourcePacks()
    {
        // An entry may be null, hence the check before Unload.
        foreach (var pack in mResourcePacks.Values) pack?.Unload(false);
        mResourcePacks.Clear();
    }

    public void Init() => mAtlasDict.Clear();

    /// <summary>
    /// Line breaks are cut out because the version goes into an address and into the version text,
    /// where one at the end would spoil both.
    /// </summary>
    public void SetAssetBundleVersion(string pVersion) => mBundleVersion = pVersion.Replace("\r", "").Replace("\n", "");
    /// <summary>
    /// With Host.Version 1.2.0 and bundle version 7 this gives 1.2.0_7; before a bundle version is
    /// set it gives 1.2.0.
    /// </summary>
    public string GetAssetBundleVersion() => mBundleVersion == "" ? Host.Version : $"{Host.Version}_{mBundleVersion}";

    public string GetFileServerUrl()
    {
        if (GameNetworkManager.sMain is not { } network || !network) return "";
        // With bundle version 7 and Host.Version 1.2.0 on Android, Live gives
        // AssetBundle/7/1.2.0/Android/ behind the CDN address, Local gives AssetBundle/7/Android/
        // and Review gives AssetBundle/Android/. Null marks an unknown server, so that it is told
        // apart from the empty folder of Review.
        var folder = network.vConnectionServer switch
        {
            ConnectionServer.LocalDev or ConnectionServer.Local => mBundleVersion + "/",
            ConnectionServer.DQ or ConnectionServer.Live => $"{mBundleVersion}/{Host.Version}/",
            ConnectionServer.Review => "",
            _ => null,
        };
        if (folder == null) Logger.LogError("UnKnown Filer Server Type!");
        var platform = Host.Platform is "Android" or "iOS" ? Host.Platform + "/" : "";
        var url = (folder == null ? "" : $"{network.aCDNUrl}AssetBundle/{folder}") + platform;
        Logger.LogWarning("lFileServerUrl=" + url);
        return url;
    }

    /// <summary>What every start needs.</summary>
    public IEnumerator LoadAssetBundles()
    {
        Init();
        // The address is built at this moment, so the version and the server must be settled
        // before the coroutine gets here. In resource mode, or without a loader, it ends at once.
        if (vAssetBundleLoader && !vIsEditorResourceMode) yield return vAssetBundleLoader.CurlLaunchLoad(GetFileServerUrl());
    }

    public void RequestLoadInTutorial(Action? pComplete)
    {
        // With nothing to download the callback runs before this method returns, so the caller
        // must be ready for it by then.
        if (vIsEditorResourceMode || !vAssetBundleLoader) pComplete?.Invoke();
        else vAssetBundleLoader.RequestLoadInTutorial(GetFileServerUrl(), pComplete);
    }

    public bool CheckMap(string pPack, string pName) => vAssetBundleLoader && vAssetBundleLoader.Check(pPack.ToLowerInvariant(), pName);

    public Font? GetAssetFont()
    {
        if (!aIsDownloadedFont) return null;
        // Loaded at the first request and kept; if loading gave nothing, the next call tries
        // again.
        if (!mAssetFont) mAssetFont = LoadFont(cFontFile);
        return mAssetFont;
    }

    public static T? AssetBundleInstantiate<T>(Node pObject) where T : Component => Clone(pObject).Get<T>();
}

/// <summary>Faults that a developer can bring about in downloads.</summary>
public sealed class CurlBundleOptions
{
    /// <summary>Bytes per second for each transfer, so that a gauge can be watched; 0 sets no limit.</summary>
    public static int aMaxReceiveSpeed { get; set; }

    public bool vCurlTestManifestError, vCurlTestManifestError_Network, vCurlTestManifestError_Http, vCurlTestBundleError, vCurlTestBundleError_Network, vCurlTestBundleError_Http;
    /// <summary>Seconds before the packs begin.</summary>
    public float vCurlTestDelay;
}
