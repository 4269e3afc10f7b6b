namespace TeeSurge.Server;

/// <summary>The server's words to whoever started it. Where they can't be written, for example on a full disk, the server goes on without them.</summary>
static class ServerLog
{
    const int LongestInput = 200;

    public static void Write(string text)
    {
        try
        {
            Console.Error.WriteLine(text);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException or ObjectDisposedException)
        {
        }
    }

    /// <summary>What was refused may be part of the message, and as long as somebody likes.</summary>
    public static void Write(string what, Exception error)
    {
        var message = error.Message.Length <= LongestInput ? error.Message : error.Message[..LongestInput];
        Write($"{what}: {(error is FormatException ? message : error.ToString().Replace(error.Message, message))}");
    }
}
