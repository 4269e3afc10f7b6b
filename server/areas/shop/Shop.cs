using System.Globalization;

namespace TeeSurge.Server;

/// <summary>The day's offers, and everything that gems, coins or the store's money buy.</summary>
public sealed partial class Shop : Area
{
    const int Slots = 6, LegendDays = 3;

    /// <summary>Gems for a card and how many are sold a day, by grade.</summary>
    static readonly (int Price, int Count)[] cards = [(0, 0), (6, 10), (20, 6), (80, 3), (400, 1)];
    static readonly CLUB_GRADE[] grades = [CLUB_GRADE.NORMAL, CLUB_GRADE.NORMAL, CLUB_GRADE.NORMAL, CLUB_GRADE.RARE, CLUB_GRADE.RARE, CLUB_GRADE.HERO];

    public override void Register()
    {
        On<HttpPacketShopData>((me, packet) => packet.vShopData = Offers(me));
        RegisterGems();
        RegisterStore();
    }

    public override void Lobby(Player me, HttpPacketLobbyInfo to)
    {
        TakeShown(me, to.vShownOffer);
        to.vShopData = Offers(me, true);
    }

    /// <summary>A new day brings new slots and cards.</summary>
    void Day(Player me)
    {
        if (!IsToday(me.Shop.Date))
        {
            (me.Shop.Date, me.Shop.Renewals) = (Now.Date, 0);
            me.Shop.Slots = [.. Enumerable.Range(0, Slots).Select(slot => Draw(me, slot)).OfType<ShopDataSP>()];
            if (DateOnly.FromDateTime(Now).DayNumber % LegendDays == 0) OfferLegend(me);
            me.Shop.Cards = Cards(me);
            me.Shop.Gold = null;
            me.Shop.Offers.RemoveAll(offer => offer.aType == EventType);
        }
        // Goods of another day would look old: the game asks for new ones until it gets those of today.
        foreach (var slot in me.Shop.Slots) slot.aOfferDate = Now.Date;
        foreach (var card in me.Shop.Cards) card.aOfferDate = TodayText;
        foreach (var offer in me.Shop.Offers.Where(offer => offer.aType == EventType)) offer.aOfferDate = Now.Date;
        if (me.Shop.Gold is { } gold) gold.aOfferDate = Now.Date;
    }

    string TodayText => Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture);

    /// <summary>One of the slot's rows, by their rates.</summary>
    ShopDataSP? Draw(Player me, int slot)
    {
        var rows = ShopSpecialSpecTable.get.aSpecs.Values.Where(row => row.aItemSlot == slot && row.aMaxTour == me.HighestTour && !((REWARD_TYPE)row.aItemType == REWARD_TYPE.GOLFCLUB && IsComplete(me, row.aItemCode))).ToList();
        if (rows.Count == 0) return null;
        var at = Random.Shared.Next(Math.Max(1, rows.Sum(row => row.aRate)));
        var row = rows.Find(row => (at -= row.aRate) < 0) ?? rows[0];
        var type = (REWARD_TYPE)row.aItemType switch
        {
            REWARD_TYPE.GOLFCLUB => ShopDataSP.eSSPTYPE.CLUB, REWARD_TYPE.GOLFBALL => ShopDataSP.eSSPTYPE.BALL, REWARD_TYPE.COIN => ShopDataSP.eSSPTYPE.COIN,
            REWARD_TYPE.GEM => ShopDataSP.eSSPTYPE.GEM, _ => ShopDataSP.eSSPTYPE.BOX,
        };
        return new() { aGsn = me.Gsn, aSlot = slot, aID = row.aID, aOfferDate = Now.Date, aType = (int)type };
    }

    /// <summary>The golfer has all cards that the club will ever need.</summary>
    static bool IsComplete(Player me, int code)
    {
        if (!me.Clubs.aClubDic.TryGetValue(code, out var club)) return false;
        var cards = club.aCards;
        for (var level = club.aLevel; GolfClubSpecTable.get.GetNextClubSpec(code, level) is { } next; level++)
            if ((cards -= next.aCardCost) < 0) return false;
        return true;
    }

    /// <summary>What was of use in the morning may have become complete since.</summary>
    void LeaveOutComplete(Player me)
    {
        for (var i = 0; i < me.Shop.Slots.Count; i++)
            if (me.Shop.Slots[i] is { aBuyCount: 0, aDeal.Gives: [{ aRewardType: REWARD_TYPE.GOLFCLUB } cards, ..] } slot && IsComplete(me, cards.aCode) && Draw(me, slot.aSlot) is { } other) me.Shop.Slots[i] = other;
        me.Shop.Cards.RemoveAll(card => IsComplete(me, card.aCode));
    }

    /// <summary>Cards of a legend club that he may use take the last slot.</summary>
    static void OfferLegend(Player me)
    {
        var legends = ShopSpecialClubSpecTable.get.aSpecs.Values.Where(row => GolfClubSpecTable.get.GetSpec(row.aClubCode, 1)?.aTour <= me.HighestTour && !IsComplete(me, row.aClubCode)).ToList();
        if (legends.Count == 0 || me.Shop.Slots.Find(slot => slot.aSlot == Slots - 1) is not { } last) return;
        (last.aID, last.aType) = (legends[Random.Shared.Next(legends.Count)].aID, (int)ShopDataSP.eSSPTYPE.SPCLUB);
    }

    List<ShopDataClubCard> Cards(Player me)
    {
        List<ShopDataClubCard> offered = [];
        foreach (var grade in grades)
        {
            var clubs = GolfClubSpecTable.get.aSpecs.Values
                .Where(club => club.aLevel == 1 && club.aClubType != (int)GolfClubSpec.ECLUB_TYPE.PUTTER && club.aTour > 0 && club.aTour <= me.HighestTour && club.aGrade == grade
                    && !offered.Exists(card => card.aCode == club.aCode) && !IsComplete(me, club.aCode))
                .ToList();
            if (clubs.Count == 0) continue;
            var (price, count) = cards[(int)grade];
            offered.Add(new(me.Gsn, clubs[Random.Shared.Next(clubs.Count)].aCode, TodayText, 0, 0, price, count));
        }
        return offered;
    }

    /// <summary>Marks a slot of the day as bought and says what it sells.</summary>
    Deal Slot(Player me, int id)
    {
        Day(me);
        if (me.Shop.Slots.Find(slot => slot.aID == id) is not { aBuyCount: 0 } slot || slot.LockedUntil(me.HighestTour) > 0) throw new GameError(ERRCODE.INVALID_SLOT);
        slot.aBuyCount = 1;
        return Row(slot.aDeal);
    }

    static T Row<T>(T? row) where T : class => row ?? throw new GameError(ERRCODE.INVALID_SLOT);
}
