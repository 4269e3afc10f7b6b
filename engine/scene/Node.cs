using System.Numerics;

namespace Engine;

/// <summary>A named place in the scene's tree; its components give it data and behaviour.</summary>
public sealed partial class Node : EngineObject
{
    internal List<Node> mChildren = [];
    internal List<Component> mComponents = [];
    internal bool mDoomed;
    Node? mParent;
    bool mActive = true, mActiveInTree;

    /// <summary>Outside the scene: a template, or a tree that is still being built. Only roots carry it.</summary>
    internal bool mAsleep;

    public Node() : this("Node") { }

    public Node(string name, Node? parent = null)
    {
        Name = name;
        if (parent) parent.mChildren.Add(this);
        mParent = parent;
        if (!parent) SceneTree.Add(this);
        mFrame = parent ? parent.mFrame : null;
        Refresh();
    }

    Node(string name, bool asleep)
    {
        Name = name;
        mAsleep = asleep;
    }

    /// <summary>A root outside the scene: nothing in it wakes until <see cref="Settle"/>.</summary>
    internal static Node Asleep(string name) => new(name, true);

    /// <summary>Brings a tree that was built asleep into the scene, where it wakes.</summary>
    internal void Settle(Node? parent)
    {
        mAsleep = false;
        if (parent) SetParent(parent, false);
        else SceneTree.Add(this);
        Refresh();
    }

    /// <summary>Brings several roots into the scene at once: each finds all others while it wakes.</summary>
    internal static void SettleAll(Node[] roots)
    {
        foreach (var root in roots)
        {
            root.mParent = null;
            root.mAsleep = false;
            SceneTree.Add(root);
        }
        foreach (var root in roots)
            if (root.mActive) root.Mark(true);
        foreach (var root in roots)
            if (root.mActiveInTree) root.Spread(true);
    }

    public Node? Parent { get => mParent; set => SetParent(value); }
    public IReadOnlyList<Node> Children => mChildren;
    public IReadOnlyList<Component> Components => mComponents;
    public string Tag { get; set; } = "";
    public int Layer { get; set; }

    /// <summary>The place among the siblings; on a canvas also the drawing order.</summary>
    public int Place
    {
        get => Siblings.IndexOf(this);
        set
        {
            var list = Siblings;
            if (!list.Remove(this)) return;
            list.Insert(Math.Clamp(value, 0, list.Count), this);
            if (mFrame) mFrame.mFrameSource!.TreeChanged(mParent ?? this);
        }
    }

    List<Node> Siblings => mParent is { } p ? p.mChildren : SceneTree.sRoots;

    public bool Active
    {
        get => mActive;
        set
        {
            if (mActive == value) return;
            mActive = value;
            Refresh();
        }
    }

    public bool ActiveInTree => mActiveInTree;
    public Node Root => mParent is { } p ? p.Root : this;

    public void SetLayerOfTree(int layer)
    {
        Layer = layer;
        foreach (var child in mChildren) child.SetLayerOfTree(layer);
    }

    public void SetParent(Node? parent, bool keepWorldPose = true)
    {
        if (!parent) parent = null;
        if (ReferenceEquals(parent, mParent) && !mAsleep) return;
        for (var up = parent; up is not null; up = up.mParent)
            if (ReferenceEquals(up, this)) throw new InvalidOperationException($"{this} can't become a part of itself");

        var (position, rotation, scale) = keepWorldPose ? WorldParts() : default;
        Siblings.Remove(this);
        if (mFrame) mFrame.mFrameSource!.TreeChanged(this);
        mParent = parent;
        mAsleep = false;
        if (parent is null) SceneTree.Add(this);
        else parent.mChildren.Add(this);
        SetFrame(mFrameSource != null ? this : parent?.mFrame);
        MarkMoved();
        if (keepWorldPose) TakeWorldParts(position, rotation, scale);
        if (mFrame) mFrame.mFrameSource!.TreeChanged(this);
        TellParentChanged();
        Refresh();
    }

