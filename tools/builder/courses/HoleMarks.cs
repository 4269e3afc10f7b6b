using System.Numerics;

namespace TeeSurge.Builder;

/// <summary>
/// A named point of a hole. The height is metres above the ground, or a world height when <see cref="Fixed"/>.
/// Angles are degrees: pitch down, yaw to the right.
/// </summary>
sealed record HoleMark(string Name, Vector2 Place, float Height = 0, string Tag = "", float Pitch = 0, float Yaw = 0, bool Fixed = false, CourseTag[]? On = null)
{
    /// <summary>Points that belong to this one; their places are world places too.</summary>
    public HoleMark[] Children { get; init; } = [];
    public string Components { get; init; } = "";
    /// <summary>Where the ground is taken from, for cameras that stand above another point than their own.</summary>
    public Vector2? Above { get; init; }
}

/// <summary>Finds the places of all points that the game looks up by name.</summary>
sealed class HoleMarks
{
    const string WayPoint = "Waypoint";
    const int LongCourses = 7;
    static readonly CourseTag[] sMown = [CourseTag.Fairway, CourseTag.Fringe, CourseTag.Greens], sTee = [CourseTag.Fairway], sGreen = [CourseTag.Greens];

    readonly HoleDescription mHole;
    readonly CourseLine mLine;
    readonly HoleGrower mGrower;
    readonly Vector2 mCup, mBack;
    /// <summary>Metres; the golfers of the last courses have clubs that let a good drive run on.</summary>
    readonly float mLongestRoll;

    public HoleMarks(HoleGrower grower)
    {
        (mHole, mLine, mGrower) = (grower.Hole, grower.Line, grower);
        (mCup, mBack) = (mHole.Cup, mLine.EndDirection);
        mLongestRoll = mHole.Map / 100 < LongCourses ? 32 : 50;
    }

    static float Yaw(Vector2 direction) => float.RadiansToDegrees(MathF.Atan2(direction.X, direction.Y));

    /// <summary>Needs only the line, so that plants can keep clear of the points.</summary>
    public List<HoleMark> Find()
    {
        List<HoleMark> marks =
        [
            Tee("Regular_Tee", HoleTerrain.TeeKind.Regular), Tee("Champion_Tee", HoleTerrain.TeeKind.Champion), Tee("Lady_Tee", HoleTerrain.TeeKind.Lady),
            new("Pos_Hole", mCup, On: sGreen),
            new("Pos_DevPutting", OnGreen(5, 0.7f), On: sGreen),
            .. new[] { 50f, 80, 110 }.Select((metres, i) => new HoleMark($"Pos_Winning_0{i + 1}", BeforeCup(metres), On: sMown)),
            .. new[] { 2, 3, 4, 5.5f, 7 }.SelectMany(Putt),
            new("GameEndCamPos", mCup - mBack * 35, 20, Pitch: 12, Yaw: Yaw(mBack)) { Above = mCup },
            .. WayPoints(),
            .. Corners(),
            .. Sounds(),
        ];
        if (mHole.Marks.ContainsKey("TutorialAimDestination")) marks.AddRange(Tutorial());
        return marks.ConvertAll(Override);
    }

    HoleMark Tee(string name, HoleTerrain.TeeKind kind) => new(name, mGrower.Terrain.Tee(kind), Yaw: Yaw(mLine.TeeDirection), On: sTee);

    HoleMark Override(HoleMark mark) => !mHole.Marks.TryGetValue(mark.Name, out var place) ? mark
        : place.Length == 2 ? mark with { Place = new(place[0], place[1]) }
        : mark with { Place = new(place[0], place[2]), Height = place[1], Fixed = true };

    Vector2 Mark(string name) => mHole.Marks.TryGetValue(name, out var place) ? new(place[0], place[^1])
        : throw new InvalidDataException($"the tutorial needs a mark \"{name}\"");

    /// <summary>A place on the green that far from the cup, on another side each time.</summary>
    Vector2 OnGreen(float metres, float turn)
    {
        var best = mCup;
        float most = float.MinValue;
        for (int k = 0; k < 16; k++)
        {
            float angle = turn * MathF.Tau + k * MathF.Tau / 16;
            var p = mCup + new Vector2(MathF.Sin(angle), MathF.Cos(angle)) * metres;
            float inside = Math.Min(mGrower.Green(p), 2) - k * 0.02f;
            if (inside <= most) continue;
            (most, best) = (inside, p);
        }
        return best;
    }

    IEnumerable<HoleMark> Putt(float metres, int index)
    {
        var spot = OnGreen(metres, index * 0.382f + 0.5f);
        var ahead = Vector2.Normalize(mCup - spot);
        float yaw = Yaw(ahead);
        yield return new($"Pos_Putt_0{index + 1}", spot, On: sGreen);
        // Level: the camera adds its own pitch and turn.
        yield return new($"Pos_PuttingCh_Root_0{index + 1}", spot)
        {
            Children =
            [
                new("Pos_PuttingCh_Zoom", spot - ahead * 4, 2.6f, Yaw: yaw) { Above = spot },
                new("Pos_PuttingCh_Init", spot - ahead * 9, 8, Yaw: yaw + 10) { Above = spot },
            ],
        };
    }

