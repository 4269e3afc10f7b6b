/*
 * Fills a tile for one offer and decides what a tap on it does. Init asks LookOf for a Look,
 * copies it into the images, texts and countdown, then calls Decorate so that a subclass can add
 * its part. LookOf gives null when there is nothing to sell, and it is asked again after the
 * offer's popup to see whether the offer still stands. The caller's refresh goes to the countdown
 * and on to the purchase popups.
 */
using eOfferType = TeeSurge.ShopBannerData2.eOfferType;

namespace TeeSurge;

/// <summary>The tile that advertises one offer on the Play page.</summary>
public class ShopBanner2 : Component
{
    /// <param name="Tile">The colour of its face.</param>
    readonly record struct Look(DateTime End, string Picture, string Tile, string Badge, Action Tap, string Caption = "");

    public Image vFace = null!, vIcon = null!;
    public Node vBadge = null!;
    public Text vBadgeText = null!, vCaption = null!;
    public Countdown vTime = null!;
    [Optional] public Image? vBallImage;

    /// <summary>
    /// Null until Init has found a look, so a tap before that does nothing.
    /// </summary>
    Action? mTap;

    static GameUserData User => GameUserData.main;

    /// <summary>Says false if the offer is gone.</summary>
    /// <param name="refresh">It has run out, or something was bought.</param>
    public bool Init(eOfferType offer_type, int offer_id, Action refresh)
    {
        // This comes before any change, so an offer that is gone leaves the tile's former look and
        // tap as they were.
        if (LookOf(offer_type, offer_id, refresh) is not { } look) return false;
        mTap = look.Tap;
        vFace.Sprite = Assets.Load<Sprite>("tile_" + look.Tile);
        vIcon.Sprite = Assets.Load<Sprite>(look.Picture);
        vBadgeText.Value = look.Badge;
        vBadge.Active = look.Badge != "";
        vCaption.Value = look.Caption;
        vTime.Begin(look.End, refresh);
        Decorate(offer_type, offer_id);
        return true;
    }

    /// <summary>What another look shows besides.</summary>
    protected virtual void Decorate(eOfferType type, int id) { }

    protected void ShowBall(int code)
    {
        // The code itself is the sprite's name: 12 loads "12". Without an image part or such a
        // sprite the picture stays as it is.
        if (vBallImage && Assets.Load<Sprite>($"{code}") is { } ball) vBallImage.Sprite = ball;
    }

    static Look? LookOf(eOfferType type, int id, Action refresh)
    {
        void Open()
        {
            // The offer is looked up anew when the popup calls back, so refresh runs only if it
            // has gone by then.
            if (GolfFront.GetInstance() is { } front) front.ShowSpecialOfferPopup(type, id, () => { if (!IsOnSale(type, id, refresh)) refresh(); });
        }
        var shop = User.aShopData;
        switch (type)
        {
            // The condition after "when" covers both types. If it fails, no other case fits and
            // the default gives null, as it does for each case below.
            case eOfferType.SpecialOfferEvent or eOfferType.SpecialOfferRound when shop.aShopSpecialOffersData?.GetSpecialOffer(id) is { aDeal: { } deal } offer: return Of(deal, offer.aEndDate, "violet");
            case eOfferType.SpecialOfferTour when shop.aShopSpecialOffersTourData?.GetSpecialOffer(id) is { aDeal: { } deal } offer: return Of(deal, offer.aEndDate, "leaf", Words.Of("GoldOffer_lobybanner_desc1", offer.aTypeCheck));
            case eOfferType.SpecialOfferGold when Deal.Of(DealKind.CoinDeal, id) is { } deal: return Of(deal, ShopDataSpecialGoldData.GetEndTime(), "sky", Words.Of("GoldOffer_lobybanner_desc2"));
            // The id names the term, not the goods; the deal is found by the first of the term's
            // goods.
            case eOfferType.SpecialOfferLimited when ShopUtil.GetLimitedTimeOfferTerm(id) is { } term && Deal.Of(DealKind.Limited, term.aGoodsUids[0]) is { } deal: return Of(deal, term.aEndDate, "coral");
            case eOfferType.SpecialOfferDailyReward when shop.aShopSpecialPackageData?.aSpecialOffers.FirstOrDefault() is { } offer:
                return new(offer.aEndDate, "gift", "sun", "", () => FrontPopupMgr.ShowStartPackagePopup(refresh));
            case eOfferType.SpecialOfferGoldOffer when Deal.Of(DealKind.CoinOffer, id) is { } deal && shop.aShopSpecialGoldOfferData?.GetSpecialGoldOffer(id) is { } offer:
                // The end is reckoned from the offer's own date: with a value of 3, an offer from
                // 10:00 ends at 13:00.
                return Of(deal, offer.aOfferDate.AddHours(ShopControlSpecTable.get.GetValue("SpecialGoldTime")), "sun");
            case eOfferType.Pass when id is 1 or 2: return new(GolfPassMgr.main.GetPassEndTime(), "pass_point", "sky", "", () => OfferQuestPass(id, refresh));
            case eOfferType.SurgePass when NewGolfPassMgr.instance is { IsOnSale: true } pass:
                // The player's zone offset in minutes is taken off the sale's end: with 540, 18:00
                // becomes 09:00.
                return new(pass.GetSaleEnd().AddMinutes(-User.aTimeZoneOffset), pass.CanBuySurgePassB() ? "training" : "bag_4", pass.CanBuySurgePassB() ? "leaf" : "violet", "", () => OfferPass(refresh));
            default: return null;
        }

        // The picture shows the first thing the deal gives, so Gives must not be empty.
        Look Of(Deal deal, DateTime end, string tile, string caption = "") => new(end, ShopGoods.Picture(deal.Gives[0]), tile, ShopGoods.Badge(deal), Open, caption);
    }

    /// <summary>What was bought leaves its place at once.</summary>
    static bool IsOnSale(eOfferType type, int id, Action refresh) =>
        type == eOfferType.SpecialOfferGold ? User.aShopData.aShopSpecialGoldData?.GetSpecialGold(true) != null : LookOf(type, id, refresh) != null;

    static void OfferQuestPass(int id, Action refresh) => GolfPassMgr.main.CheckSeasonOver(true, isOver =>
    {
        if (isOver) GolfPass.RefreshGolfPass();
        else FrontPopupMgr.ShowPassPurchasePopup(false)?.Init(id, refresh);
    });

    /// <summary>The training pass first, which costs less.</summary>
    static void OfferPass(Action refresh)
    {
        // Read once before the check calls back, so that the kind of popup and the number passed
        // to Init agree.
        var isB = NewGolfPassMgr.instance.CanBuySurgePassB();
        GolfPassMgr.main.CheckSeasonOver(true, isOver =>
        {
            if (isOver) GolfPass.RefreshGolfPass();
            else FrontPopupMgr.ShowPassPurchasePopup(isB)?.Init(isB ? 7 : 3, refresh);
        });
    }

    public void OnClick()
    {
        if (!GameLock.GetInstance().aIsLock) mTap?.Invoke();
    }
}
