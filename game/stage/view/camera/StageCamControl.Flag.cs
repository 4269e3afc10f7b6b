namespace TeeSurge;

/// <summary>
/// Keeps the flag in the picture of a ball that comes down: without it nobody can tell how good the shot is.
/// For a lost ball it is the shore: plain water doesn't show where it went in.
/// </summary>
public partial class StageCamControl
{
    /// <summary>Metres above the cup: the lower rim of the cloth.</summary>
    const float cCloth = 2.2f;
    /// <summary>How far from the middle to the rim of the picture the flag and the ball may stand.</summary>
    const float cFlagRoom = 0.82f, cBallRoom = 0.76f, cRoomForBoth = (cFlagRoom + cBallRoom) * 0.9f;
    /// <summary>Degrees beyond that in which the camera gives up the flag, and shares of a second in which it turns to it.</summary>
    const float cGivesUp = 8, cFlagSpeed = 1.2f;

    // Around the landing: metres away and above it.
    static readonly Vector2[] sFlagPlaces = [new(17, 4.5f), new(17, 8), new(23, 5), new(23, 9), new(30, 6), new(30, 10), new(30, 14), new(20, 17), new(28, 20), new(13, 3.2f), new(38, 11), new(48, 14)];

    readonly List<(float Cost, Vector3 Place)> mFlagViews = [];
    Vector3? mFlagPlace;
    Vector3 mBeside;
    bool mShowsFlag;
    float mFlagPart;

    void LookForFlag(SplineInfo path, bool putts)
    {
        mBeside = path.aOutOfBounds ? FindShore() : CupPosition + new Vector3(0, cCloth, 0);
        mShowsFlag = !putts;
        mFlagPart = 0;
    }

    /// <summary>The last ground in bounds below the ball: where it went in, or over the edge.</summary>
    Vector3 FindShore()
    {
        var last = movePosList.Count - 1;
        while (last > 0 && IsLost(movePosList[last])) last--;
        return Dropped(movePosList[last]);

        // Beyond the course there is no ground at all.
        bool IsLost(Vector3 place) => viewGolfHole && (viewGolfHole.RayToMap(place + new Vector3(0, 500, 0), -Vector3.UnitY, float.PositiveInfinity, StageLayers.Ground) is not { } hit
            || viewGolfHole.GetCurrentGroundSpec(hit) is { } spec && (GolfGroundSpec.EGROUND_TYPE)spec.aGroundType is GolfGroundSpec.EGROUND_TYPE.OB or GolfGroundSpec.EGROUND_TYPE.Hazards);
    }

    /// <summary>
    /// From where the ball can be seen coming down and resting with the flag beside it; none where trees or hills are in the way.
    /// A camera that flies there stays close to its way.
    /// </summary>
    Vector3? FindFlagView(Vector3 landing, Vector3? way = null)
    {
        if (!mShowsFlag) return null;
        Vector3 ball = BallPosition, flag = mBeside, rest = movePosList[^1], before = camMoveRoot.Forward;
        // A lost ball may fall from where it landed: then it counts where it ends.
        var end = Path is { aOutOfBounds: true } ? rest : landing;
        var around = end with { Y = Math.Max(end.Y, landing.Y) };
        mFlagViews.Clear();
        foreach (var away in sFlagPlaces)
            for (var turned = 0; turned < 360; turned += 15)
            {
                var (sin, cos) = MathF.SinCos(float.DegreesToRadians(turned));
                var place = around + new Vector3(sin * away.X, away.Y, cos * away.X);
                if (Cost(place) is var cost && cost < float.MaxValue) mFlagViews.Add((cost, place));
            }
        mFlagViews.Sort((a, b) => a.Cost.CompareTo(b.Cost));
        // With the ground behind the ball; else without; else through leaves, which open before the ball.
        for (var pass = 0; pass < 3; pass++)
            foreach (var (_, place) in mFlagViews)
            {
                var raised = place with { Y = Math.Max(place.Y, Dropped(place).Y + cLowestView) };
                if (raised.Y - place.Y < cRaise && !IsNearTree(raised) && !IsBetween(flag, raised) && CountLeaves(raised, landing) < 2
                    && (pass < 2 ? !IsBetween(landing, raised) && !IsBetween(rest, raised) : !IsGroundBetween(landing, raised) && !IsGroundBetween(rest, raised))
                    && (pass > 0 || HasGroundBehind(landing, raised))) return raised;
            }
        return null;

        float Cost(Vector3 eye)
        {
            if (!HasRoomForFlag(eye, end, way == null ? GetLandingField(Vector3.Distance(end, eye)) : controlSetup.fovShotTrack, out var aside)) return float.MaxValue;
            Vector3 toLanding = landing - eye, toBall = ball - eye;
            var turned = MathF.Abs(Apart(toLanding, Apart(before, 0)));
            if (way != null && turned > cMostTurned) return float.MaxValue;
            // A turned view makes one lose his way, the pole must not hide the ball, and that is hard to see before the sky.
            var cost = turned / 60 + Vector3.Distance(eye, landing) / 25 + (aside < 3 ? 0.4f : 0) + Math.Max(0, cSeenComing + landing.Y - eye.Y) / 8;
            // A ball that passes over the camera makes it whirl.
            return cost + (way is { } near ? Vector3.Distance(eye, near) / 15 : MathF.Abs(Apart(toBall, Apart(toLanding, 0))) / 15 + MathF.Max(0, Up(toBall) - 35) / 10);
        }
    }