    /// <summary>On the line that far from the cup, or as far as the fairway reaches.</summary>
    Vector2 BeforeCup(float metres)
    {
        float along = mLine.Length;
        while (along > 0 && Vector2.Distance(mLine.At(along), mCup) < metres) along -= 0.5f;
        while (along < mLine.Length && !IsMown(mLine.At(along))) along += 0.5f;
        return mLine.At(along);
    }

    bool IsMown(Vector2 p) => mGrower.Fairway(p) > 1 && mGrower.Bunker(p) < -1 && mGrower.Water(p) < -CourseData.Shore - 1 && Vector2.Distance(p, mLine.Start) > 40;

    /// <summary>Mown, and neither water nor a cliff where a long shot still rolls to.</summary>
    bool IsSafe(float along)
    {
        if (!IsMown(mLine.At(along))) return false;
        for (float roll = 0; roll <= mLongestRoll; roll += 4)
            if (mGrower.Water(mLine.At(along + roll)) > -CourseData.Shore - 1 || mGrower.Upward(mLine.At(along + roll)) < 0.9f) return false;
        return true;
    }

    IEnumerable<HoleMark> WayPoints()
    {
        int found = 0;
        float start = Math.Min(mHole.Fairway + 12, mLine.Length - 45);
        for (float s = start; s <= mLine.Length - 40; s += 60)
        {
            // A point over water, sand or rough moves along the line to the next mown grass.
            float at = s;
            for (float step = 1; step < 40 && !IsSafe(at); step = step > 0 ? -step : 1 - step) at = s + step;
            if (!IsSafe(at)) continue;
            found++;
            yield return new("Path_01", mLine.At(at), Tag: WayPoint, On: sMown);
        }
        if (found == 0) yield return new("Path_01", BeforeCup(45), Tag: WayPoint, On: sMown);
        if (mHole.Marks.ContainsKey("ForcePath_01")) yield return new("ForcePath_01", default, Tag: WayPoint, On: sMown);
    }

    /// <summary>The box that the player can look around in; it must hold the camera that stands behind the tee.</summary>
    IEnumerable<HoleMark> Corners()
    {
        var low = new Vector2(mLine.Points.Min(p => p.X) - 90, mLine.Points.Min(p => p.Y) - 130);
        var high = new Vector2(mLine.Points.Max(p => p.X) + 90, mLine.Points.Max(p => p.Y) + 30);
        yield return new("CamLimitUpL", low);
        yield return new("CamLimitUpR", high);
    }

    IEnumerable<HoleMark> Sounds()
    {
        // Without a range of seconds a sound plays on and on.
        HoleMark Sound(string name, Vector2 p, float height, string kind, string clip, int from = 0, int to = 0) => new(name, p, height)
        {
            Components = $"<Speaker/><SoundObject vType=\"{kind}\" vAudioClipName=\"{clip}\" vStartMinRand=\"{from}\" vStartMaxRand=\"{to}\"/>",
        };
        yield return Sound("Birds_01", mLine.Place(mLine.Length * 0.15f, 45), 6, "BIRD", "AMB_birds_01", 5, 11);
        yield return Sound("Birds_02", mLine.Place(mLine.Length * 0.9f, -45), 6, "BIRD", "AMB_birds_02", 8, 17);
        yield return Sound("Crickets", mLine.Place(mLine.Length * 0.5f, -40), 0.5f, "CRICKETS", "AMB_crickets");
        if (mHole.Coast.Length == 0) yield break;
        var shore = mHole.Coast.Select(HoleDescription.Point).MinBy(p => Vector2.Distance(p, mLine.At(mLine.Length / 2)));
        yield return Sound("SeaWind", shore, 2, "SEND_WIND", "AMB_sea");
    }

    IEnumerable<HoleMark> Tutorial()
    {
        Vector2 tee = mLine.Start, path = Mark("Path_Tutorial"), wind = Mark("WindTutorialAimStart");
        var aim = Vector2.Normalize(path - tee);
        float yaw = Yaw(aim);
        yield return new("Path_Tutorial", path, Tag: WayPoint, On: sTee);
        yield return new("TutorialAimDestination", default, On: sGreen);
        yield return new("WindTutorialAimStart", default, Tag: WayPoint, On: sGreen);
        yield return new("WindTutorialAimEnd", Mark("WindTutorialAimEnd"), On: sGreen);
        yield return new("Pos_Tutorial", Mark("Pos_Tutorial"), On: sMown);
        yield return new("TutorialCamInitRot", tee - aim * 4, 1.3f, Pitch: -12, Yaw: yaw) { Above = tee };
        yield return new("TutorialCamStartPos", tee - aim * 4, 1.3f, Pitch: 11.6f, Yaw: yaw) { Above = tee };
        yield return new("TutorialSkyCamPos", Mark("TutorialSkyCamPos"), 98, Yaw: -8.1f, Fixed: true);
        // Level and turned to the right, since the camera adds 34 degrees down and 10 to the left.
        foreach (var (name, back, height) in new[] { ("TutorialZoomInPos", 40f, 27f), ("tutorialZoomInSecPos", 18, 12) })
            yield return new(name, wind - Vector2.Normalize(wind - tee) * back, height, Yaw: Yaw(wind - tee) + 10) { Above = wind };
        var flag = Vector2.Normalize(mCup - tee);
        yield return new("TutorialFlagCamPos", mCup - flag * 8, 2.5f, Pitch: 9, Yaw: Yaw(flag)) { Above = mCup };
    }
}
