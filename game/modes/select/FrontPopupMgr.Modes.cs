/*
 * Opens the popups for tour rules, attempt clubs and the special shot by their prefab names; each
 * is filled only if Show returned one, so a null result leaves the call without effect.
 */
namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowTourRulePopup(GolfTourSpec tour) => Show<NewTourRulePopup>("Prefab/NewPopup/N_Popup_RulesInfo")?.Init(tour);
    public static void ShowAttemptClubs(IReadOnlyList<GolfCustomClub> clubs, GolfCustomBall? ball, bool tellsMore) => Show<AttemptClubs>("stage/events/clubs")?.Init(clubs, ball, tellsMore);
    public static void ShowAttemptClub(GolfCustomClub club)
    {
        if (Show<GolfBagSinglePopup>("stage/events/club") is { } popup) AttemptClubs.Tell(popup, club);
    }
    public static void ShowSpecialShotPopup() => Show<SpecialShotPopup>("modes/special_shot")?.Init();
}
