/*
 * Settles a finished match. Rooms.End hands the room to the public Book, which goes through the
 * golfers twice. The first pass changes the record of each real player, lets the areas add to his
 * MatchReport and makes one UserMatchResult per golfer, in the order of room.Golfers. Only then is
 * the match stored and, in the second pass, each real player sent his message, because that
 * message holds the results of both sides. The reports, kept by Gsn, carry what the areas gave
 * from one pass to the other.
 */
namespace TeeSurge.Server;

/// <summary>Books the end of a match: prize, trophies, statistics, and what the other areas give.</summary>
public sealed class Results : Area
{
    /// <summary>
    /// The aGetType of balls that aren't used up. A ball code without a spec doesn't match it, so
    /// such a ball is counted down.
    /// </summary>
    const int Unlimited = 0;

    public override void Register() { }

    /// <summary>
    /// Call it once per match, since each call adds to the totals again, and before the state
    /// becomes RESULT, since TurnCount still has to see whether a turn was open. The winner is an
    /// index into room.Golfers; a solo golfer is 0 even when he gave up.
    /// </summary>
    public void Book(RoomState room, int winner)
    {
        var tour = GolfTourSpecTable.get.GetSpec(room.Match.aChannel);
        var par = GolfMapSpecTable.get.GetSpec(GolfMapSpec.GetKey(room.Match.aCourse, room.Match.aHole))?.aPar ?? 3;
        List<UserMatchResult> results = [];
        Dictionary<long, MatchReport> reports = [];
        for (var i = 0; i < room.Golfers.Count; i++)
        {
            var golfer = room.Golfers[i];
            // Alone, not holing out counts as giving up; against another golfer only a forfeit
            // does.
            var gaveUp = golfer.Forfeited || room.IsSolo && !golfer.Holed;
            var won = i == winner && !gaveUp;
            // In a shoot-out Strokes has begun again at 0, so the score kept from the drawn hole
            // counts. Otherwise the open stroke is included: who gives up in his own turn after 2
            // strokes is reckoned with 3.
            if (gaveUp) golfer.Score = MatchRules.ForfeitStrokes(par, room.ShootOut > 0 ? golfer.Score : room.TurnCount(i));
            var trophies = 0;
            if (!golfer.IsHouse)
            {
                var player = World.Players.Get(golfer.Gsn)!;
                if (!room.IsSolo && tour != null) trophies = Trophies(player, tour, won);
                reports[golfer.Gsn] = Book(player, golfer, room, tour, won, trophies, par);
            }
            // A house golfer has no report, so what comes from it falls back to 0 or empty. aCoins
            // is the plain prize of the tour; what a promotion adds goes out as vAddEventCoin.
            // Remain is infinite until a golfer has struck, and is then sent as 0 with its flag
            // off.
            results.Add(new()
            {
                aIsWin = won, aIsGiveup = gaveUp, aCoins = won ? tour?.aPrize ?? 0 : 0, aTrohpies = trophies, aScore = golfer.Score - par, aBox = reports.GetValueOrDefault(golfer.Gsn)?.Box ?? 0,
                aChampionShipTotal = ParseUtil.Text(reports.GetValueOrDefault(golfer.Gsn)?.ChampsTotal) ?? "", aChampionShipScore = string.Join(',', reports.GetValueOrDefault(golfer.Gsn)?.ChampsBefore ?? []),
                aChampionShipHoleCount = reports.GetValueOrDefault(golfer.Gsn)?.ChampsHoles ?? 0, aContainRemainDistance = double.IsFinite(golfer.Remain), aRemainDistance = double.IsFinite(golfer.Remain) ? (float)golfer.Remain : 0,
                aContainShotCount = true, aShotCount = golfer.Strokes, aResultClanBattle = reports.GetValueOrDefault(golfer.Gsn)?.BattleResult,
            });
        }
        World.Area<Recorder>().Store(room, winner, results);
        foreach (var golfer in room.Golfers.Where(golfer => !golfer.IsHouse)) Send(room, golfer, winner, results, reports[golfer.Gsn], tour);
    }

    /// <summary>
    /// Returns the change, not the new count: from 100 to 130 gives 30. A tour not played before
    /// starts at 0.
    /// </summary>
    static int Trophies(Player player, GolfTourSpec tour, bool won)
    {
        var before = player.Tours.aUserTourDic.GetValueOrDefault(tour.aTour);
        var after = tour.GetTrophies(before, won);
        player.Tours.aUserTourDic[tour.aTour] = after;
        player.Tours.aUserTourTotalGameDic[tour.aTour] = player.Tours.aUserTourTotalGameDic.GetValueOrDefault(tour.aTour) + 1;
        return after - before;
    }

