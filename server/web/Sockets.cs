using Microsoft.AspNetCore.Http;

namespace TeeSurge.Server;

/// <summary>The three channels: lobby, room and ping.</summary>
public sealed class Sockets(World world)
{
    /// <summary>Seconds without a sign after which a line is dead. In a match somebody waits for him.</summary>
    const int LongestSilence = 60, RoomSilence = 25;

    readonly HashSet<long> told = [];

    public async Task Serve(HttpContext http, string channel)
    {
        if (!http.WebSockets.IsWebSocketRequest || channel is not ("lobby" or "room" or "ping"))
        {
            http.Response.StatusCode = StatusCodes.Status404NotFound;
            return;
        }
        using var socket = await http.WebSockets.AcceptWebSocketAsync();
        Connection connection = new(socket, world.Stopping, channel == "room" ? RoomSilence : LongestSilence);
        try
        {
            switch (channel)
            {
                case "lobby":
                    world.Sessions.Lobbies[connection.Id] = connection;
                    await connection.Run((name, payload) => Lobby(connection, name, payload));
                    break;
                case "room":
                    await connection.Run((name, payload) =>
                        Messages.Read(name, payload) is SocketRequestRoomMsg message ? world.Post(() => world.Area<Rooms>().Take(connection, message)) : Task.CompletedTask);
                    break;
                default:
                    await connection.Run((name, payload) =>
                    {
                        connection.Send(SocketFrame.Event(name, payload));
                        return Task.CompletedTask;
                    });
                    break;
            }
        }
        finally
        {
            if (connection.IsDeaf && Callers.Address(http.Request) is { } address) ServerLog.Complain($"{address} sends much and reads no answer, so that line was closed. {ServerLog.ShutOut}");
            // However it ended, nobody may wait for him.
            if (channel == "lobby") _ = world.Post(() => world.Sessions.Leave(connection));
            if (channel == "room") _ = world.Post(() => world.Area<Rooms>().Leave(connection));
        }
    }

    /// <summary>Everybody hears once why his golfer isn't as he left him.</summary>
    void TellOfDamage(long gsn)
    {
        if (world.Store.Damage is { } texts && told.Add(gsn)) world.Tell(gsn, new SocketResponseInlineNotice { vNoticeDic = texts });
    }

    Task Lobby(Connection connection, string name, JsonObj payload)
    {
        if (Messages.Read(name, payload) is not { } message) return Task.CompletedTask;
        return world.Post(() =>
        {
            try
            {
                Work(connection, message);
            }
            catch (GameError e)
            {
                connection.Send(Messages.Frame(new SocketResponseErrMsg { vErrCode = e.Code }));
                throw;
            }
        });
    }

    void Work(Connection connection, SocketRequest message)
    {
        // One golfer for each connection, or a single one could make any number of accounts.
        if (connection.Gsn != 0 && message is SocketRequestLogin || message is SocketRequestRefreshLogin { vGSN: var other } && connection.Gsn != 0 && connection.Gsn != other)
            throw new GameError(ERRCODE.SESSION_DUPLICATED);
        switch (message)
        {
            case SocketRequestLogin login:
                // New golfers come by the login request, where they are counted.
                if (world.Area<Account>().Find(login.vId) == null) throw new GameError(ERRCODE.DBERROR);
                var me = world.Area<Account>().Open(login.vId, login.vSecret, login.vTimeZone);
                // Two windows may have logged in before either had its line: with one token for both they would take it from each other for ever.
                world.Sessions.Begin(me.Gsn, Secret.New());
                var token = world.Sessions.Join(me.Gsn, connection).Token;
                world.Tell(me.Gsn, new SocketResponseLogin { vLoginServerData = world.Area<Account>().LoginData(me), vToken = token });
                TellOfDamage(me.Gsn);
                return;
            case SocketRequestRefreshLogin refresh:
                var known = Secret.Is(world.Sessions.Find(refresh.vGSN)?.Token, refresh.vToken);
                if (known)
                {
                    world.Sessions.Join(refresh.vGSN, connection);
                    TellOfDamage(refresh.vGSN);
                }
                var now = (long)(world.Now - TimeUtil.InitDateTime).TotalMilliseconds;
                connection.Send(Messages.Frame(new SocketResponseRefreshLogin { vIsRestartLogin = !known, vServerTime = ParseUtil.Text(now) }));
                return;
        }
        // Who hasn't said who he is, or speaks for somebody else, isn't heard.
        if (connection.Gsn == 0 || message.aGSN != connection.Gsn) return;
        var player = world.Handlers.IsReading(message.GetType()) ? world.Players.Peek(connection.Gsn) : world.Players.Get(connection.Gsn);
        world.Handlers.Find(message.GetType())?.Invoke(player, message);
    }
}
