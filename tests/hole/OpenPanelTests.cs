/*
 * Opens, suspends and resumes the stage's panels on hole 212 and checks what is left on the
 * screen. One group covers touches and lost connections: PendingStage suspends play, ResumeStage
 * takes it up again, and the popup, the fade, the tips and the bags must follow. The other group
 * places labels and pictures from points in the world and measures where they end up. Each test
 * waits for an enabled shot first, except the one about the loading tips, which needs the time
 * before it.
 */
namespace TeeSurge.Tests;

/// <summary>No panel traps the golfer before the ball, and labels stay where they can be read.</summary>
[Collection("Loop")]
public class OpenPanelTests
{
    [Fact]
    public void ATouchBesideAnOpenPanelClosesItAndThenTheHandComes()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        var device = stage.Touchable();
        stage.ShowPad();
        stage.Step(0.5f);
        var hand = hole.vUIDragBall.vDragGuideAnim!;

        // These are the handlers for opening the spin panel, the emoticons and the setup, called
        // directly so that only the closing depends on a touch.
        Action[] openers = [hole.vUISetBallSpin.OnClickOpenSpinSetPanel, hole.vUIEmoticonButton.OnClickEmoticon, hole.vUIPanelUpper.OnClickSetup];
        foreach (var open in openers)
        {
            open();
            // Eight seconds are longer than the seven the hand is given below, so its absence here
            // is due to the open panel and not to a short wait.
            stage.Step(8);
            Assert.False(hand.Active);
            // The same point twice makes a tap without movement, beside the panel.
            stage.Touch(device, new(530, 1840), new(530, 1840), 0.05f);
            // The tap closes the panel but must not change the view as well.
            Assert.Equal(EViewType.EShot, hole.aViewType);
            stage.Until(() => hand.Active, "the hand", 7);
        }
        // None of the three taps may have struck the ball.
        Assert.False(hole.aIsShot);
    }

    /// <summary>The notice of the own connection is still closing then.</summary>
    [Fact]
    public void WhoComesBackIsToldThatTheOtherGolferIsAway()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        // The first argument tells whose connection it is: true for the own one, false below for
        // the other golfer's.
        hole.PendingStage(true, true);
        stage.Step(1);
        hole.ResumeStage();
        // Two frames only, so the first notice is still on its way out when the next one is asked
        // for.
        stage.Step(0.03f);
        Assert.True(hole.PendingStage(false, true));
        stage.Step(1);
        // A second later the closing of the first notice must not have taken the second with it.
        Assert.Equal((true, true), (hole.aPending, hole.vUIReconnectPopup.Node.Active));
        hole.ResumeStage();
        stage.Step(1);
        Assert.Equal((false, false), (hole.aPending, hole.vUIReconnectPopup.Node.Active));
    }

    /// <summary>Who closes his game while his ball flies is missed in the next turn, too, and play is suspended there.</summary>
    [Fact]
    public void ATurnThatBeginsWithoutTheOtherGolferSaysSo()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        hole.PendingStage(false, true);
        // Noted before the turn ends, so the wait below can't be met by the present turn.
        var turn = hole.aHoleSequence;
        // The ball stays where it is; only the turn changes.
        stage.EndTurn(hole.GetBallPosition());
        stage.Until(() => hole.aHoleSequence > turn && hole.aEnableShot, "the next turn");
        // Nobody called PendingStage again, so the suspension must have been carried over into the
        // new turn.
        Assert.Equal((true, true), (hole.aPending, hole.vUIReconnectPopup.Node.ActiveInTree));
        hole.ResumeStage();
        stage.Step(1);
        Assert.Equal((false, false), (hole.aPending, hole.vUIReconnectPopup.Node.ActiveInTree));
    }

    /// <summary>First his stroke has no answer, then his line is lost, while his ball still flies or after it.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void WhoseLineBreaksAfterHisStrokeSitsBeforeNoBlackScreen(bool flies)
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        // Play is suspended first without a lost line; the second argument becomes true only with
        // the loss.
        hole.PendingStage(true, false);
        if (flies) hole.PendingStage(true, true);
        // The fade comes after the loss in one case and before it in the other. Both orders have
        // to end with the popup up and the screen clear.
        hole.SetFade(true);
        if (!flies) hole.PendingStage(true, true);
        Assert.Equal((true, false), (hole.vUIReconnectPopup.Node.ActiveInTree, hole.vFadeScreen!.GetBool("Active")));
    }

    [Fact]
    public void WhoseTimeEndsWhileHisLineIsLostSitsBeforeNoBlackScreen()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        hole.PendingStage(true, true);
        // The turn runs out during the suspension, and the two seconds after it give a fade time
        // to show itself.
        hole.ForceTurnTimeOver();
        stage.Step(2);
        Assert.Equal((true, false), (hole.vUIReconnectPopup.Node.ActiveInTree, hole.vFadeScreen!.GetBool("Active")));
    }

    /// <summary>Before the first turn there is nothing else to see, and a slow computer takes long.</summary>
    [Theory, InlineData(true), InlineData(false)]
    public void TheTipsStayUntilTheOtherGolferHasLoadedTheHole(bool comes)
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        // True from the first frame, which the constructor of the stage has already played.
        Assert.True(hole.vLoadingToolTip!.aIsIn);
        hole.PendingStage(false, false);
        // The suspension is noted, but while the tips are up they stand in for the popup.
        Assert.Equal((true, false), (hole.vLoadingToolTip.Node.ActiveInTree, hole.vUIReconnectPopup.Node.Active));
        if (comes) hole.ResumeStage();
        // With the first turn the picture opens: who is away then is missed.
        stage.Until(() => !hole.vLoadingToolTip.aIsIn && hole.vLoadingToolTip.aEndFreeAnim, "the picture");
        stage.Step(0.2f);
        // The popup appears only now, and only if the other golfer is still away.
        Assert.Equal(!comes, hole.vUIReconnectPopup.Node.Active);
    }

    [Fact]
    public void AfterALostConnectionTheBagsAreClosedAndThePanelsBack()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        stage.Step(1);
        hole.vUIChangeClub.OnClickChangeClub();
        stage.Step(1);
        // Open bags hide the view button and the wind; the same three values must be reversed
        // after the connection returns.
        Assert.Equal((true, false, false), Shown());
        hole.PendingStage(true, true);
        stage.Step(1);
        hole.ResumeStage();
        stage.Step(1);
        // Nobody closed the bags by hand, so the interruption must have done it and brought the
        // two buttons back.
        Assert.Equal((false, true, true), Shown());

        (bool Bags, bool ViewButton, bool Wind) Shown() =>
            (hole.vUIChangeClub.vUIGolfBag.Node.Active, hole.vUIToggleViewButton.animControl.aActivate, hole.vUIWindArrowButton.animControl.aActivate);
    }

    /// <summary>Whose time runs out over his bags doesn't tell that he closes them.</summary>
    [Fact]
    public void TheOtherGolfersBagsAreGoneInTheNextTurn()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        var open = new GolfBagChangeMsg();
        open.SetChangeInfo(GolfBagChangeMsg.EChangeType.EOpen, 0);
        // Opened by a message, as the other golfer's bags are, and not by a click.
        hole.vUIChangeClub.OnRecvMsg(open);
        stage.Step(1);
        // Makes sure that they were open at all, or the last check would prove nothing.
        Assert.True(hole.vUIChangeClub.vUIGolfBag.Node.ActiveInTree);
        var turn = hole.aHoleSequence;
        // The turn ends without a message that closes the bags.
        stage.EndTurn(hole.GetBallPosition());
        stage.Until(() => hole.aHoleSequence > turn && hole.aEnableShot, "the next turn");
        Assert.False(hole.vUIChangeClub.vUIGolfBag.Node.ActiveInTree);
    }

    [Fact]
    public void LabelsOfTheMarkerStayInThePictureAndApart()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        stage.Step(1);
        var camera = hole.vStageCamControl.mainCam;
        var wind = Assert.NotNull(hole.vUIWindArrowButton.aReach);
        // The alert has a lower edge only while it is active, so it is switched on before it is
        // measured.
        Assert.Null(hole.vUITurnAlertMsg.aLowerEdge);
        hole.vUITurnAlertMsg.SetActive(true);
        var alert = Assert.NotNull(hole.vUITurnAlertMsg.aLowerEdge);
        // Without the alert the labels may reach up to 620; in the second pass they must stay
        // below its edge.
        foreach (var isOther in (bool[])[false, true])
        {
            foreach (var label in (StageTag[])[hole.vUIStageClubInfo, hole.vUIStageYardGuage]) label.LeaveRoom(wind, isOther ? alert : null);
            // The grid of 18 by 21 points goes past the picture of 1080 by 1920 on all sides, as a
            // marker may lie outside it.
            for (var x = -300; x <= 1400; x += 100)
                for (var y = -200; y <= 2100; y += 115) Look(x, y, isOther ? alert : 620);
        }

        void Look(int x, int y, float top)
        {
            var ray = camera.ScreenRay(new(x, y));
            // A point 100 along the ray through a pixel lies behind that pixel, so the marker is
            // asked to appear exactly there.
            var place = ray.From + ray.Direction * 100;
            hole.vUIStageClubInfo.SetMarkerPos(place);
            hole.vUIStageYardGuage.SetMarkerPos(place);
            // Both labels must have their places first, since the one is moved with regard to the
            // other.
            hole.vUIStageClubInfo.StayClearOf(hole.vUIStageYardGuage);
            Area club = Seen(hole.vUIStageClubInfo), yards = Seen(hole.vUIStageYardGuage), both = club.Intersect(yards);
            Assert.True(both.Width * both.Height < 1, $"{x}, {y}: {club} over {yards}");
            foreach (var area in new[] { club, yards })
            {
                // Half a unit is allowed for rounding at the edges.
                Assert.True(area.X >= -516.5f && area.Right <= 516.5f && area.Y >= -740.5f && area.Top <= top + 0.5f, $"{x}, {y}: {area}");
                // This fails only for a label that begins left of the wind's area and also reaches
                // up to its lower edge.
                Assert.True(area.X > wind.X - 0.5f || area.Top < wind.Y, $"{x}, {y}: {area} over the wind, {wind}");
            }
        }

        static Area Seen(StageTag label)
        {
            // Adds the root's place, the box's place within it and the box's own area, to compare
            // labels with each other and with the wind.
            var (at, tag, area) = (label.root.Node.LocalPosition, label.box.Node.LocalPosition, label.box.Local);
            return new(at.X + tag.X + area.X, at.Y + tag.Y + area.Y, area.Width, area.Height);
        }
    }

    [Fact]
    public void AGolfersPictureStaysAtTheBallInEveryFrame()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        var (picture, camera) = (hole.vUIStageFieldAvatar, hole.vStageCamControl.mainCam);
        foreach (var y in (int[])[150, 960, 1800])
        {
            var ray = camera.ScreenRay(new(540, y));
            // The second round sets the same place again, and the picture must not drift from
            // where the first one put it.
            for (var frame = 0; frame < 2; frame++)
            {
                picture.SetMarkerPos(ray.From + ray.Direction * 100);
                // Positions count from the middle of the picture: 150 gives -810, 960 gives 0 and
                // 1800 gives 840, within 1.
                Assert.Equal(y - 960, picture.root.Node.LocalPosition.Y, 1f);
            }
        }

        var other = hole.vUIStageFieldOtherAvatar;
        foreach (var across in (int[])[-40, 0, 40, 300])
        {
            picture.root.Node.LocalPosition = default;
            other.root.Node.LocalPosition = new(across, 20, 0);
            picture.StandBeside(other);
            var apart = Vector3.Distance(picture.root.Node.LocalPosition, other.root.Node.LocalPosition);
            // Pictures that are 40 or less apart sideways are moved until 84 to 100 lie between
            // them. At 300 there is room enough, and the other one keeps its place across.
            Assert.True(across == 300 ? other.root.Node.LocalPosition.X == 300 : apart is > 84 and < 100, $"{across}: {apart}");
        }
    }

    /// <summary>It fades while somebody aims beyond the club's reach, and a turn may end there.</summary>
    [Fact]
    public void TheClubsLabelIsClearWhenATurnOpens()
    {
        using var stage = new HoleStage(212);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        // Sets the faded state directly, in place of an aim beyond the club's reach.
        hole.vUIStageClubInfo.SetCanvasAlpha(0.5f);
        hole.StartPlay();
        // No frame is played in between, so StartPlay itself has to restore the label.
        Assert.Equal(1, hole.vUIStageClubInfo.masterCanvasGroup.Alpha);
    }
}
