using System.Collections;

namespace TeeSurge;

/// <summary>Says for some seconds that a screen's download has finished, at once or when the screen opens again.</summary>
public sealed class DownloadCompleteNotice : Component
{
    public float vShowTime = 3;

    /// <param name="target">The screen's name; a notice that waits outlives the game.</param>
    public void Init(string target)
    {
        GolfPlayerPref.SetGlobalPrefIntVal(target, 1);
        HideDownloadNotice();
    }

    public void CheckDownloadNotice(string target)
    {
        if (GolfPlayerPref.GetGlobalPrefIntVal(target, 0) == 0) return;
        GolfPlayerPref.SetGlobalPrefIntVal(target, 0);
        Show();
    }

    /// <summary>For developers: nothing needs to have been fetched.</summary>
    public void Test_ShowDownloadNotice()
    {
        HideDownloadNotice();
        Show();
    }

    void Show()
    {
        Node.Active = true;
        Run(ShowDownloadNotice());
    }

    IEnumerator ShowDownloadNotice()
    {
        yield return Wait.Seconds(vShowTime);
        Node.Active = false;
    }

    public void HideDownloadNotice()
    {
        StopAll();
        Node.Active = false;
    }

    /// <summary>Its page was left: nobody would end it when the page comes back.</summary>
    protected override void WhenDisabled() => HideDownloadNotice();
}
