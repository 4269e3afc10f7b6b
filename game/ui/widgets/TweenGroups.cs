/*
 * Switches groups of objects or tweens with one call. ForTweens does the work through Each, over
 * the array that a subclass returns from Tweens; the subclasses choose which switches are set and
 * in what order. Active belongs to the tween's node, enabled to the tween itself.
 */
namespace TeeSurge;

/// <summary>Objects that come and go together.</summary>
public sealed class For_Objects_Active : Component
{
    public Node[] vObjects = [];

    public void SetActives(bool pActive)
    {
        foreach (var o in vObjects)
            if (o) o.Active = pActive;
    }
}

/// <summary>Tweens that are switched together.</summary>
public abstract class ForTweens
{
    protected abstract Tween[] Tweens { get; }

    public void SetActives(bool pActive) => Each(t => t.Node.Active = pActive);
    public void SetEnableds(bool pEnabled) => Each(t => t.Enabled = pEnabled);
    public void SetResetToBeginings() => Each(t => t.ResetToBeginning());

    protected void Each(Action<Tween> pAction)
    {
        // Gaps in the array are skipped, so a missing tween doesn't stop the others.
        foreach (var tween in Tweens)
            if (tween) pAction(tween);
    }

    protected void Reset(bool pRuns)
    {
        SetResetToBeginings();
        SetEnableds(pRuns);
    }
}

public sealed class For_TweenAlphas_Active : ForTweens
{
    public TweenAlpha[] vTweenAlphas = [];
    protected override Tween[] Tweens => vTweenAlphas;

    /// <summary>
    /// Rewinds and disables: the tweens wait at their beginning until SetEnableds(true).
    /// </summary>
    public void ResetTweenAlphas() => Reset(false);

    public void ResetTweenAlphasActive(bool pActive)
    {
        SetActives(pActive);
        Reset(false);
    }
}

public sealed class For_TweenCGAlphas_Active : ForTweens
{
    public TweenCGAlpha[] vTweenCGAlphas = [];
    protected override Tween[] Tweens => vTweenCGAlphas;

    /// <summary>
    /// Doesn't rewind, so a start from the beginning needs one of the resets first.
    /// </summary>
    public void PlayTweenAlphas()
    {
        SetActives(true);
        SetEnableds(true);
    }

    public void ResetTweenAlphas() => Reset(true);

    /// <summary>
    /// The nodes are hidden, but their tweens are left rewound and enabled, so SetActives(true) is
    /// the only switch still missing.
    /// </summary>
    public void ResetTweenAlphasActive()
    {
        SetActives(false);
        Reset(true);
    }
}

public sealed class For_TweenScale_Active : ForTweens
{
    public TweenScale[] vTweenScale = [];
    protected override Tween[] Tweens => vTweenScale;

    public void PlayTweenScales()
    {
        SetActives(true);
        SetEnableds(true);
    }

    /// <summary>
    /// The same switches as PlayTweenScales, but enabled is set before active.
    /// </summary>
    public void TestPlayTweenScales()
    {
        SetEnableds(true);
        SetActives(true);
    }

    public void ResetTweenScale() => Reset(true);

    public void ResetTweenScaleActive()
    {
        SetActives(false);
        Reset(true);
    }
}
