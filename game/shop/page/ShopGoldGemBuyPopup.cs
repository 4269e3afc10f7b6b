namespace TeeSurge;

/// <summary>Asks once before something is bought: picture, amount, price, and what the purse holds then.</summary>
public sealed class ShopGoldGemBuyPopup : BasePopup
{
    const float cRepeat = 1;

    public Text vTitle = null!, vAmount = null!, vMoreText = null!, vPrice = null!, vAfterText = null!;
    public Image vStage = null!, vPicture = null!, vBuyFace = null!, vAfterIcon = null!;
    public Node vMore = null!, vPriceIcon = null!, vAfter = null!;

    Deal? mDeal;
    double mNext;

    public Deal? aDeal => aActiveStatus ? mDeal : null;

    public void Init(ShopGoldSpec pSpecGold) => Init(Deal.Of(DealKind.Coins, pSpecGold.aGoldID));
    public void Init(ShopCashSpec pSpecCash) => Init(Deal.Of(DealKind.Gems, pSpecCash.aCashID));
    public void InitShopSPGold(ShopDataSP shopSP) => Init(shopSP.aDeal);
    public void InitShopSPCash(ShopDataSP shopSP) => Init(shopSP.aDeal);
    public void InitShotGuide(ShopShotGuideSpec pSpec) => Init(Deal.Of(DealKind.ShotGuide, pSpec.aID));

    public void Init(Deal? deal)
    {
        if (deal == null) return;
        (mDeal, mNext) = (deal, 0);
        vTitle.Value = ShopGoods.Title(deal);
        vPicture.Sprite = Assets.Load<Sprite>(ShopGoods.Picture(deal));
        vStage.Sprite = Assets.Load<Sprite>("panel_" + ShopGoods.Colour(deal) switch { "sun" => "sun", "leaf" => "leaf", _ => "violet" });
        vAmount.Value = ShopGoods.Name(deal);
        vMoreText.Value = ShopGoods.Badge(deal);
        vMore.Active = vMoreText.Value != "";
        vPrice.Value = deal.aPriceText;
        vPriceIcon.Active = deal.Gems > 0;
        vBuyFace.Sprite = Assets.Load<Sprite>(deal.Gems > 0 ? "button_violet" : "button_leaf");
        ShowAfter(deal.Gives[0]);
        ActivePopup();
    }

    /// <summary>Only for what can be counted beforehand.</summary>
    void ShowAfter(RewardData goods)
    {
        var user = GameUserData.main;
        var isCoins = goods.aRewardType == REWARD_TYPE.COIN;
        vAfter.Active = isCoins || goods.aRewardType == REWARD_TYPE.GEM;
        vAfterIcon.Sprite = Assets.Load<Sprite>(isCoins ? "coin" : "gem");
        vAfterText.Value = Words.Of((isCoins ? user.aTotalCoins : user.aTotalGems - mDeal!.Gems) + goods.aCount);
    }

    public void Sample() => Init(Deal.Of(DealKind.Coins, 3));

    public void OnClickBuyButton()
    {
        if (mDeal is not { } deal || HttpClient.main is not { } server || Clock.RealNow < mNext) return;
        mNext = Clock.RealNow + cRepeat;
        var special = GameUserData.main.aShopData.aShopSPData?.aSPs.Find(sp => sp.aID == deal.Id);
        switch (deal.Kind, deal.Gives[0].aRewardType)
        {
            case (DealKind.Gems, _): Store.Buy(deal, $"{deal.Id},0,0", receipt => server.RequestBuyShopCash(deal.Id, receipt), (result, _) => Answer(deal, result)); break;
            case (DealKind.Coins, _): Gems(() => server.RequestBuyShopGold(deal.Id)); break;
            case (DealKind.ShotGuide, _): Gems(() => server.RequestBuyShopGolfShotGuide(deal.Id)); break;
            case (DealKind.Ball, _): Gems(() => server.RequestBuyShopGolfBall(deal.Id)); break;
            case (DealKind.Bag, _) when ShopGolfBagSpecTable.get.GetSpec(deal.Id) is { } bag: Gems(() => server.RequestBuyShopGolfBag(bag, new())); break;
            case (DealKind.Daily, REWARD_TYPE.COIN): Gems(() => server.RequestBuyShopSPGold(deal.Id)); break;
            case (DealKind.Daily, REWARD_TYPE.GEM) when deal.IsForMoney:
                Store.Buy(deal, $"{deal.Id},0,0", receipt => server.RequestBuyShopSPCash(deal.Id, receipt), (result, _) => Answer(deal, result));
                break;
            case (DealKind.Daily, REWARD_TYPE.GEM): Gems(() => server.RequestBuyShopSPCash(deal.Id, new())); break;
            case (DealKind.Daily, REWARD_TYPE.GOLFBALL): Gems(() => server.RequestBuyShopSPGolfBall(deal.Id)); break;
            case (DealKind.Daily, REWARD_TYPE.GOLFBOX): Gems(() => server.RequestBuyShopSPGolfBag(deal.Id)); break;
            case (DealKind.Daily or DealKind.DailyClub, REWARD_TYPE.GOLFCLUB): Gems(() => server.RequestBuyShopSPClubCard(special?.aSlot ?? 0, deal.Id)); break;
            default: Logger.LogError($"{deal.Kind} {deal.Id} can't be bought here"); break;
        }

        void Gems<T>(Func<T> request) where T : HttpPacket => Pay.Gems(deal.Gems, request, (result, reply) => Answer(deal, result, reply));
    }

    /// <summary>The popup may show something else by now: only the deal of the tap counts.</summary>
    void Answer(Deal deal, PayResult result, HttpPacket? reply = null)
    {
        if (this && result != PayResult.NotSent && ReferenceEquals(mDeal, deal)) OnClickClose();
        if (result != PayResult.Done) return;
        var goods = deal.Gives[0];
        if (reply is HttpPacketReward bag) Rewards.Show(bag, deal.Grade);
        else if (goods.aRewardType is REWARD_TYPE.COIN or REWARD_TYPE.GEM) Rewards.Fly(goods.aRewardType, goods.aCount);
        else if (goods.aRewardType == REWARD_TYPE.SHOTGUIDE) FrontPopupMgr.ShowShotGuideBuyEffect()?.Init(goods.aCount);
        else Rewards.Show(new GolfRewardList([new(goods)]), null, deal.Grade);
    }
}
