namespace TeeSurge;

/// <summary>The card of a ball.</summary>
public partial class GolfBagBallItem : Component
{
    [Optional] public Image? vBallIcon, vBallBG;
    [Optional] public Text? vBallCount, vPack;
    [Optional] public Node? vSelect;
    public Color vUnknownColor = new(0x5f / 255f, 0x77 / 255f, 0xa6 / 255f, 0.6f);
    Action<GolfCustomBall>? mAction;

    public GolfCustomBall? aGolfCustomBall { get; private set; }

    public void InitBall(GolfCustomBall? pBall, int pSelectedCode, Action<GolfCustomBall>? pAction)
    {
        (aGolfCustomBall, mAction) = (pBall, pAction);
        if (pBall == null) return;
        if (vBallIcon) vBallIcon.Sprite = Assets.Load<Sprite>(pBall.aBallCode.ToString());
        if (vBallBG) vBallBG.Sprite = Assets.Load<Sprite>($"ball_card_{Math.Clamp(pBall.aGolfBallSpec.aGrade, 1, 4)}");
        if (vBallCount) vBallCount.Value = pBall.aIsDefaultBall ? Words.Of("GolfBags_BallInfo_Unlimited") : $"x{pBall.aBallCount}";
        ShowSelected(pSelectedCode);
    }

    /// <summary>As a club that is still to be found.</summary>
    public void ShowMissing(bool pIsMissing)
    {
        if (vBallIcon) vBallIcon.Color = pIsMissing ? vUnknownColor : Color.White;
        if (pIsMissing && vBallBG) vBallBG.Sprite = Assets.Load<Sprite>("panel_inset");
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
        if (aGolfCustomBall is { } ball) mAction?.Invoke(ball);
    }
}
