/*
 * Swaps the division background of a past championship's entry for the sprite its history data
 * names, if the entry has one.
 */
namespace TeeSurge;

/// <summary>One past championship of a player.</summary>
public partial class ChampsHistoryItem : Component
{
    [Optional] public Image? vDivisionBG;

    public void InitTop(CustomHistoryData pHistory)
    {
        if (vDivisionBG) vDivisionBG.Sprite = Assets.Load<Sprite>(pHistory.GetNewDivisionMainLineSpriteName());
    }
}
