/*
 * Builds the golfers and the tour's data for each way into a match, joins them to the GolfTour and
 * then loads the course. StartOffline makes an OfflineMatch and plays its first turn, ApplySummary
 * joins on the room's first summary and only refreshes the view on later ones, and StartReplay
 * goes on to OnReplayReady. All golfers are made by Create, whatever their source. During play,
 * events from the other golfer become messages in a queue; Update hands them to the tour once the
 * current hole's view can change, and OnTurnStart throws away what is left.
 */
namespace TeeSurge;

/// <summary>Puts the match together: from the stage's own values offline, from the room online, from a record for a replay.</summary>
public sealed partial class StageDataBridge(GolfTour pGolfTour, StageTester? pTester)
{
    /// <summary>
    /// The tutorial tour also serves an event's hole and an offline match without a tester.
    /// </summary>
    public const int cTutorialMap = 111, cTutorialTour = 1;
    /// <summary>
    /// A championship result of more than this many holes is shown as a full course: 9 is not, 10
    /// is.
    /// </summary>
    const int cHalfCourse = 9;
    const string cOtherGolfer = "-2";

    /// <summary>
    /// Play and camera messages share one queue, so they reach the tour in the order they came.
    /// </summary>
    readonly Queue<IGolfMessage> mWaiting = [];
    /// <summary>
    /// Null until the first summary with golfers in it; ApplySummary tells by this whether to join
    /// or only to refresh.
    /// </summary>
    MatchInfo? mMatchInfo;

    /// <summary>Opens the channel to the match's room; set by the network layer.</summary>
    public static Func<GolfTour, IGameRoom?>? aOpenRoom { get; set; }

    /// <summary>Two people at one device take turns, in place of a computer golfer.</summary>
    public static bool aTwoPlayers { get; set; }

    /// <summary>
    /// Set only by StartOffline, so it is null in a room's match and in a replay.
    /// </summary>
    public OfflineMatch? aOfflineMatch { get; private set; }
    public string aMatchId => mMatchInfo?.aId ?? "";

    public void StartStage() => pGolfTour.aMode.Join(this);

    /// <summary>False when no match waits for this golfer.</summary>
    public bool OpenRoom() => (pGolfTour.aRoom = aOpenRoom?.Invoke(pGolfTour)) != null;

    /// <summary>A match without a server. In a lesson a golfer plays the first hole alone, with the starter clubs and without a limit.</summary>
    public void StartOffline(bool pLesson)
    {
        // The stage was opened past the boot.
        if (!pLesson && GameUserData.main.aProfile == null) GameUserData.main.CreateDummyData();
        // A lesson comes before the tester's choice, and without a tester the tutorial's tour and
        // map are played.
        int tour = pLesson ? cTutorialTour : pTester ? pTester.aTestTour : cTutorialTour;
        int map = pLesson ? cTutorialMap : pTester ? pTester.aTestMap : cTutorialMap;
        // No more than two play offline: a configured count of 4 gives 2, and 0 gives 1. The list
        // of golfers below must have as many entries, because OfflineMatch keeps its standings by
        // golfer index.
        var count = pLesson || GameConfig.get.aGolferCount < 2 ? 1 : 2;
        var golfers = new List<Golfer> { OwnGolfer(pLesson) };
        if (count > 1) golfers.Add(OtherGolfer());
        var spec = GolfTourSpecTable.get.GetSpec(tour);
        // A lesson ignores the tester's championship and clan battle switches, but a championship
        // tour counts as one by its spec alone. The statistics start with score_0 to score_6, all
        // zero.
        var info = new TourInfo
        {
            aTourNo = tour, aMapNo = map, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(map), aGolfTourSpec = spec,
            aChampionShipTour = IsChampionShip(spec) || !pLesson && pTester && pTester.aChampionShip,
            aMatchClanBattle = !pLesson && pTester && pTester.aClanBattle ? new MatchInfo.MatchClanBattle { aHole = 1 } : null,
            aStatistics = Enumerable.Range(0, 7).ToDictionary(i => $"score_{i}", _ => (object?)0),
        };
        var testing = !pLesson && pTester;
        // The places of the shoot-out are counted from 1, so a tester's 0 becomes 1.
        var shootOut = testing ? Math.Max(1, pTester!.aWinningShotId) : 1;
        aOfflineMatch = new OfflineMatch(info, count, !pLesson, shootOut, pTester);
        pGolfTour.Join(info, golfers, StageSettings.aSeed ?? Random.Shared.Next(1000), testing ? pTester!.aWeatherType : 0, testing ? pTester!.aArrowBalance : 0, shootOut,
                       testing ? pTester!.aPassSeasonType : SeasonType.New);
        // LoadCourse needs the tour joined above. If it fails, no turn is started and the loading
        // scene takes over; otherwise FirstTurn puts everyone on the tee and golfer 0 begins.
        if (!pGolfTour.LoadCourse()) pGolfTour.ChangeScene(SceneEState.ELoading);
        else pGolfTour.StartTurn(aOfflineMatch.FirstTurn());
    }

