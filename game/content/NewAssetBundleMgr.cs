using System.Collections;

namespace TeeSurge;

/// <summary>Downloads on demand: turns "login", "tour 3" or "font" into one job, with its lock, boxes, and a record for the gauges.</summary>
public sealed partial class NewAssetBundleMgr : MonoSingleton<NewAssetBundleMgr>
{
    public enum ChannelType { Login, Tour, Championship, LongDriver, PuttChallenge, Font, ClanMatch }
    public enum ErrorType { NetworkError, HttpError, DownloadError, AlreadyDownloading }

    /// <summary>A silent download, which is begun again until it succeeds.</summary>
    sealed class DownloadState
    {
        public bool mHasError, mIsDownloading, mIsShowingPopup;
        public bool IsIdle => !mHasError && !mIsDownloading && !mIsShowingPopup;
    }

    /// <summary>What is downloaded, for whom, and how far it is.</summary>
    public sealed record DownloadData(ChannelType mChannelType, int mChannelId = 0, int mCourse = 0, int mHole = 0)
    {
        public List<string> mDownloadList { get; set; } = [];
        public Action? mDownloadStartCallback { get; init; }
        /// <summary>Received and all bytes.</summary>
        public Action<long, long>? mProgressCallback { get; init; }
        /// <summary>Nothing was missing. After a real download the player decides anew.</summary>
        public Action? mDownloadCompleteCallback { get; init; }
        public Action? mManifestEndCallback { get; init; }
        public Action<ErrorType>? mErrorPopupCallback { get; init; }
        /// <summary>Only after something was really fetched.</summary>
        public Action? mDownloadCompleteActionCallback { get; init; }
        /// <summary>Input stays free.</summary>
        public bool mSkipLock { get; init; }
        /// <summary>The completion callback runs at the end of every job, whatever became of it.</summary>
        public bool mCallbackWhenComplete { get; init; }
        public bool mSkipErrorPopup { get; init; }
        public long mTotalBytes { get; internal set; }
        public long mRecvBytes { get; internal set; }
        public int mCurCount { get; internal set; }
        public int mMaxCount { get; internal set; }
        public CurlBundleLoader.DownloadInfo? mDownloadInfo { get; internal set; }

        /// <summary>From 0 to 1.</summary>
        public float aProgress => mMaxCount > 0 && mCurCount >= mMaxCount ? 1 : mTotalBytes > 0 ? (float)mRecvBytes / mTotalBytes : 0;

        public (ChannelType, int, int, int) GetKey() => (mChannelType, mChannelId, mCourse, mHole);
    }

    const string cLock = "Lock_DownloadMap";
    const float cQuietPause = 1;

    readonly Dictionary<(ChannelType, int, int, int), DownloadData> mDownloadDic = [];
    readonly DownloadState mSimpleDownloadState = new(), mLoginDownloadState = new();

    static AssetBundleLoader Catalogue => AssetBundleMgr.get.vAssetBundleLoader!;

    /// <summary>There from the request until the last pack has come.</summary>
    public DownloadData? GetDownloadData(ChannelType pType, int pChannelId, int pCourse, int pHole) => mDownloadDic.GetValueOrDefault((pType, pChannelId, pCourse, pHole));

    public bool IsLoginPaused() => mLoginDownloadState.mIsShowingPopup;
    /// <summary>The packs that a start fetches, while it does.</summary>
    public DownloadData? aLoginData => GetDownloadData(ChannelType.Login, 0, 0, 0);
    /// <summary>What a start waits for: its own packs, the course of a match that goes on, or first one whose download was begun before.</summary>
    public DownloadData? aAwaited => mLoginDownloadState.IsIdle && mSimpleDownloadState.IsIdle ? null : mDownloadDic.Values.FirstOrDefault(data => data.mTotalBytes > 0);

