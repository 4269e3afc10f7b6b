/*
 * Fills the ranking popups with a sample league of 20 golfers. Fill stores the table in
 * GameUserData, and each Show method calls it before starting its popup.
 */
namespace TeeSurge;

/// <summary>A made-up league, as its screens show it without a server.</summary>
static class LeagueScreens
{
    const string cLeague = "1,1006,1";
    const int cGolfers = 20;

    /// <summary>The player stands at a place; the others win less and less.</summary>
    static List<RankerProfile> Table(int pOwn) => [.. Enumerable.Range(1, cGolfers).Select(place => Golfer<RankerProfile>(place, pOwn, 18_450 - place * place * 40 - place * 130))];

    static T Golfer<T>(int pPlace, int pOwn, long pScore) where T : RankerProfile, new()
    {
        // The player is sample 0. Others take their place plus 20, so none of them can share the
        // player's sample.
        var golfer = Samples.Golfer(pPlace == pOwn ? 0 : pPlace + 20).aUserInfo!;
        var clan = ClanScreens.Clan(pPlace);
        return new() { aGSN = golfer.aGSN, aNickname = golfer.aNickname, aScore = pScore, aClanId = pPlace % 4, aClanName = clan.aClanName, aClanEmblemList = [.. clan.aEmblemValues] };
    }

    public static void Fill(int pOwn)
    {
        UserLeague league = new() { aCurrentSeasonRank = Table(pOwn), aLeagueEndTime = TimeUtil.UtcNow.AddHours(62.3) };
        GameUserData.main.aLeagueData.SetServerData(cLeague, "", league);
    }

    public static void ShowRanking(RankingPopup pPopup, int pOwn)
    {
        Fill(pOwn);
        pPopup.Init();
        pPopup.vMyLeague.Build();
        // Ranks 1 to 20 are followed by 3120 to 3134, which puts the player, at 3127, in the
        // middle of the second block. The division drops fractions: rank 1 scores 6399 and rank
        // 3127 scores 1710.
        pPopup.vGlobal.Build([.. Enumerable.Range(1, 20).Concat(Enumerable.Range(3120, 15)).Select(rank =>
        {
            var golfer = Golfer<GlobalRankerProfile>(rank, 3127, 6400 - rank * 3 / 2);
            golfer.aRank = rank;
            return golfer;
        })]);
    }

    public static void ShowResult(RankingResultPopup pPopup, int pOwn)
    {
        Fill(pOwn);
        pPopup.InitResult(cLeague, GameUserData.main.aLeagueData.aCurrentSeasonRank!);
    }

    public static void ShowClimb(RankingUpPopup pPopup, int pOld, int pNew)
    {
        // The table already has the player at the new place; the old one is passed only as a
        // number.
        Fill(pNew);
        pPopup.InitRankUp(cLeague, GameUserData.main.aLeagueData.aCurrentSeasonRank!, pOld, pNew);
    }
}
