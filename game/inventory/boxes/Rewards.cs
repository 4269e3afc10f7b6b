namespace TeeSurge;

/// <summary>Everything that the player is given is shown here. It outlives the screen that calls it, and ends once in any case.</summary>
public static class Rewards
{
    /// <summary>Pass points, the opening of the bag, then what the player has now.</summary>
    /// <param name="grade">The bag's.</param>
    /// <param name="start">Where the bag comes from: its slot, 0 to 3, or above.</param>
    /// <param name="code">Of a bag from a slot.</param>
    public static void Show(HttpPacketReward reply, int grade, Action? end = null, float start = 1.5f, int gemCost = 0, int code = 0) =>
        BoxRewardDirection.ShowBoxReward(WithPoints(reply), reply.vFinalAfterReward, grade, end, start, false, false, gemCost, 0, code);

    /// <summary>The bag that comes by itself.</summary>
    public static void ShowFree(HttpPacketReward reply, int grade, Action? end = null) => BoxRewardDirection.ShowBoxRewardFreeBag(WithPoints(reply), reply.vFinalAfterReward, grade, end, 1.5f);

    /// <summary>The long drive's bag, which comes by mail.</summary>
    public static void ShowDrive(HttpPacketReward reply, int grade) => BoxRewardDirection.ShowBoxRewardHackLongDriveBag(WithPoints(reply), reply.vFinalAfterReward, grade, null, 1.5f, false);

    static GolfRewardList WithPoints(HttpPacketReward reply)
    {
        HttpClient.TakePassPoints(reply.vSurgePassAchieve, reply.vAddTierPoint, reply.vAddBonusPoint, reply.vAddHiddenPoint);
        var points = BoxRewardDirection.GetPassPointData(reply.vAddTierPoint + reply.vAddBonusPoint + reply.vAddHiddenPoint, reply.vAddEventPoint);
        return new([points, .. reply.vRewardList?.aRewardList ?? []]);
    }

    /// <summary>For records that are no such reply: leagues, welcome gifts, mails.</summary>
    /// <param name="isPinBag">The bag for holes that were finished.</param>
    /// <param name="isAlreadyAdded">The session had the totals before.</param>
    /// <param name="gemCost">Paid for opening it at once; the session still has them.</param>
    public static void Show(GolfRewardList? rewards, FinalAfterReward? final, int grade, Action? end = null, float start = 1.5f, bool isPinBag = false, bool isAlreadyAdded = false, int gemCost = 0) =>
        BoxRewardDirection.ShowBoxReward(rewards, final, grade, end, start, isPinBag, isAlreadyAdded, gemCost, 0);

    /// <summary>Coins or gems fly into the top bar, which counts up.</summary>
    public static void Fly(REWARD_TYPE type, int amount)
    {
        if (amount > 0 && RewardEffectMgr.instance is { } effects && effects) effects.ShowRewardEffectDefault(amount, type);
    }

    public static void FlyBalls(int amount, int ball)
    {
        if (RewardEffectMgr.instance is { } effects && effects)
            effects.ShowRewardEffectBall(amount, ball, 0, REWARD_EFFECT_SETUP.BALL, null, null, null, null, null, null);
    }
}
