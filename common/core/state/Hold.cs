namespace TeeSurge;

/// <summary>The global lock while one screen or routine has it. It frees nobody else's, however late it ends.</summary>
public sealed class Hold : IDisposable
{
    readonly Component mOwner;

    internal Hold(Component owner)
    {
        mOwner = owner;
        owner.Keep(this);
    }

    /// <summary>The next one has the lock from now on; ending this one does nothing any more.</summary>
    public Hold GiveTo(Component next)
    {
        var given = new Hold(next);
        GameLock.GetInstance().Pass(this, given);
        Dispose();
        return given;
    }

    public void Dispose()
    {
        mOwner.Forget(this);
        GameLock.GetInstance().Release(this);
    }
}
