using System.ComponentModel;
using System.Diagnostics;
using System.Globalization;
using System.Net;
using System.Net.Http;
using System.Net.Sockets;
using System.Reflection;

namespace TeeSurge.Server;

/// <summary>
/// A server in a process of its own, which ends with this one. Tables, configuration and session are
/// singletons: a server in the game's own process would share them with the game.
/// </summary>
public sealed class ServerCopy : IDisposable
{
    const string Program = "TeeSurge";
    /// <summary>So many may run side by side: other people's, and those of programs that only use the port.</summary>
    const int MostServers = 20;
    static readonly TimeSpan longestStart = TimeSpan.FromMinutes(3), lookAgain = TimeSpan.FromSeconds(1), longestPause = TimeSpan.FromSeconds(30);

    /// <summary>For the copy of the players' file that a server leaves behind.</summary>
    public static readonly TimeSpan LongestEnd = TimeSpan.FromSeconds(30);

    readonly Lock guard = new();
    readonly Task after;
    readonly int first;
    readonly string hello;
    ServerSettings settings;
    Process? process;
    /// <summary>Why the system didn't start the last one.</summary>
    string? refusal;
    /// <summary>What the last one said of it.</summary>
    string? complaint;
    bool ended, killed;

    public Uri Address { get; private set; }
    /// <summary>Somebody else had taken the port before our server could.</summary>
    public event Action<Uri>? Moved;
    /// <summary>Of the process; none while another window's server is used.</summary>
    public int? Id => process?.Id;

    /// <summary>Starts one, unless another window's server of the same kind already answers.</summary>
    /// <param name="after">Its start is much work: until this has ended it leaves the machine to others.</param>
    public ServerCopy(ServerSettings settings, Task? after = null)
    {
        this.after = after ?? Task.CompletedTask;
        hello = LocalServer.Hello(settings);
        var isShared = false;
        if (settings.Port == 0) Address = StartAnywhere(settings);
        else (Address, isShared) = Find(settings.Port);
        this.settings = settings with { Port = Address.Port };
        first = settings.Port == 0 ? Address.Port : settings.Port;
        if (process == null && !isShared && this.after.IsCompleted) process = Start(this.settings);
        _ = Keep(isShared || process != null ? lookAgain : TimeSpan.Zero);
    }

    /// <summary>
    /// The server that answers as ours, or else the first free port. Whoever had the ports before it may have ended meanwhile,
    /// so all in use are asked.
    /// </summary>
    (Uri Address, bool IsShared) Find(int first)
    {
        var taken = Taken();
        int[] ports = [.. Enumerable.Range(first, IPEndPoint.MaxPort - first).Where(port => taken.Contains(port) || CanTake(port)).Take(MostServers)];
        Uri[] asked = [.. ports.Where(taken.Contains).Select(At)];
        var ours = Task.WhenAll(asked.Select(Answers)).GetAwaiter().GetResult();
        if (Array.IndexOf(ours, true) is >= 0 and var found) return (asked[found], true);
        return (At(Array.Find(ports, port => !taken.Contains(port)) is > 0 and var free ? free : first), false);
    }

