/*
 * Takes the lobby's answer through connecting, comparing tables and building them, then chooses
 * between a match, an event and the lobby. AsyncLobbyLogin waits for the login state, stops for
 * deleted or sanctioned accounts, loads the changed tables and hands over to GoOn. GoOn opens the
 * gate for queued socket responses, and those finish the way when no scene was chosen here.
 * Network is fetched anew after waits, as it may be gone by then.
 */
using System.Collections;
using static TeeSurge.StartLogManager;

namespace TeeSurge;

/// <summary>From the answer of the lobby login to the decision where the player goes.</summary>
public sealed partial class GolfLoading
{
    /// <summary>
    /// The lowest tour used to look up rewards: a golfer whose highest tour is 1 gets the rewards
    /// of tour 3, one at 5 those of 5.
    /// </summary>
    const int cLeastTour = 3;

    public void LobbyLogin(HttpPacketLobbyLogin pPacket)
    {
        // The answer may arrive when this component is already destroyed; then it is dropped.
        if (this) Run(AsyncLobbyLogin(pPacket));
    }

    /// <summary>
    /// A missing profile counts as not sanctioned.
    /// </summary>
    static bool IsSanctioned => User.aProfile?.aUserInfo is { Sanctions: not 0 };

    IEnumerator AsyncLobbyLogin(HttpPacketLobbyLogin pPacket)
    {
        Logger.LogWithRealTime("___ RequestLobbyLogin recv");
        SetLoadingSlider(GameManager.cGaugeLobbyLogin);
        // Settled before the waits and passed on to GoOn, which must know whether Connect was run
        // already.
        var isConnected = User.aGSN != 0 && !IsSanctioned;
        if (isConnected) yield return Connect();
        while (aState != GolfLoadingEState.ELogin) yield return null;
        // The texts are there only now, and perhaps the server's own news, which is worse.
        if (isConnected && (Preferences.Damaged || Tutorial is { aIsForgotten: true }) && !AlertUI.aIsShown) AlertUI.ShowInlineNotice(Words.Of("Settings_Damaged"));
        if (Network is not { } network) yield break;

        Logger.LogWithRealTime("___ RequestCenterConnect recv");
        SetLoadingSlider(GameManager.cGaugeCenterConnect);
        network.vHttpClient.PostProcessLobbyLogin();
        // A deleted account ends the login here, before tables are loaded; the player's answer to
        // TellDeleted starts a new game.
        if (network.vHttpClient.mErrCodeLobbyLogin == ERRCODE.ACCOUNTDELETE_ALREADY_DELETED)
        {
            TellDeleted($" [{(int)ERRCODE.ACCOUNTDELETE_ALREADY_DELETED}]");
            yield break;
        }
        if (IsSanctioned) yield break; // its message stays
        // Only tables whose checksum differs are asked for. No checksums, or no differences, skip
        // the loading.
        if (pPacket.vCrcServerData?.aCrcDic is { Count: > 0 } crcs && TableBuilder.CompareCRCs(crcs) is { Count: > 0 } changed) yield return LoadServerSpecData(changed);
        GoOn(pPacket, isConnected);
    }

    static IEnumerator Connect()
    {
        if (Network is not { } network) yield break;
        network.StartCenterSocketIO();
        yield return null;
        // The network may have been destroyed during the frame in between, so it is tested again.
        if (network) network.StartGamePingSocketIO(User.aGameServerPingInfos);
        yield return null;
    }

    /// <summary>One table after the other. What fails stays as it was.</summary>
    IEnumerator LoadServerSpecData(Dictionary<string, string> pDiffDic)
    {
        Logger.Log("___ RequestServerSpecData...");
        Times.SetStartTime(TimeType.SpecData);
        foreach (var (key, crc) in pDiffDic)
        {
            if (Network is not { } network) yield break;
            // Called again for each table, while StopWatch comes once after the last.
            WatchServer();
            // No callback is given; the loop below just waits until the packet has ended, whether
            // well or badly.
            var packet = network.vHttpClient.RequestServerSpecData(key, crc, null);
            while (!packet.aEnded) yield return null;
        }
        StopWatch();
        Logger.Log("___ RequestServerSpecData recv");
        Times.SetEndTime(TimeType.SpecData);
    }

