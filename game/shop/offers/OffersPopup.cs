using System.Collections;

namespace TeeSurge;

/// <summary>Shows offers of one kind over the lobby, one of them first. The heirs are four only because their carousels are.</summary>
public abstract class OffersPopup : BasePopup
{
    public OfferCarousel vOffers = null!;
    /// <summary>What the law wants to be said in Korea.</summary>
    [Optional] public Node? _commerce;

    Action<bool>? _onClickClose;
    bool mIsClosing;

    /// <param name="select">The offer that is seen first.</param>
    /// <param name="onClickClose">True if the player goes on to the shop.</param>
    public void Init(int select, Action<bool>? onClickClose)
    {
        (_onClickClose, mIsClosing) = (onClickClose, false);
        ActivePopup();
        _commerce.Show(LocalizingTable.get.aLanguage == LocalizingLanguage.Korean);
        vOffers.aRefresh = RefreshShopOffer;
        vOffers.Fill();
        vOffers.SetPage(Math.Max(0, vOffers.PlaceOf(select)));
    }

    /// <summary>After a purchase, or when an offer has run out.</summary>
    public void RefreshShopOffer(bool pBuySpecialGold)
    {
        if (!this || mIsClosing) return;
        if (!vOffers.aIsPresent)
        {
            OnClickClose();
            return;
        }
        vOffers.Fill();
        if (IsLive) Run(Refresh());
    }

    IEnumerator Refresh()
    {
        yield return ShopNews.Load();
        if (mIsClosing) yield break;
        if (vOffers.aIsPresent) vOffers.Fill();
        else OnClickClose();
    }

    public void OnGoingShop()
    {
        Close(true);
        FrontPopupMgr.GoToShop(EMainMenuEnableType.EShopMenuGems);
    }

    public override void OnClickClose() => Close(false);

    void Close(bool toShop)
    {
        if (mIsClosing) return;
        mIsClosing = true;
        SetAction(() => _onClickClose?.Invoke(toShop));
        base.OnClickClose();
    }
}

public sealed class ShopSpecialOffersPopup : OffersPopup;
public sealed class ShopSpecialOffersPopupHot : OffersPopup;
public sealed class ShopSpecialOffersPopupLimited : OffersPopup;

public sealed class ShopSpecialOffersPopupTour : OffersPopup
{
    /// <param name="useOnTourOpen">The tour has just opened: nothing but its own offer.</param>
    public void Init(int select, bool useOnTourOpen, Action<bool>? onClickClose)
    {
        var offer = GameUserData.main.aShopData.aShopSpecialOffersTourData?.GetSpecialOffer(select);
        ((ShopSpecialOfferSetterTour)vOffers).aOnlyTour = useOnTourOpen && offer != null ? offer.aTypeCheck : 0;
        Init(select, onClickClose);
    }
}
