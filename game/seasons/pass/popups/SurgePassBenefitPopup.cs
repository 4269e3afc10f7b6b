/*
 * Lists the benefits of one pass; an id without a spec leaves the popup unopened.
 */
namespace TeeSurge;

/// <summary>Lists what a pass does besides its gifts.</summary>
public sealed class SurgePassBenefitPopup : BasePopup
{
    public PassLine[] vBenefits = [];
    public Text vTrainingDesc = null!;

    public void Init(int pPassID)
    {
        if (PassSpecTable.get.GetSpec(pPassID) is not { } pass) return;
        PassLine.ShowBenefits(vBenefits, pass);
        vTrainingDesc.Value = Words.Of("SurgePass2_Benefit_Training_Ex");
        ActivePopup();
    }

    protected override void EachFrame()
    {
        // Asked each frame, since the season can run out while the popup is open.
        if (aActiveStatus && NewGolfPassMgr.instance.IsSeasonOver()) OnClickClose();
    }

    public void Sample() => Init(9);
}
