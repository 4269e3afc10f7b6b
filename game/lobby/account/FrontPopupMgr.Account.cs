/*
 * Opens the account popups: each method asks Show for a prefab and passes its own arguments on to
 * the popup's Init. Where Show gives nothing, Init is skipped and nothing is reported. The golfer
 * popup has two layouts, chosen by the bind type, and is kept under a name that includes that
 * type.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public partial class FrontPopupMgr
{
    /// <summary>The own golfer and another one look different.</summary>
    public static void ShowOptionAccountUserPopup(UserProfile pProfile, string pTitleKey, string pContentKey, string pInfoKey, AccountBindType pType, string pProvider, string pLoginId) =>
        Show<UIPopupAccountUser>(pType == AccountBindType.ToBind ? "Prefab/NewPopup/N_Popup_Account_User" : "lobby/account_other", kept: nameof(ShowOptionAccountUserPopup) + pType)
            ?.Init(pProfile, pTitleKey, pContentKey, pInfoKey, pType, pProvider, pLoginId);

    public static void ShowOptionAccountMessagePopup(string pProvider, string pLoginId) => Show<UIPopupAccountMessage>("Prefab/NewPopup/N_Popup_Account_Message")?.Init(pProvider, pLoginId);
    public static void ShowOptionAccountLinikingFail(string pTitleKey, string pContentKey) => Show<UIPopupAccountResult>("Prefab/NewPopup/N_Popup_Account_Result")?.Init(pTitleKey, pContentKey);

    [Living]
    public static UIPopupNetworkWaitingFacebook? ShowOptionNetworkWaitingFacebook(string pTitleKey, string pContentKey)
    {
        // This popup is handed back, unlike the others here, so that the caller can hold on to it
        // while an answer is awaited. The result can be null, and Init has then not run.
        var popup = Show<UIPopupNetworkWaitingFacebook>("Prefab/NewPopup/N_Popup_Network_Waiting_Facebook");
        if (popup) popup.Init(pTitleKey, pContentKey);
        return popup;
    }

    public static void ShowOptionAccountDelete() => Show<UIPopupAccountDelete>("Prefab/NewPopup/N_Popup_Option_Account")?.Init();
    public static void ShowOptionAccountRecoverPopup() => Show<UIPopupAccountRecover>("Prefab/NewPopup/N_Popup_Account_Recover")?.Init();
    public static void ShowAccountBindNotice() => Show<UIPopupAccountBindNotice>("Prefab/NewPopup/N_Popup_Accounts_Notice")?.Init();
}
