/*
 * Shows a won ball with its name, packs and total, and hands the caller's callback to the base
 * popup through SetAction.
 */
namespace TeeSurge;

/// <summary>Balls that were won.</summary>
public sealed class PopupRewardBall : BasePopup
{
    public Text vTitle = null!, vName = null!, vPack = null!, vTotal = null!;
    public TurningBall vBall = null!;

    public void Init(RewardData pReward, Action? pCallbackDelegate)
    {
        ActivePopup();
        SetAction(pCallbackDelegate);
        if (GolfCustomBall.GetInstance(pReward.aCode, pReward.aCount) is not { } ball)
        {
            Logger.LogError("PopupRewardBall, Cannot get ball spec : " + pReward.aCode);
            return;
        }
        vName.Value = ball.aBallName;
        // The line for packs is hidden when the win makes no pack. The pack count comes from the
        // ball built with the won amount, the total from the reward itself.
        vPack.Node.Active = ball.aPackCount > 0;
        vPack.Value = Words.Of("GolfBags_BallInfo_Packs", ball.aPackCount);
        vTotal.Value = Words.Of("GolfBags_BallInfo_TotalBall", pReward.aCount);
        vBall.Show(pReward.aCode);
    }

    /// <summary>
    /// Fills the popup with 27 balls of code 2006 and no callback.
    /// </summary>
    public void Sample() => Init(new(REWARD_TYPE.GOLFBALL, 2006, 27), null);
}
