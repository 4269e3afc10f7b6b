namespace TeeSurge;

/// <summary>Offers a pass plain or doubled, to who had one in the season before.</summary>
public sealed class DoublePassPurchasePopup : PassPurchasePopup
{
    protected override int[] Offers => mIsSurgePassB ? [cPassBDouble, cPassB] : [cPassADouble, cPassA];

    public void OnClickBenefit(int pPassID)
    {
        if (mIsSurgePassB) FrontPopupMgr.ShowSurgePass2BenefitPopup(pPassID);
        else FrontPopupMgr.ShowSurgePassBenefitPopup(pPassID);
    }
}
