/*
 * Shows the offers one at a time on a single tile and moves to the next when its time is up.
 * EachFrame keeps the time and calls changeBanner, which gathers the offers afresh at each change,
 * so the list may grow or shrink between two turns. Show then shrinks the old tile away and fills
 * it with the new offer. An index of -1 marks a restart, which also moves the day's packages on to
 * their next tiers.
 */
using System.Collections;
using eOfferType = TeeSurge.ShopBannerData2.eOfferType;

namespace TeeSurge;

/// <summary>The Play page's place for offers. They take turns.</summary>
public sealed class NShopBannerManager : Component
{
    /// <summary>
    /// Seconds. cNow lies just past cTurn, so after Refresh the usual wait of a turn counts as
    /// over.
    /// </summary>
    const float cTurn = 5, cAlone = 60, cNow = cTurn + 0.1f, cHide = 0.12f;
    const int cStartPackageAbove = 2, cNoTier = -1, cLastLow = 3, cFirstHigh = 4, cLastHigh = 5;

    public ShopBanner2 vBanner = null!;

    List<ShopBannerData2> _banners = [];
    int _curBannerIndex = -1, _nextHighEventRot = cNoTier, _nextLowEventRot = cNoTier;
    float _elapsedTime;
    bool _activate, mIsOnOff = true;
    eOfferType _headOfferType;

    static GameUserData User => GameUserData.main;

    public void Activate(bool show)
    {
        _activate = show && mIsOnOff;
        if (_activate) Refresh();
        else vBanner.Node.Active = false;
    }

    /// <summary>Begins anew with what there is now.</summary>
    public void Refresh() => (_curBannerIndex, _elapsedTime) = (-1, cNow);

    /// <summary>What was announced in this visit comes first.</summary>
    public void SetHeadBannerType(eOfferType type) => _headOfferType = type;
    /// <summary>
    /// Takes effect with the next Activate; a tile already on show stays.
    /// </summary>
    public void SetMenuOnOff(bool on) => mIsOnOff = on;

    protected override void EachFrame()
    {
        _elapsedTime += Clock.Delta;
        // A lone offer has nothing to take turns with, so it is renewed only after 60 seconds. If
        // its tile didn't open, the next try comes after 5.
        if (_elapsedTime < (_banners.Count == 1 && vBanner.Node.Active ? cAlone : cTurn)) return;
        _elapsedTime = 0;
        if (_activate) changeBanner();
    }

    void changeBanner()
    {
        // Read before the index moves on, as -1 is the only sign of a restart. Wrapping from the
        // last offer to 0 is none, so the tiers stay as they are.
        var isRestart = _curBannerIndex < 0;
        _curBannerIndex++;
        _banners = reArrangeBanner(getBannerData(isRestart), _headOfferType);
        // With nothing to show the index goes back to -1, so the next change counts as a restart.
        if (_banners.Count == 0) _curBannerIndex = -1;
        else if (_curBannerIndex >= _banners.Count) _curBannerIndex = 0;
        // An earlier Show may still be shrinking the tile, and two at once would both set its
        // scale and contents.
        StopAll();
        Run(Show());
    }

    IEnumerator Show()
    {
        var tile = vBanner.Node;
        for (var time = 0f; tile.Active && time < cHide; time += Clock.Delta)
        {
            tile.LocalScale = Vector3.One * (1 - 0.9f * time / cHide);
            yield return null;
        }
        (tile.Active, tile.LocalScale) = (false, Vector3.One);
        // An offer id of 0 leaves the tile hidden, and so does an Init that returns false.
        if (_banners.Count > 0 && _banners[_curBannerIndex] is { vOfferId: not 0 } banner) tile.Active = vBanner.Init(banner.vOfferType, banner.vOfferId, Refresh);
    }

    List<ShopBannerData2> getBannerData(bool isRestart)
    {
        var shop = User.aShopData;
        List<ShopBannerData2> banners = [];
        // Start packages need a highest tour of 3 or more and no start package event. The order of
        // the blocks here is the order of the turns, unless a head type is set.
        if (User.aMaxTour > cStartPackageAbove && !User.IsStartPackageEvent()) banners.AddRange(shop.aShopSpecialPackageData?.GetBannerDatas() ?? []);
        banners.AddRange(shop.aShopSpecialOffersTourData?.GetBannerDatas() ?? []);
        if (shop.aShopSpecialGoldData?.GetSpecialGold(true) != null) banners.AddRange(shop.aShopSpecialGoldData.GetBannerDatas());
        banners.AddRange(shop.aShopSpecialOffersLimitedData?.GetBannerDatas() ?? []);
        banners.AddRange(getEventBannerData(shop.aShopSpecialOffersData?.GetBannerDatas() ?? [], isRestart));
        banners.AddRange(GolfPassMgr.main.GetSurgePassBannerDatas());
        return banners;
    }

    /// <summary>Of the day's packages one small and one large are shown; others with each round.</summary>
    internal List<ShopBannerData2> getEventBannerData(List<ShopBannerData2> events, bool isRestart)
    {
        // The last digit of an offer's id is its tier: 1 to 3 are small, 4 and 5 large. So 203 is
        // small and 204 large.
        static int Digit(ShopBannerData2 banner) => banner.vOfferId % 10;
        var (hasLow, hasHigh) = (events.Exists(banner => Digit(banner) is >= 1 and <= cLastLow), events.Exists(banner => Digit(banner) is cFirstHigh or cLastHigh));
        if (!hasLow && !hasHigh)
        {
            _nextHighEventRot = _nextLowEventRot = cNoTier;
            return [];
        }
        if (isRestart)
        {
            _nextHighEventRot--;
            _nextLowEventRot--;
        }
        // Counting down past the end begins again at the top. From a fresh start the pairs of
        // large and small run 5 and 3, 4 and 2, 5 and 1, 4 and 3, 5 and 2, 4 and 1.
        if (_nextHighEventRot is < cFirstHigh or > cLastHigh) _nextHighEventRot = cLastHigh;
        if (_nextLowEventRot is < 1 or > cLastLow) _nextLowEventRot = cLastLow;
        var latest = Enumerable.Reverse(events).ToList();
        if (hasLow && hasHigh) return latest.FindAll(banner => Digit(banner) == _nextHighEventRot || Digit(banner) == _nextLowEventRot);
        if (hasHigh) return latest.FindAll(banner => Digit(banner) >= cFirstHigh);
        // With small ones only, two tiers are shown together, and three restarts bring each pair
        // once: 3 and 2, then 2 and 1, then 3 and 1.
        int[] lows = _nextLowEventRot switch { 1 => [3, 1], 2 => [2, 1], _ => [3, 2] };
        return [.. lows.SelectMany(low => latest.FindAll(banner => Digit(banner) == low))];
    }

    /// <summary>
    /// Within both groups the order stays, and a head type that no offer has changes nothing.
    /// </summary>
    internal static List<ShopBannerData2> reArrangeBanner(List<ShopBannerData2> banners, eOfferType head) =>
        head == eOfferType.None ? banners : [.. banners.Where(banner => banner.vOfferType == head), .. banners.Where(banner => banner.vOfferType != head)];
}
