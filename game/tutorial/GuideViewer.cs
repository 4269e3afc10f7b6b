using static TeeSurge.TutorialManager;

namespace TeeSurge;

/// <summary>For developers: leads through a tutorial of the lobby with stand-ins for what it presses.</summary>
public sealed class GuideViewer : Component
{
    // Where the guide looks for the controls of the last two tutorials.
    static readonly string[] sScreens =
    [
        "TrophyQuestPopup/List/Viewport/Content/0/reward/Club_Reward/Quest_slot_club", "MenuNewGolfBag/AnimRoot/club/club_driver/N_Club_Frame/AnimRoot/N_Club_Slot",
        "GolfBagClubPopup/AnimRoot/LayoutRoot/N_Club_Slot (1)", "GolfBagDoublePopup/AnimRoot/Select",
    ];

    public SampleSlot vSlot = null!;
    public Node vCard = null!;
    public TutorialMask vMask = null!;

    /// <summary>The one to lead through.</summary>
    [State] public eTutorialType aType { get; set; }

    protected override void WhenCreated()
    {
        if (!_instance) new Node("TutorialManager").Add<TutorialManager>();
    }

    protected override void WhenStarted()
    {
        GameUserData.main.CreateDummyData();
        vMask.vButtonMenuBag = Node.Find("Bags");
        for (var i = 0; i < sScreens.Length; i++) MakeScreen(sScreens[i], i);
        Open();
    }

    /// <summary>A tutorial that goes on, or a lobby that never opened, would keep the back key from the next screen.</summary>
    protected override void WhenDestroyed()
    {
        if (BackButtonStackManager.aExists) BackButtonStackManager.instance.SetBlocked(false);
        if (_instance) DestroyNow(_instance.Node);
    }

    void MakeScreen(string pPath, int pPlace)
    {
        var names = pPath.Split('/');
        var parent = Node;
        foreach (var name in names[..^1]) parent = new(name, parent);
        var card = Clone(vCard, parent);
        (card.Name, card.Active) = (names[^1], true);
        card.Rect!.Position = new(-330 + 220 * pPlace, -120);
    }

    void Open()
    {
        var box = new GameNetworkProtocol.GolfBox();
        box.aArrBoxId[0] = Waits.cFirstBox;
        GameUserData.main.SetGolfBox(box);
        vSlot.Fill();
        TutorialHooks.Do(t =>
        {
            t.SetGolfFront(Node.GetAbove<GolfFront>()!); // it is switched off, since it has no pages here
            t.Begin(aType);
            if (aType == eTutorialType.Lobby) t.StartLobby();
            else if (aType == eTutorialType.QuestClub) t.StartQuestTutorial();
            else t.StartChangeClubTutorial();
        });
    }
}

/// <summary>A bag that opens in three seconds.</summary>
public sealed class SampleSlot : ChestSlotItem
{
    const float cTime = 3;

    public Text vLine = null!;
    public SampleBoxPopup vPopup = null!;

    public void Fill() => aBoxState = BOX_STATE.NOT_OPEN;
    public void Begin() => (aBoxState, aTotalSeconds) = (BOX_STATE.OPENING, cTime);

    protected override void EachFrame()
    {
        if (aBoxState == BOX_STATE.OPENING && (aTotalSeconds -= Clock.Delta) <= 0) aBoxState = BOX_STATE.COMPLETE;
        vLine.Value = aBoxState switch { BOX_STATE.OPENING => $"{MathF.Ceiling(aTotalSeconds)} s", BOX_STATE.COMPLETE => "OPEN!", BOX_STATE.NONE => "", _ => $"{cTime} s" };
    }

    public override void OnClickGolfBox()
    {
        if (aBoxState == BOX_STATE.NOT_OPEN) vPopup.ActivePopup();
        if (aBoxState != BOX_STATE.COMPLETE) return;
        aBoxState = BOX_STATE.NONE;
        TutorialHooks.Do(t => t.OnEndBoxReward());
    }
}

/// <summary>Starts the bag without asking a server.</summary>
public sealed class SampleBoxPopup : GolfBoxPopup
{
    public SampleSlot vSlot = null!;

    public override void OnClickStartBox()
    {
        vSlot.Begin();
        OnClickClose();
        TutorialHooks.Do(t =>
        {
            if (t.IsTutorialOn(eTutorialType.Lobby, true) && t.IsTutorialPhase(eTutorialPhase.Lobby02)) t.TutorialPhase(eTutorialPhase.Lobby03, null);
        });
    }
}
