using System.Collections;

namespace TeeSurge;

/// <summary>The lobby's first page: the ball on its tee, and the yellow button.</summary>
public partial class MenuPlay : MainPage
{
    public override EMainMenu aMenu => EMainMenu.EPlay;
    public override int aAlarmSort => 1;

    [Optional] public TutorialPrompts? vPrompts;
    [Optional] public FEUserInfo? vUserInfo;

    /// <summary>Before the page is seen: all as it was before the last winnings.</summary>
    protected override IEnumerator Open(EMainMenuEnableType pShows, int pCode)
    {
        if (vUserInfo) vUserInfo.Init(true);
        yield break;
    }

    public override IEnumerator MenuEnable(EMainMenuEnableType pEnableType, int pCode, EMainMenuJumpType pJumpType)
    {
        yield return base.MenuEnable(pEnableType, pCode, pJumpType);
        if (vUserInfo) vUserInfo.Init(false);
        if (vPrompts) vPrompts.Enter();
    }
}
