/*
 * Takes a typed code, checks its length here and lets the server decide the rest. Success closes
 * the popup and shows the gift. Refusals and local errors open a notice, after which the field
 * takes the keys again.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Turns a code into a gift.</summary>
public sealed class UIPopupCoupon : TextEntryPopup
{
    const int cLongest = 100;

    public void Init() => Open("");

    public override void OnClickOK() => OnClickCouponOk();

    public void OnClickCouponOk()
    {
        if (vInput.Value == "") Tell("Coupon_EmptyCouponNumber");
        else if (vInput.Value.Length > cLongest) Tell("Coupon_InvaldCouponNumber");
        else Run(Use(vInput.Value));
    }

    IEnumerator Use(string pCode)
    {
        using var ask = this.Ask(server => server.RequestUseCoupon(pCode));
        if (!ask.aIsSent) yield break;
        yield return ask;
        if (ask.aReply is { } reply)
        {
            OnClickClose();
            // The popup is closed already. If the box id has no spec, no gift is shown.
            if (GolfBoxSpecTable.get.GetSpec(reply.vRewardBoxId) is { } box) Rewards.Show(reply, box.aBoxRating);
            yield break;
        }
        // The server's codes are told only for a refusal, and unknown ones count as an invalid
        // code. Other failures just give the keys back.
        if (ask.aIsRefused) Tell(ask.aCode switch
        {
            ERRCODE.COUPON_USED or ERRCODE.COUPON_ALREADY_TRIED => "Coupon_AlreadyUsed",
            ERRCODE.COUPON_EXPIRED => "Coupon_TimeLimit",
            _ => "Coupon_InvaldCouponNumber",
        });
        else Type();
    }

    /// <summary>
    /// Type waits until the notice is gone before it focuses the field.
    /// </summary>
    void Tell(string pKey) => Type(UIPopupCouponNotice.CouponMessageBox("", pKey));
}
