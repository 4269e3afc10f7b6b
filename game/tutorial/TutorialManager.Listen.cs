/*
 * Turns the events of the hole's view into requests for tutorial steps. SetViewGolfHole must run
 * once the tutorial's type is set, as it decides then which events are followed. The handlers tell
 * a putt from a tee shot by IsPutting, and Lead chooses between the step of the first game and
 * that of the wind lesson. Requests wait for EachFrame to apply them, and a later one replaces an
 * earlier one.
 */
namespace TeeSurge;

/// <summary>Follows what happens on the stage; each thing that the player does leads to the step that speaks of it.</summary>
public partial class TutorialManager
{
    public void SetViewGolfHole(ViewGolfHole viewGolfHole)
    {
        _viewGolfHole = viewGolfHole;
        var events = viewGolfHole.aEvents;
        events.HoleEnded += EndPVP;
        if (!IsStage) return;
        events.TurnOpened += _ => StartIntro();
        events.AimBegun += OnBeginDrag;
        events.AimEnded += OnEndDrag;
        events.ViewAsked += OnClickTakeShotButton;
        events.CameraRested += OnStageCamEnd;
        events.PadOpened += OnPadOpened;
        events.PullBegun += OnPullBegun;
        events.PullMoved += OnPullMoved;
        events.PullEnded += OnPullEnded;
        events.BallStruck += OnBallStruck;
        events.BallRested += OnBallRested;
    }

    bool IsPutting => Hole is { aPuttingShot: true };

    /// <summary>The phase of the first game, or its twin in the lesson on wind.</summary>
    void Lead(eTutorialPhase pGame, eTutorialPhase pWind)
    {
        if (IsStage) TutorialPhase(IsWind ? pWind : pGame, null);
    }

    void OnPadOpened()
    {
        if (!IsStage || !IsPutting) return;
        TutorialPhase(eTutorialPhase.Putting01, null);
        PuttingReady();
    }

    /// <summary>The pad shows at the first touch how far the ball is to be pulled.</summary>
    void OnPullBegun()
    {
        if (IsStage && _tutorialPhase is eTutorialPhase.Shot01 or eTutorialPhase.WindShot01 && Hole is { } hole) hole.OnRecvMsg(new TutorialShotStartMsg());
    }

    /// <summary>
    /// While a putt is pulled, Putting02 needs both the long pull and a path marked as holed;
    /// losing either asks for Putting01 again. A change between the two waits 0.1 seconds and a
    /// further move starts that wait anew, so the text does not flicker.
    /// </summary>
    void OnPullMoved(bool pFarEnough)
    {
        if (!IsPutting) Lead(pFarEnough ? eTutorialPhase.Shot03 : eTutorialPhase.Shot02, pFarEnough ? eTutorialPhase.WindShot03 : eTutorialPhase.WindShot02);
        else if (IsStage && !_bPuttingEnd) TutorialPhase(pFarEnough && Hole is { aSplineInfo.aHoleIn.aHoleIn: true } ? eTutorialPhase.Putting02 : eTutorialPhase.Putting01, null);
    }

    void OnPullEnded(PullEnd pEnd)
    {
        if (IsPutting) TutorialPhase(pEnd == PullEnd.Struck ? eTutorialPhase.ShotPutting : eTutorialPhase.Putting01, null);
        else if (pEnd == PullEnd.Struck) Lead(eTutorialPhase.ShotEnd, eTutorialPhase.WindShotEnd);
        else if (pEnd == PullEnd.Missed) Lead(eTutorialPhase.Shot04, eTutorialPhase.WindShot04);
        else if (_tutorialPhase is eTutorialPhase.Shot02 or eTutorialPhase.Shot03 or eTutorialPhase.WindShot02 or eTutorialPhase.WindShot03)
            Lead(eTutorialPhase.Shot01, eTutorialPhase.WindShot01);
    }

    /// <summary>
    /// A path that ends 4 units from the ball, with the cup 5 away and aCross unset, counts as too
    /// weak (4 &lt; 5); one that ends 6 away does not. SoundPuttingFail reads this when the ball
    /// rests.
    /// </summary>
    void OnBallStruck(SplineInfo pPath)
    {
        if (Hole is not { } hole || pPath.aPoints.Count == 0) return;
        OnShot(pPath.aPoints[^1]);
        var ball = hole.GetBallPosition();
        SetPuttingInfo(!pPath.aHoleIn.aCross && Vector3.Distance(pPath.aPoints[^1], ball) < Vector3.Distance(hole.aCupPosition, ball));
    }

    void OnBallRested(bool pHoled)
    {
        if (!pHoled && IsPutting) SoundPuttingFail();
    }
}
