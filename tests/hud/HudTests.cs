/*
 * Checks the on-screen panels of a hole by opening a real stage and driving it with simulated
 * time. A test mostly gets its stage from Open, calls the handler that a button or message would
 * call, and advances the clock with Step before it reads nodes and texts, because panels animate
 * and react over frames. Stages are disposed at the end of the test, since the game behind them
 * keeps singletons such as GameLock and the tables. The score card and yard conversion tests need
 * no stage and work on bare objects.
 */
using static TeeSurge.CommunityLogic;

namespace TeeSurge.Tests;

/// <summary>The panels on the stage as the game opens it.</summary>
[Collection("Loop")]
public sealed class HudTests
{
    /// <summary>
    /// Waits until a shot may be played, then half a second more, so that a test starts from a
    /// panel at rest and not from the opening of the turn. The caller owns the stage and must
    /// dispose it.
    /// </summary>
    static HoleStage Open(int golfers = 1)
    {
        var stage = new HoleStage(111, golfers);
        stage.Until(() => stage.Hole.aEnableShot, "the first turn");
        stage.Step(0.5f);
        return stage;
    }

    /// <summary>
    /// Follows a spin from the finger through the panel's spinResult into the hole's mBallSpinInfo,
    /// then through a change of club and the closing of the panel.
    /// </summary>
    [Fact]
    public void SpinStaysWithinBallAndClubAndReachesTheHole()
    {
        using var stage = Open();
        var (hole, spin) = (stage.Hole, stage.Hole.vUISetBallSpin);
        spin.OnClickOpenSpinSetPanel();
        stage.Step(0.6f);
        Assert.True(spin.aIsOpen);
        Assert.False(hole.vUIToggleViewButton.aShow);
        // A finger near the pad's right edge.
        var pad = spin.inputArea;
        var finger = spin.Node.GetBelow<UISetBallSpinReciver>(true)!;
        // The touch lies 45% of the pad's width from its centre, which is 90% of the way to the
        // edge, and is already expected to count as full side spin.
        finger.PointerDown(new() { Position = Canvas.ToScreen(pad.Node, pad.Local.Center + new Vector2(pad.Whole.X * 0.45f, 0)) });
        finger.PointerUp(new());
        stage.Step(0.1f);
        Assert.Equal(new Vector2(1, 0), spin.spinResult);
        // Each axis is limited on its own: a touch far outside gives (1, -1), not a vector of
        // length 1.
        spin.Touch(new(9999, -9999));
        stage.Step(0.1f);
        Assert.Equal(new Vector2(1, -1), spin.spinResult);
        // Only the size is compared, so the signs that the hole uses for its own spin are left
        // open here.
        Assert.Equal(Vector2.One, Vector2.Abs(hole.mBallSpinInfo.aBallSpin));
        // The pointer's centre may travel half the pad less half the pointer, so its edge stays on
        // the pad. The length is measured, so even the corner value (1, -1) must be drawn within
        // that circle. The lower bound of 1 proves that the pointer left the centre.
        var room = spin.inputArea.Whole.X / 2 - spin.uIBallModel.pointerRect.Whole.X / 2;
        Assert.InRange(spin.uIBallModel.pointerRect.Position.Length(), 1, room + 0.01f);

        // A ball that can't curl takes the side spin away and leaves the rest.
        spin.mSample = (stage.Golfer!, GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetTourDefaultSpec((int)GolfClubSpec.ECLUB_TYPE.PUTTER, 0))!);
        spin.RecalcSpinValue(true);
        // The expectation is read from the club's spec, so it survives a change of the table: with
        // back spin above 0 the -1 stays, otherwise it becomes 0. The side part is expected to
        // stay 1 in both cases.
        var allowed = spin.mSample.Value.Club.aGolfClubSpec.aBackSpin > 0;
        Assert.Equal(new Vector2(1, allowed ? -1 : 0), spin.spinResult);
        spin.mSample = null;

