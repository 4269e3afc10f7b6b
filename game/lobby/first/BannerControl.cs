namespace TeeSurge;

/// <summary>A tile that shares its place with others.</summary>
public interface IBannerEnable
{
    /// <summary>It has something to show.</summary>
    bool CheckBannerEnable();
    void BannerEnable();
    void BannerDisable();
    /// <summary>Nothing takes its place while this holds.</summary>
    bool GetHoldBanner();
}

/// <summary>Shows one of several tiles at a time, in turn.</summary>
public sealed class BannerControl(float pControlTime)
{
    readonly List<IBannerEnable> mBanners = [];
    float mDelta;
    bool mIsOnOff = true, mActivate;

    public IBannerEnable? mCurrentBanner { get; private set; }

    public void AddBanner(IBannerEnable pBanner)
    {
        if (mBanners.Contains(pBanner)) Logger.LogError($"Duplicated Banner - {pBanner}");
        else mBanners.Add(pBanner);
    }

    public void SetMenuOnOff(bool pOn) => mIsOnOff = pOn;

    public void Activate(bool pOn)
    {
        (mActivate, mCurrentBanner, mDelta) = (pOn && mIsOnOff, null, 0);
        foreach (var banner in mBanners) banner.BannerDisable();
    }

    /// <summary>Once a frame.</summary>
    public void EnableBanner(float pDelta)
    {
        if (!mActivate || mCurrentBanner is { } held && held.GetHoldBanner()) return;
        mDelta += pDelta;
        // A tile that has nothing to show any more goes soon.
        if (mCurrentBanner is { } shown && !shown.CheckBannerEnable()) mDelta += mBanners.Count * pDelta;
        if (mCurrentBanner != null && mDelta <= pControlTime) return;
        mDelta %= pControlTime;
        if (Next() is not { } next) return;
        if (!ReferenceEquals(next, mCurrentBanner)) mCurrentBanner?.BannerDisable();
        (mCurrentBanner = next).BannerEnable();
    }

    IBannerEnable? Next()
    {
        var start = mCurrentBanner == null ? 0 : mBanners.IndexOf(mCurrentBanner) + 1;
        for (var i = 0; i < mBanners.Count; i++)
            if (mBanners[(start + i) % mBanners.Count] is var banner && banner.CheckBannerEnable()) return banner;
        return null;
    }
}
