/*
 * Sells training places for cash. Init fills a row for each price and opens the popup,
 * OnClickPurchase hands the chosen deal to the store with the server request that fits its id, and
 * Answer closes the popup, shows the gifts and calls back.
 */
namespace TeeSurge;

/// <summary>Places for training that the store sells: the second one, or the premium one in two sizes.</summary>
public sealed class TrainingPurchasePopup : BasePopup
{
    /// <summary>The first row of cash packages; each price has the next one.</summary>
    public int startPid = 2;
    public Text[] txtPrices = [], gemRewardText = [];
    [Optional] public Text? vFaster, vDesc;

    const int cSecondPlace = 2, cPremium = 4, cPremiumBuff = 9;

    Action? mCallback;

    /// <param name="pCallback">The place is open.</param>
    public void Init(Action? pCallback)
    {
        mCallback = pCallback;
        for (var i = 0; i < txtPrices.Length; i++)
        {
            // One missing deal ends Init before ActivePopup, so the popup isn't activated with a
            // row left unfilled.
            if (Offer(i) is not { } deal) return;
            txtPrices[i].Value = deal.aPriceText;
            gemRewardText[i].Value = Words.Of("Training_Package_Gems", deal.Gives.Sum(given => given.aCount));
        }
        var faster = TrainingMainSlot.Buff(cPremiumBuff);
        if (vFaster) vFaster.Value = $"-{faster}%";
        if (vDesc) vDesc.Value = Words.Of("Premium_Slot_Msg01", faster);
        ActivePopup();
    }

    /// <summary>
    /// With startPid 2, item 0 asks for row 2 and item 1 for row 3.
    /// </summary>
    Deal? Offer(int pItem) => Deal.Of(DealKind.Training, startPid + pItem);

    public void OnClickPurchase(int itemIndex)
    {
        if (Offer(itemIndex) is not { } deal || HttpClient.main is not { } server) return;
        var payload = deal.Id.ToString();
        switch (deal.Id)
        {
            case cSecondPlace: Store.Buy(deal, payload, receipt => server.RequestBuyTrainingSlot(receipt), (result, _) => Answer(deal, result)); break;
            case cPremium: Store.Buy(deal, payload, receipt => server.RequestBuyTrainingPremiumSlot(receipt), (result, _) => Answer(deal, result)); break;
            // Takes every id but 2 and 4, so a further kind of deal needs its own case above.
            default: Store.Buy(deal, payload, receipt => server.RequestBuyTrainingAdvancedPremiumSlot(receipt, null), (result, _) => Answer(deal, result)); break;
        }
    }

    void Answer(Deal pDeal, PayResult pResult)
    {
        // When nothing was sent the popup stays for another try. It may also be gone before the
        // store answers; gifts and callback don't depend on it.
        if (this && pResult != PayResult.NotSent) OnClickClose();
        if (pResult != PayResult.Done) return;
        foreach (var given in pDeal.Gives) Rewards.Fly(given.aRewardType, given.aCount);
        mCallback?.Invoke();
    }

    public void Sample() => Init(null);
}
