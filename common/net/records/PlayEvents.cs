/*
 * Turns what a golfer does in a turn into typed events and back, in two forms: the live EventForm
 * and the text of a recording. Both GetInstance methods pick the class by the type number through
 * Create and then let the new object read its own values. Keyed properties describe the values,
 * and a class whose recording differs from the live form overrides TextMembers, or ReadText as
 * well. Floats and point lists that can't travel as they are have an internal twin property that
 * converts them.
 */
namespace TeeSurge;

public static partial class GameNetworkProtocol
{
    /// <summary>
    /// The numbers identify the events when they are read, live and from recordings, running from 1
    /// for AIM to 8 for SHOTGUIDE. Add new types at the end, since one put in the middle would
    /// shift the later ones and old recordings would yield the wrong class.
    /// </summary>
    public enum PLAY_EVENT_TYPE { AIM = 1, EMOTICON, SHOT, GOLFBAG, GOLFBALL, BALLSPIN, FORCEVECTOR, SHOTGUIDE }

    /// <summary>One thing that a golfer does in a turn and the other device must see.</summary>
    public abstract class PlayEventData(PLAY_EVENT_TYPE pEventType) : TurnEvent
    {
        public PLAY_EVENT_TYPE aEventType { get; } = pEventType;
        /// <summary>
        /// The same number that Create takes, so an event that is written comes back as the same
        /// class.
        /// </summary>
        internal override int What => (int)aEventType;
        public override string ToString() => Line(aEventType);

        /// <summary>
        /// A new event type needs a case here besides its enum value; without one it is treated as
        /// unknown and dropped on reading. Number 0 has no case and gives null.
        /// </summary>
        static PlayEventData? Create(int pWhat) => (PLAY_EVENT_TYPE)pWhat switch
        {
            PLAY_EVENT_TYPE.AIM => new PlayEventAim(),
            PLAY_EVENT_TYPE.EMOTICON => new PlayEventEmoticon(),
            PLAY_EVENT_TYPE.SHOT => new PlayEventShot(),
            PLAY_EVENT_TYPE.GOLFBAG => new PlayEventGolfBag(),
            PLAY_EVENT_TYPE.GOLFBALL => new PlayEventGolfBall(),
            PLAY_EVENT_TYPE.BALLSPIN => new PlayEventBallSpin(),
            PLAY_EVENT_TYPE.FORCEVECTOR => new PlayEventForceVector(),
            PLAY_EVENT_TYPE.SHOTGUIDE => new PlayEventShotGuide(),
            _ => null,
        };

        /// <summary>None for a type that isn't known.</summary>
        public static PlayEventData? GetInstance(EventForm? pForm)
        {
            // Null is a normal result here, for a missing form as well as for an unknown number,
            // so callers must test for it.
            if (pForm == null || Create(pForm.What) is not { } data) return null;
            // Only a shot is refused without its details. The test stands after Create, so an
            // unknown type is skipped and doesn't raise this exception.
            if (pForm.How == null && data is PlayEventShot) throw new FormatException("A shot has no \"how\"");
            data.Read(pForm);
            return data;
        }

        /// <summary>From a recording.</summary>
        public static PlayEventData? GetInstance(string[] pEventStr)
        {
            // The first piece is the type number, so the array needs at least one element. Read
            // gets the whole array, with that piece still in front. An unknown number gives null,
            // as with the live form.
            var data = Create((int)ParseUtil.Strict(pEventStr[0], typeof(int))!);
            data?.Read(pEventStr);
            return data;
        }
    }

    public class PlayEventAim() : PlayEventData(PLAY_EVENT_TYPE.AIM)
    {
        [Key("delta")] public Vector2 aDelta { get; set; }
        [Key("hitpoint")] public Vector3 aHitPoint { get; set; }
        [Key("enddrag")] public bool aEndDrag { get; set; }
        private protected override string ToHowString() => $"Aim : {aHitPoint}";
    }

    public class PlayEventEmoticon() : PlayEventData(PLAY_EVENT_TYPE.EMOTICON)
    {
        [Key("emoticon")] public int aEmoticon { get; set; }
        private protected override string ToHowString() => $"Emoticon:{aEmoticon}, ";
    }

    public class PlayEventGolfBag() : PlayEventData(PLAY_EVENT_TYPE.GOLFBAG)
    {
        [Key("bag_id")] public int aGolfBagId { get; set; }
        [Key("opentype")] public int aOpenType { get; set; }

        /// <summary>Recordings hold the two values the other way round.</summary>
        private protected override JsonMembers TextMembers()
        {
            // Turns round whatever the base class lists. With two values that swaps them; a third
            // keyed property would join the reversal and move both from their places in the
            // recording.
            var members = base.TextMembers();
            members.Reverse();
            return members;
        }

