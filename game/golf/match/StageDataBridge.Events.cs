/*
 * Translates in both directions between the messages the stage works with and the plain events
 * that are sent or recorded. Going out, ToPlayEvent and ToCamEvent pick an event by the message's
 * type; coming in, GetPlayEventMessage and GetCamEventMessage do the reverse. A shot takes the
 * longest way: ToEvent flattens its path into lists, IsPlayable checks these on arrival, and
 * ToShot builds the path again. The methods keep no state between calls, so a field added to one
 * direction has to be added to the other by hand or it is lost on the way.
 */
namespace TeeSurge;

/// <summary>In-play messages to and from the events that travel between devices and stand in recordings.</summary>
public sealed partial class StageDataBridge
{
    /// <summary>
    /// Counts the points of the flight and of the hole-in together: 1500 and 500 pass, 1500 and 501
    /// don't.
    /// </summary>
    const int cMaxPathPoints = 2000;
    /// <summary>
    /// A limit for each axis by itself, in both directions, not for the length of the vector.
    /// </summary>
    const float cFarthest = 5000;

    /// <summary>The message of a play event; none for other events and for shots whose path can't be played.</summary>
    public static IGolfMessage? GetPlayEventMessage(PlayEventData? pEvent)
    {
        // This comes before the event is looked at, so the golf tables are built even for an event
        // that gives no message, as long as the stage load isn't complete.
        if (!TableBuilder.GetStageLoadCompleted()) TableBuilder.GetStageSceneTable().ForEach(TableBuilder.BuildGolfTable);
        switch (pEvent)
        {
            case PlayEventAim aim:
                var marker = new AimMarkerMsg();
                marker.SetUpdateInfo(aim.aDelta, aim.aHitPoint, aim.aEndDrag);
                return marker;
            case PlayEventEmoticon emoticon:
                var face = new EmoticonMsg();
                face.SetEmoticon(emoticon.aPlayerIdx, true, emoticon.aEmoticon);
                return face;
            case PlayEventShot shot:
                // The null matters to the callers: OnPlayEvent sets the net state to Pending for
                // it, and a replay leaves the shot out.
                return IsPlayable(shot) ? ToShot(shot) : null;
            case PlayEventGolfBag bag:
                var slot = new GolfBagChangeMsg();
                slot.SetChangeInfo((GolfBagChangeMsg.EChangeType)bag.aOpenType, bag.aGolfBagId);
                return slot;
            case PlayEventGolfBall ball:
                var code = new GolfBallChangeMsg();
                code.SetBallCode(ball.aGolfBallCode);
                return code;
            case PlayEventBallSpin spin:
                var turn = new BallSpinMsg();
                turn.SetSpinInfo((BallSpinMsg.EAlarmType)spin.aAlarmType, spin.aSpin);
                return turn;
            case PlayEventForceVector force:
                var drag = new ForceVectorMsg();
                drag.SetMilliForce(force.aMilliForce.X, force.aMilliForce.Y, force.aMilliForce.Z);
                drag.SetAimData(force.aDegree);
                drag.SetDistance(force.aCurrentDistance, force.aSourceDistance, force.aMinDistance, force.aMaxDistance);
                drag.SetInputPosition(force.aInputPosition);
                drag.SetPowerRate(force.aPowerRate);
                drag.SetPuttingInfo(force.aOverPower, force.aCross);
                return drag;
            case PlayEventShotGuide guide:
                return new ShotGuideMsg { aUseCount = guide.aShotGuideUseCount };
            default:
                // A null event ends here too, since it matches no type pattern.
                return null;
        }
    }

    /// <summary>
    /// The camera's counterpart to GetPlayEventMessage. An unknown type is logged as an error here,
    /// while a play event of unknown type gives null without a word. A null event is logged as
    /// well, which is why OnCamera tests for null first.
    /// </summary>
    public static IGolfMessage? GetCamEventMessage(CamEventData? pEvent)
    {
        switch (pEvent)
        {
            case CamEventToggle toggle:
                var view = new ToggleViewMsg();
                view.SetViewType((EViewType)toggle.aViewType);
                return view;
            case CamEventMove move:
                var pose = new CamSyncMsg();
                pose.SetSyncInfo(move.aMovePos, move.aMoveRot, move.aPitchRot, false);
                return pose;
            default:
                Logger.LogError($"GetCamEventMessage() = not found cam event type - {pEvent?.aEventType}");
                return null;
        }
    }

