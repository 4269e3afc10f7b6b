/*
 * Sells one chosen item of a limited-time term. Init opens the popup first and fills the card and
 * starts the clock only if deal, offer and term are all found. A purchase sends term and deal id
 * to the server, and the caller's callback runs only when the answer is ERRCODE.NONE.
 */
namespace TeeSurge;

/// <summary>Sells the one that was chosen.</summary>
public sealed class ShopLimitedTimeOfferBuyPopup : OfferView
{
    Action? _onBuySucceed;
    Deal? mDeal;
    int _term_uid;

    public void Init(int term_uid, int goods_uid, Action? onBuySucceed)
    {
        (_onBuySucceed, _term_uid) = (onBuySucceed, term_uid);
        mDeal = Deal.Of(DealKind.Limited, goods_uid);
        Open(null, false);
        if (mDeal == null || ShopUtil.GetLimitedTimeOffer(term_uid) is not { } offer || ShopUtil.GetLimitedTimeOfferTerm(term_uid) is not { } term) return;
        var name = ShopGoods.Club(mDeal.Gives[0].aCode)?.aClubName ?? "";
        vCard.Fill(name, "violet", mDeal, mDeal.Gives, OnClickBuyButton, ShopUtil.Bought(offer.aPayCount, term.aPayLimitCount));
        Count(term.aEndDate);
    }

    protected override void Remove() { }

    public override void OnClickBuyButton()
    {
        if (mDeal is not { } deal || HttpClient.main is not { } server) return;
        // Copied before paying, so that a later Init for another term can't change what this
        // purchase reports.
        var (term, bought) = (_term_uid, _onBuySucceed);
        Buy(deal, $"{term},{deal.Id}", receipt => server.RequestBuyShopLimitedTimeOffer(term, deal.Id, receipt, (code, _) =>
        {
            if (code == ERRCODE.NONE) bought?.Invoke();
        }));
    }
}
