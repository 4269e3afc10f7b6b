/*
 * Lists the bags that a clan battle season brings. The popup fills its list from
 * ClanBattleRankRewardSpecTable, and ClanBattleRewardListItem turns one rule into a place or
 * percentage, a bag and its contents. The row remembers the bag's id so that a click can open its
 * details.
 */
namespace TeeSurge;

/// <summary>What the places of a season bring.</summary>
public sealed class ClanBattleRewardPopup : BasePopup
{
    public ListState vRewardList = null!;
    [Optional] public BtnTooltipChristmasEvent? vBtnTooltipChristmasEvent;

    public void Init()
    {
        ActivePopup();
        ClanHoliday.Show(vBtnTooltipChristmasEvent, 2);
        vRewardList.Fill(ClanBattleRankRewardSpecTable.get.GetSpecList(), (row, rule) => row.Get<ClanBattleRewardListItem>()!.Init(rule));
    }

    public void Sample()
    {
        // Has to come first, since Init reads the table that this fills.
        ClanBattleSamples.LoadRewards();
        Init();
    }
}

/// <summary>The bag of a place, or of a part of all clans.</summary>
public sealed class ClanBattleRewardListItem : Component
{
    const int cMedals = 3;

    public Text vTextRank = null!, vTextRankPercent = null!, vName = null!;
    public Image vIconRank = null!, vIconBox = null!;
    /// <summary>What the bag holds for sure.</summary>
    public Node[] vCounts = [];
    int mBox;

    public void Init(ClanBattleRankRewardSpec pRule)
    {
        var isPlace = pRule.aType == RankRewardType.FIXED;
        // Places 1 to 3 show a medal picture, while place 4 is written as a number.
        var hasMedal = isPlace && pRule.aRanking <= cMedals;
        vIconRank.Show(hasMedal);
        if (hasMedal) vIconRank.Sprite = Assets.Load<Sprite>($"medal_{pRule.aRanking}");
        vTextRank.Value = isPlace && !hasMedal ? $"{pRule.aRanking}" : "";
        // The range begins just after the previous rule: aPrevRanking 10 and aRanking 30 give 11
        // to 30.
        vTextRankPercent.Value = isPlace ? "" : Words.Of("Clan_Ranking_Reward_Percent", pRule.aPrevRanking + 1, pRule.aRanking);
        // The bag depends on the player's aMaxTour as well as on the rule. If none is found, the
        // row ends with only its place set.
        if (ClanRules.BattleBag(pRule.aItemBoxID, GameUserData.main.aMaxTour) is not { } box) return;
        mBox = box.aID;
        if (CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } picture) vIconBox.Sprite = picture;
        vName.Value = box.GetBoxName();
        var contents = Contents(box).ToList();
        for (var i = 0; i < vCounts.Length; i++)
        {
            // Slots without content are hidden, and content beyond the last slot isn't shown, so
            // the order in which Contents yields decides what is left out.
            vCounts[i].Active = i < contents.Count;
            if (i < contents.Count) (vCounts[i].Child("Icon")!.Get<Image>()!.Sprite, vCounts[i].Child("Text")!.Get<Text>()!.Value) = contents[i];
        }
    }

    /// <summary>All cards, the rarer ones among them, balls and coins.</summary>
    static IEnumerable<(Sprite? Picture, string Count)> Contents(GolfBoxSpec pBox)
    {
        // The count of the first item to choose, or 0 without such a choice. It is shown as card_4
        // only when the bag has no aLegendCard of its own.
        var chosen = GolfBagItemSelectSpecTable.get.GetSpec(pBox.aItemSelectID)?.aSelectItemList[0].aCount ?? 0;
        (string Picture, int Count)[] cards = [("cards", pBox.aTotalCardCount), ("card_4", pBox.aLegendCard > 0 ? pBox.aLegendCard : chosen), ("card_3", pBox.aHeroCard), ("card_2", pBox.aRareCard)];
        foreach (var (picture, count) in cards)
            if (count > 0) yield return (Assets.Load<Sprite>(picture), $"{count}");
        // The best grade comes first; a ball that the table doesn't know has no grade and goes
        // last.
        foreach (var ball in pBox.aGuaranteedItems.Where(item => item.aType == GameNetworkProtocol.REWARD_TYPE.GOLFBALL).OrderByDescending(item => GolfBallSpecTable.get.GetSpec(item.aCode)?.aGrade))
            yield return (GolfBallSpecTable.get.GetSpecSprite(ball.aCode, $"{ball.aCode}"), $"{ball.aCount}");
        if (pBox.aCoinMin > 0) yield return (Assets.Load<Sprite>("coin"), StringBuilderUtil.get.GetCoinKM(pBox.aCoinMin));
    }

    public void OnClickReward() => ClanHoliday.Show(FrontPopupMgr.ShowBoxInfo(mBox, Words.Of("ClanMatch_Rewards"), null));
}
