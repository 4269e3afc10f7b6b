namespace TeeSurge.Server;

/// <summary>What the areas do with each kind of packet and message.</summary>
public sealed class Handlers
{
    readonly Dictionary<Type, Action<Player?, object>> actions = [];
    readonly HashSet<Type> open = [], reading = [];

    public void Add<T>(Action<Player, T> action) => actions.Add(typeof(T), (me, what) => action(me!, (T)what));

    public void AddReading<T>(Action<Player, T> action)
    {
        Add(action);
        reading.Add(typeof(T));
    }

    /// <summary>For those who have no account yet.</summary>
    public void AddOpen<T>(Action<T> action)
    {
        actions.Add(typeof(T), (_, what) => action((T)what));
        open.Add(typeof(T));
    }

    public bool IsReading(Type type) => reading.Contains(type);
    public bool IsOpen(Type type) => open.Contains(type);
    public Action<Player?, object>? Find(Type type) => actions.GetValueOrDefault(type);
}
