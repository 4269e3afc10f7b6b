using System.Collections;
using OfferPopupNoticData = TeeSurge.ShopPopupNoticeManager2.OfferPopupNoticData;

namespace TeeSurge;

/// <summary>What the shop announces. The server marks at most one offer as new in each visit.</summary>
public sealed partial class FrontFlow
{
    static partial void AddOffers(List<Row> pRows) => pRows.AddRange(
    [
        new(EFLOW.E_START_PACKAGE, _ => !ShopLegendClubSelect.IsDue && IsPackagesTurn && GolfFront.CheckShowStartPackagePopup(), front => Alone(front, GolfFront.ShowStartPackage())),
        new(EFLOW.E_LEGEND_CLUB_SELECT, _ => ShopLegendClubSelect.IsDue, front => Alone(front, ShopLegendClubSelect.Offer())),
        Notice(EFLOW.E_SPECIAL_OFFER_HOT_NOTICE, ShopPopupNoticeManager2.GetHotOfferPopupNoticeData),
        Notice(EFLOW.E_SPECIAL_OFFER_LIMITED_NOTICE, ShopPopupNoticeManager2.GetLimitedOfferPopupNoticeData),
        Notice(EFLOW.E_SPECIAL_OFFER_NOTICE, () => ShopPopupNoticeManager2.GetHotOfferPopupNoticeData() == null ? ShopPopupNoticeManager2.GetOfferPopupNoticeData() : null),
        new(EFLOW.E_NOTICE_GOLD_POPUP, visit => visit.IsFromStage && GameUserData.main.shopNoticeManager.check_GoldOffer(false), front => front.ShowGoldOfferNoticePopup()),
    ]);

    /// <summary>It is announced every day, but not beside another offer that is new.</summary>
    static bool IsPackagesTurn => GameUserData.main.GetShopDataSpecialOffer() is { aState: (int)eSHOP_OFFER_STATE.NOW_OFFER } || !ShopPopupNoticeManager2.aHasNews;

    /// <summary>What can wait comes in another visit, such as the day's coins.</summary>
    static IEnumerator Alone(GolfFront pFront, IEnumerator pOffer)
    {
        pFront.aSpecialOfferShow = true;
        return pOffer;
    }

    /// <summary>A new tour has an offer of its own, and nothing beside it. The great clubs come only after some defeats; what is new then stays so until the next visit.</summary>
    static Row Notice(EFLOW pFlow, Func<OfferPopupNoticData?> pFind) => new(pFlow, visit => !(visit.IsFromStage && ModeSelectTour.aHasNewTour) && !ShopLegendClubSelect.IsDue && pFind() != null, front => front.ShowOfferNotice(pFind()));
}
