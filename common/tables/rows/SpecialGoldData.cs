/*
 * Carries one gold offer that is priced in whole numbers: the tour it opens at, the gold it gives,
 * its price and the look of its banner.
 */
namespace TeeSurge;

[CsvObject]
public sealed class SpecialGoldData
{
    [CsvColumn("SpecialGold_ID")] public int aSpecialGold_ID { get; set; }
    [CsvColumn("OpenTour")] public int aOpenTour { get; set; }
    [CsvColumn("GetGold")] public int aGetGold { get; set; }
    [CsvColumn("GetPrice")] public int aGetPrice { get; set; }
    /// <summary>
    /// The earlier price and the discount are both stored, and nothing here derives one from the
    /// other, so the table has to keep them in agreement with aGetPrice.
    /// </summary>
    [CsvColumn("BeforePrice")] public int aBeforePrice { get; set; }
    [CsvColumn("Discount")] public int aDiscount { get; set; }
    [CsvColumn("LogoImage")] public string aLogoImage { get; set; } = "";
    [CsvColumn("BGImage")] public string aBGImage { get; set; } = "";
    [CsvColumn("Banner")] public string aBanner { get; set; } = "";
    [CsvColumn("ColorBg01")] public string aColorBg01 { get; set; } = "";
    [CsvColumn("ColorBG02")] public string aColorBG02 { get; set; } = "";
    [CsvColumn("ItemImage")] public string aItemImage { get; set; } = "";
}
