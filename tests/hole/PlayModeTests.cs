/*
 * Checks that the hole can be played under different play modes: one made up here, the shoot-out
 * after a draw, and the replay of a recorded shot. The made-up mode overrides what the hole asks
 * of a mode, such as start, wind, panels and end of turn, and its counter panel writes down the
 * calls it gets. The tests hand a mode to the stage or let the tour change it, then wait for the
 * hole to reach a state and compare what was recorded.
 */
namespace TeeSurge.Tests;

[Collection("Loop")]
public class PlayModeTests
{
    /// <summary>A kind of play that the game doesn't know: one putt, without wind, on a result screen of its own.</summary>
    sealed class OnePuttMode : PlayMode
    {
        /// <summary>
        /// Created at the first request and kept, so that repeated calls to GetResult give the same
        /// screen.
        /// </summary>
        public UIMatchResult? Screen;
        /// <summary>
        /// Null until a turn has ended, which is how the test knows that the putt is over.
        /// </summary>
        public bool? Holed;
        public Counter? Panel;

        /// <summary>
        /// The counter hangs below the upper panel before the base class joins, and is named
        /// nowhere else.
        /// </summary>
        public override void Join(StageDataBridge pBridge)
        {
            Panel = aView.vUIPanelUpper.Node.Add<Counter>();
            base.Join(pBridge);
        }

        public override Vector3? GetStart(GolfHole pGolfHole) => aView.GetPuttPlace(0);
        public override (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) => default;
        /// <summary>
        /// These two panels are refused, so the test expects their nodes to be inactive.
        /// </summary>
        public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIWindArrowButton);
        public override IUIMatchResultBase GetResult() => Screen ??= new Node("OnePutt").Add<UIMatchResult>();

        /// <summary>
        /// The result is noted first, then the tour gets a reset, which brings the next putt
        /// instead of the end of the match.
        /// </summary>
        public override void EndTurn(GolfHole pGolfHole, TurnMsg pEnd)
        {
            Holed = pGolfHole.aHoleIn;
            aTour.OnRecvMsg(new GolfResetMsg());
        }
    }

    /// <summary>A panel that no list names.</summary>
    sealed class Counter : Component, IStagePanel
    {
        public string Seen = "";
        public void BeginTurn(ViewGolfHole pHole) => Seen += "turn ";
        public void Show(ViewGolfHole pHole, bool pShow) => Seen += pShow ? "show " : "hide ";
    }

    [Fact]
    public void AnotherKindOfPlayIsOneClass()
    {
        var mode = new OnePuttMode();
        using var stage = new HoleStage(111, mode: mode);
        List<string> heard = [];
        // All three events are listened to, but the list expected below has no ended pull: a shot
        // released by the stage goes past the pad.
        stage.Hole.aEvents.PullEnded += end => heard.Add($"{end}");
        stage.Hole.aEvents.BallStruck += _ => heard.Add("struck");
        stage.Hole.aEvents.BallRested += _ => heard.Add("rested");
        stage.Until(() => stage.Hole.aEnableShot, "the putt");
        Assert.Equal((true, 0f, false, false), (stage.Hole.aPuttingShot, stage.Hole.aWindForce, stage.Hole.vUIEmoticonButton.Node.Active, stage.Hole.vUIWindArrowButton.Node.Active));
        stage.Release(stage.Hole.aCupPosition, 1000);
        stage.Until(() => mode.Holed != null, "the end of the putt", 60);
        stage.Until(() => stage.Hole.aEnableShot && !stage.Hole.aIsShot, "the next putt");
        // The first putt gives turn, show and hide, and the reset begins again with turn and show.
        // The space at the end belongs to the last call.
        Assert.Equal("turn show hide turn show ", mode.Panel!.Seen);
        Assert.Equal(["struck", "rested"], heard);
        Assert.Empty(stage.Errors);
    }

    /// <summary>A draw is neither won nor lost, but its shoot-out is.</summary>
    [Fact]
    public void AShootOutCountsAmongTheWinsInARow()
    {
        using var stage = new HoleStage(111, 2);
        stage.Until(() => stage.Hole.aEnableShot, "the first turn");
        var notice = AccountBindNoticeMgr.instance;
        // The row of wins is read back through a static method and outlives the stage, so it is
        // emptied before and after. One win is added to start from 1: the draw must leave it there
        // and the shoot-out raise it to 2.
        notice.ClearWinStreak();
        notice.AddWinStreak();
        stage.Tour.OnRecvMsg(new MatchResultMsg { aIsDraw = true, aRewardInfo = new() { [0] = new() { vIndex = 0 }, [1] = new() { vIndex = 1 } } });
        stage.Until(() => stage.Tour.aRecvMatchResult, "the draw");
        Assert.Equal(1, AccountBindNoticeMgr.LoadWinStreak());
        stage.Tour.StartShootOut();
        // The result is taken at once, without a stroke of the shoot-out being played.
        stage.Tour.aMode.TakeResult(stage.Tour.GetControlGolfHole());
        Assert.Equal((E_PLAY_MODE.ESHOOT_OUT, 2), (stage.Tour.aMode.aPlayMode, AccountBindNoticeMgr.LoadWinStreak()));
        notice.ClearWinStreak();
    }

    /// <summary>The ball comes to rest where it did, and nobody can join in.</summary>
    [Fact]
    public void ARecordedTeeShotIsShownAgain()
    {
        List<GolfBehaviour> record;
        Vector3 rest;
        using (var stage = new HoleStage(111))
        {
            stage.Until(() => stage.Hole.aEnableShot, "the first turn");
            // The path is already worked out when the ball is released, so its last point can be
            // read without waiting for the flight. The behaviours are copied into a list of their
            // own, as the stage is disposed of right after.
            stage.Release(stage.Hole.mTargetInfo!.aSimulationTargetPos, 1000);
            (record, rest) = ([.. stage.Golfer!.aRecord.aBehaviours], stage.Hole.aSplineInfo!.aPoints[^1]);
        }
        using var replay = new HoleStage(111, mode: new ReplayMode(new MatchMode()));
        GameUserData.main.aReplayInfo = new()
        {
            aMatchReplay = new() { aCourse = 11, aHole = 1, aPlayerShots = [0, 0], aGroundType = 1 },
            aMatchRecord = new() { aMatchInfo = new() { aChannel = 1, aMatchUsers = [new()] } }, aReplayBehaviour = record,
        };
        // The stage is started only once the recorded match is in place, since the replay takes
        // its shots from there.
        replay.Tour.aStageDataBridge.StartStage();
        replay.Until(() => replay.Hole.aIsShot, "the recorded shot", 60);
        Assert.False(replay.Hole.aIsControl || replay.Hole.vUIEmoticonButton.Node.Active);
        // Compared without tolerance: the replay must give the very same last point.
        Assert.Equal(rest, replay.Hole.aSplineInfo!.aPoints[^1]);
        replay.Until(() => replay.Hole.aGolfHole == null, "the end of the replay", 60);
        Assert.Empty(replay.Errors);
    }
}
