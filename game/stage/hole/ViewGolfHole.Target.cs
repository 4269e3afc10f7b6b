/*
 * Works out the target, the club and the guide colour for a turn and moves the target when the
 * golfer aims anew. GetTargetInfo fetches the clubs that the lie allows and branches into putt,
 * teaching tee shot, shot along the hole or shot kept in bounds; each ends in Aim, which fills a
 * TargetInfo. Club lists are expected from the longest reach to the shortest, since both
 * GetCurrentClub and the choice of the first club for way points build on that order. Choosing a
 * club also recolours the guide line, so the last choice decides the colour.
 */
namespace TeeSurge;

/// <summary>Where the golfer aims, and with which club.</summary>
public partial class ViewGolfHole
{
    const int cTargetTries = 500;
    const float cNearestAim = 0.3f;

    /// <summary>
    /// Without a ball this is the zero vector, which callers cannot tell from a real place there.
    /// </summary>
    public Vector3 GetBallPosition() => vBall ? vBall.Position : default;

    /// <summary>Metres of carry that a ball adds.</summary>
    public int GetBallPower(GolfCustomClub pClub, GolfCustomBall? pBall) =>
        pBall == null ? 0 : aGolfLine.aGolfBallSkill.GetDistance(pClub.aGolfClubSpec.aPower, pBall.aGolfBallSpec.aPowerValue);

    GolfCustomBall? HeldBall => aGolfHole?.aGolfer.aGolfCustomBall;
    /// <summary>
    /// The ball in hand counts towards the reach, so the same distance can ask for another club
    /// after a change of ball.
    /// </summary>
    float Reach(GolfCustomClub pClub) => pClub.aGolfClubSpec.aPower + GetBallPower(pClub, HeldBall);

    /// <summary>
    /// Null when there is no ground below; callers choose their own fallback.
    /// </summary>
    HitMapInfo? Below(Vector3 pPosition) => RayToMap(pPosition + sDrop, -Vector3.UnitY, float.PositiveInfinity, StageLayers.Ground);

    public GolfGroundSpec? GetCurrentGroundSpec(Vector3 pPosition)
    {
        if (Below(pPosition) is { } hit) return GetCurrentGroundSpec(hit);
        Logger.LogError($"GetCurrentGroundSpec() = not found hit map info {this}");
        return null;
    }

    /// <summary>The weakest club whose next weaker one would fall short.</summary>
    GolfCustomClub? GetCurrentClub(List<GolfCustomClub> pClubs, Vector3 pOrigin, Vector3 pTarget, bool pMaxPower)
    {
        if (pClubs.Count == 0) return null;
        var distance = aGolfLine.Distance(pOrigin, pTarget);
        // The last club stands when even it reaches farther than the distance.
        var chosen = pClubs[^1];
        for (var i = 0; i < pClubs.Count - 1; i++)
        {
            var reach = Reach(pClubs[i + 1]);
            // The rate is a surplus in thousandths: a reach of 150 with a rate of 100 becomes 165,
            // rounded down to a thousandth.
            if (pMaxPower) reach = MathF.Floor(reach * (pClubs[i + 1].aGolfClubSpec.aMaxPowerRate + 1000)) / 1000;
            // With reaches of 200, 150 and 100, a distance of 120 skips the first, as 150 would
            // do, and stops at the second, as 100 falls short. A distance of exactly 150 takes the
            // 200 club, and 300 takes it too.
            if (distance < reach) continue;
            chosen = pClubs[i];
            break;
        }
        ShowClubColor(chosen);
        return chosen;
    }

    GolfCustomClub GetNextClub(List<GolfCustomClub> pClubs, GolfCustomClub pClub)
    {
        // Moves one place towards the front of the list, from index 3 to 2. The first club stays
        // itself, and a club that is not in the list gives -1 and so the first one.
        var next = pClubs[Math.Max(0, pClubs.FindIndex(c => c.aClubCode == pClub.aClubCode) - 1)];
        ShowClubColor(next);
        return next;
    }

