/*
 * Fills one offer panel of a pass popup and reports its clicks upwards. PassPurchasePopup calls
 * Init for each of its panels, and mPassID remembers which pass the panel stands for. The two
 * click methods look for the popup among the nodes above and hand that id on; without such a popup
 * a click does nothing.
 */
namespace TeeSurge;

/// <summary>One way to buy a pass: its price, the one before, and the button.</summary>
public sealed class DoublePassPurchaseInfo : Component
{
    public Text vPrice = null!, vDiscount = null!;
    [Optional] public Text? vName, vDiscountPercent, vContents;
    public Node vBuyButton = null!, vExpiredText = null!;
    [Optional] public Text? vClanBonusText;

    int mPassID;

    public void Init(int pPassID, bool pIsWanted, bool pIsOnSale)
    {
        mPassID = pPassID;
        if (PassSpecTable.get.GetSpec(pPassID) is not { } pass) return;
        if (vName) vName.Value = PassPurchasePopup.NameOf(pPassID);
        vPrice.Value = pass.GetPrice();
        // The row after each pass of tiers holds its price before.
        var before = pPassID > 2 ? PassSpecTable.get.GetSpec(pPassID + 1) : null;
        // Pass 3 takes its former price from row 4; ids 1 and 2 have none, so the label is hidden.
        vDiscount.Node.Active = before != null;
        vDiscount.Value = before?.GetPrice() ?? "";
        if (vDiscountPercent)
        {
            vDiscountPercent.Node.Parent.Show(before != null);
            vDiscountPercent.Value = $"-{pass.aDiscountCount}%";
        }
        // Empty without a clan or without a clan bonus in the deal, and an empty text hides the
        // label.
        var clan = GameUserData.main.aMyDetailClanUserProfile?.aClanInfoData is { aClanID: not 0 } ? Deal.Of(DealKind.Pass, pPassID)?.ClanBonus?.GetTooltipRewardText(GameUserData.main.aMaxTour) ?? "" : "";
        if (vClanBonusText) (vClanBonusText.Value, vClanBonusText.Node.Active) = (clan, clan != "");
        // The doubled passes get a fixed phrase; the others name up to three contents, pass 3 from
        // slot 1 and pass 7 from slot 2.
        if (vContents) vContents.Value = pPassID is 5 or 9 ? Words.Of("PassOffer_Twice") : string.Join(", ", PassContents.Of(pPassID > 6 ? 2 : 1).Take(3).Select(kind => kind.Name));
        (vBuyButton.Active, vExpiredText.Active) = (pIsWanted && pIsOnSale, pIsWanted && !pIsOnSale);
    }

    public void OnClickBuy()
    {
        if (Node.GetAbove<PassPurchasePopup>() is { } popup) popup.OnClickPurchase(mPassID);
    }

    public void OnClickBenefit()
    {
        if (Node.GetAbove<DoublePassPurchasePopup>() is { } popup) popup.OnClickBenefit(mPassID);
    }
}
