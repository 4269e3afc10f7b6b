/*
 * Guides a new player through the lobby with a mask over one control at a time, and acts for the
 * player when the mask is tapped. TutorialPhase closes the last step and opens the next;
 * AfterFrame looks for a target that is not there yet and watches the chest in Lobby03. A tap
 * reaches OnClickMask, which in most steps presses the control and asks TutorialHooks for the
 * following step. If the chest can't go on or the mask raises Lost, End asks for the tutorial to
 * be ended.
 */
using System.Collections;
using static TeeSurge.TutorialManager;

namespace TeeSurge;

/// <summary>Leads a new player through the lobby: it opens a window over the control that comes next, and presses it for him.</summary>
public sealed class TutorialMask : Component
{
    const float cStartPatience = 3, cSoon = 10, cMargin = 14, cPause = 0.1f;

    public GuideMask vMask = null!;
    public Node vHand = null!, vToolTip = null!;
    public Text vText = null!;
    [Optional] public ChestSlotItem? vChestSlotA, vChestSlotB;
    /// <summary>The buttons of the trophy quest and of the page with the clubs.</summary>
    [Optional] public Node? vQuestPos, vButtonMenuBag;

    eTutorialPhase _tutorialPhase;
    GuideStep? mStep;
    Routine? mOpening, mWaiting;
    bool mReady;

    ChestSlotItem? Slot => (GolfPassMgr.main.aSeasonType == SeasonType.Old ? vChestSlotA : vChestSlotB) is { } slot && slot ? slot : null;
    public bool HasSlot => Slot != null;

    protected override void WhenCreated()
    {
        vMask.Tapped.Add(OnClickMask);
        vMask.Lost.Add(End);
    }

    public void TutorialPhase(eTutorialPhase phase)
    {
        // HideMask comes first: it stops both routines, so a wait from the old step cannot act in
        // the new one, and it sets the phase to None, which is why the new phase is stored after
        // it.
        HideMask();
        _tutorialPhase = phase;
        // The bag still opens: the player sees it count down, and is not pointed at it before it is ready.
        if (phase != eTutorialPhase.Lobby03) Open();
    }

    void Open()
    {
        vText.Value = Words.Of("turorial_" + _tutorialPhase.ToString().ToLowerInvariant());
        mStep = new() { vTarget = FindTarget(), vMargin = _tutorialPhase == eTutorialPhase.ChangeClub01 ? FEBottomButton.sGuideMargin : new(cMargin), vDelay = cPause, vPause = cPause, vHand = vHand, vToolTip = vToolTip };
        mOpening = Run(vMask.Open(mStep));
    }

    public void HideMask()
    {
        Stop(mOpening);
        Stop(mWaiting);
        vMask.Close();
        (mStep, _tutorialPhase, mReady) = (null, eTutorialPhase.None, false);
    }

    /// <summary>Popups come a moment after the tap that asks for them.</summary>
    Rect? FindTarget() => Area(_tutorialPhase switch
    {
        eTutorialPhase.Lobby01 or eTutorialPhase.Lobby03 => Slot is { } slot ? slot.Node : null,
        eTutorialPhase.Lobby02 => Node.FindAny<GolfBoxPopup>() is { } popup ? popup.vOpenButton : null,
        eTutorialPhase.QuestClub01 => vQuestPos,
        eTutorialPhase.QuestClub02 => Node.Find("TrophyQuestPopup/List/Viewport/Content/0/reward/Club_Reward/Quest_slot_club"),
        eTutorialPhase.ChangeClub01 => vButtonMenuBag,
        eTutorialPhase.ChangeClub02 => Node.Find("MenuNewGolfBag/AnimRoot/club/club_driver/N_Club_Frame/AnimRoot/N_Club_Slot"),
        eTutorialPhase.ChangeClub03 => Node.FindAny<GolfBagClubPopup>() is { } list ? list.vClubs[1].Node : Node.Find("GolfBagClubPopup/AnimRoot/LayoutRoot/N_Club_Slot (1)"),
        eTutorialPhase.ChangeClub04 => Node.FindAny<GolfBagDoublePopup>() is { } pair ? pair.vSelect.Node : Node.Find("GolfBagDoublePopup/AnimRoot/Select"),
        _ => null,
    });

    static Rect? Area(Node? pNode) => pNode ? pNode.Rect : null;

    protected override void AfterFrame()
    {
        // A popup may appear after its step began, so the search is repeated each frame until a
        // target is found.
        if (mStep is { } step && !step.vTarget) step.vTarget = FindTarget();
        if (_tutorialPhase != eTutorialPhase.Lobby03 || mReady) return;
        // An opening chest is waited for only with 10 seconds or less to go: at 8 the step goes
        // on, at 11 the tutorial ends. A missing slot, NONE and NOT_OPEN end it too.
        if (Slot is not { } slot || slot.aBoxState is BOX_STATE.NONE or BOX_STATE.NOT_OPEN || slot.aBoxState == BOX_STATE.OPENING && slot.aTotalSeconds > cSoon) End();
        else if (slot.aBoxState == BOX_STATE.COMPLETE)
        {
            // Keeps the mask from being opened anew each frame; HideMask clears it.
            mReady = true;
            Open();
        }
    }

    public void OnClickMask()
    {
        switch (_tutorialPhase)
        {
            case eTutorialPhase.Lobby01:
                if (Slot is not { aBoxState: BOX_STATE.NOT_OPEN } slot)
                {
                    End();
                    return;
                }
                slot.OnClickGolfBox();
                Next();
                break;
            case eTutorialPhase.Lobby02:
                if (Node.FindAny<GolfBoxPopup>() is not { } popup) return;
                popup.OnClickStartBox();
                Stop(mWaiting);
                mWaiting = Run(AwaitStart());
                break;
            case eTutorialPhase.Lobby03:
                var box = Slot;
                HideMask();
                if (box != null) box.OnClickGolfBox();
                break;
            case eTutorialPhase.QuestClub02: HideMask(); break;
            case eTutorialPhase.ChangeClub04:
                Press();
                TutorialHooks.Do(t => t.EndChangeClubTutorial());
                break;
            default:
                // Press needs mStep, which the next step replaces, so it goes before Next. Next is
                // asked for even if there was no button to press.
                Press();
                Next();
                break;
        }
    }

    void Press()
    {
        if (mStep?.vTarget is { } target && target && target.Node.GetBelow<BaseButton>() is { } button) button.onClickEvent.Raise();
    }

    /// <summary>
    /// Counts on neighbours in eTutorialPhase: Lobby01 to Lobby02 to Lobby03, or ChangeClub01 on to
    /// ChangeClub04.
    /// </summary>
    void Next() => TutorialHooks.Phase(_tutorialPhase + 1);

    /// <summary>The popup leads on as soon as the server has answered; this is for an answer that never comes.</summary>
    IEnumerator AwaitStart()
    {
        yield return Wait.Seconds(cStartPatience);
        while (GameLock.GetInstance().aIsLock) yield return null;
        // If the popup has led on to Lobby03 meanwhile, one more step would land on QuestClub01,
        // so only Lobby02 may go on.
        if (_tutorialPhase == eTutorialPhase.Lobby02) Next();
    }

    void End() => TutorialHooks.Do(t => t.EndTutorial());
}
