/*
 * Runs the game against a PulseAudio server of its own and checks that it survives losing the
 * server and is heard again afterwards. Start brings up the server in a temporary folder,
 * WhilePlaying keeps a game open around a piece of test code, and IsHeard records what the server
 * plays. StaysHeard joins them: the game must be heard before and after the given disturbance.
 * Dispose ends the server before it deletes the folder with its socket.
 */
using System.Diagnostics;
using System.Net.Sockets;
using System.Text;

namespace TeeSurge.Tests;

[Trait("Category", "Window")]
public sealed class SoundServerTests : IDisposable
{
    /// <summary>Where the server takes orders.</summary>
    const string cDesk = ".desk";

    readonly DirectoryInfo mFolder = Directory.CreateTempSubdirectory("tee-surge-sound-");
    /// <summary>
    /// The latest server that Start began; null until then, as one test first puts a silent socket
    /// in its place.
    /// </summary>
    Process? mServer;

    /// <summary>Desktops restart theirs now and then, and some hang. The game must still end when it is closed.</summary>
    [Theory]
    [InlineData("KILL")]
    [InlineData("STOP")]
    public async Task AServerThatIsLostHoldsNobodyUp(string signal)
    {
        var address = Start();
        var seen = Path.Combine(mFolder.FullName, "seen.png");
        var run = Task.Run(() => WindowRun.ScriptWith(new() { ["PULSE_SERVER"] = address }, $"wait 1\npicture {seen}\nwait 4", "--layout", "popup/FreeGoldPopup"));
        while (!File.Exists(seen) && !run.IsCompleted) await Task.Delay(20);
        await Signal(mServer!, signal);
        (await run).Good();
    }

    /// <summary>What played goes on, whoever restarted the server.</summary>
    [Fact]
    public Task AServerThatComesBackIsHeardAgain() => StaysHeard(async address =>
    {
        mServer!.Kill();
        await mServer.WaitForExitAsync();
        // A killed server leaves its socket file behind. Start waits for that file and would
        // otherwise take the old one for a sign that the new server is ready.
        File.Delete(address["unix:".Length..]);
        Start();
    });

    /// <summary>A device that wakes up, or another program that takes it, holds it up for some seconds.</summary>
    [Fact]
    public Task AServerThatPausesIsHeardAgain() => StaysHeard(async _ =>
    {
        // The stopped server keeps its process and its connections but answers nothing, so the
        // game sees a silence rather than a closed line.
        await Signal(mServer!, "STOP");
        await Task.Delay(TimeSpan.FromSeconds(8));
        await Signal(mServer!, "CONT");
        await Task.Delay(TimeSpan.FromSeconds(3));
    });

    /// <summary>As some do to all games when a part of theirs restarts, while they stay themselves; a mixer ends the sound alone and leaves the line.</summary>
    [Theory]
    [InlineData("kill-client")]
    [InlineData("kill-sink-input")]
    public Task AServerThatEndsTheSoundIsHeardAgain(string order) => StaysHeard(async address =>
    {
        using Socket desk = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        // Start opens this second socket next to the one for sound; it takes orders as lines of
        // text.
        await desk.ConnectAsync(new UnixDomainSocketEndPoint(address["unix:".Length..] + cDesk));
        // The number the server gave the game isn't known here, so 0 to 99 are all tried.
        await desk.SendAsync(Encoding.UTF8.GetBytes(string.Concat(Enumerable.Range(0, 100).Select(number => $"{order} {number}\n"))));
        // Gives the orders time to work, or the next recording could still catch sound from before
        // them.
        await Task.Delay(TimeSpan.FromSeconds(1));
    });

    /// <summary>One that starts with the desktop takes the call before it answers.</summary>
    [Fact]
    public async Task AServerThatComesLaterIsHeard()
    {
        using Socket silent = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        // Takes the place of the server under the address the game will call, so that its
        // connection succeeds but gets no reply.
        silent.Bind(new UnixDomainSocketEndPoint(SocketFile));
        silent.Listen();
        await WhilePlaying("unix:" + SocketFile, async () =>
        {
            using (await silent.AcceptAsync()) await Task.Delay(TimeSpan.FromSeconds(5));
            silent.Dispose();
            // The path must be free before Start, which binds the real server there and waits for
            // the file to appear.
            File.Delete(SocketFile);
            Assert.True(await IsHeard(Start()), "the game stayed silent");
        });
    }

