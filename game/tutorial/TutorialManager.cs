namespace TeeSurge;

/// <summary>Knows which tutorial runs and which of its steps shows.</summary>
public class TutorialManager : Component
{
    public enum eTutorialType { None, Game, PVP, Lobby, QuestClub, ChangeClub, Wind, End }

    public static TutorialManager? _instance;

    public eTutorialType _tutorialType;
    public ViewGolfHole? _viewGolfHole;
    public bool _lowPower;

    protected override void WhenCreated() => _instance = this;

    public bool IsTutorialOn(eTutorialType tutorialType, bool checkWindTutorial) =>
        _tutorialType == tutorialType || checkWindTutorial && tutorialType == eTutorialType.Game && _tutorialType == eTutorialType.Wind;

    /// <summary>Whether any tutorial runs.</summary>
    public bool IsTutorialOn() => _tutorialType is > eTutorialType.None and < eTutorialType.End;

    public void SetViewGolfHole(ViewGolfHole viewGolfHole) => _viewGolfHole = viewGolfHole;
    public void SetPuttingInfo(bool lowPower) => _lowPower = lowPower;
    public void ClearTutorialTestEnv(bool pIsWindTutorial) { }
}
