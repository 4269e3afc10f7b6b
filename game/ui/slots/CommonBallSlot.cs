/*
 * Looks up the ball by its code and fills the texts, grade effects and pictures of the slot from
 * it. The ball's icon and count background come from the atlas that its spec names, the category
 * and slot backgrounds from vSlotAtlas. An unknown ball is logged and changes nothing.
 */
namespace TeeSurge;

/// <summary>Shows a number of balls of one kind.</summary>
public sealed class CommonBallSlot : GradeEffectSlot
{
    [Optional] public Text? vCategoryBall;
    public Text vBallName = null!, vTotal = null!;
    public Image vIcon = null!;
    [Optional] public Image? vCategoryBG, vBallCountBG, vBG, vBallBGLineEffect, vBallBGLineLight, vBallBGGetEffect, vBallBGGetLight,
        vBallBGLineLegendEffect, vBallBGLineLegendLight, vBallBGGetLegendEffect, vBallBGGetLegendLight;
    public SpriteAtlas? vSlotAtlas = new("Common");
    [Optional] public SlotColorScriptableObj? vSlotColor;

    public void Init(int pBallCode, int pCount)
    {
        if (GolfCustomBall.GetInstance(pBallCode, pCount) is not { } ball)
        {
            Logger.LogError("CommonBallSlot, Cannot get ball spec : " + pBallCode);
            return;
        }
        if (vCategoryBall) vCategoryBall.Value = Words.Of("GolfBags_Tab_Balls");
        vBallName.Value = ball.aBallName;
        vTotal.Node.Active = true;
        vTotal.Value = $"X{pCount}";
        var grade = ball.aGolfBallSpec.aGrade;
        // Without a colour table the texts keep the colours they have.
        if (vSlotColor != null) (vBallName.Color, vTotal.Color) = (vSlotColor.GetBallNameColor(grade), vSlotColor.GetBallCountColor(grade));
        // Both sets of effect images are handed over along with the flag, so that ShowGrade can
        // tell the legendary set from the ordinary one.
        ShowGrade(grade == (int)CLUB_GRADE.LEGEND, [vBallBGLineEffect, vBallBGLineLight, vBallBGGetEffect, vBallBGGetLight],
            [vBallBGLineLegendEffect, vBallBGLineLegendLight, vBallBGGetLegendEffect, vBallBGGetLegendLight]);
        if (AssetBundleMgr.get.LoadAtlas(ball.aGolfBallSpec.aAtlasName, AssetBundleMgr.ATLAS_CATEGORY.BALL) is { } atlas)
        {
            // The icon's sprite is named after the ball's code: ball 1201 takes the sprite "1201".
            Put(vIcon, atlas, pBallCode.ToString());
            Put(vBallCountBG, atlas, ball.aBallCountBGName);
        }
        if (vSlotAtlas == null) return;
        Put(vCategoryBG, vSlotAtlas, ball.aBallTypeBGName);
        Put(vBG, vSlotAtlas, ball.aBallBGName);
    }

    /// <summary>
    /// Leaves the image as it is when the layout has none or the atlas lacks the sprite, so a
    /// reused slot keeps its former picture.
    /// </summary>
    static void Put(Image? pImage, SpriteAtlas pAtlas, string pName)
    {
        if (pImage && pAtlas.GetSprite(pName) is { } sprite) pImage.Sprite = sprite;
    }
}
