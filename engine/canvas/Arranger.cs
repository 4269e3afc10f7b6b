using System.Numerics;

namespace Engine;

/// <summary>Runs all stacks and fitted contents, from the innermost outwards.</summary>
static class Arranger
{
    static readonly List<(Arranged Component, int Depth)> sAll = [];
    static bool sUnsorted;

    /// <summary>Set by everything that may change a size, a place or what is shown.</summary>
    public static bool sNeeded;

    public static void Enlist(Arranged c)
    {
        if (c.IsLive) sAll.Add((c, 0));
        else sAll.RemoveAll(a => ReferenceEquals(a.Component, c));
        sUnsorted = sNeeded = true;
    }

    public static void MarkMoved() => sUnsorted = sNeeded = true;

    public static void Run()
    {
        // Outer ones may resize inner ones, whose content then takes another height.
        for (var round = 0; sNeeded && round < 3; round++)
        {
            sNeeded = false;
            if (sUnsorted) Sort();
            for (var i = 0; i < sAll.Count; i++) sAll[i].Component.Arrange();
        }
        sNeeded = false;
    }

    static void Sort()
    {
        sUnsorted = false;
        for (var i = 0; i < sAll.Count; i++)
        {
            var depth = 0;
            for (var node = sAll[i].Component.Node; node is not null; node = node.Parent) depth++;
            sAll[i] = (sAll[i].Component, depth * 2 + (sAll[i].Component is FitContent ? 1 : 0));
        }
        sAll.Sort(static (a, b) => b.Depth.CompareTo(a.Depth));
    }
}

/// <summary>A component that sets places or sizes on a canvas.</summary>
public abstract class Arranged : Component
{
    internal abstract void Arrange();
    internal override void LiveChanged() => Arranger.Enlist(this);
    protected override void WhenParentChanged() => Arranger.MarkMoved();

    private protected static void Change<T>(ref T field, T value)
    {
        field = value;
        Arranger.sNeeded = true;
    }
}
