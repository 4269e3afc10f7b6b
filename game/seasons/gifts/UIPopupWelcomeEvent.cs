/*
 * Shows the three-day welcome card and claims the gift that lies ready. Init fills the slots from
 * the welcome asset and statuses in GameUserData, opens the popup and starts RewardFlow. That flow
 * asks the server without a tap, stamps the day and hands the reward to Rewards. With no day
 * ready, the card is only shown.
 */
using System.Collections;
using static TeeSurge.GameNetworkProtocol;

namespace TeeSurge;

/// <summary>Three days, three stamps. Today's one falls by itself.</summary>
public sealed class UIPopupWelcomeEvent : BasePopup
{
    public const int cReady = 1, cTaken = 2;
    /// <summary>
    /// The rating given to Rewards.Show when the gift leads to no box.
    /// </summary>
    const int cClubShow = 4;

    /// <summary>Seconds until the stamp falls, and from there until the gift comes.</summary>
    public float vWaitStamp = 0.6f, vWait = 0.9f;
    public WelcomeEventSlot[] vWelcomeEventSlot = [];
    public Text vWelcomeDesc = null!, vClubName = null!;
    public Image vClubIcon = null!;
    public Node vHeroClubObj = null!;
    public ClipPlayer vShake = null!;
    public ScreenEffect vScreenEffect = null!;

    public void Init(Action? closed)
    {
        SetAction(closed);
        Fill();
        ActivePopup();
        Run(RewardFlow());
    }

    /// <summary>
    /// Without welcome data all three days count as taken, so ReadyDay is negative and RewardFlow
    /// asks for nothing.
    /// </summary>
    static int[] States => GameUserData.main.aUserWelcome is { } welcome ? [welcome.aReward1Status, welcome.aReward2Status, welcome.aReward3Status] : [cTaken, cTaken, cTaken];

    /// <summary>Whose gift lies ready; negative for none.</summary>
    internal static int ReadyDay => Array.IndexOf(States, cReady);

    void Fill()
    {
        if (GameUserData.main.aWelcomeAsset is not { } asset) return;
        int[] gifts = [asset.aReward1, asset.aReward2, asset.aReward3];
        // A gift without a spec leaves its own slot untouched and the others still fill. The
        // layout must bring at least three slots.
        for (var day = 0; day < gifts.Length; day++)
            if (WelcomeRewardSpecTable.get.GetSpec(gifts[day]) is { } spec) vWelcomeEventSlot[day].SetReward(day + 1, spec, States[day]);
        if (WelcomeRewardSpecTable.get.GetSpec(asset.aReward3) is not { } last) return;
        // The third gift heads the card. If it is no club, or the club isn't found, the name falls
        // back to the box and then to an empty text.
        var club = (REWARD_TYPE)last.aItemType == REWARD_TYPE.GOLFCLUB ? WelcomeEventSlot.ClubOf(last) : null;
        vHeroClubObj.Active = club != null;
        vClubName.Value = club?.aClubName ?? GolfBoxSpecTable.get.GetSpec(last.aItemCode)?.GetBoxName() ?? "";
        if (WelcomeEventSlot.Picture(last) is { } picture) vClubIcon.Sprite = picture;
        vWelcomeDesc.Value = Words.Of(States[2] != 0 ? "Welcome_Popup_Last" : club != null ? "welcome_hero_club_desc" : "Welcome_Popup_Desc");
    }

    IEnumerator RewardFlow()
    {
        // Counted from 0, while SetReward and Show count days from 1.
        var day = ReadyDay;
        if (day < 0) yield break;
        using var ask = this.Ask(server => server.RequestWelcomeReward(), vWaitStamp);
        if (!ask.aIsSent) yield break;
        yield return ask;
        // The reminder and the icon are refreshed before the reply is checked, so this happens
        // even when no reward came back.
        LocalNotificationMgr.instance._RefreshRemindNoti();
        WelcomeEventMainIcon.UpdateIcon();
        if (ask.aReply is not { vWelcomeReward: [var gift, ..] } reply) yield break;
        vWelcomeEventSlot[day].vStatusComplete.Active = true;
        vShake.Play();
        Sounds.Play("Fe_welcom_stamp");
        yield return Wait.Seconds(vWait);
        var type = (REWARD_TYPE)gift.aRewardType;
        // Clubs and boxes end the flow here, so the coin and gem updates below are reached only by
        // other gifts.
        if (type is REWARD_TYPE.GOLFCLUB or REWARD_TYPE.GOLFBOX)
        {
            var box = GolfBoxSpecTable.get.GetSpec(WelcomeRewardSpecTable.get.GetSpec(gift.aRewardId)?.aItemCode ?? 0);
            Rewards.Show(gift.aGolfRewardList, gift.aFinalAfterReward, box?.aBoxRating ?? cClubShow);
            yield break;
        }
        // The last day has its own great moment.
        if (day < vWelcomeEventSlot.Length - 1) yield return vScreenEffect.Show(vWelcomeEventSlot[day].vIcon.Sprite, gift.aRewardCount);
        GameUserData.main.UpdateCoins(reply.vCoins);
        GameUserData.main.UpdateGems(reply.vGems);
        Rewards.Fly(type, gift.aRewardCount);
    }

    public void Sample() => Show(2);

    internal void Show(int day)
    {
        GameUserData.main.SetWelcomeAsset(new() { aId = 1, aReward1 = 1, aReward2 = 3, aReward3 = 8 });
        // Days before the given one are taken, that one is ready and later ones are 0: day 2 gives
        // 2, 1, 0 and day 3 gives 2, 2, 1.
        GameUserData.main.SetUserWelcome(new() { aAssetId = 1, aReward1Status = day > 1 ? cTaken : cReady, aReward2Status = day > 2 ? cTaken : day == 2 ? cReady : 0, aReward3Status = day > 2 ? cReady : 0 });
        Init(null);
    }
}
