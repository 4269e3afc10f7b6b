namespace TeeSurge;

/// <summary>Leads a golfer of the second tour through the first training of a club, once.</summary>
public partial class TrainingTutorialManager : Singleton<TrainingTutorialManager>
{
    const string cDone = "training_tutorial";
    public const int cStarterClub = 1101;
    const int cLeastTour = 2;

    UITrainingTutorial? mGuide;

    /// <summary>A guide whose scene was left has ended, too.</summary>
    public bool mIsTutorialOn => mGuide;

    static GameUserData User => GameUserData.main;

    public static bool IsDone => SeenOnce.Is(cDone);

    /// <summary>Whoever has found the way by himself needs no guide any more.</summary>
    public bool CanShowTutorial()
    {
        if (TutorialHooks.IsAny || User.aMaxTour < cLeastTour || IsDone) return false;
        if (!User.aTraining.HasState(Training.TrainingState.Training) && !User.aTraining.HasState(Training.TrainingState.Complete))
        {
            if (User.aGolfInven.GetClub(cStarterClub) is not { } club) return false;
            if (club.aImpactLevel < 1 && !GolfPassMgr.main.IsActivePass2()) return true;
        }
        SeenOnce.Mark(cDone);
        return false;
    }

    /// <returns>Whether it runs now.</returns>
    public bool CheckTutorialStart()
    {
        if (mIsTutorialOn || FrontPopupMgr.aShowsAnything || !CanShowTutorial() || FrontPopupMgr.aPopupRoot is not { Parent: { } layer }) return false;
        if (Layouts.Create("Prefab/UI/N_TrainingTutorialMask", layer) is not { } node || node.Get<UITrainingTutorial>() is not { } guide) return false;
        mGuide = guide;
        SeenOnce.Mark(cDone);
        guide.Start(() =>
        {
            mGuide = null;
            EngineObject.Destroy(guide.Node);
        });
        return true;
    }
}
