/*
 * Shows the current tutorial phase and collects the player's answer to it. TutorialPhase clears
 * the last step, stores the phase and shows its content; TabControl(true) later opens the way to
 * answer, and OnClickTab passes the answer to the manager through EndPhase. The stored phase
 * steers all of this: taps, the skip button and waiting wind steps decide by it. The dragging hand
 * runs apart from that, moved in AfterFrame for as long as it is active.
 */
using System.Collections;
using static TeeSurge.TutorialManager;

namespace TeeSurge;

/// <summary>Talks to the player during a tutorial: text, hands, the tap that leads on, and the way out.</summary>
public partial class TutorialDescPanel : Component
{
    const int cTapsToSkipAll = 11;
    const float cDragTime = 1.4f, cDragPause = 0.35f, cShotTip = 5, cHandRoom = 70, cHandAside = 130, cTipShrinks = 0.4f;
    static readonly Vector2 sShotTipOffset = new(0, 50), sPuttTipOffset = new(-200, 150), sHandOnRing = new(22, -60), sHandBelow = new(60, -95);

    public Node vAnimRoot = null!, vBoxRoot1 = null!, vBoxRoot2 = null!, vBoxRoot4 = null!, vTabControl = null!, vTouchHand = null!, vTouchHandDrag = null!, vToolTip = null!;
    public Node vStartButton = null!, vTutorialStartButton = null!, vTutorialSkipButton = null!;
    public Text vTextDesc = null!;
    public TutorialWindArrow vWindArrow = null!;
    [Optional] public UIPopupTutorialWindForfeit? vForfeitPopup;

    eTutorialPhase _curTutorialPhase;
    Vector3 _originHandPos;
    /// <summary>
    /// Counts taps on the hidden spot; it starts again at Intro01.
    /// </summary>
    int _skipAllCount;
    float _dragTime;
    UIStageTutorialWind? _windGuide;

    static bool IsFirst => _instance is { } manager && manager && manager.IsFirstTutorial();
    static TutorialDesc? DescOf(eTutorialPhase pPhase) => _instance is { } manager && manager ? manager.GetTutorialDesc(pPhase) : null;
    static ViewGolfHole? Hole => _instance is { } manager && manager && manager._viewGolfHole is { } hole && hole ? hole : null;

    /// <summary>It waits for a tap anywhere.</summary>
    public bool IsTab => vTabControl.ActiveInTree;

    protected override void WhenCreated()
    {
        // Kept before PutHand can move the hand, so that TabControl can bring it back for each
        // step.
        _originHandPos = vTouchHand.LocalPosition;
        vTutorialStartButton.Active = vTutorialSkipButton.Active = vTouchHandDrag.Active = vWindArrow.Node.Active = false;
        HideAll();
        TabControl(false);
    }

    void HideAll()
    {
        // Leaves out the dragging hand and the start and skip buttons, which can outlast a phase
        // and are switched elsewhere.
        vBoxRoot1.Active = vBoxRoot2.Active = vBoxRoot2kr.Active = vBoxRoot4.Active = vStartButton.Active = vToolTip.Active = false;
    }

    public void TutorialPhase(eTutorialPhase pPhase)
    {
        HideAll();
        _curTutorialPhase = pPhase;
        // A phase without a description, or a missing manager, hides the panel, but the phase is
        // already stored.
        if (DescOf(pPhase) is not { } desc)
        {
            TabControl(false);
            vAnimRoot.Active = false;
            return;
        }
        vAnimRoot.Active = true;
        // Showing a phase never opens its answer; that takes a later TabControl(true), which the
        // wind steps call themselves.
        TabControl(false);
        switch (pPhase)
        {
            case eTutorialPhase.Intro01:
                _skipAllCount = 0;
                if (!IsFirst) vBoxRoot4.Active = true;
                else if (IsKorean) ShowConsent();
                else
                {
                    vBoxRoot2.Active = true;
                    // The terms say where reminders are switched off.
                    Notices.aIsNightPush = true;
                }
                break;
            case eTutorialPhase.PVP: break;
            case eTutorialPhase.WindDesc01 or eTutorialPhase.WindDesc02 or eTutorialPhase.WindDesc03 or eTutorialPhase.WindAim01:
                Run(ShowWindStep(pPhase, desc));
                break;
            default: ShowText(desc); break;
        }
        // Its text came through the default case above; the guide and the hand are added to it.
        if (pPhase != eTutorialPhase.WindAim02) return;
        ShowWindGuide(2);
        ShowDragHand();
    }

