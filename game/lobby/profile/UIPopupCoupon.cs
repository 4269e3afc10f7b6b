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
        if (HttpClient.main?.RequestUseCoupon(pCode) is not { } reply) yield break;
        yield return reply;
        if (reply.aCode == ERRCODE.NONE)
        {
            OnClickClose();
            if (GolfBoxSpecTable.get.GetSpec(reply.vRewardBoxId) is { } box) Rewards.Show(reply, box.aBoxRating);
            yield break;
        }
        Tell(reply.aCode switch
        {
            ERRCODE.COUPON_USED or ERRCODE.COUPON_ALREADY_TRIED => "Coupon_AlreadyUsed",
            ERRCODE.COUPON_EXPIRED => "Coupon_TimeLimit",
            _ => "Coupon_InvaldCouponNumber",
        });
    }

    static void Tell(string pKey) => UIPopupComm.MessageBox("", pKey);
}
