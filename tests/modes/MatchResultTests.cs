/*
 * Plays the end of a two-player match on a HoleStage whose room is replaced by one that only notes
 * rematch, shoot-out and leaving. End hands the tour a result message and waits for the screen.
 * The tests then step the stage and read buttons, coins, boxes and the room's notes. The screen
 * tells its result in steps, so the seconds between two checks are part of what is tested. Index 0
 * is the player's own side, shown on the left.
 */
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge.Tests;

/// <summary>The end of a match on the real stage, with a room that only listens.</summary>
[Collection("Loop")]
public sealed class MatchResultTests : IDisposable
{
    sealed class Room : IGameRoom
    {
        public List<string> Sent { get; } = [];
        public bool IsConnected => true;
        public bool IsSpike => false;
        public bool IsGameSpike => false;
        public int SendQueueCount => 0;
        public void SendReady() { }
        public void SendPlayEvent(PlayEventData pEvent) { }
        public void SendCamera(CamEventData pEvent) { }
        public void SendShotPlayEnd() { }
        public void SendGiveup() { }
        public void SendWinningShotReady() => Sent.Add("shoot-out");
        public void SendRematch() => Sent.Add("rematch");
        public void SendMatchResultCache(string pMatchId) { }
        /// <summary>
        /// Whatever pReconnect says, the room counts as left, and nothing takes that back.
        /// </summary>
        public void Stop(bool pReconnect) => HasLeft = true;
        public bool HasLeft { get; private set; }
    }

    readonly HoleStage mStage = new(111, 2, true);
    readonly Room mRoom = new();

    public MatchResultTests()
    {
        mStage.Until(() => mStage.Hole.aGolfHole != null, "the first turn");
        // The room is exchanged only when the first turn has come, and before any result is sent,
        // so that the messages under test end up in mRoom.
        mStage.Tour.aRoom = mRoom;
        GameUserData.main.CreateDummyData();
        Own(100_000);
    }

    static void Own(int coins) => GameUserData.main.aProfile!.UpdateUserInfo(new() { aGSN = 1, aCoins = new() { aCoins = coins } });

    public void Dispose() => mStage.Dispose();

    UIMatchResult Screen => mStage.Hole.vUIMatchResult;
    MatchResultPage Page => Screen.Node.GetBelow<MatchResultPage>(true)!;

    /// <param name="winner">Whose index; below 0 for a draw.</param>
    void End(int winner, int givesUp = -1, float yards = 3)
    {
        // The winner gets 200 coins and 20 trophies, the loser no coins and 10 trophies less. With
        // a winner below 0 no index matches, so nobody wins and the trophies stay at 0.
        mStage.Tour.OnRecvMsg(new MatchResultMsg
        {
            aIsDraw = winner < 0, aAddEventCoin = 50, aAddTierPoint = 1,
            aRewardInfo = Enumerable.Range(0, 2).ToDictionary(i => i, i => new MatchResultMsg.UserRewardInfo
            {
                vIndex = i, vIsWin = i == winner, vIsGiveup = i == givesUp, vCoins = i == winner ? 200 : 0, vTrohpies = winner < 0 ? 0 : i == winner ? 20 : -10,
                vContainShotCount = true, vShotCount = 3, vContainRemainDistance = true, vRemainDistance = yards,
            }),
        });
        mStage.Until(Screen.GetActiveSelf, "the result");
    }

    /// <summary>
    /// Names the ways out that can really be seen, in a fixed order; a button below a hidden parent
    /// doesn't count. It needs all three nodes to exist.
    /// </summary>
    string Ways => string.Join(' ', new (string Name, Node? Node)[] { ("rematch", Page.vRematch), ("lobby", Page.vButtonToLobby), ("only-lobby", Page.vOnlyToLobby) }.Where(b => b.Node!.ActiveInTree).Select(b => b.Name));

    /// <summary>
    /// A win is worth 250: the winner's 200 coins and aAddEventCoin's 50. Both sides are sent with
    /// three shots, but the loser is shown with 4 and whoever gave up with a dash.
    /// </summary>
    [Theory]
    [InlineData(0, -1, "3 4", "rematch lobby", 250)]
    [InlineData(1, -1, "4 3", "rematch lobby", 0)]
    [InlineData(0, 1, "3 –", "only-lobby", 250)]
    [InlineData(1, 0, "– 3", "only-lobby", 0)]
    [InlineData(0, 0, "– 3", "only-lobby", 0)] // who gives up loses, whatever else is said
    public void EachEndOffersWhatFitsIt(int winner, int givesUp, string shots, string ways, int won)
    {
        End(winner, givesUp);
        // After 3.4 seconds the shots can be read but no way out is offered; three seconds later
        // the buttons are there.
        mStage.Step(3.4f);
        Assert.Equal("", Ways);
        Assert.Equal(shots, $"{Page.vLeftShot.vValue.Value} {Page.vRightShot.vValue.Value}");
        mStage.Step(3);
        Assert.Equal(ways, Ways);
        Assert.Equal(won, GameUserData.main.aTempCoin);
        Assert.Equal(won > 0, Page.vRewards is { Active: true });
    }

