/*
 * Runs repeating and delayed tasks in a fixed frame rhythm, with times in milliseconds.
 * UpdateFrameDelta saves up elapsed time and runs the slices it pays for, while UpdateFrame runs a
 * whole frame; both go through UpdateSlice and end a frame in ChangeFrame. A slice first files
 * newly added repeating tasks, then runs its own list, then the reserved tasks due in the current
 * ring slot. A task whose owner is gone is noticed only when its turn comes.
 */
namespace TeeSurge;

/// <summary>
/// Spreads the work of many objects evenly over the slices of a frame of fixed length. Delays travel in a ring of
/// frames; longer ones go round in hops.
/// </summary>
public sealed class FrameUpdater
{
    readonly int[] mFrameSlotItemCounts;
    readonly Queue<FrameTask> mFrameTaskPoolingQueue = new(), mRepeatTaskAddQueue = new();
    readonly LinkedList<FrameTask>[] mRepeatTaskLists;
    readonly Queue<FrameTask>[,] mReservationTaskSlots;
    readonly int mFrameSliceDelta, mReservationTaskFrameIdxRange;
    uint mObjectGuidGenerator, mTaskGuidGenerator;
    bool mIsRequestStopUpdate;
    int mFrameTimer, mFrameSliceIdx, mCurrentReservationTaskSlotIdx;

    public FrameUpdater(int pFrameDelta, int pFrameSliceCount, int pTaskFrameRange)
    {
        aFrameDelta = pFrameDelta;
        aFrameSliceCount = pFrameSliceCount;
        aTaskFrameRange = pTaskFrameRange;
        mFrameSliceDelta = pFrameDelta / pFrameSliceCount;
        // The delay range in frames, rounded up, plus one for the current slot: range 1000 and
        // frame 100 give 1199 / 100 = 11. With 10 slots, a task 10 frames ahead would land in the
        // current one.
        mReservationTaskFrameIdxRange = (pTaskFrameRange + pFrameDelta + pFrameDelta - 1) / pFrameDelta;
        mFrameSlotItemCounts = new int[pFrameSliceCount];
        mRepeatTaskLists = [.. Enumerable.Range(0, pFrameSliceCount).Select(_ => new LinkedList<FrameTask>())];
        mReservationTaskSlots = new Queue<FrameTask>[mReservationTaskFrameIdxRange, pFrameSliceCount];
        for (var i = 0; i < mReservationTaskFrameIdxRange; i++)
            for (var s = 0; s < pFrameSliceCount; s++) mReservationTaskSlots[i, s] = new();
        Begin();
    }

    public Action<int>? aOnFrameChangeDelegate;
    public Action<int, int, int>? aOnFrameSliceChangeDelegate;
    public int aFrameDelta { get; }
    public int aFrameSliceCount { get; }
    public int aTaskFrameRange { get; }
    public float aFramePerSecond => 1000f / aFrameDelta;
    public bool aIsStopped { get; private set; }
    public int aFrameIdx { get; private set; }
    public int aElapsedTime { get; private set; }
    public IReadOnlyList<LinkedList<FrameTask>> aRepeatTaskList => mRepeatTaskLists;
    public FrameUpdaterStatistics aStatistics { get; } = new();

    public uint GenerateObjectGuid() => ++mObjectGuidGenerator;

    /// <summary>The slice with the fewest objects.</summary>
    public int GenerateFrameSliceIdx()
    {
        // IndexOf takes the first of equals: counts 2, 1, 1 give slice 1, which then stands at 2.
        var least = Array.IndexOf(mFrameSlotItemCounts, mFrameSlotItemCounts.Min());
        mFrameSlotItemCounts[least]++;
        return least;
    }

    public void DeleteFrameSliceIdx(int pFrameSliceIdx) => mFrameSlotItemCounts[pFrameSliceIdx]--;

