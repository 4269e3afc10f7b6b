/*
 * Describes what a golfer does in a turn as typed messages for the other device. The concrete
 * classes hand their own type number to PlayEventData or CamEventData, so a receiver can tell from
 * aEventType which class it has, while aPlayerIdx and aFrame say whose act it is and when.
 * PlayEventShot carries the whole stroke and optionally a PlayEventLog, whose GetHowData turns the
 * summary into JSON. Apart from that the classes only hold values.
 */
using System.Text.Json.Nodes;

namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>
    /// Counts on from AIM = 1, so SHOT is 3 and SHOTGUIDE is 8. A member put in the middle would
    /// shift the numbers after it. 0 is no member, so an unset type can be told apart.
    /// </summary>
    public enum PLAY_EVENT_TYPE { AIM = 1, EMOTICON, SHOT, GOLFBAG, GOLFBALL, BALLSPIN, FORCEVECTOR, SHOTGUIDE }
    /// <summary>
    /// Starts at 11, so TOGGLE is 12 and no number is shared with PLAY_EVENT_TYPE, which ends at 8.
    /// Growing that enum past 10 would end this.
    /// </summary>
    public enum CAM_EVENT_TYPE { MOVE = 11, TOGGLE }

    /// <summary>One thing that a golfer does in a turn and the other device must see.</summary>
    public abstract class PlayEventData(PLAY_EVENT_TYPE pEventType)
    {
        /// <summary>
        /// The subclass sets it through the constructor. The setter is open, but another value
        /// would no longer match the class of the object.
        /// </summary>
        public PLAY_EVENT_TYPE aEventType { get; set; } = pEventType;
        public int aPlayerIdx { get; set; }
        /// <summary>Milliseconds since the turn began.</summary>
        public int aFrame { get; set; }
    }

    public class PlayEventAim() : PlayEventData(PLAY_EVENT_TYPE.AIM)
    {
        public Vector2 aDelta { get; set; }
        public Vector3 aHitPoint { get; set; }
        public bool aEndDrag { get; set; }
    }

    public class PlayEventEmoticon() : PlayEventData(PLAY_EVENT_TYPE.EMOTICON)
    {
        public int aEmoticon { get; set; }
    }

    public class PlayEventGolfBag() : PlayEventData(PLAY_EVENT_TYPE.GOLFBAG)
    {
        public int aGolfBagId { get; set; }
        public int aOpenType { get; set; }
    }

    public class PlayEventGolfBall() : PlayEventData(PLAY_EVENT_TYPE.GOLFBALL)
    {
        public int aGolfBallCode { get; set; }
    }

    public class PlayEventBallSpin() : PlayEventData(PLAY_EVENT_TYPE.BALLSPIN)
    {
        public Vector2 aSpin { get; set; }
        public int aAlarmType { get; set; }
    }

    public class PlayEventForceVector() : PlayEventData(PLAY_EVENT_TYPE.FORCEVECTOR)
    {
        public Vector3 aMilliForce { get; set; }
        public Vector3 aPos { get; set; }
        public float aDegree { get; set; }
        public float aCurrentDistance { get; set; }
        public float aSourceDistance { get; set; }
        public float aMaxDistance { get; set; }
        public float aMinDistance { get; set; }
        public float aPowerRate { get; set; }
        public Vector2 aInputPosition { get; set; }
        public bool aOverPower { get; set; }
        public bool aCross { get; set; }
    }

    public class PlayEventShotGuide() : PlayEventData(PLAY_EVENT_TYPE.SHOTGUIDE)
    {
        public int aShotGuideUseCount { get; set; }
    }

    public class PlayEventShot() : PlayEventData(PLAY_EVENT_TYPE.SHOT)
    {
        /// <summary>A summary of one shot, which also goes with the results of the event modes.</summary>
        public class PlayEventLog
        {
            public int aClubCode { get; set; }
            public int aAimStatus { get; set; }
            public int aGroundType { get; set; }
            public Vector3 aAimPoint { get; set; }
            public Vector3 aLastPoint { get; set; }
            public int aWindAngleMilli { get; set; }
            public int aWindForceMilli { get; set; }
            public int aYardMilli { get; set; }
            public int aRemainYardMilli { get; set; }
            public int aRelativeForceMilli { get; set; }
            public int aElapsedTimeMilli { get; set; }
            public int aShotGuide { get; set; }

            /// <summary>
            /// Builds a new object on each call, which matters because a JsonNode can have only one
            /// parent. The two points go as text by GeoMetryConverter.Vector3ToString, the rest as
            /// whole numbers. The keys are written out by hand, so a new property of the log
            /// appears only once it is added here too.
            /// </summary>
            public JsonObject GetHowData() => new()
            {
                ["clubcode"] = aClubCode, ["aimstatus"] = aAimStatus, ["groundtype"] = aGroundType,
                ["aimpoint"] = GeoMetryConverter.Vector3ToString(aAimPoint), ["lastpoint"] = GeoMetryConverter.Vector3ToString(aLastPoint),
                ["windanglemilli"] = aWindAngleMilli, ["windforcemilli"] = aWindForceMilli, ["yardmilli"] = aYardMilli,
                ["remainyardmilli"] = aRemainYardMilli, ["relativeforcemilli"] = aRelativeForceMilli, ["elapsedtimemilli"] = aElapsedTimeMilli,
                ["shotguide"] = aShotGuide,
            };
        }

        public bool aCanShot { get; set; }
        public Vector3 aDestination { get; set; }
        public Vector3 aForceMilliDirection { get; set; }
        public Vector3 aArrowMilliDirection { get; set; }
        public float aRelativeMilliForce { get; set; }
        public int aAimStatus { get; set; }
        public float aArrowDistRate { get; set; }
        public float aArrowDegree { get; set; }
        public int aArrowDir { get; set; }
        public Vector3 aBallPos { get; set; }
        public bool aHoleIn { get; set; }
        public bool aTeeShot { get; set; }
        public bool aPuttingShot { get; set; }
        public bool aOB { get; set; }
        public float aDistance { get; set; }
        public float aRemainDistance { get; set; }
        public int aGroundType { get; set; }
        public Vector3 aAimPoint { get; set; }
        /// <summary>
        /// This list and the three after it start without entries but not null, so points can be
        /// added at once.
        /// </summary>
        public List<Vector3> aPoints { get; set; } = [];
        public List<Vector3> aHoleInPoints { get; set; } = [];
        public List<Vector3> aHitPoints { get; set; } = [];
        public List<int> aHitPointIndex { get; set; } = [];
        public bool aPickFlag { get; set; }
        public bool aChipInScale { get; set; }
        public bool aIsCrossHole { get; set; }
        public Vector2 aAnchoredInputPosition { get; set; }
        public Vector2 aBallSpin { get; set; }
        /// <summary>
        /// A field, not a property, so code that goes through properties, as System.Text.Json does
        /// by default, passes over it. Null when the shot has no summary.
        /// </summary>
        public PlayEventLog? aPlayEventLog;
    }

    /// <summary>A change of the active golfer's camera.</summary>
    public abstract class CamEventData(CAM_EVENT_TYPE pEventType)
    {
        /// <summary>
        /// Works as in PlayEventData, but the two base classes are unrelated, so code that handles
        /// play events doesn't get camera changes by itself.
        /// </summary>
        public CAM_EVENT_TYPE aEventType { get; set; } = pEventType;
        public int aPlayerIdx { get; set; }
        public int aFrame { get; set; }
    }

    public class CamEventMove() : CamEventData(CAM_EVENT_TYPE.MOVE)
    {
        public Vector3 aMovePos { get; set; }
        /// <summary>
        /// Unset, it is default(Quaternion), which isn't the identity rotation, so this and
        /// aPitchRot need a value before use.
        /// </summary>
        public Quaternion aMoveRot { get; set; }
        public Quaternion aPitchRot { get; set; }
    }

    public class CamEventToggle() : CamEventData(CAM_EVENT_TYPE.TOGGLE)
    {
        public int aViewType { get; set; }
    }
}
