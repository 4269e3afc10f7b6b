/*
 * Carries one club on special sale, with its item count, price and discount as whole numbers; the
 * row does not apply the discount to the price.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopSpecialClubData
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("ClubCode")] public int aClubCode { get; set; }
    [CsvColumn("ItemCount")] public int aItemCount { get; set; }
    [CsvColumn("Price")] public int aPrice { get; set; }
    [CsvColumn("Discount")] public int aDiscount { get; set; }
}
