/*
 * Opens, changes and closes the bag panel, and keeps the watcher's panel in step with that of the
 * golfer in control. In control, a click goes through OnClickChangeClub, OnChangeClub or
 * CloseChangeClub, which post a message to GolfTour and act on their own panel. For a watcher
 * OnRecvMsg queues the messages, and EachFrame lets Handle carry them out in order. OpenChangeClub
 * changes the hole view as well, which Restore undoes. BeginTurn and CloseAllPopup clear the panel
 * without posting a message.
 */
using System.Collections;
using static TeeSurge.GolfBagChangeMsg;
using static TeeSurge.UIStageInputReceiver;

namespace TeeSurge;

/// <summary>Opens the golf bags before a tee shot. Whoever watches sees the same bags follow.</summary>
public sealed class UIChangeClub : Component, IStagePanel
{
    const float cHide = 0.4f, cWatched = 0.8f;

    public UIGolfBag vUIGolfBag = null!;
    public Text vTextSlot = null!;
    public UIAnimControl animControl = null!;

    readonly Queue<IGolfMessage> aGolfMsgQueue = [];
    GolfTour? vGolfTour;
    /// <summary>
    /// What was last posted from here; received messages to open or update don't touch it.
    /// CloseChangeClub uses it so that a closing is posted once.
    /// </summary>
    EChangeType aChangeType = EChangeType.EClose;

    ViewGolfHole? View => vGolfTour ? vGolfTour.aHoleView : null;
    GolfHole? CurrentHole => View is { } view ? view.aGolfHole : null;
    bool IsControl => CurrentHole is { aControlType: Golfer.ECONTROL_TYPE.CONTROL };

    protected override void WhenCreated()
    {
        vGolfTour = Node.FindAny<GolfTour>();
        vUIGolfBag.Node.Active = false;
    }

    public void Init() => aGolfMsgQueue.Clear();

    public void ShowButton(bool pShow, bool pForce)
    {
        if (!Node.ActiveInTree || View is not { } view) return;
        var atTee = view is { aTeeShot: true, aViewType: EViewType.ESky };
        if (!pShow)
        {
            // Before a tee shot in the sky view the button stays, unless pForce is set.
            if (pForce || !atTee) animControl.Show(false);
            return;
        }
        // pForce lifts the need for a tee shot but not that for the sky view.
        if (view.aViewType != EViewType.ESky || !pForce && !view.aTeeShot) return;
        UpdateSolotText();
        if (view.aEnableShot) animControl.Show(true);
    }

    public void UpdateSolotText()
    {
        if (CurrentHole is { } hole) vTextSlot.Value = hole.aGolfer.aCurrentBagSlot.ToString();
    }

    /// <summary>Tells whoever can't act whose turn it is.</summary>
    public void Alert()
    {
        if (View is { aMode.aIsReplay: false, aGolfHole: not null } view) view.TurnAlert();
    }

    public void OnClickChangeClub()
    {
        if (!IsControl)
        {
            Alert();
            return;
        }
        if (View!.uIStageInputReceiver is { } touch && touch) touch.ClosePopups(UI_BE_POPUP.CHANGE_CLUB);
        Post(EChangeType.EOpen, 0);
        OpenChangeClub();
    }

    /// <summary>
    /// Needs a tour. IsControl proves there is one, since it reaches the hole through vGolfTour.
    /// </summary>
    void Post(EChangeType pType, int pSlot)
    {
        aChangeType = pType;
        var message = new GolfBagChangeMsg();
        message.SetChangeInfo(pType, pSlot);
        vGolfTour!.OnRecvMsg(message);
    }

    void OpenChangeClub()
    {
        if (CurrentHole is not { } hole) return;
        Logger.Log("UIChangeClub = OpenChangeClub() -" + Node.Name);
        vUIGolfBag.Node.Active = true;
        vUIGolfBag.Node.Rect!.Position = new(0, IsControl ? 0 : 200);
        vUIGolfBag.Node.LocalScale = new(IsControl ? 1 : cWatched); // the timer stays free above it
        vUIGolfBag.vUIAnimControl.Restart();
        vUIGolfBag.Init(hole, IsControl);
        // Restore undoes this call and the next, so the two methods have to be kept in step.
        View!.PopupGolfBagState();
        View.vUIWindArrowButton.PanelOnOff(false);
    }

