/*
 * Lists the lobby's pages and popups so that they can be viewed with sample data. Each entry has a
 * title, a resource path and, where the node needs filling, an action that receives it. Some
 * actions first write into the shared GameUserData or fill the samples of other screen lists, and
 * what they write there outlasts the entry. Then they call the node's own Init or Sample. ShowPlay
 * serves both Play pages, and Say the plain message boxes.
 */
namespace TeeSurge;

sealed class LobbyScreens() : ScreenList("Lobby",
[
    new("Play page", "lobby/play", ShowPlay) { Stays = true },
    new("Play page with two gifts", "lobby/play", screen =>
    {
        // The asset and the player's welcome both carry the id 1. All three values are set before
        // ShowPlay, whose Init calls build the page.
        GameUserData.main.SetWelcomeAsset(new() { aId = 1, aReward1 = 1, aReward2 = 3, aReward3 = 8 });
        GameUserData.main.SetUserWelcome(new() { aAssetId = 1 });
        GameUserData.main.SetUserDailyReward([new() { aAssetId = (int)GameNetworkProtocol.eStartPackageType.eEvent, aLoginDay = 1 }]);
        ShowPlay(screen);
    }) { Stays = true },
    new("Tile of the special shot", "lobby/special_tile"),
    new("Top bar", "lobby/top_bar") { Stays = true },
    new("Menu", "lobby/bottom_bar") { Stays = true },
    new("Golfer", "popup/profile"),
    new("Golfer with a photo", "popup/profile", node =>
    {
        // The profile is shared, so the photo is set just for the call of Sample and cleared after
        // it; otherwise it could turn up in entries viewed later.
        var own = GameUserData.main.aProfile!.aUserInfo!;
        own.aProfileImageUrl = "golfer_12";
        node.Get<PlayerProfilePopup>()!.Sample();
        own.aProfileImageUrl = "";
    }),
    new("Rename", "Prefab/NewPopup/N_Popup_Player_Rename", node => node.Get<PopupPlayerRename>()!.Init(null)),
    new("Coupon", "Prefab/NewPopup/N_Popup_Event_Coupon", node => node.Get<UIPopupCoupon>()!.Init()),
    new("Coupon refused", "Prefab/NewPopup/N_Popup_Event_Coupon_Fail", node => Say(node, "Coupon_TimeLimit", "Coupon_Title")),
    new("Options", "Prefab/NewPopup/N_Popup_Option", node => node.Get<NewPopupOption>()!.Init()),
    new("Options, older", "lobby/options_old", node => node.Get<UIPopupOption>()!.Init()),
    new("Language", "Prefab/NewPopup/N_Popup_Option_Language", node => node.Get<UIPopupOptionLanguage>()!.Init()),
    new("Keep your game", "Prefab/NewPopup/N_Popup_Account_User"),
    new("Another golfer's account", "lobby/account_other"),
    new("Play as another", "Prefab/NewPopup/N_Popup_Account_Message"),
    new("Account not linked", "Prefab/NewPopup/N_Popup_Account_Result"),
    new("Waiting for the account", "Prefab/NewPopup/N_Popup_Network_Waiting_Facebook"),
    new("Reminder to link", "Prefab/NewPopup/N_Popup_Accounts_Notice"),
    new("Delete the account", "Prefab/NewPopup/N_Popup_Option_Account"),
    new("Account on its way out", "Prefab/NewPopup/N_Popup_SmallBase_Comm_Account_Delete", node => Say(node, "Loby_account_Delete_Complete", "PopupOption_account_Delete")),
    new("Back to another golfer", "Prefab/NewPopup/N_Popup_Account_Recover"),
    new("Letters of a language", "Prefab/NewPopup/N_Popup_Font_Download"),
    new("Letters on their way", "Prefab/NewPopup/N_Popup_Font_Download", node => node.Get<PopupFontDownloader>()!.SampleDownload()),
    new("Season of the long drive", "Prefab/NewPopup/N_Popup_LongDriver_Ranking"),
    new("News", "Prefab/NewPopup/N_Popup_NewsEvent"),
    new("Gems", "Prefab/NewPopup/N_Popup_Shop_gems_Infobox", node => node.Get<UIPopupUserGems>()!.Init()),
])
{
    // The data comes first, then the parts that show it, and LayoutPreview last, over the filled
    // page. The screen must carry each part asked for here, as none is checked for null.
    static void ShowPlay(Node pScreen)
    {
        PassScreens.Fill(124, true);
        LeagueScreens.Fill(12);
        InventoryScreens.Places(pScreen.GetBelow<GolfBoxMgr>()!);
        pScreen.Get<MenuPlay>()!.vUserInfo!.Init(false);
        pScreen.Get<MenuPlay>()!.vWelcome!.Init();
        pScreen.GetBelow<StartPackageButton>()!.Init();
        LayoutPreview.Show(pScreen);
    }

    // The key of the message comes before that of the title: for the refused coupon,
    // Coupon_TimeLimit is the message and Coupon_Title the title.
    static void Say(Node pBox, string pKey, string pTitleKey)
    {
        var box = pBox.Get<UIPopupComm>()!;
        box.SetDelegateFunction(null, null, null);
        box.Init(Words.Of(pKey), Words.Of(pTitleKey), "", "");
    }
}