    [Fact]
    public void TheFirstWayOutWins()
    {
        End(0);
        Screen.OnClickRematch();
        // The second click must not send a second request.
        Screen.OnClickRematch();
        mStage.Step(1.2f);
        Assert.Equal(["rematch"], mRoom.Sent);
        var agreed = new RematchMsg();
        agreed.SetStatus([true, true]);
        mStage.Tour.OnRecvMsg(agreed);
        mStage.Step(2);
        Assert.Equal(["rematch"], mRoom.Sent); // the result is told to its end first
        mStage.Until(() => Page.vRightUser.vBubbleObj.Active, "the other one's answer");
        // The rematch was chosen first, so this click must take no lock. The room is left between
        // 0.9 and 1.1 seconds later.
        Screen.OnClickReturnToLobby();
        Assert.False(GameLock.GetInstance().aIsLock);
        mStage.Step(0.9f);
        Assert.False(mRoom.HasLeft);
        mStage.Step(0.2f);
        Assert.True(mRoom.HasLeft);
    }

    [Fact]
    public void WithoutCoinsForItARematchIsRefusedAndTheLobbyLeftOpen()
    {
        End(1);
        mStage.Step(6.5f);
        // One coin less than the tour's fee is the smallest lack that must be refused. Nothing may
        // reach the room then.
        Own(GameUserData.main.GetTourPrice(mStage.Tour.aTourInfo.aGolfTourSpec!).Fee - 1);
        Screen.OnClickRematch();
        mStage.Step(1.2f);
        Assert.Empty(mRoom.Sent);
        Assert.Equal(Words.Of("Rematch_Fail_Popup_Desc"), UIPopupComm.aOpenBox!.vText!.Value);
        Thread.Sleep(300); // a box hears no tap that was meant for what lay below
        UIPopupComm.aOpenBox.OnClickOk();
        // Closing the box is enough to start the way to the lobby; no further button is clicked.
        mStage.Until(() => mRoom.HasLeft, "the way to the lobby", 5);
    }

    /// <summary>The server refuses it to both.</summary>
    [Fact]
    public void WhoHasTheCoinsReadsThatTheOtherHasNot()
    {
        End(0);
        mStage.Step(6.5f);
        Screen.OnClickRematch();
        // The player still owns the 100,000 coins from the constructor, so the text has to speak
        // of the other one.
        Screen.RefuseRematch();
        Assert.Equal(Words.Of("Rematch_Fail_Other"), UIPopupComm.aOpenBox!.vText!.Value);
    }

    [Fact]
    public void ADrawLeadsToAShootOut()
    {
        End(-1);
        mStage.Step(3.4f);
        Assert.True(Screen.GetActiveSelf());
        // After a draw the button doesn't exist at all, so Ways, which expects its node, can't be
        // used here.
        Assert.Null(Page.vRematch);
        mStage.Step(0.5f);
        // Between 3.4 and 3.9 seconds the screen closes by itself, aInit goes back to false and
        // the tour changes to the shoot-out.
        Assert.Equal((false, false, true), (Screen.GetActiveSelf(), Screen.aInit, mStage.Tour.aMode is ShootOutMode));
        Assert.Equal(["shoot-out"], mRoom.Sent);
    }

    [Theory, InlineData(649.99f, true), InlineData(650, false)]
    public void ABallThatWasNeverStruckLiesAtTheTee(float yards, bool kept)
    {
        End(0, yards: yards);
        mStage.Step(0.2f);
        var shown = mStage.Tour.aGolfHoles[1].aRemainDistance;
        // A distance below 650 is kept as sent, so 649.99 stays. From 650 on it is replaced by
        // another one, which has to lie between 50 and 650.
        Assert.Equal(kept, shown == yards);
        Assert.InRange(shown, 50, 650);
    }

    [Fact]
    public void WhoNeverStrikesInAShootOutLiesAtTheTee()
    {
        mStage.Tour.aMode = new ShootOutMode(new MatchMode());
        // This message contains no remaining distance, yet the loser's hole must get one within
        // the same range.
        mStage.Tour.OnRecvMsg(new MatchResultMsg { aRewardInfo = Enumerable.Range(0, 2).ToDictionary(i => i, i => new MatchResultMsg.UserRewardInfo { vIndex = i, vIsWin = i == 0, vContainShotCount = true, vShotCount = 1 }) });
        mStage.Until(Screen.GetActiveSelf, "the result");
        mStage.Step(0.2f);
        Assert.InRange(mStage.Tour.aGolfHoles[1].aRemainDistance, 50, 650);
    }

    /// <summary>A match can end before anybody has seen the tips leave. The lobby waits until they cover the stage.</summary>
    [Fact]
    public void TipsThatWereHiddenComeInAgain()
    {
        var tips = mStage.Hole.vLoadingToolTip!;
        tips.Node.Active = true;
        tips.Cover();
        tips.Node.Active = false;
        // Hiding the node has to undo Cover. If aIsIn stayed true, the tips would seem to be in
        // place already when the lobby is chosen.
        Assert.False(tips.aIsIn);
        End(1);
        mStage.Step(6.5f);
        Screen.OnClickReturnToLobby();
        mStage.Step(0.1f);
        Assert.Equal((true, false), (tips.aIsIn, tips.aEndFreeAnim));
        mStage.Until(() => mRoom.HasLeft, "the way to the lobby", 5);
    }
}