    /// <summary>The play event of a message of the own golfer, none for messages that don't travel as one.</summary>
    public static PlayEventData? ToPlayEvent(IGolfMessage pMessage) => pMessage switch
    {
        AimMarkerMsg m => new PlayEventAim { aDelta = m.aDelta, aHitPoint = m.aHitPoint, aEndDrag = m.aEndDrag },
        EmoticonMsg m => new PlayEventEmoticon { aEmoticon = m.aCode },
        GolfBagChangeMsg m => new PlayEventGolfBag { aGolfBagId = m.aSlot, aOpenType = (int)m.aChangeType },
        GolfBallChangeMsg m => new PlayEventGolfBall { aGolfBallCode = m.aBallCode },
        BallSpinMsg m => new PlayEventBallSpin { aSpin = m.aSpinVector, aAlarmType = (int)m.aAlarmType },
        ShotGuideMsg m => new PlayEventShotGuide { aShotGuideUseCount = m.aUseCount },
        ForceVectorMsg m => new PlayEventForceVector
        {
            aMilliForce = m.aMilliForce, aDegree = m.aDegree, aCurrentDistance = m.aCurrentDistance, aSourceDistance = m.aSourceDistance,
            aMaxDistance = m.aMaxDistance, aMinDistance = m.aMinDistance, aPowerRate = m.aPowerRate, aInputPosition = m.aInputPosition,
            aOverPower = m.aOverPower, aCross = m.aCross,
        },
        BallDragMsg m => ToEvent(m),
        _ => null,
    };

    /// <summary>
    /// The two message types here give null in ToPlayEvent, and those handled there give null here,
    /// so a message becomes one kind of event at most.
    /// </summary>
    public static CamEventData? ToCamEvent(IGolfMessage pMessage) => pMessage switch
    {
        CamSyncMsg m => new CamEventMove { aMovePos = m.aSyncMoveRootPos, aMoveRot = m.aSyncMoveRootRot, aPitchRot = m.aSyncPitchRootRot },
        ToggleViewMsg m => new CamEventToggle { aViewType = (int)m.aViewType },
        _ => null,
    };

    /// <summary>
    /// Takes the path apart into flat lists, with the hole-in's points and flags beside them, so
    /// that ToShot can put it together again at the other end.
    /// </summary>
    static PlayEventShot ToEvent(BallDragMsg m)
    {
        // Without aCanShot the path is left out even if the message has one: the lists go out
        // empty and the flags false. IsPlayable counts on this and doesn't ask such a shot for
        // points.
        var path = m.aCanShot ? m.aSplineInfo : null;
        return new PlayEventShot
        {
            aCanShot = m.aCanShot, aDestination = m.aDestination, aAim = m.aAim, aForceMilliDirection = m.aForceMilliDirection, aArrowMilliDirection = m.aArrowMilliDirection,
            aRelativeMilliForce = m.aRelativeMilliForce, aAimStatus = (int)m.aAimStatus, aArrowDistRate = m.aArrowDistRate, aArrowDegree = m.aArrowDegree,
            aArrowDir = m.aArrowDir, aBallPos = m.aBallPos, aHoleIn = m.aHoleIn, aTeeShot = m.aTeeShot, aPuttingShot = m.aPuttingShot, aOB = m.aOB,
            aDistance = m.aDistance, aRemainDistance = m.aRemainDistance, aGroundType = m.aGroundType, aAnchoredInputPosition = m.aAnchoredInputPosition,
            aBallSpin = m.aBallSpin, aPlayEventLog = m.aCanShot ? ToLog(m) : null,
            // Copies: the path is played, and so emptied, before the event has gone for the last time.
            aPoints = [.. path?.aPoints ?? []], aHitPoints = [.. path?.aHitPoints ?? []], aHitPointIndex = [.. path?.aHitPointIndex ?? []],
            aHoleInPoints = [.. path?.aHoleIn.aPoints ?? []], aAimPoint = path?.aAimPoint ?? default, aIsCrossHole = path?.aIsCrossHole ?? false,
            aPickFlag = path?.aHoleIn.aPickFlag ?? false, aChipInScale = path?.aHoleIn.aChipInScale ?? false,
        };
    }

    /// <summary>
    /// Distances are turned into thousandths by NumberUtil.Milli, but the relative force is in
    /// thousandths already and is only rounded down, so 1234.7 becomes 1234. The shot guide goes as
    /// 1 or 0, and ToShot reads only 1 as used.
    /// </summary>
    public static PlayEventShot.PlayEventLog ToLog(BallDragMsg m) => new()
    {
        aClubCode = m.aLogClubCode, aAimStatus = (int)m.aAimStatus, aGroundType = m.aGroundType, aAimPoint = m.aDestination, aLastPoint = m.aBallPos,
        aWindAngleMilli = m.aLogWindAngleMilli, aWindForceMilli = m.aLogWindForceMilli, aYardMilli = NumberUtil.Milli(m.aDistance),
        aRemainYardMilli = NumberUtil.Milli(m.aRemainDistance), aRelativeForceMilli = (int)MathF.Floor(m.aRelativeMilliForce),
        aElapsedTimeMilli = m.aLogElapsedTurnTimeMilli, aShotGuide = m.aShotGuide ? 1 : 0,
    };

