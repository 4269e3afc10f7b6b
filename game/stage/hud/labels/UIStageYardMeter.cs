namespace TeeSurge;

/// <summary>How far the ball went.</summary>
public sealed class UIStageYardMeter : StageLabel
{
    public Text yardText = null!;
    [Optional] public UIAnimControl? vUIAnimControl;

    // These words are too many for the place between the golfers' bubbles.
    static readonly Vector2 sBelowBubbles = new(0, 580);

    protected override void WhenCreated() => yardText.Value = "";

    public void SetYard(int pYards) => Show("DistanceYard", pYards);
    /// <summary>In a shoot-out only what is left to the pin counts.</summary>
    public void SetRemainYard(float pYards)
    {
        Put(sBelowBubbles);
        Show("BE_ShootOut_PinYard", MatchRules.Hundredths(pYards) / 100);
    }

    void Show(string pKey, object pYards)
    {
        yardText.Value = Words.Of(pKey, pYards);
        Sounds.Play("BE_popup_yard");
    }
}
