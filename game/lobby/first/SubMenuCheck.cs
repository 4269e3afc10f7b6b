namespace TeeSurge;

/// <summary>Whether a piece of the lobby has its time, by the player's tours, matches and trophies.</summary>
public static class SubMenuCheck
{
    public static bool ContentCheck(ContentControlSpec.E_CONTENT pContent)
    {
        if (ContentControlSpecTable.get.GetSpec((int)pContent) is not { } rule) return false;
        if (rule.aUseCheck < 1) return true;
        var user = GameUserData.main;
        var trophies = user.aProfile?.aUserInfo?.aMaxTrophies ?? 0;
        if (rule.aOpenTour >= 1 && !(GolfTourSpecTable.get.GetSpec(rule.aOpenTour) is { } tour && trophies >= tour.aTourOpenTrophy)) return false;
        if (rule.aPlayTour >= 1 && !(user.aUserTourTotalGameDic.TryGetValue(rule.aPlayTour, out var games) && games >= rule.aTourPlayCount)) return false;
        return rule.aMaxTrophy < 1 || trophies >= rule.aMaxTrophy;
    }
}
