/*
 * Runs the lobby's play page from opening to leaving. Open fills the user info, welcome icon and
 * bags before the page is seen; MenuEnable then starts the tiles, signs and prompts once the base
 * has finished, and Leave stops tiles and signs again. SetActiveBanner switches the rotating tiles
 * and the shop banner together, also around a sub page. EachFrame moves the rotation and the glow
 * along.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The lobby's first page: the ball on its tee, and the yellow button.</summary>
public partial class MenuPlay : MainPage
{
    public override EMainMenu aMenu => EMainMenu.EPlay;
    public override int aAlarmSort => 1;

    [Optional] public TutorialPrompts? vPrompts;
    [Optional] public FEUserInfo? vUserInfo;
    [Optional] public GolfBoxMgr? vBags;
    [Optional] public RewardedVideoBtn? vRewardedVideoBtn;
    [Optional] public LongDriverBannerBtn? vLongDriverBtn;
    [Optional] public CommunityMain? vCommunity;
    [Optional] public WelcomeEventMainIcon? vWelcome;
    [Optional] public NShopBannerManager? vShopBanner;
    [Optional] public TrainingTooltip? vTrainingTooltip;
    /// <summary>Seconds for each of the tiles that share a place.</summary>
    public float vBannerControlTime = 10;

    BannerControl mBannerControl = null!;

    protected override void WhenCreated()
    {
        // Has to exist before EachFrame and SetActiveBanner, which use it without a check. Only
        // tiles that are set join the rotation.
        mBannerControl = new(vBannerControlTime);
        if (vRewardedVideoBtn) mBannerControl.AddBanner(vRewardedVideoBtn);
        if (vLongDriverBtn) mBannerControl.AddBanner(vLongDriverBtn);
    }

    protected override void EachFrame()
    {
        mBannerControl.EnableBanner(Clock.Delta);
        LookForWaiting(Clock.Delta);
    }

    public void SetActiveBanner(bool pOn)
    {
        mBannerControl.Activate(pOn);
        if (vShopBanner) vShopBanner.Activate(pOn);
    }

    protected override IEnumerator Leave()
    {
        // Undoes what MenuEnable switched on; without Listen(false) the watcher would still hold
        // this page as a listener.
        SetActiveBanner(false);
        Listen(false);
        yield break;
    }

    /// <summary>Before the page is seen: all as it was before the last winnings.</summary>
    protected override IEnumerator Open(EMainMenuEnableType pShows, int pCode)
    {
        if (vUserInfo) vUserInfo.Init(true);
        if (vWelcome) vWelcome.Init();
        if (vBags) vBags.Init();
        yield break;
    }

    public override bool EnterSub(Action pBack)
    {
        // If the base refuses the sub page, the tiles must go on, so they are switched off only
        // after it agrees.
        if (!base.EnterSub(pBack)) return false;
        SetActiveBanner(false);
        return true;
    }

    public override void LeaveSub()
    {
        base.LeaveSub();
        SetActiveBanner(true);
        if (IsLive) Run(AskOn());
    }

    /// <summary>Once the page is back, and if the player hasn't only come past it.</summary>
    IEnumerator AskOn()
    {
        yield return Wait.Seconds(fOpenTime);
        if (vPrompts && IsHere) vPrompts.Enter();
    }

    /// <summary>News came while the page was open.</summary>
    public void Renew()
    {
        if (vUserInfo) vUserInfo.Init(false);
        if (vWelcome) vWelcome.Init();
        if (vBags) vBags.Init();
        UpdateDots();
    }

    public override IEnumerator MenuEnable(EMainMenuEnableType pEnableType, int pCode, EMainMenuJumpType pJumpType)
    {
        // With a rematch under way the rest is skipped: no tiles, signs or prompts are started.
        if (StartRematch()) yield break;
        yield return base.MenuEnable(pEnableType, pCode, pJumpType);
        // ContentCheck goes by the player's tours, matches and trophies, and is false for content
        // that has no rule. Both permissions are set before the tiles are switched on below.
        mBannerControl.SetMenuOnOff(SubMenuCheck.ContentCheck(ContentControlSpec.E_CONTENT.LEFT_BANNER));
        if (vShopBanner) vShopBanner.SetMenuOnOff(SubMenuCheck.ContentCheck(ContentControlSpec.E_CONTENT.RIGHT_BANNER));
        SetActiveBanner(true);
        ReviewManager.instance.SetMenuOnOff(SubMenuCheck.ContentCheck(ContentControlSpec.E_CONTENT.APP_REVIEW));
        if (vUserInfo) vUserInfo.Init(false);
        Listen(true);
        if (GameNetworkManager.sMain is { } network && network) network.SetEndPing(true); // the regions are known by now
        // Hint and prompts come only with ENone. Any other jump has a goal of its own and gets
        // neither, even ECommunity when vCommunity isn't set.
        if (pJumpType == EMainMenuJumpType.ECommunity && vCommunity) vCommunity.OnClickCommunity();
        else if (pJumpType == EMainMenuJumpType.ENone)
        {
            CommunityLogic.ShowHint();
            if (vPrompts) vPrompts.Enter();
        }
        if (vTrainingTooltip) vTrainingTooltip.Restart();
    }
}
