using System.Collections.Concurrent;

namespace Engine;

/// <summary>
/// Something on the graphics card. It goes with its owner, whether that is destroyed or merely forgotten: the collector
/// works on a thread of its own, so what is no longer needed waits until the next picture.
/// </summary>
sealed class CardObject(IGraphics graphics, int id, Action<IGraphics, int> delete)
{
    static readonly ConcurrentQueue<CardObject> sUnneeded = [];

    public int Id => id;

    public static CardObject Of(IGraphics graphics, GpuTarget target) => new(graphics, target.Id, (g, _) => g.DeleteTarget(target));

    public void Free()
    {
        GC.SuppressFinalize(this);
        sUnneeded.Enqueue(this);
    }

    ~CardObject() => sUnneeded.Enqueue(this);

    public static void DeleteUnneeded()
    {
        while (sUnneeded.TryDequeue(out var o)) o.Delete();
    }

    /// <summary>Looks for forgotten ones, in the background: to the collector they are small, so it is in no hurry.</summary>
    public static void Sweep()
    {
        if (Display.Graphics != null) GC.Collect(GC.MaxGeneration, GCCollectionMode.Forced, false);
    }

    void Delete()
    {
        if (ReferenceEquals(graphics, Display.Graphics)) delete(graphics, id); // else its window is gone, and it with it
    }
}
