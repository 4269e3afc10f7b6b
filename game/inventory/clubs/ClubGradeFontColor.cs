namespace TeeSurge;

/// <summary>The name of a club with the word for its grade, in the grade's colour.</summary>
public sealed class ClubGradeFontColor
{
    static readonly string[] sKeys = ["BoxDirection_ClubGrade_Normal", "BoxDirection_ClubGrade_Rare", "BoxDirection_ClubGrade_Hero", "BoxDirection_ClubGrade_Legend"];

    public Text vGradeText = null!, vNameText = null!;
    /// <summary>For grades 1 to 4.</summary>
    public Color[] vGradeColor = [];

    public void Init(string pName, int pGrade)
    {
        SetGrade(pGrade);
        vNameText.Value = pName;
    }

    /// <summary>Other grades than 1 to 4 have no word.</summary>
    public void SetGrade(int pGrade)
    {
        var isKnown = pGrade is >= 1 and <= 4;
        vGradeText.Value = isKnown ? Words.Of(sKeys[pGrade - 1]) : "";
        if (!isKnown) return;
        if (pGrade <= vGradeColor.Length) vGradeText.Color = vGradeColor[pGrade - 1];
    }
}
