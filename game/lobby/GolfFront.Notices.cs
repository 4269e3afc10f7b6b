using System.Collections;
using eOfferType = TeeSurge.ShopBannerData2.eOfferType;
using OfferPopupNoticData = TeeSurge.ShopPopupNoticeManager2.OfferPopupNoticData;

namespace TeeSurge;

public partial class GolfFront
{
    const string cPackage = "CheckShowStartPackagePopup", cFreePackage = "CheckShowStartPackageEventPopup", cGold = "notice_gold_offer";

    static GameUserData Player => GameUserData.main;

    /// <summary>Asked once a day: also a no uses the day up.</summary>
    static bool IsNewToday(string pKey)
    {
        if (SeenToday.Is(pKey, TimeSpan.FromDays(1))) return false;
        SeenToday.Mark(pKey);
        return true;
    }

    /// <summary>It may have come only now, when the day was used up already.</summary>
    public static bool CheckShowStartPackagePopup() => (IsNewToday(cPackage) | Player.GetShopDataSpecialOffer() is { aState: (int)eSHOP_OFFER_STATE.NOW_OFFER })
        && Player.GetUserDailyReward(eStartPackageType.eNormal) == null && Player.GetShopDataSpecialOffer() != null && !Player.IsStartPackageEvent();
    public static bool CheckShowStartPackageEventPopup() => IsNewToday(cFreePackage) && Player.IsStartPackageEvent();

    public static IEnumerator ShowStartPackage() => Closed(closed => FrontPopupMgr.ShowStartPackagePopup(closed));
    public static IEnumerator ShowStartPackageEvent() => Closed(closed => FrontPopupMgr.ShowStartPackageEventPopup(closed));

    static IEnumerator Closed(Func<Action, BasePopup?> pOpen)
    {
        var isClosed = false;
        var popup = pOpen(() => isClosed = true);
        while (popup && !isClosed) yield return null;
    }

    /// <param name="pOnTourOpen">A tour has just opened: its own offer, and none beside it.</param>
    internal IEnumerator ShowOfferNotice(OfferPopupNoticData? pOffer, bool pOnTourOpen = false)
    {
        if (pOffer is not { } offer) yield break;
        aSpecialOfferShow = true;
        yield return coShowSpecialOfferPopup(offer.offer_type, offer.offer_id, pOnTourOpen);
        PutFirst(offer.offer_type);
    }

    /// <summary>After a lost match, and only if nothing else was offered.</summary>
    internal IEnumerator ShowGoldOfferNoticePopup()
    {
        if (aSpecialOfferShow || Player.aShopData.aShopSpecialGoldData?.GetSpecialGold(true) is not { } gold) yield break;
        yield return coShowSpecialOfferPopup(eOfferType.SpecialOfferGold, gold.aSpecialGoldId);
        PutFirst(eOfferType.SpecialOfferGold);
        SeenToday.Mark(cGold);
    }

    /// <summary>What was announced is the first that the Play page's tile shows.</summary>
    void PutFirst(eOfferType pType)
    {
        if (vMenuPlay && vMenuPlay.vShopBanner is { } tile && tile) tile.SetHeadBannerType(pType);
    }
}
