/*
 * Builds fixed clan battle data to fill the ranking, reward, result and hole screens. End gives a
 * finished season and Info a running round 4. Ids are the ClanScreens index plus one, so the own
 * clan, index 1, is written as id 2 in both.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A made-up season of the clan battle, for looking at its screens.</summary>
static class ClanBattleSamples
{
    /// <summary>
    /// One entry for each of the 18 holes, with a dash where nobody has played.
    /// </summary>
    const string cMine = "-1,0,-,-1,1,-1,0,-,-1,0,-1,0,1,-,-1,0,0,-1", cTheirs = "0,-1,0,0,-1,0,-1,-1,0,-1,0,-2,0,-1,0,-,1,-1";

    public static ClanInfoData Mine => ClanScreens.Clan(1);

    /// <summary>Without a server nobody has told what the places bring.</summary>
    public static void LoadRewards() => TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.CLANBATTLE_RANKREWARD,
        "Type,Ranking,ItemBoxID\n1,1,12400501\n1,2,12400501\n1,3,12400501\n1,4,12300501\n2,10,12300501\n2,30,12200501\n2,100,12100501");

    /// <summary>
    /// Covers the special rows of the ranking: a jump from place 3 to 11, a tie at -43 decided by
    /// eagles, and a clan at place 0 with 2 plays.
    /// </summary>
    public static ClanBattleSeasonResult End()
    {
        LoadRewards();
        (int Clan, int Place, int Total, int Eagles)[] clans = [(3, 1, -71, 4), (5, 2, -66, 3), (0, 3, -62, 5), (4, 11, -45, 2), (1, 12, -43, 2), (6, 13, -43, 1), (2, 0, 8, 0)];
        return new()
        {
            aSeason = 6, aTotalScore = -43, aRoundScores = "-3,-1,-10,-6,9999,-5,-7,1,-4,-6", aMaxRanking = 24,
            aRankers = [.. clans.Select(clan => new ClanBattleRanker { aClanInfo = ClanScreens.Record(clan.Clan), aSeasonRankInfo = new() { aClanId = clan.Clan + 1, aRanking = clan.Place, aTotalScore = clan.Total, aEagles = clan.Eagles, aPlayCount = clan.Place == 0 ? 2 : 60 } })],
        };
    }

    public static HttpPacketClanBattleMainInfo Info()
    {
        int[] results = [0, 1, 2, 0];
        HttpPacketClanBattleMainInfo info = new() { vSeason = 6, vRound = 4, vScoreOpenHoles = [2, 4, 7, 12, 17], vUserSeason = new() { aRound = 4 } };
        // The own results of rounds 2, 3 and 4 are 1, 2 and 0, and the rival's id is the round
        // plus one, which fits Record(round).
        for (var round = 2; round <= 4; round++)
        {
            info.vRoundInfos.Add(new() { aSeason = 6, aRound = round, aClanId = 2, aTargetClanId = round + 1, aTotalScore = -3, aScores = cMine, aResult = results[round - 1] });
            info.vTargetRoundInfos.Add(new() { aSeason = 6, aRound = round, aClanId = round + 1, aTargetClanId = 2, aTotalScore = round == 2 ? 1 : -5, aScores = cTheirs, aResult = 3 - results[round - 1] });
            info.vTargetClanInfos.Add(ClanScreens.Record(round));
        }
        // Holes 3, 8 and 14 are left out because they are the dashes in cMine.
        info.vHoleTopScores = [.. Enumerable.Range(1, 18).Where(hole => hole is not (3 or 8 or 14)).Select(hole => new ClanBattleHoleScoreRanker { aHole = hole, aGSN = hole, aNickname = "Nora Lind", aScorePoint = -1, aGolfScore = GolfScore.Birdie, aPlayCount = 1 })];
        return info;
    }
}
