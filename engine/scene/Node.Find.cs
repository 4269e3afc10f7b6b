/*
 * Looks up components and nodes by type, name, path or tag. Instance methods walk up through
 * mParent or down through mChildren, a node before its children; the static ones start from
 * SceneTree.sRoots. What is skipped differs: Get passes over destroyed components, while Collect,
 * Step and the walks by name or tag also pass over what is merely doomed.
 */
namespace Engine;

public sealed partial class Node
{
    /// <summary>
    /// T may be an interface. A component that still awaits its destruction is found.
    /// </summary>
    public T? Get<T>() where T : class
    {
        foreach (var c in mComponents)
            if (c is T { } found && !c.mDestroyed) return found;
        return null;
    }

    public Component? Get(Type type)
    {
        foreach (var c in mComponents)
            if (type.IsInstanceOfType(c) && !c.mDestroyed) return c;
        return null;
    }

    /// <summary>Looks on this node, then upwards.</summary>
    public T? GetAbove<T>() where T : class
    {
        for (var node = this; node is not null; node = node.mParent)
            if (node.Get<T>() is { } found) return found;
        return null;
    }

    /// <summary>Looks on this node, then below it.</summary>
    public T? GetBelow<T>(bool inactive = false) where T : class
    {
        if (!inactive && !mActiveInTree) return null;
        if (Get<T>() is { } own) return own;
        foreach (var child in mChildren)
            if (child.GetBelow<T>(inactive) is { } found) return found;
        return null;
    }

    /// <summary>
    /// Includes this node's own components, and gives an empty list when there are none.
    /// </summary>
    public List<T> AllBelow<T>(bool inactive = false) where T : class
    {
        List<T> found = [];
        Collect(found, inactive);
        return found;
    }

    void Collect<T>(List<T> found, bool inactive) where T : class
    {
        if (mDoomed || !inactive && !mActiveInTree) return;
        foreach (var c in mComponents)
            if (c is T t && !c.mDoomed) found.Add(t);
        foreach (var child in mChildren) child.Collect(found, inactive);
    }

    /// <summary>A path of names below this node; inactive nodes are found too. "Name#2" is the second sibling of that name.</summary>
    public Node? Child(string path)
    {
        // Steps may be empty, "." or "..", so "a/../b" gives the same as "b" if a exists, and
        // "a//b" the same as "a/b".
        var node = this;
        foreach (var step in path.AsSpan().Split('/'))
        {
            node = node.Step(path.AsSpan(step));
            if (node is null) return null;
        }
        return node;
    }

    Node? Step(ReadOnlySpan<char> name)
    {
        if (name is "" or ".") return this;
        if (name is "..") return mParent;
        // The whole name is tried first, so a child really called "Slot#2" wins over the second
        // "Slot".
        foreach (var child in mChildren)
            if (!child.mDoomed && name.SequenceEqual(child.Name)) return child;
        var hash = name.LastIndexOf('#');
        if (hash < 0 || !int.TryParse(name[(hash + 1)..], out var wanted)) return null;
        // The count drops only at a child whose name fits: for "Slot#2" the first Slot takes it to
        // 1, the second to 0 and is returned. "Slot#0" goes straight to -1 and finds nothing.
        foreach (var child in mChildren)
            if (!child.mDoomed && name[..hash].SequenceEqual(child.Name) && --wanted == 0) return child;
        return null;
    }

    /// <summary>An active node by name, anywhere, kept ones included; a path works from the first name on.</summary>
    public static Node? Find(string name)
    {
        var slash = name.IndexOf('/');
        var first = slash < 0 ? name : name[..slash];
        // The first active match decides: if the rest of the path is missing below it, the result
        // is null and no other node of that name is tried. Child does the rest, so the node at the
        // end may be inactive.
        foreach (var root in SceneTree.sRoots)
            if (root.FindActive(first) is { } found) return slash < 0 ? found : found.Child(name[(slash + 1)..]);
        return null;
    }

    Node? FindActive(string name)
    {
        if (!mActiveInTree || mDoomed) return null;
        if (Name == name) return this;
        foreach (var child in mChildren)
            if (child.FindActive(name) is { } found) return found;
        return null;
    }

    public static Node[] FindTagged(string tag)
    {
        List<Node> found = [];
        foreach (var root in SceneTree.sRoots) root.CollectTagged(tag, found);
        return [.. found];
    }

    void CollectTagged(string tag, List<Node> found)
    {
        if (!mActiveInTree || mDoomed) return;
        if (Tag == tag) found.Add(this);
        foreach (var child in mChildren) child.CollectTagged(tag, found);
    }

    public static T? FindAny<T>() where T : class
    {
        foreach (var root in SceneTree.sRoots)
            if (!root.mDoomed && root.GetBelow<T>() is { } found) return found;
        return null;
    }

    public static T[] FindAll<T>() where T : class
    {
        List<T> found = [];
        foreach (var root in SceneTree.sRoots) root.Collect(found, false);
        return [.. found];
    }
}
