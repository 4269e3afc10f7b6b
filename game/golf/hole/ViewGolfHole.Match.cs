namespace TeeSurge;

/// <summary>What the match asks of the panels and the camera besides the turns.</summary>
public partial class ViewGolfHole
{
    public Vector3 aCupPosition => vGoalPos ? vGoalPos.Position : default;

    /// <summary>Covers or uncovers the picture.</summary>
    public virtual void SetFade(bool pCovered)
    {
        if (vFadeScreen) vFadeScreen.Set("Active", pCovered);
    }

    /// <summary>Forgets the sinking weights; the weather of another match changes them.</summary>
    public virtual void ClearCaches() { }
    /// <summary>Puts the live camera back in place of a still.</summary>
    public virtual void ResetCamCaptureOff() { }
    /// <summary>Lets go of the ball on the pad; false when nobody held it.</summary>
    public virtual bool CancelDrag() => false;
    public virtual void ShowEmoticon(int pGolfer, int pCode) { }
    public virtual void SetShotGuideCount(int pCount) { }
    public virtual void ReplayNext() { }
    /// <summary>Where a finger on the pad stands that pulls straight back with this force.</summary>
    public virtual Vector2 GetPadPosition(float pRelativeMilliForce) => default;
    /// <summary>A message box with one button.</summary>
    public virtual void ShowNotice(string pTextKey, Action? pOk = null) => pOk?.Invoke();
}
