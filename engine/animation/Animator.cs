/*
 * Runs a controller as a state machine on top of PosePlayer. Trigger and Set store parameter
 * values; Advance then lets Move take a fitting move and plays the clip of the state it ended in.
 * The present state and the values belong to this player, while the controller is only read.
 * Restart puts both back to the controller's start, upon a new controller, a Rebind or a node
 * going to sleep.
 */
namespace Engine;

/// <summary>Plays the clips of a controller's states.</summary>
public sealed class Animator : PosePlayer
{
    Controller? mController;
    /// <summary>
    /// Runs parallel to the controller's Parameters, so an index from Find fits both.
    /// </summary>
    float[] mValues = [];
    int mState;

    /// <summary>Another one begins at its own start state and keeps the pose.</summary>
    public Controller? Controller
    {
        get => mController;
        set
        {
            if (mController == value) return;
            mController = value;
            Restart();
        }
    }

    /// <summary>Restores the authored pose, the start state and the parameters.</summary>
    public void Rebind()
    {
        Pose.Restore();
        Restart();
    }

    public void Trigger(string name) => Take(name, 1);
    public void Set(string name, bool value) => Take(name, value ? 1 : 0);
    public void Set(string name, float value) => Take(name, value);
    public void Set(string name, int value) => Take(name, value);
    public float GetFloat(string name) => mController && mController.Find(name) is >= 0 and var i ? mValues[i] : 0;
    public bool Knows(string name) => mController && mController.Find(name) >= 0;
    public bool GetBool(string name) => mController && mController.Find(name) is >= 0 and var i && mValues[i] != 0;

    /// <summary>The name of the present state.</summary>
    public string State => mController && mController.States.Length > 0 ? mController.States[mState].Name : "";

    /// <summary>
    /// Unknown names and a missing controller are ignored. The value is fitted to the parameter's
    /// kind: 2.9 becomes 2 for an int and 1 for a bool or trigger.
    /// </summary>
    void Take(string name, float value)
    {
        if (!mController || mController.Find(name) is not (>= 0 and var i)) return;
        mValues[i] = mController.Parameters[i].Kind switch
        {
            Controller.Kind.Float => value,
            Controller.Kind.Int => (int)value,
            _ => value != 0 ? 1 : 0,
        };
    }

    void Restart()
    {
        if (!mController) return;
        mValues = [.. mController.Parameters.Select(p => p.Default)];
        Enter(0, 0);
    }

    void Enter(int state, float blend)
    {
        mState = state;
        // A controller without states enters state 0 too and gets no clip.
        Begin(state < mController!.States.Length ? mController.States[state].Clip : null, blend);
    }

    // Switched off by itself it freezes; a node that goes to sleep forgets.
    internal override void NodeSlept() => Restart();

    internal override void Advance(float delta)
    {
        if (!mController || mController.States.Length == 0) return;
        Move();
        var time = mController.States[mState].Time;
        // A state with a time parameter hands over that parameter's value; the others pass null.
        Advance(delta, time < 0 ? null : mValues[time]);
    }

    /// <summary>
    /// Takes the first move that fits, in the controller's order, and at most one for each Advance.
    /// The triggers it asked for are used up; a trigger that no taken move asked for stays set.
    /// </summary>
    void Move()
    {
        foreach (ref readonly var move in mController!.Moves.AsSpan())
        {
            if (move.From != Controller.AnyState && move.From != mState || !Holds(move)) continue;
            foreach (var condition in move.Conditions)
                if (IsTrigger(condition)) mValues[condition.Parameter] = 0;
            Enter(move.To, move.Blend);
            return;
        }
    }

    /// <summary>
    /// The check for 0 comes first because End is -1 and no index.
    /// </summary>
    bool IsTrigger(in Controller.Condition condition) =>
        condition.Parameter >= 0 && mController!.Parameters[condition.Parameter].Kind == Controller.Kind.Trigger && condition.Sign == '?';

    bool Holds(in Controller.Move move)
    {
        // Only a trigger enters the present state anew; anything lasting would do so forever.
        var again = move.To != mState || move.From != Controller.AnyState;
        // All conditions must hold. In state 2, a move from any state to 2 on speed>1 is refused
        // although its condition holds; on a trigger it restarts state 2.
        foreach (ref readonly var condition in move.Conditions.AsSpan())
        {
            again |= IsTrigger(condition);
            var value = condition.Parameter < 0 ? NormalizedTime >= 1 ? 1 : 0 : mValues[condition.Parameter];
            var holds = condition.Sign switch
            {
                '!' => value == 0,
                '?' => value != 0,
                '<' => value < condition.Value,
                '=' => value == condition.Value,
                _ => value > condition.Value,
            };
            if (!holds) return false;
        }
        return again;
    }
}
