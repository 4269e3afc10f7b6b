/*
 * Chooses a film for a shot and steps through its phases while the ball follows its path.
 * SetCamPhaseDefine stores what is known of the shot, and FindFilm uses it to fill movePosList and
 * currentPhaseListInfo. TrackngPhase relies on both, so it has to come after a FindFilm that
 * returned true. For each phase it sets bounds, targets and needUpdatePhaseInfo in shared fields
 * and waits for the ball. Lengths are counted in places of the path, 30 to a second.
 */
using System.Collections;

namespace TeeSurge;

/// <summary>Films long perfect shots: picks a list of phases and plays one after the other.</summary>
public partial class StageCamControl
{
    /// <summary>Shorter shots aren't filmed.</summary>
    public int normalDefinDist = 49;
    public List<CamMovePhaseGroup> camPhaseGroupList = [];
    /// <summary>For developers: every shot is filmed, and as <see cref="testPhaseData"/> says.</summary>
    [TestMember] public bool phaseTestMod;
    public TestPhaseData testPhaseData = new();

    CamPhaseDefineData vCamPhaseDefineData = new();
    CamPhaseMoveData pMoveDatas = new();
    CamMovePhaseListInfo? currentPhaseListInfo;
    Node? phaseMoveTargetObj, phaseLookTargetObj;
    int currentPhaseIndex, currentPhaseStartIndex, currentPhaseEndIndex, currentDuration;
    float currentPhaseTime, currentPhaseFov;
    bool isSpecial, needUpdatePhaseInfo;

    /// <summary>
    /// The direction is scaled to between -1 and 1: 1.1 gives 0.4, and 2.75 or more gives 1.
    /// </summary>
    public void SetCamPhaseDefine(bool pHoleIn, bool pIsCrossHole, bool pIsPerfect, bool pIsOB, GolfGroundSpec.EGROUND_TYPE pAimHitGroundType,
                                  GolfGroundSpec.EGROUND_TYPE pGolfGroundType, bool pIsOverPower, float pCurDirection) =>
        vCamPhaseDefineData = new(pHoleIn, pIsCrossHole, pIsPerfect, pIsOB, pIsOverPower, Math.Clamp(pCurDirection / 2.75f, -1, 1));

    /// <summary>Whether there is a film for this shot.</summary>
    bool FindFilm(SplineInfo path)
    {
        // A film ends at the ball, which can't be reached when it is lost in a lake or under a cliff.
        if (path.aPoints.Count < 2 || path.aHitPointIndex.Count == 0) return false;
        // The distance is the straight line from the first point to the last, not the length of
        // the path.
        if (!phaseTestMod && (!vCamPhaseDefineData.isPerfect || path.aOutOfBounds || Vector3.Distance(path.aPoints[0], path.aPoints[^1]) < normalDefinDist)) return false;
        movePosList.Clear();
        // The path comes first and the way into the hole after it, so hit indices of the path stay
        // valid in movePosList.
        movePosList.AddRange(path.aPoints);
        movePosList.AddRange(path.aHoleIn.aPoints);
        var first = path.aHitPointIndex[FindLanding(path)];
        currentPhaseListInfo = phaseTestMod ? TestPhaseMode() : DefineCamPhase(movePosList[first]);
        LookForFlag(path, false);
        // Searched from a point raised above the line between start and landing.
        mFlagPlace = FindFlagView(movePosList[first], Vector3.Lerp(movePosList[0], movePosList[first], cOverPath) + new Vector3(0, cOverHeight, 0));
        // Where one flight can't show both ball and flag, a cut does.
        if (mShowsFlag && mFlagPlace == null && !phaseTestMod) return false;
        return currentPhaseListInfo is { Phase.Count: > 0 };
    }

    CamMovePhaseListInfo? DefineCamPhase(Vector3 landing)
    {
        var shot = vCamPhaseDefineData;
        float carry = Vector3.Distance(movePosList[0], landing), roll = Vector3.Distance(landing, movePosList[^1]);
        // Over isn't chosen here; only the developers' test data can ask for it.
        var type = carry < normalDefinDist || !shot.isPerfect ? CamMovePhaseGroup.CamMovementType.Normal
            : shot.isOverPower ? CamMovePhaseGroup.CamMovementType.OverPerfect : CamMovePhaseGroup.CamMovementType.Perfect;
        // A longer carry allows a longer roll before it counts as one: a carry of 70 doubles
        // phaseBreakDistance, 140 triples it.
        var stops = roll <= controlSetup.phaseBreakDistance * (1 + carry / 70);
        // The short roll is decided first, so a ball that drops in close to its landing gets Break
        // and not ChipIn.
        var category = stops ? shot.isOB ? CamMovePhaseListInfo.PhaseCat.OB : CamMovePhaseListInfo.PhaseCat.Break
            : shot.isScore ? CamMovePhaseListInfo.PhaseCat.ChipIn : CamMovePhaseListInfo.PhaseCat.Normal;
        return FindPhases(type, category, carry);
    }

    CamMovePhaseListInfo? TestPhaseMode() => FindPhases(testPhaseData.movementType, testPhaseData.phaseCat, testPhaseData.targetDist);

