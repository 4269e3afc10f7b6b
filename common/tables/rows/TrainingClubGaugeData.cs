/*
 * Pairs a surge gauge value with a rate, both whole numbers.
 */
namespace TeeSurge;

[CsvObject]
public sealed class TrainingClubGaugeData
{
    [CsvColumn("SurgeGauge")] public int aSurgeGauge { get; set; }
    [CsvColumn("Rate")] public int aRate { get; set; }
}
