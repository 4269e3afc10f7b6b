namespace TeeSurge;

/// <summary>How a championship is played: tee, wind and arrow side by side. A tap on one says it in words, the next tap on it closes that.</summary>
public sealed class TourRule : Component
{
    const int cTee = 0, cWind = 1, cArrow = 2;
    static readonly int[] sArrows = [3, 14, 29, 50];

    /// <summary>By rule; each holds its sign and its text.</summary>
    public Node[] vTourRuleItems = [];
    /// <summary>Its tail stands over the rule, while the box stays in the middle.</summary>
    public Node vTooltipObj = null!, vTooltipBox = null!;
    public Text vTooltipText = null!;

    readonly string[] mTooltips = new string[cArrow + 1];

    protected override void WhenEnabled() => vTooltipObj.Active = false;

    public void Init(GolfTourSpec pTourSpec)
    {
        Set(cTee, TourRuleSign.Tee(pTourSpec), Words.Of("Championship_Tee", Words.Of("TourSelect_TeePosition_" + NewTourRulePopup.Tee(pTourSpec))), Words.Of($"TourSelect_Tooltip_TeePosition{pTourSpec.aRuleTee}"));
        Set(cWind, TourRuleSign.Wind(pTourSpec), Words.Of("Championship_Wind", pTourSpec.aRuleWindMin, pTourSpec.aRuleWindMax), $"{Words.Of("Stage_UI_Wind")}: {pTourSpec.aRuleWindMin}-{pTourSpec.aRuleWindMax} {Words.Of("TourSelect_Wind_Unit")}");
        Set(cArrow, TourRuleSign.Arrow(pTourSpec, sArrows), Words.Of("TourSelect_ArrowSpeed", pTourSpec.aRuleArrowSpeed), $"{Words.Of("TourSelect_Tooltip_ArrowSpeed")}+{pTourSpec.aRuleArrowSpeed}%");
        vTourRuleItems[cArrow].Active = pTourSpec.aRuleArrowSpeed != 0;
        vTooltipObj.Active = false;
    }

    void Set(int pRule, Sprite? pSign, string pText, string pTooltip)
    {
        vTourRuleItems[pRule].Child("Sign")!.Get<Image>()!.Sprite = pSign;
        vTourRuleItems[pRule].Child("Text")!.Get<Text>()!.Value = pText;
        mTooltips[pRule] = pTooltip;
    }

    public void OnClickTourRule(int pTooltip)
    {
        var isShown = vTooltipObj.Active && vTooltipText.Value == mTooltips[pTooltip];
        vTooltipObj.Active = false;
        if (isShown) return;
        vTooltipText.Value = mTooltips[pTooltip];
        vTooltipObj.Position = vTooltipObj.Position with { X = vTourRuleItems[pTooltip].Position.X };
        vTooltipBox.LocalPosition = vTooltipBox.LocalPosition with { X = -vTooltipObj.LocalPosition.X };
        vTooltipObj.Active = true;
    }
}
