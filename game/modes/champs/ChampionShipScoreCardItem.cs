namespace TeeSurge;

/// <summary>The score of one hole on a card.</summary>
public partial class ChampionShipScoreCardItem : Component
{
    public Text vScore = null!;
    public Image vBG = null!;
    /// <summary>Takes the place of the other text where the mark of a score under par lies below it.</summary>
    [Optional] public Text? vScoreUnder;
    [Optional] public Image? vBGCurrent, vBGCurrentHole;
    [Optional] public Sprite? vBGBirdie, vBGEagle, vBGAlbatross;

    /// <summary>A score beside par, as it stands on all cards and in all tables.</summary>
    public static string ToPar(int pScore) => pScore > 0 ? $"+{pScore}" : $"{pScore}";

    public void SetScore(int pScore, bool pNone, bool pCurrent)
    {
        var isUnder = !pNone && pScore < 0;
        vScore.Value = pNone ? "-" : ToPar(pScore);
        vBG.Node.Active = isUnder;
        if (vScoreUnder)
        {
            vScoreUnder.Value = vScore.Value;
            (vScoreUnder.Node.Active, vScore.Node.Active) = (isUnder, !isUnder);
        }
        var sprite = pScore switch { -1 => vBGBirdie, -2 => vBGEagle, -3 => vBGAlbatross, _ => null };
        if (sprite) vBG.Sprite = sprite;
        SetCurrent(pCurrent);
    }

    public void SetCurrent(bool pCurrent)
    {
        if (vBGCurrent) vBGCurrent.Node.Active = pCurrent;
        if (vBGCurrentHole) vBGCurrentHole.Node.Active = pCurrent;
    }
}
