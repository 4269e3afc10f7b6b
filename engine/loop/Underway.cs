namespace Engine;

/// <summary>
/// Work beside the frames that somebody waits for, such as a server's answer. A clock of fixed frames stands still meanwhile:
/// it takes no game time, however busy the machine is.
/// </summary>
public static class Underway
{
    /// <summary>Whatever takes longer may never end.</summary>
    static readonly TimeSpan sPatience = TimeSpan.FromSeconds(5);
    static int sCount;

    public static bool Any => Volatile.Read(ref sCount) > 0;

    public static T Count<T>(T work) where T : Task
    {
        if (work.IsCompleted) return work;
        Interlocked.Increment(ref sCount);
        Task.WhenAny(work, Task.Delay(sPatience)).ContinueWith(_ => Interlocked.Decrement(ref sCount), TaskContinuationOptions.ExecuteSynchronously);
        return work;
    }
}
