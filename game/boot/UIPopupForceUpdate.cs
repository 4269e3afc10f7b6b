/*
 * Shows four texts in a popup that leaves the player two ways on, both of which end in
 * LaunchBox.Quit. OK opens the market first, while closing quits at once.
 */
namespace TeeSurge;

/// <summary>Sends a version that is too old to the store.</summary>
public sealed class UIPopupForceUpdate : BasePopup
{
    public Text txtNotice = null!, txtNewVersion = null!, txtReward = null!, txtButton = null!;

    public void Init(string strNotice, string strNewVersion, string strReward, string strButton)
    {
        ActivePopup();
        (txtNotice.Value, txtNewVersion.Value, txtReward.Value, txtButton.Value) = (strNotice, strNewVersion, strReward, strButton);
    }

    public void Sample() => Init(Words.Of("Common_Notice"), Words.Of("Server_ErrorMsg_NewVersion"), Words.Of("NewUpdate_Msg01"), Words.Of("NewUpdate_Msg02"));

    public override void OnClickOK()
    {
        base.OnClickOK();
        // The market must be asked for before Quit, which ends the game.
        ReviewManager.GotoMarket();
        LaunchBox.Quit();
    }

    public override void OnClickClose() => LaunchBox.Quit();
}
