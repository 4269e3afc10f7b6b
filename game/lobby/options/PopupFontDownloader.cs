/*
 * Shows one popup with two pages: a question naming the download's size, and a page with a gauge.
 * Accepting the question takes a lock, switches page and asks NewAssetBundleMgr for the font
 * bundle. When the transfer reports completion, End checks that the bundle is really there, and
 * then either reloads the game or declines. If the language popup is open, its ChangeScene does
 * the reloading. Closing and cancelling take the same way, which ends either in the language
 * change or in Decline.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Offers and fetches the letters of a language that has more than the game brings along. The game begins again with them.</summary>
public sealed class PopupFontDownloader : BasePopup
{
    const string cSize = "14M";
    const float cBeforeLoading = 0.7f;

    public List<Node> vCheckObjects = [], vDownloadObjects = [];
    public Text vCommonText = null!;
    public DownloadMapGauge vDownloadGauge = null!;

    static AssetBundleMgr Packs => AssetBundleMgr.get;
    static bool IsThere => Packs.vAssetBundleLoader is { } loader && loader && loader.aDictAllAssetBundles.ContainsKey(AssetBundleMgr.cFontAssetKey);

    public void Init_Check() => ShowPage(false, Words.Of("Lobby_Popup_FontDownloading", cSize));
    public void Init_Download() => ShowPage(true, Words.Of("Common_FontDownloading"));

    void ShowPage(bool pIsDownload, string pText)
    {
        Packs.aIsFontPopupActive = true;
        foreach (var node in vCheckObjects) node.Active = !pIsDownload;
        foreach (var node in vDownloadObjects) node.Active = pIsDownload;
        vCommonText.Value = pText;
        // From the question to the download page only the nodes and the text change, because the
        // popup is already active.
        if (!aActiveStatus) ActivePopup();
    }

    public void Sample() => Init_Check();

    public void SampleDownload()
    {
        Init_Download();
        vDownloadGauge.SetActiveObj(true);
    }

    protected override void EachFrame()
    {
        // The first download node tells which page is shown. With an empty list the gauge isn't
        // moved here.
        if (aActiveStatus && vDownloadObjects is [{ Active: true }, ..]) vDownloadGauge.Follow(NewAssetBundleMgr.ChannelType.Font, 0);
    }

    public void OnClickFontDownload()
    {
        // Without the lock nothing begins, so a second click can't start a second request.
        if (GameLock.Hold("FontDownload", this) is not { } hold) return;
        Init_Download();
        // The hold is given back at the manifest's end, at completion, or below when nothing has
        // begun. The first two may both happen, so its Dispose must bear being called twice.
        var begun = NewAssetBundleMgr.instance.Download(new(NewAssetBundleMgr.ChannelType.Font)
        {
            mDownloadList = [AssetBundleMgr.cFontAssetKey],
            mCallbackWhenComplete = true,
            mManifestEndCallback = hold.Dispose,
            mDownloadCompleteCallback = () =>
            {
                hold.Dispose();
                // The popup may have been closed or destroyed during the transfer. Then End
                // doesn't run, and neither the font flag nor the scene is touched.
                if (this && aActiveStatus) Routine.RunGlobal(End());
            },
        });
        if (!begun) hold.Dispose();
    }

    /// <summary>What didn't arrive isn't remembered as there, and the game goes on as it was.</summary>
    IEnumerator End()
    {
        // The full gauge gets one frame before the result is handled.
        vDownloadGauge.SetGaugeFillAmount(1);
        yield return null;
        // The completion callback alone proves nothing; only the bundle's key in the loader counts
        // as success.
        if (IsThere)
        {
            Packs.aIsDownloadedFont = true;
            SetRedDot(false);
            yield return Reload();
        }
        else Decline();
    }

    /// <summary>A language that was chosen before comes with it.</summary>
    IEnumerator Reload()
    {
        // ChangeScene takes its own lock, rebuilds the tables and loads the scene, so the steps
        // below must not follow it.
        if (FrontPopupMgr.aOptionLanguagePopup is { aActiveStatus: true } language && language)
        {
            yield return language.ChangeScene();
            yield break;
        }
        // The earlier hold of this name was disposed before End ran. Here a null hold doesn't stop
        // the reload, hence the conditional Dispose further down.
        using var hold = GameLock.Hold("FontDownload", this);
        TableBuilder.InitTable();
        yield return Wait.Seconds(cBeforeLoading);
        hold?.Dispose();
        if (GameManager.main is { } game && game) game.ChangeScene(SceneEState.ELoading);
    }

    /// <summary>Nothing stops a transfer. A language that was chosen comes also without its letters.</summary>
    public void OnClickCancel()
    {
        // While the font channel has download data the click does nothing, and the popup stays.
        if (NewAssetBundleMgr.instance.GetDownloadData(NewAssetBundleMgr.ChannelType.Font, 0, 0, 0) != null) return;
        if (FrontPopupMgr.aOptionLanguagePopup is { aActiveStatus: true } language && language) Routine.RunGlobal(language.ChangeScene());
        else Decline();
    }

    void Decline()
    {
        SetRedDot(true);
        // The base method must be named: this class's own OnClickClose leads to OnClickCancel,
        // which can come back here without end.
        base.OnClickClose();
    }

    public override void OnClickClose() => OnClickCancel();

    static void SetRedDot(bool pOn)
    {
        Packs.aAssetFontRedDot = pOn;
        if (FETopInfo.sInst is { } top && top) top.SetAssetFontRedDot(pOn);
    }
}
