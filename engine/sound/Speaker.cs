namespace Engine;

public sealed class Sound : EngineObject
{
    /// <summary>Seconds.</summary>
    public float Length { get; internal init; }
}

/// <summary>Plays one sound that can be stopped, and any number of short ones over each other.</summary>
public sealed class Speaker : Component
{
    public Sound? Clip { get; set; }
    public float Volume { get; set; } = 1;
    public bool Loop { get; set; }
    public bool Mute { get; set; }
    [State] public bool Playing { get; private set; }
    public static float MasterVolume { get; set; } = 1;

    public void Play(float delay = 0) { }
    public void PlayOnce(Sound s) { }
    public void Pause() { }
    public void Resume() { }
    public void Stop() => Playing = false;
}
