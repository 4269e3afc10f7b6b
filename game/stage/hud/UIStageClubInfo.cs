namespace TeeSurge;

/// <summary>The club in hand, beside the aim marker.</summary>
public partial class UIStageClubInfo : Component
{
    public void Init(GolfCustomClub pClub) { }
    public void SetInfo(GolfCustomClub pClub) { }
    public void SetMarkerPos(Vector3 pPosition) { }
    public void SetCanvasAlpha(float pAlpha) { }
}
