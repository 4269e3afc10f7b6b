/*
 * Turns an aim point into a club, a simulated flight, a marker position and the drawn lines.
 * ActionAimMarker checks a message and hands it to UpdateAimMarkerPos, which picks the club and
 * moves the marker at once or through a coroutine. Each move goes through MoveMarker, which
 * simulates first and then reads the new path from aSplineInfo. aTestSplineInfo holds the path in
 * wind. StopMarker has to precede a new marker routine, so that only one moves the marker.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Keeps aim, marker and guide line in step.</summary>
public partial class ViewGolfHole
{
    /// <summary>
    /// At 8 parts a second a glide takes an eighth of a second; the avatars wait 1.2 seconds before
    /// they are shown.
    /// </summary>
    const float cMarkerSpeed = 8, cAvatarDelay = 1.2f;

    /// <summary>Flies a shot at the destination in still air, which marker and guide show, and one as the wind bends it.</summary>
    public void SimulationGuide(Vector3 pDestination, bool pGuide)
    {
        if (aGolfHole is not { } hole || mTargetInfo is not { aCurrentClub: { } club } target) return;
        var drag = new DragInfo();
        drag.Init(pDestination, pDestination, default, default, 1000);
        var lines = aViewGolfBall.lineRendControl;
        var plain = Simulate(drag, club, target.aCurrentBall, target.aMinDistanceMilli, 0, false, vStageTester && vStageTester.aSimulated, false, true);
        lines.SetGuideAlphaPosition(plain.aTotalDistance, false, false);
        // Stops the old line even when no new one is asked for.
        lines.StopGuide();
        hole.AddSplineInfo(plain);
        if (pGuide)
        {
            SetObstacleGuideColor(plain);
            SimulationGuide(plain.aPoints, 0, plain.aLastIndex, false, LINE_RENDERER_TYPE.NORMAL);
        }

        var windy = Simulate(drag, club, target.aCurrentBall, target.aMinDistanceMilli, 0, false, vStageTester && vStageTester.aSimulated, true, true);
        // Kept even without a guide, and before drawing, since the width of the TEST and
        // SHOT_GUIDE lines is taken from it.
        aTestSplineInfo = windy;
        if (!pGuide) return;
        // && binds tighter than ||: the ticket alone is enough, while the tester's switch counts
        // only if there is a tester.
        bool test = vStageTester && vStageTester.aWindSimulated, ticket = vUIShotGuideButton.aIsUseTIcket || vStageTester && vStageTester.aShotGuideActive;
        if (!test && !ticket) return;
        var length = MathF.Floor((float)GolfSim.PathLength(windy.aPoints, windy.aPoints.Count - 1));
        if (test)
        {
            lines.SetGuideAlphaPosition(length, false, true);
            SimulationGuide(windy.aPoints, 0, windy.aLastIndex, false, LINE_RENDERER_TYPE.TEST);
        }
        if (!ticket) return;
        lines.SetShotGuideAlphaPosition(length);
        SimulationGuide(windy.aPoints, 0, windy.aLastIndex, false, LINE_RENDERER_TYPE.SHOT_GUIDE);
    }

    void SimulationGuide(List<Vector3> pPoints, int pStart, int pLast, bool pPutting, LINE_RENDERER_TYPE pType)
    {
        // pLast is included and cut to the list: with 50 points from 0, a last index of 39 draws
        // 40 and one of 60 draws 50. pStart must not lie beyond the list's end. A putt draws the
        // whole list and ignores both.
        var drawn = pPutting ? pPoints : pPoints.GetRange(pStart, Math.Clamp(pLast + 1 - pStart, 0, pPoints.Count - pStart));
        if (drawn.Count == 0) return;
        aViewGolfBall.lineRendControl.DrawLine(drawn, pPutting, pType, pPutting);
        aViewGolfBall.lineRendControl.SetGuideWidthCurve(Vector3.Distance(drawn[0], drawn[^1]), pPutting, pType == LINE_RENDERER_TYPE.NORMAL ? aSplineInfo : aTestSplineInfo, pType);
    }

    /// <summary>Red from the first tree in the way on.</summary>
    void SetObstacleGuideColor(SplineInfo? pPath)
    {
        if (pPath is not { aPoints.Count: > 0, aObstacleHitIndex: >= 1, aTotalDistance: > 0 } || pPath.aObstacleHitIndex >= pPath.aLastIndex) return;
        // The change of colour is a fraction of the way, measured to the point before the hit: 90
        // of 180 gives 0.5. A hit at index 0 has no point before it, and one at or after the last
        // drawn index isn't on the line; both are left out above.
        aViewGolfBall.lineRendControl.SetObstacleGuideColor((float)GolfSim.PathLength(pPath.aPoints, pPath.aObstacleHitIndex - 1) / pPath.aTotalDistance);
    }

    void SetGuieAlphaColor(SplineInfo? pPath)
    {
        if (pPath == null) return;
        aViewGolfBall.lineRendControl.SetGuideAlphaPosition(pPath.aTotalDistance, false, false);
        SetObstacleGuideColor(pPath);
    }

    void SimulationPuttingGuide(bool pGuide)
    {
        if (aGolfHole is not { } hole || aCurrentClub is not { } club) return;
        hole.AddSplineInfo(SimulatePutting(mDragInfo, club, false, false, false));
        if (pGuide) DrawPuttingGuide();
    }

    void DrawPuttingGuide()
    {
        if (aSplineInfo is not { } path) return;
        var challenge = aMode.aReadsGreen;
        // A mode that reads the green gets the points from GetRatePoint and a fade at the
        // configured distance; others get the full path.
        var shown = challenge ? path.GetRatePoint(aGolfLine) : path.aPoints;
        aViewGolfBall.lineRendControl.SetGuideAlphaPosition(challenge ? aGolfLine.YardToMeter(GameConfig.get.aPuttChallengeCanShotYard) : path.aTotalDistance, true, false);
        SimulationGuide(shown, 0, shown.Count - 1, true, LINE_RENDERER_TYPE.NORMAL);
    }

    public virtual void ActionAimMarker(AimMarkerMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole || aPuttingShot || aIsShot) return;
        var hit = pMessage.aHitPoint;
        // NaN or infinity would spread through distances, club choice and marker position, so such
        // a message is dropped before it is recorded.
        if (!float.IsFinite(hit.X) || !float.IsFinite(hit.Y) || !float.IsFinite(hit.Z)) return;
        AddBehaviour(pMessage, hole.aElasedTime);
        UpdateAimMarkerPos(pMessage.aDelta, hit, pMessage.aEndDrag);
    }

    void UpdateAimMarkerPos(Vector2 pDelta, Vector3 pHit, bool pEndDrag)
    {
        if (mTargetInfo is not { aClubs.Count: > 0 } info) return;
        aAimHitPoint = pHit;
        aEvents.AimMoved?.Invoke(pHit);
        // Keeps the last dragged point; the release and points almost at the origin don't replace
        // it.
        if (!pEndDrag && pHit.LengthSquared() >= 1e-10f) lastHitPoint = pHit;
        var ball = GetBallPosition();
        var club = GetCurrentClub(info.aClubs, ball, pHit, true)!;
        // reach is the club at full extra power: a plain reach of 200 with aMaxPowerRate 100 gives
        // 220.
        float plain = Reach(club), distance = aGolfLine.Distance(pHit, ball), reach = MathF.Floor((club.aGolfClubSpec.aMaxPowerRate + 1000) * plain / 1000), added = 0;
        var changed = false;
        if (pEndDrag)
        {
            (aMaxDistance, aCurrentDistance) = (reach, Math.Min(distance, reach));
            // On release, a point at least as near to the extra reach as to the plain one moves on
            // to GetNextClub. With 200 and 220, a distance of 212 is 8 from one and 12 from the
            // other and changes club, while 205 keeps it. The last club in the list has no next.
            var next = Math.Abs(reach - distance) <= Math.Abs(plain - distance) && club.aClubCode != info.aClubs[^1].aClubCode;
            if (next)
            {
                // The strongest club has no stronger one to help it.
                added = club.aClubCode == info.aClubs[0].aClubCode ? 0 : Math.Abs(reach - distance);
                club = GetNextClub(info.aClubs, club);
            }
            reach = Reach(club);
            changed = distance >= reach || next || info.aCurrentClub?.aClubCode != club.aClubCode;
        }
        // Skipped only when the own marker is let go with nothing changed, as the last drag
        // message has already put it there.
        if (!aIsControl || !pEndDrag || changed)
        {
            // If the target is refused, the running marker routine and the avatars stay as they
            // are.
            if (!UpdateTargetInfo(pHit, reach, added, club)) return;
            Vector3 from = aSplineInfo?.aAimPoint ?? pHit, to = mTargetInfo.aSimulationTargetPos;
            StopMarker();
            if (pEndDrag) mMarkerRoutine = Run(MoveEndMarker(from, to, pHit, club));
            else if (aIsControl) MoveMarker(to, pHit, club);
            else mMarkerRoutine = Run(LerpMoveMarker(0, pHit, from, to, club));
        }
        if (pEndDrag)
        {
            // After a change, MoveEndMarker does these steps once the marker has arrived.
            if (!changed)
            {
                if (aSplineInfo is { } path && aGolfHole is { } hole) hole.AddBackupSplineInfo(path);
                SetGuieAlphaColor(aSplineInfo);
                FinishAim();
            }
        }
        else
        {
            SetGuieAlphaColor(aSplineInfo);
            if (!vUIStageAimMarker.Node.ActiveInTree) aViewGolfBall.lineRendControl.StopGuide();
        }
        ShowAvatars(pEndDrag, false, cAvatarDelay);
    }

    void StopMarker()
    {
        Stop(mMarkerRoutine);
        mMarkerRoutine = null;
        // A stopped MoveEndMarker never reaches its own last line, so the flag is cleared here.
        aIsMovingMark = false;
    }

    bool CheckUpdateAimMarker()
    {
        if (mTargetInfo is not { } info || GetCurrentClub(info.aClubs, GetBallPosition(), aAimHitPoint, false) is not { } club) return false;
        // True when the target lies beyond the club's reach or the aim point now calls for another
        // club; without target or club the answer is false.
        return aGolfLine.Distance(GetBallPosition(), info.aSimulationTargetPos) > Reach(club) || info.aCurrentClub?.aClubCode != club.aClubCode;
    }

    void MoveMarker(Vector3 pTarget, Vector3 pHit, GolfCustomClub pClub)
    {
        // Simulates first, because the position and rate below come from the new path.
        SimulationGuide(pTarget, true);
        if (!vUIStageAimMarker.Node.ActiveInTree) aViewGolfBall.lineRendControl.StopGuide();
        if (aSplineInfo is not { } path || mTargetInfo is not { } info) return;
        var ball = GetBallPosition();
        var asked = aGolfLine.Distance(ball, pHit);
        // The share of the asked distance that the shot covers, to two places: 190 of 200 gives
        // 0.95. A point on the ball itself counts as 1.
        var rate = asked > 0 ? MathF.Round(aGolfLine.Distance(ball, path.aAimPoint) / asked * 100) / 100 : 1;
        vUIStageAimMarker.MoveMarkerPosition(path.aAimPoint, rate, GetBallPower(pClub, HeldBall), pClub.aClubCode == info.aClubs[0].aClubCode, aAimHitPoint, pHit,
                                             !aIsControl, IsOutOfBounds(pTarget));
    }

    IEnumerator LerpMoveMarker(float pStart, Vector3 pHit, Vector3 pFrom, Vector3 pTo, GolfCustomClub pClub)
    {
        for (var part = pStart; ;)
        {
            part += cMarkerSpeed * Clock.Delta;
            // The last step takes pTo itself, so the marker ends exactly there. At 60 frames a
            // second that is the eighth step; a start of 1 moves once and doesn't wait.
            MoveMarker(part >= 1 ? pTo : Vector3.Lerp(pFrom, pTo, part), pHit, pClub);
            if (part >= 1) yield break;
            yield return null;
        }
    }

    IEnumerator MoveEndMarker(Vector3 pFrom, Vector3 pTo, Vector3 pHit, GolfCustomClub pClub)
    {
        aIsMovingMark = true;
        if (!aIsControl) yield return Seconds(0.2f);
        // Simulates the final target before the glide, so the backup holds the end path and not
        // one from halfway.
        SimulationGuide(pTo, false);
        if (aSplineInfo is { } path) aGolfHole!.AddBackupSplineInfo(path);
        // Another golfer's marker in live play jumps to its end, as does each one when Logs is
        // set; the own marker and those in a replay glide.
        yield return LerpMoveMarker(!aIsControl && !aMode.aIsReplay || Logs ? 1 : 0, pHit, pFrom, pTo, pClub);
        FinishAim();
        SetGuieAlphaColor(aSplineInfo);
        aIsMovingMark = false;
    }

    void FinishAim()
    {
        if (vUIStageAimMarker.Node.ActiveInTree) vUIStageAimMarker.AligneMarkerPos();
        vUISetBallSpin.RecalcSpinValue(false);
        // On the tee the ball model is turned towards the final aim point.
        if (aTeeShot && aGolfHole is { } hole && HeldBall is { } ball) aViewGolfBall.ChangeBallModel(ball, GetTeeRotation(aAimHitPoint - hole.aBallPosition));
    }

    public virtual void ActionShotGuide(ShotGuideMsg? pMessage)
    {
        if (pMessage == null || aGolfHole is not { } hole) return;
        if (aMode.aIsReplay)
        {
            if (GameUserData.main.aReplayInfo is not { } replay || replay.aMatchReplay.aShotGuide <= 0) return;
            // In a replay the guide shows only for the viewer's own place: index 0 if the viewer
            // is the first match user, otherwise 1.
            var first = replay.aMatchRecord.aMatchInfo.aMatchUsers.FirstOrDefault()?.aProfile?.aUserInfo?.aGSN == GameUserData.main.aGSN;
            if (replay.aMatchReplay.aPlayerIdx != (first ? 0 : 1)) return;
        }
        vUIShotGuideButton.SetUseTicket();
        aViewGolfBall.lineRendControl.ShotGuideAnimLine();
        Sounds.Play("BE_LongDriver_popup");
        vUIShotGuideButton.OnRecvMsg(pMessage);
        AddBehaviour(pMessage, hole.aElasedTime);
        if (!aMode.aIsReplay && GameUserData.main.aGolfShotGuide is { aTotalCount: > 0 }) GolfPlayerPref.aAccount?.Set("UseShotGuide", 1);
    }

    /// <summary>Draws the lines anew after the animation that brings the bent one.</summary>
    public void ActiveShotGuide()
    {
        if (mTargetInfo is { } target) SimulationGuide(target.aSimulationTargetPos, true);
    }

    /// <summary>How strong a shot sounds, 1 the strongest, in two or three kinds.</summary>
    public int CheckDistance(int pKinds)
    {
        // With a maximum of 210 and three kinds, below 70 gives 3, above 140 gives 1, and 70 to
        // 140 gives 2. With two kinds, below 105 gives 2 and 105 itself gives 1.
        var third = aMaxDistance / 3;
        return pKinds switch
        {
            2 => aCurrentDistance < aMaxDistance * 0.5f ? 2 : 1,
            3 => aCurrentDistance < third ? 3 : aCurrentDistance > aMaxDistance - third ? 1 : 2,
            _ => 1,
        };
    }
}
