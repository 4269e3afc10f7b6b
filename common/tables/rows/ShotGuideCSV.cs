/*
 * Carries one shot guide package: its name as a text key, how many it gives, its cash price and
 * the image of its ticket.
 */
namespace TeeSurge;

[CsvObject]
public sealed class ShotGuideCSV
{
    [CsvColumn("ID")] public int aID { get; set; }
    [CsvColumn("Name_Key")] public string aNameKey { get; set; } = "";
    [CsvColumn("Getcount")] public int aGetcount { get; set; }
    [CsvColumn("PriceCash")] public int aPriceCash { get; set; }
    [CsvColumn("TicketImage")] public string aTicketImage { get; set; } = "";
}