    void TellParentChanged()
    {
        for (var i = 0; i < mComponents.Count; i++) mComponents[i].Call(Hook.ParentChanged);
        for (var i = 0; i < mChildren.Count; i++) mChildren[i].TellParentChanged();
    }

    void Refresh()
    {
        var now = mActive && !mAsleep && (mParent is null || mParent.mActiveInTree) && !mDoomed;
        if (now == mActiveInTree) return;
        Mark(now);
        Spread(now);
    }

    /// <summary>The whole tree counts as active before anything in it wakes, so that whoever wakes first finds all others.</summary>
    void Mark(bool now)
    {
        mActiveInTree = now;
        if (mFrame is { mFrameSource: { } source }) source.TreeChanged(this);
        foreach (var child in mChildren)
            if (child.mActiveInTree != now && (!now || child.mActive && !child.mDoomed)) child.Mark(now);
    }

    /// <summary>Wakes or puts to sleep what has changed below; parents before children.</summary>
    void Spread(bool now)
    {
        for (var i = 0; i < mComponents.Count && mActiveInTree == now; i++)
        {
            if (now) mComponents[i].Wake();
            else mComponents[i].Rest(true);
        }
        for (var i = 0; i < mChildren.Count && mActiveInTree == now; i++)
            if (mChildren[i].mActiveInTree == now) mChildren[i].Spread(now);
    }

    public T Add<T>() where T : Component, new() => typeof(T) == typeof(Rect) && mRect is { } known ? (T)(object)known : (T)Attach(new T());
    public Component Add(Type type) => type == typeof(Rect) && mRect is { } known ? known : Attach((Component)Activator.CreateInstance(type)!);

    Component Attach(Component component)
    {
        component.Node = this;
        mComponents.Add(component);
        if (component is Rect rect) TakeRect(rect);
        component.WhenAttached();
        if (mActiveInTree) component.Wake();
        return component;
    }

    internal void Drop(Component component)
    {
        mComponents.Remove(component);
        if (ReferenceEquals(mRect, component)) mRect = null;
        if (mFrame is { mFrameSource: { } source }) source.TreeChanged(this);
    }

    /// <summary>Ends the whole subtree: first all that runs in it stops, then everything in it equals null.</summary>
    internal void Dismantle()
    {
        Stop(this);
        End(this);
        Siblings.Remove(this);
        Part(this);

        static void Stop(Node node)
        {
            node.mActiveInTree = false;
            for (var i = 0; i < node.mComponents.Count; i++) node.mComponents[i].Rest(true);
            for (var i = 0; i < node.mChildren.Count; i++) Stop(node.mChildren[i]);
        }

        static void End(Node node)
        {
            for (var i = 0; i < node.mComponents.Count; i++) node.mComponents[i].Dismantle();
            for (var i = 0; i < node.mChildren.Count; i++) End(node.mChildren[i]);
            if (node.mFrame is { mFrameSource: { } source } && !ReferenceEquals(node.mFrame, node)) source.TreeChanged(node);
            node.Bury();
        }

        // Somebody may still hold one of them, who must not keep all the others. Whoever walks over the old lists may go on.
        static void Part(Node node)
        {
            var children = node.mChildren;
            (node.mChildren, node.mComponents) = ([], []);
            foreach (var child in children) Part(child);
        }
    }

    internal void TakeFrom(Node source)
    {
        Tag = source.Tag;
        Layer = source.Layer;
        mActive = source.mActive;
        mPosition = source.mPosition;
        mRotation = source.mRotation;
        mScale = source.mScale;
    }

    /// <summary>Puts a node that is being built below another one, without waking anything.</summary>
    internal void Hang(Node parent)
    {
        mAsleep = false;
        mParent = parent;
        parent.mChildren.Add(this);
        mFrame = mFrameSource != null ? this : parent.mFrame;
    }

    /// <summary>Calls a public method of the node's components by name.</summary>
    public void Send(string method, object? argument = null) => Calls.Send(this, method, argument);

    /// <summary>Keeps a root through scene changes.</summary>
    public static void Keep(Node root) => root.Root.mKept = true;
    internal bool mKept;
}
