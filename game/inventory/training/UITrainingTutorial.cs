/*
 * Guides a player from the lobby to the first training. Take turns the phases into steps,
 * EachFrame looks for the node each step points at, and ShowStep carries out what the tap of the
 * step before asked for, such as opening a menu or popup. How the training begins depends on the
 * last phase: Next starts it after Start, while ShowStep starts it when SecondPlace follows.
 */
namespace TeeSurge;

/// <summary>From the lobby to the first club in training, one tap for each step.</summary>
public sealed class UITrainingTutorial : GuideOverlay
{
    /// <summary>
    /// The order is that of the steps, and the number plus one names the text: Bags takes
    /// Training_Tuto_01, SecondPlace Training_Tuto_06.
    /// </summary>
    enum Phase { Bags, Ground, Place, Club, Start, SecondPlace }

    const int cAllClubs = 1, cFirstSeason = 1;

    public Text vText = null!;
    public Node vHand = null!, vToolTip = null!;

    List<Phase> mPhases = [];

    /// <summary>In the first season a pass opens the second place, and the guide tells so.</summary>
    protected override void WhenCreated()
    {
        base.WhenCreated();
        // From season 2 on SecondPlace drops out and Start becomes the last step.
        Take([.. Enum.GetValues<Phase>().Where(phase => phase != Phase.SecondPlace || NewGolfPassMgr.instance.GetSeasonId() <= cFirstSeason)]);
    }

    void Take(List<Phase> pPhases)
    {
        mPhases = pPhases;
        // One step for each phase in the same order, since EachFrame and ShowStep use one index
        // for both lists.
        vSteps = [.. pPhases.Select(phase => new GuideStep { vMargin = phase == Phase.Bags ? FEBottomButton.sGuideMargin : new(12), vPause = 0.1f, vDelay = phase == Phase.Bags ? 0 : 0.4f, vHand = vHand, vToolTip = vToolTip })];
    }

    /// <summary>What a step points at may still have to open.</summary>
    protected override void EachFrame()
    {
        // Tried in each frame until the node exists, and again if it is destroyed during the step.
        if (aStep >= 0 && !vSteps[aStep].vTarget) vSteps[aStep].vTarget = Find(mPhases[aStep])?.Rect;
    }

    /// <summary>
    /// Null means not there yet, and EachFrame asks again. Popups count only when active; the
    /// second place waits until the start popup has gone.
    /// </summary>
    [Living]
    static Node? Find(Phase pPhase) => pPhase switch
    {
        Phase.Bags => Node.Find("Canvas_02_00(Bars)/Bottom/AnimRoot/Bags"),
        Phase.Ground => Button is { } button ? button.Node : null,
        Phase.Place => Place(0) is { } place ? place.Node : null,
        Phase.Club => Node.FindAny<TrainingClubSelectPopup>() is { aActiveStatus: true } list ? list.GetCard(TrainingTutorialManager.cStarterClub) : null,
        Phase.Start => Node.FindAny<TrainingStartPopup>() is { aActiveStatus: true } start ? start.vStart : null,
        _ => Node.FindAny<TrainingStartPopup>() is not { aActiveStatus: true } && Place(1) is { } second ? second.Node : null,
    };

    static TrainingButton? Button => Node.FindAny<TrainingButton>();
    static TrainingMainSlot? Place(int pSlot) => Node.FindAny<TrainingMainPopup>() is { aActiveStatus: true } ground ? ground.vSlot[pSlot] : null;

    protected override void ShowStep(int pStep)
    {
        var phase = mPhases[pStep];
        vText.Value = Words.Of($"Training_Tuto_0{(int)phase + 1}" + (phase == Phase.Place && NewGolfPassMgr.instance.aSeasonType != SeasonType.Old ? "_SurgePass" : ""));
        // When a guard fails, nothing is done for that step. Otherwise the action prepares the
        // target: Club opens the list, and Find then points at the starter club's card in it.
        switch (phase)
        {
            case Phase.Ground when GolfFront.GetInstance() is { } front: front.StartMenu(EMainMenu.EGolfBags, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, true, 0); break;
            case Phase.Place when Button is { } button: button.OnClickTrainingOpen(); break;
            case Phase.Club when Place(0) is { } place: place.OpenSelectClubPopupForTutorial(cAllClubs); break;
            case Phase.Start when Node.FindAny<TrainingClubSelectPopup>() is { } list: list.Choose(TrainingTutorialManager.cStarterClub); break;
            // The guide still runs here and holds the lock, so the start goes through
            // StartBesideGuide.
            case Phase.SecondPlace when Node.FindAny<TrainingStartPopup>() is { aActiveStatus: true } start: start.StartBesideGuide(); break;
        }
    }

    /// <summary>The last tap is the one that begins the training.</summary>
    public override void Next()
    {
        // Must be read before base.Next, which moves aStep. Below, a negative aStep shows that the
        // guide has ended, and only then is the normal start requested.
        var isLast = aStep == vSteps.Count - 1 && mPhases[aStep] == Phase.Start;
        base.Next();
        if (isLast && aStep < 0 && Node.FindAny<TrainingStartPopup>() is { aActiveStatus: true } start) start.RequestStartTraining();
    }

    internal void SampleOfSecondPlace()
    {
        // Replaces the full list, so the guide consists of this one step.
        Take([Phase.SecondPlace]);
        Start(null);
    }
}
