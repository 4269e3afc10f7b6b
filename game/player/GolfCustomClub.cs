/*
 * Joins a club's row in the spec table with its level, cards, impact level and, if rented, the
 * rental, and derives names, sprites, upgrade checks and impact values from them. The row depends
 * on code and level, so Update fetches a new one whenever a record comes in. Impact adds a second
 * table: the training row for the club's code and impact level raises the base value of the spec.
 * The upgrade check also reads the coins of GameUserData.main, so its answer can change without a
 * change to the club.
 */
using System.Globalization;
using static TeeSurge.UIUtil;

namespace TeeSurge;

/// <summary>One club, owned, rented or only for display. Clubs with equal codes are the same club.</summary>
public class GolfCustomClub
{
    const int cMaxLevel = 10, cMaxLegendLevel = 5;

    /// <summary>The table's row of this level, shared by all who hold it.</summary>
    public GolfClubSpec aGolfClubSpec { get; private set; }
    public int aLevel { get; private set; }
    public int aCardCount { get; private set; }
    public int aImpactLevel { get; private set; }
    /// <summary>None for an owned club.</summary>
    public GameNetworkProtocol.RentGolfClub? rentGolfClub { get; private set; }

    GolfCustomClub(GolfClubSpec pSpec) => aGolfClubSpec = pSpec;

    /// <summary>A club outside the inventory.</summary>
    public static GolfCustomClub? GetInstance(GolfClubSpec? pSpec) => pSpec == null ? null : new(pSpec);

    /// <inheritdoc cref="GetInstance(GolfClubSpec?)"/>
    public static GolfCustomClub? GetInstance(int pCode, int pLevel, int pCount, int pImpactLevel)
    {
        if (GolfClubSpecTable.get.GetSpec(pCode, pLevel) is { } spec) return new(spec) { aLevel = pLevel, aCardCount = pCount, aImpactLevel = pImpactLevel };
        Logger.LogError("CustomClub GetInstance GolfClubSpec is NULL!");
        return null;
    }

    /// <summary>
    /// Null ends the rental, and a rental of another code is refused and leaves the present one.
    /// Set it before GolfBags.SetClub, which sorts a club into the rented or own ones by it.
    /// </summary>
    public void SetRentGolfClub(GameNetworkProtocol.RentGolfClub? pRent)
    {
        if (pRent == null || pRent.aCode == aClubCode) rentGolfClub = pRent;
        else Logger.LogWarning("Do not match RentGolfClub Code");
    }

    /// <summary>
    /// The cap is the last level that the training table has for this code.
    /// </summary>
    public void SetImpactLevel(int pLevel) => aImpactLevel = Math.Min(pLevel, aMaxImpactLevel);

    internal void Update(GameNetworkProtocol.GolfClub pRecord)
    {
        // The code comes from the present row, so an update never turns this into another club. If
        // the table lacks the new level, the old row stays while the numbers below still change.
        aGolfClubSpec = GolfClubSpecTable.get.GetSpec(aClubCode, pRecord.aLevel) ?? aGolfClubSpec;
        (aLevel, aCardCount, aImpactLevel) = (pRecord.aLevel, pRecord.aCards, pRecord.aImpactLevel);
    }

    public GolfClubSpec.ECLUB_TYPE aClubType => (GolfClubSpec.ECLUB_TYPE)aGolfClubSpec.aClubType;
    public int aClubCode => aGolfClubSpec.aCode;
    public string aClubIconName => aGolfClubSpec.aIconCode.ToString(CultureInfo.InvariantCulture);
    public string aCategoryName => aGolfClubSpec.GetClubCategoryString();
    public string aClubName => aGolfClubSpec.GetClubNameString();

    /// <summary>
    /// Type 2 needs two names, one for each layer: code 1234 gives 1234_effect_front and
    /// 1234_effect_back. Other types than 1 and 2 have no effect.
    /// </summary>
    public List<string> aEffectNameList => aGolfClubSpec.aEffectType switch
    {
        1 => [$"{aClubCode}_effect"],
        2 => [$"{aClubCode}_effect_front", $"{aClubCode}_effect_back"],
        _ => [],
    };

    public string aClubBGName => $"slot_club_bg{Background:D2}";
    public string aClubTypeBGName => $"slot_club_bg{Background:D2}_1";
    /// <summary>
    /// The grade is written with two digits, and _1 is added at the top level only.
    /// </summary>
    public string aNewClubGradeBGName => $"ClubIcon_club_slot_gauge_icon_{(int)GetGrade():D2}{(aLevel == aMaxLevel ? "_1" : "")}";

    /// <summary>
    /// Numbered as for balls: 1 is kept for starter clubs, and the others lie one above their
    /// grade.
    /// </summary>
    int Background => aIsDefaultClub ? 1 : (int)GetGrade() + 1;

    public CLUB_GRADE GetGrade() => aGolfClubSpec.aGrade;

    public string GetGradeName() => GetGrade() switch
    {
        CLUB_GRADE.NORMAL => Words.Of("BoxDirection_ClubGrade_Normal"),
        CLUB_GRADE.RARE => Words.Of("BoxDirection_ClubGrade_Rare"),
        CLUB_GRADE.HERO => Words.Of("BoxDirection_ClubGrade_Hero"),
        CLUB_GRADE.LEGEND => Words.Of("BoxDirection_ClubGrade_Legend"),
        _ => "",
    };

