using System.Collections;

namespace TeeSurge;

/// <summary>Goods on a shelf: free, on sale, sold, or locked until a tour.</summary>
public sealed class ShopSlot : Component
{
    const float cTurn = 0.12f;

    public Node vIn = null!, vBadge = null!, vDot = null!, vNew = null!, vSold = null!, vLock = null!, vBuy = null!, vPriceIcon = null!;
    public Image vBack = null!, vPicture = null!, vBuyFace = null!;
    public PanelGroup vPale = null!;
    public Text vAmount = null!, vPrice = null!, vBadgeText = null!, vLockText = null!;

    [Optional] public ClanBonusTooltip? vClanBonus;

    Action<Deal>? mTap;

    public Deal? aDeal { get; private set; }
    public bool aIsSold { get; private set; }
    public bool aIsLocked { get; private set; }

    /// <param name="lockedUntil">The tour that opens it; 0 for what is open.</param>
    public void Fill(Deal deal, Action<Deal> tap, bool isSold = false, int lockedUntil = 0)
    {
        (aDeal, mTap, aIsSold, aIsLocked) = (deal, tap, isSold, !isSold && lockedUntil > 0);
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
        vBadge.Active = isOpen && badge != "";
        vDot.Active = isOpen && deal.IsFree;
        vNew.Active = isOpen && deal.Kind is DealKind.Daily or DealKind.DailyClub && ShopGoods.IsNew(deal.Gives[0]);
        vSold.Active = isSold;
        vLock.Active = aIsLocked;
        vBuy.Active = isOpen;
        if (vClanBonus) vClanBonus.Init(isOpen ? deal.Product : "");
    }

    public void OnClick()
    {
        if (aIsLocked) Run(Shake());
        else if (!aIsSold && aDeal != null) mTap?.Invoke(aDeal);
    }

    IEnumerator Shake()
    {
        Sounds.Play("FE_click_close");
        for (var time = 0f; time < 0.3f; time += Clock.Delta)
        {
            vIn.Rect!.Position = new(MathF.Sin(time * 70) * 12 * (1 - time / 0.3f), 0);
            yield return null;
        }
        vIn.Rect!.Position = default;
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
        vIn.LocalScale = Vector3.One;
    }

    /// <summary>The back of a cell whose day is over.</summary>
    public void Hide()
    {
        (aDeal, mTap) = (null, null);
        foreach (var part in (Node[])[vBadge, vDot, vNew, vSold, vLock, vBuy]) part.Active = false;
        (vAmount.Value, vPale.Alpha) = ("", 0.6f);
        vPicture.Sprite = Assets.Load<Sprite>("clock");
    }
}
