using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Everything that the player is given is shown here. It outlives the screen that calls it, and ends once in any case.</summary>
public static class Rewards
{
    /// <summary>Pass points, the opening of the bag, then what the player has now.</summary>
    /// <param name="grade">The bag's.</param>
    /// <param name="start">Where the bag comes from: its slot, 0 to 3, or above.</param>
    public static void Show(HttpPacketReward reply, int grade, Action? end = null, float start = 1.5f)
    {
        var pass = NewGolfPassMgr.instance;
        pass.UpdatePassAchieve(reply.vSurgePassAchieve, false);
        pass.AddTempPassPoint(GolfPassMgr.PassPointType.BagReward, reply.vAddTierPoint);
        pass.AddTempBonusPoint(GolfPassMgr.PassPointType.BagReward, reply.vAddBonusPoint);
        pass.AddTempHiddenPoint(GolfPassMgr.PassPointType.BagReward, reply.vAddHiddenPoint);
        var points = BoxRewardDirection.GetPassPointData(reply.vAddTierPoint + reply.vAddBonusPoint + reply.vAddHiddenPoint, reply.vAddEventPoint);
        Show(new GolfRewardList([points, .. reply.vRewardList?.aRewardList ?? []]), reply.vFinalAfterReward, grade, end, start);
    }

    /// <summary>For records that are no such reply: leagues, welcome gifts, mails.</summary>
    public static void Show(GolfRewardList? rewards, FinalAfterReward? final, int grade, Action? end = null, float start = 1.5f)
    {
        if (final != null) GameUserData.main.UpdateAfterReward(final);
        foreach (var reward in rewards?.aRewardList ?? [])
            if (reward.aRewardType is REWARD_TYPE.COIN or REWARD_TYPE.GEM) Fly(reward.aRewardType, reward.aCount);
        end?.Invoke();
    }

    /// <summary>Coins or gems fly into the top bar, which counts up.</summary>
    public static void Fly(REWARD_TYPE type, int amount)
    {
        if (amount > 0 && RewardEffectMgr.instance is { } effects && effects) effects.ShowRewardEffectDefault(amount, type);
    }
}
