/*
 * Shows queued emoticons in a bubble, one at a time. EmoticonEnable runs as a routine per received
 * code: it waits for E_WAIT, takes the oldest code, shows it and then waits for the animation to
 * report back. OnActiveEnd moves the state from E_ENABLE to E_DISABLE and OnDeactiveEnd on to
 * E_END, after which EmoticonClose returns it to E_WAIT and lets the next routine go.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A golfer's speech bubble. It shows what was received one after the other.</summary>
public sealed class UIEmoticon : Component
{
    public enum E_STATE { E_WAIT, E_ENABLE, E_DISABLE, E_END }

    const int cMostWaiting = 5, cPicture = 1;

    public Node vIconBubble = null!, vTextBubble = null!;
    public Image vIcon = null!;
    public Text vText = null!;
    public UIAnimControl vUIAnimControl = null!;
    readonly Queue<int> aRecvQueue = [];
    /// <summary>Tells a routine that its emoticon was taken away.</summary>
    int mShown;

    public E_STATE aState { get; private set; }

    protected override void WhenCreated() => EmoticonClose();

    /// <summary>Hidden with its panel it will never end.</summary>
    protected override void WhenDisabled() => EmoticonClose();

    public IEnumerator EmoticonEnable(int pCode)
    {
        // Counts those waiting, not the one on show; with five in the queue a sixth is dropped.
        if (aRecvQueue.Count >= cMostWaiting) yield break;
        aRecvQueue.Enqueue(pCode);
        if (aState != E_STATE.E_WAIT) yield return Wait.Until(() => aState == E_STATE.E_WAIT);
        // EmoticonClear may have emptied the queue during the wait.
        if (!aRecvQueue.TryDequeue(out var code)) yield break;
        vIconBubble.Active = vTextBubble.Active = false;
        if (EmoticonSpecTable.get.GetSpec(code) is not { } spec)
        {
            Logger.LogError($"lEmoticonSpec is empty: code: {code}, - {Node.Name}");
            yield break;
        }
        // EmoticonClose raises mShown too: if this is 4 and the bubble closes, 5 ends the waits
        // below and the routine leaves without touching what comes next.
        var mine = ++mShown;
        aState = E_STATE.E_ENABLE;
        Show(spec);
        vUIAnimControl.Restart();
        yield return Wait.Until(() => aState == E_STATE.E_DISABLE || mShown != mine);
        if (mShown != mine) yield break;
        vUIAnimControl.DeactivateAnim();
        yield return Wait.Until(() => aState == E_STATE.E_END || mShown != mine);
        if (mShown == mine) EmoticonClose();
    }

    void Show(EmoticonSpec pSpec)
    {
        var picture = pSpec.aType == cPicture;
        vIconBubble.Active = picture;
        vTextBubble.Active = !picture;
        if (!picture)
        {
            vText.Value = Words.Of(pSpec.aLocalizingKey);
            return;
        }
        vIcon.Sprite = Assets.Load<Sprite>(pSpec.aEmoticonID);
        if (vIconBubble.Get<Animator>() is { } animator) animator.Trigger(pSpec.aAnimationTrigger);
    }

    public void EmoticonClear() => aRecvQueue.Clear();

    public void EmoticonClose()
    {
        mShown++;
        if (vUIAnimControl.aActivate) vUIAnimControl.DeactivateAnim();
        vIconBubble.Active = vTextBubble.Active = false;
        aState = E_STATE.E_WAIT;
    }

    public void OnActiveEnd()
    {
        // An end reported after EmoticonClose finds E_WAIT and changes nothing.
        if (aState == E_STATE.E_ENABLE) aState = E_STATE.E_DISABLE;
    }

    public void OnDeactiveEnd()
    {
        if (aState == E_STATE.E_DISABLE) aState = E_STATE.E_END;
    }
}
