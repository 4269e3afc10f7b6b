/*
 * Runs map loads through the loader and turns its step reports into gauge values and callbacks.
 * LoadMaps is kept in mMapLoad so that PauseAssetDownload can stop it. LoadMaps sets
 * aIsDownloading only when bytes have arrived over the network, so a load served from the cache
 * doesn't count as a download, and a pause leaves it alone.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Loads of maps with a gauge.</summary>
public sealed partial class AssetBundleMgr
{
    const float cShownFull = 0.3f;

    Routine? mMapLoad;

    public void DisposeDownload()
    {
        if (vAssetBundleLoader) vAssetBundleLoader.DisposeDownload();
    }

    public void PauseAssetDownload()
    {
        if (!aIsDownloading) return;
        // Stopped before the request is dropped; otherwise RequestLoad would see its pack end and
        // start the next.
        mMapLoad?.Stop();
        DisposeDownload();
        aIsDownloading = false;
    }

    /// <summary>Afterwards <see cref="AssetBundleLoader.aAssetReloadResult"/> tells whether all packs are there.</summary>
    public IEnumerator CheckMapDownload(List<string> pFileNames)
    {
        if (vAssetBundleLoader) yield return vAssetBundleLoader.CheckMapReload(GetFileServerUrl(), vIsEditorResourceMode ? [] : pFileNames);
    }

    public IEnumerator LoadAssetBundles(AssetBundleLoader.OnLoadingDelegate? pLoading, List<string> pFileNames)
    {
        if (vAssetBundleLoader) yield return vAssetBundleLoader.RequestLoad(GetFileServerUrl(), pLoading, pFileNames);
    }

    /// <param name="pEnd">Told whether anything came through the network.</param>
    public void LoadAssetBundles(List<string> pFileNames, DownloadMapGauge? pGauge, Action? pStart, Action<bool>? pEnd) => mMapLoad = Run(LoadMaps(pFileNames, pGauge, pStart, pEnd));

    IEnumerator LoadMaps(List<string> pFileNames, DownloadMapGauge? pGauge, Action? pStart, Action<bool>? pEnd)
    {
        var (fetched, shown) = (false, 0f);
        if (pGauge)
        {
            pGauge.Init(pFileNames.Count);
            pGauge.SetStartTimer();
        }
        yield return LoadAssetBundles((_, current, count, request) =>
        {
            if (request is { recievedDataLength: > 0 })
            {
                fetched = aIsDownloading = true;
                // Called at each step while the current request has received bytes, not just once,
                // so pStart must bear repetition.
                pStart?.Invoke();
            }
            if (!pGauge) return;
            pGauge.SetFilesCount(current + 1, count);
            if (request != null) pGauge._SetDownloadSpeed((ulong)request.recievedDataLength);
            // With 4 packs, index 1 at half progress gives (1 + 0.5) / 4 = 0.375. Without a
            // request the pack counts as whole, giving 0.5; the maximum keeps the bar from falling
            // back when a request then starts.
            shown = Math.Max(shown, (current + (request is { inDataLength: > 0 } ? request.progress : request == null ? 1 : 0)) / count);
            pGauge.SetGaugeFillAmount(shown);
        }, pFileNames);
        if (pGauge) pGauge.SetGaugeFillAmount(1);
        yield return Wait.Seconds(cShownFull);
        // Runs before the reset, so pEnd can still read aDownloadingTourID.
        pEnd?.Invoke(fetched);
        (aIsDownloading, aDownloadingTourID) = (false, -1);
    }
}