    void ShowText(TutorialDesc pDesc)
    {
        vBoxRoot1.Active = true;
        vTextDesc.Value = Words.Of(pDesc._key);
        vBoxRoot1.LocalPosition = vBoxRoot1.LocalPosition with { Y = pDesc._ypos };
        // Do runs the action at once, so the number is read before the next line clears it.
        TutorialHooks.Do(t => t.PlayVoxSound(pDesc._voxSoundNumber));
        pDesc._voxSoundNumber = "";
    }

    /// <summary>Begins or ends the wait for the player's answer, if the step has one.</summary>
    public void TabControl(bool tab)
    {
        // Everything is closed first, so each call starts from the same state and the cases below
        // only switch on what they need.
        vTouchHand.Active = vTabControl.Active = vStartButton.Active = vStartButtonkr.Node.Active = vStartButtonkr2.Active = false;
        if (!tab) return;
        vTouchHand.LocalPosition = _originHandPos;
        // A step whose description has no _tabControl stays closed even when asked to open.
        if (DescOf(_curTutorialPhase) is not { _tabControl: true }) return;
        switch (_curTutorialPhase)
        {
            case eTutorialPhase.Intro01:
                if (IsFirst) vStartButton.Active = vStartButtonkr.Node.Active = vStartButtonkr2.Active = true;
                else vTabControl.Active = true;
                break;
            case eTutorialPhase.Intro02:
                vTutorialStartButton.Active = vTutorialSkipButton.Active = true;
                PutHand(Canvas.ToScreen(vTutorialStartButton, default));
                break;
            case eTutorialPhase.Aim03 or eTutorialPhase.WindAim03:
                // Here the player answers with the shot button, so the hand points at it and
                // vTabControl stays off.
                TutorialHooks.Do(t => { if (t.GetShotButtonPos() is { } button) PutHand(button); });
                break;
            case eTutorialPhase.WindAim01: break;
            default:
                if (_curTutorialPhase is eTutorialPhase.GameEnd or eTutorialPhase.WindGameEnd) vTutorialSkipButton.Active = false;
                vTouchHandDrag.Active = false;
                vTabControl.Active = true;
                break;
        }
    }

    void PutHand(Vector2 pScreen)
    {
        // If the place can't be found the hand stays hidden, as TabControl left it.
        if (vTouchHand.Parent is not { } room || Canvas.ToLocal(room, pScreen) is not { } place) return;
        place += sHandBelow;
        // Below a button at the edge it would be cut off: it stands beside its text.
        var lowest = room.Rect!.Local.Y + cHandRoom;
        // With the room's Local.Y at -360 the limit is -290. A button at (200, -300) would put the
        // hand at (260, -395), so it goes to (390, -290) instead.
        vTouchHand.LocalPosition = place.Y < lowest ? new(place.X + cHandAside, lowest, 0) : new(place, 0);
        vTouchHand.Active = true;
    }

    public void OnPointerUp()
    {
        // On the terms of a first game a tap anywhere must not count as an answer.
        if (_curTutorialPhase != eTutorialPhase.Intro01 || !IsFirst) OnClickTab();
    }

    /// <summary>The answer that the step waits for.</summary>
    public void OnClickTab()
    {
        switch (_curTutorialPhase)
        {
            case eTutorialPhase.WindAim01: return;
            case eTutorialPhase.WindDesc01 or eTutorialPhase.WindDesc02 or eTutorialPhase.WindDesc03:
                // Closed before the coroutine starts, so that a second tap can't end the same step
                // twice while it fades.
                vTabControl.Active = false;
                Run(EndWindStep(_curTutorialPhase));
                return;
            default: EndPhase(); return;
        }
    }

    static void EndPhase()
    {
        TutorialHooks.Do(t => t.OnPhaseEnd());
        if (AppsFlyerManager.aExists) AppsFlyerManager.instance.SendEvent("af_TermsAgreement");
    }

    public void OnClickSkipTutorial()
    {
        // Asks first only while the wind lesson is at WindAim02 or before and its reward count is
        // below 1. The comparison relies on the order of eTutorialPhase; a missing profile skips
        // without asking.
        if (vForfeitPopup && TutorialHooks.IsWind && _curTutorialPhase <= eTutorialPhase.WindAim02 && GameUserData.main.aProfile?.aUserInfo is { aTutorialReward: < 1 }) vForfeitPopup.Init(Skip);
        else Skip();
    }

