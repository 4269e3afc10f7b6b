/*
 * Ties the pass message to the popup: a tap closes the popup if the season is over, and otherwise
 * opens the purchase, which reports back through UpdatePass.
 */
namespace TeeSurge;

public partial class GolfBagSinglePopup
{
    const int cClubPass = 2;

    /// <summary>What the club pass would save, while it is on sale.</summary>
    [Optional] public PassInfoMessage? vPassInfo;

    void ShowPass()
    {
        if (vPassInfo) vPassInfo.Init(_ => GolfPassMgr.main.CheckSeasonOver(true, isOver =>
        {
            if (isOver)
            {
                GolfPass.RefreshGolfPass();
                if (this) OnClickClose();
            }
            else FrontPopupMgr.ShowPassPurchasePopup(false)?.Init(cClubPass, UpdatePass);
        }));
    }

    public void UpdatePass()
    {
        // The purchase may answer after this popup is gone.
        if (!this) return;
        if (vPassInfo) vPassInfo.UpdatePass();
        Refresh();
    }
}
