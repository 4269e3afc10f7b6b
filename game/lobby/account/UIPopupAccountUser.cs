/*
 * Shows a golfer in one of two roles, told apart by BindType: the own one with providers to link
 * to, or another one to go on with. Init stores role, provider and login id, which the buttons
 * read later. Linking closes the popup and lets the lobby run AccountLink.Connect; recovering
 * passes provider and login id to a second popup that asks once more.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public enum AccountBindType { ToBind, ToRecover, MaxType }

/// <summary>A golfer and what can be done about the account: the own one with the accounts that would keep him, or another one to go on with.</summary>
public sealed class UIPopupAccountUser : BasePopup
{
    public CommonUserSlot vCommonUserSlot = null!;
    public Text vTextUserName = null!, vTextTitle = null!, vTextContent = null!, vTextInfo = null!;
    /// <summary>Who plays now, beside the other one.</summary>
    [Optional] public CommonUserSlot? vOwnSlot;
    [Optional] public Text? vOwnName, vTextBtn;

    string vProvider = "", vLoginId = "";

    public AccountBindType BindType { get; private set; }

    public void Init(UserProfile pProfile, string pTitleKey, string pContentKey, string pInfoKey, AccountBindType pType, string pProvider, string pLoginId)
    {
        (BindType, vProvider, vLoginId) = (pType, pProvider, pLoginId);
        // Empty if the profile has no user info or no nickname; the button's text uses it, too.
        var name = pProfile.aUserInfo?.aNickname ?? "";
        vCommonUserSlot.Init(pProfile, false);
        vTextUserName.Value = name;
        vTextTitle.Value = Words.Of(pTitleKey);
        // Only this one key gets words in front of it, which name the kind of account: one text
        // for AccountLink.cSocial, the other for whatever else is passed.
        vTextContent.Value = pContentKey == "Connect_Account_Msg06" ? $"{Words.Of(pProvider == AccountLink.cSocial ? "Account_This_Social" : "Account_This_Player")} {Words.Of(pContentKey)}" : Words.Of(pContentKey);
        vTextInfo.Value = Words.Of(pInfoKey);
        // The own golfer and the button's text are filled only where the layout has these nodes.
        if (vOwnSlot) vOwnSlot.Init(GameUserData.main.aProfile, false);
        if (vOwnName) vOwnName.Value = GameUserData.main.aNickname;
        if (vTextBtn) vTextBtn.Value = Words.Of("Account_Play_As", name);
        ActivePopup();
    }

    public void OnConnectFacebook() => Connect(AccountLink.cSocial);
    public void OnConnectGoogle() => Connect(AccountLink.cPlayer);

    void Connect(string pProvider)
    {
        // The check of the role keeps a popup that offers another golfer from starting a link.
        if (BindType != AccountBindType.ToBind || GameLock.GetInstance().aIsLock || FrontPopupMgr.sMain is not { } lobby) return;
        base.OnClickClose();
        lobby.Run(AccountLink.Connect(pProvider));
    }

    public void OnConnectRecover()
    {
        if (GameLock.GetInstance().aIsLock) return;
        // The base is called on purpose: this class's own OnClickClose would sign out in the
        // recover role, just when the player goes on with that account.
        base.OnClickClose();
        FrontPopupMgr.ShowOptionAccountMessagePopup(vProvider, vLoginId);
    }

    /// <summary>Who doesn't want the other golfer is asked again for an account the next time.</summary>
    public override void OnClickClose()
    {
        if (aActiveStatus && BindType == AccountBindType.ToRecover && vProvider != AccountLink.cGuest) AccountLink.SignOut();
        base.OnClickClose();
    }

    public void Sample()
    {
        // The layout decides the role here: one with a slot for the own golfer is filled as a
        // comparison, one without it as an offer to link.
        if (vOwnSlot) Init(new(new() { aGSN = -3, aNickname = "Nora Lind" }, new(), null, []), "FE_Account_Continue_Title", "Connect_Account_Msg06", "Recover_Logout", AccountBindType.ToRecover, AccountLink.cPlayer, "");
        else Init(GameUserData.main.aProfile!, "FE_Account_Continue_Title", "Connect_Account", "Connect_Logout", AccountBindType.ToBind, "", "");
    }
}