        spin.OnClickClose();
        stage.Step(1);
        Assert.False(spin.aIsOpen);
        Assert.True(hole.vUIToggleViewButton.aShow);
        // Closing has to hang the ball model under the button's node again and give back the
        // GameLock; a lock left behind would outlast the panel.
        Assert.Equal(spin.posBallButton.Node, spin.uIBallModel.ballTransRoot.Parent);
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    [Fact]
    public void ReceivedSpinIsShownAndNotSentOn()
    {
        using var stage = Open();
        var spin = stage.Hole.vUISetBallSpin;
        // The NaN comes first to show that it leaves no trace: had it stuck, the comparison with 0
        // below would be false. The second value is beyond the range of 1 sideways and still has
        // to move the pointer to the right.
        spin.SyncBallSpin(new(float.NaN, 0));
        spin.SyncBallSpin(new(5, 0.5f));
        stage.Step(0.1f);
        Assert.Equal(Vector2.Zero, spin.spinResult);
        Assert.True(spin.uIBallModel.pointerRect.Position.X > 0);
        // A received spin is for display only. If it reached spinResult or the hole's spin info,
        // the golfer's own shot would take it over.
        Assert.Equal(Vector2.Zero, stage.Hole.mBallSpinInfo.aBallSpin);
    }

    [Fact]
    public void MarksFollowTheStrokes()
    {
        using var stage = Open();
        var main = stage.Hole.vUIPanelUpper.vShotMainInfo;
        // Five marks show one block of strokes, 1 to 5 or 6 to 10. Turn 7 gives first 6 and index
        // 1, the mark reading 7. Turn 12 is past the last block and stays on index 4, the mark
        // reading 10. The final entry goes back from 12 to 2, so the block must also change
        // downwards.
        foreach (var (turn, first, current) in ((int, int, int)[])[(1, 1, 0), (5, 1, 4), (6, 6, 0), (7, 6, 1), (12, 6, 4), (2, 1, 1)])
        {
            stage.Golfer!.SetTurnCount(turn);
            main.UpdateMainInfo(null, stage.Golfer, false);
            Assert.Equal(Enumerable.Range(first, 5).Select(n => n.ToString()), main.vTextShot.Select(t => t.Value));
            Assert.Equal(main.vImageShot[current].Node.LocalPosition, main.vHighlight.Node.LocalPosition);
        }
    }

    [Fact]
    public void TheLastTenSecondsLookDifferent()
    {
        using var stage = Open();
        var panel = stage.Hole.vUIPanelUpper;
        (bool Warns, string Text) Look(float time)
        {
            panel.UpdateTimer(time, time / 30);
            return (panel.vShotTimer.vTimers[1].vObj.Active, panel.vShotTimer.vTimers[1].vTime!.Value);
        }
        Assert.False(Look(11).Warns);
        // Seconds are cut, not rounded: 10.99 reads 10 and already warns, while 11 doesn't. At 0
        // the warning is still on.
        Assert.Equal((true, "10"), Look(10.99f));
        Assert.Equal((true, "0"), Look(0));
    }

    /// <summary>Another golfer's distance may have lost a thousandth on its way.</summary>
    [Fact]
    public void TheWayToThePinReadsAsInTheResult()
    {
        using var stage = Open();
        var meter = stage.Hole.aViewGolfBall.vUIStageYardMeter;
        // Two places are shown and rounded: 10.669 becomes 10.67, where cutting would give 10.66.
        // Only the start is compared, so the text may go on after the unit.
        meter.SetRemainYard(10.669f);
        Assert.StartsWith("10.67yd", meter.yardText.Value);
    }

    [Fact]
    public void GolfersKeepTheirSidesAndOneAloneHasNoOpponent()
    {
        // The using has its own statement, so the first stage is gone before the second one opens.
        using (var alone = Open()) Assert.False(alone.Hole.vUIPanelUpper.vRightGolter.vObj.Active);
        using var stage = new HoleStage(111, 2, true);
        stage.Until(() => stage.Hole.aEnableShot, "the first turn");
        var panel = stage.Hole.vUIPanelUpper;
        Assert.Equal(0, panel.vLeftGolfer.mGolfHole!.aGolfer.aIndex);
        Assert.Equal(Golfer.ECONTROL_TYPE.BOT, panel.vRightGolter.mGolfHole!.aControlType);
        Assert.True(panel is { vLeftGolfer.vBGBlue.Node.Active: true, vRightGolter.vBGRed.Node.Active: true, vRightGolter.vObj.Active: true });
    }

