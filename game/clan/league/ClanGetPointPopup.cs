using System.Collections;

namespace TeeSurge;

/// <summary>What the player has earned since he last looked counts into the clan's points.</summary>
public sealed class ClanGetPointPopup : BasePopup
{
    const float cFirst = 0.7f, cCount = 1.4f;
    const int cMostFlying = 12, cLayer = 16;

    public ClanEmblemIcon vEmblem = null!;
    public Text vClanName = null!, clanPoint = null!, getClanPoint = null!, userName = null!;
    public CommonUserSlot userSlot = null!;
    /// <summary>The points fly from the golfer's to the clan's.</summary>
    public Node animSource = null!, animDestination = null!;
    public Node clickToContinue = null!;

    public bool aIsWaitAnim { get; private set; }

    public void Init(ClanInfoData clan, UserProfile player, int earned, long total)
    {
        vEmblem.Init(clan.aEmblemValues);
        (vClanName.Value, userName.Value) = (clan.aClanName, player.aUserInfo?.aNickname ?? "");
        userSlot.InitExclusiveChampsHistory(player, null);
        ActivePopup();
        StopAll();
        Run(Count(earned, total));
    }

    IEnumerator Count(int earned, long total)
    {
        (aIsWaitAnim, clickToContinue.Active) = (true, false);
        Show(earned, total, 0);
        yield return Wait.Seconds(cFirst);
        Sounds.Play("FE_efx_golfbag_open_gem");
        if (RewardEffectMgr.instance is { } effects && effects)
            effects.ShowRewardEffectNew(Math.Min(earned, cMostFlying), cLayer, REWARD_TYPE.CLAN_POINT, REWARD_EFFECT_SETUP.MAIN_MENU, [animSource], [animSource], animDestination, Node);
        for (var time = 0f; time < cCount; time += Clock.Delta)
        {
            Show(earned, total, time / cCount);
            yield return null;
        }
        Show(earned, total, 1);
        (aIsWaitAnim, clickToContinue.Active) = (false, true);
    }

    void Show(int earned, long total, float part)
    {
        var left = (int)MathF.Round(earned * (1 - part));
        (getClanPoint.Value, clanPoint.Value) = ($"+{Words.Of(left)}", Words.Of(total - left));
    }

    public void Sample() => Init(ClanScreens.Clan(1), GameUserData.main.aProfile!, 35, 1240);
}
