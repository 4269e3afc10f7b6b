namespace TeeSurge;

/// <summary>Rewarded videos. Nothing is advertised: a short break takes the place of a video.</summary>
public partial class GameAdMobMgr : MonoSingleton<GameAdMobMgr>
{
    const int cUsualRetry = 15;

    public int aAdsRetryTime { get; private set; } = cUsualRetry;

    /// <summary>Consent was answered, and a video is ready.</summary>
    public bool IsInit { get; private set; }

    public void Init(int pFlag)
    {
        IsInit = true;
        FirebaseAnalyticsManager.instance.SetConsent(true);
    }

    public void ReleaseAds() => IsInit = false;
    public void SetAdsRetryTime(int pSeconds) => aAdsRetryTime = pSeconds;

    public bool IsLoadedVideo() => IsInit;
    /// <summary>Nobody is watched, so nobody is asked.</summary>
    public bool IsPrivacyOptionRequire() => false;
    public void ShowPrivacyOptionsForm() => Logger.Log("UMP ShowPrivacyOptionsForm: nothing to choose");
    /// <summary>Nothing comes between two screens: what waits for its end goes on at once.</summary>
    public void RequestInterstitial(Action? pClosed) => pClosed?.Invoke();

    /// <summary>Always answers: whether the player has seen it to its end.</summary>
    /// <param name="pPrefName">Remembers an earned reward, also when the game ends; whoever asks the server for it clears that with the answer.</param>
    public void RequestRewardedVideo(Action<bool> pCallback, string pPrefName)
    {
        if (!IsLoadedVideo())
        {
            UIPopupComm.MessageBox("", "RewardedVideo_Fail_Msg", pOKCallback: _ => Init(0), pCancelCallback: _ => Init(0));
            pCallback(false);
            return;
        }
        if (GameLock.Hold("RewardedVideo", this) is not { } hold)
        {
            pCallback(false);
            return;
        }
        if (Layouts.Template("platform/video") is not { } template || FrontPopupMgr.aLayer is not { } layer)
        {
            hold.Dispose();
            pCallback(false);
            return;
        }
        HttpClient.main?.RequestAdmobESLog(1);
        Clone(template, layer).Get<AdmobRewardedVideo>()!.Play(hold, pPrefName, isWatched =>
        {
            if (!isWatched) HttpClient.main?.RequestAdmobESLog(3);
            pCallback(isWatched);
        });
    }
}
