/*
 * Takes the player through two stages, first the packs and then the tables, and moves the gauge
 * meanwhile. StartLoading runs Load, which waits for each stage in turn and calls the finish
 * delegate at the end. Beside it CreepWithPacks and then CreepWithData push the gauge on a little
 * each frame, the first up to mLimit, the second up to mCurrentMaxValue, which SetLoadingSlider
 * raises. EachFrame watches the slider that they share: when it stands still it shows a reason,
 * and after a longer time without progress it offers a restart.
 */
using System.Collections;
using System.Globalization;
using static TeeSurge.StartLogManager;

namespace TeeSurge;

/// <summary>The loading screen: its gauge, and the loading of packs and tables below it.</summary>
public sealed class UIGolfDataLoader : Component
{
    const float cPackStep = 0.003f, cDataStep = 0.0005f, cDataLimit = 0.94f, cTipTime = 6;
    /// <summary>Seconds that the gauge may stand still without a word.</summary>
    const float cStillTime = 0.7f;
    /// <summary>Seconds without any progress until the player is asked. Whatever waits for an answer gives up sooner.</summary>
    const float cStuckTime = 40;
    /// <summary>Seconds of table work in one frame.</summary>
    const double cFrameShare = 0.03;
    const int cTips = 9;

    public Slider vLoadingSlider = null!;
    public Text vLoadingPercent = null!;
    public PictureSequence vLoadingPlayer = null!;
    public Node vLoadingBG = null!, vLoadingIcon = null!;
    /// <summary>The first runs once, the other until the next scene.</summary>
    public Film vIntroGolf = null!, vLoopGolf = null!;
    [Optional] public Text? vTip, vReason;

    float mLimit, mCurrentMaxValue, mShown, mStill, mStuck, mTipTime;
    long mReceived;
    bool aIsLast, isEndIntro, mLoginPaused, mIsAssetDownloadComplete;
    string mReason = "";
    int mTip;

    /// <summary>What the player waits for, shown as soon as the gauge stands still.</summary>
    public void SetReason(string pText) => mReason = pText;

    protected override void WhenCreated()
    {
        vLoadingPlayer.Prepared.Add(() =>
        {
            vLoadingPlayer.Play();
            vLoadingBG.Active = true;
        });
        vLoadingPlayer.EndReached.Add(() =>
        {
            // The loop film can reach its end too, so the flag keeps the change of films to the
            // first time.
            if (isEndIntro) return;
            isEndIntro = true;
            (vLoadingPlayer.Film, vLoadingPlayer.Loop) = (vLoopGolf, true);
        });
        vLoadingPlayer.Film = vIntroGolf;
    }

    protected override void WhenStarted()
    {
        Show(0);
        NextTip();
    }

    protected override void EachFrame()
    {
        mLoginPaused = NewAssetBundleMgr.aExists && NewAssetBundleMgr.instance.IsLoginPaused();
        if ((mTipTime += Clock.RealDelta) > cTipTime) NextTip();
        // mShown still holds the value of the frame before, so only a gauge that rose counts as
        // moving. The comparison must come before mShown is renewed.
        mStill = vLoadingSlider.Value > mShown ? 0 : mStill + Clock.RealDelta;
        mShown = vLoadingSlider.Value;
        WatchProgress();
        if (!vReason) return;
        // The line stays empty while the gauge has stood for less than cStillTime, and also after
        // the last mark if no reason is set. Otherwise Reason prefers the counts of a running
        // download to mReason.
        var text = mStill < cStillTime || aIsLast && mReason == "" ? "" : Reason();
        if (vReason.Value != text) vReason.Value = text;
    }

    /// <summary>An error anywhere in the start, or a machine that holds something up, must not leave the player before a gauge that stands still.</summary>
    void WatchProgress()
    {
        var received = NewAssetBundleMgr.aExists ? NewAssetBundleMgr.instance.aAwaited?.mRecvBytes ?? 0 : 0;
        // Any of four things counts as progress: a gauge that rose, a changed number of received
        // bytes, a server start that is still running, or an open box that waits for the player.
        var moves = mStill == 0 || received != mReceived || GameNetworkManager.ServerStart is { IsCompleted: false } || UIPopupComm.aOpenBox is { } box && box;
        mReceived = received;
        // A frame that takes long is work.
        mStuck = moves ? 0 : mStuck + Math.Min(Clock.RealDelta, 1);
        if (mStuck < cStuckTime) return;
        // Counting begins again from zero, so the question can come back after another cStuckTime
        // instead of in every frame.
        mStuck = 0;
        Logger.LogError($"The start stands still at {vLoadingPercent.Value}");
        LaunchBox.AskOrQuit(LaunchBox.Text("Loading_Error_09", "[09] The game is stuck. Start again?"), LaunchBox.Text("Common_Restart_Button", "Restart"), HttpClient.ReturnToLoading);
    }

