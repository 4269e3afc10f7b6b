using System.Collections.Concurrent;
using System.Reflection;

namespace TeeSurge;

/// <summary>The name under which a message travels.</summary>
[AttributeUsage(AttributeTargets.Class, Inherited = false)]
public sealed class EventAttribute(string pName) : Attribute
{
    static readonly ConcurrentDictionary<Type, EventAttribute> sEvents = new();

    public string Name { get; } = pName;
    /// <summary>Which of the game room's messages it is.</summary>
    public string? RoomMsg { get; init; }

    public static EventAttribute Of(Type pMessage) => sEvents.GetOrAdd(pMessage, type =>
        type.GetCustomAttribute<EventAttribute>() ?? throw new InvalidOperationException($"{type.Name} has no event name"));
}
