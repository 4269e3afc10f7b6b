/*
 * Runs a count that a subclass starts through Begin, with TextOf giving the form of the number.
 * EachFrame first lets the wait pass, then shows a value in proportion to the time counted, calls
 * the delegate on each change and ends with Reset. The label keeps its last number after that.
 */
namespace TeeSurge;

/// <summary>Counts a label from one whole number to another within a second of game time.</summary>
public abstract class UINumberAnim : Component
{
    const float cLarger = 1.12f;
    static readonly Color sCounting = new(1, 0.949f, 0.478f);

    public Text vText = null!;
    protected float mWaitTime;
    /// <summary>
    /// Set only while the label is stressed, so it also tells whether Stress(true) has run.
    /// </summary>
    Color? mOwnColor;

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

    /// <summary>
    /// Unless pSigned is set, the end stops at zero: start 100 with delta -150 counts down to 0,
    /// not -50.
    /// </summary>
    protected void Begin(bool pSigned, long pDelta, long pStart, float pWaitTime, Action? pAction)
    {
        var end = pStart + pDelta;
        if (!pSigned) end = Math.Max(0, end);
        (aIsAnim, aStartVal, aEndVal, mWaitTime) = (true, pStart, end, pWaitTime);
        aDeltaTime = aWaitDeltaTime = 0;
        if (pAction != null) aDelegate = pAction;
    }

    /// <summary>Yellow and larger while it counts, unless a clip moves the label.</summary>
    void Stress(bool pOn)
    {
        if (!vText || vText.Node.Get<ClipPlayer>()) return;
        // The stored colour goes first, or a second call would take the counting colour for the
        // label's own.
        var own = mOwnColor ?? vText.Color;
        mOwnColor = pOn ? own : null;
        vText.Color = pOn ? sCounting : own;
        vText.Node.LocalScale = new(pOn ? cLarger : 1);
    }

    public void Reset()
    {
        if (mOwnColor != null) Stress(false);
        (aIsAnim, aDelegate) = (false, null);
        (aDeltaTime, aStartVal, aEndVal) = (0, 0, 0);
    }

    protected override void EachFrame()
    {
        if (!aIsAnim) return;
        aWaitDeltaTime += Clock.Delta;
        if (aWaitDeltaTime <= mWaitTime) return;
        aDeltaTime += Clock.Delta;
        if (mOwnColor == null && aStartVal != aEndVal) Stress(true);
        // Floats would miss the last digits of large totals.
        var value = aDeltaTime >= 1 ? aEndVal : aStartVal + (long)((double)(aEndVal - aStartVal) * aDeltaTime);
        // With 100 to 300, a quarter of a second gives 150; frames that yield the same number
        // leave text and delegate alone.
        if (value != mShown)
        {
            Show(value);
            aDelegate?.Invoke();
        }
        // Reset drops the delegate, so it has to follow the last call.
        if (aDeltaTime >= 1) Reset();
    }
}
