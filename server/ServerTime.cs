using System.Diagnostics;

namespace TeeSurge.Server;

/// <summary>
/// The server's clock, and all that waits for it. Usually it goes by itself. Games whose frames don't keep to real time tell it
/// how much time has passed for them: it goes on with the slowest of them, and the others wait. It counts in ticks, so that
/// who waits for a second finds one gone.
/// </summary>
/// <param name="shift">How far it is ahead of the machine's.</param>
public sealed class ServerTime(TimeSpan shift) : IDisposable
{
    sealed class Teller
    {
        public TimeSpan At;
        public long Heard;
        /// <summary>Whoever waits for an answer isn't silent, however long the server takes.</summary>
        public int Asks;
    }

    /// <summary>A game that says nothing for so long has ended, or is busy.</summary>
    static readonly TimeSpan silence = TimeSpan.FromSeconds(5);
    /// <summary>It looks at the time so often, as any web server does. Where more than the longest step has passed meanwhile, nothing ran here.</summary>
    static readonly TimeSpan beat = TimeSpan.FromSeconds(1), longestStep = TimeSpan.FromSeconds(5);

    readonly Lock guard = new();
    readonly PriorityQueue<Action, (TimeSpan At, long Order)> waiting = new();
    readonly Dictionary<string, Teller> tellers = [];
    readonly SemaphoreSlim turn = new(1);
    long seen = Stopwatch.GetTimestamp();
    TimeSpan awake;
    Timer? timer;
    /// <summary>How far the server's time is ahead of the time awake, after games have told it.</summary>
    TimeSpan ahead;
    TimeSpan? told;
    /// <summary>When the server started, by what the clock showed as its time began to be told.</summary>
    DateTime start;
    long order;
    bool over;

    /// <summary>The machine's counter of time; tests let it sleep.</summary>
    internal Func<long> Counter { get; init; } = Stopwatch.GetTimestamp;

    /// <summary>How long it has run here. Some systems count the machine's sleep, others don't.</summary>
    TimeSpan Awake()
    {
        var now = Counter();
        var step = Stopwatch.GetElapsedTime(seen, now);
        (seen, awake) = (now, awake + (step < longestStep ? step : beat));
        return awake;
    }

    /// <summary>Since the start. Whatever waits goes by it: nobody can set it, and it stands still while the machine sleeps.</summary>
    public TimeSpan Passed
    {
        get
        {
            lock (guard) return told ?? Awake() + ahead;
        }
    }

    public DateTime Now
    {
        get
        {
            lock (guard) return told is { } passed ? start + passed : DateTime.UtcNow + shift;
        }
    }

    public void Later(double seconds, Action work)
    {
        lock (guard)
        {
            if (over) return;
            waiting.Enqueue(work, (Passed + TimeSpan.FromSeconds(Math.Max(0, seconds)), order++));
            Arm();
        }
    }

    void Arm()
    {
        timer ??= new(_ => Ring());
        var wait = told != null ? silence : waiting.TryPeek(out _, out var next) && next.At - Passed is var left && left < beat ? left : beat;
        // Rounded up, or it rings a moment too early, again and again.
        timer.Change((int)Math.Ceiling(Math.Max(0, wait.TotalMilliseconds)), Timeout.Infinite);
    }

    void Ring()
    {
        List<Action> due = [];
        lock (guard)
        {
            if (over) return;
            DropSilent();
            while (told == null && waiting.TryPeek(out var work, out var next) && next.At <= Passed)
            {
                due.Add(work);
                waiting.Dequeue();
            }
            Arm();
        }
        foreach (var work in due) work();
    }

    void DropSilent()
    {
        foreach (var (who, teller) in tellers)
            if (teller.Asks == 0 && Stopwatch.GetElapsedTime(teller.Heard) > silence) tellers.Remove(who);
        if (told is not { } last || tellers.Count > 0) return;
        // The machine's two clocks don't keep step: each goes on from where the told time stands, which never steps back.
        (ahead, shift, told) = (last - Awake(), start + last - DateTime.UtcNow, null);
    }

    /// <summary>So many seconds have passed for a game. Ends with those since the server's start, once they have passed for all.</summary>
    /// <param name="settled">Ends when the server has done what it had to by now.</param>
    public Task<double> Tell(string who, double seconds, Func<Task> settled)
    {
        Teller me;
        lock (guard)
        {
            me = Join(who);
            me.At += TimeSpan.FromSeconds(seconds);
        }
        return Reach(me, settled);
    }

    /// <summary>So many seconds pass for all games, as when they sleep.</summary>
    public Task<double> Pass(double seconds, Func<Task> settled)
    {
        Teller me;
        lock (guard)
        {
            me = Join("");
            me.At = Passed;
            foreach (var teller in tellers.Values) teller.At += TimeSpan.FromSeconds(seconds);
        }
        return Reach(me, settled);
    }

    Teller Join(string who)
    {
        if (told == null)
        {
            var passed = Passed;
            (start, told) = (Now - passed, passed);
        }
        if (!tellers.TryGetValue(who, out var me)) tellers[who] = me = new() { At = told.Value };
        me.Asks++;
        return me;
    }

    async Task<double> Reach(Teller me, Func<Task> settled)
    {
        try
        {
            return await Go(me, settled);
        }
        finally
        {
            lock (guard) (me.Heard, me.Asks) = (Stopwatch.GetTimestamp(), me.Asks - 1);
        }
    }

    async Task<double> Go(Teller me, Func<Task> settled)
    {
        for (; ; await Task.Delay(1))
        {
            await turn.WaitAsync();
            try
            {
                await settled();
                while (Next() is { } work)
                {
                    work();
                    await settled();
                }
            }
            finally
            {
                turn.Release();
            }
            lock (guard)
            {
                if (Passed < me.At) continue;
                tellers.Remove("");
                return Passed.TotalSeconds;
            }
        }
    }

    /// <summary>Goes on to what is due next, or as far as all games are.</summary>
    Action? Next()
    {
        lock (guard)
        {
            DropSilent();
            if (told is not { } last) return null;
            var end = tellers.Values.Min(teller => teller.At);
            if (waiting.TryPeek(out var work, out var next) && next.At <= end)
            {
                waiting.Dequeue();
                told = next.At > last ? next.At : last;
                return work;
            }
            told = end > last ? end : last;
            return null;
        }
    }

    public void Dispose()
    {
        lock (guard)
        {
            over = true;
            waiting.Clear();
            timer?.Dispose();
        }
    }
}
