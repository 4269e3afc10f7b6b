/*
 * Drives whole turns by coroutines and logs what happened, so that a test can read it from the
 * public lists. StartGame places the ball, aims and runs Play, which asks Script for a stroke and
 * sends it to the tour. OnRecvMsg takes a shot and runs Fly, which reports the end of the turn a
 * second later, and EndGame hands that end to the hole. The number aHoleSequence ties these steps
 * together, so a late message of an earlier turn is dropped.
 */
using System.Collections;

namespace TeeSurge.Tests;

/// <summary>Plays the turns of a match as the real hole view does, without course, panels and camera.</summary>
sealed class ScriptedView : StillHole
{
    public static readonly Vector3 Cup = new(0, 0, 200), Tee = new(0, 0, 20);

    /// <summary>
    /// Asked once in each turn that Play may control. Unless a test replaces it, the ball is holed
    /// with the stroke.
    /// </summary>
    public Func<GolfHole, Played?> Script = _ => new Played(0, true);
    public List<string> Seen = [];
    public MatchResultMsg? Result;
    public List<(Vector3 End, SplineInfo Path)> Shots = [];
    public bool Simulates;
    public List<(int Golfer, int Code)> Emoticons = [];
    public List<(int Stroke, Vector3 Start, GolfRecordData Record)> Turns = [];
    public Queue<GameUserData.ReplayInfo> Replays = [];
    /// <summary>
    /// Looked up anew at each use, so a GolfTour node must exist by the time a turn is played.
    /// </summary>
    GolfTour Tour => Node.FindAny<GolfTour>()!;
    MatchKind mMode = new MatchMode();

    protected override void WhenCreated()
    {
        vGoalPos = new Node("Cup") { Position = Cup };
        vBall = new Node("Ball");
        // Ground beyond Z 180 is type 6, the rest type 2. StartGame uses the same border to decide
        // on a putt, so change both together.
        aCourse = new TestCourse((_, z) => z > 180 ? 6 : 2);
    }

    public override void SetPlayMode(MatchKind pKind) => mMode = pKind;

