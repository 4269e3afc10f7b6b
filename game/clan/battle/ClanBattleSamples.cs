using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>A made-up season of the clan battle, for looking at its screens.</summary>
static class ClanBattleSamples
{
    const string cMine = "-1,0,-,-1,1,-1,0,-,-1,0,-1,0,1,-,-1,0,0,-1", cTheirs = "0,-1,0,0,-1,0,-1,-1,0,-1,0,-2,0,-1,0,-,1,-1";

    public static ClanInfoData Mine => ClanScreens.Clan(1);

    public static HttpPacketClanBattleMainInfo Info()
    {
        int[] results = [0, 1, 2, 0];
        HttpPacketClanBattleMainInfo info = new() { vSeason = 6, vRound = 4, vScoreOpenHoles = [2, 4, 7, 12, 17], vUserSeason = new() { aRound = 4 } };
        for (var round = 2; round <= 4; round++)
        {
            info.vRoundInfos.Add(new() { aSeason = 6, aRound = round, aClanId = 2, aTargetClanId = round + 1, aTotalScore = -3, aScores = cMine, aResult = results[round - 1] });
            info.vTargetRoundInfos.Add(new() { aSeason = 6, aRound = round, aClanId = round + 1, aTargetClanId = 2, aTotalScore = round == 2 ? 1 : -5, aScores = cTheirs, aResult = 3 - results[round - 1] });
            info.vTargetClanInfos.Add(ClanScreens.Record(round));
        }
        info.vHoleTopScores = [.. Enumerable.Range(1, 18).Where(hole => hole is not (3 or 8 or 14)).Select(hole => new ClanBattleHoleScoreRanker { aHole = hole, aGSN = hole, aNickname = "Nora Lind", aScorePoint = -1, aGolfScore = CommunityLogic.GolfScore.Birdie, aPlayCount = 1 })];
        return info;
    }
}
