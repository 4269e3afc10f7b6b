namespace TeeSurge;

/// <summary>Long drive and putt challenge: one golfer, attempt after attempt.</summary>
public sealed partial class GolfTour
{
    public LongDriverInfo? aLongDriverInfo { get; set; }
    public PuttChallengeInfo? aPuttChallengeInfo { get; set; }
    public SpecialShotInfo? aSpecialShotInfo { get; set; }

    static HttpClient? Server => GameConfig.get.aOnline > 0 && GameNetworkManager.sMain ? GameNetworkManager.sMain!.vHttpClient : null;

    void ActionLongDriverStart(LongDriverStartMsg? pMessage)
    {
        if (pMessage == null || aLongDriverInfo is not { } info) return;
        if (Server is not { } server) aView.OnRecvMsg(pMessage);
        else if (EventSpecTable.get.GetActiveLongDriverEvent() == null) Refuse("Common_Event_End_Msg", pMessage);
        else if (EventSpecTable.get.GetAvailableLongDriverEvent() == null) Refuse("BE_LongDriver_TimeDone_Alert", pMessage);
        else server.RequestLDEnterShot(pMessage.aFreeShot, !pMessage.aFreeShot, pMessage.aPlayPromotionShot, (code, packet) =>
        {
            info.aPublicKey = packet.vPublicKey;
            if (code == 0) aView.OnRecvMsg(pMessage);
            else Refuse(code == ERRCODE.LONGDRIVE_SEASON_OVER ? "Common_Event_End_Msg" : "BE_LongDriver_TimeDone_Alert", pMessage);
        });
    }

    void ActionPuttChallengeStart(PuttChallengeStartMsg? pMessage)
    {
        if (pMessage == null || aPuttChallengeInfo is not { } info) return;
        if (Server is not { } server) aView.OnRecvMsg(pMessage);
        else if (EventSpecTable.get.GetActivePuttChallengeEvent() == null) Refuse("Common_Event_End_Msg", pMessage);
        else if (EventSpecTable.get.GetAvailablePuttChallengeEvent() == null) Refuse("BE_PuttingChallenge_TimeDone_Alert", pMessage);
        else server.RequestPuttEnterShot(pMessage.aFreeShot, !pMessage.aFreeShot, false, (code, packet) =>
        {
            info.aPublicKey = packet.vPublicKey;
            if (code == 0) aView.OnRecvMsg(pMessage);
            else Refuse(code == ERRCODE.PUTT_SEASON_OVER ? "Common_Event_End_Msg" : "BE_PuttingChallenge_TimeDone_Alert", pMessage);
        });
    }

    void Refuse(string pTextKey, IGolfMessage pMessage)
    {
        GameLock.GetInstance().ReleaseLock();
        aView.ShowNotice(pTextKey);
        pMessage.DoneMessage();
    }

    void ActionLongDriverReset(LongDriverResetMsg? pMessage)
    {
        if (pMessage == null || aCurrentGolfHole is not { } hole) return;
        aRecvMatchResult = false;
        ChangeNetState("Resume");
        DrawLongDriveWind(hole);
        aView.SetLongDriverCurrentHole(hole);
        aView.OnRecvMsg(pMessage);
    }

    void ActionPuttChallengeReset(PuttChallengeResetMsg? pMessage)
    {
        if (pMessage == null || aCurrentGolfHole is not { } hole) return;
        ChangeNetState("Resume");
        aView.SetPuttChallengeCurrentHole(hole);
        aView.OnRecvMsg(pMessage);
    }

    /// <summary>A wind within the event's ranges.</summary>
    public void DrawLongDriveWind(GolfHole pGolfHole)
    {
        if (aLongDriverInfo?.aLongDriverAssetSpec is not { } asset || aView.aSyncRandom is not { } random) return;
        var angle = random.Range(asset.aWindAngleMin, asset.aWindAngleMax + 1) * SimMath.cDegree;
        pGolfHole.SetWindDirection(new Vector3((float)SimMath.Cos(angle), 0, (float)SimMath.Sin(angle)));
        pGolfHole.GenerateWindForce(asset.aWindMin * 1000, asset.aWindMax * 1000, random);
    }

