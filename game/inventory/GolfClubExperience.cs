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

    public void SetClubRentInfo(ClubRentInfo? pInfo) => (clubRentalInfo, experienceStart) = (pInfo, false);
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
}
