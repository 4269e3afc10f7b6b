/*
 * Checks which popups the league opens in the lobby, in which order, and which gem counts they
 * show. The constructor starts the front end with a golfer who owns 500 gems. A test gives the
 * league a table made by Table, then News runs the flows of the lobby, closes each popup it meets
 * and returns their names. The tests of the gem strip open it directly or through the season's
 * result and read it after a given number of frames.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>What the league tells when the lobby opens.</summary>
[Collection("Loop")]
public sealed class LeagueNewsTests : UiFixture
{
    const int cOwn = 4711;

    public LeagueNewsTests()
    {
        TableSource.aAssetFolder = TestTables.Assets;
        GameStart.LoadTables();
        BackButtonStackManager.Init();
        Node.Find("Canvas_04_00(PopupLayer)/ScaleMatchRoot")!.Add<FrontPopupMgr>();
        Frames(2);
        GameUserData.main.CreateDummyData();
        GameUserData.main.aProfile!.UpdateUserInfo(new() { aGSN = cOwn + Random.Shared.Next(1_000_000), aNickname = "Mia", aGems = new() { aGems = 500 } });
    }

    static GameLeagueData League => GameUserData.main.aLeagueData;

    /// <summary>
    /// The other golfers have negative numbers, so none can be mistaken for the player, whose
    /// number is positive. Scores fall by 100 a rank, from 4900 to 3000.
    /// </summary>
    static List<RankerProfile> Table(int place) =>
        [.. Enumerable.Range(1, 20).Select(rank => new RankerProfile { aGSN = rank == place ? GameUserData.main.aGSN : -rank, aNickname = $"G{rank}", aScore = 5000 - rank * 100 })];

    /// <summary>Runs the news and closes whatever opens; says what did.</summary>
    static string News(bool fromStage)
    {
        List<string> seen = [];
        var news = Routine.RunGlobal(Flows(fromStage));
        // Gives the flows up to 60 turns of 15 frames at 0.1 seconds, or 90 seconds of game time,
        // so a flow that hangs fails the test below and doesn't block it.
        for (var i = 0; i < 60 && !news.Ended; i++)
        {
            Frames(15, 0.1f);
            if (Node.FindAll<BasePopup>().FirstOrDefault(popup => popup.aActiveStatus) is not { } open) continue;
            seen.Add(open.GetType().Name);
            open.OnClickClose();
        }
        Assert.True(news.Ended);
        return string.Join(' ', seen);
    }

    static IEnumerator Flows(bool fromStage)
    {
        var flows = FrontFlow.GetFlow(null!);
        yield return GolfFront.CheckFrontFlow(flows, fromStage);
        // CheckFrontFlow marks the flows that have something to tell. The marked ones run one
        // after the other, apart from the championship's.
        foreach (var flow in flows.Values.Where(flow => flow.aOnFlow && flow.aFlow != FrontFlow.EFLOW.E_CHAMPS)) yield return flow.FlowExecute(false);
    }

    /// <summary>Who looks at the other table while one is on its way finds it when he comes back.</summary>
    [Fact]
    public void ATableThatWasLeftIsAskedForAgain()
    {
        League.SetServerData("1,1002,1", "", new() { aCurrentSeasonRank = Table(12), aLeagueEndTime = TimeUtil.UtcNow.AddDays(3) });
        using ManualResetEventSlim answers = new();
        using StandInServer server = new();
        server.Answer = (_, _) =>
        {
            // Holds the first answer back, so the request is still on its way while the tabs
            // change. Once set, the event stays set, and the second request is answered at once.
            answers.Wait();
            return (200, """{"errcode":0}""");
        };
        GameNetworkManager.ServerAddress = server.Address;
        new Node("Network").Add<GameNetworkManager>();
        Frames(2);
        GolfRanking.ShowRanking();
        var popup = Node.FindAny<RankingPopup>()!;
        Until(() => server.Posts.Exists(post => post.Route == "leaguerank"));
        popup.vTabs.Choose((int)RankingPopup.ETab.GLOBAL);
        Frames(2);
        // Back on the league's tab before any answer has come: a second request must go out, as
        // the first belongs to a visit that was broken off.
        popup.vTabs.Choose((int)RankingPopup.ETab.MY_LEAGUE);
        answers.Set();
        Until(() => server.Posts.Count(post => post.Route == "leaguerank") == 2);
    }

    [Fact]
    public void AMatchsClimbIsSeenOnce()
    {
        League.SetServerData("1,1002,1", "", new() { aCurrentSeasonRank = Table(12) });
        GolfRanking.ShowRanking();
        Node.FindAny<RankingPopup>()!.OnClickClose();
        Frames(5, 0.1f);
        // One who has won nothing yet.
        var nothing = Table(10);
        // Index 9 is rank 10, the golfer's own line. He has climbed from 12 but has a score of 0,
        // which must not be celebrated.
        nothing[9].aScore = 0;
        League.UpdateLatestRank("1,1002,1", nothing);
        Assert.Equal("", News(true));
        League.UpdateLatestRank("1,1002,1", Table(9));
        Assert.Equal("RankingUpPopup", News(true));
        Assert.Equal(9, League.aPrefRank);
        // The same table again: place 9 is already remembered in aPrefRank, so there is nothing
        // new.
        Assert.Equal("", News(true));
        // Others have passed him: an arrow says so, no popup.
        League.UpdateLatestRank("1,1002,1", Table(11));
        Assert.Equal("", News(true));
        Assert.Equal(GameLeagueData.ERankChangeType.Down, League.aRankChangeType);
    }

    [Fact]
    public void AWeeksEndShowsTableDivisionAndGems()
    {
        League.SetServerData("2,1003,1", "1,1002,1", new()
        {
            aLastSeasonRank = Table(2), aCurrentSeasonRank = Table(1), aReward = new() { aDivisionGem = 40, aGemType = 1, aMaxDivision = 1003 },
        });
        Assert.Equal("RankingResultPopup RankingResultDivision", News(false));
        // The purse had the gems before.
        Assert.Equal((500, 1003, 1), (GameUserData.main.aTotalGems, GameUserData.main.aProfile!.aUserInfo!.aMaxDivision, League.aPrefTooltipFlag));
    }

    /// <summary>What the old division gave is seen first. The purse counts up at the new one.</summary>
    [Fact]
    public void BothDivisionsShowTheirGems()
    {
        var strip = FrontPopupMgr.ShowRankingResultDivision(1007, 1008, 1008, 150, 1, 0)!;
        Frames(5, 0.1f);
        // The strip starts at 500 - 150 = 350, because the purse already holds the new gems, and
        // reaches 500 only at the second division.
        Assert.Equal(("+20", false, "350"), (strip.vTextAddGem.Value, strip.vFirstTime.Active, strip.vTextGem.Value));
        Frames(40, 0.1f);
        Assert.Equal(("+150", true, "500"), (strip.vTextAddGem.Value, strip.vFirstTime.Active, strip.vTextGem.Value));
    }

    [Fact]
    public void TheBagsGemsComeAfterTheDivisions()
    {
        League.SetServerData("2,1003,1", "1,1002,1", new()
        {
            aLastSeasonRank = Table(2), aCurrentSeasonRank = Table(1), aReward = new() { aDivisionGem = 12, aMaxDivision = 1003, aRewardList = new([new(REWARD_TYPE.GEM, 0, 2)]) },
        });
        Routine.RunGlobal(GolfRanking.ShowLeagueSeasonResult());
        Frames(15, 0.1f);
        Node.FindAny<RankingResultPopup>()!.OnClickClose();
        Frames(12, 0.1f);
        var strip = Node.FindAny<RankingResultDivision>()!;
        Assert.False(strip.vContinueObj.Active); // nobody skips his promotion by a double tap
        Frames(68, 0.1f);
        // The count stops at 498, as the 2 gems from the bag are part of the 500 but are shown
        // later. By then 8 seconds have passed since the strip could first appear, and the input
        // lock must be released.
        Assert.Equal(("498", true, false), (strip.vTextGem.Value, strip.vContinueObj.Active, GameLock.GetInstance().aIsLock));
    }
}
