/*
 * Polls three test keys each frame and turns their presses and releases into calls to TimeUtil, to
 * which the public time members also pass straight through. What is kept here is which keys are
 * held, because the scale to set depends on the keys together.
 */
namespace TeeSurge;

/// <summary>Time control with keys for testing. It works through the game's clock, which alone sets the time scale.</summary>
public sealed class PlayTime : KeptSingleton<PlayTime>
{
    public static readonly string cPrefabPathCongfigName = "PlayTimePath";

    public float vDebugAccelTimeScale = 10, vDebugSlowTimeScale = 0.1f;
    public Key vAccelKeyCode = Key.Space, vSlowKeyCode = Key.S, vSlowAltKeyCode = Key.LeftShift;

    /// <summary>
    /// Asks without creating, unlike get, which makes an instance if there is none.
    /// </summary>
    public static bool valid => sMain;

    public static PlayTime get
    {
        // Tries the living instance, then the prefab whose path the config names, and last a bare
        // node, which runs with the default keys and scales below the class head.
        get
        {
            if (sMain) return sMain;
            var made = ObjectUtil.CreateSingletonComponentObject<PlayTime>(Config.get.GetStringValue(cPrefabPathCongfigName), true);
            return made ? made : new Node(nameof(PlayTime)).Add<PlayTime>();
        }
    }

    public bool aIsTimePaused => TimeUtil.get.aIsTimePaused;
    public bool aIsTimeAcceled => TimeUtil.get.aIsTimeAcceled;
    public float aAccelTimeScale { get => TimeUtil.get.aAccelTimeScale; set => TimeUtil.get.aAccelTimeScale = value; }
    public float aNormalTimeScale { get => TimeUtil.get.aNormalTimeScale; set => TimeUtil.get.aNormalTimeScale = value; }
    public bool aIsAccelKeyPressed { get; private set; }
    public bool aIsSlowKeyPressed { get; private set; }
    public bool aIsSlowAltKeyPressed { get; private set; }

    public void PauseTime(bool pIsTimePaused) => TimeUtil.get.PauseTime(pIsTimePaused);
    public void AccelTime(float pAccelTimeScale) => TimeUtil.get.AccelTime(pAccelTimeScale);
    public void AccelTime(bool pIsTimeAcceled) => TimeUtil.get.AccelTime(pIsTimeAcceled);
    public void DebugAccelTime(float pDebugAccelTimeScale) => TimeUtil.get.DebugAccelTime(pDebugAccelTimeScale);
    public void DebugAccelTime(bool pIsDebugTimeAcceled) => TimeUtil.get.DebugAccelTime(pIsDebugTimeAcceled);
    public void UpdateTimeScale() => TimeUtil.get.UpdateTimeScale();

    protected override void EachFrame()
    {
        // Handled before the accelerating key, so that a press of both in one frame already sees
        // the slow state. With the defaults: Space gives 10, Shift on top gives 0.1, letting go of
        // Shift gives 10 again, and letting go of Space ends the debug scale.
        if (Changed(vSlowAltKeyCode, aIsSlowAltKeyPressed))
        {
            aIsSlowAltKeyPressed = !aIsSlowAltKeyPressed;
            if (aIsSlowAltKeyPressed) DebugAccelTime(vDebugSlowTimeScale);
            else if (aIsAccelKeyPressed) DebugAccelTime(vDebugAccelTimeScale);
            else DebugAccelTime(false);
        }
        if (Changed(vAccelKeyCode, aIsAccelKeyPressed))
        {
            aIsAccelKeyPressed = !aIsAccelKeyPressed;
            if (aIsAccelKeyPressed) DebugAccelTime(aIsSlowAltKeyPressed ? vDebugSlowTimeScale : vDebugAccelTimeScale);
            else DebugAccelTime(false);
        }
        // Leaves the method when this key is unchanged, so new key handling belongs above it.
        if (!Changed(vSlowKeyCode, aIsSlowKeyPressed)) return;
        aIsSlowKeyPressed = !aIsSlowKeyPressed;
        if (aIsSlowKeyPressed) DebugAccelTime(vDebugSlowTimeScale);
        else DebugAccelTime(false);
    }

    /// <summary>
    /// The remembered state picks the edge to wait for: a held key waits for its release, a free
    /// one for its press. Holding a key therefore sets the scale once, not every frame.
    /// </summary>
    static bool Changed(Key pKey, bool pIsPressed) => pIsPressed ? Input.Up(pKey) : Input.Down(pKey);
}
