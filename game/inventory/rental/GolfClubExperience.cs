namespace TeeSurge;

/// <summary>The rental of clubs that the server offers now.</summary>
public partial class GolfClubExperience
{
    public enum Status { None, Expire, TourOpen, Weekend }

    ClubRentInfo? clubRentalInfo;
    bool experienceStart, forceExpire;

    public Status status =>
        clubRentalInfo == null || experienceStart || forceExpire ? Status.None
        : clubRentalInfo.aCloseClubCode != 0 ? Status.Expire
        : clubRentalInfo.aCanTourRent ? Status.TourOpen
        : clubRentalInfo.aCanWeekRent ? Status.Weekend : Status.None;

    public bool aIsForceExpired => forceExpire;
    public int expireClubCode => clubRentalInfo?.aCloseClubCode ?? 0;
    public List<RentClub> experienceClubCodes => clubRentalInfo?.aRentClubs ?? [];
    public int level => clubRentalInfo?.aRentLevel ?? 1;
    public int timeHour => clubRentalInfo?.aRentTime ?? 1;

    /// <summary>A club whose time is over leaves the bags at once, as it does at the server; the player still decides whether he keeps it.</summary>
    public void SetClubRentInfo(ClubRentInfo? pInfo)
    {
        (clubRentalInfo, experienceStart) = (pInfo, false);
        var user = GameUserData.main;
        if (expireClubCode == 0 || user.aGolfInven.GetClub(expireClubCode) is not { rentGolfClub: not null } club) return;
        foreach (var bag in user.aGolfBagDict.Values) bag.ClearRent(club.aClubType, club.aClubCode);
    }

    /// <summary>A loan that ends while the golfer is in the lobby leaves his bags, too.</summary>
    /// <returns>Whether one did.</returns>
    public static bool TakeOutEnded()
    {
        var isAny = false;
        foreach (var bag in GameUserData.main.aGolfBagDict.Values)
            foreach (var club in bag.aAllClubs.Where(club => club.rentGolfClub?.aEndDateTime <= TimeUtil.ServerUtcNow).ToList())
            {
                bag.ClearRent(club.aClubType, club.aClubCode);
                isAny = true;
            }
        return isAny;
    }

    public void SetStart() => experienceStart = true;

    /// <summary>A rented club became the player's own.</summary>
    public void SetForceExpire(bool pExpire) => forceExpire = pExpire;
    public void ClearRentalInfo() => clubRentalInfo = null;

    /// <summary>Takes the rented club out of the inventory and all bags; an owned one stays.</summary>
    public void ClearRentClub(int pCode, GolfClubSpec.ECLUB_TYPE pType)
    {
        GameUserData.main.aGolfInven.RemoveRentClub(pCode);
        foreach (var bag in GameUserData.main.aGolfBagDict.Values) bag.ClearRent(pType, pCode);
    }

    const string cWeekendMark = "RentWeekend";

    /// <summary>Shows what there is to say about loans: that one is over, or that one is offered. Whoever declines at the weekend is asked again the next day.</summary>
    /// <returns>Whether there was something.</returns>
    public bool ShowDue()
    {
        var inven = GameUserData.main.aGolfInven;
        if (status == Status.Expire)
        {
            FrontPopupMgr.ShowGolfExperienceTicketPopup(Status.Expire, expireClubCode, level, 0, timeHour);
            return true;
        }
        var lacking = experienceClubCodes.FindAll(club => inven.GetClub(club.aRentClubCode) == null);
        if (status == Status.None || lacking.Count == 0 || status == Status.Weekend && SeenToday.Is(cWeekendMark)) return false;
        if (status == Status.Weekend) SeenToday.Mark(cWeekendMark);
        if (status == Status.Weekend && lacking.Count > 1) FrontPopupMgr.ShowGolfExperienceEventPopup(lacking, level, timeHour);
        else FrontPopupMgr.ShowGolfExperienceTicketPopup(Status.TourOpen, lacking[0].aRentClubCode, level, lacking[0].aRentImpactLevel, timeHour);
        return true;
    }

    /// <summary>The club comes out of a bag of its own, and takes the place of the one on loan.</summary>
    /// <param name="pDone">Says "Working" when it is paid, and comes later.</param>
    public void RequestBuyRentClub(int pCode, Action<PayResult> pDone)
    {
        if (HttpClient.main is not { } server || ExperienceOfferSpecTable.get.GetSpec(pCode) is not { } offer
            || Deal.All(DealKind.Rental).FirstOrDefault(deal => deal.Gives[0].aCode == pCode) is not { } deal)
        {
            pDone(PayResult.Refused);
            return;
        }
        var isPaid = false;
        Store.Buy(deal, $"{deal.Id},{offer.golfBagID}", receipt =>
        {
            isPaid = true;
            return server.RequestBuyRentClub(offer.UID, pCode, receipt);
        }, (result, _) =>
        {
            if (result == PayResult.Done)
            {
                if (GameUserData.main.aGolfInven.GetClub(pCode) is { } rented) ClearRentClub(pCode, rented.aClubType);
                ClearRentalInfo();
            }
            pDone(result == PayResult.Refused && isPaid ? PayResult.Working : result);
        });
    }
}
