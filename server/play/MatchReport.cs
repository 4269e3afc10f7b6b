namespace TeeSurge.Server;

/// <summary>What one golfer's match came to. The areas add what they give for it.</summary>
public sealed class MatchReport
{
    public required int Channel { get; init; }
    public required bool Won { get; init; }
    /// <summary>Played alone, as in a championship.</summary>
    public bool IsSolo { get; init; }
    public int Trophies { get; init; }
    /// <summary>Strokes beside par.</summary>
    public int Score { get; init; }
    public bool IsChampionship { get; init; }
    public MatchInfo.MatchClanBattle? ClanBattle { get; init; }
    public UserMatchResult.ResultClanBattle? BattleResult { get; set; }
    public int Box { get; set; }
    public int ClanPoints { get; set; }
    public PassGain Pass { get; } = new();
}
