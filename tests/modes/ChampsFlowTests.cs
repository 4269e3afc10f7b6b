/*
 * Runs the championship's lobby flow against scripted answers and checks which routes it asks, in
 * which order, and whether the ended stage still counts as a change afterwards. The constructor
 * stops the device clock half an hour after the event's start_date and loads that event. Ended
 * stores a stage of the earlier event 41000, and Asked runs Check to its end and returns the posts
 * as one string. The last two tests leave the flow aside and step ChampsManager through time.
 */
namespace TeeSurge.Tests;

/// <summary>What the lobby asks and stores when a stage has ended. The popups themselves are no part of it.</summary>
[Collection("Loop")]
public sealed class ChampsFlowTests : NetworkFixture
{
    const string cEvent = """
        event_uid,event_idx,event_type,shard,active_start_date,active_end_date,start_date,end_date,content
        41001,1,4,1,2030-05-01T00:00:00.000Z,2030-05-09T00:00:00.000Z,2030-05-02T00:00:00.000Z,2030-05-08T00:00:00.000Z,"{""id"":3,""QualifyingCount"":1,""QualifyingTime"":3600,""FinalTime"":3600,""FinalUser"":3,""Admission"":""1""}"

        """;

    readonly GolfChampionship mFlow;
    bool mOpen = true, mAnswersReward = true;

    public ChampsFlowTests()
    {
        Preferences.KeepInMemory();
        TimeUtil.aDeviceUtcNow = () => new(2030, 5, 2, 0, 30, 0);
        // The line ends are made the same whatever ends the source file has.
        EventSpecTable.get.DeserializeServerCSV(cEvent.ReplaceLineEndings("\r\n"));
        GameUserData.main.aLoginId = "champion";
        mFlow = new Node("Championship").Add<GolfChampionship>();
        // The lambda reads mOpen and mAnswersReward at each request, so a test can still change
        // them after construction. A refused reward is a 500 with an empty body, and a route not
        // named here gets a bare errcode of 0.
        Server.Answer = (route, _) => route switch
        {
            "getMyChamsSingleInfo" => Reply(new HttpPacketGetMyChampsInfo { aOpen = mOpen, aCurrentChamps = "", aChampsScores = new() { aChampScoreDic = { [7] = new(7, false, false) } } }),
            "getChamsSingleReward" => mAnswersReward ? Reply(new HttpPacketGetChampsReward { vRewardList = new(), vFinalAfterReward = new(), vHistory = new(41000, 1, 1, 1, 3) }) : (500, ""),
            _ => (200, """{"errcode":0}"""),
        };
    }

    static (int, string) Reply(HttpPacket packet)
    {
        var members = Wire.Members(packet);
        members.Insert(0, ("errcode", 0));
        return (200, Json.Text(members));
    }

    /// <summary>A stage of the championship before: round, session and result.</summary>
    void Ended(string stage) => GameUserData.main.aChampsData.SetChampsInfo(null, $"41000,1,1,1,1,{stage}");

    /// <summary>
    /// Posts gather from construction on, so a second call would return the first one's routes as
    /// well. The value of "prev" stands directly behind its route, as in getMyChamsSingleInfo1; a
    /// post without that field shows the route alone.
    /// </summary>
    string Asked()
    {
        var ended = mFlow.Run(mFlow.Check(true));
        Until(() => ended.Ended, 0.1f);
        lock (Server.Posts) return string.Join(' ', Server.Posts.Select(post => post.Route + post.Form.GetValueOrDefault("prev")));
    }

    /// <summary>
    /// Round 3 with result 2 and round 2 with result 1 bring a reward request; round 2 with result
    /// 2 and round 1 with result 1 don't. In all four cases the closing question carries prev 0,
    /// and the change is used up.
    /// </summary>
    [Theory]
    [InlineData("3,1,2", "getMyChamsSingleInfo1 getChamsSingleReward getquest getMyChamsSingleInfo0")]
    [InlineData("2,1,1", "getMyChamsSingleInfo1 getChamsSingleReward getquest getMyChamsSingleInfo0")]
    [InlineData("2,1,2", "getMyChamsSingleInfo1 getMyChamsSingleInfo0")]
    [InlineData("1,2,1", "getMyChamsSingleInfo1 getMyChamsSingleInfo0")]
    public void AStageIsShownOnceAndTheLastOneBringsItsBag(string stage, string asked)
    {
        Ended(stage);
        Assert.True(mFlow.IsChangeRound);
        Assert.Equal(asked, Asked());
        Assert.False(mFlow.IsChangeRound);
    }

    [Fact]
    public void ABagThatNobodyAnsweredForIsAskedForAgain()
    {
        Ended("3,1,2");
        mAnswersReward = false;
        Asked();
        Assert.True(mFlow.IsChangeRound);
    }

    [Fact]
    public void NothingIsShownWhileResultsAreCounted()
    {
        Ended("3,1,2");
        // With aOpen false the flow must stop after its first question and leave the change
        // standing, so that a later check can still show it.
        mOpen = false;
        Assert.Equal("getMyChamsSingleInfo1", Asked());
        Assert.True(mFlow.IsChangeRound);
    }

    [Fact]
    public void AnEntryThatIsNotConfirmedFreesTheLock()
    {
        var manager = ChampsManager.instance;
        manager.SetEnterDelayCallback(true);
        Step(8);
        // The second call starts the wait anew. 16 seconds after the first call the lock still
        // holds, and it is gone 11 seconds after the second, so the delay lies between 8 and 11
        // seconds.
        manager.SetEnterDelayCallback(true);
        Step(8);
        Assert.True(GameLock.GetInstance().aIsLock);
        Step(3);
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    /// <summary>Only in the lobby, and only until it is open.</summary>
    [Fact]
    public void TheLobbyLooksOnceAMinuteWhetherResultsAreThere()
    {
        Assert.False(ChampsManager.instance.aServerOpen);
        // More than a minute passes outside the lobby, so a look that ignored the scene would have
        // left a post.
        Step(70);
        Assert.Empty(Server.Posts);
        MemPlayerPrefs.instance.SetString(GameSceneManager.cCurrentScene, "Lobby");
        Step(61);
        Until(() => ChampsManager.instance.aServerOpen, 0.1f);
        // Two more looks would fit into these 130 seconds; the single post shows that they stop
        // once aServerOpen is true.
        Step(130);
        lock (Server.Posts) Assert.Equal("getMyChamsSingleInfo", Server.Posts[0].Route);
        lock (Server.Posts) Assert.Single(Server.Posts, post => post.Route == "getMyChamsSingleInfo");
    }

    static void Step(float seconds)
    {
        for (; seconds > 0; seconds -= 0.1f) Loop.Step(0.1f);
    }
}
