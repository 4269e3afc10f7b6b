namespace TeeSurge;

/// <summary>Tables of the server by key, each as it is stored: the zlib stream of its text in Base64.</summary>
[Route("serverspecdata", Bare = true)]
public class HttpPacketServerSpecData : HttpPacket
{
    [Form("types", As.Json)] public List<string> vTypes = [];

    public Dictionary<string, string?> vServerDataDic = [];

    [Key("", how: As.Same)] internal JsonObj WireTables
    {
        get => new(vServerDataDic.Select(table => KeyValuePair.Create(table.Key, (object?)table.Value)));
        set => vServerDataDic = value.ToDictionary(table => table.Key, table => ParseUtil.Text(table.Value));
    }
}