    /// <summary>
    /// Sends three emoticons at once and expects them one by one, then checks that a display broken
    /// off halfway doesn't hold up the queue.
    /// </summary>
    [Fact]
    public void EmoticonsAreShownOneAfterTheOther()
    {
        using var stage = Open();
        stage.Step(1);
        var panel = stage.Hole.vUIPanelUpper;
        var bubble = panel.vLeftGolfer.vEmoticon;
        foreach (var code in (int[])[1001, 2001, 1002]) panel.OnRecvEmoticon(0, code);
        List<string> shown = [];
        // Twelve seconds at 60 frames, sampled after each frame, leave time for the three bubbles.
        for (var i = 0; i < 60 * 12; i++)
        {
            stage.Step(1 / 60f);
            var now = bubble.vIconBubble.Active ? "picture" : bubble.vTextBubble.Active ? "text" : "";
            // Only changes are noted. An empty frame at the start or end is trimmed away below,
            // but one between two bubbles would leave a double space and fail the comparison, so
            // they have to follow each other directly.
            if (shown.Count == 0 || shown[^1] != now) shown.Add(now);
        }
        Assert.Equal("picture text picture", string.Join(' ', shown).Trim());

        // Cut off with its panel it doesn't block the next one.
        panel.OnRecvEmoticon(0, 1001);
        stage.Step(0.5f);
        // Switching the panel off and on in the middle of the first bubble cuts its display short.
        // The text sent afterwards must show within 0.1 seconds; if the panel still believed the
        // picture to be running, it would wait.
        panel.Node.Active = false;
        panel.Node.Active = true;
        panel.OnRecvEmoticon(0, 2001);
        stage.Step(0.1f);
        Assert.True(bubble.vTextBubble.Active);
    }

    /// <summary>The golfers' plates are away then, but the button to speak isn't.</summary>
    [Fact]
    public void WhatIsSaidWhileTheBallFliesIsSeen()
    {
        using var stage = Open();
        var panel = stage.Hole.vUIPanelUpper;
        panel.PanelOnOff(false);
        // The panel gets a second to finish going away, so that the bubble isn't seen merely
        // because the plates are still leaving.
        stage.Step(1);
        panel.OnRecvEmoticon(0, 1001);
        stage.Step(0.5f);
        Assert.True(Sight.IsShown(panel.vLeftGolfer.vEmoticon.vIconBubble));
    }

    /// <summary>On the green the clock stands aside, where one's own bubble hangs otherwise.</summary>
    [Theory, InlineData(CourseTag.Fairway), InlineData(CourseTag.Greens)]
    public void WhoeverSpeaksStillSeesTheTime(CourseTag ground)
    {
        using var stage = Open();
        var turn = stage.Hole.aHoleSequence;
        stage.EndTurn(ShotPictureTests.Find(stage.Hole.aCupPosition, 9, ground));
        // The sequence is compared too, because a shot may still be enabled from the old turn and
        // the wait would end at once.
        stage.Until(() => stage.Hole.aEnableShot && stage.Hole.aHoleSequence > turn, "the turn from there");
        stage.Step(1);
        var panel = stage.Hole.vUIPanelUpper;
        panel.OnRecvEmoticon(0, 2001);
        stage.Step(0.5f);
        Area bubble = OnScreen(panel.vLeftGolfer.vEmoticon.Node), clock = OnScreen(panel.vShotTimer.vObj);
        Assert.True(panel.vLeftGolfer.vEmoticon.vTextBubble.Active);
        // Zero width or zero height means that the two at most touch. The areas go into the
        // failure message, as true or false alone wouldn't show which one is in the way.
        Assert.True(bubble.Intersect(clock) is { Width: 0 } or { Height: 0 }, $"{bubble} and {clock}");
    }

    /// <summary>
    /// Takes the low corner through Canvas.ToScreen and keeps the node's own width and height, so
    /// the result fits where one canvas unit is one screen unit. The node must have a Rect.
    /// </summary>
    static Area OnScreen(Node node)
    {
        var area = node.Rect!.Local;
        var low = Canvas.ToScreen(node, new(area.X, area.Y));
        return new(low.X, low.Y, area.Width, area.Height);
    }

    /// <summary>
    /// With three lines, the third starts at 4 seconds: the distance is still hidden at 3.9 and
    /// shown at 4.2. The intro is still running at 6.8 and over at 7.2, so the last line stays a
    /// little longer than two seconds.
    /// </summary>
    [Fact]
    public void TheIntroTakesTwoSecondsALine()
    {
        using var stage = Open();
        var intro = stage.Hole.vUIIntro;
        intro.Node.Active = true;
        var bunker = GolfGroundSpecTable.get.GetSpec((int)GolfGroundSpec.EGROUND_TYPE.Bunker)!;
        intro.Run(intro.Init([new("a"), new("b"), new("c")], 100, 3, true, bunker));
        Assert.False(intro.aEndAnimate);
        stage.Step(3.9f);
        Assert.False(intro.vStageDistance.Node.Active);
        stage.Step(0.3f);
        Assert.True(intro.vStageDistance.Node.Active);
        // The resistance is kept in thousandths, so dividing by 10 gives percent: 250 reads 25%.
        Assert.Equal($"{bunker.aPowerResistanceMilli / 10}%", intro.vDamageValue.Value);
        stage.Step(2.6f);
        Assert.False(intro.aEndAnimate);
        stage.Step(0.4f);
        Assert.True(intro.aEndAnimate);
    }