    /// <summary>
    /// A tour without a spec is no championship, because null matches neither mode.
    /// </summary>
    static bool IsChampionShip(GolfTourSpec? pSpec) => pSpec?.aGameMode is GAMEMODE.CHAMPIONSHIP or GAMEMODE.CHAMSSINGLE;

    /// <summary>Before a turn at one device the golfer who plays takes over; two at once would count each other as far away.</summary>
    public void TakeTurns(int pPlayer)
    {
        // Against a computer golfer, or in a room, the control types given at the start must stay
        // as they are.
        if (aOfflineMatch == null || !aTwoPlayers) return;
        foreach (var hole in pGolfTour.aGolfHoles)
            hole.aGolfer.aControlType = hole.aGolfer.aIndex == pPlayer ? Golfer.ECONTROL_TYPE.CONTROL : Golfer.ECONTROL_TYPE.NONE;
    }

    /// <summary>
    /// In the tutorial the golfer gets the starter clubs and the default ball, whatever the account
    /// owns, so the lesson is the same for everybody.
    /// </summary>
    static Golfer OwnGolfer(bool pTutorial)
    {
        var user = GameUserData.main;
        // The starter bag lies in slot 1, but the account's chosen slot is passed on unchanged. If
        // that is 3, Create finds no such bag and takes slot 1.
        var bags = user.aGolfBagDict.Count > 0 && !pTutorial ? user.aGolfBagDict : new() { [1] = StarterBag() };
        var balls = pTutorial ? [] : user.aGolfInven.mBalls.Values.ToList();
        return Create(0, Golfer.ECONTROL_TYPE.CONTROL, user.aGSN.ToString(), user.aNickname, user.aProfile, bags, user.aSelectGolfBagIdx, balls,
                      pTutorial ? GolfCustomBall.cDefaultBall : user.aMatchedBall?.aBallCode ?? GolfCustomBall.cDefaultBall);
    }

    // The account decides about the portrait; the next one's is another.
    static Golfer OtherGolfer() =>
        Create(1, aTwoPlayers ? Golfer.ECONTROL_TYPE.NONE : Golfer.ECONTROL_TYPE.BOT, cOtherGolfer, "Golfer 2",
               new() { aUserInfo = new() { aGSN = -1 - GameUserData.main.aGSN, aNickname = "Golfer 2" } }, new() { [1] = StarterBag() }, 1, [],
               GolfCustomBall.cDefaultBall);

    /// <summary>
    /// The last step for every golfer. There must be at least one bag, since Min throws on an empty
    /// dictionary, and no two balls may share a code, since ToDictionary throws on a repeated key.
    /// </summary>
    static Golfer Create(int pIndex, Golfer.ECONTROL_TYPE pControl, string pId, string pName, UserProfile? pProfile, Dictionary<int, GolfBags> pBags, int pSlot,
                         List<GolfCustomBall> pBalls, int pBallCode, GameNetworkProtocol.UserGameEventList? pPromotions = null)
    {
        var golfer = new Golfer
        {
            aIndex = pIndex, aControlType = pControl, aUserStatus = new UserStatus { vID = pId, vName = pName, vTrophies = $"{pProfile?.aAccumRecord?.aTotalTrophies ?? 0}" }, aProfile = pProfile ?? new UserProfile(),
            aUserGameEventList = pPromotions ?? new(), aGolfBagDict = new(pBags), aGolfCustomBalls = pBalls.ToDictionary(ball => ball.aBallCode),
        };
        // A slot without a bag falls back to the lowest one there is: slot 4 with bags 2 and 3
        // gives 2.
        golfer.SetSlot(pBags.ContainsKey(pSlot) ? pSlot : pBags.Keys.Min());
        golfer.SetBallCode(pBallCode);
        // A code that leaves the golfer without a ball, such as one not among the balls given, is
        // replaced by the default.
        if (golfer.aGolfCustomBall == null) golfer.SetBallCode(GolfCustomBall.cDefaultBall);
        return golfer;
    }