    string Reason()
    {
        if (!NewAssetBundleMgr.aExists || NewAssetBundleMgr.instance.aAwaited is not { } data) return mReason;
        return $"{LaunchBox.Text("Loading_Wait_Files", "Loading files")} {data.mCurCount}/{data.mMaxCount}  {AssetBundleLoader.GetFileSize(data.mRecvBytes)} / {AssetBundleLoader.GetFileSize(data.mTotalBytes)}";
    }

    void NextTip()
    {
        mTipTime = 0;
        // The step is 1 to 8 in a ring of 9, so the same tip never comes twice in a row. From 7 a
        // step of 5 gives 12 % 9 = 3, which shows tip 4.
        mTip = (mTip + Random.Shared.Next(1, cTips)) % cTips;
        if (vTip) vTip.Value = LaunchBox.Text($"Loading_ToolTip_Tip_{mTip + 1}", "");
    }

    public void StartLoading(string pAssetBundleVer, Action pFinishDelegate) => Run(Load(pAssetBundleVer, pFinishDelegate));

    IEnumerator Load(string pAssetBundleVer, Action pFinishDelegate)
    {
        // The version has to be set before LoadAssetBundles is called below.
        AssetBundleMgr.get.SetAssetBundleVersion(pAssetBundleVer);
        yield return null;
        Show(0);
        (mLimit, mLoginPaused, mIsAssetDownloadComplete) = (GameManager.cGaugeBundle, false, false);
        SetReason(LaunchBox.Text("Loading_Wait_Packs", "Looking for new content…"));
        Run(CreepWithPacks());
        StartLogManager.instance.SetStartTime(TimeType.AssetBundle);
        yield return AssetBundleMgr.get.LoadAssetBundles();
        // TellUnsaved answers through a callback, and the loading goes on only after it.
        var isTold = false;
        PackCache.TellUnsaved(() => isTold = true);
        while (!isTold) yield return null;
        // This ends CreepWithPacks and lets SetLoadingSlider move the gauge, so it has to come
        // before the call with cGaugeParseTable.
        mIsAssetDownloadComplete = true;
        StartLogManager.instance.SetEndTime(TimeType.AssetBundle);
        yield return null;
        Logger.Log("StartLoading() is completed - " + Name);
        // Raises the mark before CreepWithData starts, since that creeps only while the gauge is
        // below the mark.
        SetLoadingSlider(GameManager.cGaugeParseTable);
        Run(CreepWithData());
        yield return null;
        SetReason(LaunchBox.Text("Loading_Wait_Tables", "Setting up the courses…"));
        StartLogManager.instance.SetStartTime(TimeType.DataLoading);
        yield return BuildTables();
        StartLogManager.instance.SetEndTime(TimeType.DataLoading);
        SetLoadingSlider(GameManager.cGaugeTransition);
        // Reached only when every table was built; after a table error BuildTables never returns.
        pFinishDelegate();
    }

    static IEnumerator BuildTables()
    {
        Logger.Log("!!!!!!!!!!!!!!!!!!! Table build start...");
        TableBuilder.InitTable();
        var (begin, frame) = (Clock.SinceStart, Clock.SinceStart);
        // The tables of the loading scene are built before those of the stage scene.
        foreach (var table in (LOAD_TABLE[])[.. TableBuilder.GetLoadingSceneTable(), .. TableBuilder.GetStageSceneTable()])
        {
            if (Build(table) is { } error)
            {
                Logger.LogError(error);
                LaunchBox.AskOrQuit(error, LaunchBox.Text("Common_Restart_Button", "Restart"), HttpClient.ReturnToLoading);
                while (true) yield return null; // the player decides
            }
            // Tables are built one after another in the same frame until cFrameShare is used up.
            // The time is checked only between tables, so one slow table can take longer: after
            // 0.01 s the next follows at once, after 0.04 s a frame is let through and the count
            // starts anew.
            if (Clock.SinceStart - frame < cFrameShare) continue;
            yield return null;
            frame = Clock.SinceStart;
        }
        Logger.Log($"!!!!!!!!!!!!!!!!!!! Table build end: elapsed = {(Clock.SinceStart - begin).ToString("0.00", CultureInfo.InvariantCulture)}");
    }

