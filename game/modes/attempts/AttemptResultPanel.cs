using System.Collections;

namespace TeeSurge;

/// <summary>Shows what an attempt has brought, and asks for the next one.</summary>
public abstract class AttemptResultPanel : Component
{
    const float cLeave = 0.5f;

    public ClipPlayer vMotion = null!;
    public Clip vShow = null!, vHide = null!;
    public Text vTextButton = null!;

    /// <summary>One tap each: the reward, then perhaps the climb, then the next attempt.</summary>
    bool mOnClickOK;
    Action? mNext;
    Hold? mHold;

    internal GolfTour aTour { get; set; } = null!;

    protected abstract AttemptResetMsg NewReset();
    protected abstract void Fill(AttemptResult pResult);
    /// <summary>What comes between the button and the next attempt.</summary>
    protected virtual void GiveReward(Action pEnd) => pEnd();

    public void Init(AttemptResult pResult)
    {
        if (!aTour) aTour = Node.FindAny<GolfTour>()!;
        (mOnClickOK, mNext) = (false, null);
        Fill(pResult);
        vMotion.Clip = vShow;
        Node.Active = true;
        vMotion.Play();
    }

    public void OnClickOK()
    {
        if (mOnClickOK || GameLock.Hold(Node.Name, this) is not { } hold) return;
        (mOnClickOK, mHold) = (true, hold);
        if (mNext is { } next) next();
        else GiveReward(GoOn);
    }

    void GoOn()
    {
        mHold?.Dispose();
        aTour.OnRecvMsg(NewReset());
    }

    /// <summary>There was more to show; another tap goes on.</summary>
    protected void WaitForTap()
    {
        mHold?.Dispose();
        (mOnClickOK, mNext) = (false, GoOn);
    }

    /// <summary>The hole is set up again behind it.</summary>
    public void Leave()
    {
        if (!Node.Active) return;
        Sounds.Play("BE_result");
        vMotion.Clip = vHide;
        vMotion.Play();
        Run(Close());
    }

    IEnumerator Close()
    {
        yield return Wait.Seconds(cLeave);
        Node.Active = false;
    }
}
