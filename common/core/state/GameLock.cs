namespace TeeSurge;

/// <summary>One busy flag for everything long that a player can start; while it is held, buttons and the back key are silent.</summary>
public sealed class GameLock
{
    static GameLock? sGameLock;
    bool mLock;

    static GameLock() => Loop.Resetting += () => sGameLock = null;

    public bool aIsLock => mLock;
    public string aHost { get; set; } = "";
    /// <summary>Who holds it, if he took it as a <see cref="TeeSurge.Hold"/>.</summary>
    internal Hold? aHold { get; private set; }

    public static GameLock GetInstance() => sGameLock ??= new();

    /// <summary>Takes the lock until the routine that says "using", the owner or the caller ends it; null while somebody else has it.</summary>
    public static Hold? Hold(string name, Component owner)
    {
        var free = GetInstance();
        if (!free.GetLock(name)) return null;
        return free.aHold = new(owner);
    }

    internal void Pass(Hold from, Hold to)
    {
        if (ReferenceEquals(aHold, from)) aHold = to;
    }

    internal void Release(Hold hold)
    {
        if (ReferenceEquals(aHold, hold)) ReleaseLock();
    }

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
        aHold = null;
    }

    /// <summary>Frees the lock only if that holder still has it.</summary>
    public void ReleaseLock(string pHost)
    {
        if (mLock && aHost == pHost) ReleaseLock();
    }
}
