namespace Engine;

/// <summary>The roots of everything that is in the scene.</summary>
static class SceneTree
{
    internal static readonly List<Node> sRoots = [];

    public static void Add(Node root)
    {
        if (!sRoots.Contains(root)) sRoots.Add(root);
    }

    /// <summary>Destroys all roots that are not kept.</summary>
    public static void Clear(bool keptToo)
    {
        foreach (var root in sRoots.ToArray())
            if (keptToo || !root.mKept) EngineObject.DestroyNow(root);
    }
}
