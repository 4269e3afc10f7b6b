namespace TeeSurge;

/// <summary>One look of the arrow, of either generation.</summary>
public abstract class UIArrowLook
{
    public Node vUIRoot = null!;
    /// <summary>The place beside which the grade is shown.</summary>
    public Node vCheckAim_Obj = null!;
    [Optional] public Animator? vAnim;
    /// <summary>A ring that grows after each pass through the middle.</summary>
    [Optional] public Node? vPerfectEffect_Obj;
    public Vector3 vPerfectEffectStartScale = Vector3.One, vPerfectEffectEndScale = new(4);
    public float vTestGood = 0.082f;

    public void SetActiveUI(bool pOn) => vUIRoot.Active = pOn;

    public void Show(bool pOn)
    {
        if (vAnim) vAnim.Set("ShowAction", pOn);
    }

    /// <param name="pRange">Degrees to both sides.</param>
    /// <param name="pDirection">1 to the right, else -1.</param>
    public abstract void Turn(float pDegree, float pRange, int pDirection);
}

/// <summary>An arrow that stands over the ground and swings.</summary>
public sealed class UIArrowInfoNewVer2 : UIArrowLook
{
    const int cSpecialClub = 2;

    /// <summary>The part that swings.</summary>
    public Node vArrowTr = null!;
    /// <summary>The arrow, and on it the club.</summary>
    [Optional] public SpriteView? vArrowRenderer, vClubRenderer;
    /// <summary>Around the arrow of a hero's club, and of a legend's.</summary>
    public List<Node> vClubGradeEffects = [];

    public void SetArrowClub(GolfCustomClub pClub)
    {
        var special = pClub.aGolfClubSpec.aClubKind == cSpecialClub;
        var grade = special ? CLUB_GRADE.LEGEND : pClub.aIsDefaultClub ? CLUB_GRADE.NONE : pClub.GetGrade();
        if (vArrowRenderer) vArrowRenderer.Sprite = Assets.Load<Sprite>($"aim_arrow_{(int)grade}");
        if (vClubRenderer) vClubRenderer.Sprite = Assets.Load<Sprite>(pClub.aClubIconName);
        for (var i = 0; i < vClubGradeEffects.Count; i++) vClubGradeEffects[i].Active = grade == CLUB_GRADE.HERO + i;
    }

    public override void Turn(float pDegree, float pRange, int pDirection) => vArrowTr.LocalAngles = new(0, pDegree, 0);
}

/// <summary>The first generation: a flat scale and an arrow over it. Both lie still, and their shader moves the arrow.</summary>
public sealed class UIArrowInfoNew : UIArrowLook
{
    /// <summary>What the shader takes for one degree.</summary>
    public const float cPerDegree = 0.0082f;

    public MeshView vUI = null!, vArrow = null!;
    [Optional] public Node? vOverPowerCross;

    public override void Turn(float pDegree, float pRange, int pDirection)
    {
        foreach (var view in (ReadOnlySpan<MeshView>)[vUI, vArrow])
        {
            view.Own.Set("_ArrowPos", cPerDegree * Math.Clamp(pDegree, -pRange, pRange));
            view.Own.Set("_ArrowDir", (float)pDirection);
            view.Own.Set("_RangeDiv", 2 * cPerDegree * pRange);
        }
    }
}
