/*
 * Runs an action after a wait, as a coroutine on a shared component that is made at first use.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Runs actions after a wait.</summary>
public sealed class DeferredRunner : Component
{
    static DeferredRunner? sInstance;
    static DeferredRunner() => Loop.Resetting += () => sInstance = null;

    static DeferredRunner Instance => sInstance ? sInstance : sInstance = new Node("DeferredRunner").Add<DeferredRunner>();

    protected override void WhenCreated()
    {
        // A runner that was created elsewhere becomes the shared one, unless there is one already.
        if (!sInstance) sInstance = this;
    }

    /// <summary>
    /// The action itself travels as the argument and is called by the small function, so both
    /// overloads share one coroutine.
    /// </summary>
    public static void RunDeferred(Wait yieldOp, Action continueAction) => Instance.Run(DeferredActionRunner(yieldOp, continueAction, a => a()));
    public static void RunDeferred<T>(Wait yieldOp, T arg, Action<T> continueAction) => Instance.Run(DeferredActionRunner(yieldOp, arg, continueAction));

    static IEnumerator DeferredActionRunner<T>(Wait yieldOp, T arg, Action<T> continueAction)
    {
        yield return yieldOp;
        continueAction(arg);
    }
}
