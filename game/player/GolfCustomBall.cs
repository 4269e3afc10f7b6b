/*
 * Joins a ball's row in the spec table with the number held, and derives from both what screens
 * show: names, sprites, skill texts and packs. Balls are made through GetInstance, which gives
 * null for a code without a row, so aGolfBallSpec can be relied on afterwards. Only the count
 * changes later, through UpdateBall; the rest is computed on each read and follows it at once.
 */
using System.Globalization;

namespace TeeSurge;

/// <summary>One kind of ball with the number held.</summary>
public class GolfCustomBall
{
    /// <summary>Everyone has it, without limit.</summary>
    public const int cDefaultBall = 2001;
    /// <summary>Balls beyond come with events.</summary>
    public const int cLastShopBall = 2007;

    // The table holds arrow speeds in thousandths of the usual one.
    const int cUsualArrowSpeed = 1000;

    public GolfBallSpec aGolfBallSpec { get; }
    public int aBallCount { get; private set; }

    GolfCustomBall(GolfBallSpec pSpec, int pCount) => (aGolfBallSpec, aBallCount) = (pSpec, pCount);

    /// <summary>A ball outside the inventory; none for an unknown code.</summary>
    public static GolfCustomBall? GetInstance(int pBallCode, int pCount = 0) =>
        GolfBallSpecTable.get.GetSpec(pBallCode) is { } spec ? new(spec, pCount) : null;

    public void UpdateBall(int pCount) => aBallCount = pCount;

    public int aBallCode => aGolfBallSpec.aCode;
    public string aBallName => aGolfBallSpec.GetBallNameString();
    /// <summary>Also the name of its model.</summary>
    public string aBallImgName => aBallCode.ToString(CultureInfo.InvariantCulture);
    public bool aIsDefaultBall => aBallCode == cDefaultBall;
    /// <summary>The usual ball never runs out.</summary>
    public bool aIsPlayable => aIsDefaultBall || aBallCount > 0;
    public bool aIsEventBall => aBallCode > cLastShopBall;
    public bool aIsCanBuy => aGolfBallSpec.aGetType == 1;

    public string aBallCountText => $"x{aBallCount}";
    public string aDefaultBallCountText => Words.Of("GolfBags_BallInfo_Unlimited");
    /// <summary>
    /// Counts the packs behind the one in use. With packs of 6, 14 balls leave 2 in use and 2
    /// packs; 12 balls leave a full 6 in use and 1 pack; 0 balls give 0 for both.
    /// </summary>
    public int aPackCount => (aBallCount - aRemainBallCount) / PackSize;

    /// <summary>Balls of the pack that is in use; a full one counts as in use.</summary>
    public int aRemainBallCount => aBallCount == 0 ? 0 : aBallCount % PackSize is > 0 and var rest ? rest : PackSize;

    /// <summary>
    /// At least 1, as the pack counts divide by it.
    /// </summary>
    static int PackSize => Math.Max(1, GameConfig.get.aBallPack);

    public string aBallBGName => $"slot_club_bg{Background:D2}";
    public string aBallTypeBGName => $"slot_club_bg{Background:D2}_1";
    /// <summary>
    /// The name has room for a single digit, so grades outside 1 to 4 take the nearest background.
    /// </summary>
    public string aBallCountBGName => $"ClubBallIcon_slot_count_bg0{Math.Clamp(aGolfBallSpec.aGrade, 1, 4)}";

    /// <summary>
    /// Background 1 is kept for the default ball, so the others start one higher: grade 3 gives
    /// slot_club_bg04.
    /// </summary>
    int Background => aIsDefaultBall ? 1 : aGolfBallSpec.aGrade + 1;

    bool HasPower => aGolfBallSpec.aPowerGrade >= 1;
    bool HasWind => aGolfBallSpec.aWindGrade >= 1;
    bool HasSpin => aGolfBallSpec.aSpinGrade >= 1;
    /// <summary>
    /// Exactly 1000 is the usual speed and counts as no skill.
    /// </summary>
    public bool aHasArrowSkill => aGolfBallSpec.aImpactValue > cUsualArrowSpeed;

    public string aPowerSkillName => SkillName(HasPower, "Power");
    public string aPowerSkillValue => $"+{aGolfBallSpec.aPowerValue}%";
    public string aPowerSkillSpriteName => SkillIcon(HasPower, "power_icon");
    public string aWindSkillName => SkillName(HasWind, "Wind");
    public string aWindSkillValue => $"-{aGolfBallSpec.aWindValue}%";
    public string aWindSkillSpriteName => SkillIcon(HasWind, "wind_icon");
    public string aSpinSkillName => SkillName(HasSpin, "Spin");
    public string aSpinSkillValue => $"+{aGolfBallSpec.aSpinValue}%";
    public string aSpinSkillSpriteName => SkillIcon(HasSpin, "spin_icon");
    public string aImpactSkillName => SkillName(aHasArrowSkill, "ArrowSpeed");
    /// <summary>
    /// The remainder is in thousandths, so a tenth of it is the percentage: 1125 leaves 125 and
    /// shows -12.5%. The invariant culture keeps the decimal point in every language.
    /// </summary>
    public string aArrowSpeedSkillValue => string.Create(CultureInfo.InvariantCulture, $"-{aGolfBallSpec.aImpactValue % cUsualArrowSpeed / 10f}%");
    public string aImpactSkillSpriteName => SkillIcon(aHasArrowSkill, "impact_icon");

    static string SkillName(bool pHas, string pSkill) => Words.Of(pHas ? "UIBallChange_BallSkill_Tooltip_" + pSkill : "UIBallChange_BallSkill_None");
    /// <summary>
    /// A missing skill keeps its place with the icon's _dis variant, as SkillName does with a
    /// common text.
    /// </summary>
    static string SkillIcon(bool pHas, string pIcon) => pHas ? pIcon : pIcon + "_dis";
}
