/*
 * Turns a posted form into a packet, runs the handler for its type on it and sends the same packet
 * back as JSON. The public Answer deals with HTTP, the private one waits for a turn in the world's
 * queue, and Work and Run do their part inside that queue. A GameError thrown there becomes a
 * small JSON body with its code, still under status 200.
 */
using System.Text;
using Microsoft.AspNetCore.Http;
using Microsoft.AspNetCore.WebUtilities;

namespace TeeSurge.Server;

/// <summary>Answers the client's requests, each by the packet class that the client reads it with.</summary>
public sealed class Api(World world)
{
    static readonly TimeSpan longestWait = TimeSpan.FromSeconds(3);

    readonly Newcomers? newcomers = world.Settings.Public == null ? null : new(world);
    readonly Callers callers = new();
    /// <summary>
    /// Route names must be unique among the packet classes: ToDictionary throws on a second one,
    /// and no Api can be built.
    /// </summary>
    readonly Dictionary<string, Type> packets = typeof(HttpPacket).Assembly.GetTypes()
        .Where(type => type.IsSubclassOf(typeof(HttpPacket)) && !type.IsAbstract).ToDictionary(type => HttpPacket.Route(type).Name);

    public async Task Answer(HttpContext http, string route)
    {
        if (!packets.TryGetValue(route, out var type))
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        string form;
        try
        {
            using StreamReader reader = new(http.Request.Body);
            form = await reader.ReadToEndAsync(http.RequestAborted);
        }
        catch (BadHttpRequestException e)
        {
            // Too long, or too slow.
            http.Response.StatusCode = e.StatusCode;
            return;
        }
        if (await Answer(type, form, http.Request) is not { } reply)
        {
            http.Response.StatusCode = StatusCodes.Status503ServiceUnavailable;
            return;
        }
        http.Response.ContentType = "application/json";
        http.Response.ContentLength = reply.Length;
        await http.Response.Body.WriteAsync(reply, http.RequestAborted);
    }

    /// <summary>None for one newcomer too many.</summary>
    async Task<byte[]?> Answer(Type type, string form, HttpRequest request)
    {
        try
        {
            var packet = (HttpPacket)Activator.CreateInstance(type)!;
            Wire.Fill(packet, new(QueryHelpers.ParseQuery(form).Select(field => KeyValuePair.Create(field.Key, (object?)Engine.Letters.Compose(field.Value.ToString())))), typeof(FormAttribute));
            var open = world.Handlers.IsOpen(type);
            // A connection that has only just opened says in a moment whose it is.
            var lobby = open ? null : world.Sessions.Lobbies.GetValueOrDefault(packet.vSessionId);
            if (lobby != null) await Task.WhenAny(lobby.Known, Task.Delay(longestWait));
            byte[]? reply = null;
            await callers.InTurn(request, lobby?.Gsn ?? 0, () => world.Do(() =>
            {
                // Leaving here keeps reply null, which the caller turns into status 503.
                if (packet is HttpPacketLobbyLogin login && newcomers?.Admits(login.vId, request) == false) return;
                reply = Work(packet, open ? null : form);
            }));
            return reply;
        }
        catch (GameError e)
        {
            return Code(e.Code);
        }
        catch (Exception e) when (e is not OperationCanceledException)
        {
            ServerLog.Write(HttpPacket.Route(type).Name, e);
            return Code(ERRCODE.DBERROR);
        }
    }

    /// <summary>
    /// A null form marks an open packet, which runs without session or player.
    /// </summary>
    byte[] Work(HttpPacket packet, string? form)
    {
        var type = packet.GetType();
        if (form == null) return Run(packet, null);
        if (world.Sessions.Find(packet.vGSN) is not { } presence || !presence.Has(packet.vSessionId)) throw new GameError(ERRCODE.SESSION_EXPIRED);
        // The whole form is part of the key, so a request sent again word for word gets the stored
        // bytes and its action doesn't run twice.
        var key = $"{HttpPacket.Route(type).Name} {form}";
        if (presence.FindReply(key) is { } known) return known;
        // Reading requests return before KeepReply, so each repeat is worked out afresh.
        if (world.Handlers.IsReading(type)) return Run(packet, world.Players.Peek(packet.vGSN));
        var reply = Run(packet, world.Players.Get(packet.vGSN) ?? throw new GameError(ERRCODE.SESSION_EXPIRED));
        // At once: the same form may be next in the queue.
        presence.KeepReply(key, reply);
        // A kept reply must not outlive work that failed, or a retry would be told of a success
        // that never was.
        world.OnFailure(() => presence.DropReply(key));
        return reply;
    }

    byte[] Run(HttpPacket packet, Player? me)
    {
        if (world.Handlers.Find(packet.GetType()) is not { } action) throw new GameError(ERRCODE.DBERROR);
        action(me, packet);
        // Taken only after the action, which writes its answer into the packet's own members.
        var members = Wire.Members(packet);
        if (!HttpPacket.Route(packet.GetType()).Bare) members.InsertRange(0, [("errcode", 0), (Stock.cOrder, Messages.NextOrder())]);
        return Encoding.UTF8.GetBytes(Json.Text(members));
    }

    static byte[] Code(ERRCODE code) => Encoding.UTF8.GetBytes($"{{\"errcode\":{(int)code}}}");
}
