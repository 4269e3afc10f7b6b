using System.Collections;

namespace TeeSurge;

/// <summary>Finds a match for the screen that asks, which stays in view.</summary>
public partial class SilentMatching : MatchingFlow
{
    public Node vLoadingIcon = null!;

    protected override float aAskAfter => 0.2f;
    protected override float aBackAfter => 0.5f;

    protected override void ShowSearch(bool pRematch) => vLoadingIcon.Active = true;

    protected override IEnumerator ShowStart()
    {
        FrontPopupMgr.PeekChampsPlayPopup()?.ForceClose();
        vLoadingIcon.Active = false;
        yield break;
    }
}
