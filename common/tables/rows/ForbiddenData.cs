namespace TeeSurge;

[CsvObject]
public sealed class ForbiddenData
{
    [CsvColumn("Forbidden")] public string aForbidden { get; set; } = "";
}