    public E_GRADIENT aGuideGradient => GetGrade() switch
    {
        CLUB_GRADE.RARE => E_GRADIENT.E_GREEN,
        CLUB_GRADE.HERO => E_GRADIENT.E_PINK,
        CLUB_GRADE.LEGEND => E_GRADIENT.E_RED,
        _ => E_GRADIENT.E_BLUE,
    };

    /// <summary>
    /// Legend clubs use the same red as in aGuideGradient; the other grades have trail colours of
    /// their own.
    /// </summary>
    public E_GRADIENT aTrailGradient => GetGrade() switch
    {
        CLUB_GRADE.RARE => E_GRADIENT.E_TRAIL_GREEN,
        CLUB_GRADE.HERO => E_GRADIENT.E_TRAIL_PINK,
        CLUB_GRADE.LEGEND => E_GRADIENT.E_RED,
        _ => E_GRADIENT.E_TRAIL_BLUE,
    };

    /// <summary>A starter club.</summary>
    public bool aIsDefaultClub => aGolfClubSpec.aTour == 0;

    /// <summary>True when the inventory does not hold the club: callers ask whether it is still to be won.</summary>
    public bool aIsInvenClub => GameUserData.main.IsLockClub(aClubType, aClubCode);

    /// <summary>
    /// Legend clubs end at level 5, the other grades at 10.
    /// </summary>
    public int aMaxLevel => GetGrade() == CLUB_GRADE.LEGEND ? cMaxLegendLevel : cMaxLevel;
    public bool aIsMaxLevel => aLevel >= aMaxLevel;

    internal GolfClubSpec? aNextSpec => GolfClubSpecTable.get.GetNextClubSpec(aClubCode, aLevel);

    /// <summary>
    /// Holding 0 cards when 0 are needed does not count as enough, while 3 held with 0 needed does.
    /// Without a next row the answer is false.
    /// </summary>
    public bool aIsEnoughCard => aNextSpec is { } next && aCardCount >= next.aCardCost && (aCardCount != 0 || next.aCardCost != 0);

    /// <summary>
    /// Unlike aIsEnoughCard this also asks for the coins, and refuses starter clubs and those at
    /// their top level.
    /// </summary>
    public bool aCanUpgrade =>
        !aIsMaxLevel && !aIsDefaultClub && aNextSpec is { } next && aCardCount >= next.aCardCost && GameUserData.main.aTotalCoins >= next.aCoinCost;

    public int aMaxImpactLevel => TrainingClubSpecTable.get.GetMaxLevel(aClubCode);
    public bool aIsMaxImpactLevel => aImpactLevel >= aMaxImpactLevel;
    /// <summary>
    /// Stays at the maximum once that is reached, so there is a level to show even for a fully
    /// trained club.
    /// </summary>
    public int aNextImpactLevel => Math.Min(aImpactLevel + 1, aMaxImpactLevel);
    public string aNextImpactLevelText => aIsMaxImpactLevel ? "Lv MAX" : $"Lv {aNextImpactLevel}";

    /// <summary>
    /// The training bonus is scaled by aImpactPerSpeed before it is added; a level without a
    /// training row adds 0.
    /// </summary>
    public float GetImpactMilli() => aGolfClubSpec.aImpactMilli + (Training(aImpactLevel)?.aImpact ?? 0) * GameConfig.get.aImpactPerSpeed;

    /// <param name="pLevel">An impact level; -1 for the club's own.</param>
    public float GetImpactUI(int pLevel = -1) => aGolfClubSpec.aImpactUI + (Training(pLevel == -1 ? aImpactLevel : pLevel)?.aImpactUI ?? 0);

    /// <summary>
    /// A given level is raised by one and capped: with a maximum of 8, 3 asks for level 4 and 8
    /// stays at 8. With -1 it starts from the club's own level.
    /// </summary>
    public float GetNextImpactUI(int pLevel = -1) => GetImpactUI(pLevel == -1 ? aNextImpactLevel : Math.Min(pLevel + 1, aMaxImpactLevel));
    public float GetMaxImpactUI() => GetImpactUI(aMaxImpactLevel);

    public float GetImpactSlideValue(GolfBagInfoSlider? pBar, int pLevel = -1) => Slide(pBar, GetImpactUI(pLevel));
    public float GetNextImpactSlideValue(GolfBagInfoSlider? pBar, int pLevel = -1) => Slide(pBar, GetNextImpactUI(pLevel));
    public float GetMaxImpactSlideValue(GolfBagInfoSlider? pBar) => Slide(pBar, GetMaxImpactUI());

    TrainingClubSpec? Training(int pLevel) => TrainingClubSpecTable.get.GetSpec(aClubCode, pLevel);
    /// <summary>
    /// The bar converts the value to its own sections. Without one the value is taken as a
    /// percentage, so 45 gives 0.45.
    /// </summary>
    static float Slide(GolfBagInfoSlider? pBar, float pValue) => pBar ? pBar.GetSectionValue(pValue) : pValue / 100;
}
