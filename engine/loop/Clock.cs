using System.Diagnostics;

namespace Engine;

/// <summary>Game time, which follows <see cref="Scale"/>, and real time.</summary>
public static class Clock
{
    public const float StepTime = 0.02f;
    const float cLongestFrame = 0.1f;
    static readonly long sStart = Stopwatch.GetTimestamp();
    static double sSceneLoaded, sRealNow, sSteadyNow;
    static float sScale = 1;

    public static float Now => (float)NowExact;
    public static float Delta { get; private set; }
    public static float SmoothDelta { get; private set; }
    public static float RealDelta { get; private set; }
    public static float SinceSceneLoad => (float)(NowExact - sSceneLoaded);
    public static float Scale { get => sScale; set => sScale = float.IsFinite(value) ? Math.Clamp(value, 0, 100) : sScale; }

    /// <summary>Seconds since the start as the frames saw them; a stepped loop advances it by exactly its steps.</summary>
    public static double RealNow => sRealNow;

    /// <summary>Like <see cref="RealNow"/>, but a long frame counts only as much as an animation gets of it. Patience with what needs frames is measured so, or a machine that stands still for a moment ends it.</summary>
    public static double SteadyNow => sSteadyNow;

    /// <summary>Seconds since the program started, whatever the frames do.</summary>
    public static double SinceStart => Stopwatch.GetElapsedTime(sStart).TotalSeconds;
    public static long Frame { get; private set; }
    internal static double NowExact { get; private set; }
    internal static double StepsDue { get; set; }

    internal static void Advance(float seconds)
    {
        Frame++;
        RealDelta = seconds;
        sRealNow += seconds;
        var steady = Math.Min(seconds, cLongestFrame);
        sSteadyNow += steady;
        Delta = steady * sScale;
        SmoothDelta = SmoothDelta == 0 ? Delta : SmoothDelta * 0.8f + Delta * 0.2f;
        NowExact += Delta;
        StepsDue += Delta;
    }

    internal static void SceneLoaded() => sSceneLoaded = NowExact;

    internal static void Reset()
    {
        Frame = 0;
        sRealNow = sSteadyNow = NowExact = StepsDue = sSceneLoaded = 0;
        Delta = SmoothDelta = RealDelta = 0;
        sScale = 1;
    }
}
