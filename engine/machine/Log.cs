namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The one place where lines leave the program: the console, and whoever listens.</summary>
public static class Log
{
    static readonly Lock sLock = new();

    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(string context, Exception e) => Write(LogLevel.Error, $"{context}: {e}");

    static void Write(LogLevel level, string text)
    {
        lock (sLock)
        {
            try
            {
                var to = level == LogLevel.Info ? Console.Out : Console.Error;
                if (level != LogLevel.Info) to.Write(level == LogLevel.Warning ? "warning: " : "error: ");
                to.WriteLine(text);
            }
            catch (IOException)
            {
                // A log that lies on a full disk must not end the game.
            }
            Written?.Invoke(level, text);
        }
    }
}
