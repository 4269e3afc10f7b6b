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
