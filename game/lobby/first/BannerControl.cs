/*
 * Lets several tiles take turns in one place. AddBanner sets the order, Activate hides them all
 * and starts anew, and EnableBanner, called with the time passed, does the rest: it counts the
 * time, shrinks the tile that leaves, pauses, and brings in the next one with something to show.
 * While a tile leaves, mLeaving holds it and mCurrentBanner is null.
 */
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
    /// <summary>What is seen of it.</summary>
    Node GameObj();
}

/// <summary>Shows one of several tiles at a time, in turn.</summary>
public sealed class BannerControl(float pControlTime)
{
    const float cShrinks = 0.12f, cBetween = 0.3f;

    readonly List<IBannerEnable> mBanners = [];
    float mDelta, mSinceLeft;
    /// <summary>
    /// Index of the tile shown last; -1 lets the search begin with the first one.
    /// </summary>
    int mLast = -1;
    bool mIsOnOff = true, mActivate;
    IBannerEnable? mLeaving;

    public IBannerEnable? mCurrentBanner { get; private set; }

    public void AddBanner(IBannerEnable pBanner)
    {
        if (mBanners.Contains(pBanner)) Logger.LogError($"Duplicated Banner - {pBanner}");
        else mBanners.Add(pBanner);
    }

    /// <summary>
    /// Only the next Activate reads this; a rotation that is running goes on.
    /// </summary>
    public void SetMenuOnOff(bool pOn) => mIsOnOff = pOn;

    public void Activate(bool pOn)
    {
        (mActivate, mCurrentBanner, mLeaving, mDelta, mLast) = (pOn && mIsOnOff, null, null, 0, -1);
        foreach (var banner in mBanners) Hide(banner);
    }

    static void Hide(IBannerEnable pBanner)
    {
        pBanner.BannerDisable();
        pBanner.GameObj().LocalScale = Vector3.One;
    }

    /// <summary>Once a frame.</summary>
    public void EnableBanner(float pDelta)
    {
        if (!mActivate || mCurrentBanner is { } held && held.GetHoldBanner()) return;
        if (mLeaving != null)
        {
            Leave(mLeaving, pDelta);
            return;
        }
        mDelta += pDelta;
        // A tile that has nothing to show any more goes soon.
        if (mCurrentBanner is { } shown && !shown.CheckBannerEnable()) mDelta += mBanners.Count * pDelta;
        // With no tile shown there is nothing to wait for, so the search below runs on each call
        // until one is found.
        if (mCurrentBanner != null && mDelta <= pControlTime) return;
        mDelta %= pControlTime;
        var next = Next();
        // If the current tile is the only one with something to show, Next finds it again and it
        // is enabled once more without leaving. If none has anything, it leaves and the place
        // stays empty.
        if (mCurrentBanner != null && !ReferenceEquals(next, mCurrentBanner)) (mLeaving, mCurrentBanner, mSinceLeft) = (mCurrentBanner, null, 0);
        else if (next != null)
        {
            (mCurrentBanner = next).BannerEnable();
            mLast = mBanners.IndexOf(next);
        }
    }

    void Leave(IBannerEnable pBanner, float pDelta)
    {
        mSinceLeft += pDelta;
        // Halfway, at 0.06 of 0.12 seconds, the scale is 0.55, and it ends near 0.1. Then Hide
        // disables the tile and restores its full size for its next turn; the place stays empty
        // until 0.3 seconds.
        if (mSinceLeft < cShrinks) pBanner.GameObj().LocalScale = Vector3.One * (1 - 0.9f * mSinceLeft / cShrinks);
        else Hide(pBanner);
        if (mSinceLeft >= cBetween) mLeaving = null;
    }

    IBannerEnable? Next()
    {
        // Begins after the tile shown last and ends with that tile itself: with three tiles and
        // mLast 1 the order is 2, 0, 1.
        for (var i = 1; i <= mBanners.Count; i++)
            if (mBanners[(mLast + i) % mBanners.Count] is var banner && banner.CheckBannerEnable()) return banner;
        return null;
    }
}
