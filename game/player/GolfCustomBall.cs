namespace TeeSurge;

/// <summary>One kind of ball with the number held.</summary>
public class GolfCustomBall
{
    public const int cDefaultBall = 2001;

    public GolfBallSpec aGolfBallSpec { get; private init; } = null!;
    public int aBallCount { get; private set; }
    public int aBallCode => aGolfBallSpec.aCode;
    public bool aIsDefaultBall => aBallCode == cDefaultBall;

    static string SkillName(string pKey, bool pHasSkill) => LocalizingTable.get.GetLocalizingText(pHasSkill ? pKey : "UIBallChange_BallSkill_None");
    bool HasImpactSkill => aGolfBallSpec.aImpactValue > 1000;

    public string aWindSkillName => SkillName("UIBallChange_BallSkill_Wind", aGolfBallSpec.aWindGrade > 0);
    public string aWindSkillSpriteName => aGolfBallSpec.aWindGrade > 0 ? "wind_icon" : "wind_icon_dis";
    public string aWindSkillValue => $"-{aGolfBallSpec.aWindValue}%";
    public string aSpinSkillName => SkillName("UIBallChange_BallSkill_Spin", aGolfBallSpec.aSpinGrade > 0);
    public string aSpinSkillSpriteName => aGolfBallSpec.aSpinGrade > 0 ? "spin_icon" : "spin_icon_dis";
    public string aSpinSkillValue => $"+{aGolfBallSpec.aSpinValue}%";
    public string aPowerSkillName => SkillName("UIBallChange_BallSkill_Power", aGolfBallSpec.aPowerGrade > 0);
    public string aPowerSkillSpriteName => aGolfBallSpec.aPowerGrade > 0 ? "power_icon" : "power_icon_dis";
    public string aPowerSkillValue => $"+{aGolfBallSpec.aPowerValue}%";
    public string aImpactSkillName => SkillName("UIBallChange_BallSkill_Impact", HasImpactSkill);
    public string aImpactSkillSpriteName => HasImpactSkill ? "impact_icon" : "impact_icon_dis";
    public string aArrowSpeedSkillValue => $"-{aGolfBallSpec.aImpactValue % 1000 / 10}%";

    public static GolfCustomBall? GetInstance(int pBallCode, int pCount = 0) =>
        GolfBallSpecTable.get.GetSpec(pBallCode) is { } spec ? new() { aGolfBallSpec = spec, aBallCount = pCount } : null;

    public void UpdateBall(int pCount) => aBallCount = pCount;
}
