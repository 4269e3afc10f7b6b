namespace TeeSurge;

/// <summary>What the places of a season bring.</summary>
public sealed class ClanBattleRewardPopup : BasePopup
{
    public ListState vRewardList = null!;

    public void Init()
    {
        ActivePopup();
        vRewardList.Fill(ClanBattleRankRewardSpecTable.get.GetSpecList(), (row, rule) => row.Get<ClanBattleRewardListItem>()!.Init(rule));
    }

    public void Sample() => Init();
}

/// <summary>The bag of a place, or of a part of all clans.</summary>
public sealed class ClanBattleRewardListItem : Component
{
    const int cMedals = 3;

    public Text vTextRank = null!, vTextRankPercent = null!, vName = null!, vCards = null!, vCoins = null!;
    public Image vIconRank = null!, vIconBox = null!;
    ClanBattleRankRewardSpec mSpec = null!;

    public void Init(ClanBattleRankRewardSpec pRule)
    {
        mSpec = pRule;
        var isPlace = pRule.aType == RankRewardType.FIXED;
        var hasMedal = isPlace && pRule.aRanking <= cMedals;
        vIconRank.Show(hasMedal);
        if (hasMedal) vIconRank.Sprite = Assets.Load<Sprite>($"medal_{pRule.aRanking}");
        vTextRank.Value = isPlace && !hasMedal ? $"{pRule.aRanking}" : "";
        vTextRankPercent.Value = isPlace ? "" : Words.Of("Clan_Ranking_Reward_Percent", pRule.aPrevRanking + 1, pRule.aRanking);
        if (GolfBoxSpecTable.get.GetSpec(pRule.aItemBoxID) is not { } box) return;
        if (CommonRewardSlot.BagSprite(box.GetSpriteName()) is { } picture) vIconBox.Sprite = picture;
        (vName.Value, vCards.Value, vCoins.Value) = (box.GetBoxName(), $"x{box.aTotalCardCount}", StringBuilderUtil.get.GetCoinKM(box.aCoinMin));
    }

    public void OnClickReward() => FrontPopupMgr.ShowBoxInfo(mSpec.aItemBoxID, Words.Of("ClanMatch_Rewards"), null);
}
