/*
 * Shows the notice of the other golfer's turn and suits it to the view. ChangeView stores the
 * view, clears both animations and shows the notice if it is the sky view. In other views a touch
 * brings it up and OnActiveEnd takes it away again, while in the sky view a touch only shakes it.
 */
using static TeeSurge.ToggleViewMsg;

namespace TeeSurge;

/// <summary>Says that the other golfer plays.</summary>
public sealed class UITurnMessage : Component
{
    public UIAnimControl vAnimActiveControl = null!;
    public ClipPlayer vAnimShakeControl = null!;

    public EViewType aViewType { get; private set; } = EViewType.EPutting;

    /// <summary>In the view over the hole it stays, in the others a touch shows it for a moment.</summary>
    public void ChangeView(EViewType pViewType, bool pView)
    {
        if (aViewType == pViewType) return;
        aViewType = pViewType;
        Clear();
        if (pView) vAnimActiveControl.Show(pViewType == EViewType.ESky);
    }

    public void ForceClear()
    {
        // Back to the starting view, so a following ChangeView to the sky or shot view counts as a
        // change.
        aViewType = EViewType.EPutting;
        Clear();
    }

    void Clear()
    {
        vAnimShakeControl.Stop();
        vAnimActiveControl.SetClearAnimState(true);
    }

    public void OnClickScreen()
    {
        if (aViewType == EViewType.ESky) vAnimShakeControl.Play();
        else vAnimActiveControl.Show(true);
    }

    public void SetActive(bool pActive)
    {
        vAnimActiveControl.SetClearAnimState(true);
        vAnimActiveControl.Show(pActive);
    }

    public void OnActiveEnd()
    {
        if (aViewType != EViewType.ESky) vAnimActiveControl.Show(false);
    }

    public void OnDeActiveEnd() { }
    public void OnShakeEnd() { }
}
