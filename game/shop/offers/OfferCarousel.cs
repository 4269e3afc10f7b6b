/*
 * Sections of the shop that lay out running offers of one kind as pages side by side. Each Fill
 * asks the concrete setter for its list anew, fills one view per offer, tells the navigator the
 * count and, when the list has shrunk, shifts the strip to close the gap. The setters say where
 * the offers come from, what number identifies one and how a view takes it in. The day's coins are
 * a single view without pages. The host's aRefresh is handed to the views during Fill, so it has
 * to be set before.
 */
namespace TeeSurge;

/// <summary>Offers of one kind side by side, on the shop's page or in a popup.</summary>
public abstract class OfferCarousel : ShopSection
{
    public PagedScroll _scrollSnap = null!;
    public ShopSpecialOfferNavigator _navigator = null!;
    public Node vItem = null!;

    /// <summary>The offer's place; -1 if it is gone.</summary>
    public abstract int PlaceOf(int key);

    /// <summary>
    /// The page is taken as it comes, without a check of the range; OffersPopup turns the -1 of
    /// PlaceOf into 0 before it calls this.
    /// </summary>
    public void SetPage(int page)
    {
        _scrollSnap.Page = page;
        _scrollSnap.ResetPosition();
    }
}

/// <inheritdoc/>
public abstract class OfferCarousel<TOffer, TView> : OfferCarousel where TView : OfferView
{
    /// <summary>
    /// How many offers the last Fill laid out. It starts at 0, so the first Fill never takes the
    /// list for a shrunken one.
    /// </summary>
    int mShown;

    /// <summary>Those that still run.</summary>
    protected abstract List<TOffer> Offers { get; }
    protected abstract string TitleKey { get; }
    protected abstract int KeyOf(TOffer offer);
    protected abstract void Show(TView view, TOffer offer);

    /// <summary>
    /// Offers is filtered again at each read, so the answer can change between two calls without
    /// any Fill.
    /// </summary>
    public override bool aIsPresent => Offers.Count > 0;
    public override int PlaceOf(int key) => Offers.FindIndex(offer => KeyOf(offer) == key);

    public override void Fill()
    {
        // Read once, so that the rows, the navigator's count and the page limit below all speak of
        // the same list.
        var offers = Offers;
        Rows.Fill(vItem, offers, (node, offer) => Show(node.Get<TView>()!, offer));
        _navigator.Init(TitleKey, offers.Count);
        // One has left: the next takes its place from the right.
        if (offers.Count < mShown && offers.Count > 0)
        {
            _scrollSnap.Content!.Position += new Vector2(vItem.Rect!.Size.X, 0);
            // Seen from the last of three offers, Page is 2; when one goes, Math.Min(2, 1) brings
            // it to 1. From the middle, Page 1 stays 1 and shows the offer that followed. An empty
            // list is kept out by the condition, as its limit would be -1.
            _scrollSnap.Page = Math.Min(_scrollSnap.Page, offers.Count - 1);
        }
        mShown = offers.Count;
    }
}

public sealed class ShopSpecialOfferSetter : OfferCarousel<ShopDataSpecialOffer, NShopOfferPopupEvent>
{
    public override eShopPos aPos => eShopPos.Offer;
    protected override string TitleKey => "Shop_Offer_Title_Chams";
    /// <summary>
    /// Without data the list is empty rather than null, which makes aIsPresent false and PlaceOf
    /// -1. The other setters keep to the same rule.
    /// </summary>
    protected override List<ShopDataSpecialOffer> Offers => GameUserData.main.aShopData.aShopSpecialOffersData?.Running() ?? [];
    protected override int KeyOf(ShopDataSpecialOffer offer) => offer.aSpecialOfferID;
    protected override void Show(NShopOfferPopupEvent view, ShopDataSpecialOffer offer) => view.Init(offer, aRefresh, true);

    public void SetFirstPage() => SetPage(0);
    public void SetLastPage() => SetPage(Offers.Count - 1);
}

public sealed class ShopSpecialOfferSetterHot : OfferCarousel<ShopDataSpecialHot, NShopOfferPopupHot>
{
    public override eShopPos aPos => eShopPos.OfferHot;
    protected override string TitleKey => "Shop_Offer_Title_Limited";
    protected override List<ShopDataSpecialHot> Offers => GameUserData.main.aShopData.aShopSpecialHotData?.aSpecialOffers.FindAll(offer => offer.aIsOpen) ?? [];
    protected override int KeyOf(ShopDataSpecialHot offer) => offer.aHotOfferId;
    protected override void Show(NShopOfferPopupHot view, ShopDataSpecialHot offer) => view.Init(offer, aRefresh, true);
}