    static float Up(Vector3 way) => float.RadiansToDegrees(MathF.Atan2(way.Y, MathF.Sqrt(way.X * way.X + way.Z * way.Z)));

    /// <summary>Whether one picture from there holds both landing and flag.</summary>
    /// <param name="aside">Degrees between the two.</param>
    bool HasRoomForFlag(Vector3 eye, Vector3 landing, float field, out float aside)
    {
        Vector3 toLanding = landing - eye, toFlag = mBeside - eye;
        aside = MathF.Abs(Apart(toLanding, Apart(toFlag, 0)));
        var wide = float.RadiansToDegrees(MathF.Atan(MathF.Tan(float.DegreesToRadians(field / 2)) * mainCam.Aspect));
        return aside <= wide * cRoomForBoth && MathF.Abs(Up(toFlag) - Up(toLanding)) <= field / 2 * cRoomForBoth;
    }

    /// <summary>Metres above the ground; and degrees by which a camera in flight may turn on its way.</summary>
    const float cLowestView = 2.5f, cMostTurned = 80;
    /// <summary>Where a film usually goes: the share of the way to the landing, and metres above that.</summary>
    const float cOverPath = 0.8f, cOverHeight = 14;

    /// <summary>Turns a view of the ball so far that the flag is in it too, if both have room.</summary>
    Quaternion WithFlag(Quaternion wanted)
    {
        var comes = mShowsFlag && (isSpecial ? currentPhaseIndex > 0 : currentState is not CamState.ShotPhaseOne);
        mFlagPart = Part(mFlagPart + (comes ? cFlagSpeed : -cFlagSpeed) * Clock.Delta);
        if (mFlagPart <= 0) return wanted;
        var back = Quaternion.Inverse(wanted);
        Vector3 flag = Vector3.Transform(mBeside - camMoveRoot.Position, back), ball = Vector3.Transform(BallPosition - camMoveRoot.Position, back);
        if (flag.Z < 0.1f || ball.Z < 0.1f) return wanted;
        var half = MathF.Tan(mainCam.FieldOfView * MathF.PI / 360);
        var (up, lacksUp) = Shift(Angle(ball.Y, ball.Z), Angle(flag.Y, flag.Z), half);
        var (aside, lacksAside) = Shift(Angle(ball.X, ball.Z), Angle(flag.X, flag.Z), half * mainCam.Aspect);
        var part = mFlagPart * Part(1 - Math.Max(lacksUp, lacksAside) / cGivesUp);
        return Turn.FromAngles(new(0, aside * part, 0)) * wanted * Turn.FromAngles(new(-up * part, 0, 0));

        static float Angle(float off, float ahead) => float.RadiansToDegrees(MathF.Atan2(off, ahead));

        // By how much to turn, and how much of it the ball has no room for.
        static (float By, float Lacks) Shift(float ball, float flag, float rim)
        {
            float room = Angle(cFlagRoom * rim, 1), own = Angle(cBallRoom * rim, 1);
            var by = Math.Clamp(0, flag - room, flag + room);
            var possible = Math.Clamp(by, Math.Min(ball - own, 0), Math.Max(ball + own, 0));
            return (possible, MathF.Abs(by - possible));
        }
    }
}
