namespace TeeSurge.Server;

/// <summary>What one golfer's match came to. The areas add what they give for it.</summary>
public sealed class MatchReport
{
    public required int Channel { get; init; }
    public required bool Won { get; init; }
    /// <summary>Played alone, as in a championship.</summary>
    public bool IsSolo { get; init; }
    public int Trophies { get; init; }
    /// <summary>The prize, for the winner.</summary>
    public int Coins { get; init; }
    /// <summary>Strokes beside par.</summary>
    public int Score { get; init; }
    public bool IsChampionship { get; init; }
    public MatchInfo.MatchClanBattle? ClanBattle { get; init; }
    public UserMatchResult.ResultClanBattle? BattleResult { get; set; }
    /// <summary>Below 0: there was no place for it.</summary>
    public int Box { get; set; }
    /// <summary>The championship round's score with this hole; none when the hole came too late for it.</summary>
    public int? ChampsTotal { get; set; }
    /// <summary>Its holes before this one.</summary>
    public List<int> ChampsBefore { get; init; } = [];
    public int ChampsHoles { get; init; }
    public int ClanPoints { get; set; }
    public PassGain Pass { get; } = new();
    /// <summary>The league's table with this match.</summary>
    public List<RankerProfile>? League { get; set; }
}
