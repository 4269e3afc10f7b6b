namespace TeeSurge;

/// <summary>One golfer's hole: where the ball lies, and the golfer's turn.</summary>
public sealed partial class GolfHole
{
    readonly Queue<IGolfMessage> mMessages = [];
    readonly StateManager mStates = new();
    readonly int mRandomSeed;
    TurnMsg? mTurnEnd;
    bool mTimeOver, mTimed;

    public GolfHole(GolfTour pGolfTour, Golfer pGolfer, int pRandomSeed)
    {
        (aGolfTour, aGolfer, mRandomSeed) = (pGolfTour, pGolfer, pRandomSeed);
        aSyncRandom.RandomizeStatic(pRandomSeed);
        BuildStates();
    }

    public GolfTour aGolfTour { get; }
    public Golfer aGolfer { get; }
    public Golfer.ECONTROL_TYPE aControlType => aGolfer.aControlType;
    public GolfRule aGolfRule { get; private set; } = GolfRule.GetInstance(4, GolfRule.ETEE_TYPE.Regular);
    /// <summary>Starts from the match's seed at every turn.</summary>
    public SyncRandom aSyncRandom { get; } = new();
    /// <summary>Decides whether a ball at the cup's rim drops. The server draws the same, so it depends on nothing that was drawn while aiming.</summary>
    public SyncRandom aStrokeRandom => SyncRandom.From(mRandomSeed + aTurnCount);

    public Vector3 aBallPosition { get; private set; }
    public Quaternion aBallQuaternion { get; private set; } = Quaternion.Identity;
    public int aGroundType { get; private set; }
    /// <summary>The golfer to play: number of the stroke, from 1. The other one: strokes played.</summary>
    public int aTurnCount { get; private set; }
    public bool aHoleIn { get; private set; }
    /// <summary>A shoot-out begins: nobody is in the cup.</summary>
    internal void LeaveCup() => aHoleIn = false;
    /// <summary>Yards.</summary>
    public float aRemainDistance { get; private set; }
    /// <summary>Ring of the special shot; 5 is none.</summary>
    public int aSpecialShotScoreCircle { get; set; } = 5;
    public Vector3 aWindDirection { get; private set; }
    public float aWindForce { get; private set; }
    public bool aConnected { get; private set; } = true;
    public bool aStable { get; private set; } = true;
    public bool aCheckArrowDegree { get; private set; }
    public string vLogColor { get; init; } = "white";

    public SplineInfo? aLastSplineInfo { get; private set; }
    public SplineInfo? aBackupLastSplineInfo { get; private set; }

    /// <summary>Milliseconds left in the turn.</summary>
    public double aCurrentTimeCountDown { get; private set; }
    /// <summary>Milliseconds since the golfer could act.</summary>
    public double aElasedTime { get; private set; }
    public DateTime aServerTimeUTC { get; private set; }
    /// <summary>Seconds by which the device's clock is ahead of the turn's start.</summary>
    public double aServerTimeDiff { get; private set; }
    /// <summary>The ball was struck in this turn.</summary>
    public bool aStruck { get; private set; }

    GolfHoleEState State => ((GolfHoleState)mStates.aCurrentState!).aState;
    public bool CanChangeView => State == GolfHoleEState.EDrag;
    public bool IsTimeCountDown => State == GolfHoleEState.EDrag;
    public bool aIsTurnUnderWay => State is not (GolfHoleEState.EWait or GolfHoleEState.EEnd);
    public bool aIsTurnOver => State == GolfHoleEState.EEnd;
    public bool CanShot => !mTimed || aCurrentTimeCountDown > 0;
    public bool CanUnder => aTurnCount <= aGolfRule.aPar;
    public int GetUnderPar => aGolfRule.aPar - aTurnCount;

    public GolfRule.EHOLEIN_TYPE GetHoleInType() => aGolfRule.GetHoleInType(aTurnCount);

    public string GetHoleInTypeString()
    {
        var type = GetHoleInType();
        if (type == GolfRule.EHOLEIN_TYPE.None) return Words.Of("HoleInType_ShootoutHoleInOne");
        return aGolfTour.aMode.GetScoreText(type);
    }

