using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

public class HttpPacketLDEnterShot { public int vPublicKey; }
public class HttpPacketPuttEnterShot { public int vPublicKey; }
public class HttpPacketPuttUserShot;

public class HttpPacketLDUserShot
{
    public int vScore;
    public bool vNewScore;
    public int vRewadBoxId;
    public int vRewardRanking;
    public GolfRewardList? vRewardList;
    public FinalAfterReward? vFinalAfterReward;
}

/// <summary>The event modes' requests; a code of 0 is success.</summary>
public partial class HttpClient
{
    public void RequestLDEnterShot(bool pIsFreeShot, bool pIsPayShot, bool pIsUserEventShot, Action<int, HttpPacketLDEnterShot> pCallback) { }
    public void RequestPuttEnterShot(bool pIsFreeShot, bool pIsPayShot, bool pIsUserEventShot, Action<int, HttpPacketPuttEnterShot> pCallback) { }
    public void RequestLDUserShot(int pEventId, int pSeason, int pScore, int pEncrypt, PlayEventShot.PlayEventLog pLog, Action<int, HttpPacketLDUserShot> pCallback) { }
    public void RequestPuttUserShot(int pSeason, int pSuccess, int pEncrypt, PlayEventShot.PlayEventLog pLog, Action<int, HttpPacketPuttUserShot> pCallback) { }
    public void BindNetworkLoad() { }
}
