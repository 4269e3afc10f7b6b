/*
 * Declares the requests that enter the single championship, read its scores and collect its
 * reward. The inherited Parse fills the Key members, and one property is derived from them.
 */
namespace TeeSurge;

[Route("chamsSingleEnter")]
public class HttpPacketChampionShipEnter : HttpPacket
{
    [Form("division")] public int vDivision;
    [Key("statistics", Need.Quiet)] public JsonObj? aStatistics;
}

[Route("getMyChamsSingleInfo", Asks = true)]
public class HttpPacketGetMyChampsInfo : HttpPacket
{
    [Form("prev", As.One)] public bool vPrev;
    [Key("groups", Need.Quiet)] public ChampsScoreDic? aChampsScores { get; set; }
    [Key("champsid")] public string? aCurrentChamps { get; set; }
    [Key("myChamps", Need.Quiet)] public List<ChampsScore>? vMyChamps;
    [Key("statistics", Need.Quiet)] public JsonObj? aStatistics;
    [Key("open", Need.Quiet)] public bool aOpen { get; set; }
    /// <summary>
    /// Worked out from vMyChamps by ChampsScore.ToResults on each read, so keep the result in a
    /// local when using it repeatedly.
    /// </summary>
    public Dictionary<string, CHAMPS_RESULT>? aChampsMyScores => ChampsScore.ToResults(vMyChamps);
}

[Route("getChamsSingleReward")]
public class HttpPacketGetChampsReward : HttpPacketReward
{
    [Key("grade")] public int vRating;
    [Key("history", Need.Must)] public ChampsHistory? vHistory;
}
