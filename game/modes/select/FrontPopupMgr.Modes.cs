namespace TeeSurge;

public partial class FrontPopupMgr
{
    public static void ShowTourRulePopup(GolfTourSpec tour) => Show<NewTourRulePopup>("Prefab/NewPopup/N_Popup_RulesInfo")?.Init(tour);
    public static void ShowAttemptClubs(IReadOnlyList<GolfCustomClub> clubs, GolfCustomBall? ball) => Show<AttemptClubs>("stage/events/clubs")?.Init(clubs, ball);
    public static void ShowSpecialShotPopup() => Show<SpecialShotPopup>("modes/special_shot")?.Init();
}