    public void OnChangeClub(int pSlot)
    {
        vTextSlot.Value = pSlot.ToString();
        Post(EChangeType.EUpdate, pSlot);
    }

    public void OnClickCloseChangeClub()
    {
        if (IsControl) CloseChangeClub();
        else Alert();
    }

    public void CloseChangeClub()
    {
        // Nothing is posted where the panel was closed already or someone else is in control.
        if (!IsControl || aChangeType == EChangeType.EClose || !vUIGolfBag.vUIAnimControl.aActivate) return;
        Post(EChangeType.EClose, 0);
        if (Node.ActiveInTree) Run(Close(true));
    }

    IEnumerator Close(bool pRestore)
    {
        Logger.Log("UIChangeClub = CloseChangeClub() -" + Node.Name);
        vUIGolfBag.vUIAnimControl.Show(false);
        if (pRestore) Restore();
        yield return Wait.Seconds(cHide);
        // The bags may have been opened again during the 0.4 seconds; then aActivate is true and
        // the node has to stay.
        if (!vUIGolfBag.vUIAnimControl.aActivate) vUIGolfBag.Node.Active = false;
    }

    /// <summary>What the bags have pushed aside comes back.</summary>
    void Restore()
    {
        if (View is not { } view) return;
        view.CloseGolfBagState();
        view.vUIWindArrowButton.PanelOnOff(true);
    }

    /// <summary>Whatever happens next, the bags are not in its way.</summary>
    public void CloseAllPopup()
    {
        aChangeType = EChangeType.EClose;
        animControl.SetClearAnimState(true);
        // The routine is started only while this node is active; otherwise the bags go at once,
        // without the animation.
        if (vUIGolfBag.Node.Active && Node.ActiveInTree) Run(Close(false));
        else vUIGolfBag.Node.Active = false;
    }

    public void OnRecvMsg(IGolfMessage pMessage)
    {
        // A queued message is done once EachFrame has handled it, one of another kind at once.
        if (pMessage is GolfBagChangeMsg or RollBackMsg) aGolfMsgQueue.Enqueue(pMessage);
        else pMessage.DoneMessage();
    }

    protected override void EachFrame()
    {
        while (aGolfMsgQueue.TryDequeue(out var message))
        {
            Handle(message);
            message.DoneMessage();
        }
    }

    void Handle(IGolfMessage pMessage)
    {
        switch (pMessage)
        {
            case GolfBagChangeMsg { aChangeType: EChangeType.EOpen }:
                OpenChangeClub();
                break;
            case GolfBagChangeMsg { aChangeType: EChangeType.EUpdate } change:
                vTextSlot.Value = change.aSlot.ToString();
                vUIGolfBag.OnRecvChangeClub(change.aSlot);
                break;
            // Neither open nor update, so the bags close.
            case GolfBagChangeMsg:
                Run(Close(true));
                break;
            default:
                // The connection was lost and the turn goes on after it.
                if (vUIGolfBag is { Node.Active: true, vUIAnimControl.aActivate: true }) Restore();
                // Restore comes first because PutAway clears the state it is tested on.
                PutAway();
                ShowButton(false, false);
                break;
        }
    }

    public void BeginTurn(ViewGolfHole pHole)
    {
        Init();
        PutAway();
        Node.Active = false;
    }

    /// <summary>At once. They may be those of the other golfer, whose time has run out over them.</summary>
    void PutAway()
    {
        aChangeType = EChangeType.EClose;
        // Close would need its routine to run on for 0.4 seconds, and BeginTurn switches this node
        // off right after.
        vUIGolfBag.vUIAnimControl.SetClearAnimState(true);
        vUIGolfBag.Node.Active = false;
    }
}
