namespace TeeSurge;

/// <summary>Opens the lobby's popups by name.</summary>
public partial class FrontPopupMgr : Component
{
    readonly Dictionary<string, BasePopup> mPopups = [];

    /// <summary>Makes a popup at its first use and brings it to the front.</summary>
    static T? Popup<T>(string pPath) where T : BasePopup
    {
        if (Node.FindAny<FrontPopupMgr>() is not { } factory) return null;
        if (!factory.mPopups.TryGetValue(pPath, out var popup) || !popup)
        {
            if (Layouts.Template(pPath) is not { } template || Clone(template, factory.Node).Get<T>() is not { } made) return null;
            factory.mPopups[pPath] = popup = made;
        }
        popup.Node.Place = int.MaxValue;
        return (T)popup;
    }

    public static UIPopupForceUpdate? ShowPopupForceUpdate(string pNotice, string pNewVersion, string pReward, string pButton)
    {
        if (Popup<UIPopupForceUpdate>("Prefab/NewPopup/N_Popup_Update_Notice") is not { } popup) return null;
        popup.Init(pNotice, pNewVersion, pReward, pButton);
        return popup;
    }

    public static void ShowOptionTutorialPopup(BasePopup? pOptionPopup)
    {
        if (Popup<UIPopupOptionTutorial>("Prefab/NewPopup/N_Popup_Option_Tutorial") is { } popup) popup.Init(pOptionPopup);
    }

    public static void ShowTutorialWindPopup()
    {
        if (Popup<UIPopupTutorialWind>("Prefab/NewPopup/N_Popup_Tutorial_Wind") is { } popup) popup.Init();
    }

    public static void ShowTutorialWindMsgPopup(UIPopupTutorialWind pTutorialWind)
    {
        if (Popup<UIPopupTutorialWindMsg>("Prefab/NewPopup/N_Popup_Tutorial_Wind_Msg") is { } popup) popup.Init(pTutorialWind);
    }

    public static void ShowTutorialWindRewardPopup()
    {
        if (Popup<UIPopupTutorialWindReward>("Prefab/NewPopup/N_Popup_Tutorial_reward") is { } popup) popup.Init();
    }
}
