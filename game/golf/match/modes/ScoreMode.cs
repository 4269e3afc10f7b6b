namespace TeeSurge;

/// <summary>A hole played alone, whose strokes are then compared with those of others.</summary>
public abstract class ScoreMode : PlayMode
{
    public override bool aCountsStrokes => true;
    public override void TakeResult(GolfHole? pWinner) => MatchMode.CountWins(aTour, pWinner);
    public override bool Has(Component pPanel) => pPanel is not (UIEmoticonButton or UIShotGuideButton);
}

/// <summary>A hole of a championship.</summary>
public sealed class ChampionshipMode : ScoreMode
{
    public override IUIMatchResultBase GetResult() => aView.vUIMatchResultChamps is { } screen && screen ? screen : base.GetResult();
}

/// <summary>A hole of a battle between clans.</summary>
public sealed class ClanBattleMode : ScoreMode
{
    public override IUIMatchResultBase GetResult() => aView.vUIMatchResultClan is { } screen && screen ? screen : base.GetResult();
}
