namespace Engine;

public abstract partial class Component
{
    List<IDisposable>? mEnds;

    /// <summary>Whatever is given here ends with the component.</summary>
    public T Keep<T>(T thing) where T : IDisposable
    {
        if (mDoomed) thing.Dispose();
        else (mEnds ??= []).Add(thing);
        return thing;
    }

    /// <summary>It ended by itself, or somebody else keeps it now.</summary>
    public void Forget(IDisposable thing) => mEnds?.Remove(thing);

    /// <summary>Shows something now and after each change, until the component ends.</summary>
    public void Follow(WiredEvent changed, Action show)
    {
        Hear(changed, show);
        show();
    }

    /// <summary>Does something at each change, until the component ends.</summary>
    public void Hear(WiredEvent changed, Action act)
    {
        changed.Add(act);
        Keep(new Ending(() => changed.Remove(act)));
    }

    void EndKept()
    {
        var ends = mEnds;
        mEnds = null;
        if (ends == null) return;
        foreach (var thing in ends) Loop.Guard(thing.Dispose);
    }

    sealed class Ending(Action end) : IDisposable
    {
        public void Dispose() => end();
    }
}