    /// <summary>
    /// Being heard beforehand is checked too, since otherwise a game that never made a sound would
    /// look like one that failed to recover.
    /// </summary>
    Task StaysHeard(Func<string, Task> happens)
    {
        var address = Start();
        return WhilePlaying(address, async () =>
        {
            Assert.True(await IsHeard(address), "the air of the course was never heard");
            await happens(address);
            Assert.True(await IsHeard(address), "the game stayed silent");
        });
    }

    async Task WhilePlaying(string address, Func<Task> happens)
    {
        var script = Path.Combine(mFolder.FullName, "script.txt");
        // The script only keeps the game open; it is ended by the signal below once the test code
        // is done.
        File.WriteAllText(script, "wait 300");
        ProcessStartInfo start = new(Path.Combine(Repository.Top, "tools/screenless.sh"), [Path.Combine(AppContext.BaseDirectory, "TeeSurge"), "--scene", "Stage", "--map", "112",
            "--size", "270x480", "--quality", "0", "--data", Path.Combine(mFolder.FullName, "data"), "--script", script]) { RedirectStandardOutput = true, RedirectStandardError = true };
        start.Environment["PULSE_SERVER"] = address;
        using var game = Process.Start(start)!;
        // The output isn't needed, but it has to be read, or the game would stop at a full pipe.
        game.OutputDataReceived += (_, _) => { };
        game.ErrorDataReceived += (_, _) => { };
        game.BeginOutputReadLine();
        game.BeginErrorReadLine();
        try
        {
            await happens();
        }
        finally
        {
            // Runs after a failed check as well, so no game is left behind; one that has already
            // ended gets no signal.
            if (!game.HasExited) await Signal(game, "TERM");
            await game.WaitForExitAsync();
        }
    }

    /// <summary>
    /// Uses the kill program because Process.Kill can't send STOP, CONT or TERM.
    /// </summary>
    static async Task Signal(Process process, string name)
    {
        using var kill = Process.Start("kill", ["-" + name, process.Id.ToString()]);
        await kill.WaitForExitAsync();
    }

    /// <summary>
    /// Tries again for up to two minutes, as the game may still be loading or connecting anew.
    /// Returns true at the first recording that isn't pure silence.
    /// </summary>
    static async Task<bool> IsHeard(string address)
    {
        for (var began = Stopwatch.StartNew(); began.Elapsed < TimeSpan.FromMinutes(2);)
        {
            ProcessStartInfo start = new("parec", ["-d", "@DEFAULT_MONITOR@", "--format=s16le", "--latency-msec=50"]) { RedirectStandardOutput = true, RedirectStandardError = true };
            start.Environment["PULSE_SERVER"] = address;
            using var ear = Process.Start(start)!;
            var samples = new byte[1 << 16];
            // 64 KiB are about a third of a second at 44.1 kHz in stereo. If the recorder ends
            // early, as without a server, the read returns what there is, even nothing, and the
            // next round tries again.
            var count = await ear.StandardOutput.BaseStream.ReadAtLeastAsync(samples, samples.Length, false);
            ear.Kill();
            await ear.WaitForExitAsync();
            // Silence from the null sink is all zeros, so a single other byte means that something
            // plays.
            if (samples.AsSpan(0, count).ContainsAnyExcept((byte)0)) return true;
            await Task.Delay(200);
        }
        return false;
    }

    /// <summary>
    /// The same path for each server, so that a restarted one is found under the address the game
    /// already has.
    /// </summary>
    string SocketFile => Path.Combine(mFolder.FullName, "socket");

    string Start()
    {
        var socket = SocketFile;
        // Without the default setup only the modules named here are loaded; the null sink stands
        // in for a sound card and can be recorded. The server stays in the foreground so that
        // mServer is the real process and can be signalled.
        ProcessStartInfo start = new("pulseaudio", ["-n", "--daemonize=no", "--use-pid-file=no", "--exit-idle-time=-1", "--disable-shm=yes", "--log-target=null",
            "-L", "module-null-sink", "-L", $"module-native-protocol-unix auth-anonymous=1 socket={socket}", "-L", $"module-cli-protocol-unix socket={socket}{cDesk}"]);
        // Keeps the server away from the settings and the running sound server of whoever runs the
        // tests.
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
