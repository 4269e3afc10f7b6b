using System.Text.Json;

namespace TeeSurge.Server;

/// <summary>The server's words to whoever started it. Where they can't be written, for example on a full disk, the server goes on without them.</summary>
static class ServerLog
{
    /// <summary>Errors in a minute: whoever sends nonsense by the thousand would fill the disk.</summary>
    const int LongestInput = 200, MostErrors = 50;

    static readonly Lock turn = new();
    static long minute;
    static int errors;

    public static void Write(string text) => Write(Console.Error, text);
    public static void Tell(string text) => Write(Console.Out, text);

    /// <summary>The message may quote what was refused, and that is as long as somebody likes.</summary>
    public static void Write(string what, Exception error)
    {
        if (!IsNext()) return;
        var message = error.Message.Length <= LongestInput ? error.Message : error.Message[..LongestInput];
        Write($"{what}: {(error is FormatException or OverflowException or JsonException ? message : error.ToString().Replace(error.Message, message))}");
    }

    static bool IsNext()
    {
        lock (turn)
        {
            var now = Environment.TickCount64 / 60_000;
            if (now != minute) (minute, errors) = (now, 0);
            if (++errors == MostErrors) Write("More errors of this minute are left out");
            return errors < MostErrors;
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
