/*
 * Opens the option and wind tutorial popups: each method has Show create one from its prefab path,
 * then passes Init what it needs, or does nothing more when Show returns null.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowOptionTutorialPopup(BasePopup? pOptionPopup) => Show<UIPopupOptionTutorial>("Prefab/NewPopup/N_Popup_Option_Tutorial")?.Init(pOptionPopup);
    public static void ShowTutorialWindPopup() => Show<UIPopupTutorialWind>("Prefab/NewPopup/N_Popup_Tutorial_Wind")?.Init();
    public static void ShowTutorialWindMsgPopup(UIPopupTutorialWind pTutorialWind) => Show<UIPopupTutorialWindMsg>("Prefab/NewPopup/N_Popup_Tutorial_Wind_Msg")?.Init(pTutorialWind);
    public static void ShowTutorialWindRewardPopup() => Show<UIPopupTutorialWindReward>("Prefab/NewPopup/N_Popup_Tutorial_reward")?.Init();
}
