/*
 * Shows the reward text at once and asks the server in a coroutine; the reply decides between a
 * flight of the added gems and an error.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Claims the gems for the lesson on wind.</summary>
public sealed class UIPopupTutorialWindReward : BasePopup
{
    public Text vTextRewardGem = null!;

    public void Init()
    {
        Sample();
        Run(Claim());
    }

    public void Sample()
    {
        vTextRewardGem.Value = UIPopupTutorialWind.RewardText;
        ActivePopup();
    }

    IEnumerator Claim()
    {
        var reply = HttpClient.main?.RequestTutorialReward();
        yield return reply;
        // Without a client the reply is null, which fails this test and reports NOT_SENT.
        if (reply?.aCode == ERRCODE.NONE) SetAction(() => Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.GEM, reply.vAddGem));
        else Fail("Wind_Tutorial_Reward_Error", reply?.aCode ?? ERRCODE.NOT_SENT);
    }
}
