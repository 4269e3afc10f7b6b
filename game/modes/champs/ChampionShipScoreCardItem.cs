namespace TeeSurge;

/// <summary>The score of one hole on a card.</summary>
public partial class ChampionShipScoreCardItem : Component
{
    public Text vScore = null!;
    public Image vBG = null!;
    [Optional] public Image? vBGCurrent, vBGCurrentHole;
    [Optional] public Sprite? vBGBirdie, vBGEagle, vBGAlbatross;

    public void SetScore(int pScore, bool pNone, bool pCurrent)
    {
        vScore.Value = pNone ? "-" : pScore.ToString();
        vBG.Node.Active = !pNone && pScore < 0;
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
