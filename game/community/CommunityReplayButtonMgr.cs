/*
 * Lets the player step through the shots with two buttons: a press asks ReplayPlayer to go one
 * back or one on, and showing the panel first sets both buttons by what ReplayPlayer.CanGo allows.
 */
namespace TeeSurge;

/// <summary>Previous, exit and next while other golfers' shots are shown.</summary>
public partial class CommunityReplayButtonMgr : Component
{
    const float cOff = 0.3f;

    /// <summary>Previous, then next.</summary>
    public List<BaseButton> vButtonList = [];
    public List<PanelGroup> vBGList = [];
    public UIAnimControl vUIAnimControl = null!;

    public bool GetActive() => vUIAnimControl.aActivate;

    public void SetActive(bool pActive)
    {
        if (pActive) EnableButtons();
        vUIAnimControl.Show(pActive);
    }

    public void EnableButtons()
    {
        EnableButton(0, ReplayPlayer.CanGo(-1));
        EnableButton(1, ReplayPlayer.CanGo(1));
    }

    /// <summary>
    /// vButtonList and vBGList must have the same order, since one index serves both.
    /// </summary>
    void EnableButton(int pButton, bool pEnabled)
    {
        vButtonList[pButton].vIsEnable = pEnabled;
        vBGList[pButton].Alpha = pEnabled ? 1 : cOff;
    }

    public void ReplayPrev() => Go(-1);
    public void ReplayNext() => Go(1);

    void Go(int pOffset)
    {
        // Without a GolfTour in the tree a press does nothing.
        if (Node.FindAny<GolfTour>() is { } tour) ReplayPlayer.Go(tour, tour.aHoleView!, pOffset);
    }
}
