/*
 * Fills one confirmation popup from a deal, whatever table row or special it came from: the short
 * Init methods all turn their argument into a Deal and pass it to the last one. That one takes its
 * texts and pictures from ShopGoods, and keeps the deal in mDeal for ShowAfter and for the buy
 * tap.
 */
namespace TeeSurge;

/// <summary>Asks once before something is bought: picture, amount, price, and what the purse holds then.</summary>
public sealed class ShopGoldGemBuyPopup : BasePopup, IDealPopup
{
    public Text vTitle = null!, vName = null!, vAmount = null!, vMoreText = null!, vPrice = null!, vAfterText = null!;
    public Image vStage = null!, vPicture = null!, vBuyFace = null!, vAfterIcon = null!;
    public Node vMore = null!, vPriceIcon = null!, vAfter = null!;
    public TourLock vLock = null!;

    Deal? mDeal;

    public Deal? aDeal => aActiveStatus ? mDeal : null;

    public void Init(ShopGoldSpec pSpecGold) => Init(Deal.Of(DealKind.Coins, pSpecGold.aGoldID));
    public void Init(ShopCashSpec pSpecCash) => Init(Deal.Of(DealKind.Gems, pSpecCash.aCashID));
    public void InitShopSPGold(ShopDataSP shopSP) => Init(shopSP.aDeal);
    public void InitShopSPCash(ShopDataSP shopSP) => Init(shopSP.aDeal);
    public void InitShotGuide(ShopShotGuideSpec pSpec) => Init(Deal.Of(DealKind.ShotGuide, pSpec.aID));

    /// <param name="lockedUntil">The tour that opens it; 0 for what can be bought.</param>
    public void Init(Deal? deal, int lockedUntil = 0)
    {
        // Deal.Of may find nothing; the popup then keeps its earlier content and isn't opened.
        if (deal == null) return;
        mDeal = deal;
        vTitle.Value = ShopGoods.Title(deal);
        vName.Value = ShopGoods.PackName(deal);
        vPicture.Sprite = Assets.Load<Sprite>(ShopGoods.Picture(deal));
        // The switch binds tighter than the plus, so it maps the colour first: "sky", which has no
        // arm here, gives panel_violet.
        vStage.Sprite = Assets.Load<Sprite>("panel_" + ShopGoods.Colour(deal) switch { "sun" => "sun", "leaf" => "leaf", _ => "violet" });
        vAmount.Value = ShopGoods.Name(deal);
        vMoreText.Value = ShopGoods.Badge(deal);
        vMore.Active = vMoreText.Value != "";
        vPrice.Value = deal.aPriceText;
        vPriceIcon.Active = deal.Gems > 0;
        vBuyFace.Sprite = Assets.Load<Sprite>(deal.aButton);
        ShowAfter(deal.Gives[0]);
        vLock.Show(lockedUntil);
        // Must follow ShowAfter, which sets vAfter.Active by the kind of goods and would show it
        // again.
        if (lockedUntil > 0) vAfter.Active = false;
        ActivePopup();
    }

    /// <summary>Only for what can be counted beforehand.</summary>
    void ShowAfter(RewardData goods)
    {
        var user = GameUserData.main;
        var isCoins = goods.aRewardType == REWARD_TYPE.COIN;
        vAfter.Active = isCoins || goods.aRewardType == REWARD_TYPE.GEM;
        vAfterIcon.Sprite = Assets.Load<Sprite>(isCoins ? "coin" : "gem");
        // Gems pay for gems in the same purse, so their price comes off: 500 owned, 100 spent and
        // 300 given reads 700. Coins only grow, whatever the price in gems. mDeal must be set
        // before this runs.
        vAfterText.Value = Words.Of((isCoins ? user.aTotalCoins : user.aTotalGems - mDeal!.Gems) + goods.aCount);
    }

    public void Sample() => Init(Deal.Of(DealKind.Coins, 3));

    /// <summary>The popup may show something else by now: only the deal of the tap counts.</summary>
    public void OnClickBuyButton()
    {
        if (mDeal is { } deal) ShopTill.Buy(deal, _ => { if (this && ReferenceEquals(mDeal, deal)) OnClickClose(); });
    }
}
