/*
 * Lets one tour be downloaded and then opened from a single button. WhenStarted picks the tour and
 * sets the content version, and Prepare then waits for the server and loads the catalogue, before
 * which the button stays hidden. From then on each frame shows either the gauge or the button.
 */
using System.Collections;
using static TeeSurge.NewAssetBundleMgr;

namespace TeeSurge;

/// <summary>A developer's panel: what the card of a tour does with its holes, without a match.</summary>
public sealed class MapDownloadPanel : Component
{
    const int cFirstLoadedTour = 3, cMapsOfTour = 100;

    /// <summary>The one that the maintenance file names.</summary>
    public string vContentVersion = "1";
    public Text vTitle = null!;
    public Image vPicture = null!;
    public Node vButton = null!;
    public DownloadMapGauge vGauge = null!;
    int mTour;
    bool mIsReady;

    protected override void WhenStarted()
    {
        // Map numbers hold the tour in their hundreds: 305 belongs to tour 3. A map below 300 is
        // replaced by the lowest one above 300, so the table must have such a map.
        if (StageSettings.aMap < cFirstLoadedTour * cMapsOfTour) StageSettings.aMap = GolfMapSpecTable.get.aSpecs.Keys.Where(m => m > cFirstLoadedTour * cMapsOfTour).Min();
        mTour = StageSettings.aMap / cMapsOfTour;
        vTitle.Value = $"Tour {mTour}";
        vPicture.Sprite = AssetBundleMgr.get.LoadImg($"tour_{mTour:00}", AssetBundleMgr.IMG_CATEGORY.TOUR);
        // Must be set before Prepare runs, because the download address contains it.
        AssetBundleMgr.get.SetAssetBundleVersion(vContentVersion);
        Run(Prepare());
    }

    IEnumerator Prepare()
    {
        while (GameNetworkManager.ServerStart is { IsCompleted: false }) yield return null;
        yield return AssetBundleMgr.get.LoadAssetBundles();
        mIsReady = true;
    }

    /// <summary>
    /// Follow stands first in the condition so that it runs in each frame, also before the panel is
    /// ready; it is what hides or moves the gauge.
    /// </summary>
    protected override void EachFrame() => vButton.Active = !vGauge.Follow(ChannelType.Tour, mTour) && mIsReady;

    /// <summary>
    /// Open runs at once when no pack is missing. After a real download it isn't called, so the
    /// button comes back and a second click opens the tour.
    /// </summary>
    public void OnClickPlay() => NewAssetBundleMgr.instance.Download(new(ChannelType.Tour, mTour) { mDownloadCompleteCallback = Open });

    static void Open() => PracticeEntry.Get().Open();
}