    void Skip()
    {
        vTutorialSkipButton.Active = false;
        TutorialHooks.Do(t => t.OnClickSkipTutorial());
    }

    /// <summary>A hidden spot ends all tutorials.</summary>
    public void OnClickSkipAll()
    {
        // The eleventh tap asks the manager, which refuses on the Live and Review servers because
        // force is false.
        if (++_skipAllCount >= cTapsToSkipAll) TutorialHooks.Do(t => t.SkipAllTutorials(false));
    }

    static bool IsKorean => LocalizingTable.get.aLanguage == LocalizingLanguage.Korean;
    public void OnClickService() => OpenPage(GameConfig.get.aCorvaneSoftwareURL);
    public void OnClickPrivacy() => OpenPage(IsKorean ? GameConfig.get.aCorvanePrivacySummaryURL_KR : GameConfig.get.aCorvanePrivacySummaryURL);

    public void ShowSkip(bool pShow) => vTutorialSkipButton.Active = pShow;
    public void HideToolTip() => vToolTip.Active = false;
    public void HideTutorialStartButton() => vTutorialStartButton.Active = false;

    /// <summary>A hand drags the marker to its target until the player does.</summary>
    public void ShowDragHand()
    {
        vAnimRoot.Active = vTouchHandDrag.Active = true;
        _dragTime = 0;
    }

    public void HideDragHand()
    {
        vTouchHandDrag.Active = false;
        // Leaving the phase also ends a wind step that still waits, at its next check.
        TutorialPhase(eTutorialPhase.None);
    }

    protected override void AfterFrame()
    {
        if (!vTouchHandDrag.ActiveInTree || Hole is not { } hole || hole.vUIStageAimMarker.tutorialMoveRoot is not { } ring) return;
        if (vTouchHandDrag.Parent is not { } room || Camera.Main is not { } camera) return;
        // One round lasts 1.75 seconds: 1.4 of movement, then 0.35 in which part stays at 1 and
        // the hand rests on the target.
        _dragTime = (_dragTime + Clock.Delta) % (cDragTime + cDragPause);
        var part = Math.Min(_dragTime / cDragTime, 1);
        // Eases in and out: a quarter of the way in time gives about 0.16 of the distance, half
        // gives 0.5.
        part = part * part * (3 - 2 * part);
        // The way is taken between world positions and projected anew each frame, so the hand
        // keeps to the marker when the camera moves.
        var point = camera.ToScreen(Vector3.Lerp(hole.vUIStageAimMarker.moveRoot.Position, ring.Position, part));
        if (Canvas.ToLocal(room, new(point.X, point.Y)) is { } place) vTouchHandDrag.LocalPosition = new(place + sHandOnRing, 0);
    }

    /// <summary>Follows the tip of the arrow ahead of the ball, or the cup.</summary>
    public void SetToolTipPos(bool isPutting)
    {
        if (Hole is not { } hole || Camera.Main is not { } camera || vToolTip.Parent is not { } room) return;
        var ball = hole.GetBallPosition();
        var way = (hole.aAimHitPoint - ball) with { Y = 0 };
        // An aim point almost on the ball gives no direction; normalizing it could yield NaN, so
        // the tip then points at the ball itself.
        var target = isPutting ? hole.aCupPosition : ball + (way.Length() > 0.01f ? Vector3.Normalize(way) * cShotTip : default);
        var point = camera.ToScreen(target);
        if (Canvas.ToLocal(room, new(point.X, point.Y)) is not { } place) return;
        vToolTip.Active = vAnimRoot.Active = true;
        vToolTip.LocalPosition = new(place + (isPutting ? sPuttTipOffset : sShotTipOffset), 0);
        // It calls out when the arrow comes by.
        var aside = isPutting ? 0 : Math.Min(1, Math.Abs(hole.vUIDragBall.vUIDirectionArrow.GetArrowDistRate()) / 2);
        // A rate of 0 gives full size, 1 gives 0.8, and from 2 on either side it stays at 0.6. For
        // a putt it is always full size.
        vToolTip.LocalScale = new(1 - cTipShrinks * aside);
    }
}
