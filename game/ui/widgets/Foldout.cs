namespace TeeSurge;

/// <summary>Opens and closes what belongs to a row, as high as it is. What lies below follows.</summary>
public sealed class Foldout : Component
{
    const float cTime = 0.2f, cTwice = 0.4f;

    /// <summary>The window that grows, and what is seen through it.</summary>
    public Rect vWindow = null!, vContent = null!;
    [Optional] public Node? vArrow;

    float mOpen;
    double mTurned = double.MinValue;

    public bool aIsOpen { get; private set; }
    /// <summary>It has just opened or closed: the second click of a double click doesn't undo that.</summary>
    public bool aIsTurning => Clock.SteadyNow - mTurned < cTwice;

    protected override void WhenCreated() => Show();

    public void Set(bool pOpen, bool pAtOnce = false)
    {
        if (pOpen != aIsOpen) mTurned = Clock.SteadyNow;
        aIsOpen = pOpen;
        if (pAtOnce) mOpen = pOpen ? 1 : 0;
        Show();
    }

    protected override void EachFrame()
    {
        if (aIsOpen ? mOpen >= 1 && vWindow.Whole.Y == vContent.Whole.Y : mOpen <= 0) return;
        mOpen = Math.Clamp(mOpen + (aIsOpen ? 1 : -1) * Clock.Delta / cTime, 0, 1);
        Show();
    }

    void Show()
    {
        vWindow.Node.Active = aIsOpen || mOpen > 0;
        vWindow.Size = vWindow.Size with { Y = vContent.Whole.Y * mOpen * (2 - mOpen) };
        if (vArrow) vArrow.LocalScale = new(1, aIsOpen ? -1 : 1, 1);
    }
}
