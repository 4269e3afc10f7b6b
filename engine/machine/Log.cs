namespace Engine;

public enum LogLevel { Info, Warning, Error }

/// <summary>The one place where lines leave the program: the console, the log's file, and whoever listens.</summary>
public static class Log
{
    static readonly Lock sLock = new();
    static LogFile? sFile;
    static bool sQuiet;

    public static event Action<LogLevel, string>? Written;

    public static void Info(string text) => Write(LogLevel.Info, text);
    public static void Warning(string text) => Write(LogLevel.Warning, text);
    public static void Error(string text) => Write(LogLevel.Error, text);
    public static void Error(string context, Exception e) => Write(LogLevel.Error, $"{context}: {e}");

    /// <summary>An error that the player can do something about: the only kind that a quiet console shows.</summary>
    public static void Tell(string text) => Write(LogLevel.Error, text, true);

    /// <summary>From now on all lines go to a file in this folder, too, if there is one.</summary>
    /// <param name="quiet">The console gets only what the player must know.</param>
    public static void Open(string? folder, bool quiet)
    {
        lock (sLock)
        {
            sFile?.Dispose();
            sFile = folder == null ? null : LogFile.Open(folder);
            sQuiet = quiet;
        }
    }

    internal static void Close()
    {
        lock (sLock)
        {
            sFile?.Dispose();
            (sFile, sQuiet) = (null, false);
        }
    }

    static void Write(LogLevel level, string text, bool forPlayer = false)
    {
        var line = level switch { LogLevel.Warning => "warning: " + text, LogLevel.Error => "error: " + text, _ => text };
        lock (sLock)
        {
            sFile?.Write(line);
            if (!sQuiet || forPlayer) Show(level == LogLevel.Info ? Console.Out : Console.Error, sQuiet && sFile != null ? $"{line}\nMore in {sFile.Path}" : line);
            Written?.Invoke(level, text);
        }
    }

    static void Show(TextWriter console, string line)
    {
        try
        {
            console.WriteLine(line);
        }
        catch (Exception e) when (e is IOException or UnauthorizedAccessException)
        {
            // A log that lies on a full disk must not end the game, nor a console that was closed.
        }
    }
}
