/*
 * Describes a chat entry by a string key instead of its wording, with three colours that are kept
 * as text.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ClanChatData
{
    [CsvColumn("Id")] public int aID { get; set; }
    [CsvColumn("StringKey")] public string aStringKey { get; set; } = "";
    [CsvColumn("BgColor")] public string aBgColor { get; set; } = "";
    [CsvColumn("FontDescColor")] public string aFontDescColor { get; set; } = "";
    [CsvColumn("FontTimeColor")] public string aFontTimeColor { get; set; } = "";
}
