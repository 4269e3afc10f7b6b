/*
 * Passes the library's messages through Put, which drops those above LogLevel, adds the prefix and
 * writes to the game's log and then to Write.
 */
namespace TeeSurge;

/// <summary>The library's log: the game's, and whoever else listens.</summary>
public static class BrumeLogger
{
    public enum Level { Never = -99, Error = -2, Warn = -1, Info = 0, Debug = 1, Any = 99 }

    public delegate void LogWriteHandler(Level level, string message);

    const string cPrefix = "[Brume] ";

    public static Level LogLevel { get; set; } = Level.Info;
    public static LogWriteHandler? Write { get; set; }

    public static void Debug(string message) => Put(Level.Debug, message);
    public static void Info(string message) => Put(Level.Info, message);
    public static void Warn(string message) => Put(Level.Warn, message);
    public static void Warn(Exception e) => Put(Level.Warn, e.Message, $"{cPrefix}{e.Message}, {e}");
    public static void Error(string message) => Put(Level.Error, message);
    public static void Error(Exception e) => Put(Level.Error, e.Message, e.ToString());

    static void Put(Level pLevel, string pMessage, string? pLong = null)
    {
        // A higher number means more detail: at Info (0) a Debug message (1) is dropped, while
        // Warn (-1) and Error (-2) pass.
        if (LogLevel < pLevel) return;
        var text = cPrefix + pMessage;
        switch (pLevel)
        {
            case Level.Error: Log.Error(pLong ?? text); break;
            case Level.Warn: Log.Warning(pLong ?? text); break;
            default: Log.Info(text); break;
        }
        // Listeners get the short text, even where the game's log got the long one with the
        // exception's details.
        Write?.Invoke(pLevel, text);
    }
}