    /// <summary>Windows keeps whole ranges of ports for itself, where nobody is seen to listen.</summary>
    static bool CanTake(int port)
    {
        using Socket socket = new(AddressFamily.InterNetwork, SocketType.Stream, ProtocolType.Tcp);
        try
        {
            socket.Bind(new IPEndPoint(IPAddress.Loopback, port));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    static HashSet<int> Taken() => [.. System.Net.NetworkInformation.IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Select(listener => listener.Port)];

    /// <summary>Waits until the server says where.</summary>
    Uri StartAnywhere(ServerSettings settings)
    {
        TaskCompletionSource<Uri?> address = new();
        process = Start(settings, line =>
        {
            if (line == null) address.TrySetResult(null);
            else if (LocalServer.AddressIn(line) is { } told) address.TrySetResult(told);
        });
        if (address.Task.Wait(longestStart) && address.Task.Result is { } found) return found;
        process.Kill();
        process.WaitForExit(); // and until its last words are here
        throw new InvalidOperationException(complaint ?? "The server doesn't start in time");
    }

    /// <summary>Starts one if none is left, for example after a start on a full disk.</summary>
    public async Task StartAgain()
    {
        if (await Answers(Address)) return;
        killed = false;
        StartIfNone();
        await Ready();
    }

    /// <summary>Of two people who start in the same moment one gets the port, and the other's server the next.</summary>
    void StartIfNone()
    {
        lock (guard)
        {
            if (ended || process is { HasExited: false }) return;
            var (address, isShared) = Find(first);
            if (address != Address)
            {
                Address = address;
                settings = settings with { Port = address.Port };
                Moved?.Invoke(address);
            }
            if (!isShared) process = Start(settings);
        }
    }

    /// <summary>Starts one again whenever none is left: another window's ends with that window. Of several that want its place the port lets one win.</summary>
    async Task Keep(TimeSpan pause)
    {
        await after;
        for (; ; )
        {
            if (process is { } own) await own.WaitForExitAsync();
            await Task.Delay(pause);
            if (ended) return;
            if (killed) continue;
            try
            {
                await StartAgain();
                pause = lookAgain;
            }
            catch (Exception e) when (e is InvalidOperationException or TimeoutException)
            {
                pause = pause < lookAgain ? lookAgain : pause * 2 < longestPause ? pause * 2 : longestPause;
            }
        }
    }

    Process Start(ServerSettings settings, Action<string?>? said = null)
    {
        ProcessStartInfo start = new() { RedirectStandardInput = true, RedirectStandardOutput = true, RedirectStandardError = true };
        // The program may have been renamed.
        if (Assembly.GetEntryAssembly()?.GetName().Name == Program && Path.GetFileNameWithoutExtension(Environment.ProcessPath) != "dotnet") start.FileName = Environment.ProcessPath;
        else
        {
            start.FileName = "dotnet";
            start.ArgumentList.Add(Path.Combine(AppContext.BaseDirectory, Program + ".dll"));
        }
        foreach (var argument in (string[])["--serve", "--beside", "--port", settings.Port.ToString(CultureInfo.InvariantCulture), "--data", settings.DataFolder]) start.ArgumentList.Add(argument);
        foreach (var argument in settings.PlayersFolder is { } players ? (string[])["--players", players] : []) start.ArgumentList.Add(argument);
        foreach (var argument in settings.Public is { } known ? (string[])["--public", known.AbsoluteUri] : []) start.ArgumentList.Add(argument);
        if (settings.Developer) start.ArgumentList.Add("--developer");
        if (settings.FollowsGames) start.ArgumentList.Add("--fixed");
        try
        {
            var process = Process.Start(start)!;
            (refusal, complaint) = (null, null);
            process.OutputDataReceived += (_, line) => said?.Invoke(line.Data);
            process.BeginOutputReadLine();
            process.ErrorDataReceived += (_, line) =>
            {
                if (line.Data is not { } text) return;
                complaint = text;
                Engine.Log.Warning("Server: " + text);
            };
            process.BeginErrorReadLine();
            return process;
        }
        catch (Win32Exception e)
        {
            // For example a virus scanner that is still looking at the program.
            throw new InvalidOperationException(refusal = $"The server can't be started: {e.Message}", e);
        }
    }

    /// <summary>Ends when the server answers.</summary>
    public async Task Ready()
    {
        await after;
        for (var begin = Stopwatch.StartNew(); begin.Elapsed < longestStart; await Task.Delay(50))
        {
            if (await Answers(Address)) return;
            if (process == null && refusal is { } why) throw new InvalidOperationException(why);
            if (process is not { HasExited: true } over) continue;
            if (over.ExitCode != LocalServer.PortTaken && !Taken().Contains(Address.Port)) throw new InvalidOperationException($"The server ended with {over.ExitCode}");
            StartIfNone();
        }
        throw new TimeoutException("The server doesn't answer");
    }

    /// <summary>Ends it in the middle of whatever it does, until <see cref="StartAgain"/>.</summary>
    public void Kill()
    {
        killed = true;
        process?.Kill();
        process?.WaitForExit();
    }

    public void Dispose()
    {
        lock (guard) ended = true;
        if (process == null) return;
        if (!process.HasExited)
        {
            process.StandardInput.Close();
            if (!process.WaitForExit(LongestEnd)) process.Kill();
        }
        process.Dispose();
    }

    static Uri At(int port) => new($"http://127.0.0.1:{port}/");

    async Task<bool> Answers(Uri address)
    {
        using System.Net.Http.HttpClient client = new() { Timeout = TimeSpan.FromSeconds(2) };
        try
        {
            return await client.GetStringAsync(new Uri(address, "hello")) == hello;
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return false;
        }
    }
}
