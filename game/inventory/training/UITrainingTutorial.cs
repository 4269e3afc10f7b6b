namespace TeeSurge;

/// <summary>From the lobby to the first club in training, one tap for each step.</summary>
public sealed class UITrainingTutorial : GuideOverlay
{
    enum Phase { Bags, Ground, Place, Club, Start }

    const int cAllClubs = 1;

    public Text vText = null!;
    public Node vHand = null!, vToolTip = null!;

    protected override void WhenCreated()
    {
        base.WhenCreated();
        vSteps = [.. Enum.GetValues<Phase>().Select(phase => new GuideStep { vMargin = new(12), vPause = 0.1f, vDelay = phase == Phase.Bags ? 0 : 0.4f, vHand = vHand, vToolTip = vToolTip })];
    }

    /// <summary>What a step points at may still have to open.</summary>
    protected override void EachFrame()
    {
        if (aStep >= 0 && !vSteps[aStep].vTarget) vSteps[aStep].vTarget = Find((Phase)aStep)?.Rect;
    }

    [Living]
    static Node? Find(Phase pPhase) => pPhase switch
    {
        Phase.Bags => Node.Find("Canvas_02_00(Bars)/Bottom/AnimRoot/Bags"),
        Phase.Ground => Button is { } button ? button.Node : null,
        Phase.Place => Place is { } place ? place.Node : null,
        Phase.Club => Node.FindAny<TrainingClubSelectPopup>() is { aActiveStatus: true } list ? list.GetCard(TrainingTutorialManager.cStarterClub) : null,
        _ => Node.FindAny<TrainingStartPopup>() is { aActiveStatus: true } start ? start.vStart : null,
    };

    static TrainingButton? Button => Node.FindAny<TrainingButton>();
    static TrainingMainSlot? Place => Node.FindAny<TrainingMainPopup>() is { aActiveStatus: true } ground ? ground.vSlot[0] : null;

    protected override void ShowStep(int pStep)
    {
        vText.Value = Words.Of($"Training_Tuto_0{pStep + 1}" + ((Phase)pStep == Phase.Place ? "_SurgePass" : ""));
        switch ((Phase)pStep)
        {
            case Phase.Ground when GolfFront.GetInstance() is { } front: front.StartMenu(EMainMenu.EGolfBags, EMainMenuEnableType.ENone, EMainMenuJumpType.ENone, true, 0); break;
            case Phase.Place when Button is { } button: button.OnClickTrainingOpen(); break;
            case Phase.Club when Place is { } place: place.OpenSelectClubPopupForTutorial(cAllClubs); break;
            case Phase.Start when Node.FindAny<TrainingClubSelectPopup>() is { } list: list.Choose(TrainingTutorialManager.cStarterClub); break;
        }
    }

    /// <summary>The last tap is the one that begins the training.</summary>
    public override void Next()
    {
        var isLast = aStep == vSteps.Count - 1;
        base.Next();
        if (isLast && aStep < 0 && Node.FindAny<TrainingStartPopup>() is { aActiveStatus: true } start) start.RequestStartTraining();
    }
}
