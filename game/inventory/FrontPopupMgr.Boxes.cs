namespace TeeSurge;

public partial class FrontPopupMgr
{
    /// <summary>What a bag may hold, with nothing to buy or start.</summary>
    public static void ShowBoxInfoNobtnPopup(int pBoxId, string pTitle, bool pIsGuaranteed, Action? pAction)
    {
        if (GolfBoxSpecTable.get.GetSpec(pBoxId) is { } box) UIPopupComm.MessageBox(box.GetBoxName(), pTitle: pTitle, pOKCallback: _ => pAction?.Invoke());
    }
}
