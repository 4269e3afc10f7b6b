/*
 * Shows how a special shot ended and opens its bag if rewards came with it. Fill keeps the result
 * and the bag's spec for GiveReward, which either shows the rewards and passes the end action on
 * to them, or calls it at once.
 */
namespace TeeSurge;

/// <summary>After a special shot: the ring that was reached, its bag and its points.</summary>
public sealed class UISpecialShotResult : AttemptResultPanel
{
    public Text vTitle = null!, vAway = null!, vTextInfo = null!, vTextPoint = null!;
    public Node vSuccess = null!, vFailure = null!, vFar = null!, vConfetti = null!;
    public Image vImageBag = null!;

    AttemptResult mResult = new(false);
    GolfBoxSpec? aGolfBoxSpec;

    protected override AttemptResetMsg NewReset() => new SpecialShotResetMsg();

    protected override void Fill(AttemptResult pResult)
    {
        mResult = pResult;
        // The bag counts only after a success. A success whose bag has no spec therefore shows the
        // failure page, although the sound is that of a success.
        aGolfBoxSpec = pResult.aSuccess ? GolfBoxSpecTable.get.GetSpec(pResult.aBag) : null;
        Sounds.Play(pResult.aSuccess ? "BE_sp_popup_success" : "BE_sp_popup_fail");
        vTitle.Value = Words.Of("SpecialShot_Ring_" + pResult.aRing);
        vFar.Active = pResult.aAway > 0;
        vAway.Value = Words.Of("SpecialShot_Away", FormattableString.Invariant($"{pResult.aAway:0.0}"));
        (vSuccess.Active, vFailure.Active, vConfetti.Active) = (aGolfBoxSpec != null, aGolfBoxSpec == null, aGolfBoxSpec != null);
        vTextPoint.Value = $"+{pResult.aPoints}";
        // The same condition as in GiveReward, so the button speaks of opening only if a bag will
        // open.
        vTextButton.Value = Words.Of(aGolfBoxSpec != null && pResult.aRewards != null ? "Special_Shot_BE_Result_Bag_Open" : "BE_LongDriver_Result_Continue");
        if (aGolfBoxSpec is not { } box) return;
        vTextInfo.Value = box.GetBoxName();
        if (box.GetSpriteName() is { } picture) vImageBag.Sprite = Assets.Load<Sprite>(picture);
    }

    protected override void GiveReward(Action pEnd)
    {
        if (aGolfBoxSpec is { } box && mResult.aRewards != null) Rewards.Show(mResult.aRewards, mResult.aFinal, box.aBoxRating, pEnd);
        else pEnd();
    }
}
