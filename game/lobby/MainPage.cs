using System.Collections;

namespace TeeSurge;

/// <summary>A page of the lobby. An heir writes what it shows and its alarm; the rest is the same for all.</summary>
public abstract class MainPage : Component, IMainMenu
{
    [Optional] public UIAnimControl? vUIAnimControl;
    /// <summary>Seconds until the page can be used, and until it is gone.</summary>
    public float fOpenTime = 0.2f, fCloseTime = 0.12f;

    bool mIsLeft;

    public abstract EMainMenu aMenu { get; }
    public abstract int aAlarmSort { get; }
    public virtual bool aAlarmColor => false;

    /// <summary>Fills the page before it is seen.</summary>
    protected virtual IEnumerator Open(EMainMenuEnableType pShows, int pCode)
    {
        yield break;
    }

    protected virtual IEnumerator Leave()
    {
        yield break;
    }

    public virtual IEnumerator MenuEnable(EMainMenuEnableType pEnableType, int pCode, EMainMenuJumpType pJumpType)
    {
        Logger.LogWithRealTime($"{GetType().Name} opens: {pEnableType}, {pCode}, {pJumpType}");
        mIsLeft = false;
        Node.Active = true;
        FETopInfo.UpdatePrevClickDelegate(null);
        yield return Open(pEnableType, pCode);
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
        yield return Wait.Seconds(fOpenTime);
        UpdateDots();
        Logger.LogWithRealTime($"{GetType().Name} is open");
    }

    public virtual IEnumerator MenuDisable()
    {
        Logger.Log($"{GetType().Name} closes");
        mIsLeft = true;
        yield return Leave();
        if (vUIAnimControl) vUIAnimControl.DeactivateAnim();
        yield return Wait.Seconds(fCloseTime);
        Node.Active = false;
        UpdateDots();
    }

    public virtual IEnumerator MenuReselect()
    {
        yield break;
    }

    protected static void UpdateDots()
    {
        if (FEBottomButton.sMain is { } bar && bar) bar.UpdateDot();
    }

    /// <summary>A screen lies over the page: page and bottom bar go, an arrow leads back, and Escape presses it.</summary>
    /// <returns>False when the player has gone on to another page: that one keeps its bars, and the screen that was waited for stays closed.</returns>
    public virtual bool EnterSub(Action pBack)
    {
        if (mIsLeft) return false;
        if (vUIAnimControl) vUIAnimControl.DeactivateAnim();
        if (GolfFront.sMain is { } front && front) front.ShowBottom(false);
        FETopInfo.UpdatePrevClickDelegate(pBack);
        return true;
    }

    public virtual void LeaveSub()
    {
        FETopInfo.UpdatePrevClickDelegate(null);
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
        if (GolfFront.sMain is { } front && front) front.ShowBottom(true);
        UpdateDots();
    }
}
