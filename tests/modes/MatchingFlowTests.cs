using System.Collections;

namespace TeeSurge.Tests;

/// <summary>However a search for an opponent ends, the player stands in a lobby from which the next one works.</summary>
[Collection("Loop")]
public sealed class MatchingFlowTests : UiFixture
{
    sealed class Search : MatchingFlow
    {
        public bool Starts, FindsLong;
        /// <summary>
        /// The search waits half a second before it asks the server. The test that leaves after 0.2
        /// seconds needs this to be the longer time.
        /// </summary>
        protected override float aAskAfter => 0.5f;
        protected override float aBackAfter => 0.2f;

        /// <summary>
        /// Holds the flow at a found match for as long as FindsLong is set; otherwise it ends at
        /// once.
        /// </summary>
        protected override IEnumerator ShowFound(PreMatchInfo pMatch)
        {
            while (FindsLong) yield return null;
        }

        protected override IEnumerator ShowStart()
        {
            // The routine never ends, so nothing that would follow it runs, and the state can be
            // read at leisure.
            Starts = true;
            while (true) yield return null;
        }
    }

    readonly StandInServer mServer = new();
    readonly GameNetworkManager mNetwork;
    readonly Search mSearch;
    DateTime mNow = new(2030, 5, 2, 12, 0, 0, DateTimeKind.Utc);
    bool mAnswersQuit = true, mFindsAtQuit;
    int mBacks;

    public MatchingFlowTests()
    {
        TestTables.Load();
        Preferences.KeepInMemory();
        TimeUtil.aDeviceUtcNow = () => mNow;
        GameNetworkManager.ServerAddress = mServer.Address;
        GameUserData.main.aProfile = new() { aUserInfo = new() { aGSN = 7, aNickname = "P", aCoins = new() { aCoins = 500 }, aGems = new() } };
        GameUserData.main.aSelectedTour = 1;
        new Node("GameManager").Add<GameManager>();
        mNetwork = new Node("Network").Add<GameNetworkManager>();
        Frames(2);
        // Open has to be able to take the lock, so whatever the start-up left of it is released.
        GameLock.GetInstance().ReleaseLock();
        // The answers are in place before the line opens, since refreshlogin may be asked as soon
        // as it stands. The ping awaited below shows that the line works before a search begins.
        mServer.Reply = Reply;
        mNetwork.vCenterIOClient.Init(mNetwork, mServer.Address + "lobby/");
        mNetwork.StartCenterSocketIO();
        Until(() => Asked("serverping") > 0);
        mSearch = new Node("Search").Add<Search>();
        mSearch.Node.Active = false;
    }

    public override void Dispose()
    {
        base.Dispose();
        StageDataBridge.aOpenRoom = null;
        TimeUtil.aDeviceUtcNow = () => DateTime.UtcNow;
        mServer.Dispose();
    }

    /// <summary>
    /// The order of the cases matters: mFindsAtQuit comes before mAnswersQuit, which is true by
    /// default, and turns the wish to leave down with a pairing right behind. With mFindsAtQuit
    /// false and mAnswersQuit false the wish gets no answer.
    /// </summary>
    IEnumerable<string> Reply(string name, JsonObj? data) => name switch
    {
        "refreshlogin" => [SocketFrame.Event("refreshlogin", new JsonMembers { ("restart", false), ("servertime", new DateTimeOffset(mNow).ToUnixTimeMilliseconds().ToString()) })],
        "aliveack" => [SocketFrame.Event("aliveack", new JsonMembers())],
        "quitchannel" when mFindsAtQuit => [SocketFrame.Event("quitchannel", new JsonMembers { ("result", false) }), Pairing],
        "quitchannel" when mAnswersQuit => [SocketFrame.Event("quitchannel", new JsonMembers { ("result", true) })],
        _ => [],
    };

    static MatchInfo Match => new() { aId = "m1", aChannel = 1, aCourse = 11, aHole = 1 };
    static string Pairing => SocketFrame.Event("prematchinfo", Wire.Members(new SocketResponsePreMatchInfo { vPreMatchInfo = new(Match) }));
    static string Error(ERRCODE code) => SocketFrame.Event("errmsg", new JsonMembers { ("errcode", (int)code) });
    string Room => SocketFrame.Event("gamesvrconnect", new JsonMembers { ("url", mServer.Address + "room/"), ("matchid", "m1") });

    /// <summary>
    /// Counts from the server's start and doesn't begin anew with a search, so a test in which
    /// several searches run compares with an earlier count.
    /// </summary>
    int Asked(string name) => mServer.CountFrames($"[\"{name}\"");

    /// <summary>
    /// Twenty frames make a second, so Pass(39) runs 780 of them. mNow stands still meanwhile; only
    /// Minimizes moves it.
    /// </summary>
    static void Pass(float seconds) => Frames((int)(seconds * 20), 0.05f);

