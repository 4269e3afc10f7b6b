/*
 * Keeps a scaled and an unscaled clock in static properties, advanced from Clock.RealNow in
 * EachFrame. WhenEnabled sets the reference moment and zeroes both totals, so it has to run before
 * the first EachFrame.
 */
namespace TeeSurge;

/// <summary>A clock that runs on real time and never jumps by more than a thirtieth of a second.</summary>
public sealed class TimeEditor : SingletonMono<TimeEditor>
{
    const float _maxSizeDeltaTime = 0.033f;
    static float _timeScale = 1;
    static double _editModeLastUpdate;

    static TimeEditor() => Loop.Resetting += () => _timeScale = 1;

    public static float time { get; private set; }
    public static float unscaledTime { get; private set; }
    public static float deltaTime { get; private set; }
    public static float unscaledDeltaTime { get; private set; }
    public static float smoothDeltaTime => 0;
    public static float smoothUnscaledDeltaTime => 0;

    public static float timeScale
    {
        get => _timeScale;
        set
        {
            if (_timeScale == value) return;
            _timeScale = value;
            // A negative scale is passed on as 0, while timeScale itself keeps the negative value.
            TimeUtil.get.aNormalTimeScale = Math.Max(0, value);
        }
    }

    protected override void WhenEnabled()
    {
        _editModeLastUpdate = Clock.RealNow;
        time = unscaledTime = 0;
    }

    protected override void EachFrame()
    {
        var elapsed = (float)(Clock.RealNow - _editModeLastUpdate);
        // The limit applies after scaling, and to the scaled clock alone: 0.1 seconds at scale 1
        // advance time by 0.033 and unscaledTime by 0.1.
        deltaTime = Math.Min(elapsed * _timeScale, _maxSizeDeltaTime);
        unscaledDeltaTime = elapsed;
        time += deltaTime;
        unscaledTime += elapsed;
        _editModeLastUpdate = Clock.RealNow;
    }

    public static void StartCoolDown() { }
    public static void AddToTime() { }
}
