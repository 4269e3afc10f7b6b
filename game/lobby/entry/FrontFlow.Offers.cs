using System.Collections;
using OfferPopupNoticData = TeeSurge.ShopPopupNoticeManager2.OfferPopupNoticData;

namespace TeeSurge;

/// <summary>What the shop announces. The server marks at most one offer as new in each visit, and none when the great clubs are due.</summary>
public sealed partial class FrontFlow
{
    static partial void AddOffers(List<Row> pRows) => pRows.AddRange(
    [
        new(EFLOW.E_START_PACKAGE, _ => GolfFront.CheckShowStartPackagePopup(), _ => GolfFront.ShowStartPackage()),
        new(EFLOW.E_LEGEND_CLUB_SELECT, _ => ShopLegendClubSelect.IsDue, _ => ShopLegendClubSelect.Offer()),
        Notice(EFLOW.E_SPECIAL_OFFER_HOT_NOTICE, ShopPopupNoticeManager2.GetHotOfferPopupNoticeData),
        Notice(EFLOW.E_SPECIAL_OFFER_LIMITED_NOTICE, ShopPopupNoticeManager2.GetLimitedOfferPopupNoticeData),
        Notice(EFLOW.E_SPECIAL_OFFER_NOTICE, () => ShopPopupNoticeManager2.GetHotOfferPopupNoticeData() == null ? ShopPopupNoticeManager2.GetOfferPopupNoticeData() : null),
        new(EFLOW.E_NOTICE_GOLD_POPUP, visit => visit.IsFromStage && GameUserData.main.shopNoticeManager.check_GoldOffer(false), front => front.ShowGoldOfferNoticePopup()),
    ]);

    /// <summary>A new tour has an offer of its own, and nothing beside it.</summary>
    static Row Notice(EFLOW pFlow, Func<OfferPopupNoticData?> pFind) => new(pFlow, visit => !(visit.IsFromStage && ModeSelectTour.aHasNewTour) && pFind() != null, front => front.ShowOfferNotice(pFind()));
}
