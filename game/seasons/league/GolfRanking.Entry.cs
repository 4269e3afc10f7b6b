using System.Collections;

namespace TeeSurge;

/// <summary>What the league has to tell when the lobby opens.</summary>
public static partial class GolfRanking
{
    /// <summary>The player climbs from the place that he saw last to the one that he has.</summary>
    public static IEnumerator ShowRankUp()
    {
        var league = League;
        yield return Closed(FrontPopupMgr.ShowRankingRankUp(league.aCurrentLeagueIdStr!, league.aCurrentSeasonRank!, league.aPrefRank, league.aLatestRank));
        league.SaveLatestRank(true);
    }

    /// <summary>The final table, the way into the next division, then the bag of the place.</summary>
    public static IEnumerator ShowLeagueSeasonResult()
    {
        var (league, last) = (League, League.aLastLeagueIdStr!);
        yield return Closed(FrontPopupMgr.ShowRankingSeasonResult(last, league.aLastSeasonRank!));
        var gems = league.aRewardList?.aRewardList.Where(reward => reward.aRewardType == REWARD_TYPE.GEM).Sum(reward => reward.aCount) ?? 0;
        yield return Closed(FrontPopupMgr.ShowRankingResultDivision(new LeagueId(last).aDivision, league.aCurrentDivision, league.aMaxDivision, league.aDivisionGem, league.aGemType, gems));
        if (league is { aBoxId: not 0, aRewardList: { } rewards })
        {
            var (pass, isOver) = (NewGolfPassMgr.instance, false);
            pass.AddTempPassPoint(GolfPassMgr.PassPointType.BagReward, league.aAddTierPoint);
            pass.AddTempBonusPoint(GolfPassMgr.PassPointType.BagReward, league.aAddBonusPoint);
            pass.AddTempHiddenPoint(GolfPassMgr.PassPointType.BagReward, league.aAddHiddenPoint);
            var points = BoxRewardDirection.GetPassPointData(league.aAddTierPoint + league.aAddBonusPoint + league.aAddHiddenPoint, league.aAddEventPoint);
            // The session has had the totals since it heard of the result, and may have won more.
            Rewards.Show(new GolfRewardList([points, .. rewards.aRewardList]), null, GolfBoxSpecTable.get.GetSpec(league.aBoxId)?.aBoxRating ?? 1, () => isOver = true, isAlreadyAdded: true);
            while (!isOver) yield return null;
        }
        if (league.aCurrentDivision > cLowestDivision) league.PromotionTooltipGrade();
        league.SetTooltipFlag(1);
        GameUserData.main.aProfile?.aUserInfo?.SetMaxDivision(league.aMaxDivision);
        FETopInfo.UpdateUserInfo();
    }

    internal static IEnumerator Closed(BasePopup? pPopup)
    {
        while (pPopup && pPopup.Node.Active && pPopup.aActiveStatus) yield return null;
    }
}
