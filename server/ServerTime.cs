using System.Diagnostics;

namespace TeeSurge.Server;

/// <summary>
/// The server's clock, and all that waits for it. Usually it goes by itself. Games whose frames don't keep to real time tell it
/// how much time has passed for them: it goes on with the slowest of them, and the others wait.
/// </summary>
public sealed class ServerTime(TimeSpan shift) : IDisposable
{
    sealed class Teller
    {
        public double At;
        public long Heard;
    }

    const int LongestWait = 60_000;
    /// <summary>A game that says nothing for so long has ended, or is busy.</summary>
    static readonly TimeSpan silence = TimeSpan.FromSeconds(5);

    readonly Lock guard = new();
    readonly PriorityQueue<Action, (double At, long Order)> waiting = new();
    readonly Dictionary<string, Teller> tellers = [];
    readonly SemaphoreSlim turn = new(1);
    readonly long began = Stopwatch.GetTimestamp();
    readonly DateTime started = DateTime.UtcNow;
    Timer? timer;
    double ahead;
    double? told;
    long order;
    bool over;

    double Real => Stopwatch.GetElapsedTime(began).TotalSeconds;

    /// <summary>Seconds since the start.</summary>
    double Passed => told ?? Real + ahead;

    public DateTime Now
    {
        get
        {
            // Two clocks side by side never agree to the last tick, and time that is told must not step back by one.
            lock (guard) return (told is { } passed ? started.AddSeconds(passed) : DateTime.UtcNow.AddSeconds(ahead)) + shift;
        }
    }

    public void Later(double seconds, Action work)
    {
        lock (guard)
        {
            if (over) return;
            waiting.Enqueue(work, (Passed + Math.Max(0, seconds), order++));
            Arm();
        }
    }

    void Arm()
    {
        timer ??= new(_ => Ring());
        var wait = told != null ? silence.TotalSeconds : waiting.TryPeek(out _, out var next) ? next.At - Passed : double.MaxValue;
        // Rounded up, or it rings a moment too early, again and again.
        timer.Change((int)Math.Ceiling(Math.Clamp(wait * 1000, 0, LongestWait)), Timeout.Infinite);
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
            if (Stopwatch.GetElapsedTime(teller.Heard) > silence) tellers.Remove(who);
        if (told is not { } last || tellers.Count > 0) return;
        (ahead, told) = (last - Real, null);
    }

    /// <summary>So many seconds have passed for a game. Ends with those since the server's start, once they have passed for all.</summary>
    /// <param name="settled">Ends when the server has done what it had to by now.</param>
    public Task<double> Tell(string who, double seconds, Func<Task> settled)
    {
        Teller me;
        lock (guard)
        {
            me = Join(who);
            me.At += seconds;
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
            foreach (var teller in tellers.Values) teller.At += seconds;
        }
        return Reach(me, settled);
    }

    Teller Join(string who)
    {
        var now = told ??= Passed;
        if (!tellers.TryGetValue(who, out var me)) tellers[who] = me = new() { At = now };
        me.Heard = Stopwatch.GetTimestamp();
        return me;
    }

    async Task<double> Reach(Teller me, Func<Task> settled)
    {
        for (; ; await Task.Delay(1))
        {
            await turn.WaitAsync();
            try
            {
                await settled();
                while (Next(me) is { } work)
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
                return Passed;
            }
        }
    }

    /// <summary>Goes on to what is due next, or as far as all games are.</summary>
    Action? Next(Teller me)
    {
        lock (guard)
        {
            me.Heard = Stopwatch.GetTimestamp(); // whoever waits isn't silent
            DropSilent();
            if (told is not { } last) return null;
            var end = tellers.Values.Min(teller => teller.At);
            if (waiting.TryPeek(out var work, out var next) && next.At <= end)
            {
                waiting.Dequeue();
                told = Math.Max(last, next.At);
                return work;
            }
            told = Math.Max(last, end);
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
