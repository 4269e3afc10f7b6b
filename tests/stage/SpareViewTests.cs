/*
 * Tries single views, markers, texts and clocks directly, each test with its own small setting.
 * Tests of the camera use a CameraStage, tests that need a running turn use a HoleStage and wait
 * until a shot is enabled, and the rest put bare nodes together. Those that work on the loop
 * without a stage reset it before and after, because it is static. The shared collection keeps
 * them from running beside other tests that use the same loop.
 */
namespace TeeSurge.Tests;

/// <summary>Views and moves of the stage that no kind of play asks for yet.</summary>
[Collection("Loop")]
public sealed class SpareViewTests
{
    [Fact]
    public void AViewThatIsThereAtOnceIsTheOneThatAWayLeadsTo()
    {
        using var stage = new CameraStage("111");
        var (rig, aim) = (stage.Rig, stage.On(stage.Tee.X, stage.Tee.Z + 200));
        stage.Aim(stage.Tee, aim, false);
        var behind = stage.Eye;
        rig.InitCamPos(StageCamControl.CamState.FlyCam);
        // Aim took 0.6 s to reach the view behind the ball. The direct calls get about three
        // frames, too few for a gradual move to pass as a jump.
        stage.Wait(0.05f);
        var above = stage.Eye;
        rig.SetAimCamDirect(false);
        stage.Wait(0.05f);
        Near(behind, stage.Eye);
        rig.SetFlyCamDirect(true);
        stage.Wait(0.05f);
        Near(above, stage.Eye);
        Assert.Equal(StageCamControl.CamState.FlyCam, rig.currentState);

        stage.Aim(stage.On(stage.Cup.X, stage.Cup.Z - 6), stage.Cup, true);
        var putt = stage.Eye;
        // InitCamPos sets the putting camera back to its beginning. SetPuttingCam must then give
        // the view that Aim reached after 1.6 s, without a single frame in between.
        rig.InitCamPos(StageCamControl.CamState.PuttingCam);
        rig.SetPuttingCam();
        Near(putt, stage.Eye);
        Assert.True(stage.SeesBall);

        static void Near(Vector3 one, Vector3 other) => Assert.True(Vector3.Distance(one, other) < 0.1f, $"{one}, {other}");
    }

    [Fact]
    public void FromHigherUpOneLooksDownMoreSteeply()
    {
        using var stage = new CameraStage("111");
        stage.Aim(stage.Tee, stage.On(stage.Tee.X, stage.Tee.Z + 200), false);
        stage.Rig.InitCamPos(StageCamControl.CamState.FlyCam);
        var root = stage.Rig.camMoveRoot.Position;
        var begun = stage.Rig.camPitchRoot.LocalAngles.X;
        Assert.Equal(begun, Pitch(0), 0.5f);
        Assert.True(Pitch(80) > begun + 3);
        Assert.True(Pitch(-30) < begun - 1);

        // Sets the height from the remembered root, so that calls don't add up, and repeats the
        // control for 60 frames to let the angle settle. A larger X angle looks further down.
        float Pitch(float up)
        {
            stage.Rig.camMoveRoot.Position = root + new Vector3(0, up, 0);
            for (var i = 0; i < 60; i++)
            {
                stage.Rig.CamPitchControlByInput(1);
                Loop.Step(1 / 60f);
            }
            return stage.Rig.camPitchRoot.LocalAngles.X;
        }
    }

    [Fact]
    public void ALongDrivesFlagIsVisited()
    {
        using var stage = new CameraStage("111");
        stage.Aim(stage.Tee, stage.On(stage.Tee.X, stage.Tee.Z + 200), false);
        stage.Rig.SetLongDriverAimEvent();
        stage.Wait(2.2f);
        Assert.True(stage.Sees(stage.Cup) && Vector3.Distance(stage.Eye, stage.Cup) < 25);
    }

    [Fact]
    public void TheViewOfAnotherDeviceIsTakenOver()
    {
        using var stage = new HoleStage(112);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        var aim = hole.vUIStageAimMarker.moveRoot.Position + new Vector3(-6, 0, -10);
        hole.Run(hole.UpdateSync(new(0.5f, -1), (int)EViewType.EShot, aim));
        stage.Step(2);
        Assert.Equal(EViewType.EShot, hole.aViewType);
        Assert.Empty(stage.Errors);
    }

    [Fact]
    public void TheMarkerTremblesWhenTheFingerAsksForTooMuch()
    {
        using var stage = new HoleStage(112);
        var hole = stage.Hole;
        stage.Until(() => hole.aEnableShot, "the turn");
        var marker = hole.vUIStageAimMarker;
        var aim = marker.moveRoot.Position;
        Assert.Equal(0, Spread(aim), 3);
        // The finger lies five times as far from the ball as the aim does. The marker must then
        // shake by at least 0.1, and the call after this one proves that it comes to rest once the
        // finger is back.
        Assert.InRange(Spread(hole.GetBallPosition() + (aim - hole.GetBallPosition()) * 5), 0.1f, 5);
        Assert.Equal(0, Spread(aim), 3);

        // Tells how far the marker wanders along X in 20 frames, read from the global shader
        // value. A marker at rest gives 0.
        float Spread(Vector3 finger)
        {
            marker.MoveMarkerPosition(aim, 1, 0, false, aim, finger, false, false);
            List<float> places = [];
            for (var i = 0; i < 20; i++)
            {
                stage.Step(1 / 60f);
                places.Add(Material.Global.GetFloat("_AimMarkerPosX"));
            }
            return places.Max() - places.Min();
        }
    }