    /// <summary>Says whether it could begin: without rows in the map table nobody knows what to fetch.</summary>
    public bool Download(DownloadData pData)
    {
        if (AssetBundleMgr.get.vIsEditorResourceMode)
        {
            pData.mDownloadCompleteCallback?.Invoke();
            return true;
        }
        if (GetBundleKeyList(pData) is not { } keys)
        {
            Logger.LogError($"DownloadMapFromTourSelect fail: channel = {pData.mChannelId}, mDownloadList = null");
            return false;
        }
        pData.mDownloadList = keys;
        var bundles = GetBundleInfoList(keys);
        if (bundles.Count == 0)
        {
            pData.mDownloadCompleteCallback?.Invoke();
            return true;
        }
        if (!pData.mSkipLock)
        {
            ShowIndicator(true);
            GameLock.GetInstance().GetLock(cLock);
        }
        AppsFlyerManager.instance.SendMapDownloadEvent(pData.mChannelId);
        Logger.LogWithRealTime("*** DownloadMapFromTourSelect Download Start");
        CurlBundleLoader.DownloadInfo job = null!;
        job = new(AssetBundleMgr.get.GetFileServerUrl(), bundles)
        {
            vManifestCallback = Catalogue.SetHash,
            vManifestEndCallback = (done, count) => OnManifestEnd(pData, job, done, count),
            vBundleCallback = (pack, current, max) => OnPack(pData, pack, current, max),
            vProgressCallback = (total, received) =>
            {
                (pData.mTotalBytes, pData.mRecvBytes) = (total, received);
                pData.mProgressCallback?.Invoke(received, total);
            },
            vEndCallback = () => OnEnd(pData, job),
        };
        pData.mDownloadInfo = job;
        mDownloadDic.TryAdd(pData.GetKey(), pData); // the gauge shows at once, also while it's still asked what is missing
        CurlBundleLoader.instance.DownloadBundles(job);
        return true;
    }

    static void ShowIndicator(bool pShown)
    {
        if (GolfFront.sMain is { } lobby && lobby && lobby.vAssetBundleLoading) lobby.vAssetBundleLoading.Active = pShown;
    }

    static List<string>? GetBundleKeyList(DownloadData pData)
    {
        var source = pData.mChannelType switch
        {
            ChannelType.Login or ChannelType.Font => pData.mDownloadList,
            ChannelType.LongDriver or ChannelType.PuttChallenge => AssetBundleMgr.get.GetMapAssetBudlePaths(pData.mCourse, pData.mHole),
            ChannelType.ClanMatch => AssetBundleMgr.get.GetClanMapAssetBudlePaths(),
            _ => AssetBundleMgr.get.GetMapAssetBudlePaths(pData.mChannelId),
        };
        if (source == null) return null;
        if (pData.mChannelType == ChannelType.Championship) source.Add(AssetBundleMgr.cChampsCSVAssetKey);
        return [.. source.Select(n => n.ToLowerInvariant()).Where(n => !Catalogue.aDictAllAssetBundles.ContainsKey(n) && Catalogue.CheckDownloadFileName(n) != null)];
    }

    static List<CurlBundleLoader.BundleInfo> GetBundleInfoList(List<string> pKeys) =>
        [.. pKeys.Select(k => Catalogue.GetAssetBundleList()!.GetValueOrDefault(k)).OfType<AssetBundleInfo>().Select(i => new CurlBundleLoader.BundleInfo(i.vAssetName, i.IsHashNull ? i.vAssetHashKey : "", i.vHash))];

