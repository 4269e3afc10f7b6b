/*
 * Small popups that confirm a switch of account, report how something went, or remind a guest to
 * link. Each is opened through an Init that fills its fields first and calls ActivePopup last;
 * Sample goes through the same Init. The confirming popup keeps provider and login id from Init
 * until the player answers.
 */
namespace TeeSurge;

/// <summary>Asks once more before the device plays as another golfer.</summary>
public sealed class UIPopupAccountMessage : BasePopup
{
    string vProvider = "", vLoginId = "";

    public void Init(string pProvider, string pLoginId)
    {
        (vProvider, vLoginId) = (pProvider, pLoginId);
        ActivePopup();
    }

    public void Sample() => Init("", "");

    public override void OnClickOK()
    {
        // While the game is locked or there is no lobby the tap does nothing at all, and the popup
        // is left as it is.
        if (GameLock.GetInstance().aIsLock || FrontPopupMgr.sMain is not { } lobby) return;
        base.OnClickOK();
        // The lobby runs the routine, not this popup, so the switch doesn't depend on a popup that
        // was just answered.
        lobby.Run(AccountLink.SwitchTo(vProvider, vLoginId));
    }

    public override void OnClickClose()
    {
        // Who turns the switch down is signed out of the provider again; a guest login is left
        // alone.
        if (aActiveStatus && vProvider != AccountLink.cGuest) AccountLink.SignOut();
        base.OnClickClose();
    }
}

/// <summary>A sentence under a title: how it went.</summary>
public class UIPopupAccountResult : BasePopup
{
    public Text vTextTitle = null!, vTextContent = null!;

    public void Init(string pTitleKey, string pContentKey)
    {
        (vTextTitle.Value, vTextContent.Value) = (Words.Of(pTitleKey), Words.Of(pContentKey));
        ActivePopup();
    }

    public virtual void Sample() => Init("FE_Account_Continue_Title", "Connect_Account_Profile_Failedtolink");
}

/// <summary>Shown while platform and server answer.</summary>
public sealed class UIPopupNetworkWaitingFacebook : UIPopupAccountResult
{
    public override void Sample() => Init("FE_Account_Continue_Title", "Connect_Account_Profile_Reconnecting");
}

/// <summary>Reminds a guest of the gift for linking an account.</summary>
public sealed class UIPopupAccountBindNotice : BasePopup
{
    public Text txtReward = null!;

    public void Init()
    {
        txtReward.Value = GolfBoxSpec.GetBoxName(4);
        ActivePopup();
    }

    public void Sample() => Init();

    public override void OnClickOK()
    {
        base.OnClickOK();
        AccountLink.Offer();
    }
}
