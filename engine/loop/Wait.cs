namespace Engine;

/// <summary>
/// What a routine waits for. It may also yield null (the next frame), another <see cref="Routine"/>, a nested
/// enumerator, a <see cref="SceneLoad"/> or anything else that <see cref="IEnds"/>. A wait holds no state, so that many routines can share it.
/// </summary>
public abstract class Wait
{
    public static readonly Wait Step = new AtStep();
    public static readonly Wait FrameEnd = new AtFrameEnd();

    /// <summary>Seconds of game time.</summary>
    public static Wait Seconds(float gameTime) => new ForSeconds(gameTime, false);
    public static Wait RealSeconds(float time) => new ForSeconds(time, true);
    public static Wait Until(Func<bool> condition) => new ForCondition(condition);

    internal sealed class AtStep : Wait;
    internal sealed class AtFrameEnd : Wait;
    internal sealed class ForSeconds(float time, bool real) : Wait
    {
        public double Due => time + (real ? Clock.RealNow : Clock.NowExact);
        public bool IsDue(double due) => (real ? Clock.RealNow : Clock.NowExact) >= due - 1e-6;
    }

    internal sealed class ForCondition(Func<bool> condition) : Wait
    {
        public bool Holds => condition();
    }
}

/// <summary>Work that a routine can wait for. It must end in any case.</summary>
public interface IEnds
{
    bool Ended { get; }
}
