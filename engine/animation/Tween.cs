namespace Engine;

public enum TweenStyle { Once, Loop, PingPong }
public enum Ease { Linear, In, Out, InOut, BounceIn, BounceOut }

/// <summary>Moves one value of its node between two ends while it is enabled. Playing once it switches itself off at the end.</summary>
public abstract class Tween : Component
{
    float mPlace, mWaited;
    int mDirection = 1;

    public float Duration { get; set; } = 1;
    public float Delay { get; set; }
    public TweenStyle Style { get; set; }
    public Ease Ease { get; set; }
    /// <summary>Bends the eased course.</summary>
    public Curve? Curve { get; set; }
    public bool Frozen { get; set; }
    public bool RealTime { get; set; }
    public WiredEvent Finished { get; set; } = new();

    /// <summary>Gives the value its start, and the tween its delay.</summary>
    public void ResetToBeginning()
    {
        mPlace = mWaited = 0;
        mDirection = 1;
        Show();
    }

    public void PlayForward() => Play(1);
    public void PlayReverse() => Play(-1);

    void Play(int direction)
    {
        if (!Enabled) mWaited = 0;
        mDirection = direction;
        Enabled = true;
    }

    /// <summary>Sets the value at a place between the ends, which may lie beyond them.</summary>
    protected abstract void Show(float place);
    void Show() => Show(Bend(mPlace));

    protected override void EachFrame()
    {
        if (Frozen) return;
        var delta = RealTime ? Clock.RealDelta : Clock.Delta;
        if (mWaited < Delay)
        {
            mWaited += delta;
            if (mWaited < Delay) return;
            delta = mWaited - Delay;
        }
        mPlace += mDirection * (Duration > 0 ? delta / Duration : 1);
        var ended = false;
        if (mPlace is < 0 or > 1 || Duration <= 0)
        {
            if (Style == TweenStyle.Loop) mPlace -= MathF.Floor(mPlace);
            else if (Style == TweenStyle.PingPong)
            {
                mPlace = Math.Clamp(mPlace > 1 ? 2 - mPlace : -mPlace, 0, 1);
                mDirection = -mDirection;
            }
            else
            {
                mPlace = Math.Clamp(mPlace, 0, 1);
                ended = true;
            }
        }
        Show();
        if (!ended) return;
        Enabled = false;
        Finished.Raise();
    }

    float Bend(float t)
    {
        t = Ease switch
        {
            Ease.In => 1 - MathF.Cos(t * MathF.PI / 2),
            Ease.Out => MathF.Sin(t * MathF.PI / 2),
            Ease.InOut => (1 - MathF.Cos(t * MathF.PI)) / 2,
            Ease.BounceIn => 1 - Bounce(1 - t),
            Ease.BounceOut => Bounce(t),
            _ => t,
        };
        return Curve?.At(t) ?? t;
    }

    /// <summary>Falls to the end and bounces there three times, each time a quarter as high.</summary>
    static float Bounce(float t)
    {
        const float fall = 4 / 11f;
        if (t < fall) return t * t / (fall * fall);
        var (middle, height) = t < 8 / 11f ? (6 / 11f, 0.25f) : t < 10 / 11f ? (9 / 11f, 1 / 16f) : (10.5f / 11f, 1 / 64f);
        var off = (t - middle) / fall;
        return off * off + 1 - height;
    }
}