    [Fact]
    public void AnotherBagIsTakenAtTheTee()
    {
        using var stage = Open();
        var (hole, golfer, change) = (stage.Hole, stage.Golfer!.aGolfer, stage.Hole.vUIChangeClub);
        // Slot 2 gets the bag already in use, so the change shows in the slot number alone and
        // needs no second set of clubs.
        golfer.aGolfBagDict[2] = golfer.aGolfBagDict[golfer.aCurrentBagSlot];
        change.OnClickChangeClub();
        stage.Step(0.5f);
        Assert.True(change.vUIGolfBag.vUIAnimControl.aActivate);
        Assert.False(hole.vUIToggleViewButton.aShow);
        change.vUIGolfBag.OnChangeClub(2);
        stage.Step(0.1f);
        Assert.Equal((2, "2"), (golfer.aCurrentBagSlot, change.vTextSlot.Value));
        change.OnClickCloseChangeClub();
        stage.Step(1);
        Assert.False(change.vUIGolfBag.Node.Active);
        Assert.True(hole.vUIToggleViewButton.aShow);
    }

    [Fact]
    public void AnotherBallIsAskedForWhenTheLastOneIsGone()
    {
        const int used = 2002;
        using var stage = Open();
        var (hole, golfer) = (stage.Hole, stage.Golfer!.aGolfer);
        // The ball is created with 0 as its second argument and made the current one, which has
        // StartPlay open the choice of balls.
        golfer.aGolfCustomBalls[used] = GolfCustomBall.GetInstance(used, 0)!;
        golfer.SetBallCode(used);
        hole.StartPlay();
        stage.Step(0.5f);
        Assert.True(hole.vUIChangeBall.Node.Active);
        // ToDictionary throws on a repeated key, so this also fails if a ball is offered on two
        // cards.
        var cards = hole.vUIChangeBall.Node.AllBelow<GolfBagBallItem>().ToDictionary(card => card.aGolfCustomBall!.aBallCode);
        // Choosing the used-up ball must leave the panel open; only one that can be played closes
        // it and becomes the current ball.
        cards[used].OnClickBall();
        stage.Step(0.1f);
        Assert.True(hole.vUIChangeBall.Node.Active);
        cards[GolfCustomBall.cDefaultBall].OnClickBall();
        stage.Step(0.5f);
        Assert.False(hole.vUIChangeBall.Node.Active);
        Assert.Equal(GolfCustomBall.cDefaultBall, golfer.aCurrentBallCode);
        Assert.False(GameLock.GetInstance().aIsLock);
    }

    [Fact]
    public void ATwoSidedSliderTellsThePlayerFromCode()
    {
        using var stage = Open();
        var slider = stage.Hole.vUISetBallSpin.vSideSpinSlider;
        List<(bool, float)> told = [];
        slider.vSourceSize = 300;
        // The third argument makes the slider two-sided with limits 0.5 and 1. Half the source
        // size, 150, stands for a full side, so the fills are 75 and 150 wide and the handle
        // covers both with 225. It reaches from -75 to 150, which puts its middle at 225 / 2 - 75
        // = 37.5.
        slider.InitSlider(0.5f, 1, true, (user, value) => told.Add((user, value)));
        Assert.Empty(told);
        Assert.Equal([75, 150, 225], [slider.vFillSlider[0].vSlider.Node.Rect!.Size.X, slider.vFillSlider[1].vSlider.Node.Rect!.Size.X, slider.vHandleSlider.vSlider.Node.Rect!.Size.X]);
        Assert.Equal(225 / 2f - 75, slider.vHandleSlider.vSlider.Node.Rect!.Position.X);
        slider.UpdateValue(-0.2f);
        slider.UpdateValue(-0.2f);
        slider.vHandleSlider.vSlider.Value = 0.4f;
        // UpdateValue reports false as the user flag, and repeating the same value reports
        // nothing. Setting the handle's own slider, as a finger does, reports true. Crossing zero
        // empties the negative fill.
        Assert.Equal([(false, -0.2f), (true, 0.4f)], told);
        Assert.Equal((0, 0.4f), (slider.vFillSlider[0].vSlider.Value, slider.vFillSlider[1].vSlider.Value));
    }

