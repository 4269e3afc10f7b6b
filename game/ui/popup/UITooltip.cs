/*
 * Two tooltips that differ in who closes them. UITooltip is filled by Tell and then checks the
 * touches in each frame: a touch that isn't on the node it tells about leads to HideTooltip, which
 * plays the closing animation and lets Close switch the node off, or switches it off at once if
 * there is no animator. NoTouchTooltip ignores touches and depends on its callers for both
 * ShowTooltip and HideTooltip.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>A tooltip that closes at the next touch, wherever that is.</summary>
public class UITooltip : Component
{
    const float cOutTime = 0.3f;

    [Optional] public Animator? vAnim;
    [Optional] public Text? vText;
    public float mDelayTime = cOutTime;
    protected Action? mAction;

    const float cSlip = 4;

    Node? mAbout;
    Vector2 mPlace;
    Routine? mClosing;

    public void SetAction(Action? pAction) => mAction = pAction;

    /// <summary>Tells about something that may be tapped once more: such a tap leaves it open.</summary>
    public void Tell(string pText, Node pAbout, Vector3 pPosition)
    {
        if (Node.Active && mAbout == pAbout) return;
        if (vText) vText.Value = pText;
        Node.Position = pPosition;
        Node.Active = false;
        Node.Active = true;
        (mAbout, mPlace) = (pAbout, Canvas.ToScreen(pAbout, default));
    }

    protected override void EachFrame()
    {
        foreach (var touch in Input.Touches)
            if (!IsOnSame(touch)) HideTooltip();
    }

    /// <summary>What is pulled away under the finger has left its tooltip behind.</summary>
    bool IsOnSame(Touch pTouch) => mAbout is { Rect: { } rect } about && about && Vector2.Distance(Canvas.ToScreen(about, default), mPlace) < cSlip
        && Canvas.ToLocal(about, pTouch.Position) is { } at && rect.Local.Contains(at);

    public virtual void HideTooltip()
    {
        // Forgotten now and not after the animation: the node stays active while it closes, and
        // Tell for the same node would otherwise return early.
        mAbout = null;
        if (!vAnim)
        {
            Node.Active = false;
            return;
        }
        // A finger held down gets here in each frame, so a closing that is under way must not
        // trigger the animation again.
        if (mClosing is { Ended: false } || !IsLive) return;
        vAnim.Trigger("isOut");
        mClosing = Run(Close());
    }

    IEnumerator Close()
    {
        // Taken out before the call, so it runs once and may itself set the action for the next
        // closing.
        var action = mAction;
        mAction = null;
        action?.Invoke();
        yield return Wait.Seconds(cOutTime);
        Node.Active = false;
    }
}

/// <summary>A tooltip that others show and hide.</summary>
public sealed class NoTouchTooltip : Component
{
    [Optional] public UIAnimControl? vUIAnimControl;
    [Optional] public Text? vText;
    public float mDelayTime = 0.3f;

    public void ShowTooltip()
    {
        Node.Active = true;
        // A SwitchOff still waiting from an earlier hide would switch off the tooltip that is just
        // being shown.
        StopAll();
        if (!vUIAnimControl) return;
        if (Node.ActiveInTree) vUIAnimControl.ActivateAnim();
        else vUIAnimControl.SetClearAnimState(false); // its screen comes in a moment
    }

    public void HideTooltip()
    {
        if (!vUIAnimControl || !Node.ActiveInTree)
        {
            Node.Active = false;
            return;
        }
        vUIAnimControl.DeactivateAnim();
        Run(SwitchOff());
    }

    IEnumerator SwitchOff()
    {
        yield return Wait.Seconds(mDelayTime);
        Node.Active = false;
    }

    protected override void WhenDisabled()
    {
        StopAll();
        Node.Active = false;
    }
}
