namespace TeeSurge;

/// <summary>A lock that is waited for without blocking a thread. Whoever holds it may not ask again.</summary>
public sealed class BrumeAsyncLock
{
    readonly SemaphoreSlim mFree = new(1, 1);

    public sealed class Handler(SemaphoreSlim semaphore) : IDisposable
    {
        bool disposed;

        public void Dispose()
        {
            if (disposed) return;
            disposed = true;
            semaphore.Release();
        }
    }

    public async Task<Handler> LockAsync()
    {
        await mFree.WaitAsync();
        return new(mFree);
    }
}
