/*
 * Asks the center server to enter the tour channel, then waits as a socket listener for the
 * replies. A pre-match reply leads on to the game server, and the connection there opens the
 * stage. The lock is held from an accepted tap until success, an error or a close, or until the
 * component is destroyed.
 */
namespace TeeSurge;

/// <summary>Finds an opponent on the first tour and opens the stage.</summary>
public sealed class LobbyMatch : Component, ISocketResponseListener
{
    const string cLock = "LobbyMatch";
    const int cTour = 1;

    public Text vText = null!;

    public bool aSearches { get; private set; }
    public bool aFound { get; private set; }

    static GameNetworkManager? Network => GameNetworkManager.sMain is { } network && network ? network : null;

    protected override void WhenDestroyed()
    {
        // The lock is this component's own only while it searches; the other ways out have
        // released it already.
        if (aSearches) GameLock.GetInstance().ReleaseLock(cLock);
        if (Network is { } network) network.RemoveISocketResponseListener(this);
    }

    public void OnClickMatch()
    {
        // The network is checked first, so no lock is taken that nobody would release.
        if (Network is not { } network || !GameLock.GetInstance().GetLock(cLock)) return;
        // Listening starts before the request, so an early reply isn't missed.
        network.AddSocketResponseListener(this);
        GameUserData.main.aMatchInfo = null;
        if (network.vCenterIOClient.OnRequestEnterChannel(GameUserData.main.aGameServerPingInfos, GAMEMODE.TOUR, cTour, 1, GolfCustomBall.cDefaultBall))
        {
            aSearches = true;
            vText.Value = LocalizingTable.get.GetLocalizingText("Lobby_Match_Search");
            return;
        }
        GameLock.GetInstance().ReleaseLock(cLock);
        UIPopupComm.MessageBox("", "Server_ErrorMsg_NoConnServer");
    }

    public void OnRecvSocketResponse(SocketResponse pResponse)
    {
        if (Network is not { } network) return;
        switch (pResponse)
        {
            case SocketResponsePreMatchInfo: network.vCenterIOClient.OnRequestGameSvrConnect(); break;
            case SocketResponseGameSvrConnect:
                // With aSearches cleared, WhenDestroyed won't release the lock a second time.
                network.RemoveISocketResponseListener(this);
                (aSearches, aFound) = (false, true);
                TutorialHooks.Do(t => t.OnEnterPvPStage());
                GameLock.GetInstance().ReleaseLock(cLock);
                new StageEntry(new MatchMode()).Open();
                break;
            case SocketResponseErrMsg or SocketResponseClose:
                aSearches = false;
                GameLock.GetInstance().ReleaseLock(cLock);
                vText.Value = LocalizingTable.get.GetLocalizingText("Lobby_Play_Match");
                break;
        }
    }
}
