/*
 * Plays the count of newly earned points from the golfer's number into the clan's. Init fills the
 * popup and starts Count, which waits, sends the points flying and calls Show each frame until
 * nothing is left. While it runs aIsWaitAnim blocks OnClickOK, and OnClickClose goes the same way.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>What the player has earned since he last looked counts into the clan's points.</summary>
public sealed class ClanGetPointPopup : BasePopup
{
    /// <summary>
    /// Seconds: the pause before the points fly, then the time in which the numbers run.
    /// </summary>
    const float cFirst = 1, cCount = 2;
    const int cMostFlying = 12, cLayer = 16;

    /// <summary>Seconds from the first flying point until the popup can be closed.</summary>
    public float duration = 3;
    public ClanNameNationEmblemItem emblemItem = null!;
    public Text clanPoint = null!, getClanPoint = null!, userName = null!;
    public CommonUserSlot userSlot = null!;
    /// <summary>The points fly from the golfer's to the clan's.</summary>
    public Node animSource = null!, animDestination = null!;
    public Node clickToContinue = null!;

    public bool aIsWaitAnim { get; private set; }

    /// <summary>
    /// The total already contains what was earned, so the count starts at total - earned.
    /// </summary>
    public void Init(ClanInfoData clan, UserProfile player, int earned, long total)
    {
        emblemItem.Set(clan);
        userName.Value = player.aUserInfo?.aNickname ?? "";
        userSlot.InitExclusiveChampsHistory(player, null);
        ActivePopup();
        // Ends a count that still runs, or two would write the same texts.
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
        // The loop leaves before its share reaches 1, so the exact end is set here.
        Show(earned, total, 1);
        // By default 3 - 2 = 1 second more; with the first pause the popup stays locked for about
        // 4 seconds.
        yield return Wait.Seconds(duration - cCount);
        (aIsWaitAnim, clickToContinue.Active) = (false, true);
    }

    public override void OnClickOK()
    {
        if (!aIsWaitAnim) base.OnClickOK();
    }

    public override void OnClickClose() => OnClickOK();

    /// <summary>
    /// The two numbers add up to the total at each step. With 35 of 1240 the start reads +35 and
    /// 1205, the middle +18 and 1222, the end +0 and 1240.
    /// </summary>
    void Show(int earned, long total, float part)
    {
        var left = (int)MathF.Round(earned * (1 - part));
        (getClanPoint.Value, clanPoint.Value) = ($"+{Words.Of(left)}", Words.Of(total - left));
    }

    public void Sample() => Init(ClanScreens.Clan(1), GameUserData.main.aProfile!, 35, 1240);
}
