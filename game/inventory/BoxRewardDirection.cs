using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>The show in which a box opens.</summary>
public partial class BoxRewardDirection : Component
{
    /// <summary>The points of the season pass as a reward of the show.</summary>
    public static RewardData GetPassPointData(int pPoint, int pEventPoint) => new(REWARD_TYPE.PASS_POINT, pEventPoint, pPoint);
}
