/*
 * A list of guid links that can be walked while objects die or are added. Each item owns one list
 * node, which moves between a chain and a spare list shared by all chains of the same T. An
 * enumerator counts in mEnumeratorCount until it is disposed, and takes dead items out only while
 * it is the sole one, so a walk left undisposed stops this cleaning.
 */
using System.Collections;

namespace TeeSurge;

public sealed class GuidObjectChainItem<T> where T : class, IGuidObject
{
    static readonly LinkedList<GuidObjectChainItem<T>> sItemFactoryList = new();

    internal readonly LinkedListNode<GuidObjectChainItem<T>> mNode;
    GuidLink<T> mGuidLink;

    GuidObjectChainItem() => mNode = new(this);

    public T? Value => mGuidLink.Get();
    /// <summary>
    /// A later walk may recycle the item, which can then link another object, so let go of it after
    /// this.
    /// </summary>
    public void Empty() => mGuidLink.Reset();

    public static GuidObjectChainItem<T> Create(T pObject)
    {
        var item = sItemFactoryList.First?.Value ?? new();
        // A spare still sits in the spare list, and its node must leave that before a chain can
        // take it; a new one is in no list.
        if (item.mNode.List != null) sItemFactoryList.Remove(item.mNode);
        item.mGuidLink.Set(pObject);
        return item;
    }

    /// <summary>
    /// Create takes from the front, so pAtEnd decides whether the item is reused last or next.
    /// </summary>
    internal void Recycle(bool pAtEnd)
    {
        mNode.List?.Remove(mNode);
        if (pAtEnd) sItemFactoryList.AddLast(mNode);
        else sItemFactoryList.AddFirst(mNode);
    }
}

/// <summary>A list of links to objects. A lone walk drops what has died.</summary>
public sealed class GuidObjectChain<T> where T : class, IGuidObject
{
    internal readonly LinkedList<GuidObjectChainItem<T>> mGuidObjectChainItemList = new();
    internal int mEnumeratorCount;

    public GuidObjectChainItem<T> AddFirst(T pObject)
    {
        var item = GuidObjectChainItem<T>.Create(pObject);
        mGuidObjectChainItemList.AddFirst(item.mNode);
        return item;
    }

    public GuidObjectChainItem<T> AddLast(T pObject)
    {
        var item = GuidObjectChainItem<T>.Create(pObject);
        mGuidObjectChainItemList.AddLast(item.mNode);
        return item;
    }

    /// <summary>Empties all links; the items go with the next walk, or at once when just one is under way.</summary>
    public void Clear()
    {
        foreach (var item in mGuidObjectChainItemList) item.Empty();
        while (mEnumeratorCount == 1 && mGuidObjectChainItemList.First is { } first) first.Value.Recycle(true);
    }

    public void Enumerate(Action<T> pCallback)
    {
        // Disposal lowers the count even when the callback throws.
        using var walk = CreateEnumerator();
        while (walk.MoveNext()) pCallback(walk.Current!);
    }

    public GuidObjectChainEnumerator<T> CreateEnumerator() => new(this);
    public int CountValidItem() => mGuidObjectChainItemList.Count(i => i.Value != null);
    public bool CheckValidItem() => mGuidObjectChainItemList.Any(i => i.Value != null);
}

public sealed class GuidObjectChainEnumerator<T> : IEnumerator<T?> where T : class, IGuidObject
{
    readonly GuidObjectChain<T> mChain;
    LinkedListNode<GuidObjectChainItem<T>>? mCurrent;
    bool mIsReset = true, mIsDisposed;

    internal GuidObjectChainEnumerator(GuidObjectChain<T> pChain)
    {
        mChain = pChain;
        pChain.mEnumeratorCount++;
    }

    /// <summary>
    /// Asks the link at each read, so it turns null if the object dies after MoveNext.
    /// </summary>
    public T? Current => mCurrent?.Value.Value;
    object? IEnumerator.Current => Current;
    public T? GetCurrent() => Current;

    public bool MoveNext()
    {
        var next = mIsReset ? GetFirst() : GetNext();
        mIsReset = false;
        return next != null;
    }

    public T? GetFirst() => Live(mChain.mGuidObjectChainItemList.First, true);
    public T? GetLast() => Live(mChain.mGuidObjectChainItemList.Last, false);
    public T? GetNext() => Live(mCurrent?.Next, true);
    public T? GetPrevious() => Live(mCurrent?.Previous, false);

    T? Live(LinkedListNode<GuidObjectChainItem<T>>? pNode, bool pForward)
    {
        while (pNode != null && pNode.Value.Value == null)
        {
            var dead = pNode.Value;
            // Read before Recycle, which moves the node into the spare list.
            pNode = pForward ? pNode.Next : pNode.Previous;
            // Another walk may stand on this node, and its Next would then lead into the spare
            // list.
            if (mChain.mEnumeratorCount == 1) dead.Recycle(pForward);
        }
        mCurrent = pNode;
        return Current;
    }

    public void Reset() => mIsReset = true;

    public void Dispose()
    {
        // A second call would lower the count again, and it would no longer match the open walks.
        if (mIsDisposed) return;
        mIsDisposed = true;
        mChain.mEnumeratorCount--;
    }
}
