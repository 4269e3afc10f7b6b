namespace TeeSurge;

/// <summary>The ball that shows the spin, and the mark on it.</summary>
public sealed class UIBallModel
{
    public Rect pointerRect = null!;
    /// <summary>Moves between button and panel; below it the node that turns, and in that the model.</summary>
    public Node ballTransRoot = null!, ballRotateRoot = null!;
    public UIStageBall ballModelRoot = null!;
}

/// <summary>Balls that lie ready.</summary>
public sealed class UIBallBasket
{
    public Animator baskitAnim = null!;
    public Node baskitModel = null!;
    public UIStageBall[] uIStageBalls = [];
}

/// <summary>How much of one direction the equipment allows.</summary>
public sealed class UIBallSpinGauge
{
    public Image rangeImg = null!;
}

/// <summary>One skill of the ball.</summary>
public sealed class BallSkillRow
{
    public Image Icon = null!;
    public Text Desc = null!, Text = null!;
    /// <summary>In place of the others where the ball lacks the skill.</summary>
    public Text Dis = null!;

    public void Show(bool pHasSkill, string pIcon, string pName, string pValue)
    {
        Icon.Sprite = Assets.Load<Sprite>(pIcon);
        Desc.Value = pHasSkill ? pName : "";
        Text.Value = pHasSkill ? pValue : "";
        Dis.Value = pHasSkill ? "" : pName;
    }
}
