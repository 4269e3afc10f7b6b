namespace TeeSurge.Server;

/// <summary>One golfer in a room. A house golfer has a negative number.</summary>
public sealed class RoomGolfer
{
    [Key("gsn")] public long Gsn { get; set; }
    /// <summary>Handed to this golfer alone, who needs it to enter.</summary>
    [Key("secret", Need.Quiet)] public string? Secret { get; set; }
    [Key("fee")] public int Fee { get; set; }
    /// <summary>What the golfer was promised for winning.</summary>
    [Key("prize", Need.Quiet)] public int? Prize { get; set; }
    /// <summary>What made the match cheaper or its prize larger, as it was when the match was made.</summary>
    [Key("promotion", Need.Quiet)] public UserGameEvent? Promotion { get; set; }
    [Key("gems", Need.Quiet)] public long Gems { get; set; }
    [Key("strokes")] public int Strokes { get; set; }
    [Key("score")] public int Score { get; set; }
    [Key("holed")] public bool Holed { get; set; }
    [Key("remain")] public double Remain { get; set; } = double.PositiveInfinity;
    [Key("time")] public int Time { get; set; }
    [Key("forfeited")] public bool Forfeited { get; set; }
    /// <summary>Forfeited because his connection didn't come back.</summary>
    [Key("lost", Need.Quiet)] public bool Lost { get; set; }
    /// <summary>One for each stroke, also for one that he let pass.</summary>
    [Key("shots", Need.Quiet)] public List<ShotLog> Shots { get; set; } = [];
    /// <summary>(0, 0, 0) lies on the tee.</summary>
    [Key("ball")] public Vector3 Ball { get; set; }
    [Key("ground")] public int Ground { get; set; } = 1;
    [Key("ball_code")] public int BallCode { get; set; }
    [Key("bag")] public int Bag { get; set; }
    [Key("guides")] public int Guides { get; set; }
    [Key("longest")] public float Longest { get; set; }
    [Key("last_club")] public int LastClub { get; set; }
    [Key("ready")] public bool Ready { get; set; }
    [Key("watched")] public bool Watched { get; set; }
    [Key("rematch")] public bool Rematch { get; set; }
    /// <summary>How good a house golfer is in this match.</summary>
    [Key("form", Need.Quiet)] public int? Form { get; set; }
    /// <summary>The result as it was sent.</summary>
    [Key("result", Need.Quiet)] public string? Result { get; set; }

    public bool IsHouse => Gsn < 0;
    public Standing Standing => new(Strokes, Holed, Remain, Time, Forfeited);
}

/// <summary>One match, stored after every turn so that it outlives the program.</summary>
public sealed class RoomState
{
    [Key("id")] public string Id { get; set; } = "";
    [Key("idx")] public long Index { get; set; }
    [Key("match")] public MatchInfo Match { get; set; } = new();
    [Key("golfers")] public List<RoomGolfer> Golfers { get; set; } = [];
    [Key("state")] public ROOM_FSM_STATE State { get; set; } = ROOM_FSM_STATE.READY;
    [Key("turn")] public int Turn { get; set; }
    [Key("made")] public DateTime Made { get; set; }
    /// <summary>Rounds of the shoot-out.</summary>
    [Key("shootout")] public int ShootOut { get; set; }
    /// <summary>What the last draw was told with.</summary>
    [Key("draw", Need.Quiet)] public List<SimpleUserMatchResult> Draw { get; set; } = [];
    [Key("wind_dir")] public Vector3 WindDirection { get; set; }
    [Key("wind")] public int WindForce { get; set; }
    [Key("turns")] public List<MatchReplay> Turns { get; set; } = [];
    /// <summary>Of the championship that the hole belongs to.</summary>
    [Key("champs_round", Need.Quiet)] public int ChampsRound { get; set; }
    [Key("champs_session", Need.Quiet)] public int ChampsSession { get; set; }
    /// <summary>The card of its round as it was before this hole, and how many holes the round has.</summary>
    [Key("champs_scores", Need.Quiet)] public List<int> ChampsScores { get; set; } = [];
    [Key("champs_holes", Need.Quiet)] public int ChampsHoles { get; set; }
    [Key("invalid")] public bool Invalid { get; set; }

    public bool IsSolo => Golfers.Count == 1;
    public bool IsOver => State >= ROOM_FSM_STATE.RESULT;
    public RoomGolfer Current => Golfers[Turn];

    public List<int> Strokes => [Golfers[0].Strokes, IsSolo ? 0 : Golfers[1].Strokes];

    /// <summary>Opens a golfer's turn. Both play a stroke in the same wind.</summary>
    public void Begin(int who, Random chance)
    {
        const float windUnit = 1000;
        if (IsSolo || Turns.Count == 0 || Golfers[0].Strokes == Golfers[1].Strokes)
        {
            var (tour, angle) = (GolfTourSpecTable.get.GetSpec(Match.aChannel), chance.NextSingle() * MathF.Tau);
            WindDirection = new(MathF.Sin(angle), 0, MathF.Cos(angle));
            WindForce = (int)((tour?.aRuleWindMin ?? 0) * windUnit + chance.NextSingle() * ((tour?.aRuleWindMax ?? 0) - (tour?.aRuleWindMin ?? 0)) * windUnit);
        }
        Turn = who;
        Turns.Add(new()
        {
            aIdx = Index, aOrder = Turns.Count, aCourse = Match.aCourse, aHole = Match.aHole, aWeatherType = Match.aWeatherType, aWinningShotID = ShootOut > 0 ? Match.aWinningShotID : 0,
            aPlayerIdx = who, aPlayerShots = Strokes, aBallPos = Current.Ball, aGroundType = Current.Ground, aWindDirection = WindDirection, aWindForce = WindForce,
        });
    }

    /// <summary>Books the shot of the golfer whose turn it is.</summary>
    /// <param name="time">Milliseconds that he took.</param>
    public void Strike(PlayEventShot shot, int time)
    {
        var golfer = Current;
        golfer.Strokes++;
        (golfer.Time, golfer.LastClub) = (time, shot.aPlayEventLog?.aClubCode ?? 0);
        Log(golfer.LastClub);
        // A lost ball lies where it was struck, and is as far away.
        golfer.Remain = shot.aHoleIn ? 0 : shot.aRemainDistance;
        if (shot.aOB) return;
        (golfer.Holed, golfer.Ball, golfer.Ground) = (shot.aHoleIn, shot.aBallPos, shot.aGroundType);
        if (shot.aTeeShot && ShootOut == 0) golfer.Longest = Math.Max(golfer.Longest, shot.aDistance);
    }

    /// <summary>Notes the stroke of the golfer whose turn it is.</summary>
    public void Log(int club) => Current.Shots.Add(new()
    {
        aClubCode = club, aClubLevel = Match.aMatchUsers[Turn].aGolfClubDic.aClubDic.GetValueOrDefault(club)?.aLevel ?? 0, aWindForce = WindForce,
    });

    /// <summary>The strokes of a golfer with the one that he is at, as his device counts them.</summary>
    public int TurnCount(int who) => Golfers[who].Strokes + (State == ROOM_FSM_STATE.SHOT && Turn == who ? 1 : 0);
    public string SecretOf(long gsn) => Golfers.Find(golfer => golfer.Gsn == gsn)!.Secret ??= Server.Secret.New();
}
