/*
 * Handles the socket responses of the start and resumes or settles what was open.
 * OnRecvSocketResponse queues, ProcessSocketResponse empties the queue once GoOn has allowed it,
 * and Handle picks the way. A login response sends a stored event result, then the platform's
 * profile, then goes to the lobby; a play summary leads back into the match. RecoverMapLoading,
 * started from RecoverEvent, sets mRecoverMapLoading so that a login response can't pull the
 * player away from the hole.
 */
using System.Collections;
using static TeeSurge.StartLogManager;

namespace TeeSurge;

/// <summary>What the last run left open: results that weren't sent, a changed name, a match.</summary>
public sealed partial class GolfLoading
{
    /// <summary>
    /// From these numbers on, maps are downloaded before the stage opens: channel 2 goes straight
    /// on while 3 waits, and likewise course 29 and 30.
    /// </summary>
    const int cFirstLoadedTour = 3, cFirstLoadedCourse = 30;

    /// <summary>May come from any thread.</summary>
    public void OnRecvSocketResponse(SocketResponse pResponse)
    {
        lock (aResponseQueue) aResponseQueue.Enqueue(pResponse);
    }

    void ProcessSocketResponse()
    {
        if (!aIsStartProcessPacket) return;
        // The lock is held while the responses are handled, so another thread that brings one
        // waits until the queue is empty.
        lock (aResponseQueue)
            while (aResponseQueue.TryDequeue(out var response)) Handle(response);
    }

    void Handle(SocketResponse pResponse)
    {
        switch (pResponse)
        {
            // Ignored once an event's hole is being loaded, since this way would end in the lobby.
            case SocketResponseLogin or SocketResponseRefreshLogin when !mRecoverMapLoading:
                // With an open match the watch runs on until its summary arrives, and Resume stops
                // it.
                if (aGameRoomUrl == "") StopWatch();
                SendResults();
                break;
            case SocketResponseGameSvrConnect: aStateMgr.RecvTransition(cStageLoadingScene); break;
            case SocketResponsePlaySummary summary: Resume(summary); break;
            // The match may have ended between the login and the way back to it.
            case SocketResponseErrMsg { vErrCode: ERRCODE.INVALID_ROOM or ERRCODE.GAMEROOM_MATCH_FINISHED }: aStateMgr.RecvTransition(cFrontScene); break;
        }
    }

    void Resume(SocketResponsePlaySummary pSummary)
    {
        StopWatch();
        (User.aMatchInfo, User.aInteruptedReplay, User.aInteruptedPlaySummary) = (pSummary.vMatchInfo, pSummary.vMatchReplay, pSummary);
        User.aMatchInfo.aUrl = aGameRoomUrl; // the stage opens the room by it
        // Must be in place before StartMapLoading changes the scene, together with the match data
        // above.
        StageEntry.aCurrent = new(new MatchMode(), aReason: StageReason.Resume);
        if (pSummary.vShootout > 0)
        {
            User.SetShootOutCourses(pSummary.vCourse);
            User.SetShootOutHole(pSummary.vHole);
            User.SetWinningShotID(pSummary.vWinningShotID);
        }
        Run(StartMapLoading());
    }

    void SendResults()
    {
        // One result goes out per call, the long drive first. With both stored, the putt stays
        // stored and isn't sent this time.
        var (drive, putt) = (User.aGolfLongDriverTimerPref.GetPlayEventShot(), User.aGolfPuttChallengeTimerPref.GetPlayEventShot());
        if (drive != "") SendLongDriverResult(drive);
        else if (putt != "") SendPuttChallengeResult(putt);
        else UpdatePlatformInfo();
    }

    public void SendLongDriverResult(string pLongDriverShotInfo)
    {
        // Cleared before sending, so RecoverEvent finds no drive to lead back to.
        User.SetLongDriverRecover(null);
        // The answer isn't looked at; the start goes on with the platform's profile either way.
        LeftResults.SendDrive(HttpClient.main, pLongDriverShotInfo, _ => UpdatePlatformInfo());
    }

    public void SendPuttChallengeResult(string pPuttChallengeShotInfo)
    {
        User.SetPuttRecover(null);
        LeftResults.SendPutt(HttpClient.main, pPuttChallengeShotInfo, _ => UpdatePlatformInfo());
    }

