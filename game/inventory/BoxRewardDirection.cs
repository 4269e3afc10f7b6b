namespace TeeSurge;

/// <summary>The show in which a box opens.</summary>
public partial class BoxRewardDirection : Component
{
    public void ShowBoxReward(GolfRewardList? pList, FinalAfterReward? pFinalAfterReward, int pBoxGrade, Action? pAction, float pStartPos, bool pIsPinBag, bool pIsAlreadyAdded, int pGemCost, int pGoldCost) { }

    /// <summary>The points of the season pass as a reward of the show.</summary>
    public static RewardData GetPassPointData(int pPoint, int pEventPoint) => new(REWARD_TYPE.PASS_POINT, pEventPoint, pPoint);
}
