/*
 * Checks how ClanSeasonEnd holds the result of a season between the server's answer and the moment
 * it is shown. Keep stores what a packet brings, aBattle and aLeague hand it out, and each has a
 * Forget of its own. The state is static, so a test must clear what it kept before it ends.
 */
namespace TeeSurge.Tests;

/// <summary>The server tells once how a season ended.</summary>
[Collection("Loop")]
public sealed class ClanSeasonEndTests : InputFixture
{
    public ClanSeasonEndTests() => GameUserData.main.CreateDummyData();

    [Fact]
    public void ItIsKeptUntilItWasShown()
    {
        ClanSeasonEnd.Keep(new()
        {
            vClan = new() { aName = "Night Owls" }, vClanleagueTallyingSeason = 6, vClanleagueTallyingPrevDivision = 1002, vClanleagueTallyingNextDivision = 1003,
            vClanTallying = [new() { aID = 3, aName = "Night Owls" }], vPrevClanLeagueTallying = [new() { aClanID = 3, aFinalRank = 1, aPoint = 900 }],
            vClanBattleSeasonResult = new() { aSeason = 6, aTotalScore = -9, aRoundScores = "-9", aReward = new() { aBoxId = 7 } },
        });
        // A packet without results must not wipe the kept ones; the values read below are those of
        // the first.
        ClanSeasonEnd.Keep(new() { vClan = new() }); // nothing new since
        var battle = ClanSeasonEnd.aBattle!;
        Assert.Equal((6, -9, 7), (battle.aSeason, battle.aTotalScore, battle.aBoxId));
        // Battle and league are shown one after the other, so forgetting the battle must leave the
        // league in place.
        ClanSeasonEnd.ForgetBattle();
        Assert.Null(ClanSeasonEnd.aBattle);
        var league = ClanSeasonEnd.aLeague!;
        Assert.Equal((6, 1003, "Night Owls", 900), (league.vClanleagueTallyingSeason, league.vClanleagueTallyingNextDivision, league.vClanTallying![0].aName, league.vPrevClanLeagueTallying![0].aPoint));
        ClanSeasonEnd.ForgetLeague();
        Assert.Null(ClanSeasonEnd.aLeague);
    }

    /// <summary>The server has opened it, and nobody but the clan's home shows it.</summary>
    [Fact]
    public void WhoeverLeavesBeforeHeHasSeenItHasHisBag()
    {
        ClanSeasonEnd.Keep(new()
        {
            vClanBattleSeasonResult = new() { aSeason = 6, aReward = new() { aBoxId = 7, aRewardList = new([new(REWARD_TYPE.COIN, 0, 500)]), aFinalAfterReward = new() { aCoins = new() { aCoins = 987_654 } } } },
        });
        // Keep books the balance after the reward at once, before anything has been shown.
        Assert.Equal(987_654, GameUserData.main.aTotalCoins);
        GameUserData.main.UpdateCoins(new() { aCoins = 12 }); // he has spent some since
        // Leave drops the result but must not book that balance a second time, or the 12 would
        // turn back into 987,654.
        ClanSeasonEnd.Leave();
        Assert.Equal((12, null), (GameUserData.main.aTotalCoins, ClanSeasonEnd.aBattle));
    }
}
