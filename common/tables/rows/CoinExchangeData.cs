namespace TeeSurge;

[CsvObject]
public sealed class CoinExchangeData
{
    [CsvColumn("MaxTour")] public int aMaxTour { get; set; }
    [CsvColumn("ExchangeGem")] public int aExchangeGem { get; set; }
}
