using System.Buffers.Binary;
using System.Collections.Concurrent;
using System.Security.Cryptography;
using System.Text;

namespace TeeSurge.Server;

/// <summary>Who is online, and which session ids belong to whom. Lasts as long as the server runs.</summary>
public sealed class Sessions
{
    /// <summary>One account since its last login.</summary>
    /// <param name="token">Handed out at that login.</param>
    public sealed class Presence(string token)
    {
        const int KeptIds = 16, KeptForms = 500;

        readonly Queue<string> ids = [];
        /// <summary>Forms by their marks: however long one was under way, it isn't done again.</summary>
        readonly List<UInt128> done = [];
        byte[]? last;
        Connection? lobby;

        public string Token => token;
        /// <summary>Since when he has no lobby connection.</summary>
        public long Left { get; private set; } = Environment.TickCount64;
        public Connection? Lobby
        {
            get => lobby;
            set => (lobby, Left) = (value, Environment.TickCount64);
        }

        /// <summary>A request may still name the connection before the last.</summary>
        public bool Has(string id) => ids.Contains(id);

        public void Add(string id)
        {
            ids.Enqueue(id);
            if (ids.Count > KeptIds) ids.Dequeue();
        }

        /// <summary>
        /// None for a new form. A game has one request at a time, so it asks again for its last answer only; an older form comes from a line that broke.
        /// Should somebody wait for an answer that is gone, his game starts anew, and shows what came of it.
        /// </summary>
        public byte[]? FindReply(string form)
        {
            var place = done.LastIndexOf(Mark(form));
            if (place < 0) return null;
            return place == done.Count - 1 && last != null ? last : throw new GameError(ERRCODE.SESSION_EXPIRED);
        }

        public void KeepReply(string form, byte[] reply)
        {
            done.Add(Mark(form));
            if (done.Count > KeptForms) done.RemoveAt(0);
            last = reply;
        }

        /// <summary>Nothing came of it.</summary>
        public void DropReply(string form)
        {
            done.Remove(Mark(form));
            last = null;
        }

        static UInt128 Mark(string form) => BinaryPrimitives.ReadUInt128BigEndian(SHA256.HashData(Encoding.UTF8.GetBytes(form)));

        /// <summary>A lobby's has a hundred thousand letters.</summary>
        /// <returns>How many.</returns>
        public int DropAnswer()
        {
            var length = last?.Length ?? 0;
            last = null;
            return length;
        }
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
        presence.Add(lobby.Id);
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

    /// <summary>Kept for everybody who ever came, all this would fill the memory.</summary>
    /// <param name="unheard">A golfer who has been away for so long waits for no answer.</param>
    /// <param name="gone">Who comes back after that starts anew, as after a restart of the server.</param>
    /// <returns>The letters of all answers that are gone now.</returns>
    public long Forget(TimeSpan unheard, TimeSpan gone)
    {
        var dropped = 0L;
        foreach (var (gsn, presence) in presences)
        {
            var away = TimeSpan.FromMilliseconds(Environment.TickCount64 - presence.Left);
            if (presence.Lobby != null || away < unheard) continue;
            dropped += presence.DropAnswer();
            if (away >= gone) presences.Remove(gsn);
        }
        return dropped;
    }
}
