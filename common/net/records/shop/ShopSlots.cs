namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>One of the day's slots with a special price.</summary>
    public class ShopDataSP
    {
        [Key("gsn")] public long aGsn { get; set; }
        [Key("slot")] public int aSlot { get; set; }
        [Key("id")] public int aID { get; set; }
        [Key("offer_date")] public DateTime aOfferDate { get; set; }
        [Key("type")] public int aType { get; set; }
        [Key("buy_count")] public int aBuyCount { get; set; }

        public enum eSSPTYPE { NONE, CLUB, BALL, COIN, GEM, BOX, SPCLUB }

        public void ChangeSlot5Item(ShopDataSP pChangeItem)
        {
            if (aID != 0) (aType, aID) = (pChangeItem.aType, pChangeItem.aID);
        }

        /// <summary>What it sells; none for a row that the table hasn't got.</summary>
        public Deal? aDeal => Deal.Of(aType == (int)eSSPTYPE.SPCLUB ? DealKind.DailyClub : DealKind.Daily, aID);

        /// <summary>The tour that opens it, 0 if it is open. The first three always are, and legend clubs.</summary>
        public int LockedUntil(int pMaxTour) =>
            aType != (int)eSSPTYPE.SPCLUB && ShopSpecialSpecTable.get.GetSpec(aID) is { aItemSlot: > 2 and not 6 } spec && pMaxTour < spec.aUnlockTour ? spec.aUnlockTour : 0;

        public void SetBuyCount(int pBuyCount) => aBuyCount = pBuyCount;
    }

    /// <summary>The day's slots with special prices, the highest first.</summary>
    public class ShopDataSPData : IWireHook
    {
        internal const int cFreeBag = 0, cFreeGem = 1, cGold = 3, cPayGems = 1;

        [Key("")] public List<ShopDataSP> aSPs { get; set; } = [];

        void IWireHook.AfterRead(bool pHadObject) => aSPs.Sort((a, b) => b.aSlot.CompareTo(a.aSlot));

        internal static ShopSpecialSpec? Spec(ShopDataSP pSlot) => ShopSpecialSpecTable.get.GetSpec(pSlot.aID);

        /// <summary>The first entry stands in for a slot that doesn't exist.</summary>
        public ShopDataSP? GetShopSP(int pSlot) => aSPs.Find(sp => sp.aSlot == pSlot) ?? GetAny();
        public ShopDataSP? GetAny() => aSPs.FirstOrDefault();
        public bool IsThereFree() => GetShopSP(cFreeBag) is { aBuyCount: 0 };
        public bool IsThereFreeGem() => GetShopSP(cFreeGem) is { aBuyCount: 0, aType: (int)ShopDataSP.eSSPTYPE.GEM };

        public ShopDataSP? GetShopSPByClubCode(int pCode) => aSPs.Find(sp => (ShopDataSP.eSSPTYPE)sp.aType switch
        {
            ShopDataSP.eSSPTYPE.CLUB => Spec(sp)?.aItemCode == pCode,
            ShopDataSP.eSSPTYPE.SPCLUB => ShopSpecialClubSpecTable.get.GetSpec(sp.aID)?.aClubCode == pCode,
            _ => false,
        });

        public ShopDataSP? GetShopSPByBallCode(int pCode) => aSPs.Find(sp => Spec(sp)?.aItemCode == pCode);

        public void BuyDone(int pId)
        {
            foreach (var slot in aSPs)
                if (slot.aID == pId) slot.SetBuyCount(1);
        }

        public void ChangeSlot5Item(ShopDataSP? pChangedItem)
        {
            if (pChangedItem == null) return;
            foreach (var slot in aSPs)
                if (slot.aSlot == pChangedItem.aSlot) slot.ChangeSlot5Item(pChangedItem);
        }

        public int GetNewClubCardDay() => GetAny()?.aOfferDate.Day ?? -1;
        /// <summary>Midnight after the day of its records.</summary>
        public DateTime aEnd => GetAny() is { } any ? any.aOfferDate.Date.AddDays(1) : TimeUtil.ServerUtcNow;
        public bool NeedNewShopData() => GetNewClubCardDay() != TimeUtil.ServerUtcNow.Day;
    }
}
