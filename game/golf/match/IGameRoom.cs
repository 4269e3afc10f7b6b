namespace TeeSurge;

/// <summary>The match's channel to its room on the game server.</summary>
public interface IGameRoom
{
    bool IsConnected { get; }
    /// <summary>The server hasn't answered for a moment.</summary>
    bool IsSpike { get; }
    /// <summary>The server has been silent for so long that the connection must be made anew.</summary>
    bool IsGameSpike { get; }
    int SendQueueCount { get; }

    void SendReady();
    void SendPlayEvent(GameNetworkProtocol.PlayEventData pEvent);
    void SendCamera(GameNetworkProtocol.CamEventData pEvent);
    void SendShotPlayEnd();
    void SendGiveup();
    void SendWinningShotReady();
    void SendRematch();
    /// <summary>Asks for the result of a match that may have ended while this device was away.</summary>
    void SendMatchResultCache(string pMatchId);
    void Stop(bool pReconnect);
}
