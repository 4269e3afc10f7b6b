namespace TeeSurge.Tests;

[Collection("Loop")]
public class PlayModeTests
{
    /// <summary>A kind of play that the game doesn't know: one putt, without wind, on a result screen of its own.</summary>
    sealed class OnePuttMode : PlayMode
    {
        public UIMatchResult? Screen;
        public bool? Holed;

        public override Vector3? GetStart(GolfHole pGolfHole) => aView.GetPuttPlace(0);
        public override (Vector3 Direction, float Force) GetWind(GolfHole pGolfHole, bool pIsNewTurn, Vector3 pDirection, float pForce) => default;
        public override bool Has(Component pPanel) => pPanel is not UIEmoticonButton;
        public override IUIMatchResultBase GetResult() => Screen ??= new Node("OnePutt").Add<UIMatchResult>();

        public override void EndTurn(GolfHole pGolfHole, TurnMsg pEnd)
        {
            Holed = pGolfHole.aHoleIn;
            aTour.OnRecvMsg(new GolfResetMsg());
        }
    }

    [Fact]
    public void AnotherKindOfPlayIsOneClass()
    {
        var mode = new OnePuttMode();
        using var stage = new HoleStage(111, mode: mode);
        stage.Until(() => stage.Hole.aEnableShot, "the putt");
        Assert.Equal((true, 0f, false), (stage.Hole.aPuttingShot, stage.Hole.aWindForce, stage.Hole.vUIEmoticonButton.Node.Active));
        stage.Release(stage.Hole.aCupPosition, 1000);
        stage.Until(() => mode.Holed != null, "the end of the putt", 60);
        stage.Until(() => stage.Hole.aEnableShot && !stage.Hole.aIsShot, "the next putt");
        Assert.Empty(stage.Errors);
    }
}
