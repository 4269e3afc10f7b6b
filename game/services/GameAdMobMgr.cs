namespace TeeSurge;

/// <summary>Rewarded videos.</summary>
public partial class GameAdMobMgr : MonoSingleton<GameAdMobMgr>
{
    public int aAdsRetryTime { get; private set; }

    public bool IsInit { get; private set; }

    public void Init(int pFlag) => IsInit = true;
    public void SetAdsRetryTime(int pSeconds) => aAdsRetryTime = pSeconds;
    public void ReleaseAds() { }
}
