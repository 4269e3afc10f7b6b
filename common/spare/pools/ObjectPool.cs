/*
 * Keeps used objects in queues for later use, in one pool for plain objects and another for
 * components. Allocate or Instantiate takes a free one or makes a new one and tells it its pool;
 * Dispose cleans it up and puts it back. Each object should be disposed of once per use, as a
 * second time would queue it twice and give it to two users.
 */
namespace TeeSurge;

/// <summary>An object that goes back to its pool when it is disposed of.</summary>
public abstract class PoolingObject : IDisposable
{
    internal _ObjectPool mObjectPool = null!;

    public virtual void Dispose()
    {
        // Cleaning comes before queueing, since another thread may take the object as soon as it
        // is in the queue.
        OnPoolingDispose();
        mObjectPool.Deallocate(this);
    }

    /// <summary>
    /// The place to drop state, because a reused object doesn't run its constructor again.
    /// </summary>
    protected abstract void OnPoolingDispose();
}

public class _ObjectPool
{
    readonly Queue<PoolingObject> mObjectPoolingQueue = new();
    readonly Lock mLock = new();

    public void Deallocate(PoolingObject pObject)
    {
        lock (mLock) mObjectPoolingQueue.Enqueue(pObject);
    }

    public PoolingObject? Dequeue()
    {
        lock (mLock) return mObjectPoolingQueue.TryDequeue(out var free) ? free : null;
    }

    /// <summary>
    /// Only forgets the free objects, without disposing of them. Those in use still come back to
    /// the queue later.
    /// </summary>
    public void DestroyAll()
    {
        lock (mLock) mObjectPoolingQueue.Clear();
    }
}

public sealed class ObjectPool<T> : _ObjectPool where T : PoolingObject, new()
{
    static ObjectPool<T>? sInstance;
    public static ObjectPool<T> get => sInstance ??= new();
    /// <summary>
    /// Objects have to come from here: one made with new has no pool, and its Dispose would fail.
    /// </summary>
    public T Allocate() => (T?)Dequeue() ?? new T { mObjectPool = this };
}

/// <summary>A component whose node is put to sleep and handed out again.</summary>
public abstract class PoolingBehaviour : Component, IDisposable
{
    internal _BehaviourPool mBehaviourPool = null!;

    public virtual void Dispose()
    {
        Node.Active = false;
        OnPoolingDispose();
        mBehaviourPool.mBehaviourPoolingQueue.Enqueue(this);
    }

    protected virtual void OnPoolingDispose() { }
}

public class _BehaviourPool
{
    internal readonly Queue<PoolingBehaviour> mBehaviourPoolingQueue = new();
}

public sealed class BehaviourPool<T>(T pBehaviourPrefab) : _BehaviourPool where T : PoolingBehaviour
{
    public T Instantiate()
    {
        if (mBehaviourPoolingQueue.TryDequeue(out var free))
        {
            // Only the waking is done here; a reused component otherwise keeps the state it had
            // when put away, unless OnPoolingDispose reset it.
            free.Node.Active = true;
            return (T)free;
        }
        var made = EngineObject.Clone(pBehaviourPrefab);
        made.mBehaviourPool = this;
        return made;
    }
}
