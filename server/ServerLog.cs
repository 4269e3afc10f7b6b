using System.Text.Json;

namespace TeeSurge.Server;

/// <summary>The server's words to whoever started it. Where they can't be written, for example on a full disk, the server goes on without them.</summary>
static class ServerLog
{
    const int LongestInput = 200;

    public static void Write(string text) => Write(Console.Error, text);
    public static void Tell(string text) => Write(Console.Out, text);

    /// <summary>The message may quote what was refused, and that is as long as somebody likes.</summary>
    public static void Write(string what, Exception error)
    {
        var message = error.Message.Length <= LongestInput ? error.Message : error.Message[..LongestInput];
        Write($"{what}: {(error is FormatException or OverflowException or JsonException ? message : error.ToString().Replace(error.Message, message))}");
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