    /// <summary>
    /// A draw and a win have different voices. When the shot is the other golfer's there is still
    /// one text, but without a sound, and a long drive has no text at all.
    /// </summary>
    [Theory, InlineData(true, true, "chipintodraw"), InlineData(false, true, "chipintowin"), InlineData(false, false, null)]
    public void AShotThatWouldDecideTheMatchIsAnnounced(bool draws, bool mine, string? voice)
    {
        ViewIntroText text = new([], null);
        Assert.Equal(voice, Assert.Single(text.GetChipinText(draws, "Anna", new MatchMode(), mine)).vSoundFile);
        Assert.Empty(text.GetChipinText(draws, "Anna", new LongDriveMode(), mine));
    }

    [Fact]
    public void TheWindTurnsWhileOneLooksOn()
    {
        Loop.Reset();
        var wind = new Node("Wind").Add<StageWindEffectControl>();
        wind.SetWindInfo(new(1, 0, 0), 2);
        wind.Run(wind.WindInfoLerp(new(0, 0, 1), 6));
        for (var i = 0; i < 10; i++) Loop.Step(0.1f);
        // After 1 s the change is half done: the speed is 4, between 2 and 6. The direction is
        // blended in a straight line, so its Z is 0.5 and not the 0.71 of a unit vector.
        Assert.Equal((4, 0.5f), (MathF.Round(wind.windSpeed, 1), MathF.Round(wind.windDirection.Z, 1)));
        for (var i = 0; i < 12; i++) Loop.Step(0.1f);
        Assert.Equal((6, new Vector4(0, 0, 1, 0)), (wind.windSpeed, wind.windDirection));
        Loop.Reset();
    }

    /// <summary>
    /// A pull of 300 is 100% and fills 0.8 of the gauge, so 151 is 50.33% and fills 0.4. Beyond
    /// that another scale holds: 315, halfway from 300 to 330, reads 110% and fills 0.9.
    /// </summary>
    [Theory, InlineData(false, 151, "50%", 0.4f), InlineData(false, 300, "100%", 0.8f), InlineData(true, 151, "50.33%", 0.4f), InlineData(true, 315, "110%", 0.9f)]
    public void ThePadTellsAPullAsExactlyAsOneWants(bool exact, float pulled, string text, float filled)
    {
        Loop.Reset();
        var root = new Node("Canvas").Add<Canvas>().Node;
        Node Part(string name) => new(name, root);
        var pad = new Node("Pad", root) { Active = false }.Add<UIStageAimPad>();
        (pad.vType2PowerGauge, pad.vType2PowerText, pad.vDetailPowerText) = (Part("Gauge").Add<Image>(), Part("Power").Add<Text>(), exact);
        pad.vPowerToggleImg = [Part("On"), Part("Off")];
        pad.SetAimUINew(0, pulled, 300, 0, 330);
        Assert.Equal((text, filled), (pad.vType2PowerText.Value, MathF.Round(pad.vType2PowerGauge.FillAmount, 2)));
        // The text begins visible, so the first call hides it and the second brings it back. The
        // two images change places each time.
        foreach (var on in (bool[])[false, true])
        {
            pad.OnActivePowerText();
            Assert.Equal((on, on, !on), (pad.vType2PowerText.Enabled, pad.vPowerToggleImg[0].Active, pad.vPowerToggleImg[1].Active));
        }
        Loop.Reset();
    }

    [Fact]
    public void TheMarkersPreviewShowsWhereItsRangeIs()
    {
        Loop.Reset();
        var marker = new Node("Marker") { Active = false }.Add<UIStageAimMarker>();
        // The marker hasn't been given its two nodes yet, and the call must pass without an error.
        marker.PreMarkerOnOff(true);
        (marker.preAim, marker.rangeAim) = (new("Preview") { Active = false }, new("Range") { Position = new(3, 1, 90) });
        marker.PreMarkerOnOff(true);
        Assert.Equal((true, marker.rangeAim.Position), (marker.preAim.Active, marker.preAim.Position));
        marker.PreMarkerOnOff(false);
        Assert.False(marker.preAim.Active);
        Loop.Reset();
    }

    [Fact]
    public void RealTimeGoesOnWhileTheGameStands()
    {
        Loop.Reset();
        var begun = UnScaledTime.time;
        Clock.Scale = 0;
        Loop.Step(0.5f);
        Assert.Equal((0.5f, 0), (UnScaledTime.deltaTime, Clock.Delta));
        // The reported step stops at 1 for a frame of 5 s, yet the running time counts it in full:
        // 0.5 + 5 = 5.5.
        Loop.Step(5);
        Assert.Equal((1, 5.5f), (UnScaledTime.deltaTime, UnScaledTime.time - begun));
        Loop.Reset();
    }

    [Fact]
    public void ACanvasInAnotherIsDrawnByItsOwnOrder()
    {
        Loop.Reset();
        var outer = new Node("Outer").Add<Canvas>();
        var inner = new Node("Inner", outer.Node).Add<Canvas>();
        Assert.Equal(outer, inner.Root);
        // The keeper is inactive until it has its canvas, so that UISort finds it on waking. From
        // then on the inner canvas is its own root.
        var keeper = new Node("Keeper", outer.Node) { Active = false };
        keeper.Add<UISort>().canvas = inner;
        keeper.Active = true;
        Assert.Equal(inner, inner.Root);
        // Its own order doesn't free the inner canvas from its parent: it is hidden and destroyed
        // along with the outer one.
        outer.Node.Active = false;
        Assert.False(inner.Node.ActiveInTree);
        EngineObject.DestroyNow(outer.Node);
        Loop.Step(0.1f);
        Assert.False(inner);
        Loop.Reset();
    }
}
