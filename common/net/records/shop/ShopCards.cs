/*
 * Holds the club cards on sale today and computes the price of renewing them. ShopDataClubCardData
 * sorts the cards when it is built, and its other methods search or replace within that list. The
 * first card's offer date stands for the whole set when deciding whether new cards are needed.
 */
using System.Globalization;

namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>One club card on sale today.</summary>
    public class ShopDataClubCard
    {
        [Key("gsn")] public long aGsn { get; set; }
        [Key("code")] public int aCode { get; set; }
        [Key("offer_date")] public string? aOfferDate { get; set; }
        [Key("buy_count")] public int aBuyCount { get; set; }
        [Key("free")] public int aFree { get; set; }
        [Key("price")] public int aPrice { get; set; }
        [Key("remain_buy_count")] public int aRemainBuyCount { get; set; }

        public ShopDataClubCard() { }

        public ShopDataClubCard(long pGsn, int pCode, string pOfferDate, int pBuyCount, int pFree, int pPrice, int pRemainBuyCount)
        {
            (aGsn, aCode, aOfferDate) = (pGsn, pCode, pOfferDate);
            (aBuyCount, aFree, aPrice, aRemainBuyCount) = (pBuyCount, pFree, pPrice, pRemainBuyCount);
        }
    }

    /// <summary>The day's club cards, lowest grade first.</summary>
    public class ShopDataClubCardData
    {
        public List<ShopDataClubCard> aClubCards { get; }
        public int aRenewalCount { get; set; }

        public ShopDataClubCardData(List<ShopDataClubCard> pClubCards, int pRenewalCount)
        {
            (aClubCards, aRenewalCount) = (pClubCards, pRenewalCount);
            // Sorts the caller's list itself, not a copy. Cards of equal grade may change places,
            // since List.Sort isn't stable.
            aClubCards.Sort((a, b) => Grade(a).CompareTo(Grade(b)));
        }

        /// <summary>
        /// A code without a spec gets the highest number and so goes last.
        /// </summary>
        static int Grade(ShopDataClubCard pCard) => GolfClubSpecTable.get.GetSpec(pCard.aCode, 1) is { } spec ? (int)spec.aGrade : int.MaxValue;

        /// <summary>The day of the month, -1 without cards or with an unreadable date.</summary>
        public int GetNewClubCardDay() =>
            DateTime.TryParseExact(GetAny()?.aOfferDate, "yyyy-MM-dd", CultureInfo.InvariantCulture, DateTimeStyles.None, out var day) ? day.Day : -1;

        /// <summary>
        /// Without cards or a readable date the day is -1, which matches no day, so new data is
        /// needed.
        /// </summary>
        public bool NeedNewShopData() => GetNewClubCardDay() != TimeUtil.ServerUtcNow.Day;
        public ShopDataClubCard? GetAny() => aClubCards.FirstOrDefault();
        public ShopDataClubCard? GetShopClubCard(int pCode) => aClubCards.Find(card => card.aCode == pCode);

        public void SetShopClubCard(ShopDataClubCard pClubCard)
        {
            // Replaces cards of the same code in place and adds nothing for an unknown code. The
            // order by grade holds, since the grade depends on the code alone.
            for (var i = 0; i < aClubCards.Count; i++)
                if (aClubCards[i].aCode == pClubCard.aCode) aClubCards[i] = pClubCard;
        }

        /// <summary>Gems for the next renewal; 0 when the shop's settings name no price.</summary>
        public int GetRenewalPrice()
        {
            int first = ShopControlSpecTable.get.GetValue("ClubList_Reset_Gem"), more = ShopControlSpecTable.get.GetValue("ClubList_Reset_PlusGem");
            // The price rises with each renewal: with settings of 10 and 5 and three renewals it
            // is 10 + 5 * 3 = 25. If either setting is 0, the price is 0.
            return first == 0 || more == 0 ? 0 : first + more * aRenewalCount;
        }
    }
}
