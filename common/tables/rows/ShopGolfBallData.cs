/*
 * Carries one ball package of the shop, with the ball it sells, the number of balls and the price.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopGolfBallData
{
    [CsvColumn("ShopGolfBall_ID")] public int aShopGolfBall_ID { get; set; }
    [CsvColumn("Ball_ID")] public int aBall_ID { get; set; }
    [CsvColumn("PackageType")] public int aPackageType { get; set; }
    [CsvColumn("BallCount")] public int aBallCount { get; set; }
    [CsvColumn("GetPrice")] public int aGetPrice { get; set; }
    /// <summary>
    /// Both dates stay raw text, so whoever compares them must parse them first and allow for an
    /// empty value.
    /// </summary>
    [CsvColumn("Open_date")] public string aOpen_date { get; set; } = "";
    [CsvColumn("Close_date")] public string aClose_date { get; set; } = "";
}
