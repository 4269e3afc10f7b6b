namespace TeeSurge;

/// <summary>What one property of a club does: a small scene, a sentence, and what little and much of it are.</summary>
public sealed class GolfBagClubStatPopup : BasePopup
{
    public enum E_STAT { E_POW, E_CONSISTENCY, E_TOP, E_BACK, E_CURL, E_GUIDE }

    readonly record struct Example(string Name, string Left, float LeftBar, string Right, float RightBar);

    static readonly Example[] sExamples =
    [
        new("Power", "190{0}", 0.05f, "230{0}", 0.7f), new("impact", "1", 0.05f, "25", 0.7f), new("TopSpin", "10", 0.1f, "70", 0.7f),
        new("BackSpin", "10", 0.1f, "70", 0.7f), new("Curl", "10", 0.1f, "50", 0.5f), new("BallGuide", "44%", 0.44f, "100%", 1),
    ];

    /// <summary>One for each property.</summary>
    public Node[] vScene = [];
    public Text vStatTitle = null!, vStatDesc = null!, vLeftText = null!, vRightText = null!;
    public GolfBagInfoSlider vLeftSlider = null!, vLeftGuideSlider = null!, vRightSlider = null!, vRightGuideSlider = null!;

    public void Init(E_STAT pStat)
    {
        var isKnown = pStat is >= E_STAT.E_POW and <= E_STAT.E_GUIDE;
        var shown = isKnown ? (int)pStat : 0;
        var example = sExamples[shown];
        vStatTitle.Value = Words.Of("GolfBags_Slide_" + example.Name);
        vStatDesc.Value = Words.Of("GolfBags_Stat_Desc_" + example.Name);
        for (var i = 0; i < vScene.Length; i++) vScene[i].Active = i == shown;
        ActivePopup();
        if (!isKnown) return;
        var yard = Words.Of("BE_BallSkill_Yard");
        (vLeftText.Value, vRightText.Value) = (string.Format(example.Left, yard), string.Format(example.Right, yard));
        var isGuide = pStat == E_STAT.E_GUIDE;
        foreach (var bar in (GolfBagInfoSlider[])[vLeftSlider, vRightSlider]) bar.Node.Active = !isGuide;
        foreach (var bar in (GolfBagInfoSlider[])[vLeftGuideSlider, vRightGuideSlider]) bar.Node.Active = isGuide;
        (isGuide ? vLeftGuideSlider : vLeftSlider).Init(1, example.LeftBar, example.LeftBar, 0, true);
        (isGuide ? vRightGuideSlider : vRightSlider).Init(1, example.RightBar, example.RightBar, 0, true);
    }

    public void Sample() => Init(E_STAT.E_POW);
}
