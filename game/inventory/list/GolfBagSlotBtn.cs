/*
 * Passes a tap on an owned bag to the caller's action, and answers one on a missing bag with a
 * tooltip that EachFrame takes down after cTold seconds.
 */
namespace TeeSurge;

/// <summary>The button of a bag. One that the player lacks says so for a moment.</summary>
public sealed class GolfBagSlotBtn : Component
{
    public GolfBagNewSlot vSlotButton = null!;
    public UITooltip vTooltip = null!;

    const float cTold = 2;

    Action<int>? mAction;
    int mNum, mBags;
    float mTold;
    bool vSlotButtonEnabled = true;

    public void Init(int pNum, int pBags, Action<int>? pAction)
    {
        (mNum, mBags, mAction) = (pNum, pBags, pAction);
        vTooltip.Node.Active = false;
        // Bags count from 1, so 0 marks none as selected.
        SetSelectButton(0);
    }

    /// <param name="pSelected">The bag in use.</param>
    public void SetSelectButton(int pSelected) => vSlotButton.Init(mNum, mBags >= mNum, pSelected == mNum, OnClickBagSlot, OnClickLockSlot);
    public void SetClickState(bool pActive) => vSlotButtonEnabled = pActive;

    void OnClickBagSlot(int pNum)
    {
        // After SetClickState(false) taps are ignored, except in the Stage scene, where they go
        // through regardless.
        if (vSlotButtonEnabled || Scenes.Active == "Stage") mAction?.Invoke(pNum);
    }

    void OnClickLockSlot(int pNum)
    {
        vTooltip.vText!.Value = Words.Of("Common_ComingSoon");
        vTooltip.Node.Active = true;
        // A further tap starts the two seconds again.
        mTold = Clock.Now;
    }

    protected override void EachFrame()
    {
        if (vTooltip.Node.Active && Clock.Now - mTold >= cTold) vTooltip.HideTooltip();
    }

    protected override void WhenDisabled() => vTooltip.Node.Active = false;
}