    [Fact]
    public void GivingUpTellsWhatWillBeWritten()
    {
        using var stage = Open();
        var hole = stage.Golfer!;
        foreach (var turn in (int[])[1, 4, 8])
        {
            hole.SetTurnCount(turn);
            var strokes = MatchRules.ForfeitStrokes(hole.aGolfRule.aPar, turn);
            var over = strokes - hole.aGolfRule.aPar;
            // Up to three over par the text is the triple bogey's; from four on it is a number
            // such as +4.
            Assert.Equal(over > 3 ? $"+{over}" : LocalizingTable.get.GetLocalizingText("HoleInType_TripleBogey"), UISettingForfeit.GetScoreText(hole));
        }
        var tour = stage.Tour.aTourInfo;
        var fee = tour.aGolfTourSpec!.aEntryFee;
        var events = hole.aGolfer.aUserGameEventList.aUserEventList;
        events.Add(new() { event_type = GameNetworkProtocol.eUSER_GAME_EVENT_TYPE.TOUR_FEE, value = 30, channel_list = [0] });
        // The discount is cut to a whole number before it is taken off: a fee of 99 gives 29 off
        // and leaves 70.
        Assert.Equal(fee - (int)(fee * 0.3f), UISettingForfeit.GetFee(tour, hole));
        // An event listed for another tour's number leaves the fee whole.
        events[0].channel_list = [tour.aTourNo + 1];
        Assert.Equal(fee, UISettingForfeit.GetFee(tour, hole));
    }

    /// <summary>The clan's card knows no score of a hole that was given up.</summary>
    [Fact]
    public void GivingUpAHoleForTheClanLeavesItUnplayed()
    {
        using var stage = Open();
        // Must be set before ActivePopup, which fills the texts for the kind of match.
        stage.Tour.aTourInfo = new() { aMatchClanBattle = new(6, 4, 408) };
        var popup = stage.Hole.vUIPanelUpper.vPopupForfeit;
        popup.ActivePopup();
        Assert.Equal("Not played", popup.vTextPar.Value);
        Assert.False(popup.vTextGold.Node.ActiveInTree);
    }

    /// <summary>One can read to its end what decides a shoot-out, also while the golfers speak.</summary>
    [Theory, InlineData(0), InlineData(19.47f), InlineData(288.88f)]
    public void TheRestOfAShootOutFitsTheScreen(float yards)
    {
        using var stage = Open();
        var meter = stage.Hole.aViewGolfBall.vUIStageYardMeter;
        meter.SetRemainYard(yards);
        // The distance between the first and last character position is the width of the text. The
        // lower bound of 1 rules out an empty one.
        Assert.InRange(meter.yardText.CharacterX[^1] - meter.yardText.CharacterX[0], 1, meter.Node.Rect!.Whole.X);
        var panel = stage.Hole.vUIPanelUpper;
        foreach (var golfer in (GolferInfo[])[panel.vLeftGolfer, panel.vRightGolter])
            Assert.True(OnScreen(golfer.vEmoticon.Node).Intersect(OnScreen(meter.Node)) is { Width: 0 } or { Height: 0 });
    }