        private protected override string ToHowString() => $"GolfBagId:{aGolfBagId}";
    }

    public class PlayEventGolfBall() : PlayEventData(PLAY_EVENT_TYPE.GOLFBALL)
    {
        [Key("code")] public int aGolfBallCode { get; set; }
        private protected override string ToHowString() => $"GolfBallCode:{aGolfBallCode}, ";
    }

    public class PlayEventBallSpin() : PlayEventData(PLAY_EVENT_TYPE.BALLSPIN)
    {
        [Key("spin")] public Vector2 aSpin { get; set; }
        [Key("alarmtype")] public int aAlarmType { get; set; }
        private protected override string ToHowString() => $"Spin : {aSpin}";
    }

    public class PlayEventForceVector() : PlayEventData(PLAY_EVENT_TYPE.FORCEVECTOR)
    {
        [Key("milliforce")] public Vector3 aMilliForce { get; set; }
        [Key("pos")] public Vector3 aPos { get; set; }
        [Key("degree", how: As.Cut)] public float aDegree { get; set; }
        [Key("curdist", how: As.Cut)] public float aCurrentDistance { get; set; }
        [Key("sourcedist", how: As.Cut)] public float aSourceDistance { get; set; }
        [Key("maxdist", how: As.Cut)] public float aMaxDistance { get; set; }
        [Key("mindist", how: As.Cut)] public float aMinDistance { get; set; }
        [Key("rate", how: As.Cut)] public float aPowerRate { get; set; }
        [Key("inputpos")] public Vector2 aInputPosition { get; set; }
        [Key("overpower")] public bool aOverPower { get; set; }
        [Key("cross")] public bool aCross { get; set; }
        private protected override string ToHowString() => $"force vector : {aPos}";
    }

    /// <summary>Only recordings hold the count.</summary>
    public class PlayEventShotGuide() : PlayEventData(PLAY_EVENT_TYPE.SHOTGUIDE)
    {
        const string cCount = "count";
        /// <summary>
        /// Without a key it isn't part of the keyed live values, so an event that came live leaves
        /// it at 0.
        /// </summary>
        public int aShotGuideUseCount { get; set; }
        /// <summary>
        /// Replaces the base list instead of adding to it, so a keyed property added to this class
        /// wouldn't be recorded unless it is named here too.
        /// </summary>
        private protected override JsonMembers TextMembers() => [(cCount, aShotGuideUseCount)];
        /// <summary>
        /// Must look under the same name that TextMembers writes; the shared constant keeps the two
        /// together.
        /// </summary>
        private protected override void ReadText(JsonObj pHow) => aShotGuideUseCount = (int)ParseUtil.Strict(pHow[cCount], typeof(int))!;
    }

    /// <summary>The shot with its whole path, which the other device plays without simulating it again.</summary>
    public class PlayEventShot() : PlayEventData(PLAY_EVENT_TYPE.SHOT)
    {
        /// <summary>A summary of one shot, which also goes with the results of the event modes.</summary>
        public class PlayEventLog
        {
            [Key("clubcode")] public int aClubCode { get; set; }
            [Key("aimstatus")] public int aAimStatus { get; set; }
            [Key("groundtype")] public int aGroundType { get; set; }
            [Key("aimpoint")] public Vector3 aAimPoint { get; set; }
            [Key("lastpoint")] public Vector3 aLastPoint { get; set; }
            [Key("windanglemilli")] public int aWindAngleMilli { get; set; }
            [Key("windforcemilli")] public int aWindForceMilli { get; set; }
            [Key("yardmilli")] public int aYardMilli { get; set; }
            [Key("remainyardmilli")] public int aRemainYardMilli { get; set; }
            [Key("relativeforcemilli")] public int aRelativeForceMilli { get; set; }
            [Key("elapsedtimemilli")] public int aElapsedTimeMilli { get; set; }
            [Key("shotguide")] public int aShotGuide { get; set; }

            /// <summary>
            /// Lists the summary's members by the wire's own rules, so that it can be sent outside
            /// a shot as well. A new keyed property is included without a change here.
            /// </summary>
            public JsonMembers GetHowData() => Wire.Members(this);
        }

