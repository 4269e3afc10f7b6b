namespace TeeSurge;

/// <summary>How a pull on the ball ended.</summary>
public enum PullEnd { Struck, TooShort, Missed }

/// <summary>
/// What happens on the stage, told to whoever listens: lessons, replays, tests. They live as long as the scene, so nobody has to sign off.
/// </summary>
public sealed class StageEvents
{
    /// <summary>The golfer can act.</summary>
    public Action<GolfHole>? TurnOpened;
    /// <summary>The aim marker was taken up, has moved, and was let go; the last one comes for every finger that leaves the course.</summary>
    public Action? AimBegun;
    public Action<Vector3>? AimMoved;
    public Action? AimEnded;
    /// <summary>The golfer has asked for the other view.</summary>
    public Action? ViewAsked;
    /// <summary>A flight of the camera is over.</summary>
    public Action? CameraRested;
    /// <summary>The ball lies on its pad and can be pulled.</summary>
    public Action? PadOpened;
    public Action? PullBegun;
    /// <summary>Whether the pull is long enough for a shot.</summary>
    public Action<bool>? PullMoved;
    public Action<PullEnd>? PullEnded;
    public Action<SplineInfo>? BallStruck;
    /// <summary>Whether it has dropped.</summary>
    public Action<bool>? BallRested;
    public Action? HoleEnded;
}