    void Open(bool asks = true)
    {
        var before = Asked("enterchannel");
        using var hold = GameLock.Hold(MatchingFlow.cLock, mNetwork);
        // A lock that the search before left behind would show here, as none could be taken.
        Assert.NotNull(hold);
        mSearch.ActiveMatching(() => mBacks++);
        // The lock passes to the search, which lets go of it when it asks the server. With asks
        // false nobody waits for that, for searches that are left early or send no enterchannel.
        hold.GiveTo(mSearch);
        if (!asks) return;
        // It asks as it lets go of the lock, or the Escape key wouldn't end the search. No time passes for it until the server has heard.
        Until(() => !GameLock.GetInstance().aIsLock, 0.05f);
        Until(() => Asked("enterchannel") > before, 0);
    }

    /// <summary>Back where the search began, with nothing left of it.</summary>
    void Returns(string after, int seconds = 5)
    {
        for (var left = seconds * 20; mBacks == 0 && left > 0; left--)
        {
            // The short real pause gives the server's answers time to arrive between two frames.
            // With 0 seconds the loop doesn't run, and the way back must already have been taken.
            Thread.Sleep(2);
            Frames(1, 0.05f);
        }
        Assert.True(mBacks == 1, $"{after}: {mBacks} ways back, state {mSearch.aCurEState}");
        // The label stands on both sides only so that a failed comparison names the search it
        // belongs to.
        Assert.Equal((after, false, false), (after, mSearch.Node.Active, GameLock.GetInstance().aIsLock));
        Assert.Equal((null, E_PLAY_MODE.ENORMAL), (MatchingFlow.aCurrent, GameManager.main!.aPlayMode));
        Answer(null);
        mBacks = 0;
    }

    /// <summary>Closes the box that is open, and says which text it shows.</summary>
    static void Answer(string? key)
    {
        // With a key the box is awaited and its text compared. With null a box is closed if there
        // is one, and nothing is awaited.
        if (key != null) Until(() => UIPopupComm.aOpenBox != null, 0.05f);
        if (UIPopupComm.aOpenBox is not { } box) return;
        if (key != null) Assert.Equal(Words.Of(key), box.vText!.Value);
        Pass(0.3f); // a box that just opened takes no tap
        box.OnClickOk();
        Pass(0.3f);
    }

    [Fact]
    public void EveryEndLeadsBackAndTheNextSearchWorks()
    {
        Open();
        mSearch.OnClickExit();
        Returns("exit");

        var asked = Asked("enterchannel");
        // Left after 0.2 of the 0.5 seconds, so the server must not have been asked at all.
        Open(false);
        Pass(0.2f);
        mSearch.OnClickExit();
        Returns("exit before anybody was asked");
        Assert.Equal(asked, Asked("enterchannel"));

        // Without an answer the search still stands after two seconds, but must give up waiting
        // within five more.
        mAnswersQuit = false;
        Open();
        mSearch.OnClickExit();
        Pass(2);
        Assert.Equal(0, mBacks);
        Returns("exit without an answer");
        mAnswersQuit = true;

        Open();
        // After 39 seconds it is still waiting, and within three more it has to end by itself.
        Pass(39);
        Assert.Equal(GolfMatchingEState.EWaiting, mSearch.aCurEState);
        Returns("nobody came", 3);

        foreach (var (code, key) in ((ERRCODE, string)[])[(ERRCODE.LACK_COINS, "Matching_MsgFail_CoinNeed"), (ERRCODE.CANNOT_FIND_OPPPLAYER, "Matching_MsgFail_NoFind"), (ERRCODE.CANNOT_ENTER_CHANNEL, "Matching_MsgFail_ReqFail")])
        {
            Open();
            mServer.SendAll(Error(code));
            Answer(key);
            Returns(key);
        }

        // Keeps the search at EMatched, so that both the click on exit and the cancelled match
        // meet a pairing that is already made.
        mSearch.FindsLong = true;
        Open();
        mServer.SendAll(Pairing);
        Until(() => mSearch.aCurEState == GolfMatchingEState.EMatched);
        mSearch.OnClickExit();
        mServer.SendAll(SocketFrame.Event("matchresult", Wire.Members(new SocketResponseMatchResult { vMatchEndType = 1 })));
        Answer("Match_Canceled_Msg");
        Returns("the opponent stayed away");

        Open();
        // Eleven seconds away end the search, while the nine in the next test are made up for; the
        // limit lies between them.
        Minimizes(11);
        Returns("minimised for long");

        GameManager.main!.SetPlayMode(E_PLAY_MODE.EREMATCH);
        GameUserData.main.aRoomSecret = "s";
        asked = Asked("enterchannel");
        // A rematch doesn't ask for a channel, so Open mustn't wait for that. The count compared
        // at the end of the test covers both rematches.
        Open(false);
        Pass(39);
        Assert.Equal(0, mBacks);
        Returns("no rematch");

        GameManager.main!.SetPlayMode(E_PLAY_MODE.EREMATCH);
        mServer.SendAll(SocketFrame.Event("matchresult", Wire.Members(new SocketResponseMatchResult { vMatchEndType = 1 })));
        // The message has to be handled before the search opens, and the cleared secret is the
        // sign of it. The search must then still tell that the match was called off.
        Until(() => GameUserData.main.aRoomSecret == null);
        Open(false);
        Answer("Match_Canceled_Msg");
        Returns("called off while the stage was still there");
        Assert.Equal(asked, Asked("enterchannel"));
    }

