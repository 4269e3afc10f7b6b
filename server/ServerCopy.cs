using System.Diagnostics;
using System.Globalization;
using System.Net.Http;

namespace TeeSurge.Server;

/// <summary>
/// A server in a process of its own, which ends with this one. Tables, configuration and session are
/// singletons: a server in the game's own process would share them with the game.
/// </summary>
public sealed class ServerCopy : IDisposable
{
    const string Program = "TeeSurge";
    static readonly TimeSpan longestStart = TimeSpan.FromSeconds(60), longestEnd = TimeSpan.FromSeconds(5), lookAgain = TimeSpan.FromSeconds(1);

    readonly Lock guard = new();
    readonly ServerSettings settings;
    Process? process;
    bool ended;

    public Uri Address { get; }

    /// <summary>Starts one, unless another window's server of the same kind already answers at the port.</summary>
    public ServerCopy(ServerSettings settings)
    {
        Address = At(settings.Port);
        if (!IsFree(settings.Port))
        {
            if (Answers(Address).GetAwaiter().GetResult())
            {
                this.settings = settings;
                _ = TakeOver();
                return;
            }
            settings = settings with { Port = LocalServer.FreePort() };
            Address = At(settings.Port);
        }
        this.settings = settings;
        process = Start(settings);
        _ = NoticeOther(process);
    }

    /// <summary>Two windows opened at once both start a server, and only one gets the port.</summary>
    async Task NoticeOther(Process own)
    {
        await own.WaitForExitAsync();
        if (await Answers(Address)) await TakeOver();
    }

    /// <summary>After a start that failed, for example on a full disk.</summary>
    public Task StartAgain()
    {
        lock (guard)
            if (!ended && process is { HasExited: true }) process = Start(settings);
        return Ready();
    }

    /// <summary>The other window's server ends with that window. Of several that want its place the port lets one win.</summary>
    async Task TakeOver()
    {
        for (var own = false; !own;)
        {
            await Task.Delay(lookAgain);
            if (await Answers(Address)) continue;
            lock (guard)
            {
                if (ended) return;
                process = Start(settings);
            }
            try
            {
                await Ready();
                own = process is { HasExited: false };
            }
            catch (Exception e) when (e is InvalidOperationException or TimeoutException) { }
        }
    }

    static Process Start(ServerSettings settings)
    {
        ProcessStartInfo start = new() { RedirectStandardInput = true, RedirectStandardOutput = true };
        if (Path.GetFileNameWithoutExtension(Environment.ProcessPath) == Program) start.FileName = Environment.ProcessPath;
        else
        {
            start.FileName = "dotnet";
            start.ArgumentList.Add(Path.Combine(AppContext.BaseDirectory, Program + ".dll"));
        }
        foreach (var argument in (string[])["--serve", "--beside", "--port", settings.Port.ToString(CultureInfo.InvariantCulture), "--data", settings.DataFolder]) start.ArgumentList.Add(argument);
        if (settings.Developer) start.ArgumentList.Add("--developer");
        var process = Process.Start(start)!;
        process.OutputDataReceived += (_, _) => { };
        process.BeginOutputReadLine();
        return process;
    }

    /// <summary>Ends when the server answers.</summary>
    public async Task Ready()
    {
        for (var begin = Stopwatch.StartNew(); begin.Elapsed < longestStart; await Task.Delay(50))
        {
            if (await Answers(Address)) return;
            if (process is { HasExited: true }) throw new InvalidOperationException($"The server ended with {process.ExitCode}");
        }
        throw new TimeoutException("The server doesn't answer");
    }

    /// <summary>Waits for the server; one that doesn't come is told of, and the caller sees for himself.</summary>
    public void Await()
    {
        try
        {
            Task.Run(Ready).GetAwaiter().GetResult();
        }
        catch (Exception e) when (e is InvalidOperationException or TimeoutException)
        {
            Console.Error.WriteLine(e.Message);
        }
    }

    /// <summary>Ends it in the middle of whatever it does.</summary>
    public void Kill()
    {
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
            if (!process.WaitForExit(longestEnd)) process.Kill();
        }
        process.Dispose();
    }

    static Uri At(int port) => new($"http://127.0.0.1:{port}/");

    static bool IsFree(int port) =>
        !System.Net.NetworkInformation.IPGlobalProperties.GetIPGlobalProperties().GetActiveTcpListeners().Any(listener => listener.Port == port);

    static async Task<bool> Answers(Uri address)
    {
        using System.Net.Http.HttpClient client = new() { Timeout = TimeSpan.FromSeconds(2) };
        try
        {
            return await client.GetStringAsync(new Uri(address, "hello")) == LocalServer.Hello;
        }
        catch (Exception e) when (e is HttpRequestException or TaskCanceledException)
        {
            return false;
        }
    }
}
