namespace TeeSurge;

/// <summary>What is left to the pin after a shot.</summary>
public sealed class UIStageYardDistance : StageLabel
{
    public Text vTextToPinYard = null!, vTextHeightFeet = null!;
    public Image vImageArrowUp = null!, vImageArrowDown = null!;
    [Optional] public UIAnimControl? vUIAnimControl;

    protected override void WhenCreated() => vTextToPinYard.Value = vTextHeightFeet.Value = "";

    public void SetYard(int pYards, int pHeight, bool pUp, bool pSound)
    {
        Node.Active = true;
        vTextToPinYard.Value = ToPin(pYards);
        vTextHeightFeet.Value = Words.Of("BE_Distance_FT", pHeight);
        vImageArrowUp.Node.Active = pUp;
        vImageArrowDown.Node.Active = !pUp;
        if (pSound) Sounds.Play("BE_popup_yard");
    }
}
