/*
 * Writes and reads the text frames of the socket, in the layout that Socket.IO lays over
 * Engine.IO. Event, Ack and Open return finished text; Read goes the other way and returns a value
 * whose What tells which other members count. Id is -1 where no number came, and Data is filled
 * only by a handshake or an event's argument.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>One text frame: a digit for its kind, for messages a second one and the number to acknowledge, then JSON.</summary>
public readonly record struct SocketFrame(SocketFrame.Kind What, int Id, string Name, object? Data)
{
    public enum Kind { Ignored, Open, Close, Ping, Pong, Event, Ack }

    const int cNoId = -1;
    public const string cPing = "2", cPong = "3";

    public static string Event(string pName, object? pData, int pId = cNoId) =>
        $"42{(pId == cNoId ? "" : pId.ToString(CultureInfo.InvariantCulture))}{Json.Text(new List<object?> { pName, pData })}";

    /// <summary>The list makes it count: a client ignores acknowledgements without one.</summary>
    public static string Ack(int pId) => string.Create(CultureInfo.InvariantCulture, $"43{pId}[]");

    public static string Open(string pSessionId, int pPingInterval, int pPingTimeout, int pMaxPayload) => "0" + Json.Text(new JsonMembers
    {
        ("sid", pSessionId), ("upgrades", new List<object?>()), ("pingInterval", pPingInterval), ("pingTimeout", pPingTimeout), ("maxPayload", pMaxPayload),
    });

    /// <summary>Raises an error for what is no frame.</summary>
    public static SocketFrame Read(string pText)
    {
        if (pText == "") throw new FormatException("an empty frame");
        switch (pText[0])
        {
            case '0': return new(Kind.Open, cNoId, "open", Json.Parse(pText[1..]) as JsonObj ?? throw new FormatException("a handshake without an object"));
            case '1': return new(Kind.Close, cNoId, "", null);
            case '2': return new(Kind.Ping, cNoId, "", null);
            case '3': return new(Kind.Pong, cNoId, "", null);
            // A lone "4" has no second digit to look at, so it falls to the default and is
            // ignored.
            case '4' when pText.Length > 1: break;
            default: return new(Kind.Ignored, cNoId, "", null);
        }
        // Digits up to the list's bracket form the number: 4217["a"] stops at 4 and gives 17,
        // while 42["a"] stays at 2 and gives -1.
        var at = 2;
        while (at < pText.Length && char.IsAsciiDigit(pText[at])) at++;
        var id = at == 2 ? cNoId : int.Parse(pText.AsSpan(2, at - 2), CultureInfo.InvariantCulture);
        // Stands before the parsing because a frame such as 40 may end without any JSON.
        if (pText[1] is not ('2' or '3') || at == pText.Length) return new(Kind.Ignored, id, "", null);
        var list = Json.Parse(pText[at..]) as List<object?> ?? throw new FormatException("a message without a list");
        if (pText[1] == '3') return new(Kind.Ack, id, "", null);
        // At most one argument passes: ["a"] and ["a",1] do, ["a",1,2] raises the error.
        return list is [string name, .. var rest] && rest.Count <= 1 ? new(Kind.Event, id, name, rest.Count == 1 ? rest[0] : null) : throw new FormatException("an event without a name");
    }
}
