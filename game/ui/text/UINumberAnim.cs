namespace TeeSurge;

/// <summary>Counts a label from one whole number to another within a second of game time.</summary>
public abstract class UINumberAnim : Component
{
    public Text vText = null!;
    protected float mWaitTime;

    public bool aIsAnim { get; protected set; }
    public long aStartVal { get; protected set; }
    public long aEndVal { get; protected set; }
    /// <summary>Called whenever another number is shown.</summary>
    public Action? aDelegate { get; protected set; }
    public float aDeltaTime { get; protected set; }
    public float aWaitDeltaTime { get; protected set; }

    protected long mShown;
    public long aShown => mShown;

    protected abstract string TextOf(long pValue);

    protected void Show(long pValue)
    {
        mShown = pValue;
        vText.Value = TextOf(pValue);
    }

    protected override void WhenCreated()
    {
        if (!vText) Logger.LogError("vText is empty - " + Node.Name);
    }

    protected void Begin(bool pSigned, long pDelta, long pStart, float pWaitTime, Action? pAction)
    {
        var end = pStart + pDelta;
        if (!pSigned) end = Math.Max(0, end);
        (aIsAnim, aStartVal, aEndVal, mWaitTime) = (true, pStart, end, pWaitTime);
        aDeltaTime = aWaitDeltaTime = 0;
        if (pAction != null) aDelegate = pAction;
    }

    public void Reset()
    {
        (aIsAnim, aDelegate) = (false, null);
        (aDeltaTime, aStartVal, aEndVal) = (0, 0, 0);
    }

    protected override void EachFrame()
    {
        if (!aIsAnim) return;
        aWaitDeltaTime += Clock.Delta;
        if (aWaitDeltaTime <= mWaitTime) return;
        aDeltaTime += Clock.Delta;
        // Floats would miss the last digits of large totals.
        var value = aDeltaTime >= 1 ? aEndVal : aStartVal + (long)((double)(aEndVal - aStartVal) * aDeltaTime);
        if (value != mShown)
        {
            Show(value);
            aDelegate?.Invoke();
        }
        if (aDeltaTime >= 1) Reset();
    }
}
