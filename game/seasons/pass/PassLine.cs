namespace TeeSurge;

/// <summary>A picture with a few words: a benefit of a pass, or a kind of goods that it brings.</summary>
public sealed class PassLine : Component
{
    public Image vIcon = null!;
    public Text vText = null!;

    public void Init(Sprite? pIcon, string pText) => (vIcon.Sprite, vText.Value) = (pIcon, pText);

    /// <summary>What a pass does besides its gifts, a line each.</summary>
    public static void ShowBenefits(PassLine[] pLines, PassSpec pPass)
    {
        // That the season pass also starts the next bag, no row of the table says.
        List<(string Picture, string Text)> benefits = pPass.aID is 3 or 5 ? [("bag_3", Words.Of("SurgePass_Benefit_Golfbag_Autounlock"))] : [];
        foreach (var id in (int[])[pPass.aPassBuffID1, pPass.aPassBuffID2])
            if (PassBuffSpecTable.get.GetSpec(id) is { } buff) benefits.Add((buff.aBuffImage, PassPurchasePopup.GetBenefitText(pPass.aID, buff)));
        for (var i = 0; i < pLines.Length; i++)
        {
            pLines[i].Node.Active = i < benefits.Count;
            if (i < benefits.Count) pLines[i].Init(Assets.Load<Sprite>(benefits[i].Picture), benefits[i].Text);
        }
    }
}
