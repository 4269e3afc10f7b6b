namespace TeeSurge;

/// <summary>One club, owned, rented or only for display.</summary>
public class GolfCustomClub
{
    public GolfClubSpec aGolfClubSpec { get; private init; } = null!;
    public int aLevel { get; set; }
    public int aImpactLevel { get; set; }
    public GameNetworkProtocol.RentGolfClub? rentGolfClub { get; private set; }
    public GolfClubSpec.ECLUB_TYPE aClubType => (GolfClubSpec.ECLUB_TYPE)aGolfClubSpec.aClubType;
    public int aClubCode => aGolfClubSpec.aCode;

    public static GolfCustomClub? GetInstance(GolfClubSpec? pSpec) => pSpec == null ? null : new() { aGolfClubSpec = pSpec };

    public static GolfCustomClub? GetInstance(int pCode, int pLevel, int pCount, int pImpactLevel)
    {
        if (GolfClubSpecTable.get.GetSpec(pCode, pLevel) is { } spec) return new() { aGolfClubSpec = spec, aLevel = pLevel, aImpactLevel = pImpactLevel };
        Logger.LogError("CustomClub GetInstance GolfClubSpec is NULL!");
        return null;
    }

    public void SetRentGolfClub(GameNetworkProtocol.RentGolfClub? pRent) => rentGolfClub = pRent;
}
