namespace TeeSurge;

/// <summary>A bag on sale: what may be in it, and its price.</summary>
public class ShopBagPopup : BasePopup, IDealPopup
{
    public BoxInfo vInfo = null!;
    public Text vTitle = null!, vPrice = null!;
    public Image vBuyFace = null!;
    public Node vPriceIcon = null!, vBadge = null!;
    /// <summary>A bag for money holds some cards in any case.</summary>
    [Optional] public Node? vSure;
    public Text vBadgeText = null!;
    public TourLock vLock = null!;

    Deal? mDeal;

    public Deal? aDeal => aActiveStatus ? mDeal : null;

    /// <param name="lockedUntil">The tour that opens it; 0 for what can be bought.</param>
    public virtual void Init(Deal deal, int lockedUntil = 0)
    {
        if (GolfBoxSpecTable.get.GetSpec(deal.Gives[0].aCode) is not { } box) return;
        mDeal = deal;
        vTitle.Value = Words.Of("Chest_Name_Title");
        vBadgeText.Value = ShopGoods.Badge(deal);
        vBadge.Active = vBadgeText.Value != "";
        vPrice.Value = deal.aPriceText;
        vPriceIcon.Active = deal.Gems > 0;
        vBuyFace.Sprite = Assets.Load<Sprite>(deal.aButton);
        vLock.Show(lockedUntil);
        ActivePopup();
        vSure.Show(deal.IsForMoney);
        vInfo.Show(box, deal.IsForMoney);
    }

    public void Sample() => Init(Deal.Of(DealKind.Bag, 102)!);

    public void OnClickBuy()
    {
        // Whoever lacks gems, or is refused, can try again.
        if (mDeal is { } deal) ShopTill.Buy(deal, result => { if (this && ReferenceEquals(mDeal, deal) && (deal.IsForMoney || result == PayResult.Done)) OnClickClose(); });
    }
}
