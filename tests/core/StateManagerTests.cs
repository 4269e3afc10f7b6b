/*
 * Follows a state machine through a log of marks, where + is entering, - leaving and = updating a
 * state.
 */
namespace TeeSurge.Tests;

public class StateManagerTests
{
    [Fact]
    public void OneNameIsAppliedPerUpdateAndUnknownOnesAreDropped()
    {
        List<string> seen = [];
        GolfTourNetState Make(GolfTourENetState label)
        {
            var state = GolfTourNetState.Create(label);
            state.EnterAction = () => seen.Add("+" + label);
            state.ExitAction = () => seen.Add("-" + label);
            state.UpdateAction = () => seen.Add("=" + label);
            return state;
        }
        var a = Make(GolfTourENetState.EWait);
        var b = Make(GolfTourENetState.EResume);
        a.MakeTransition("go", b);
        b.MakeTransition("again", b);
        var machine = new StateManager();
        // A name received before Init isn't lost: it waits and is the first to be applied once a
        // state is set.
        machine.RecvTransition("go");
        Assert.Null(machine.OnUpdate(1));
        machine.Init(a);
        machine.RecvTransition("again");
        machine.RecvTransition("again");
        machine.OnUpdate(1);
        Assert.Equal("+EWait -EWait +EResume =EResume", string.Join(' ', seen));
        machine.OnUpdate(1);
        machine.OnUpdate(1);
        // Three names were waiting and each update took one, so the two "again" need two more
        // updates, each entering the same state anew.
        Assert.Equal(2, b.aRepeatCnt);
        seen.Clear();
        machine.RecvTransition("nowhere");
        machine.OnUpdate(2);
        Assert.Equal("=EResume", string.Join(' ', seen));
        Assert.False(machine.ContainTransition("nowhere"));
        // Re-entering restarts the elapsed time: the 1 of the last re-entry plus 2 makes 3, where
        // a running total would be 5.
        Assert.Equal(3, b.aElapsedTime);
    }
}
