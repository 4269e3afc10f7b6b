/*
 * Runs an effect's life as two coroutines: Update reports each frame, and End reports once the
 * length has passed. Both are started by Begin, on the first start and on later enabling; End
 * stops Update through mIsEnded.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>An effect of a certain length; it tells of its updates, its clip's events and its end.</summary>
public sealed class FxObject : Component
{
    [Optional] public ClipPlayer? vAnimation;
    public float vAnimationLength = 5;
    [Optional] public Node? vMessageObject;
    bool mIsStarted, mIsEnded;

    public Action<FxObject, float>? aOnFxEvent;
    public Action<FxObject>? aOnFxUpdate, aOnFxEnd;
    public Node aTransform => Node;

    protected override void WhenCreated()
    {
        if (vAnimation) return;
        vAnimation = Node.Get<ClipPlayer>();
        if (vAnimation && vAnimation.Clip) vAnimationLength = vAnimation.Clip.Length;
    }

    protected override void WhenStarted()
    {
        mIsStarted = true;
        Begin();
    }

    protected override void WhenEnabled()
    {
        // Skips the enabling before WhenStarted, which would otherwise begin the effect twice.
        if (mIsStarted) Begin();
    }

    void Begin()
    {
        mIsEnded = false;
        // Handlers are looked at here, so they must be set before Begin. Without an end handler or
        // a positive length nothing sets mIsEnded, and updates go on.
        if (aOnFxUpdate != null) Run(Update());
        if (aOnFxEnd != null && vAnimationLength > 0) Run(End());
    }

    IEnumerator Update()
    {
        while (!mIsEnded)
        {
            aOnFxUpdate?.Invoke(this);
            yield return null;
        }
    }

    IEnumerator End()
    {
        yield return Wait.Seconds(vAnimationLength);
        mIsEnded = true;
        aOnFxEnd?.Invoke(this);
    }

    public void SetEvent(float pEventValue) => aOnFxEvent?.Invoke(this, pEventValue);
}
