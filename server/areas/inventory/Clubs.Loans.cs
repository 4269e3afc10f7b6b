namespace TeeSurge.Server;

/// <summary>Legends that a golfer can borrow for a day: one with each new tour, one of three at the weekend.</summary>
public sealed partial class Clubs
{
    const int RentHours = 24, WeekendClubs = 3, RentLevel = 3, FirstRentTour = 2, FirstGames = 3;

    void RegisterLoans()
    {
        On<HttpPacketRentClub>((me, packet) =>
        {
            var offer = Loan(me);
            if (!offer.aRentClubs.Exists(club => club.aRentClubCode == packet.vCode)) throw new GameError(ERRCODE.ERRCODE_INVALID_GOLFCLUB);
            if (offer.aCanTourRent) me.RentTour = me.HighestTour;
            else me.RentWeekend = Saturday;
            RentGolfClub rented = new(packet.vCode, RentLevel, 0, Now.AddHours(RentHours));
            me.Rented.aClubDic[packet.vCode] = rented;
            packet.vGolfClubRentDic = new() { aClubDic = { [packet.vCode] = rented } };
        });
        On<HttpPacketCloseRentClub>((me, packet) =>
        {
            if (!me.Rented.aClubDic.ContainsKey(packet.vClubCode)) return;
            packet.vCode = packet.vClubCode;
            EndRental(me, packet.vClubCode);
        });
    }

    DateTime Saturday => Now.Date.AddDays(Now.DayOfWeek == DayOfWeek.Sunday ? -1 : DayOfWeek.Saturday - Now.DayOfWeek);

    /// <summary>What is offered now, and which loan is over.</summary>
    ClubRentInfo Loan(Player me)
    {
        EndLoans(me);
        var isFree = me.Rented.aClubDic.Count == 0;
        var tour = isFree && me.HighestTour >= FirstRentTour && me.RentTour < me.HighestTour;
        var week = isFree && me.Accum.aTotalGames >= FirstGames && Now.DayOfWeek is DayOfWeek.Saturday or DayOfWeek.Sunday && (me.RentWeekend < Saturday || IsAhead(me.RentWeekend));
        var clubs = tour || week
            ? ExperienceOfferSpecTable.get.aSpecs.Values.Select(offer => offer.itemCode).Where(code => !me.Clubs.aClubDic.ContainsKey(code))
                .OrderBy(code => Math.Abs(GolfClubSpecTable.get.GetSpec(code, 1)!.aTour - me.HighestTour)).ThenBy(code => code).Take(tour ? 1 : WeekendClubs).ToList()
            : [];
        return new()
        {
            aCloseClubCode = me.Rented.aClubDic.Values.FirstOrDefault(club => club.aState == Over)?.aCode ?? 0,
            aCanTourRent = tour && clubs.Count > 0, aCanWeekRent = week && !tour && clubs.Count > 0,
            aRrentTour = me.HighestTour, aRentTime = RentHours, aRentLevel = RentLevel, aRentClubs = clubs.ConvertAll(code => new RentClub { aRentClubCode = code }),
        };
    }

    /// <summary>A club whose time is over leaves the bags, so that it comes into no further match. The golfer is still asked whether he wants to keep it.</summary>
    public void EndLoans(Player me)
    {
        var latest = Now.AddHours(RentHours);
        foreach (var rented in me.Rented.aClubDic.Values)
        {
            // Both by a clock that ran ahead: none lasts longer, and one that seemed to be over goes on.
            if (rented.aEndDateTime > latest) rented.aEndDateTime = latest;
            rented.aState = rented.aEndDateTime > Now ? 0 : Over;
            if (rented.aState == Over) TakeOut(me, rented.aCode);
        }
    }

    /// <summary>The clubs that a golfer brings to a match, with the one on loan.</summary>
    public GolfClubDic InMatch(Player me)
    {
        EndLoans(me);
        if (me.Rented.aClubDic.Count == 0) return me.Clubs;
        GolfClubDic all = new() { aClubDic = new(me.Clubs.aClubDic) };
        foreach (var rented in me.Rented.aClubDic.Values)
            if (rented.aState != Over) all.aClubDic.TryAdd(rented.aCode, new(rented.aCode, rented.aLevel, rented.aImpactLevel));
        return all;
    }

    /// <summary>The bags' own clubs come back.</summary>
    static void TakeOut(Player me, int code)
    {
        foreach (var bag in me.Bags.aBagDic.Values)
            foreach (var (type, rented) in bag.aRentalClubs.ToArray())
                if (rented == code) bag.aRentalClubs[type] = 0;
    }

    public static void EndRental(Player me, int code)
    {
        me.Rented.aClubDic.Remove(code);
        TakeOut(me, code);
    }
}
