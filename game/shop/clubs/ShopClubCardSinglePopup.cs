/*
 * Shows one club in full, either with a deal of the day to buy for gems or as a legend without a
 * deal. Both Init methods set _deal first and then call Show, which reads it to choose the
 * buttons. A purchase runs from OnClickBuy_ShopSP through Pay.Gems to the server, and its callback
 * closes the popup and shows the cards.
 */
namespace TeeSurge;

/// <summary>A club whose cards are on sale today, in full; or one of the legends to choose from, only to look at.</summary>
public sealed class ShopClubCardSinglePopup : BasePopup, IDealPopup
{
    const int cLegends = 3;

    public Text vTitle = null!, vCount = null!, vPrice = null!;
    public GolfBagSinglePopup.GolfBagClubPopupInfo vInfo = new();
    public Node vBuy = null!, vOk = null!, vCompare = null!;
    public TourLock vLock = null!;

    GolfCustomClub? _customClub;
    Deal? _deal;
    int _slot;
    bool _buying;

    /// <summary>The offer of today; none while the popup is closed or shows no offer.</summary>
    public Deal? aDeal => aActiveStatus ? _deal : null;

    public void InitShopSPClubCard(GolfCustomClub customClub, ShopDataSP shopSP)
    {
        // A slot without a deal leaves all fields as they were, and nothing is shown.
        if (shopSP.aDeal is not { } deal) return;
        (_deal, _slot, _buying) = (deal, shopSP.aSlot, false);
        Show(customClub, Words.Of("Shop_BuyClubCard_Title"), deal.Gives[0].aCount);
        vPrice.Value = deal.aPriceText;
        // Has to follow Show, which switches the lock off.
        vLock.Show(shopSP.LockedUntil(GameUserData.main.aMaxTour));
    }

    public void Init_LegendClubSelect(GolfCustomClub customClub)
    {
        // Clears the deal of an earlier showing; otherwise Show would offer the buy button for a
        // legend.
        _deal = null;
        Show(customClub, Words.Of("GolfBags_Single_Popup_Title", customClub.aCategoryName), CashPackageSpecTable.get.GetSpec(cLegends)?.aItemCount1 ?? 1);
    }

    void Show(GolfCustomClub pClub, string pTitle, int pCount)
    {
        _customClub = pClub;
        vTitle.Value = pTitle;
        vCount.Value = Words.Of("Quest_Reward_Club", pCount);
        var owned = GameUserData.main.aGolfInven.GetClub(pClub.aClubCode);
        // The player's own copy is shown if there is one, otherwise the club on sale, marked as
        // not found. The details below always come from the club on sale.
        vInfo.vClub.InitClub(owned ?? pClub, false, true, owned != null, null, GOLFBAG_CLUB_TYPE.TOUR_CLUB, pIsNotFound: owned == null);
        vInfo.SetClubInfo(pClub, true, false, false);
        vInfo.SetAttributeText(pClub, true, false, false, false);
        vInfo.SetSlide(pClub, true, false, false);
        (vBuy.Active, vOk.Active, vCompare.Active) = (_deal != null, _deal == null, _deal != null && CanCompareClubCard(pClub));
        vLock.Node.Active = false;
        Sounds.Play("FE_efx_progress");
        ActivePopup();
    }

    /// <summary>The bag holds another club of this type.</summary>
    static bool CanCompareClubCard(GolfCustomClub pClub) =>
        GameUserData.main.GetCurrentGolfBag()?.GetClub(pClub.aClubType) != null && !GameUserData.main.HasCurrentGolfBagClub(pClub.aClubType, pClub.aClubCode);

    /// <summary>Beside that of the bag, in place of this popup.</summary>
    public void OnClickCompare()
    {
        if (_customClub is not { } club || GameUserData.main.GetCurrentGolfBag()?.GetClub(club.aClubType) is not { } mine) return;
        FrontPopupMgr.Show_Popup_Club_Compare(mine, club, true, null, null, null, null, false);
        OnClickClose();
    }

    public void OnClickHelp(int pStat)
    {
        // Without a hold the click is ignored; otherwise the hold ends with this method.
        using var hold = GameLock.Hold("help", this);
        if (hold != null) FrontPopupMgr.ShowGolfBagClubStatPopup((GolfBagClubStatPopup.E_STAT)pStat);
    }

    public void OnClickBuy_ShopSP()
    {
        if (_buying || _deal is not { } deal || HttpClient.main is not { } server) return;
        // Blocks a second tap until the callback has run.
        _buying = true;
        Pay.Gems(deal.Gems, () => server.RequestBuyShopSPClubCard(_slot, deal.Id), (result, reply) =>
        {
            _buying = false;
            // By now the popup may be destroyed or show another deal, so it closes only if it
            // still shows the one paid for. If nothing was sent it stays open for another try.
            if (this && result != PayResult.NotSent && ReferenceEquals(_deal, deal)) OnClickClose();
            if (result != PayResult.Done) return;
            Sounds.Play("FE_buy_clubcard");
            // Uses the captured deal, so the cards are shown even when the popup is gone.
            ShopTill.ShowCards(deal, reply!);
        });
    }

    public void Sample()
    {
        // Takes the first daily deal whose first item is a club; if there is none, nothing is
        // shown.
        if (Deal.All(DealKind.Daily).FirstOrDefault(deal => deal.Gives[0].aRewardType == REWARD_TYPE.GOLFCLUB) is { } deal && GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(deal.Gives[0].aCode, 1)) is { } club)
            InitShopSPClubCard(club, new() { aID = deal.Id, aType = (int)ShopDataSP.eSSPTYPE.CLUB });
    }
}
