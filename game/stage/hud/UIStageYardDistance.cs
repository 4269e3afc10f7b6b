namespace TeeSurge;

/// <summary>What is left to the pin after a shot.</summary>
public partial class UIStageYardDistance : Component
{
    [Optional] public Text? vTextToPinYard, vTextHeightFeet;
    [Optional] public UIAnimControl? vUIAnimControl;

    public void SetYard(int pYards, int pHeight, bool pUp, bool pSound) { }
}
