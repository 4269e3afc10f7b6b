/*
 * Opens the stage directly when vViewMode is ticked: WhenStarted runs Open, which loads the
 * bundles, builds the tables and then loads the scene, leaving the choice in sViewMode and
 * sTourNo.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>For developers: opens a tour on the stage without the lobby.</summary>
public sealed class GolfTransition : Component
{
    const int cTutorialsDone = 7, cShippedTours = 2;

    public static bool sViewMode { get; private set; }
    public static int sTourNo { get; private set; } = 1;
    /// <summary>
    /// The statics outlive the component, so a reset of the loop has to put them back.
    /// </summary>
    static GolfTransition() => Loop.Resetting += () => (sViewMode, sTourNo) = (false, 1);

    public bool vViewMode;
    public int vTourNo = 1;
    [State] public NewPopup_LoadingToolTip? vNewPopupLoadingToolTip;

    protected override void WhenCreated()
    {
        if (!vViewMode) return;
        vNewPopupLoadingToolTip = Node.FindAny<NewPopup_LoadingToolTip>();
        Preferences.Set("KvTutorialType", cTutorialsDone);
    }

    protected override void WhenStarted()
    {
        if (vViewMode) Run(Open());
    }

    IEnumerator Open()
    {
        (sViewMode, sTourNo) = (true, vTourNo);
        yield return AssetBundleMgr.get.LoadAssetBundles();
        TableBuilder.BuildGolfTable();
        if (AssetBundleMgr.get.GetMapAssetBudlePaths(vTourNo) == null) yield break;
        // Tours 1 and 2 need no download; tour 3 is the first that does.
        if (vTourNo > cShippedTours) yield return NewAssetBundleMgr.instance.DownloadTourOrChamps(vTourNo);
        Scenes.Load("Stage");
    }
}
