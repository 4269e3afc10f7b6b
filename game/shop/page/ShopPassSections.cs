/*
 * Sells the season's passes and the training slots as two carousels, each filling its rows with
 * cards that look up their own Deal. A pass card first asks whether the season is over and then
 * leaves the purchase to a popup. A training card buys directly through Store, with a server
 * request that takes the receipt. Pass cards call the carousel's refresh when something about the
 * offer has changed.
 */
using Receipt = TeeSurge.PurchaseResultInfo;

namespace TeeSurge;

/// <summary>The season's passes that the player lacks.</summary>
public sealed class ShopSurgePassSetter : OfferCarousel
{
    const int cPassA = 1, cPassB = 2;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;
    /// <summary>
    /// Worked out anew at each read from what can still be bought, so it shrinks as soon as a pass
    /// is owned.
    /// </summary>
    static List<int> Offers => [.. Pass.CanBuySurgePassA() ? [cPassA] : (int[])[], .. Pass.CanBuySurgePassB() ? [cPassB] : (int[])[]];

    public override eShopPos aPos => eShopPos.SurgePass;
    public override bool aIsPresent => Offers.Count > 0;
    /// <summary>
    /// The key is the pass number, not the page: pass 2 is on page 1 while both are on sale, on
    /// page 0 once pass 1 is owned, and at -1 when it isn't offered.
    /// </summary>
    public override int PlaceOf(int key) => Offers.IndexOf(key);

    public override void Fill()
    {
        // Read once, so that the rows and the navigator's count agree.
        var offers = Offers;
        Rows.Fill(vItem, offers, (node, pass) => node.Get<ShopSpecialOfferItemSurgePass>()!.Init(pass, aRefresh));
        _navigator.Init("Shop_SurpassOffer_Title_Limited", offers.Count);
    }

    public void SetFirstPage()
    {
        if (Pass.CanBuyPassCount() > 0) SetPage(0);
    }
}

/// <summary>A pass on the shop's page. It is bought in its own popup.</summary>
public sealed class ShopSpecialOfferItemSurgePass : Component
{
    /// <summary>
    /// These are the ids of the deal and of the PassSpecTable row; Init and PassContents count the
    /// same passes as 1 and 2.
    /// </summary>
    const int cCells = 3, cPassA = 3, cPassB = 7;

    public OfferCard vCard = null!;

    Action<bool>? mRefresh;
    bool mIsB;

    static NewGolfPassMgr Pass => NewGolfPassMgr.instance;

    /// <param name="pass">1 for the season pass, 2 for the training pass.</param>
    public void Init(int pass, Action<bool>? refresh)
    {
        (mIsB, mRefresh) = (pass == 2, refresh);
        var id = mIsB ? cPassB : cPassA;
        if (Deal.Of(DealKind.Pass, id) is not { } deal) return;
        var contents = PassContents.Of(mIsB ? 2 : 1).Take(cCells).ToList();
        // One gem reward per content only gives the card the right number of cells; the loop after
        // it puts in the pass's own pictures and labels, so it must come second.
        vCard.Fill(PassPurchasePopup.NameOf(id), mIsB ? "leaf" : "violet", deal, [.. contents.Select(_ => new RewardData(REWARD_TYPE.GEM, 0, 1))], OnClickBuyButton, tap: _ => OnClickBuyButton());
        foreach (var (cell, kind) in vCard.vGoods.AllBelow<OfferItem>().Zip(contents)) (cell.vIcon.Sprite, cell.vAmount.Value) = (kind.Picture, kind.Label);
        vCard.vPicture.Sprite = Assets.Load<Sprite>(mIsB ? "training" : "bag_4");
        vCard.vBadgeText.Value = $"-{PassSpecTable.get.GetSpec(id)?.aDiscountCount}%";
        vCard.vBadge.Active = true;
        // The offset is in minutes: at 540, a sale end of 18:00 counts down to 09:00.
        vCard.Count(Pass.GetSaleEnd().AddMinutes(-GameUserData.main.aTimeZoneOffset), () => mRefresh?.Invoke(false));
    }

    /// <summary>
    /// A card can outlive its season on an open page. Then the passes and the page are refreshed
    /// instead of opening the popup.
    /// </summary>
    public void OnClickBuyButton() => Pass.CheckSeasonOver(true, isOver =>
    {
        if (isOver)
        {
            GolfPass.RefreshGolfPass();
            mRefresh?.Invoke(false);
        }
        else FrontPopupMgr.ShowPassPurchasePopup(mIsB)?.Init(mIsB ? cPassB : cPassA, () => mRefresh?.Invoke(false));
    });
}

/// <summary>The third place for training, in two sizes; each purchase adds a month.</summary>
public sealed class ShopPremiumTrainingSlotSetter : OfferCarousel
{
    const int cSizes = 2, cTour = 2, cFirstPassSeason = 2;

    public override eShopPos aPos => eShopPos.PremiumTraining;
    public override bool aIsPresent => GameUserData.main.aMaxTour >= cTour && NewGolfPassMgr.instance.GetSeasonId() >= cFirstPassSeason;
    /// <summary>
    /// Both sizes are always laid out, so the key is already the page.
    /// </summary>
    public override int PlaceOf(int key) => key;

    public override void Fill()
    {
        Rows.Fill(vItem, Enumerable.Range(0, cSizes), (node, item) => node.Get<ShopSpecialOfferItemPremiumTrainingSlot>()!.Init(item));
        _navigator.Init("Premium_Slot_Title", cSizes);
    }
}

/// <inheritdoc cref="ShopPremiumTrainingSlotSetter"/>
public sealed class ShopSpecialOfferItemPremiumTrainingSlot : Component
{
    const int cBuff = 9;

    public OfferCard vCard = null!;
    /// <summary>The smaller one's row of cash packages.</summary>
    public int startPid = 4;

    int mItem;

    /// <summary>
    /// Looked up at each read: with startPid 4, item 0 is row 4 and item 1 row 5.
    /// </summary>
    Deal? Offer => Deal.Of(DealKind.Training, startPid + mItem);

    public void Init(int itemIndex)
    {
        mItem = itemIndex;
        if (Offer is not { } deal) return;
        vCard.Fill(Words.Of(itemIndex == 0 ? "Premium_Slot_Title" : "Premium_Slot_Plus"), itemIndex == 0 ? "sky" : "sun", deal, deal.Gives, OnClickPurchase, Words.Of(itemIndex == 0 ? "Premium_Slot_Msg01" : "Premium_Slot_Msg02", PassBuffSpecTable.get.GetSpec(cBuff)?.aValue ?? 0));
        vCard.vPicture.Sprite = Assets.Load<Sprite>("training");
        // No countdown is started for a slot, so the box around the timer is hidden too.
        vCard.vTime.Node.Parent.Show(false);
    }

    public void OnClickPurchase()
    {
        if (Offer is not { } deal || HttpClient.main is not { } server) return;
        // The two sizes differ only in the request; price and goods come from the deal.
        if (mItem == 0) Buy(deal, receipt => server.RequestBuyTrainingPremiumSlot(receipt));
        else Buy(deal, receipt => server.RequestBuyTrainingAdvancedPremiumSlot(receipt, null));
    }

    static void Buy<T>(Deal deal, Func<Receipt, T> request) where T : HttpPacket => Store.Buy(deal, deal.Id.ToString(), request, (result, _) =>
    {
        // Only a finished purchase sends rewards flying; any other result ends here without a
        // sign.
        if (result != PayResult.Done) return;
        foreach (var given in deal.Gives) Rewards.Fly(given.aRewardType, given.aCount);
    });
}