    /// <summary>Tells the game server what the platform knows about the player, and sends a new name first.</summary>
    public void UpdatePlatformInfo()
    {
        PurchaseManager.instance.RetryUnFinishedPurchase();
        Times.SetStartTime(TimeType.PlatformInfo);
        // Without a network or a profile there is nothing to tell, and the start goes on directly.
        if (Network is not { } network || User.aProfile?.aUserInfo is not { } user)
        {
            RecvPlatformProfileInfo();
            return;
        }
        var (member, type, toggle) = (Platform.aMemberShipId, Account.aPrefMemberShipType, user.aProfileImageToggle);
        // The component can be destroyed without being null, so its own truth is tested too; then
        // social is null and the picture empty.
        var social = Game is { aGameFaceBook: { } facebook } && facebook ? facebook : null;
        var picture = social ? social.GetProfileImageURL(social.aLoginId) : "";
        var isSocial = type == (int)Membership.Facebook;
        // Below 1 no new name waits to be sent. The profile then goes out only if it differs, and
        // Done runs in both cases.
        if (Account.aPrefChangeNickname < 1)
        {
            void Done()
            {
                if (isSocial) user.aProfileImageUrl = picture;
                RecvPlatformProfileInfo();
            }
            var isDirty = IsDirtyPlatformProfileInfo(type, picture);
            Logger.Log($"PlatformProfileInfo = {(isDirty ? 1 : 2)}");
            if (isDirty) network.vHttpClient.RequestPlatformProfileInfo(User.aGSN, member, type, picture, toggle, (_, _) => Done());
            else Done();
            return;
        }
        // A Facebook member takes the name from there if that component is alive; others send the
        // name already in the profile.
        var nickname = isSocial && social ? social.aNickname : user.aNickname ?? "";
        network.vHttpClient.RequestChangeNickname(nickname, (_, _) =>
        {
            Account.SetChangeNickname(0);
            user.aNickname = nickname;
            // Sent from inside the first answer, so the server has the name before the profile.
            // Here it goes out without the test for differences.
            network.vHttpClient.RequestPlatformProfileInfo(User.aGSN, member, type, picture, toggle, (_, _) =>
            {
                // Only fills a gap: unlike Done, it leaves an existing picture as it is.
                if (string.IsNullOrEmpty(user.aProfileImageUrl)) user.aProfileImageUrl = picture;
                RecvPlatformProfileInfo();
            });
        });
    }

    /// <summary>
    /// Compares with the profile last known, a missing picture counting as empty. Type 0 without a
    /// picture against a stored 0 and null is unchanged; type 1 against 0 is a difference. Without
    /// a profile the answer is false.
    /// </summary>
    public static bool IsDirtyPlatformProfileInfo(int pMemberShipType, string pProfileImageURL) =>
        User.aProfile?.aUserInfo is { } user && (pMemberShipType != user.aMembershipType || pProfileImageURL != (user.aProfileImageUrl ?? ""));

    void RecvPlatformProfileInfo()
    {
        Times.SetEndTime(TimeType.PlatformInfo);
        // With a room the match goes on, and the lobby follows it.
        if (aGameRoomUrl == "") aStateMgr.RecvTransition(cFrontScene);
    }

    IEnumerator StartMapLoading()
    {
        var channel = User.aMatchInfo!.aChannel;
        // No paths for this channel means its map can't be loaded, so the player goes to the lobby
        // instead.
        if (AssetBundleMgr.get.GetMapAssetBudlePaths(channel) == null)
        {
            aStateMgr.RecvTransition(cFrontScene);
            yield break;
        }
        if (channel >= cFirstLoadedTour) yield return NewAssetBundleMgr.instance.DownloadTourOrChamps(channel);
        aStateMgr.RecvTransition(cStageScene);
    }

    IEnumerator RecoverMapLoading(int pCourse, int pHole, AttemptMode pMode)
    {
        // The tables may no longer know the hole.
        if (GolfMapSpecTable.get.GetTourGroup(pCourse)?.Exists(m => m.aHole == pHole) != true)
        {
            // Also reached when the course itself is unknown, as a null group doesn't equal true.
            aStateMgr.RecvTransition(cFrontScene);
            yield break;
        }
        // Set before the download begins to wait, because a login response may be handled
        // meanwhile.
        mRecoverMapLoading = true;
        StopWatch();
        if (pCourse >= cFirstLoadedCourse)
            yield return pMode is LongDriveMode ? NewAssetBundleMgr.instance.DownloadLongDriver(pCourse, pHole) : NewAssetBundleMgr.instance.DownloadPuttChallenge(pCourse, pHole);
        // One golfer alone. The loading scene follows, so the entry has to be there first.
        StageEntry.aCurrent = new(pMode, aGolfers: 1, aReason: StageReason.Resume);
        aStateMgr.RecvTransition(cStageLoadingScene);
    }
}
