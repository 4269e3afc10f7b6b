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
    public void TheWindTurnsWhileOneLooksOn()
    {
        Loop.Reset();
        var wind = new Node("Wind").Add<StageWindEffectControl>();
        wind.SetWindInfo(new(1, 0, 0), 2);
        wind.Run(wind.WindInfoLerp(new(0, 0, 1), 6));
        for (var i = 0; i < 10; i++) Loop.Step(0.1f);
        Assert.Equal((4, 0.5f), (MathF.Round(wind.windSpeed, 1), MathF.Round(wind.windDirection.Z, 1)));
        for (var i = 0; i < 12; i++) Loop.Step(0.1f);
        Assert.Equal((6, new Vector4(0, 0, 1, 0)), (wind.windSpeed, wind.windDirection));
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
        var keeper = new Node("Keeper", outer.Node) { Active = false };
        keeper.Add<UISort>().canvas = inner;
        keeper.Active = true;
        Assert.Equal(inner, inner.Root);
        outer.Node.Active = false;
        Assert.False(inner.Node.ActiveInTree);
        EngineObject.DestroyNow(outer.Node);
        Loop.Step(0.1f);
        Assert.False(inner);
        Loop.Reset();
    }
}
