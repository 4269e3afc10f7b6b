/*
 * Gathers the groups of goods that the shop offers a player and answers questions by passing them
 * to the group concerned. Special offers travel as one list but are kept in four groups: Group
 * divides the list when it is read, and Together joins it again for writing. A null group is an
 * absent one, so the queries check for null and fall back to null, -1 or false. RemoveTour and
 * TakeOffer change the groups after a tour ends or a purchase.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>What the shop offers a player now. A group that a reply doesn't name is absent.</summary>
    public class ShopData
    {
        const int cTour = 3, cPackage = 10;

        /// <summary>
        /// Setting the cards builds a new group with a renewal count of 0, even for null, which
        /// gives an empty group.
        /// </summary>
        [Key("shopClubCards", Need.Quiet)] internal List<ShopDataClubCard>? WireCards { get => aShopClubCardData?.aClubCards; set => aShopClubCardData = new(value ?? [], 0); }
        [Key("renewalCount", Need.Quiet)] internal int? WireRenewals
        {
            get => aShopClubCardData?.aRenewalCount;
            // The count lives in the card group, so the cards must be set first: without a group
            // the value is dropped, and cards set afterwards would put it back to 0.
            set { if (aShopClubCardData != null) aShopClubCardData.aRenewalCount = value ?? 0; }
        }
        [Key("shopSPs", Need.Quiet)] public ShopDataSPData? aShopSPData { get; set; }
        [Key("shopspecialgolds", Need.Quiet)] public ShopDataSpecialGoldData? aShopSpecialGoldData { get; set; }
        [Key("shopspecialgoldoffers", Need.Quiet)] public ShopDataSpecialGoldOfferData? aShopSpecialGoldOfferData { get; set; }
        [Key("shopspecialhot", Need.Quiet)] public ShopDataSpecialHotData? aShopSpecialHotData { get; set; }
        [Key("shopspecialoffers", Need.Quiet)] internal List<ShopDataSpecialOffer>? WireOffers { get => Together(); set => Group(value ?? []); }
        [Key("shoplimitedtimeoffers", Need.Quiet)] public ShopDataSpecialOffersLimitedData? aShopSpecialOffersLimitedData { get; set; }
        [Key("shoplimitedtimeoffers_term", Need.Quiet)] public ShopDataLimitedTimeOffersTermData? aShopLimitedTimeOffersTermData { get; set; }
        /// <summary>Checksum and data of the table of limited-time goods, when the client's one is old.</summary>
        [Key("limitedtimeoffergoodscrc")] public string? aLimitedGoodsCrc { get; set; }
        [Key("limitedtimeoffergoodscrcdata")] public string? aLimitedGoodsData { get; set; }

        public ShopDataClubCardData? aShopClubCardData { get; set; }
        public ShopDataSpecialOffersData? aShopSpecialOffersData { get; set; }
        public ShopDataSpecialOffersTourData? aShopSpecialOffersTourData { get; set; }
        /// <summary>The cheaper variants of the tour offers.</summary>
        public ShopDataSpecialOffersTourData? aShopSpecialOffersTourLowData { get; set; }
        public ShopDataSpecialPackageData? aShopSpecialPackageData { get; set; }

        /// <summary>All groups, empty.</summary>
        public static ShopData Empty() => new()
        {
            aShopClubCardData = new([], 0), aShopSPData = new(), aShopSpecialGoldData = new(), aShopSpecialGoldOfferData = new(), aShopSpecialHotData = new(),
            aShopSpecialOffersLimitedData = new(), aShopLimitedTimeOffersTermData = new(), aShopSpecialOffersData = new(), aShopSpecialOffersTourData = new(),
            aShopSpecialOffersTourLowData = new(), aShopSpecialPackageData = new(),
        };

        List<ShopDataSpecialOffer>? Together()
        {
            ShopOffers?[] groups = [aShopSpecialOffersTourData, aShopSpecialOffersTourLowData, aShopSpecialOffersData, aShopSpecialPackageData];
            // Null only if all four groups are absent, which keeps "not named" apart from "named
            // but empty". The joined list runs tour, cheaper tour, plain offers, packages.
            return Array.TrueForAll(groups, group => group == null) ? null : [.. groups.SelectMany(group => group?.aSpecialOffers ?? [])];
        }

        void Group(List<ShopDataSpecialOffer> pOffers)
        {
            (aShopSpecialOffersData, aShopSpecialOffersTourData, aShopSpecialOffersTourLowData, aShopSpecialPackageData) = (null, null, null, null);
            // Sorting before the division is enough to order each group, since offers are added
            // one after another.
            SortUtil.SortList(pOffers, ShopOffers._new_comparer);
            foreach (var offer in pOffers)
            {
                // A package goes to its group whatever its shard, while a tour offer is divided by
                // shard. Type 3 with shard 1 goes to the cheaper tours, and type 10 with shard 1
                // to the packages. Anything else, including type 3 with shard 2, joins the plain
                // offers. A group is created with its first offer.
                ShopOffers group = (offer.aType, offer.aShard) switch
                {
                    (cPackage, _) => aShopSpecialPackageData ??= new(),
                    (cTour, 0) => aShopSpecialOffersTourData ??= new(),
                    (cTour, 1) => aShopSpecialOffersTourLowData ??= new(),
                    _ => aShopSpecialOffersData ??= new(),
                };
                group.aSpecialOffers.Add(offer);
            }
        }

        public ShopDataSpecialOffer? GetSpecialOfferTour() => aShopSpecialOffersTourData?.GetSpecialOfferTour();
        public ShopDataSpecialOffer? GetSpecialOfferTourLow() => aShopSpecialOffersTourLowData?.GetSpecialOfferTour();
        public ShopDataSpecialOffer? GetNewSpecialOffer() => aShopSpecialOffersData?.GetNewOffer();
        public ShopDataSpecialOffer? GetNextSpecialOffer(int pOfferId) => aShopSpecialOffersData?.GetNextOffer(pOfferId);
        public ShopDataSpecialHot? GetNewSpecialHot() => aShopSpecialHotData?.GetNewOffer();
        public ShopDataSpecialHot? GetNextSpecialHot(int pHotOfferId) => aShopSpecialHotData?.GetNextOffer(pHotOfferId);
        public ShopDataSpecialLimited? GetNewSpecialLimited() => aShopSpecialOffersLimitedData?.GetNewOffer();
        /// <summary>
        /// An absent group gives -1, the same answer as a group without cards.
        /// </summary>
        public int GetNewClubCardDay() => aShopClubCardData?.GetNewClubCardDay() ?? -1;

        public bool NeedNewShopData() =>
            aShopSPData is { aSPs.Count: > 0 } day && day.NeedNewShopData() || aShopSpecialGoldData?.NeedNewShopData() == true
            || aShopSpecialOffersData?.NeedNewShopData() == true || aShopSpecialHotData?.NeedNewShopData() == true
            || aShopSpecialOffersTourData?.NeedNewShopData() == true || aShopSpecialOffersTourLowData?.NeedNewShopData() == true;

        /// <summary>Takes both variants of the offer's tour away.</summary>
        public void RemoveTour(int pOfferId)
        {
            // The id may belong to either variant, so both groups are searched, the regular one
            // first. An unknown id changes nothing. The offer's aTypeCheck then finds the tour in
            // both groups, whose offer ids can differ.
            if ((aShopSpecialOffersTourData?.GetSpecialOffer(pOfferId) ?? aShopSpecialOffersTourLowData?.GetSpecialOffer(pOfferId)) is not { } offer) return;
            aShopSpecialOffersTourData?.RemoveByTour(offer.aTypeCheck);
            aShopSpecialOffersTourLowData?.RemoveByTour(offer.aTypeCheck);
        }

        /// <summary>A bought package leaves. One of a tour's two stays, asleep, until the other is bought or over.</summary>
        public void TakeOffer(int pOfferId)
        {
            aShopSpecialOffersData?.Remove(pOfferId);
            aShopSpecialPackageData?.Remove(pOfferId);
            // Only the state of the bought variant changes, so it can still be found by its id,
            // and RemoveTour can later take both away.
            if ((aShopSpecialOffersTourData?.GetSpecialOffer(pOfferId) ?? aShopSpecialOffersTourLowData?.GetSpecialOffer(pOfferId)) is { } tour) tour.aState = (int)eSHOP_OFFER_STATE.DONE;
        }

        /// <summary>
        /// False also when the group of cheaper tours is absent.
        /// </summary>
        public bool IsTourLowOffer(int pOfferID) => aShopSpecialOffersTourLowData?.GetSpecialOffer(pOfferID) != null;
    }
}
