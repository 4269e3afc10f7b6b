/*
 * Fills and shows the label with the distance left and the height difference, and fits the tag's
 * width to them; StageLabel does the placing.
 */
namespace TeeSurge;

/// <summary>What is left to the pin after a shot.</summary>
public sealed class UIStageYardDistance : StageLabel
{
    const int cNarrow = 270, cWide = 460;

    public Rect vTag = null!;
    public Text vTextToPinYard = null!, vTextHeightFeet = null!;
    public Image vImageArrowUp = null!, vImageArrowDown = null!;
    [Optional] public UIAnimControl? vUIAnimControl;

    protected override void WhenCreated() => vTextToPinYard.Value = vTextHeightFeet.Value = "";

    public void SetYard(int pYards, int pHeight, bool pUp, bool pSound)
    {
        Node.Active = true;
        vTextToPinYard.Value = ToPin(pYards);
        ShowHeight(vTextHeightFeet, vImageArrowUp, vImageArrowDown, pHeight, pUp);
        // Without a height the second text is empty, so 270 is enough; any other height, say 5,
        // needs 460.
        vTag.Size = vTag.Size with { X = pHeight == 0 ? cNarrow : cWide };
        if (pSound) Sounds.Play("BE_popup_yard");
    }
}
