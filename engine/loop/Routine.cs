/*
 * Runs iterators a piece at a time: Advance moves one on until it yields something to wait for,
 * and Begin files the routine under a list or with the routine it waits for. Loop calls AtStep,
 * AtFrame and AtEnd, which take up their lists and advance what is due. Finish is the common end
 * after success, error or stop, and it wakes or ends the waiters. The Component part holds a
 * component's own routines, so that StopAll can end them together.
 */
using System.Collections;

namespace Engine;

/// <summary>Steps that go on in later frames.</summary>
public sealed class Routine
{
    static readonly List<Routine> sFrame = [], sStep = [], sEnd = [], sNow = [];

    readonly Component? mOwner;
    /// <summary>
    /// Nested iterators, the innermost on top; only the top one moves.
    /// </summary>
    readonly Stack<IEnumerator> mSteps = new();
    List<Routine>? mWaiters;
    /// <summary>
    /// Null while the steps are running, otherwise what is waited for. Stop relies on this
    /// difference.
    /// </summary>
    object? mWait;
    double mDue;
    long mBegan;
    bool mStopped;

    public bool Ended { get; private set; }

    Routine(Component? owner) => mOwner = owner;

    /// <summary>A routine that belongs to nobody, so that no node's end cuts it.</summary>
    public static Routine RunGlobal(IEnumerator steps) => Start(null, steps);

    /// <summary>
    /// Runs the steps up to their first wait before it returns, so the routine may have ended by
    /// then.
    /// </summary>
    internal static Routine Start(Component? owner, IEnumerator steps)
    {
        var routine = new Routine(owner);
        if (owner is not null && (!owner.Node.ActiveInTree || owner.mDoomed))
        {
            Log.Error($"{owner}: a routine can't start on an inactive node");
            // An ended routine rather than null: steps that yield it just go on.
            routine.Ended = true;
            return routine;
        }
        routine.mSteps.Push(steps);
        // Kept before the first advance, so that StopAll reaches it even from within its own
        // steps.
        owner?.Keep(routine);
        routine.Advance();
        return routine;
    }

    public void Stop()
    {
        if (Ended) return;
        mStopped = true;
        // Steps that stop their own routine are still running, and an iterator can't be disposed
        // then. So only the flag is set, and Advance finishes once MoveNext returns.
        if (mWait != null) Finish(false);
    }

    internal static void StopAll(Component owner)
    {
        // The list is detached first, because Finish calls Forget, which would otherwise change it
        // during the loop.
        if (owner.TakeRoutines() is not { } routines) return;
        foreach (var routine in routines) routine.Stop();
    }

    /// <summary>Runs up to the next wait.</summary>
    void Advance()
    {
        mWait = null;
        try
        {
            while (mSteps.TryPeek(out var steps))
            {
                if (mStopped) break;
                if (!steps.MoveNext())
                {
                    mSteps.Pop();
                    continue;
                }
                if (mStopped) break;
                // A nested iterator starts at once, without waiting a frame, and the outer one
                // goes on when it is through.
                if (steps.Current is IEnumerator nested)
                {
                    mSteps.Push(nested);
                    continue;
                }
                // What has already ended costs no frame.
                if (steps.Current is Routine { Ended: true } or SceneLoad { Done: true } or IEnds { Ended: true }) continue;
                Begin(steps.Current);
                return;
            }
        }
        catch (Exception e)
        {
            // An exception ends all levels; outer iterators don't get to catch one from a nested
            // iterator.
            Loop.Report(mOwner?.ToString() ?? "A routine", e);
            Finish(false);
            return;
        }
        Finish(!mStopped);
    }

    void Begin(object? wait)
    {
        // A plain null yield waits too, so the routine itself stands in to keep the field from
        // being null.
        mWait = wait ?? this;
        mBegan = Clock.Frame;
        switch (wait)
        {
            // In no list: the other routine's Finish takes this one up.
            case Routine other: (other.mWaiters ??= []).Add(this); return;
            case Wait.AtStep: sStep.Add(this); return;
            case Wait.AtFrameEnd: sEnd.Add(this); return;
            case Wait.ForSeconds time: mDue = time.Due; break;
        }
        sFrame.Add(this);
    }

    /// <summary>Ends the routine. Those that wait for it go on at once; after an error or a stop they end too.</summary>
    void Finish(bool whole)
    {
        if (Ended) return;
        // Set before disposal, so that a Stop from a finally block does nothing more.
        Ended = true;
        mWait = null;
        mOwner?.Forget(this);
        // Disposing runs the finally blocks of unfinished iterators, the innermost first. Each is
        // guarded, so that a failing one doesn't hold up the rest.
        foreach (var steps in mSteps)
            if (steps is IDisposable rest) Loop.Guard(rest.Dispose);
        mSteps.Clear();
        if (mWaiters is not { } waiters) return;
        mWaiters = null;
        foreach (var waiter in waiters)
        {
            if (waiter.Ended) continue;
            if (whole) waiter.Advance();
            else waiter.Finish(false);
        }
    }

    /// <summary>
    /// A wait begun in frame 7 is first asked in frame 8, even if a hook began it before AtFrame
    /// ran in frame 7. Unlisted objects wait just for that next frame.
    /// </summary>
    bool IsDue() => mBegan < Clock.Frame && mWait switch
    {
        Wait.ForSeconds time => time.IsDue(mDue),
        Wait.ForCondition condition => condition.Holds,
        SceneLoad load => load.Done,
        IEnds work => work.Ended,
        _ => true,
    };

    internal static void AtFrame() => Examine(sFrame, false);
    internal static void AtStep() => Examine(sStep, true);
    internal static void AtEnd() => Examine(sEnd, true);

    static void Examine(List<Routine> list, bool due)
    {
        if (list.Count == 0) return;
        // Waits that begin meanwhile belong to the next round.
        var round = list == sFrame ? sNow : [];
        round.AddRange(list);
        list.Clear();
        for (var i = 0; i < round.Count; i++)
        {
            var routine = round[i];
            // Stop leaves its entry in the list; it is dropped here.
            if (routine.Ended) continue;
            try
            {
                // This may run a condition that throws, which ends only the routine concerned.
                if (!due && !routine.IsDue())
                {
                    list.Add(routine);
                    continue;
                }
            }
            catch (Exception e)
            {
                Loop.Report(routine.mOwner?.ToString() ?? "A routine", e);
                routine.Finish(false);
                continue;
            }
            routine.Advance();
        }
        round.Clear();
    }

    /// <summary>
    /// Drops the waits without finishing them, so neither finally blocks nor waiters run.
    /// </summary>
    internal static void Clear()
    {
        sFrame.Clear();
        sStep.Clear();
        sEnd.Clear();
    }
}

public abstract partial class Component
{
    List<Routine>? mRoutines;

    internal void Keep(Routine routine) => (mRoutines ??= []).Add(routine);
    internal void Forget(Routine routine) => mRoutines?.Remove(routine);

    internal List<Routine>? TakeRoutines()
    {
        var routines = mRoutines;
        mRoutines = null;
        return routines;
    }
}
