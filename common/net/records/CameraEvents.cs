/*
 * Describes camera changes and rebuilds them from a received form or from a recording. Both
 * GetInstance methods let Create choose the class by its number, then let the new object read its
 * own values. A new kind of event needs an enum value, a class and a case in Create.
 */
namespace TeeSurge;

/// <summary>From above, behind the ball, and on the green.</summary>
public enum EViewType { ESky, EShot, EPutting }

public static partial class GameNetworkProtocol
{
    /// <summary>
    /// TOGGLE is 12, counting on from MOVE. Recordings hold these numbers, so existing values must
    /// not shift.
    /// </summary>
    public enum CAM_EVENT_TYPE { MOVE = 11, TOGGLE }

    /// <summary>A change of the active golfer's camera.</summary>
    public abstract class CamEventData(CAM_EVENT_TYPE pEventType) : TurnEvent
    {
        public CAM_EVENT_TYPE aEventType { get; } = pEventType;
        internal override int What => (int)aEventType;
        public override string ToString() => Line(aEventType);

        static CamEventData? Create(int pWhat) => (CAM_EVENT_TYPE)pWhat switch
        {
            CAM_EVENT_TYPE.MOVE => new CamEventMove(),
            CAM_EVENT_TYPE.TOGGLE => new CamEventToggle(),
            _ => null,
        };

        /// <summary>None for a type that isn't known.</summary>
        public static CamEventData? GetInstance(EventForm? pForm)
        {
            if (pForm == null || Create(pForm.What) is not { } data) return null;
            data.Read(pForm);
            return data;
        }

        /// <summary>From a recording.</summary>
        public static CamEventData? GetInstance(string[] pEventStr)
        {
            // The first element is the type's number: "12" gives a CamEventToggle. An empty array
            // throws here, while an unknown number gives null. Read gets the whole array, type
            // included.
            var data = Create((int)ParseUtil.Strict(pEventStr[0], typeof(int))!);
            data?.Read(pEventStr);
            return data;
        }
    }

    public class CamEventMove() : CamEventData(CAM_EVENT_TYPE.MOVE)
    {
        [Key("movepos")] public Vector3 aMovePos { get; set; }
        [Key("moverot")] public Quaternion aMoveRot { get; set; }
        [Key("pitchrot")] public Quaternion aPitchRot { get; set; }
        /// <summary>
        /// Shows the position only; the two rotations are left out.
        /// </summary>
        private protected override string ToHowString() => $"CamEventMove:{aMovePos}";
    }

    public class CamEventToggle() : CamEventData(CAM_EVENT_TYPE.TOGGLE)
    {
        [Key("viewtype")] public int aViewType { get; set; }
        private protected override string ToHowString() => $"CamEventToggle:{aViewType}, ";
    }
}
