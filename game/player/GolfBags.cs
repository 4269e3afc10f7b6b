namespace TeeSurge;

/// <summary>One bag: a club of each type, rented ones before the own.</summary>
public class GolfBags
{
    readonly Dictionary<GolfClubSpec.ECLUB_TYPE, GolfCustomClub> mClubs = [], mRentClubs = [];

    public IEnumerable<GolfCustomClub> aAllClubs => mClubs.Values.Concat(mRentClubs.Values);

    public GolfCustomClub? GetClub(GolfClubSpec.ECLUB_TYPE pType) => mRentClubs.GetValueOrDefault(pType) ?? mClubs.GetValueOrDefault(pType);

    /// <summary>An own club ends the rental of its type.</summary>
    public void SetClub(GolfCustomClub pClub)
    {
        if (pClub.rentGolfClub != null)
        {
            mRentClubs[pClub.aClubType] = pClub;
            return;
        }
        mClubs[pClub.aClubType] = pClub;
        mRentClubs.Remove(pClub.aClubType);
    }

    public void ClearRent(GolfClubSpec.ECLUB_TYPE pType, int pCode)
    {
        if (mRentClubs.GetValueOrDefault(pType)?.aClubCode == pCode) mRentClubs.Remove(pType);
    }
}
