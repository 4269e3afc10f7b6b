namespace TeeSurge.Tests;

public class StateManagerTests
{
    enum Phase { A, B }
    sealed class PhaseState(Phase pPhase) : FlowState<Phase> { public Phase Phase => pPhase; }

    [Fact]
    public void AppliesOneNamePerUpdateAndDropsUnknownOnes()
    {
        var seen = new List<string>();
        PhaseState Make(Phase phase) => new(phase)
        {
            EnterAction = () => seen.Add($"+{phase}"), UpdateAction = () => seen.Add($"{phase}"), ExitAction = () => seen.Add($"-{phase}"),
        };
        PhaseState a = Make(Phase.A), b = Make(Phase.B);
        a.MakeTransition("B", b);
        a.MakeTransition("B", a);
        b.MakeTransition("B", b);
        var machine = new StateManager();
        machine.RecvTransition("B");
        Assert.Null(machine.OnUpdate(1));
        machine.Init(a);
        machine.RecvTransition("Nowhere");
        machine.RecvTransition("B");
        for (var i = 0; i < 4; i++) machine.OnUpdate(0.5);
        Assert.Equal("+A -A +B B B -B +B B B", string.Join(' ', seen));
        Assert.Equal(1, b.aElapsedTime);
        Assert.Same(b, b.aPrevState);
    }
}
