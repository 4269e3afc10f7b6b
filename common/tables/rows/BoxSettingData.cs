/*
 * Holds one named setting, a text key with a whole number.
 */
namespace TeeSurge;

[CsvObject]
public sealed class BoxSettingData
{
    [CsvColumn("Key")] public string aKey { get; set; } = "";
    [CsvColumn("value")] public int aValue { get; set; }
}
