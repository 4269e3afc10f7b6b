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
    public string aClubIconName => aGolfClubSpec.aIconCode.ToString();
    public string aCategoryName => aGolfClubSpec.GetClubCategoryString();
    public string aClubName => aGolfClubSpec.GetClubNameString();

    /// <summary>The highest level of a grade has a brighter card.</summary>
    public string aNewClubGradeBGName =>
        $"ClubIcon_club_slot_gauge_icon_{(int)aGolfClubSpec.aGrade:D2}{(aLevel == (aGolfClubSpec.aGrade == CLUB_GRADE.LEGEND ? 5 : 10) ? "_1" : "")}";

    public IReadOnlyList<string> aEffectNameList => aGolfClubSpec.aEffectType switch
    {
        1 => [$"{aClubCode}_effect"],
        2 => [$"{aClubCode}_effect_front", $"{aClubCode}_effect_back"],
        _ => [],
    };

    /// <summary>Colours of the club's guide line and of its ball's trail.</summary>
    public UIUtil.E_GRADIENT aGuideGradient => aGolfClubSpec.aGrade switch
    {
        CLUB_GRADE.RARE => UIUtil.E_GRADIENT.E_GREEN,
        CLUB_GRADE.HERO => UIUtil.E_GRADIENT.E_PINK,
        CLUB_GRADE.LEGEND => UIUtil.E_GRADIENT.E_RED,
        _ => UIUtil.E_GRADIENT.E_BLUE,
    };
    public UIUtil.E_GRADIENT aTrailGradient => aGolfClubSpec.aGrade switch
    {
        CLUB_GRADE.RARE => UIUtil.E_GRADIENT.E_TRAIL_GREEN,
        CLUB_GRADE.HERO => UIUtil.E_GRADIENT.E_TRAIL_PINK,
        CLUB_GRADE.LEGEND => UIUtil.E_GRADIENT.E_RED,
        _ => UIUtil.E_GRADIENT.E_TRAIL_BLUE,
    };

    /// <summary>How slowly the arrow swings, in thousandths; training adds to it.</summary>
    public float GetImpactMilli() =>
        aGolfClubSpec.aImpactMilli + (TrainingClubSpecTable.get.GetSpec(aClubCode, aImpactLevel)?.aImpact ?? 0) * GameConfig.get.aImpactPerSpeed;

    public static GolfCustomClub? GetInstance(GolfClubSpec? pSpec) => pSpec == null ? null : new() { aGolfClubSpec = pSpec };

    public static GolfCustomClub? GetInstance(int pCode, int pLevel, int pCount, int pImpactLevel)
    {
        if (GolfClubSpecTable.get.GetSpec(pCode, pLevel) is { } spec) return new() { aGolfClubSpec = spec, aLevel = pLevel, aImpactLevel = pImpactLevel };
        Logger.LogError("CustomClub GetInstance GolfClubSpec is NULL!");
        return null;
    }

    public void SetRentGolfClub(GameNetworkProtocol.RentGolfClub? pRent) => rentGolfClub = pRent;
}
