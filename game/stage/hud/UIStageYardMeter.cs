/*
 * Declares a yard display whose setters have empty bodies; its text and animation are optional and
 * may be null.
 */
namespace TeeSurge;

/// <summary>How far the ball went.</summary>
public partial class UIStageYardMeter : Component
{
    [Optional] public Text? yardText;
    [Optional] public UIAnimControl? vUIAnimControl;

    public void SetYard(int pYards) { }
    public void SetRemainYard(float pYards) { }
    public void SetMarkerPos(Vector3 pPosition) { }
}
