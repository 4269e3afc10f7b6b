/*
 * Lists what the places of a division win, one row for each reward spec. InitList gets the specs
 * for a reward type and a division, and each row's Init looks up the box behind its reward to show
 * the counts of cards, coins and sure balls. The row keeps that box, so that OnClickReward can
 * open its details.
 */
namespace TeeSurge;

/// <summary>What each place of the final brings in a division.</summary>
public sealed class ChampionShipRewardList : Component
{
    public ListState vState = null!;

    (int Type, int Division) mShown;

    public void InitList(int pRewardType, int pDivision)
    {
        // Asked again for the same pair, the list keeps its rows and the place it was scrolled to.
        if (mShown == (pRewardType, pDivision)) return;
        mShown = (pRewardType, pDivision);
        List<ChampionShipRewardSpec> rewards = [.. ChampionShipRewardSpecTable.get.GetSpecList(pRewardType, pDivision) ?? []];
        vState.Fill(rewards, (row, reward) => row.Get<ChampionShipRewardItem>()!.Init(reward.aRanking, reward.aItemBoxID));
        // A new division begins at the top, however far the last one was scrolled.
        vState.vRows.Rect!.Position = vState.vRows.Rect.Position with { Y = 0 };
    }
}

/// <summary>A place and its bag.</summary>
public sealed class ChampionShipRewardItem : Component
{
    const int cMedals = 3;

    public Text vTextRank = null!;
    public Image vIconRank = null!, vGround = null!, vIconBox = null!;
    public Text vCards = null!, vLegend = null!, vHero = null!, vRare = null!, vCoins = null!;
    /// <summary>The pattern of a ball that is in the bag for sure.</summary>
    public Node vBall = null!;

    GolfBoxSpec? mBoxSpec;

    public void Init(int pRank, int pBoxId)
    {
        // The first three places have a medal instead of a number, so the text is emptied for
        // them; a row that is used again would otherwise keep its old number.
        vTextRank.Value = pRank > cMedals ? pRank.ToString() : "";
        vIconRank.Show(pRank <= cMedals);
        if (pRank <= cMedals) vIconRank.Sprite = Assets.Load<Sprite>($"medal_{pRank}");
        vGround.Sprite = Assets.Load<Sprite>(pRank == 1 ? "row_own" : "row");
        mBoxSpec = GolfBoxSpecTable.get.GetSpec(pBoxId);
        // Without a box the field is null as well, and OnClickReward does nothing.
        if (mBoxSpec is not { } box) return;
        if (CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } bag) vIconBox.Sprite = bag;
        foreach (var (text, count) in ((Text, int)[])[(vCards, box.aTotalCardCount), (vLegend, box.aLegendCard), (vHero, box.aHeroCard), (vRare, box.aRareCard)]) Show(text, count, count.ToString());
        Show(vCoins, box.aCoinMin, StringBuilderUtil.get.GetCoinKM(box.aCoinMin));
        // The best grade comes first; a ball without a spec counts as grade 0 and goes to the end.
        var balls = box.aGuaranteedItems.Where(item => item.aType == REWARD_TYPE.GOLFBALL).OrderByDescending(item => GolfBallSpecTable.get.GetSpec(item.aCode)?.aGrade ?? 0);
        Rows.Fill(vBall, balls, (cell, item) =>
        {
            cell.Child("Text")!.Get<Text>()!.Value = item.aCount.ToString();
            if (GolfBallSpecTable.get.GetSpecSprite(item.aCode, item.aCode.ToString()) is { } picture) cell.Child("Icon")!.Get<Image>()!.Sprite = picture;
            cell.Child("Snow").Show(ShopGolfBallSpec.IsSpecial(item.aCode));
        });

        static void Show(Text text, int count, string value)
        {
            // Hides the parent and not just the text, so that whatever stands beside a count of 0
            // goes with it.
            text.Node.Parent!.Active = count > 0;
            text.Value = value;
        }
    }

    public void OnClickReward()
    {
        if (mBoxSpec is not { } box) return;
        var popup = FrontPopupMgr.ShowBoxInfo(box.aID, Words.Of("Championship_Tab_Rewards"), null);
        // The popup may be missing, so it is checked before the event's dates are handed to it.
        if (popup) popup.SetChristmasEvent(GameConfig.get.aChristmas_Event_Championship_Opendate, GameConfig.get.aChristmas_Event_Championship_Closedate);
    }
}
