using System.Collections;

namespace TeeSurge;

/// <summary>From the Play page into a match.</summary>
public partial class MenuPlay
{
    /// <summary>Until the choice of a mode stands in its place.</summary>
    const float cComesIn = 0.4f;

    public void OnClickPlay()
    {
        if (!GameLock.GetInstance().aIsLock) OpenModes(EMainMenuJumpType.ENone);
    }

    /// <param name="pJump">Past the choice of modes: to tours or championship.</param>
    public void OpenModes(EMainMenuJumpType pJump)
    {
        if (UIPrefabLoader.instance is not { } loader || !loader) return;
        if (GolfFront.sMain is { } front && front) Routine.RunGlobal(Block(front));
        if (loader.Get_ModeSelect() is { } modes) modes.Init(pJump, this);
    }

    /// <summary>No bubble opens meanwhile. This page may be gone before it ends.</summary>
    static IEnumerator Block(GolfFront pFront)
    {
        pFront.vPlayMenuBlocked = true;
        yield return Wait.Seconds(cComesIn);
        if (pFront) pFront.vPlayMenuBlocked = false;
    }

    /// <summary>Opens the versus page; page and bars come back with its end.</summary>
    /// <param name="pElse">What follows in place of that if no match comes about.</param>
    public bool StartMatch(int pTour, Action? pElse)
    {
        if (UIPrefabLoader.instance is not { } loader || !loader || loader.Get_NewMatching() is not { } versus) return false;
        using var hold = GameLock.Hold(MatchingFlow.cLock, this);
        if (hold == null) return false;
        GameUserData.main.aSelectedTour = pTour;
        versus.ActiveMatching(pElse ?? ShowAgain);
        hold.GiveTo(versus);
        Hide();
        return true;
    }

    /// <summary>Both golfers want another match: it begins where the page would open.</summary>
    bool StartRematch()
    {
        if (GameManager.main is not { aPlayMode: E_PLAY_MODE.EREMATCH } || UIPrefabLoader.instance is not { } loader || !loader || loader.Get_NewMatching() is not { } versus) return false;
        versus.ActiveMatching(LeaveRematch);
        return true;
    }

    /// <summary>The other one has changed his mind. The page hasn't been open yet.</summary>
    static void LeaveRematch()
    {
        ShowBars(true);
        GolfFront.TakeWinnings(GolfFront.Winnings.Show);
        if (GolfFront.sMain is { } front && front) front.StartMenu(EMainMenu.EPlay, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, true, 0);
    }

    void Hide()
    {
        if (vUIAnimControl && vUIAnimControl.aActivate) vUIAnimControl.DeactivateAnim();
        ShowBars(false);
    }

    void ShowAgain()
    {
        if (vUIAnimControl) vUIAnimControl.ActivateAnim();
        ShowBars(true);
        if (GolfFront.sMain is { } front && front) front.ChangeSong(true);
    }

    static void ShowBars(bool pShown)
    {
        if (GolfFront.sMain is not { } front || !front) return;
        front.ShowTop(pShown);
        front.ShowBottom(pShown);
    }
}
