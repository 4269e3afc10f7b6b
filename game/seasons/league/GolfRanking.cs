namespace TeeSurge;

/// <summary>The weekly league in the lobby: what opens when, and which zone of the table the player is in.</summary>
public static partial class GolfRanking
{
    public enum PromotionType { Invalid = -1, Keep, Up, Down }

    const int cLowestDivision = 1001;

    static GameLeagueData League => GameUserData.main.aLeagueData;

    public static void ShowRanking()
    {
        FrontPopupMgr.ShowRanking();
        League.SaveLatestRank(false);
    }

    /// <summary>All divisions.</summary>
    public static void ShowRankingInfo()
    {
        FrontPopupMgr.ShowRankingInfo(League.aCurrentLeagueIdStr, GameUserData.main.aProfile?.aUserInfo?.aMaxDivision ?? 0);
        League.PromotionTooltipGrade();
    }

    public static bool CheckLeagueSeasonResult() => League is { aLastLeagueIdStr: not (null or ""), aLastSeasonRank.Count: > 0 };
    /// <summary>Who hasn't won anything this week hasn't climbed: his place among those is chance.</summary>
    public static bool CheckRankUp() => League is { aCurrentLeagueIdStr: not (null or ""), aCurrentSeasonRank: { } ranking, aRankChangeType: GameLeagueData.ERankChangeType.Up }
        && ranking.Exists(ranker => ranker.aGSN == GameUserData.main.aGSN && ranker.aScore > 0);

    /// <summary>Something about the league is to be explained.</summary>
    public static bool CheckTooltip() => League.aPrefTooltipFlag > 0 || League.aPrefTooltipGrade < 1;

    /// <summary>Where the player would go if the week ended now.</summary>
    public static PromotionType GetPromotionType() => SpecOf(League.aCurrentLeagueIdStr) is { } spec && League.aCurrentSeasonRank is { } ranking ? ZoneOf(ranking, spec) : PromotionType.Invalid;

    static PromotionType ZoneOf(List<RankerProfile> pRanking, GolfLeagueSpec pSpec)
    {
        var own = GameUserData.main.aGSN;
        var index = pRanking.FindIndex(ranker => ranker.aGSN == own);
        return index < 0 ? PromotionType.Invalid : index < pSpec.aPromotion ? PromotionType.Up : index < pSpec.aKeep ? PromotionType.Keep : PromotionType.Down;
    }

    /// <summary>None without a league.</summary>
    public static GolfLeagueSpec? SpecOf(string? pLeagueId) => new LeagueId(pLeagueId) is { aSeason: not 0 } id ? GolfLeagueSpecTable.get.GetSpec(id.aDivision) : null;

    public static void SetDivisionUI(Text? pName, Image? pIcon, string? pLeagueIdStr)
    {
        if (SpecOf(pLeagueIdStr) is { } spec) SetDivisionUI(pName, pIcon, spec);
    }

    /// <summary>On a ribbon of the league's colour; without one the letters have it.</summary>
    public static void SetDivisionName(Text pName, GolfLeagueSpec pLeagueSpec)
    {
        pName.Value = Words.Of(pLeagueSpec.aNameKey);
        if (pName.Node.Parent is { } ground && ground.Get<Image>() is { } ribbon) ribbon.Sprite = Assets.Load<Sprite>(pLeagueSpec.aRibbon);
        else pName.Color = pLeagueSpec.aLightColor;
    }

    public static void SetDivisionUI(Text? pName, Image? pIcon, GolfLeagueSpec pLeagueSpec)
    {
        if (pName) SetDivisionName(pName, pLeagueSpec);
        if (pIcon) pIcon.Sprite = Assets.Load<Sprite>(pLeagueSpec.aIconName);
    }
}
