/*
 * Base classes for components that take work from a FrameUpdater or are switched on and off many
 * times. FrameUpdateBehaviour holds at most one repeating task, which calls OnFrameUpdate.
 * FrameBehaviour is its own frame object: GenerateFrameObjectGuid has to run before RepeatUpdate,
 * since a link made while the guid is 0 yields nothing. ControllerObject and RecyclingObject turn
 * the first start and later enables into one virtual call.
 */
namespace TeeSurge;

/// <summary>A scene component with a place in a <see cref="FrameUpdater"/>.</summary>
public abstract class FrameUpdateBehaviour : Component
{
    FrameTask? mOnFrameUpdateTask;

    public IFrameObject? aFrameObject { get; private set; }
    public FrameUpdater? aFrameUpdater { get; private set; }

    public void RepeatUpdate(IFrameObject pFrameObject, FrameUpdater pFrameUpdater, FrameUpdateLayer pFrameUpdateLayer)
    {
        aFrameObject = pFrameObject;
        aFrameUpdater = pFrameUpdater;
        // The owner is still alive, so without this the former task would go on and OnFrameUpdate
        // would run twice a frame.
        StopUpdate();
        mOnFrameUpdateTask = pFrameUpdater.RepeatTask(pFrameObject, OnFrameUpdate, pFrameUpdateLayer);
    }

    public void StopUpdate()
    {
        mOnFrameUpdateTask?.Cancel();
        // The cancelled task returns to the updater's pool and may serve another owner, so a later
        // Cancel through this field would end foreign work.
        mOnFrameUpdateTask = null;
    }

    protected virtual void OnFrameUpdate(FrameTask pTask, int pFrameDelta) { }
}

public abstract class FrameBehaviour : FrameUpdateBehaviour, IFrameObject, IGuidObject
{
    [State] public uint vGuid;
    [State] public int vTaskCount;

    public int aUpdateFrameSliceIdx { get; private set; }
    public int aTaskCount { get => vTaskCount; set => vTaskCount = value; }
    public uint aGuid => vGuid;
    public void ResetGuid() => vGuid = 0;

    public void GenerateFrameObjectGuid(FrameUpdater pFrameUpdater)
    {
        vGuid = pFrameUpdater.GenerateObjectGuid();
        aUpdateFrameSliceIdx = pFrameUpdater.GenerateFrameSliceIdx();
    }

    public void ResetFrameObjectGuid(FrameUpdater pFrameUpdater)
    {
        // Needs one GenerateFrameObjectGuid before each call: the index is kept, so a second call
        // would lower the slice's count again.
        pFrameUpdater.DeleteFrameSliceIdx(aUpdateFrameSliceIdx);
        vGuid = 0;
    }

    public void RepeatUpdate(FrameUpdater pRepeatUpdater) => RepeatUpdate(this, pRepeatUpdater, FrameUpdateLayer.Layer0);
}

/// <summary>A component that takes a new identity each time it starts.</summary>
public class ControllerObject : Component, IGuidObject
{
    static uint cGuidGenerator;
    static ControllerObject() => Loop.Resetting += () => cGuidGenerator = 0;
    bool mIsStarted;

    public uint aGuid { get; private set; }
    public void ResetGuid() => aGuid = 0;

    protected override void WhenCreated() => OnNewController();
    protected override void WhenStarted()
    {
        // An enable that comes before this is passed over, so that the first start isn't done
        // twice.
        mIsStarted = true;
        OnStartController();
    }

    protected override void WhenEnabled()
    {
        if (mIsStarted) OnStartController();
    }

    protected override void WhenDisabled()
    {
        if (mIsStarted) OnStopController();
    }

    protected virtual void OnNewController() { }
    /// <summary>
    /// Counts up before use, so the first number is 1 and 0 stays free for none. An override that
    /// leaves out the base call gets no guid.
    /// </summary>
    protected virtual void OnStartController() => aGuid = ++cGuidGenerator;
    protected virtual void OnStopController() => aGuid = 0;
    protected virtual bool OnUpdateController() => true;
}

/// <summary>A component that is set up and taken back again and again.</summary>
public class RecyclingObject : Component
{
    bool mIsStarted;

    protected override void WhenCreated() => OnNewObject();
    protected override void WhenStarted()
    {
        mIsStarted = true;
        OnCreateObject();
    }

    protected override void WhenEnabled()
    {
        if (mIsStarted) OnCreateObject();
    }

    protected override void WhenDisabled() => OnDestroyObject();
    protected virtual void OnNewObject() { }
    protected virtual void OnCreateObject() { }
    protected virtual void OnDestroyObject() { }
}
