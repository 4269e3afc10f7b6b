/*
 * Sells the goods of a limited term, either directly or as a choice of clubs. Init keeps the offer
 * and its term, from which the other methods read limits and ids. With a choice the card has no
 * buy button; a tap on a club goes through OnClickClub to a popup of its own.
 */
namespace TeeSurge;

/// <summary>What a weekend sells: goods, or one club out of several.</summary>
public sealed class NShopOfferPopupLimited : OfferView
{
    ShopDataSpecialLimited? _limitedTimeOffer;
    ShopDataSpecialLimtitedTerm? _termSpec;

    public void Init(ShopDataSpecialLimited limitedTimeOffer, Action<bool>? refreshShopOffer, bool useOnShop)
    {
        _limitedTimeOffer = limitedTimeOffer;
        _termSpec = ShopUtil.GetLimitedTimeOfferTerm(limitedTimeOffer.aTermUid);
        Open(refreshShopOffer, useOnShop);
        if (_termSpec is not { } term || Deal.Of(DealKind.Limited, term.aGoodsUids[0]) is not { } deal) return;
        var isChoice = term.aSelect > 1;
        // A choice of seven takes the first seven goods; those without a deal drop out, so fewer
        // may appear.
        var goods = isChoice ? term.aGoodsUids.Take(term.aSelect).Select(uid => Deal.Of(DealKind.Limited, uid)).OfType<Deal>().SelectMany(choice => choice.Gives).ToArray() : deal.Gives;
        var note = ShopUtil.Bought(limitedTimeOffer.aPayCount, term.aPayLimitCount);
        if (isChoice && !IsSoldOut) note = $"{Words.Of("Offer_Limited_Hint")} {note}";
        vCard.Fill(Words.Of(isChoice ? "Offer_Limited_Choice" : "Offer_Weekend"), "violet", deal, goods, isChoice ? null : OnClickBuyButton, note,
            isAsleep: IsSoldOut, tap: isChoice ? OnClickClub : null);
        Count(term.aEndDate);
    }

    /// <summary>
    /// A limit of 0 means no limit; with a limit of 2 the offer is sold out after the second
    /// purchase.
    /// </summary>
    bool IsSoldOut => _termSpec is { aPayLimitCount: > 0 and var limit } && _limitedTimeOffer!.aPayCount >= limit;

    protected override void Remove() => GameUserData.main.aShopData.aShopSpecialOffersLimitedData?.Remove(_limitedTimeOffer!.aTermUid);

    public override void OnClickBuyButton()
    {
        // Only a term with exactly one selection is bought here.
        if (_termSpec is not { aSelect: 1 } term || HttpClient.main is not { } server || Deal.Of(DealKind.Limited, term.aGoodsUids[0]) is not { } deal) return;
        Buy(deal, $"{term.aUid},{deal.Id}", receipt => server.RequestBuyShopLimitedTimeOffer(term.aUid, deal.Id, receipt, null));
    }

    void OnClickClub(RewardData club)
    {
        if (_termSpec is not { } term || term.GetLimitedTimeOfferGoodsSpecByClubCode(club.aCode) is not { } goods) return;
        // A sold-out club can still be looked at, but not bought.
        if (IsSoldOut) ShopGoods.Explain(club);
        else FrontPopupMgr.ShowLimitedTimeOfferBuyPopup(term.aUid, goods.aUid, () => _refreshShopOffer?.Invoke(false));
    }
}
