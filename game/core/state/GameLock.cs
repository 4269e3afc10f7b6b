namespace TeeSurge;

/// <summary>One busy flag for everything long that a player can start; while it is held, buttons and the back key are silent.</summary>
public sealed class GameLock
{
    static GameLock? sGameLock;
    bool mLock;

    static GameLock() => Loop.Resetting += () => sGameLock = null;

    public bool aIsLock => mLock;
    public string aHost { get; set; } = "";

    public static GameLock GetInstance() => sGameLock ??= new();

    public bool GetLock(string pHost)
    {
        if (mLock) return false;
        aHost = pHost;
        mLock = true;
        Logger.Log("GameLock()= GetLock: " + pHost);
        return true;
    }

    /// <summary>Works for everybody, whoever holds the lock.</summary>
    public void ReleaseLock()
    {
        Logger.Log("GameLock()= ReleaseLock: " + aHost);
        mLock = false;
        aHost = "";
    }

    /// <summary>Frees the lock only if that holder still has it.</summary>
    public void ReleaseLock(string pHost)
    {
        if (mLock && aHost == pHost) ReleaseLock();
    }
}
