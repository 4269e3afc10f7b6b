namespace TeeSurge;

/// <summary>
/// Callbacks that a module can fire by number from any thread. They run under the lock, which the same thread may enter again.
/// </summary>
public static class BrumeCallbackManager
{
    readonly record struct Entry(Action<string> Callback, bool SingleUse);

    const uint InitialCallbackId = 1;
    /// <summary>Never handed out.</summary>
    const uint MaxCallbackId = uint.MaxValue;

    static readonly Lock SyncLock = new();
    static readonly Dictionary<uint, Entry> CallbackDictionary = [];
    static readonly Queue<Action> ScheduledActions = [];
    static uint _nextCallbackId = InitialCallbackId;

    public static uint AddCallback(bool singleUse, Action<string> callback)
    {
        if (callback == null) throw new BrumeException("Can't add a null Message Callback.");
        lock (SyncLock)
        {
            var id = _nextCallbackId++;
            if (_nextCallbackId == MaxCallbackId) _nextCallbackId = InitialCallbackId;
            CallbackDictionary.Add(id, new(callback, singleUse));
            return id;
        }
    }

    public static void ExecuteCallback(uint callbackId, string payload)
    {
        lock (SyncLock)
            if (Take(callbackId) is { } callback) callback(payload);
    }

    /// <summary>Keeps the callback itself, so removing it later doesn't cancel the call.</summary>
    public static void Schedule(uint callbackId, string payload)
    {
        lock (SyncLock)
            if (Take(callbackId) is { } callback) ScheduledActions.Enqueue(() => callback(payload));
    }

    static Action<string>? Take(uint pId)
    {
        if (!CallbackDictionary.TryGetValue(pId, out var entry)) return null;
        if (entry.SingleUse) CallbackDictionary.Remove(pId);
        return entry.Callback;
    }

    /// <summary>Also runs what the calls themselves schedule.</summary>
    public static void ExecutePendingCallbacks()
    {
        lock (SyncLock)
            while (ScheduledActions.TryDequeue(out var action)) action();
    }

    public static void Remove(uint callbackId)
    {
        lock (SyncLock)
            if (!CallbackDictionary.Remove(callbackId)) throw new BrumeException($"Callback with id {callbackId} does not exist and can't be removed");
    }
}
