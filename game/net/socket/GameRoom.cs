namespace TeeSurge;

/// <summary>The room of a match as the stage sees it: events come in as messages, the own golfer's go out.</summary>
public sealed class GameRoom : IGameRoom, ISocketResponseListener
{
    const int cPatience = 4;

    readonly GolfTour mGolfTour;
    readonly GameNetworkManager mNetwork;
    /// <summary>Questions for the match's result.</summary>
    int mUnanswered;
    /// <summary>The match whose result was asked for and isn't here yet.</summary>
    string? mMissing;
    /// <summary>The turn that was under way when the room was entered.</summary>
    MatchReplay? mResumed;

    GameRoom(GolfTour pGolfTour, GameNetworkManager pNetwork) => (mGolfTour, mNetwork) = (pGolfTour, pNetwork);

    public static void Prepare() => StageDataBridge.aOpenRoom = Open;

    /// <summary>None without a match to play.</summary>
    static GameRoom? Open(GolfTour pGolfTour)
    {
        if (GameNetworkManager.sMain is not { } network || !network || GameUserData.main.aMatchInfo?.aUrl is not { Length: > 0 } url) return null;
        GameRoom room = new(pGolfTour, network);
        network.AddSocketResponseListener(room);
        network.StartGameSocketIO(url);
        return room;
    }

    GameSocketIOClient Channel => mNetwork.vGameIOClient;

    public bool IsConnected => mNetwork && Channel.IsConnected;
    public bool IsSpike => mNetwork && Channel.aIsSpike;
    public bool IsGameSpike => mNetwork && mNetwork.IsGameSpike();
    public int SendQueueCount => mNetwork ? Channel.GetSendQueueCount() : 0;

    public void SendReady() => Channel.OnRequestRoomReady();
    public void SendPlayEvent(PlayEventData pEvent) => Channel.OnRequestPlayEvent(pEvent);
    public void SendCamera(CamEventData pEvent) => Channel.OnRequestCamera(pEvent);
    public void SendShotPlayEnd() => Channel.OnRequestShopPlayEnd();
    public void SendGiveup() => Channel.OnRequestGiveup();
    public void SendWinningShotReady() => Channel.OnRequestRoomShootoutReady();
    public void SendRematch() => Channel.OnRequestRematch();

    /// <summary>The result comes by the lobby's line, which may have died without telling: after a few questions without an answer it is made anew.</summary>
    public void SendMatchResultCache(string pMatchId)
    {
        mMissing = pMatchId;
        if (mNetwork.vCenterIOClient.OnRequestMatchResultCache(pMatchId) && ++mUnanswered % cPatience == 0) mNetwork.StopCenterSocketIO(true);
    }

    public void Stop(bool pReconnect)
    {
        if (!mNetwork) return;
        if (!pReconnect) mNetwork.RemoveISocketResponseListener(this);
        mNetwork.StopGameSocketIO(pReconnect);
    }

