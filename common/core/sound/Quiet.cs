namespace TeeSurge;

/// <summary>The lobby's music and air are silent while somebody has one of these; with the last they come back.</summary>
public sealed class Quiet : IDisposable
{
    static readonly List<Quiet> sAll = [];
    static Quiet() => Loop.Resetting += () =>
    {
        sAll.Clear();
        Changed.Clear();
    };

    readonly Component mOwner;

    /// <summary>Raised when the lobby falls silent and when it may sound again.</summary>
    public static WiredEvent Changed { get; } = new();
    public static bool aIsQuiet => sAll.Count > 0;

    Quiet(Component owner) => mOwner = owner;

    /// <summary>Ends with the routine that says "using", with the owner, or when it is disposed of.</summary>
    public static Quiet Hold(Component owner)
    {
        var quiet = new Quiet(owner);
        sAll.Add(quiet);
        owner.Keep(quiet);
        if (sAll.Count == 1) Changed.Raise();
        return quiet;
    }

    public void Dispose()
    {
        mOwner.Forget(this);
        if (sAll.Remove(this) && sAll.Count == 0) Changed.Raise();
    }
}
