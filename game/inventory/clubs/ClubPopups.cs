namespace TeeSurge;

/// <summary>Where a tap on a club's card leads.</summary>
public static class ClubPopups
{
    /// <summary>The club in the bag shows itself in full, any other one beside that of the bag.</summary>
    /// <param name="update">After a change: false to draw anew, true to close as well.</param>
    /// <param name="start">The popup stands: what lies below may hide.</param>
    /// <param name="end">It closes: what lies below comes back.</param>
    /// <param name="recommended">The one that is worth growing.</param>
    public static void Open(GolfCustomClub club, bool training = false, Action<bool>? update = null, Action? start = null, Action? end = null, GolfCustomClub? recommended = null)
    {
        var user = GameUserData.main;
        if (user.HasCurrentGolfBagClub(club.aClubType, club.aClubCode)) FrontPopupMgr.Show_Popup_Club_Select(club, false, false, update, start, end, training);
        else if (user.GetCurrentGolfBag()?.GetClub(club.aClubType) is { } mine) FrontPopupMgr.Show_Popup_Club_Compare(mine, club, false, update, start, end, recommended, training);
        else Logger.LogError("Golfbags is null!");
    }
}