    public string GetHoleInTypeStringChampsResult()
    {
        var type = GetHoleInType();
        return Words.Of(type == GolfRule.EHOLEIN_TYPE.None ? "BE_HoleInType_Default_ChampsResult" : $"HoleInType_{type}");
    }

    public void SetGolfRule(GolfRule pRule) => aGolfRule = pRule;
    public void SetBallPosition(Vector3 pPosition) => aBallPosition = pPosition;
    public void SetGroundType(int pType) => aGroundType = pType;
    public void SetTurnCount(int pCount) => aTurnCount = pCount;
    public void SetWindDirection(Vector3 pDirection) => aWindDirection = pDirection;
    public void SetWindForce(float pForce) => aWindForce = pForce;
    public void SetRemainDistance(float pDistance) => aRemainDistance = pDistance;
    public void SetConnected(bool pConnected) => aConnected = pConnected;
    public void SetStable(bool pStable) => aStable = pStable;
    public void CheckArrowDegree(bool pCheck) => aCheckArrowDegree = pCheck;
    public void SetTimeCountDown(double pMilliseconds) => aCurrentTimeCountDown = pMilliseconds;

    public void SetServerTimeUTC(DateTime pDate)
    {
        aServerTimeUTC = pDate;
        aServerTimeDiff = (TimeUtil.UtcNow - pDate).TotalSeconds;
    }

    /// <summary>The usable clubs of the bag, strongest first. Each decimal digit above 0 allows a type, the lowest the driver.</summary>
    public List<GolfCustomClub> GetAvailableClub(long pClubs, string pLaunchAngleType, bool pPutting)
    {
        var clubs = new List<GolfCustomClub>();
        if (aGolfer.aGolfBags is not { } bag) return clubs;
        for (var type = GolfClubSpec.ECLUB_TYPE.DRIVER; type < GolfClubSpec.ECLUB_TYPE.MAX; type++, pClubs /= 10)
        {
            var usable = pPutting ? type == GolfClubSpec.ECLUB_TYPE.PUTTER : pClubs % 10 > 0;
            if (!usable || bag.GetClub(type) is not { } club) continue;
            club.aGolfClubSpec.SetLaunchAngleType(pLaunchAngleType);
            clubs.Add(club);
        }
        clubs.Sort((a, b) => b.aGolfClubSpec.aPower.CompareTo(a.aGolfClubSpec.aPower));
        return clubs;
    }

    /// <summary>Takes so many thousandths of the reach from all of the golfer's clubs.</summary>
    public void SetGroundPenalty(int pPenaltyMilli)
    {
        var rest = GolfGroundSpec.GetPowerRest(pPenaltyMilli);
        foreach (var bag in aGolfer.aGolfBagDict.Values)
            foreach (var club in bag.aAllClubs) club.aGolfClubSpec.SetPenalty(rest);
    }

    public void GenerateWindDirection(SyncRandom pRandom)
    {
        int x = pRandom.Range(100, 1000), z = pRandom.Range(100, 1000);
        bool west = pRandom.Range(0, 1000) % 2 != 0, south = pRandom.Range(0, 1000) % 2 != 0;
        aWindDirection = new Vector3((west ? -x : x) / 1000f, 0, (south ? -z : z) / 1000f);
    }

    public void GenerateWindForce(int pMinMilli, int pMaxMilli, SyncRandom pRandom) => aWindForce = pRandom.Range(pMinMilli, pMaxMilli) / 1000f;

    /// <summary>Keeps a copy, since the ball view empties the lists that it plays. The number drawn shifts what the cup test draws later.</summary>
    public void AddSplineInfo(SplineInfo pSplineInfo) => aLastSplineInfo = Numbered(pSplineInfo);
    public void AddBackupSplineInfo(SplineInfo pSplineInfo) => aBackupLastSplineInfo = Numbered(pSplineInfo);

    SplineInfo Numbered(SplineInfo pSplineInfo)
    {
        var copy = pSplineInfo.Copy();
        copy.aSeed = aSyncRandom.Range(1, 5000);
        return copy;
    }

    public void StartInteruptedSync()
    {
        aConnected = aStable = false;
        if (GameManager.main) GameManager.main.SetInteruptedPlay(false);
        aGolfTour.ChangeNetState("Pending");
    }
}
