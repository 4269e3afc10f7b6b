namespace TeeSurge;

/// <summary>Lets the back key press the button on the same node.</summary>
public sealed class BackButtonManager : Component
{
    public bool vPopup;

    /// <summary>A higher layer comes before a hundred later popups.</summary>
    public int vPopupSort;

    /// <summary>On a screen's root: here the key may ask whether to quit.</summary>
    public bool vQuitCheck;
    [State] public int vStackIndex;

    protected override void WhenStarted() => OnActivate();
    protected override void WhenDestroyed() => OnDeactivate();

    public void OnActivate() => BackButtonStackManager.instance.PushMgr(this);

    public void OnDeactivate()
    {
        if (!Loop.Quitting && BackButtonStackManager.aExists) BackButtonStackManager.instance.PopMgr(this);
    }
}
