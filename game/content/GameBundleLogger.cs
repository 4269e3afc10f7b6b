namespace TeeSurge;

/// <summary>Records how content downloads went.</summary>
public partial class GameBundleLogger
{
    static GameBundleLogger? sInstance;
    static GameBundleLogger() => Loop.Resetting += () => sInstance = null;
    public static GameBundleLogger GetInstance() => sInstance ??= new();

    public bool IsDownLoading() => false;
    public bool IsStartPauseLog() => false;
    public void SetPauseStartLog(DateTime pTime) { }
    public void SetPauseEndLog(DateTime pTime) { }
    public void SetEndLog(DateTime pTime, long pBytes, int pIsCompleted, string pHeader) { }
}
