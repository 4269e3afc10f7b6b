using System.Collections;

namespace TeeSurge;

/// <summary>Opens and closes a popup, with its sound and its place on the back key's stack.</summary>
public partial class BasePopup : Component
{
    const string cIsActive = "IsActivePopUp";
    const float cCloseDelay = 0.1f;

    [Optional] public UIAnimControl? animControl;
    [Optional] public BackButtonManager? vBackButtonManager;
    Action? mAction;
    bool mCameByItself;

    public Animator? aAnimator { get; private set; }

    public bool aActiveStatus => animControl ? animControl.aActivate : !aAnimator || aAnimator.GetBool(cIsActive);

    protected override void WhenCreated() => aAnimator = Node.Get<Animator>();

    public virtual void ActivePopup()
    {
        mCameByItself = !aActiveStatus && !BaseButton.aIsClicking;
        if (animControl) animControl.ActivateAnim();
        else
        {
            Node.Active = true;
            if (aAnimator) aAnimator.Set(cIsActive, true);
        }
        ActiveSound();
        if (vBackButtonManager) vBackButtonManager.OnActivate();
    }

    public virtual void ActiveSound()
    {
        Sounds.Play("FE_popup");
    }

    /// <summary>A popup around a button has just come by itself: the tap was meant for what lay there before, and might pay.</summary>
    internal static bool IsUnread(Node pButton)
    {
        for (var node = pButton; node; node = node.Parent)
            if (node.Get<BasePopup>() is { mCameByItself: true, vBackButtonManager.aIsSeen: false }) return true;
        return false;
    }

    /// <summary>Runs once, after the next closing.</summary>
    public void SetAction(Action? pAction) => mAction = pAction;

    public virtual void OnClickOK() => Close();

    public virtual void OnClickClose()
    {
        if (Node.Active) Close();
    }

    void Close()
    {
        if (vBackButtonManager) vBackButtonManager.OnDeactivate();
        if (animControl)
        {
            animControl.DeactivateAnim();
            Routine.RunGlobal(RunAction());
            return;
        }
        if (aAnimator) aAnimator.Set(cIsActive, false);
        Routine.RunGlobal(DeActive());
    }

    public IEnumerator DeActive()
    {
        yield return Wait.Seconds(cCloseDelay);
        if (!this) yield break;
        Node.Active = false;
        TakeAction()?.Invoke();
    }

    // It belongs to nobody: a closed popup's node may be inactive, and its action must run all the same.
    IEnumerator RunAction()
    {
        yield return Wait.Seconds(cCloseDelay);
        if (this) TakeAction()?.Invoke();
    }

    Action? TakeAction()
    {
        var action = mAction;
        mAction = null;
        return action;
    }

    /// <summary>Closes and tells what went wrong. Of a lost connection the player has just read.</summary>
    /// <param name="key">A text with {0} for the code.</param>
    protected void Fail(string key, ERRCODE code)
    {
        OnClickClose();
        if (code != ERRCODE.NO_SERVER) UIPopupComm.MessageBox(Words.Of(key, (int)code));
    }
}
