/*
 * Destroys engine objects, at once through Bury or later through Add. Without a delay, Add dooms
 * the object, and a node's whole tree, right away and queues it for Empty; with one, the object
 * waits unmarked in sLater until it is due.
 */
namespace Engine;

/// <summary>The queue of what is to be destroyed.</summary>
static class Graveyard
{
    static readonly List<(EngineObject Object, double Due)> sLater = [];
    static List<EngineObject> sQueue = [];
    static List<EngineObject> sSpare = [];

    public static void Add(EngineObject? o, float delay)
    {
        if (o is null || o.mDestroyed) return;
        if (delay > 0)
        {
            sLater.Add((o, Clock.NowExact + delay));
            return;
        }
        Doom(o);
        sQueue.Add(o);
    }

    /// <summary>Empties the queue, and what its hooks add to it while it is being emptied.</summary>
    public static void Empty()
    {
        // Backwards, so that RemoveAt shifts no entry that is still to be checked.
        for (var i = sLater.Count - 1; i >= 0; i--)
        {
            if (sLater[i].Due > Clock.NowExact) continue;
            Add(sLater[i].Object, 0);
            sLater.RemoveAt(i);
        }
        while (sQueue.Count > 0)
        {
            (sQueue, sSpare) = (sSpare, sQueue);
            // Hooks that destroy more add to the other list, which leaves this loop undisturbed;
            // the outer one repeats until nothing is added. An object queued twice is skipped the
            // second time, being destroyed.
            foreach (var o in sSpare) Bury(o);
            sSpare.Clear();
        }
    }

    public static void Bury(EngineObject? o)
    {
        switch (o)
        {
            case null or { mDestroyed: true }: return;
            case Node node: Doom(node); node.Dismantle(); break;
            case Component component: component.Dismantle(); component.Node.Drop(component); break;
            default: o.Bury(); break;
        }
    }

    public static void Clear()
    {
        sLater.Clear();
        sQueue.Clear();
    }

    static void Doom(EngineObject o)
    {
        if (o is Component component) component.mDoomed = true;
        // A doomed node's tree was marked along with it, so the walk ends here.
        if (o is not Node { mDoomed: false } node) return;
        node.mDoomed = true;
        foreach (var c in node.mComponents) c.mDoomed = true;
        foreach (var child in node.mChildren) Doom(child);
    }
}
