/*
 * Fetches packs one at a time in coroutines and records each attempt in a log. RequestLoad takes
 * the names in order, gets a missing hash through FetchHash, starts _LoadFromCacheOrDownload
 * beside itself and polls mIsDownloading until that load ends, reporting mCurrentWWW at each step.
 * The hash must be known first, because PackCache looks packs up by name and hash. Finished packs
 * land in aDictAllAssetBundles, whose keys are also the test for success. _CheckReload and
 * CheckMapReload fetch manifests at most, never packs, and leave their answers in mAssetState and
 * aAssetReloadResult.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The way of loading packs one after the other, with a record of each download.</summary>
public sealed partial class AssetBundleLoader
{
    public enum ASSET_STATE { INIT, NOT_NEED, FAIL, LOADED }

    /// <summary>The number of the pack, how many there are, and the request under way.</summary>
    public delegate void OnLoadingDelegate(AssetBundleLoader pLoader, int pCurrentBundleId, int pMaxBundleId, CurlWebRequest? pDownload);

    const float cQuietRetry = 0.1f;

    CurlWebRequest? mCurrentWWW;
    public ASSET_STATE mAssetState { get; private set; }

    /// <summary>A load under way ends at its next step.</summary>
    public void DisposeDownload()
    {
        // Clearing mCurrentWWW makes the waiting load's ReferenceEquals test fail, so it leaves.
        // Clearing mIsDownloading frees RequestLoad, which then goes on to its next name; to end a
        // whole list, its routine has to be stopped too.
        mCurrentWWW?.Dispose();
        mCurrentWWW = null;
        mIsDownloading = false;
    }

    /// <summary>Brings one pack into memory, and asks the player to try again until it is there.</summary>
    public IEnumerator _LoadFromCacheOrDownload(string pUrl, string pName, UInt128 pHash)
    {
        if (aDictAllAssetBundles.ContainsKey(pName)) yield break;
        mIsDownloading = true;
        if (PackCache.Has(pName, pHash))
        {
            // A cached file that doesn't open leaves the name out of the dictionary, and the load
            // falls through to the download.
            yield return Take(PackCache.Load(pName, pHash), pName);
            if (aDictAllAssetBundles.ContainsKey(pName))
            {
                DisposeDownload();
                yield break;
            }
        }
        var log = GameBundleLogger.GetInstance();
        while (true)
        {
            var request = mCurrentWWW = CurlWebRequest.Get(pUrl);
            request.SetRequestHeader("Pragma", "x-cache-on");
            request.retryCount = 0;
            log.SetStartLog(pName, TimeUtil.UtcNow);
            yield return request.SendWebRequest();
            if (!ReferenceEquals(mCurrentWWW, request)) yield break; // dropped, or a newer load took over
            // The result tells about the transfer alone: 2 for a good answer, even when the pack
            // then fails to open, and 1 otherwise.
            log.SetEndLog(TimeUtil.UtcNow, request.recievedDataLength, request.isGood ? 2 : 1, request.GetResponseHeader("x-cache") ?? "");
            if (request.isGood)
            {
                yield return Take(PackCache.Store(pName, pHash, request.inData), pName);
                if (aDictAllAssetBundles.ContainsKey(pName)) break;
            }
            Logger.LogError($"WWW download had an error:{request.error} url : {pUrl}");
            // During the first game's tutorial on the Stage scene no box is shown; the load waits
            // 0.1 seconds and tries again.
            if (FirstGame is { } tutorial && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Game, true) && Scenes.Active == "Stage") yield return Wait.Seconds(cQuietRetry);
            else
            {
                var again = false;
                // A good request gets here only when its data gave no pack, so it takes the
                // general message and its status is not looked at.
                LaunchBox.Ask(request.isGood ? DownloadFailed : MessageOf(request, "LFCD"), () => again = true);
                while (!again && mCurrentWWW != null) yield return null;
            }
            if (!ReferenceEquals(mCurrentWWW, request)) yield break;
        }
        PackCache.DropOthers(pName, pHash);
        DisposeDownload();
    }

    IEnumerator Take(PackLoad pLoad, string pName)
    {
        while (!pLoad.Done) yield return null;
        if (pLoad.Pack != null) aDictAllAssetBundles[pName] = pLoad.Pack;
    }

    /// <summary>What every start needs, one pack after the other.</summary>
    public IEnumerator LaunchLoad(string pFileServerUrl, OnLoadingDelegate? pLoading)
    {
        yield return BeginLaunch(pFileServerUrl);
        // The names are chosen only after BeginLaunch, since it reads the list and marks the
        // language pack that LaunchPacks looks at.
        yield return RequestLoad(pFileServerUrl, pLoading, [.. LaunchPacks().Where(CheckMustDownloadInTutorial)]);
    }

    public IEnumerator RequestLoad(string pFileServerUrl, OnLoadingDelegate? pLoading, List<string> pFileNames)
    {
        for (var i = 0; i < pFileNames.Count; i++)
        {
            if (CheckDownloadFileName(pFileNames[i]) is not { } name || mAssetBundleList!.GetValueOrDefault(name) is not { } info) continue;
            if (info.IsHashNull) yield return FetchHash(info);
            if (info.IsHashNull) continue;
            Run(_LoadFromCacheOrDownload(pFileServerUrl + name, name, info.vHash));
            // The body runs before the test, so a pack that is already loaded is still reported
            // once.
            do
            {
                pLoading?.Invoke(this, i, pFileNames.Count, mCurrentWWW);
                yield return null;
            }
            while (mIsDownloading);
        }
    }

    IEnumerator FetchHash(AssetBundleInfo pInfo)
    {
        yield return _RequestAssetBundleManifestload(mFileServerUrl == "" ? Mgr.GetFileServerUrl() : mFileServerUrl, pInfo.vAssetName);
        if (pInfo.IsHashNull) Logger.LogError("lAssetInfo hash is null!  " + pInfo.vAssetName);
    }

    public IEnumerator coRequestLoadInTutorial(string pFileServerUrl, List<string> pFileNames, Action? pComplete)
    {
        yield return Wait.Step;
        yield return RequestLoad(pFileServerUrl, null, pFileNames);
        pComplete?.Invoke();
    }

    /// <summary>Whether a pack can be had without a download; then it is loaded.</summary>
    public IEnumerator _CheckReload(string pFileServerUrl, string pName)
    {
        pName = pName.ToLowerInvariant();
        mAssetState = ASSET_STATE.INIT;
        if (aDictAllAssetBundles.ContainsKey(pName)) mAssetState = ASSET_STATE.LOADED;
        else if (CheckDownloadFileName(pName) == null) mAssetState = ASSET_STATE.NOT_NEED;
        else
        {
            var info = mAssetBundleList![pName];
            if (info.IsHashNull) yield return FetchHash(info);
            if (!info.IsHashNull && PackCache.Has(pName, info.vHash)) yield return Take(PackCache.Load(pName, info.vHash), pName);
            // FAIL covers a hash that is still zero, a pack not in the cache and a cached one that
            // didn't open.
            mAssetState = aDictAllAssetBundles.ContainsKey(pName) ? ASSET_STATE.LOADED : ASSET_STATE.FAIL;
        }
    }

    /// <summary>The answer is in <see cref="aAssetReloadResult"/>.</summary>
    public IEnumerator CheckMapReload(string pFileServerUrl, List<string> pNames)
    {
        aAssetReloadResult = false;
        foreach (var name in pNames)
        {
            yield return _CheckReload(pFileServerUrl, name);
            // NOT_NEED passes as well as LOADED, and an empty list gives true.
            if (mAssetState != ASSET_STATE.FAIL) continue;
            Logger.LogWarning("CheckMapReload MapDownloading : " + name);
            yield break;
        }
        aAssetReloadResult = true;
    }
}
