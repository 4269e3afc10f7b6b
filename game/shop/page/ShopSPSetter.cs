/*
 * Lays out the day's specials by slot number and replaces them when their time is up. Fill starts
 * a countdown whose end runs Midnight, which clears the shelf, asks the server until new goods are
 * there, turns them in one by one and calls Fill again for the next countdown. While that runs,
 * mIsTurning keeps other calls of Fill away from the slots.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>The day's six specials. At midnight they turn over.</summary>
public sealed class ShopSPSetter : ShopSection
{
    const float cAsk = 0.5f, cNext = 0.08f, cFirstWait = 2, cLongestWait = 60;

    public Countdown vTime = null!;

    bool mIsTurning;

    public override eShopPos aPos => eShopPos.SP;
    static ShopDataSPData? Specials => GameUserData.main.aShopData.aShopSPData;

    /// <summary>Whoever leaves while the row turns over finds it as the day wants it.</summary>
    protected override void WhenDisabled()
    {
        // Leaving can cut Midnight short before it clears the flag, and Fill would then return at
        // once on the next visit. Slots caught in mid-turn get their full size back.
        mIsTurning = false;
        foreach (var slot in Node.AllBelow<ShopSlot>(true)) slot.vIn.LocalScale = Vector3.One;
    }

    public override void Fill()
    {
        if (mIsTurning || Specials is not { aSPs.Count: > 0 } specials) return;
        var isOver = specials.aEnd <= TimeUtil.ServerUtcNow;
        // Specials already past their end are laid out hidden, and Midnight is told so and skips
        // turning them away.
        Lay(Sorted(specials), isOver ? (slot, _) => slot.Hide() : Fill);
        vTime.Begin(specials.aEnd, () => { if (IsLive) Run(Midnight(!isOver)); });
    }

    static List<ShopDataSP> Sorted(ShopDataSPData specials) => [.. specials.aSPs.OrderBy(special => special.aSlot)];

    static void Fill(ShopSlot slot, ShopDataSP special)
    {
        if (special.aDeal is { } deal) slot.Fill(deal, _ => Open(special), special.aBuyCount > 0, special.LockedUntil(GameUserData.main.aMaxTour));
    }

    /// <summary>Of a club one sees first what it can do.</summary>
    static void Open(ShopDataSP special)
    {
        if (special.aDeal is not { } deal) return;
        var goods = deal.Gives[0];
        // Bags and clubs have popups of their own; the rest share the buy popup, which is also
        // told which tour unlocks the goods.
        if (goods.aRewardType == REWARD_TYPE.GOLFBOX) FrontPopupMgr.ShowBoxInfoShopSPBag(special);
        else if (goods.aRewardType != REWARD_TYPE.GOLFCLUB) FrontPopupMgr.ShowShopBuyPopup(deal, special.LockedUntil(GameUserData.main.aMaxTour));
        else if ((GameUserData.main.aGolfInven.GetClub(goods.aCode) ?? GolfCustomClub.GetInstance(GolfClubSpecTable.get.GetSpec(goods.aCode, 1))) is { } club) FrontPopupMgr.Show_Popup_Shop_Club_Select(club, special);
    }

    /// <summary>The old goods go at once, the new ones come when the server has them.</summary>
    /// <param name="isSeen">The old goods lie there still.</param>
    IEnumerator Midnight(bool isSeen)
    {
        mIsTurning = true;
        FrontPopupMgr.CloseShopBuyPopupOfYesterday();
        if (isSeen)
        {
            Sounds.Play("FE_popup");
            foreach (var slot in aSlots) Run(slot.Turn(slot.Hide));
        }
        yield return Wait.Seconds(cAsk);
        // The pause doubles from 2 to 4, 8, 16 and 32 seconds and then stays at 60, so a late
        // server isn't flooded. The loop also ends when there is no HttpClient.
        for (var wait = cFirstWait; HttpClient.main is { } server; wait = Math.Min(cLongestWait, wait * 2))
        {
            yield return server.RequestShopData();
            // An answer may still carry the old day, so having specials isn't enough.
            if (Specials is { aSPs.Count: > 0 } fresh && !fresh.NeedNewShopData()) break;
            yield return Wait.Seconds(wait);
        }
        if (Specials is { } today)
            foreach (var (slot, special) in aSlots.Zip(Sorted(today)))
            {
                Run(slot.Turn(() => Fill(slot, special)));
                yield return Wait.Seconds(cNext);
            }
        yield return Wait.Seconds(cAsk);
        // Must come before Fill, which does nothing while the flag is set.
        mIsTurning = false;
        Fill();
    }

    public bool OpenBuyPopupSPLegendClub() => Open(goods => goods.aRewardType == REWARD_TYPE.GOLFCLUB && GolfClubSpecTable.get.GetSpec(goods.aCode, 1)?.aGrade == CLUB_GRADE.LEGEND);
    public bool OpenBuyPopupSPBall(int code) => Open(goods => goods.aRewardType == REWARD_TYPE.GOLFBALL && goods.aCode == code);

    bool Open(Predicate<RewardData> which)
    {
        if (aSlots.FirstOrDefault(slot => slot.aDeal is { } deal && which(deal.Gives[0])) is not { } found) return false;
        // Goes through the slot's own click, so a caller gets the same popup as a tap would.
        found.OnClick();
        return true;
    }
}
