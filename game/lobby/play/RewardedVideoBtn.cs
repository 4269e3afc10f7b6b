/*
 * Draws the free gem button in one of three states: hidden, cooling down with a countdown, or
 * available. GameUserData decides the state; the button remembers the one it drew last and redraws
 * when they differ. A click requests a video, then the server's reward, and holds the banner until
 * that chain has ended.
 */
namespace TeeSurge;

/// <summary>Free gems for a short break; asleep until the next one is ready.</summary>
public sealed class RewardedVideoBtn : Component, IBannerEnable
{
    public Node vRoot = null!;
    public Text vText = null!;
    public Countdown vCoolTime = null!;
    public Image[] vTargetImg = [];

    /// <summary>
    /// True from the click until the video is broken off or the server has answered. It blocks
    /// further requests meanwhile.
    /// </summary>
    bool mHoldBanner;
    GameUserData.FREE_GEM_TIME mShown = GameUserData.FREE_GEM_TIME.HIDE;

    /// <summary>
    /// A cooling button counts as enabled because it shows its countdown. An available one also
    /// needs a loaded video.
    /// </summary>
    public bool CheckBannerEnable() => GameUserData.main.IsRecvFreeGemTime() switch
    {
        GameUserData.FREE_GEM_TIME.COOL_TIME => true,
        GameUserData.FREE_GEM_TIME.AVAILABLE => GameAdMobMgr.instance.IsLoadedVideo(),
        _ => false,
    };

    public void BannerEnable() => CheckRewardedVideoBtn();
    public void BannerDisable() => vRoot.Active = false;
    public bool GetHoldBanner() => mHoldBanner;

    protected override void EachFrame()
    {
        // Once the root is inactive the state isn't watched any more; BannerEnable has to bring
        // the button back.
        if (vRoot.Active && GameUserData.main.IsRecvFreeGemTime() != mShown) CheckRewardedVideoBtn();
    }

    void CheckRewardedVideoBtn()
    {
        var user = GameUserData.main;
        mShown = user.IsRecvFreeGemTime();
        vRoot.Active = mShown != GameUserData.FREE_GEM_TIME.HIDE;
        var sleeps = mShown == GameUserData.FREE_GEM_TIME.COOL_TIME;
        foreach (var image in vTargetImg) image.Material = sleeps ? Assets.Load<Material>("ui/gray") : null;
        vCoolTime.Enabled = sleeps;
        // The countdown gets the time of the last video plus the cooldown: watched at 10:00 with 4
        // hours gives 14:00. The profile and its user info must exist in this state.
        if (sleeps) vCoolTime.Begin(user.aProfile!.aUserInfo!.aRewardedVideoWatched.AddHours(GameConfig.get.aFreeGemCoolTimeHour));
        else vText.Value = Words.Of("Lobby_Free_Gems");
    }

    public void ReqRewardedVideoFree()
    {
        if (mShown != GameUserData.FREE_GEM_TIME.AVAILABLE || mHoldBanner) return;
        mHoldBanner = true;
        GameAdMobMgr.instance.RequestRewardedVideo(isWatched =>
        {
            // An unfinished video or a missing server connection asks for no reward and lets the
            // player try again.
            if (!isWatched || HttpClient.main is not { } server) mHoldBanner = false;
            else server.RequestRewardedVideoFree((code, reply) =>
            {
                // Released before the code is checked, so an error doesn't leave the button
                // blocked.
                mHoldBanner = false;
                if (code != ERRCODE.NONE) return;
                Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.GEM, reply.vAddGem);
                // The button may be gone when the reply comes. The gems fly all the same; only the
                // redraw needs it.
                if (this) CheckRewardedVideoBtn();
            });
        }, "RewardedVideo");
    }
}
