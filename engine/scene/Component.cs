using System.Collections;

namespace Engine;

/// <summary>Data and behaviour of a node. The loop calls the hooks; nothing else drives the game.</summary>
public abstract partial class Component : EngineObject
{
    internal bool mDoomed, mStarted;
    internal int mStamp;
    bool mCreated, mEnabled = true;

    public Node Node { get; internal set; } = null!;
    public override string Name { get => Node is null ? "" : Node.Name; set => Node.Name = value; }

    /// <summary>Enabled, on a node that is active in the tree.</summary>
    public bool IsLive { get; private set; }

    public bool Enabled
    {
        get => mEnabled;
        set
        {
            if (mEnabled == value) return;
            mEnabled = value;
            if (!mCreated || !Node.ActiveInTree) return;
            if (value) Rise();
            else Rest(false);
        }
    }

    /// <summary>Called on every attached component at once, also on inactive nodes.</summary>
    internal virtual void WhenAttached() { }

    /// <summary>Called whenever <see cref="IsLive"/> changes, before the hooks.</summary>
    internal virtual void LiveChanged() { }

    /// <summary>Its node became inactive in the tree, whether the component was enabled or not.</summary>
    internal virtual void NodeSlept() { }

    /// <summary>Once, after a layout is built and bound, before anything wakes.</summary>
    protected virtual void WhenBuilt() { }
    protected virtual void WhenCreated() { }
    protected virtual void WhenEnabled() { }
    protected virtual void WhenStarted() { }
    protected virtual void EachStep() { }
    protected virtual void EachFrame() { }
    protected virtual void AfterFrame() { }
    protected virtual void WhenDisabled() { }
    protected virtual void WhenDestroyed() { }
    protected virtual void WhenPaused(bool paused) { }
    protected virtual void WhenFocused(bool focused) { }
    protected virtual void WhenQuitting() { }
    protected virtual void WhenParentChanged() { }
    protected virtual void WhenCanvasChanged() { }

    internal void Wake()
    {
        if (mDoomed) return;
        if (!mCreated)
        {
            mCreated = true;
            Call(Hook.Created);
        }
        if (mEnabled && Node.ActiveInTree) Rise();
    }

    void Rise()
    {
        if (IsLive || mDoomed) return;
        IsLive = true;
        mStamp++;
        LiveChanged();
        Frame.Enlist(this);
        Call(Hook.Enabled);
    }

    internal void Rest(bool endRoutines)
    {
        if (IsLive)
        {
            IsLive = false;
            LiveChanged();
            Call(Hook.Disabled);
        }
        if (!endRoutines) return;
        StopAll();
        NodeSlept();
    }

    internal void Dismantle()
    {
        if (mDestroyed) return;
        mDoomed = true;
        Rest(true);
        if (mCreated) Call(Hook.Destroyed);
        EndKept();
        Bury();
    }

    /// <summary>Calls a hook; what it throws is logged, and the loop goes on.</summary>
    internal void Call(Hook hook, bool flag = false)
    {
        try
        {
            switch (hook)
            {
                case Hook.Built: WhenBuilt(); break;
                case Hook.Created: WhenCreated(); break;
                case Hook.Enabled: WhenEnabled(); break;
                case Hook.Started: WhenStarted(); break;
                case Hook.Step: EachStep(); break;
                case Hook.Frame: EachFrame(); break;
                case Hook.After: AfterFrame(); break;
                case Hook.Disabled: WhenDisabled(); break;
                case Hook.Destroyed: WhenDestroyed(); break;
                case Hook.Paused: WhenPaused(flag); break;
                case Hook.Focused: WhenFocused(flag); break;
                case Hook.Quitting: WhenQuitting(); break;
                case Hook.ParentChanged: WhenParentChanged(); break;
                case Hook.CanvasChanged: WhenCanvasChanged(); break;
            }
        }
        catch (Exception e)
        {
            Loop.Report(ToString(), e);
        }
    }

    /// <summary>Starts a resumable routine: its steps up to the first wait run inside this call.</summary>
    public Routine Run(IEnumerator steps) => Routine.Start(this, steps);
    public void Stop(Routine? routine) => routine?.Stop();

    /// <summary>Ends this component's routines, the running one at its next wait.</summary>
    public void StopAll() => Routine.StopAll(this);
}

enum Hook { Built, Created, Enabled, Started, Step, Frame, After, Disabled, Destroyed, Paused, Focused, Quitting, ParentChanged, CanvasChanged }

/// <summary>The place of a component class within each part of the frame; lower runs first.</summary>
[AttributeUsage(AttributeTargets.Class)]
public sealed class OrderAttribute(int order) : Attribute
{
    public int Order => order;
}
