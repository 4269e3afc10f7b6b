using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The event modes' requests; a code of 0 is success.</summary>
public partial class HttpClient
{
    public void RequestLDEnterShot(bool pIsFreeShot, bool pIsPayShot, bool pIsUserEventShot, Action<ERRCODE, HttpPacketLDEnterShot> pCallback) { }
    public void RequestPuttEnterShot(bool pIsFreeShot, bool pIsPayShot, bool pIsUserEventShot, Action<ERRCODE, HttpPacketPuttEnterShot> pCallback) { }
    public void RequestLDUserShot(int pEventId, int pSeason, int pScore, int pEncrypt, PlayEventShot.PlayEventLog pLog, Action<ERRCODE, HttpPacketLDUserShot> pCallback) { }
    public void RequestPuttUserShot(int pSeason, int pSuccess, int pEncrypt, PlayEventShot.PlayEventLog pLog, Action<ERRCODE, HttpPacketPuttUserShot> pCallback) { }
    public void BindNetworkLoad() { }
}
