namespace TeeSurge;

/// <summary>Real seconds, as the frames saw them, for what moves on while the game's time stands still.</summary>
[Order(-1000)]
public sealed class UnScaledTime : Component
{
    const float cLongest = 1;

    static UnScaledTime() => Loop.Resetting += () => Instance = null;
    public static UnScaledTime? Instance { get; private set; }

    public float RealTime { get; private set; }
    public float RealDeltaTime { get; private set; }

    public static float time => Spawned.RealTime;
    /// <summary>At most a second, however long the game stood still.</summary>
    public static float deltaTime => Spawned.RealDeltaTime;

    static UnScaledTime Spawned => Instance is { } known && known ? known : Spawn();

    public static UnScaledTime Spawn()
    {
        var made = new Node("_UnScaledTime").Add<UnScaledTime>();
        Node.Keep(made.Node);
        made.RealTime = (float)Clock.RealNow;
        return Instance = made;
    }

    protected override void EachFrame()
    {
        var now = (float)Clock.RealNow;
        (RealDeltaTime, RealTime) = (Math.Clamp(now - RealTime, 0, cLongest), now);
    }
}
