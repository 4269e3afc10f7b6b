/*
 * Fills one row of a golfer's championship history with division, cup, medal and place. Init adds
 * the row's scale to what InitTop draws, so InitTop alone leaves the scale as it is. Each picture
 * and text is optional and is skipped when absent.
 */
namespace TeeSurge;

/// <summary>One past championship of a golfer.</summary>
public partial class ChampsHistoryItem : Component
{
    const int cFinal = 3, cMedals = 3;
    const float cLatest = 0.9f, cOlder = 0.8f;

    [Optional] public Image? vDivisionBG, vCup, vMedal;
    [Optional] public Text? vPlace;

    public CustomHistoryData? mData { get; private set; }

    public void Init(CustomHistoryData pHistory, bool pIsFirst)
    {
        InitTop(pHistory);
        Node.LocalScale = new(pIsFirst ? cLatest : cOlder);
    }

    public void InitTop(CustomHistoryData pHistory)
    {
        mData = pHistory;
        if (vDivisionBG) vDivisionBG.Sprite = Assets.Load<Sprite>(pHistory.GetNewDivisionMainLineSpriteName());
        // Only a golfer who got to round 3 has a place and perhaps a medal; otherwise the cup is
        // gray and a text stands for the place.
        var isFinal = pHistory.aRound == cFinal;
        if (vCup)
        {
            // Divisions outside 1 to 4 take the nearest cup: 0 gives cup_1 and 7 gives cup_4.
            vCup.Sprite = Assets.Load<Sprite>($"cup_{Math.Clamp(pHistory.aDivision, 1, 4)}");
            vCup.Material = isFinal ? null : Assets.Load<Material>("ui/gray");
        }
        if (vMedal)
        {
            vMedal.Node.Active = isFinal && pHistory.aRank is > 0 and <= cMedals;
            // The sprite is loaded only for ranks 1 to 3, so rank 5 never asks for medal_5.
            if (vMedal.Node.Active) vMedal.Sprite = Assets.Load<Sprite>($"medal_{pHistory.aRank}");
        }
        if (vPlace) vPlace.Value = isFinal ? StringBuilderUtil.get.GetPlace(pHistory.aRank) : Words.Of("PlayerProfile_Opening");
    }
}
