/*
 * Checks what the social page and its lists tell about matches, plays and mails. Most tests hand a
 * small record to a static method and compare the words or numbers that come back; others build a
 * list and tap on it, or change the golfer who is signed in. The constructor loads the tables and
 * the English texts on which the expected sentences rest.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

[Collection("Loop")]
public sealed class HubTests : UiFixture
{
    /// <summary>
    /// xUnit makes a new instance for each case, so this runs before every one of them. The asset
    /// folder has to be set before LoadTables, and the loader of the texts before Reload.
    /// </summary>
    public HubTests()
    {
        TableSource.aAssetFolder = TestTables.Assets;
        GameStart.LoadTables();
        var texts = LocalizingTable.get;
        texts.aFuncLoadCSVText = file => File.ReadAllText(Path.Combine(TestTables.Content, "packs/localizing/english", file + ".csv"));
        texts.Reload();
    }

    [Theory]
    [InlineData(0, false, false, false, "NRI"), InlineData(0, false, false, true, "NIR"), InlineData(1, false, false, true, "IRN"), InlineData(1, false, false, false, "RIN"),
     InlineData(1, true, false, false, "NRI"), InlineData(2, false, true, true, "NIR")]
    public void WhatWaitsComesFirst(int pMembership, bool pHasNews, bool pShowsFeed, bool pHasMail, string pOrder) => Assert.Equal(pOrder, SocialMain.Order(pMembership, pHasNews, pShowsFeed, pHasMail));

    /// <summary>
    /// The player has index 1, so aEndType1 is his own end and aEndType0 his opponent's. A 3 means
    /// on either side that this golfer left. If both have 2, the winner reads the name of the score
    /// and the loser nothing, while a shoot-out is named to the loser too.
    /// </summary>
    [Theory]
    [InlineData(2, 2, 0, true, "Birdie"), InlineData(2, 2, 0, false, ""), InlineData(2, 3, 0, true, "opponent left"), InlineData(3, 2, 0, false, "given up"), InlineData(2, 2, 1, false, "Shoot-out")]
    public void AnOwnMatchSaysHowItEnded(int pMine, int pTheirs, int pShootout, bool pIsWon, string pWords) =>
        Assert.Equal(pWords, SocialMainReplayItem.GetRecordScore(new() { aEndType0 = pTheirs, aEndType1 = pMine, aShootout = pShootout, aWinnerScore = 4 }, 1, pIsWon));

    /// <summary>
    /// Both golfers have 3 strokes. If both ends are 2 and there was no shoot-out, the loser gets
    /// one more, so that the winner reads 3 to 4 and the loser 4 to 3. After a shoot-out, or if the
    /// opponent's end is 3, the strokes stay as they are.
    /// </summary>
    [Theory]
    [InlineData(2, 0, false, 4, 3), InlineData(2, 0, true, 3, 4), InlineData(3, 0, true, 3, 3), InlineData(2, 1, false, 3, 3)]
    public void AnOwnMatchTellsTheResultOfItsEnd(int pEndType, int pShootout, bool pIsWon, int pMine, int pTheirs) =>
        Assert.Equal((pMine, pTheirs), SocialMainReplayItem.Strokes(new() { aEndType0 = 2, aEndType1 = pEndType, aShootout = pShootout, aWinnerGSN = 7, aScore0 = 3, aScore1 = 3 }, 0, pIsWon));

    /// <summary>Who leaves a hole gets more strokes than he has played.</summary>
    [Theory]
    [InlineData(3, 2, "3"), InlineData(7, 3, "-"), InlineData(7, 1, "-")]
    public void StrokesAreToldOnlyOfWhoPlayedToTheEnd(int pStrokes, int pEndType, string pShown) => Assert.Equal(pShown, SocialMainReplayItem.Count(pStrokes, pEndType));

    /// <summary>On a desktop many click twice.</summary>
    [Theory, InlineData(0.05f), InlineData(0.2f)]
    public void ADoubleClickLeavesAMatchOpen(float pBetween)
    {
        LoadTables();
        Samples.Player();
        var matches = Make<SocialReplays>("social/matches");
        matches.ShowRecent([.. CommunityScreens.Matches()], 0);
        Seconds(1);
        var match = matches.Node.AllBelow<SocialReplayItem>().First(row => row.Node.ActiveInTree);
        Tap(match.vMatch.Node);
        Seconds(pBetween);
        Tap(match.vMatch.Node);
        // After this pause a tap counts by itself again. That it closes the match shows that the
        // second tap of the pair was dropped.
        Seconds(0.5f);
        Assert.True(match.vFold.aIsOpen);
        Tap(match.vMatch.Node);
        Assert.False(match.vFold.aIsOpen);
    }

    /// <summary>Whoever plays on this device next begins with a clean page.</summary>
    [Fact]
    public void ASearchIsItsGolfersOwn()
    {
        Samples.Player();
        var me = GameUserData.main.aProfile!.aUserInfo!;
        CommunityLogic.vLastSearchCond = new() { vCourse = 3 };
        Assert.Equal(3, CommunityLogic.vLastSearchCond.vCourse);
        // Another number stands for another golfer. The search kept for the former one is no
        // longer given out, and the course is back at 0.
        me.aGSN++;
        Assert.Equal(0, CommunityLogic.vLastSearchCond.vCourse);
    }

    [Fact]
    public void AnOwnMatchNamesItsEvent()
    {
        Assert.Null(SocialMainReplayItem.EventOf(new()));
        Assert.Equal("Clan battle 6, round 4", SocialMainReplayItem.EventOf(new() { aClanBattleSeason = 6, aClanBattleRound = 4 }));
        // The words for a clan battle need just its two numbers, but the name of a championship is
        // looked up in this table by aChampsID.
        TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.CHAMPS_ASSET, File.ReadAllText(Path.Combine(TestTables.Assets, "tables/server/championshipasset.csv")));
        Assert.Equal("Spring Cup", SocialMainReplayItem.EventOf(new() { aChampsID = 1 }));
    }

    /// <summary>
    /// Round 3 is called the final, and in round 1 session 2 becomes Qualifying 2. Session 4 of
    /// round 1 has no name of its own, so the title goes straight on to the hole.
    /// </summary>
    [Theory]
    [InlineData(1, 2, "Spring Cup Qualifying 2, Hole 4: Best play"), InlineData(3, 1, "Spring Cup Final, Hole 4: Best play"), InlineData(1, 4, "Spring Cup, Hole 4: Best play")]
    public void ABestPlayNamesItsChampionship(int pRound, int pSession, string pTitle)
    {
        TableBuilder.LoadServerTable(GolfServerSpecPref.SpecType.CHAMPS_ASSET, File.ReadAllText(Path.Combine(TestTables.Assets, "tables/server/championshipasset.csv")));
        Assert.Equal(pTitle, CommunityLogic.GetTitle(new() { vIsChamps = true, vChampsId = 1, vChampsRound = pRound, vChampsSession = pSession, vHole = 4 }, false, null));
    }

    [Fact]
    public void AResultStandsInASentence() =>
        Assert.Equal("Another hole in one for the family album.", CommunityLogic.GetTitleOf(new() { vScore = (int)GolfScore.HoleInOne }, "Community_List_Com_Txt_03"));

    /// <summary>
    /// The part of the title before the first comma chooses the sentence. LEAGUE takes the place
    /// from the third part, and SETTLESURGEPASS takes the tier from the fourth part of the message,
    /// so "a,b,c,7,e" gives 7. KEY takes the message as the key of a text. Where parts are missing
    /// or a type is unknown, the message is shown as it is, with a written \n turned into a line
    /// break. The amount of 1,500 comes from the reward that each mail here carries.
    /// </summary>
    [Theory]
    [InlineData("LEAGUE,3,12", "", "You finished the league week in place 12!")]
    [InlineData("CHAMPIONSHIP,5,0", "", "Thank you for playing the championship.")]
    [InlineData("SETTLESURGEPASS", "a,b,c,7,e", "Left behind in season pass tier 7")]
    [InlineData("SETTLESURGEPASS", "a,b", "a,b")]
    [InlineData("EFFECTUATE,GEM,Buy Training Slot", "", "1,500 Gems")]
    [InlineData("EFFECTUATE,COIN,0", "", "1,500 Coins")]
    [InlineData("EFFECTUATE,GEM,Shop Cash", "paid", "paid")]
    [InlineData("EFFECTUATE,GOLFBOX,999", "", "Violet bag")]
    [InlineData("EFFECTUATE,NOSUCHTYPE,1", "as it is", "as it is")]
    [InlineData("KEY", "Inbox_Gift_Video", "Thank you for watching!")]
    [InlineData("CLAN_BONUS", "broken", "broken")]
    [InlineData("SOMETHING", "two\\nlines", "two\nlines")]
    public void AMailSaysWhyItCame(string pTitle, string pMessage, string pSentence) =>
        Assert.Equal(pSentence, MailSentence.Of(new() { aTitle = pTitle, aMessage = pMessage, aRating = 3, aRewardData = new(REWARD_TYPE.GEM, 0, 1500) }));
}
