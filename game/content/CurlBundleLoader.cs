/*
 * Runs each download job as a coroutine in two stages: it fetches manifests for the bundles
 * without a hash, then takes from the cache what is there and fetches the rest. A DownloadInfo
 * carries the state of its job: the stages write errors and counts into it, and the caller listens
 * through its callbacks and may stop it. For a job with bundles the manifest-end callback comes
 * before any download of packs, also after a failed first stage, and the end callback comes last.
 * Several jobs can run side by side, kept in a map by serial number.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Download jobs: all manifests of a job at once, then all packs that the cache lacks.</summary>
public sealed partial class CurlBundleLoader : MonoSingleton<CurlBundleLoader>
{
    public sealed class ErrorInfo
    {
        public string error { get; set; } = "";
        public bool isHttpError { get; set; }
        public bool isNetworkError { get; set; }
    }

    /// <param name="pManifestName">Empty when the hash is known.</param>
    public sealed class BundleInfo(string pKey, string pManifestName, UInt128 pHash)
    {
        public string vBundleKey => pKey;
        public string vManifestName => pManifestName;
        public string vBundleName => pKey;
        public UInt128 vHash { get; set; } = pHash;
        /// <summary>
        /// Zero stands for "not known", so a hash of zero is refused wherever one is read.
        /// </summary>
        public bool IsHashNull => vHash == 0;
    }

    /// <summary>One job. A new attempt is a new job.</summary>
    public sealed class DownloadInfo(string pFileServerUrl, List<BundleInfo> pBundles)
    {
        static long mDownloadSrl = 1;

        /// <summary>
        /// The first job gets 1, the next 2; the number is the job's key in mDownloadInfoMap.
        /// </summary>
        public long vSrl { get; } = mDownloadSrl++;
        public string vFileServerUrl => pFileServerUrl;
        public List<BundleInfo> vBundleInfoList => pBundles;
        /// <summary>Manifests or packs of the present stage that were dealt with.</summary>
        public int vReadyCount { get; set; }
        /// <summary>
        /// Stays 0 until packs are really about to be fetched. NewAssetBundleMgr relies on that to
        /// tell a real download from one that found everything in the cache.
        /// </summary>
        public int vMaxCount { get; set; }
        public bool vHasError { get; set; }
        public ErrorInfo vErrorInfo { get; } = new();
        /// <summary>Set by the caller to end the job before its packs are fetched.</summary>
        public bool vIsStopped { get; set; }

        /// <summary>For each manifest that told a hash.</summary>
        public Action<string, UInt128>? vManifestCallback { get; init; }
        /// <summary>The manifests are there; tells whether nothing is left to fetch, and how many packs are.</summary>
        public Action<bool, int>? vManifestEndCallback { get; init; }
        /// <summary>A pack with its number among those fetched and their count; both 0 when the cache had it.</summary>
        public Action<Pack, int, int>? vBundleCallback { get; init; }
        /// <summary>Announced and received bytes, once all lengths are known.</summary>
        public Action<long, long>? vProgressCallback { get; init; }
        public Action? vEndCallback { get; init; }

        internal void Fail(CurlWebRequest? pRequest = null)
        {
            vHasError = true;
            // Without a request both flags keep their values, false at first, which callers report
            // as a general download error. A later failed request overwrites the cause of an
            // earlier one.
            if (pRequest != null) (vErrorInfo.error, vErrorInfo.isHttpError, vErrorInfo.isNetworkError) = (pRequest.error ?? "", pRequest.isHttpError, pRequest.isNetworkError);
        }

        internal void Fail(bool pIsNetwork, bool pIsHttp)
        {
            vHasError = true;
            (vErrorInfo.isNetworkError, vErrorInfo.isHttpError) = (pIsNetwork, pIsHttp);
        }
    }

    readonly Dictionary<long, DownloadInfo> mDownloadInfoMap = [];

    static CurlBundleOptions Options => AssetBundleMgr.get.vCurlBundleOptions;

    public bool vIsDownloading => mDownloadInfoMap.Count > 0;
    public int vDownloadingCount => mDownloadInfoMap.Count;

    public void DownloadBundles(DownloadInfo pInfo)
    {
        if (pInfo.vBundleInfoList.Count == 0)
        {
            // An empty job counts as failed. Its end callback runs before this method returns, the
            // manifest-end callback isn't called, and the job never enters the map.
            pInfo.Fail();
            pInfo.vEndCallback?.Invoke();
            return;
        }
        mDownloadInfoMap[pInfo.vSrl] = pInfo;
        Run(downloadAll(pInfo));
    }

    IEnumerator downloadAll(DownloadInfo pInfo)
    {
        Logger.Log("!!!!! CurlBundleLoader START srl = " + pInfo.vSrl);
        // When all hashes are known already, the first stage is skipped and no manifest is
        // requested.
        if (pInfo.vBundleInfoList.Exists(b => b.vManifestName != "")) yield return downloadManifest(pInfo);
        // The callback comes after a failure too, because the caller releases its input lock
        // there.
        if (pInfo.vHasError) pInfo.vManifestEndCallback?.Invoke(false, 0);
        else yield return downloadBundles(pInfo);
        Logger.Log("!!!!! CurlBundleLoader STOP srl = " + pInfo.vSrl);
        // Taken out before the end callback, so that a callback which looks at vIsDownloading or
        // begins a new job doesn't find this one still running.
        mDownloadInfoMap.Remove(pInfo.vSrl);
        Logger.Log("!!!!! CurlBundleLoader TOTAL LOADING COUNT = " + mDownloadInfoMap.Count);
        pInfo.vEndCallback?.Invoke();
    }

    IEnumerator downloadManifest(DownloadInfo pInfo)
    {
        // The developer's switch fails the stage before anything is sent.
        if (Options.vCurlTestManifestError)
        {
            pInfo.Fail(Options.vCurlTestManifestError_Network, Options.vCurlTestManifestError_Http);
            yield break;
        }
        using CurlMultiWebRequest multi = new();
        foreach (var bundle in pInfo.vBundleInfoList.Where(b => b.vManifestName != "")) multi.AddRequest(Request(pInfo, bundle, bundle.vManifestName));
        Logger.Log("CurlBundleLoader: downloadManifest: StartWebRequest starts...");
        yield return multi.StartWebRequest();
        // One failed transfer ends the stage, and none of the manifests that did arrive is read.
        if (CheckErrors(pInfo, multi, nameof(downloadManifest))) yield break;
        foreach (var request in multi.completedRequests)
        {
            var bundle = (BundleInfo)request.userData!;
            var load = PackCache.Open(bundle.vManifestName, request.inData);
            while (!load.Done) yield return null;
            // A pack that didn't open, a manifest without this bundle's hash and a hash of 0 all
            // end in the error below. The loop goes on after it, so the hashes of the other
            // bundles still reach the caller, though the job as a whole has failed.
            if (AssetBundleLoader.ReadManifest(load.Pack, bundle.vBundleKey) is { } hash && hash != 0)
            {
                bundle.vHash = hash;
                pInfo.vManifestCallback?.Invoke(bundle.vBundleKey, hash);
                continue;
            }
            // The message tells the two cases apart: ".manifest" appears when the pack opened but
            // gave no usable hash, and is missing when the pack itself didn't open.
            Logger.LogError($"CurlBundleLoader error: getManifest, GetContent, assetBundle{(load.Pack == null ? "" : ".manifest")} = null, bundleKey = {bundle.vBundleKey}");
            pInfo.Fail();
        }
    }

    IEnumerator downloadBundles(DownloadInfo pInfo)
    {
        List<CurlWebRequest> requests = [];
        List<(BundleInfo Bundle, PackLoad Load)> loads = [];
        // Sorts the bundles three ways: no hash fails the job, a pack in the cache begins to load,
        // and the others become requests. The loads are waited for in a second loop, after all of
        // them have been begun.
        foreach (var bundle in pInfo.vBundleInfoList)
        {
            // Without its hash nobody knows what arrives.
            if (bundle.IsHashNull) pInfo.Fail();
            else if (PackCache.Has(bundle.vBundleKey, bundle.vHash)) loads.Add((bundle, PackCache.Load(bundle.vBundleKey, bundle.vHash)));
            else requests.Add(Request(pInfo, bundle, bundle.vBundleName));
        }
        foreach (var (bundle, load) in loads)
        {
            while (!load.Done) yield return null;
            // A cached pack that can't be opened is fetched like a missing one. Of five packs with
            // three in the cache, one of them damaged, two are handed over here and three are
            // requested.
            if (load.Pack != null) pInfo.vBundleCallback?.Invoke(load.Pack, 0, 0);
            else requests.Add(Request(pInfo, bundle, bundle.vBundleName)); // damaged on the disk
        }
        // This must come before the check of vIsStopped below, since the callback is the caller's
        // chance to set it. It gets (false, 3) when three packs are missing and (true, 0) when
        // there are none.
        pInfo.vManifestEndCallback?.Invoke(requests.Count == 0, requests.Count);
        if (requests.Count == 0) yield break;
        if (pInfo.vHasError || pInfo.vIsStopped)
        {
            Logger.Log(pInfo.vHasError ? "CurlBundleLoader: downloadBundles: stopped by error" : "CurlBundleLoader: download stopped");
            yield break;
        }
        if (Options.vCurlTestBundleError)
        {
            pInfo.Fail(Options.vCurlTestBundleError_Network, Options.vCurlTestBundleError_Http);
            yield break;
        }
        if (Options.vCurlTestDelay > 0) yield return Wait.Seconds(Options.vCurlTestDelay);
        (pInfo.vReadyCount, pInfo.vMaxCount) = (0, requests.Count);
        using CurlMultiWebRequest multi = new() { onFileReady = request => Run(getAssetBundle(pInfo, request)) };
        // Each finished request starts its own getAssetBundle coroutine through onFileReady, so
        // packs are opened while this method is still counting bytes.
        foreach (var request in requests) multi.AddRequest(request);
        Logger.Log("CurlBundleLoader: downloadBundles: StartWebRequest starts...");
        multi.StartWebRequest();
        while (!multi.completed)
        {
            Report(pInfo, requests);
            yield return null;
        }
        // The last bytes may have come after the loop's last report, so the final state is told
        // once more.
        Report(pInfo, requests);
        // Finished transfers don't mean opened packs. The wait below lasts until getAssetBundle
        // has counted each one or one has failed, so that the end callback doesn't overtake a
        // pack.
        if (CheckErrors(pInfo, multi, nameof(downloadBundles))) yield break;
        while (pInfo.vReadyCount < pInfo.vMaxCount && !pInfo.vHasError) yield return null;
    }

    static CurlWebRequest Request(DownloadInfo pInfo, BundleInfo pBundle, string pFile)
    {
        var request = CurlWebRequest.Get(pInfo.vFileServerUrl + pFile);
        request.SetRequestHeader("Pragma", "x-cache-on");
        // Ties the answer to its bundle: completed requests are matched through userData, not by
        // their order.
        request.userData = pBundle;
        return request;
    }

    /// <summary>The last one that failed tells the cause.</summary>
    static bool CheckErrors(DownloadInfo pInfo, CurlMultiWebRequest pMulti, string pStage)
    {
        foreach (var request in pMulti.completedRequests)
        {
            if (request.isGood) continue;
            pInfo.Fail(request);
            Logger.LogError($"CurlBundleLoader error: {pStage}, StartWebRequest, completedRequests, error = {request.error}, bundleKey = {((BundleInfo)request.userData!).vBundleKey}, isHttpError = {request.isHttpError}, isNetworkError = {request.isNetworkError}");
        }
        // Also true for an error noted earlier, such as a pack that didn't open, even when all
        // transfers here were good.
        return pInfo.vHasError;
    }

    static void Report(DownloadInfo pInfo, List<CurlWebRequest> pRequests)
    {
        long total = 0, received = 0;
        foreach (var request in pRequests)
        {
            // One unknown length holds back the whole report. With lengths of 100, 200 and 0
            // nothing is told; once the third is known to be 300 the total is 600. Otherwise the
            // total would grow on the way and the gauge would jump back.
            if (request.inDataLength <= 0) return;
            total += request.inDataLength;
            received += request.recievedDataLength;
        }
        pInfo.vProgressCallback?.Invoke(total, received);
    }

    /// <summary>Opens a pack as soon as it is there, while others are still on their way.</summary>
    static IEnumerator getAssetBundle(DownloadInfo pInfo, CurlWebRequest pRequest)
    {
        // The body of an HTTP error is no pack; CheckErrors records that failure once the
        // transfers are over. After any error in the job no further pack is opened.
        if (pRequest.isHttpError || pInfo.vHasError) yield break;
        var bundle = (BundleInfo)pRequest.userData!;
        var load = PackCache.Store(bundle.vBundleKey, bundle.vHash, pRequest.inData);
        while (!load.Done) yield return null;
        if (load.Pack == null)
        {
            Logger.LogError("CurlBundleLoader error: getAssetBundle, GetContent, assetBundle = null, bundlekey = " + bundle.vBundleKey);
            // With the hash gone, NewAssetBundleMgr clears it in the catalogue when the job ends,
            // so the next attempt asks for the manifest again.
            bundle.vHash = 0;
            pInfo.Fail();
            yield break;
        }
        // Another pack may have failed while this one was opening; then it is neither counted nor
        // handed over.
        if (pInfo.vHasError) yield break;
        // The count is raised before the call, so the first of three packs is told as 1 of 3.
        pInfo.vBundleCallback?.Invoke(load.Pack, ++pInfo.vReadyCount, pInfo.vMaxCount);
        PackCache.DropOthers(bundle.vBundleKey, bundle.vHash);
    }
}
