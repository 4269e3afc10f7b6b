/*
 * Switching the popup on opens it, and its start fills the texts from the running championship;
 * without one the layout is left as it is.
 */
namespace TeeSurge;

/// <summary>The rounds with their holes in short. It fills itself.</summary>
public sealed class ChampionShipTutorialPopup : BasePopup
{
    public Text vRoundDesc = null!;
    public Node vRound3 = null!, vRound2 = null!;
    public List<Text> vRound3Holes = [], vRound2Holes = [];

    protected override void WhenEnabled() => ActivePopup();

    protected override void WhenStarted()
    {
        if (EventSpecTable.get.GetActiveChampionShipEvent() is not { } current) return;
        var hasOpening = current.aOpeningActivate;
        (vRound3.Active, vRound2.Active) = (hasOpening, !hasOpening);
        vRoundDesc.Value = Words.Of("Championship_PopupRule_RoundDesc", hasOpening ? 3 : 2);
        int[] holes = hasOpening ? [current.aQualifyingHole, current.aOpeningHole, current.aFinalHole] : [current.aQualifyingHole, current.aFinalHole];
        var texts = hasOpening ? vRound3Holes : vRound2Holes;
        // The chosen list needs a text for each round, or the index fails. With an opening round
        // and holes 3, 6 and 9, three texts take these numbers in that order.
        for (var i = 0; i < holes.Length; i++) texts[i].Value = Words.Of("Championship_Holes", holes[i]);
    }

    public void Sample() => ChampsScreens.Stand(1, 1, 0);
}
