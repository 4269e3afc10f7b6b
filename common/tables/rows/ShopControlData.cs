/*
 * Pairs a text key with a whole number, one shop setting to a row.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShopControlData
{
    [CsvColumn("Key")] public string aKey { get; set; } = "";
    [CsvColumn("value")] public int aValue { get; set; }
}
