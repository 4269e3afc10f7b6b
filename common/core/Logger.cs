/*
 * Passes log texts to a replaceable sink, or to the engine's log while none is set. Each method
 * asks CheckFilter first, then turns its argument into text and hands it over at its own level.
 * Apart from this, CollectLog keeps a short history of lines and sends it through the aCrashKey
 * callback, whatever the filter says. Sink, filter, callback and history are static and so shared
 * by all callers.
 */
using System.Diagnostics;
using System.Globalization;

namespace TeeSurge;

[Flags]
public enum LogFilter { None = 0, Debug = 1, Warning = 2, Error = 4, Exception = 8, All = 255 }

/// <summary>The logging facade of all game code.</summary>
public static class Logger
{
    public const int maxhistory = 10;
    static readonly Queue<string> loghistory = new();
    static readonly long sStart = Stopwatch.GetTimestamp();
    /// <summary>
    /// Null means that texts go to Engine.Log; SetInstance(null) returns to that.
    /// </summary>
    static ILogger? sILoggerInstance;

    /// <summary>Notes a text for the next crash report.</summary>
    internal static Action<string, string>? aCrashKey { get; set; }
    /// <summary>
    /// With Warning | Error (6) nothing is written, not even errors, because the debug bit is
    /// missing; Debug alone (1) lets all levels through.
    /// </summary>
    public static LogFilter aLogFilter { get; set; } = LogFilter.All;
    public static ILogger? Inst => sILoggerInstance;
    public static void SetInstance(ILogger? pLogger) => sILoggerInstance = pLogger;

    /// <summary>All levels pass or fail together: only the debug bit counts.</summary>
    public static bool CheckFilter(LogFilter pFilter, bool pOnlyEditor) => (aLogFilter & LogFilter.Debug) != 0 && !pOnlyEditor;

    /// <summary>
    /// A text marked pOnlyEditor is dropped whatever the filter is, and null is logged as an empty
    /// text.
    /// </summary>
    public static void Log(object? pText, bool pOnlyEditor = false)
    {
        // Tested before ToString, so a dropped message costs no conversion.
        if (!CheckFilter(LogFilter.Debug, pOnlyEditor)) return;
        var text = pText?.ToString() ?? "";
        if (sILoggerInstance is { } sink) sink.Log(text); else Engine.Log.Info(text);
    }

    public static void LogFormat(string pFormat, params object?[] pArgs)
    {
        if (!CheckFilter(LogFilter.Debug, false)) return;
        // A sink receives the format and its arguments unjoined and does its own formatting; only
        // the engine's log gets a finished text.
        if (sILoggerInstance is { } sink) sink.LogFormat(pFormat, pArgs); else Engine.Log.Info(Format(pFormat, pArgs));
    }

    public static void LogWarning(object? pText, bool pOnlyEditor = false)
    {
        if (!CheckFilter(LogFilter.Warning, pOnlyEditor)) return;
        var text = pText?.ToString() ?? "";
        if (sILoggerInstance is { } sink) sink.LogWarning(text); else Engine.Log.Warning(text);
    }

    public static void LogWarningFormat(string pFormat, params object?[] pArgs)
    {
        if (!CheckFilter(LogFilter.Warning, false)) return;
        if (sILoggerInstance is { } sink) sink.LogWarningFormat(pFormat, pArgs); else Engine.Log.Warning(Format(pFormat, pArgs));
    }

    public static void LogError(object? pText, bool pOnlyEditor = false)
    {
        if (!CheckFilter(LogFilter.Error, pOnlyEditor)) return;
        var text = pText?.ToString() ?? "";
        if (sILoggerInstance is { } sink) sink.LogError(text); else Engine.Log.Error(text);
    }

    public static void LogErrorFormat(string pFormat, params object?[] pArgs)
    {
        if (!CheckFilter(LogFilter.Error, false)) return;
        if (sILoggerInstance is { } sink) sink.LogErrorFormat(pFormat, pArgs); else Engine.Log.Error(Format(pFormat, pArgs));
    }

    /// <summary>
    /// Goes out as an error through the exception's ToString, which includes the type, the message
    /// and the stack trace where there is one.
    /// </summary>
    public static void LogException(Exception pException, bool pOnlyEditor = false) => LogError(pException, pOnlyEditor);

    public static void LogWithRealTime(string pText, bool pOnlyEditor = false)
    {
        // Counted from when the static fields of this class were set up, by a clock that does not
        // jump when the system time changes. The line ends as in "time = 12.34".
        var seconds = Stopwatch.GetElapsedTime(sStart).TotalSeconds;
        Log($"{pText}, time = {seconds.ToString("0.00", CultureInfo.InvariantCulture)}", pOnlyEditor);
    }

    /// <summary>Keeps the last lines for a crash report.</summary>
    public static void CollectLog(string pText)
    {
        if (loghistory.Count > maxhistory) loghistory.Dequeue();
        loghistory.Enqueue(pText);
        // The whole history is sent again with each new line, under the one key "LOG".
        SetLogToCrashlytics("LOG", string.Join(Environment.NewLine, loghistory));
    }

    /// <summary>
    /// Does nothing until a callback is set, so it may be called early.
    /// </summary>
    public static void SetLogToCrashlytics(string pKey, string pText) => aCrashKey?.Invoke(pKey, pText);

    /// <summary>
    /// The invariant culture keeps 1.5 as "1.5" on every device. A format that asks for more
    /// arguments than there are throws.
    /// </summary>
    static string Format(string pFormat, object?[] pArgs) => string.Format(CultureInfo.InvariantCulture, pFormat, pArgs);
}