        [Key("canshot")] public bool aCanShot { get; set; }
        [Key("destination")] public Vector3 aDestination { get; set; }
        /// <summary>Where the ball is sent, after the arrow's error and the force.</summary>
        [Key("aim", Need.Quiet)] public Vector3 aAim { get; set; }
        /// <summary>Which stroke of the hole this is. The shot is repeated until the match moves on, and counts once.</summary>
        [Key("stroke", Need.Quiet)] public int aStroke { get; set; }
        [Key("forcemillidirection")] public Vector3 aForceMilliDirection { get; set; }
        [Key("arrowmillidirection")] public Vector3 aArrowMilliDirection { get; set; }
        public float aRelativeMilliForce { get; set; }
        /// <summary>
        /// The wire holds a whole number, so the fraction is gone after a round trip: 1234.7
        /// arrives as 1234. Rounding goes down and not towards zero, so -1.5 becomes -2, where a
        /// bare cast would give -1.
        /// </summary>
        [Key("relativemilliforce")] internal int WireForce { get => (int)MathF.Floor(aRelativeMilliForce); set => aRelativeMilliForce = value; }
        [Key("aimstatus")] public int aAimStatus { get; set; }
        [Key("arrowdistrate", how: As.Floor)] public float aArrowDistRate { get; set; }
        [Key("arrowdegree", how: As.Floor)] public float aArrowDegree { get; set; }
        [Key("arrowdir")] public int aArrowDir { get; set; }
        [Key("ballpos", Need.Quiet)] public Vector3 aBallPos { get; set; }
        [Key("holein")] public bool aHoleIn { get; set; }
        [Key("teeshot")] public bool aTeeShot { get; set; }
        [Key("puttingshot")] public bool aPuttingShot { get; set; }
        [Key("ob")] public bool aOB { get; set; }
        [Key("distance", how: As.Floor)] public float aDistance { get; set; }
        [Key("remaindistance", how: As.Floor)] public float aRemainDistance { get; set; }
        [Key("groundtype")] public int aGroundType { get; set; }
        [Key("aimpoint", Need.Quiet)] public Vector3 aAimPoint { get; set; }
        public List<Vector3> aPoints { get; set; } = [];
        /// <summary>
        /// The path is a list in memory and one packed text on the wire, as are the two lists
        /// below. Each get packs the whole list again, so don't use it in a loop. Each set makes a
        /// new list, and a reference taken from aPoints before still holds the old points.
        /// </summary>
        [Key("points", Need.Quiet)] internal string WirePoints { get => ToCompressedStringFromVector3List(aPoints); set => aPoints = ToVector3List(value); }
        public List<Vector3> aHoleInPoints { get; set; } = [];
        [Key("holeinpoints", Need.Quiet)] internal string WireHoleIn { get => ToCompressedStringFromVector3List(aHoleInPoints); set => aHoleInPoints = ToVector3List(value); }
        public List<Vector3> aHitPoints { get; set; } = [];
        [Key("hitpoints", Need.Quiet)] internal string WireHits { get => ToCompressedStringFromVector3List(aHitPoints); set => aHitPoints = ToVector3List(value); }
        [Key("hitpointindex", Need.Quiet, As.Json)] public List<int> aHitPointIndex { get; set; } = [];
        [Key("pickflag")] public bool aPickFlag { get; set; }
        [Key("chipinscale")] public bool aChipInScale { get; set; }
        [Key("iscrosshole")] public bool aIsCrossHole { get; set; }
        [Key("anchoredInputPosition", Need.Quiet)] public Vector2 aAnchoredInputPosition { get; set; }
        [Key("ballspin", Need.Quiet)] public Vector2 aBallSpin { get; set; }
        /// <summary>
        /// Stays null unless a log is set or read, so test it before use.
        /// </summary>
        [Key("eventlog", Need.Quiet)] public PlayEventLog? aPlayEventLog;

        private protected override JsonMembers TextMembers()
        {
            var members = base.TextMembers();
            // The summary is left out of recordings, though it is still sent live. The name must
            // match the key on aPlayEventLog; if only one of them is changed, the log slips into
            // the recording.
            members.RemoveAll(member => member.Name == "eventlog");
            return members;
        }

        private protected override string ToHowString() => $"Shot: canshot : {aCanShot}, destination : {aDestination}";

        /// <summary>
        /// Each point must come out as three pieces with commas between them, because ToVector3List
        /// counts in threes. A comma also follows the last point, which the reader allows for.
        /// </summary>
        public static string ToCompressedStringFromVector3List(List<Vector3> pPoints) =>
            Packed.Pack(string.Concat(pPoints.Select(point => GeoMetryConverter.Vector3ToString(point) + ",")));

        public static List<Vector3> ToVector3List(string pCompStr)
        {
            var text = Packed.Unpack(pCompStr, Packed.cPath);
            if (text == "") return [];
            var pieces = text.Split(',');
            List<Vector3> points = new(pieces.Length / 3);
            // Takes three pieces a time and stops when fewer remain. Two points give
            // "x,y,z,x,y,z,", which splits into seven pieces: the loop runs at 0 and 3, and the
            // empty seventh is left over. An incomplete point at the end is dropped in the same
            // way.
            for (var i = 0; i + 2 < pieces.Length; i += 3) points.Add(GeoMetryConverter.Vector3FromString(pieces[i], pieces[i + 1], pieces[i + 2]));
            return points;
        }
    }
}
