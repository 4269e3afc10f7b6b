namespace TeeSurge;

/// <summary>The one hole that an event is played on. Most of them come from the server before their first visit.</summary>
static class EventHole
{
    /// <summary>Courses below come with the game.</summary>
    const int cFirstLoadedCourse = 30;

    /// <param name="pPlay">Runs at once if the hole is there. After a download the player decides anew: he may be elsewhere by then.</param>
    public static void Fetch(Component pOwner, NewAssetBundleMgr.ChannelType pChannel, int pCourse, int pHole, Action pPlay)
    {
        if (pCourse < cFirstLoadedCourse)
        {
            pPlay();
            return;
        }
        NewAssetBundleMgr.instance.Download(new(pChannel, 0, pCourse, pHole)
        {
            mDownloadCompleteCallback = () => { if (pOwner) pPlay(); },
            mDownloadCompleteActionCallback = () =>
            {
                if (UIPrefabLoader.instance is { } loader && loader && loader.Peek_ModeSelect() is { } modes && modes) modes.DownloadCompleteAction();
            },
            mSkipErrorPopup = true,
            mErrorPopupCallback = error =>
            {
                if (error == NewAssetBundleMgr.ErrorType.AlreadyDownloading) UIPopupComm.MessageBox("", "Popup_Downloading_Msg");
                else AskAgain(() => { if (pOwner) Fetch(pOwner, pChannel, pCourse, pHole, pPlay); });
            },
        });
    }

    static void AskAgain(Action pAgain) => UIPopupComm.MessageBox("", "EventHole_Failed", pOKCallback: _ => pAgain(), pThirdCallback: _ => { },
        pButtonText: Words.Of("Common_Retry_Button"), pThirdButtonText: Words.Of("Common_Later_Button"));
}