    public FrameTask RepeatTask(IFrameObject pFrameObject, FrameTaskDelegate pRepeatTaskDelegate, FrameUpdateLayer pFrameUpdateLayer)
    {
        var task = Take(pFrameObject, pRepeatTaskDelegate);
        // Waits for the next UpdateSlice, so a running task can add others without changing the
        // list being walked. Added during slice 0, a task of slice 2 still runs in this frame, one
        // of slice 0 in the next.
        mRepeatTaskAddQueue.Enqueue(task);
        return task;
    }

    public FrameTask ReserveTask(IFrameObject pFrameObject, FrameTaskDelegate pReservationTaskDelegate, int pReservationDelay)
    {
        var task = Take(pFrameObject, pReservationTaskDelegate);
        task.mReservationDelay = pReservationDelay;
        Place(task, pFrameObject.aUpdateFrameSliceIdx);
        return task;
    }

    FrameTask Take(IFrameObject pObject, FrameTaskDelegate pDelegate)
    {
        var task = mFrameTaskPoolingQueue.TryDequeue(out var spare) ? spare : new();
        task.mObjectLink.Set(pObject);
        task.mTaskDelegate = pDelegate;
        task.mGuid = ++mTaskGuidGenerator;
        pObject.aTaskCount++;
        return task;
    }

    void Place(FrameTask pTask, int pSlice)
    {
        var step = Math.Min(pTask.mReservationDelay, aTaskFrameRange);
        // A delay beyond the range is split: with range 1000 and frame 100, 2500 goes 10 frames,
        // 10 more, then 5. UpdateSlice calls Place again while something is left.
        pTask.mReservationDelay = Math.Max(0, pTask.mReservationDelay - aTaskFrameRange);
        // Rounds up, so 250 takes 3 frames of 100. The least is 1: in the current slot, a task
        // that reserves itself again with delay 0 would keep the loop in UpdateSlice from ending.
        var frames = step < 1 ? 1 : (step + aFrameDelta - 1) / aFrameDelta;
        mReservationTaskSlots[(mCurrentReservationTaskSlotIdx + frames) % mReservationTaskFrameIdxRange, pSlice].Enqueue(pTask);
    }

    /// <summary>Runs as many slices as the time allows, but no frame beyond the limit.</summary>
    public void UpdateFrameDelta(int pFrameDelta, int pFrameIdxUpdateLimit)
    {
        if (aIsStopped) return;
        // Holds only between frames; a frame already begun is finished even at the limit. Time
        // that comes in while waiting is dropped, so it doesn't burst out when the limit rises.
        if (mFrameSliceIdx == 0 && aFrameIdx >= pFrameIdxUpdateLimit)
        {
            mFrameTimer = 0;
            return;
        }
        mFrameTimer += pFrameDelta;
        // With slices of 25, a call with 60 runs two and keeps 10 for the next call.
        while (mFrameTimer >= mFrameSliceDelta)
        {
            UpdateSlice(mFrameSliceIdx);
            mFrameTimer -= mFrameSliceDelta;
            if (++mFrameSliceIdx < aFrameSliceCount) continue;
            mFrameSliceIdx = 0;
            // A stop waits for the last slice, so no frame is left half done.
            if (mIsRequestStopUpdate) aIsStopped = true;
            else ChangeFrame();
            if (!aIsStopped && aFrameIdx < pFrameIdxUpdateLimit) continue;
            mFrameTimer = 0;
            return;
        }
    }

    /// <summary>One whole frame at once.</summary>
    public void UpdateFrame()
    {
        aIsStopped = mIsRequestStopUpdate;
        if (aIsStopped) return;
        // Starts at slice 0 whatever mFrameSliceIdx says, so call it only when UpdateFrameDelta
        // has left no frame half done; else slices run twice.
        for (var s = 0; s < aFrameSliceCount; s++) UpdateSlice(s);
        ChangeFrame();
    }