    void ShowClubColor(GolfCustomClub pClub)
    {
        // A putt keeps the colour its line has.
        if (aPuttingShot) return;
        aViewGolfBall.lineRendControl.SetGuideColor(pClub.aGuideGradient);
        SetGuieAlphaColor(aSplineInfo);
    }

    /// <summary>
    /// The ground's own row decides how deep the point sinks; without a hit or a known row the
    /// fallback point is settled instead.
    /// </summary>
    Vector3 Settled(HitMapInfo? pHit, Vector3 pOr) =>
        pHit != null && GetCurrentGroundSpec(pHit) is { } ground ? GetSinkingPoint(pHit.aPoint, ground) : GetSinkingPoint(pOr);

    /// <summary>
    /// Only cuts, so a way within the length comes back unchanged. Callers that want an exact
    /// length stretch the way first.
    /// </summary>
    static Vector3 Shortened(Vector3 pWay, float pLength)
    {
        var length = pWay.Length();
        return length > pLength && length > 1e-5f ? pWay * (pLength / length) : pWay;
    }

    static Vector3 Towards(Vector3 pFrom, Vector3 pTo)
    {
        var way = pTo - pFrom;
        // Two points that coincide have no direction, and normalising would give NaN; zero leaves
        // the start where it is.
        return way.Length() < 1e-5f ? default : Vector3.Normalize(way);
    }

    /// <summary>The first aim of a turn.</summary>
    public TargetInfo? GetTargetInfo(Vector3 pOrigin, Vector3 pTarget, GolfGroundSpec? pLie, bool pPutting, bool pTee, bool pFindWayPoint)
    {
        // Without a hole or a lie the aim of before stays, which is null if there has been none.
        if (aGolfHole is not { } hole || pLie == null) return mTargetInfo;
        Vector3 origin = aGolfLine.FloorVector(pOrigin), target = aGolfLine.FloorVector(pTarget);
        hole.SetGroundPenalty(pLie.aPowerResistanceMilli);
        var clubs = hole.GetAvailableClub(pLie.aClub, pLie.aLaunchAngleType, pPutting);
        // Past this check the list has a club, which is why the aims below may take the result of
        // GetCurrentClub as not null.
        if (clubs.Count == 0)
        {
            Logger.LogError($"GetTargetInfo() = no club for ground {pLie.aGroundType}");
            return mTargetInfo;
        }
        if (pPutting) return Aim(clubs, clubs[0], origin, GetPuttTarget(clubs[0], origin, target));

        if (pFindWayPoint && HeldBall is { } ball)
            target = GetStartTargetPoint(origin, clubs[0], ball, pTee);
        if (pTee && aMode.aTeaches) return Aim(clubs, GetCurrentClub(clubs, origin, target, true), origin, Settled(Below(target), target));
        return pFindWayPoint && !pTee ? AimAlongHole(clubs, origin) : AimInBounds(clubs, origin, target);
    }

    Vector3 GetPuttTarget(GolfCustomClub pClub, Vector3 pOrigin, Vector3 pTarget)
    {
        // A putt is first aimed at four fifths of the way, at most the club's power: with the cup
        // 10 away it is 8, or 6 for a power of 6.
        var length = Math.Min(aGolfLine.FloorNumber(0.8f * aGolfLine.Distance(pTarget, pOrigin)), pClub.aGolfClubSpec.aPower);
        return GetSinkingPoint(pOrigin + Towards(pOrigin, pTarget) * length);
    }

    TargetInfo Aim(List<GolfCustomClub> pClubs, GolfCustomClub? pClub, Vector3 pOrigin, Vector3 pTarget)
    {
        var info = TargetInfo.GetInstance();
        info.Init(pClubs, pClub, HeldBall, pOrigin, pTarget, GameConfig.get.aMaximumBoundDistanceMilli, 0);
        if (Logs) Logger.Log($"GetTargetInfo: {info.vLogMessage}");
        return info;
    }

