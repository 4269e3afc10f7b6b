namespace TeeSurge;

/// <summary>How far the ball went.</summary>
public sealed class UIStageYardMeter : StageLabel
{
    public Text yardText = null!;
    [Optional] public UIAnimControl? vUIAnimControl;

    protected override void WhenCreated() => yardText.Value = "";

    public void SetYard(int pYards) => Show("DistanceYard", pYards);
    /// <summary>In a shoot-out only what is left to the pin counts.</summary>
    public void SetRemainYard(float pYards) => Show("BE_ShootOut_PinYard", MatchRules.Hundredths(pYards) / 100);

    void Show(string pKey, object pYards)
    {
        yardText.Value = Words.Of(pKey, pYards);
        Sounds.Play("BE_popup_yard");
    }
}
