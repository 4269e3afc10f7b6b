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

    public void SetAction(Action? pAction) => mAction = pAction;

    protected override void EachFrame()
    {
        if (Input.Touches.Count > 0) HideTooltip();
    }

    public virtual void HideTooltip()
    {
        if (!vAnim)
        {
            Node.Active = false;
            return;
        }
        vAnim.Trigger("isOut");
        if (IsLive) Run(Close());
    }

    IEnumerator Close()
    {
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
        StopAll();
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
    }

    public void HideTooltip()
    {
        if (!vUIAnimControl)
        {
            Node.Active = false;
            return;
        }
        vUIAnimControl.DeactivateAnim();
        if (Node.ActiveInTree) Run(SwitchOff());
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