    /// <summary>
    /// Takes the last entry whose distanceMin the carry reaches, so entries should be in rising
    /// order. With minima 0, 100 and 200, a carry of 150 ends at the second. If that one lacks the
    /// category, the film found in an earlier entry stays. A carry below all minima still uses the
    /// first entry. Null means that no group of this type has the category.
    /// </summary>
    CamMovePhaseListInfo? FindPhases(CamMovePhaseGroup.CamMovementType type, CamMovePhaseListInfo.PhaseCat category, float carry)
    {
        CamMovePhaseListInfo? found = null;
        var entry = 0;
        foreach (var group in camPhaseGroupList)
        {
            if (group.type != type) continue;
            for (var i = 0; i < group.camMovePhaseDataList.Count; i++)
            {
                if (carry >= group.camMovePhaseDataList[i].distanceMin) entry = i;
                // entry isn't reset for a further group of the same type, so it can lie past the
                // end of a shorter list. FindLast prefers the later of two lists with the same
                // category.
                if (entry < group.camMovePhaseDataList.Count) found = group.camMovePhaseDataList[entry].phaseLists.FindLast(l => l.phaseCat == category) ?? found;
            }
        }
        return found;
    }

    IEnumerator TrackngPhase(SplineInfo path)
    {
        if (!viewGolfBall || currentPhaseListInfo is not { } film) yield break;
        var ball = viewGolfBall;
        (isHoleIn, isCross, isTrancedPhase3) = (vCamPhaseDefineData.isScore, vCamPhaseDefineData.isCrossHole, false);
        currentMoveTime = currentPhaseTime = 0;
        currentPhaseStartIndex = currentPhaseEndIndex = 0;
        shotStartRot = camMoveRoot.Rotation;
        SetBallOverDraw(false);
        GetShootingLineGroundHeight(path);
        FindRestPlace();
        // The indices are limited to the last place, so no phase is planned around a point outside
        // movePosList.
        int last = movePosList.Count - 1, first = Math.Min(path.aHitPointIndex[FindLanding(path)], last);
        // The highest place isn't measured but taken as half the way to the landing: a landing at
        // 90 gives 45.
        pMoveDatas = new(last, (int)MathF.Round(first / 2f), first, Math.Min(path.aHitPointIndex[^1], last));
        isMoveing = true;
        for (var i = 0; i < film.Phase.Count; i++)
        {
            var phase = film.Phase[i];
            // Keeps the field of view with which the phase begins, before the phase can change it.
            currentPhaseFov = mainCam.FieldOfView;
            currentPhaseIndex = i;
            currentDuration = GetPhaseDuration(phase, currentPhaseStartIndex);
            currentPhaseEndIndex = currentPhaseStartIndex + currentDuration;
            // Bounds are inclusive: a first phase of 40 places ends at 40, and the next starts at
            // 41.
            currentPhaseStartIndex = currentPhaseEndIndex + 1;
            phaseMoveTargetObj = Named(phase.cMoveTargetObjName);
            phaseLookTargetObj = Named(phase.cLookTargetObjName);
            // Set after bounds and targets, so whoever reacts to it finds the new phase complete.
            needUpdatePhaseInfo = true;
            // A phase may run past the path, where the ball can't follow. With the last place at
            // 200 and an end at 240, the ball's arrival at 200 isn't enough: currentPhaseTime must
            // also reach the phase's length, 2 seconds for 60 places.
            yield return Wait.Until(() => ball.currentPos >= Math.Min(currentPhaseEndIndex, last) && (currentPhaseEndIndex <= last || currentPhaseTime >= currentDuration / CamMoveData.cRate));
        }
        isMoveing = false;
        SetBallOverDraw(true);

        // An empty name means no target and is kept away from the search.
        static Node? Named(string name) => name == "" ? null : Node.Find(name);
    }

    /// <summary>In places of the path.</summary>
    int GetPhaseDuration(StageCamPhaseData phase, int start)
    {
        // TimeRatio takes a share of what is left: 0.5 from place 100 of 200 gives 50. The others
        // run up to a point of the path. If that point has been passed, the number is negative, as
        // with 45 - 60 = -15, and the wait for such a phase is already met.
        var places = phase.duratonType switch
        {
            StageCamPhaseData.PhaseDuratonType.TimeRatio => (int)MathF.Round(phase.fixedDuration * (pMoveDatas.lastIndex - start)),
            StageCamPhaseData.PhaseDuratonType.MaxHeight => pMoveDatas.maxHeightIndex - start,
            StageCamPhaseData.PhaseDuratonType.FirstBound => pMoveDatas.boundFistIndex - start,
            StageCamPhaseData.PhaseDuratonType.StartRoll => pMoveDatas.boundLastIndex - start,
            _ => pMoveDatas.lastIndex - start,
        };
        // The extension is in seconds, so 1.5 adds 45 places. This is what can push an end beyond
        // the last place.
        return places + (int)MathF.Round(phase.extendedDuration * CamMoveData.cRate);
    }
}
