/*
 * Shows one ball with its picture, grade, count and selection mark, and passes a click on to the
 * owner's action. InitBall stores ball and action first, since ShowSelected and OnClickBall read
 * them later. Parts marked Optional may be missing, so each is tested before use.
 */
namespace TeeSurge;

/// <summary>The card of a ball.</summary>
public partial class GolfBagBallItem : Component
{
    [Optional] public Image? vBallIcon, vBallBG;
    [Optional] public Text? vBallCount, vPack;
    [Optional] public Node? vSelect;
    static readonly Color sDark = new(0.5f, 0.54f, 0.64f);

    Action<GolfCustomBall>? mAction;

    public GolfCustomBall? aGolfCustomBall { get; private set; }

    public void InitBall(GolfCustomBall? pBall, int pSelectedCode, Action<GolfCustomBall>? pAction)
    {
        (aGolfCustomBall, mAction) = (pBall, pAction);
        // A card without an action can't be pressed.
        if (Node.Get<BaseButton>() is { } button) button.Enabled = pAction != null;
        // Without a ball the pictures and texts stay as they were.
        if (pBall == null) return;
        if (vBallIcon) vBallIcon.Sprite = Assets.Load<Sprite>(pBall.aBallCode.ToString());
        // Grades outside 1 to 4 take the nearest background: 6 gives ball_card_4.
        if (vBallBG) vBallBG.Sprite = Assets.Load<Sprite>($"ball_card_{Math.Clamp(pBall.aGolfBallSpec.aGrade, 1, 4)}");
        if (vBallCount) vBallCount.Value = pBall.aIsDefaultBall ? Words.Of("GolfBags_BallInfo_Unlimited") : $"x{pBall.aBallCount}";
        ShowSelected(pSelectedCode);
    }

    /// <summary>There are none of them.</summary>
    public void ShowEmpty(bool pIsEmpty)
    {
        if (vBallIcon) vBallIcon.Color = pIsEmpty ? sDark : Color.White;
        if (vBallBG) vBallBG.Color = pIsEmpty ? sDark : Color.White;
    }

    public void ShowSelected(int pCode)
    {
        if (vSelect) vSelect.Active = aGolfCustomBall is { } ball && ball.aBallCode == pCode;
    }

    public void SetGolfBagUICategory(bool pWithName)
    {
        if (vPack) vPack.Value = pWithName ? Words.Of("GolfBags_Tab_Balls") : "";
    }

    public void OnClickBall()
    {
        // A card without a ball ignores the click.
        if (aGolfCustomBall is { } ball) mAction?.Invoke(ball);
    }
}
