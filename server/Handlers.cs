namespace TeeSurge.Server;

/// <summary>What the areas do with each kind of packet and message.</summary>
public sealed class Handlers
{
    readonly Dictionary<Type, Action<Player?, object>> actions = [];
    readonly HashSet<Type> open = [];

    public void Add<T>(Action<Player, T> action) => actions.Add(typeof(T), (me, what) => action(me!, (T)what));

    /// <summary>For those who have no account yet.</summary>
    public void AddOpen<T>(Action<T> action)
    {
        actions.Add(typeof(T), (_, what) => action((T)what));
        open.Add(typeof(T));
    }

    public bool IsOpen(Type type) => open.Contains(type);
    public Action<Player?, object>? Find(Type type) => actions.GetValueOrDefault(type);
}
