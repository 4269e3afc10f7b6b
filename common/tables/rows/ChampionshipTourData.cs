/*
 * Extends the common event tour row with entry fee and prize.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ChampionshipTourData : EventTourData
{
    [CsvColumn("EntryFee")] public int aEntryFee { get; set; }
    [CsvColumn("Prize")] public int aPrize { get; set; }
}