    /// <summary>What is wrong with a table, beginning with its name.</summary>
    static string? Build(LOAD_TABLE pTable)
    {
        // Only InvalidDataException becomes a message for the player; any other exception goes on
        // to the caller.
        try
        {
            TableBuilder.BuildGolfTable(pTable);
            return null;
        }
        catch (InvalidDataException e)
        {
            return e.Message;
        }
    }

    IEnumerator CreepWithPacks()
    {
        while (!mIsAssetDownloadComplete)
        {
            // With 0 as the current maximum the value is taken as it is, without scaling, and
            // mLimit caps it. While the login is paused the gauge stays where it is.
            if (!mLoginPaused) UpdateLoadingSlider(vLoadingSlider.Value + (vLoadingSlider.Value < mLimit ? cPackStep : 0), 0, 0, mLimit);
            yield return null;
        }
        // Packs that load quickly leave the gauge short of the limit, so it jumps the rest of the
        // way.
        if (vLoadingSlider.Value < mLimit) Show(mLimit);
    }

    IEnumerator CreepWithData()
    {
        // Stops for good at cDataLimit or once the last mark is set; at a lower mark it only waits
        // until SetLoadingSlider raises it.
        while (vLoadingSlider.Value < cDataLimit && !aIsLast)
        {
            if (vLoadingSlider.Value < mCurrentMaxValue) Show(vLoadingSlider.Value + cDataStep);
            yield return null;
        }
    }

    public void UpdateLoadingSlider(float pValue, float pCurrentMin, float pCurrentMax, float pLimitValue)
    {
        // Scales a share of one step to the whole gauge: 0.5 between 0.2 and 0.6 gives 0.4. A
        // current maximum of 0 turns the scaling off.
        if (pCurrentMax != 0) pValue = Math.Clamp(pCurrentMin + (pCurrentMax - pCurrentMin) * pValue, 0, 1);
        // A limit of 0 means no limit.
        Show(pLimitValue != 0 && pLimitValue <= pValue ? pLimitValue : pValue);
    }

    void Show(float pValue)
    {
        vLoadingSlider.Value = pValue;
        vLoadingPercent.Value = (vLoadingSlider.Value * 100).ToString("0.0", CultureInfo.InvariantCulture) + "%";
    }

    /// <summary>Raises the mark up to which the gauge may go. What answers while packs load shows after them.</summary>
    public void SetLoadingSlider(float pValue, bool pLast = false)
    {
        if (aIsLast) return;
        // The gauge first catches up with the former mark, and only then is the mark raised. If
        // the mark was 0.5 and 0.7 comes, the gauge jumps to 0.5 and creeps on from there. While
        // packs load, the new mark is only remembered.
        if (mIsAssetDownloadComplete && vLoadingSlider.Value <= mCurrentMaxValue) Show(mCurrentMaxValue);
        // Marks only rise; a lower or equal one is dropped, even with pLast.
        if (pValue <= mCurrentMaxValue) return;
        mCurrentMaxValue = pValue;
        if (!pLast) return;
        aIsLast = true;
        Show(pValue);
        Run(BlinkServerText());
    }

    IEnumerator BlinkServerText()
    {
        yield return null;
        vLoadingPercent.Value = Words.Of("Connect_Server");
        while (true)
        {
            // The alpha grows by 2 in a second and falls back at 1, which makes two blinks a
            // second: 0.9 + 0.2 becomes 0.1.
            var alpha = (vLoadingPercent.Color.A + 2 * Clock.StepTime) % 1;
            vLoadingPercent.Color = vLoadingPercent.Color with { A = alpha };
            if (GameManager.main is { } game) game.SetLaunchTextAlpha(alpha);
            yield return null;
        }
    }
}
