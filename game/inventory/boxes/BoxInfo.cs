namespace TeeSurge;

/// <summary>What is told of every bag: its picture, name and tour, its cards by grade, and its balls.</summary>
public sealed class BoxInfo : Component
{
    const int cGrades = 4;

    public Image vPicture = null!, vStage = null!, vRibbon = null!;
    public Text vName = null!, vTour = null!;
    /// <summary>Normal, rare, hero, legend, coins.</summary>
    public Text[] vCounts = [];
    public GolfBagBallItem vBall = null!;
    /// <summary>By the bag's grade.</summary>
    public Sprite[] vStages = [], vRibbons = [];

    public bool aHasSpecialBall { get; private set; }

    /// <param name="pIsGuaranteed">With the cards that the bag holds in any case.</param>
    /// <param name="pMore">What comes with the bag.</param>
    public void Show(GolfBoxSpec pBox, bool pIsGuaranteed, params GolfBoxSpec.GuaranteedItem[] pMore)
    {
        if (CommonRewardSlot.BagSprite(pBox.GetSpriteName()) is { } bag) vPicture.Sprite = bag;
        var place = Math.Clamp(pBox.aBoxRating % 10, 1, vStages.Length) - 1;
        (vStage.Sprite, vRibbon.Sprite) = (vStages[place], vRibbons[place]);
        (vName.Value, vTour.Value) = (pBox.GetBoxName(), pBox.GetTourName());
        var cards = CountCards(pBox, pIsGuaranteed);
        for (var i = 0; i < cGrades; i++) Put(vCounts[i], cards[i], $"x{cards[i]}");
        Put(vCounts[cGrades], pBox.aCoinMax, Words.Of("BoxPopup_To", Words.Of(pBox.aCoinMax)));
        List<GolfCustomBall> balls = [.. pBox.aGuaranteedItems.Concat(pMore).Where(item => item.aType == REWARD_TYPE.GOLFBALL).Select(item => GolfCustomBall.GetInstance(item.aCode, item.aCount)).OfType<GolfCustomBall>()
            .OrderByDescending(ball => ball.aGolfBallSpec.aGrade)];
        aHasSpecialBall = balls.Exists(ball => ShopGolfBallSpec.IsSpecial(ball.aBallCode));
        Rows.Fill(vBall.Node, balls, (node, ball) =>
        {
            var card = node.Get<GolfBagBallItem>()!;
            card.InitBall(ball, 0, shown => FrontPopupMgr.ShowShopBallInfoPopup(shown.aBallCode, null));
            if (card.vBallBG && ShopGolfBallSpec.IsSpecial(ball.aBallCode)) card.vBallBG.Sprite = Assets.Load<Sprite>("ball_card_winter");
        });
    }

    /// <summary>By grade. The club that the player may choose is one of them.</summary>
    internal static int[] CountCards(GolfBoxSpec pBox, bool pIsGuaranteed)
    {
        int[] cards = [pBox.aTotalCardCount - pBox.aRareCard - pBox.aHeroCard - pBox.aLegendCard, pBox.aRareCard, pBox.aHeroCard, pBox.aLegendCard];
        if (pIsGuaranteed)
            for (var grade = CLUB_GRADE.NORMAL; grade <= CLUB_GRADE.HERO; grade++) cards[(int)grade - 1] += pBox.GetGuaranteedClubCardCount(grade);
        if (GolfBagItemSelectSpecTable.GetChoice(pBox.aID)?.aSelectItemList[0] is { } choice && GolfClubSpecTable.get.GetSpec(choice.aCode, 1) is { } club) cards[(int)club.aGrade - 1] += choice.aCount;
        return cards;
    }

    /// <summary>What a bag lacks isn't named.</summary>
    internal static void Put(Text pText, int pCount, string pValue)
    {
        pText.Node.Parent!.Active = pCount > 0;
        pText.Value = pValue;
    }
}
