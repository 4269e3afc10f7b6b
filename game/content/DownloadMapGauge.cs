using System.Globalization;

namespace TeeSurge;

/// <summary>Shows a download: how much is there, which file it is at, and how fast it goes. Screens feed it each frame.</summary>
public sealed class DownloadMapGauge : Component
{
    static readonly ulong[] vDownloadSpeeds = [5242880, 1048576, 102400, 0];

    public Node vRoot = null!;
    public Text vDownloadText = null!;
    [Optional] public Image? vLoadingSliderImg;
    [Optional] public Text? vDownloadFiles, vDownloadSpeed;
    [Optional] public Animator? vAnim;

    ulong mDownloadedByte, mTempByte;
    float mTimer;
    int mLevel = -1;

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

    public void _SetProgress(float pAmount) => vDownloadText.Value = Percent(pAmount);
    internal static string Percent(float pAmount) => (MathF.Max(pAmount, 0) * 100).ToString("0.0", CultureInfo.InvariantCulture) + "%";

    public void SetFilesCount(int pCurrent, int pMax)
    {
        if (!vDownloadFiles) return;
        vDownloadFiles.Node.Active = true;
        vDownloadFiles.Value = $"{LocalizingTable.get.GetLocalizingText("loading_File")} {pCurrent}/{pMax}";
    }

    /// <summary>The speed is that of the last whole second.</summary>
    public void _SetDownloadSpeed(ulong pBytes)
    {
        if (Clock.Now - mTimer < 1)
        {
            if (pBytes < mDownloadedByte) mDownloadedByte = pBytes; // another download
            mTempByte = pBytes;
            if (mTimer <= 0 || mDownloadedByte == 0) SetLevel(0);
            return;
        }
        var bytes = mTempByte > mDownloadedByte ? mTempByte - mDownloadedByte : 0;
        if (vDownloadSpeed)
        {
            vDownloadSpeed.Value = $"{LocalizingTable.get.GetLocalizingText("Loading_Speed")} {_GetFileSizeString(bytes)}";
            SetLevel(LevelOf(bytes));
        }
        (mTimer, mDownloadedByte) = (Clock.Now, mTempByte);
    }

    internal static int LevelOf(ulong pBytes) => Array.FindIndex(vDownloadSpeeds, s => pBytes >= s);

    public void SetLevel(int pLevel)
    {
        if (mLevel == pLevel) return;
        mLevel = pLevel;
        if (vAnim) vAnim.Set("Speed", pLevel);
    }

    public static string _GetFileSizeString(ulong pBytes)
    {
        var (number, unit) = pBytes switch
        {
            >= 1048576 => ((pBytes / 1048576.0).ToString("##.##", CultureInfo.InvariantCulture), "MB"),
            < 1024 => (pBytes.ToString(CultureInfo.InvariantCulture), "Byte"),
            _ => ((pBytes / 1024.0).ToString("##.##", CultureInfo.InvariantCulture), "KB"),
        };
        return number + LocalizingTable.get.GetLocalizingText("Download_Speed_" + unit);
    }
}
