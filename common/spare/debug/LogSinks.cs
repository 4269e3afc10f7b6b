/*
 * Offers three targets for log text. StreamLogger tags lines and writes them to a stream,
 * FileLogger discards them, and SyncLogger hands them to a writer looked up by number. The
 * formatted calls of StreamLogger end in its plain ones, so the tag is added in one place per
 * level.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>Writes tagged lines to a stream, each at once.</summary>
public sealed class StreamLogger(Stream pStream) : ILogger, IDisposable
{
    const string cLogTag = "[Log] ", cLogWarningTag = "[LogWarning] ", cLogErrorTag = "[LogError] ";
    readonly StreamWriter mStreamWriter = new(pStream) { AutoFlush = true };

    public void Log(string pText) => mStreamWriter.WriteLine(cLogTag + pText);
    public void LogWarning(string pText) => mStreamWriter.WriteLine(cLogWarningTag + pText);
    public void LogError(string pText) => mStreamWriter.WriteLine(cLogErrorTag + pText);
    public void LogFormat(string pFormat, params object?[] pArgs) => Log(Format(pFormat, pArgs));
    public void LogWarningFormat(string pFormat, params object?[] pArgs) => LogWarning(Format(pFormat, pArgs));
    public void LogErrorFormat(string pFormat, params object?[] pArgs) => LogError(Format(pFormat, pArgs));
    /// <summary>
    /// The invariant culture keeps numbers alike on machines with different regional settings: 1.5
    /// does not turn into 1,5.
    /// </summary>
    static string Format(string pFormat, object?[] pArgs) => string.Format(CultureInfo.InvariantCulture, pFormat, pArgs);

    /// <summary>
    /// Also closes the stream passed to the constructor, since a StreamWriter owns its stream
    /// unless told otherwise.
    /// </summary>
    public void Dispose() => mStreamWriter.Dispose();
}

/// <summary>A sink that swallows everything: with it installed nothing is logged.</summary>
public sealed class FileLogger(string pPath, bool pLogging) : ILogger, IDisposable
{
    ILogger? mPrevLoggerInst;

    public string aPath => pPath;
    public bool aLogging => pLogging;

    public void SetGlobalLogger()
    {
        // Must be read before SetInstance, which replaces it.
        mPrevLoggerInst = Logger.Inst;
        Logger.SetInstance(this);
    }

    public void Log(string pText) { }
    public void LogFormat(string pFormat, params object?[] pArgs) { }
    public void LogWarning(string pText) { }
    public void LogWarningFormat(string pFormat, params object?[] pArgs) { }
    public void LogError(string pText) { }
    public void LogErrorFormat(string pFormat, params object?[] pArgs) { }
    public void Clear() { }
    public void Dispose() { }
}

/// <summary>Lines for writers that are known by a number.</summary>
public sealed class SyncLogger : Component
{
    static SyncLogger? sMain;
    static SyncLogger() => Loop.Resetting += () => sMain = null;
    readonly Dictionary<int, TextWriter> mStreamWriterList = [];

    protected override void WhenCreated() => sMain = this;
    protected override void WhenDestroyed() => sMain = null;

    /// <summary>
    /// Registering a key again replaces its writer. The old one is not closed here; that stays with
    /// the caller.
    /// </summary>
    public void Register(int pKey, TextWriter pWriter) => mStreamWriterList[pKey] = pWriter;
    public static void Create() { }

    public static void Log(int pKey, string pText)
    {
        // Without an instance or a writer for the key the line is dropped silently.
        if (!sMain || !sMain.mStreamWriterList.TryGetValue(pKey, out var writer)) return;
        writer.WriteLine(pText);
        writer.Flush();
    }
}