    /// <summary>
    /// The frames on either side let the game notice that it goes and comes back. Only the clock
    /// moves in between, so the absence is measured by time and not by frames.
    /// </summary>
    void Minimizes(float seconds)
    {
        mDevice.Minimized = true;
        Frames(2);
        mNow = mNow.AddSeconds(seconds);
        mDevice.Minimized = false;
        Frames(2);
    }

    [Fact]
    public void AShortAbsenceAndALostConnectionAreMadeUpFor()
    {
        Open();
        Minimizes(9);
        // After a short absence the search leaves its channel once and enters it again, which
        // makes the second enterchannel. The dropped line below makes the third.
        Until(() => Asked("enterchannel") >= 2);
        Assert.Equal(1, Asked("quitchannel"));
        mServer.DropAll();
        Until(() => mSearch.aReconnect);
        Until(() => Asked("enterchannel") >= 3);
        Assert.Equal((0, GolfMatchingEState.EWaiting), (mBacks, mSearch.aCurEState));
    }

    /// <summary>A slow server's line is given up and comes back, over and over.</summary>
    [Fact]
    public void ASearchEndsHoweverOftenItsLineComesBack()
    {
        Open();
        // Eight rounds of ten seconds are far more than the 40 or so that a search lasts. Were the
        // limit to start anew with each line, the loop would run out with mBacks still at 0.
        for (var asked = 1; asked <= 8 && mBacks == 0; asked++)
        {
            Pass(10);
            mNetwork.vCenterIOClient.StopNetwork(true);
            Until(() => Asked("enterchannel") > asked || mBacks > 0, 0.05f);
        }
        Returns("no line lasted", 0);
    }

    /// <summary>The first time it may have been the network.</summary>
    [Fact]
    public void WithoutAServerTheSecondSearchLeadsToItsStart()
    {
        Open();
        mServer.Dispose();
        Until(() => mSearch.aReconnect);
        Returns("the server has gone", 25);
        // No server is left to hear the request, so Open mustn't wait for it. Closing the box
        // leads elsewhere than to the search's own way back, hence the 0 below.
        Open(false);
        Answer("Server_ErrorMsg_NoConnServer");
        Assert.Equal(0, mBacks);
    }

    /// <summary>The pairing crosses the wish to leave; then the room is asked for, entered, and the stage opens.</summary>
    [Fact]
    public void WhoIsFoundAtTheLastMomentIsMet()
    {
        Open();
        mFindsAtQuit = true;
        mSearch.OnClickExit();
        // Not so fast that the search has given up before the answer is there.
        Until(() => mSearch.aCurEState == GolfMatchingEState.EMatched, 0.001f);
        Until(() => Asked("gamesvrconnect") > 0, 0.05f);
        // Each message waits for the step before it: the room's address for the question, the play
        // summary for the "enter" that the client sends into the room.
        mServer.SendAll(Room);
        Until(() => mServer.CountFrames("\"enter\"") == 1);
        mServer.SendAll(SocketFrame.Event("playsummary", Wire.Members(new SocketResponsePlaySummary { vMatchInfo = Match })));
        Until(() => mSearch.Starts);
        Assert.Equal((0, GolfMatchingEState.EToStage), (mBacks, mSearch.aCurEState));
    }

    /// <summary>Nothing but a new start helps then.</summary>
    [Fact]
    public void WithoutARoomTheGameStartsAnew()
    {
        // This search ends in a logged error, which the test wants to read from Logged instead of
        // having it thrown out of the loop.
        Loop.ThrowErrors = false;
        Open();
        mServer.SendAll(Pairing);
        Until(() => mSearch.aCurEState == GolfMatchingEState.EMatched);
        Until(() => Logged.Contains("GolfMatching, URL is null"), 0.05f);
        // Reply has no answer to gamesvrconnect, so the question is repeated until the search
        // gives up after the fifteenth.
        Assert.Equal(15, Asked("gamesvrconnect"));
    }

    [Theory]
    [InlineData(0, 1, 0, 1), InlineData(0, 4, 0, 4), InlineData(0, 2003, 1, 20000), InlineData(0, 12001, 1, 20000), InlineData(0, 1005, 1, 10000), InlineData(3, 1005, 3, 3)]
    public void TheWishFollowsFromWhatWasChosen(int clanHole, int tour, int mode, int channel)
    {
        (GameUserData.main.aClanMatchPlayHole, GameUserData.main.aSelectedTour) = (clanHole, tour);
        // Tours 1 and 4 are their own channel in mode 0. Tours 2003 and 12001 become mode 1 with
        // channel 20000, 1005 becomes mode 1 with 10000. A chosen clan hole goes before the tour:
        // 3 with tour 1005 gives mode 3 and channel 3.
        Assert.Equal(new MatchWish((GAMEMODE)mode, channel), MatchWish.FromSession());
    }
}
