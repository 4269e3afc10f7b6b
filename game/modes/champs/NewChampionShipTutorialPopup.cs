/*
 * Fills the popup that explains a championship. Init writes a score name and a bag into each
 * reward row, then the hole counts of the active event, and opens the popup last, so it appears
 * filled. Without an active event the hole texts keep what they had.
 */
namespace TeeSurge;

/// <summary>How a championship goes: its rounds with their holes, and the bags for good results.</summary>
public sealed class NewChampionShipTutorialPopup : BasePopup
{
    public sealed class RewardInfo
    {
        public Text vScore = null!, vBagName = null!;
        public Image vImage = null!;
    }

    public List<RewardInfo> vRewardInfo = [];
    /// <summary>Qualifying, opening round, final.</summary>
    public List<Text> vHoleCount = [];

    public void Init()
    {
        for (var i = 0; i < vRewardInfo.Count; i++) setChampsReward(i);
        if (EventSpecTable.get.GetActiveChampionShipEvent() is { } current)
        {
            int[] holes = [current.aQualifyingHole, current.aOpeningHole, current.aFinalHole];
            // There are three counts, in the order qualifying, opening, final. A fourth text in
            // vHoleCount would run past the array.
            for (var i = 0; i < vHoleCount.Count; i++) vHoleCount[i].Value = Words.Of("Championship_Holes", holes[i]);
        }
        ActivePopup();
    }

    /// <summary>
    /// Row 0 is the birdie with a box of rating 2, any later row the eagle with rating 3. Without
    /// such a box the row stays as it was; without a sprite just its picture does.
    /// </summary>
    void setChampsReward(int pIndex)
    {
        const int blue = 2, violet = 3;
        var view = vRewardInfo[pIndex];
        if (GolfBoxSpecTable.get.GetSpecByRating(pIndex == 0 ? blue : violet) is not { } box) return;
        view.vScore.Value = Words.Of("Chams_StartPopUp_Score_" + (pIndex == 0 ? "Birdie" : "Eagle"));
        view.vBagName.Value = box.GetBoxName();
        if (CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } bag) view.vImage.Sprite = bag;
    }

    public void Sample()
    {
        ChampsScreens.Stand(1, 1, 0);
        Init();
    }
}
