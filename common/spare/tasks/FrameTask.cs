/*
 * Tasks and the plain objects that own them. A FrameTask is a handle that a FrameUpdater fills,
 * queues and reuses; the updater checks its link to the owner before it calls the delegate. A
 * FrameObject must go through OnCreateObject before it asks for tasks, because that gives it the
 * guid, the slice and the updater they need.
 */
namespace TeeSurge;

public enum FrameUpdateLayer { Layer0, Layer1 }
/// <summary>
/// pExtraFrameDelta is the frame length for a repeating task and 0 for a reserved one.
/// </summary>
public delegate void FrameTaskDelegate(FrameTask pTask, int pExtraFrameDelta);

public interface IFrameObject
{
    int aUpdateFrameSliceIdx { get; }
    int aTaskCount { get; set; }
}

/// <summary>Work for an object, once a frame or once after a delay. It ends by itself when the object does.</summary>
public sealed class FrameTask
{
    internal uint mGuid;
    internal GuidLink<IFrameObject> mObjectLink;
    internal FrameTaskDelegate? mTaskDelegate;
    internal LinkedListNode<FrameTask>? mUpdateNode;
    /// <summary>
    /// What is left of the delay after the present hop; at 0 the task runs when its slot comes up.
    /// </summary>
    internal int mReservationDelay;

    public uint aGuid => mGuid;
    /// <summary>
    /// Only cuts the link; the task stays in its queue or list until the updater comes to it.
    /// </summary>
    public void Cancel() => mObjectLink.Reset();
}

/// <summary>A plain object with tasks.</summary>
public abstract class FrameObject : IFrameObject, IGuidObject
{
    uint mGuid;
    FrameTask? mOnFrameUpdateTask;
    FrameUpdater mFrameUpdater = null!;

    public int aUpdateFrameSliceIdx { get; private set; }
    public int aTaskCount { get; set; }
    public uint aGuid => mGuid;
    public void ResetGuid() => mGuid = 0;

    public void OnCreateObject(FrameUpdater pFrameUpdater)
    {
        mGuid = pFrameUpdater.GenerateObjectGuid();
        mFrameUpdater = pFrameUpdater;
        aUpdateFrameSliceIdx = pFrameUpdater.GenerateFrameSliceIdx();
    }

    public void Destroy() => OnDestroyObject();

    protected virtual void OnDestroyObject()
    {
        // Has to come before the index becomes -1 and the updater null.
        mFrameUpdater.DeleteFrameSliceIdx(aUpdateFrameSliceIdx);
        aUpdateFrameSliceIdx = -1;
        mFrameUpdater = null!;
        // Ends reserved tasks as well, to which this class keeps no reference.
        mGuid = 0;
        StopUpdate();
    }

    public void RepeatUpdate()
    {
        StopUpdate();
        mOnFrameUpdateTask = mFrameUpdater.RepeatTask(this, OnFrameUpdate, FrameUpdateLayer.Layer0);
    }

    public void StopUpdate()
    {
        mOnFrameUpdateTask?.Cancel();
        mOnFrameUpdateTask = null;
    }

    public FrameTask ReserveTask(FrameTaskDelegate pTaskDelegate, int pReservationDelay) => mFrameUpdater.ReserveTask(this, pTaskDelegate, pReservationDelay);
    protected virtual void OnFrameUpdate(FrameTask pTask, int pFrameDelta) => Logger.LogWarning("suspected idle task - " + this);
}
