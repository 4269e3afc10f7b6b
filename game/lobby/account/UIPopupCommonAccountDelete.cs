namespace TeeSurge;

/// <summary>A message about an account that is being deleted.</summary>
public sealed class UIPopupCommonAccountDelete : UIPopupComm
{
    const string cLayout = "Prefab/NewPopup/N_Popup_SmallBase_Comm_Account_Delete";

    [State] public List<string> LocalizingTextKeys = [];

    /// <summary>Shows the text of the first key.</summary>
    public static UIPopupCommonAccountDelete? Create(List<string> pKeys, onClickCallback? pOKCallback)
    {
        if (MessageBox("", pKeys[0], pOKCallback: pOKCallback, pPrefabPath: cLayout) is not UIPopupCommonAccountDelete box) return null;
        box.LocalizingTextKeys = pKeys;
        return box;
    }
}
