namespace TeeSurge;

/// <summary>What is wrong with a code. It leaves the message box alone that may be open meanwhile.</summary>
public sealed class UIPopupCouponNotice : UIPopupComm
{
    const string cLayout = "Prefab/NewPopup/N_Popup_Event_Coupon_Fail";

    /// <param name="pKey">A text key that takes the place of the message.</param>
    public static UIPopupComm? CouponMessageBox(string pMessage, string? pKey)
    {
        if (Make(cLayout) is not { } box) return null;
        box.SetDelegateFunction(null, null, null);
        box.Init(pKey != null ? Words.Of(pKey) : pMessage, Words.Of("Coupon_Title"), "", "");
        return box;
    }
}