    public void OnRecvSocketResponse(SocketResponse pResponse)
    {
        if (!mGolfTour)
        {
            mNetwork.RemoveISocketResponseListener(this);
            return;
        }
        var bridge = mGolfTour.aStageDataBridge;
        switch (pResponse)
        {
            case SocketResponsePlaySummary m:
                // With a summary the match goes on, whatever was asked while the line was away.
                (mResumed, mMissing) = (m.vMatchReplay, null);
                mGolfTour.OnRecvMsg(new PlaySummaryMsg
                {
                    aMatchInfo = m.vMatchInfo, aCourse = m.vCourse, aHole = m.vHole, aWeatherType = m.vWeatherType, aWinningShotID = m.vWinningShotID,
                    aShootout = m.vShootout > 0, aOtherConnectState = (int)m.vOppPlayerConnectState, aShotGuideCount = m.vShotGuideCount,
                });
                break;
            case SocketResponseTurnStart m:
                bridge.OnTurnStart(new TurnStartMsg
                {
                    aServerUtc = m.vServerUtc, aPlayerIdx = m.vPlayerIdx, aShots = [.. m.vPlayerShots], aBallPos = [.. m.vBallPosList],
                    aGroundType = [.. m.vGroundTypeList.Select(ground => ground % 100)], aWindDirection = m.vWindDirection, aWindForce = m.vWindForce / 1000f,
                    // A ticket that is paid for lasts to the end of its turn.
                    aShotGuide = mResumed is { aShotGuide: > 0 } turn && turn.aPlayerIdx == m.vPlayerIdx && turn.aPlayerShots.SequenceEqual(m.vPlayerShots),
                });
                break;
            case SocketResponsePlayEvent m: bridge.OnPlayEvent(m.vPlayEventData); break;
            case SocketResponseCamera m: bridge.OnCamera(m.vCamEventData); break;
            case SocketResponseTurnTimeOver: mGolfTour.OnRecvMsg(new TurnTimeOverMsg()); break;
            case SocketResponseAlive m: mGolfTour.OnRecvMsg(new RoomAliveMsg { aShotTimeout = m.vShotTimeout, aRoomState = (int)m.vState }); break;
            case SocketResponsePlayerConnectState m: mGolfTour.OnRecvMsg(new ConnectStateMsg { aPlayerIdx = m.vPlayerIdx, aState = (int)m.vConnState }); break;
            case SocketResponseWinningShot m: bridge.OnWinningShot(m.vCourse, m.vHole, m.vWinningShotID, m.vWinningShotResults); break;
            case SocketResponseRematch m:
                var wishes = new RematchMsg();
                wishes.SetStatus(m.mResult);
                mGolfTour.OnRecvMsg(wishes);
                break;
            // The match goes on in another window. This one would take its connection away, again and again.
            case SocketResponseErrMsg { vErrCode: ERRCODE.SESSION_DUPLICATED }: mGolfTour.ChangeNetState("End"); break;
            case SocketResponseErrMsg { vErrCode: ERRCODE.LACK_COINS }: mGolfTour.aView.RefuseRematch(); break;
            case SocketResponseErrMsg { vErrCode: ERRCODE.GAMEROOM_MATCH_FINISHED }:
                // What broke the room's line has probably broken the lobby's, too.
                if (mMissing == null && !mGolfTour.aRecvMatchResult) mNetwork.StopCenterSocketIO(true);
                mGolfTour.MissEnd();
                break;
            case SocketResponseRefreshLogin when mMissing != null: SendMatchResultCache(mMissing); break;
            case SocketResponseMatchResult m:
                mMissing = null;
                mGolfTour.OnRecvMsg(Result(m));
                break;
        }
    }

    static MatchResultMsg Result(SocketResponseMatchResult m) => new()
    {
        aRewardInfo = m.vMatchRewards.Select((result, i) => Reward(m, result, i)).ToDictionary(reward => reward.vIndex), aWinnerID = m.vIsMatchCanceled ? "" : m.vWinnerGSN.ToString(),
        aIsMatchCanceled = m.vIsMatchCanceled, aInvalidShot = m.vIsInvalidShotData, aAddTierPoint = m.vAddTierPoint, aAddBonusPoint = m.vAddBonusPoint,
        aAddEventPoint = m.vAddEventPoint, aAddHiddenPoint = m.vAddHiddenPoint, aAddEventCoin = m.vAddEventCoin, aCommunityRecommend = m.vRecommend, aCommunityMatchRecord = m.vRecommendMatchRecord,
        aCommunityRecommend_touropen = m.vRecommend_touropen, aCommunityMatchRecord_touropen = m.vRecommendMatchRecord_touropen,
    };

    /// <summary>What the clan gets is told once for the match; only the own golfer's is shown.</summary>
    static MatchResultMsg.UserRewardInfo Reward(SocketResponseMatchResult m, UserMatchResult result, int index)
    {
        var reward = StageDataBridge.GetRewardInfo(result, index);
        (reward.vClanPoint, reward.vClanAdditionalTrophies) = (m.vAddClanPoint, m.vAddClanTrophy);
        return reward;
    }
}
