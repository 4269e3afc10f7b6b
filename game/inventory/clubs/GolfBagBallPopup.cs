using System.Collections;

namespace TeeSurge;

/// <summary>The player's balls: a tap shows one in full, the button takes it into the bag.</summary>
public sealed class GolfBagBallPopup : BasePopup
{
    const int cInRow = 4;
    public static readonly string[] sGrounds = ["panel_night", "panel_sky", "panel_violet", "panel_sun"];

    public Image vStage = null!;
    public TurningBall vBall = null!;
    public Text vCount = null!, vName = null!;
    /// <summary>Wind, power, spin, arrow.</summary>
    public List<Text> vSkills = [];
    public List<GolfBagBallItem> vBalls = [];
    /// <summary>Parallel to <see cref="vBalls"/>.</summary>
    public List<Text> vNames = [];
    /// <inheritdoc cref="vNames"/>
    public List<Node> vInBag = [];
    /// <summary>Of four balls each.</summary>
    public List<Node> vRows = [];
    public ScrollView vScroll = null!;
    public NewUIButton vChoose = null!, vMore = null!;

    Action<GolfCustomBall>? mSelect;
    GolfCustomBall? mShown;

    public void Init(Action<GolfCustomBall>? pSelect)
    {
        mSelect = pSelect;
        mShown = GameUserData.main.aSelectedBall;
        ShowBalls();
        ActivePopup();
        Run(ScrollToChosen());
    }

    /// <summary>Two rows are seen without scrolling; how long the list is counts from the next frame on.</summary>
    IEnumerator ScrollToChosen()
    {
        yield return Wait.FrameEnd;
        var rows = vRows.Count(row => row.Active);
        var row = vBalls.FindIndex(card => card.aGolfCustomBall?.aBallCode == mShown?.aBallCode) / cInRow;
        vScroll.Normalized = new(0, row < 2 ? 1 : 1 - (row - 1f) / (rows - 2));
    }

    void ShowBalls()
    {
        var user = GameUserData.main;
        var balls = GameUserData.main.aGolfInven.GetKnownBallList();
        for (var i = 0; i < vRows.Count; i++) vRows[i].Active = i * cInRow < balls.Count;
        for (var i = 0; i < vBalls.Count; i++)
        {
            var ball = i < balls.Count ? balls[i] : null;
            vBalls[i].Node.Parent!.Active = ball != null;
            if (ball == null) continue;
            vBalls[i].InitBall(ball, mShown?.aBallCode ?? 0, Look);
            vBalls[i].ShowEmpty(!ball.aIsPlayable);
            vNames[i].Value = ball.aBallName;
            vInBag[i].Active = ball.aBallCode == user.aSelectedBall?.aBallCode;
        }
        if (mShown is { } shown) ShowBall(shown);
    }

    void ShowBall(GolfCustomBall pBall)
    {
        vStage.Sprite = Assets.Load<Sprite>(sGrounds[Math.Clamp(pBall.aGolfBallSpec.aGrade, 1, 4) - 1]);
        vBall.Show(pBall.aBallCode);
        vCount.Value = pBall.aIsDefaultBall ? pBall.aDefaultBallCountText : pBall.aBallCountText;
        vName.Value = pBall.aBallName;
        var skills = SkillsOf(pBall);
        for (var i = 0; i < vSkills.Count; i++) vSkills[i].Value = skills[i];
        ShowChoice(vChoose, pBall.aBallCode, pBall.aIsPlayable);
        vMore.SetButtonActive(ShopGolfBallSpecTable.get.IsOnSale(pBall.aBallCode), true);
    }

    /// <summary>The ball in use can't be taken once more.</summary>
    public static void ShowChoice(NewUIButton pButton, int pBall, bool pCanPlay)
    {
        var isInBag = GameUserData.main.aSelectedBall?.aBallCode == pBall;
        pButton.SetButtonActive(pCanPlay && !isInBag, true);
        pButton.vText!.Value = Words.Of(isInBag ? "GolfBags_Selected_Button" : "GolfBags_Select_Button");
    }

    /// <summary>Wind, power, spin, arrow.</summary>
    public static string[] SkillsOf(GolfCustomBall pBall)
    {
        var spec = pBall.aGolfBallSpec;
        return
        [
            spec.aWindGrade >= 1 ? pBall.aWindSkillValue : "-", spec.aPowerGrade >= 1 ? pBall.aPowerSkillValue : "-",
            spec.aSpinGrade >= 1 ? pBall.aSpinSkillValue : "-", pBall.aHasArrowSkill ? pBall.aArrowSpeedSkillValue : "-",
        ];
    }

    void Look(GolfCustomBall pBall)
    {
        mShown = pBall;
        ShowBalls();
    }

    public void OnClickChoose()
    {
        if (mShown is not { } ball || !ball.aIsPlayable) return;
        GameUserData.main.SetSelectBall(ball);
        GameUserData.main.SetMatchBall(ball);
        mSelect?.Invoke(ball);
        OnClickClose();
    }

    /// <summary>The list stays, and counts anew when the golfer comes back to it.</summary>
    public void OnClickMore()
    {
        if (mShown is { } ball && ShopGolfBallSpecTable.get.IsOnSale(ball.aBallCode)) FrontPopupMgr.ShowBallBuyPopupOverList(ball.aBallCode);
    }

    public void Recount()
    {
        if (!aActiveStatus) return;
        mShown = GameUserData.main.aGolfInven.GetKnownBallList().Find(ball => ball.aBallCode == mShown?.aBallCode) ?? mShown;
        ShowBalls();
    }
}
