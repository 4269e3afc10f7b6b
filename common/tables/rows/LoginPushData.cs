namespace TeeSurge;

[CsvObject]
public sealed class LoginPushData
{
    [CsvColumn("TargetDay")] public int aTargetDay { get; set; }
    [CsvColumn("PushKey_Client")] public string aPushKey_Client { get; set; } = "";
}
