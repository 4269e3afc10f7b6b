/*
 * Shows the yards and the ground's name at the aim marker, with an extra line for the ball's
 * skill. The setters can be called again and again: each remembers what it last showed and skips
 * the costly part when nothing changed. New yards or a new name end in Fit, which measures both
 * texts, so the text has to be set before it.
 */
namespace TeeSurge;

/// <summary>Distance and ground at the aim marker.</summary>
public sealed class UIStageYardGauge : StageTag, IStagePanel
{
    public Text yardText = null!, textOb = null!;
    public Rect textRect = null!, obRect = null!, rectTextOB = null!;
    [Optional] public Rect? localRootS;
    public Image bgOB = null!;
    /// <summary>Room beside the ground's name.</summary>
    public float obTextBGOffset = 36;
    public Color colorTextNormal = Color.White, colorTextOB = Color.White, colorBGNormal = Color.White, colorBGOB = Color.White;
    public Image vSkillIcon = null!;
    public Text vSkillText = null!, vSkillYardText = null!;

    /// <summary>
    /// StageTag adds this to the top of the box, so with the icon on the label is held 54 units
    /// lower under the ceiling.
    /// </summary>
    protected override float Above => vSkillIcon.Node.Active ? 54 : 0;

    readonly Dictionary<int, string> mYardText = [];
    string aPreSkillIconName = "", mGround = "";
    /// <summary>
    /// No real distance has this value, so the first call of SetYard writes its text even for 0.
    /// </summary>
    int mYards = int.MinValue;

    public void SetYard(int pYards)
    {
        if (mYards == pYards) return;
        mYards = pYards;
        yardText.Value = Words.Of("DistanceYard", pYards);
        if (localRootS) localRootS.Position = localRootS.Position with { X = yardText.PreferredWidth / 100 };
        Fit();
    }

    public void SetGroundTypeInfo(string pText, bool pOutOfBounds)
    {
        // The colours come before the comparison, because the same name may arrive with another
        // out-of-bounds flag.
        textOb.Color = pOutOfBounds ? colorTextOB : colorTextNormal;
        bgOB.Color = pOutOfBounds ? colorBGOB : colorBGNormal;
        if (mGround == pText) return;
        textOb.Value = mGround = pText;
        Fit();
    }

    /// <summary>The box is as wide as its longer line.</summary>
    void Fit()
    {
        var width = MathF.Max(textOb.PreferredWidth, yardText.PreferredWidth);
        rectTextOB.Size = rectTextOB.Size with { X = width };
        // The margin counts on both sides: a text 100 wide gives a box of 172 with the offset of
        // 36.
        obRect.Size = obRect.Size with { X = width + 2 * obTextBGOffset };
    }

    /// <summary>The yards that the ball adds to the club's reach; without an icon it adds none.</summary>
    public void SetGolfBallSkill(string? pIconName, int pYards)
    {
        vSkillIcon.Node.Active = vSkillText.Node.Active = vSkillYardText.Node.Active = pIconName != null;
        if (pIconName == null) return;
        if (aPreSkillIconName != pIconName) vSkillIcon.Sprite = Assets.Load<Sprite>(aPreSkillIconName = pIconName);
        // Each number's text is built once and then reused.
        if (!mYardText.TryGetValue(pYards, out var text)) mYardText[pYards] = text = $"+{pYards}";
        vSkillText.Value = text;
    }

    public void BeginTurn(ViewGolfHole pHole) => Node.Active = false;
    public void Show(ViewGolfHole pHole, bool pShow) => Node.Active = pShow && !pHole.aPuttingShot;
}