    /// <summary>
    /// Separates the use in this turn from the uses counted against the limit, and tells the cases
    /// apart by the message shown.
    /// </summary>
    [Fact]
    public void AGuideIsSpentOnceATurnAndWithinTheLimit()
    {
        using var stage = Open();
        var (guide, user) = (stage.Hole.vUIShotGuideButton, GameUserData.main);
        // Clicks twice, as an impatient player would, and returns the message. The text is emptied
        // first, so that an old one can't pass for an answer.
        string Tap()
        {
            guide.vMsgText.Value = "";
            guide.OnClickUseShotGuide();
            guide.OnClickUseShotGuide();
            stage.Step(0.1f);
            return guide.vMsgText.Value;
        }
        static string Text(int number) => LocalizingTable.get.GetLocalizingText($"shot_guide_be_Info_text0{number}");

        // Without a server the limit isn't 0.
        user.aServerCommonSpecDict.Remove("shot_guide_max_use_count");
        user.aGolfShotGuide = new(0, 0);
        Assert.Equal(Text(2), Tap());
        // The button shows the smaller of the tickets owned and the uses left. With the server's
        // entry removed the limit is 3, so 9 tickets read 3.
        foreach (var (owned, left) in new[] { (0, "0"), (2, "2"), (9, "3") })
        {
            user.aGolfShotGuide = new(owned, 0);
            guide.UpdateTicket(0);
            Assert.Equal(left, guide.vUseCount.Value);
        }
        user.aServerCommonSpecDict["shot_guide_max_use_count"] = 1;
        user.aGolfShotGuide = new(5, 0);
        guide.CheckUpdateButton(new MatchMode(), false);
        Assert.Equal(Text(1), Tap());
        Assert.Equal((1, true), (guide.aUseTicketCount, guide.aIsUseTIcket));
        // Clears the use of this turn but not the count. With the limit at 1 the next tap gets the
        // limit's message and spends nothing.
        guide.SetInterUseTicketThisTurn(false);
        Assert.Equal(Text(4), Tap());
        Assert.Equal(1, guide.aUseTicketCount);

        // A shot hides the button while it still talks.
        stage.Step(0.5f);
        guide.SetActiveObj(false);
        stage.Step(0.1f);
        guide.SetActiveObj(true);
        var message = guide.vMsgAnimControl.Node;
        for (var frame = 0; frame < 20; frame++)
        {
            stage.Step(1 / 60f);
            // The message was cut off together with its button. For a third of a second after the
            // return it may not flash up again: it has to be inactive or scaled to nothing.
            Assert.False(message.ActiveInTree && message.Child("AnimRoot")!.LocalScale.X > 0);
        }
        guide.SetInterUseTicketThisTurn(false);
        Assert.Equal(Text(4), Tap());
        stage.Step(0.5f);
        Assert.True(message.ActiveInTree && message.Child("AnimRoot")!.LocalScale.X == 1);
    }

    [Fact]
    public void AScoreCardKeepsAnEmptyCellForTheNextHole()
    {
        Loop.Reset();
        // The card is built under an inactive root and switched on only when its cells and
        // highlights are in place, so that nothing runs on a half-filled card.
        var root = new Node("Card") { Active = false };
        var card = root.Add<UIScoreCard>();
        for (var i = 0; i < 18; i++)
        {
            var cell = new Node($"Cell{i}", root).Add<ChampionShipScoreCardItem>();
            (cell.vScore, cell.vBG, cell.vBGCurrent) = (new Node("Score", cell.Node).Add<Text>(), new Node("BG", cell.Node).Add<Image>(), new Node("Current", cell.Node).Add<Image>());
            card.vScoreCardItems.Add(cell);
        }
        card.vScoreHighlight.AddRange([new() { vObj = new Node("First", root) }, new() { vObj = new Node("Second", root) }]);
        root.Active = true;
        // Nine scores on 18 cells: the total is -1 + 1 - 2 = -2, the second half is highlighted
        // and cell 9 is marked as next. A score other than par, such as the first, gets a
        // background; a 0 gets none.
        card.SetScoreCard([-1, 0, 1, 0, -2, 0, 0, 0, 0]);
        Assert.Equal((-2, 1, true), (card.aTotal, card.vScoreHighlight.IndexOf(card.aScoreHighlight!), card.vScoreCardItems[9].vBGCurrent!.Node.Active));
        Assert.Equal((true, false), (card.vScoreCardItems[0].vBG.Node.Active, card.vScoreCardItems[1].vBG.Node.Active));
        card.SetScoreCard(new int[18]);
        // The 18 zeros leave the total at -2 and don't reset it to 0.
        Assert.Equal(-2, card.aTotal);
        card.SetScoreCard(["x", "0"], false);
        // Text that is no number is shown as a dash.
        Assert.Equal(("-", "0"), (card.vScoreCardItems[0].vScore.Value, card.vScoreCardItems[1].vScore.Value));
        Loop.Reset();
    }

    /// <summary>
    /// The target lies 50 higher, which must not count. A metre is about 1.0936 yards, so 100 give
    /// 109.36, read as 109.4, and 1 gives 1.09: the longer way keeps one decimal, the shorter two.
    /// </summary>
    [Theory]
    [InlineData(100, 109.4)]
    [InlineData(1, 1.09)]
    public void ShotsAreMeasuredOverGround(float meters, float yards)
    {
        Assert.Equal(yards, FuncUIMatchResult.GetInstance().GetYards(default, new(meters, 50, 0), 100), 0.001);
        // A value outside the enum gives an empty text and doesn't throw.
        Assert.Equal("", UIPanelUpper.GetHoleInTypeStringClanMatch((GolfScore)99));
    }
}
