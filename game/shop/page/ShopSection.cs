namespace TeeSurge;

/// <summary>Places of the shop's column by number, as callers ask for them.</summary>
public enum eShopPos
{
    StartPackage, LegendClubSelect, OfferHot, ShotGuide, OfferLimitedTime, OfferTour, OfferGold, Offer, Pass, SurgePass, PremiumTraining, EventBall, SP, Bag, Ball, Gem, Coin, Bottom,
}

/// <summary>A stall of the shop. An heir only says what lies on its shelves.</summary>
public abstract class ShopSection : Component
{
    const int cAcross = 3;
    const float cWidth = 336, cFirst = 196, cHeight = 452, cHead = 208, cShelf = 580, cDelay = 0.03f;

    [Optional] public Node? vCell, vShelf;

    /// <summary>An offer was bought or is over; true after coins were bought.</summary>
    public Action<bool>? aRefresh { get; set; }

    /// <summary>Was in view since the page opened.</summary>
    public bool aIsEntered { get; private set; }

    public abstract eShopPos aPos { get; }
    /// <summary>A section without anything to sell isn't there.</summary>
    public virtual bool aIsPresent => true;
    /// <summary>When it is over it stands until the page is next opened, so that nothing moves away from under a finger.</summary>
    public virtual bool aStaysOpen => false;

    public IEnumerable<ShopSlot> aSlots => Node.AllBelow<ShopSlot>();

    public abstract void Fill();

    /// <summary>The goods wait behind the counter until the stall scrolls into view, and then pop onto the shelf.</summary>
    public void Enter(bool isSeen)
    {
        if (isSeen == aIsEntered) return;
        aIsEntered = isSeen;
        foreach (var slot in aSlots) slot.vIn.Active = isSeen;
    }

    /// <summary>Three in a row, and a shelf under each row.</summary>
    protected void Lay<T>(IReadOnlyCollection<T> goods, Action<ShopSlot, T> fill)
    {
        if (!vCell || !vShelf) return;
        var place = 0;
        Rows.Fill(vCell, goods, (node, item) =>
        {
            node.Rect!.Position = new((place % cAcross - 1) * cWidth, -cFirst - place / cAcross * cHeight);
            var slot = node.Get<ShopSlot>()!;
            if (slot.vIn.Get<ClipPlayer>() is { } enter) enter.Delay = place * cDelay;
            place++;
            slot.vIn.Active = aIsEntered;
            fill(slot, item);
        });
        var rows = (goods.Count + cAcross - 1) / cAcross;
        var row = 0;
        Rows.Fill(vShelf, Enumerable.Range(0, rows), (node, _) => node.Rect!.Position = new(0, -cShelf - row++ * cHeight));
        Node.Rect!.Size = Node.Rect.Size with { Y = cHead + rows * cHeight };
    }

    /// <param name="best">The pack that stands in the light, counted from 1.</param>
    protected void Lay(DealKind kind, int best = 0)
    {
        var deals = Deal.All(kind).ToList();
        Lay(deals, (slot, deal) => slot.Fill(deal, Buy, isBest: deals.IndexOf(deal) + 1 == best));
    }

    protected static void Buy(Deal deal) => FrontPopupMgr.ShowShopBuyPopup(deal);
}

public sealed class ShopGolfGemSetter : ShopSection
{
    public override eShopPos aPos => eShopPos.Gem;
    public override void Fill() => Lay(DealKind.Gems, 6);
}

public sealed class ShopGolfGoldSetter : ShopSection
{
    public override eShopPos aPos => eShopPos.Coin;
    public override void Fill() => Lay(DealKind.Coins, 3);
}

public sealed class ShopShotGuideSetter : ShopSection
{
    public override eShopPos aPos => eShopPos.ShotGuide;
    public override bool aIsPresent => GameConfig.IsCurrentTime(GameConfig.get.aShotGuideShopOpenDate, GameConfig.get.aShotGuideShopCloseDate);
    public override void Fill() => Lay(DealKind.ShotGuide);
}

/// <summary>Bags of the highest tour, for gems.</summary>
public sealed class ShopGolfBagSetter : ShopSection
{
    public override eShopPos aPos => eShopPos.Bag;

    public override void Fill()
    {
        var bags = ShopGolfBagSpecTable.get.GetSpecsByTourLevel(GameUserData.main.aMaxTour) ?? [];
        Lay(bags.Where(bag => bag.aPriceTier == 0).Select(bag => Deal.Of(DealKind.Bag, bag.aShopBoxID)!).ToList(), (slot, deal) => slot.Fill(deal, Buy));
    }

    public void OnClickGolfBagProbURL() => QJFacade.OpenPage(GameConfig.get.aProbabilityDetailURL);
}

/// <summary>Each ball in its small pack.</summary>
public class ShopGolfBallSetter : ShopSection
{
    public override eShopPos aPos => eShopPos.Ball;
    protected virtual List<int> aBalls => ShopGolfBallSpecTable.get.GetBall_IDs();

    public override void Fill() =>
        Lay(aBalls.Select(ball => Deal.Of(DealKind.Ball, ShopGolfBallSpecTable.get.GetSpec(ball, 1)!.aShopGolfBall_ID)!).ToList(), (slot, deal) => slot.Fill(deal, Buy));

    public bool OpenBuyPopupSPBall(int ball)
    {
        if (aSlots.FirstOrDefault(slot => slot.aDeal?.Gives[0].aCode == ball) is not { } found) return false;
        found.OnClick();
        return true;
    }
}

/// <summary>The balls of a season, as long as it lasts.</summary>
public sealed class ShopSpecialBallSetter : ShopGolfBallSetter
{
    public Countdown vRemainTime = null!;

    public override eShopPos aPos => eShopPos.EventBall;
    protected override List<int> aBalls => ShopGolfBallSpecTable.get.GetSpecialBall_IDList();
    public override bool aIsPresent => IsActiveSpecialBall();
    public override bool aStaysOpen => true;
    public bool IsActiveSpecialBall() => GameConfig.get.aIsActive_Christmas_ShopEventBall && aBalls.Count > 0;

    public override void Fill()
    {
        base.Fill();
        var config = GameConfig.get;
        if (GameConfig.GetSpan(config.aChristmas_Event_Shop_EventBall_Opendate, config.aChristmas_Event_Shop_EventBall_Closedate) is var (_, end)) vRemainTime.Begin(end);
    }
}
