namespace Engine;

/// <summary>Plays one clip.</summary>
public sealed class ClipPlayer : PosePlayer
{
    bool mPlaying;
    float mWait;

    public Clip? Clip { get; set; }

    /// <summary>Seconds for which it stays in its first pose, so that things can follow one another.</summary>
    public float Delay { get; set; }

    /// <summary>Begins by itself whenever it is enabled.</summary>
    public bool Automatic { get; set; } = true;

    public bool Playing => mPlaying && IsLive;

    /// <summary>From the beginning.</summary>
    public void Play()
    {
        mPlaying = Clip;
        mWait = Delay;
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
        if (mWait > 0)
        {
            mWait -= delta;
            delta = 0;
        }
        Advance(delta, null);
        if (Clip is { Loop: false } && NormalizedTime >= 1) mPlaying = false;
    }
}