    /// <summary>
    /// The reverse of ToEvent. It checks nothing itself, so the shot must have passed IsPlayable
    /// first, as it has in GetPlayEventMessage.
    /// </summary>
    static BallDragMsg ToShot(PlayEventShot e)
    {
        var shot = new BallDragMsg();
        shot.SetForceInfo(e.aDestination, e.aForceMilliDirection, e.aArrowMilliDirection, e.aRelativeMilliForce, e.aCanShot,
                          (CHECK_AIM_STATUS)e.aAimStatus, e.aArrowDistRate, e.aAnchoredInputPosition);
        shot.SetArrowInfo(e.aArrowDegree, e.aArrowDir);
        shot.SetSimulateInfo(e.aBallPos, e.aGroundType, e.aHoleIn, e.aTeeShot, e.aPuttingShot, e.aOB, e.aDistance, e.aRemainDistance, e.aBallSpin);
        // ToEvent writes a log only for a shot with aCanShot; without one the message keeps its
        // own defaults for club, wind, time and shot guide.
        if (e.aPlayEventLog is { } log)
        {
            shot.SetLogInfo(log.aClubCode, log.aWindAngleMilli, log.aWindForceMilli, log.aElapsedTimeMilli);
            shot.SetShotGuideInfo(log.aShotGuide == 1);
        }
        // Some values are derived rather than sent. A ground type of 100 or more is cut to its
        // hundreds, so 302 becomes 3 while 7 stays 7; the message itself got the full number
        // above. Any hole-in point makes it a rolling shot, and the cross index is the number of
        // flight points: with 40 of them it is 40, the place where the hole-in's points carry on.
        shot.SetSplineInfo(new SplineInfo
        {
            aPoints = e.aPoints, aHitPoints = e.aHitPoints, aHitPointIndex = e.aHitPointIndex, aOutOfBounds = e.aOB, aAimPoint = e.aAimPoint,
            aIsCrossHole = e.aIsCrossHole, aGroundType = e.aGroundType >= 100 ? e.aGroundType / 100 : e.aGroundType,
            aHoleIn = new HoleInInfo
            {
                aHoleIn = e.aHoleIn, aCross = e.aIsCrossHole, aPickFlag = e.aPickFlag, aChipInScale = e.aChipInScale, aPoints = e.aHoleInPoints,
                aRollingShot = e.aHoleInPoints.Count > 0, aCrossIndex = e.aPoints.Count,
            },
        });
        return shot;
    }

    /// <summary>A path comes from another device and is read everywhere, so nothing in it is taken on trust.</summary>
    public static bool IsPlayable(PlayEventShot pShot)
    {
        // A shot that isn't struck has no path to play, so the rules for points don't apply to it.
        if (!pShot.aCanShot) return true;
        // The hit indices run through the flight and on into the hole-in, so both lists count:
        // with 40 and 10 points, 49 is the highest index allowed.
        var count = pShot.aPoints.Count + pShot.aHoleInPoints.Count;
        // A path needs at least one point and one hit, and each hit index needs its hit point,
        // since the two lists are read side by side.
        if (count is < 1 or > cMaxPathPoints || pShot.aHitPointIndex.Count < 1 || pShot.aHitPoints.Count != pShot.aHitPointIndex.Count) return false;
        // Starting from -1 allows 0 as the first index and refuses negative ones. The indices must
        // rise strictly: 0, 12, 30 passes, while 0, 12, 12 stops at the second 12.
        var last = -1;
        foreach (var index in pShot.aHitPointIndex)
        {
            if (index <= last || index >= count) return false;
            last = index;
        }
        return pShot.aPoints.TrueForAll(IsNear) && pShot.aHoleInPoints.TrueForAll(IsNear) && pShot.aHitPoints.TrueForAll(IsNear)
            && IsNear(pShot.aBallPos) && IsNear(pShot.aAimPoint) && IsNear(pShot.aDestination);
    }

    /// <summary>
    /// Written with &lt;= so that NaN fails as well: every comparison with it is false. Infinity is
    /// over the limit.
    /// </summary>
    static bool IsNear(Vector3 p) => MathF.Abs(p.X) <= cFarthest && MathF.Abs(p.Y) <= cFarthest && MathF.Abs(p.Z) <= cFarthest;
}