    void OnManifestEnd(DownloadData pData, CurlBundleLoader.DownloadInfo pJob, bool pDone, int pCount)
    {
        if (!pData.mSkipLock)
        {
            ShowIndicator(false);
            GameLock.GetInstance().ReleaseLock(); // also the one of a popup that began the download
        }
        pData.mManifestEndCallback?.Invoke();
        if (pJob.vHasError) return; // told once, at the end of the job
        if (pDone)
        {
            if (!pData.mCallbackWhenComplete) pData.mDownloadCompleteCallback?.Invoke();
            return;
        }
        if (CurlBundleLoader.instance.vDownloadingCount > 1)
        {
            pJob.vIsStopped = true;
            if (!pData.mSkipErrorPopup) UIPopupComm.MessageBox("Already downloading maps.", "Popup_Downloading_Msg");
            pData.mErrorPopupCallback?.Invoke(ErrorType.AlreadyDownloading);
            return;
        }
        mDownloadDic[pData.GetKey()] = pData;
        pData.mMaxCount = pCount;
        pData.mDownloadStartCallback?.Invoke();
        if (pData.mChannelType is ChannelType.Tour or ChannelType.Championship)
            StartLogManager.instance.SetPrevMapLog(pData.mChannelType == ChannelType.Tour ? StartLogManager.Maptype.Tour : StartLogManager.Maptype.Champs, pData.mChannelId, 1);
    }

    static void OnPack(DownloadData pData, Pack pPack, int pCurrent, int pMax)
    {
        if (Catalogue.aDictAllAssetBundles.Remove(pPack.aName, out var old)) old.Unload(false);
        Catalogue.aDictAllAssetBundles[pPack.aName] = pPack;
        if (pMax > 0) (pData.mCurCount, pData.mMaxCount) = (pCurrent, pMax);
    }

    void OnEnd(DownloadData pData, CurlBundleLoader.DownloadInfo pJob)
    {
        if (pJob.vHasError)
        {
            // The server may have newer content by now: its manifests are asked again.
            foreach (var bundle in pJob.vBundleInfoList.Where(b => b.IsHashNull)) Catalogue.SetHash(bundle.vBundleKey, 0);
            StartLogManager.instance.ClearPrevMapLog();
            Report(pData, pJob.vErrorInfo);
        }
        else if (!pJob.vIsStopped) StartLogManager.instance.SendMapLog(1, true, 0);
        // A second request for the same packs was turned away; the first one's record stays.
        if (ReferenceEquals(mDownloadDic.GetValueOrDefault(pData.GetKey()), pData)) mDownloadDic.Remove(pData.GetKey());
        if (pData.mChannelType != ChannelType.Login) PackCache.TellUnsaved();
        if (pData.mCallbackWhenComplete) pData.mDownloadCompleteCallback?.Invoke();
        if (pJob is { vHasError: false, vIsStopped: false, vMaxCount: > 0 }) pData.mDownloadCompleteActionCallback?.Invoke();
        Logger.LogWithRealTime("*** DownloadMap AssetBundle Download End, hasError = " + pJob.vHasError);
    }

    static void Report(DownloadData pData, CurlBundleLoader.ErrorInfo pError)
    {
        var (type, key, text) = pError switch
        {
            { isNetworkError: true } => (ErrorType.NetworkError, "Community_Needs_Internet", "Needs Internet Connect."),
            { isHttpError: true } => (ErrorType.HttpError, "Community_Incorrect_Address", "Incorrect Address."),
            _ => (ErrorType.DownloadError, "Community_Downloading_Error", "Downloading Error."),
        };
        if (!pData.mSkipErrorPopup) UIPopupComm.MessageBox(text, key);
        pData.mErrorPopupCallback?.Invoke(type);
    }

    /// <summary>Asks again until it has come: for who can't go back.</summary>
    public IEnumerator DownloadTourOrChamps(int pChannelId) => DownloadSimple(TypeOf(pChannelId), pChannelId, 0, 0);

    /// <summary>One try. What goes wrong is told in a box, and the player stays where he is.</summary>
    public IEnumerator TryTourOrChamps(int pChannelId, Action pFailed)
    {
        var isRunning = true;
        var data = new DownloadData(TypeOf(pChannelId), pChannelId)
        {
            mDownloadCompleteCallback = () => isRunning = false, mErrorPopupCallback = _ => pFailed(), mSkipLock = true, mCallbackWhenComplete = true,
        };
        if (!Download(data))
        {
            Report(data, new());
            yield break;
        }
        if (!isRunning) yield break;
        try
        {
            ShowIndicator(true);
            while (isRunning) yield return null;
        }
        finally
        {
            ShowIndicator(false);
        }
    }

