using System.Collections.Concurrent;

namespace TeeSurge.Server;

/// <summary>Who is online, and which session ids belong to whom. Lasts as long as the server runs.</summary>
public sealed class Sessions
{
    /// <summary>One account since its last login.</summary>
    /// <param name="token">Handed out at that login.</param>
    public sealed class Presence(string token)
    {
        const int Kept = 16;

        readonly List<(string Form, byte[] Reply)> replies = [];

        public string Token => token;
        public HashSet<string> Ids { get; } = [];
        public Connection? Lobby { get; set; }

        public byte[]? FindReply(string form) => replies.Find(reply => reply.Form == form).Reply;

        public void KeepReply(string form, byte[] reply)
        {
            replies.Add((form, reply));
            if (replies.Count > Kept) replies.RemoveAt(0);
        }

        public void DropReply(string form) => replies.RemoveAll(reply => reply.Form == form);
    }

    readonly Dictionary<long, Presence> presences = [];

    /// <summary>Open lobby connections by session id.</summary>
    public ConcurrentDictionary<string, Connection> Lobbies { get; } = [];

    public Presence? Find(long gsn) => presences.GetValueOrDefault(gsn);
    public bool IsOnline(long gsn) => Find(gsn)?.Lobby != null;
    public IEnumerable<long> Online => presences.Where(one => one.Value.Lobby != null).Select(one => one.Key);
    public bool IsAnybodyElseOnline(long gsn) => Online.Any(other => other != gsn);

    /// <summary>A new login: session ids given out before no longer count.</summary>
    public void Begin(long gsn, string token)
    {
        if (Find(gsn)?.Lobby is { } old)
        {
            old.Send(Messages.Frame(new SocketResponseErrMsg { vErrCode = ERRCODE.SESSION_DUPLICATED }));
            old.Belong(0);
        }
        presences[gsn] = new(token);
    }

    /// <summary>The caller has made sure whose connection it is.</summary>
    public Presence Join(long gsn, Connection lobby)
    {
        var presence = presences.TryGetValue(gsn, out var known) ? known : presences[gsn] = new(Secret.New());
        if (presence.Lobby is { } old && old != lobby) old.Close();
        presence.Lobby = lobby;
        presence.Ids.Add(lobby.Id);
        lobby.Belong(gsn);
        return presence;
    }

    /// <summary>Whatever is still open for this account, nothing that comes from there counts any more.</summary>
    /// <returns>Puts all back.</returns>
    public Action End(long gsn)
    {
        if (!presences.Remove(gsn, out var ended)) return () => { };
        ended.Lobby?.Belong(0);
        return () =>
        {
            presences[gsn] = ended;
            ended.Lobby?.Belong(gsn);
        };
    }

    public void Leave(Connection lobby)
    {
        Lobbies.TryRemove(lobby.Id, out _);
        if (Find(lobby.Gsn) is { } presence && presence.Lobby == lobby) presence.Lobby = null;
    }
}
