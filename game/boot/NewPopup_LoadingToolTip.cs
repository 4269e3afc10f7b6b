namespace TeeSurge;

/// <summary>Tips that cover a scene change; it opens the next scene by itself.</summary>
public partial class NewPopup_LoadingToolTip : Component
{
    public static NewPopup_LoadingToolTip? sMain;
    static NewPopup_LoadingToolTip() => Loop.Resetting += () => sMain = null;
    /// <summary>Its way in or out has ended.</summary>
    public bool aEndFreeAnim { get; protected set; } = true;
    public void SetToolTipKey() { }
    public void StartIn() { }
    public void StartOut() { }
    public void SetStartTransition(bool pStart) { }
}