    static ChannelType TypeOf(int pChannelId) => pChannelId < GolfTourSpecTable.cChampionShipChannelStart ? ChannelType.Tour : ChannelType.Championship;

    public IEnumerator DownloadLongDriver(int pCourse, int pHole) => DownloadSimple(ChannelType.LongDriver, 0, pCourse, pHole);
    public IEnumerator DownloadPuttChallenge(int pCourse, int pHole) => DownloadSimple(ChannelType.PuttChallenge, 0, pCourse, pHole);

    IEnumerator DownloadSimple(ChannelType pType, int pChannelId, int pCourse, int pHole)
    {
        // Who waits for a course goes there next: another download of it must end first.
        while (GetDownloadData(pType, pChannelId, pCourse, pHole) != null || !mSimpleDownloadState.IsIdle) yield return null;
        yield return UntilDone(mSimpleDownloadState, () => new(pType, pChannelId, pCourse, pHole), null);
    }

    /// <param name="pWait">Waits for a login download under way and begins one of its own then.</param>
    public IEnumerator DownloadLogin(List<string> pKeys, Action? pComplete, bool pWait)
    {
        if (aLoginData != null || !mLoginDownloadState.IsIdle)
        {
            if (!pWait) yield break;
            while (aLoginData != null || !mLoginDownloadState.IsIdle) yield return null;
        }
        yield return UntilDone(mLoginDownloadState, () => new(ChannelType.Login) { mDownloadList = pKeys }, pComplete);
    }

    IEnumerator UntilDone(DownloadState pState, Func<DownloadData> pMake, Action? pComplete)
    {
        var isLeft = false;
        try
        {
            while (true)
            {
                (pState.mHasError, pState.mIsDownloading, pState.mIsShowingPopup) = (false, true, false);
                var data = pMake() with
                {
                    mDownloadCompleteCallback = () =>
                    {
                        if (!isLeft) pState.mIsDownloading = false;
                    },
                    mErrorPopupCallback = type =>
                    {
                        if (isLeft) return;
                        pState.mHasError = true;
                        if (pState.mIsShowingPopup) return;
                        pState.mIsShowingPopup = true;
                        ShowErrorPopup(type, () =>
                        {
                            if (!isLeft) pState.mIsShowingPopup = false;
                        });
                    },
                    mSkipLock = true, mCallbackWhenComplete = true, mSkipErrorPopup = true,
                };
                if (!Download(data)) pState.mIsDownloading = false;
                while (pState.mIsDownloading || pState.mIsShowingPopup) yield return null;
                if (!pState.mHasError) break;
                // Without a box that the player closes it would begin anew in every frame.
                yield return Wait.RealSeconds(cQuietPause);
            }
        }
        finally
        {
            // Whoever waited may have gone with his scene. The next one must neither wait for him nor hear his answers.
            isLeft = true;
            (pState.mHasError, pState.mIsDownloading, pState.mIsShowingPopup) = (false, false, false);
        }
        pComplete?.Invoke();
    }

    static void ShowErrorPopup(ErrorType pType, Action pClosed)
    {
        var playing = TutorialManager._instance is { } tutorial && tutorial && tutorial.IsFirstTutorial()
            && tutorial.IsTutorialOn(TutorialManager.eTutorialType.Game, true) && Scenes.Active == "Stage";
        if (playing || pType == ErrorType.AlreadyDownloading)
        {
            pClosed();
            return;
        }
        LaunchBox.Ask(pType switch
        {
            ErrorType.HttpError => AssetBundleLoader.IncorrectAddress("NABM"),
            ErrorType.NetworkError => AssetBundleLoader.NeedsInternet,
            _ => AssetBundleLoader.DownloadFailed,
        }, pClosed);
    }
}
