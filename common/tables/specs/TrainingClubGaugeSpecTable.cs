/*
 * Offers the sections of the impact slider as one list ordered by upper bound.
 */
namespace TeeSurge;

/// <summary>One section of the impact slider: its upper bound and its share of the length.</summary>
public sealed class TrainingClubGaugeSpec(TrainingClubGaugeData pRow)
{
    public int aSurgeGauge => pRow.aSurgeGauge;
    public int aRate => pRow.aRate;
}

public sealed class TrainingClubGaugeSpecTable : CSVTableSingleton<int, TrainingClubGaugeSpec, TrainingClubGaugeSpecTable>
{
    public static readonly string cCSVTablePath = "TrainingClubGaugeCSV";

    public TrainingClubGaugeSpecTable() => aCSVDeserializerDelegate = _DeserializeSpec;

    /// <summary>
    /// Replaced as a whole at loading, so a list fetched earlier keeps its old content.
    /// </summary>
    public List<TrainingClubGaugeSpec> vGauge { get; private set; } = [];

    /// <summary>
    /// Callers can walk from the lowest section up whatever the file's order: bounds 80, 30, 100
    /// become 30, 80, 100.
    /// </summary>
    void _DeserializeSpec(byte[]? pBytes) =>
        vGauge = [.. new CsvSerializer().Deserialize<TrainingClubGaugeData>(pBytes).Select(r => new TrainingClubGaugeSpec(r)).OrderBy(s => s.aSurgeGauge)];
}
