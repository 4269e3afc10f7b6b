/*
 * Holds two kinds of deals that run out. Hot deals carry their own start and length; limited-time
 * offers have their dates and goods in a term and the player's purchases in a separate record. Hot
 * deals and purchase records are ShopGroups and take lookup, removal and stepping from there.
 * Terms sit in a plain list with its own lookup, by the uid that a purchase record carries as
 * aTermUid.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>A deal that stays open for a number of seconds.</summary>
    public class ShopDataSpecialHot
    {
        [Key("gsn")] public long aGsn { get; set; }
        [Key("hotoffer_id")] public int aHotOfferId { get; set; }
        [Key("hot_type")] public int aHotType { get; set; }
        [Key("golfbag_id")] public int aGolfBagID { get; set; }
        [Key("offer_date")] public DateTime aOfferDate { get; set; }
        [Key("active_time")] public int aActiveTime { get; set; }
        [Key("active")] public int aActive { get; set; }
        [Key("state")] public int aState { get; set; }

        public enum eSpecialHotType { None, A, B, C, D }

        /// <summary>
        /// Counted in seconds, where ShopDataSpecialOffer counts its aActiveTime in hours: 5400
        /// ends a deal an hour and a half after aOfferDate.
        /// </summary>
        public DateTime aEndDate => aOfferDate.AddSeconds(aActiveTime);
        /// <inheritdoc cref="ShopDataSpecialOffer.aMark"/>
        public string aMark => $"hot {aHotOfferId} {aOfferDate.Ticks / TimeSpan.TicksPerMinute}";
        /// <summary>
        /// The end date alone decides; aActive and aState are not asked. At aEndDate itself the
        /// deal is already closed.
        /// </summary>
        public bool aIsOpen => TimeUtil.ServerUtcNow < aEndDate;
        /// <inheritdoc cref="ShopDataSpecialOffer.aDeal"/>
        public Deal? aDeal => Deal.Of(DealKind.Hot, aHotOfferId)?.WithBag(aGolfBagID);
    }

    public class ShopDataSpecialHotData : ShopGroup<ShopDataSpecialHot>
    {
        [Key("")] public List<ShopDataSpecialHot> aSpecialOffers { get; set; } = [];
        protected override List<ShopDataSpecialHot> All => aSpecialOffers;
        protected override int Id(ShopDataSpecialHot pDeal) => pDeal.aHotOfferId;
        /// <summary>
        /// Without this override the state would be 0 for each deal, and GetNewOffer would find
        /// none.
        /// </summary>
        protected override int State(ShopDataSpecialHot pDeal) => pDeal.aState;

        public ShopDataSpecialHot? GetSpecialHot(int pHotOfferId) => Get(pHotOfferId);
        public static ShopSpecialHotSpec? GetSpec(int pHotOfferId) => ShopSpecialHotSpecTable.get.GetSpec(pHotOfferId);
        /// <summary>
        /// Takes the first open deal in list order, not the one that ends first; null when all have
        /// run out or the list is empty.
        /// </summary>
        public ShopDataSpecialHot? GetValidHotOffer() => aSpecialOffers.Find(deal => deal.aIsOpen);
        /// <summary>
        /// One lapsed deal is enough, even while GetValidHotOffer still finds another. An empty
        /// list gives false.
        /// </summary>
        public bool NeedNewShopData() => aSpecialOffers.Exists(deal => !deal.aIsOpen);
    }

    /// <summary>The player's purchases in one term of limited-time offers.</summary>
    public class ShopDataSpecialLimited
    {
        [Key("gsn")] public long aGsn { get; set; }
        [Key("term_uid")] public int aTermUid { get; set; }
        [Key("active")] public int aActive { get; set; }
        [Key("state")] public int aState { get; set; }
        [Key("pay_count")] public int aPayCount { get; set; }

        /// <inheritdoc cref="ShopDataSpecialOffer.aMark"/>
        public string aMark => $"limited {aTermUid}";
    }

    public class ShopDataSpecialOffersLimitedData : ShopGroup<ShopDataSpecialLimited>
    {
        [Key("")] public List<ShopDataSpecialLimited> aShopLimitedTimeOffers { get; set; } = [];
        protected override List<ShopDataSpecialLimited> All => aShopLimitedTimeOffers;
        protected override int Id(ShopDataSpecialLimited pOffer) => pOffer.aTermUid;
        protected override int State(ShopDataSpecialLimited pOffer) => pOffer.aState;

        public ShopDataSpecialLimited? GetLimitedTimeOffer(int pTermUid) => Get(pTermUid);
    }

    /// <summary>When limited-time offers run and which goods they sell.</summary>
    public class ShopDataSpecialLimtitedTerm
    {
        [Key("uid")] public int aUid { get; set; }
        [Key("start_date")] public DateTime aStartDate { get; set; }
        [Key("end_date")] public DateTime aEndDate { get; set; }
        [Key("need_tour")] public int aNeedTour { get; set; }
        [Key("pay_limit_count")] public int aPayLimitCount { get; set; }
        [Key("select")] public int aSelect { get; set; }
        /// <summary>
        /// Index 0 belongs to the key numbered 1 and index 6 to the one numbered 7. aImages is laid
        /// out the same way, so one index names both the goods and their image.
        /// </summary>
        [Key("limitedtimeoffergoods_uid{0}", Need.Quiet, first: 1, last: 7)] public List<int> aGoodsUids { get; set; } = [0, 0, 0, 0, 0, 0, 0];
        [Key("limitedtimeoffergoods_image{0}", Need.Quiet, first: 1, last: 7)] public List<string?> aImages { get; set; } = [null, null, null, null, null, null, null];

        /// <summary>
        /// pOrder counts from 0, and an index outside the list gives null instead of an exception.
        /// </summary>
        public ShopLimitedTimeOfferGoodsSpec? GetLimitedTimeOfferGoodsSpec(int pOrder) =>
            pOrder >= 0 && pOrder < aGoodsUids.Count ? ShopLimitedTimeOfferGoodsSpecTable.get.GetSpec(aGoodsUids[pOrder]) : null;

        /// <summary>
        /// Searches only the first aSelect goods. The clamp is needed because Enumerable.Range
        /// throws on a negative count, and it keeps the search inside the list: with seven goods, 3
        /// searches indexes 0 to 2, 9 becomes 7, and -1 becomes 0 and gives null. Goods without a
        /// spec are passed over.
        /// </summary>
        public ShopLimitedTimeOfferGoodsSpec? GetLimitedTimeOfferGoodsSpecByClubCode(int pClubCode) =>
            Enumerable.Range(0, Math.Clamp(aSelect, 0, aGoodsUids.Count)).Select(GetLimitedTimeOfferGoodsSpec).FirstOrDefault(spec => spec?.aItemCode1 == pClubCode);
    }

    public class ShopDataLimitedTimeOffersTermData
    {
        [Key("")] public List<ShopDataSpecialLimtitedTerm> aShopLimitedTimeOffersTerm { get; set; } = [];

        public int GetCount() => aShopLimitedTimeOffersTerm.Count;
        public void Clear() => aShopLimitedTimeOffersTerm.Clear();
        public ShopDataSpecialLimtitedTerm? GetLimitedTimeOfferTerm(int pTermUid) => aShopLimitedTimeOffersTerm.Find(term => term.aUid == pTermUid);
    }
}