    /// <summary>
    /// One default club for each type, so that a bag can be filled first and single clubs put over
    /// it afterwards, as FromRecord does.
    /// </summary>
    static GolfBags StarterBag()
    {
        var bag = new GolfBags();
        // MAX is only the end mark and gets no club; a type without a default club is left out.
        for (var type = GolfClubSpec.ECLUB_TYPE.DRIVER; type < GolfClubSpec.ECLUB_TYPE.MAX; type++)
            if (GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec((int)type, 0)) is { } club) bag.SetClub(club);
        return bag;
    }

    /// <summary>The room's state on every entry. False for a match that can't be played.</summary>
    public bool ApplySummary(PlaySummaryMsg pSummary)
    {
        // Refused before anything is stored, so the next summary still counts as the first.
        if (pSummary.aMatchInfo.aMatchUsers.Count == 0) return false;
        // Has to be read before the next line fills the field.
        var first = mMatchInfo == null;
        mMatchInfo = pSummary.aMatchInfo;
        if (pSummary.aShootout) pGolfTour.StartShootOut();
        if (first) return JoinRoom(pSummary);
        // The index is checked because this summary's list of users may be shorter than the one
        // the golfers were made from. Without a current hole there is nothing to refresh, which
        // isn't a failure.
        if (pGolfTour.aCurrentGolfHole is { } hole && hole.aGolfer.aIndex < mMatchInfo.aMatchUsers.Count)
        {
            var (golfer, user) = (hole.aGolfer, mMatchInfo.aMatchUsers[hole.aGolfer.aIndex]);
            // What was chosen here while the line was down reaches the room with the shot.
            var (bag, ball) = golfer.aControlType == Golfer.ECONTROL_TYPE.CONTROL ? (golfer.aCurrentBagSlot, golfer.aCurrentBallCode) : (user.aGolfBagId, user.aGolfBallCode);
            pGolfTour.aView.UpdateSummary(bag, ball, hole.aGroundType);
        }
        return true;
    }

    bool JoinRoom(PlaySummaryMsg pSummary)
    {
        var match = pSummary.aMatchInfo;
        var map = GolfMapSpec.GetKey(pSummary.aCourse, pSummary.aHole);
        var tour = GolfTourSpecTable.get.GetSpec(match.aChannel);
        // The running event is only looked up for a championship; otherwise the asset spec stays
        // null.
        var championShip = IsChampionShip(tour) ? EventSpecTable.get.GetActiveChampionShipEvent() : null;
        var info = new TourInfo
        {
            aTourNo = match.aChannel, aMapNo = map, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(map), aGolfTourSpec = tour, aChampsStageId = match.aChampStageID,
            aChampionShipTour = IsChampionShip(tour), aMatchClanBattle = match.aMatchClanBattle, aStatistics = match.aStatistics ?? [],
            aChampionShipAssetSpec = championShip != null ? ChampionShipAssetSpecTable.get.GetSpec(championShip.aId) : null,
        };
        var user = GameUserData.main;
        // The account number is cut to an int without an overflow error, whatever its size. An
        // arrow balance below 1 on the account means 0 here.
        var balance = user.aArrowBalance >= 1 ? ArrowBalanceSpecTable.GetBalance(unchecked((int)user.aGSN)) : 0;
        // A golfer's index is the place in the room's list of users, and ApplySummary finds the
        // user again by the same index.
        pGolfTour.Join(info, match.aMatchUsers.Select((u, i) => FromRoom(i, u)).ToList(), match.aRandomSeed, pSummary.aWeatherType, balance,
                       pSummary.aWinningShotID, GolfPassMgr.main.aSeasonType);
        if (pGolfTour.LoadCourse()) return true;
        pGolfTour.ChangeScene(SceneEState.ELoading);
        return false;
    }

    /// <summary>
    /// The account decides who moves the golfer: the own number is played here, a negative one by
    /// the computer, any other by a remote player. A missing profile counts as account 0.
    /// </summary>
    static Golfer FromRoom(int pIndex, MatchUser pUser)
    {
        var account = pUser.aProfile?.aUserInfo?.aGSN ?? 0;
        var control = account == GameUserData.main.aGSN ? Golfer.ECONTROL_TYPE.CONTROL : account < 0 ? Golfer.ECONTROL_TYPE.BOT : Golfer.ECONTROL_TYPE.REMOTE;
        return FromRecord(pIndex, control, pUser);
    }

    /// <summary>
    /// Builds a golfer from the clubs, balls and bags in the match data; used for a room and for a
    /// replay, which differ only in the control type.
    /// </summary>
    static Golfer FromRecord(int pIndex, Golfer.ECONTROL_TYPE pControl, MatchUser pUser)
    {
        var bags = new Dictionary<int, GolfBags>();
        foreach (var (slot, record) in pUser.aGolfBagDic.aBagDic)
        {
            var bag = StarterBag();
            // A club missing from the user's club list, or one that can't be made, is passed over,
            // and the starter club stays in its place.
            foreach (var code in record.aClubs.Values.Concat(record.aRentalClubs.Values))
                if (pUser.aGolfClubDic.aClubDic.GetValueOrDefault(code) is { } club && GolfCustomClub.GetInstance(code, club.aLevel, club.aCards, club.aImpactLevel) is { } own)
                    bag.SetClub(own);
            bags[slot] = bag;
        }
        // Create can't work without a bag.
        if (bags.Count == 0) bags[1] = StarterBag();
        var info = pUser.aProfile?.aUserInfo;
        // OfType drops the nulls that GetInstance gives for balls it can't make.
        var balls = pUser.aGolfBallDic.aBallDic.Values.Select(ball => GolfCustomBall.GetInstance(ball.aCode, ball.aCount)).OfType<GolfCustomBall>().ToList();
        return Create(pIndex, pControl, (info?.aGSN ?? 0).ToString(), info?.aNickname ?? "", pUser.aProfile, bags, pUser.aGolfBagId, balls,
                      pUser.aGolfBallCode, pUser.aUserGameEventList);
    }

    /// <summary>What the other golfer did; waits until the turn is shown, since the view can't follow before. Emoticons don't wait.</summary>
    public void OnPlayEvent(PlayEventData? pEvent)
    {
        // Nothing arrived, so the net state stays as it is, unlike for an event that gives no
        // message.
        if (pEvent == null) return;
        if (GetPlayEventMessage(pEvent) is not { } message)
        {
            // A lost shot: the next summary brings the positions.
            pGolfTour.ChangeNetState("Pending");
            return;
        }
        if (message is EmoticonMsg) pGolfTour.OnRecvMsg(message);
        else mWaiting.Enqueue(message);
    }

    /// <summary>
    /// The camera waits in the same queue as the play. A camera event that can't be read is only
    /// dropped, without the change to Pending, since no shot is lost with it.
    /// </summary>
    public void OnCamera(CamEventData? pEvent)
    {
        if (pEvent != null && GetCamEventMessage(pEvent) is { } message) mWaiting.Enqueue(message);
    }

    /// <summary>A draw: its result is shown first, then the shoot-out begins on the given hole.</summary>
    public void OnWinningShot(int pCourse, int pHole, int pWinningShotId, List<SimpleUserMatchResult> pResults)
    {
        pGolfTour.SetShootOut(GolfMapSpec.GetKey(pCourse, pHole), pWinningShotId);
        // Select passes each result's place in the list as pIndex, so no key can occur twice, and
        // the results must come in the order of the golfers.
        pGolfTour.OnRecvMsg(new MatchResultMsg { aIsDraw = true, aRewardInfo = pResults.Select(GetRewardInfo).ToDictionary(r => r.vIndex) });
    }

    /// <summary>A golfer's result as the screens show it.</summary>
    public static MatchResultMsg.UserRewardInfo GetRewardInfo(SimpleUserMatchResult pResult, int pIndex)
    {
        var reward = new MatchResultMsg.UserRewardInfo
        {
            vIndex = pIndex, vContainRemainDistance = pResult.aContainRemainDistance, vRemainDistance = pResult.aRemainDistance,
            vContainShotCount = pResult.aContainShotCount, vShotCount = pResult.aShotCount,
        };
        // A simple result knows only distance and shots; win, coins, trophies and the championship
        // keep their defaults.
        if (pResult is not UserMatchResult result) return reward;
        (reward.vIsWin, reward.vIsGiveup, reward.vCoins, reward.vTrohpies) = (result.aIsWin, result.aIsGiveup, result.aCoins, result.aTrohpies);
        (reward.vBox, reward.vScore, reward.vResultClanBattle) = (result.aBox, result.aScore, result.aResultClanBattle);
        reward.vChampionShipTotal = result.aChampionShipTotal ?? "";
        (reward.vChampionShipFullCourse, reward.vChampionShipHoles) = (result.aChampionShipHoleCount > cHalfCourse, result.aChampionShipHoleCount);
        // Parts that aren't numbers are skipped without leaving a gap: "3,x,4" gives 3 and 4.
        foreach (var score in (result.aChampionShipScore ?? "").Split(','))
            if (int.TryParse(score, out var number)) reward.vScoreHistory.Add(number);
        return reward;
    }

    /// <summary>What belongs to the turn before is of no use any more.</summary>
    public void OnTurnStart(TurnStartMsg pTurn)
    {
        // Cleared before the new turn is passed on, or the next Update could play old messages
        // into it.
        mWaiting.Clear();
        pGolfTour.OnRecvMsg(pTurn);
    }

    public void Update()
    {
        // Until the view can change the messages stay queued; then all of them are delivered in
        // one call, the oldest first.
        if (pGolfTour.aCurrentGolfHole is not { CanChangeView: true }) return;
        while (mWaiting.TryDequeue(out var message)) pGolfTour.OnRecvMsg(message);
    }

    /// <summary>
    /// Every golfer is RECORDING, even the own one, so nobody at the device plays. If the course
    /// doesn't load, the loading scene takes over and no turn starts here.
    /// </summary>
    public void StartReplay()
    {
        if (GameUserData.main.aReplayInfo is not { } replay) return;
        var match = replay.aMatchRecord.aMatchInfo;
        var map = GolfMapSpec.GetKey(replay.aMatchReplay.aCourse, replay.aMatchReplay.aHole);
        var tour = GolfTourSpecTable.get.GetSpec(match.aChannel);
        var info = new TourInfo
        {
            aTourNo = match.aChannel, aMapNo = map, aGolfMapSpec = GolfMapSpecTable.get.GetSpec(map), aGolfTourSpec = tour, aChampsStageId = match.aChampStageID,
            aChampionShipTour = IsChampionShip(tour), aMatchClanBattle = replay.aMatchClanBattle,
        };
        pGolfTour.Join(info, match.aMatchUsers.Select((u, i) => FromRecord(i, Golfer.ECONTROL_TYPE.RECORDING, u)).ToList(), match.aRandomSeed,
                       replay.aMatchReplay.aWeatherType, 0, replay.aMatchReplay.aWinningShotID, SeasonType.New);
        if (pGolfTour.LoadCourse()) OnReplayReady();
        else pGolfTour.ChangeScene(SceneEState.ELoading);
    }

    /// <summary>Starts the recorded turn that the player chose last.</summary>
    public void OnReplayReady()
    {
        // Does nothing outside a replay or without a record.
        if (!pGolfTour.aMode.aIsReplay || GameUserData.main.aReplayInfo is not { } replay) return;
        var turn = replay.aMatchReplay;
        // The index comes from the record and is used on the holes and the two arrays below, so
        // one outside the holes ends here.
        if (turn.aPlayerIdx < 0 || turn.aPlayerIdx >= pGolfTour.aGolfHoles.Count) return;
        pGolfTour.aView.ResetCamCaptureOff();
        var hole = pGolfTour.aGolfHoles[turn.aPlayerIdx];
        // The recorded behaviours and the match's random seed are handed over before the turn
        // starts.
        pGolfTour.SetRecordData(replay.aReplayBehaviour, replay.aMatchRecord.aMatchInfo.aRandomSeed, hole, turn.aShotGuide > 0);
        // The record holds the place of the ball for the golfer who plays; the other entry keeps
        // its default. For golfer 1 that leaves entry 0 at the origin with ground type 0.
        var positions = new Vector3[2];
        var grounds = new int[2];
        (positions[turn.aPlayerIdx], grounds[turn.aPlayerIdx]) = (turn.aBallPos, turn.aGroundType);
        // The wind force is recorded in thousandths, so 2500 becomes 2.5, while the direction is
        // taken as it is.
        pGolfTour.StartTurn(new TurnStartMsg
        {
            aServerUtc = TimeUtil.ServerUtcNow, aPlayerIdx = turn.aPlayerIdx, aShots = [.. turn.aPlayerShots], aBallPos = positions, aGroundType = grounds,
            aWindDirection = turn.aWindDirection, aWindForce = turn.aWindForce / 1000f, aShotGuide = turn.aShotGuide > 0,
        });
    }
}
