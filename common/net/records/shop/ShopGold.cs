/*
 * Holds the day's coin offers in two groups, one that counts purchases and one that drops an entry
 * when it is removed. Both hand their list and the id of an entry to ShopGroup, which does the
 * lookups. In ShopDataSpecialGoldData, Remove raises aBuyCount instead, and that count then helps
 * decide whether the offer can still be bought.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>The day's special offer of coins.</summary>
    public class ShopDataSpecialGold
    {
        [Key("gsn")] public long aGsn { get; set; }
        [Key("offer_date")] public DateTime aOfferDate { get; set; }
        [Key("state")] public int aState { get; set; }
        [Key("play_count")] public int aPlayCount { get; set; }
        [Key("specialgold_id")] public int aSpecialGoldId { get; set; }
        [Key("buy_count")] public int aBuyCount { get; set; }

        public void SetState(int pState) => aState = pState;
    }

    public class ShopDataSpecialGoldData : ShopGroup<ShopDataSpecialGold>
    {
        /// <summary>
        /// aState holds these as plain numbers from 0, so their order is part of the data:
        /// RECORD_CREATE is 0 and CAN_BUY is 1.
        /// </summary>
        public enum eSHOPSPECIALGOLD { RECORD_CREATE, CAN_BUY, NEED_NOTICE, END_NOTICE }

        [Key("")] public List<ShopDataSpecialGold> aShopSpecialGolds { get; set; } = [];
        protected override List<ShopDataSpecialGold> All => aShopSpecialGolds;
        protected override int Id(ShopDataSpecialGold pGold) => pGold.aSpecialGoldId;

        /// <param name="pCheckCanBuy">Only an offer that can still be bought today.</param>
        public ShopDataSpecialGold? GetSpecialGold(bool pCheckCanBuy) =>
            aShopSpecialGolds.FirstOrDefault() is not { } gold ? null
            : pCheckCanBuy && (gold.aState == (int)eSHOPSPECIALGOLD.RECORD_CREATE || gold.aBuyCount >= ShopControlSpecTable.get.GetValue("LimitSpecialGoldOfferCount")) ? null
            : gold;

        public ShopDataSpecialGold? GetSpecialGold(int pSpecialGoldId) => Get(pSpecialGoldId);
        /// <summary>
        /// The next midnight by the server's clock, whatever the offer's own date: at 15:30 on the
        /// 4th it gives 00:00 on the 5th.
        /// </summary>
        public static DateTime GetEndTime() => TimeUtil.ServerUtcNow.Date.AddDays(1);
        /// <summary>
        /// True while an entry has no purchase yet; unlike GetSpecialGold(true), it asks neither
        /// the state nor the limit.
        /// </summary>
        public bool IsThereGoldPackage() => aShopSpecialGolds.Exists(gold => gold.aBuyCount == 0);
        public static ShopSpecialGoldSpec? GetSpec(int pSpecialGoldId) => ShopSpecialGoldSpecTable.get.GetSpec(pSpecialGoldId);
        public bool NeedNewShopData() => aShopSpecialGolds.Exists(gold => gold.aOfferDate.Day != TimeUtil.ServerUtcNow.Day);

        /// <summary>Counts a purchase; the offer stays listed.</summary>
        public override void Remove(int pSpecialGoldId)
        {
            // Replaces the deletion in ShopGroup, since GetSpecialGold(true) needs the entry and
            // its count: with a limit of 1, the first purchase makes it return null. An unknown id
            // changes nothing.
            if (Get(pSpecialGoldId) is { } gold) gold.aBuyCount++;
        }
    }

    /// <summary>An offer of coins that is paid through the store.</summary>
    public class ShopDataSpecialGoldOffer
    {
        [Key("gsn")] public long aGsn { get; set; }
        [Key("offer_date")] public DateTime aOfferDate { get; set; }
        [Key("state")] public int aState { get; set; }
        [Key("specialgold_id")] public int aSpecialGoldId { get; set; }

        public void SetState(int pState) => aState = pState;
    }

    public class ShopDataSpecialGoldOfferData : ShopGroup<ShopDataSpecialGoldOffer>
    {
        /// <summary>
        /// CANBUY is 2 here, while CAN_BUY in the enum of the same name in ShopDataSpecialGoldData
        /// is 1, so a state must be read with the enum of its own group.
        /// </summary>
        public enum eSHOPSPECIALGOLD { RECORDCREATE, NOWOFFER, CANBUY, CANTBUY }

        [Key("")] public List<ShopDataSpecialGoldOffer> aShopSpecialGoldOffers { get; set; } = [];
        protected override List<ShopDataSpecialGoldOffer> All => aShopSpecialGoldOffers;
        protected override int Id(ShopDataSpecialGoldOffer pGold) => pGold.aSpecialGoldId;

        public ShopDataSpecialGoldOffer? GetSpecialGoldOffer(int pSpecialGoldId) => Get(pSpecialGoldId);
        public static ShopSpecialGoldOfferSpec? GetSpec(int pSpecialGoldId) => ShopSpecialGoldOfferSpecTable.get.GetSpec(pSpecialGoldId);
        public bool NeedNewShopData() => aShopSpecialGoldOffers.Exists(gold => gold.aOfferDate.Day != TimeUtil.ServerUtcNow.Day);
    }
}