    /// <summary>
    /// The order matters: the tables are built before aIsStartProcessPacket lets responses through,
    /// because handling them can lead to a stage that looks things up there.
    /// </summary>
    void GoOn(HttpPacketLobbyLogin pPacket, bool pIsConnected)
    {
        Logger.LogWithRealTime("___ LoadServerSpecData recv");
        SetLoadingSlider(GameManager.cGaugeLoadSpecData);
        Times.SetStartTime(TimeType.ServerSpecData);
        var begin = Clock.SinceStart;
        TableBuilder.BuildAllServerSpecTable();
        Times.SetEndTime(TimeType.ServerSpecData);
        Logger.Log($"!!!!!!!!!!!!!!!!!!!!!! server spec loading time = {Clock.SinceStart - begin:0.00}");
        SetLoadingSlider(1, true);
        // Connect came before the tables only for a player with a GSN and no sanction at that
        // time; the others connect now.
        if (!pIsConnected) Run(Connect());
        // From here on ProcessSocketResponse empties the queue; what came earlier has waited in
        // it.
        aIsStartProcessPacket = true;
        WatchServer();
        if (User.aProfile == null) return;
        // No room id means no open match, so an event may be resumed. With both id and address,
        // the match is resumed through the loading scene.
        if (string.IsNullOrEmpty(pPacket.vRoomId))
        {
            RecoverEvent(pPacket);
            return;
        }
        if (string.IsNullOrEmpty(pPacket.vRoomUrl)) return;
        // An address here marks an open match for the other steps: Handle keeps the watch running
        // after the login response, and RecvPlatformProfileInfo doesn't go to the lobby.
        aGameRoomUrl = pPacket.vRoomUrl;
        (User.aMatchInfo, User.aRoomSecret) = (new() { aId = pPacket.vRoomId }, pPacket.vRoom?.aSecret);
        if (Game is { } game) game.SetInteruptedPlay(true);
        aStateMgr.RecvTransition(cStageLoadingScene);
    }

    /// <summary>Back to the course of an event that was left in the middle, unless its result only waits to be sent.</summary>
    void RecoverEvent(HttpPacketLobbyLogin pPacket)
    {
        if (User.aLongDriverRecover is { } drive)
        {
            var stored = User.aGolfLongDriverTimerPref;
            // Only the event of the same season that is still open can be resumed. Otherwise
            // nothing is started here, and the login response leads on to the lobby through
            // SendResults.
            if (EventSpecTable.get.GetAvailableLongDriverEvent() is not { } open || open.aEventUid != drive.aSeason) return;
            var asset = LongDriverAssetSpecTable.get.GetSpec(open.aID);
            var tour = Math.Max(User.aMaxTour, cLeastTour);
            // Finds the first table that lacks an entry. The reward lookups need the asset, so it
            // is tested first; when missing is null, asset is there for the callback below.
            var missing = asset == null ? "lLongDriverAssetSpec is null! - LobbyLogin()"
                : LongDriverRewardSpecTable.get.GetSpec(asset.aReward, tour) == null ? "lLongDriverRewardSpec is null!"
                : LongDriverRewardRankSpecTable.get.GetSpec(asset.aRewardRank, tour) == null ? "lLongDriverRewardRankSpec is null!" : null;
            if (missing != null)
            {
                stored.SetPlayEventShot("");
                Logger.LogError(missing);
                return;
            }
            // A shot is still stored, so the hole was played; SendResults sends it when the login
            // response is handled.
            if (stored.GetPlayEventShot() != "") return;
            // The answer's arguments are ignored: the hole is loaded whatever they say, but not
            // before the callback.
            Platform.GetLocalizingPrice([], (_, _) =>
            {
                User.SetLDEventInfo(drive.aSeason, drive.aNo, 0, null, null, 0, pPacket.vLoginServerData?.vLDMaxRankerCount ?? 0);
                Run(RecoverMapLoading(asset!.aCourse, asset.aHole, new LongDriveMode()));
            });
        }
        else if (User.aPuttRecover is { } putt)
        {
            var stored = User.aGolfPuttChallengeTimerPref;
            // The same rules as for the long drive, but only the asset table has to know the
            // event.
            if (EventSpecTable.get.GetAvailablePuttChallengeEvent() is not { } open || open.aEventUid != putt.aSeason) return;
            if (PuttAssetSpecTable.get.GetSpec(open.aID) is not { } asset)
            {
                stored.SetPlayEventShot("");
                Logger.LogError("lPuttAssetSpec is null!");
                return;
            }
            if (stored.GetPlayEventShot() != "") return;
            Platform.GetLocalizingPrice([], (_, _) => Run(RecoverMapLoading(asset.aCourse, asset.aHole, new PuttChallengeMode())));
        }
        else if (Game is { } game) game.PreLoadScene(SceneEState.EFront);
    }
}
