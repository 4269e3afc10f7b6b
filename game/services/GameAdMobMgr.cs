namespace TeeSurge;

/// <summary>Rewarded videos.</summary>
public partial class GameAdMobMgr : MonoSingleton<GameAdMobMgr>
{
    public int aAdsRetryTime { get; private set; }

    public void SetAdsRetryTime(int pSeconds) => aAdsRetryTime = pSeconds;
    public void ReleaseAds() { }
}
