using System.Text.Json;

namespace TeeSurge.Server;

/// <summary>The server's words to whoever started it. Where they can't be written, for example on a full disk, the server goes on without them.</summary>
static class ServerLog
{
    /// <summary>Different ones in a minute: whoever sends nonsense by the thousand would fill the disk.</summary>
    const int LongestInput = 200, MostComplaints = 50;

    /// <summary>What whoever runs the server can do about it.</summary>
    public const string ShutOut = "Should it go on, shut that address out in the proxy.";

    static readonly HashSet<string> complaints = [];
    static long minute;

    public static void Write(string text) => Write(Console.Error, text);
    public static void Tell(string text) => Write(Console.Out, text);

    /// <summary>The message may quote what was refused, and that is as long as somebody likes.</summary>
    public static void Write(string what, Exception error)
    {
        var message = error.Message.Length <= LongestInput ? error.Message : error.Message[..LongestInput];
        Complain($"{what}: {(error is FormatException or OverflowException or JsonException ? message : error.ToString().Replace(error.Message, message))}");
    }

    /// <summary>Of what somebody else does; the same is said once a minute.</summary>
    public static void Complain(string text)
    {
        lock (complaints)
        {
            var now = Environment.TickCount64 / 60_000;
            if (now != minute) complaints.Clear();
            minute = now;
            if (complaints.Count == MostComplaints || !complaints.Add(text)) return;
            Write(complaints.Count < MostComplaints ? text : "There is more that was refused; it is left out for a minute");
        }
    }

    static void Write(TextWriter to, string text)
    {
        try
        {
            to.WriteLine(text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
        }
    }
}
