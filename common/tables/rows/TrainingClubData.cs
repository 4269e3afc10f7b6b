/*
 * Carries the training of a club at one level: a time and two impact values, one of them for the
 * UI. Code and level together describe the row.
 */
namespace TeeSurge;

[CsvObject]
public sealed class TrainingClubData
{
    [CsvColumn("ClubCode")] public int aClubCode { get; set; }
    [CsvColumn("TrainingLevel")] public int aTrainingLevel { get; set; }
    [CsvColumn("TimeS")] public int aTimeS { get; set; }
    [CsvColumn("Impact")] public float aImpact { get; set; }
    [CsvColumn("ImpactUI")] public float aImpactUI { get; set; }
}
