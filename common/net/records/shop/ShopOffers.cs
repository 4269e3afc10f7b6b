/*
 * Provides the list handling that shop groups share and, built on it, the special offers that stay
 * open for some hours. ShopGroup does lookup, removal and stepping through All, Id and State,
 * which derived groups fill in. ShopOffers adds the sort order and the checks against the server's
 * time, and its subclasses ask about general and tour offers. Many lookups take the first match,
 * so the order of the list, and thus Sort, can change their answer.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    public enum eSHOP_OFFER_STATE { NONE, NOW_OFFER, OFFER, DONE }

    /// <summary>A general offer, a tour offer or a package. It is open for a number of hours.</summary>
    public class ShopDataSpecialOffer
    {
        [Key("gsn")] public long aGsn { get; set; }
        [Key("specialoffers_id")] public int aSpecialOfferID { get; set; }
        [Key("type")] public int aType { get; set; }
        [Key("type_check")] public int aTypeCheck { get; set; }
        [Key("shard")] public int aShard { get; set; }
        [Key("golfbag_id")] public int aGolfBagID { get; set; }
        [Key("offer_date")] public DateTime aOfferDate { get; set; }
        [Key("active_time")] public int aActiveTime { get; set; }
        [Key("active")] public int aActive { get; set; }
        [Key("state")] public int aState { get; set; }
        [Key("event_id")] public int aEventID { get; set; }
        [Key("event_uid")] public int aEventUID { get; set; }

        public DateTime aEndDate => aOfferDate.AddHours(aActiveTime);
        /// <summary>Tells one announcement from all others.</summary>
        public string aMark => $"offer {aSpecialOfferID} {aOfferDate.Ticks / TimeSpan.TicksPerMinute}";
        /// <summary>What it sells, with the bag of this offer; none for a row that the table hasn't got.</summary>
        public Deal? aDeal => Deal.Of(DealKind.Offer, aSpecialOfferID)?.WithBag(aGolfBagID);
        public string aPayload => $"{aSpecialOfferID},{aEventID},{aEventUID}";
    }

    /// <summary>A group of entries with an id and a state.</summary>
    public abstract class ShopGroup<T> where T : class
    {
        /// <summary>
        /// Must give the live list, not a copy, since Clear and Remove change it in place.
        /// </summary>
        protected abstract List<T> All { get; }
        protected abstract int Id(T pEntry);
        /// <summary>
        /// 0 is NONE, so GetNewOffer returns null for a group that doesn't override this.
        /// </summary>
        protected virtual int State(T pEntry) => 0;

        public int GetCount() => All.Count;
        public void Clear() => All.Clear();
        protected T? Get(int pId) => All.Find(entry => Id(entry) == pId);

        public virtual void Remove(int pId)
        {
            if (Get(pId) is { } entry) All.Remove(entry);
        }

        public T? GetNewOffer() => All.Find(entry => State(entry) == (int)eSHOP_OFFER_STATE.NOW_OFFER);

        /// <summary>After the last one comes the first.</summary>
        public T? GetNextOffer(int pId)
        {
            var at = All.FindIndex(entry => Id(entry) == pId);
            // The test for a missing id also covers an empty list, where the remainder would
            // divide by zero. With three entries, index 2 leads to 3 % 3 = 0, the first; a single
            // entry is its own successor.
            return at < 0 ? null : All[(at + 1) % All.Count];
        }
    }

    public abstract class ShopOffers : ShopGroup<ShopDataSpecialOffer>
    {
        /// <summary>
        /// The subclasses write the same 3 in their own conditions, so a change here must be made
        /// there too.
        /// </summary>
        const int cTour = 3;

        public List<ShopDataSpecialOffer> aSpecialOffers { get; set; } = [];
        protected override List<ShopDataSpecialOffer> All => aSpecialOffers;
        protected override int Id(ShopDataSpecialOffer pOffer) => pOffer.aSpecialOfferID;
        protected override int State(ShopDataSpecialOffer pOffer) => pOffer.aState;

        public void Sort() => SortUtil.SortList(aSpecialOffers, _new_comparer);

        /// <summary>Tour offers first, higher tours before lower ones; then by date and price.</summary>
        public static int _new_comparer(ShopDataSpecialOffer lValue, ShopDataSpecialOffer rValue)
        {
            // The sides are swapped to put the greater weight first. Date and price are compared
            // the usual way round, so earlier and cheaper offers come first.
            var order = getOfferSortWeight(rValue).CompareTo(getOfferSortWeight(lValue));
            if (order == 0) order = lValue.aOfferDate.CompareTo(rValue.aOfferDate);
            return order != 0 ? order : PriceTier(lValue).CompareTo(PriceTier(rValue));
        }

        /// <summary>
        /// A tour offer with aTypeCheck 4 weighs 10400 and one with 0 weighs 10000, against 0 for
        /// other types; the 10000 keeps even tour 0 ahead of them.
        /// </summary>
        static int getOfferSortWeight(ShopDataSpecialOffer pOffer) => pOffer.aType == cTour ? pOffer.aTypeCheck * 100 + 10000 : 0;
        /// <summary>
        /// An offer without a spec counts as price 0, so it sorts before dearer ones of the same
        /// weight and date.
        /// </summary>
        static double PriceTier(ShopDataSpecialOffer pOffer) => ShopSpecialOffersSpecTable.get.GetSpec(pOffer.aSpecialOfferID)?.aPriceTier ?? 0;

        public ShopDataSpecialOffer? GetSpecialOffer(int pOfferId) => Get(pOfferId);
        public static ShopSpecialOffersSpec? GetSpec(int pOfferId) => ShopSpecialOffersSpecTable.get.GetSpec(pOfferId);
        /// <summary>
        /// Turns true at the very moment when Running drops the offer, as the two conditions are
        /// exact opposites.
        /// </summary>
        public bool NeedNewShopData() => aSpecialOffers.Exists(offer => TimeUtil.ServerUtcNow >= offer.aEndDate);
        public List<ShopDataSpecialOffer> Running() => aSpecialOffers.FindAll(offer => TimeUtil.ServerUtcNow < offer.aEndDate);
        public bool IsThereClosingProduct(double pMinutes) => aSpecialOffers.Exists(offer => offer.aEndDate < TimeUtil.ServerUtcNow.AddMinutes(pMinutes));
    }

    /// <summary>General offers.</summary>
    public class ShopDataSpecialOffersData : ShopOffers
    {
        public bool IsThereChampsOpenPackage() => aSpecialOffers.Exists(offer => offer.aType == 1);
        public int GetTourCount() => aSpecialOffers.Count(offer => offer is { aType: 3, aShard: 0 });
    }

    /// <summary>Offers that come with a tour.</summary>
    public class ShopDataSpecialOffersTourData : ShopOffers
    {
        public ShopDataSpecialOffersTourData() { }

        /// <summary>
        /// Copies the sequence into a list of its own, so sorting leaves the source's order alone;
        /// the offers themselves are shared.
        /// </summary>
        public ShopDataSpecialOffersTourData(IEnumerable<ShopDataSpecialOffer> pRawData)
        {
            aSpecialOffers = [.. pRawData];
            Sort();
        }

        /// <summary>The open offer of the highest tour.</summary>
        public ShopDataSpecialOffer? GetSpecialOfferTour() =>
            aSpecialOffers.Where(offer => offer is { aType: 3, aTypeCheck: >= 0, aState: (int)eSHOP_OFFER_STATE.NOW_OFFER or (int)eSHOP_OFFER_STATE.OFFER }).MaxBy(offer => offer.aTypeCheck);

        public ShopDataSpecialOffer? GetSpecialOfferTour(int pOfferId) => Get(pOfferId);
        public ShopDataSpecialOffer? GetSpecialOfferByTour(int pTour) => aSpecialOffers.Find(offer => offer.aType == 3 && offer.aTypeCheck == pTour);
        /// <summary>
        /// Ignores aType, so it can find an entry that GetSpecialOfferByTour passes over.
        /// </summary>
        public ShopDataSpecialOffer? GetOfferByTour(int pTour) => aSpecialOffers.Find(offer => offer.aTypeCheck == pTour);

        public void RemoveByTour(int pTour)
        {
            if (GetSpecialOfferByTour(pTour) is { } offer) aSpecialOffers.Remove(offer);
        }

        /// <summary>
        /// The offer must be active, with a state other than NONE and DONE. Shard 1 then counts for
        /// each tour but 3, and shard 0 for tour 3 alone: aTypeCheck 2 passes with shard 1 and
        /// fails with shard 0.
        /// </summary>
        public bool IsThereLowTourPackage() => aSpecialOffers.Exists(offer =>
            offer is { aType: 3, aActive: 1 } and not { aState: (int)eSHOP_OFFER_STATE.NONE or (int)eSHOP_OFFER_STATE.DONE }
            && (offer.aShard == 1 && offer.aTypeCheck != 3 || offer.aShard == 0 && offer.aTypeCheck == 3));
    }

    public class ShopDataSpecialPackageData : ShopOffers;
}
