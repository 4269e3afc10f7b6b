/*
 * Draws the state of one running download, which Follow looks up by its key in each frame. A
 * download not seen in the frame before resets the texts and the timer; after that the file count,
 * the bar and the speed are set from its data. The speed needs these steady calls, because it
 * compares byte counts over time. Texts are written anew only when their shown value changes,
 * apart from the speed, which changes about once a second.
 */
using System.Globalization;
using static TeeSurge.NewAssetBundleMgr;

namespace TeeSurge;

/// <summary>Shows a download: how much is there, which file it is at, and how fast it goes. The screen that began it calls <see cref="Follow"/> each frame.</summary>
public sealed class DownloadMapGauge : Component
{
    /// <summary>
    /// Lower bounds in bytes per second, which must stay in falling order because the first match
    /// wins.
    /// </summary>
    static readonly ulong[] vDownloadSpeeds = [5242880, 1048576, 102400, 0];

    public Node vRoot = null!;
    public Text vDownloadText = null!;
    [Optional] public Image? vLoadingSliderImg;
    [Optional] public Text? vDownloadFiles, vDownloadSpeed;
    [Optional] public Animator? vAnim;

    DownloadData? mFollowed;
    ulong mDownloadedByte, mTempByte;
    float mTimer;
    /// <summary>
    /// No real value is -1, so the first call writes its text.
    /// </summary>
    int mPermille = -1;
    (int, int) mFiles = (-1, -1);

    /// <summary>Shows the download of that key and says whether there is one; without one the gauge hides.</summary>
    public bool Follow(ChannelType pType, int pChannelId, int pCourse = 0, int pHole = 0)
    {
        var data = CurlBundleLoader.aExists && CurlBundleLoader.instance.vIsDownloading ? NewAssetBundleMgr.instance.GetDownloadData(pType, pChannelId, pCourse, pHole) : null;
        if (vRoot.Active != (data != null)) SetActiveObj(data != null);
        // DownloadData is a record, whose equality compares contents. A new attempt with the same
        // key must still start the gauge afresh, so the object itself is compared.
        if (data != null && !ReferenceEquals(data, mFollowed))
        {
            Init(data.mMaxCount);
            SetStartTimer();
        }
        mFollowed = data;
        if (data == null) return false;
        // mCurCount counts finished files, so the one under way is the next: two done of five
        // shows 3/5, and all five done stays at 5/5.
        SetFilesCount(Math.Min(data.mCurCount + 1, data.mMaxCount), data.mMaxCount);
        SetGaugeFillAmount(data.aProgress);
        _SetDownloadSpeed((ulong)data.mRecvBytes);
        if (data.mRecvBytes >= data.mTotalBytes) SetLevel(0);
        return true;
    }

    public void SetActiveObj(bool pActive) => vRoot.Active = pActive;

    public void Init(int pFiles)
    {
        mTimer = 0;
        SetGaugeFillAmount(0);
        SetFilesCount(0, pFiles);
        SetLevel(0);
    }

    public void SetStartTimer() => mTimer = Clock.Now;

    public void SetGaugeFillAmount(float pAmount)
    {
        if (vLoadingSliderImg) vLoadingSliderImg.FillAmount = pAmount;
        _SetProgress(pAmount);
    }

    public void _SetProgress(float pAmount)
    {
        // Kept in tenths of a percent, so that tiny steps don't rebuild the text: 0.4567 becomes
        // 457 and shows 45.7%.
        var permille = (int)MathF.Round(MathF.Max(pAmount, 0) * 1000);
        if (permille == mPermille) return;
        mPermille = permille;
        vDownloadText.Value = (permille / 10f).ToString("0.0", CultureInfo.InvariantCulture) + "%";
    }

    public void SetFilesCount(int pCurrent, int pMax)
    {
        if (!vDownloadFiles || mFiles == (pCurrent, pMax)) return;
        mFiles = (pCurrent, pMax);
        vDownloadFiles.Node.Active = pMax > 0; // nobody knows yet how many
        vDownloadFiles.Value = $"{Words.Of("loading_File")} {pCurrent}/{pMax}";
    }

    /// <summary>The speed is that of the last whole second.</summary>
    public void _SetDownloadSpeed(ulong pBytes)
    {
        // Within the second only the newest byte count is noted. The first call after it measures
        // from mDownloadedByte to that note and begins the next second there: from 1,000,000 to
        // 3,000,000 makes 2,000,000 bytes, shown as 1.91 with the word for MB.
        if (Clock.Now - mTimer < 1)
        {
            if (pBytes < mDownloadedByte) mDownloadedByte = pBytes; // another download
            mTempByte = pBytes;
            if (mTimer <= 0 || mDownloadedByte == 0) SetLevel(0);
            return;
        }
        // These are unsigned numbers: a plain subtraction below zero would wrap round to a huge
        // speed.
        var bytes = mTempByte > mDownloadedByte ? mTempByte - mDownloadedByte : 0;
        if (vDownloadSpeed)
        {
            vDownloadSpeed.Value = $"{Words.Of("Loading_Speed")} {_GetFileSizeString(bytes)}";
            SetLevel(LevelOf(bytes));
        }
        (mTimer, mDownloadedByte) = (Clock.Now, mTempByte);
    }

    /// <summary>
    /// 2,000,000 misses the first bound of 5,242,880 but reaches 1,048,576, so it gives 1. The
    /// closing 0 matches everything, so -1 can't come out.
    /// </summary>
    internal static int LevelOf(ulong pBytes) => Array.FindIndex(vDownloadSpeeds, s => pBytes >= s);

    public void SetLevel(int pLevel)
    {
        if (vAnim) vAnim.Set("Speed", pLevel);
    }

    public static string _GetFileSizeString(ulong pBytes)
    {
        // The middle case takes what the other two leave, 1024 up to 1048575: 1536 gives 1.5 in
        // KB. The format drops zeros at the end.
        var (number, unit) = pBytes switch
        {
            >= 1048576 => ((pBytes / 1048576.0).ToString("##.##", CultureInfo.InvariantCulture), "MB"),
            < 1024 => (pBytes.ToString(CultureInfo.InvariantCulture), "Byte"),
            _ => ((pBytes / 1024.0).ToString("##.##", CultureInfo.InvariantCulture), "KB"),
        };
        return number + Words.Of("Download_Speed_" + unit);
    }
}
