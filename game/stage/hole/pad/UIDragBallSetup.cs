namespace TeeSurge;

/// <summary>How far a club lets the ball be pulled aside.</summary>
public sealed class ClubCullCurveInfo
{
    public GolfClubSpec.ECLUB_TYPE clubType;
    public Curve cullToAngleCurve = new();
}

/// <summary>How a curled drag widens with the club's curl and turns the camera.</summary>
public sealed class UIDragBallSetup : EngineObject
{
    public List<ClubCullCurveInfo> cullInfo = [];
    public int cullRotationLimit = 30, rotVelocityLimit = 90;
    public Curve rotStartCurve = new((0, 40)), rotVelocityCurve = new((0, 0));

    public Curve FetchAnimCurve(GolfClubSpec.ECLUB_TYPE pType) => cullInfo.FindLast(c => c.clubType == pType)?.cullToAngleCurve ?? new();
}
