namespace TeeSurge;

/// <summary>Opens the lobby's popups by name.</summary>
public partial class FrontPopupMgr : Component
{
    public static UIPopupForceUpdate? ShowPopupForceUpdate(string pNotice, string pNewVersion, string pReward, string pButton)
    {
        if (Node.FindAny<FrontPopupMgr>() is not { } factory || Layouts.Template("Prefab/NewPopup/N_Popup_Update_Notice") is not { } template) return null;
        var popup = Clone(template, factory.Node).Get<UIPopupForceUpdate>()!;
        popup.Init(pNotice, pNewVersion, pReward, pButton);
        return popup;
    }
}