public sealed class ShopSpecialOfferSetterLimited : OfferCarousel<ShopDataSpecialLimited, NShopOfferPopupLimited>
{
    public override eShopPos aPos => eShopPos.OfferLimitedTime;
    protected override string TitleKey => "Shop_Offer_Title_Limited";
    /// <summary>
    /// An offer has no end of its own here: it counts while its term ends later than the server's
    /// time. If the term isn't found, the comparison with null is false and the offer is left out.
    /// </summary>
    protected override List<ShopDataSpecialLimited> Offers =>
        GameUserData.main.aShopData.aShopSpecialOffersLimitedData?.aShopLimitedTimeOffers.FindAll(offer => ShopUtil.GetLimitedTimeOfferTerm(offer.aTermUid)?.aEndDate > TimeUtil.ServerUtcNow) ?? [];
    protected override int KeyOf(ShopDataSpecialLimited offer) => offer.aTermUid;
    protected override void Show(NShopOfferPopupLimited view, ShopDataSpecialLimited offer) => view.Init(offer, aRefresh, true);
}

public sealed class ShopSpecialOfferSetterTour : OfferCarousel<ShopDataSpecialOffer, ShopSpecialOfferPopupTour2>
{
    /// <summary>What the stall is lower by for a tour without a small package. The popup is as high in any case.</summary>
    public float vSmallRoom;
    /// <summary>
    /// The height taken off by the last Fill, kept so that the next one applies only the
    /// difference.
    /// </summary>
    float mSpared;

    /// <summary>Of a tour that has just opened there is only its own offer.</summary>
    public int aOnlyTour { get; set; }

    public override eShopPos aPos => eShopPos.OfferTour;
    protected override string TitleKey => "Shop_Offer_Title_Tour";
    /// <summary>
    /// With aOnlyTour at 0 every running tour offer passes; any other value keeps only the offers
    /// of that tour.
    /// </summary>
    protected override List<ShopDataSpecialOffer> Offers =>
        GameUserData.main.aShopData.aShopSpecialOffersTourData?.Running().FindAll(offer => aOnlyTour == 0 || offer.aTypeCheck == aOnlyTour) ?? [];
    protected override int KeyOf(ShopDataSpecialOffer offer) => offer.aSpecialOfferID;
    protected override void Show(ShopSpecialOfferPopupTour2 view, ShopDataSpecialOffer offer) => view.Init(offer, SmallOf(offer), aRefresh, true);
    static ShopDataSpecialOffer? SmallOf(ShopDataSpecialOffer offer) => GameUserData.main.aShopData.aShopSpecialOffersTourLowData?.GetOfferByTour(offer.aTypeCheck);

    /// <summary>
    /// Adjusts the height after the base class has filled the rows. If vSmallRoom is 200 and no
    /// tour has a small package, the first Fill changes the height by 0 - 200 = -200, a second by
    /// 200 - 200 = 0, and one that finds a small package by 200 - 0 = +200. One such tour is enough
    /// to give all of them the full height.
    /// </summary>
    public override void Fill()
    {
        base.Fill();
        var spared = Offers.Exists(offer => SmallOf(offer) != null) ? 0 : vSmallRoom;
        var change = new Vector2(0, mSpared - spared);
        mSpared = spared;
        Node.Rect!.Size += change;
        foreach (var view in Node.AllBelow<ShopSpecialOfferPopupTour2>(true)) view.Node.Rect!.Size += change;
    }
}

/// <summary>The day's coins.</summary>
public sealed class ShopSpecialOfferGoldSetter : ShopSection
{
    public ShopSpecialOfferPopupGold offerGold = null!;

    public override eShopPos aPos => eShopPos.OfferGold;
    /// <summary>
    /// Null if there is no data or if it asks to be renewed; the section then counts as absent and
    /// Fill leaves the view as it was.
    /// </summary>
    static ShopDataSpecialGold? Today => GameUserData.main.aShopData.aShopSpecialGoldData is { } data && !data.NeedNewShopData() ? data.GetSpecialGold(false) : null;
    public override bool aIsPresent => Today != null;

    public override void Fill()
    {
        if (Today is { } today) offerGold.Init(today, aRefresh, true, null, null);
    }
}
