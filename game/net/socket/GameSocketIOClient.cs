using System.Collections;

namespace TeeSurge;

/// <summary>The channel to the room of one match. Every connect enters the room by itself.</summary>
public sealed class GameSocketIOClient : SocketIOClient
{
    const float cAliveEvery = 0.8f;
    const double cSilence = 1.6, cGameSpike = 5;

    public override EType eType => EType.Game;

    private protected override void BindSocketResponse()
    {
        Bind<SocketResponseOpen>(_ => Say(new SocketRequestRoomEnter { vSecret = GameUserData.main.aRoomSecret }));
        Bind<SocketResponsePlayerConnectState>();
        Bind<SocketResponsePlaySummary>(summary =>
        {
            summary.vMatchInfo.aUrl ??= GameUserData.main.aMatchInfo?.aUrl;
            GameUserData.main.aMatchInfo = summary.vMatchInfo;
            Logger.Log($"SocketResponsePlaySummary ShotGuideCount = {summary.vShotGuideCount}");
        });
        Bind<SocketResponseTurnStart>();
        Bind<SocketResponsePlayEvent>();
        Bind<SocketResponseCamera>();
        Bind<SocketResponseTurnTimeOver>();
        Bind<SocketResponseAlive>(_ => ReceiveAlivePacket());
        Bind<SocketResponseGiveup>(); // the room is asked on: its answers tell that the result is missing
        Bind<SocketResponseWinningShot>();
        Bind<SocketResponseRematch>();
        Bind<SocketResponseKick>(_ => StopNetwork(false));
        Bind<SocketResponseRoomSync>();
    }

    public override void StopNetwork(bool pReconnect)
    {
        StopAliveCoroutine();
        base.StopNetwork(pReconnect);
    }

    void Say(SocketRequestRoomMsg pMessage)
    {
        (pMessage.vMatchId, pMessage.vAppVer) = (GameUserData.main.aMatchInfo?.aId, GameManager.aApplicationVersion);
        Request(pMessage);
    }

    public void OnRequestRoomReady()
    {
        Say(new SocketRequestRoomReady());
        StartAliveCoroutine();
    }

    public void OnRequestPlayEvent(PlayEventData pEvent) => Say(new SocketRequestPlayEvent { vPlayEventData = pEvent });
    public void OnRequestCamera(CamEventData pEvent) => Say(new SocketRequestCamera { vCamEventData = pEvent });
    public void OnRequestShopPlayEnd() => Say(new SocketRequestShotPlayEnd());
    public void OnRequestGiveup() => Say(new SocketRequestGiveup());
    public void OnRequestRoomShootoutReady() => Say(new SocketRequestWinningShotReady());
    public void OnRequestRematch() => Say(new SocketRequestRematch());

    public void OnRequestRoomSync(bool pReq, int pViewType, Vector2 pBallSpin, Vector3 pAimPoint) =>
        Say(new SocketRequestRoomSync { vReq = pReq, vViewType = pViewType, vBallSpin = pBallSpin, vAimPoint = pAimPoint });

    /// <summary>The sign of life may be among what is dropped, and nobody would answer it.</summary>
    public void ClearSendQueue()
    {
        mAliveReceived = true;
        if (mSocketNetwork) mSocketNetwork.ClearSendQueue();
    }

    public bool IsGameSpike() => IsPingSpike(cGameSpike);

    /// <summary>At most one question is unanswered.</summary>
    private protected override IEnumerator SendAlive()
    {
        var wait = Wait.Seconds(cAliveEvery);
        mLastAliveDate = TimeUtil.ServerUtcNow;
        mAliveReceived = false;
        Say(new SocketRequestRoomAlive());
        while (true)
        {
            yield return wait;
            // Few frames in a second are no silence: the answer is there.
            var silent = !mAliveReceived && SilentFor >= cSilence;
            if (silent) Logger.Log("Server no response " + Name);
            SetSpike(silent);
            if (!mAliveReceived) continue;
            mAliveReceived = false;
            Say(new SocketRequestRoomAlive());
        }
    }

    /// <summary>Time in the background is no silence of the server.</summary>
    protected override void WhenPaused(bool paused)
    {
        Logger.Log($"OnApplicationPause {paused} {Name}");
        if (paused) SetSpike(false);
    }
}
