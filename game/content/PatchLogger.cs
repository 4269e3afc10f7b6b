/*
 * Passes log lines on to Logger and keeps a copy of each in a shared list, which only grows. Two
 * progress numbers stand beside it, set by whoever reports them.
 */
namespace TeeSurge;

/// <summary>Keeps the log lines of file work in memory.</summary>
public static class PatchLogger
{
    static readonly List<string> sLogs = [];

    public static string[] logs
    {
        get
        {
            // A copy, so a reader can go through it while other threads add.
            lock (sLogs) return [.. sLogs];
        }
    }

    public static int maxProgress { get; private set; }
    public static int currentProgress { get; private set; }

    public static void Log(object pValue) => Add(pValue.ToString()!, text => Logger.Log(text));
    public static void LogWarning(object pValue) => Add("Warning: " + pValue, text => Logger.LogWarning(text));
    public static void LogError(object pValue) => Add("Error: " + pValue, text => Logger.LogError(text));
    public static void ReportMaxProgress(int pValue) => maxProgress = pValue;
    public static void ReportProgress(int pValue) => currentProgress = pValue;

    static void Add(string pText, Action<string> pWrite)
    {
        lock (sLogs) sLogs.Add(pText);
        // Outside the lock, so slow writing doesn't hold up other threads.
        pWrite(pText);
    }
}
