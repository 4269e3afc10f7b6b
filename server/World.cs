using System.Collections.Concurrent;
using Engine;

namespace TeeSurge.Server;

/// <summary>
/// All players, rooms and rules. Whatever happens runs in one queue, one action after the other, and is
/// stored before anybody hears of it; an action that fails leaves no trace.
/// </summary>
public sealed class World : IDisposable
{
    /// <param name="isAsked">Whoever waits for it hears of its error.</param>
    sealed class Job(Action work, bool isAsked)
    {
        public Action Work => work;
        public bool IsAsked => isAsked;
        public TaskCompletionSource Done { get; } = new(TaskCreationOptions.RunContinuationsAsynchronously);
        public Exception? Error;
        public List<Action> After = [], Undo = [];
    }

    /// <summary>Actions that share one transaction.</summary>
    const int LargestBatch = 64;

    readonly BlockingCollection<Job> jobs = [];
    readonly IShelf[] shelves;
    readonly Thread thread;
    readonly CancellationTokenSource stopping = new();
    readonly ServerTime time;
    readonly List<(string Sql, object?[] Values)> writes = [];
    List<Action> after = [], undo = [];

    public ServerSettings Settings { get; }
    public Store Store { get; }
    public Shelf<long, Player> Players { get; }
    public Shelf<string, RoomState> Rooms { get; }
    public Shelf<long, ClanState> Clans { get; }
    public Sessions Sessions { get; } = new();
    public ServerTables Tables { get; }
    public HouseGolfers HouseGolfers { get; }
    public Grants Grants { get; }
    public Receipts Receipts { get; }
    public Handlers Handlers { get; } = new();
    public IReadOnlyList<Area> Areas { get; }
    /// <summary>Stops when the server does.</summary>
    public CancellationToken Stopping => stopping.Token;

    public World(ServerSettings settings)
    {
        Settings = settings;
        time = new(TimeSpan.FromHours(settings.ClockShift));
        TimeUtil.aDeviceUtcNow = () => time.Now;
        Tables = new(settings);
        Store = Store.Open(Path.Combine(settings.PlayersFolder ?? settings.DataFolder, "server.db"));
        Players = new(gsn => (string?)Store.One("SELECT doc FROM player WHERE gsn = @0", gsn), (gsn, player, text) =>
            Store.Run("INSERT INTO player VALUES(@0, @1, @2) ON CONFLICT(gsn) DO UPDATE SET login = @1, doc = @2", gsn, player.Login, text));
        Rooms = new(id => (string?)Store.One("SELECT doc FROM room WHERE id = @0", id), (id, _, text) =>
            Store.Run("INSERT INTO room VALUES(@0, @1) ON CONFLICT(id) DO UPDATE SET doc = @1", id, text), room => room.State == ROOM_FSM_STATE.END);
        Clans = new(id => (string?)Store.One("SELECT doc FROM clan WHERE id = @0", id), (id, _, text) =>
            Store.Run("INSERT INTO clan VALUES(@0, @1) ON CONFLICT(id) DO UPDATE SET doc = @1", id, text));
        shelves = [Players, Rooms, Clans];
        (HouseGolfers, Grants, Receipts) = (new(Tables), new(this), new(this));
        Areas = [.. typeof(Area).Assembly.GetTypes().Where(type => type.IsSubclassOf(typeof(Area)) && !type.IsAbstract).OrderBy(type => type.Name).Select(type => (Area)Activator.CreateInstance(type)!)];
        foreach (var area in Areas) area.Join(this);
        Tidy();
        thread = new(Work) { Name = "World", IsBackground = true };
        thread.Start();
    }

    /// <summary>Who is online is heard of every half minute.</summary>
    void Tidy() => Later(60, () =>
    {
        foreach (var shelf in shelves) shelf.Forget(keep);
        var dropped = Sessions.Forget(keep, TimeSpan.FromDays(1));
        forgotten += dropped;
        if (dropped == 0 && forgotten >= Much)
        {
            // The last of a crowd has gone. Now there is little to do, and the collector wouldn't look for days.
            forgotten = 0;
            // Of itself it also keeps the room of what it has collected.
            GC.Collect(GC.MaxGeneration, GCCollectionMode.Aggressive, true, true);
            Host.TidyMemory();
        }
        Tidy();
    });

    const long Much = 20_000_000;
    long forgotten;

    static readonly TimeSpan keep = TimeSpan.FromMinutes(10);