    public void StopUpdate(bool pIsStopUpdate)
    {
        mIsRequestStopUpdate = pIsStopUpdate;
        if (!pIsStopUpdate) aIsStopped = false;
    }

    void ChangeFrame()
    {
        aFrameIdx++;
        aElapsedTime += aFrameDelta;
        mCurrentReservationTaskSlotIdx = (mCurrentReservationTaskSlotIdx + 1) % mReservationTaskFrameIdxRange;
        // Comes last, so listeners see the new index and time, and delays they reserve count from
        // the new slot.
        aOnFrameChangeDelegate?.Invoke(aFrameIdx);
    }

    void UpdateSlice(int pSlice)
    {
        while (mRepeatTaskAddQueue.TryDequeue(out var added))
        {
            if (added.mObjectLink.Get() is not { } owner) continue;
            // The node stays with its task through the pool, so reuse allocates none; it must have
            // left its former list, or AddLast throws.
            mRepeatTaskLists[owner.aUpdateFrameSliceIdx].AddLast(added.mUpdateNode ??= new(added));
        }
        for (var node = mRepeatTaskLists[pSlice].First; node != null;)
        {
            var (task, next) = (node.Value, node.Next);
            if (task.mObjectLink.Get() != null)
            {
                task.mTaskDelegate!(task, aFrameDelta);
                aStatistics.IncrementRepeatTaskUpdateCount();
                next = node.Next; // the task may have removed its neighbour
            }
            else
            {
                mRepeatTaskLists[pSlice].Remove(node);
                mFrameTaskPoolingQueue.Enqueue(task);
            }
            node = next;
        }
        var due = mReservationTaskSlots[mCurrentReservationTaskSlotIdx, pSlice];
        while (due.TryDequeue(out var task))
        {
            if (task.mObjectLink.Get() is { } owner)
            {
                // Lowered before the call, so the delegate sees the count without this task; a
                // further hop puts it back.
                owner.aTaskCount--;
                if (task.mReservationDelay > 0)
                {
                    owner.aTaskCount++;
                    Place(task, pSlice);
                    continue;
                }
                task.mTaskDelegate!(task, 0);
                aStatistics.IncrementReservationTaskUpdateCount();
                task.Cancel();
            }
            mFrameTaskPoolingQueue.Enqueue(task);
        }
        aOnFrameSliceChangeDelegate?.Invoke(aFrameIdx, pSlice, aFrameDelta);
    }

    void Begin()
    {
        mObjectGuidGenerator = mTaskGuidGenerator = 0;
        mIsRequestStopUpdate = aIsStopped = false;
        mFrameTimer = mFrameSliceIdx = aFrameIdx = aElapsedTime = mCurrentReservationTaskSlotIdx = 0;
        Array.Clear(mFrameSlotItemCounts);
        aStatistics.Reset();
    }

    public void Reset()
    {
        Begin();
        while (mRepeatTaskAddQueue.TryDequeue(out var task)) Recycle(task, null);
        foreach (var list in mRepeatTaskLists)
        {
            foreach (var task in list) Recycle(task, "lRepeatTask.mObjectLink.Get()=");
            // Also frees the nodes, which the pooled tasks keep and add again later.
            list.Clear();
        }
        foreach (var slot in mReservationTaskSlots)
            while (slot.TryDequeue(out var task)) Recycle(task, "lFrameTask.mObjectLink.Get()=");
        aOnFrameChangeDelegate = null;
        aOnFrameSliceChangeDelegate = null;
    }

    void Recycle(FrameTask pTask, string? pComplaint)
    {
        // A live owner here wasn't ended before the Reset. Tasks from the add queue come with null
        // and go unreported.
        if (pComplaint != null && pTask.mObjectLink.Get() is { } alive) Logger.LogError(pComplaint + alive);
        pTask.Cancel();
        mFrameTaskPoolingQueue.Enqueue(pTask);
    }
}