    public override void StartGame(TourInfo pTourInfo, GolfHole pHole, bool pIsNewTurn, DateTime pServerUTC, Vector3 pWindDirection, float pWindForce, bool pGuide)
    {
        aGolfHole = pHole;
        // Raised before any message of the turn is made, because the messages and the coroutines
        // below take their number from it.
        aHoleSequence++;
        aIsShot = false;
        // A shoot-out begins each turn at Z 150, 50 short of the cup. In other modes only a ball
        // still at the default position goes to the tee, so later strokes go on from where the
        // ball lies.
        if (mMode is ShootOutMode) pHole.SetBallPosition(Cup - new Vector3(0, 0, 50));
        else if (pHole.aBallPosition == default) pHole.SetBallPosition(Tee);
        vBall!.Position = pHole.aBallPosition;
        aPuttingShot = pHole.aBallPosition.Z > 180;
        pHole.SetGroundPenalty(0);
        var target = TargetInfo.GetInstance();
        var clubs = pHole.GetAvailableClub(aPuttingShot ? 0 : 1111111, "A", aPuttingShot);
        var way = Cup - pHole.aBallPosition;
        // A putt is aimed at 80% of the way: from Z 190 the aim is Z 198.
        var aim = aPuttingShot ? pHole.aBallPosition + way * 0.8f : Cup;
        // Takes the last club in the list whose power covers the way, 180 from the tee, or the
        // first club if none reaches. An empty list would throw.
        var club = clubs.FindLast(c => c.aGolfClubSpec.aPower >= way.Length()) ?? clubs[0];
        target.Init(clubs, club, pHole.aGolfer.aGolfCustomBall, pHole.aBallPosition, aim, 300, 0);
        mTargetInfo = target;
        // Golfer 0 with turn count 1 is logged as "0:1", or as "0:1'" when the turn is not a new
        // one.
        Seen.Add($"{pHole.aGolfer.aIndex}:{pHole.aTurnCount}{(pIsNewTurn ? "" : "'")}");
        pHole.Turn(aHoleSequence, TurnMsg.ETurnState.EIntro);
        Run(Play(pHole));
    }

    IEnumerator Play(GolfHole pHole)
    {
        yield return Wait.Seconds(0.5f);
        pHole.InitRecord();
        // Noted before the stroke, so the position is where it starts from.
        Turns.Add((pHole.aTurnCount, pHole.aBallPosition, pHole.aRecord));
        pHole.Turn(aHoleSequence, TurnMsg.ETurnState.EPlaying);
        yield return Wait.Seconds(0.2f);
        // For a hole under any other control the turn is only announced, and no stroke is made
        // here.
        if (pHole.aControlType != Golfer.ECONTROL_TYPE.CONTROL) yield break;
        if (Script(pHole) is not { } play) yield break;
        if (play.Forfeit)
        {
            Tour.OnRecvMsg(new ForfeitMsg());
            yield break;
        }
        // With Simulates set, the Remain and Holed of the script are ignored and the flight is
        // computed, but the script must still return a stroke to get this far.
        Tour.OnRecvMsg(Simulates ? Simulated(pHole) : play.ToShot(Cup));
    }

    BallDragMsg Simulated(GolfHole pHole)
    {
        var shot = new BallDragMsg();
        shot.SetForceInfo(mTargetInfo!.aSimulationTargetPos, default, new Vector3(0, 0, 1000), 1000, true, CHECK_AIM_STATUS.GREAT, 0.5f, default);
        // Must come first: it fills mDragInfo, from which SetSimulateInfo reads the destination.
        SetShotCommandInfo(aPuttingShot, shot, mDragInfo);
        return SetSimulateInfo(shot);
    }

    public override void SetShotCommandInfo(bool pPutting, BallDragMsg pMessage, DragInfo pDragInfo)
    {
        // A putt turns the direction to the target by the arrow's degrees. Another shot shifts its
        // destination along X by three times the arrow's rate, so 0.5 moves it 1.5.
        var aim = pPutting ? GolfLine.GetInstance().GetDirectionRotateVector(GetBallPosition(), mTargetInfo!.aSimulationTargetPos, pMessage.aArrowDegree)
                           : pMessage.aDestination + new Vector3(pMessage.aArrowDistRate * 3, 0, 0);
        pDragInfo.Init(aim, aim, default, default, pMessage.aRelativeMilliForce);
    }

    public override BallDragMsg SetSimulateInfo(BallDragMsg pMessage)
    {
        // The club is chosen again by the distance to the drag's destination, which may differ
        // from the one StartGame aimed with.
        var club = mTargetInfo!.aClubs.FindLast(c => c.aGolfClubSpec.aPower >= Vector3.Distance(GetBallPosition(), mDragInfo.vDestination)) ?? mTargetInfo.aClubs[0];
        var path = aPuttingShot ? SimulatePutting(mDragInfo, club, false, true, true) : Simulate(mDragInfo, club, mTargetInfo.aCurrentBall, 300, 0, true, false, true, true);
        // When there are points for the way into the hole, the last of them is the resting place,
        // otherwise the last point of the path.
        var last = path.aHoleIn.aPoints.Count > 0 ? path.aHoleIn.aPoints[^1] : path.aPoints[^1];
        pMessage.SetSimulateInfo(last, path.aGroundType, path.aHoleIn.aHoleIn, false, aPuttingShot, path.aOutOfBounds, 1, Vector3.Distance(last, Cup), default);
        pMessage.SetSplineInfo(path);
        return pMessage;
    }

    public override void OnRecvMsg(IGolfMessage pMessage)
    {
        // A shot is flown only if it may be played and a hole is on turn, that is between
        // StartGame and the end of EndGame. Other messages are just marked as done.
        if (pMessage is BallDragMsg { aCanShot: true } shot && aGolfHole is { } hole)
        {
            hole.AddSplineInfo(shot.aSplineInfo!);
            Shots.Add((shot.aBallPos, shot.aSplineInfo!));
            aIsShot = true;
            hole.OnRecvMsg(shot);
            hole.AddBehaviour(GolfBehaviour.GetInstance(shot, hole.aElasedTime));
            // The sequence is passed as a value, so this flight keeps its own turn's number even
            // if a new turn begins before it lands.
            Run(Fly(shot.aBallPos, shot.aHoleIn, aHoleSequence));
        }
        pMessage.DoneMessage();
    }

    public override IEnumerator RemoteSetShot(BallDragMsg pMessage)
    {
        yield return Wait.Seconds(0.1f);
        OnRecvMsg(pMessage);
    }

    IEnumerator Fly(Vector3 pRest, bool pHoled, int pSequence)
    {
        yield return Wait.Seconds(1);
        Tour.OnRecvMsg(Played.End(pRest, pHoled, pSequence));
    }

    public override void EndGame(TurnMsg pTurnMsg)
    {
        if (pTurnMsg.aHoleSeq != aHoleSequence) return;
        StopAll();
        // Running out of time does not close the turn yet. aGolfHole stays set, and half a second
        // later TimeOver sends a completed end with the same sequence and the ball where it was,
        // which goes past this branch.
        if (pTurnMsg.aTurnEndType == TurnMsg.ETurnEndType.ETimeOver)
        {
            Seen.Add("time");
            Run(TimeOver(pTurnMsg.aBallPosition, aHoleSequence));
            return;
        }
        aGolfHole?.OnRecvMsg(pTurnMsg);
        aGolfHole = null;
    }

    IEnumerator TimeOver(Vector3 pBall, int pSequence)
    {
        yield return Wait.Seconds(0.5f);
        Tour.OnRecvMsg(Played.End(pBall, false, pSequence));
    }

    public override void MatchResult(Dictionary<int, MatchResultMsg.UserRewardInfo> pRewardInfo, bool pIsDraw, string pWinnerID, List<GolfHole> pGolfHoles,
                                     bool pIsMatchCanceled, bool pInvalidShot, int pAddTierPoint, int pAddBonusPoint, int pAddEventPoint, int pAddEventCoin,
                                     TourInfo pTourInfo, MatchResultMsg pMatchResultMsg)
    {
        StopAll();
        foreach (var hole in pGolfHoles) hole.ForceWaitState();
        Result = pMatchResultMsg;
        // Nobody marked as winner gives null, logged as "lost". A draw is logged as "draw"
        // whatever the rewards say, and is answered with a WinningShotMsg.
        var first = pMatchResultMsg.aRewardInfo.Values.FirstOrDefault(r => r.vIsWin);
        Seen.Add(pIsDraw ? "draw" : first == null ? "lost" : $"won {first.vIndex}");
        if (pIsDraw) Tour.OnRecvMsg(new WinningShotMsg());
    }

    public override void LongDriverResult(int pRecordYard, bool pNewRecord, bool pCompleted, int pRewardBoxId, bool pResult, int pGrade,
                                          GameNetworkProtocol.GolfRewardList? pList, GameNetworkProtocol.FinalAfterReward? pFinalAfterReward) =>
        Seen.Add($"drive {pRecordYard}");

    public override void ShowEmoticon(int pGolfer, int pCode) => Emoticons.Add((pGolfer, pCode));

    public override void SpecialShotResult(int pScoreCircle) => Seen.Add($"special {pScoreCircle}");
    public override void PuttChallengeResult(bool pSuccess, PuttAssetSpec pPuttAssetSpec) => Seen.Add($"putt {pSuccess}");

    public override void OnClickReplayExit()
    {
        // Each exit starts one waiting replay: with two in the queue, only the third call logs
        // "exit".
        if (Replays.TryDequeue(out var next))
        {
            GameUserData.main.aReplayInfo = next;
            Tour.aStageDataBridge.OnReplayReady();
        }
        else Seen.Add("exit");
    }
}
