/*
 * Lets the player switch between the sky view and the shot view, and slides the button in and out
 * with the turn. A click takes a GameLock hold, remembers the view asked for and sends a
 * ToggleViewMsg to the tour. The hold stays in mAsked until Free lets it go, which happens at the
 * end of SlideIn, in Init, or when the view is already there.
 */
using System.Collections;
using static TeeSurge.ToggleViewMsg;

namespace TeeSurge;

/// <summary>Switches between the view over the hole and the one behind the ball.</summary>
public sealed class UIToggleViewButton : Component, IStagePanel
{
    public Text vText = null!;
    [Optional] public Image? vShotIcon, vCamIcon;
    public UIAnimControl animControl = null!;
    GolfTour? vGolfTour;
    Routine? mMoving;
    Hold? mAsked;

    /// <summary>The view that it last asked for.</summary>
    public EViewType aViewType { get; internal set; }
    public bool aShow { get; private set; }

    protected override void WhenCreated() => vGolfTour = Node.FindAny<GolfTour>();
    protected override void WhenStarted() => ShowFace();

    /// <summary>The view that was asked for stands, or won't come.</summary>
    public void Free() => mAsked?.Dispose();

    public void Init()
    {
        Free();
        aViewType = EViewType.ESky;
        ShowFace();
    }

    void ShowFace()
    {
        // The face names the view a click leads to, not the present one: in the sky view it offers
        // the shot.
        var sky = aViewType == EViewType.ESky;
        vText.Value = Words.Of(sky ? "Stage_UI_Button_TakeShot" : "Stage_UI_Button_Sky");
        if (vShotIcon) vShotIcon.Node.Active = sky;
        if (vCamIcon) vCamIcon.Node.Active = !sky;
    }

    /// <summary>Slides it in or out. The first game shows it only when it teaches it.</summary>
    public void MoveButton(bool pShow)
    {
        // A missing tour doesn't match this pattern, so it doesn't keep the button hidden.
        if (vGolfTour is { aPlay.aMayTakeShot: false })
        {
            animControl.Show(false);
            return;
        }
        animControl.Show(pShow);
        // aShow changes only while the node is active, so a call on a hidden node moves the
        // animation alone and the next one still counts as a change.
        if (!Node.ActiveInTree || aShow == pShow) return;
        aShow = pShow;
        Stop(mMoving);
        mMoving = Run(pShow ? SlideIn() : SlideOut());
    }

    IEnumerator SlideIn()
    {
        yield return null;
        ShowFace();
        yield return Wait.Seconds(0.01f);
        Free();
    }

    IEnumerator SlideOut()
    {
        // Keeps the old face for a second, so the text doesn't change at the moment the button
        // starts to leave.
        yield return Wait.Seconds(1);
        ShowFace();
    }

    public void OnClickToggleButton()
    {
        // The lock is taken last, so a click refused for a second finger, a hidden button or a
        // moving mark leaves no hold behind.
        if (!aShow || Input.Touches.Count > 1 || vGolfTour is not { aHoleView.aIsMovingMark: false } || GameLock.Hold(Node.Name, this) is not { } hold) return;
        mAsked = hold;
        var message = new ToggleViewMsg();
        message.SetViewType(aViewType == EViewType.ESky ? EViewType.EShot : EViewType.ESky);
        // The hole already shows that view, so no message goes out and the hold has to be given
        // back here.
        if (message.aViewType == vGolfTour.aHoleView!.aViewType)
        {
            Free();
            return;
        }
        aViewType = message.aViewType;
        Logger.Log("OnClickToggleButton - send");
        vGolfTour.OnRecvMsg(message);
        vGolfTour.aHoleView!.aEvents.ViewAsked?.Invoke();
    }

    public void ShowTutoHighlight(bool pOn) { }

    public void BeginTurn(ViewGolfHole pHole) => MoveButton(false);

    public void Show(ViewGolfHole pHole, bool pShow)
    {
        if (pShow)
        {
            Node.Active = !pHole.aPuttingShot;
            if (pHole.aPuttingShot || !pHole.aIsControl) return;
            Init();
        }
        MoveButton(pShow);
    }
}
