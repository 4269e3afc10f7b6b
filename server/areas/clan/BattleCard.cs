namespace TeeSurge.Server;

/// <summary>A clan's side of one round: what was played, and everything else is counted from it.</summary>
public sealed class BattleCard
{
    /// <summary>One hole that somebody has played for his clan.</summary>
    public sealed class Play
    {
        [Key("date")] public DateTime Date { get; set; }
        [Key("gsn")] public long Gsn { get; set; }
        [Key("hole")] public int Hole { get; set; }
        /// <summary>Strokes beside par.</summary>
        [Key("score")] public int Score { get; set; }
    }

    [Key("round")] public int Round { get; set; }
    /// <summary>The other clan; 0 until somebody looks at one of the two.</summary>
    [Key("target")] public long Target { get; set; }
    /// <summary>Until when the house golfers' holes are written down.</summary>
    [Key("seen")] public DateTime Seen { get; set; }
    [Key("plays")] public List<Play> Plays { get; set; } = [];
    /// <summary>Holes whose result of the other clan can be seen.</summary>
    [Key("open")] public List<int> Open { get; set; } = [];
    /// <summary>The chat has heard that it began.</summary>
    [Key("told", Need.Quiet)] public bool IsTold { get; set; }
    /// <summary>The chat has heard who took the lead.</summary>
    [Key("lead", Need.Quiet)] public bool IsLeadTold { get; set; }
    /// <summary>The round is over and its points and balls are given.</summary>
    [Key("settled", Need.Quiet)] public bool IsSettled { get; set; }

    public int? Best(int hole) => Plays.Where(play => play.Hole == hole).Min(play => (int?)play.Score);
    public List<int?> Scores => [.. Enumerable.Range(1, ClanRules.cHoles).Select(Best)];
    public bool HasPlayed(long gsn) => Plays.Exists(play => play.Gsn == gsn);
}
