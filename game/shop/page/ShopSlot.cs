/*
 * Shows one deal of the shop and passes a tap on it to its owner. Fill puts the slot into one of
 * three states, open, sold or locked, and switches its parts to match. Turn narrows the slot, runs
 * an action in which the owner can call Fill or Hide, and widens it again. After Hide there is no
 * deal, so a tap does nothing until the next Fill.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Goods on a shelf: free, on sale, sold, or locked until a tour.</summary>
public sealed class ShopSlot : Component
{
    /// <summary>
    /// Seconds for one half of the turn, so a whole one takes about 0.24.
    /// </summary>
    const float cTurn = 0.12f;
    const int cBestBag = 5;

    public Node vIn = null!, vBadge = null!, vDot = null!, vNew = null!, vSold = null!, vLock = null!, vBuy = null!, vPriceIcon = null!, vLight = null!;
    public Image vBack = null!, vPicture = null!, vBuyFace = null!;
    public PanelGroup vPale = null!;
    public Text vAmount = null!, vPrice = null!, vBadgeText = null!, vLockText = null!, vTour = null!;

    [Optional] public ClanBonusTooltip? vClanBonus;

    Action<Deal>? mTap;

    public Deal? aDeal { get; private set; }
    public bool aIsSold { get; private set; }
    public bool aIsLocked { get; private set; }

    /// <param name="lockedUntil">The tour that opens it; 0 for what is open.</param>
    /// <param name="isBest">It stands in a light of its own, as the best bags do anyway.</param>
    public void Fill(Deal deal, Action<Deal> tap, bool isSold = false, int lockedUntil = 0, bool isBest = false)
    {
        (aDeal, mTap, aIsSold, aIsLocked) = (deal, tap, isSold, !isSold && lockedUntil > 0);
        // Sold wins over locked, since aIsLocked is set only for unsold goods: a sold deal with
        // lockedUntil 5 shows the sold sign and no lock.
        var isOpen = !isSold && !aIsLocked;
        vBack.Sprite = Assets.Load<Sprite>("goods_" + ShopGoods.Colour(deal));
        vPicture.Sprite = Assets.Load<Sprite>(ShopGoods.Picture(deal));
        vPale.Alpha = isOpen ? 1 : 0.42f;
        vAmount.Value = ShopGoods.Name(deal);
        vPrice.Value = deal.aPriceText;
        vPriceIcon.Active = deal.Gems > 0;
        vBuyFace.Sprite = Assets.Load<Sprite>(deal.aButton);
        var badge = ShopGoods.Badge(deal);
        vBadgeText.Value = badge;
        vLockText.Value = Words.Of("Shop_From_Tour", lockedUntil);
        var bag = ShopGoods.BagOf(deal);
        // Without a bag the rating is null, which never equals 5, so then only isBest can light
        // the slot.
        vLight.Active = isOpen && (isBest || bag?.aBoxRating == cBestBag);
        vTour.Node.Parent!.Active = bag != null;
        vTour.Value = Words.Of("Shop_Bag_TourTitle", bag?.aTourLevel ?? 0);
        vBadge.Active = isOpen && badge != "";
        vDot.Active = isOpen && deal.IsFree;
        // The "or" belongs to the pattern, so three things must hold: the slot is open, the deal
        // is of either daily kind, and its first goods are new.
        vNew.Active = isOpen && deal.Kind is DealKind.Daily or DealKind.DailyClub && ShopGoods.IsNew(deal.Gives[0]);
        vSold.Active = isSold;
        vLock.Active = aIsLocked;
        vBuy.Active = isOpen;
        if (vClanBonus) vClanBonus.Init(isOpen ? deal : null);
    }

    public void OnClick()
    {
        // Locked goods pass their tap on as well, so the action can't take a tap to mean that the
        // deal is open.
        if (!aIsSold && aDeal != null) mTap?.Invoke(aDeal);
    }

    /// <summary>Turns over; what changes between does so while nobody sees it.</summary>
    public IEnumerator Turn(Action between)
    {
        for (var time = 0f; time < cTurn; time += Clock.Delta)
        {
            vIn.LocalScale = new(1 - 0.99f * time / cTurn, 1, 1);
            yield return null;
        }
        between();
        for (var time = 0f; time < cTurn; time += Clock.Delta)
        {
            vIn.LocalScale = new(0.01f + 0.99f * time / cTurn, 1, 1);
            yield return null;
        }
        // The last step of the loop stops short of full width, so it is set exactly here.
        vIn.LocalScale = Vector3.One;
    }

    /// <summary>The back of a cell whose day is over.</summary>
    public void Hide()
    {
        (aDeal, mTap) = (null, null);
        // Fill sets each of these parts again, so a hidden cell can be filled anew.
        foreach (var part in (Node[])[vBadge, vDot, vNew, vSold, vLock, vBuy, vLight, vTour.Node.Parent!]) part.Active = false;
        (vAmount.Value, vPale.Alpha) = ("", 0.6f);
        vPicture.Sprite = Assets.Load<Sprite>("clock");
    }
}
