using System.Collections;
using eOfferType = TeeSurge.ShopBannerData2.eOfferType;

namespace TeeSurge;

public partial class GolfFront
{
    /// <summary>An offer was tapped on the Play page.</summary>
    /// <param name="closed">Its popup is gone again.</param>
    public void ShowSpecialOfferPopup(eOfferType offerType, int offerId, Action closed)
    {
        Run(Show());

        IEnumerator Show()
        {
            yield return coShowSpecialOfferPopup(offerType, offerId);
            closed();
        }
    }

    /// <summary>Shows an offer until its popup has closed. One that is gone meanwhile shows nothing.</summary>
    public IEnumerator coShowSpecialOfferPopup(eOfferType offerType, int offerId, bool useOnTourOpen = false)
    {
        var isOver = false;
        void Finish(bool toShop) => isOver = true;
        ShopPopupNoticeManager2.Shown(offerType, offerId);
        switch (offerType)
        {
            case eOfferType.SpecialOfferEvent: FrontPopupMgr.ShowOffersPopup(offerId, Finish); break;
            case eOfferType.SpecialOfferTour: FrontPopupMgr.ShowOffersPopupTour(offerId, useOnTourOpen, Finish); break;
            case eOfferType.SpecialOfferHot: FrontPopupMgr.ShowOffersPopupHot(offerId, Finish); break;
            case eOfferType.SpecialOfferLimited: FrontPopupMgr.ShowOffersPopupLimited(offerId, Finish); break;
            case eOfferType.SpecialOfferGold: FrontPopupMgr.ShowOfferPopupGold(offerId, () => isOver = true, () => isOver = true); break;
            default: yield break;
        }
        while (!isOver) yield return null;
    }
}
