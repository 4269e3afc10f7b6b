/*
 * Offers a video for gems as one of the lobby's rotating tiles. CheckRewardedVideoBtn paints the
 * tile from the user data and keeps the painted state in mShown, and EachFrame paints again once
 * the state has moved on. ReqRewardedVideoFree plays the video first and then asks the server; the
 * gems fly only after an answer without error. Meanwhile mHoldBanner is true, which holds the tile
 * and blocks a second request.
 */
namespace TeeSurge;

/// <summary>Free gems for a short break; asleep until the next one is ready.</summary>
public sealed class RewardedVideoBtn : Component, IBannerEnable
{
    internal const string cVideo = "RewardedVideo";

    public Node vRoot = null!;
    /// <summary>The gems of one video, and how many of the round were seen.</summary>
    public Text vRewardValue = null!, vWatchCount = null!;
    public Node vOpenRoot = null!;
    public Countdown vCoolTime = null!;
    public Image[] vTargetImg = [];

    bool mHoldBanner;
    GameUserData.FREE_GEM_TIME mShown = GameUserData.FREE_GEM_TIME.HIDE;

    /// <summary>
    /// A resting tile keeps its turn, to show the countdown; an available one has its turn only
    /// when a video is loaded.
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
    public Node GameObj() => vRoot;

    protected override void EachFrame()
    {
        if (vRoot.Active && GameUserData.main.IsRecvFreeGemTime() != mShown) CheckRewardedVideoBtn();
    }

    void CheckRewardedVideoBtn()
    {
        var user = GameUserData.main;
        mShown = user.IsRecvFreeGemTime();
        vRoot.Active = mShown != GameUserData.FREE_GEM_TIME.HIDE;
        var sleeps = mShown == GameUserData.FREE_GEM_TIME.COOL_TIME;
        foreach (var image in vTargetImg) image.Material = sleeps ? Assets.Load<Material>("ui/gray") : null;
        vOpenRoot.Active = !sleeps;
        vCoolTime.Node.Active = sleeps;
        if (user.aProfile?.aUserInfo is not { } golfer) return;
        // A new day begins with new videos.
        var (rested, midnight) = (golfer.aRewardedVideoWatched.AddHours(GameConfig.get.aFreeGemCoolTimeHour), TimeUtil.GetLocalUtcMidnightTime());
        // The earlier moment counts. With a rest of four hours, a video watched two hours before
        // midnight is followed by the next at midnight, not two hours after it.
        vCoolTime.Begin(rested < midnight ? rested : midnight);
        vRewardValue.Value = Words.Of(GameConfig.get.aFreeGemValue);
        var round = GameConfig.get.aFreeGemWatchCount;
        // With a round of 5, seven videos seen give 2/5 and five give 0/5. Max keeps a round of 0
        // from dividing by zero.
        vWatchCount.Value = $"{user.aVideosSeenToday % Math.Max(1, round)}/{round}";
    }

    public void ReqRewardedVideoFree()
    {
        if (mShown != GameUserData.FREE_GEM_TIME.AVAILABLE || mHoldBanner) return;
        mHoldBanner = true;
        GameAdMobMgr.instance.RequestRewardedVideo(isWatched =>
        {
            // The hold has to end here too, or an unfinished video would block later requests.
            if (!isWatched || HttpClient.main is not { } server) mHoldBanner = false;
            else server.RequestRewardedVideoFree((code, reply) =>
            {
                mHoldBanner = false;
                GolfFront.Settle(cVideo, code);
                if (code != ERRCODE.NONE) return;
                Rewards.Fly(GameNetworkProtocol.REWARD_TYPE.GEM, reply.vAddGem);
                // The tile may be gone when the answer comes, so it is painted only if it still
                // lives.
                if (this) CheckRewardedVideoBtn();
            });
        }, GolfFront.Due(cVideo));
    }
}
