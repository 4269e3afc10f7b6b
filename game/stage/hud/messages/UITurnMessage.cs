using static TeeSurge.ToggleViewMsg;

namespace TeeSurge;

/// <summary>Says that the other golfer plays.</summary>
public sealed class UITurnMessage : Component, IStagePanel
{
    const float cBelowPanels = -720;

    public UIAnimControl vAnimActiveControl = null!;
    public ClipPlayer vAnimShakeControl = null!;
    Vector2 mPlace;

    public EViewType aViewType { get; private set; } = EViewType.EPutting;

    /// <summary>Its lower edge while it stands above the course.</summary>
    public float? aLowerEdge => vAnimActiveControl.aActivate && Node.Rect!.Position == mPlace ? mPlace.Y + Node.Rect.Local.Y : null;

    protected override void WhenCreated() => mPlace = Node.Rect!.Position;

    /// <summary>Where the other golfer's panels open it would cover them.</summary>
    public void MakeRoom(bool pPanelOpen) => Node.Rect!.Position = pPanelOpen ? mPlace with { Y = cBelowPanels } : mPlace;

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
        aViewType = EViewType.EPutting;
        MakeRoom(false);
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

    public void BeginTurn(ViewGolfHole pHole) => ForceClear();
}
