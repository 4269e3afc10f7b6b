namespace TeeSurge;

/// <summary>Tips that cover a scene change; it opens the next scene by itself.</summary>
public partial class NewPopup_LoadingToolTip : Component
{
    public static NewPopup_LoadingToolTip? sMain;
    static NewPopup_LoadingToolTip() => Loop.Resetting += () => sMain = null;
    public void SetStartTransition(bool pStart) { }
}
