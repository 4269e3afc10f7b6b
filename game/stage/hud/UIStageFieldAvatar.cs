namespace TeeSurge;

/// <summary>A golfer's picture above the ball.</summary>
public partial class UIStageFieldAvatar : Component
{
    [Optional] public UIAnimControl? vUIAnimControl;

    public void SetProfile(GolfHole pGolfHole) { }
    public void SetMarkerPos(Vector3 pPosition) { }
}
