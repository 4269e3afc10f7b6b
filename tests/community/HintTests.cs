/*
 * Checks the way from a recommended play to its place in the list. CommunityMessage makes a
 * sentence from the reason and the record, and a tap on its bubble stores the match to go to.
 * CommunityLogic then puts the hinted play in front of the recommended ones and keeps it from
 * appearing twice when a later page brings it. The pages that list plays are checked for when they
 * may say that there are none.
 */
namespace TeeSurge.Tests;

/// <summary>What other golfers' plays are recommended for, and whether the game has a sentence for it.</summary>
[Collection("Loop")]
public sealed class HintTests : UiFixture
{
    static readonly GameNetworkProtocol.MatchRecord sPlay = Play();

    /// <summary>
    /// Holds one golfer, so index 0 is Aino and index 1 is nobody. Hole 2 comes back in the
    /// sentence for reason 7.
    /// </summary>
    static GameNetworkProtocol.MatchRecord Play()
    {
        GameNetworkProtocol.MatchRecord record = new();
        (record.aMatchInfo.aCourse, record.aMatchInfo.aHole) = (11, 2);
        record.aMatchInfo.aMatchUsers = [new() { aProfile = new() { aUserInfo = new() { aNickname = "Aino" } } }];
        return record;
    }

    [Theory]
    [InlineData(0, 0, ""), InlineData(13, 0, "")]
    [InlineData(4, 0, "Aino needed fewer strokes here. See how!"), InlineData(4, 1, "")] // nobody plays there
    [InlineData(7, 0, "Trouble on Hole 2? See how it goes."), InlineData(9, 5, "A shot you don't see every day.")]
    [InlineData(5, 0, "")] // no driver was used
    public void ASentenceIsWholeOrMissing(int pReason, int pGolfer, string pSentence)
    {
        TestTables.Load();
        LocalizingTable.get.SetLanguage(LocalizingLanguage.English);
        LocalizingTable.get.aFuncLoadCSVText = name => TableSource.Texts.LoadText(name) ?? "";
        // Language and loader must be set before the texts are read again. A file that isn't found
        // counts as empty.
        LocalizingTable.get.Reload();
        Assert.Equal(pSentence, CommunityMessage.Sentence(new() { aRecommendReason = pReason, aPlayerIndex = pGolfer }, sPlay));
    }

    /// <summary>The touch that closes the bubble is also the tap on it, which then needs no pause.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void ATapLeadsToThePlay(bool pIsClosed)
    {
        LoadTables();
        var hint = Make<CommunityMessage>("Prefab/UI/N_Community_messge");
        var answers = 0;
        hint.Init(CommunityMessage.MessageType.Lobby, new() { aRecommendReason = 4, aMatchIdx = 5 }, sPlay, isWanted => answers += isWanted ? 1 : 0);
        if (pIsClosed) hint.HideMessage(false);
        hint.OnClickMessage();
        // The second tap must not count. A closed bubble has answered once by now and an open one
        // not yet; after a second both stand at one.
        hint.OnClickMessage();
        Assert.Equal(pIsClosed ? 1 : 0, answers);
        Seconds(1);
        Assert.Equal((1, 5), (answers, CommunityPlayMgr.instance.vGotoMatchIdx));
    }

    /// <summary>Without an answer nobody knows whether there are any plays.</summary>
    [Fact]
    public void OnlyAnAnswerSaysThatThereAreNone()
    {
        LoadTables();
        var page = Make<CommunitySearch>("Prefab/N_Community_search");
        page.Init(new() { vCourse = 11 });
        Seconds(0.5f);
        Assert.Equal((false, false), (page.vEmpty.Active, page.vLoading.Active));
        var best = Make<MenuCommunity>("Prefab/N_Community_main");
        // An empty list stands for an answer without plays, so here the page may say so.
        best.Sample([]);
        Assert.True(best.vEmpty.Active);
    }

    /// <summary>The play that a hint speaks of may come with a later page. It is there at once, in front, and only once.</summary>
    [Fact]
    public void AHintLeadsToItsPlay()
    {
        LoadTables();
        // Filled this far because a record without shot logs or with a winner's score of 0 is left
        // out of the list.
        GameNetworkProtocol.MatchRecord Record(long idx) => new()
        {
            aIdx = idx, aWinnerScore = 1, aShotCount = 1, aBallCode = 2001, aShotLogs = [.. Enumerable.Range(0, GameNetworkProtocol.MatchRecord.cShotLogs).Select(_ => new GameNetworkProtocol.ShotLog { aClubCode = 1101, aClubLevel = 1 })],
            aMatchInfo = new() { aCourse = 11, aHole = 1, aChannel = 1, aMatchUsers = [new() { aProfile = new() { aUserInfo = new() { aNickname = "Aino" } } }] },
        };
        GameNetworkProtocol.CommunityRecommend Recommend(long idx, int reason) => new() { aMatchIdx = idx, aRecommendReason = reason, aCourse = 11, aHole = 1, aChannel = 1 };
        CommunityLogic.ParseRecommendPacket([Recommend(1, 1), Recommend(2, 1)], [Record(1), Record(2)], []);
        CommunityLogic.CommunityPlay Hint(long idx) => CommunityLogic.CommunityPlay.Of(Recommend(idx, 4), Record(idx), false);
        // FindHinted gives the place of the play after moving or adding it. Match 2 is there
        // already and goes to the front, 9 is new and is put before it: 1, 2 becomes 2, 1 and then
        // 9, 2, 1.
        Assert.Equal(0, CommunityLogic.FindHinted(2, Hint(2)));
        Assert.Equal(0, CommunityLogic.FindHinted(9, Hint(9)));
        // Match 9 is there from the hint, so just 8 is added at the end. The result is 2 although
        // the list grows by one, from three plays to four.
        Assert.Equal(2, CommunityLogic.AppendRecommendPacket(new() { vRecommends = [Recommend(8, 1), Recommend(9, 1)], vMatchRecords = [Record(8), Record(9)] }));
        Assert.Equal([9, 2, 1, 8], CommunityLogic.vCommunityPlay[CommunityLogic.PlayType.Recommend].Select(play => play.vMatchIdx));
    }
}