    /// <summary>From anywhere but the tee: three quarters of the way to the cup, or as far as the club goes.</summary>
    TargetInfo AimAlongHole(List<GolfCustomClub> pClubs, Vector3 pOrigin)
    {
        var cup = aCupPosition;
        var club = GetCurrentClub(pClubs, pOrigin, cup, true)!;
        // The distance is cut to tenths before the three quarters are taken: 300.46 becomes 300.4
        // and then 225.3, or 200 if the club reaches no farther.
        var length = Math.Min(Reach(club), MathF.Floor(10 * aGolfLine.Distance(cup, pOrigin)) / 10 * 0.75f);
        var first = pOrigin + Towards(pOrigin, cup) * length;
        var there = Below(first)?.aPoint ?? first;
        // The point on the ground can lie higher or lower than the first guess, so club and length
        // are settled again for it.
        club = GetCurrentClub(pClubs, pOrigin, there, true)!;
        length = Math.Min(length, Reach(club));
        // The factor makes the way longer than needed, so that the cut gives the exact length
        // along the slope: a point 180 away with a length of 200 yields 200.
        var target = pOrigin + Shortened((there - pOrigin) * 500, length);
        return Aim(pClubs, club, pOrigin, Settled(Below(target), target));
    }

    /// <summary>Shortens the shot until it lands in bounds.</summary>
    TargetInfo? AimInBounds(List<GolfCustomClub> pClubs, Vector3 pOrigin, Vector3 pTarget)
    {
        float shortest = GameConfig.get.aStartTargetMinDistanceMilli / 1000f, step = GameConfig.get.aStartTargetDecreaseMilli / 1000f;
        var target = pTarget;
        for (var tries = 0; tries < cTargetTries; tries++)
        {
            var club = GetCurrentClub(pClubs, pOrigin, target, true)!;
            var length = Math.Min(Reach(club), MathF.Floor(10 * aGolfLine.Distance(target, pOrigin)) / 10);
            var first = pOrigin + Towards(pOrigin, target) * length;
            var hit = Below(first);
            var there = hit?.aPoint ?? first;
            club = GetCurrentClub(pClubs, pOrigin, there, true)!;
            // A miss counts as out of bounds here, just like a hit that says so.
            if (hit is { aOutOfBounds: false })
            {
                var last = pOrigin + Shortened((there - pOrigin) * 500, length);
                return Aim(pClubs, club, pOrigin, Settled(Below(last), last));
            }
            // With a step of 5 and a least distance of 50, a target 212 away goes to 207, 202 and
            // so on to 52, then stays at 50.
            var shorter = Math.Max(shortest, aGolfLine.Distance(pOrigin, target) - step);
            target = pOrigin + Shortened((target - pOrigin) * 5 * shorter, shorter);
        }
        // After the last try the earlier aim is kept; only without one is the last target taken,
        // in bounds or not.
        return mTargetInfo ?? Aim(pClubs, pClubs[^1], pOrigin, Settled(Below(target), target));
    }

    /// <summary>Moves the aim towards a point of the course; false when that lies at the golfer's feet.</summary>
    bool UpdateTargetInfo(Vector3 pHit, float pMaxReach, float pAddedReach, GolfCustomClub pClub)
    {
        var ball = GetBallPosition();
        // Both parts run along the same way and are capped apart: with limits of 200 and 10, a hit
        // 300 away gives 210.
        var target = ball + Shortened(pHit - ball, pMaxReach) + Shortened(pHit - ball, pAddedReach);
        if (aGolfLine.Distance(target, ball) <= cNearestAim)
        {
            if (Logs) Logger.Log("UpdateTargetInfo()= no distance");
            return false;
        }
        var info = TargetInfo.GetInstance();
        // Clubs and start are read back from the info itself, so an earlier aim must have filled
        // them.
        info.Init(info.aClubs, pClub, HeldBall, info.aStartPos, GetSinkingPoint(target), GameConfig.get.aMaximumBoundDistanceMilli, 0);
        mTargetInfo = info;
        return true;
    }
}
