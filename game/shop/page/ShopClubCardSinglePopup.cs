/*
 * Fills the popup for one club by two ways in, both ending in Fill: InitShopSPClubCard remembers a
 * deal and shows its price and card count, Init_LegendClubSelect clears the deal and hides both.
 * The buy and compare taps read the state left by whichever ran last.
 */
namespace TeeSurge;

/// <summary>Cards of a club on sale: the club in full, and their price.</summary>
public sealed class ShopClubCardSinglePopup : GolfBagSinglePopup, IDealPopup
{
    public Text vCards = null!, vPrice = null!;
    public Node vBuy = null!, vCompare = null!;

    Deal? mDeal;

    public Deal? aDeal => aActiveStatus ? mDeal : null;

    public void InitShopSPClubCard(Deal deal)
    {
        if (ShopGoods.Club(deal.Gives[0].aCode) is not { } club) return;
        mDeal = deal;
        Fill(club);
        vBuy.Active = vCards.Node.Active = true;
        vPrice.Value = deal.aPriceText;
        vCards.Value = Words.Of("Shop_Cards", deal.Gives[0].aCount);
    }

    /// <summary>Only to look at.</summary>
    public void Init_LegendClubSelect(GolfCustomClub club)
    {
        // Clearing the deal makes aDeal null and OnClickBuy_ShopSP do nothing, even if an earlier
        // call had left a deal here.
        mDeal = null;
        Fill(club);
        vBuy.Active = vCards.Node.Active = false;
    }

    void Fill(GolfCustomClub club)
    {
        Init(club, true);
        // No bag, no club of this type in it, or the very same club leaves nothing to compare, so
        // the button hides.
        vCompare.Active = User.GetCurrentGolfBag()?.GetClub(club.aClubType) is { } mine && mine.aClubCode != club.aClubCode;
    }

    public void Sample() => InitShopSPClubCard(Deal.Of(DealKind.DailyClub, 1)!);

    public void OnClickBuy_ShopSP()
    {
        if (mDeal is { } deal) ShopTill.Buy(deal, _ => { if (this && ReferenceEquals(mDeal, deal)) OnClickClose(); });
    }

    public void OnClickCompare()
    {
        if (mMyClub != null && User.GetCurrentGolfBag()?.GetClub(mMyClub.aClubType) is { } mine) FrontPopupMgr.Show_Popup_Club_Compare(mine, mMyClub, true, null, null, null, null, false);
    }
}