    public DateTime Now => TimeUtil.UtcNow;
    /// <summary>Goes on with what comes <see cref="Later"/>, whatever the clock shows.</summary>
    public TimeSpan Passed => time.Passed;
    /// <summary>Where the server listens.</summary>
    public int Port { get; set; }
    public string Url(string channel) => $"{Settings.Public?.AbsoluteUri ?? $"http://127.0.0.1:{Port}/"}{channel}/";
    public T Area<T>() where T : Area => Areas.OfType<T>().Single();

    /// <summary>Ends when the action is done and stored.</summary>
    public Task Do(Action work) => Add(new(work, true));

    /// <summary>The same, but its errors are logged: nobody needs to wait for it.</summary>
    public Task Post(Action work) => Add(new(work, false));

    public void Later(double seconds, Action work) => time.Later(seconds, () => Post(work));

    /// <summary>So many seconds have passed for a game whose clock the server follows, or pass for all.</summary>
    public Task<double> Follow(string? game, double seconds) => game == null ? time.Pass(seconds, Settle) : time.Tell(game, seconds, Settle);

    async Task Settle()
    {
        // Time goes on, too, while nothing can be stored.
        await Do(() => { }).ConfigureAwait(ConfigureAwaitOptions.SuppressThrowing);
        while (Underway.Any) await Task.Delay(1);
    }

    /// <summary>For what others notice, such as messages: runs once the present action is stored, and never if it fails.</summary>
    public void Afterwards(Action action) => after.Add(action);

    /// <summary>Sends a message over a player's lobby channel, if he has one.</summary>
    public void Tell(long gsn, SocketResponse message)
    {
        var frame = Messages.Frame(message);
        Afterwards(() => Sessions.Find(gsn)?.Lobby?.Send(frame));
    }

    /// <summary>Changes the database once the present action has succeeded, together with its players.</summary>
    public void Write(string sql, params object?[] values) => writes.Add((sql, values));

    /// <summary>Puts back what the present action has changed beside the shelves, should it fail.</summary>
    public void OnFailure(Action action) => undo.Add(action);

    Task Add(Job job)
    {
        try
        {
            jobs.Add(job);
        }
        catch (InvalidOperationException)
        {
            job.Done.SetCanceled();
        }
        return job.Done.Task;
    }

    void Work()
    {
        List<Job> batch = [];
        foreach (var first in jobs.GetConsumingEnumerable())
        {
            batch.Add(first);
            Run(first);
            while (batch.Count < LargestBatch && jobs.TryTake(out var next))
            {
                batch.Add(next);
                Run(next);
            }
            Finish(batch);
            batch.Clear();
        }
    }

    void Run(Job job)
    {
        (after, undo) = (job.After, job.Undo);
        try
        {
            Tables.Follow(Now);
            job.Work();
            foreach (var shelf in shelves) shelf.Save();
            foreach (var (sql, values) in writes) Store.Run(sql, values);
        }
        catch (Exception e)
        {
            Fail(job, e);
            foreach (var shelf in shelves) shelf.Undo();
            if (!job.IsAsked && e is not GameError) ServerLog.Write("An action failed", e);
        }
        writes.Clear();
    }

    static void Fail(Job job, Exception error)
    {
        job.Error = error;
        job.After.Clear();
        foreach (var action in job.Undo) action();
        job.Undo.Clear();
    }

    void Finish(List<Job> batch)
    {
        try
        {
            Store.Commit();
        }
        catch (Exception e)
        {
            ServerLog.Write($"Nothing could be stored: {e.Message}");
            Store.Rollback();
            foreach (var shelf in shelves) shelf.Clear();
            foreach (var job in batch)
            {
                Fail(job, job.Error ?? e);
            }
        }
        foreach (var job in batch)
        {
            foreach (var action in job.After) Tell(action);
            if (job is { IsAsked: true, Error: { } error }) job.Done.SetException(error);
            else job.Done.SetResult();
        }
    }

    /// <summary>What is done is done: whoever can't be told hears of it at his next login.</summary>
    static void Tell(Action action)
    {
        try
        {
            action();
        }
        catch (Exception e)
        {
            ServerLog.Write("Somebody can't be told", e);
        }
    }

    /// <summary>Ends all waiting; connections close.</summary>
    public void Stop()
    {
        time.Dispose();
        stopping.Cancel();
    }

    /// <summary>Finishes what is in the queue, then closes the database.</summary>
    public void Dispose()
    {
        Stop();
        jobs.CompleteAdding();
        thread.Join();
        Store.Keep();
        Store.Dispose();
    }
}