    MatchReport Book(Player player, RoomGolfer golfer, RoomState room, GolfTourSpec? tour, bool won, int trophies, int par)
    {
        player.Matches++;
        // He may be in another room by now, and that one must stay.
        if (player.Room == room.Id) player.Room = null;
        var total = player.Accum;
        // A promotion has a prize of its own.
        var coins = won && !room.IsSolo ? golfer.Prize ?? tour?.aPrize ?? 0 : 0;
        if (!room.IsSolo) total.aTotalGames++;
        total.aTotalTrophies += trophies;
        // Needs the new total from the line above; the maximum itself never falls.
        player.Info.aMaxTrophies = Math.Max(player.Info.aMaxTrophies, total.aTotalTrophies);
        player.OpenTours();
        total.aLongestDrive = Math.Max(total.aLongestDrive, (int)golfer.Longest);
        // A drawn hole keeps its score through the shoot-out.
        if (golfer.Holed || room.ShootOut > 0)
        {
            // Must be asked first: a 1 on a par 3 is also two under par and would count as an
            // eagle.
            if (golfer.Score == 1) total.aHolesInOne++;
            else if (golfer.Score - par == -3) total.aAlbatross++;
            else if (golfer.Score - par == -2) total.aEagles++;
            else if (golfer.Score - par == -1) total.aBirdies++;
        }
        if (!room.IsSolo)
        {
            player.Fared(won);
            player.Info.aWinStreak = won ? player.Info.aWinStreak + 1 : 0;
            player.Info.aCoins!.aCoins += coins;
            total.aTotalEarned += coins;
        }
        // Each match costs one of the sold balls.
        if (player.Balls.aBallDic.GetValueOrDefault(golfer.BallCode) is { } ball && GolfBallSpecTable.get.GetSpec(ball.aCode)?.aGetType != Unlimited && ball.aCount > 0) ball.aCount--;
        MatchReport report = new()
        {
            Channel = room.Match.aChannel, Won = won, IsSolo = room.IsSolo, Trophies = trophies, Coins = coins, Score = golfer.Score - par,
            IsChampionship = room.Match.aChampStageID != 0, ChampsBefore = room.ChampsScores, ChampsHoles = room.ChampsHoles, ClanBattle = room.Match.aMatchClanBattle,
        };
        // All areas get the same report, after the player's own totals have changed. What they
        // write into it is read for the results and the message.
        foreach (var area in World.Areas) area.MatchEnded(player, report);
        return report;
    }

    /// <summary>The game itself adds the balls that a clan's battle brings.</summary>
    static GolfBall? Left(Player player, int code, UserMatchResult.ResultClanBattle? prize) =>
        player.Balls.aBallDic.GetValueOrDefault(code) is { } ball && prize?.aRewardCode == code ? new(code) { aCount = ball.aCount - prize.aRewardCount } : player.Balls.aBallDic.GetValueOrDefault(code);

    void Send(RoomState room, RoomGolfer golfer, int winner, List<UserMatchResult> results, MatchReport report, GolfTourSpec? tour)
    {
        var player = World.Players.Get(golfer.Gsn)!;
        // Without a real win, as in a solo hole given up, the winner is 0. vAddEventCoin is the
        // promised prize less the tour's: 150 against 100 gives 50. The winner's promise goes
        // before this golfer's own.
        SocketResponseMatchResult message = new()
        {
            vWinnerGSN = results[winner].aIsWin ? room.Golfers[winner].Gsn : 0, vMatchRewards = results, vIsInvalidShotData = room.Invalid,
            vUser = new()
            {
                aInfo = player.Info, aGolfBall = Left(player, golfer.BallCode, report.BattleResult), aTours = player.Tours, aAccumRecord = player.Accum, aTourTrophies = player.TourRewards,
                aGolfShotGuide = player.Guide, aBoxIds = player.Box.aArrBoxId, aCoolTimes = player.Box.aArrStartBoxTime, aEndCoolTimes = player.Box.aArrEndBoxTime, aPinCount = player.Box.aPinCount,
                aTrophyQuests = player.TrophyQuests, aLeague = report.League,
            },
            vAddTierPoint = report.Pass.aAddTierPoint, vAddBonusPoint = report.Pass.aAddBonusPoint, vAddEventPoint = report.Pass.aAddEventPoint, vAddHiddenPoint = report.Pass.aAddHiddenPoint,
            vAddClanPoint = report.ClanPoints, vAddEventCoin = room.IsSolo || tour == null || !results[winner].aIsWin ? 0 : (room.Golfers[winner].Prize ?? golfer.Prize ?? tour.aPrize) - tour.aPrize,
        };
        // The shop compares the two golfers, so there are always two.
        for (var i = 0; i < 2; i++)
        {
            // A solo golfer fills both places, the second one as not having won.
            var other = room.Golfers[Math.Min(i, room.Golfers.Count - 1)];
            // The index of the winning shot counts from 0, so a ball holed with the third stroke
            // gives 2, and one not holed -1.
            message.vShopNotices.Add(new()
            {
                aGsn = other.Gsn, aWin = i == winner ? 1 : 0, aEntryFee = tour?.aEntryFee ?? 0, aBallCode = other.BallCode, aTourMode = tour?.aTour < GolfTourSpecTable.cChampionShipChannelStart && !room.IsSolo ? 1 : 0,
                aWinningShot_shotidx = other.Holed ? other.Strokes - 1 : -1, aWinningShot_clubcode = other.Holed ? other.LastClub : 0,
            });
        }
        var place = room.Golfers.IndexOf(golfer);
        World.Area<Community>().Recommend(player, room, golfer, results[place].aIsWin, results[place].aTrohpies, message);
        // Framed last, since later changes to the message wouldn't be in the text. Rooms sends
        // this same text again when the game asks for the result.
        golfer.Result = Messages.Frame(message);
        // To somebody who already looks for the next match it would say that this one is over.
        World.Afterwards(() =>
        {
            // Asked at the time of sending, not of booking, as he may have begun to look in
            // between.
            if (!World.Area<Matchmaker>().IsWaiting(golfer.Gsn)) World.Sessions.Find(golfer.Gsn)?.Lobby?.Send(golfer.Result);
        });
    }
}
