/*
 * Adds selling to the bag popup: InitShop accepts a deal, shows its price and keeps it in mDeal,
 * and OnClickBuyShopGolfBag later pays for that deal by the way that its kind and currency call
 * for. The popup for specials builds on this and also lists the clubs that the bag can yield.
 */
namespace TeeSurge;

public partial class GolfBoxPopup
{
    [Optional] public NewUIButton? vShopButton;
    [Optional] public Text? vPrice;
    [Optional] public Node? vGemIcon, vEpic;

    /// <summary>
    /// Null until InitShop has accepted a deal; until then the buy button does nothing and
    /// aIsOfToday is false.
    /// </summary>
    Deal? mDeal;
    Action? _onBuyShopBag;

    /// <summary>Sold on one day only.</summary>
    public bool aIsOfToday => mDeal is { Kind: DealKind.Daily };

    /// <summary>A bag that the shop sells every day.</summary>
    /// <param name="pBought">After the show.</param>
    public void InitShopBag(ShopGolfBagSpec pSpecGolfBag, Action? pBought) => InitShop(Deal.Of(DealKind.Bag, pSpecGolfBag.aShopBoxID), pBought);

    /// <summary>One of the day's specials.</summary>
    public virtual void InitShopSPBag(ShopDataSP pShopSP, Action? pBought) => InitShop(pShopSP.aDeal, pBought);

    /// <summary>What it holds, and its price. Bags for money guarantee more than their row says.</summary>
    public void InitShop(Deal? pDeal, Action? pBought)
    {
        // The first thing that the deal gives must be a bag. The pattern also turns away a missing
        // deal and an empty list, and leaves the fields as they were.
        if (pDeal is not { Gives: [{ aRewardType: REWARD_TYPE.GOLFBOX } bag, ..] })
        {
            Logger.LogError("GolfBoxSpec is NULL!");
            return;
        }
        (mDeal, _onBuyShopBag) = (pDeal, pBought);
        Init(bag.aCode, ShopGoods.Title(pDeal), pDeal.IsForMoney);
        if (vPrice) vPrice.Value = pDeal.aPriceText;
        vGemIcon.Show(pDeal.Gems > 0);
        vEpic.Show(pDeal.IsForMoney);
        if (vShopButton is { vButtonImg: { } face }) face.Sprite = Assets.Load<Sprite>(pDeal.Gems > 0 ? "button_violet" : "button_leaf");
    }

    public void OnClickBuyShopGolfBag()
    {
        // Held in a local, so the callbacks that run later still work with the deal that was
        // tapped.
        if (mDeal is not { } deal || HttpClient.main is not { } server) return;
        // Specials need only their id. Regular bags need their row from the table, which is looked
        // up before any payment starts.
        if (deal.Kind != DealKind.Bag) Pay.Gems(deal.Gems, () => server.RequestBuyShopSPGolfBag(deal.Id), Bought, OnClickClose);
        else if (ShopGolfBagSpecTable.get.GetSpec(deal.Id) is not { } bag) Logger.LogError("GolfBoxSpec is NULL!");
        else if (deal.IsForMoney) Store.Buy(deal, deal.Id.ToString(), receipt => server.RequestBuyShopGolfBag(bag, receipt), (result, _) =>
        {
            if (result == PayResult.Done) _onBuyShopBag?.Invoke();
            // The popup may be gone when the answer comes, hence the test of this. It closes after
            // every result except NotSent, so then the player can try again.
            if (this && result != PayResult.NotSent) OnClickClose();
        });
        else Pay.Gems(deal.Gems, () => server.RequestBuyShopGolfBag(bag, new()), Bought, OnClickClose);

        // Generic because the two requests for gems may answer with different packets; both carry
        // rewards. Any result but Done leaves the popup to the caller.
        void Bought<T>(PayResult result, T? reply) where T : HttpPacketReward
        {
            if (result != PayResult.Done) return;
            Rewards.Show(reply!, deal.Grade, _onBuyShopBag);
            if (this) OnClickClose();
        }
    }
}

/// <summary>A bag of the shop with all clubs that may be in it.</summary>
public sealed class GolfBoxSPPopup : GolfBoxPopup
{
    public GolfBagItem vClubTemplate = null!;
    public ScrollView vClubs = null!;

    public override void InitShopSPBag(ShopDataSP pShopSP, Action? pBought)
    {
        if (pShopSP.aDeal is not { } deal) return;
        InitShop(deal, pBought);
        ShowClubs(deal.Gives[0].aCode);
    }

    void ShowClubs(int pBox)
    {
        var inven = GameUserData.main.aGolfInven;
        // A club that the player lacks is shown as a fresh one at level 1 without cards; codes
        // that yield no club are dropped. The highest grade comes first: grades 1, 4, 2 are listed
        // as 4, 2, 1. A bag without rates gives an empty list.
        var clubs = (GolfBagRateSpecTable.get.GetRateClubs(pBox) ?? []).Select(code => inven.GetClub(code) ?? GolfCustomClub.GetInstance(code, 1, 0, 0)).OfType<GolfCustomClub>().OrderByDescending(club => club.GetGrade());
        Rows.Fill(vClubTemplate.Node, clubs, (node, club) =>
        {
            var card = node.Get<GolfBagItem>()!;
            card.InitClub(club, false, true, false, shown => ClubPopups.Open(shown), GOLFBAG_CLUB_TYPE.TOUR_CLUB);
            if (card.vSlider) card.vSlider.vLevelGroup.Show(!club.aIsInvenClub);
        });
        vClubs.Normalized = Vector2.Zero;
    }
}
