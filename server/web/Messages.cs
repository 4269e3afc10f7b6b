namespace TeeSurge.Server;

/// <summary>The messages of the sockets by their names on the wire.</summary>
public static class Messages
{
    static readonly Dictionary<(string Name, string? Room), Type> requests = typeof(SocketRequest).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(SocketRequest)) && !type.IsAbstract).ToDictionary(type => (EventAttribute.Of(type).Name, EventAttribute.Of(type).RoomMsg));

    static readonly Lock turn = new();
    static long lastOrder;

    public static string Frame(SocketResponse message)
    {
        JsonMembers members = [.. Wire.Members(message), (Stock.cOrder, NextOrder())];
        return SocketFrame.Event(message.vEventName, members);
    }

    /// <summary>Also the first answer after a restart comes after all before it.</summary>
    public static long NextOrder()
    {
        lock (turn) return lastOrder = Math.Max(lastOrder + 1, DateTime.UtcNow.Ticks);
    }

    /// <summary>None for a name that no message has.</summary>
    public static SocketRequest? Read(string name, JsonObj payload)
    {
        var room = name == SocketRequestRoomMsg.cEvent ? payload.GetValueOrDefault("msg") as string : null;
        if (!requests.TryGetValue((name, room), out var type)) return null;
        var message = (SocketRequest)Activator.CreateInstance(type)!;
        Wire.Fill(message, payload);
        return message;
    }
}
