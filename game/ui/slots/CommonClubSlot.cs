/*
 * Shows a club's cards in two depths, both through Show, which looks up the spec, writes the count
 * and stores aGrade. Init stops there; InitNew also fills vClub, the count's colour and
 * background, and the grade effects, which depend on the aGrade that Show has just set.
 */
namespace TeeSurge;

/// <summary>Shows a number of cards of one club.</summary>
public sealed class CommonClubSlot : GradeEffectSlot
{
    public GolfBagItem vClub = null!;
    public Text vCount = null!;
    [Optional] public Image? vCountBG, vClubBGLineEffect, vClubBGLineLight, vClubBGGetEffect, vClubBGGetLight,
        vClubBGLineLegendEffect, vClubBGLineLegendLight, vClubBGGetLegendEffect, vClubBGGetLegendLight;
    [Optional] public SlotColorScriptableObj? vSlotColor;

    public CLUB_GRADE aGrade { get; private set; }

    public void Init(int pClubCode, int pCount) => Show(pClubCode, pCount);

    public void InitNew(int pClubCode, int pCount)
    {
        // Show comes first and has already written count and grade when no club can be made from
        // the spec; the rest is then left alone.
        if (Show(pClubCode, pCount) is not { } spec || GolfCustomClub.GetInstance(spec) is not { } club) return;
        vClub.InitClub(club, false, true, false, null, GOLFBAG_CLUB_TYPE.MINE);
        vClub.ShowUpgradeArrow(false);
        if (vSlotColor != null) vCount.Color = vSlotColor.GetBallCountColor((int)aGrade);
        // Only backgrounds 1 to 4 are asked for: grade 0 takes bg01 and grade 5 takes bg04.
        var background = $"ClubBallIcon_slot_count_bg0{Math.Clamp((int)aGrade, 1, 4)}";
        if (vCountBG && AssetBundleMgr.get.LoadAtlas("Atlas_Ball_1", AssetBundleMgr.ATLAS_CATEGORY.BALL)?.GetSprite(background) is { } sprite) vCountBG.Sprite = sprite;
        ShowGrade(aGrade == CLUB_GRADE.LEGEND, [vClubBGLineEffect, vClubBGLineLight, vClubBGGetEffect, vClubBGGetLight],
            [vClubBGLineLegendEffect, vClubBGLineLegendLight, vClubBGGetLegendEffect, vClubBGGetLegendLight]);
    }

    /// <summary>
    /// Takes the spec at level 1. For an unknown club it returns null, and aGrade and the count
    /// keep their former values.
    /// </summary>
    GolfClubSpec? Show(int pClubCode, int pCount)
    {
        if (GolfClubSpecTable.get.GetSpec(pClubCode, 1) is not { } spec)
        {
            Logger.LogError("CommonClubSlot, Cannot get club spec : " + pClubCode);
            return null;
        }
        vCount.Value = Words.Of("Quest_Reward_Club", pCount);
        aGrade = spec.aGrade;
        return spec;
    }
}
