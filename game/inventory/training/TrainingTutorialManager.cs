namespace TeeSurge;

/// <summary>Leads through the first club training.</summary>
public partial class TrainingTutorialManager : Singleton<TrainingTutorialManager>
{
    public bool mIsTutorialOn;
}
