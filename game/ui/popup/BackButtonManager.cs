namespace TeeSurge;

/// <summary>Lets the back key press the button on the same node.</summary>
public sealed class BackButtonManager : Component
{
    public bool vPopup;

    /// <summary>A higher layer comes before a hundred later popups.</summary>
    public int vPopupSort;

    /// <summary>In lessons the key does nothing else.</summary>
    public bool vInLessons;

    /// <summary>On a screen's root: here the key may ask whether to quit.</summary>
    public bool vQuitCheck;
    [State] public int vStackIndex;

    const float cGlimpse = 0.25f;

    double mSeenFrom = double.MaxValue;

    /// <summary>Nobody means what he hasn't seen yet.</summary>
    internal bool aIsSeen => Clock.RealNow - mSeenFrom >= cGlimpse;

    /// <summary>What opens by itself in the frame of its making has its place already.</summary>
    protected override void WhenStarted()
    {
        if (!BackButtonStackManager.instance.HasMgr(this)) OnActivate();
    }

    protected override void WhenDestroyed() => OnDeactivate();

    public void OnActivate()
    {
        BackButtonStackManager.instance.PushMgr(this);
        // The frame that builds a popup may take long, and nothing is seen before its end.
        mSeenFrom = double.MaxValue;
        Loop.Post(() => mSeenFrom = Clock.RealNow);
    }

    public void OnDeactivate()
    {
        if (!Loop.Quitting && BackButtonStackManager.aExists) BackButtonStackManager.instance.PopMgr(this);
    }
}
