/*
 * Lists the result screens with made-up matches, so that each ending can be looked at without
 * playing or a server. Match, Champs and Clan each turn a few numbers into a screen entry. When an
 * entry is shown, it builds a GolfTour under the screen, gives it a mode and usually a NoRoom,
 * makes the golfers' holes, and then calls SetGolfHole, SetActive and Init in that order. Replies
 * that a server or the other golfer would cause are played by an extra coroutine.
 */
using System.Collections;

namespace TeeSurge;

sealed class ResultScreens() : ScreenList("Results",
[
    Match("Won", new(3, 3, 26)),
    Match("Won with all trophies", new(3, 3, 0) { Bag = 0, Event = 360 }),
    Match("Won with all trophies and a bag", new(3, 3, 0)),
    Match("Won, the other asks", new(3, 3, 26), result => result.RecvRematch(false)),
    Match("Won, the other left", new(4, 4, 26), result => result.LeavingOther()),
    Match("The other gave up", new(2, 1, 26) { RightGivesUp = true, Bag = 2 }),
    Match("Lost", new(3, 3, -12) { Wins = false }),
    Match("Lost, asking again", new(3, 3, -12) { Wins = false }, AskAgain),
    Match("Given up", new(2, 3, -12) { Wins = false, LeftGivesUp = true }, result => result.LeavingOther()),
    Match("Draw", new(4, 4, 0) { Wins = null }) with { Time = 2 },
    Match("Shoot-out won", new(1, 1, 26) { IsShootOut = true }),
    Match("Shoot-out won, as close", new(1, 1, 26) { IsShootOut = true, IsAsClose = true }),
    Match("Shoot-out lost", new(1, 1, -12) { IsShootOut = true, Wins = false }),
    Match("Alone", new(3, 0, 0) { IsAlone = true }),
    Match("Alone, given up", new(5, 0, 0) { IsAlone = true, LeftGivesUp = true }),
    Champs("Championship hole", 3, [0, -1], 9),
    Champs("Championship, three holes", 4, [-1, 1], 3),
    Champs("Championship, eighteen holes", 2, [0, -1, 1, -2, -1, 0, 0, 2, 0, -1], 18),
    Champs("Championship, no room for a bag", 3, [0], 6, -1),
    Champs("Championship, too late", 3, [0, -1], 6, 0, late: true),
    Champs("Championship, given up", 7, [0, -1], 6, 0, givesUp: true),
    Clan("Clan battle, a new best", 3, new() { aNewRecord = true, aRewardCode = 2002, aRewardCount = 3 }),
    Clan("Clan battle, played again", 4, new()),
    Clan("Clan battle, given up", 7, new(), true),
])
{
    // The Time of the match entries, unless one sets its own as the draw does. AskAgain presses
    // its button after 6 seconds, so this has to stay above that.
    const float cToldAfter = 8;

    // Left is the own golfer's strokes and Right the other's. Trophies is the own golfer's change
    // with its sign, and the other's is derived from it in Show.
    sealed record Sample(int Left, int Right, int Trophies)
    {
        /// <summary>
        /// Null is a draw: neither reward is marked as won, and Init gets no winner.
        /// </summary>
        public bool? Wins { get; init; } = true;
        public bool LeftGivesUp { get; init; }
        public bool RightGivesUp { get; init; }
        public bool IsShootOut { get; init; }
        public bool IsAsClose { get; init; }
        public bool IsAlone { get; init; }
        /// <summary>Its rating; 0 for none.</summary>
        public int Bag { get; init; } = 3;
        /// <summary>
        /// Handed to Init twice, as event points and as event coins.
        /// </summary>
        public int Event { get; init; }
    }

    // The optional coroutine gets the same screen and is started right after Init, not when Init
    // has finished; one that needs the buttons has to wait by itself.
    static ScreenEntry Match(string name, Sample sample, Func<UIMatchResult, IEnumerator>? then = null) =>
        new(name, "stage/result", screen => Show(screen.Get<UIMatchResult>()!, sample, then)) { Stays = true, Time = cToldAfter };

    // Before holds the scores of the earlier holes relative to par, and shots is the new hole,
    // taken as a par 4. With [0, -1] and 3 shots the total is -1 + 3 - 4 = -2. A late play gets an
    // empty total instead.
    static ScreenEntry Champs(string name, int shots, List<int> before, int holes, int box = 11300010, bool givesUp = false, bool late = false) => new(name, "stage/result/champs", screen =>
    {
        var result = screen.Get<UIMatchResultChamps>()!;
        var tour = new Node("Match", screen) { Active = false }.Add<GolfTour>();
        (tour.aTourInfo, tour.aMode, tour.aRoom) = (new(), new ChampionshipMode(), new NoRoom());
        // Goes before Init, which shows neither score nor reward while no golfer's hole is set.
        result.SetGolfHole(Hole(tour, 0, shots));
        result.SetActive(true);
        var map = GolfMapSpecTable.get.GetSpec(311);
        // The hole now ended follows those before it: two earlier scores make this stage 3. It is
        // set on the spec that the table hands out.
        map?.SetChamsStageId(before.Count + 1);
        result.Run(result.Init(map, null, ChampionShipAssetSpecTable.get.GetSpec(1), null, new()
        {
            [0] = new()
            {
                vContainShotCount = true, vShotCount = shots, vIsGiveup = givesUp, vBox = box, vScoreHistory = before, vChampionShipHoles = holes, vChampionShipFullCourse = holes > 9, vChampionShipTotal = late ? "" : $"{before.Sum() + shots - 4}",
            },
        }, false, 0, 0, 0, 0, new()));
    }) { Stays = true, Time = 5 };

    // The end object is made once with the list and captured, so each showing fills the same one
    // again. That does no harm, as the values are the same each time.
    static ScreenEntry Clan(string name, int shots, GameNetworkProtocol.UserMatchResult.ResultClanBattle end, bool givesUp = false) => new(name, "stage/result/clan", screen =>
    {
        var result = screen.Get<UIMatchResultClan>()!;
        var tour = new Node("Match", screen) { Active = false }.Add<GolfTour>();
        (tour.aTourInfo, tour.aMode, tour.aRoom) = (new() { aMatchClanBattle = new(6, 4, 408) }, new ClanBattleMode(), new NoRoom());
        // Index 0 matters: Hole makes that golfer the controlled one, and ScoreResultScreen
        // refuses others.
        result.SetGolfHole(Hole(tour, 0, shots));
        result.SetActive(true);
        (end.aHole, end.aScoreOpenHoles) = (8, [2, 4, 12]);
        (end.aMyClan.aClanEmblemList, end.aTargetClan.aClanEmblemList) = ([10, 1, 7, 3], [9, 2, 3, 1]);
        (end.aMyClan.aScores, end.aTargetClan.aScores) = ([.. "-1,0,-,-1,1,-1,0,-,-1,0,-1,0,1,-,-1,0,0,-1".Split(',')], [.. "0,-1,0,0,-1,0,-1,-1,0,-1,0,-2,0,-1,0,-,1,-1".Split(',')]);
        result.Run(result.Init(null, null, null, null, new() { [0] = new() { vContainShotCount = true, vShotCount = shots, vIsGiveup = givesUp, vClanPoint = 5, vResultClanBattle = end } }, false, 0, 0, 0, 0, new()));
    }) { Stays = true, Time = 5 };

    static void Show(UIMatchResult screen, Sample sample, Func<UIMatchResult, IEnumerator>? then)
    {
        var tour = new Node("Match", screen.Node) { Active = false }.Add<GolfTour>();
        tour.aTourInfo = new() { aTourNo = 4, aGolfTourSpec = GolfTourSpecTable.get.GetSpec(4) };
        tour.aMode = sample.IsShootOut ? new ShootOutMode(new MatchMode()) : new MatchMode();
        // Playing alone has no room at all, whereas a match has one that ignores what is sent.
        tour.aRoom = sample.IsAlone ? null : new NoRoom();
        // This goes into the shared user data, not into the sample, so it outlasts the screen.
        GameUserData.main.aUserTourDic[5] = 120;
        var left = Hole(tour, 0, sample.Left);
        screen.SetGolfHole(left);
        Dictionary<int, MatchResultMsg.UserRewardInfo> rewards = new() { [0] = Reward(sample.Left, sample.Wins == true, sample.Trophies, sample.LeftGivesUp, 2.84f) };
        // Only a win against somebody brings a bag, the first whose rating fits. If none fits,
        // FirstOrDefault yields an empty pair, whose key is 0.
        rewards[0].vBox = sample is { Wins: true, IsAlone: false } ? GolfBoxSpecTable.get.aSpecs.FirstOrDefault(b => b.Value.aBoxRating == sample.Bag).Key : 0;
        GolfHole? right = null;
        if (!sample.IsAlone)
        {
            screen.SetGolfHole(right = Hole(tour, 1, sample.Right));
            // The other golfer mirrors the sample: if the own one loses 12 trophies, he gets 26,
            // otherwise he loses 12. His distance is 2.84 as well when both are as close, 6.1 when
            // the own golfer wins, and 1.27 otherwise, so the nearer ball belongs to the winner of
            // a shoot-out.
            rewards[1] = Reward(sample.Right, sample.Wins == false, sample.Trophies < 0 ? 26 : -12, sample.RightGivesUp, sample.IsAsClose ? 2.84f : sample.Wins == true ? 6.1f : 1.27f);
        }
        screen.SetActive(true);
        screen.Run(screen.Init(null, tour.aTourInfo.aGolfTourSpec, null, sample.Wins switch { true => left, false => right, _ => null }, rewards, false,
                               sample.IsAlone ? 0 : 2, 0, sample.Event, sample.Event, new()));
        if (then != null) screen.Run(then(screen));
    }

    // Coins need a win, at least one shot and trophies that didn't fall; a win with 0 trophies
    // still pays 1800.
    static MatchResultMsg.UserRewardInfo Reward(int shots, bool wins, int trophies, bool givesUp, float yards) => new()
    {
        vIsWin = wins, vIsGiveup = givesUp, vCoins = wins && trophies >= 0 && shots > 0 ? 1800 : 0, vTrohpies = trophies, vContainShotCount = true, vShotCount = shots,
        vContainRemainDistance = true, vRemainDistance = yards,
    };

    static GolfHole Hole(GolfTour tour, int index, int shots)
    {
        var profile = Samples.Golfer(index);
        // Clan ids start at 1, because MatchResultUser hides the clan when the id is 0.
        profile.aUserInfo!.aClanId = index + 1;
        profile.aUserInfo.aClanName = index == 0 ? "Silver Eagles" : "Fire Irons";
        profile.aUserInfo.aClanEmblemList = index == 0 ? [10, 1, 7, 3] : [9, 2, 3, 1];
        var golfer = new Golfer
        {
            aIndex = index, aControlType = index == 0 ? Golfer.ECONTROL_TYPE.CONTROL : Golfer.ECONTROL_TYPE.BOT, aProfile = profile,
            aUserStatus = new() { vID = $"{index}", vName = profile.aUserInfo.aNickname ?? "", vTrophies = $"{profile.aAccumRecord!.aTotalTrophies}" },
        };
        var hole = new GolfHole(tour, golfer, 1);
        // The same 4 that Champs subtracts for its total; change both together, or the hole's
        // score and the total disagree.
        hole.SetGolfRule(GolfRule.GetInstance(4, GolfRule.ETEE_TYPE.Regular));
        hole.SetTurnCount(shots);
        return hole;
    }

    static IEnumerator AskAgain(UIMatchResult screen)
    {
        // Init runs meanwhile, and the wait gives it time to bring up the rematch button before it
        // is pressed.
        yield return Wait.Seconds(6);
        screen.OnClickRematch();
    }

    // Claims to be connected and drops whatever is sent, so a rematch request gets no answer from
    // here; entries that want one call RecvRematch or LeavingOther themselves.
    sealed class NoRoom : IGameRoom
    {
        public bool IsConnected => true;
        public bool IsSpike => false;
        public bool IsGameSpike => false;
        public int SendQueueCount => 0;
        public void SendReady() { }
        public void SendPlayEvent(GameNetworkProtocol.PlayEventData pEvent) { }
        public void SendCamera(GameNetworkProtocol.CamEventData pEvent) { }
        public void SendShotPlayEnd() { }
        public void SendGiveup() { }
        public void SendWinningShotReady() { }
        public void SendRematch() { }
        public void SendMatchResultCache(string pMatchId) { }
        public void Stop(bool pReconnect) { }
    }
}
