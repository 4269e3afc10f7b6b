/*
 * Keeps lists of components for starting, steps, frames and what follows them, and calls the
 * matching hook on their entries. Enlist finds out by reflection which hooks a class overrides and
 * adds the component to those lists. In each frame Loop calls Start, then Step as often as steps
 * are due, then Each and After. Components aren't taken out one by one from outside; Run drops
 * outdated entries itself.
 */
using System.Collections.Concurrent;
using System.Reflection;

namespace Engine;

/// <summary>Who takes part in which part of a frame, in order.</summary>
static class Frame
{
    static readonly ConcurrentDictionary<Type, (Hook[] Hooks, int Order)> sTypes = [];
    static readonly HookList sStarting = new(Hook.Started), sSteps = new(Hook.Step), sFrames = new(Hook.Frame), sAfters = new(Hook.After);

    public static void Enlist(Component c)
    {
        var (hooks, order) = sTypes.GetOrAdd(c.GetType(), Examine);
        if (!c.mStarted) sStarting.Add(c, order);
        foreach (var hook in hooks) (hook == Hook.Step ? sSteps : hook == Hook.Frame ? sFrames : sAfters).Add(c, order);
    }

    public static void Start() => sStarting.Run();
    public static void Step() => sSteps.Run();
    public static void Each() => sFrames.Run();
    public static void After() => sAfters.Run();

    public static void Clear()
    {
        foreach (var list in (HookList[])[sStarting, sSteps, sFrames, sAfters]) list.Clear();
    }

    static (Hook[], int) Examine(Type type)
    {
        List<Hook> hooks = [];
        // The declaring class shows whether a hook is overridden, be it in the class itself or in
        // a base between it and Component.
        foreach (var (hook, name) in ((Hook, string)[])[(Hook.Step, "EachStep"), (Hook.Frame, "EachFrame"), (Hook.After, "AfterFrame")])
            if (type.GetMethod(name, BindingFlags.NonPublic | BindingFlags.Instance, [])!.DeclaringType != typeof(Component)) hooks.Add(hook);
        return ([.. hooks], type.GetCustomAttribute<OrderAttribute>()?.Order ?? 0);
    }
}

/// <summary>Components by order, then by when they were enabled. Entries of an earlier enabling are dropped in passing.</summary>
sealed class HookList(Hook hook)
{
    readonly SortedList<int, List<(Component Component, int Stamp)>> mGroups = [];

    public void Add(Component c, int order)
    {
        if (!mGroups.TryGetValue(order, out var group)) mGroups[order] = group = [];
        group.Add((c, c.mStamp));
    }

    public void Run()
    {
        for (var g = 0; g < mGroups.Count; g++)
        {
            var group = mGroups.Values[g];
            // Kept because a hook may insert a group before this one. With orders 0 and 10, adding
            // 5 while 10 runs at g = 1 moves 10 to g = 2; the loop below follows it there, and 5
            // waits for the next run.
            var order = mGroups.Keys[g];
            var stale = false;
            // The count is read anew each time, so a component that a hook adds to this group is
            // still reached in this run.
            for (var i = 0; i < group.Count; i++)
            {
                var (c, stamp) = group[i];
                if (!c.IsLive || c.mStamp != stamp || hook == Hook.Started && c.mStarted) stale = true;
                else if (c.mDoomed) continue;
                else if (hook == Hook.Started)
                {
                    // Set before the call, so that enlisting the component again from inside the
                    // hook doesn't put it back on the starting list.
                    c.mStarted = stale = true;
                    c.Call(hook);
                }
                else if (c.mStarted) c.Call(hook);
            }
            // Removed only after the loop, since removing earlier would shift the indexes.
            if (stale) group.RemoveAll(e => !e.Component.IsLive || e.Component.mStamp != e.Stamp || hook == Hook.Started && e.Component.mStarted);
            while (g < mGroups.Count && mGroups.Keys[g] < order) g++; // a hook added a class with a lower order
        }
    }

    public void Clear() => mGroups.Clear();
}
