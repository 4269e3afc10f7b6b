using System.Diagnostics;

namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public sealed class SoundServerTests : IDisposable
{
    readonly DirectoryInfo mFolder = Directory.CreateTempSubdirectory("tee-surge-sound-");
    Process? mServer;

    /// <summary>Desktops restart theirs now and then. The game must still end when it is closed.</summary>
    [Fact]
    public async Task AServerThatDiesHoldsNobodyUp()
    {
        var address = Start();
        var seen = Path.Combine(mFolder.FullName, "seen.png");
        var run = Task.Run(() => WindowRun.ScriptWith(new() { ["PULSE_SERVER"] = address }, $"wait 1\npicture {seen}\nwait 4", "--layout", "popup/FreeGoldPopup"));
        while (!File.Exists(seen) && !run.IsCompleted) await Task.Delay(20);
        mServer!.Kill();
        (await run).Good();
    }

    /// <summary>What played goes on, whoever restarted the server.</summary>
    [Fact]
    public async Task AServerThatComesBackIsHeardAgain()
    {
        var address = Start();
        var script = Path.Combine(mFolder.FullName, "script.txt");
        File.WriteAllText(script, "wait 300");
        ProcessStartInfo start = new(Path.Combine(Repository.Top, "tools/screenless.sh"), [Path.Combine(AppContext.BaseDirectory, "TeeSurge"), "--scene", "Stage", "--map", "112",
            "--size", "270x480", "--quality", "0", "--data", Path.Combine(mFolder.FullName, "data"), "--script", script]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["PULSE_SERVER"] = address;
        using var game = Process.Start(start)!;
        game.OutputDataReceived += (_, _) => { };
        game.ErrorDataReceived += (_, _) => { };
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
        try
        {
            Assert.True(await IsHeard(address), "the air of the course was never heard");
            mServer!.Kill();
            await mServer.WaitForExitAsync();
            File.Delete(address["unix:".Length..]);
            Start();
            Assert.True(await IsHeard(address), "the game stayed silent");
        }
        finally
        {
            using (var end = Process.Start("kill", [game.Id.ToString()])) end.WaitForExit();
            await game.WaitForExitAsync();
        }
    }

    static async Task<bool> IsHeard(string address)
    {
        for (var began = Stopwatch.StartNew(); began.Elapsed < TimeSpan.FromMinutes(2);)
        {
            ProcessStartInfo start = new("parec", ["-d", "@DEFAULT_MONITOR@", "--format=s16le", "--latency-msec=50"]) { RedirectStandardOutput = true, RedirectStandardError = true };
            start.Environment["PULSE_SERVER"] = address;
            using var ear = Process.Start(start)!;
            var samples = new byte[1 << 16];
            var count = await ear.StandardOutput.BaseStream.ReadAtLeastAsync(samples, samples.Length, false);
            ear.Kill();
            await ear.WaitForExitAsync();
            if (samples.AsSpan(0, count).ContainsAnyExcept((byte)0)) return true;
            await Task.Delay(200);
        }
        return false;
    }

    string Start()
    {
        var socket = Path.Combine(mFolder.FullName, "socket");
        ProcessStartInfo start = new("pulseaudio", ["-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=-1", "--disable-shm=yes", "--log-target=null",
            "-L", "module-null-sink", "-L", $"module-native-protocol-unix auth-anonymous=1 socket={socket}"]);
        start.Environment["HOME"] = start.Environment["XDG_RUNTIME_DIR"] = mFolder.FullName;
        mServer = Process.Start(start)!;
        while (!File.Exists(socket) && !mServer.HasExited) Thread.Sleep(20);
        Assert.False(mServer.HasExited, "The sound server doesn't start");
        return "unix:" + socket;
    }

    public void Dispose()
    {
        if (mServer is { HasExited: false }) mServer.Kill();
        mServer?.Dispose();
        mFolder.Delete(true);
    }
}
