using System.Net.Sockets;
using System.Runtime.InteropServices;
using System.Text;
using Raylib_cs;

namespace Engine.Backend;

/// <summary>On Linux a sound server plays, which desktops restart now and then. The library never notices: its streams stand still from then on.</summary>
sealed unsafe partial class RaylibSounds
{
    const string cServer = "PULSE_SERVER", cLatency = "PULSE_LATENCY_MSEC";
    /// <summary>Rounds of the feeder, two seconds of them. It is as slow as the library's own thread on a busy machine.</summary>
    const int cLongestStill = 200, cStill = 20;

    readonly bool mHasServer = HasServer();
    float mPlayed;
    int mStill;

    static string? SocketFile()
    {
        if (Environment.GetEnvironmentVariable(cServer) is { Length: > 0 } server) return server.StartsWith("unix:") ? server[5..] : server.StartsWith('/') ? server : null;
        return Environment.GetEnvironmentVariable("XDG_RUNTIME_DIR") is { Length: > 0 } folder ? Path.Combine(folder, "pulse", "native") : null;
    }

    static bool HasServer() => Environment.GetEnvironmentVariable(cServer) != null || File.Exists(SocketFile());
    static bool HasCardOrServer() => Directory.Exists("/dev/snd") || HasServer();

    static bool ServerAnswers()
    {
        if (!File.Exists(SocketFile())) return false;
        using Socket socket = new(AddressFamily.Unix, SocketType.Stream, ProtocolType.Unspecified);
        try
        {
            socket.Connect(new UnixDomainSocketEndPoint(SocketFile()!));
            return true;
        }
        catch (SocketException)
        {
            return false;
        }
    }

    /// <summary>Whether the server still holds the library's line to it.</summary>
    static bool HoldsLine()
    {
        const int longestName = 110, hungUp = 16;
        var end = Encoding.UTF8.GetBytes("/" + Path.GetFileName(SocketFile()));
        var name = stackalloc byte[longestName];
        foreach (var file in Directory.GetFiles("/proc/self/fd"))
        {
            var (line, length) = (new Line { File = int.Parse(Path.GetFileName(file)) }, longestName);
            if (GetPeer(line.File, name, ref length) == 0 && new ReadOnlySpan<byte>(name, Math.Min(length, longestName)).TrimEnd((byte)0).EndsWith(end) && Poll(ref line, 1, 0) >= 0 && (line.Heard & hungUp) == 0) return true;
        }
        return false;
    }

    /// <summary>A busy machine lets the library's own buffer of a few hundredths of a second run dry again and again. Only the environment sets a longer one, and only native code sees it there.</summary>
    static void AskForLatency()
    {
        if (OperatingSystem.IsLinux()) _ = SetVariable(cLatency, "60", 0);
    }

    /// <summary>
    /// Opens the device again once its server is back; all sounds go on where they stood. The old one can't be closed, since the library
    /// would wait for its thread. That sleeps for good: the server that is gone was the only one to wake it, so it never touches the new device.
    /// </summary>
    void FollowServer()
    {
        if (!OperatingSystem.IsLinux()) return;
        var played = 0f;
        foreach (var voice in mVoices)
            if (voice is { IsStream: true } && Raylib.IsMusicStreamPlaying(voice.Stream)) played += Raylib.GetMusicTimePlayed(voice.Stream);
        mStill = played == 0 || played != mPlayed ? 0 : mStill + 1;
        mPlayed = played;
        // One that only pauses wakes the old thread again: two of them end the game.
        if (mStill == 0 || mStill % cLongestStill != 0 || HoldsLine() || !ServerAnswers()) return;
        Log.Info("The sound server is back");
        Raylib.InitAudioDevice();
    }

    [LibraryImport("libc", EntryPoint = "setenv", StringMarshalling = StringMarshalling.Utf8)]
    private static partial int SetVariable(string name, string value, int replace);

    struct Line
    {
        public int File;
        public short Wanted, Heard;
    }

    [LibraryImport("libc", EntryPoint = "getpeername")]
    private static partial int GetPeer(int file, byte* name, ref int length);

    [LibraryImport("libc", EntryPoint = "poll")]
    private static partial int Poll(ref Line line, nint count, int milliseconds);
}
