namespace Engine;

/// <summary>Plays one clip.</summary>
public sealed class ClipPlayer : PosePlayer
{
    bool mPlaying;

    public Clip? Clip { get; set; }

    /// <summary>Begins by itself whenever it is enabled.</summary>
    public bool Automatic { get; set; } = true;

    public bool Playing => mPlaying && IsLive;

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        mPlaying = Clip;
        Begin(Clip, 0);
    }

    /// <summary>Leaves the pose as it is.</summary>
    public void Stop() => mPlaying = false;

    protected override void WhenEnabled()
    {
        base.WhenEnabled();
        if (Automatic) Play();
    }

    internal override void Advance(float delta)
    {
        if (!mPlaying) return;
        Advance(delta, null);
        if (Clip is { Loop: false } && NormalizedTime >= 1) mPlaying = false;
    }
}
