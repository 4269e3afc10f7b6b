namespace TeeSurge;

/// <summary>Distance and ground at the aim marker.</summary>
public partial class UIStageYardGauge : Component
{
    public void SetMarkerPos(Vector3 pPosition) { }
    public void SetYard(int pYards) { }
    public void SetGroundTypeInfo(string pText, bool pOutOfBounds) { }
    public void SetGolfBallSkill(string? pIconName, int pYards) { }
}