    /// <summary>The result waits in the preferences until the server has it; play goes on in any case.</summary>
    void PostAttempt(GolfHole pGolfHole)
    {
        if (aPlayMode == E_PLAY_MODE.ELONG_DRIVER) PostLongDrive(pGolfHole);
        else PostPutt(pGolfHole);
    }

    void PostLongDrive(GolfHole pGolfHole)
    {
        var shot = pGolfHole.TakeEventShot();
        if (aLongDriverInfo is not { } info) return;
        var log = StageDataBridge.ToLog(shot);
        int season = info.aGMEventLongDriver?.aEventUid ?? 0, id = info.aGMEventLongDriver?.aID ?? 0, record = shot.aOB ? 0 : StageDataBridge.Milli(shot.aDistance);
        if (Server is not { } server)
        {
            var reward = mTester && mTester.vLongDriverBox ? info.aLongDriverRewardSpec?.aItemBox[^1] ?? 0 : 0;
            aView.LongDriverResult(record, mTester && mTester.vLongDriverNewRecord, true, reward, true, mTester ? mTester.vLongDriverGrade : 0, null, null);
            return;
        }
        var value = AttemptValue.Get(info.aPublicKey, season, record, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli);
        pGolfHole.SetLongDriverShotInfo(Json.Text(new JsonMembers
        {
            ("eventid", id), ("season", season), ("record", record), ("encryption", value), ("playeventlog", log.GetHowData()),
        }));
        GameUserData.main.aGolfLongDriverTimerPref.SetPlayEventShot(pGolfHole.GetLongDriverShotInfo());
        server.BindNetworkLoad();
        if (GameManager.main is { } game && game.aGamePlayPromotionEvent is { } watcher && watcher) watcher.AddPlayPromotionEvent();
        server.RequestLDUserShot(id, season, record, value, log, (code, packet) =>
        {
            if (code == 0) GameUserData.main.aGolfLongDriverTimerPref.SetPlayEventShot("");
            else aView.ShowNotice("Common_Event_ResultLater_Msg");
            var grade = packet.vRewardRanking;
            aView.LongDriverResult(code == 0 ? packet.vScore : record, packet.vNewScore, true, packet.vRewadBoxId, code == 0, grade, packet.vRewardList, packet.vFinalAfterReward);
        });
    }

    void PostPutt(GolfHole pGolfHole)
    {
        var shot = pGolfHole.TakeEventShot();
        if (aPuttChallengeInfo is not { aPuttAssetSpec: { } asset } info) return;
        if (Server is not { } server)
        {
            aView.PuttChallengeResult(shot.aHoleIn || mTester && mTester.vPuttChallengeSuccess, asset);
            return;
        }
        var log = StageDataBridge.ToLog(shot);
        int season = info.aGMEventPuttChallenge?.aEventUid ?? 0, success = shot.aHoleIn ? 1 : 0;
        var value = AttemptValue.Get(info.aPublicKey, season, success, log.aClubCode, log.aYardMilli, log.aElapsedTimeMilli);
        pGolfHole.SetPuttChallengeShotInfo(Json.Text(new JsonMembers
        {
            ("season", season), ("success", success), ("encryption", value), ("playeventlog", log.GetHowData()),
        }));
        GameUserData.main.aGolfPuttChallengeTimerPref.SetPlayEventShot(pGolfHole.GetPuttChallengeShotInfo());
        server.BindNetworkLoad();
        server.RequestPuttUserShot(season, success, value, log, (code, _) =>
        {
            if (code == 0) GameUserData.main.aGolfPuttChallengeTimerPref.SetPlayEventShot("");
            else aView.ShowNotice("Common_Event_ResultLater_Msg");
            aView.PuttChallengeResult(shot.aHoleIn, asset);
        });
    }
}
