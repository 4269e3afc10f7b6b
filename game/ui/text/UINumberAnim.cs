namespace TeeSurge;

/// <summary>Counts a label from one whole number to another within a second of game time.</summary>
public abstract class UINumberAnim : Component
{
    public Text vText = null!;
    protected float mWaitTime;

    public bool aIsAnim { get; protected set; }
    public int aStartVal { get; protected set; }
    public int aEndVal { get; protected set; }
    /// <summary>Called whenever another number is shown.</summary>
    public Action? aDelegate { get; protected set; }
    public float aDeltaTime { get; protected set; }
    public float aWaitDeltaTime { get; protected set; }

    protected int mShown;

    protected abstract string TextOf(int pValue);

    protected void Show(int pValue)
    {
        mShown = pValue;
        vText.Value = TextOf(pValue);
    }

    protected override void WhenCreated()
    {
        if (!vText) Logger.LogError("vText is empty - " + Node.Name);
    }

    protected void Begin(bool pSigned, int pDelta, int pStart, float pWaitTime, Action? pAction)
    {
        var end = Math.Clamp((long)pStart + pDelta, int.MinValue, int.MaxValue);
        if (!pSigned) end = Math.Max(0, end);
        (aIsAnim, aStartVal, aEndVal, mWaitTime) = (true, pStart, (int)end, pWaitTime);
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
        var value = aDeltaTime >= 1 ? aEndVal : (int)(aStartVal + ((double)aEndVal - aStartVal) * aDeltaTime);
        if (value != mShown)
        {
            Show(value);
            aDelegate?.Invoke();
        }
        if (aDeltaTime >= 1) Reset();
    }
}
