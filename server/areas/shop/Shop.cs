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

    public override void Lobby(Player me, HttpPacketLobbyInfo to) => to.vShopData = Offers(me, true);

    /// <summary>A new day brings new slots and cards.</summary>
    void Day(Player me)
    {
        if (me.Shop.Date == Now.Date) return;
        (me.Shop.Date, me.Shop.Renewals) = (Now.Date, 0);
        me.Shop.Slots = [];
        for (var slot = 0; slot < Slots; slot++)
        {
            var rows = ShopSpecialSpecTable.get.aSpecs.Values.Where(row => row.aItemSlot == slot && row.aMaxTour == me.HighestTour).ToList();
            if (rows.Count == 0) continue;
            var at = Random.Shared.Next(Math.Max(1, rows.Sum(row => row.aRate)));
            var row = rows.Find(row => (at -= row.aRate) < 0) ?? rows[0];
            var type = (REWARD_TYPE)row.aItemType switch
            {
                REWARD_TYPE.GOLFCLUB => ShopDataSP.eSSPTYPE.CLUB, REWARD_TYPE.GOLFBALL => ShopDataSP.eSSPTYPE.BALL, REWARD_TYPE.COIN => ShopDataSP.eSSPTYPE.COIN,
                REWARD_TYPE.GEM => ShopDataSP.eSSPTYPE.GEM, _ => ShopDataSP.eSSPTYPE.BOX,
            };
            me.Shop.Slots.Add(new() { aGsn = me.Gsn, aSlot = slot, aID = row.aID, aOfferDate = Now.Date, aType = (int)type });
        }
        if (DateOnly.FromDateTime(Now).DayNumber % LegendDays == 0) OfferLegend(me);
        me.Shop.Cards = Cards(me);
    }

    /// <summary>Cards of a legend club that he may use take the last slot.</summary>
    static void OfferLegend(Player me)
    {
        var legends = ShopSpecialClubSpecTable.get.aSpecs.Values.Where(row => GolfClubSpecTable.get.GetSpec(row.aClubCode, 1)?.aTour <= me.HighestTour).ToList();
        if (legends.Count == 0 || me.Shop.Slots.Find(slot => slot.aSlot == Slots - 1) is not { } last) return;
        (last.aID, last.aType) = (legends[Random.Shared.Next(legends.Count)].aID, (int)ShopDataSP.eSSPTYPE.SPCLUB);
    }

    List<ShopDataClubCard> Cards(Player me)
    {
        List<ShopDataClubCard> offered = [];
        foreach (var grade in grades)
        {
            var clubs = GolfClubSpecTable.get.aSpecs.Values.Where(club => club.aLevel == 1 && club.aClubType != (int)GolfClubSpec.ECLUB_TYPE.PUTTER && club.aTour > 0 && club.aTour <= me.HighestTour && club.aGrade == grade && !offered.Exists(card => card.aCode == club.aCode)).ToList();
            if (clubs.Count == 0) continue;
            var (price, count) = cards[(int)grade];
            offered.Add(new(me.Gsn, clubs[Random.Shared.Next(clubs.Count)].aCode, Now.ToString("yyyy-MM-dd", CultureInfo.InvariantCulture), 0, 0, price, count));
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
