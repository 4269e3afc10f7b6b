namespace Engine;

public sealed class Clip : EngineObject
{
    public float Length { get; internal set; }
}

public sealed class Controller : EngineObject;

/// <summary>Plays the clips of a controller's states.</summary>
public sealed class Animator : Component
{
    public Controller? Controller { get; set; }
    public float Speed { get; set; } = 1;
    /// <summary>Grows past 1, also when the clip doesn't loop.</summary>
    [State] public float NormalizedTime { get; set; }
    public void Rebind() { }
    public void Trigger(string name) { }
    public void Set(string name, bool value) { }
    public void Set(string name, float value) { }
    public void Set(string name, int value) { }
    public bool GetBool(string name) => false;
}

/// <summary>Plays one clip.</summary>
public sealed class ClipPlayer : Component
{
    public Clip? Clip { get; set; }
    public float Speed { get; set; } = 1;
    [State] public float NormalizedTime { get; set; }
    public void Play() { }
    public void Stop() { }
}

/// <summary>The part of the frame in which animators and clip players write their poses.</summary>
static class Animation
{
    public static void Write() { }
}
